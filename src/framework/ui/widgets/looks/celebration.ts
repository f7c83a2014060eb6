import { type Group, group, type Image, image, label, type Values } from '../../../../engine';
import { rays } from '../parts/Rays';
import { GameColor } from './GameColor';
import { Pic } from './Pic';

/** Wings with a ribbon for the title. `middle` is the y position of the centre of the ribbon. */
export const titleRibbon = (middle: number) => image('moment_crest_png', { horizontalCenter: 0, y: middle - 116 });

/**
 * Background of a dialog for special events: rays, a silk background as wide as the screen, and a ribbon for the title.
 * Use it instead of a frame, as the first parts of the skin. The centre of the ribbon is 34 units above the upper edge
 * of the dialog.
 *
 *   { ...celebration, _title: label({ ...celebrationTitle, text: '地牢征服者' }), … }
 */
export const celebration = {
  _rays: rays({ horizontalCenter: 0, verticalCenter: 0 }),
  _silk: image(Pic.SILK, { horizontalCenter: 0, width: 720, top: 0, bottom: 0 }),
  _crest: titleRibbon(-34),
};
/** Like `celebration`, but for a `BaseSuccView`, which sets the height of the silk background itself. */
export const resultBackground = (silk?: Values<Image>) => ({
  $__rays: rays({ x: 320, y: 185 }),
  $__back: image(Pic.SILK, { x: -40, width: 720, height: 370, ...silk }),
  _crest: titleRibbon(-34),
});
/**
 * Tells the player that a tap outside closes the dialog. Use it in dialogs without a button. It is below the dialog and
 * therefore has its own background.
 */
export const closeHint = (place: Values<Group>) =>
  group(
    { horizontalCenter: 0, width: 320, height: 38, touchChildren: false, ...place },
    {
      _hintBack: image(Pic.SHADE, { width: 320, height: 38 }),
      _hint: label({
        text: '点击空白处关闭',
        size: 20,
        textColor: GameColor.$_DEF,
        stroke: 2,
        horizontalCenter: 0,
        bottom: 10,
      }),
    },
  );
/** Style for a word or number that is the main content of a dialog. */
export const celebrationText = { bold: true, textColor: 0xffcf4a, stroke: 6, strokeColor: 0x3a1206 } as const;
/** Style for the title on the ribbon. */
export const celebrationTitle = { ...celebrationText, horizontalCenter: 0, y: -72, size: 60 } as const;

/**
 * Background for a figure that the player has just received: rays, a ribbon, and a disc below its feet. `ribbon` and
 * `feet` are the y positions of the ribbon and the feet in a dialog that is as wide as the screen. The screen behind
 * the dialog is darkened, because it may show the same figure.
 */
export const celebratedFigure = (ribbon: number, feet: number) => ({
  _dark: image('moment_dark_png', { x: -140, y: -200, width: 1000, height: feet + 420 }),
  _rays: rays({ x: 360, y: feet - 130 }),
  _crest: titleRibbon(ribbon),
  _disc: image('moment_disc_png', { horizontalCenter: 0, y: feet - 43 }),
});
