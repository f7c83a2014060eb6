import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { glow, plate, shade, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { type Family, look } from '../../art/looks';
import { opensAt } from '../../content/curve';
import type { WorldFeature } from '../../WorldFeature';
import { defaultPet, pets } from './kinds';
import { drawPet } from './look';
import { petServer as server } from './server';
import { petRows } from './tables';

/** Colours of the background on a pet's card, for the qualities 3 (blue) to 7 (gold). */
const BACKGROUNDS = [
  ['#5b8fe8', '#1d3f86'],
  ['#a877ee', '#44237f'],
  ['#ffb35a', '#97421f'],
  ['#ff7a6a', '#7d1730'],
  ['#ffe07a', '#a8641a'],
] as const;

const art: readonly Family[] = [
  [
    /^pet_card_back/,
    () =>
      look(206, 140, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 16, fill: ['#3a3f7c', '#1a1742'], rim: ['#d9b566', '#7c5a24'], width: 4 }),
      ),
  ],
  [
    /^pet_card_choose/,
    () =>
      look(206, 140, (pen, w, h) => {
        pen.lineWidth = 5;
        pen.strokeStyle = '#ffe39a';
        pen.shadowColor = '#ffd35a';
        pen.shadowBlur = 10;
        pen.beginPath();
        pen.roundRect(5, 5, w - 10, h - 10, 13);
        pen.stroke();
      }),
  ],
  [
    /^pet_card_(\d+)/,
    (_, id) =>
      look(206, 140, async (pen, w, h) => {
        const pet = pets[Number(id) - 1] ?? pets[0];
        pen.save();
        pen.beginPath();
        pen.roundRect(6, 6, w - 12, h - 12, 12);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, BACKGROUNDS[pet.grade - 3]);
        pen.fillRect(0, 0, w, h);
        await drawPet(pen, pet, w / 2, 112, 92);
        pen.fillStyle = shade(pen, h - 40, h, ['rgba(12,8,34,0)', 'rgba(12,8,34,0.85)']);
        pen.fillRect(0, h - 40, w, 40);
        pen.restore();
        write(pen, pet.name, w / 2, h - 21, w - 24, { size: 23, fill: ['#fffbe6', '#ffe39a'], edge: '#2a1808' });
      }),
  ],
  [
    /^pet_push_(\d+)/,
    (_, id) =>
      look(500, 100, async (pen, w, h) => {
        const pet = pets[Number(id) - 1] ?? pets[0];
        plate(pen, 0, 0, w, h, { radius: 18, fill: ['#6a3fb4', '#33206e'], rim: ['#ffe39a', '#a06a1c'], width: 4 });
        await drawPet(pen, pet, 66, 92, 84);
        const ink = { fill: ['#fffbe6', '#ffd75e'], edge: '#2a1808' };
        write(pen, `激活特权，迎接${pet.name}`, 296, 36, 340, { ...ink, size: 30 });
        write(pen, '带回更多挂机收益  点击前往', 296, 72, 340, { ...ink, size: 21 });
      }),
  ],
  [/^pet_talk/, () => ({ ...look(120, 80, frames.bubble), slices: [30, 30, 30, 30] })],
];

const remote: readonly Family[] = [
  [
    /^petdress\/banner/,
    () =>
      look(638, 330, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 18);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['#7ec8f2', '#cdeefb', '#fff3c9']);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = glow(pen, w / 2, 170, 260, ['rgba(255,255,240,0.9)', 'rgba(255,250,220,0)']);
        pen.fillRect(0, 0, w, h);
        for (const [x, y, wide, high, color] of [
          [90, 310, 240, 110, '#7fc7a2'],
          [560, 310, 260, 130, '#6dbb98'],
          [320, 370, 460, 130, '#5aa860'],
          [320, 400, 560, 130, '#3f8f4c'],
        ] as const) {
          pen.fillStyle = color;
          pen.beginPath();
          pen.ellipse(x, y, wide, high, 0, 0, 7);
          pen.fill();
        }
        pen.fillStyle = 'rgba(20,60,40,0.28)';
        pen.beginPath();
        pen.ellipse(w / 2, 300, 120, 14, 0, 0, 7);
        pen.fill();
      }),
  ],
  [/^petdress\/ren/, () => look(340, 440, (pen, _, h) => paintFigure(pen, 'guard-maidun', 150, h - 20, 1.65))],
];

export const petFeature: WorldFeature = {
  server,
  tables: { f_getPetDress: petRows },
  art,
  remote,
  words: {
    tab_pet_guaji: '收益',
    tab_pet_dress: '宠物',
    pet_guaji_title: '挂机收益',
    pet_dress_title: '宠物',
    btn2_gensui: '跟随',
    btn2_xiuxi: '休息',
  },
  texts: {
    commonIV: { 70: '情报已达到上限' },
    petDressIV: {
      1: '队伍刚刚出发，过一会儿再来看看带回了什么吧！<br/>',
      2: '最多累积{0}小时',
      3: '每分钟收益未含公会科技的经验加成；情报快满时，先使用再领取',
      4: '生效位置：{0}',
      5: '拥有的宠物都会生效，跟随的宠物还会带来技能',
      7: '已挂机：',
      8: '成为VIP，挂机带回更多金币、经验和情报',
      9: 'VIP特权正在为挂机带回更多金币、经验和情报',
      10: '已累积的收益（每分钟更新）',
      11: '宠物技能：{0}',
      12: '续期',
      13: '获得新宠物：{0}<br/>是否前往查看？',
      14: '陪伴时间：{0}',
      15: '永久',
      16: '还没有这只宠物，看看下方如何获得吧',
      18: '{0}只宠物正在带回更多收益',
      19: `${defaultPet.name}只是作伴；${opensAt(OpenCVO.$_PET_DRESS)}级时邮件会送来第一只宠物，带回更多收益哦。`,
      20: '{0}开始跟随你了',
      21: '回收',
    },
  },
};
