import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type DisplayObject, EventType, Image, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsCVO } from '../../../items/stores/tables';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { CardHeroBookCVO } from '../../cards/tables';
import { HeroEvent } from '../../lineup/HeroEvent';
import { bookState } from '../bookState';
import { HeroBookCardSkin } from '../skins';

const FRAME = 'tujian_yx_C_png';
/** Frames by quality letter; all other letters use `FRAME`. */
const FRAMES: Partial<Record<string, string>> = {
  B: 'tujian_yx_B_png',
  A: 'tujian_yx_A_png',
  S: 'tujian_yx_S_png',
  SS: 'tujian_yx_SS_png',
  SSR: 'tujian_yx_SS_png',
  SSS: 'tujian_yx_SSS_png',
};
/** Images of the camps, by camp. Heroes without a camp have none. */
const BADGES = ['', 'tujian_yx_shuguang_png', 'tujian_yx_yongye_png', 'tujian_yx_hundun_png'];
/** Positions of the stars on the card, by the number of stars. */
const STAR_POSITIONS: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [],
  [[96, 228.5]],
  [
    [83, 227.5],
    [108, 227.5],
  ],
  [
    [71, 226],
    [96, 228.5],
    [121, 226],
  ],
  [
    [58, 226],
    [83, 228],
    [108, 228],
    [133, 226],
  ],
  [
    [45, 223.5],
    [70, 226],
    [95, 228.5],
    [120, 226],
    [145, 223.5],
  ],
];
const STARS_PER_TIER = 5;

/**
 * A hero's card. In the hero book, it also shows whether the player has had the hero and whether the reward for him can
 * be claimed. The card of a newly recruited hero extends this class.
 *
 * The card consists of layers. Lists move the layers of their cards into shared containers, so that similar parts of
 * all cards are drawn together.
 */
export class HeroBookCard extends skinned(EUIView_T, HeroBookCardSkin) {
  cvo: CardHeroBookCVO | null = null;
  protected $_item: ItemsCVO | null = null;
  /** Whether the portrait and the effect may be loaded. */
  declare $_isDrawRemote: boolean;
  /** Delay before the portrait is loaded, in milliseconds. */
  private delay = 0;
  private layers: readonly DisplayObject[] = [];

  override f_start(): void {
    super.f_start();
    this.$_isDrawRemote = false;
  }
  get f_layers(): readonly DisplayObject[] {
    if (!this.layers.length) this.layers = [...this.$children];
    return this.layers;
  }
  /** Table row of the hero that is shown. */
  get f_heroCVO(): CardConfigCVO | undefined {
    return this.$_item?.f_heroCVO;
  }

