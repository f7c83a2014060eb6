import { type Group, group, type Image, image, label, type Values } from '../../../../engine';
import { rays } from '../parts/Rays';
import { GameColor } from './GameColor';
import { Pic } from './Pic';

/** Wings and a ribbon, on whose middle the title is. */
export const crest = (middle: number) => image('moment_crest_png', { horizontalCenter: 0, y: middle - 116 });

/**
 * The first parts of a dialog that is a triumph, in place of a frame: rays, silk from edge to edge of the screen, and above
 * it the ribbon for the title, whose middle lies 34 above the dialog's upper edge.
 *
 *   { ...moment, _title: label({ ...headline, text: '地牢征服者' }), … }
 */
export const moment = {
  _rays: rays({ horizontalCenter: 0, verticalCenter: 0 }),
  _silk: image(Pic.SILK, { horizontalCenter: 0, width: 720, top: 0, bottom: 0 }),
  _crest: crest(-34),
};
/** The same for a `BaseSuccView`, which makes the silk as high as what it tells. */
export const result = (silk?: Values<Image>) => ({
  $__rays: rays({ x: 320, y: 185 }),
  $__back: image(Pic.SILK, { x: -40, width: 720, height: 370, ...silk }),
  _crest: crest(-34),
});
/** Says how to go on where no button does. It lies on the screen below, whatever that has there. */
export const goOn = (place: Values<Group>) =>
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
/** A word or number that is itself the event. */
export const triumph = { bold: true, textColor: 0xffcf4a, stroke: 6, strokeColor: 0x3a1206 } as const;
/** A title on the ribbon. */
export const headline = { ...triumph, horizontalCenter: 0, y: -72, size: 60 } as const;

/**
 * Somebody who has risen, in rays on his disc: the middle of the ribbon and his feet lie so far below the upper edge of a
 * dialog as wide as the screen. The same one stands on the screen below, which is dark there.
 */
export const risen = (ribbon: number, feet: number) => ({
  _dark: image('moment_dark_png', { x: -140, y: -200, width: 1000, height: feet + 420 }),
  _rays: rays({ x: 360, y: feet - 130 }),
  _crest: crest(ribbon),
  _disc: image('moment_disc_png', { horizontalCenter: 0, y: feet - 43 }),
});
