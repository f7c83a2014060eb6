import { BuffType } from '../../../../src/battle/skills/buffTable';
import {
  SpiritEquipAttrCVO,
  SpiritEquipCVO,
  SpiritEquipSuitCVO,
} from '../../../../src/growth/spirits/equipment/tables';
import { registerSkills } from '../../../battle/skills/rows';
import { Place } from '../../../content/cast';
import { Owner, ownSkill } from '../../../content/ids';
import { block } from '../../../tables/write';
import { families, KINDS, pieces, QUALITIES } from './pieces';

const suitOf = (family: number, quality: number): number => 10 * family + quality;
const KEYS = ['atk', 'hp', 'pdef', 'mdef'];
/** Id of an attribute row. Every quality and kind has its own ranges. */
export const kindOfValue = (quality: number, kind: number, key: string): number =>
  100 * quality + 10 * kind + KEYS.indexOf(key);

/** For each family: the effect of its suit in battle, the heroes who get it, and its strength. */
const effects = [
  { text: '攻击提高{0}%', script: 'atk_per', place: 0, from: 2 },
  { text: '伤害减免提高{0}%', script: 'hurt_dec', place: 0, from: 2 },
  { text: '远程英雄暴击率提高{0}%', script: 'crit', place: Place.RANGED, from: 4 },
];
const buffOf = (family: number, quality: number): number => ownSkill(Owner.SPIRITS, 500 + suitOf(family, quality));
const suits = families.flatMap(([name], f) =>
  QUALITIES.map((quality, q) => ({ name, family: f + 1, quality, percent: effects[f].from + 2 * q })),
);

registerSkills({
  buffs: suits.map(({ name, family, quality, percent }) => {
    const { text, script } = effects[family - 1];
    const id = buffOf(family, quality);
    return {
      id,
      $_name: name,
      des: text.replace('{0}', `${percent}`),
      $_icon: `${id}`,
      lev: 1,
      $_superposition: 1,
      $_lastTime: -1,
      $_script: `${BuffType.$_ATTR_CHANGE}_${script},${100 * percent}`,
      $_gain: true,
    };
  }),
});

export const equipRows = block(
  SpiritEquipCVO,
  pieces.map(({ item, family, kind, quality, values }) => ({
    $_id: item,
    $_quality: quality,
    $_attrList: values.map(({ key }) => kindOfValue(quality, kind, key)).join('|'),
    $_suitList: QUALITIES.filter((q) => q <= quality)
      .map((q) => suitOf(family, q))
      .join('|'),
  })),
);
export const attrRows = block(
  SpiritEquipAttrCVO,
  pieces
    .filter(({ family }) => family === 1)
    .flatMap(({ kind, quality, values }) =>
      values.map(({ key, least, most }) => ({
        $_id: kindOfValue(quality, kind, key),
        $_key: key,
        $_val2: `${least}|${most}`,
      })),
    ),
);
const LETTERS = ['蓝', '紫', '橙', '红', '金'];
export const suitRows = block(
  SpiritEquipSuitCVO,
  suits.map(({ name, family, quality }) => ({
    $_id: suitOf(family, quality),
    $_name: `${name}·${LETTERS[quality - 3]}`,
    $_type: family,
    $_quality: quality,
    $_count: KINDS,
    $_location: effects[family - 1].place,
    $_buffId: buffOf(family, quality),
  })),
);
/** Returns the effect of a suit for heroes of a place, as a list of buff ids. */
export const suitBuff = (family: number, quality: number, place: number): number[] => {
  const { place: wanted } = effects[family - 1];
  return !wanted || wanted === place ? [buffOf(family, quality)] : [];
};
