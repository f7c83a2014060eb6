import { type Good, good, type Hue, registerGoods, worthOfQuality } from '../../../content/goods';
import { Owner, ownItem, ownSkill, starItem } from '../../../content/ids';

/*
 * Items for the growth beyond ten stars: stones for the star map, books for the skill wheel, and materials for the
 * weapons.
 */

export const QUALITIES = [3, 4, 5, 6, 7] as const;
const RANKS: Readonly<Record<number, string>> = { 3: '微光', 4: '明光', 5: '流光', 6: '辉光', 7: '极光' };
/**
 * Types of stones. `gives` are the attributes of a stone with the lowest quality. Each further quality doubles them.
 */
const KINDS: readonly (readonly [name: string, sign: string, hue: Hue, gives: Readonly<Record<string, number>>])[] = [
  ['赤星石', 'fire-gem', 'red', { atk: 60 }],
  ['翠星石', 'emerald', 'green', { hp: 720 }],
  ['苍星石', 'saphir', 'blue', { pdef: 40, mdef: 40 }],
  ['金星石', 'rupee', 'gold', { crit: 20 }],
  ['紫星石', 'gems', 'purple', { dodge: 20 }],
  ['白星石', 'minerals', 'silver', { hurtAdd: 20 }],
];
export const TYPES = KINDS.map((_, i) => i + 1);

export const stoneItem = (type: number, quality: number): number => starItem(100 * type + quality);
const stones: readonly Good[] = KINDS.flatMap(([name, sign, hue, gives], i) =>
  QUALITIES.map((quality) => {
    const factor = 2 ** (quality - 3);
    const $_attr = Object.entries(gives)
      .map(([key, value]) => `${key},${value * factor}`)
      .join('|');
    const id = stoneItem(i + 1, quality);
    return {
      ...good(id, RANKS[quality] + name, 20 * 3 ** (quality - 3), quality, sign, hue, '镶入星图，为英雄增添力量'),
      row: { $_attr, $_santaStoneType: i + 1 },
    };
  }),
);

interface Book {
  name: string;
  quality: number;
  sign: string;
  hue: Hue;
  /** An attribute text, or a key of `battleEffects` in `skills.ts`. */
  gives: string;
}
const book = (quality: number, name: string, sign: string, hue: Hue, gives: string): Book => ({
  name,
  quality,
  sign,
  hue,
  gives,
});
/** Skill books. The first one has the number 1. */
export const books: readonly Book[] = [
  book(4, '锐意', 'sharp-axe', 'red', 'atkPer,200'),
  book(4, '强健', 'strong', 'green', 'hpPer,200'),
  book(4, '坚甲', 'layered-armor', 'blue', 'pdefPer,300|mdefPer,300'),
  book(5, '会心', 'bullseye', 'orange', 'crit,300'),
  book(5, '轻身', 'running-ninja', 'teal', 'dodge,300'),
  book(5, '鹰眼', 'hawk-emblem', 'brown', 'hit,500'),
  book(5, '战意', 'sword-brandish', 'red', 'atkPer,400'),
  book(5, '磐岳', 'mountains', 'green', 'hpPer,400'),
  book(6, '破势', 'broken-shield', 'purple', 'hurtAdd,300'),
  book(6, '守心', 'heart-shield', 'blue', 'hurtDec,300'),
  book(6, '星护', 'star-prominences', 'gold', 'SHIELD'),
  book(6, '蓄锋', 'sword-spin', 'orange', 'POWER'),
  book(7, '涅槃', 'burning-embers', 'red', 'REGROWTH'),
  book(7, '天怒', 'lightning-storm', 'purple', 'RAGE'),
  book(7, '凌霄', 'winged-emblem', 'gold', 'atkPer,600|hpPer,600'),
];
/** Ids of skill books begin after those of the stones. */
const FIRST_BOOK = 500_000;
/** Returns the item id of the skill book with this number. */
export const bookItem = (n: number): number => starItem(FIRST_BOOK + n);
/** Returns the id of the passive skill that the book teaches. */
export const bookSkill = (n: number): number => ownSkill(Owner.HEROES, 500 + n);

/** Material with which the player upgrades a weapon. */
export const FORGE_STONE = ownItem(Owner.HEROES, 501);
/** Material with which the player opens a hole of the star map. */
export const HOLE_STONE = ownItem(Owner.HEROES, 502);
/** The player spends this material to choose the hole of the skill wheel into which the next book goes. */
export const LOCK_CHAIN = ownItem(Owner.HEROES, 503);

registerGoods([
  ...stones,
  ...books.map(({ name, quality, sign, hue }, i) =>
    good(
      bookItem(i + 1),
      `《${name}》`,
      worthOfQuality(quality),
      quality,
      sign,
      hue,
      '镶入技能转盘，令英雄领悟新的技能',
    ),
  ),
  good(FORGE_STONE, '神铸石', 10, 5, 'anvil-impact', 'orange', '锤炼专属神兵所需的晶铁'),
  good(HOLE_STONE, '启星砂', 20, 5, 'sands-of-time', 'teal', '点亮星图中沉睡的星孔'),
  good(LOCK_CHAIN, '锁星链', 50, 6, 'crossed-chains', 'gold', '指定下一本技能书镶入技能转盘的哪个孔位'),
]);
