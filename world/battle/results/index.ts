import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const battleResults: WorldFeature = {
  art,
  words: {
    battle_done: '战斗统计',
    battle_again: '再次挑战',
    battle_watch: '观看回放',
    fangqi: '放弃',
    zhanling: '占领',
    next: '继续挑战',
  },
  texts: {
    commonIV: {
      47: '：',
      64: '英雄养成',
      65: '合成装备',
      66: '招募英雄',
      67: '镶嵌神纹',
      144: '胜败乃兵家常事，变强之后再来一战！',
      147: '造成伤害',
      148: '受到治疗',
      149: '承受伤害',
    },
    aimTaskIV: { 5: '当前目标星级为{0}星，提升后才能继续挑战' },
    molongkuIV: { 7: '{0}秒后返回魔龙窟，仍可占领' },
    nShilianIV: { 62: '最高已挑战至第{0}层', 65: '继续挑战，赢取更多奖励' },
    kf1v1WeekIV: { 51: '造成伤害', 52: '受到治疗', 53: '承受伤害' },
  },
  effects: {
    exp_eff: { look: 'burst', once: true },
    battle_win_sparks: { look: 'firework', scale: 1.8 },
  },
  parts: { battle_done_: ['red', 'green', 'gold'] },
};
