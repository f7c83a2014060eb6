import { Bitmap, type Component, type Constraints, type DisplayObject, Group, RectShape } from '../../../../engine';
import { Nobody } from '../parts/nobody';

/** What is higher is a screen of its own and no dialog. */
const DIALOG = 1200;
/** A window with one row is still a window. */
const LEAST = 220;
/** By so much parts may overlap the list. */
const SLACK = 12;

type Part = DisplayObject & Partial<Constraints>;

/** It may not have been laid out yet. */
const yOf = (part: Part) => part.top ?? part.y;
/** Keeps its place by itself when the window changes. */
const isHeld = ({ bottom, verticalCenter }: Part) => bottom !== undefined || verticalCenter !== undefined;

/** From where to where a part reaches; null where there is nothing in it. */
function reach(part: DisplayObject): readonly [top: number, end: number] | null {
  const y = yOf(part);
  if (!(part instanceof Group) || part.explicitHeight >= 0) return [y, y + part.height * part.scaleY];
  const inside = part.$children.flatMap((child) => reach(child) ?? []);
  return inside.length ? [y + Math.min(...inside), y + Math.max(...inside)] : null;
}

/**
 * Makes a dialog as high as its list needs: what lies behind the list shrinks with it, what stands below it comes up.
 * Where something stands beside the list the window stays as it is.
 */
export class ListFit {
  private list: DisplayObject | null = null;
  private change: ((spare: number) => void) | null = null;
  private room = 0;
  private most = 0;

  constructor(private readonly window: Component) {}

  /** Whether the window has changed. The first list with rows is the one that counts. */
  follow(list: DisplayObject, needed: number): boolean {
    if (!this.list) {
      this.list = list;
      this.room = list.height;
      this.change = this.plan(list);
    }
    if (list !== this.list || !this.change || needed <= this.most) return false;
    this.most = needed;
    this.change(Math.max(0, this.room - Math.max(LEAST, needed)));
    return true;
  }

  private plan(list: DisplayObject): ListFit['change'] {
    const { window } = this;
    const { height } = window;
    const [top, end] = [list.y, list.y + list.height];
    if (height > DIALOG || list.scaleY !== 1) return null;
    const behind: DisplayObject[] = [list];
    const below: Part[] = [];
    for (const part of window.$children as readonly Part[]) {
      const found = part === list || isHeld(part) ? null : reach(part);
      if (!found || found[1] <= top + SLACK) continue;
      const isBack = part instanceof Bitmap || part instanceof RectShape || part instanceof Nobody;
      if (found[0] >= end - SLACK) below.push(part);
      else if (isBack && found[0] <= top + SLACK && found[1] >= end - SLACK) behind.push(part);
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
