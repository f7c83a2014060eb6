import { pay } from '../../../../charge/purchase/buyButton';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { xsthItemSkin, xsthlb1Skin } from '../skins';
import { isForDiamonds, type XsthBase } from '../tables';
import { XsthEvent } from '../XsthConst';

const model = () => models.f_getXsth();

const IN_LINE = 2;
/** Background on which the name is placed lower. */
const LOW_TITLE_BACKGROUND = 'xsthlb_libao_02';
const TITLE = { y: 12, low: 10 };

/** A pack, with the number of times that it can still be bought. */
export class XsthItem extends skinned(ScrollerItem2<XsthBase>, xsthItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
    // Scrolls only if there are more rewards than fit.
    this.$_rewards.verticalScrollBar.visible = true;
    this.$_rewards.verticalScrollBar.color = GameColor.$_DARK;
  }
  override f_drawData(row: XsthBase): void {
    const isForMoney = !isForDiamonds(row);
    const rest = model().f_getRest(row);
    this.$_bg.source = `${row.$_btnbackRes}_png`;
    this.$_title.text = row.$_giftname;
    this.$_title.y = TITLE.y + (row.$_btnbackRes === LOW_TITLE_BACKGROUND ? TITLE.low : 0);
    this.$_chaozhi.visible = row.$_ischaozhi === 1;
    const hasDiscount = Number(row.$_zhekou) > 0;
    this.$_zhekou.html = hasDiscount ? word('xsthIV5', row.$_zhekou) : '';
    this.$_chaozhitextImg.visible = !hasDiscount;

    const before = isForMoney ? row.$_prize : 0;
    const price = before && controls.$_charge.f_getChargeText(before);
    this.$_price0.text = price && rest ? `${word('xsthIV3')}${price}` : '';
    this.$_xian.visible = !!price && rest > 0 && isForMoney && before > row.$_money;

    for (const [i, line] of [this.$_gains1, this.$_gains2, this.$_gains3].entries()) {
      const [first, last] = [IN_LINE * i, IN_LINE * (i + 1)];
      line.items = row.$_gain.slice(first, last);
      line.effects = row.$_gain_eff.slice(first, last);
      line.visible = first < row.$_gain.length;
    }
    this.$_rewards.viewport.scrollV = 0;

    this.$_limitcount.text = `${word('xsthIV4')}${rest}/${row.$_limit}`;
    this.$_buy.price = isForMoney ? row : row.$_zsCount;
    this.$_buy.rest = rest;
    this.$_redpoint.visible = !isForMoney && rest > 0;
  }
  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row) return;
    // The page may still show packs that have just ended.
    if (!model().f_isOpen(row.$_onlyid)) FloatMsg.f_show(word('xsthIV1'));
    else if (!model().f_getRest(row)) FloatMsg.f_show(word('xsthIV2'));
    else pay(this.$_buy.price, () => controls.$_xsth.f_xsthBuy(row.id));
  }
}

/** The packs of a group. */
export class XsthView extends skinned(EUIView_T, xsthlb1Skin) {
  $_id = 0;
  declare private list: Rows<XsthBase>;

  f_setData(group: number): void {
    this.$_id = group;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, XsthItem);
    this.list.f_initArrow(this.$_arrowL, this.$_arrowR);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_INFO, $_INFO1, $_ZS_BUY } = XsthEvent;
    this.follow(model(), [$_INFO, $_INFO1, $_ZS_BUY], this.f_reFresh);
  }
  private f_drawData(): void {
    model().f_see(this.$_id);
    this.f_reFresh();
  }
  f_reFresh(): void {
    // Sold-out packs come last.
    const rank = (row: XsthBase) => (model().f_getRest(row) ? 0 : 1);
    const rows = model().f_selectExtraArr(this.$_id);
    this.list.show(rows.sort((a, b) => rank(a) - rank(b)));
    this.$_timetext.end = model().f_runs.find(({ id }) => id === this.$_id)?.end;
  }
}
