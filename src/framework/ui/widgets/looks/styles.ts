import { image } from '../../../../engine';
import { GameColor } from './GameColor';
import { Pic } from './Pic';

// What the parts of most skins say: image('comS9_bg11_png', fill)

/** Covers what the part stands in. */
export const fill = { left: 0, right: 0, top: 0, bottom: 0 };
/** Takes taps by itself. */
export const touch = { touchEnabled: true };
/** Keeps to its middle. */
export const centre = { horizontalCenter: 0, verticalCenter: 0 };
/** The title on the frame of a dialog. */
export const title = { horizontalCenter: 0, top: 26, size: 30, bold: true, textColor: GameColor.$_YELLOW } as const;
/** As the words of drawn labels look, so that both can stand side by side on every back. */
export const words = { size: 26, bold: true, textColor: 0xfff4d8, stroke: 3, strokeColor: 0x4a2a10 };

/** Letters in the colours of all qualities can be read with it on every ground. */
export const outlined = { bold: true, stroke: 3, strokeColor: 0x1a1008 };
/** The same on a light plate: no line, which would clot the letters, but a darker tone of each colour. */
export const onLight = { bold: true, onLight: true };

/** The cross in the corner of a dialog. */
export const close = image(Pic.CLOSE, { right: -8, top: -12, ...touch });
/** Of one as wide as the screen, whose edge would cut it. */
export const wideClose = image(Pic.CLOSE, { right: 2, top: -12, ...touch });

/**
 * The first part of a full screen: it hides the town until the screen's own picture has come, and beside it where the
 * screen has shrunk.
 */
export const night = image(Pic.DARKNESS, { x: -90, y: -140, width: 900, height: 1560 });

/** A red dot that the view shows and hides; one that follows a red id by itself is `redDot`. */
export const red = (x: number, y: number) => image(Pic.RED, { x, y, visible: false });

/** The picture of a check box. */
export function tick(isOn: boolean): string {
  return isOn ? Pic.CHECK_ON : Pic.CHECK_OFF;
}
