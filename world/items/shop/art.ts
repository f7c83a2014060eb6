import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { thingOf } from '../../art/marks';
import { drawThing, type Thing } from '../../art/things';
import { findMoney } from '../../content/goods';
import { shopTypes } from './tables';

/** What each shop of the strip is known by. */
const SIGNS: readonly Thing[] = [
  ['cut-diamond', 'blue'],
  ['meeple-king', 'purple'],
  ['anvil', 'silver'],
  ['laurel-crown', 'gold'],
  ['castle', 'orange'],
  ['gem-pendant', 'green'],
  ['rune-stone', 'teal'],
  ['globe', 'blue'],
];

const DOORS: Readonly<Record<string, Thing>> = {
  btn1: ['spell-book', 'purple'],
  btn2: ['cauldron', 'green'],
  btn3: ['crystal-ball', 'blue'],
  soulShop: ['floating-crystal', 'purple'],
};

const closedDoor = (what: Thing) =>
  look(260, 200, async (pen, w, h) => {
    await frames.tile(3, 24)(pen, w, h);
    drawThing(pen, what, w / 2, 82, 116);
    const text = lettering(w, 40, '尚未开启', { ...inks.button, size: 26 });
    pen.translate(0, h - 52);
    await text.draw(pen, w, 40);
  });

export const art: readonly Family[] = [
  [/^mfxy_(btn\d|soulShop)/, (_, door) => closedDoor(DOORS[door])],
  [/^shop_icon_(\d+)/, (name, id) => thing(77, 77, SIGNS[Number(id) - 1] ?? thingOf(findMoney('gold'), name))],
  [
    /^label_shop_(\d+)/,
    (_, id) => {
      const name = shopTypes.rows.find((row) => row.id === Number(id))?.$_shop_title ?? '';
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
  tab_shoprewards: '奖励',
};
