import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { YongzheBugViewSkin } from '../skins';
import type { YongzheExchangeCVO } from '../tables';
import { heldAndNeeded } from './YongzheExchangeItem';

/** Dialog in which the player chooses how often to make a trade. */
export class YongzheBuyView extends skinned(ScreenView, YongzheBugViewSkin) {
  readonly staysClosed = true;
  id = 0;
  /** Amount that the player receives for a single trade. */
  $_minChangeNum = 1;
  /** Amount that the player is going to receive. */
  $_buyNum = 0;

  private get trade(): YongzheExchangeCVO | undefined {
    return GameManager.cvo.f_getYongzheExchange().f_getInfo(this.id);
  }
  private get maxAmount(): number {
    return (this.trade?.f_most ?? 0) * this.$_minChangeNum;
  }

  override f_configUI(): void {
    super.f_configUI();
    const changeBy = (trades: number) => () => this.f_setNum(this.$_buyNum + trades * this.$_minChangeNum);
    this.button(changeBy(1), this.$_addBtn);
    this.button(changeBy(-1), this.$_decBtn);
    this.button(() => this.f_setNum(this.maxAmount), this.$_maxBtn);
    this.button(this.close, this.$_closeBtn);
    this.button(this.close, this.$_leftBtn, this.$_leftLabel);
    this.button(this.f_onConfirm, this.$_rightBtn, this.$_rightLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtItemAmountInput, EventType.FOCUS_OUT, this.f_onTyped);
  }
  f_setData(id: number): void {
    this.id = id;
    const { $_loss, $_gain } = this.trade ?? {};
    if (!$_loss || !$_gain) return;
    this.$_minChangeNum = $_gain.num;
    this.$_loss.item = $_loss.cvo;
    this.$_gain.item = $_gain.cvo;
    this.$_lossName.html = $_loss.f_colorName;
    this.$_gainName.html = $_gain.f_colorName;
    this.$_lossNum.html = heldAndNeeded($_loss);
    this.$_most.value = this.maxAmount;
    this.$_txtBuyCount.text = word('yongzheIV6') + this.maxAmount;
    this.f_setNum(1);
  }
  /** Rounds down to whole trades, with a minimum of one and the maximum that the player can pay for. */
  f_setNum(wanted: number): void {
    const { $_minChangeNum: step, maxAmount, trade } = this;
    const whole = Math.floor((wanted || 0) / step) * step;
    this.$_buyNum = Math.min(maxAmount, Math.max(step, whole));
    this.$_txtItemAmountInput.text = '';
    this.$_txtItemAmountInput.prompt = `${this.$_buyNum}/${maxAmount}`;
    const cost = (this.$_buyNum / step) * (trade?.$_loss?.num ?? 0);
    this.$_changeLabel.html = `${word('yongzheIV5')}${trade?.$_loss?.f_colorName ?? ''}：${cost}`;
  }
  private f_onTyped(): void {
    this.f_setNum(Number(this.$_txtItemAmountInput.text));
  }
  private f_onConfirm(): void {
    controls.$_yongzhe.f_exchange(this.id, this.$_buyNum / this.$_minChangeNum);
    this.close();
  }
}
