/** Ids of attributes. Rates are per 10,000. Values of roles and items have negative ids. */
export const AttrType = {
  $_attack: 1,
  $_hp_Max: 2,
  $_phy_Def: 3,
  $_mag_Def: 4,
  // Percentages that raise the four attributes above, per 10,000
  $_ack_Add: 5,
  $_hp_Add: 6,
  $_phy_Def_Add: 7,
  $_mag_Def_Add: 8,
  hp: 9,
  $_anger: 10,

  $_anger_Max: 101,
  $_crit_Rate: 102,
  $_anti_Crit_Rate: 103,
  $_crit_Add: 104,
  $_crit_Dec: 105,
  /** Normally 10,000. The target's dodge rate is subtracted from it, and the result is the chance to hit. */
  $_hit_Rate: 106,
  $_dodge_Rate: 107,
  $_hurt_Add: 108,
  $_hurt_Dec: 109,
  /** Healing given. */
  $_treat_Add: 110,
  /** Healing received. */
  $_treat_Rate: 111,
  /** Damage bonus against monsters. */
  $_pve_Add: 112,
  /** Damage reduction against monsters. */
  $_pve_Dec: 113,

  $_attack_Speed: 201,
  $_ignore_Defense: 202,
  $_ignore_Dec: 203,
  $_move_Speed: 204,
  $_ack_Distance: 205,

  /** The base stats. Each can be raised by a percentage attribute. */
  $_ATTR_PER_BASE_LIST: [1, 2, 3, 4],

  $_CUR_HP: -1,
  $_LEVEL: -2,
  $_EXP_CUR: -3,
  $_EXP_MAX: -4,
  $_EXP_ADD: -5,
  /** Fighting power as calculated by the server. */
  $_FIGHT: -7,
  EXP: -8,
  $_GOLD: -9,
  $_GOLD_BIND: -10,
  $_COIN: -11,
  $_DONATE: -12,
  $_CHARGE: -13,
  $_HONOR: -14,
  $_SRV_EVENT_UNION: -15,
  $_SRV_EVENT: -16,
  $_BATTLE_COUNT: -17,
  $_ASSIST_COUNT: -18,
  $_HERO_POS: -19,
  $_TUPO_LEV: -20,
  $_SOUL: -21,
  $_IRON: -22,
  $_STONE: -23,
  $_QINGBAO: -25,
  /** The value is a text. */
  $_NAME: -26,
  $_SHOUWEI: -27,
  $_GUILD_COIN: -28,
  $_VIP_LEV: -29,
  $_GUANYIN_EXP: -30,
  $_YUANZHENG: -31,
  $_CHARGE_ALL: -32,
  $_VIP_EXP: -33,
  $_HERO_EXP: -34,
  $_PHASE_LEV: -35,
  $_IS_LOCKED: -36,
  $_ZHAOMU_COIN: -37,
  $_CHARM: -38,
  $_BASE_ID: -39,
  $_REWARD_COIN: -40,
  $_KF1V1_GUESS: -41,
  $_KF1V1_COIN: -42,
  $_TREASURES: -44,
  $_XSLG: -45,
} as const;

/** Difference between the id of a base stat and that of its percentage attribute. */
export const PERCENTAGE_OFFSET = 4;
const LAST_BASE = AttrType.$_mag_Def;

/** Returns true for a base stat: attack, HP or a defence. */
export const isBase = (id: number): boolean => id >= AttrType.$_attack && id <= LAST_BASE;
/** For a base stat, returns the id of the attribute that raises it by a percentage. Otherwise returns undefined. */
export const percentageOf = (id: number): number | undefined => (isBase(id) ? id + PERCENTAGE_OFFSET : undefined);
export const isPercentage = (id: number): boolean => isBase(id - PERCENTAGE_OFFSET);
