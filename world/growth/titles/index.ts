import { glow, plate, shade } from '../../art/canvas';
import { type Family, look, thing } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { titleServer as server } from './server';
import { titleRows, titles } from './tables';

const art: readonly Family[] = [
  [
    /^chenghao_bg/,
    () =>
      look(266, 146, (pen, w, h) => {
        const fill = ['#4a3f8c', '#2b2663', '#1a1742'] as const;
        plate(pen, 0, 0, w, h, { radius: 16, fill, rim: ['#d9b566', '#7c5a24'], width: 3, shine: 0.16, isSoft: true });
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,226,150,0.35)', 'rgba(255,200,110,0)']);
        pen.fillRect(8, 8, w - 16, h - 16);
      }),
  ],
  [
    /^chenghao_choose/,
    () =>
      look(266, 146, (pen, w, h) => {
        pen.lineWidth = 5;
        pen.strokeStyle = '#ffe39a';
        pen.shadowColor = '#ffd35a';
        pen.shadowBlur = 10;
        pen.beginPath();
        pen.roundRect(5, 5, w - 10, h - 10, 13);
        pen.stroke();
      }),
  ],
  [/^chenghao_time/, () => thing(30, 30, ['hourglass', 'gold'])],
  [/^chenghao_path/, () => thing(26, 26, ['position-marker', 'red'])],
];

/** The background of the title screen: a stage at night, lit from above. */
const stage: Family = [
  /^dress\/back/,
  () =>
    look(720, 1280, (pen, w, h) => {
      pen.fillStyle = shade(pen, 0, h, ['#141a44', '#34307a', '#4b3b86', '#17143c']);
      pen.fillRect(0, 0, w, h);
      pen.fillStyle = glow(pen, w / 2, 380, 420, ['rgba(255,232,170,0.6)', 'rgba(255,220,140,0)']);
      pen.fillRect(0, 0, w, h);
      for (const [radius, y, color] of [
        [250, 652, '#2a2360'],
        [232, 640, '#8d7bc9'],
        [196, 634, '#b9a6ea'],
      ] as const) {
        pen.fillStyle = color;
        pen.beginPath();
        pen.ellipse(w / 2, y, radius, radius * 0.17, 0, 0, 7);
        pen.fill();
      }
    }),
];

export const titleFeature: WorldFeature = {
  server,
  tables: { f_getTitles: [titleRows] },
  texts: {
    titleIV: {
      2: '1. 使用称号道具可激活称号，所有已激活的称号属性同时生效。<br/>2. 可佩戴一个称号，展示在角色头顶。<br/>3. 限时称号到期后，称号与属性一同失效，重复使用道具可延长时间。<br/>4. 永久称号多余的道具可以回收。',
      4: '有效期：{0}',
      5: '剩余时间：{0}',
      6: '称号“{0}”已永久生效',
      7: '永久',
      8: '回收',
      9: '续期',
      10: '称号属性',
      11: '称号由邮件送达，激活提升属性，佩戴后人人可见',
      12: '限时',
      13: '称号道具由邮件送达；所有已激活的称号属性同时生效',
      14: '上阵5人合计加成（每人各得五分之一）',
    },
  },
  effects: Object.fromEntries(
    titles.map(({ id, name, grade }) => [`chenghao_${id}`, { look: 'title', word: name, grade }] as const),
  ),
  art,
  remote: [stage],
};
