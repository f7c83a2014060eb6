import { GameManager } from '../../../core/GameManager';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { YongzheExchangSkin } from '../skins';
import { YongzheExchangeItem } from './YongzheExchangeItem';

/** List of the trades that the adventurers' guild offers. */
export class YongzheExchangeView extends skinned(EUIView_T, YongzheExchangSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const trades = GameManager.cvo.f_getYongzheExchange().f_getAllInfo().f_values;
    const byCost = trades.sort((a, b) => (b.$_loss?.num ?? 0) - (a.$_loss?.num ?? 0));
    rowsIn(this.$_scroller, YongzheExchangeItem).show(byCost);
  }
}

export class YongzheExchangePanel extends Panel4 {
  readonly staysClosed = true;

  constructor() {
    super(ViewId.YONGZHE_EXCHANGE);
  }
  override f_start(): void {
    super.f_start();
    this.$__addToAlert = true;
    this.f_start2(false);
    this.f_setTitle('label_yongzhe_duihuan_png', 76, 40);
    this.f_setBackSize(720, 943);
    // Cover the close button of the panel behind this one.
    if (this.$__closeBtn) this.$__closeBtn.y += 130;
    this.f_createSubView(undefined);
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    this.$__currentView = this.$__commonLayer.addChild(new YongzheExchangeView());
  }
  /** Hides only this panel and keeps the one below open. */
  override f_hidding(): void {
    Manager_T.$_view.f_hide(ViewId.YONGZHE_EXCHANGE);
  }
}
