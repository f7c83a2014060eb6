import { Bitmap, type Component, type Constraints, type DisplayObject, Group, RectShape } from '../../../../engine';
import { EmptyNotice } from '../parts/emptyNotice';

/** Maximum height of a dialog. Higher views are full screens. */
const MAX_DIALOG_HEIGHT = 1200;
/** Minimum height of the list, so that a dialog with one row still looks like a dialog. */
const MIN_LIST_HEIGHT = 220;
/** Tolerance by which other parts may overlap the list. */
const MAX_OVERLAP = 12;

type Part = DisplayObject & Partial<Constraints>;

/** The part may not have been laid out yet, so prefer its constraint. */
const yOf = (part: Part) => part.top ?? part.y;
/** Returns true if the part follows the height of the dialog by its constraints. */
const followsHeight = ({ bottom, verticalCenter }: Part) => bottom !== undefined || verticalCenter !== undefined;

/** Returns the vertical range that a part covers, or null if it is empty. */
function verticalRange(part: DisplayObject): readonly [top: number, end: number] | null {
  const y = yOf(part);
  if (!(part instanceof Group) || part.explicitHeight >= 0) return [y, y + part.height * part.scaleY];
  const inside = part.$children.flatMap((child) => verticalRange(child) ?? []);
  return inside.length ? [y + Math.min(...inside), y + Math.max(...inside)] : null;
}

/**
 * Adjusts the height of a dialog to its list: parts behind the list shrink, parts below it move up. If there is anything beside
 * the list, the dialog is not changed.
 */
export class DialogFitter {
  private list: DisplayObject | null = null;
  private change: ((spare: number) => void) | null = null;
  private room = 0;
  private most = 0;

  constructor(private readonly window: Component) {}

  /** Adjusts the dialog and returns true if its height has changed. Only the first list that has rows is used. */
  follow(list: DisplayObject, needed: number): boolean {
    if (!this.list) {
      this.list = list;
      this.room = list.height;
      this.change = this.plan(list);
    }
    if (list !== this.list || !this.change || needed <= this.most) return false;
    this.most = needed;
    this.change(Math.max(0, this.room - Math.max(MIN_LIST_HEIGHT, needed)));
    return true;
  }

  private plan(list: DisplayObject): DialogFitter['change'] {
    const { window } = this;
    const { height } = window;
    const [top, end] = [list.y, list.y + list.height];
    if (height > MAX_DIALOG_HEIGHT || list.scaleY !== 1) return null;
    const behind: DisplayObject[] = [list];
    const below: Part[] = [];
    for (const part of window.$children as readonly Part[]) {
      const found = part === list || followsHeight(part) ? null : verticalRange(part);
      if (!found || found[1] <= top + MAX_OVERLAP) continue;
      const isBack = part instanceof Bitmap || part instanceof RectShape || part instanceof EmptyNotice;
      if (found[0] >= end - MAX_OVERLAP) below.push(part);
      else if (isBack && found[0] <= top + MAX_OVERLAP && found[1] >= end - MAX_OVERLAP) behind.push(part);
      else return null;
    }
    const heights = behind.map((part) => part.height);
    const places = below.map(yOf);
    return (spare) => {
      for (const [i, part] of behind.entries()) part.height = heights[i] - spare;
      for (const [i, part] of below.entries()) part[part.top === undefined ? 'y' : 'top'] = places[i] - spare;
      window.height = height - spare;
    };
  }
}
