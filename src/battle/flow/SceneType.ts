/** Numbers of the modes, the kinds of battles. The server uses them, too. */
export const SceneType = {
  /** The scripted battles of the first checkpoints. */
  $_GUIDE: 0,
  /** No feature uses this mode. Tests register their own battles for it. */
  $_NORMAL: 1,
  /** The main line: the idle battle and the boss of each checkpoint. */
  $_CHECKPOINT: 2,
  /** The endless tower. */
  $_WUJIN: 3,
  $_ARENA: 4,
  /** The guild's boss. */
  $_GBOSS: 5,
  /** Fights between players who attack the bosses of their guilds. */
  $_GBOSS_PVP: 6,
  /** World bosses. */
  $_VIVO: 7,
  /** Fights between players who attack the world bosses. */
  $_VIVO_PVP: 8,
  /** The dragon cave. */
  $_MOLONG_PVP: 9,
  /** The guild's guard. */
  $_GWARD: 10,
  $_DAILY_DUN: 11,
  /** The sanctuary. */
  $_SHENGDIAN: 12,
  /** Adventures. */
  $_MAOXIAN: 13,
  /** The dungeon crawl. */
  $_QX_DILAO: 14,
  $_NEWYEAR_BOSS: 15,
  $_KUAFU_1V1: 16,
  /** The guild's dungeon. */
  $_GCOPY: 17,
  $_GUILD_BATTLE: 18,
  $_KUAFU_1V1_WEEK: 19,
  $_WAR_COLLEGE: 20,
  $_BABY_BOSS: 21,
  /** The treasure dig. */
  $_SP_TREA: 22,
  $_HERO_TRIAL: 23,
  $_CAMP_DUN: 24,
  /** The endless trial. */
  $_NSHILIAN: 25,
  /** Strongholds. */
  $_GPOINT: 26,
  /** Monsters on the seal map. */
  $_SEAL_MONSTER: 27,
  /** Other players on the seal map. */
  $_SEAL_PEOPLE: 28,
  /** The team contest. */
  $_TOP_TEAM: 29,
  /** The dream boss. */
  $_SXMJ: 30,
  /** The mining map. */
  $_GMING: 31,
} as const;
