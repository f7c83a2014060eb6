import { glow, pseudoRandom, shade } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, sliced, stamp, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';
import { Location, locationNames } from '../../content/cast';

const EMPTY_DOT = 'silver';
/** Colours of the bars for rolled attributes, from the lowest rating to the highest. */
const BARS = ['#9aa6b8', '#63c257', '#4f9df2', '#b26bf0', '#f2933c', '#ee4f4f'] as const;
/**
 * Colours of the dots on the progress bar of a rune. There is one colour for each grade, from the lowest to the
 * highest. The pictures are numbered from 3, so `shenwen_biaoji1_03` has the first colour.
 */
const DOTS = ['blue', 'purple', 'orange', 'red', 'gold'] as const;
/** Symbols of the runes, by kind. */
export const signs: readonly Thing[] = [
  ['sun', 'orange'],
  ['moon', 'blue'],
  ['moebius-star', 'gold'],
  ['triple-corn', 'green'],
  ['totem-head', 'brown'],
];
/** Names of kinds of heroes. The key is the part of the picture's name after `label_shenwen_`. */
const HERO_NAMES: Readonly<Record<string, string>> = {
  c_1: locationNames[Location.MAIN],
  c_2: locationNames[Location.RANGED],
  c_3: locationNames[Location.SUPPORT],
  zhanshi2: locationNames[Location.WARRIOR],
  tanke2: locationNames[Location.TANK],
};

export const art: readonly Family[] = [
  [/^shenwen_main_icon(\d)/, (_, kind) => thing(80, 62, signs[Number(kind) - 1] ?? ['rune-stone', 'teal'])],
  [/^shenwen_shop/, () => thing(78, 78, ['shop', 'teal'])],
  [/^shenwen_chongbang_png/, () => thing(78, 78, ['trophy-cup', 'gold'])],
  [/^shenwen_up/, () => thing(34, 40, ['upgrade', 'green'])],
  [/^shenwen_weipeidai/, () => stamp('未佩戴')],
  [/^shenwen_bar_(\d)/, (_, n) => sliced(40, 14, 7, 6, frames.colored(BARS[Number(n) - 1] ?? BARS[0], '#1d2440'))],
  [
    // Shape 2 is for the last dot of a row.
    /^shenwen_biaoji(\d)_0(\d)/,
    (_, shape, n) => thing(34, 34, [shape === '2' ? 'round-star' : 'plain-circle', DOTS[Number(n) - 3] ?? EMPTY_DOT]),
  ],
  [
    /^label_herobook_rating(\d)/,
    (name, n) =>
      lettering(56, 40, wordOf(name), { fill: ['#ffffff', BARS[Number(n) - 1] ?? BARS[0]], edge: '#1c1030' }),
  ],
  [/^label_shenwen_name/, (name) => lettering(240, 52, wordOf(name), inks.title)],
  [/^label_shenwen_(c_\d|zhanshi2|tanke2)/, (_, heroes) => lettering(110, 36, HERO_NAMES[heroes] ?? '', inks.button)],
];

export const remote: readonly Family[] = [
  [
    /^shenwen\/bg$/,
    // An altar at night. The rune floats above it.
    () =>
      look(720, 1280, (pen, w, h) => {
        const [x, y] = [w / 2, 520];
        pen.fillStyle = shade(pen, 0, h, ['#0c1836', '#17315c', '#143c5e', '#0a1730']);
        pen.fillRect(0, 0, w, h);
        // Pillars on both sides
        for (const [at, width] of [
          [-30, 150],
          [600, 150],
          [118, 60],
          [542, 60],
        ] as const) {
          pen.fillStyle = shade(pen, 0, 760, ['#1c3560', '#2b4f80', '#12264a']);
          pen.fillRect(at, 60, width, 700);
          pen.fillStyle = 'rgba(170,220,255,0.08)';
          pen.fillRect(at + width * 0.2, 60, width * 0.14, 700);
        }
        pen.fillStyle = glow(pen, x, y, 420, ['rgba(120,240,230,0.55)', 'rgba(60,170,210,0)']);
        pen.fillRect(0, 0, w, h);
        for (const [radius, alpha] of [
          [226, 0.5],
          [206, 0.25],
          [150, 0.3],
        ] as const) {
          pen.lineWidth = 4;
          pen.strokeStyle = `rgba(150,245,235,${alpha})`;
          pen.beginPath();
          pen.arc(x, y, radius, 0, 7);
          pen.stroke();
        }
        for (const [width, top, color] of [
          [280, 742, '#0e2140'],
          [262, 728, '#3f6f93'],
          [214, 718, '#78c3c8'],
        ] as const) {
          pen.fillStyle = color;
          pen.beginPath();
          pen.ellipse(x, top, width, width * 0.17, 0, 0, 7);
          pen.fill();
        }
        for (let n = 0; n < 60; n++) {
          const turn = pseudoRandom(`rune ${n}`) * 2 * Math.PI;
          const radius = 60 + 330 * pseudoRandom(`radius ${n}`);
          pen.fillStyle = `rgba(200,255,245,${0.15 + 0.5 * pseudoRandom(`light ${n}`)})`;
          pen.beginPath();
          pen.arc(x + Math.cos(turn) * radius, y + Math.sin(turn) * radius, 1 + 2 * pseudoRandom(`size ${n}`), 0, 7);
          pen.fill();
        }
      }),
  ],
  [
    /^shenwen\/baowu_(\d)/,
    (_, kind) =>
      look(320, 320, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(160,250,240,0.6)', 'rgba(80,180,220,0)']);
        pen.fillRect(0, 0, w, h);
        pen.globalAlpha = 0.8;
        drawThing(pen, signs[Number(kind) - 1] ?? ['rune-stone', 'teal'], w / 2, h / 2, 220);
      }),
  ],
];
