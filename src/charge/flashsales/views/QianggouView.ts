import { GameManager } from '../../../core/GameManager';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { pay } from '../../purchase/buyButton';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { QiangGouAwardCMD } from '../messages';
import { saleGroup } from '../QianggouModel';
import { czqgItemSkin, czqgSkin } from '../skins';
import type { QianggouCVO } from '../tables';

const model = () => models.f_getQianggou();

/** A pack in the list, with the number of times that it can still be bought. */
export class QianggouItem extends skinned(ScrollerItem2<QianggouCVO>, czqgItemSkin) {
  /** Images with the word "double", which mark items that the pack contains twice. */
  private readonly doubles: Image[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
  }
  override f_drawData(row: QianggouCVO): void {
    const hasDiscount = !!row.$_discountBg && !!row.$_discountRes;
    this.$_discountBg.source = hasDiscount ? `${row.$_discountBg}_png` : '';
    this.$_discountRes.source = hasDiscount ? `${row.$_discountRes}_png` : '';
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gainEff;
    for (const double of this.doubles.splice(0)) double.removeFromParent();
    for (const [i, gain] of row.$_gain.entries()) {
      const previous = row.$_gain[i - 1];
      if (previous?.$_baseId !== gain.$_baseId || previous.num !== gain.num) continue;
      const { parent, x, y } = this.$_gains.icons[i];
      const double = Object.assign(new Image(), { source: 'czqg_double_png', x, y });
      parent?.addChild(double);
      this.doubles.push(double);
    }
    const purchasesLeft = Math.max(0, row.$_amount - (model().f_buyList.get(row.id) ?? 0));
    this.$_limit.html = word('activityIV13', purchasesLeft);
    this.$_buy.price = row;
    this.$_buy.purchasesLeft = purchasesLeft;
  }
  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row) return;
    // The page may still show packs whose sale has just ended.
    if (!model().f_getIds(row.$_timeType, row.$_index).includes(row)) FloatMsg.f_show(word('activityIV29'));
    else pay(row, () => send(QiangGouAwardCMD, { id: row.id }));
  }
}

/** Page with the packs of a tab. For `type` and `index`, see `saleGroup`. */
export class QianggouView extends skinned(EUIView_T, czqgSkin) {
  declare private list: Rows<QianggouCVO>;

  constructor(
    private readonly type: number,
    private readonly index: number,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, QianggouItem, { emptyText: 'dailyTaskIV7' });
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ChargeEvent.$_QIANGGOU_LIST], this.draw);
  }
  private draw(): void {
    const rows = model().f_getIds(this.type, this.index);
    // If the last pack ends while the page is open, keep the picture and show a remaining time of 0.
    if (rows.length) {
      this.$_banner.url = GameManager.$_path.f_getQianggouPath(rows[0].$_backRes, 'png');
      const group = saleGroup(this.type, this.index);
      this.$_time.end = model().f_runs.find(({ id }) => id === group)?.end;
    }
    this.list.show(rows);
  }
}
