import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { type Image, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../../attributes/AttrType';
import type { AttrVO } from '../../../attributes/AttrVO';
import type { CardTupoCVO, CardTupoOtherCntCVO } from '../../../cards/growthTables';
import type { HeroModel } from '../../../lineup/HeroModel';
import { attributesOf, withChangedRate } from '../../attributes';
import { checkStarUp, costsOf, lastStarOf, requestStarUp } from '../../star/starUp';
import { HeroSantaEvent, STARS_OF_GRADE } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { GREY, listedUnlocks, unlockLines } from '../main/unlockLines';
import { shownHero } from '../shownHero';
import { HeroSantaTupoItem } from './HeroSantaTupoItem';
import { HeroSantaStarLvSkin } from './skins';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
const SHOWN_ATTRIBUTES = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];
/** Width of an entry in the list of costs, and the number of entries that fit without scrolling. */
const COST = { width: 120, visibleCount: 5 };
/** The moving sky: width of its image in pixels, and milliseconds per pixel of movement. */
const SKY = { width: 660, pace: 25 };
/** Time in which the flash fades, in milliseconds. */
const FLASH_TIME = 1000;
const COLORS = { unlocked: 0x04b7d7, locked: GREY };
/**
 * A pointer shows which star unlocks the next feature. These are its positions relative to each of the six stars, and
 * its rotation. `width` limits the text beside it.
 */
const POINTERS = [
  { x: 50, y: 57, rotation: -135 },
  { x: 50, y: -57, rotation: 135 },
  { x: 50, y: 57, rotation: -135, width: 250 },
  { x: -50, y: -57, rotation: 45 },
  { x: -50, y: -57, rotation: 45 },
  { x: -50, y: 57, rotation: -45 },
] as const;

/**
 * Star-up screen for stars beyond ten. Six stars make a grade. When a grade is complete, the screen closes and its
 * stars fly to the main screen of this feature, `HeroSantaMainView`.
 */
export class HeroSantaStarLvView extends skinned(ScreenView, HeroSantaStarLvSkin) {
  $_id = 0;
  $_info: ItemsModelInfo | undefined;
  $_tupoCVO: CardTupoCVO | undefined;
  /** Id of the hero when the screen was last drawn. */
  $_heroId = 0;
  /** Stars of the hero when the screen was last drawn. If he has more stars now, he has just gained one. */
  $_heroStar = 0;
  /** Attributes with the present star. */
  $_curAttrVO: AttrVO | null = null;
  /** Attributes with the next star. */
  $_nextAttrVO: AttrVO | null = null;
  /** Whether the stars are flying to the main screen. */
  $_disposeDis = false;
  /** While the effect of a new star waits or plays: the star that the hero had before. Otherwise null. */
  private previousStar: number | null = null;
  declare private effects: Effects;
  declare private list: Rows<GainLossVO | CardTupoOtherCntCVO>;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  get $_model(): HeroModel {
    return models.f_hero;
  }
  private get santaModel(): HeroSantaModel {
    return models.f_getHeroSanta();
  }
  override f_show(id?: number): void {
    super.f_show();
    this.f_setData(id ?? shownHero()?.id ?? 0);
  }
  override f_getBackData(): unknown[] {
    return [this.$_id];
  }
  f_setData(id: number): void {
    this.$_id = id;
    this.$_info = models.f_getItems().f_getHeroStore().f_getItemById(id);
    // Heroes selected on an earlier visit may have joined the line-up since.
    this.$_model.deselectMissingMaterial();
    if (this.$_info) this.$_model.f_setSelectPos(this.$_info.pos, false);
    this.drawLater(this.drawHero);
    this.f_repaint();
  }
  f_closeView(): void {
    this.close();
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_flashImg.url = $_path.f_getHeroSanta('star_lv_up', 'png');
    for (const back of [this.$_back1, this.$_back2]) back.url = $_path.f_getHeroSanta('star_bg', 'png');
    this.f_backTween();
    this.button(() => this.f_closeView(), this.$_btnCloseBack);
    this.button(this.f_shengxing, this.$_btnBack, this.$_btnLabel);
    this.list = rowsIn(this.$_scroller, HeroSantaTupoItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.drawHero);
    // The costs show how much the player holds.
    this.followHoldings(this.drawCosts);
    this.f_addE(this.santaModel, HeroSantaEvent.$_STAR_LV_VIEW_CLOSE, this.f_playStarTween);
  }
  /** Moves two images side by side in a loop. Both have the same speed, so that there is no gap. */
  private f_backTween(): void {
    const { width, pace } = SKY;
    for (const [i, back] of [this.$_back1, this.$_back2].entries()) {
      back.x = i * width;
      Tween.get(back, { loop: true }).to({ x: (i - 1) * width }, width * pace);
    }
  }

