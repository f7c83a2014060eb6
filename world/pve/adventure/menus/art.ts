import { glow, plate, style, write } from '../../../art/canvas';
import { disc, windowFrame } from '../../../art/frames';
import { type Draw, type Family, inks, look } from '../../../art/looks';
import { piece } from '../../../art/pieces';
import { drawThing, type Thing } from '../../../art/things';

const THINGS: Readonly<Record<string, Thing>> = {
  potion: ['health-potion', 'red'],
  scroll: ['scroll-unfurled', 'purple'],
  time: ['hourglass', 'gold'],
  eye: ['all-seeing-eye', 'blue'],
  bag: ['knapsack', 'brown'],
  shop: ['shop', 'orange'],
};
const round =
  (what: Thing): Draw =>
  (pen, w) => {
    const r = w / 2;
    disc(pen, r, r, r - 1, style.edge);
    disc(pen, r, r, r - 3, '#f2c86d');
    disc(pen, r, r, r - 7, glow(pen, r, r * 0.8, r, ['#5b78c9', '#2b3f84', '#1a2656']));
    drawThing(pen, what, r, r, w * 0.66);
  };

/** Picture with the rules of a mission type. Each line has an icon. */
interface Rules {
  title: string;
  lines: readonly (readonly [what: Thing, text: string])[];
}
const EXPLORE: Rules = {
  title: '探险指南',
  lines: [
    [['spyglass', 'brown'], '消耗情报，揭开相邻的迷雾'],
    [['broadsword', 'silver'], '击败怪物，英雄的伤势会保留'],
    [['locked-chest', 'gold'], '钥匙、钻石或英雄都能打开宝箱'],
    [['health-potion', 'red'], '用药水为受伤的英雄治疗'],
    [['pine-tree', 'green'], '树丛和火山无法通过，只能绕行'],
    [['magic-portal', 'blue'], '找到钥匙离开，或清剿所有怪物'],
  ],
};
const rulesByPicture: Readonly<Record<string, Rules>> = {
  '': EXPLORE,
  _02: {
    title: '寻宝指南',
    lines: [
      [['locked-chest', 'gold'], '这里藏着许多宝箱，尽量全部打开'],
      [['barrel', 'brown'], '多敲几下木桶，也会有收获'],
      [['key', 'gold'], '铜、银、金宝箱各有自己的钥匙'],
      [['shop', 'orange'], '旅行商人出售钥匙和工具'],
      [['pine-tree', 'green'], '树丛和火山无法通过，只能绕行'],
      [['magic-portal', 'blue'], '找到钥匙，从传送门离开'],
    ],
  },
  _03: {
    title: '翻牌指南',
    lines: [
      [['all-seeing-eye', 'blue'], '开始前，先记住每张牌的位置'],
      [['card-pickup', 'purple'], '每次翻开两张，相同就能得到宝物'],
      [['stopwatch', 'silver'], '找对增加时间，翻错减少时间'],
      [['hourglass', 'gold'], '时光沙漏：增加10秒'],
      [['all-seeing-eye', 'teal'], '洞察之眼：再看一次所有的牌'],
    ],
  },
};
const paper =
  ({ title, lines }: Rules): Draw =>
  async (pen, w, h) => {
    await windowFrame(pen, w, h);
    write(pen, title, w / 2, 62, w - 80, { size: 42, ...inks.title });
    const distance = (h - 170) / lines.length;
    const height = distance - 14;
    for (const [i, [what, text]] of lines.entries()) {
      const y = 104 + i * distance;
      plate(pen, 34, y, w - 68, height, {
        radius: 14,
        fill: ['#f7ead0', '#e2cca0'],
        rim: style.gold,
        width: 2,
        shine: 0.2,
      });
      drawThing(pen, what, 102, y + height / 2, 88);
      write(pen, text, 166 + (w - 220) / 2, y + height / 2, w - 230, {
        size: 26,
        fill: ['#5a3a18'],
        edge: '#f7ead0',
        width: 1,
      });
    }
    write(pen, '点击任意位置关闭', w / 2, h - 40, w - 80, { size: 24, edge: style.edge });
  };

export const art: readonly Family[] = [
  [/^mxwf_menu_([a-z]+)/, (_, what) => look(84, 84, round(THINGS[what]))],
  [
    /^mxwf_flag/,
    () =>
      look(62, 30, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 8, fill: ['#ff8a5c', '#cf3030'], rim: style.gold, width: 2, shine: 0.2 }),
      ),
  ],
  [/^mxwf_notice/, () => piece('treasuremap', 132, 132)],
];
export const remote: readonly Family[] = [
  [/^maoxian\/bg_sm(_\d+)?$/, (_, page = '') => look(640, 900, paper(rulesByPicture[page]))],
];
