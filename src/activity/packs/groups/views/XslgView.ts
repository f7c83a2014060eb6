import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned, Tween } from '../../../../engine';
import { EventFunManager } from '../../../../framework/EventFunManager';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { XslgViewSkin } from '../skins';
import type { XslgCVO } from '../tables';
import { XslgEvent } from '../XslgConst';
import { XslgItem } from './XslgItem';

/** The speech bubble moves down and up by `distance` pixels. Each movement takes `duration` milliseconds. */
const FLOAT = { distance: 5, duration: 500 };
/**
 * Time in milliseconds between the end of a group and the removal of its tab. In the meantime, the server can send the
 * next group.
 */
const TAB_DELAY = 1100;
const model = () => models.f_getXslg();

/** Page with a group of packs, the button for buying all of them at once, and the free daily reward. */
export class XslgView extends skinned(EUIView_T, XslgViewSkin) {
  declare private packs: Rows<XslgCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.packs = rowsIn(this.$_scroller, XslgItem);
    const { y } = this.$_bubble;
    Tween.get(this.$_bubble, { loop: true })
      .to({ y: y + FLOAT.distance }, FLOAT.duration)
      .to({ y }, FLOAT.duration);
    this.button(() => explain(word('xslgIV1')), this.$_help);
    this.button(this.f_onExchange, this.$_exchange);
    this.button(this.f_onBuyAll, this.$_buyAll);
    this.button(this.f_onDaily, this.$_daily);
    this.$_leftTime.whenOver = () => this.drawLater(this.draw);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [XslgEvent.$_XSLG_UPDATE], this.draw);
  }

  private draw(): void {
    if (!model().f_isShowIcon()) Manager_T.$_render.f_add(this.updateTabs, this, TAB_DELAY, 1);
    const { f_packs, f_all, $_endTime, $_dayGetEdBoo } = model();
    this.packs.show(f_packs);
    this.$_leftTime.end = $_endTime;
    this.$_yilingqu.visible = $_dayGetEdBoo;
    this.$_dayRed.visible = !$_dayGetEdBoo;
    this.$_exchange.visible = this.$_buyAll.visible = this.$_tag.visible = !!f_all;
    const canBuyAll = !!f_all && model().f_canBuyAll();
    this.$_allPrice.value = f_all ? controls.$_charge.f_getChargeImgText(f_all.$_money, true) : '';
    for (const part of [this.$_allBack, this.$_allPrice, this.$_allWord, this.$_tag]) {
      if (canBuyAll) part.filters = null;
      else FilterUtil_T.f_setGrayFilter(part);
    }
    this.$_zhekou.text = f_all?.$_zheKou ?? '';
    this.$_allLight.visible = this.$_bubble.visible = canBuyAll;
  }

  private updateTabs(): void {
    if (model().f_isShowIcon()) return;
    EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_CHONGZHI_VIEW_UPDATE);
  }

  private f_onExchange(): void {
    const shop = model().f_all?.$_shopId;
    if (shop) open(ViewId.XSLG_EXCHANGE, shop);
  }
  private f_onBuyAll(): void {
    const { f_all } = model();
    if (!model().f_isShowIcon()) FloatMsg.f_show(word('xsthIV1'));
    else if (f_all && model().f_canBuyAll()) model().f_moneyBuy(f_all.id);
    else FloatMsg.f_show(word(model().f_isBuyAll() ? 'xslgIV10' : 'xslgIV9'));
  }
  private f_onDaily(): void {
    if (!model().$_dayGetEdBoo) controls.$_activity.f_xslgDailyReward();
  }

  override f_dispose(): void {
    if (this.$_bubble) Tween.removeTweens(this.$_bubble);
    Manager_T.$_render.f_remove(this.updateTabs, this);
    super.f_dispose();
  }
}