  f_setData(row: CardHeroBookCVO | null, delay = 0): void {
    this.cvo = row;
    this.$_item = (row && GameManager.cvo.f_getItem().f_getCvo(row.$_item_id)) || null;
    this.delay = delay;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_uiClick, EventType.TOUCH_TAP, this.f_onclickHandler);
    this.f_addE(models.f_hero, HeroEvent.$_UPDATE_HERO_ONE, (card: number) => {
      if (card === this.cvo?.$_card_id) this.f_invalidate(InvalidationType_T.$_DATA);
    });
  }
  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA) || !this.$_item) return;
    this.f_drawCardInfo();
    this.f_drawHeroBookInfo();
  }

  // Position, scale and visibility also apply to the layers that a list has moved into shared containers.

  private get detachedLayers(): readonly DisplayObject[] {
    return this.f_layers.filter((layer) => layer.parent !== this);
  }
  override f_move(x: number, y: number): void {
    super.f_move(x, y);
    for (const layer of this.detachedLayers) {
      layer.x = x;
      layer.y = y;
    }
  }
  f_updateScale(scale: number): void {
    for (const part of [this, ...this.detachedLayers]) {
      part.scaleX = scale;
      part.scaleY = scale;
    }
  }
  f_setVisible(visible: boolean): void {
    for (const part of [this, ...this.detachedLayers]) part.visible = visible;
  }

  // Card

  f_getColorName(): string {
    return this.$_item?.f_name ?? '';
  }
  f_getHeroStar(): number {
    return this.f_heroCVO?.$_levType ?? 0;
  }
  f_drawCardInfo(): void {
    const hero = this.f_heroCVO;
    if (!hero) return;
    this.f_drawRemote();
    this.$_back.source = FRAMES[hero.$_quality] ?? FRAME;
    const badge = BADGES[hero.$_camp];
    this.$_campImg.visible = !!badge;
    this.$_campImg.source = badge ?? '';
    this.drawStars(this.f_getHeroStar());
    this.$_nameTxt.html = this.f_getColorName();
  }
  /** Draws one to five stars. Six stars are drawn as one star with another image, seven as two of these, and so on. */
  private drawStars(stars: number): void {
    const tier = Math.max(0, Math.ceil(stars / STARS_PER_TIER) - 1);
    const positions = STAR_POSITIONS[Math.max(0, stars - STARS_PER_TIER * tier)] ?? [];
    const layer = this.$_iconLayer0;
    while (layer.numChildren < positions.length) layer.addChild(new Image());
    for (const [i, star] of (layer.$children as Image[]).entries()) {
      star.visible = i < positions.length;
      if (!star.visible) continue;
      star.source = tier ? 'tujian_star2_png' : 'tujian_star_png';
      [star.x, star.y] = positions[i];
    }
  }
  /** Draws the state of the reward. */
  f_drawHeroBookInfo(): void {
    const state = this.cvo ? bookState(this.cvo.$_card_id) : 'claimed';
    this.$_redImg.visible = state === 'claimable';
    this.$_dzImg.visible = state !== 'claimed';
    this.$_dzImg.alpha = state === 'missing' ? 0.55 : 0.15;
    this.$_whdImg.visible = state === 'missing';
    this.drawEffect();
  }
  private drawEffect(): void {
    const isShown = this.visible && this.$_isDrawRemote && !!this.cvo && bookState(this.cvo.$_card_id) === 'claimable';
    this.$_jihuo.effect = isShown ? 'tujian_jihuo' : '';
  }

  // Portrait

  /** Loads the portrait and the effect, or releases them while the card is hidden. */
  f_drawRemote(): void {
    if (!this.visible) {
      this.stopWaiting();
      this.$_portrait.url = null;
    } else if (this.$_isDrawRemote && this.$_item) {
      if (this.delay) Manager_T.$_render.f_add(this.f_drawRoleImg0, this, this.delay, 1);
      else {
        this.stopWaiting();
        this.f_drawRoleImg0();
      }
    }
    this.drawEffect();
  }
  private stopWaiting(): void {
    Manager_T.$_render.f_remove(this.f_drawRoleImg0, this);
  }
  /** Loads the portrait, which does not depend on the hero's costume. */
  f_drawRoleImg0(): void {
    const model = GameManager.cvo.f_getCardModelCVO().f_getCVO(this.f_heroCVO?.$_modelID ?? 0);
    this.$_portrait.url = model ? GameManager.$_path.f_getBigCardPath(model.$_headIcon) : null;
  }

  /** Opens the hero in `HeroBookInfoView`, where the player can browse all heroes with claimable rewards. */
  f_onclickHandler(): void {
    if (!this.cvo) return;
    const book = models.f_zhaomu;
    book.$_heroBookActiveIdArr = book.$_heroBookActiveIdArrTemp;
    book.$_heroBookActiveSelectIndex = book.$_heroBookActiveIdArr.indexOf(this.cvo.$_card_id);
    goTo(ViewId.HERO_BOOK_INFO, this.cvo, null, true);
  }

  override f_dispose(): void {
    this.stopWaiting();
    for (const layer of this.detachedLayers) layer.removeFromParent();
    this.layers = [];
    this.cvo = null;
    this.$_item = null;
    super.f_dispose();
  }
}
