import { figure, GRADES, glow, pick, shade, style, symbol, write } from './canvas';
import * as frames from './frames';
import { corner, type Draw, type Family, inks, lettering, look, sliced, thing } from './looks';
import { anything, camp, dot, gradeOf, role } from './marks';
import { portrait } from './people';

const bottomButtons: Record<string, readonly [icon: string, word: string]> = {
  1: ['castle', '主城'],
  2: ['person-mage', '英雄'],
  3: ['backpack', '背包'],
  4: ['crossed-swords', '征战'],
  5: ['scroll', '任务'],
  6: ['classical-building', '公会'],
  7: ['world-map', '冒险'],
};

/** By their numbers: the map (1 city, 2 field, 3 guild), then the building on it. */
const buildings: Record<string, string> = {
  101: 'volcano',
  102: 'fountain',
  103: 'tent',
  106: 'classical-building',
  107: 'castle',
  108: 'convenience-store',
  109: 'shinto-shrine',
  111: 'deciduous-tree',
  112: 'house-with-garden',
  113: 'moai',
  201: 'stadium',
  202: 'japanese-castle',
  209: 'volcano',
  210: 'camping',
  212: 'church',
  214: 'sailboat',
  216: 'desert-island',
  301: 'castle',
  302: 'bank',
  308: 'convenience-store',
  310: 'hut',
};
const OTHERS = ['castle', 'classical-building', 'stadium', 'circus-tent', 'hut', 'fountain', 'church', 'tent'];

const TIPS: Record<string, string> = {
  301: 'envelope',
  302: 'party-popper',
  304: 'calendar',
  305: 'collision',
  307: 'crossed-swords',
  310: 'triangular-flag',
};

const CHAT_FACES =
  'grinning-face face-with-tears-of-joy smiling-face-with-heart-eyes winking-face smiling-face-with-sunglasses thinking-face crying-face loudly-crying-face enraged-face astonished-face sleeping-face smirking-face face-blowing-a-kiss hugging-face face-screaming-in-fear zany-face pleading-face sleepy-face partying-face exploding-head'.split(
    ' ',
  );

const LOGIN_ICONS: Record<string, string> = { notice: 'megaphone', home: 'house', account: 'busts-in-silhouette' };
const SERVER_STATES = [['#ffb59a', '#e3262a'], ['#c3c9d6', '#7b8496'], GRADES[2]];

/** Someone in a silver ring. */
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

