import { FeatureSet } from '../../core/registry/FeatureSet';
import type { DisplayObject } from '../../engine';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/**
 * What stands under a tab of the hero screen. It is made when its tab is first chosen and then only hidden and shown.
 * Its corner is that of the plate below the hero, 720 wide; down to the heads of the line-up there is room for 240. What
 * needs more, where no equipment stands beside the hero, reaches upwards.
 */
export interface HeroTabView extends DisplayObject {
  /** False for another player's heroes, with whom nothing can be done; set before the view is added. */
  $_isSelf: boolean;
  /** Whom it shows: with every change of him too. */
  f_setData(hero: ItemsModelInfo | null): void;
  /** He may have changed, or what the player holds has. */
  f_onHeroUpd?(): void;
  f_onItemUpd?(): void;
  f_dispose(): void;
}
export interface HeroLevTab extends HeroTabView {
  /** Its button levels the hero up, and is not about anything else. */
  f_isLevUpState(): boolean;
  f_btnBack: DisplayObject;
  /** What its button does. */
  f_clickLevUp(long: boolean): void;
}
export interface HeroStarTab extends HeroTabView {
  /** Where its material lies; the first part of the effect gathers that in the middle. */
  f_scrollerLayer: DisplayObject;
  f_beginStarUpEff(done: () => void, owner: unknown): void;
  f_stopStarUpEff(): void;
}
/** The ground behind the hero with his stars; its corner is that of the screen. */
export interface HeroStarBack extends HeroTabView {
  f_starPos(star: number): { x: number; y: number };
}

/**
 * The growth features bring what their tabs show, and a tab whose views are there appears:
 *
 *   heroTabs.bring('HeroLevView', () => HeroLevView);
 *
 * When a tab can be chosen, and what its red dot follows, the hero screen knows.
 */
export const heroTabs = new FeatureSet<{
  HeroLevView: new () => HeroLevTab;
  HeroStarView: new () => HeroStarTab;
  HeroStarBgView: new () => HeroStarBack;
  HeroSoulInfoView: new () => HeroTabView;
  /** The sockets around the hero; its corner is that of the screen. */
  HeroSoulEquipView: new () => HeroTabView;
  /** It stands 300 higher than the others. */
  HeroJueXingView: new () => HeroTabView;
}>({
  HeroLevView: 'HeroLevView',
  HeroStarView: 'HeroStarView',
  HeroStarBgView: 'HeroStarBgView',
  HeroSoulInfoView: 'HeroSoulInfoView',
  HeroSoulEquipView: 'HeroSoulEquipView',
  HeroJueXingView: 'HeroJueXingView',
});
