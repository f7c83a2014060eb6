/*
 * Draws the pictures for donations, boxes, tasks, weekly targets and skills. The tables `art` and
 * `remote` pair a pattern for a picture's name with a function that makes the picture, and the
 * parts captured by the pattern choose the sign and colour from the lookup tables. Simple icons
 * come from `thing`, while larger compositions pass a drawing function to `look`. The keys of the
 * lookup tables must therefore equal the captured parts of the names.
 */
import { glow, type Pen, plate, shade, style, symbol } from '../../art/canvas';
import { badge, disc, type FrameColor } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, stamp, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { Hue } from '../../content/goods';

/** Colours of the boxes 1 to 6. */
const HUES: readonly Hue[] = ['brown', 'silver', 'teal', 'purple', 'gold', 'red'];
/**
 * `n` counts from 1, so box 3 is teal. A number outside 1 to 6 finds no colour and falls back to
 * gold. `open` is the captured "open_" or undefined, and only its presence matters.
 */
const box = (size: number, n: number, open?: string) =>
  thing(size, size, [open ? 'open-treasure-chest' : 'locked-chest', HUES[n - 1] ?? 'gold']);

/** Icons of the daily tasks, by deed. */
const tasks: Readonly<Record<string, Thing>> = {
  donate: ['receive-money', 'teal'],
  gather: ['hand-bag', 'brown'],
  quickFight: ['sands-of-time', 'gold'],
  draw: ['ticket', 'gold'],
  arena: ['crossed-swords', 'silver'],
  heroLevel: ['upgrade', 'green'],
  buy: ['shopping-bag', 'orange'],
  heart: ['hearts', 'pink'],
};
/** Background, icon and name of each kind of donation. */
const donations: readonly (readonly [FrameColor, Thing, string])[] = [
  ['grey', ['two-coins', 'gold'], '普通捐献'],
  ['blue', ['cut-diamond', 'blue'], '高级捐献'],
  ['gold', ['crown', 'red'], '慷慨捐献'],
];
/** Icons of the five locations of heroes: main role, tank, warrior, ranged and support heroes. */
const locations: Readonly<Record<string, Thing>> = {
  gongji: ['winged-sword', 'gold'],
  roudun: ['shield', 'silver'],
  zhanshi: ['crossed-swords', 'silver'],
  yuangong: ['bow-arrow', 'brown'],
  fuzhu: ['healing', 'green'],
};

/**
 * The patterns are anchored only at the start, so whatever follows the matched part of a name is
 * ignored. No name fits two of them, so their order is free. The `zhaomu` boxes are shifted by two
 * colours: number 1 becomes box 3, which is teal, and number 4 becomes box 6, which is red.
 */
export const art: readonly Family[] = [
  [/^zhaomu_box_(open_)?(\d)/, (_, open, n) => box(68, Number(n) + 2, open)],
  [/^gonghui_box_(open_)?(\d)/, (_, open, n) => box(75, Number(n), open)],
  [/^gonghui_huoyue/, () => thing(64, 64, ['flame', 'orange'])],
  [/^gonghui_money_exp/, () => thing(44, 44, ['upgrade', 'green'])],
  [/^gonghui_money_js/, () => thing(44, 44, ['castle', 'gold'])],
  [/^gonghui_point/, () => thing(48, 48, ['round-star', 'gold'])],
  [/^gonghui_look/, () => thing(52, 52, ['magnifying-glass', 'blue'], badge('gold'))],
  [/^gonghui_task_(\w+)_png/, (_, deed) => thing(96, 96, tasks[deed], badge('blue'))],
  [/^gonghui_week_(\d)/, (_, n) => thing(130, 130, [n === '1' ? 'laurel-crown' : 'castle', 'gold'], badge('blue'))],
  [/^gonghui_donated/, () => stamp('已捐献')],
  [/^gonghui_finished/, () => stamp('已完成')],
  [
    /^gonghui_jx_icon(\d)/,
    (_, n) =>
      look(160, 160, async (pen, w) => {
        // Icon 1 gives (1 + 2) % 3 = 0, the first donation, and icon 3 gives 2, the last. Adding 2
        // instead of subtracting 1 keeps the index from being negative for 0.
        const [face, sign, word] = donations[(Number(n) + 2) % donations.length];
        // Centres the background of 128 in the width of 160, with 16 left on each side.
        pen.translate(16, 0);
        await badge(face)(pen, 128, 128);
        drawThing(pen, sign, 64, 60, 76);
        // Undoes the shift to the right and moves down to 122, so that the word's area of 36 ends
        // at 158, just inside the picture.
        pen.translate(-16, 122);
        await lettering(w, 36, word, { ...inks.plain, size: 27 }).draw(pen, w, 36);
      }),
  ],
  [/^gonghui_cloud/, () => look(250, 58, bubble)],
  [/^jtjn_select/, () => look(120, 120, (pen, w) => disc(pen, w / 2, w / 2, 56, 'rgba(255,226,130,0.35)'))],
  [
    /^jtjn_(gongji|roudun|zhanshi|yuangong|fuzhu)/,
    (_, location) => look(140, 140, (pen, w) => drawThing(pen, locations[location], w / 2, w / 2, 118)),
  ],
];

