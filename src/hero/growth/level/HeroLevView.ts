import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type DisplayObject, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroConst } from '../../cards/HeroConst';
import type { IHeroModel } from '../../lineup/IHeroModel';
import { HeroUpLevCMD } from '../../lineup/messages';
import { HeroViewConst } from '../../screens/HeroViewConst';
import type { HeroLevTab } from '../../screens/heroTabs';
import { levelCapOf, levelStep, levelsPerRequest, UpType, upTypeOf } from './levelStep';
import { HeroLevViewSkin } from './skins';

/**
 * The level tab of the hero screen: level, phase and skills of a hero, with the button that levels it up. At the
 * highest level of a phase, the button opens the next phase, or the screen where the player gets what the next phase
 * requires: see `UpType`.
 */
export class HeroLevView extends skinned(EUIView_T, HeroLevViewSkin) implements HeroLevTab {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;
  $_upType: UpType = UpType.NONE;
  $_needExp = 0;
  $_needCoin = 0;
  $_selfExp = 0;
  $_selfCoin = 0;
  $_sendAddLev = 1;
  private action: EUIButton | null = null;

  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.showTalents, this.$_btnTfBack);
    this.showAction(false);
    if (!this.$_isSelf) return;
    this.action = this.repeatingButton(this.f_clickLevUp, this.$_btnBack, this.$_btnLabel);
    this.action.f_redImg = this.$_btnRed;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtDesc1, EventType.TOUCH_TAP, this.showTalents);
    this.f_addE(this.$_txtDesc2, EventType.TOUCH_TAP, this.showTalents);
  }

  f_setData(hero: ItemsModelInfo | null): void {
    this.$_info = hero;
    this.drawLater(this.drawHero);
    // Update the button at once, because the guide checks what it does.
    this.f_repaint();
  }
  f_onItemUpd(): void {}
  f_onHeroUpd(): void {}
  f_isLevUpState(): boolean {
    return this.$_upType === UpType.LEVEL;
  }
  get f_btnBack(): DisplayObject {
    return this.$_btnBack;
  }

  // Drawing

  private drawHero(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card) return;
    const cap = levelCapOf(hero, card);
    this.$_txtLev1.text = word('heroIV202');
    this.$_txtLev2.text = this.$_isSelf ? `${hero.f_level}/${cap}` : `${hero.f_level}`;
    this.$_maxLevImg.visible = this.$_isSelf && hero.f_level >= cap;
    this.$_phaseLayer.hero = hero;
    this.$_locationImg.source = HeroConst.f_locationSource(card.$_location);
    this.$_txtSkill2.text = card.f_locationName;
    this.drawSkills(hero, card);
    this.drawTalents(hero, card);
    if (this.$_isSelf) this.drawAction(hero, card);
  }
  private drawSkills(hero: ItemsModelInfo, card: CardConfigCVO): void {
    const skills = [card.f_getNormalSkill(), card.f_getAngerSkill(), card.f_getCombineSkill()];
    const labels = [this.$_iconLabel1, this.$_iconLabel2, this.$_iconLabel3];
    for (const [i, icon] of [this.$_iconBack1, this.$_iconBack2, this.$_iconBack3].entries()) {
      icon.hero = hero;
      icon.skill = skills[i];
      icon.visible = !!skills[i];
      labels[i].visible = !!skills[i];
    }
    this.$_iconBack3.gray = !this.$_model.f_isCombineSkillActive(hero);
  }
  private drawTalents({ f_phase: phase }: ItemsModelInfo, card: CardConfigCVO): void {
    const count = card.f_passiveSkillActiveCnt(phase);
    this.$_txtTfCnt.text = `${count}`;
    this.$_txtDesc1.text = word('heroIV226', count);
    const id = card.$_passiveSkill[phase];
    const next = id ? GameManager.cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
    this.$_txtDesc2.visible = !id || !!next;
    this.$_txtDesc2.html = next ? word('heroIV227') + next.f_getDesc(card) : word('heroIV237');
  }

  private showAction(isShown: boolean): void {
    for (const part of [this.$_btnBack, this.$_btnLabel]) part.visible = isShown;
    if (!isShown) this.$_btnRed.visible = false;
    this.showCosts(false);
  }
  private showCosts(isShown: boolean): void {
    for (const part of [this.$_iconImg1, this.$_iconImg2, this.$_iconTxt1, this.$_iconTxt2]) part.visible = isShown;
  }
  private drawAction(hero: ItemsModelInfo, card: CardConfigCVO): void {
    this.$_needExp = 0;
    this.$_needCoin = 0;
    this.$_selfExp = 0;
    this.$_selfCoin = 0;
    this.$_upType = upTypeOf(hero, card);
    this.showAction(this.$_upType !== UpType.NONE);
    switch (this.$_upType) {
      case UpType.LEVEL:
        this.drawLevels(hero, card);
        return;
      case UpType.PHASE:
        this.$_btnLabel.text = word('heroIV204');
        this.$_btnRed.visible = this.$_model.f_isCanPhase(hero, false);
        break;
      case UpType.STAR:
        this.$_btnLabel.text = word('heroIV217');
        this.$_btnRed.visible = this.$_model.f_isCanTupo(hero, false);
        break;
      case UpType.GOAL:
        this.$_btnLabel.text = word('heroIV256');
        this.$_btnRed.visible = models.f_getAimTask().f_isCanUp();
    }
    this.continueGuide();
  }
  private drawLevels(hero: ItemsModelInfo, card: CardConfigCVO): void {
    const role = models.$_role;
    this.$_selfExp = role?.f_heroExp ?? 0;
    this.$_selfCoin = role?.f_coin ?? 0;
    this.$_sendAddLev = levelsPerRequest(hero);
    const step = levelStep(hero, card, { exp: this.$_selfExp, coin: this.$_selfCoin });
    this.$_needExp = step.exp;
    this.$_needCoin = step.coin;
    this.$_btnLabel.text = word('heroIV203', step.count);
    this.$_btnRed.visible = step.canPay;
    this.showCosts(true);
    const color = (isEnough: boolean) => (isEnough ? GameColor.$_DEF : GameColor.$_RED);
    this.$_iconTxt1.text = `${step.exp}`;
    this.$_iconTxt1.textColor = color(this.$_selfExp >= step.exp);
    this.$_iconTxt2.text = `${step.coin}`;
    this.$_iconTxt2.textColor = color(this.$_selfCoin >= step.coin);
  }
  /** If the guide is just explaining how to level up a hero, continues with its next step and returns true. */
  private continueGuide(): boolean {
    const guide = models.f_getGuide();
    const isGuiding = guide.f_isGuiding(GuideConst.$_TYPE_HERO_LEV);
    if (isGuiding) guide.f_continueGuide(GuideConst.$_TYPE_HERO_LEV);
    return isGuiding;
  }

  // Taps

  /**
   * Does what the button says. While the player holds the button, this is called repeatedly with `long` set to true.
   */
  f_clickLevUp(long: boolean): void {
    const { $_info: hero } = this;
    if (!hero) return;
    models.f_getMainlineTask().f_hideView();
    if (this.$_upType === UpType.LEVEL) {
      this.levelUp(hero);
      return;
    }
    this.action?.f_stopLongClick();
    if (this.$_upType === UpType.PHASE) {
      if (!long) open(ViewId.HERO_PHASE, hero);
    } else if (this.$_upType === UpType.STAR) this.openStarTab();
    else if (this.$_upType === UpType.GOAL) goTo(ViewId.AIM_TASK);
  }
  private levelUp(hero: ItemsModelInfo): void {
    if (isPending(HeroUpLevCMD)) return;
    const isGuided = this.continueGuide();
    if (!this.$_model.f_isCanLevUp(hero, !isGuided)) {
      this.action?.f_stopLongClick();
      return;
    }
    controls.$_hero.f_upLev(hero.id, this.$_sendAddLev);
  }
  private openStarTab(): void {
    const { $_view } = Manager_T;
    type Screen = NonNullable<ReturnType<typeof $_view.f_getView>> & { f_setTabType(tab: number): void };
    const screen = $_view.f_getView<Screen>($_view.f_isOpenning(ViewId.HERO) ? ViewId.HERO : ViewId.HERO2);
    screen?.f_setTabType(HeroViewConst.$_TAB_STAR);
  }
  private showTalents(): void {
    if (this.$_info) open(ViewId.HERO_TF_ATTR, this.$_info);
  }

  override f_dispose(): void {
    this.$_info = null;
    this.action = null;
    super.f_dispose();
  }
}
