import { ScrollerContainer4 } from './ScrollerContainer4';

/** A drag shorter than this turns no page. */
const SLACK = 1;

/** A strip of pages: in centre mode each drag goes to the next one or the one before. */
export class ScrollerContainer5 extends ScrollerContainer4 {
  protected override get slotsBefore(): number {
    return Math.floor(this.$_showItemCount / 10);
  }
  protected override settleCentred(): void {
    const way = this.position - this.$_beginPos;
    if (Math.abs(way) <= SLACK) return;
    // Quick drags turn a page each, although the strip has not arrived at the first.
    const from = this.$_datas.indexOf(this.goal ?? this.$_selectData);
    const page = this.$_items[from + Math.sign(way)];
    if (page) this.f_setSelectData(page.f_getData());
  }
}
