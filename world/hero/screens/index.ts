import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const heroScreens: WorldFeature = {
  art,
  words: {
    peiyan: '培养',
    shengxin: '升星',
    zhanling: '战灵',
    juexing: '觉醒',
    fxgh: '公会频道',
    fxsj: '世界频道',
    fxkf: '跨服频道',
    xiazhen: '下阵',
    juese_zhanli: '战力',
    herobook_lv: '等级',
    yijihuo: '已激活',
  },
  effects: {
    juese_zuheji_word: { look: 'word', once: true, word: '组合技激活' },
    juese_zuhe_guang: { look: 'rays' },
    shengjie_men: { look: 'portal', once: true },
    fight_back: { look: 'glint', once: true },
    fight_roll: { look: 'glint' },
  },
  texts: {
    commonIV: { 45: '技能类型：{0}' },
    itemDescIV: { 2000: '技能', 2001: '普通攻击', 2002: '怒气技能', 2003: '组合技能', 2004: '被动技能' },
    heroIV: {
      222: '曙光克制混沌，混沌克制永夜，永夜克制曙光。<br/>同阵营英雄上阵可激活羁绊，全队生效。',
      223: '当前羁绊：',
      229: '未激活',
      230: '，羁绊激活！',
      246: '{0}秒后可再次分享',
      293: '与以下英雄同时上阵时激活',
    },
  },
};
