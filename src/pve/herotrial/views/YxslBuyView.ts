import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { yxslbuyviewSkin } from '../skins';
import { YxslNumber } from '../YxslConst';

/** Lets the player buy another attempt. */
export class YxslBuyView extends skinned(ScreenView, yxslbuyviewSkin) {
  $_id = 0;

  private get price(): number {
    return GameManager.cvo.f_getYxsl().f_number(YxslNumber.PRICE);
  }
  f_setData(id: number): void {
    this.$_id = id;
    this.drawLater(this.f_drawTexts);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.close, this.$_btn1Back, this.$_btn1Label);
    this.button(this.buy, this.$_btn2Back, this.$_btn2Label);
    this.f_drawTexts();
  }
  private f_drawTexts(): void {
    this.$_txtDesc1.html = word('yxslIV2', this.price);
    this.$_txtDesc2.text = `${word('yxslIV13')}${models.f_getYxsl().f_getBuysLeft(this.$_id)}`;
  }
  private buy(): void {
    const isSoldOut = !models.f_getYxsl().f_getBuysLeft(this.$_id);
    if (isSoldOut) FloatMsg.f_show(word('molongkuIV22'));
    else if (this.price && new GainLossVO(`gold,${this.price}`).f_isEnough(true)) controls.$_yxsl.f_YxslBuy(this.$_id);
    this.close();
  }
}
