import type { CardGameObject } from '../../battle/units/CardGameObject';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { Poolable } from '../../framework/util/PoolType_T';
import { FeatureSet } from '../registry/FeatureSet';

export interface HomeView2 {
  /** After each login; the first one of the run says so. */
  f_loginSucc(first?: boolean): void;
  f_dispose(): void;
  /** Whether the scene may show the bars of a battle. */
  f_showBattle(isAllowed: boolean): void;
  /** What the scene hides, bits of `HideConst`. */
  f_switchVisible(hidden: number): void;
  /** The bottom button bar, and its chat bubbles. */
  f_bottom: {
    f_closePanel(): void;
    f_showRoleChatView(show: boolean): void;
    f_showBattleChatView(show: boolean): void;
  } | null;
  f_battle: { f_showChatView(show: boolean): void } | null;
  /** The cards of the player's heroes in a fight. */
  f_bossBottom?: { f_addCard(unit: CardGameObject): void } | null;
}

/** What the currency bar at the top is to show. */
export interface TopInfoData extends Poolable {
  /** The screen that it belongs to. */
  $_fromId: number;
  /** The first one stands rightmost. */
  f_addBtn(money: number, canAdd?: boolean): void;
}
export const topInfo = new FeatureSet<{ TopInfoData: new () => TopInfoData }>({ TopInfoData: 'TopInfoData' });

/** A new day raises it on its model, with one of the ids below. */
export const ActIconEvent = { $_SINGLE_UPDATE: 'A' } as const;

export const DailyActivityId = { $_DAILY_CHARGE: 17 } as const;

/** Announces the functions that open next. */
export interface GongnengYugaoModel {
  /** Shows the first function that opens at that level, for developers. */
  f_openTest(level: number): void;
  f_showLevelUp(): void;
  f_checkShowLevUp(): void;
  /** Announces the next function that has opened; true when there was one. */
  f_openFunctionView(): boolean;
}

export interface GuideModel {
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
export const guideParts = new FeatureSet<{ GuideView: new () => GuideView }>({ GuideView: 'GuideView' });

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

/** Dialogues. */
export interface StoryModel {
  /** One shows: battles stand still. */
  $_isPlayStory: boolean;
}
export interface StoryControl extends BaseControl_T {
  f_showStory(id: number, done: () => void): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGongnengYugao: GongnengYugaoModel;
    f_getGuide: GuideModel;
    f_getStory: StoryModel;
  }
  interface UpcomingControls {
    $_guide: GuideControl;
    $_story: StoryControl;
  }
}
