import { banner } from '../../activity/framework/banner';
import { type Colors, glow, plate, pseudoRandom, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { thingOf } from '../../art/marks';
import { banner as nightBanner } from '../../art/poster';
import { drawThing, type Thing } from '../../art/things';
import { findMoney } from '../../content/goods';
import { Shop } from '../../content/ids';
import { shopTypes } from './tables';

/** The symbol of each shop. */
const SIGNS: Readonly<Record<number, Thing>> = {
  [Shop.DIAMONDS]: ['cut-diamond', 'blue'],
  [Shop.HEROES]: ['meeple-king', 'purple'],
  [Shop.EQUIPMENT]: ['anvil', 'silver'],
  [Shop.ARENA]: ['laurel-crown', 'gold'],
  [Shop.GUILD]: ['castle', 'orange'],
  [Shop.TREASURES]: ['gem-pendant', 'green'],
  [Shop.RUNES]: ['rune-stone', 'teal'],
  [Shop.CROSS_SERVER]: ['globe', 'blue'],
  [Shop.RECRUIT]: ['achievement', 'orange'],
};

/** Symbols on the four doors of the screen `MAGIC_CLASS`. The doors do not open. */
const DOORS: Readonly<Record<string, Thing>> = {
  btn1: ['spell-book', 'purple'],
  btn2: ['cauldron', 'green'],
  btn3: ['crystal-ball', 'blue'],
  soulShop: ['floating-crystal', 'purple'],
};

const DOOR = { width: 270, height: 330 };
/** Draws a stone arch with a locked door and a symbol. */
const closedDoor = ([sign]: Thing) =>
  look(DOOR.width, DOOR.height, (pen, w, h) => {
    const arch = (inset: number, fill: Colors) => {
      pen.fillStyle = shade(pen, 0, h, fill);
      pen.beginPath();
      pen.roundRect(inset, inset, w - 2 * inset, h - inset, [w / 2 - inset, w / 2 - inset, 0, 0]);
      pen.fill();
    };
    arch(0, ['#14102c']);
    arch(4, ['#b9b6cf', '#77738f', '#46435e']);
    arch(26, ['#14102c']);
    arch(30, ['#6f6d80', '#4c4a5c', '#33313f']);
    pen.fillStyle = 'rgba(16,12,34,0.4)';
    for (let x = 66; x < w - 40; x += 36) pen.fillRect(x, 34, 3, h);
    for (const y of [104, 232]) {
      pen.fillStyle = shade(pen, y, y + 18, ['#8d8ba0', '#3d3b4c']);
      pen.fillRect(30, y, w - 60, 18);
    }
    drawThing(pen, [sign, 'silver'], w / 2, 164, 118);
    drawThing(pen, ['padlock', 'gold'], w / 2 + 62, 222, 62);
    pen.translate(0, h - 66);
    plate(pen, 24, 0, w - 48, 50, { radius: 10, fill: ['#3d3b4c', '#22202e'], rim: style.silver, width: 2, shine: 0 });
    return lettering(w, 50, '敬请期待', { ...inks.button, size: 28 }).draw(pen, w, 50);
  });

/** Draws the background of the screen `MAGIC_CLASS`: a classroom in a tower, with the teacher. */
const tower: Draw = async (pen, w, h) => {
  const floorY = 1000;
  pen.fillStyle = glow(pen, w / 2, h * 0.4, h * 0.62, ['#7a5fb4', '#46357f', '#1c1546']);
  pen.fillRect(0, 0, w, h);
  for (let row = 0; row * 46 < floorY; row++) {
    for (let x = (row % 2) * -60; x < w; x += 120) {
      const tone = pseudoRandom(`brick ${row} ${x}`);
      pen.fillStyle = tone > 0.5 ? `rgba(255,236,255,${0.08 * tone})` : `rgba(16,8,44,${0.22 * (1 - tone)})`;
      pen.beginPath();
      pen.roundRect(x + 3, row * 46 + 3, 114, 40, 7);
      pen.fill();
    }
  }
  // The window
  const windowY = h * 0.045;
  for (const [inset, fill] of [
    [0, ['#2a1d55']],
    [8, ['#d9c48a', '#8a6430']],
    [16, ['#0f1b4e', '#3f51a8', '#c48ac0']],
  ] as const) {
    pen.fillStyle = shade(pen, windowY, windowY + 190, fill);
    pen.beginPath();
    pen.roundRect(w / 2 - 92 + inset, windowY + inset, 184 - 2 * inset, 196 - 2 * inset, [
      92 - inset,
      92 - inset,
      4,
      4,
    ]);
    pen.fill();
  }
  pen.fillStyle = '#fff3c4';
  pen.beginPath();
  pen.arc(w / 2 + 20, windowY + 74, 26, 0, 7);
  pen.fill();
  pen.fillStyle = 'rgba(138,100,48,0.9)';
  pen.fillRect(w / 2 - 3, windowY + 14, 6, 170);
  pen.fillRect(w / 2 - 76, windowY + 104, 152, 6);
  for (const [i, x] of [0.11, 0.89].entries()) {
    pen.fillStyle = shade(pen, windowY + 150, windowY + 166, ['#c08a50', '#6a4226']);
    pen.fillRect(w * x - 74, windowY + 152, 148, 14);
    for (const [n, thing] of SHELVES[i].entries()) drawThing(pen, thing, w * x - 46 + 46 * n, windowY + 122, 56);
  }
  pen.fillStyle = shade(pen, floorY, h, ['#8a5f46', '#5a3a36', '#2a1a30']);
  pen.fillRect(0, floorY, w, h);
  pen.fillStyle = 'rgba(255,230,190,0.35)';
  pen.fillRect(0, floorY, w, 4);
  pen.fillStyle = 'rgba(30,14,34,0.4)';
  for (let i = -9; i < 10; i++) {
    pen.beginPath();
    pen.moveTo(w / 2 + i * 46, floorY);
    pen.lineTo(w / 2 + i * 46 + 3, floorY);
    pen.lineTo(w / 2 + i * 92 + 5, h);
    pen.lineTo(w / 2 + i * 92, h);
    pen.fill();
  }
  const teacherY = floorY + 196;
  for (const [radius, color] of [
    [214, '#e9b95c'],
    [204, '#5b2c8c'],
    [160, '#e9b95c'],
    [154, '#7a3fb0'],
  ] as const) {
    pen.fillStyle = color;
    pen.beginPath();
    pen.ellipse(w / 2, teacherY, radius, radius * 0.26, 0, 0, 7);
    pen.fill();
  }
  for (const x of [0.14, 0.86]) drawThing(pen, ['candles', 'gold'], w * x, floorY + 40, 120);
  pen.fillStyle = glow(pen, w / 2, teacherY - 120, 220, ['rgba(255,226,160,0.55)', 'rgba(255,200,120,0)']);
  pen.fillRect(0, floorY - 220, w, h);
  await paintFigure(pen, 'mage-zhuli', w / 2, teacherY + 6, 1.2);
};
const SHELVES: readonly (readonly Thing[])[] = [
  [
    ['potion-ball', 'green'],
    ['spell-book', 'purple'],
    ['round-bottom-flask', 'blue'],
  ],
  [
    ['crystal-ball', 'blue'],
    ['potion-ball', 'red'],
    ['book-cover', 'brown'],
  ],
];

export const remote: readonly Family[] = [
  [/^magicclass\/bg/, () => look(720, 1560, tower)],
  // There is no second line, because the client shows the remaining time below the title.
  [/^dhsc\/banner_title/, () => banner('庆典兑换', '', 108, 700, 202)],
  // The client shows the merchant's text on this picture.
  [/^shenmishop\/banner/, () => look(710, 206, nightBanner('mage-zhuli', 'dusk', 0.8))],
];
export const art: readonly Family[] = [
  [/^mfxy_(btn\d|soulShop)/, (_, door) => closedDoor(DOORS[door])],
  [/^shop_icon_(\d+)/, (name, id) => thing(77, 77, SIGNS[Number(id)] ?? thingOf(findMoney('gold'), name))],
  [
    /^label_shop_(\d+)/,
    (_, id) => {
      const name = shopTypes.find(Number(id))?.$_shop_title ?? '';
      return lettering(109, 30, name, { ...inks.title, size: 23 });
    },
  ],
];
export const words = {
  btn_shuaxin: '刷新',
  shop_goumai: '购买',
  xuqiu: '需要',
  tab_shopdaily: '每日',
  tab_shopweekly: '每周',
  tab_shopmonthly: '每月',
  tab_shoppets: '宠物',
  tab_shopgoods: '商品',
  tab_shopdeals: '特惠',
  tab_shopcrawl: '地牢',
  tab_shopskills: '技能',
  tab_shopbeyond: '圣阶',
};