  // Drawing

  private get images(): Image[] {
    return [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }
  /** Returns how many stars of the current grade a hero with `star` stars has, 0 to 5. */
  private starInGrade(star: number): number {
    return GameManager.cvo.f_getSanTaUnlock().f_getInfo(star)?.f_curGradeStar ?? 0;
  }

  private drawHero(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || this.previousStar !== null) return;
    const star = hero.f_getStar();
    const drawnStar = this.$_heroStar;
    const hasNewStar = hero.id === this.$_heroId && star > drawnStar && !!this.$_nextAttrVO;
    this.$_heroId = hero.id;
    this.$_heroStar = star;
    if (hasNewStar) {
      this.previousStar = drawnStar;
      // If a list of gained items is open, the effect begins when the player closes it.
      if (!Manager_T.$_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) this.f_playStarTween();
      return;
    }
    const table = GameManager.cvo.f_getCardTupo();
    const now = table.f_getCVO(card.$_tupoType, star);
    const next = star < card.$_tupoMax ? table.f_getCVO(card.$_tupoType, star + 1) : undefined;
    this.$_tupoCVO = now;
    const before = attributesOf(hero);
    const after = next ? withChangedRate(before, card.$_tupoAttr, now?.$_ratio ?? 0, next.$_ratio) : null;
    this.$_curAttrVO = this.own(before, this.$_curAttrVO);
    this.$_nextAttrVO = this.own(after, this.$_nextAttrVO);
    this.drawAttributes(before, after);
    for (const [i, image] of this.images.entries()) this.santaModel.f_showSmallStar(this, hero, image, i);
    const completesGrade = this.starInGrade(star) === STARS_OF_GRADE - 1;
    this.$_btnLabel.source = completesGrade ? 'label_btn2_tisheng_png' : 'label_btn2_shengxin2_png';
    this.$_unlockTxt.html = unlockLines(star, COLORS);
    this.f_showUnlockGuideEff(star);
    this.drawCosts();
    this.$_scroller.f_scrollTo(0, false);
  }
  private drawCosts(): void {
    const { $_info: hero } = this;
    if (!hero || this.previousStar !== null) return;
    this.$_model.$_isHeroCanTupo = this.$_model.f_isCanTupo(hero);
    this.f_drawLoss(hero, hero.f_getStar());
  }
  private drawAttributes(before: AttrVO, after: AttrVO | null): void {
    const { $_attr } = controls;
    const steps = SHOWN_ATTRIBUTES.map((id) => ({
      icon: $_attr.f_getTypeIcon(id) ?? '',
      now: `${$_attr.f_getAttrName(id)} ${before.f_calcAttrValue(id)}`,
      next: after && `${after.f_calcAttrValue(id)}`,
    }));
    this.$_attrSteps.show(steps);
  }
  private f_drawLoss(hero: ItemsModelInfo, star: number): void {
    const { $_tupoCVO: step } = this;
    const card = hero.f_heroCVO;
    const canRise = !!step && !!card && star < lastStarOf(card);
    const costs = canRise ? costsOf(step, card) : [];
    this.$_lossGroup.visible = costs.length > 0;
    if (canRise) this.$_model.$_tupoSelfNeed = step.$_selfCnt;
    this.$_scroller.width = COST.width * Math.min(costs.length, COST.visibleCount);
    this.$_scroller.x = (this.width - this.$_scroller.width * this.$_scroller.scaleX) / 2;
    this.$_scroller.scrollPolicyH = costs.length > COST.visibleCount ? 'on' : 'off';
    this.list.show(costs);
  }
  /** Points at the star that unlocks the next feature. */
  private f_showUnlockGuideEff(star: number): void {
    const next = listedUnlocks().find((row) => row.$_star > star);
    const { $_guide1, $_guide2, $_guideTxt: text } = this;
    $_guide1.visible = !!next;
    $_guide2.visible = !!next;
    text.text = next?.$_unlockDesc.replace(' ', '\n') ?? '';
    if (!next) return;
    const index = (next.f_curGradeStar || STARS_OF_GRADE) - 1;
    const pointer = POINTERS[index];
    const image = this.images[index];
    const x = image.x + image.width / 2 + pointer.x;
    const y = image.y + image.height / 2 + pointer.y;
    Object.assign($_guide1, { x, y });
    Object.assign($_guide2, { x, y, rotation: pointer.rotation });
    const isRightOfStar = pointer.x > 0;
    text.textAlign = isRightOfStar ? 'left' : 'right';
    text.width = Number.NaN;
    if ('width' in pointer) text.width = Math.min(pointer.width, text.width);
    text.x = isRightOfStar ? x + 20 : x - 20 - text.width;
    text.y = y - text.height / 2;
  }

