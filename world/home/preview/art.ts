import { glow, type Pen, shade, style } from '../../art/canvas';
import { band, tile } from '../../art/frames';
import { type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import { drawThing } from '../../art/things';
import { unlocks } from '../../core/unlocks';
import { functions } from './functions';

const thingOf = (id: string) => functions.find((fn) => fn.id === Number(id))?.thing ?? ['help', 'silver'];
const nameOf = (id: string) => unlocks.rows.find((rule) => rule.id === Number(id))?.$_sysName ?? '';

/** Words that are themselves the event. */
const headline = (text: string): Look => lettering(420, 100, text, { ...inks.fire, size: 76 });

/** By the rule of a function: its icon in several sizes, and its name. */
export const art: readonly Family[] = [
  [/^gnyg_icon_(\d+)/, (_, id) => look(76, 60, (pen) => drawThing(pen, thingOf(id), 38, 37, 42))],
  // The level stands above it.
  [/^nums_gnyg_(\d)/, (_, digit) => lettering(24, 28, digit, { ...inks.title, size: 23 })],
  [/^gnyg_sys_(\d+)/, (_, id) => thing(96, 96, thingOf(id), tile(3))],
  [/^gnyg_big_(\d+)/, (_, id) => look(160, 168, (pen) => drawThing(pen, thingOf(id), 80, 84, 150))],
  [/^gnyg_title_(\d+)/, (_, id) => lettering(97, 26, nameOf(id), { ...inks.title, size: 20 })],
  [/^gnyg_name_(\d+)/, (_, id) => lettering(300, 56, nameOf(id), { ...inks.title, size: 44 })],
  [/^gnyg_opened/, () => headline('新功能开启')],
  [/^gnyg_started/, () => headline('活动开启')],
  [/^gnyg_band/, () => look(560, 84, band('190,120,20', 0.6))],
  [/^gnyg_open_mark/, () => lettering(100, 40, '已开启', { fill: ['#c8f59a', '#4fae2c'], edge: '#123c0c', size: 28 })],
  [/^gnyg_glow/, () => look(600, 600, light)],
  [/^gnyg_arrow/, () => look(60, 36, arrow)],
];

/** Beams all around, behind what is new. */
function light(pen: Pen, w: number): void {
  const middle = w / 2;
  for (let i = 0; i < 20; i++) {
    const at = (i / 20) * 2 * Math.PI;
    const [half, length] = i % 2 ? [0.06, middle * 0.8] : [0.09, middle];
    pen.fillStyle = glow(pen, middle, middle, length, [
      'rgba(255,214,110,0.6)',
      'rgba(255,190,80,0.25)',
      'rgba(255,190,80,0)',
    ]);
    pen.beginPath();
    pen.moveTo(middle, middle);
    pen.arc(middle, middle, length, at - half, at + half);
    pen.fill();
  }
  pen.fillStyle = glow(pen, middle, middle, middle * 0.6, [
    'rgba(255,240,200,0.75)',
    'rgba(255,210,120,0.3)',
    'rgba(255,200,100,0)',
  ]);
  pen.fillRect(0, 0, w, w);
}

function arrow(pen: Pen, w: number, h: number): void {
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,220,120,0.35)', 'rgba(255,220,120,0)']);
  pen.fillRect(0, 0, w, h);
  pen.beginPath();
  for (const [x, y] of [
    [6, 12],
    [34, 12],
    [34, 3],
    [55, 18],
    [34, 33],
    [34, 24],
    [6, 24],
  ]) {
    pen.lineTo(x, y);
  }
  pen.closePath();
  pen.fillStyle = shade(pen, 3, 33, style.gold);
  pen.strokeStyle = style.edge;
  pen.lineWidth = 2.5;
  pen.stroke();
  pen.fill();
}
