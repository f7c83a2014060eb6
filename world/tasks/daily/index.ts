import { inks, lettering } from '../../art/looks';
import { poster } from '../../art/poster';
import { deeds } from '../../content/deeds';
import type { WorldFeature } from '../../WorldFeature';
import { art, WEEKLY_BOX_HUES } from './art';
import { dailyTaskServer as server } from './server';
import { blocks } from './tables';

export const dailyTasks: WorldFeature = {
  remote: [
    [/^dailyact\/bg$/, poster(670, 860, 360, 0)],
    [/^dailyact\/rcrenwu_title/, () => lettering(220, 44, '奖励预览', inks.title)],
  ],
  server,
  tables: { f_getDailyTask: blocks },
  texts: {
    dailyTaskIV: {
      1: '尚未达成',
      2: '所有阶段奖励都已领取',
    },
  },
  words: {
    event_login: '天天向上',
    event_quickFight: '速战速决',
    event_gather: '满载而归',
    event_boss: '首领猎人',
    event_draw: '广纳贤才',
    event_heroLevel: '勤学苦练',
    event_heroPhase: '突破极限',
    event_heroStar: '星光熠熠',
    event_awaken: '沉睡之力',
    event_strengthen: '千锤百炼',
    event_composeEquipment: '能工巧匠',
    event_decompose: '物尽其用',
    event_buy: '购物达人',
    event_spend: '一掷千金',
    event_level: '成长之路',
    event_checkpoint: '征战四方',
    event_power: '实力非凡',
  },
  effects: {
    // Lights that rotate around a daily box that the player can open
    daily_box: { look: 'orbit', width: 96, height: 96 },
    // A weekly box that the player can open
    ...Object.fromEntries(
      WEEKLY_BOX_HUES.map((hue, i) => [
        `weekly_task_${i + 1}`,
        { look: 'thing' as const, thing: ['locked-chest', hue] },
      ]),
    ),
  },
  parts: { rcrenwu_event_: Object.keys(deeds) },
  art,
};
