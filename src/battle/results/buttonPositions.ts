import type { DisplayObject, Image } from '../../engine';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';

const SCREEN_WIDTH = 720;
const SMALL_BUTTON_WIDTH = 76;
/** Distance between two small buttons. */
const GAP = 10;
const EXIT_X_ALONE = 265;
const EXIT_X_BESIDE_NEXT = 111;

/** Centres a label on its button. */
export function centreLabel(back: DisplayObject, label: Image): void {
  label.x = back.x + (back.width - label.width) / 2;
}
export function placeExitButton(exit: EUIButton, hasNext: boolean): void {
  exit.f_moveTo(hasNext ? EXIT_X_BESIDE_NEXT : EXIT_X_ALONE, exit.f_displayList[0].y);
}
/** Centres the visible small buttons in a row. */
export function placeSmallButtons(buttons: readonly (readonly [button: EUIButton, label: Image])[]): void {
  const shown = buttons.filter(([button]) => button.f_visible);
  let x = Math.floor((SCREEN_WIDTH - SMALL_BUTTON_WIDTH * shown.length - GAP * (shown.length - 1)) / 2);
  for (const [button] of shown) {
    button.f_moveTo(x, button.f_displayList[0].y);
    x += SMALL_BUTTON_WIDTH + GAP;
  }
}
