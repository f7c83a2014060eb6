/*
 * Bundles the server part, tables, pictures, texts and effects of the camp stamps into one
 * `WorldFeature` object.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { stampServer as server } from './server';
import { stampTables as tables } from './tables';

const light = { width: 144, height: 144 };

/**
 * Text 24 tells players the rules that the tables apply, such as a phase step every 10 levels and
 * the limit set by the main role's stamp. If those constants in `tables.ts` change, this text must
 * change too.
 */
export const campStamps: WorldFeature = {
  server,
  tables,
  art,
  remote,
  texts: {
    campDunIV: {
      11: '敬请期待',
      12: '{0}级',
      13: '该技能已达到最高等级',
      15: '{0}印记',
      16: '升级',
      17: '突破',
      19: '{0}印记技能',
      20: '曙光',
      21: '永夜',
      22: '混沌',
      23: '主角',
      24: '1. 每个阵营有一枚印记，提升印记会增强该阵营的所有英雄。<br/>2. 其他印记的等级受主角印记限制。<br/>3. 每提升10级需要突破一次。<br/>4. 印记达到指定等级时领悟技能，该阵营的英雄在所有战斗中生效。<br/>5. 印记石与印记之心可在阵营副本中获得。',
      25: '{0}阶{1}',
      26: '需要主角印记达到{0}级',
      27: '需要{0}印记达到{1}级',
      28: '{0}印记提升成功，{0}英雄变强了',
      29: '（当前没有{0}英雄上阵）',
      31: '印记技能【{0}】达到{1}级',
      35: '印记的力量会增强该阵营的所有英雄',
      36: '（已满级）',
      37: '印记突破成功',
      38: '印记等级不足，技能尚未领悟',
      39: '{0}印记　{1}级',
      40: '类型：{0}',
    },
  },
  effects: {
    longyin_sg: { look: 'orbit', ...light },
    longyin_yy: { look: 'orbit', ...light },
    longyin_hd: { look: 'orbit', ...light },
    longyin_zj: { look: 'orbit', ...light },
  },
};
