import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

/** A model of timed activities, with the ids of those that run. */
export interface ActivitiesModel {
  f_getActIDArr(): number[];
}

/** Activities whose introduction pops up by itself: true when one has. */
export interface NewSevenTargetModel extends ActivitiesModel {
  f_afterLogin(first: boolean): void;
}
export interface TitleActivityModel extends ActivitiesModel {
  f_showView0(): boolean;
  f_showView1(): boolean;
}
export interface IntroducedModel {
  f_showView(): boolean;
}

/** A new day raises them: that of the login gifts on its model, the others on the role dispatcher. */
export const ActivityEvent = {
  $_ACTIVITY_VIEW_UPDATE: 'E',
  /** The player has chosen a day of the login gifts, which comes with it. */
  $_SEVEN_LOGIN_SELECT: 'G',
  $_SEVEN_LOGIN_INFO: 'H',
  $_FUFEI_TUISONG: 'R',
  /** What the wishing pool has granted can be shown; raised on its model. */
  $_WISH_POOL_AWARD: 'S',
} as const;

/** The activity hubs, and tabs of them. */
export const ActivityConst = {
  $_PANEL_ACTIVITY: 1,
  $_PANEL_FULI: 2,
  $_PANEL_TITLE: 5,
  $_PANEL_TITLE_RANK: 7,
  $_PANEL_TITLE2: 8,
  $_PANEL_CROSS_QUANMING: 9,
  /** The wishing pool, in the welfare hub. */
  $_WISH_POOL: 20,
  /** Recharging itself, and the VIP levels, in the recharge hub. */
  $_NORMAL_CHONGZHI: 39,
  $_VIP: 40,
  // Those that sell things for what the player has collected
  $_SHOP_ACT_CHANGE1: 17,
  $_SHOP_ACT_CHANGE2: 18,
  $_SHOP_ACT_CHANGE3: 19,
  /** The race in quick fights, and the privileges. */
  $_QUANMING_ZUOZHAN: 34,
  $_GUIZU_TEQUAN: 40,
} as const;

/** The races of all players of a server. */
export interface QuanMingModel {
  /** One with that theme runs, and shows at that place. */
  f_checkisExtra(theme: number, place: number): boolean;
  /** The race on that tab runs. */
  f_isShowIcon(tab: number): boolean;
  /** How much more of something it allows; 2 are quick fights to buy. */
  f_getQuanMingExtraCount(type: number): number;
  /** In server seconds, by the tab of the race. */
  f_getEndTime(tab: number): number;
}
export const QuanMingConst = { $_QUANMING_ZHUANGBEI: 12, $_QUANMING_CROSS_ZUOZHAN: 2, $_viewIndex1: 7 } as const;

/** The races of all players of several servers. */
export interface QuanMingCrossModel extends IntroducedModel {
  /** The one with that theme that runs; 0 for none. */
  f_checkId(theme: number): number;
  /** In server seconds. */
  f_getEndTime(id: number): number;
}
export interface QuanMingCrossDicCVO extends Table {
  f_getActRankEnum(id: number): { $_count: number } | undefined;
}

/** Knows the tabs of the activity hubs. */
export interface EUIActPanelParams {
  /** None for a tab that the tables do not have. */
  f_getParams(tab: number): { $_isShow: boolean; $_redId: number } | undefined;
  /** The view in which a tab is. */
  f_getParentViewIdByView?(tab: number): number;
  /** The red ids of all tabs of a hub that have one. */
  f_getCurPanelRelaRedId(hub: number): number[];
}

/** A tab of an activity hub. */
export interface ViewIndexCVO {
  id: number;
  /** The hub. */
  $_belongView: number;
}

export interface ViewIndexDicCVO extends Table {
  f_getInfo(tab: number): ViewIndexCVO | undefined;
  /** The tabs of a hub in their order. */
  f_getInfoArr(hub: number): ViewIndexCVO[];
}

/** Constants of the holiday. */
export interface NewYearConstDicCVO extends Table {
  f_getInfo(id: number): string;
}

export interface WishPoolModel extends BaseModel_T {
  /** What it has granted and not shown yet. */
  $_awardInfo: readonly unknown[];
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getWishPool: WishPoolModel;
    f_getNewSevenTarget: NewSevenTargetModel;
    f_getTitAct: TitleActivityModel;
    f_getactrank: IntroducedModel;
    f_getQuanMingCross: QuanMingCrossModel;
    f_getQuanMing: QuanMingModel;
  }
  interface UpcomingTables {
    f_getViewIndex: ViewIndexDicCVO;
    f_getNewYearConst: NewYearConstDicCVO;
    f_getQuanMingCross: QuanMingCrossDicCVO;
  }
}
