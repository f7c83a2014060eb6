/** Ids of the bonuses of daily dungeons, in the order of the dungeon types 1 to 6. */
const DUNGEON_BONUSES = [104, 103, 101, 102, 105, 106];

/**
 * Ids of the bonuses. During a bonus, a mode costs less or gives more rewards. Each type of daily dungeon has its own
 * bonus, with an id from 101 to 106.
 */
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
  /** Camp dungeons. */
  $_ID_CAMPDUN: 601,
  /** Guild dungeon. */
  $_ID_GCOPY: 701,
  /** Cross-server ladder. */
  $_ID_PVP_1v1: 801,

  /** Returns the bonus id for a type of daily dungeon (1 to 6). */
  f_getFubenId: (dungeon: number): number | undefined => DUNGEON_BONUSES[dungeon - 1],
  /** True if the bonus is one of a daily dungeon. */
  f_isFuben: (bonus: number): boolean => bonus > 0 && bonus < 200,
} as const;
