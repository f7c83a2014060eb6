import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { timeLeft } from '../../../core/role/timeLeft';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type Image, skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { ZhuanshiKhViewSkin } from '../skins';
import { ZhuanshiKhEvent } from '../ZhuanshiKhModel';

const DIGITS = 5;
const MAX_PRIZE = 10 ** DIGITS - 1;
/** Offset from the top left corner of a digit to the center of its rolling animation. */
const DIGIT_CENTER = [35, 42] as const;
/** Milliseconds until the first digit stops. */
const FIRST_DIGIT_DELAY = 1000;
/** Milliseconds from the stop of one digit to that of the next one. */
const DIGIT_DELAY = 300;
/** Pixels by which the label moves down with the pressed button. */
const PRESSED_OFFSET = 7;

const model = () => models.f_getZhuanshiKh();

/** Page of the diamond carnival. */
export class ZhuanshiKhView extends skinned(EUIView_T, ZhuanshiKhViewSkin) {
  declare private spinButton: EUIButton;
  /** Diamonds that the digits show: the prize of the last spin. */
  private prize = 0;
  /** Rolling digits, from left to right. */
  private rollingDigits: Animation_T[] = [];
  private isRolling = false;

  private get digits(): Image[] {
    return [this.$_num0, this.$_num1, this.$_num2, this.$_num3, this.$_num4];
  }

  override f_configUI(): void {
    super.f_configUI();
    model().$_isFirstLogin = false;
    model().updateReds();
    this.spinButton = this.button(this.f_onSpin, this.$_btnBack, this.$_btnLabel, this.$_btnCost);
    this.spinButton.f_setDownStyle(0, 'source', 'zskh_btn1_png', 'zskh_btn2_png');
    this.spinButton.f_setDisplayOffset(0, 0, 0);
    for (const part of [1, 2]) this.spinButton.f_setDisplayOffset(part, 0, PRESSED_OFFSET);
    this.button(() => explain(word('zhuanshiKhIV7'), true), this.$_help);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], this.draw);
    this.follow(model(), [ZhuanshiKhEvent.$_UPD_INFO], this.draw);
    // Disable the button at once. A tap before the next frame would spin again, and the digits would never stop.
    this.f_addE(model(), ZhuanshiKhEvent.$_ZHUAN_GAIN, this.draw);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_GOLD], this.draw);
    this.every(1000, this.drawTime);
  }

  private drawTime(): void {
    this.$_time.text = word('zhuanshiKhIV5', timeLeft(model().$_endTs));
  }
  private draw(): void {
    if (this.isRolling) return;
    if (!model().$_actId) {
      controls.map.f_showMain();
      Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
      return;
    }
    this.drawTime();
    const { f_next: next, f_unlocked, $_count, f_loss } = model();
    const { count } = f_unlocked;
    // `$_count` includes the spins of earlier days, but only today's recharges unlock spins. So the player may have
    // used more spins than are unlocked today.
    const locked = count < $_count ? next : f_unlocked.locked;
    const spinsLeft = Math.max(0, count - $_count);
    this.$_des.visible = !spinsLeft;
    if (next && locked) {
      // Even the cheapest offer unlocks the first spin that requires a recharge.
      const isAnyRechargeEnough = model().f_spin(locked.$_count - 1)?.$_chargeGold === 0;
      const missing = locked.$_chargeGold - models.f_getCharge().$_dailyGold;
      this.$_des.html = isAnyRechargeEnough ? word('zhuanshiKhIV1') : word('zhuanshiKhIV2', missing);
    } else this.$_des.html = word('zhuanshiKhIV3');
    this.$_money.visible = spinsLeft > 0;
    this.$_moneyTxt.text = `${next?.$_showGold ?? 0}`;
    const [cost] = f_loss;
    this.$_btnCost.text = `${cost?.num ?? 0}`;
    this.$_btnCost.textColor = !cost || cost.f_isEnough() ? 0xffffff : GameColor.$_RED;
    this.$_countTxt.html = word(
      'zhuanshiKhIV4',
      spinsLeft ? HtmlUtil_T.f_addColorTag(`${spinsLeft}`, GameColor.$_GREEN3) : spinsLeft,
    );

    const won = model().f_takePrize();
    if (won) this.prize = won;
    for (const [i, digit] of `${Math.min(MAX_PRIZE, this.prize)}`.padStart(DIGITS, '0').split('').entries()) {
      this.digits[i].source = `nums_zskh_${digit}_png`;
    }
    if (won) this.startRolling();
  }

  // The digits of the prize stop one by one, from right to left

  private startRolling(): void {
    this.isRolling = true;
    this.spinButton.f_setEnable(false);
    this.$_shine.effect = 'zskh_eff_sanguang';
    this.rollingDigits = this.digits.map((digit, i) => {
      digit.visible = false;
      const effect = GameManager.$_animation.f_createEffect('zskh_eff_num', false);
      effect.f_move(digit.x + DIGIT_CENTER[0], digit.y + DIGIT_CENTER[1]);
      // Each digit starts at a different frame of the animation.
      effect.f_gotoAndPlay(1 + i);
      return this.addOwned(effect, this.$_rolls);
    });
    Manager_T.$_render.f_add(this.stopNextDigit, this, FIRST_DIGIT_DELAY, 1);
  }
  private stopNextDigit(): void {
    const last = this.rollingDigits.pop();
    if (last) {
      this.own(null, last);
      this.digits[this.rollingDigits.length].visible = true;
    }
    if (this.rollingDigits.length) {
      Manager_T.$_render.f_add(this.stopNextDigit, this, DIGIT_DELAY, 1, null, true);
      return;
    }
    this.isRolling = false;
    this.spinButton.f_setEnable(true);
    this.$_shine.effect = '';
    Manager_T.$_render.f_add(this.showPrize, this, DIGIT_DELAY, 1);
    this.draw();
  }
  private showPrize(): void {
    open(ViewId.GONG_XI_HUO_DE, [[MoneyConst.$_ITEM_GOLD, this.prize]]);
  }

  private f_onSpin(): void {
    const { f_hasCount, f_next, f_loss, $_actId } = model();
    if (f_hasCount) {
      if (GainLossVO.f_isAllEnough(f_loss, true, true)) controls.$_activity.f_zhuanshiKfGain($_actId);
    } else if (f_next) {
      FloatMsg.f_show(word('zhuanshiKhIV6'));
      controls.$_money.f_showGoldTips(word('zhuanshiKhIV10'));
    } else FloatMsg.f_show(word('zhuanshiKhIV9'));
  }

  override f_dispose(): void {
    Manager_T.$_render.f_removeAll(this);
    super.f_dispose();
  }
}
