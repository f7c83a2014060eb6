import { glow, shade } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Draw, type Family, look, stamp, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { card } from '../../content/cast';
import { COUNTRIES } from '../../content/ids';

/** Where the light falls in by the gate, in front of the boss. */
const cave: Draw = (pen, w, h) => {
  landscape(pen, w, h, 'dusk');
  pen.fillStyle = shade(pen, 0, h, [
    'rgba(24,12,44,0.5)',
    'rgba(36,18,56,0.3)',
    'rgba(20,12,40,0.85)',
    'rgba(14,10,30,0.96)',
  ]);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.45, w * 0.6, ['rgba(255,206,130,0.5)', 'rgba(255,150,80,0)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = 'rgba(20,10,24,0.5)';
  pen.beginPath();
  pen.ellipse(w / 2, h * 0.535, w * 0.36, 36, 0, 0, 2 * Math.PI);
  pen.fill();
};
const country =
  (n: number): Draw =>
  (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 12);
    pen.save();
    pen.clip();
    landscape(pen, w, h * 1.2, COUNTRIES[n]);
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
        pen.scale(1.7, 1.7);
        return stamp('已击败').draw(pen, 118, 74);
      }),
  ],
  [/^jtfb_buff/, () => thing(64, 64, ['flame', 'red'])],
];
export const remote: readonly Family[] = [[/^gonghui\/jtfb_back/, () => look(720, 1560, cave)]];
