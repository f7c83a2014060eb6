import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Container_T } from '../../framework/ui/layered/Container_T';
import type { HomeView2 } from '../../home/frame/HomeView2';
import type { RedModel } from '../../home/red/RedModel';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';

/** A new day raises the first on its model, with one of the ids below. */
export const ActIconEvent = { $_SINGLE_UPDATE: 'A' } as const;

/** Icons of activities, by the ids of their rows. */
export const DailyActivityId = {
  $_CHONGZHI: 8,
  $_DAILY_CHARGE: 17,
  $_BABYBOSS: 33,
  $_GUILD_RED_PACKET: 35,
  $_ACT_NOTICE: 42,
  $_BABYBOSS_CREATE: 43,
  $_OSTRALE_SVIP: 9999999997,
  $_FACEBOOK_FANS: 9999999998,
  $_VIP_GUANJIA: 9999999999,
  /** The icon that a red dot belongs to. */
  f_getActIdByRedId: (red: number): number | undefined => ({ 115: 9, 82: 17, 83: 17, 117: 29 })[red],
} as const;

export interface DailyActivityCVO {
  id: number;
  $_iconId: number;
  /** 1 left top, 2 the panel at the lower right, 3 the bottom centre, 4 right top, 5 notices. */
  $_showPos: number;
  /** 1 for functions, which stay; 2 and 3 for what ends, with its time below or without. */
  $_showType: number;
  $_viewlinkId: number;
  $_eff: string;
  /** Of rows that the bottom centre makes for itself. */
  $_otherType?: number;
  f_icon: string;
  /** In seconds. */
  f_countdown: number;
  f_isShow(): boolean;
  f_isAllSatisfy(): boolean;
}
export interface DailyActivityDicCVO extends Table {
  f_getCvo(id: number): DailyActivityCVO | undefined;
  f_getShowPosIds(position: number): number[];
  f_getTypeIds(type: number): number[];
}
export interface ActIconModel extends BaseModel_T {
  f_afterLogin(first: boolean): void;
}

export interface ActBaseIcon extends Container_T {
  f_cvo: DailyActivityCVO;
  f_isRed: boolean;
  f_isNew: boolean;
  f_switchRed(on: boolean): void;
  f_switchNew(on: boolean): void;
  f_switchNewAni(on: boolean): void;
  f_switchTuijian(on: boolean): void;
  f_switchAni(on: boolean): void;
  f_switchMainAni(effect: string, visible?: boolean): void;
  f_switchIcon(): void;
  f_flushTime(): void;
}
/** Holds the icons of one place and keeps them in order. */
export interface ActIcons extends Container_T {
  f_setType(position: number): void;
  f_getIcon(row: DailyActivityCVO | number): ActBaseIcon | undefined;
  f_containsIcon(id: number): boolean;
  f_addIcon(icon: ActBaseIcon): void;
  f_removeIcon(id: number): void;
  f_delAllIcons(): void;
  f_icons: readonly ActBaseIcon[];
  f_slow_show(x?: number, animated?: boolean): void;
  f_slow_hide(x?: number, animated?: boolean): void;
  f_checkShowGuide(): void;
}
/** A part of the home screen, made by the frame without arguments. */
export interface HomePart {
  f_switch(show: boolean): void;
  f_dispose(): void;
}
export interface LeftTopHome extends HomePart {
  x: number;
  y: number;
  f_actIcon: ActIcons;
  f_showFlag: boolean;
}
/** What others bring to the home screen: icons, what decides which show, and parts of their own. */
export interface HomeParts {
  ActBaseIcon: new () => ActBaseIcon;
  ActBaseIcon2: new () => ActBaseIcon;
  ActIcons: (new () => ActIcons) & {
    f_createIcon(row: DailyActivityCVO, type?: new () => ActBaseIcon): ActBaseIcon;
  };
  ActIcons2: new () => ActIcons;
  ActivityCenterView: { f_getSortDatas(sorted?: boolean): DailyActivityCVO[] };
  LeftTopHome: new () => LeftTopHome;
  ActPushHome: new () => HomePart;
  MainlineTaskHome: new () => HomePart;
  /** Puts the icons into their places. */
  CheckShow: new () => { f_afterLogin(first: boolean): void; f_dispose(): void };
  /** Puts the red dots onto the home screen. */
  CheckRed: new (
    home: HomeView2,
  ) => NonNullable<RedModel['$_checkRed']>;
}

/** Announces the functions that open next. */
export interface GongnengYugaoModel {
  /** Shows the first function that opens at that level, for developers. */
  f_openTest(level: number): void;
  /** The rule of the function that opens next; 0 for none. */
  f_getNextOneOpenId(): number;
  /** The player's level is one at which the next function is shown, or past all those. */
  f_isOpen(): boolean;
  f_isClose(): boolean;
  f_showLeftCenter(): boolean;
  f_showLevelUp(): void;
  f_checkShowLevUp(): void;
  /** Announces the next function that has opened; true when there was one. */
  f_openFunctionView(): boolean;
}

/** Offers what would help the player just now, unless it has done so often enough. */
export interface TuisongTipModel {
  f_openView(type: number): void;
}
export const TuisongTipConst = { TYPE_QUICK_FIGHT: 3 } as const;
export const homeParts = new FeatureSet<HomeParts & { TuisongTipModel: TuisongTipModel }>({
  TuisongTipModel: 'TuisongTipModel',
  ActBaseIcon: 'ActBaseIcon',
  ActBaseIcon2: 'ActBaseIcon2',
  ActIcons: 'ActIcons',
  ActIcons2: 'ActIcons2',
  ActivityCenterView: 'ActivityCenterView',
  LeftTopHome: 'LeftTopHome',
  ActPushHome: 'ActPushHome',
  MainlineTaskHome: 'MainlineTaskHome',
  CheckShow: 'CheckShow',
  CheckRed: 'CheckRed',
});

declare module '../registry/known' {
  interface UpcomingModels {
    f_getActIcon: ActIconModel;
    f_getGongnengYugao: GongnengYugaoModel;
  }
  interface UpcomingTables {
    f_getDailyActivity: DailyActivityDicCVO;
  }
}
