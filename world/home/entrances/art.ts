import { type Pen, shade, style, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { hollow } from '../../art/frames';
import { rays } from '../../art/lairs';
import { type Family, inks, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { entrances } from './list';

/**
 * Position and size of the figure or symbol in the picture. `middle` is the y position of a symbol's centre, `feet`
 * that of a figure's feet. `thing` is the size of a symbol in pixels; `hero` and `boss` are the scales of figures.
 */
const FACE = { x: 572, middle: 92, feet: 166, thing: 150, hero: 0.86, boss: 1.05 };
/** Font size of the name, and the position of its left edge and its middle. */
const NAME = { size: 44, left: 36, middle: 158 };
/** Returns the width of a name. Latin letters are half as wide as Chinese characters. */
const nameWidth = (name: string) =>
  [...name].reduce((width, letter) => width + (/[A-Z]/.test(letter) ? NAME.size / 2 : NAME.size), 0);

/** Draws a description into the picture. Used for modes to which the client adds no text. */
export function caption(pen: Pen, text: string): void {
  const size = 20;
  const width = size * text.length + 10;
  pen.fillStyle = 'rgba(8,10,30,0.55)';
  pen.beginPath();
  pen.roundRect(674 - width, 164, width, 34, 6);
  pen.fill();
  write(pen, text, 674 - width / 2, 181, width, { size, fill: ['#c4c4c4'] });
}
/** Id of the guild escort, which has no text in the client. */
const ESCORT_ID = 17;

/** Pictures by address: a wide landscape with the name of the mode and a figure or symbol. */
export const entrancePictures: readonly Family[] = [
  [
    /^fubenenter\/(\d+)$/,
    (_, id) =>
      look(688, 204, async (pen, w, h) => {
        const entrance = entrances.find((one) => one.id === Number(id));
        if (!entrance) return;
        pen.save();
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 12);
        pen.clip();
        landscape(pen, w, h * 1.2, `${entrance.landscape}_${id}`, false);
        pen.fillStyle = shade(pen, 0, h, ['rgba(6,12,34,0.1)', 'rgba(6,12,34,0.45)']);
        pen.fillRect(0, 0, w, h);
        rays(pen, FACE.x, FACE.middle, 230, '255,232,170');
        const { face } = entrance;
        if (face && typeof face !== 'string') drawThing(pen, face, FACE.x, FACE.middle, FACE.thing);
        else if (face) await paintFigure(pen, face, FACE.x, FACE.feet, face.startsWith('boss') ? FACE.boss : FACE.hero);
        pen.restore();
        const { size, left, middle } = NAME;
        const { name } = entrance;
        write(pen, name, left + nameWidth(name) / 2, middle, 220, { size, ...inks.title });
        if (entrance.id === ESCORT_ID) caption(pen, entrance.text);
        hollow(style.gold)(pen, w, h);
      }),
  ],
];
