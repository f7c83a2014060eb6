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
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import { AttrVO } from '../../attributes/AttrVO';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { HeroJueXingInfo } from '../../lineup/IHeroModel';
import { HeroJueXingCMD } from '../../lineup/messages';
import type { HeroTabView } from '../../screens/heroTabs';
import { HeroJueXingViewSkin } from './skins';

const { $_ack_Add, $_hp_Add, $_phy_Def_Add, $_mag_Def_Add } = AttrType;
/** Percentage attributes that awakening adds. */
const ADDED_ATTRIBUTES = [$_ack_Add, $_hp_Add, $_phy_Def_Add, $_mag_Def_Add];
/** Attributes that these percentages raise. */
const RAISED_ATTRIBUTES = AttrType.$_ATTR_PER_BASE_LIST;
/** The figure that fills up with the progress: its top, its height, and its centre (`x`, `y`). */
const FIGURE = { top: 40, height: 130, x: 360, y: 114 };
const BUTTON_Y = 478;
/** Milliseconds between two presses while the player holds the button. */
const HOLD_INTERVAL = 500;
/** Milliseconds between two automatic presses. */
const AUTO_INTERVAL = 1000;
/** Time in milliseconds after which the question whether to pay with diamonds may open again without an answer. */
const QUESTION_TIME = 1000;
/**
 * A tap shows the hint that the player can also hold the button. If he taps again within this many seconds, the hint is
 * not repeated.
 */
const HINT_PAUSE = 3;

/** A press of the button, which awakens a position once or ten times. */
interface Press {
  position: number;
  hero: ItemsModelInfo;
  isTenfold: boolean;
}

/**
 * Tab of the hero screen that awakens the battle position of the selected hero. Each press of the button costs items
 * and brings some progress. The player can also let the tab press the button automatically, once per second. A press is
 * ignored until the server has answered the previous one.
 */
export class HeroJueXingView extends skinned(EUIView_T, HeroJueXingViewSkin) implements HeroTabView {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;
  $_oldAttrVO: AttrVO | null = null;
  /** Whether the player has ticked the box for ten awakenings at once. */
  private isTenfold = false;
  /** Whether the player has ticked the box for automatic presses. A tap on the button then starts or stops them. */
  private isAutomatic = false;
  /** Whether automatic presses are running. */
  private isRunning = false;
  /** Whether the question to pay with diamonds counts as open: see `QUESTION_TIME`. */
  private isAsking = false;
  /** Server time of the last tap, in seconds. */
  private lastTap = 0;
  private action: EUIButton | null = null;
  /** Hero for whose position the last request was sent. */
  private requestedHero: ItemsModelInfo | null = null;
  /** Hero whose position has reached a new level. The tab does not redraw it until the level has been announced. */
  private levelledHero: ItemsModelInfo | null = null;
  /** Whether the light of a press is still flying to the figure. The request is sent when it arrives. */
  private isFlying = false;
  private playingEffects: Set<Animation_T> = new Set();

  private get table() {
    return GameManager.cvo.f_getHeroJueXing();
  }
  private progressOf({ pos, $_heroJueXingLv, $_heroJuexingValue }: ItemsModelInfo): HeroJueXingInfo {
    if (this.$_isSelf) return models.f_hero.f_getJueXingData(pos);
    return { $_pos: pos, lv: $_heroJueXingLv, $_num: $_heroJuexingValue };
  }

