/**
 * Ids of the views. The view manager, links, unlock rules and the server refer to views by these numbers. Most names
 * come from the class of the view: `MailContentView` has the id `MAIL_CONTENT`. If a feature has several views, its
 * name is before the colon: "Guild escort: map".
 */
export const ViewId = {
  /** Toasts (short messages that disappear by themselves) */
  FLOAT_MSG: 1,
  /** Update of the client, with its progress */
  CHECK_NEW: 2,
  /** Server selection */
  SERVER_SELECT: 3,
  /** Notice of the operator before the login */
  SERVER_NOTICE: 4,
  /** Login screen */
  LOGIN: 5,
  /** Role creation */
  CREATE_ROLE: 6,
  /** Chat screen */
  CHAT: 7,
  /** Bar with the player's money at the top of a full screen */
  TOP_INFO: 8,
  /** Shop */
  SHOP: 9,
  /** Choice of the amount to buy in a shop */
  SHOP_BUY: 10,
  /** Mailbox */
  MAIL: 11,
  /** Single mail */
  MAIL_CONTENT: 12,
  /** Friends screen */
  FRIENDS: 13,
  /** Hero book (list of all heroes) */
  HERO_BOOK: 15,
  /** Hero book: one hero */
  HERO_BOOK_INFO: 16,
  /** Endless tower */
  TOWER: 17,
  /** Stages of a ranking (values such as level 50) with the rewards for reaching them */
  RANK_AWARD: 18,
  /** First five players who reached a stage of a ranking */
  RANK_WINNER: 19,
  /** Hub of the daily dungeons */
  RICHANG_FUBEN: 20,
  /** Notice with a picture that leads to another screen or page */
  HDTC: 21,
  /** Invitation to rate the game */
  YQPJ: 22,
  /** Bag */
  BAG: 23,
  /** Activity centre (timed activities that are open or will open soon) */
  ACT_NOTICE: 24,
  /** Transition between two places of the opening story */
  GUIDE_GUOCHANG: 25,
  /** Full-screen effects of the scripted battles */
  GUIDE_BATTLE_EFF1: 26,
  /** City (switches the scene, opens no view) */
  CITY_SCENE: 27,
  /** Map of the idle battle (switches the scene, opens no view) */
  IDLE_SCENE: 28,
  /** Field (switches the scene, opens no view) */
  FIELD_SCENE: 29,
  /** Guild grounds (switches the scene, opens no view) */
  GUILD_SCENE: 30,
  /** Gift from which the player chooses one reward */
  ITEM_GIFT_SELECT: 31,
  /** List of the possible rewards of a gift */
  ITEM_GIFT_TIPS: 32,
  /** Rewards that a box or a goal will give */
  PRE_GAIN_TIP: 33,
  /** Forge */
  EQM: 34,
  /** Choice of equipment for a slot */
  WEAR_EQM: 35,
  /** Choice of a hero for a position of the line-up */
  HERO_CHOOSER: 36,
  /** Line-up of another player */
  HERO_VIEW_OTHER: 37,
  /** Hero that a player has shared in the chat */
  SHARED_HERO: 38,
  /** Heroes of the player's line-up */
  HERO: 39,
  /** Hero outside the line-up */
  HERO2: 40,
  /** Choice of a war soul for a socket */
  HERO_SOUL_BAG: 41,
  /** List of all war souls */
  HERO_SOUL_BOOK: 42,
  /** War souls of a position of the line-up */
  HERO_SOUL_PREVIEW: 43,
  /** Next phase of a hero, with its cost (each phase allows more levels) */
  HERO_PHASE: 44,
  /** Hero has reached a new phase */
  HERO_PHASE_SUCC: 45,
  /** Hero has gained a star */
  HERO_STAR_SUCC: 46,
  /** Position of the line-up has reached a new awakening level */
  HERO_JUE_XING_SUCC: 47,
  /** Bonds between the heroes of a team */
  HERO_CAMP_KZ: 48,
  /** Talents of a hero */
  HERO_TF_ATTR: 49,
  /** Details of any hero */
  HERO_INFO: 50,
  /** Choice of the heroes that a star-up uses up */
  HERO_MULTI_SELECT: 51,
  /** Recycling hub */
  HUISHOU: 52,
  /** Recycling: choice of an item for a rebirth (resets its upgrades) */
  HUISHOU_CS_SELECT: 53,
  /** Recycling: choice of an item to decompose */
  HUISHOU_FJ_SELECT: 54,
  /** Recycling: items that the player gets back */
  HUISHOU_PREVIEW: 55,
  /** Confirmation before the player composes all possible pieces for a slot at once */
  EQUIP_COMPOSE_TIPS: 56,
  /** Welfare hub (sign-in, month cards and similar) */
  QIANDAO: 57,
  /** Hero house (composes, decomposes and exchanges heroes) */
  HERO_HOUSE: 58,
  /** Choice of the heroes that an exchange uses up */
  HERO_MULTI_SELECT2: 59,
  /** Choice of the heroes from which another one is composed */
  HERO_MULTI_SELECT3: 60,
  /** List of guilds, for players without a guild */
  GUILD_CREATE: 61,
  /** Creation of a guild */
  GUILD_CREATE_TIPS: 62,
  /** Guild hall */
  GUILD_ZD: 63,
  /** Other guilds */
  GUILD_OTHER: 64,
  /** Applications for the player's guild */
  GUILD_APPLY: 65,
  /** Guild donation */
  GUILD_JS: 66,
  /** Guild skills */
  GUILD_SKILL: 67,
  /** Guild activity hub */
  GUILD_HY: 68,
  /** Details of a guild */
  GUILD_DETAIL_TIP: 69,
  /** Power that applicants for the guild must have */
  GUILD_APPLY_FIGHT_TIP: 70,
  /** Guild guard: map */
  GWARD: 72,
  /** Guild guard: rewards and rankings */
  GWARD_RANK: 73,
  /** Guild guard: members who ask for help */
  GWARD_SHOUWEI: 74,
  /** Guild guard: fight reports */
  GWARD_REPORT: 75,
  /** Guild escort: map */
  G_TRADE: 76,
  /** Guild escort: choice of a cart */
  G_TRADE_SELECT_CAR: 78,
  /** Guild escort: caravans that the player can rob */
  G_TRADE_SHANG_D: 79,
  /** Guild escort: enemies, and members who ask for help */
  G_TRADE_DIDUI: 80,
  /** Guild escort: caravan of another player */
  G_TRADE_CAR: 81,
  /** Guild escort: offer of supplies */
  G_TRADE_BUJI_EVT: 82,
  /** Guild escort: goods and rewards of the player's caravan */
  G_TRADE_JIESUAN: 83,
  /** Dragon cave: map */
  MOLONG: 84,
  /** Dragon cave: details of a hole */
  MOLONG_DETAIL: 85,
  /** Dragon cave: choice of how long to occupy a hole */
  MOLONG_DONGKU: 86,
  /** Dragon cave: fight reports */
  MOLONG_REPORT: 87,
  /** Dragon cave: rewards of a hole that the player has lost */
  MOLONG_GAIN: 88,
  /** Dragon cave: ranking */
  MOLONG_RANK: 89,
  /** World bosses */
  VIVO2: 90,
  /** World bosses: rewards for the number of fights */
  VIVO2_TASK_GAIN: 91,
  /** Guild boss */
  GBOSS2: 92,
  /** Guild boss: rankings with their rewards */
  GBOSS2_RANK: 93,
  /** Guild boss: players who can be attacked for their score */
  GBOSS2_GRAB: 94,
  /** Guild boss: fight reports */
  GBOSS2_REC: 95,
  /** List of the modes in which players fight each other */
  PVP_ENTRANCE: 96,
  /** Cross-server ladder */
  CROSS_PVP: 97,
  /** Cross-server ladder: ranking */
  CROSS_PVP_RANK: 98,
  /** Cross-server ladder: fight reports */
  CROSS_PVP_RECORD: 99,
  /** Cross-server ladder: top three of last season */
  CROSS_PVP_GOD: 100,
  /** Cross-server ladder: rewards */
  CROSS_PVP_AWARD: 101,
  /** Cross-server ladder: hint on the home screen that the player has lost ranks */
  CROSS_PVP_MAIN_TIPS: 102,
  /** Weekly championship */
  KF1V1_WEEK: 103,
  /** Championship: the player's bets */
  KF1V1_WEEK_JC: 104,
  /** Championship: fight reports */
  KF1V1_WEEK_RECORD: 105,
  /** Championship: amount of a bet */
  KF1V1_WEEK_GUESS_SURE: 106,
  /** Championship: top three at the end */
  KF1V1_WEEK_SETTLE: 107,
  /** Championship: the 64 best players of the score stage */
  KF1V1_WEEK_RANK64: 108,
  /** Championship: rewards by rank */
  KF1V1_WEEK_RWD: 109,
  /** Championship: invitation to bet on a fight */
  KF1V1_PUSH_GUESS: 110,
  /** Names and portraits of both players during a fight */
  PVP_BATTLE: 111,
  /** Damage of each hero during a fight */
  BATTLE_DMG_TONGJI: 112,
  /** Guild war: map */
  GUILD_BATTLE_MAIN: 113,
  /** Guild war: boxes for members */
  GUILD_BATTLE_GIFT: 114,
  /** Guild war: rankings */
  GUILD_BATTLE_RANK: 115,
  /** Guild war: rewards by rank */
  GUILD_BATTLE_RANK_AWARD: 116,
  /** Guild war: boss of a chapter */
  GUILD_BATTLE_CHALLENGE: 117,
  /** Guild war: guilds that take part */
  GUILD_BATTLE_GUILD_SHOW: 118,
  /** Guild war: possible contents of the boxes */
  GUILD_BATTLE_AWARD_SHOW: 119,
  /** Guild war: taxes that the guild collects from a place */
  GUILD_TAX: 120,
  /** Arena */
  ARENA: 121,
  /** Arena tasks */
  ARENA_TASK: 122,
  /** Arena: the player's fights */
  ARENA_ZHANBAO0: 123,
  /** Arena: fights of other players, to watch */
  ARENA_ZHANBAO1: 124,
  /** Arena: rewards of quick fights */
  ARENA_QUICK: 125,
  /** Arena: VIP level that allows more purchases of attempts */
  ARENA_VIP_TIPS: 126,
  /** Card of another player */
  ARENA_LOOK_ROLE: 127,
  /** Bounty board */
  REWARD_TASK: 128,
  /** Bounty board: choice of heroes for a task */
  REWARD_TASK_INFO: 129,
  /** Bounty board: its level */
  REWARD_TASK_LEVEL: 130,
  /** Bounty board: heroes that the player lends to others */
  REWARD_TASK_HELP: 131,
  /** Bounty board: choice of a hero to lend or to borrow */
  REWARD_TASK_SELECT: 132,
  /** Daily tasks */
  DAILY_ACT: 134,
  /** Rewards in a box */
  DAILY_ACT_BOX_TIPS: 135,
  /** Magic class (a classroom with four doors, behind which the game has no rooms yet) */
  MAGIC_CLASS: 136,
  /** Sanctuaries */
  SANCTUARY: 137,
  /** Sanctuaries: boss */
  SHENG_DIAN_BOSS: 138,
  /** Sanctuaries: past victories over the boss */
  SHENG_DIAN_REC: 139,
  /** Adventure: missions */
  MAO_XIAN_ENTER1: 140,
  /** Adventure: board of a mission */
  MAO_XIAN: 141,
  /** Adventure: choice of the difficulty */
  MAO_XIAN_DIFF_SELECT: 142,
  /** Sweets (adventure items that players give to heroes): ranking of the players for a hero */
  MAO_XIAN_SWEET: 143,
  /** Sweets: heroes that like them */
  MAO_XIAN_SWEET1: 144,
  /** Adventure: bag */
  MAO_XIAN_BAG: 145,
  /** Adventure: heroes that others lend */
  MAO_XIAN_HELP: 146,
  /** Sweets: choice of a sweet */
  MAO_XIAN_SWEET_ITEM_SELECT: 147,
  /** Sweets: hero to whom the player gives them */
  MAO_XIAN_SWEET_INFO1: 148,
  /** Adventure: shop */
  MAO_XIAN_SHOP1: 149,
  /** Adventure: confirmation of the cost of a cell */
  MAO_XIAN_CONSUME: 150,
  /** Adventure: confirmation of the heroes for a mission */
  MAO_XIAN_CONFIRM: 151,
  /** Adventure: choice of heroes for a fight */
  MAO_XIAN_FIGHT: 152,
  /** Adventure: gate for heroes with enough stars */
  MAO_XIAN_CHECK: 153,
  /** Adventure: potions for wounded heroes */
  MAO_XIAN_ITEM_CONSUME: 154,
  /** Adventure: chest or barrier */
  MAO_XIAN_EVENT: 155,
  /** Adventure: spring that heals the team */
  MAO_XIAN_MAGIC: 156,
  /** Adventure: task of a mission, shown at its start */
  MAO_XIAN_TASK: 157,
  /** Adventure: result and rewards of a mission */
  MAO_XIAN_OVER: 158,
  /** Adventure: rules of a type of mission */
  MAO_XIAN_TECH_T_IPS: 159,
  /** Adventure: board on which the player looks for pairs of cards */
  MAO_XIAN2: 160,
  /** Story dialogue */
  NPC_TALK: 161,
  /** Dungeon crawl: map */
  DI_LAO: 162,
  /** Dungeon crawl: shop for buffs */
  DI_LAO_BUFF: 163,
  /** Dungeon crawl: choice between the easy and the hard version of the next stages */
  DI_LAO_DIFF: 164,
  /** Dungeon crawl: state of the team */
  DI_LAO_CONFIRM: 165,
  /** Dungeon crawl and guild dungeon: confirmation of the team */
  DI_LAO_SURE: 166,
  /** Dungeon crawl: buffs of the team */
  DI_LAO_SELF_BUFF: 167,
  /** Dungeon crawl: preparation of a fight */
  DI_LAO_PREPER: 168,
  /** Dungeon crawl: choice of a harder difficulty after all stages are cleared */
  DI_LAO_DIFF_SELECT: 169,
  /** Dungeon crawl: all rewards at the end */
  DI_LAO_FINISH: 170,
  /** VIP funds: rewards of all days */
  FUND_VIP_PREVIEW: 171,
  /** Targeted draw */
  DX_ZHAOMU: 172,
  /** Targeted draw: result */
  DX_GAIN: 173,
  /** Targeted draw: animation that reveals the result */
  DX_ZHAOMU_RESULT: 174,
  /** Recruiting */
  ZHAOMU: 175,
  /** Recruiting: choice of a camp */
  ZHAOMU_CAMP_SELECT: 176,
  /** Recruiting: animation that reveals the result */
  ZHAOMU_RESULT: 177,
  /** Recruiting: result of a single draw */
  ZHAOMU_ONE_RESULT: 178,
  /** Recruiting: result of ten draws */
  ZHAOMU_TEN_RESULT: 179,
  /** Full-screen card of a hero */
  ZHAOMU_BIG_CARD: 180,
  /** Recruiting: confirmation before diamonds are spent */
  ZHAOMU_SURE_TIPS: 181,
  /** Gained items */
  GONG_XI_HUO_DE: 182,
  /** Function that opens next */
  JI_JIANG_KAI_QI: 183,
  /** The player has reached a new level */
  GONGXI_SHENGJI: 184,
  /** Change of the power */
  HERO_CHANGE_FC: 185,
  /** Announcement of the operator */
  GM_NOTICE: 186,
  /** Result of a won battle */
  GAME_OVER_WIN: 187,
  /** Dungeon crawl: result of a won fight */
  DI_LAO_OVER_WIN: 188,
  /** Result of a lost battle */
  GAME_OVER_FAIL: 189,
  /** Championship: statistics of a fight */
  BATTLE_TONGJI: 190,
  /** Settings */
  CONFIG: 191,
  /** Increase of the idle income after victories */
  CHECK_POINT_EFFECT: 192,
  /** Details of a checkpoint ahead */
  CHECK_POINT_INFO: 193,
  /** Players who have passed a checkpoint */
  CHECK_POINT_OTHER_PLAYER: 194,
  /** Animation of a checkpoint's chest that opens */
  CHECK_POINT_BOX_ANIM: 195,
  /** Progress on the main line, compared with other players */
  CHECK_POINT_SHARE: 196,
  /** Awards for passing certain checkpoints */
  CHECK_POINT_TASK: 197,
  /** Introduction of a checkpoint's boss */
  CHECK_POINT_BOSS: 198,
  /** Recharge hub */
  CHONGZHI: 199,
  /** Notice about an expired privilege card */
  TEQUAN_TIPS: 200,
  /** Seven-day login gifts */
  SEVEN_LOGIN: 201,
  /** Costumes */
  DRESS: 202,
  /** Costumes: star-up */
  DRESS_STAR: 203,
  /** Costumes: charm level */
  DRESS_CHARM: 204,
  /** Tip of a costume in the bag */
  DRESS_BAG_TIPS: 205,
  /** Choice of the item that unlocks or upgrades a costume, title or pet */
  DRESS_SELECT: 206,
  /** Recommended line-ups */
  TUIJIAN_TEAM: 207,
  /** One recommended line-up */
  TUIJIAN_TEAM2: 208,
  /** Offers that an event in the game has triggered */
  TRI_SHOP: 209,
  /** Figure that recommends an offer */
  TUISONG_TIP: 210,
  /** Treasure dig: map */
  SPIRIT_TREASURE: 211,
  /** Treasure dig: window in which the player gets the next map */
  SP_TREA_FINISH: 212,
  /** Treasure dig: big reward */
  SP_TREA_AWARD_TIPS: 213,
  /** Treasure dig: possible rewards at the player's level in the dig and at the next one */
  SP_TREA_LV: 214,
  /** Treasure dig: new level */
  SP_TREA_LV_UP: 215,
  /** Treasure dig: gifts for the score */
  SP_TREA_AWARD: 216,
  /** Lost treasure (event) */
  LOST_TREASURE: 217,
  /** Lost treasure: all treasures or recharge rewards */
  LOST_TREASURE_DETAIL: 218,
  /** Camp dungeons */
  CAMP_DUN_SELECT: 219,
  /** Camp dungeons: difficulties */
  CAMP_DUN_CHALL: 220,
  /** Camp dungeons: choice of the team */
  CAMP_DUN_FIGHT_PRE: 221,
  /** Camp stamps */
  CAMP_STAMP: 222,
  /** Camp stamps: skills */
  CAMP_STAMP_SKILL: 223,
  /** War college */
  WAR_COLLEGE: 224,
  /** War college: results and rewards */
  WAR_COLLEGE_RANK: 225,
  /** Goals */
  AIM_TASK: 226,
  /** Goals: attributes that the player gains with each goal star */
  AIM_TASK_ATTR: 227,
  /** Goals: banner for a finished goal */
  AIM_TASK_TOP_TIPS: 228,
  /** Goals: pointer to the place where the player can reach a goal */
  AIM_TASK_GUIDE: 229,
  /** Goals: grid from which developers read the coordinates for the pointer */
  AIM_TASK_GUIDE_TEST: 230,
  /** Knight tasks */
  KNIGHT_ACT: 231,
  /** Holy artifacts: attributes after each infusion (upgrade of an artifact) */
  AIM_TASK_GOD_ATTR_TIP: 232,
  /** Rankings */
  RANK: 233,
  /** Runes: new attribute by chance (re-roll) */
  SHENWEN_XILIAN: 234,
  /** Runes: conditions that stop automatic re-rolling */
  SHENWEN_XILIAN_SETTING: 235,
  /** Runes: choice of a rune */
  SHENWEN_SELECT_ITEM: 237,
  /** Cover while the client is reconnecting */
  RECONNECT: 238,
  /** Runes: tip */
  SHENWEN_MESSAGE: 239,
  /** Runes: composing */
  SHENWEN_COMPOSE: 240,
  /** Runes */
  SHENWEN_MAIN: 241,
  /** Runes: a rune before and after it has reached the next grade */
  SHENWEN_SHENGPIN2: 242,
  /** Team contest */
  TOP_TEAM: 243,
  /** Team contest: name of a team (not used) */
  TOP_TEAM_CREATE: 244,
  /** Team contest: rewards */
  TOP_TEAM_AWARD: 245,
  /** Team contest: applicants, or teams to join */
  TOP_TEAM_APPLY: 246,
  /** Team contest: buttons for rewards and rules */
  TOP_TEAM_GOD: 247,
  /** Team contest: fight reports */
  TOP_TEAM_RECORD: 248,
  /** Team contest: both sides before a fight */
  TOP_TEAM_DUAN_WEI: 249,
  /** Growth beyond ten stars */
  HERO_SANTA_MAIN: 250,
  /** Growth beyond ten stars: next level of the hero's weapon */
  HERO_SANTA_EQM_LV: 251,
  /** Growth beyond ten stars: star-up */
  HERO_SANTA_STAR_LV: 252,
  /** Star map: composing of star stones */
  HERO_SANTA_COMPOSE: 253,
  /** Star map: choice of a star stone */
  HERO_SANTA_MAP_CHANGE: 254,
  /** Growth beyond ten stars: skill wheel */
  HERO_SANTA_SKILL: 255,
  /** Growth beyond ten stars: features that it unlocks */
  HERO_SANTA_UNLOCK: 256,
  /** Growth beyond ten stars: skill of the hero's weapon */
  HERO_SANTA_EQM_INFO: 257,
  /** Main activity hub */
  ACTIVITY: 258,
  /** VIP funds */
  FUND_VIP_ACT: 259,
  /** Notice about an expired month card */
  YUEKA_TIPS: 260,
  /** Adventurers' guild */
  YONGZHE: 261,
  /** Adventurers' guild: exchange */
  YONGZHE_EXCHANGE: 262,
  /** Adventurers' guild: amount to exchange */
  YONGZHE_BUY: 263,
  /** Offer for the first recharge */
  CHAOZHISHOUCHONG: 264,
  /** Gifts for the amount recharged today */
  DAILY_CHARGE_GIFTS: 265,
  /** Functions that open at higher levels */
  GONGNENG_YUGAO: 266,
  /** Function that the new level has opened */
  FUNCTION_OPEN: 267,
  /** Settings: new name for the role */
  CONFIG_RENAME: 268,
  /** Settings: feedback to the operator */
  CONFIG_FEEDBACK: 269,
  /** Quick fights (income of two idle hours at once) */
  QUICK_FIGHT_TIP: 270,
  /** Ways to gain experience if the level is too low for a boss */
  BOSS_BTN_TIPS: 271,
  /** Combination skill of a hero */
  COMBINE_SKILL_TIPS: 272,
  /** Combination skill of a hero, opened above another tip */
  COMBINE_SKILL_TIPS2: 273,
  /** Combination skill has become active */
  COMBINE_SKILL: 274,
  /** Warning before the last wave of enemies */
  BOSS_WARMING: 275,
  /** Cover while files for the next scene are loading */
  PRELOAD: 276,
  /** Titles of the player */
  TITLE: 277,
  /** Titles: list of all */
  TITLE_LIST: 278,
  /** Tip of a title in the bag */
  TITLE_BAG_TIP: 279,
  /** Guild dungeon */
  GUILD_COPY: 280,
  /** Guild dungeon: damage of an attack, or offer of a bonus */
  GUILD_COPY_BATTLE_END_TIP: 282,
  /** Guild help */
  GUILD_HELP: 283,
  /** Guild help: choice of an item to request */
  GUILD_HELP_MY_TIP: 284,
  /** Guild help: rewards */
  GUILD_HELP_REWARD_TIP: 285,
  /** Lucky wheels */
  LUCKY_TABLE: 286,
  /** Settings: gift code */
  CONFIG_DUI_HUAN_MA: 287,
  /** Spirits */
  JING_LING: 288,
  /** Spirits: result of an awakening */
  JING_LING_JUE_XING_TIP: 290,
  /** Spirits: result of a step (an upgrade that raises the highest level) */
  JING_LING_STEP_TIP: 291,
  /** Spirits: choice of a spirit for a position of the line-up */
  WEAR_JING_LING: 292,
  /** Rotating packs */
  XJHL: 293,
  /** Collections of spirits and heroes */
  JING_LING_BOOK: 294,
  /** Battle pass */
  BRAVE: 295,
  /** Battle pass: purchase of levels */
  BATTLE_PASS_LEVELS: 296,
  /** Battle pass: offer of the paid rewards */
  BRAVE_BUY_VIP_TIP: 297,
  /** Portraits and frames */
  HEAD_LIST: 298,
  /** Personal offers after a hero has gained a star */
  LIMITED_BUY: 299,
  /** Spirit equipment: tip of a piece */
  SPIRIT_EQUIP_TIP: 300,
  /** Spirit equipment: all suits (sets of pieces) */
  SPIRIT_EQUIP_BOOK: 301,
  /** Spirit equipment: choice of a piece */
  SPIRIT_EQUIP_WEAR_EQM: 302,
  /** Spirit equipment: upgrade */
  SPIRIT_EQUIP_UPGRADE: 303,
  /** Event draw: rewards for the number of draws */
  JYZH1: 304,
  /** Event draw: result of a single draw */
  JYZH_ONE_RESULT: 305,
  /** Event draw: result of ten draws */
  JYZH_TEN_RESULT: 306,
  /** Event draw: animation that reveals the result */
  JYZH_RESULT: 307,
  /** Contact person for VIP customers */
  ZSVIP: 309,
  /** Window with a large picture (only answers in story dialogues can open it) */
  ZHENG_ZHAN_SHI_LIAN_TIP: 310,
  /** First theme hub (activities with a common theme) */
  ACTIVITY_TITLE: 311,
  /** Second theme hub */
  ACTIVITY_TITLE2: 312,
  /** Hub of the goal races (for some days, players compete in one kind of activity) */
  ACTIVITY_TITLE_RANK: 313,
  /** Consecutive packs (one for each day) */
  LIANCHL: 314,
  /** Consecutive packs: packs of all days */
  LIANCHL_SHOW: 315,
  /** Hero trial: rewards for the damage */
  YXSL_SHOW: 316,
  /** Endless trial: choice of a blessing */
  N_SHILIAN_CHECK_BUFF_TIP: 317,
  /** Endless trial */
  N_SHILIAN_MAIN: 318,
  /** Endless trial: preview of the next trial for heroes of one camp */
  N_SHILIAN_YUGAO_TIP: 319,
  /** Endless trial: rankings */
  N_SHILIAN_RANK: 320,
  /** Endless trial: heroes to borrow and to lend */
  N_SHILIAN_FRIEND: 321,
  /** Endless trial: choice of the team */
  N_SHILIAN_READY_FIGHT: 322,
  /** Endless trial: rewards */
  N_SHILIAN_REWARD: 323,
  /** Custom packs: choice of the content */
  DZLB_CHOOSE: 324,
  /** Figure that points to the share menu of the page */
  SHARE_GUIDE: 326,
  /** List of the challenge modes */
  FUBEN_ENTER: 327,
  /** Treasure bosses: the boss of a level and his guards */
  BABY_BOSS_SHOW: 328,
  /** Card flip: possible items */
  FANPAI_SHOW: 329,
  /** List of the guild's modes */
  GUILD_ENTER: 331,
  /** Stronghold contest: map */
  G_POINT: 332,
  /** Stronghold contest: news */
  G_POINT_RECORD: 333,
  /** Stronghold contest: defenders of a stronghold */
  G_POINT_FIGHT: 334,
  /** Stronghold contest: rewards */
  G_POINT_REWARD_TIP: 335,
  /** Stronghold contest: purchase of a bonus */
  G_POINT_UP_TIP: 336,
  /** Card flip: choice of the grand prize */
  FANPAI_CHOOSE: 337,
  /** Weekly card */
  ZHOUKA_VIEW: 338,
  /** Suggestion to recharge, with its benefits */
  FFTS: 339,
  /** Suggestion to recharge: pointer to the suggested offer */
  FFTS_GUIDE: 340,
  /** Endless tower: special rewards */
  TOWER_SHOW: 341,
  /** Goal race on one server: ranking */
  QUAN_MING_RANK: 342,
  /** Astrolabe: the four plates */
  STAR_PLATE: 343,
  /** Astrolabe: stars of a plate */
  STAR_PLATE_POINT: 344,
  /** Astrolabe: list of a plate's stars */
  STAR_PLATE_DETAIL: 345,
  /** Astrolabe: purchase of a star's next level */
  STAR_PLATE_UN_LOCK: 346,
  /** Astrolabe: remaining time of an upgrade */
  STAR_PLATE_UP: 347,
  /** Entrances to the camp stamps and the astrolabe */
  STAR_PLATE_ENTER: 348,
  /** Recharge wheel */
  PAY_TABLE: 349,
  /** Holy artifacts: awakened artifact */
  AIM_GOD_UN_LOCK_TIP: 350,
  /** Goal race: hint on the home screen that the player has lost ranks */
  QUAN_MING_MAIN_TIPS: 351,
  /** Idle-drop event: exchange */
  GUAJIWANFA_DUIHUAN: 352,
  /** Pack groups (packs that bring more rewards on later days): shop for their coins */
  XSLG_EXCHANGE: 353,
  /** Gashapon machine: choice of the grand prize */
  XYND_CHOOSE: 354,
  /** Treasure bosses */
  BABY_BOSS_CREATE: 355,
  /** List of modes (opens from the mascot, a figure on the home screen) */
  ACT_PUSH: 356,
  /** Choice packs: choice of a pack */
  DXLB: 357,
  /** Choice packs: content and price of the selected pack */
  MULTI_CHOICE_PACK: 358,
  /** Wish summon: choice of the grand prize */
  HEART_WISH_SELECT: 359,
  /** Astrolabe: exchange of items */
  STAR_PLATE_CHANGE: 360,
  /** Idle income and pets */
  IDLE_PETS: 361,
  /** Tip of a pet in the bag */
  PET_DRESS_BAG_TIP: 362,
  /** Announcement that a timed activity has begun */
  ACTIVITY_OPEN_TIP: 363,
  /** Auction: sold items */
  PAIMAI_RECORD: 364,
  /** Auction panel */
  PAIMAI: 365,
  /** Auction: bid */
  PAIMAI_TIP: 366,
  /** Guild sign-in: rewards */
  GUILD_SIGN_SHOW: 367,
  /** Guild sign-in */
  GUILD_SIGN: 368,
  /** Daily offers */
  DAILY_CHARGE: 369,
  /** Flash deals */
  DAILY_SEC_KILL: 370,
  /** Red packet that has just arrived */
  GAIN_ITEMS_TIP: 371,
  /** Seal map */
  FYYW_MAP: 372,
  /** Seal map: challenge */
  FYYW_CHALLENGE: 373,
  /** Spirits: anger skill at each awakening */
  JING_LING_SKILL_PREVIEW: 374,
  /** Guild technology */
  G_SCIENCE: 375,
  /** Invitation of friends */
  SHARE: 376,
  /** Drawn hero that the player can share */
  SHARE_ZHAOMU_RESULT: 377,
  /** Dream boss */
  SXMJ_MAIN: 378,
  /** Dream boss: story of today's boss */
  SXMJ_GS: 379,
  /** Dream boss: reward for the best fight of the day */
  SXMJ_JLYL: 380,
  /** Dream boss: tomorrow's boss */
  SXMJ_YG: 381,
  /** Dream boss: fights of today */
  SXMJ_TZJL: 382,
  /** Dream boss: pass */
  SXMJ_KYL: 383,
  /** Dream boss: offer of the pass's paid rewards */
  DREAM_PASS_OFFER: 384,
  /** Entrances to the guild skills and guild technologies */
  G_SCIENCE_ENTER: 385,
  /** List of the boss modes */
  BOSS_FUBEN_ENTER: 386,
  /** Window that presents the best players */
  XUANYAO: 387,
  /** Cross-server goal races */
  QUAN_MING_CROSS: 388,
  /** Sockets and skills of a treasure */
  EQUIP_BAOWU_SKILL_TIP: 389,
  /** Shopping cart: amount of an item */
  FKGWC_PUSH: 390,
  /** Tip of a treasure */
  EQUIP_BAOWU_TIP: 391,
  /** Rewards for the time in the game */
  ZXJL: 392,
  /** Rewards for the time in the game: possible items */
  ZXJL_SHOW: 393,
  /** Bonus windows (times when a mode costs less or gives more) */
  SJJL: 394,
  /** Weekly cards: choice of a card */
  ZHOUKA_PANEL: 395,
  /** Guild mining: map */
  G_MING_MAP: 396,
  /** Guild mining: pits of a mine */
  G_MING_POINT: 397,
  /** Guild mining: holder of a pit */
  G_MING_PERSON: 398,
  /** Guild mining: fight reports */
  G_MING_RECORD: 399,
  /** Guild mining: rewards */
  G_MING_REWARD: 400,
  /** User agreement and privacy policy */
  YINSI: 401,
  /** Seal map: possible rewards */
  FYYW_SHOW: 403,
  /** Seven-day targets */
  NEW_SEVEN_TARGET: 404,
  /** Guild mining: purchase of HP */
  G_MING_BUY_HP_TIP: 405,
  /** Sweets: leading players of the week */
  MAO_XIAN_WEEK_SWEET: 406,
} as const;
