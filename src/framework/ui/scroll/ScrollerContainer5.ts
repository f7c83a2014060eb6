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
    const step = Math.abs(distance) > MIN_DRAG_DISTANCE ? Math.sign(distance) : 0;
    // If the list is still moving to another page, count from that one, so that each of several quick drags turns one
    // page.
    const current = this.$_datas.indexOf(this.pendingSelection ?? this.$_selectData);
    const page = this.$_items[current + step];
    if (step && page) this.f_setSelectData(page.f_getData());
    // The drag has interrupted a movement to another page but turns no page itself, so continue the movement.
    else if (this.pendingSelection !== null) this.f_setSelectData(this.pendingSelection);
  }
}
