import { BuffType } from '../../../../src/battle/skills/buffTable';
import {
  SpiritEquipAttrCVO,
  SpiritEquipCVO,
  SpiritEquipSuitCVO,
} from '../../../../src/growth/spirits/equipment/tables';
import { registerSkills } from '../../../battle/skills/rows';
import { Location } from '../../../content/cast';
import { Owner, ownSkill } from '../../../content/ids';
import { block } from '../../../tables/write';
import { families, KIND_COUNT, pieces, QUALITIES } from './pieces';

const suitId = (family: number, quality: number): number => 10 * family + quality;
const KEYS = ['atk', 'hp', 'pdef', 'mdef'];
/** Returns the id of an attribute in the table. Each quality and kind of piece has its own range of values. */
export const attributeRowId = (quality: number, kind: number, key: string): number =>
  100 * quality + 10 * kind + KEYS.indexOf(key);

/**
 * Effects of complete suits in battles, one for each of the `families`. `location` limits an effect to heroes of one
 * location; 0 means all heroes. `from` is the strength of the effect for the lowest quality, in percent.
 */
const effects = [
  { text: '攻击提高{0}%', script: 'atkPer', location: 0, from: 2 },
  { text: '伤害减免提高{0}%', script: 'hurtDec', location: 0, from: 2 },
  { text: '远程英雄暴击率提高{0}%', script: 'crit', location: Location.RANGED, from: 4 },
];
const buffId = (family: number, quality: number): number => ownSkill(Owner.SPIRITS, 500 + suitId(family, quality));
const suits = families.flatMap(([name], f) =>
  QUALITIES.map((quality, q) => ({ name, family: f + 1, quality, percent: effects[f].from + 2 * q })),
);

registerSkills({
  buffs: suits.map(({ name, family, quality, percent }) => {
    const { text, script } = effects[family - 1];
    const id = buffId(family, quality);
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
    $_attrList: values.map(({ key }) => attributeRowId(quality, kind, key)).join('|'),
    $_suitList: QUALITIES.filter((q) => q <= quality)
      .map((q) => suitId(family, q))
      .join('|'),
  })),
);
export const attrRows = block(
  SpiritEquipAttrCVO,
  pieces
    .filter(({ family }) => family === 1)
    .flatMap(({ kind, quality, values }) =>
      values.map(({ key, min, max }) => ({
        $_id: attributeRowId(quality, kind, key),
        $_key: key,
        $_val2: `${min}|${max}`,
      })),
    ),
);
/** Names of the qualities from 3 on. */
const QUALITY_NAMES = ['蓝', '紫', '橙', '红', '金'];
export const suitRows = block(
  SpiritEquipSuitCVO,
  suits.map(({ name, family, quality }) => ({
    $_id: suitId(family, quality),
    $_name: `${name}·${QUALITY_NAMES[quality - 3]}`,
    $_type: family,
    $_quality: quality,
    $_count: KIND_COUNT,
    $_location: effects[family - 1].location,
    $_buffId: buffId(family, quality),
  })),
);
/**
 * Returns the ids of the buffs that a complete suit gives to a hero. `location` is that of the hero's card. The
 * list is empty if the suit does not help such heroes.
 */
export const suitBuff = (family: number, quality: number, location: number): number[] => {
  const { location: requiredLocation } = effects[family - 1];
  return !requiredLocation || requiredLocation === location ? [buffId(family, quality)] : [];
};
