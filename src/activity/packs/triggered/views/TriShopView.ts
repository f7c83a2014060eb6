import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { ActivateShopItemSkin, ActivateShopSkin } from '../skins';
import { TriShopConst, TriShopEvent } from '../TriShopConst';

const model = () => models.f_getTriShop();

/** Heights of the list and of its background for up to `SHORT_LIST_OFFERS` offers. */
const SHORT_LIST = { listHeight: 313, backHeight: 425 };
/** Heights for more offers. */
const LONG_LIST = { listHeight: 469, backHeight: 581 };
const SHORT_LIST_OFFERS = 2;

/** An offer. The data is its id. */
export class TriShopItem extends skinned(ScrollerItem2<number>, ActivateShopItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.drawRed);
  }
  override f_drawData(id: number): void {
    const row = GameManager.cvo.f_getTriShop().f_getInfo(id);
    if (!row) return;
    const purchasesLeft = model().f_getRest(id);
    this.$_giftName.text = row.$_giftName;
    this.$_discountBack.source = row.$_discountBack && `${row.$_discountBack}_png`;
    this.$_discount.source = row.$_discount && `${row.$_discount}_png`;
    this.$_gains.items = row.$_gain;
    this.$_leftCount.text = word('activityIV30', purchasesLeft);
    this.$_leftTime.end = model().$_baseInfo.get(id)?.$_endTime;
    this.$_buy.price = row.$_loss ?? 0;
    this.$_buy.purchasesLeft = purchasesLeft;
    this.drawRed();
  }
  private drawRed(): void {
    this.$_redPoint.visible = !!this.$_data && model().f_singleRed(this.$_data);
  }
  private f_onBuy(): void {
    const { $_data: id } = this;
    if (!id) return;
    if (model().f_isOver(id)) FloatMsg.f_show(word('activityIV34'));
    else if (!model().f_getRest(id)) FloatMsg.f_show(word('activityIV32'));
    else if (GameManager.cvo.f_getTriShop().f_getInfo(id)?.$_loss?.f_isEnough(true, true))
      controls.$_activity.f_triShopBuy(id);
  }
}

/** The available offers. An offer that sells out while the window is open stays, marked as sold out. */
export class TriShopView extends skinned(PersistentView, ActivateShopSkin) {
  declare private list: Rows<number>;
  private ids: readonly number[] = [];

  override f_configUI(): void {
    super.f_configUI();
    const back = GameManager.cvo.f_getTriShopConst().f_getInfo(TriShopConst.$_BACK);
    this.$_backRes.source = back && `${back}_png`;
    this.list = rowsIn(this.$_scroller, TriShopItem);
    this.button(this.goBack, this.$_closeBtn);
    this.drawOffers();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [TriShopEvent.$_SINGLE_UPDATE], this.drawOffers);
    this.follow(model(), [TriShopEvent.$_UPDATE_INFO], this.f_reFresh);
  }

  private drawOffers(): void {
    this.ids = model().f_ids;
    if (!this.ids.length) {
      this.close();
      return;
    }
    const { listHeight, backHeight } = this.ids.length > SHORT_LIST_OFFERS ? LONG_LIST : SHORT_LIST;
    this.$_scroller.height = listHeight;
    this.$_back.height = backHeight;
    this.height = this.$_back.y + backHeight;
    this.$_more.visible = this.ids.length === 1;
    this.list.show(this.ids);
    this.f_resize();
  }
  /** Redraws the offers in the list. If the server no longer sends one of them, shows a new list. */
  private f_reFresh(): void {
    if (this.ids.every((id) => model().$_baseInfo.has(id))) this.list.show(this.ids);
    else this.drawOffers();
  }
}
