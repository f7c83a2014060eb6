import type { GainLossVO } from '../../../core/config/GainLossVO';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { JingLingMaterialItem } from './JingLingMaterialItem';

const CELL = 120;
const SCREEN = 720;
/** Number of costs visible without scrolling. */
const VISIBLE_COSTS = 5;

/** A centred list of upgrade costs. */
export class CostList {
  private readonly list: Rows<GainLossVO>;

  constructor(private readonly scroller: Scroller_TT) {
    this.list = rowsIn(scroller, JingLingMaterialItem as new () => JingLingMaterialItem & { $_data: GainLossVO });
  }
  show(costs: readonly GainLossVO[]): void {
    const { scroller } = this;
    scroller.width = CELL * Math.min(VISIBLE_COSTS, Math.max(1, costs.length));
    scroller.x = (SCREEN - scroller.width) / 2;
    this.list.show(costs);
  }
}
