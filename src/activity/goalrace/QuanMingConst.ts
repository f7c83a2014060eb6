import { events } from '../../framework/events';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from '../framework/ActivityConst';

/** Raised on the model of the single-server races. */
export const QuanMingEvent = events(
  /** The goals or the player's progress have changed. */
  '$_QUANMING_UPDATE',
  /** The rankings have changed. */
  '$_QUANMING_RANK_INFO',
);

/** Kinds of races, schedule types and hubs. The kind of a race is what players do to score, such as recruiting. */
export const QuanMingConst = {
  /** Recruiting. */
  $_QUANMING: 1,
  /** Quick fights. */
  $_QUANMING_ZUOZHAN: 2,
  $_QUANMING_BOSS: 3,
  /** Bounties. */
  $_QUANMING_XUANSHANG: 4,
  /** Adventures. */
  $_QUANMING_MAOXIAN: 5,
  /** Wishes for coins. */
  $_QUANMING_XUYUAN: 6,
  /** Endless trials. */
  $_QUANMING_SHILIAN: 10,
  /** The war college, in which players fight bosses called teachers. */
  $_QUANMING_DAOSHI: 11,
  /** Equipment. */
  $_QUANMING_ZHUANGBEI: 12,
  /** Runes. */
  $_QUANMING_SHENWEN: 13,
  /** Camp stamps, which make all heroes of a camp stronger. */
  $_QUANMING_LONGYIN: 14,
  /** Spirits. */
  $_QUANMING_JINGLING: 15,
  /** Spending diamonds. */
  $_QUANMING_XIAOFEI: 16,

  // Kinds of cross-server races. They have the same numbers as above, and there are a few more.
  $_QUANMING_CROSS_ZHAOMU: 1,
  $_QUANMING_CROSS_ZUOZHAN: 2,
  $_QUANMING_CROSS_VIVO: 3,
  $_QUANMING_CROSS_XUANSHANG: 4,
  $_QUANMING_CROSS_MAOXIAN: 5,
  $_QUANMING_CROSS_XUYUAN: 6,
  $_QUANMING_CROSS_SHILIAN: 10,
  $_QUANMING_CROSS_DAOSHI: 11,
  $_QUANMING_CROSS_ZHUANGBEI: 12,
  $_QUANMING_CROSS_SHENWEN: 13,
  $_QUANMING_CROSS_LONGYIN: 14,
  $_QUANMING_CROSS_JINGLING: 15,
  $_QUANMING_CROSS_XIAOFEI: 16,
  /** Recharging. */
  $_QUANMING_CROSS_CHONGZHI: 17,
  /** The card-flip board. */
  $_QUANMING_CROSS_BAOZANG: 18,
  /** The wish summon: draws with a grand prize that the player chooses. */
  $_QUANMING_CROSS_XINYUAN: 19,

  // Schedule types: dates or server days
  $_TIMETYPE_TIME_ROUND: 1,
  $_TIMETYPE_SERVER_ROUND: 2,

  // Hubs that can contain a single-server race
  $_viewIndex0: ActivityConst.$_PANEL_ACTIVITY,
  $_viewIndex1: ActivityConst.$_PANEL_TITLE_RANK,
  $_viewIndex2: ActivityConst.$_PANEL_TITLE2,
  $_viewIndex3: ActivityConst.$_PANEL_TITLE,
} as const;

/** A tab that shows the goals of a race, with its hub and its `RedId`. */
type GoalTab = readonly [hub: number, tab: number, red: number];
interface Race {
  kind: number;
  goalTabs: readonly GoalTab[];
  /** Tab of the ranking, in the hub of `goalTabs[1]`. */
  rankingTab?: number;
}
const { $_viewIndex0, $_viewIndex1, $_viewIndex2, $_viewIndex3 } = QuanMingConst;
/**
 * Kinds of races, as they appear in the names of constants, such as `ActivityConst.$_QUANMING_MAOXIAN` and
 * `RedId.RACE_ADVENTURE`. Used for single-server and cross-server races.
 */
export const sharedKinds = [
  ['MAOXIAN', 'ADVENTURE'],
  ['XUANSHANG', 'BOUNTY'],
  ['XUYUAN', 'WISHES'],
  ['ZUOZHAN', 'QUICK_FIGHTS'],
  ['SHILIAN', 'TRIAL'],
  ['DAOSHI', 'COLLEGE'],
  ['ZHUANGBEI', 'EQUIPMENT'],
  ['SHENWEN', 'RUNES'],
  ['LONGYIN', 'STAMPS'],
  ['JINGLING', 'SPIRITS'],
] as const;

/** The kinds of single-server races, with their tabs. */
export const races: readonly Race[] = [
  {
    kind: QuanMingConst.$_QUANMING,
    goalTabs: [
      [$_viewIndex0, ActivityConst.$_QUANMING, RedId.RACE_RECRUITING],
      [$_viewIndex1, ActivityConst.$_EXTRA_QUANMING_ZHAOMU, RedId.RACE_2_RECRUITING],
    ],
    rankingTab: ActivityConst.$_RANK_QUANMING_ZHAOMU,
  },
  ...([['BOSS', 'BOSS'], ...sharedKinds] as const).map(
    ([name, red]): Race => ({
      kind: QuanMingConst[`$_QUANMING_${name}`],
      goalTabs: [
        [$_viewIndex0, ActivityConst[`$_QUANMING_${name}`], RedId[`RACE_${red}`]],
        [$_viewIndex1, ActivityConst[`$_EXTRA_QUANMING_${name}`], RedId[`RACE_2_${red}`]],
      ],
      rankingTab: ActivityConst[`$_RANK_QUANMING_${name}`],
    }),
  ),
  {
    kind: QuanMingConst.$_QUANMING_XIAOFEI,
    goalTabs: [
      [$_viewIndex0, ActivityConst.$_QUANMING_XIAOFEI_SONGLI, RedId.RACE_SPENDING],
      [$_viewIndex2, ActivityConst.$_EXTRA_QUANMING_XIAOFEI_SONGLI, RedId.RACE_2_SPENDING],
      [$_viewIndex3, ActivityConst.$_ZHUTI_QUANMING_XIAOFEI_SONGLI, RedId.RACE_THEME_SPENDING],
    ],
  },
];

/** Returns the kind of race that a tab shows; undefined for tabs of other activities. */
export function f_getIndexByActPanelId(tab: number): number | undefined {
  return races.find(({ goalTabs, rankingTab }) => rankingTab === tab || goalTabs.some(([, id]) => id === tab))?.kind;
}
