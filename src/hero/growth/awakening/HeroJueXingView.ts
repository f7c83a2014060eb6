import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, Label, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import { AttrVO } from '../../attributes/AttrVO';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { HeroJueXingInfo } from '../../lineup/IHeroModel';
import { HeroJueXingCMD } from '../../lineup/messages';
import type { HeroTabView } from '../../screens/heroTabs';
import { HeroJueXingViewSkin } from './skins';

const { $_ack_Add, $_hp_Add, $_phy_Def_Add, $_mag_Def_Add } = AttrType;
const RATES = [$_ack_Add, $_hp_Add, $_phy_Def_Add, $_mag_Def_Add];
const BASES = AttrType.$_ATTR_PER_BASE_LIST;
/** Top, height and centre of the spirit. */
const SPIRIT = { top: 40, height: 130, x: 360, y: 114 };
const BUTTON_Y = 478;
/** Milliseconds between two presses while the button is held. */
const HOLD = 500;
/** Milliseconds between two automatic presses. */
const GO_ON = 1000;
/** Maximum time in milliseconds during which presses are ignored because a question is open. */
const ALERT = 1000;
/** Minimum number of seconds between two hints that the button can be held. */
const HINT_INTERVAL = 3;

interface Press {
  position: number;
  hero: ItemsModelInfo;
  isTen: boolean;
}

/**
 * Awakening of a battle position, for the hero that stands there. Each press waits for the response to the previous
 * one.
 */
export class HeroJueXingView extends skinned(EUIView_T, HeroJueXingViewSkin) implements HeroTabView {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;
  $_oldAttrVO: AttrVO | null = null;
  private isTen = false;
  private goesOn = false;
  private isRunning = false;
  private isAsking = false;
  private lastTap = 0;
  private action: EUIButton | null = null;
  /** Hero for whose position the last request was sent. */
  private pressed: ItemsModelInfo | null = null;
  /** Hero whose position has reached a new level. It is not redrawn until the level has been announced. */
  private levelledHero: ItemsModelInfo | null = null;
  /** The light of a press is still flying to the spirit. */
  private isFlying = false;
  /** The last press has not brought any progress yet. */
  private isResultPending = false;
  private passing: Set<Animation_T> = new Set();

  private get table() {
    return GameManager.cvo.f_getHeroJueXing();
  }
  private recordOf({ pos, $_heroJueXingLv, $_heroJuexingValue }: ItemsModelInfo): HeroJueXingInfo {
    if (this.$_isSelf) return models.f_hero.f_getJueXingData(pos);
    return { $_pos: pos, lv: $_heroJueXingLv, $_num: $_heroJuexingValue };
  }

  override f_configUI(): void {
    super.f_configUI();
    const own = [this.$_goOnImg, this.$_goOnTxt, this.$_tenImg, this.$_tenTxt, this.$_btnBack, this.$_btnLabel];
    for (const part of [...own, this.$_costImg, this.$_costTxt, this.$_descTxt]) part.visible = this.$_isSelf;
    if (!this.$_isSelf) return;
    const step = (isHeld: boolean) => (isHeld ? this.press(true) : this.tap());
    this.action = this.repeatingButton(step, this.$_btnBack, this.$_btnLabel);
    this.action.$_longSpeed = HOLD;
    this.button(this.switchGoOn, this.$_goOnImg).f_exClickDisplay = this.$_goOnTxt;
    this.button(this.switchTen, this.$_tenImg).f_exClickDisplay = this.$_tenTxt;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (!this.$_isSelf) return;
    const team = models.f_hero;
    this.followHoldings(this.drawCost);
    this.f_addE(team, HeroEvent.$_TIP_CHANGE, this.stop);
    this.follow(team, [HeroEvent.$_JUEXING_UPDATE], this.drawHero);
    this.f_addE(team, HeroEvent.$_JUEXING_SUCCESS, this.f_juexingSuccess);
    this.f_addE(team, HeroEvent.$_JUEXING_VALUE_UPDATE, this.showGained);
    this.f_addE(this.$_costClick, EventType.TOUCH_TAP, () => FloatMsg.f_show(this.table.f_costGain.f_colorName));
  }
  f_setData(hero: ItemsModelInfo | null): void {
    if (hero?.pos !== this.$_info?.pos) this.stop();
    this.$_info = hero;
    if (this.levelledHero && this.levelledHero !== hero) {
      Tween.removeTweens(this);
      this.touchChildren = true;
      this.announceLevel();
    }
    if (this.$_isSelf) models.f_hero.f_checkJuexingRed();
    this.drawLater(this.drawHero);
  }

