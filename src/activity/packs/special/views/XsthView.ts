import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { xsthItemSkin, xsthlb1Skin } from '../skins';
import { isForDiamonds, type XsthBase } from '../tables';
import { XsthEvent } from '../XsthConst';

const model = () => models.f_getXsth();

/** Number of packs that fit side by side. */
const VISIBLE_PACKS = 3;
const REWARDS_PER_LINE = 2;
const TITLE_Y = 12;
/** On this background, the title is `offset` pixels lower. */
const LOW_TITLE = { background: 'xsthlb_libao_02', offset: 10 };

/** A pack, with the number of times that it can still be bought. */
export class XsthItem extends skinned(ScrollerItem2<XsthBase>, xsthItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
    this.$_zsicon.source = GameManager.cvo.f_getMoneyIcon().f_getByType(MoneyConst.$_MONEY_GOLD)?.$_source;
    // Show the scroll bar, which is hidden by default. If all rewards fit, its height is 0.
    this.$_rewards.verticalScrollBar.visible = true;
    this.$_rewards.verticalScrollBar.color = GameColor.$_DARK;
  }
  override f_drawData(row: XsthBase): void {
    const isForMoney = !isForDiamonds(row);
    const purchasesLeft = model().f_getRest(row);
    this.$_bg.source = `${row.$_btnbackRes}_png`;
    this.$_title.text = row.$_giftname;
    this.$_title.y = TITLE_Y + (row.$_btnbackRes === LOW_TITLE.background ? LOW_TITLE.offset : 0);
    this.$_chaozhi.visible = row.$_ischaozhi === 1;
    const hasDiscount = Number(row.$_zhekou) > 0;
    this.$_zhekou.html = hasDiscount ? word('xsthIV5', row.$_zhekou) : '';
    this.$_chaozhitextImg.visible = !hasDiscount;

    const formerPrice = isForMoney ? row.$_prize : 0;
    const priceText = formerPrice && controls.$_charge.f_getChargeText(formerPrice);
    this.$_price0.text = priceText && purchasesLeft ? `${word('xsthIV3')}${priceText}` : '';
    this.$_xian.visible = !!priceText && purchasesLeft > 0 && isForMoney && formerPrice > row.$_money;

    for (const [i, line] of [this.$_gains1, this.$_gains2, this.$_gains3].entries()) {
      const [start, end] = [REWARDS_PER_LINE * i, REWARDS_PER_LINE * (i + 1)];
      line.items = row.$_gain.slice(start, end);
      line.effects = row.$_gain_eff.slice(start, end);
      line.visible = start < row.$_gain.length;
    }
    this.$_rewards.viewport.scrollV = 0;

    this.$_limitcount.text = `${word('xsthIV4')}${purchasesLeft}/${row.$_limit}`;
    const [money, diamonds] = isForMoney ? [row.$_money, 0] : [0, row.$_zsCount];
    this.$_price1.text = diamonds ? '' : controls.$_charge.f_getChargeText2(money);
    this.$_zsicon.visible = diamonds > 0;
    this.$_zscount.text = diamonds ? `${diamonds}` : '';
    this.$_buy.visible = purchasesLeft > 0;
    this.$_buyall.visible = !purchasesLeft;
    this.$_redpoint.visible = !isForMoney && purchasesLeft > 0;
  }
  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row) return;
    // The page may still show packs that have just ended.
    if (!model().f_isOpen(row.$_onlyid)) FloatMsg.f_show(word('xsthIV1'));
    else if (!model().f_getRest(row)) FloatMsg.f_show(word('xsthIV2'));
    else if (!isForDiamonds(row)) pay(row);
    else if ((models.$_role?.f_gold ?? 0) >= row.$_zsCount) controls.$_xsth.f_xsthBuy(row.id);
    else ask(word('xyzpIV6'), () => models.f_getCharge().f_openChargeView());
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
    this.button(() => this.scroll(-1), this.$_arrowL);
    this.button(() => this.scroll(1), this.$_arrowR);
  }
  private scroll(pages: number): void {
    const { viewport, width } = this.$_scroller;
    this.$_scroller.f_scrollTo(viewport.scrollH + pages * width);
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
    const isSoldOut = (row: XsthBase) => !model().f_getRest(row);
    const rows = model().f_selectExtraArr(this.$_id);
    this.list.show(rows.sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b))));
    this.$_arrowL.visible = this.$_arrowR.visible = rows.length > VISIBLE_PACKS;
    const run = model().f_runs.find(({ id }) => id === this.$_id);
    // After the end, the label keeps showing a time of zero.
    if (run) this.$_timetext.end = run.end;
  }
}
