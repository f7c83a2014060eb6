import type { GainLossVO } from '../../../core/config/GainLossVO';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { JingLingMaterialItem } from './JingLingMaterialItem';

const CELL_WIDTH = 120;
const SCREEN_WIDTH = 720;
/** Number of costs that are visible without scrolling. */
const VISIBLE_COSTS = 5;

/** A centred list of upgrade costs. */
export class CostList {
  private readonly list: Rows<GainLossVO>;

  constructor(private readonly scroller: Scroller_TT) {
    this.list = rowsIn(scroller, JingLingMaterialItem as new () => JingLingMaterialItem & { $_data: GainLossVO });
  }
  show(costs: readonly GainLossVO[]): void {
    const { scroller } = this;
    scroller.width = CELL_WIDTH * Math.min(VISIBLE_COSTS, Math.max(1, costs.length));
    scroller.x = (SCREEN_WIDTH - scroller.width) / 2;
    this.list.show(costs);
  }
}
