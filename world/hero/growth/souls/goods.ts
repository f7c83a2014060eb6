import { AttrVO } from '../../../../src/hero/attributes/AttrVO';
import { fightingPower } from '../../../../src/hero/attributes/fight';
import { registerSkills } from '../../../battle/skills/rows';
import { Location } from '../../../content/cast';
import { attributes } from '../../../content/curve';
import { good, type Hue, registerGoods, worthOfQuality } from '../../../content/goods';
import { Owner, ownSkill, warSoulItem } from '../../../content/ids';
import { scored, valuesOf } from '../../attributes/tables';
import { battleEffects } from '../beyond/skills';

// War souls. Each kind, such as lion or wolf, exists in five qualities.

type Attribute = 'atk' | 'hp' | 'pdef' | 'mdef';
const ATTRIBUTE_NAMES: Readonly<Record<Attribute, string>> = { atk: '攻击', hp: '生命', pdef: '物防', mdef: '法防' };
/** Souls of the category `RESTRICTED` can only be worn by heroes with a certain location. */
const Category = { ATTACK: 1, LIFE: 2, GUARD: 3, RESTRICTED: 4 } as const;

type Kind = readonly [
  name: string,
  sign: string,
  hue: Hue,
  category: number,
  gives: readonly Attribute[],
  location?: number,
];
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
  ['牛', 'bull', 'red', Category.RESTRICTED, ['hp', 'pdef', 'mdef'], Location.TANK],
  ['虎', 'tiger-head', 'orange', Category.RESTRICTED, ['atk', 'hp'], Location.WARRIOR],
  ['龙', 'dragon-head', 'purple', Category.RESTRICTED, ['atk', 'hp', 'pdef', 'mdef'], Location.MAIN],
  ['隼', 'falcon-moon', 'blue', Category.RESTRICTED, ['atk'], Location.RANGED],
  ['狐', 'fox-head', 'pink', Category.RESTRICTED, ['atk', 'mdef'], Location.SUPPORT],
];
/** First character of the names, by quality. */
const RANKS: Readonly<Record<number, string>> = { 3: '幼', 4: '猛', 5: '狂', 6: '天', 7: '圣' };
/** Power that a soul adds, by quality. */
const POWERS: Readonly<Record<number, number>> = { 3: 50, 4: 85, 5: 120, 6: 160, 7: 210 };
export const QUALITIES = [3, 4, 5, 6, 7] as const;
/** Factor for the power of restricted souls. */
const RESTRICTED_FACTOR = 1.2;

const skillOf = (category: number): number => ownSkill(Owner.HEROES, 700 + category);
/** Passive skills by category, each with its name and its key in `battleEffects`. */
const SKILLS: Readonly<Record<number, readonly [name: string, effect: string]>> = {
  [Category.ATTACK]: ['狩猎', 'POWER'],
  [Category.LIFE]: ['生息', 'REGROWTH'],
  [Category.GUARD]: ['坚守', 'SHIELD'],
  [Category.RESTRICTED]: ['狂野', 'RAGE'],
};
/** Souls from this quality on have a skill. */
const FIRST_QUALITY_WITH_SKILL = 6;

const powerOf = (text: string): number => {
  const sum = new AttrVO();
  sum.f_addList(valuesOf(text));
  return fightingPower(sum.f_attrs, scored);
};

/** Returns the id of a war soul. `kind` is its 1-based index in `kinds`. */
export const soulId = (kind: number, quality: number): number => 100 * quality + kind;
export const souls = kinds.flatMap(([animal, sign, hue, category, gives, location = 0], i) =>
  QUALITIES.map((quality) => {
    const id = soulId(i + 1, quality);
    const attribute = attributes(POWERS[quality] * (location ? RESTRICTED_FACTOR : 1), ...gives);
    const skill = quality >= FIRST_QUALITY_WITH_SKILL ? SKILLS[category] : undefined;
    const lines = attribute.split('|').map((pair) => pair.split(','));
    return {
      id,
      name: `${RANKS[quality]}${animal}战灵`,
      sign,
      hue,
      kind: i + 1,
      category,
      quality,
      location,
      attribute,
      power: powerOf(attribute),
      skill: skill ? skillOf(category) : 0,
      text: [
        ...lines.map(([key, value]) => `${ATTRIBUTE_NAMES[key as Attribute]}+${value}`),
        ...(skill ? [`${skill[0]}：${battleEffects[skill[1]].$_des0}`] : []),
      ],
    };
  }),
);
export type Soul = (typeof souls)[number];

/** Set bonuses. A position gains one if it wears `count` souls of at least this quality. */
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
  passives: Object.entries(SKILLS).map(([category, [$_name, effect]]) => ({
    id: skillOf(Number(category)),
    $_name,
    $_skillIcon: `${warSoulItem(soulId(3 * Number(category) - 2, 6))}`,
    ...battleEffects[effect],
  })),
});
