/** Their windows; the daily dungeons by their types from 1 to 6. */
const DAILY_WINDOWS = [104, 103, 101, 102, 105, 106];

export const SjjlConst = {
  $_ID_CAMPDUN: 601,
  $_ID_GCOPY: 701,
  f_getFubenId: (dungeon: number): number | undefined => DAILY_WINDOWS[dungeon - 1],
} as const;
