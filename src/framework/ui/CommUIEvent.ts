/** Of the whole interface, raised on the event service (`$_event` of `Manager_T`). */
export const CommUIEvent = {
  /** The screen of gained items has closed. */
  $_HIDE_GXHD: 'A',
} as const;
