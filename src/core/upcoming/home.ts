import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Container_T } from '../../framework/ui/layered/Container_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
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
  CheckRed: new (home: HomeView2) => NonNullable<RedModel['$_checkRed']>;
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

export interface GuideModel {
  f_loginSucc(first: boolean): void;
  f_afterResize(view: unknown): void;
  f_toCheckShowGuide(type: number): boolean;
  f_isGuiding(type: number): boolean;
  /** A guide waits to begin with that step. */
  f_isToGuid(type: number): boolean;
  /** Its pointer no longer keeps the player from the rest of the screen. */
  f_closeGuideModal(): void;
  /** A guide runs or is about to. */
  f_isGuidingOrToGuide(): boolean;
  f_isInGuiding: boolean;
  f_continueGuide(type: number, delay?: number): void;
  f_showGuide(): void;
  /** Something has popped up that the player must close first. */
  f_checkHangup(): void;
  /** The player has done what that step asks for: the server notes it. */
  f_checkSaveGuide(type: number): void;
  /** Shows the tip of a group when it is due: true then. */
  f_checkToGuideTips(group: number, type: number): boolean;
  /** Whether the player has passed that step. */
  f_isPass(step: number): boolean;
  f_checkShowMxGuide(force: boolean): void;
  /** The screens of the login have closed. */
  f_startRender(): void;
  /** The server has noted that step as done. */
  f_afterPassGuide(step: number): void;
  /** Takes the pointer of that step away for so many milliseconds. */
  f_checkHideGuide(type: number, ms?: number): void;
  /** The step that the guide is at. */
  f_lastCVO: { f_argNumber: number; $_guideType: number } | undefined;
  /** The player has used what the tips of that group are about. */
  f_doGuideTipsPass(group: number): void;
  /** The player's cards of a fight stand: the guide shows its step there. */
  f_battleShowGuide(): void;
  /** The boss of the main line is entered: its step waits for the fight. */
  f_battleShowGuide2(): void;
  $_guideInfo: GuideInfo | null;
}

