import { glow, pseudoRandom, shade } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, sliced, stamp, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';
import { Place, placeNames } from '../../content/cast';

const hues = ['silver', 'green', 'blue', 'purple', 'orange', 'red'] as const;
/** Colours of the bars, from a poor roll to the best one. */
const BARS = ['#9aa6b8', '#63c257', '#4f9df2', '#b26bf0', '#f2933c', '#ee4f4f'] as const;
/** Colours of the dots that show the rank of a rune. */
const PIPS = ['blue', 'purple', 'orange', 'red', 'gold'] as const;
const SIGNS: readonly Thing[] = [
  ['sun', 'orange'],
  ['moon', 'blue'],
  ['moebius-star', 'gold'],
  ['triple-corn', 'green'],
  ['totem-head', 'brown'],
];
const PLACES: Readonly<Record<string, string>> = {
  c_1: placeNames[Place.MAIN],
  c_2: placeNames[Place.RANGED],
  c_3: placeNames[Place.SUPPORT],
  zhanshi2: placeNames[Place.WARRIOR],
  tanke2: placeNames[Place.TANK],
};

export const art: readonly Family[] = [
  [/^shenwen_main_icon(\d)/, (_, kind) => thing(68, 68, SIGNS[Number(kind) - 1] ?? ['rune-stone', 'teal'])],
  [/^shenwen_shop/, () => thing(78, 78, ['shop', 'teal'])],
  [/^shenwen_chongbang_png/, () => thing(78, 78, ['trophy-cup', 'gold'])],
  [/^shenwen_up/, () => thing(34, 40, ['upgrade', 'green'])],
  [/^shenwen_weipeidai/, () => stamp('未佩戴')],
  [/^shenwen_bar_(\d)/, (_, n) => sliced(40, 14, 7, 6, frames.colored(BARS[Number(n) - 1] ?? BARS[0], '#1d2440'))],
  [
    /^shenwen_biaoji(\d)_0(\d)/,
    (_, last, n) => thing(34, 34, [last === '2' ? 'round-star' : 'plain-circle', PIPS[Number(n) - 3] ?? hues[0]]),
  ],
  [/^label_shenwen_name/, (name) => lettering(240, 52, wordOf(name), inks.title)],
  [/^label_shenwen_(c_\d|zhanshi2|tanke2)/, (_, place) => lettering(110, 36, PLACES[place] ?? '', inks.button)],
];

/** An altar at night, over which the rune floats. */
export const remote: readonly Family[] = [
  [
    /^shenwen\/bg$/,
    () =>
      look(720, 1280, (pen, w, h) => {
        const [x, y] = [w / 2, 520];
        pen.fillStyle = shade(pen, 0, h, ['#0c1836', '#17315c', '#143c5e', '#0a1730']);
        pen.fillRect(0, 0, w, h);
        // Pillars on both sides
        for (const [at, wide] of [
          [-30, 150],
          [600, 150],
          [118, 60],
          [542, 60],
        ] as const) {
          pen.fillStyle = shade(pen, 0, 760, ['#1c3560', '#2b4f80', '#12264a']);
          pen.fillRect(at, 60, wide, 700);
          pen.fillStyle = 'rgba(170,220,255,0.08)';
          pen.fillRect(at + wide * 0.2, 60, wide * 0.14, 700);
        }
        pen.fillStyle = glow(pen, x, y, 420, ['rgba(120,240,230,0.55)', 'rgba(60,170,210,0)']);
        pen.fillRect(0, 0, w, h);
        for (const [far, alpha] of [
          [226, 0.5],
          [206, 0.25],
          [150, 0.3],
        ] as const) {
          pen.lineWidth = 4;
          pen.strokeStyle = `rgba(150,245,235,${alpha})`;
          pen.beginPath();
          pen.arc(x, y, far, 0, 7);
          pen.stroke();
        }
        for (const [wide, top, color] of [
          [280, 742, '#0e2140'],
          [262, 728, '#3f6f93'],
          [214, 718, '#78c3c8'],
        ] as const) {
          pen.fillStyle = color;
          pen.beginPath();
          pen.ellipse(x, top, wide, wide * 0.17, 0, 0, 7);
          pen.fill();
        }
        for (let n = 0; n < 60; n++) {
          const turn = pseudoRandom(`rune ${n}`) * 2 * Math.PI;
          const far = 60 + 330 * pseudoRandom(`far ${n}`);
          pen.fillStyle = `rgba(200,255,245,${0.15 + 0.5 * pseudoRandom(`light ${n}`)})`;
          pen.beginPath();
          pen.arc(x + Math.cos(turn) * far, y + Math.sin(turn) * far, 1 + 2 * pseudoRandom(`size ${n}`), 0, 7);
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
        drawThing(pen, SIGNS[Number(kind) - 1] ?? ['rune-stone', 'teal'], w / 2, h / 2, 220);
      }),
  ],
];
export const signs = SIGNS;
