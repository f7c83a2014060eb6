import type { DisplayObject } from '../../engine';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { FeatureSet } from '../registry/FeatureSet';

export interface ZhaomuModel extends BaseModel_T {
  /** The hero has a large card. */
  f_isShowBigCard(hero: ItemsModelInfo | null | undefined): boolean;
  f_score: number;
  f_invalidRed(): void;
  f_afterLogin(first: boolean): void;
  f_logout(): void;
}

/**
 * Reveals drawn heroes one after another. Other screens that reveal heroes extend it: it calls the operations below on
 * itself.
 */
export interface ZhaomuResultView extends EUIView_T {
  /** Its parts are there. */
  $_isInit: boolean;
  /** None while the hero shows on a small card. */
  f_bigCard: { $_skillBack: DisplayObject } | null;
  f_show(): void;
  f_hide(flag: boolean): boolean;
  f_getBackData(): null;
  f_setData(list: ItemsModelInfo[]): void;
  /** Something that the reveal waits for is there; once all is, it begins with the opening effect. */
  f_checkStart(): void;
  /** Reveals the next hero, or closes after the last one. */
  f_checkShowNext2(): void;
  f_closeShowResult(): void;
}

/** Raised on that model. */
export const ZhaomuEvent = { $_UPDATE_SCORE: 'A' } as const;

/** Raised on the model of the hero house. */
export const HeroHouseEvent = { $_SELECT_HERO_HOUSE: 'A', $_EXCHANGE_POST: 'B' } as const;
export const HeroHouseConst = { $_TAB_FENJIE: 22 } as const;

/** The list of heroes in the hero house, which also stands in the screen that decomposes them. */
export interface HeroHouseComponent extends EUIView_T {
  /** `kind` is the tab that it stands in. */
  f_setData(camp: number, kind: number): void;
}
export const heroHouse = new FeatureSet<{ HeroHouseComponent: new () => HeroHouseComponent }>({
  HeroHouseComponent: 'HeroHouseComponent',
});

export interface HeroHouseModel extends BaseModel_T {
  /** The thing that was last tapped in its lists; every tap raises the event above. */
  f_changeSelectHeroID: number;
  /** What its lists show: a tab of its own, or a kind of things to recycle. */
  $_viewType: number;
  /** The player has looked at it since the last hero came. */
  $_isEnterView: boolean;
}

/** Recommended line-ups, whose rewards come with the heroes that the player has had. */
export interface TuijianTeamModel extends BaseModel_T {
  f_updateAward(finished: number[], taken: Map<number, number[]>): void;
  f_addId(lineUp: number, index: number): void;
}
/** Raised on that model. */
export const TuijianTeamEvent = { $_INFO_UPDATE: 'A' } as const;

declare module '../registry/known' {
  interface UpcomingModels {
    f_zhaomu: ZhaomuModel;
    f_getHeroHouse: HeroHouseModel;
    f_getTuijianTeam: TuijianTeamModel;
  }
}
