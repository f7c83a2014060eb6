import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type DisplayObject, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { CardTupoCVO, CardTupoOtherCntCVO } from '../../cards/growthTables';
import type { IHeroModel } from '../../lineup/IHeroModel';
import type { HeroStarTab } from '../../screens/heroTabs';
import { attributesOf, withChangedRate } from '../attributes';
import { HeroSantaEvent } from '../beyond/HeroSantaConst';
import { maxPhaseOf } from '../level/levelStep';
import { talentText } from '../level/phases';
import { HeroTupoItem } from './HeroTupoItem';
import { HeroStarViewSkin } from './skins';
import { checkStarUp, costsOf, lastStarOf, requestStarUp } from './starUp';

/** Last star on this tab. Growth beyond it has a screen of its own: `growth/beyond`. */
const LAST_STAR = 10;
/** The player can scroll the list of costs if it contains more than this number. */
const SCROLL_ABOVE = 3;
/** Position of the list of costs. */
const COSTS = { x: 40, y: 62 };
/** Animation that gathers the costs in the middle of their list. `step` is the distance between two costs. */
const GATHER = { y: 110, step: 96, ms: 300 };
const { $_hp_Max, $_phy_Def, $_attack, $_mag_Def } = AttrType;
const SHOWN_ATTRIBUTES = [$_hp_Max, $_phy_Def, $_attack, $_mag_Def];