  override f_configUI(): void {
    super.f_configUI();
    const buttons = [this.$_goOnImg, this.$_goOnTxt, this.$_tenImg, this.$_tenTxt, this.$_btnBack, this.$_btnLabel];
    for (const part of [...buttons, this.$_costImg, this.$_costTxt, this.$_descTxt]) part.visible = this.$_isSelf;
    if (!this.$_isSelf) return;
    const act = (isHeld: boolean) => (isHeld ? this.press(true) : this.tap());
    this.action = this.repeatingButton(act, this.$_btnBack, this.$_btnLabel);
    this.action.$_longSpeed = HOLD_INTERVAL;
    this.button(this.toggleAutomatic, this.$_goOnImg).f_exClickDisplay = this.$_goOnTxt;
    this.button(this.toggleTenfold, this.$_tenImg).f_exClickDisplay = this.$_tenTxt;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (!this.$_isSelf) return;
    const team = models.f_hero;
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.drawCost);
    // Stop the automatic presses when a tip opens or closes.
    this.f_addE(team, HeroEvent.$_TIP_CHANGE, this.stop);
    this.follow(team, [HeroEvent.$_JUEXING_UPDATE, HeroEvent.$_JUEXING_RED], this.drawHero);
    this.f_addE(team, HeroEvent.$_JUEXING_SUCCESS, this.f_juexingSuccess);
    this.f_addE(team, HeroEvent.$_JUEXING_VALUE_UPDATE, this.showGained);
    this.f_addE(this.$_costClick, EventType.TOUCH_TAP, () => FloatMsg.f_show(this.table.f_costGain.f_name));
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
    const { lv, $_num } = this.progressOf(hero);
    const isLast = lv >= table.f_getMaxLv(hero.pos);
    const needed = table.f_getNext(hero.pos, lv)?.$_maxNum || 1;
    const hasNext = this.$_isSelf && !isLast;
    this.$_numTxt.text = isLast ? word('heroIV267') : word('heroIV266', $_num, needed);
    this.$_levTxt.text = `${word('heroIV265')} ${lv}${hasNext ? ` → ${lv + 1}` : ''}`;
    this.$_descTxt.text = isLast ? '' : table.f_getDesc(Math.floor(($_num / needed) * 100));
    this.drawFigure(isLast ? 1 : Math.min(1, $_num / needed));
    this.drawAttributes(hero.pos, lv, hasNext);
    if (!this.$_isSelf) return;
    this.$_btnLabel.source = isLast ? 'label_btn2_ymj_png' : 'label_btn_juexin_png';
    this.action?.f_setEnable(!isLast);
    this.$_btnRed.visible = !isLast && !!models.f_hero.$_juexingRed[hero.pos];
    this.drawCost();
  }
  /** `progress` is 0 to 1. */
  private drawFigure(progress: number): void {
    const y = FIGURE.top + FIGURE.height * (1 - progress);
    this.$_manMask.y = y;
    this.$_surface.y = y;
    this.$_surface.visible = progress > 0 && progress < 1;
  }
  /** Returns the attributes that all levels up to `level` add. */
  private totalAttributes(position: number, level: number): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (let lv = 1; lv <= level; lv++) sum.f_addAttrVO(this.table.f_getCVO(position, lv)?.$_attrAdd);
    return sum;
  }
  private drawAttributes(position: number, level: number, hasNext: boolean): void {
    const [now, upgraded] = [this.totalAttributes(position, level), this.totalAttributes(position, level + 1)];
    const steps = ADDED_ATTRIBUTES.map((id) => ({
      now: `${GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? ''} ${now.f_getValueShowStr(id)}`,
      next: hasNext ? upgraded.f_getValueShowStr(id) : null,
    }));
    this.$_attrSteps.show(steps);
    now.f_pool();
    upgraded.f_pool();
  }
  private costOf({ position, isTenfold }: Omit<Press, 'hero'>): GainLossVO {
    const cost = this.table.f_costGain;
    const { lv } = models.f_hero.f_getJueXingData(position);
    cost.num = this.table.f_getCostOnce(position, lv) * (isTenfold ? 10 : 1);
    return cost;
  }
  private drawCost(): void {
    const { $_info: hero } = this;
    if (!hero || !this.$_isSelf) return;
    const cost = this.costOf({ position: hero.pos, isTenfold: this.isTenfold });
    const isLast = models.f_hero.f_getJueXingData(hero.pos).lv >= this.table.f_getMaxLv(hero.pos);
    this.$_costImg.visible = !isLast;
    this.$_costClick.visible = !isLast;
    this.$_costTxt.visible = !isLast;
    this.$_costImg.item = cost.cvo;
    this.$_costTxt.html = GainLossVO.f_getLossLabelTxt(cost, GameColor.$_GREEN3);
    this.$_goOnImg.source = checkBoxPicture(this.isAutomatic);
    this.$_tenImg.source = checkBoxPicture(this.isTenfold);
  }

  // Presses

  private toggleAutomatic(): void {
    this.isAutomatic = !this.isAutomatic;
    this.stop();
    this.drawCost();
  }
  private toggleTenfold(): void {
    this.isTenfold = !this.isTenfold;
    this.drawCost();
  }
  /** Called when the player taps the button, but not while he holds it. */
  private tap(): void {
    if (this.isRunning) this.stop();
    else if (this.isAutomatic) {
      this.startAutomatic();
      this.press(false);
    } else this.press(false);
  }
  private startAutomatic(): void {
    this.isRunning = true;
    Manager_T.$_render.f_add(this.pressAutomatically, this, AUTO_INTERVAL);
  }
  private pressAutomatically(): void {
    if (Manager_T.$_view.f_topViewID !== ViewId.HERO || !this.visible) this.stop();
    else this.press(false);
  }
  /** Stops the automatic presses. */
  private stop(): void {
    this.isRunning = false;
    Manager_T.$_render.f_remove(this.pressAutomatically, this);
  }
  private press(long: boolean): void {
    const { $_info: hero } = this;
    if (!hero?.pos || !this.$_isSelf || this.isFlying || isPending(HeroJueXingCMD)) return;
    const press = { position: hero.pos, hero, isTenfold: this.isTenfold };
    if (models.f_hero.f_getJueXingData(hero.pos).lv >= this.table.f_getMaxLv(hero.pos)) {
      FloatMsg.f_show(word('heroIV267'));
      return;
    }
    const cost = this.costOf(press);
    const price = this.table.f_costGold;
    if (cost.f_isEnough(!price.num)) {
      if (!long && !this.isRunning) this.showHint();
      this.f_send(press);
      return;
    }
    const missing = cost.num - cost.f_selfCount;
    const gold = new GainLossVO(`gold,${missing * price.num}`);
    if (price.num && models.f_hero.$_jueXingCostTips) {
      this.pay(press, gold);
      return;
    }
    const wasRunning = this.isRunning;
    this.stop();
    if (long) this.action?.f_stopLongClick();
    if (price.num && !this.isAsking) this.askForGold(press, cost, gold, wasRunning && !long);
  }
  /** Asks whether to pay diamonds for the missing items. If the player agrees, automatic presses continue. */
  private askForGold(press: Press, cost: GainLossVO, gold: GainLossVO, wasRunning: boolean): void {
    const endQuestion = () => {
      this.isAsking = false;
    };
    this.isAsking = true;
    Manager_T.$_render.f_add(endQuestion, this, QUESTION_TIME, 1);
    const text = word(
      'heroIV278',
      cost.f_colorName,
      HtmlUtil_T.f_addColorTag(cost.num, GameColor.$_RED),
      `${gold.f_colorName}${HtmlUtil_T.f_addColorTag(`*${gold.num}`, GameColor.$_GREEN)}`,
      GameUtil.f_numToChina(press.isTenfold ? 10 : 1),
    );
    const yes = (isChecked: boolean) => {
      endQuestion();
      // The player may have selected another hero or closed the tab in the meantime.
      if (this.$_info?.pos !== press.position) return;
      models.f_hero.$_jueXingCostTips = isChecked;
      if (this.pay(press, gold) && wasRunning) this.startAutomatic();
    };
    const { YES, NO, $_CHECK } = AlertPanel;
    const panel = AlertPanel.f_show(text, this, yes, endQuestion, YES | NO | $_CHECK);
    panel.offerNotToAskAgain();
  }
  private pay(press: Press, gold: GainLossVO): boolean {
    const canPay = gold.f_isEnough(true);
    if (canPay) {
      this.showHint();
      this.f_send(press);
    } else {
      this.stop();
      // The question whether to buy diamonds has opened. Otherwise it would open again and again.
      this.action?.f_stopLongClick();
    }
    return canPay;
  }
  /** Tells the player that he can hold the button, unless he has tapped it a moment ago. */
  private showHint(): void {
    const now = serverSeconds();
    if (!this.lastTap || now - this.lastTap > HINT_PAUSE) FloatMsg.f_show(word('heroIV271'));
    this.lastTap = now;
  }
  /** Lets a light fly from the button to the figure, then sends the request. */
  private f_send({ position, hero, isTenfold }: Press): void {
    this.isFlying = true;
    // Show the button as pressed, because nobody touches it when it is pressed automatically.
    const { action } = this;
    action?.f_setOffset(true);
    this.light.play();
    Tween.get(this)
      .wait(200)
      .call(() => {
        action?.f_setOffset(false);
        const light = this.play('juese_juexing_useStart', BUTTON_Y);
        Tween.get(light)
          .to({ y: BUTTON_Y + 5 }, 300)
          .to({ y: FIGURE.y }, 200);
      })
      .wait(450)
      .call(() => {
        this.isFlying = false;
        this.requestedHero = hero;
        this.saveAttributes(hero);
        controls.$_hero.f_juexing(position, isTenfold);
        this.play('juese_juexing_useEnd', FIGURE.y);
      });
  }
  /** Saves the hero's present attributes, so that the announcement of a new level can show how they have changed. */
  private saveAttributes(hero: ItemsModelInfo): void {
    const old = Manager_T.$_pool.f_create(AttrVO);
    old.f_addList(RAISED_ATTRIBUTES.map((id) => [id, hero.f_getAttr(id)]));
    this.$_oldAttrVO = this.own(old, this.$_oldAttrVO);
  }
  private play(name: string, y: number): Animation_T {
    const effect = GameManager.$_animation.f_createEffect(name, false);
    effect.f_move(FIGURE.x, y);
    effect.f_setPlayCompleteFun(() => this.dropEffect(effect), this);
    this.$_effLayer.addChild(effect.f_layers[0]);
    this.playingEffects.add(effect);
    return effect;
  }
  private dropEffect(effect: Animation_T): void {
    Tween.removeTweens(effect);
    if (this.playingEffects.delete(effect)) effect.f_pool();
  }

  // Response

  private showGained([gained]: [number]): void {
    if (gained <= 0) return;
    const tip = new Label();
    Object.assign(tip, { size: 24, bold: true, textColor: GameColor.$_GREEN3, width: 300, textAlign: 'center' });
    Object.assign(tip, { text: word('heroIV270', gained), x: FIGURE.x - 150, y: 120 });
    this.$_effLayer.addChild(tip);
    Tween.get(tip)
      .to({ y: 80 }, 500)
      .wait(500)
      .call(() => tip.removeFromParent());
  }
  f_juexingSuccess(): void {
    const hero = this.requestedHero ?? this.$_info;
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
    this.drawFigure(1);
    this.play('juese_juexing_upEnd', FIGURE.y);
    Tween.get(this.$_manLayer).wait(800).to({ alpha: 0, scaleX: 0, scaleY: 0 }, 400);
    Tween.get(this)
      .wait(500)
      .call(() => {
        const light = this.play('juese_juexing_upStart', FIGURE.y);
        light.scaleX = 0.3;
        light.scaleY = 0.3;
        Tween.get(light)
          .to({ scaleX: 1, scaleY: 1 }, 400)
          .wait(300)
          .to({ y: FIGURE.y + 50 }, 300)
          .to({ y: FIGURE.y - 170 }, 150);
      })
      .wait(1200)
      // The hero screen now fades in the hero.
      .call(() => models.f_hero.raise(HeroEvent.$_DRAGON_ALPHA))
      .wait(350)
      .call(() => this.announceLevel())
      .wait(1450)
      .call(() => {
        this.touchChildren = true;
      });
  }
  /** Opens the window that announces the new level. That window raises an event, after which this tab is redrawn. */
  private announceLevel(): void {
    const { levelledHero: hero, $_manLayer: figure } = this;
    this.levelledHero = null;
    Tween.removeTweens(figure);
    Object.assign(figure, { alpha: 1, scaleX: 1, scaleY: 1 });
    if (hero) open(ViewId.HERO_JUE_XING_SUCC, hero, this.$_oldAttrVO?.f_clone());
  }

  override f_dispose(): void {
    this.stop();
    Tween.removeTweens(this);
    if (this.$_manLayer) Tween.removeTweens(this.$_manLayer);
    for (const effect of this.playingEffects) this.dropEffect(effect);
    this.$_info = null;
    this.action = null;
    super.f_dispose();
  }
}
