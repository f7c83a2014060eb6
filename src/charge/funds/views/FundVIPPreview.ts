import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { zxjj1Skin, zxjj2Skin } from '../skins';
import type { FundVIPCvo } from '../tables';

const DAYS = 30;
const COLUMNS = 5;

type Cell = Pick<FundVIPPreviewItem, '$_day' | '$_icon' | '$_tick' | '$_light'>;
function drawDay(cell: Cell, { $_type, id, $_gains, $_effect }: FundVIPCvo): void {
  const isGot = !!models.f_getDailyCharge().$_fundVipObject[$_type]?.$_getList.includes(id);
  cell.$_day.text = word('chargeIV22', id);
  cell.$_icon.item = $_gains;
  cell.$_icon.gray = isGot;
  cell.$_tick.visible = isGot;
  cell.$_light.effect = $_effect;
}

/** A day of a VIP fund as a list row. */
export class FundVIPPreviewItem extends skinned(ScrollerItem2<FundVIPCvo>, zxjj2Skin) {
  override f_drawData(row: FundVIPCvo): void {
    drawDay(this, row);
  }
}

/** A day of a VIP fund as a stand-alone view. */
export class FundVIPPreviewItem1 extends skinned(EUIView_T, zxjj2Skin) {
  private row: FundVIPCvo | null = null;

  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getDailyCharge(), [ChargeEvent.$_FUND_VIP_INFO], this.draw);
  }
  f_setData(row: FundVIPCvo): void {
    this.row = row;
    this.drawLater(this.draw);
  }
  private draw(): void {
    if (this.row) drawDay(this, this.row);
  }
}

/** Lists the rewards of all days of a VIP fund. */
export class FundVIPPreviewView extends skinned(ScreenView, zxjj1Skin) {
  declare private type: number;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_back);
  }
  override f_show(type: number): void {
    super.f_show();
    this.type = type;
    const days = Array.from({ length: DAYS }, (_, i) => GameManager.cvo.f_getFundVIP().f_getCVO(type, i + 1));
    rowsIn(this.$_scroller, FundVIPPreviewItem, { columns: COLUMNS }).show(days.filter((day) => !!day));
  }
  override f_getBackData(): unknown[] {
    return [this.type];
  }
}
