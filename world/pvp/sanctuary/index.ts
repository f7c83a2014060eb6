import { GRADES, glow, plate, shade, style } from '../../art/canvas';
import { chamber, pedestal } from '../../art/halls';
import { rays } from '../../art/lairs';
import { type Draw, inks, lettering, look } from '../../art/looks';
import type { Effect } from '../../core/effects';
import type { WorldFeature } from '../../WorldFeature';
import { sanctuaryServer as server } from './server';
import { labels, sanctuaries, titles } from './tables';

/** The hall of the sanctuary at night. */
const nave: Draw = (pen, w, h) => {
  chamber(pen, w, h, 'dusk nave');
  pen.fillStyle = shade(pen, 0, h, ['rgba(20,14,60,0.35)', 'rgba(30,20,80,0.6)', 'rgba(14,10,44,0.8)']);
  pen.fillRect(0, 0, w, h);
};
/** Position of the boss in a row of the list of sanctuaries, in pixels. */
const BOSS = { x: 596, y: 140 };
/**
 * Background of a row in the list of sanctuaries. Each sanctuary gives its holder a title. `level` 1 is the highest
 * title, whose row also has golden rays.
 */
const niche =
  (level: number): Draw =>
  (pen, w, h) => {
    const grade = GRADES[GRADES.length - level] ?? GRADES[1];
    const [light, middle, dark] = grade;
    const rim = level === 1 ? style.gold : grade;
    plate(pen, 0, 0, w, h, { radius: 16, fill: ['#2a2760', '#1b1a4c', '#131236'], rim, width: 4, shine: 0 });
    pen.save();
    pen.beginPath();
    pen.roundRect(6, 6, w - 12, h - 12, 11);
    pen.clip();
    const veil = pen.createLinearGradient(0, 0, w, 0);
    for (const [at, strength] of [
      [0, '66'],
      [0.45, '22'],
      [1, 'aa'],
    ] as const)
      veil.addColorStop(at, `${at === 0.45 ? dark : middle}${strength}`);
    pen.fillStyle = veil;
    pen.fillRect(0, 0, w, h);
    const { x, y } = BOSS;
    pen.fillStyle = shade(pen, 0, h, [`${dark}dd`, '#131236cc']);
    pen.beginPath();
    pen.roundRect(x - 104, 12, 208, h + 40, [104, 104, 0, 0]);
    pen.fill();
    pen.lineWidth = 4;
    pen.strokeStyle = light;
    pen.stroke();
    if (level === 1) rays(pen, x, 78, 230, '255,214,110');
    pen.fillStyle = glow(pen, x, 84, 110, [`${light}aa`, `${light}00`]);
    pen.fillRect(x - 110, 0, 220, h);
    pedestal(pen, x, y, 78, rim);
    pen.restore();
  };
/** Light behind a boss, and his pedestal. */
const backdrop: Draw = (pen, w, h) => {
  rays(pen, w / 2 - 5, h * 0.5, w / 2, '255,214,130');
  pedestal(pen, w / 2 - 5, h - 77, 112, style.gold);
};

export const sanctuary: WorldFeature = {
  server,
  tables: { f_getShengDian: [sanctuaries], f_getShengDianDef: [labels] },
  texts: {
    shengDianIV: {
      1: '挑战者',
      2: '首领已强化：<font color="#ffd75e">{0}</font>层',
      3: '需竞技场前<font color="#ffd75e">{0}</font>名（当前{1}）\n<a href="event:1|1900"><u>提升排名</u></a>',
      4: '虚位以待',
      5: '首领强化：{0}层',
      9: '圣殿正在休整，剩余{0}',
      12: '现在不能挑战这座圣殿',
      13: '你还需休息{0}',
      14: '竞技场排名达到第{0}名才能挑战',
      15: '你已经是这座圣殿的主人',
      16: '你已拥有更高的称号',
      17: '圣殿之主',
      18: '称号加成',
      19: '技能',
      20: '挑战前强化首领',
      21: '层数越高，圣殿越难被夺走；每小时减弱1层',
    },
  },
  art: [
    [/^shengdian_ch(\d)/, (_, level) => lettering(246, 90, titles[Number(level) - 1] ?? '圣殿', inks.title)],
    [/^shengdian_row_(\d)/, (_, level) => look(704, 168, niche(Number(level)))],
    [
      /^shengdian_empty/,
      () =>
        look(118, 118, async (pen, w, h) => {
          pen.fillStyle = 'rgba(10,12,34,0.7)';
          pen.beginPath();
          pen.arc(w / 2, h / 2, 54, 0, 7);
          pen.fill();
          await lettering(w, h, '?', { ...inks.tab, size: 64 }).draw(pen, w, h);
        }),
    ],
  ],
  remote: [
    [/^arena\/shengdian/, () => look(720, 1560, nave)],
    [/^hero\/back$/, () => look(462, 400, backdrop)],
  ],
  effects: Object.fromEntries(
    titles.map((word, i): [string, Effect] => [`shengdian_ch${i + 1}`, { look: 'title', word, grade: 7 - i }]),
  ),
};
