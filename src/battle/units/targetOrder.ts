import { AttrType } from '../../hero/attributes/AttrType';
import { Hero_location_type } from '../../hero/cards/Hero_location_type';
import type { CardGameObject } from './CardGameObject';

type Score = (unit: CardGameObject) => number;

const inLocations =
  (...locations: readonly number[]): Score =>
  (unit) =>
    locations.includes(unit.f_cvo?.$_location ?? 0) ? 0 : 1;
const { $_FRONT, $_CENTER, $_CENTER2, $_BACK, $_BACK2 } = Hero_location_type;
const physicalDefence: Score = (unit) => unit.f_getAttrValue(AttrType.$_phy_Def);
const magicDefence: Score = (unit) => unit.f_getAttrValue(AttrType.$_mag_Def);
const attack: Score = (unit) => unit.f_getAttrValue(AttrType.$_attack);
const hpRatio: Score = (unit) => unit.f_hp / unit.$_lastHpMax;

/**
 * Orders in which a skill selects its targets: values of `$_targetRange2`. Horizontally nearer units come first. The
 * order only decides between units at the same horizontal distance, such as those of one row.
 */
export const TargetOrder = {
  /** The caster itself. */
  SELF: 1,
  FRONT: 2,
  CENTRE: 3,
  BACK: 4,
  LEAST_HP: 5,
  MOST_HP: 6,
  LEAST_ANGER: 7,
  MOST_ANGER: 8,
  LEAST_DEFENCE: 9,
  MOST_DEFENCE: 10,
  LEAST_ATTACK: 11,
  MOST_ATTACK: 12,
  /** Lowest ratio of remaining HP first. */
  WEAKEST: 13,
  /** Highest ratio of remaining HP first. */
  STRONGEST: 14,
} as const;

/** Score of a unit for each order. The unit with the lowest score comes first. */
const scores: Readonly<Record<number, Score>> = {
  [TargetOrder.FRONT]: inLocations($_FRONT),
  [TargetOrder.CENTRE]: inLocations($_CENTER, $_CENTER2),
  [TargetOrder.BACK]: inLocations($_BACK, $_BACK2),
  [TargetOrder.LEAST_HP]: (unit) => unit.f_hp,
  [TargetOrder.MOST_HP]: (unit) => -unit.f_hp,
  [TargetOrder.LEAST_ANGER]: (unit) => unit.f_anger,
  [TargetOrder.MOST_ANGER]: (unit) => -unit.f_anger,
  [TargetOrder.LEAST_DEFENCE]: (unit) => Math.min(physicalDefence(unit), magicDefence(unit)),
  [TargetOrder.MOST_DEFENCE]: (unit) => -Math.max(physicalDefence(unit), magicDefence(unit)),
  [TargetOrder.LEAST_ATTACK]: attack,
  [TargetOrder.MOST_ATTACK]: (unit) => -attack(unit),
  [TargetOrder.WEAKEST]: hpRatio,
  [TargetOrder.STRONGEST]: (unit) => -hpRatio(unit),
};

/**
 * Returns true if the caster prefers `a` to `b` as a target. If both units are equal, the result is false, so sorting
 * keeps their order.
 */
export function comesFirst(order: number, caster: CardGameObject, a: CardGameObject, b: CardGameObject): boolean {
  const distanceDifference = caster.f_getDis(a) - caster.f_getDis(b);
  if (distanceDifference) return distanceDifference < 0;
  if (order === TargetOrder.SELF) return a === caster;
  const score = scores[order];
  return !!score && score(a) < score(b);
}

/** Returns the unit that comes first in an order, regardless of the distance. */
export function firstBy(order: number, units: readonly CardGameObject[]): CardGameObject {
  const score = scores[order];
  return units.reduce((first, unit) => (score(unit) < score(first) ? unit : first));
}
