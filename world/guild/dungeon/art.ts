/*
 * Draws the pictures of the guild dungeon on a canvas. Each entry pairs a pattern for picture
 * names with a function that receives the match and returns a look, mostly a size with a drawing
 * function.
 */
import { shade } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { lair } from '../../art/lairs';
import { type Draw, type Family, look, stamp, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { card } from '../../content/cast';
import { COUNTRIES } from '../../content/ids';

const cave: Draw = (pen, w, h) => lair(pen, w, h, { country: 'dusk', y: 680, radius: 250 });
const country =
  (n: number): Draw =>
  (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 12);
    pen.save();
    pen.clip();
    // The landscape is 1.2 times as high as the card, so at 136 pixels the lowest 27 are cut off.
    landscape(pen, w, h * 1.2, COUNTRIES[n]);
    // The shade starts fully transparent at half height and darkens towards the bottom.
    pen.fillStyle = shade(pen, h * 0.5, h, ['rgba(20,12,40,0)', 'rgba(20,12,40,0.85)']);
    pen.fillRect(0, 0, w, h);
    pen.restore();
    pen.lineWidth = 4;
    pen.strokeStyle = '#c9a15a';
    pen.stroke();
  };

export const art: readonly Family[] = [
  [/^jtfb_bg_(\d)/, (_, n) => look(219, 136, country(Number(n)))],
  [
    /^jtfb_boss_(\d+)/,
    (_, id) => look(199, 100, (pen, w, h) => paintFigure(pen, card(Number(id)).figure, w / 2, h, 0.32)),
  ],
  [
    /^jtfb_fallen/,
    () =>
      look(219, 136, (pen, w, h) => {
        // Size and corners are those of `country`, so this translucent red fits exactly over such
        // a card.
        pen.fillStyle = 'rgba(70,10,16,0.55)';
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 12);
        pen.fill();
      }),
  ],
  [/^jtfb_die/, () => stamp('已击败')],
  [
    /^jtfb_killed/,
    () =>
      look(200, 126, (pen) => {
        // The stamp gets the size before scaling: 200 / 1.7 ≈ 118 and 126 / 1.7 ≈ 74.
        pen.scale(1.7, 1.7);
        return stamp('已击败').draw(pen, 118, 74);
      }),
  ],
  [/^jtfb_buff/, () => thing(64, 64, ['flame', 'red'])],
];
export const remote: readonly Family[] = [[/^gonghui\/jtfb_back/, () => look(720, 1560, cave)]];
