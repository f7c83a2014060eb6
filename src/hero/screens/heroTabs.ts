import { FeatureSet } from '../../core/registry/FeatureSet';
import type { DisplayObject } from '../../engine';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/**
 * Content of a tab of the hero screen. It is created when the tab is first selected, and afterwards only hidden and
 * shown.
 *
 * Its origin is the top left corner of the plate below the hero, which is 720 pixels wide. The room above the strip of
 * heroes is 240 pixels high. On tabs without equipment beside the hero, the content may extend upwards.
 */
export interface HeroTabView extends DisplayObject {
  /** False for heroes of other players, which cannot be changed. Set before the view is added. */
  $_isSelf: boolean;
  /** Called with the hero to show, and again whenever the hero changes. */
  f_setData(hero: ItemsModelInfo | null): void;
  /** Called when the hero, or an item of the player, may have changed. */
  f_onHeroUpd?(): void;
  f_onItemUpd?(): void;
  f_dispose(): void;
}
export interface HeroLevTab extends HeroTabView {
  /** Whether the button levels up the hero rather than doing something else. */
  f_isLevUpState(): boolean;
  f_btnBack: DisplayObject;
  /** Called for a tap on the button. `long` is true for a long press. */
  f_clickLevUp(long: boolean): void;
}
export interface HeroStarTab extends HeroTabView {
  /** Layer with the material icons. The first part of the effect gathers them in the middle. */
  f_scrollerLayer: DisplayObject;
  f_beginStarUpEff(done: () => void, owner: unknown): void;
  f_stopStarUpEff(): void;
}
/** Background behind the hero, with its stars. Its origin is the top left corner of the screen. */
export interface HeroStarBack extends HeroTabView {
  f_starPos(star: number): { x: number; y: number };
}

/**
 * Views of the tabs, registered by the growth features. A tab appears only if its views have been registered:
 *
 *   heroTabs.register('HeroLevView', () => HeroLevView);
 *
 * `tabRules.ts` decides when a tab can be selected and when it has a red dot.
 */
export const heroTabs = new FeatureSet<{
  HeroLevView: new () => HeroLevTab;
  HeroStarView: new () => HeroStarTab;
  HeroStarBgView: new () => HeroStarBack;
  HeroSoulInfoView: new () => HeroTabView;
  /** The sockets around the hero. Its origin is the top left corner of the screen. */
  HeroSoulEquipView: new () => HeroTabView;
  /** Placed 300 pixels higher than the others. */
  HeroJueXingView: new () => HeroTabView;
}>({
  HeroLevView: 'HeroLevView',
  HeroStarView: 'HeroStarView',
  HeroStarBgView: 'HeroStarBgView',
  HeroSoulInfoView: 'HeroSoulInfoView',
  HeroSoulEquipView: 'HeroSoulEquipView',
  HeroJueXingView: 'HeroJueXingView',
});
