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
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../../attributes/AttrType';
import type { AttrVO } from '../../../attributes/AttrVO';
import type { CardTupoCVO, CardTupoOtherCntCVO } from '../../../cards/growthTables';
import type { HeroModel } from '../../../lineup/HeroModel';
import { attributesOf, withChangedRate } from '../../attributes';
import { checkStarUp, costsOf, lastStarOf, requestStarUp } from '../../star/starUp';
import { shownHero } from '../bagItems';
import { HeroSantaEvent, STARS_OF_GRADE } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { GREY, listedUnlocks, unlockLines } from '../main/unlockLines';
import { HeroSantaTupoItem } from './HeroSantaTupoItem';
import { HeroSantaStarLvSkin } from './skins';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
const SHOWN = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];
const SLOT = { width: 120, height: 150, inView: 5 };
/** The moving sky: width of its image in pixels, and milliseconds per pixel of movement. */
const SKY = { width: 660, pace: 25 };
/** Duration of the flash in milliseconds. */
const FADE = 1000;
const COLORS = { reached: 0x04b7d7, coming: GREY };
/** Position and rotation of the pointer to the next unlock, relative to its star, by the star's number. */
const GUIDES = [
  { x: 50, y: 57, rotation: -135 },
  { x: 50, y: -57, rotation: 135 },
  { x: 50, y: 57, rotation: -135, width: 250 },
  { x: -50, y: -57, rotation: 45 },
  { x: -50, y: -57, rotation: 45 },
  { x: -50, y: 57, rotation: -45 },
] as const;

/** Star-up beyond ten stars. Six stars make a grade, whose star flies to the main screen. */
export class HeroSantaStarLvView extends skinned(ScreenView, HeroSantaStarLvSkin) {
  $_id = 0;
  $_info: ItemsModelInfo | undefined;
  $_tupoCVO: CardTupoCVO | undefined;
  /** Hero and star when last drawn. A higher star means that the hero has been starred up. */
  $_heroId = 0;
  $_heroStar = 0;
  $_curAttrVO: AttrVO | null = null;
  $_nextAttrVO: AttrVO | null = null;
  /** True while the stars fly to the main screen. */
  $_disposeDis = false;
  /** Previous star of the hero, until the new one has been shown. */
  private risenFrom: number | null = null;
  declare private effects: Effects;
  declare private list: Rows<GainLossVO | CardTupoOtherCntCVO>;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  get $_model(): HeroModel {
    return models.f_hero;
  }
  private get model(): HeroSantaModel {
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
    this.followHoldings(this.drawCosts);
    this.f_addE(this.model, HeroSantaEvent.$_STAR_LV_VIEW_CLOSE, this.f_playStarTween);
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
  private subStar(star: number): number {
    return GameManager.cvo.f_getSanTaUnlock().f_getInfo(star)?.f_curGradeStar ?? 0;
  }

  private drawHero(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || this.risenFrom !== null) return;
    const star = hero.f_getStar();
    const from = this.$_heroStar;
    const isOther = hero.id !== this.$_heroId || star !== from;
    const isRisen = hero.id === this.$_heroId && star > from && !!this.$_curAttrVO;
    this.$_heroId = hero.id;
    this.$_heroStar = star;
    if (isRisen) {
      this.risenFrom = from;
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
    this.$_titleTxt.text = GameManager.cvo.f_getSanTaUnlock().f_getInfo(star)?.$_desc ?? '';
    for (const [i, image] of this.images.entries()) this.model.f_showSmallStar(this, hero, image, i);
    const isFull = this.subStar(star) === STARS_OF_GRADE - 1;
    this.$_btnLabel.source = isFull ? 'label_btn2_tisheng_png' : 'label_btn2_shengxin2_png';
    this.$_unlockTxt.html = unlockLines(star, COLORS);
    this.f_showUnlockGuideEff(star);
    this.drawCosts();
    if (isOther) this.$_scroller.f_scrollTo(0, false);
  }
  private drawCosts(): void {
    const { $_info: hero } = this;
    if (!hero || this.risenFrom !== null) return;
    const canRise = this.$_model.f_isCanTupo(hero);
    this.$_model.$_isHeroCanTupo = canRise;
    this.$_btnRed.visible = canRise;
    this.f_drawLoss(hero, hero.f_getStar());
  }
  private drawAttributes(before: AttrVO, after: AttrVO | null): void {
    const { $_attr } = controls;
    const steps = SHOWN.map((id) => ({
      icon: $_attr.f_getTypeIcon(id) ?? '',
      now: `${$_attr.f_getAttrName(id)} ${before.f_calcAttrValue(id)}`,
      next: after && `${after.f_calcAttrValue(id)}`,
    }));
    this.$_attrSteps.show(steps);
  }
  private f_drawLoss(hero: ItemsModelInfo, star: number): void {
    const { $_tupoCVO: step } = this;
    const card = hero.f_heroCVO;
    const costs = step && card && star < lastStarOf(card) ? costsOf(step, card) : [];
    this.$_lossGroup.visible = costs.length > 0;
    this.$_maxTxt.visible = !costs.length;
    this.$_priceGroup.visible = costs.length > 0;
    this.$_model.$_tupoSelfNeed = step?.$_selfCnt ?? 0;
    const { width, inView } = SLOT;
    this.$_scroller.width = width * Math.min(costs.length, inView);
    this.$_scroller.x = (this.width - this.$_scroller.width) / 2;
    this.$_scroller.scrollPolicyH = costs.length > inView ? 'on' : 'off';
    this.list.show(costs);
    if (!step || !costs.length) return;
    const price = step.f_loss2;
    this.$_priceImg.source = price.f_iconSource;
    this.$_priceTxt.text = `${price.num}`;
    this.$_priceTxt.textColor = price.f_isEnough() ? GameColor.$_DEF : GameColor.$_RED;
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
    const guide = GUIDES[index];
    const image = this.images[index];
    const x = image.x + image.width / 2 + guide.x;
    const y = image.y + image.height / 2 + guide.y;
    Object.assign($_guide1, { x, y });
    Object.assign($_guide2, { x, y, rotation: guide.rotation });
    const isLeft = guide.x > 0;
    text.textAlign = isLeft ? 'left' : 'right';
    text.width = Number.NaN;
    if ('width' in guide) text.width = Math.min(guide.width, text.width);
    text.x = isLeft ? x + 20 : x - 20 - text.width;
    text.y = y - text.height / 2;
  }

  // Star-up

  private f_shengxing(): void {
    const { $_info: hero, $_tupoCVO: step } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || this.risenFrom !== null) return;
    const star = hero.f_getStar();
    if (step && hero.f_level < step.$_needLev) FloatMsg.f_show(word('heroIV225', step.$_needLev));
    else if (star >= lastStarOf(card)) FloatMsg.f_show(word(star ? 'heroIV16' : 'heroIV15'));
    else if (step) checkStarUp(hero, step, step.$_needStar, () => this.f_doSendTupo(hero));
  }
  private f_doSendTupo(hero: ItemsModelInfo): void {
    if (!this.stage || this.$_info !== hero) return;
    requestStarUp(hero);
  }

