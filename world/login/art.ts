import { GRADES, shade, style, symbol, write } from '../art/canvas';
import * as frames from '../art/frames';
import { corner, type Draw, type Family, inks, look, thing } from '../art/looks';
import { dot } from '../art/marks';
import { portrait } from '../art/people';
import { creationScene, loginScene } from '../art/scenery';
import type { Thing } from '../art/things';
import { arrivalScene } from '../scene/buildings/arrival';

const LOGIN_ICONS: Record<string, Thing> = {
  notice: ['megaphone', 'red'],
  home: ['house', 'orange'],
  account: ['id-card', 'teal'],
};
const SERVER_STATES = [['#ffb59a', '#e3262a'], ['#c3c9d6', '#7b8496'], GRADES[2]];

/** A portrait in a silver ring. */
const medallion =
  (name: string): Draw =>
  async (pen, size) => {
    const middle = size / 2;
    frames.disc(pen, middle, middle, middle, style.edge);
    frames.disc(pen, middle, middle, middle - 1, shade(pen, 0, size, style.silver));
    frames.disc(pen, middle, middle, middle - 5, style.edge);
    pen.beginPath();
    pen.arc(middle, middle, middle - 6, 0, 7);
    pen.clip();
    await portrait(name)(pen, size, size);
  };

/** Images for login, role creation, invitations and settings. */
export const art: readonly Family[] = [
  [/^login_enterchoose_dian0(\d)/, (_, n) => dot(24, true, SERVER_STATES[Number(n) - 1])],
  [/^login_enterchoose_xin/, () => corner('新', ['#ff8a5c', '#cf3030'])],
  [/^login_enterchoose_mofang/, () => thing(67, 61, ['perspective-dice-six-faces-random', 'gold'])],
  [
    /^login_enterchoose_btn/,
    () =>
      look(282, 86, async (pen, w, h) => {
        await frames.button('gold')(pen, w, h);
        write(pen, '进入游戏', w / 2, h / 2 - 2, w - 60, { size: 38, ...inks.button });
      }),
  ],
  [
    /^login_icon_(\w+)_png/,
    (_, what) => thing(78, 78, LOGIN_ICONS[what] ?? ['round-star', 'gold'], frames.badge('blue')),
  ],
  [/^login2_has/, () => corner('有角色')],
  [/^login2_iconWeihu/, () => thing(40, 40, ['auto-repair', 'silver'])],
  [/^login_createRole2_icon/, (name) => look(92, 92, medallion(name))],
  [
    /^login_createRole2_select/,
    () =>
      look(102, 102, (pen, w, h) => {
        pen.arc(w / 2, h / 2, w / 2 - 5, 0, 7);
        for (const [line, color] of [
          [9, style.edge],
          [7, shade(pen, 0, h, GRADES[7])],
        ] as const) {
          pen.lineWidth = line;
          pen.strokeStyle = color;
          pen.stroke();
        }
      }),
  ],
  // The band is centred on the two portraits, which are slightly left of the image's centre.
  [/^login_createRole2_top/, () => look(470, 117, (pen, w, h) => frames.band()(pen, w - 16, h))],
  // The plate is smaller than the picture, so that it covers neither the dice button nor the feet of the hero.
  [
    /^login2_labelBack/,
    () =>
      look(266, 58, async (pen, w, h) => {
        pen.translate(0, 11);
        await frames.darkPlate(pen, w - 56, h - 22);
        pen.translate(0, -11);
        write(pen, '名字', 34, h / 2, 60, { size: 20, fill: style.gold });
      }),
  ],
  [
    /^login_ren/,
    () =>
      look(140, 160, async (pen, w, h) => {
        write(pen, '正在重新连接', w / 2, h - 14, w, { size: 22, ...inks.title });
        pen.translate(14, 10);
        await medallion('girl')(pen, 112, 112);
      }),
  ],

  // Invitations: the empty portrait of a friend, and the rotating background of a reward
  [
    /^share_head/,
    () =>
      look(110, 120, (pen, w, h) => {
        frames.disc(pen, w / 2, h / 2, 52, shade(pen, 8, 112, style.gold));
        frames.disc(pen, w / 2, h / 2, 48, '#16264f');
        symbol(pen, 'person', 25, 28, 60, ['#5a74ad', '#34498a'], null);
      }),
  ],
  [
    /^fxyl_di/,
    () =>
      look(118, 118, (pen, w) => {
        frames.disc(pen, w / 2, w / 2, w / 2, 'rgba(10,18,46,0.6)');
        symbol(pen, 'magic-swirl', 5, 5, w - 10, ['#ffecaa', '#ffaa50'], null);
      }),
  ],

  // Settings
  [/^shezhi_thumb/, () => thing(59, 59, ['cut-diamond', 'blue'], frames.badge('gold'))],
  [/^shezhi_jingyin/, () => look(60, 60, frames.badge('blue', 'speaker-off'))],
  [/^shezhi_shengyin/, () => look(60, 60, frames.badge('blue', 'speaker'))],
  // The item that a new name costs, as in the bag.
  [/^shezhi_gaiming/, () => thing(44, 44, ['id-card', 'teal'])],
  [
    /^shezhi_di0(\d)/,
    (_, n) =>
      look(104, 46, async (pen, w, h) => {
        const isOn = n === '1';
        await frames.track(pen, w, h);
        await frames.bar(isOn ? 'green' : 'grey')(pen, w, h);
        frames.disc(pen, isOn ? w - h / 2 : h / 2, h / 2, h / 2 - 3, '#fff6df');
        write(pen, isOn ? '开' : '关', isOn ? 34 : w - 34, h / 2, 40, { size: 24, ...inks.button });
      }),
  ],
];

const HEALTH_ADVICE = [
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
];
/** Backgrounds of the screens that are shown before the player enters the game. */
export const remote: readonly Family[] = [
  [/^login\/server$/, () => look(720, 1280, loginScene)],
  [/^createrole\/bg$/, () => look(720, 1280, creationScene)],
  [/^login\/game$/, () => look(720, 1280, arrivalScene)],
  [
    /^login\/server2$/,
    () =>
      look(498, 64, (pen, w) => {
        const ink = { size: 17, fill: ['#e9dfc8'], edge: '#0a1228', width: 3 };
        for (const [i, line] of HEALTH_ADVICE.entries()) write(pen, line, w / 2, 18 + i * 27, w, ink);
      }),
  ],
  // Fills the empty strips beside the game if the window has another shape. The picture is turned so that its top edge
  // always touches the game.
  [/^login\/main_bottomBack2$/, () => look(720, 240, frames.brocade)],
];
