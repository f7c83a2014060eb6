/*
 * Combines the server part, table rows, pictures, effects and texts of spirit equipment into one
 * feature. Loading `server` and `tables` already has effects of its own: these modules and
 * `pieces` register the goods, the suit buffs, the idle drop and the handler for wearing pieces.
 * Pictures are listed as name patterns with functions that draw them, so building the list draws
 * nothing.
 */
import { glow, plate, shade } from '../../../art/canvas';
import { inks, lettering, look, thing } from '../../../art/looks';
import { portrait } from '../../../art/people';
import { spiritModel } from '../../../content/ids';
import type { WorldFeature } from '../../../WorldFeature';
import { spiritEquipServer as server } from './server';
import { attrRows, equipRows, suitRows } from './tables';

/**
 * The patterns are anchored only at the start, so names with any ending match. The digits captured
 * by `book_(\d+)` select the portrait: `jingling/book_7` shows the model of spirit 7.
 */
export const spiritEquipFeature: WorldFeature = {
  server,
  tables: { f_getSpiritEquip: [equipRows], f_getSpiritEquipAttr: [attrRows], f_getSpiritEquipSuit: [suitRows] },
  art: [
    [
      /^jltj_pair/,
      () =>
        look(210, 322, (pen, w, h) =>
          plate(pen, 0, 0, w, h, { radius: 14, fill: ['#46508f', '#1b1c48'], rim: ['#ffe39a', '#8a5f1e'], width: 4 }),
        ),
    ],
    [
      /^jltj_bg[12]/,
      () =>
        look(318, 470, (pen, w, h) =>
          plate(pen, 0, 0, w, h, { radius: 16, fill: ['#46508f', '#1b1c48'], rim: ['#ffe39a', '#8a5f1e'], width: 4 }),
        ),
    ],
    [/^tujian_wjh/, () => lettering(150, 46, '未激活', { fill: ['#eef2fa', '#aab6cf'], edge: '#101a36' })],
    [/^label_jltj_jltj/, () => lettering(260, 50, '精灵图鉴', inks.title)],
    [/^jltj_icon_jltj/, () => thing(90, 90, ['fairy-wand', 'purple'])],
  ],
  remote: [
    [/^jingling\/book_(\d+)/, (_, n) => look(150, 176, portrait(`${spiritModel(Number(n))}`))],
    [
      /^jingling\/equip_back/,
      () =>
        look(360, 660, (pen, w, h) => {
          pen.fillStyle = shade(pen, 0, h, ['#1c2a5e', '#3c3a86', '#241c54']);
          pen.fillRect(0, 0, w, h);
          // The glow fades to full transparency, so it must follow the opaque gradient, which
          // would otherwise cover it.
          pen.fillStyle = glow(pen, w / 2, 195, 230, ['rgba(190,220,255,0.5)', 'rgba(150,170,255,0)']);
          pen.fillRect(0, 0, w, h);
        }),
    ],
  ],
  effects: {
    gscience_changeattr: { look: 'burst', once: true },
    spiritbook: { look: 'rays' },
  },
  texts: {
    jinglingIV: { 25: '羁绊属性', 40: '收集{0}与{1}后可激活', 41: '还差{0}即可激活' },
    spiritEquipIV: {
      1: '集齐{0}种灵装',
      2: '没有可用作材料的灵装',
      3: '请先选择材料',
      4: '佩戴精灵后才能佩戴灵装',
      5: '还没有佩戴灵装，点击上方的空位佩戴吧',
      6: '背包里没有灵装<br/>挂机时会带回灵装匣，打开即可获得',
      7: '没有可用的材料<br/>同种类、品质更低的灵装可作为材料',
      8: '尚未佩戴',
      9: '{0}佩戴中',
      10: '同系列的高品质灵装可以代替低品质灵装',
      11: '灵装属性',
      12: '套装效果',
    },
  },
};
