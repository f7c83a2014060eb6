import { FeatureSet } from '../../core/registry/FeatureSet';
import type { DisplayObject } from '../../engine';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/**
 * Content of a tab of the hero screen. It is created when the player first selects the tab. Afterwards it is only
 * hidden and shown.
 *
 * Its origin is the top left corner of the panel below the hero. The content can be 720 pixels wide and 240 pixels
 * high; below it are the heroes of the line-up. On tabs without equipment beside the hero, the content may extend
 * upwards.
 */
export interface HeroTabView extends DisplayObject {
  /** False for heroes of other players, which cannot be changed. Set before the view is added. */
  $_isSelf: boolean;
  /** Called when the player selects a hero, and again whenever that hero may have changed. */
  f_setData(hero: ItemsModelInfo | null): void;
  /** Called after `f_setData`. */
  f_onHeroUpd?(): void;
  /** Called when the player's items may have changed. */
  f_onItemUpd?(): void;
  f_dispose(): void;
}
/** Content of the tab for levels and phases. */
export interface HeroLevTab extends HeroTabView {
  /** Whether a tap on the button raises the hero's level. If not, the tap starts a new phase, for example. */
  f_isLevUpState(): boolean;
  f_btnBack: DisplayObject;
  /** Called when the player taps the button. `long` is true for a long press. */
  f_clickLevUp(long: boolean): void;
}
/** Content of the tab for star-ups. */
export interface HeroStarTab extends HeroTabView {
  /** Layer with the icons of the heroes that a star-up costs. */
  f_scrollerLayer: DisplayObject;
  /**
   * Plays the first part of the star-up effect: the icons move to the middle. Then calls `done` with `owner` as `this`.
   */
  f_beginStarUpEff(done: () => void, owner: unknown): void;
  f_stopStarUpEff(): void;
}
/** Background of the tab for star-ups, with the stars of the hero. Its origin is the top left corner of the screen. */
export interface HeroStarBack extends HeroTabView {
  /** Returns the position of this star (1-based). */
  f_starPos(star: number): { x: number; y: number };
}

/**
 * Views of the tabs, registered by the growth features:
 *
 *   heroTabs.register('HeroLevView', () => HeroLevView);
 *
 * `tabRules.ts` decides when a tab is shown, locked or marked with a red dot.
 */
export const heroTabs = new FeatureSet<{
  HeroLevView: new () => HeroLevTab;
  HeroStarView: new () => HeroStarTab;
  HeroStarBgView: new () => HeroStarBack;
  HeroSoulInfoView: new () => HeroTabView;
  /** The sockets for war souls around the hero. The origin of this view is the top left corner of the screen. */
  HeroSoulEquipView: new () => HeroTabView;
  /** The origin of this view is 300 pixels higher than that of the other tabs. */
  HeroJueXingView: new () => HeroTabView;
}>({
  HeroLevView: 'HeroLevView',
  HeroStarView: 'HeroStarView',
  HeroStarBgView: 'HeroStarBgView',
  HeroSoulInfoView: 'HeroSoulInfoView',
  HeroSoulEquipView: 'HeroSoulEquipView',
  HeroJueXingView: 'HeroJueXingView',
});
