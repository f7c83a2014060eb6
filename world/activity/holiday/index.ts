import { type Family, look, stamp } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import type { Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { banner } from '../framework/banner';
import { holiday as server } from './server';
import { bossRows, constants, days, holidays } from './tables';

/** Describes the animated picture of a day on the sign-in page. */
const festive = (...thing: Thing) => ({ look: 'thing', thing, width: 130 }) as const;

const art: readonly Family[] = [
  [/^newyear_title/, () => banner('新春快乐', '天天登录，日日有礼', 306, 700, 230)],
  [/^newyear_guoqi/, () => stamp('已过期')],
  [
    /^newyear_boss_bg/,
    () =>
      look(700, 548, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 12);
        pen.clip();
        landscape(pen, w, h * 1.15, 'dusk');
        halo(pen, 430, 300, 260);
      }),
  ],
];

export const newYear: WorldFeature = {
  server,
  tables: {
    f_getNewYearQiandao: [days],
    f_getNewYearBoss: [bossRows],
    f_getNewYearConst: [constants],
    f_getNewYearAct: [holidays],
  },
  texts: {
    activityIV: {
      5: '虚位以待',
      6: '{0}万',
      7: '{0}',
      8: '年兽将在以下时间后出现：',
      11: '{0}秒后可挑战',
    },
  },
  effects: {
    newyear_popper: festive('party-popper', 'red'),
    newyear_drum: festive('drum', 'orange'),
    newyear_rocket: festive('firework-rocket', 'gold'),
  },
  art,
};
