import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { TimeRuleVO } from '../config/TimeRuleVO';
import type { Table } from '../registry/tables';

/** A model of timed activities, with the ids of those that run. */
export interface ActivitiesModel {
  f_getActIDArr(): number[];
}

/** The hub of the timed activities, whose icon glows while there is something new in it. */
export interface ActivityModel {
  f_hasAni: boolean;
}

/** Two themes can run at once. */
export interface TitleActivityModel extends ActivitiesModel {
  /** Their icons glow. */
  ani: boolean;
  ani1: boolean;
  f_showView0(): boolean;
  f_showView1(): boolean;
  /** The activity that is open in that place of the themes, 0 for none. */
  f_checkisActid(place: number): number;
  // Renew the time and the "new" mark of their icons
  f_setTimeText(): void;
  f_setTimeText1(): void;
  f_setNew(): void;
  f_setNew1(): void;
}
export const TitleActivityConst = { $_actIndex0: 1, $_actIndex1: 2 } as const;
export interface IntroducedModel {
  f_showView(): boolean;
}
export interface TitleRankActivityModel extends IntroducedModel, ActivitiesModel {
  f_setTimeText(): void;
  f_setNew(): void;
}

/** Activities that renew the time of their icon themselves. */
export interface TimedIconModel {
  f_isOpen(): boolean;
  f_setTimeText(): void;
}
export interface LostTreasureModel {
  f_isOpen(): boolean;
  /** What runs today. */
  f_getOpenCvo(): { $_timeRule: TimeRuleVO } | undefined;
}
export interface GuajiwanfaModel {
  f_checkRed(): void;
}

/** Draws that are open at times. */
export interface LuckyTableModel {
  f_isOpen(): boolean;
}
export interface LuckyTableDictCVO extends Table {
  f_getPaytableInfo(id: number): { $_icon: string } | undefined;
}
export interface XyndModel extends ActivitiesModel {
  /** The activity that is open on that tab, 0 for none. */
  f_checkisActid(tab: number): number;
}
export const XyndConst = { $_VIEWINDEX0: 0 } as const;
export interface ZxjlModel extends ActivitiesModel, TimedIconModel {}
/** Activities with a picture for the home screen. */
export interface PicturedDicCVO extends Table {
  f_getSinglyInfo(id: number): { $_mainicon: string } | undefined;
}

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
export const QuanMingConst = {
  $_QUANMING: 1,
  $_QUANMING_ZHUANGBEI: 12,
  $_QUANMING_CROSS_ZUOZHAN: 2,
  $_viewIndex1: 7,
} as const;

/** The races of all players of several servers. */
export interface QuanMingCrossModel extends IntroducedModel, TimedIconModel {
  /** Its icon glows. */
  ani: boolean;
  $_info: readonly unknown[];
  /** The one that has begun first. */
  f_selectIdandTime(): { $_actid: number } | undefined;
  /** The one with that theme that runs; 0 for none. */
  f_checkId(theme: number): number;
  /** In server seconds. */
  f_getEndTime(id: number): number;
}
export interface QuanMingCrossDicCVO extends Table {
  f_getActRes(id: number): { $_mainicon: string; $_icon: string } | undefined;
  f_getActRankEnum(id: number): { $_count: number } | undefined;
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
    f_getActivity: ActivityModel;
    f_getWishPool: WishPoolModel;
    f_getTitAct: TitleActivityModel;
    f_getactrank: TitleRankActivityModel;
    f_getLostTreasure: LostTreasureModel;
    f_getGuajiwanfa: GuajiwanfaModel;
    f_getLuckyTable: LuckyTableModel;
    f_getPaytable: LuckyTableModel;
    f_getXynd: XyndModel;
    f_getZxjl: ZxjlModel;
    f_getQuanMingCross: QuanMingCrossModel;
    f_getQuanMing: QuanMingModel;
  }
  interface UpcomingTables {
    f_getNewYearConst: NewYearConstDicCVO;
    f_getQuanMingCross: QuanMingCrossDicCVO;
    f_getXynd: PicturedDicCVO;
    f_getZxjl: PicturedDicCVO;
    f_getZhuanPan: LuckyTableDictCVO;
  }
}
