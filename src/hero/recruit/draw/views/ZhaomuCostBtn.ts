import { GainLossVO } from '../../../../core/config/GainLossVO';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { type DrawPrices, drawCost } from '../costs';
import { ZhaomuCostBtnSkin } from '../skins';

const WIDTH = 227;
/** Width of the icon of the money or item. The number follows it without a gap. */
const ICON_WIDTH = 50;

/** Button that draws again, one hero or ten, with the price above it. */
export class ZhaomuCostBtn extends skinned(EUIView_T, ZhaomuCostBtnSkin) {
  static readonly $_BTN_WIDTH = WIDTH;

  /** True if this button has requested a draw. `ZhaomuSummary` then does not clear the results when it closes. */
  $_isZhaomuSend = false;
  private cost: GainLossVO | undefined;
  private type = 0;
  protected readonly isOnce: boolean;

  constructor(isOnce: boolean) {
    super();
    this.isOnce = isOnce;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_btnLabel.source = this.isOnce ? 'label_btn_zaichou1ci_png' : 'label_btn_zcsc_png';
    this.button(this.f_onDraw, this.$_btnBack, this.$_btnLabel);
  }
  f_updateData(row: DrawPrices | null): void {
    if (!row) return;
    const { type, cost } = drawCost(row, !this.isOnce);
    this.type = type;
    this.cost = cost;
    this.drawLater(this.f_drawCost);
  }
  private f_drawCost(): void {
    const { cost, $_money, $_numTxt } = this;
    if (!cost) return;
    $_money.source = cost.f_iconSource;
    $_numTxt.html = GainLossVO.f_getLossLabelTxt(cost, GameColor.$_WHITE);
    const left = Math.floor((WIDTH - Math.floor(ICON_WIDTH + $_numTxt.textWidth)) / 2);
    $_money.x = left - 5;
    $_money.y = cost.f_isMoney ? -5 : -8;
    $_numTxt.x = $_money.x + ICON_WIDTH;
  }
  private f_onDraw(): void {
    if (!this.cost || this.cost.f_isEnough(true)) this.f_send(this.type);
  }
  /** Whether a draw is waiting for its response. Prevents a second draw by a double tap. */
  get isWaiting(): boolean {
    return models.f_zhaomu.f_isWaiting;
  }
  protected f_send(type: number): void {
    const model = models.f_zhaomu;
    if (!model.$_zhaomuCVO || this.isWaiting) return;
    this.$_isZhaomuSend = true;
    controls.$_zhaomu.f_zhaomuOperate(model.$_zhaomuCVO.id, type);
  }
}
