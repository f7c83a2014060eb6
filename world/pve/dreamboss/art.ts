import { glow, plate, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { lair } from '../../art/lairs';
import { backdrop, type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { halo } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';
import { dreams } from './dreams';

const dreamOf = (style: string) => dreams[Number(style) - 1];
const nameOf = (style: string) => card(dreamOf(style).boss).name;

/** Draws a dreamlike landscape with a rock at `x`, `y` on which the boss stands. */
const dreamLandscape =
  (country: string, x: number, y: number): Draw =>
  (pen, w, h) => {
    lair(pen, w, h, { country, y, radius: 0.3 * w });
    pen.fillStyle = shade(pen, 0, y, ['rgba(60,16,120,0.62)', 'rgba(110,50,190,0.3)', 'rgba(40,16,90,0.34)']);
    pen.fillRect(0, 0, w, h);
    for (const [dx, dy, r] of [
      [-0.36, -0.3, 60],
      [0.38, -0.22, 84],
      [-0.3, 0.12, 40],
      [0.3, 0.2, 52],
    ]) {
      const [cx, cy] = [x + dx * w, y + dy * w];
      pen.fillStyle = glow(pen, cx, cy, r, ['rgba(220,170,255,0.6)', 'rgba(150,80,255,0)']);
      pen.fillRect(cx - r, cy - r, 2 * r, 2 * r);
    }
  };

/** Buttons of the main screen by the name of their picture. */
const BUTTONS: Readonly<Record<string, readonly [word: string, ...thing: Thing]>> = {
  scmj: ['双倍梦境', 'evil-moon', 'pink'],
  gs: ['梦境故事', 'spell-book', 'brown'],
  xqyg: ['明日首领', 'spyglass', 'gold'],
  jl: ['每日奖励', 'open-treasure-chest', 'gold'],
  mjkyl: ['梦境令', 'dream-catcher', 'purple'],
  tzjl: ['挑战记录', 'scroll-quill', 'blue'],
};
export const buttonNames = Object.keys(BUTTONS);
const button = ([word, ...sign]: readonly [string, ...Thing]) =>
  look(96, 108, async (pen, w, h) => {
    plate(pen, 10, 2, 76, 76, { radius: 38, fill: ['#4b2f86', '#24144d'], rim: style.gold, width: 3, shine: 0.2 });
    drawThing(pen, sign, w / 2, 40, 58);
    pen.translate(0, 78);
    await lettering(w, 30, word, { ...inks.title, size: 22 }).draw(pen, w, h - 78);
  });

export const art: readonly Family[] = [
  [new RegExp(`^sxmj_btn_(${buttonNames.join('|')})_png`), (_, name) => button(BUTTONS[name])],
  [/^sxmj_bossName_([1-4])_png/, (_, n) => lettering(360, 84, nameOf(n), inks.fire)],
  [/^sxmj_pass/, () => thing(220, 220, ['dream-catcher', 'purple'])],
  [/^sxmj_level/, () => thing(58, 58, ['evil-moon', 'purple'])],
  [
    /^sxmj_bar(_back)?/,
    (_, isBack) =>
      look(isBack ? 16 : 10, 70, (pen, w, h) =>
        plate(pen, 0, 0, w, h, {
          radius: w / 2,
          fill: isBack ? ['#1a1236', '#2c1f55'] : ['#e6b8ff', '#9a48d8'],
          rim: style.gold,
          width: isBack ? 2 : 0,
          shine: 0,
        }),
      ),
  ],
];
export const remote: readonly Family[] = [
  [/^sxmj\/bg_([1-4])$/, (_, n) => backdrop(dreamLandscape(dreamOf(n).country, 360, 796))],
  [/^sxmj\/gsBg_([1-4])$/, (_, n) => look(600, 520, dreamLandscape(dreamOf(n).country, 300, 460))],
  [
    /^sxmj\/iconBg/,
    () =>
      look(380, 114, (pen, w, h) =>
        plate(pen, 0, 0, w, h, {
          radius: 16,
          fill: ['rgba(40,20,84,0.85)', 'rgba(20,10,50,0.85)'],
          rim: style.gold,
          width: 2,
          shine: 0.1,
        }),
      ),
  ],
  [
    /^sxmj\/iconBoss_([1-4])$/,
    (_, n) =>
      look(130, 104, async (pen, w, h) => {
        halo(pen, w / 2, h / 2, 60);
        await paintFigure(pen, card(dreamOf(n).boss).figure, w / 2, h - 16, 0.62);
      }),
  ],
  [/^sxmj\/name_([1-4])$/, (_, n) => lettering(200, 56, nameOf(n), inks.title)],
  [/^sxmj\/sxmj_ceng/, () => thing(37, 35, ['evil-moon', 'red'])],
];
