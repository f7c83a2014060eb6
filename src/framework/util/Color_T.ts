/** Default colours of the framework's components. Screens use `GameColor`. */
export const Color_T = {
  $_WHITE: 0xffffff,
  /** Text of a dialog. */
  $_TEXT_COL1: 0xd5cec4,
} as const;