  /** Plays the effect of a new star once. The event also comes from other lists of gained items. */
  private f_playStarTween(): void {
    const { $_info: hero, risenFrom } = this;
    if (!hero || risenFrom === null || this.effects.isPlaying) return;
    if (!this.subStar(hero.f_getStar())) {
      this.$_disposeDis = true;
      this.risenFrom = null;
      const { model, images } = this;
      model.$_curEffIndex = 0;
      for (const [i, image] of images.entries()) model.f_starUpTween(this, hero, image, i);
      return;
    }
    const image = this.images[this.subStar(risenFrom)];
    const [x, y] = [image.x + image.width / 2, image.y + image.height / 2];
    this.effects.play('santa_star_down', { x, y }, () => {
      this.$_flashImg.x = x - 64;
      this.$_flashImg.y = y - 64;
      this.$_flashImg.alpha = 1;
      this.$_flashImg.visible = true;
      Tween.get(this.$_flashImg).to({ alpha: 0 }, FADE);
      this.effects.play('santa_star_lv_up', { x, y }, () => {
        this.risenFrom = null;
        this.drawHero();
      });
    });
  }
  override f_dispose(): void {
    for (const part of [this.$_back1, this.$_back2, this.$_flashImg]) if (part) Tween.removeTweens(part);
    const isOnItsWay = this.$_disposeDis;
    this.$_info = undefined;
    this.$_tupoCVO = undefined;
    this.$_model.f_clearTupoSelected();
    super.f_dispose();
    if (isOnItsWay) return;
    this.model.f_disposeIconEff();
    this.model.raise(HeroSantaEvent.$_STAR_UP_EFF);
  }
}
