/**
 * Ids of the views. The view manager, links, unlock rules and the server refer to views by these numbers. The names
 * follow the names of the view classes.
 */
export const ViewId = {
  /** Toast line */
  FLOAT_MSG: 1,
  /** Update panel */
  CHECK_NEW: 2,
  /** Server selection */
  SERVER_SELECT: 3,
  /** Login notice */
  SERVER_NOTICE: 4,
  /** Login screen */
  LOGIN: 5,
  /** Role creation */
  CREATE_ROLE: 6,
  /** Chat screen */
  CHAT: 7,
  /** Top currency bar */
  TOP_INFO: 8,
  /** Shop */
  SHOP: 9,
  /** Shop buy dialog */
  SHOP_BUY: 10,
  /** Mailbox */
  MAIL: 11,
  /** One mail */
  MAIL_CONTENT: 12,
  /** Friends screen */
  FRIENDS: 13,
  /** Hero book page */
  HERO_BOOK: 15,
  /** Hero book detail */
  HERO_BOOK_INFO: 16,
  /** Endless tower */
  TOWER: 17,
  /** Leaderboard stage rewards */
  RANK_AWARD: 18,
  /** First five of a leaderboard stage */
  RANK_WINNER: 19,
  /** Daily dungeons hub */
  RICHANG_FUBEN: 20,
  /** Overseas pop-up notice */
  HDTC: 21,
  /** Rating invitation */
  YQPJ: 22,
  /** Bag */
  BAG: 23,
  /** Activity centre: the timed activities that are open or about to be */
  ACT_NOTICE: 24,
  /** Guide transition scene */
  GUIDE_GUOCHANG: 25,
  /** Tutorial battle effects */
  GUIDE_BATTLE_EFF1: 26,
  /** City scene (scene number; switches the scene, opens no view) */
  CITY_SCENE: 27,
  /** Idle map (scene number; switches the scene, opens no view) */
  IDLE_SCENE: 28,
  /** Field scene (scene number; switches the scene, opens no view) */
  FIELD_SCENE: 29,
  /** Guild scene (scene number; gated by the guild model) */
  GUILD_SCENE: 30,
  /** Choose-one gift selection */
  ITEM_GIFT_SELECT: 31,
  /** Choose-one gift tips */
  ITEM_GIFT_TIPS: 32,
  /** Reward preview list */
  PRE_GAIN_TIP: 33,
  /** Forge */
  EQM: 34,
  /** Equipment wear list */
  WEAR_EQM: 35,
  /** Hero chooser for a line-up position */
  HERO_CHOOSER: 36,
  /** Another player's heroes */
  HERO_VIEW_OTHER: 37,
  /** Card of a hero shared in chat */
  SHARED_HERO: 38,
  /** Own line-up hero screen */
  HERO: 39,
  /** Hero screen of one owned hero outside the line-up */
  HERO2: 40,
  /** War-soul bag */
  HERO_SOUL_BAG: 41,
  /** War-soul book */
  HERO_SOUL_BOOK: 42,
  /** War-soul preview */
  HERO_SOUL_PREVIEW: 43,
  /** Hero phase popup */
  HERO_PHASE: 44,
  /** Hero phase success */
  HERO_PHASE_SUCC: 45,
  /** Hero star-up success */
  HERO_STAR_SUCC: 46,
  /** Position awakening success */
  HERO_JUE_XING_SUCC: 47,
  /** Camp and bond relations */
  HERO_CAMP_KZ: 48,
  /** Hero talent list */
  HERO_TF_ATTR: 49,
  /** Hero information */
  HERO_INFO: 50,
  /** Star-up material picker */
  HERO_MULTI_SELECT: 51,
  /** Recycling hub */
  HUISHOU: 52,
  /** Rebirth selection */
  HUISHOU_CS_SELECT: 53,
  /** Decompose selection */
  HUISHOU_FJ_SELECT: 54,
  /** Recycling return preview */
  HUISHOU_PREVIEW: 55,
  /** Compose-all equipment preview */
  EQUIP_COMPOSE_TIPS: 56,
  /** Welfare hub */
  QIANDAO: 57,
  /** Hero house */
  HERO_HOUSE: 58,
  /** Hero exchange material picker */
  HERO_MULTI_SELECT2: 59,
  /** Hero compose requirement picker */
  HERO_MULTI_SELECT3: 60,
  /** Guild list and creation */
  GUILD_CREATE: 61,
  /** Guild create tip */
  GUILD_CREATE_TIPS: 62,
  /** Guild hall */
  GUILD_ZD: 63,
  /** Other guilds */
  GUILD_OTHER: 64,
  /** Guild applications */
  GUILD_APPLY: 65,
  /** Guild donation */
  GUILD_JS: 66,
  /** Guild skills */
  GUILD_SKILL: 67,
  /** Guild activity hub */
  GUILD_HY: 68,
  /** Guild detail card */
  GUILD_DETAIL_TIP: 69,
  /** Applicant fight-limit tip */
  GUILD_APPLY_FIGHT_TIP: 70,
  /** Guild guard main screen */
  GWARD: 72,
  /** Guild guard rewards and rankings */
  GWARD_RANK: 73,
  /** Guild guard assist screen */
  GWARD_SHOUWEI: 74,
  /** Guild guard fight reports */
  GWARD_REPORT: 75,
  /** Guild escort main screen */
  G_TRADE: 76,
  /** Escort cart choice */
  G_TRADE_SELECT_CAR: 78,
  /** Escort caravan list */
  G_TRADE_SHANG_D: 79,
  /** Escort enemies and help list */
  G_TRADE_DIDUI: 80,
  /** Escort caravan dialog */
  G_TRADE_CAR: 81,
  /** Escort supply event dialog */
  G_TRADE_BUJI_EVT: 82,
  /** Escort settlement dialog */
  G_TRADE_JIESUAN: 83,
  /** Dragon cave map */
  MOLONG: 84,
  /** Dragon cave hole detail */
  MOLONG_DETAIL: 85,
  /** Dragon cave occupation options */
  MOLONG_DONGKU: 86,
  /** Dragon cave fight reports */
  MOLONG_REPORT: 87,
  /** Dragon cave waiting gains */
  MOLONG_GAIN: 88,
  /** Dragon cave ranking */
  MOLONG_RANK: 89,
  /** World boss screen */
  VIVO2: 90,
  /** World boss task rewards */
  VIVO2_TASK_GAIN: 91,
  /** Guild boss screen */
  GBOSS2: 92,
  /** Guild boss rank rewards */
  GBOSS2_RANK: 93,
  /** Guild boss score grabbing */
  GBOSS2_GRAB: 94,
  /** Guild boss records */
  GBOSS2_REC: 95,
  /** PvP entrance list */
  PVP_ENTRANCE: 96,
  /** Cross-server 1v1 ladder */
  CROSS_PVP: 97,
  /** Ladder ranking */
  CROSS_PVP_RANK: 98,
  /** Ladder fight records */
  CROSS_PVP_RECORD: 99,
  /** Ladder last season's top three */
  CROSS_PVP_GOD: 100,
  /** Ladder rewards */
  CROSS_PVP_AWARD: 101,
  /** Ladder home tip */
  CROSS_PVP_MAIN_TIPS: 102,
  /** Weekly championship panel */
  KF1V1_WEEK: 103,
  /** Championship own bets */
  KF1V1_WEEK_JC: 104,
  /** Championship fight reports */
  KF1V1_WEEK_RECORD: 105,
  /** Championship bet dialog */
  KF1V1_WEEK_GUESS_SURE: 106,
  /** Championship settlement popup */
  KF1V1_WEEK_SETTLE: 107,
  /** Championship score-stage top 64 */
  KF1V1_WEEK_RANK64: 108,
  /** Championship rank rewards */
  KF1V1_WEEK_RWD: 109,
  /** Championship bet invitation */
  KF1V1_PUSH_GUESS: 110,
  /** PvP header in battle */
  PVP_BATTLE: 111,
  /** Live damage list */
  BATTLE_DMG_TONGJI: 112,
  /** Guild war map */
  GUILD_BATTLE_MAIN: 113,
  /** Guild war boxes */
  GUILD_BATTLE_GIFT: 114,
  /** Guild war rankings */
  GUILD_BATTLE_RANK: 115,
  /** Guild war rank rewards */
  GUILD_BATTLE_RANK_AWARD: 116,
  /** Guild war chapter challenge */
  GUILD_BATTLE_CHALLENGE: 117,
  /** Guild war participating guilds */
  GUILD_BATTLE_GUILD_SHOW: 118,
  /** Guild war award preview */
  GUILD_BATTLE_AWARD_SHOW: 119,
  /** Guild war tax */
  GUILD_TAX: 120,
  /** Arena ladder */
  ARENA: 121,
  /** Arena tasks */
  ARENA_TASK: 122,
  /** Arena own fight reports */
  ARENA_ZHANBAO0: 123,
  /** Arena watchable replays */
  ARENA_ZHANBAO1: 124,
  /** Arena quick-fight results */
  ARENA_QUICK: 125,
  /** Arena VIP tip */
  ARENA_VIP_TIPS: 126,
  /** Look-at-player card */
  ARENA_LOOK_ROLE: 127,
  /** Bounty board panel */
  REWARD_TASK: 128,
  /** Bounty task dispatch */
  REWARD_TASK_INFO: 129,
  /** Bounty board level */
  REWARD_TASK_LEVEL: 130,
  /** Bounty hero lending */
  REWARD_TASK_HELP: 131,
  /** Bounty hero selection */
  REWARD_TASK_SELECT: 132,
  /** Daily tasks panel */
  DAILY_ACT: 134,
  /** Shared reward preview tip */
  DAILY_ACT_BOX_TIPS: 135,
  /** Magic class screen */
  MAGIC_CLASS: 136,
  /** Sanctuary panel */
  SANCTUARY: 137,
  /** Sanctuary boss */
  SHENG_DIAN_BOSS: 138,
  /** Sanctuary records */
  SHENG_DIAN_REC: 139,
  /** Adventure entrance */
  MAO_XIAN_ENTER1: 140,
  /** Adventure grid board */
  MAO_XIAN: 141,
  /** Adventure difficulty picker */
  MAO_XIAN_DIFF_SELECT: 142,
  /** Hero sweet ranking */
  MAO_XIAN_SWEET: 143,
  /** Hero sweets list */
  MAO_XIAN_SWEET1: 144,
  /** Adventure bag */
  MAO_XIAN_BAG: 145,
  /** Adventure help panel */
  MAO_XIAN_HELP: 146,
  /** Sweet item picker */
  MAO_XIAN_SWEET_ITEM_SELECT: 147,
  /** Hero sweet detail */
  MAO_XIAN_SWEET_INFO1: 148,
  /** Adventure shop */
  MAO_XIAN_SHOP1: 149,
  /** Adventure cost confirmation */
  MAO_XIAN_CONSUME: 150,
  /** Adventure mission confirmation */
  MAO_XIAN_CONFIRM: 151,
  /** Adventure cell fight */
  MAO_XIAN_FIGHT: 152,
  /** Adventure cell check */
  MAO_XIAN_CHECK: 153,
  /** Adventure item payment */
  MAO_XIAN_ITEM_CONSUME: 154,
  /** Adventure cell event */
  MAO_XIAN_EVENT: 155,
  /** Adventure magic item use */
  MAO_XIAN_MAGIC: 156,
  /** Adventure task notice */
  MAO_XIAN_TASK: 157,
  /** Adventure mission finish */
  MAO_XIAN_OVER: 158,
  /** Adventure mission-type tips */
  MAO_XIAN_TECH_T_IPS: 159,
  /** Adventure card-memory board */
  MAO_XIAN2: 160,
  /** Story dialogue */
  NPC_TALK: 161,
  /** Dungeon crawl panel */
  DI_LAO: 162,
  /** Crawl buff shop */
  DI_LAO_BUFF: 163,
  /** Crawl normal-or-hard choice */
  DI_LAO_DIFF: 164,
  /** Crawl team state panel */
  DI_LAO_CONFIRM: 165,
  /** Crawl and guild-dungeon team confirmation */
  DI_LAO_SURE: 166,
  /** Crawl owned buffs */
  DI_LAO_SELF_BUFF: 167,
  /** Crawl stage preparation */
  DI_LAO_PREPER: 168,
  /** Crawl difficulty choice */
  DI_LAO_DIFF_SELECT: 169,
  /** Crawl finish screen */
  DI_LAO_FINISH: 170,
  /** VIP-fund preview */
  FUND_VIP_PREVIEW: 171,
  /** Targeted draw panel */
  DX_ZHAOMU: 172,
  /** Targeted draw gain list */
  DX_GAIN: 173,
  /** Targeted draw reveal */
  DX_ZHAOMU_RESULT: 174,
  /** Recruitment screen */
  ZHAOMU: 175,
  /** Recruitment camp choice */
  ZHAOMU_CAMP_SELECT: 176,
  /** Draw result reveal */
  ZHAOMU_RESULT: 177,
  /** Single draw summary */
  ZHAOMU_ONE_RESULT: 178,
  /** Ten draw summary */
  ZHAOMU_TEN_RESULT: 179,
  /** Big hero card shown alone */
  ZHAOMU_BIG_CARD: 180,
  /** Gold draw confirmation */
  ZHAOMU_SURE_TIPS: 181,
  /** Gained items */
  GONG_XI_HUO_DE: 182,
  /** About-to-open function card */
  JI_JIANG_KAI_QI: 183,
  /** Level-up view */
  GONGXI_SHENGJI: 184,
  /** Fighting-power change popup */
  HERO_CHANGE_FC: 185,
  /** GM notice */
  GM_NOTICE: 186,
  /** Battle win screen */
  GAME_OVER_WIN: 187,
  /** Crawl win screen */
  DI_LAO_OVER_WIN: 188,
  /** Battle defeat screen */
  GAME_OVER_FAIL: 189,
  /** Championship fight statistics */
  BATTLE_TONGJI: 190,
  /** Settings screen */
  CONFIG: 191,
  /** Checkpoint progress effect */
  CHECK_POINT_EFFECT: 192,
  /** Checkpoint info */
  CHECK_POINT_INFO: 193,
  /** Other players at a checkpoint */
  CHECK_POINT_OTHER_PLAYER: 194,
  /** Checkpoint box animation */
  CHECK_POINT_BOX_ANIM: 195,
  /** Checkpoint share popup */
  CHECK_POINT_SHARE: 196,
  /** Stage award list */
  CHECK_POINT_TASK: 197,
  /** Checkpoint boss card */
  CHECK_POINT_BOSS: 198,
  /** Recharge hub */
  CHONGZHI: 199,
  /** Privilege-card expiry tip */
  TEQUAN_TIPS: 200,
  /** Seven-day login gifts */
  SEVEN_LOGIN: 201,
  /** Costume screen */
  DRESS: 202,
  /** Costume star-up */
  DRESS_STAR: 203,
  /** Charm screen */
  DRESS_CHARM: 204,
  /** Costume bag tip */
  DRESS_BAG_TIPS: 205,
  /** Item choice for costumes, titles and pets */
  DRESS_SELECT: 206,
  /** Recommended line-ups */
  TUIJIAN_TEAM: 207,
  /** One recommended line-up */
  TUIJIAN_TEAM2: 208,
  /** Event-triggered offers */
  TRI_SHOP: 209,
  /** Push tip */
  TUISONG_TIP: 210,
  /** Treasure dig map */
  SPIRIT_TREASURE: 211,
  /** Treasure map finish */
  SP_TREA_FINISH: 212,
  /** Treasure big award */
  SP_TREA_AWARD_TIPS: 213,
  /** Treasure level */
  SP_TREA_LV: 214,
  /** Treasure level-up */
  SP_TREA_LV_UP: 215,
  /** Treasure score gifts */
  SP_TREA_AWARD: 216,
  /** Lost-treasure event */
  LOST_TREASURE: 217,
  /** Lost-treasure detail */
  LOST_TREASURE_DETAIL: 218,
  /** Camp dungeon choice */
  CAMP_DUN_SELECT: 219,
  /** Camp dungeon challenge */
  CAMP_DUN_CHALL: 220,
  /** Camp dungeon team set-up */
  CAMP_DUN_FIGHT_PRE: 221,
  /** Camp stamps */
  CAMP_STAMP: 222,
  /** Camp stamp skills */
  CAMP_STAMP_SKILL: 223,
  /** War college */
  WAR_COLLEGE: 224,
  /** War college task records */
  WAR_COLLEGE_RANK: 225,
  /** Goal panel */
  AIM_TASK: 226,
  /** Star level attributes */
  AIM_TASK_ATTR: 227,
  /** Completed-goal banner */
  AIM_TASK_TOP_TIPS: 228,
  /** Screen pointer */
  AIM_TASK_GUIDE: 229,
  /** Grid for choosing the places that the pointer marks */
  AIM_TASK_GUIDE_TEST: 230,
  /** Knight tasks of the current round */
  KNIGHT_ACT: 231,
  /** Artifact infusion attributes */
  AIM_TASK_GOD_ATTR_TIP: 232,
  /** Leaderboards */
  RANK: 233,
  /** Rune re-roll popup */
  SHENWEN_XILIAN: 234,
  /** Rune re-roll settings */
  SHENWEN_XILIAN_SETTING: 235,
  /** Rune selection */
  SHENWEN_SELECT_ITEM: 237,
  /** Reconnect cover */
  RECONNECT: 238,
  /** Rune tip */
  SHENWEN_MESSAGE: 239,
  /** Rune compose */
  SHENWEN_COMPOSE: 240,
  /** Rune main screen */
  SHENWEN_MAIN: 241,
  /** Rune quality-up result */
  SHENWEN_SHENGPIN2: 242,
  /** Team contest hub */
  TOP_TEAM: 243,
  /** Team contest naming dialog */
  TOP_TEAM_CREATE: 244,
  /** Team contest rewards */
  TOP_TEAM_AWARD: 245,
  /** Team contest applications and invitations */
  TOP_TEAM_APPLY: 246,
  /** Team contest overview */
  TOP_TEAM_GOD: 247,
  /** Team contest records */
  TOP_TEAM_RECORD: 248,
  /** Team contest match-up */
  TOP_TEAM_DUAN_WEI: 249,
  /** Post-star-10 growth screen */
  HERO_SANTA_MAIN: 250,
  /** Exclusive weapon level-up */
  HERO_SANTA_EQM_LV: 251,
  /** Post-star-10 star-up */
  HERO_SANTA_STAR_LV: 252,
  /** Star-stone compose */
  HERO_SANTA_COMPOSE: 253,
  /** Star-stone change */
  HERO_SANTA_MAP_CHANGE: 254,
  /** Skill wheel */
  HERO_SANTA_SKILL: 255,
  /** Post-star-10 unlock */
  HERO_SANTA_UNLOCK: 256,
  /** Exclusive weapon info */
  HERO_SANTA_EQM_INFO: 257,
  /** Activity hub */
  ACTIVITY: 258,
  /** VIP-fund hub */
  FUND_VIP_ACT: 259,
  /** Month-card expiry tip */
  YUEKA_TIPS: 260,
  /** Adventurer's guild panel */
  YONGZHE: 261,
  /** Adventurer's guild exchange */
  YONGZHE_EXCHANGE: 262,
  /** Adventurer's guild exchange amount */
  YONGZHE_BUY: 263,
  /** First-charge offer */
  CHAOZHISHOUCHONG: 264,
  /** Daily recharge gifts */
  DAILY_CHARGE_GIFTS: 265,
  /** Function preview list */
  GONGNENG_YUGAO: 266,
  /** Function opened */
  FUNCTION_OPEN: 267,
  /** Rename dialog */
  CONFIG_RENAME: 268,
  /** Feedback dialog */
  CONFIG_FEEDBACK: 269,
  /** Quick fight */
  QUICK_FIGHT_TIP: 270,
  /** Boss level tips */
  BOSS_BTN_TIPS: 271,
  /** Combination skill tip */
  COMBINE_SKILL_TIPS: 272,
  /** Combination skill tip, variant for views 38 and 50 */
  COMBINE_SKILL_TIPS2: 273,
  /** Combination skill became active */
  COMBINE_SKILL: 274,
  /** Last-wave warning */
  BOSS_WARMING: 275,
  /** Preload loading view */
  PRELOAD: 276,
  /** Title carousel */
  TITLE: 277,
  /** Title list */
  TITLE_LIST: 278,
  /** Title bag tip */
  TITLE_BAG_TIP: 279,
  /** Guild dungeon */
  GUILD_COPY: 280,
  /** Guild dungeon result and buff purchase */
  GUILD_COPY_BATTLE_END_TIP: 282,
  /** Guild help */
  GUILD_HELP: 283,
  /** Guild help request choice */
  GUILD_HELP_MY_TIP: 284,
  /** Guild help rewards */
  GUILD_HELP_REWARD_TIP: 285,
  /** Lucky wheel */
  LUCKY_TABLE: 286,
  /** Gift code dialog */
  CONFIG_DUI_HUAN_MA: 287,
  /** Spirit screen */
  JING_LING: 288,
  /** Spirit awaken result */
  JING_LING_JUE_XING_TIP: 290,
  /** Spirit step-up result */
  JING_LING_STEP_TIP: 291,
  /** Spirit wear picker */
  WEAR_JING_LING: 292,
  /** Rotating packs */
  XJHL: 293,
  /** Spirit and hero collection book */
  JING_LING_BOOK: 294,
  /** Battle pass */
  BRAVE: 295,
  /** Battle pass level purchase */
  BATTLE_PASS_LEVELS: 296,
  /** Battle pass paid-track offer */
  BRAVE_BUY_VIP_TIP: 297,
  /** Portrait list */
  HEAD_LIST: 298,
  /** Special star-up sales */
  LIMITED_BUY: 299,
  /** Spirit equipment tip */
  SPIRIT_EQUIP_TIP: 300,
  /** Spirit equipment suit book */
  SPIRIT_EQUIP_BOOK: 301,
  /** Spirit equipment wear list */
  SPIRIT_EQUIP_WEAR_EQM: 302,
  /** Spirit equipment upgrade */
  SPIRIT_EQUIP_UPGRADE: 303,
  /** Event draw count rewards */
  JYZH1: 304,
  /** Event draw single summary */
  JYZH_ONE_RESULT: 305,
  /** Event draw ten summary */
  JYZH_TEN_RESULT: 306,
  /** Event draw reveal */
  JYZH_RESULT: 307,
  /** Exclusive VIP contact card */
  ZSVIP: 309,
  /** Campaign trial tip */
  ZHENG_ZHAN_SHI_LIAN_TIP: 310,
  /** Title activity hub */
  ACTIVITY_TITLE: 311,
  /** Second title activity hub */
  ACTIVITY_TITLE2: 312,
  /** Title activity rank hub */
  ACTIVITY_TITLE_RANK: 313,
  /** Consecutive-purchase packs */
  LIANCHL: 314,
  /** Consecutive-purchase preview */
  LIANCHL_SHOW: 315,
  /** Boss damage rewards */
  YXSL_SHOW: 316,
  /** Endless trial buff choice */
  N_SHILIAN_CHECK_BUFF_TIP: 317,
  /** Endless trial main screen */
  N_SHILIAN_MAIN: 318,
  /** Endless trial camp preview */
  N_SHILIAN_YUGAO_TIP: 319,
  /** Endless trial rankings */
  N_SHILIAN_RANK: 320,
  /** Endless trial helper heroes */
  N_SHILIAN_FRIEND: 321,
  /** Endless trial team set-up */
  N_SHILIAN_READY_FIGHT: 322,
  /** Endless trial rewards */
  N_SHILIAN_REWARD: 323,
  /** Custom pack reward choice */
  DZLB_CHOOSE: 324,
  /** Share guide */
  SHARE_GUIDE: 326,
  /** Mode entrance list */
  FUBEN_ENTER: 327,
  /** Treasure-boss line-up preview */
  BABY_BOSS_SHOW: 328,
  /** Card-flip prize preview */
  FANPAI_SHOW: 329,
  /** Guild mode entrance list */
  GUILD_ENTER: 331,
  /** Stronghold contest map */
  G_POINT: 332,
  /** Stronghold records */
  G_POINT_RECORD: 333,
  /** Stronghold challenge */
  G_POINT_FIGHT: 334,
  /** Stronghold rewards */
  G_POINT_REWARD_TIP: 335,
  /** Stronghold upgrades */
  G_POINT_UP_TIP: 336,
  /** Card-flip grand-prize choice */
  FANPAI_CHOOSE: 337,
  /** Weekly card */
  ZHOUKA_VIEW: 338,
  /** Paid push offer */
  FFTS: 339,
  /** Paid push guide */
  FFTS_GUIDE: 340,
  /** Tower special awards */
  TOWER_SHOW: 341,
  /** Server-wide goal race ranking */
  QUAN_MING_RANK: 342,
  /** Astrolabe plates */
  STAR_PLATE: 343,
  /** Astrolabe point tree */
  STAR_PLATE_POINT: 344,
  /** Astrolabe plate detail */
  STAR_PLATE_DETAIL: 345,
  /** Astrolabe point level purchase */
  STAR_PLATE_UN_LOCK: 346,
  /** Astrolabe point timer */
  STAR_PLATE_UP: 347,
  /** Astrolabe entrance list */
  STAR_PLATE_ENTER: 348,
  /** Recharge wheel */
  PAY_TABLE: 349,
  /** Holy artifact unlock tip */
  AIM_GOD_UN_LOCK_TIP: 350,
  /** Goal race rank-drop tip */
  QUAN_MING_MAIN_TIPS: 351,
  /** Idle-drop event exchange */
  GUAJIWANFA_DUIHUAN: 352,
  /** Pack-group exchange */
  XSLG_EXCHANGE: 353,
  /** Gashapon prize choice */
  XYND_CHOOSE: 354,
  /** Treasure-boss ladder screen */
  BABY_BOSS_CREATE: 355,
  /** Reminder mascot */
  ACT_PUSH: 356,
  /** Multi-choice pack picker */
  DXLB: 357,
  /** Multi-choice pack purchase */
  MULTI_CHOICE_PACK: 358,
  /** Wish-summon prize choice */
  HEART_WISH_SELECT: 359,
  /** Astrolabe exchange */
  STAR_PLATE_CHANGE: 360,
  /** Idle income and pets panel (tabs PetGuajiView and PetDressView) */
  IDLE_PETS: 361,
  /** Pet bag tip */
  PET_DRESS_BAG_TIP: 362,
  /** Activity opened tip */
  ACTIVITY_OPEN_TIP: 363,
  /** Auction records */
  PAIMAI_RECORD: 364,
  /** Auction panel */
  PAIMAI: 365,
  /** Auction bid dialog */
  PAIMAI_TIP: 366,
  /** Guild sign reward preview */
  GUILD_SIGN_SHOW: 367,
  /** Guild daily sign */
  GUILD_SIGN: 368,
  /** Daily offers panel */
  DAILY_CHARGE: 369,
  /** Flash-deal list */
  DAILY_SEC_KILL: 370,
  /** Red-packet popup */
  GAIN_ITEMS_TIP: 371,
  /** Seal-monster map */
  FYYW_MAP: 372,
  /** Seal-monster challenge panel */
  FYYW_CHALLENGE: 373,
  /** Spirit skill preview */
  JING_LING_SKILL_PREVIEW: 374,
  /** Guild technology */
  G_SCIENCE: 375,
  /** Invite screen */
  SHARE: 376,
  /** Hero share */
  SHARE_ZHAOMU_RESULT: 377,
  /** Dream boss main screen */
  SXMJ_MAIN: 378,
  /** Dream boss story */
  SXMJ_GS: 379,
  /** Dream boss damage reward */
  SXMJ_JLYL: 380,
  /** Tomorrow's dream boss */
  SXMJ_YG: 381,
  /** Dream boss records */
  SXMJ_TZJL: 382,
  /** Dream pass */
  SXMJ_KYL: 383,
  /** Dream pass unlock offer */
  DREAM_PASS_OFFER: 384,
  /** Guild technology entrance list */
  G_SCIENCE_ENTER: 385,
  /** Boss mode entrance list */
  BOSS_FUBEN_ENTER: 386,
  /** Show-off popup */
  XUANYAO: 387,
  /** Cross-server goal race hub */
  QUAN_MING_CROSS: 388,
  /** Treasure skill tip */
  EQUIP_BAOWU_SKILL_TIP: 389,
  /** Shopping cart amount choice */
  FKGWC_PUSH: 390,
  /** Treasure tip */
  EQUIP_BAOWU_TIP: 391,
  /** Online-time rewards */
  ZXJL: 392,
  /** Online-time reward preview */
  ZXJL_SHOW: 393,
  /** Timed mode bonus windows */
  SJJL: 394,
  /** Weekly card picker */
  ZHOUKA_PANEL: 395,
  /** Mining map */
  G_MING_MAP: 396,
  /** Mining point */
  G_MING_POINT: 397,
  /** Mining player */
  G_MING_PERSON: 398,
  /** Mining fight records */
  G_MING_RECORD: 399,
  /** Mining rewards */
  G_MING_REWARD: 400,
  /** Privacy agreement */
  YINSI: 401,
  /** Seal-monster reward preview */
  FYYW_SHOW: 403,
  /** Seven-day targets */
  NEW_SEVEN_TARGET: 404,
  /** Mining HP purchase */
  G_MING_BUY_HP_TIP: 405,
  /** Hero sweets of the week */
  MAO_XIAN_WEEK_SWEET: 406,
} as const;
