import type { Hue } from '../../../content/goods';

/**
 * Names and pictures of the weapons, by the card of their hero. All cards of the female main role share weapon 11,
 * those of the male one share weapon 12.
 */
export const weaponLooks: Readonly<Record<number, readonly [name: string, sign: string, hue: Hue]>> = {
  11: ['裁星剑', 'relic-blade', 'gold'],
  12: ['织月剑', 'crescent-blade', 'blue'],
  109: ['曦光弩', 'crossbow', 'gold'],
  110: ['昼岩盾', 'edged-shield', 'brown'],
  111: ['曜日戟', 'halberd', 'orange'],
  209: ['月轮梭', 'crescent-staff', 'blue'],
  210: ['黯潮灯', 'magic-lamp', 'purple'],
  211: ['暮雪筝', 'harp', 'pink'],
  309: ['赤炎锤', 'thor-hammer', 'red'],
  310: ['瘴雨铃', 'ringing-bell', 'green'],
  311: ['沉骸刃', 'bloody-sword', 'teal'],
  401: ['空境冠', 'jewel-crown', 'silver'],
  402: ['岁华锚', 'anchor', 'blue'],
  403: ['恒音弦', 'lyre', 'gold'],
};

/**
 * Positions of the large stars around a hero on the screen `HeroSantaMainView`, by camp of the hero: 1 to 3, and 4 for
 * heroes without a camp. The first large star lights up when the hero reaches 16 stars, the others at 22, 28, 34 and
 * 40.
 */
export const constellations: readonly string[] = [
  '360,262|244,318|476,318|196,430|524,430',
  '236,276|360,318|484,276|206,440|514,440',
  '360,256|252,296|468,296|212,410|508,410',
  '246,262|474,262|360,322|204,396|516,396',
];
/** Indices of these stars in the order in which a line connects them, by camp. */
export const constellationLines: readonly (readonly number[])[] = [
  [3, 1, 0, 2, 4],
  [3, 0, 1, 2, 4],
  [3, 1, 0, 2, 4],
  [3, 0, 2, 1, 4],
];
