import { Bitmap, type Component, type Constraints, type DisplayObject, Group, RectShape } from '../../../../engine';
import { EmptyNotice } from '../parts/emptyNotice';

/** Maximum height of a dialog. Higher views are full screens. */
const MAX_DIALOG_HEIGHT = 1200;
/** Minimum height of the list. Without it, a dialog with one row would be too flat. */
const MIN_LIST_HEIGHT = 220;
/** A part that overlaps the list by at most this height still counts as above or below it. */
const MAX_OVERLAP = 12;

type Part = DisplayObject & Partial<Constraints>;

/** Returns the y position of a part. If it has a constraint, `y` may not have been calculated yet. */
const yOf = (part: Part) => part.top ?? part.y;
/** Returns true if the constraints of the part move it when the height of the dialog changes. */
const followsHeight = ({ bottom, verticalCenter }: Part) => bottom !== undefined || verticalCenter !== undefined;

/** Returns the vertical range that a part covers, or null for an empty group. */
function verticalRange(part: DisplayObject): readonly [top: number, end: number] | null {
  const y = yOf(part);
  if (!(part instanceof Group) || part.explicitHeight >= 0) return [y, y + part.height * part.scaleY];
  const edges = part.$children.flatMap((child) => verticalRange(child) ?? []);
  return edges.length ? [y + Math.min(...edges), y + Math.max(...edges)] : null;
}

/**
 * Adjusts the height of a dialog to its list. If the list has few rows, the list and the backgrounds behind it shrink,
 * and the parts below the list move up. Dialogs with other parts beside the list keep their height.
 */
export class DialogFitter {
  /** The list that determines the height. */
  private list: DisplayObject | null = null;
  /** Height of the list in the skin. */
  private fullListHeight = 0;
  /** Sets the height of the dialog to that of its skin minus `distance`. Null if the dialog must keep its height. */
  private shrinkBy: ((distance: number) => void) | null = null;
  /** Greatest height of the rows since the dialog was opened. */
  private maxContentHeight = 0;

  constructor(private readonly dialog: Component) {}

  /**
   * Adjusts the dialog to the height of the rows in `list`. Returns true if the height of the dialog may have
   * changed. After the first call, calls with another list have no effect.
   */
  fit(list: DisplayObject, contentHeight: number): boolean {
    if (!this.list) {
      this.list = list;
      this.fullListHeight = list.height;
      this.shrinkBy = this.findParts(list);
    }
    if (list !== this.list || !this.shrinkBy || contentHeight <= this.maxContentHeight) return false;
    this.maxContentHeight = contentHeight;
    this.shrinkBy(Math.max(0, this.fullListHeight - Math.max(MIN_LIST_HEIGHT, contentHeight)));
    return true;
  }

  /** Finds the parts behind and below the list, and returns the function for `shrinkBy`. */
  private findParts(list: DisplayObject): DialogFitter['shrinkBy'] {
    const { dialog } = this;
    const { height } = dialog;
    const [top, end] = [list.y, list.y + list.height];
    if (height > MAX_DIALOG_HEIGHT || list.scaleY !== 1) return null;
    const behind: DisplayObject[] = [list];
    const below: Part[] = [];
    for (const part of dialog.$children as readonly Part[]) {
      const range = part === list || followsHeight(part) ? null : verticalRange(part);
      if (!range) continue;
      const [partTop, partEnd] = range;
      const isAbove = partEnd <= top + MAX_OVERLAP;
      if (isAbove) continue;
      const isBackground = part instanceof Bitmap || part instanceof RectShape || part instanceof EmptyNotice;
      const coversList = partTop <= top + MAX_OVERLAP && partEnd >= end - MAX_OVERLAP;
      if (partTop >= end - MAX_OVERLAP) below.push(part);
      else if (isBackground && coversList) behind.push(part);
      else return null;
    }
    const heights = behind.map((part) => part.height);
    const positions = below.map(yOf);
    return (distance) => {
      for (const [i, part] of behind.entries()) part.height = heights[i] - distance;
      for (const [i, part] of below.entries()) part[part.top === undefined ? 'y' : 'top'] = positions[i] - distance;
      dialog.height = height - distance;
    };
  }
}