export interface GuideInfo {
  f_updatePos(o: unknown, dx?: number, dy?: number): void;
  $_width: number;
  $_height: number;
  // biome-ignore lint/suspicious/noExplicitAny: callbacks take whatever arguments were given with them
  f_updateClickObj(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  f_nextCallBack(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
}

/** Darkens the screen around a part of it, with a ring, a finger and what a guide says. */
export interface GuideView extends EUIView_T {
  f_updatePos(
    ...area: [
      x: number,
      y: number,
      width: number,
      height: number,
      hasRing: boolean,
      hasFinger: boolean,
      isDark: boolean,
    ]
  ): void;
  f_updateModal(x: number, y: number, width: number, height: number, isDark: boolean): void;
  f_updateChat(text: string, x: number, y: number): void;
}
/** A figure who says something. Told to, it follows the guide's steps. */
export interface GuideChatView extends EUIView_T {
  f_setData(text: string, mirror?: number): void;
  f_show(show: boolean): void;
  f_isShow: boolean;
}
export const guideParts = new FeatureSet<{
  GuideView: new () => GuideView;
  GuideChatView: new (isGuide: boolean) => GuideChatView;
}>({ GuideView: 'GuideView', GuideChatView: 'GuideChatView' });

/** Kinds of guide steps, as the rows of the guide table number them. */
export const GuideConst = {
  /** A hero is put into the line-up. */
  $_TYPE_HERO_UP_COMBAT: 22,
  /** On the hero screen: a position, its one-key button, levelling, the way back. */
  $_TYPE_HERO_POS: 21,
  $_TYPE_ONE_KEY_EQM: 23,
  $_TYPE_HERO_LEV: 24,
  $_TYPE_HERO_BACK: 25,
  /** The boss of the main line, the idle rewards, and the award of a checkpoint. */
  $_TYPE_MAINLINE_BOSS: 71,
  $_TYPE_HOOK_GAIN: 72,
  $_TYPE_AIM_SHENQI_GET: 73,
  // On the idle map: quick fights and their button, the gauge of intelligence, the award that is next
  $_TYPE_QUICK_GAIN: 79,
  $_TYPE_QUICK_GAIN_BTN: 80,
  $_TYPE_QINGBAO_BTN: 81,
  $_TYPE_MAINLINE_BOX: 82,
  $_GROUP_MAOXIAN: 31,
  $_GROUP_QUICK_COMBAT: 32,
  $_GROUP_MAINLINE_BOX: 33,
  // The bar at the foot of the home screen, and the buttons above it
  $_TYPE_HOME_ROLE_BTN: 1,
  $_TYPE_HOME_YEWAI_BTN: 2,
  $_TYPE_HOME_ZHENGZHAN: 3,
  $_TYPE_HOME_MAIN: 4,
  $_TYPE_HOME_AIM_TASK: 5,
  $_TYPE_HOME_GUILD: 6,
  $_TYPE_HOME_BAG: 7,
  $_TYPE_HOME_MORE: 8,
  $_TYPE_HOME_TASK: 9,
  $_TYPE_HOME_FRIEND: 10,
  $_GROUP_TASK: 1,
  /** The back button of a framed panel. */
  $_TYPE_EQM_UP_BACK: 11,
  $_TYPE_ITEM_HECHENG: 12,
  $_TYPE_HERO_INFO_BACK: 13,
  /** A thing in the bag. */
  $_TYPE_BAG_ITEM: 31,
  /** The way from an item's tip to the tower, and the tower's place on the map. */
  $_TYPE_ITEM_TIPS_WUJIN_GO: 32,
  $_TYPE_MAP_WUJIN: 33,
  /** The one-key button of the forge, its building, and the group of both. */
  $_TYPE_EQM_UP5: 35,
  $_TYPE_MAP_LIANQI: 36,
  $_GROUP_LIANQI: 27,
  // The shop: its place on the home screen, its cell in the strip, a good, the dialog that buys it, the way back
  $_TYPE_HOME_SHOP: 14,
  $_TYPE_SHOP_INDEX: 15,
  $_TYPE_SHOP_BTN: 16,
  $_TYPE_SHOP_BUY_BTN: 17,
  $_TYPE_SHOP_BACK: 18,
  /** The workshop on the map. */
  $_TYPE_MAP_GONGFANG: 19,
  // The other buildings, and the groups of their functions
  $_TYPE_MAP_ZHAOMU: 41,
  $_TYPE_MAP_ARENA: 42,
  $_TYPE_MAP_FUBEN: 43,
  $_TYPE_MAP_VIVO: 44,
  $_TYPE_MAP_DILAO: 45,
  $_TYPE_MAP_XSRW: 46,
  $_TYPE_MAP_MOLONG: 47,
  $_TYPE_MAP_SHENWEN: 48,
  $_TYPE_MAP_YXSD: 49,
  $_TYPE_MAP_SKZF: 50,
  $_TYPE_MAP_SHENGDIAN: 51,
  $_TYPE_MAP_WAR_COLLEGE: 52,
  $_TYPE_MAP_JINGLING: 53,
  $_GROUP_ZHAOMU: 11,
  $_GROUP_ARENA_COMBAT: 12,
  $_GROUP_WUJIN_COMBAT: 13,
  $_GROUP_FUBAN: 14,
  $_GROUP_SHOP: 15,
  $_GROUP_VIVO: 16,
  $_GROUP_DINAO: 17,
  $_GROUP_XSRW: 18,
  $_GROUP_MOLONG: 19,
  $_GROUP_GONGFANG: 20,
  $_GROUP_SHENWEN: 21,
  $_GROUP_YXSD: 22,
  $_GROUP_SKZF: 23,
  $_GROUP_SHENGDIAN: 24,
  $_GROUP_MAP_WAR_COLLEGE: 25,
  $_GROUP_JINGLING: 26,
  /** The fights of other modes. */
  $_TYPE_WUJIN_COMBAT: 74,
  $_TYPE_ARENA_COMBAT: 75,
  $_TYPE_FUBEN_COMBAT: 76,
  $_TYPE_VIVO_COMBAT: 77,
  /** The offer for who has not recharged yet. */
  $_TYPE_HOME_FIRST_CHARGE: 78,
  $_GROUP_FIRST_CHARGE: 28,
  /** The speed of battles, and skipping them. */
  $_GROUP_BATTLE_JIASU: 29,
  $_GROUP_BATTLE_TIAOGUO: 30,
} as const;

export interface GuideControl extends BaseControl_T {
  /** The server has let the role into a battle. */
  onBattleEnterDunCMD(): void;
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

/** Dialogues. */
export interface StoryModel {
  /** One shows: battles stand still. */
  $_isPlayStory: boolean;
}
export interface StoryControl extends BaseControl_T {
  f_showStory(id: number, done: () => void): void;
  /** From the first to the second battles stand still. */
  f_start(): void;
  end(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getActIcon: ActIconModel;
    f_getGongnengYugao: GongnengYugaoModel;
    f_getGuide: GuideModel;
    f_getStory: StoryModel;
  }
  interface UpcomingTables {
    f_getDailyActivity: DailyActivityDicCVO;
  }
  interface UpcomingControls {
    $_guide: GuideControl;
    $_story: StoryControl;
  }
}
