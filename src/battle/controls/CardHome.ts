import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { type Container, EventType } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { HeroConst } from '../../hero/cards/HeroConst';
import { GuideView } from '../../home/guide/views/GuideView';
import { AngerStripView2, BloodStripView2 } from '../stage/strips';
import type { CardGameObject } from '../units/CardGameObject';

/** Letter in the name of the card's background picture, by the hero's quality. */
const BACKGROUND_LETTERS: Readonly<Record<number, string | undefined>> = {
  2: 'c',
  3: 'b',
  4: 'a',
  5: 's',
  6: 'sss',
  7: 'x',
};

// Ids of settings in the guide's table
/** Setting that is 1 if a hint darkens the screen around the card. */
const IS_HINT_DARK = 4;
/** Setting with the text of the hint when a hero's anger is full. */
const FULL_ANGER_TEXT = 5;
/** Setting with the text of the hint when heroes have lost many HP. */
const LOW_HP_TEXT = 9;

/** Card of a fighting hero. It glows when his anger is full, and a tap lets him use his anger skill. */
export class CardHome extends Container_T {
  static readonly $_CARD_W = 136;
  static readonly $_CARD_H = 207;

  declare $_layer: Container;
  /** Layer for texts and effects, above the pictures of all cards. */
  declare $_txtLayer: Container;
  declare private unit: CardGameObject | null;
  declare $_back: Image_T;
  declare $_back2: ImageRemote_T;
  declare private blood: BloodStripView2;
  declare private anger: AngerStripView2;
  declare private camp: Image_T;
  declare private place: Image_T;
  declare $_angerAnimation: Animation_T | null;
  // Hints in a scripted battle, which teaches a new player to tap the card
  declare $_isGuiding: boolean;
  /** True if the player has followed a hint. Reset when the hero's anger is no longer full. */
  declare private hasFollowedHint: boolean;
  declare $_guideView: GuideView | null;
  declare private hint: { text: string; isDark: boolean };
  declare $_quanAni: ImageAnimation | null;

