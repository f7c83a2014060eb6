import { GameManager } from '../../core/GameManager';

/**
 * Numbers of the currencies (`$_MONEY_`) and ids of items that the code refers to (`$_ITEM_`). The currency table
 * contains the item id of each currency.
 */
export const MoneyConst = {
  $_MONEY_NOT: 0,
  /** Diamonds, which players can buy for real money. */
  $_MONEY_GOLD: 1,
  /** Gold coins. */
  $_MONEY_COIN: 2,
  /** Used in adventures. */
  $_MONEY_INTELLI: 3,
  $_MONEY_EXP: 4,
  /** Contributions to the guild, for guild skills. */
  $_MONEY_DONATE: 5,
  /** From decomposed heroes, for the hero shop. */
  $_MONEY_SOUL: 6,
  /** From decomposed equipment, for the equipment shop. */
  $_MONEY_IRON: 7,
  /** From the rune dungeon, for the rune shop. */
  $_MONEY_STONE: 8,
  /** From the arena. */
  $_MONEY_HONOR: 9,
  /** From decomposed treasures, for the treasure shop. */
  $_MONEY_GOUYU: 10,
  /** From the guild guard, an event in which guilds fight each other. */
  $_MONEY_SHOUWEI: 11,
  $_MONEY_GUILD_COIN: 12,
  /** From the dungeon crawl. */
  $_MONEY_YUANZHEN_COIN: 13,
  /** Experience of the adventurer's rank. */
  $_MONEY_GUANYIN_EXP: 14,
  $_MONEY_HERO_EXP: 15,
  /** From costumes. */
  $_MONEY_CHARM: 16,
  /** From recruiting. */
  $_MONEY_ZHAOMU_COIN: 17,
  /** For bets on the championship. */
  $_MONEY_KF1V1_GUESS: 19,
  /** From the championship. */
  $_MONEY_KF1V1_COIN: 20,
  /** Recruiting tickets. */
  $_MONEY_ZHAOMU_ITEM: 200,
  /** Recruiting score. */
  $_MONEY_ZHAOMU_SCORE: 201,
  /** Progress of the guild through donations. */
  $_MONEY_GUILD_JS: 202,
  $_MONEY_GUILD_EXP: 203,
  /** Hearts received from friends. */
  $_MONEY_FRIEND_XIN: 204,
  $_MONEY_ZHAOMU_ITEM2: 205,
  /** Used in the targeted recruiting, like `$_MONEY_DX_ZHAOMU_DAN`. */
  $_MONEY_DX_ZHAOMU_ITEM: 206,
  $_MONEY_SHENGYIN_ITEM: 207,
  /** For bounty tasks. */
  $_MONEY_REWARD_COIN: 208,
  $_MONEY_DX_ZHAOMU_DAN: 209,
  /** Used in the hero house. */
  $_MONEY_ZHYS: 210,
  /** Used at the lucky wheel. */
  $_MONEY_XYB: 211,
  $_MONEY_JYZH: 212,
  $_MONEY_GUANANYUMAO: 213,
  $_MONEY_MOQIANG: 214,
  $_MONEY_SUIYUE: 215,
  $_MONEY_EMO: 216,
  $_MONEY_HUANDUN_KEY: 226,
  $_MONEY_MOGONG_KEY: 227,
  $_MONEY_MOON_KEY: 228,
  $_MONEY_ZHIYIN_KEY: 229,
  /** Score of the treasure dig. It unlocks gifts. */
  $_MONEY_SPIRIT_SCORE: 230,
  /** Used at the recharge wheel. */
  $_MONEY_HEART_STONE: 231,
  $_MONEY_HUOFENG_YUMAO: 232,
  $_MONEY_YUEMU_CANZHANG: 233,
  $_MONEY_JISHI_JINLIN: 234,
  $_MONEY_FENGYU_ZHIHUA: 235,
  /** Contained in the packs of `activity/packs/groups`, for the shop of that feature. */
  $_MONEY_XSLG: 237,
  /** Used at the gashapon machine. */
  $_MONEY_NIUDANQUAN: 238,
  /** Used in the holiday event. */
  $_MONEY_JIERIQIQIU: 241,
  $_MONEY_YAOWANGFENGYIN: 252,
  // Guild technology
  $_MONEY_GSCIENCE_PHASE: 253,
  $_MONEY_GSCIENCE_LV: 254,
  /** Experience of the dream pass, whose levels have rewards: `pve/dreamboss`. */
  $_MONEY_SXMJ: 255,
  $_MONEY_GMING: 258,

  $_ITEM_GOLD: 90000001,
  $_ITEM_COIN: 90000002,
  $_ITEM_INTELLI: 90000003,
  $_ITEM_EXP: 90000004,
  $_ITEM_DONATE: 90000005,
  $_ITEM_SOUL: 90000006,
  $_ITEM_IRON: 90000007,
  $_ITEM_STONE: 90000008,
  $_ITEM_HONOR: 90000009,
  /** Points of the daily tasks. */
  $_ITEM_HUOYUE: 90000010,
  $_ITEM_SHOUWEI: 90000011,
  $_ITEM_GUILD_COIN: 90000012,
  $_ITEM_YUANZHEN_COIN: 90000013,
  $_ITEM_GUANYIN_EXP: 90000016,
  $_ITEM_CHARM: 90000019,
  $_ITEM_WEEKLY_HUOYUE: 90000024,
  $_ITEM_VIP_EXP: 90000099,
  /** Revives a hero in the dungeon crawl. */
  $_ITEM_QX_RELIVE: 40000068,

  get f_gScienceLvId(): number {
    return itemOf(MoneyConst.$_MONEY_GSCIENCE_LV);
  },
  get f_gSciencePhaseId(): number {
    return itemOf(MoneyConst.$_MONEY_GSCIENCE_PHASE);
  },
} as const;

function itemOf(money: number): number {
  return GameManager.cvo.f_getMoneyIcon().f_getByType(money)?.$_itemId ?? 0;
}
