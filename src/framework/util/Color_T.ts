/** The colours that the framework's own components begin with; screens take theirs from `GameColor`. */
export const Color_T = {
  $_WHITE: 0xffffff,
  /** The message of a dialog. */
  $_TEXT_COL1: 0xd5cec4,
} as const;
