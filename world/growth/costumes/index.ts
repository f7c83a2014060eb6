/*
 * Bundles the costume server, its tables, texts and pictures into one feature for the game world.
 * Importing it also runs the registrations at the top level of the imported modules, such as those
 * of the goods, the strength sources and the admin command.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { costumeServer as server } from './server';
import { charmRows, costumeRows, wearerRows } from './tables';

export const costumeFeature: WorldFeature = {
  server,
  tables: { f_getDress: [costumeRows], f_getDressHero: [wearerRows], f_getDressCharm: [charmRows] },
  texts: {
    dressIV: {
      1: 'Lv{0} ',
      2: '尚未拥有该时装',
      3: '1. 使用时装道具可激活时装，穿戴后改变英雄的外观，战斗中同样可见。<br/>2. 已拥有的时装无需穿戴也会提升英雄的属性。<br/>3. 永久时装可消耗相同的时装升星，获得更多属性与魅力。<br/>4. 限时时装到期后，外观与属性一同消失。<br/>5. 勾选“隐藏时装外观”后，自己看到的是英雄原本的样子。',
      4: '永久',
      5: '激活',
      6: '脱下',
      7: '穿戴',
      8: '获得{0}的时装{1}，是否前往查看？',
      9: '尚未拥有可穿戴该时装的英雄',
      10: '该时装仍在有效期内',
      11: '隐藏时装外观',
    },
    szlbIV: { 8: '升星', 9: '提升' },
  },
  words: { tab_shopcostumes: '时装' },
  art,
  remote,
};
