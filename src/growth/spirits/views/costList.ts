import type { GainLossVO } from '../../../core/config/GainLossVO';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { JingLingMaterialItem } from './JingLingMaterialItem';

const CELL_WIDTH = 120;
/** The player can scroll the list if it has more costs than this. */
const MAX_WITHOUT_SCROLLING = 3;

/**
 * A centred list of upgrade costs. `width` is the width of the screen or dialog, `distance` the distance between two
 * costs.
 */
export class CostList {
  private readonly list: Rows<GainLossVO>;

  constructor(
    private readonly scroller: Scroller_TT,
    private readonly width = 720,
    private readonly distance = CELL_WIDTH,
  ) {
    const Cell = JingLingMaterialItem as new () => JingLingMaterialItem & { $_data: GainLossVO };
    this.list = rowsIn(scroller, Cell, { gap: distance - CELL_WIDTH });
  }
  show(costs: readonly GainLossVO[]): void {
    const { scroller, width, distance } = this;
    /** Number of costs that are visible without scrolling. */
    const visible = Math.min(Math.floor(width / distance) - 1, Math.max(1, costs.length));
    scroller.width = distance * (visible - 1) + CELL_WIDTH;
    scroller.x = (width - scroller.width) / 2;
    scroller.scrollPolicyH = costs.length > MAX_WITHOUT_SCROLLING ? 'on' : 'off';
    scroller.f_scrollTo(0, false);
    this.list.show(costs);
  }
}