/** The star tab of the hero screen: cost and attributes of a hero's next star. */
export class HeroStarView extends skinned(EUIView_T, HeroStarViewSkin) implements HeroStarTab {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;
  $_tupoCVO: CardTupoCVO | undefined;
  /** Id of the hero when the tab was last drawn. */
  $_heroId = 0;
  /** Stars of the hero when the tab was last drawn. If the hero has more stars now, it has just gained one. */
  $_heroStar = 0;
  /** Attributes with the present star. */
  $_curAttrVO: AttrVO | null = null;
  /** Attributes with the next star. */
  $_nextAttrVO: AttrVO | null = null;
  /** Number of costs in the list. */
  private costCount = 0;
  declare private list: Rows<GainLossVO | CardTupoOtherCntCVO>;

  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }
  get f_scrollerLayer(): DisplayObject {
    return this.$_scrollerLayer;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onAutoClickTupo, this.$_btnTupoBack, this.$_btnTupoLabel);
    this.button(this.goBeyond, this.$_btnSantaBack, this.$_btnSantaLabel);
    this.button(this.showGoals, this.$_btnGoBack, this.$_btnGoLabel);
    this.list = rowsIn(this.$_scroller, HeroTupoItem);
  }

  f_setData(hero: ItemsModelInfo | null): void {
    this.$_info = hero;
    this.drawLater(this.drawHero);
  }
  f_onItemUpd(): void {
    this.drawLater(this.drawHero);
  }
  f_onHeroUpd(): void {
    this.drawLater(this.drawHero);
  }

  // Drawing

  private drawHero(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card) return;
    const star = hero.f_getStar();
    if (hero.id !== this.$_heroId || star !== this.$_heroStar) this.$_scroller.f_scrollTo(0, false);
    this.announceNewStar(hero, star);
    const team = models.f_hero;
    const canStarUp = this.$_isSelf && team.f_isCanTupo(hero, false);
    if (this.$_isSelf) team.$_isHeroCanTupo = canStarUp;
    const table = GameManager.cvo.f_getCardTupo();
    const now = table.f_getCVO(card.$_tupoType, star);
    const next = this.$_isSelf && star < card.$_tupoMax ? table.f_getCVO(card.$_tupoType, star + 1) : undefined;
    this.$_tupoCVO = now;
    const maxPhase = now?.$_toPhase ?? maxPhaseOf(hero, card);
    this.$_phaseTxt.text = `${word('heroIV215')}${maxPhase}`;
    this.$_phaseArrow.visible = !!next;
    this.$_phaseNext.text = next ? `${next.$_toPhase}` : '';
    this.drawAttributes(hero, card, now, next);
    this.$_starLayer1.stars = star;
    this.$_starLayer2.stars = next ? star + 1 : 0;
    this.$_starArrow.visible = !!next;
    this.$_starLayer1.x = next ? 230 : 360;
    this.$_talentTxt.html = talentText(card, maxPhase);
    this.f_stopStarUpEff();
    const hasButton = this.$_isSelf && !!now && !!next && star < LAST_STAR;
    this.drawButton(hero, hasButton ? now : undefined, canStarUp);
    this.drawBeyond(hero);
    this.drawCosts(hero, card, star);
  }
  /** Opens the announcement of a new star if the hero has gained one since the tab was last drawn. */
  private announceNewStar(hero: ItemsModelInfo, star: number): void {
    const { $_curAttrVO: before, $_nextAttrVO: after } = this;
    if (hero.id === this.$_heroId && star > this.$_heroStar && before) {
      this.continueGuide();
      open(ViewId.HERO_STAR_SUCC, hero, before.f_clone(), (after ?? before).f_clone());
    }
    this.$_heroId = hero.id;
    this.$_heroStar = star;
  }
  private drawAttributes(hero: ItemsModelInfo, card: CardConfigCVO, now?: CardTupoCVO, next?: CardTupoCVO): void {
    const before = this.$_isSelf ? attributesOf(hero) : hero.f_heroAttr;
    const after = before && next ? withChangedRate(before, card.$_tupoAttr, now?.$_ratio ?? 0, next.$_ratio) : null;
    const steps = SHOWN_ATTRIBUTES.map((id) => {
      const info = GameManager.cvo.f_getAttr().f_getInfo(id);
      const value = this.$_isSelf ? before?.f_calcAttrValue(id) : before?.f_getAttrValue(id);
      return {
        icon: info?.$_icon,
        now: `${info?.$_name ?? ''} ${AttrVO.f_getValueShowString(id, 1, value)}`,
        next: after && `${after.f_calcAttrValue(id)}`,
      };
    });
    this.$_attrSteps.show(steps);
    if (!this.$_isSelf) return;
    this.$_curAttrVO = this.own(before, this.$_curAttrVO);
    this.$_nextAttrVO = this.own(after, this.$_nextAttrVO);
  }
  /** Draws the button that adds a star, and hides it if `step` is undefined. */
  private drawButton(hero: ItemsModelInfo, step: CardTupoCVO | undefined, canStarUp: boolean): void {
    const needsLevel = !!step && hero.f_level < step.$_needLev;
    this.$_btnTupoBack.visible = !!step;
    this.$_btnTupoLabel.visible = !!step;
    this.$_btnTupoRed.visible = !!step && canStarUp;
    this.$_condTxt.visible = needsLevel;
    if (!needsLevel) return;
    const level = HtmlUtil_T.f_addColorTag(hero.f_level, GameColor.$_RED);
    this.$_condTxt.html = word('heroIV216', `${level}/${step.$_needLev}`);
  }
  /** Draws the button that opens the growth beyond ten stars. */
  private drawBeyond(hero: ItemsModelInfo): void {
    const canOpen = this.$_isSelf && models.f_getHeroSanta().f_getSysIsOpen(hero);
    const wasOpened = hero.f_isClickSanta;
    this.$_btnSantaBack.visible = canOpen;
    this.$_btnSantaLabel.visible = canOpen;
    this.$_btnSantaLabel.text = word(wasOpened ? 'heroIV282' : 'heroIV283');
    this.$_btnSantaRed.visible = canOpen && !wasOpened;
  }
  private drawCosts(hero: ItemsModelInfo, card: CardConfigCVO, star: number): void {
    const { $_tupoCVO: step } = this;
    const hasNoCosts = !this.$_isSelf || !step || star >= lastStarOf(card) || star >= LAST_STAR;
    this.$_goalLayer.visible = false;
    this.$_scrollerLayer.visible = !hasNoCosts;
    this.$_costLayer.visible = false;
    const costs = hasNoCosts ? [] : costsOf(step, card);
    this.costCount = costs.length;
    this.$_scroller.scrollPolicyH = costs.length > SCROLL_ABOVE ? 'on' : 'off';
    if (!hasNoCosts) models.f_hero.$_tupoSelfNeed = step.$_selfCnt;
    this.list.show(costs);
    if (hasNoCosts) this.drawGoal(card, star);
    else this.drawPrice(hero, step);
  }
  /** Draws the price beside the button, usually money. */
  private drawPrice(hero: ItemsModelInfo, { f_loss2: cost }: CardTupoCVO): void {
    this.$_costLayer.visible = cost.num > 0 && !this.$_condTxt.visible;
    // The hero itself cannot be spent. `f_selfCount` already leaves out heroes in the line-up.
    const held = cost.f_selfCount - (!hero.pos && cost.$_baseId === hero.f_base_id ? 1 : 0);
    this.$_costImg.source = cost.f_iconSource;
    this.$_costTxt.text = `${cost.num}`;
    this.$_costTxt.textColor = held < cost.num ? GameColor.$_RED : GameColor.$_DEF;
  }
  /**
   * Shows how many goal stars the main role needs to change into its next card. Goal stars are not stars of a hero: the
   * player buys them with the rewards of goals (`tasks/goals`).
   */
  private drawGoal(card: CardConfigCVO, star: number): void {
    if (!this.$_isSelf || !card.f_isMainRole || star >= LAST_STAR) return;
    const next = GameManager.cvo.f_getAimTaskStar().f_getNextChange(card.$_heroBase);
    this.$_goalLayer.visible = !!next;
    if (next) this.$_goalStar.value = next.$_level;
  }

  // Taps

  f_onAutoClickTupo(): void {
    const { $_info: hero, $_tupoCVO: step } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || !step) {
      this.continueGuide();
      return;
    }
    const star = hero.f_getStar();
    // If the hero or its stars have changed since the tab was last drawn, the player has not seen the price.
    if (hero.id !== this.$_heroId || star !== this.$_heroStar) return;
    if (hero.f_level < step.$_needLev) this.refuse('heroIV225', step.$_needLev);
    else if (star >= lastStarOf(card)) this.refuse(star ? 'heroIV16' : 'heroIV15');
    else if (!checkStarUp(hero, step, 0, () => this.send(hero))) this.continueGuide();
  }
  private refuse(key: string, ...values: unknown[]): void {
    FloatMsg.f_show(word(key, ...values));
    this.continueGuide();
  }
  private send(hero: ItemsModelInfo): void {
    // `checkStarUp` may ask for a confirmation. Meanwhile, the player may have selected another hero.
    if (this.$_info !== hero) return;
    requestStarUp(hero);
    models.f_getGuide().f_checkHideGuide(GuideConst.$_TYPE_HERO_UP_TUPO);
  }
  /** If the guide is just explaining star-ups, continues with its next step. */
  private continueGuide(): void {
    const guide = models.f_getGuide();
    if (guide.f_isGuiding(GuideConst.$_TYPE_HERO_UP_TUPO)) guide.f_continueGuide(GuideConst.$_TYPE_HERO_UP_TUPO);
  }
  private goBeyond(): void {
    const { $_info: hero } = this;
    const beyond = models.f_getHeroSanta();
    if (!hero || !this.$_isSelf) return;
    // The first time, ask the server to create the hero's record (`HeroSantaInfoData`).
    if (!hero.f_santaInfo) controls.$_heroSanta.f_sendActive(hero.id);
    if (hero.f_isClickSanta) {
      goTo(ViewId.HERO_SANTA_MAIN);
      return;
    }
    beyond.f_sendSaveValue(hero.id);
    beyond.raise(HeroSantaEvent.$_TUPO_EFF);
  }
  private showGoals(): void {
    goTo(ViewId.AIM_TASK);
  }

  // Star-up effect

  /** Gathers the icons of the costs in the middle, then calls `done`. */
  f_beginStarUpEff(done: () => void, owner: unknown): void {
    const x = this.$_scrollerLayer.x + Math.floor((GATHER.step * this.costCount) / 2);
    Tween.get(this.$_scrollerLayer)
      .to({ x, y: GATHER.y, alpha: 0, scaleX: 0, scaleY: 0 }, GATHER.ms)
      .call(() => done.call(owner));
  }
  f_stopStarUpEff(): void {
    Tween.removeTweens(this.$_scrollerLayer);
    Object.assign(this.$_scrollerLayer, { ...COSTS, alpha: 1, scaleX: 1, scaleY: 1 });
  }
  override f_dispose(): void {
    if (this.$_scrollerLayer) Tween.removeTweens(this.$_scrollerLayer);
    this.$_info = null;
    this.$_tupoCVO = undefined;
    super.f_dispose();
  }
}
