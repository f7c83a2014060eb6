type Pairs = readonly (readonly [x: number, y: number])[];
const toPoints = (pairs: Pairs) => pairs.map(([x, y]) => ({ x, y }));

export const GTradeConst = {
  // Tabs for rewards and rankings. No code uses these numbers, because the escort opens the panel of the guild guard.
  $_RANK_TAB_ROLE_TASK: 0,
  $_RANK_TAB_GUILD_TASK: 1,
  $_RANK_TAB_ROLE_RANK: 2,
  $_RANK_TAB_GUILD_RANK: 3,

  // Kinds of fights: robbery, revenge, help
  $_COMBAT_TYPE_ATK: 0,
  $_COMBAT_TYPE_SHE: 1,
  $_COMBAT_TYPE_ASSIST: 2,

  // Parts of the main screen. No code uses these flags, because nothing changes while the screen is open.
  $_DRAW_ALL: 1,
  $_DRAW_LIST: 2,
  $_DRAW_SCORE: 4,
  $_DRAW_COUNT: 8,
  $_DRAW_ACT: 16,
  $_DRAW_RED: 32,

  /** Colour of the player's own name on the map. */
  $_COLOR_NAME_SELF: 0xac5e15,
  /** Colour of other names on the map. */
  $_COLOR_NAME_OTHER: 0xd219de,

  // Types of entries in the lists of enemies and of calls for help
  /** A player who has robbed the player. */
  $_DIDUI_FUCHOU: 1,
  /** A member who asks for help. */
  $_DIDUI_XIEZHU: 2,
  /** Bandits who have won against the player's guards. */
  $_DIDUI_TUFEI_LOSS: 3,
  /** Bandits who have lost against the player's guards. */
  $_DIDUI_TUFEI_WIN: 4,

  /** Pictures by kind of cart: its background, its name, and its name as the title of a window. */
  $_QualityImg: [
    ['jtsw_blue_png', 'label_jtsw_ptsd2_png', 'label_jtsw_ptsd_png'],
    ['jtsw_purple_png', 'label_jtsw_wssd2_png', 'label_jtsw_wssd_png'],
    ['jtsw_red_png', 'label_jtsw_ljsd2_png', 'label_jtsw_ljsd_png'],
  ],

  /** The road: consecutive Bézier curves of five points each, in map coordinates. */
  $_BezierCurves: (
    [
      [
        [490, 513],
        [408, 463],
        [347, 492],
        [272, 530],
        [205, 484],
      ],
      [
        [205, 484],
        [111, 358],
        [465, 386],
        [336, 187],
        [87, 297],
      ],
      [
        [87, 297],
        [-13, 300],
        [-15, 81],
        [415, 115],
        [436, 190],
      ],
    ] as const
  ).map(toPoints),
} as const;

/** Ids of the constants in the escort's table. */
export const GTradeLabel = {
  /** Number of other caravans that the map shows. */
  ON_MAP: 2,
  /** Maximum number of attempts to rob. */
  ATTACKS: 4,
  /** Number of times per day that the player can help other members. */
  HELPS: 5,
  SCENE: 15,
  /** Time in which an attempt to rob is said to come back, as text: "30分钟" (minutes). */
  RECOVERY: 20,
  /** Shares of the goods that a helper and a robber get, per 10,000. */
  SHARES: 22,
  /** Duration of a run (the way of a caravan) in seconds. */
  LENGTH: 24,
  /** Number of caravans that the player can send per day. */
  RUNS: 25,
} as const;
