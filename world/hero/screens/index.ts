/*
 * Gives the hero screens their pictures, wording and effects as one feature object. Backgrounds
 * are chosen by address: the captured name goes to `hall`, which selects the palette and decides
 * whether a stage is drawn. Smaller images come from `art`, while effects are described by data.
 */
import { look } from '../../art/looks';
import { view } from '../../art/poster';
import type { WorldFeature } from '../../WorldFeature';
import { art, hall } from './art';

/**
 * A name without a palette in `HALLS` still gets a picture: `hall` falls back to the colours of
 * `back1` and leaves out the stage.
 */
export const heroScreens: WorldFeature = {
  remote: [
    // Background of the books that list all heroes, spirits and war souls: a picture of bookshelves
    [/^herobook\/bg/, () => look(720, 1280, hall('bg'))],
    [/^hero\/(bg\w*|back1)$/, (_, name) => look(720, 1280, hall(name))],
    [/^herohouse\/(bg\w*)$/, (_, name) => look(720, 1280, hall(name))],
    [/^hero\/zuheji$/, view(560, 290)],
  ],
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
    yijihuo: '已激活',
  },
  effects: {
    // Light behind the hero on the star tab
    juese_star_bg1: { look: 'rays', scale: 2, centre: [298, 330] },
    juese_star_bg2: { look: 'rays', scale: 3, centre: [284, 298] },
    juese_star_eff: { look: 'burst', once: true },
    shengjie_men: { look: 'portal', once: true },
    fight_back: { look: 'glint', once: true },
    fight_roll: { look: 'glint' },
  },
  texts: {
    commonIV: { 45: '技能类型：{0}' },
    itemDescIV: { 2000: '技能', 2001: '普通攻击', 2002: '怒气技能', 2003: '组合技能', 2004: '被动技能' },
    heroIV: {
      222: '上阵英雄的阵营满足条件时，全队获得羁绊加成。<br/>同一羁绊只取最高一级生效，主角等无阵营的英雄不计入。',
      223: '当前羁绊：',
      229: '未激活',
      230: '，羁绊激活！',
      246: '{0}秒后可再次分享',
      293: '与以下英雄同时上阵时激活',
    },
  },
};
