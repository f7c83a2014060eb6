/*
 * Gathers the astrolabe's server logic, tables, pictures, texts and effects into the one object
 * that `world/growth` can add to the world's features. Most pictures come from `art`, which
 * matches their names by pattern; those with a path under `starplate/` come from `skyPicture`.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, skyPicture } from './art';
import { astrolabeServer as server } from './server';
import { plateTables as tables } from './tables';

/**
 * The texts for the plates do not follow the order of `PLATES`: text 8 describes plate 4, and text
 * 9 describes plate 3.
 */
export const astrolabeFeature: WorldFeature = {
  server,
  tables,
  art,
  remote: [[/^starplate\/(\w+)/, (_, name) => skyPicture(name)]],
  texts: {
    astrolabeIV: {
      1: '1. 四座星盘各守护一个阵营：点亮星辰，该阵营的英雄随之变强。<br/>2. 点亮或提升星辰需要星辉与时间，离线时也会继续。<br/>3. 每座星盘有三颗主星，点亮后该阵营英雄在所有战斗中获得星盘技能。<br/>4. 流光沙漏与钻石可以立即完成正在点亮的星辰。',
      2: '战斧星盘',
      3: '苍翼星盘',
      4: '沙漏星盘',
      5: '雷灵星盘',
      6: '点亮星辰，曙光阵营的所有英雄随之变强',
      7: '点亮星辰，永夜阵营的所有英雄随之变强',
      8: '点亮星辰，主角与无阵营的英雄随之变强',
      9: '点亮星辰，混沌阵营的所有英雄随之变强',
      10: '1. 点击星辰查看点亮或提升所需的星辉与时间。<br/>2. 同一星盘可以同时点亮多颗星辰，离线时也会继续。<br/>3. 重置星盘会熄灭其所有星辰，并返还投入的全部星辉与金币。<br/>4. 多余的货币可以兑换星辉。',
      11: '已点亮',
      12: '未点亮',
      13: '所需材料',
      14: '星力充盈，可以点亮',
      15: '所需时间：{0}',
      16: '星力充盈，可以提升',
      17: '这座星盘还没有点亮的星辰',
      18: '是否花费{0}重置{1}？所有星辰将熄灭，投入的星辉与金币全部返还。',
      19: '{0}　{1}',
      23: '点亮{0}',
      24: '需要{0}达到{1}级',
      25: '需要先点亮{0}',
      28: '{0}已点亮',
      29: '{0}提升成功',
      30: '{0}剩余时间：{1}',
      31: '{0}已重置',
      32: '这颗星辰已经圆满',
      33: '用多余的货币换取星辉，用星辉换取流光沙漏',
      34: '兑换',
    },
  },
  effects: {
    xingpan_ball: { look: 'orbit', width: 150, height: 150 },
    xingpan_star: { look: 'glint' },
    xingpan_jihuo: { look: 'burst', once: true },
  },
};
