/** Bonus window of each daily dungeon type, from type 1 to 6. */
const DAILY_WINDOWS = [104, 103, 101, 102, 105, 106];

/** Ids of the bonus windows: 101 to 106 for the types of daily dungeons, and one from 201 on for each other mode. */
export const SjjlConst = {
  $_ID_FUBEN_EXP: 101,
  $_ID_FUBEN_HERO: 102,
  $_ID_FUBEN_PHASE: 103,
  $_ID_FUBEN_COIN: 104,
  $_ID_FUBEN_SHENWEN: 105,
  $_ID_FUBEN_EQM: 106,
  /** Adventures. */
  $_ID_MAOXIAN: 201,
  /** Bounties. */
  $_ID_XUANSHANG: 301,
  /** Dungeon crawl. */
  $_ID_DILAO: 401,
  /** World bosses. */
  $_ID_VIVO: 501,
  $_ID_CAMPDUN: 601,
  /** Guild dungeon. */
  $_ID_GCOPY: 701,
  /** Cross-server ladder. */
  $_ID_PVP_1v1: 801,

  f_getFubenId: (dungeon: number): number | undefined => DAILY_WINDOWS[dungeon - 1],
  f_isFuben: (window: number): boolean => window > 0 && window < 200,
} as const;