  private get control() {
    return controls.$_battle;
  }

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
    this.$_txtLayer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.unit = null;
    this.$_angerAnimation = null;
    this.$_isGuiding = false;
    this.hasFollowedHint = false;
    this.$_guideView = null;
    this.$_quanAni = null;
    const { $_component, $_pool } = Manager_T;
    const { $_layer, $_txtLayer } = this;
    const image = (x: number, y: number, source = '') =>
      this.f_addChild($_component.f_createImage(source, x, y), $_layer);
    this.$_back = image(0, 0);
    this.$_back2 = this.f_addChild($_component.f_createImageRemote(0, 0), $_layer);
    image(9, 181, 'battle_bar_back2_png');
    this.blood = this.f_addChild($_pool.f_create(BloodStripView2), $_layer, $_txtLayer);
    this.blood.f_move(34, 189);
    this.anger = this.f_addChild($_pool.f_create(AngerStripView2), $_layer, $_txtLayer);
    this.anger.f_move(34, 198);
    image(10, 181, 'battle_bar_back_png');
    this.camp = image(12, 183);
    this.place = image(49, 5);
    $_layer.on(EventType.TOUCH_TAP, this.f_onTap, this);
  }

  get f_card(): CardGameObject | null {
    return this.unit;
  }
  set f_card(unit: CardGameObject | null) {
    this.unit = unit;
    this.hasFollowedHint = false;
    this.f_closeGuide();
    for (const layer of this.$_layers) layer.filters = null;
    if (!unit) return;
    if (unit.f_hp <= 0) this.f_setGray();
    const { f_cvo: card } = unit;
    const letter = BACKGROUND_LETTERS[GameManager.cvo.f_getCardTupoColor().f_getQuality(starsOf(unit))];
    this.$_back.source = letter ? `battle_cardBg_${letter}_png` : null;
    const look = unit.model;
    this.$_back2.f_url = look ? GameManager.$_path.f_getCardHeadPath(look.$_headIcon) : null;
    this.camp.source = HeroConst.f_campSource2(card?.$_camp ?? 0);
    this.place.source = HeroConst.f_locationSource(card?.$_location ?? 0);
    this.f_updateBloodValue();
  }

  f_updateBloodValue(): void {
    const { unit } = this;
    if (unit) this.blood.f_updateValue(unit.f_hp, unit.$_lastHpMax);
    this.f_updateAngerValue();
  }
  f_updateAngerValue(): void {
    const { unit } = this;
    if (!unit) return;
    this.anger.f_updateValue(unit.f_anger, unit.f_angerMax);
    if (unit.f_isAngerMax && unit.f_aliveFlag) {
      this.$_layer.touchEnabled = true;
      this.$_layer.touchChildren = true;
      if (!this.$_angerAnimation) {
        this.$_angerAnimation = GameManager.$_animation.f_createEffect('angerCard', false);
        this.$_angerAnimation.f_move(69, 120);
        this.f_addChild(this.$_angerAnimation, this.$_txtLayer);
      }
      this.f_checkGuide(unit);
    } else {
      this.hasFollowedHint = false;
      this.$_angerAnimation?.f_pool();
      this.$_angerAnimation = null;
    }
  }
  f_useAngerSkill(): void {
    const flash = GameManager.$_animation.f_createEffect('angerClickCard');
    flash.f_move(60, 140);
    this.f_addChild(flash, this.$_txtLayer);
  }
  /** Call when the hero has died. */
  f_setGray(): void {
    this.f_closeGuide();
    for (const layer of this.$_layers) FilterUtil_T.f_setGrayFilter(layer);
  }

  /** Uses the anger skill by hand, also while automatic skills are on. */
  private f_onTap(): void {
    const { control, unit } = this;
    const { isScripted } = models.f_getBattle().f_fight;
    if (!control.f_canFight && !(isScripted && !control.f_guide?.$_guideMoveCount)) return;
    if (unit?.f_isAngerMax) unit.f_playSpecialSkill();
    if (!this.$_isGuiding) return;
    this.hasFollowedHint = true;
    this.f_closeGuide();
  }

  // Hints

  /**
   * Shows a hint at this card if the script of the battle asks for one now. The hint waits while another screen is open,
   * because it would block the buttons there.
   */
  private f_checkGuide(unit: CardGameObject): void {
    const { f_guide: guide } = this.control;
    if (!guide || Manager_T.$_view.f_topViewID) return;
    const isLowHp = guide.$_isToGuideHpAnger && guide.$_guideHpAngerHero === unit.$_cardId;
    if (isLowHp) {
      guide.$_guideHpAngerHero = 0;
      guide.$_isToGuideHpAnger = false;
      this.f_closeGuide();
    }
    if (this.hasFollowedHint && !isLowHp) return;
    const isFull = guide.f_isFullAngerGuide(unit.$_cardId, true);
    if (this.$_isGuiding || guide.$_isAngerGuiding || !(guide.$_isToGuideAnger || isLowHp || isFull)) return;
    this.$_isGuiding = true;
    const table = GameManager.cvo.f_getGuide();
    let text = '';
    if (guide.$_isToGuideAngerFirst || isFull) text = table.f_getLabel(FULL_ANGER_TEXT)?.$_valueStr ?? '';
    else if (isLowHp) text = table.f_getLabel(LOW_HP_TEXT)?.$_valueStr ?? '';
    if (!text) {
      this.f_showRing();
      return;
    }
    guide.f_beginGuideAnter();
    this.$_guideView = new GuideView();
    this.hint = { text, isDark: isLowHp || table.f_getLabel(IS_HINT_DARK)?.f_getNumber() === 1 };
    this.f_drawHint();
  }
  /** Draws the hint at the position of the card. Only the card reacts to touches while the hint is visible. */
  f_drawHint(): void {
    const { $_guideView: view, hint, x, y } = this;
    if (!view) return;
    view.f_updatePos(x, y, CardHome.$_CARD_W, CardHome.$_CARD_H, true, false, hint.isDark);
    view.f_updateChat(hint.text, x - 75, y + 50);
  }
  private f_showRing(): void {
    this.$_quanAni = Manager_T.$_pool.f_create(ImageAnimation);
    this.$_quanAni.f_update('guide_quan');
    this.$_quanAni.f_move(CardHome.$_CARD_W / 2, 104);
    this.f_addChild(this.$_quanAni, this.$_txtLayer);
  }
  /** Removes the hint and continues the fight, also if the hero has died or the card disappears. */
  private f_closeGuide(): void {
    if (this.$_guideView) this.control.f_guide?.f_closeGuideAnter();
    this.$_isGuiding = false;
    this.$_guideView?.f_dispose();
    this.$_guideView = null;
    this.$_quanAni?.f_pool();
    this.$_quanAni = null;
  }

  protected override release(): void {
    this.$_layer.off(EventType.TOUCH_TAP, this.f_onTap, this);
    for (const layer of this.$_layers) layer.filters = null;
    this.f_closeGuide();
    this.unit = null;
    super.release();
    clearParts(this, '$_layer', '$_txtLayer', '$_back', '$_back2', '$_angerAnimation');
  }
}

/** Returns the hero's number of stars, which decides the background. The battle's mode can set another number. */
function starsOf({ $_battleCardItem: item, f_cvo: card }: CardGameObject): number {
  const hero = models.f_getItems().f_getHeroItem(item?.$_serverId ?? 0);
  // Another player's hero can have the same `$_serverId` as one of ours, so compare the card as well.
  const isOwn = !!hero && hero.f_heroCVO?.id === item?.id;
  return item?.$_star || (isOwn ? hero.f_getStar() : (card?.f_baseStar ?? 0));
}
