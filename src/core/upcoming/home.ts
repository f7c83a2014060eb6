import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { Poolable } from '../../framework/util/PoolType_T';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';

export interface HomeView2 {
  /** After each login; the first one of the run says so. */
  f_loginSucc(first?: boolean): void;
  f_dispose(): void;
  /** The bottom button bar, and its chat bubbles. */
  f_bottom: {
    f_closePanel(): void;
    f_showRoleChatView(show: boolean): void;
    f_showBattleChatView(show: boolean): void;
  } | null;
  f_battle: { f_showChatView(show: boolean): void } | null;
}

export interface RedModel extends BaseModel_T {
  $_checkRed: { f_dispose(): void } | null;
  f_isRed(id: number): boolean;
  f_setRed(id: number, isRed: boolean): void;
  /** For one of several places that share the id. */
  f_setRed2(id: number, key: number, isRed: boolean): void;
}

/** Raised on that model with the id. */
export const RedEvent = { $_RED_CHANGE: 'A' } as const;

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
}

export interface GuideModel {
  f_afterResize(view: unknown): void;
  f_toCheckShowGuide(type: number): boolean;
  f_isGuiding(type: number): boolean;
  f_continueGuide(type: number, delay?: number): void;
  f_showGuide(): void;
  /** Whether the player has passed that step. */
  f_isPass(step: number): boolean;
  f_checkShowMxGuide(force: boolean): void;
  /** The screens of the login have closed. */
  f_startRender(): void;
  /** The server has noted that step as done. */
  f_afterPassGuide(step: number): void;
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

/** Kinds of guide steps, as the rows of the guide table number them. */
export const GuideConst = {
  /** The back button of a framed panel. */
  $_TYPE_EQM_UP_BACK: 11,
  $_TYPE_ITEM_HECHENG: 12,
  $_TYPE_HERO_INFO_BACK: 13,
} as const;

/** The new player's guide, with the scripted battles of the first checkpoints. */
export interface GuideDicCVO extends Table {
  f_maxBattleId: number;
  f_battleMaxIndex(battle: number): number;
  f_battleActions(battle: number, step: number): { f_getPath(): PathInfo_T[] | null | undefined }[] | undefined;
  f_getHeroIdList(battle: number): number[];
  f_getChatCVO(id: number): { f_isSatisfyLev(): boolean } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    red: RedModel;
    f_getGongnengYugao: GongnengYugaoModel;
    f_getGuide: GuideModel;
  }
  interface UpcomingTables {
    f_getGuide: GuideDicCVO;
  }
}