  // Drawing

  private drawHero(): void {
    const { $_info: hero, table } = this;
    if (!hero || this.levelledHero === hero) return;
    const { lv, $_num } = this.recordOf(hero);
    const isLast = lv >= table.f_getMaxLv(hero.pos);
    const needed = table.f_getNext(hero.pos, lv)?.$_maxNum || 1;
    const hasNext = this.$_isSelf && !isLast;
    this.$_numTxt.text = isLast ? word('heroIV267') : word('heroIV266', $_num, needed);
    this.$_levTxt.text = `${word('heroIV265')} ${lv}${hasNext ? ` → ${lv + 1}` : ''}`;
    this.$_descTxt.text = isLast ? '' : table.f_getDesc(Math.floor(($_num / needed) * 100));
    this.drawSpirit(isLast ? 1 : Math.min(1, $_num / needed));
    this.drawRates(hero.pos, lv, hasNext);
    if (!this.$_isSelf) return;
    this.$_btnLabel.source = isLast ? 'label_btn2_ymj_png' : 'label_btn_juexin_png';
    this.action?.f_setEnable(!isLast);
    this.$_btnRed.visible = !isLast && !!models.f_hero.$_juexingRed[hero.pos];
    this.drawCost();
  }
  private drawSpirit(way: number): void {
    const y = SPIRIT.top + SPIRIT.height * (1 - way);
    this.$_manMask.y = y;
    this.$_surface.y = y;
    this.$_surface.visible = way > 0 && way < 1;
  }
  /** Returns the sum of the attributes of all levels up to `level`. */
  private sum(position: number, level: number): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (let lv = 1; lv <= level; lv++) sum.f_addAttrVO(this.table.f_getCVO(position, lv)?.$_attrAdd);
    return sum;
  }
  private drawRates(position: number, level: number, hasNext: boolean): void {
    const [now, upgraded] = [this.sum(position, level), this.sum(position, level + 1)];
    const steps = RATES.map((id) => ({
      now: `${GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? ''} ${now.f_getValueShowStr(id)}`,
      next: hasNext ? upgraded.f_getValueShowStr(id) : null,
    }));
    this.$_attrSteps.show(steps);
    now.f_pool();
    upgraded.f_pool();
  }
  private costOf({ position, isTen }: Omit<Press, 'hero'>): GainLossVO {
    const cost = this.table.f_costGain;
    const { lv } = models.f_hero.f_getJueXingData(position);
    cost.num = this.table.f_getCostOnce(position, lv) * (isTen ? 10 : 1);
    return cost;
  }
  private drawCost(): void {
    const { $_info: hero } = this;
    if (!hero || !this.$_isSelf) return;
    const cost = this.costOf({ position: hero.pos, isTen: this.isTen });
    const isLast = models.f_hero.f_getJueXingData(hero.pos).lv >= this.table.f_getMaxLv(hero.pos);
    this.$_costImg.visible = !isLast;
    this.$_costTxt.visible = !isLast;
    this.$_costImg.item = cost.cvo;
    this.$_costTxt.html = GainLossVO.f_getLossLabelTxt(cost, GameColor.$_GREEN3);
    this.$_goOnImg.source = checkBoxPicture(this.goesOn);
    this.$_tenImg.source = checkBoxPicture(this.isTen);
  }

  // Presses

  private switchGoOn(): void {
    this.goesOn = !this.goesOn;
    this.stop();
    this.drawCost();
  }
  private switchTen(): void {
    this.isTen = !this.isTen;
    this.drawCost();
  }
  private tap(): void {
    if (this.isRunning) this.stop();
    else if (this.goesOn) this.run();
    else {
      const now = serverSeconds();
      if (!this.lastTap || now - this.lastTap > HINT_INTERVAL) FloatMsg.f_show(word('heroIV271'));
      this.lastTap = now;
      this.press(false);
    }
  }
  private run(): void {
    this.isRunning = true;
    Manager_T.$_render.f_add(this.goOn, this, GO_ON);
    this.press(false);
  }
  private goOn(): void {
    const isRefused = this.isResultPending && !isPending(HeroJueXingCMD);
    if (Manager_T.$_view.f_topViewID !== ViewId.HERO || !this.visible || isRefused) this.stop();
    else this.press(false);
  }
  private stop(): void {
    this.isRunning = false;
    Manager_T.$_render.f_remove(this.goOn, this);
  }
  private press(long: boolean): void {
    const { $_info: hero } = this;
    if (!hero?.pos || !this.$_isSelf || this.isAsking || this.isFlying || isPending(HeroJueXingCMD)) return;
    const press = { position: hero.pos, hero, isTen: this.isTen };
    if (models.f_hero.f_getJueXingData(hero.pos).lv >= this.table.f_getMaxLv(hero.pos)) {
      FloatMsg.f_show(word('heroIV267'));
      return;
    }
    const cost = this.costOf(press);
    const price = this.table.f_costGold;
    if (cost.f_isEnough(!price.num)) {
      this.f_send(press);
      return;
    }
    const lacking = cost.num - cost.f_selfCount;
    const gold = new GainLossVO(`gold,${lacking * price.num}`);
    if (price.num && models.f_hero.$_jueXingCostTips) {
      this.pay(press, gold);
      return;
    }
    const wasRunning = this.isRunning;
    this.stop();
    if (long) this.action?.f_stopLongClick();
    if (price.num) this.askForGold(press, cost, gold, wasRunning && !long);
  }
  private askForGold(press: Press, cost: GainLossVO, gold: GainLossVO, wasRunning: boolean): void {
    const free = () => {
      this.isAsking = false;
    };
    this.isAsking = true;
    Manager_T.$_render.f_add(free, this, ALERT, 1);
    const text = word(
      'heroIV278',
      cost.f_colorName,
      HtmlUtil_T.f_addColorTag(cost.num, GameColor.$_RED),
      `${gold.f_colorName}${HtmlUtil_T.f_addColorTag(`*${gold.num}`, GameColor.$_GREEN)}`,
      GameUtil.f_numToChina(press.isTen ? 10 : 1),
    );
    const yes = (isChecked: boolean) => {
      free();
      // The player may have selected another hero or closed the tab in the meantime.
      if (this.$_info?.pos !== press.position) return;
      models.f_hero.$_jueXingCostTips = isChecked;
      if (!this.pay(press, gold) || !wasRunning) return;
      this.isRunning = true;
      Manager_T.$_render.f_add(this.goOn, this, GO_ON);
    };
    const { YES, NO, $_CHECK } = AlertPanel;
    AlertPanel.f_show(text, this, yes, free, YES | NO | $_CHECK).f_setCheckPoint(
      undefined,
      undefined,
      word('commonIV134'),
    );
  }
  private pay(press: Press, gold: GainLossVO): boolean {
    const canPay = gold.f_isEnough(true);
    if (canPay) this.f_send(press);
    else this.stop();
    return canPay;
  }
  /** Lets the light fly from the button to the spirit, then sends the request. */
  private f_send({ position, hero, isTen }: Press): void {
    this.isFlying = true;
    // Also move the button for automatic presses.
    const { action } = this;
    action?.f_setOffset(true);
    const light = this.play('juese_juexing_useStart', BUTTON_Y);
    Tween.get(light)
      .wait(200)
      .to({ y: BUTTON_Y + 5 }, 250)
      .to({ y: SPIRIT.y }, 200);
    Tween.get(this)
      .wait(200)
      .call(() => action?.f_setOffset(false))
      .wait(450)
      .call(() => {
        this.isFlying = false;
        this.pressed = hero;
        this.keepAttributes(hero);
        controls.$_hero.f_juexing(position, isTen);
        this.isResultPending = true;
        this.play('juese_juexing_useEnd', SPIRIT.y);
      });
  }
  /** Remembers the attributes before the response. */
  private keepAttributes(hero: ItemsModelInfo): void {
    const old = Manager_T.$_pool.f_create(AttrVO);
    old.f_addList(BASES.map((id) => [id, hero.f_getAttr(id)]));
    this.$_oldAttrVO = this.own(old, this.$_oldAttrVO);
  }
  private play(name: string, y: number): Animation_T {
    const effect = GameManager.$_animation.f_createEffect(name, false);
    effect.f_move(SPIRIT.x, y);
    effect.f_setPlayCompleteFun(() => this.dropEffect(effect), this);
    this.$_effLayer.addChild(effect.f_layers[0]);
    this.passing.add(effect);
    return effect;
  }
  private dropEffect(effect: Animation_T): void {
    Tween.removeTweens(effect);
    if (this.passing.delete(effect)) effect.f_pool();
  }

  // Response

  private showGained([gained]: [number]): void {
    this.isResultPending = gained <= 0;
    if (this.isResultPending) return;
    const tip = new Label();
    Object.assign(tip, { size: 24, bold: true, textColor: GameColor.$_GREEN3, width: 300, textAlign: 'center' });
    Object.assign(tip, { text: word('heroIV270', gained), x: SPIRIT.x - 150, y: 120 });
    this.$_effLayer.addChild(tip);
    Tween.get(tip)
      .to({ y: 80 }, 500)
      .wait(500)
      .call(() => tip.removeFromParent());
  }
  f_juexingSuccess(): void {
    this.isResultPending = false;
    const hero = this.pressed ?? this.$_info;
    this.action?.f_stopLongClick();
    this.stop();
    if (!hero) return;
    this.levelledHero = hero;
    if (hero !== this.$_info || !this.visible) {
      this.announceLevel();
      return;
    }
    this.$_descTxt.text = '';
    this.touchChildren = false;
    this.drawSpirit(1);
    this.play('juese_juexing_upEnd', SPIRIT.y);
    Tween.get(this.$_manLayer).wait(800).to({ alpha: 0, scaleX: 0, scaleY: 0 }, 400);
    Tween.get(this)
      .wait(500)
      .call(() => {
        const light = this.play('juese_juexing_upStart', SPIRIT.y);
        light.scaleX = 0.3;
        light.scaleY = 0.3;
        Tween.get(light)
          .to({ scaleX: 1, scaleY: 1 }, 400)
          .wait(300)
          .to({ y: SPIRIT.y + 50 }, 300)
          .to({ y: SPIRIT.y - 170 }, 150);
      })
      .wait(1200)
      .call(() => models.f_hero.raise(HeroEvent.$_DRAGON_ALPHA))
      .wait(350)
      .call(() => this.announceLevel())
      .wait(1450)
      .call(() => {
        this.touchChildren = true;
      });
  }
  /** Opens the announcement of the new level, which also causes the tab to be redrawn. */
  private announceLevel(): void {
    const { levelledHero: hero, $_manLayer: spirit } = this;
    this.levelledHero = null;
    Tween.removeTweens(spirit);
    Object.assign(spirit, { alpha: 1, scaleX: 1, scaleY: 1 });
    if (hero) open(ViewId.HERO_JUE_XING_SUCC, hero, this.$_oldAttrVO?.f_clone());
  }

  override f_dispose(): void {
    this.stop();
    Tween.removeTweens(this);
    if (this.$_manLayer) Tween.removeTweens(this.$_manLayer);
    for (const effect of this.passing) this.dropEffect(effect);
    this.$_info = null;
    this.action = null;
    super.f_dispose();
  }
}