  // Star-up

  private f_shengxing(): void {
    const { $_info: hero, $_tupoCVO: step } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || this.previousStar !== null) return;
    const star = hero.f_getStar();
    if (step && hero.f_level < step.$_needLev) FloatMsg.f_show(word('heroIV225', step.$_needLev));
    else if (star >= lastStarOf(card)) FloatMsg.f_show(word(star ? 'heroIV16' : 'heroIV15'));
    else if (step) checkStarUp(hero, step, step.$_needStar, () => this.f_doSendTupo(hero));
  }
  private f_doSendTupo(hero: ItemsModelInfo): void {
    if (!this.stage || this.$_info !== hero) return;
    requestStarUp(hero);
  }

  /**
   * Plays the effect of a new star, or lets the stars of a complete grade fly to the main screen. Does nothing if there
   * is no new star, because it is also called when the player closes any list of gained items.
   */
  private f_playStarTween(): void {
    const { $_info: hero, previousStar } = this;
    if (!hero || previousStar === null || this.effects.isPlaying) return;
    if (!this.starInGrade(hero.f_getStar())) {
      this.$_disposeDis = true;
      this.previousStar = null;
      const { santaModel, images } = this;
      santaModel.$_curEffIndex = 0;
      for (const [i, image] of images.entries()) santaModel.f_starUpTween(this, hero, image, i);
      return;
    }
    const image = this.images[this.starInGrade(previousStar)];
    const [x, y] = [image.x + image.width / 2, image.y + image.height / 2];
    this.effects.play('santa_star_down', { x: x - 88, y: y - 282 }, () => {
      this.$_flashImg.x = x - 64;
      this.$_flashImg.y = y - 64;
      this.$_flashImg.alpha = 1;
      this.$_flashImg.visible = true;
      Tween.get(this.$_flashImg).to({ alpha: 0 }, FLASH_TIME);
      this.effects.play('santa_star_lv_up', { x, y }, () => {
        this.previousStar = null;
        this.drawHero();
      });
    });
  }
  override f_dispose(): void {
    for (const part of [this.$_back1, this.$_back2, this.$_flashImg]) if (part) Tween.removeTweens(part);
    const areStarsFlying = this.$_disposeDis;
    this.$_info = undefined;
    this.$_tupoCVO = undefined;
    super.f_dispose();
    if (areStarsFlying) return;
    this.santaModel.f_disposeIconEff();
    this.santaModel.raise(HeroSantaEvent.$_STAR_UP_EFF);
  }
}