/** Speech bubble with its tip at the bottom. */
function bubble(pen: Pen, w: number, h: number): void {
  // The plate leaves the lowest 10 units free for the tip.
  plate(pen, 0, 0, w, h - 10, { radius: 18, fill: style.paper, rim: style.gold, width: 2 });
  pen.fillStyle = '#ecdcbd';
  pen.beginPath();
  // The tip starts 3 units above the plate's lower edge, so the two overlap and no gap shows. At a
  // width of 250 it runs from x = 75 to 97 and ends in a point at 81.
  pen.moveTo(w * 0.3, h - 13);
  pen.lineTo(w * 0.3 + 22, h - 13);
  pen.lineTo(w * 0.3 + 6, h);
  pen.fill();
}

// Pictures by address

/** Icons of the skills, by attribute. */
const SKILLS: Readonly<Record<string, readonly [sign: string, hue: Hue]>> = {
  ff: ['magic-shield', 'purple'],
  wf: ['breastplate', 'blue'],
  atk: ['broadsword', 'red'],
  hp: ['hearts', 'green'],
};
/** Background of the skills: a glow in the centre, and lines from there to the four skills. */
const skillBackground: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#141a44', '#2b2f6e', '#4a3a78']);
  pen.fillRect(0, 0, w, h);
  const [x, y] = [w / 2, h * 0.48];
  // The last colour is fully transparent, so the glow fades into the gradient painted before it.
  pen.fillStyle = glow(pen, x, y, w * 0.5, ['rgba(255,226,160,0.5)', 'rgba(150,130,255,0.2)', 'rgba(120,110,220,0)']);
  pen.fillRect(0, 0, w, h);
  pen.strokeStyle = 'rgba(255,226,160,0.35)';
  pen.lineWidth = 3;
  for (const [dx, dy] of [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ]) {
    pen.beginPath();
    // Each line starts away from the centre and leaves room there. At 672 by 488 the centre is at
    // x = 336, so the line to the right runs from 426 to 506.
    pen.moveTo(x + dx * 90, y + dy * 80);
    pen.lineTo(x + dx * 170, y + dy * 150);
    pen.stroke();
  }
};
/** Ring around the location's icon. It is white, so that the client can colour it. */
const ring: Draw = (pen, w) => {
  // The radius stays 6 below half the width, so that the stroke of 4 is not cut off at the edge.
  pen.strokeStyle = 'rgba(255,255,255,0.55)';
  pen.lineWidth = 4;
  pen.beginPath();
  pen.arc(w / 2, w / 2, w / 2 - 6, 0, 2 * Math.PI);
  pen.stroke();
  pen.lineWidth = 2;
  pen.setLineDash([14, 10]);
  // Without a new path, the second stroke would draw the outer circle again, with dashes.
  pen.beginPath();
  pen.arc(w / 2, w / 2, w / 2 - 18, 0, 2 * Math.PI);
  pen.stroke();
  // Dashes stay set on a pen until they are changed, so they are cleared for whatever is drawn
  // next.
  pen.setLineDash([]);
};
/**
 * White light that fades out towards the edge. It uses only the width, so the picture has to be
 * square.
 */
const centre: Draw = (pen, w) => {
  pen.fillStyle = glow(pen, w / 2, w / 2, w / 2, [
    'rgba(255,255,255,0.5)',
    'rgba(255,255,255,0.2)',
    'rgba(255,255,255,0)',
  ]);
  pen.fillRect(0, 0, w, w);
};
/**
 * The digit at the end of a skill icon's address is not captured, so all numbers of one attribute
 * share a picture.
 */
export const remote: readonly Family[] = [
  [/^gskill\/icon_([a-z]+)_\d/, (_, kind) => thing(96, 96, SKILLS[kind], badge('blue'))],
  [/^gskill\/circle/, () => look(300, 300, ring)],
  [/^gskill\/center/, () => look(180, 180, centre)],
  [/^gskill\/bg/, () => look(672, 488, skillBackground)],
  [
    /^ghqd\/banner/,
    () =>
      look(676, 130, async (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#3a5fa8', '#1b2f5d']);
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 14);
        pen.fill();
        pen.fillStyle = glow(pen, 100, 65, 300, ['rgba(255,226,160,0.55)', 'rgba(255,226,160,0)']);
        // Fills the same rounded path a second time, which keeps the glow inside the banner's
        // corners.
        pen.fill();
        symbol(pen, 'castle', w - 150, 14, 116, ['rgba(255,255,255,0.18)'], null);
        drawThing(pen, ['open-treasure-chest', 'gold'], 96, 66, 100);
        pen.translate(170, 16);
        await lettering(360, 56, '公会签到奖励', { ...inks.title, size: 40 }).draw(pen, 360, 56);
        // Shifts add up: the second line starts at 16 + 58 = 74, below the title, which ends at
        // 72. The title is awaited first, so this shift cannot move it.
        pen.translate(0, 58);
        await lettering(360, 34, '公会等级越高，奖励越丰厚', { ...inks.button, size: 22 }).draw(pen, 360, 34);
      }),
  ],
];