/** What belongs to one screen. */
export const screens: readonly Family[] = [
  // Home
  [
    /^main_btn(\d)/,
    (_, n) =>
      look(104, 130, async (pen, w, h) => {
        const [icon, word] = bottomButtons[n] ?? ['star', ''];
        frames.disc(pen, w / 2, 54, 44, glow(pen, w / 2, 54, 44, ['rgba(120,180,255,0.75)', 'rgba(120,180,255,0)']));
        pen.drawImage(await figure(icon), w / 2 - 36, 16, 72, 72);
        write(pen, word, w / 2, h - 26, w, { size: 24, ...inks.title });
      }),
  ],
  [/^main_headBack/, () => look(720, 149, frames.topBar)],
  [/^main_bottomBack_/, () => look(720, 79, frames.bottomBar)],
  [
    /^main_(?:iconBack|moreIconBack)/,
    () => look(78, 78, (pen) => frames.disc(pen, 39, 39, 37, glow(pen, 39, 39, 37, ['#4f86e0', '#1d3a7c', '#122552']))),
  ],
  [/^main_menu_bar/, () => sliced(110, 120, 30, 40, frames.darkPlate)],
  [/^main_award_dibg/, () => look(185, 70, frames.band())],
  [/^main_expBack/, () => sliced(50, 20, 9, 9, frames.track)],
  [/^main_chatSys/, () => corner('系统')],
  [/^main_chatGuild/, () => corner('公会')],
  [
    /^main_chatVip_0?(\d)/,
    (_, n) => lettering(40, 26, 'V', { fill: ['#ffffff', ...(GRADES[3 + Number(n)] ?? GRADES[3])], edge: '#2a1030' }),
  ],
  [/^main_chat/, () => sliced(90, 60, 18, 18, frames.darkPlate)],

  // Maps and battle
  [
    /^map_pic_(\d+)/,
    (name, n) =>
      look(250, 250, async (pen, w, h) => {
        pen.save();
        pen.scale(1, 0.4);
        frames.disc(pen, w / 2, h * 2.08, 112, shade(pen, h * 1.7, h * 2.5, ['#8fd06a', '#4b8a3c', '#2c5a2c']));
        pen.restore();
        pen.drawImage(await figure(buildings[n] ?? pick(OTHERS, name), 512), 30, 16, 190, 190);
      }),
  ],
  [/^map_icon_tips_(\d+)/, (name, n) => thing(64, 64, TIPS[n] ?? anything(name), frames.badge('red'))],
  [/^map_icon_0/, () => thing(44, 44, 'locked')],
  [/^map_back/, () => look(168, 44, frames.band())],
  [/^battle_cardBg_(\w+)_png/, (_, letter) => look(136, 207, frames.tile(gradeOf(letter)))],
  [/^battle_\w*(?:Bg|back2?)_png/, () => sliced(96, 14, 6, 6, frames.track)],
  [/^battle_hp_bar/, () => sliced(90, 10, 4, 4, frames.bar('green'))],
  [/^battle_anger_bar(1?)/, (_, full) => sliced(90, 10, 4, 4, frames.bar(full ? 'red' : 'gold'))],
  [/^battle_timeBack/, () => look(140, 48, frames.band())],
  [/^battle_kuaisuzhandou/, () => thing(104, 104, 'high-voltage', frames.badge('blue'))],

  // Persons, cards and faces
  [
    /^face(\d+)_(\d+)/,
    (_, n, frame) =>
      look(100, 120, async (pen, w, h) => {
        const face = CHAT_FACES[(Number(n) + CHAT_FACES.length - 1) % CHAT_FACES.length];
        pen.drawImage(await figure(face), 6, h - 100 - (Number(frame) % 2 ? 0 : 8), w - 12, w - 12);
      }),
  ],
  [/^zhaomu_camp_s?(\d)/, (_, n) => camp(n, 60)],
  [/^(?:zhaomu|juese)_(?:location\d?_?|zhanling_type)(\d)/, (_, n) => role(n, 38)],
  [/^tujian_yx_shuguang/, () => camp(1, 60)],
  [/^tujian_yx_yongye/, () => camp(2, 60)],
  [/^tujian_yx_hundun/, () => camp(3, 60)],

  // Login
  [/^login_enterchoose_dian0(\d)/, (_, n) => dot(24, true, SERVER_STATES[Number(n) - 1])],
  [/^login_enterchoose_xin/, () => corner('新', ['#ff8a5c', '#cf3030'])],
  [/^login_enterchoose_mofang/, () => thing(67, 61, 'game-die')],
  [
    /^login_enterchoose_btn/,
    () =>
      look(282, 86, async (pen, w, h) => {
        await frames.button('gold')(pen, w, h);
        write(pen, '进入游戏', w / 2, h / 2 - 2, w - 60, { size: 38, ...inks.button });
      }),
  ],
  [/^login_icon_(\w+)_png/, (_, what) => thing(78, 78, LOGIN_ICONS[what] ?? 'star', frames.badge('blue'))],
  [/^login2_has/, () => corner('有角色')],
  [/^login2_iconWeihu/, () => thing(40, 40, 'hammer-and-wrench')],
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
  // The two portraits stand a little to the left on it.
  [/^login_createRole2_top/, () => look(470, 117, (pen, w, h) => frames.band()(pen, w - 16, h))],
  // Its end leaves room for the dice, which lies beneath.
  [
    /^login2_labelBack/,
    () =>
      look(266, 58, async (pen, w, h) => {
        await frames.darkPlate(pen, w - 56, h);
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

  // Invitations: the place of a friend; and what turns behind a reward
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
  [/^shezhi_thumb/, () => thing(59, 59, 'gem-stone', frames.badge('gold'))],
  [/^shezhi_jingyin/, () => look(60, 60, frames.badge('blue', 'speaker-off'))],
  [
    /^shezhi_gaiming/,
    () =>
      look(44, 44, async (pen) => {
        pen.translate(22, 22);
        pen.rotate(-0.2);
        pen.translate(-20, -14);
        await frames.lightPlate(pen, 40, 28);
        pen.drawImage(await figure('pencil'), 8, 1, 26, 26);
      }),
  ],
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
