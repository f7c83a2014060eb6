/**
 * Types of links. The type decides what a link opens. Link texts and the jump-link table contain these numbers.
 * Comments translate the Chinese names.
 */
export const LinkType = {
  /** Refers to a row of the jump-link table. */
  $_VIEW_LINK: 1,
  /** City */
  $_HOME_VIEW: 2,
  $_BAG_PANEL: 3,
  /** Recruiting */
  $_ZHAOMU_VIEW: 4,
  $_HERO_VIEW: 5,
  /** Forge */
  $_EQM_VIEW: 8,
  /** Recycling hub */
  $_HUISHOU_PANEL: 9,
  $_SHOP_ITEM_PANEL: 10,
  /** Welfare hub */
  $_QIANDAO_PANEL: 11,
  $_GUILD_SCENE: 12,
  /** Guild hall */
  $_GUILD_ZD_PANEL: 13,
  /** Guild donation */
  $_GUILD_JS_PANEL: 14,
  $_GUILD_SKILL_PANEL: 15,
  /** Guild activity hub */
  $_GUILD_HUOYUE_PANEL: 16,
  $_GUILD_BOSS: 17,
  /** Field */
  $_YEWAI_SCENE: 18,
  $_TOWER_VIEW: 19,
  $_ARENA_VIEW: 20,
  $_RANK: 21,
  /** Guild guard */
  $_GWARD_VIEW: 22,
  /** Runes */
  $_SHENWEN: 23,
  $_FRIEND: 24,
  $_DAILYTASK: 25,
  /** Map of the idle battle, the same as `$_HOOK_SCENE` */
  $_BATTLE_BOSS: 26,
  /** Daily dungeons */
  $_DAILY_DUN: 27,
  /** World bosses */
  $_VIVO: 28,
  /** Main activity hub */
  $_XIANSHI_ACTIVITY: 29,
  /** Adventurers' guild */
  $_YONGZHE: 30,
  /** Dragon cave */
  $_MOLONG: 31,
  /** Recharge hub */
  $_CHONGZHI: 32,
  /** Bounty board */
  $_REWARD_TASK: 33,
  /** Adventure */
  $_MXWF: 34,
  /** Offer for the first recharge */
  $_CHAOZHI_SHOUCHONG: 35,
  /** Sanctuaries */
  $_SHENGDIAN: 36,
  /** Dungeon crawl */
  $_DILAO: 37,
  /** Map of the idle battle */
  $_HOOK_SCENE: 38,
  /** Shop of the adventure */
  $_MXWF_SHOP: 39,
  /** Functions that open at higher levels */
  $_GONGNENG_YUGAO: 40,
  /** Seven-day targets */
  $_MUBIOA: 41,
  $_SETTING: 42,
  $_RENAME: 43,
  /** Sign-in of a holiday event */
  $_NEW_YEAR_ACT: 44,
  /** Personal sales */
  $_QIANGGOU: 45,
  $_SEVEN_LOGIN: 46,
  $_HERO_BOOK: 47,
  /** Daily offers */
  $_DAILY_CHARGE: 48,
  /** Targeted draw */
  $_DX_ZHAOMU: 49,
  /** Costumes */
  $_DRESS: 50,
  $_HERO_HOUSE: 51,
  /** Recommended line-ups */
  $_TUIJIAN_TEAM: 52,
  $_PVP_ENTRANCE: 53,
  /** Cross-server ladder */
  $_CROSS_PVP: 54,
  $_FUND_VIP: 55,
  /** Guild dungeon */
  $_GUILD_COPY: 56,
  $_FUND_VIP_128: 57,
  $_FUND_VIP_328: 58,
  /** Guild war */
  $_GUILD_BATTLE: 59,
  $_GUILD_HELP: 60,
  /** Weekly championship */
  $_KF1V1ZS_PANEL: 61,
  /** Composing of runes */
  $_SHENWEN_COMPOSE: 62,
  /** Spirits */
  $_JINGLING: 63,
  /** Collections of spirits and heroes */
  $_JINGLING_BOOK: 64,
  $_LUCKYTABLE: 65,
  /** Rotating packs */
  $_XJHL: 66,
  /** Battle pass */
  $_BRAVE_PANEL: 67,
  $_WAR_COLLEGE: 68,
  /** Event draw */
  $_JYZH: 69,
  $_CHAT: 70,
  /** Goals */
  $_AIM_TASK: 71,
  /** Knight tasks */
  $_KNIGHT_ACT: 72,
  /** Awards for passing certain checkpoints */
  $_CHECK_POINT_TEM: 73,
  /** Special offers */
  $_XSTH: 74,
  /** Treasure dig */
  $_SP_TREA: 75,
  /** First theme hub */
  $_TITLE_ACTIVITY: 76,
  /** Second theme hub */
  $_TITLE_ACTIVITY2: 77,
  /** Consecutive packs (one for each day) */
  $_LCHL: 78,
  $_GUILD_DETAIL: 79,
  /** Camp dungeons */
  $_CAMP_DUN: 81,
  $_CAMP_STAMP: 82,
  /** Holy artifacts */
  $_GOD_ACTIVE: 83,
  /** Infusion of holy artifacts */
  $_GOD_LING: 84,
  /** Endless trial */
  $_NSHILIAN: 85,
  /** List of the challenge modes */
  $_FUBEN_ENTER: 86,
  /** List of the guild's modes */
  $_GPOINT_ENTER: 87,
  /** Stronghold contest */
  $_GPOINT: 88,
  /** Weekly cards */
  $_ZHOUKA: 90,
  /** Astrolabe */
  $_STAR_PLATE: 91,
  /** Recharge wheel */
  $_PAY_TABLE: 92,
  /** Offers that an event in the game has triggered */
  $_TRI_SHOP: 93,
  /** Entrances to the camp stamps and the astrolabe */
  $_STAR_ENTER: 94,
  $_MAIL: 95,
  /** Activity centre */
  $_ACT_NOTICE: 96,
  $_LOST_TREASURE: 97,
  /** Treasure bosses that come again regularly */
  $_BABYBOSS: 98,
  /** Treasure bosses for new roles */
  $_BABYBOSS_CREATE: 99,
  /** List of modes, opened by the mascot */
  $_ACT_PUSH: 100,
  /** Choice packs */
  $_DUOXUAN_LIBAO: 101,
  /** Notice about an expired privilege card */
  $_EXPIRE_TEQUAN: 102,
  /** Notice about an expired month card */
  $_EXPIRE_YUEKA: 103,
  /** Hub of the goal races */
  $_TITLE_RANK_ACTIVITY: 104,
  /** Idle income and pets */
  $_PET_DRESS: 105,
  /** Auction */
  $_PAIMAI: 106,
  /** Growth beyond ten stars */
  $_HERO_SANTA: 107,
  /** Entrances to the guild skills and guild technologies */
  $_GSCIENCE_ENTERVIEW: 108,
  /** List of the boss modes */
  $_BOSS_FUBEN_ENTER: 109,
  /** Seal map */
  $_FYYW: 110,
  /** Cross-server goal races */
  $_CROSS_QUANMING: 111,
  /** Rewards for the time in the game */
  $_ZXJL: 112,
  /** Bonus windows (times when a mode costs less or gives more) */
  $_SJJL: 113,
  /** Team contest */
  $_TOP_TEAM: 114,
  /** Guild mining */
  $_KFWK: 115,
  $_NEW_SEVEN_TARGET: 116,
} as const;
export type LinkType = (typeof LinkType)[keyof typeof LinkType];
