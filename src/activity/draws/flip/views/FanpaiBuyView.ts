import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { FanpaiEvent, FlipCost } from '../FanpaiConst';
import { fanpai2Skin } from '../skins';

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
    // At midnight, the player gets new discounts, and the activity may end.
    this.follow(model(), [FanpaiEvent.$_INFO, FanpaiEvent.$_CHOOSE_ITEM], this.update);
  }
  /**
   * Draws the new price. Closes the dialog if the player cannot turn the card any more because the activity has ended.
   */
  private update(): void {
    if (model().f_chosen()) this.drawPrice();
    else this.close();
  }
  private drawPrice(): void {
    const { f_row: row, f_discounts } = model();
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
