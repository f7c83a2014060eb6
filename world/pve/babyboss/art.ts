import { glow, shade, style, write } from '../../art/canvas';
import { hollow, windowFrame } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, stamp } from '../../art/looks';
import { portrait } from '../../art/people';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';

const HEAP: readonly (readonly [thing: Thing, x: number, y: number, size: number])[] = [
  [['open-treasure-chest', 'gold'], 0.14, 0.56, 150],
  [['open-treasure-chest', 'gold'], 0.87, 0.55, 140],
  [['coins', 'gold'], 0.26, 0.59, 90],
  [['coins', 'gold'], 0.74, 0.585, 90],
  [['jewel-crown', 'gold'], 0.07, 0.485, 70],
  [['cut-diamond', 'blue'], 0.93, 0.475, 60],
];
/** A cave full of gold, with light from above on whoever guards it. */
const lair =
  (floor: number, ground: number): Draw =>
  (pen, w, h) => {
    pen.save();
    pen.beginPath();
    pen.roundRect(8, 8, w - 16, h - 16, 18);
    pen.clip();
    landscape(pen, w, floor * 1.25, 'lava', false);
    pen.fillStyle = shade(pen, 0, h, ['rgba(38,14,54,0.55)', 'rgba(60,22,50,0.3)', '#33163f', '#1d0d2c']);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w / 2, ground * 0.7, w * 0.52, ['rgba(255,214,120,0.75)', 'rgba(255,170,80,0)']);
    pen.fillRect(0, 0, w, floor);
    pen.fillStyle = shade(pen, ground - 40, ground + 60, ['#b9793c', '#6b3a2c']);
    pen.beginPath();
    pen.ellipse(w / 2, ground, w * 0.42, 44, 0, 0, 7);
    pen.fill();
    for (const [thing, x, y, size] of HEAP) drawThing(pen, thing, x * w, (y / 0.56) * (ground - 20), size);
    pen.restore();
  };

export const art: readonly Family[] = [
  [
    /^zbsl_icon_(\d+)/,
    (_, boss) =>
      look(76, 76, async (pen, w) => {
        const face = portrait(boss, { hasSky: false });
        pen.save();
        pen.beginPath();
        pen.arc(39, 37, 31, 0, Math.PI * 2);
        pen.clip();
        pen.translate(9, 7);
        await face(pen, 60, 60);
        pen.restore();
        write(pen, '夺宝首领', w / 2, 66, w + 4, { ...inks.title, size: 20 });
      }),
  ],
  [/^zbsl_title_(\d+)/, (_, boss) => lettering(420, 76, card(Number(boss)).name, { ...inks.title, size: 56 })],
  [/^zbsl_killed/, () => stamp('已击败')],
  [/^zbsl_chosen/, () => look(118, 118, hollow(style.gold))],
];
export const remote: readonly Family[] = [
  [
    /^babyboss\/newBg/,
    () =>
      look(720, 1100, async (pen, w, h) => {
        await windowFrame(pen, w, h);
        await lair(660, 590)(pen, w, h);
        hollow(style.gold)(pen, w, h);
      }),
  ],
  [/^babyboss\/bg/, () => look(720, 892, lair(540, 476))],
];
