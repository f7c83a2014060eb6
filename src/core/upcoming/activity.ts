import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

/** A model of timed activities, with the ids of those that run. */
export interface ActivitiesModel {
  f_getActIDArr(): number[];
}

/** Activities whose introduction pops up by itself: true when one has. */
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
  // Those that sell things for what the player has collected
  $_SHOP_ACT_CHANGE1: 17,
  $_SHOP_ACT_CHANGE2: 18,
  $_SHOP_ACT_CHANGE3: 19,
} as const;

/** The races of all players of a server. */
export interface QuanMingModel {
  /** One with that theme runs, and shows at that place. */
  f_checkisExtra(theme: number, place: number): boolean;
  /** In server seconds, by the tab of the race. */
  f_getEndTime(tab: number): number;
}
export const QuanMingConst = { $_QUANMING_ZHUANGBEI: 12, $_viewIndex1: 7 } as const;

/** Knows the tabs of the activity hubs. */
export interface EUIActPanelParams {
  /** None for a tab that the tables do not have. */
  f_getParams(tab: number): { $_isShow: boolean; $_redId: number } | undefined;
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
    f_getNewSevenTarget: ActivitiesModel;
    f_getTitAct: TitleActivityModel;
    f_getactrank: IntroducedModel;
    f_getQuanMingCross: IntroducedModel;
    f_getQuanMing: QuanMingModel;
  }
  interface UpcomingTables {
    f_getViewIndex: ViewIndexDicCVO;
    f_getNewYearConst: NewYearConstDicCVO;
  }
}
