/** Raised on the registry of red dots. */
export const RedEvent = {
  /** With the id, and the key where the id has several. */
  $_RED_CHANGE: 'A',
  /** With the id. */
  $_ANI_CHANGE: 'B',
} as const;
