import type { DisplayObject, Image } from '../../engine';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';

const WIDTH = 720;
const PICTURE = 76;
const GAP = 10;
/** Of the exit alone, and beside another button. */
const MIDDLE = 265;
const LEFT = 111;

/** Words in the middle of their button. */
export function labelIn(back: DisplayObject, label: Image): void {
  label.x = back.x + (back.width - label.width) / 2;
}
export function exitPlace(exit: EUIButton, hasNext: boolean): void {
  exit.f_moveTo(hasNext ? LEFT : MIDDLE, exit.f_displayList[0].y);
}
/** The small buttons that show, side by side in the middle. */
export function pictureRow(buttons: readonly (readonly [button: EUIButton, label: Image])[]): void {
  const shown = buttons.filter(([button]) => button.f_visible);
  let x = Math.floor((WIDTH - PICTURE * shown.length - GAP * (shown.length - 1)) / 2);
  for (const [button] of shown) {
    button.f_moveTo(x, button.f_displayList[0].y);
    x += PICTURE + GAP;
  }
}
/** Of the ways to grow stronger, as many as are open: a single row stands in the middle of their room. */
export const wayPlace = (i: number, count = 4) => ({
  x: 60 + (i % 2) * 305,
  y: 570 + Math.floor(i / 2) * 124 + (count > 2 ? 0 : 62),
});
