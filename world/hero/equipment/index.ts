/*
 * Bundles the server handlers, tables, texts, words and art of equipment into one feature value.
 * The forge background is listed under `remote` instead of `art`, with a pattern that matches only
 * the exact name `eqm/bg`.
 */
import { look } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { art, forge } from './art';
import { equipmentServer as server } from './server';
import { equipmentTables as tables } from './tables';
import { equipmentTexts as texts } from './texts';

export const equipment: WorldFeature = {
  remote: [[/^eqm\/bg$/, () => look(760, 1280, forge)]],
  server,
  tables,
  texts,
  words: {
    spqh: '宝物强化',
    spjl: '宝物精炼',
    eqm_qhxh: '强化消耗',
    eqm_jlxh: '精炼消耗',
    eqm_yimanji: '已满级',
    eqm_dengji: '玩家',
    eqm_xuanze: '选择装备',
    eqm_pingfen: '评分',
    btn_qianghua: '单件强化',
    btn_jinglian: '单件精炼',
    yjqh: '一键强化',
    yjjl: '一键精炼',
    yjhc: '一键合成',
    genghuan: '更换',
    zhaichu: '取出',
  },
  art,
};
