/*
 * Draws the pictures of the camp stamps in code: the stamps at three sizes, their lettering, the
 * icons of their skills and two backgrounds. `art` and `remote` pair a name pattern with a
 * function that turns the captured digits or word into a picture. Camp numbers count from 1 and
 * the arrays from 0, hence the subtractions of 1. Both backgrounds come from one painter, `hall`,
 * which the smaller one shifts and crops.
 */
import { glow, type Pen, plate, shade, style, symbol } from '../../art/canvas';
import { disc } from '../../art/frames';
import { type Draw, type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import type { Thing } from '../../art/things';

/**
 * By camp: symbol, colour of the light, and colours of the symbol. The fourth stamp is for heroes without a camp, such
 * as the main role.
 */
const STAMPS: readonly (readonly [sign: string, rgb: string, ...colors: string[]])[] = [
  ['sunrise', '255,180,70', '#fffbe0', '#ffcf5a', '#c8701c'],
  ['evil-moon', '140,110,255', '#f4efff', '#bfa4ff', '#5a3cc0'],
  ['vortex', '255,90,80', '#ffeae4', '#ff9478', '#b22a2a'],
  ['dragon-head', '90,210,190', '#eafff8', '#86ead0', '#1d8a78'],
];
const drawStamp =
  (camp: number): Draw =>
  (pen, w) => {
    const c = w / 2;
    const [sign, rgb, ...colors] = STAMPS[camp - 1];
    // The halo fades to nothing at the edge of the picture. It comes first, because the smaller
    // discs go on top of it. At `w` = 132 the gold disc has a radius of about 54 and the dark disc
    // on it 47.5, which leaves a gold ring 6.6 pixels wide.
    disc(pen, c, c, c, glow(pen, c, c, c, [`rgba(${rgb},0.5)`, `rgba(${rgb},0.35)`, `rgba(${rgb},0)`]));
    disc(pen, c, c, c * 0.84, style.edge);
    disc(pen, c, c, c * 0.82, shade(pen, 0, w, style.gold));
    disc(pen, c, c, c * 0.72, style.edge);
    disc(pen, c, c, c * 0.7, glow(pen, c, c * 0.8, c, [`rgba(${rgb},0.9)`, '#2a2050', '#120e2c']));
    // 0.48 c is 0.24 w, so 0.24 w stays free on both sides of the 0.52 w wide symbol.
    symbol(pen, sign, c * 0.48, c * 0.48, w * 0.52, colors);
  };
const stampPicture = (camp: number, size: number): Look => look(size, size, drawStamp(camp));

/** Camps in the order in which `longyin_icon_N` and `longyin_N_png` number them. */
const CAMP_BY_PICTURE = [3, 1, 2, 4];

/** Icons of the stamp skills, by camp. */
const SKILL_ICONS: readonly (readonly Thing[])[] = [
  [
    ['sword-brandish', 'gold'],
    ['shield', 'gold'],
    ['sunbeams', 'orange'],
  ],
  [
    ['poison-cloud', 'purple'],
    ['night-sky', 'blue'],
    ['angel-wings', 'purple'],
  ],
  [
    ['flame-spin', 'red'],
    ['fist', 'orange'],
    ['enrage', 'red'],
  ],
  [
    ['blade-drag', 'teal'],
    ['dragon-shield', 'teal'],
    ['dragon-orb', 'green'],
  ],
];
const back: Draw = (pen, w, h) => plate(pen, 0, 0, w, h, { radius: 10, fill: ['#3b4c8c', '#161e4a'], shine: 0.1 });

/**
 * `longyin_camp_N` holds the camp itself, but the other two numbers go through `CAMP_BY_PICTURE`:
 * `longyin_icon_1` becomes camp 3, the red vortex. `TITLES` is declared further down, which works
 * because the function reads it only when called.
 */
export const art: readonly Family[] = [
  [/^longyin_camp_(\d)/, (_, camp) => stampPicture(Number(camp), 132)],
  [/^longyin_icon_(\d)/, (_, n) => stampPicture(CAMP_BY_PICTURE[Number(n) - 1], 92)],
  [/^longyin_max/, () => lettering(220, 60, '已达上限', inks.title)],
  [/^longyin_(\d)_png/, (_, n) => stampPicture(CAMP_BY_PICTURE[Number(n) - 1], 120)],
  [/^label_longyin_(\w+?)_png/, (_, camp) => lettering(200, 36, TITLES[camp] ?? '', inks.title)],
];
const TITLES: Readonly<Record<string, string>> = {
  sgyx: '曙光英雄',
  yyyx: '永夜英雄',
  hdyx: '混沌英雄',
  zhujue: '主角',
};

/** y position of the middle of the ring of stamps. */
const RING = 383;
/** Background: an old stone hall. The light is in the middle of the ring of stamps. */
const hall: Draw = (pen: Pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#1b1640', '#3a2c6c', '#241b4c', '#120e2a']);
  pen.fillRect(0, 0, w, h);
  disc(
    pen,
    w / 2,
    RING,
    420,
    glow(pen, w / 2, RING, 420, ['rgba(255,214,130,0.35)', 'rgba(180,120,255,0.16)', 'rgba(0,0,0,0)']),
  );
  pen.strokeStyle = 'rgba(255,222,150,0.3)';
  for (const [radius, width] of [
    [100, 2],
    [206, 3],
    [222, 1.5],
    [300, 2],
  ]) {
    pen.beginPath();
    pen.arc(w / 2, RING, radius, 0, 2 * Math.PI);
    pen.lineWidth = width;
    pen.stroke();
  }
};
export const remote: readonly Family[] = [
  [/^campdun\/bg_02/, () => look(720, 1280, hall)],
  [
    /^campdun\/skill_bg/,
    () =>
      look(600, 330, async (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 14);
        // Clips before the shift, so that the rounded corners stay on the card. The shift by (-60,
        // -218) then moves the middle of the ring from (360, 383) to (300, 165), the middle of the
        // card.
        pen.clip();
        pen.translate(-60, 165 - RING);
        await hall(pen, 720, 1280);
      }),
  ],
  [/^skillicon\/2201(\d)(\d)1/, (_, camp, n) => thing(68, 68, SKILL_ICONS[Number(camp) - 1][Number(n) - 1], back)],
];
