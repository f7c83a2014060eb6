import { image } from '../../../../engine';
import { GameColor } from './GameColor';
import { Pic } from './Pic';

// Properties for the parts of skins, as in image('comS9_bg11_png', fill)

/** Fills the parent. */
export const fill = { left: 0, right: 0, top: 0, bottom: 0 };
/** Lets the part receive taps. */
export const touch = { touchEnabled: true };
/** Stays centred in the parent. */
export const centre = { horizontalCenter: 0, verticalCenter: 0 };
/** Title in the frame of a dialog. */
export const title = { horizontalCenter: 0, top: 26, size: 30, bold: true, textColor: GameColor.$_YELLOW } as const;
/** Style for texts on buttons. Looks like the pictures of words that other buttons have. */
export const buttonTextStyle = { size: 26, bold: true, textColor: 0xfff8e6, stroke: 2, strokeColor: 0x4a2a10 };

/** Outline that makes text in any quality colour readable on every background. */
export const outlined = { bold: true, stroke: 3, strokeColor: 0x1a1008 };
/**
 * Use it instead of `outlined` on light backgrounds. The thin outline makes gold and other light colours readable.
 * Darker colours are drawn without it, because their brightness is similar (`MIN_CONTRAST` in `engine/text/draw.ts`).
 */
export const onLight = { bold: true, stroke: 1, strokeColor: 0x906030 };

/** Close button in the corner of a dialog. */
export const closeButton = image(Pic.CLOSE, { right: -8, top: -12, ...touch });
/** Close button of a dialog as wide as the screen. It is further left, so that it is not cut off. */
export const wideCloseButton = image(Pic.CLOSE, { right: 2, top: -12, ...touch });

/**
 * Black background for full screens; put it first in the skin. It hides the home screen until the actual background has
 * loaded, and fills the margins if the screen has been scaled down.
 */
export const screenBackdrop = image(Pic.DARKNESS, { x: -90, y: -140, width: 900, height: 1560 });

/** Red dot that the view shows and hides itself. `redDot` follows the state of a `RedId` automatically. */
export const redMark = (x: number, y: number) => image(Pic.RED, { x, y, visible: false });

/** Name of the picture of a checked or unchecked box. */
export function checkBoxPicture(isOn: boolean): string {
  return isOn ? Pic.CHECK_ON : Pic.CHECK_OFF;
}
