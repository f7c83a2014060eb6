import { ScrollerContainer4 } from './ScrollerContainer4';

/** Shorter drags do not turn the page, in stage units. */
const MIN_DRAG_DISTANCE = 1;

/** List of pages. In centre mode, each drag moves by exactly one page. */
export class ScrollerContainer5 extends ScrollerContainer4 {
  protected override get slotsBefore(): number {
    return Math.floor(this.$_showItemCount / 10);
  }
  protected override selectCentred(): void {
    const way = this.position - this.$_beginPos;
    if (Math.abs(way) <= MIN_DRAG_DISTANCE) return;
    // Several quick drags turn one page each, even if the list is still moving to the first one.
    const from = this.$_datas.indexOf(this.pendingSelection ?? this.$_selectData);
    const page = this.$_items[from + Math.sign(way)];
    if (page) this.f_setSelectData(page.f_getData());
  }
}
