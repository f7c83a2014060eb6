import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { FanpaiEvent, FlipCost } from '../FanpaiConst';
import { fanpai2Skin } from '../skins';

const DIAMOND_X = { afterPrice: 245, afterDiscount: 315 };

const model = () => models.f_getFanpai();

/** The dialog for turning a card with diamonds. */
export class FanpaiBuyView extends skinned(ScreenView, fanpai2Skin) {
  /** Number of the card, 1-based. */
  $_index = 0;

  f_setData(card: number): void {
    this.$_index = card;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.close, this.$_btn1Back);
    this.button(this.buy, this.$_btn2Back);
    this.drawPrice();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // At midnight, the player gets new discounts.
    this.follow(model(), [FanpaiEvent.$_INFO], this.drawPrice);
  }
  private drawPrice(): void {
    const { f_row: row, f_discounts } = model();
    // The diamond stands behind the price.
    this.$_zuanshi.x = f_discounts ? DIAMOND_X.afterDiscount : DIAMOND_X.afterPrice;
    this.$_txtDesc1.html = f_discounts
      ? word('fanpaiIV9', row?.$_gold, row?.$_gold1, f_discounts)
      : word('fanpaiIV10', row?.$_gold);
  }
  private buy(): void {
    if (models.f_getItems().f_getSelfCount(MoneyConst.$_ITEM_GOLD) < model().f_price) {
      ask(word('fanpaiIV8'), () => {
        this.close();
        models.f_getCharge().f_openChargeView();
      });
      return;
    }
    model().f_turn(this.$_index, FlipCost.DIAMONDS);
    this.close();
  }
}
