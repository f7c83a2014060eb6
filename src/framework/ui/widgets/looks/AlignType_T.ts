/**
 * Alignments of texts, and of rows of buttons or stars. The last three are for columns of stars. Some callers use the
 * numbers 0 and 1 directly.
 */
export const AlignType_T = {
  $_LEFT: 0,
  $_MIDDLE: 1,
  $_RIGHT: 2,
  $_CENTER: 3,
  $_TOP: 4,
  $_BOTTOM: 5,
} as const;

export type AlignType = (typeof AlignType_T)[keyof typeof AlignType_T];
