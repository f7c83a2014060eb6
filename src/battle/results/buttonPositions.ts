import type { DisplayObject, Image } from '../../engine';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';

const WIDTH = 720;
const PICTURE = 76;
const GAP = 10;
/** X coordinate of the exit button alone, and beside another button. */
const MIDDLE = 265;
const LEFT = 111;

/** Centres a label on its button. */
export function centreLabel(back: DisplayObject, label: Image): void {
  label.x = back.x + (back.width - label.width) / 2;
}
export function placeExitButton(exit: EUIButton, hasNext: boolean): void {
  exit.f_moveTo(hasNext ? LEFT : MIDDLE, exit.f_displayList[0].y);
}
/** Centres the visible small buttons in a row. */
export function placeSmallButtons(buttons: readonly (readonly [button: EUIButton, label: Image])[]): void {
  const shown = buttons.filter(([button]) => button.f_visible);
  let x = Math.floor((WIDTH - PICTURE * shown.length - GAP * (shown.length - 1)) / 2);
  for (const [button] of shown) {
    button.f_moveTo(x, button.f_displayList[0].y);
    x += PICTURE + GAP;
  }
}
/**
 * Returns the position of a hint on how to become stronger. If there are only one or two, they are centred vertically.
 */
export const positionOfWay = (i: number, count = 4) => ({
  x: 60 + (i % 2) * 305,
  y: 570 + Math.floor(i / 2) * 124 + (count > 2 ? 0 : 62),
});
