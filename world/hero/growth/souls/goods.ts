import { AttrVO } from '../../../../src/hero/attributes/AttrVO';
import { fightingPower } from '../../../../src/hero/attributes/fight';
import { registerSkills } from '../../../battle/skills/rows';
import { Place } from '../../../content/cast';
import { attributes } from '../../../content/curve';
import { good, type Hue, registerGoods, worthOfQuality } from '../../../content/goods';
import { Owner, ownSkill, warSoulItem } from '../../../content/ids';
import { scored, valuesOf } from '../../attributes/tables';
import { battleEffects } from '../beyond/skills';

/*
 * War souls. Each kind exists in five qualities. After a hundred days, a battle position usually has eight souls of
 * quality 4, which provide the war souls' share of the power.
 */

type Basic = 'atk' | 'hp' | 'pdef' | 'mdef';
const NAMES: Readonly<Record<Basic, string>> = { atk: '攻击', hp: '生命', pdef: '物防', mdef: '法防' };
const Category = { ATTACK: 1, LIFE: 2, GUARD: 3, BOUND: 4 } as const;

type Kind = readonly [name: string, sign: string, hue: Hue, category: number, gives: readonly Basic[], place?: number];
const kinds: readonly Kind[] = [
  ['狮', 'lion', 'gold', Category.ATTACK, ['atk']],
  ['狼', 'wolf-head', 'silver', Category.ATTACK, ['atk', 'hp']],
  ['鹰', 'eagle-head', 'orange', Category.ATTACK, ['atk', 'pdef']],
  ['熊', 'bear-head', 'brown', Category.LIFE, ['hp']],
  ['象', 'elephant-head', 'silver', Category.LIFE, ['hp', 'pdef']],
  ['鲸', 'sperm-whale', 'blue', Category.LIFE, ['hp', 'mdef']],
  ['龟', 'tortoise', 'green', Category.GUARD, ['pdef']],
  ['鹿', 'deer-head', 'teal', Category.GUARD, ['mdef']],
  ['野猪', 'boar', 'pink', Category.GUARD, ['pdef', 'mdef']],
  ['牛', 'bull', 'red', Category.BOUND, ['hp', 'pdef', 'mdef'], Place.TANK],
  ['虎', 'tiger-head', 'orange', Category.BOUND, ['atk', 'hp'], Place.WARRIOR],
  ['龙', 'dragon-head', 'purple', Category.BOUND, ['atk', 'hp', 'pdef', 'mdef'], Place.MAIN],
  ['隼', 'falcon-moon', 'blue', Category.BOUND, ['atk'], Place.RANGED],
  ['狐', 'fox-head', 'pink', Category.BOUND, ['atk', 'mdef'], Place.SUPPORT],
];
const RANKS: Readonly<Record<number, string>> = { 3: '幼', 4: '猛', 5: '狂', 6: '天', 7: '圣' };
const POWERS: Readonly<Record<number, number>> = { 3: 50, 4: 85, 5: 120, 6: 160, 7: 210 };
export const QUALITIES = [3, 4, 5, 6, 7] as const;
/** Factor for souls that only some heroes can use. */
const BOUND = 1.2;

const skillOf = (category: number): number => ownSkill(Owner.HEROES, 700 + category);
const SKILLS: Readonly<Record<number, readonly [name: string, act: string]>> = {
  [Category.ATTACK]: ['狩猎', 'POWER'],
  [Category.LIFE]: ['生息', 'REGROWTH'],
  [Category.GUARD]: ['坚守', 'SHIELD'],
  [Category.BOUND]: ['狂野', 'RAGE'],
};
const FIRST_WITH_SKILL = 6;

const powerOf = (text: string): number => {
  const sum = new AttrVO();
  sum.f_addList(valuesOf(text));
  return fightingPower(sum.f_attrs, scored);
};

/** Lists are sorted by descending id: best quality first, and souls with a restriction before the others. */
export const soulId = (kind: number, quality: number): number => 100 * quality + kind;
export const souls = kinds.flatMap(([animal, sign, hue, category, gives, place = 0], i) =>
  QUALITIES.map((quality) => {
    const id = soulId(i + 1, quality);
    const attribute = attributes(POWERS[quality] * (place ? BOUND : 1), ...gives);
    const skill = quality >= FIRST_WITH_SKILL ? SKILLS[category] : undefined;
    const lines = attribute.split('|').map((pair) => pair.split(','));
    return {
      id,
      name: `${RANKS[quality]}${animal}战灵`,
      sign,
      hue,
      kind: i + 1,
      category,
      quality,
      place,
      attribute,
      power: powerOf(attribute),
      skill: skill ? skillOf(category) : 0,
      text: [
        ...lines.map(([key, value]) => `${NAMES[key as Basic]}+${value}`),
        ...(skill ? [`${skill[0]}：${battleEffects[skill[1]].$_des0}`] : []),
      ],
    };
  }),
);
export type Soul = (typeof souls)[number];

/** Set bonuses for a number of souls of at least this quality. Bonuses of lower qualities apply as well. */
export const sets = QUALITIES.flatMap((quality) =>
  [4, 8].map((count) => ({ quality, count, attribute: attributes((5 * (quality - 1) * count) / 4) })),
);

registerGoods(
  souls.map(({ id, name, quality, sign, hue }) => ({
    ...good(warSoulItem(id), name, worthOfQuality(quality), quality, sign, hue, '注入阵位，为上阵英雄增添力量'),
    row: { $_mapId: id },
  })),
);
registerSkills({
  passives: Object.entries(SKILLS).map(([category, [$_name, act]]) => ({
    id: skillOf(Number(category)),
    $_name,
    $_skillIcon: `${warSoulItem(soulId(3 * Number(category) - 2, 6))}`,
    ...battleEffects[act],
  })),
});
