import type { Group, Image, Label } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { News } from '../news';

/** Distance in pixels from a heading to its list, and from the line to the second heading. */
const HEADING_DISTANCE = 50;
/** Distance in pixels from the end of the first list to the line. */
const LINE_DISTANCE = 30;
/** Space in pixels below the second list. */
const BOTTOM_SPACE = 20;

/** Base class of the news pages in `guild/boss` and `guild/strongholds`: two lists of news with a line between them. */
export class RecordsView extends EUIView_T {
  declare $_content: Group;
  declare $_title1: Label;
  declare $_txt1: Label;
  declare $_line: Image;
  declare $_title2: Label;
  declare $_txt2: Label;
  declare $_nobody: Image;

  /** Fills both lists. `none` is the text for an empty list. */
  protected showRecords(first: readonly News[], second: readonly News[], none: string): void {
    const fill = (label: Label, records: readonly News[], y: number): number => {
      label.html = records.map(({ $_content }) => $_content).join(`\n${HtmlUtil_T.f_addSizeTag(' ', 2)}\n`) || none;
      label.y = y;
      return y + Math.ceil(label.textHeight);
    };
    this.$_nobody.visible = !first.length && !second.length;
    this.$_line.y = fill(this.$_txt1, first, this.$_title1.y + HEADING_DISTANCE) + LINE_DISTANCE;
    this.$_title2.y = this.$_line.y + HEADING_DISTANCE;
    this.$_content.height = fill(this.$_txt2, second, this.$_title2.y + HEADING_DISTANCE) + BOTTOM_SPACE;
  }
}
