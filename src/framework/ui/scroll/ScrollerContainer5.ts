import { ScrollerContainer4 } from './ScrollerContainer4';

/** A drag up to this distance does not turn the page, in stage units. */
const MIN_DRAG_DISTANCE = 1;

/** List of pages. In centre mode (see `ScrollerContainer4`), each drag moves by exactly one page. */
export class ScrollerContainer5 extends ScrollerContainer4 {
  protected override get slotsBefore(): number {
    return Math.floor(this.$_showItemCount / 10);
  }
  protected override selectCentred(): void {
    const distance = this.position - this.$_beginPos;
    if (Math.abs(distance) <= MIN_DRAG_DISTANCE) return;
    const page = this.$_items[this.$_datas.indexOf(this.$_selectData) + Math.sign(distance)];
    if (page) this.f_setSelectData(page.f_getData());
  }
}
