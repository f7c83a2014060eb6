/*
 * Paints the pictures of the red packet screens in code. The exported list pairs patterns for
 * picture names with functions that return a picture, and the parts of a name that a pattern
 * captures choose the variant. Red packets and the selection light are drawn here, while the small
 * icons and labels come from the shared helpers.
 */
import { glow, type Pen, shade, symbol } from '../../art/canvas';
import { type Draw, type Family, inks, lettering, look, stamp, thing } from '../../art/looks';
import { drawThing } from '../../art/things';

const GOLD = ['#fff3b8', '#ffd04a', '#d98c1c'];
/**
 * Light, middle and dark colour of each kind of red packet: bought for money, bought for diamonds, the placeholder in
 * empty lists, and free.
 */
const COLORS: readonly (readonly string[])[] = [
  ['#ff6a4a', '#d5222c', '#8f0f1f'],
  ['#f2483a', '#c41a2a', '#7d0c1c'],
  ['#9aa3b8', '#6a7288', '#454c60'],
  ['#ff8a3c', '#e0401e', '#971a12'],
];

/** Draws a red packet. `n` is its 1-based place in `COLORS`. */
function envelope(pen: Pen, w: number, h: number, n: number, isOpen: boolean): void {
  // The name pattern accepts any digit, so a number without an entry, such as 0 or 7, falls back
  // to the first colours.
  const [light, body, dark] = COLORS[n - 1] ?? COLORS[0];
  // The body ends 10 above the lower edge, which leaves room for the shadow: at height 267 the
  // body ends at 257 and the shadow at 265.
  const bottom = h - 10;
  // Strokes whatever path is current, so it must run before the next `beginPath`.
  const rim = () => {
    pen.lineWidth = 4;
    pen.strokeStyle = shade(pen, 6, h, GOLD);
    pen.stroke();
  };
  pen.fillStyle = 'rgba(10,4,20,0.35)';
  pen.beginPath();
  pen.roundRect(9, 12, w - 14, h - 14, 16);
  pen.fill();
  // An open packet shows its dark inside here; the front in the normal colours is painted over it
  // below.
  pen.fillStyle = shade(pen, 6, h, isOpen ? [dark, '#4a0814'] : [light, body, dark]);
  pen.beginPath();
  pen.roundRect(6, 6, w - 12, bottom - 6, 16);
  pen.fill();
  rim();
  if (isOpen) {
    // Coins in the open pocket
    for (const [x, y] of [
      [0.3, 94],
      [0.7, 94],
      [0.5, 82],
    ])
      drawThing(pen, ['two-coins', 'gold'], w * x, y, 64);
    // The front comes after the coins so that it covers their lower parts. Its upper edge sags
    // from 104 at the sides to (104 + 2 * 164 + 104) / 4 = 134 in the middle.
    pen.fillStyle = shade(pen, 110, h, [light, body, dark]);
    pen.beginPath();
    pen.moveTo(6, 104);
    pen.quadraticCurveTo(w / 2, 164, w - 6, 104);
    pen.lineTo(w - 6, bottom - 16);
    pen.quadraticCurveTo(w - 6, bottom, w - 22, bottom);
    pen.lineTo(22, bottom);
    pen.quadraticCurveTo(6, bottom, 6, bottom - 16);
    pen.closePath();
    pen.fill();
    rim();
    return;
  }
  // The flap and its seal
  pen.beginPath();
  pen.moveTo(8, 20);
  pen.quadraticCurveTo(w / 2, 138, w - 8, 20);
  // The stroke colour is still the gold that `rim` has set.
  pen.lineWidth = 3;
  pen.stroke();
  pen.fillStyle = glow(pen, w * 0.35, 66, w * 0.7, ['rgba(255,240,200,0.35)', 'rgba(255,240,200,0)']);
  pen.fillRect(10, 10, w - 20, h - 26);
  // The placeholder has no seal.
  if (n === 3) return;
  const seal = h * 0.56;
  pen.fillStyle = shade(pen, seal - 40, seal + 40, GOLD);
  pen.beginPath();
  pen.arc(w / 2, seal, 38, 0, 2 * Math.PI);
  pen.fill();
  pen.strokeStyle = '#8a4a10';
  pen.lineWidth = 3;
  pen.stroke();
  symbol(pen, 'cut-diamond', w / 2 - 25, seal - 25, 50, ['#c8342c', '#8f0f1f'], null);
}
/** Light behind the selected red packet. */
const light: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.48, [
    'rgba(255,226,140,0.75)',
    'rgba(255,190,80,0.28)',
    'rgba(255,190,80,0)',
  ]);
  pen.fillRect(0, 0, w, h);
};

export const art: readonly Family[] = [
  [
    /^jthb_(off|on)(\d)/,
    (_, state, n) => look(200, 267, (pen, w, h) => envelope(pen, w, h, Number(n), state === 'on')),
  ],
  [/^yueka_zuanshi/, () => thing(69, 59, ['cut-diamond', 'blue'])],
  [/^jthb_icon/, () => thing(64, 64, ['envelope', 'red'])],
  [/^jthb_yiqiangwan/, () => stamp('抢完了')],
  [/^jthb_self/, () => lettering(28, 26, '我', { ...inks.title, size: 20 })],
  [/^jthb_best/, () => lettering(70, 32, '手气王', { ...inks.title, size: 20 })],
  [/^jthb_xuanze/, () => look(400, 348, light)],
];
