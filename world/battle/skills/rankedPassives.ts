import { PassiveSkillDicCvo as Condition } from '../../../src/battle/skills/tables';
import type { SkillRows } from './rows';

type Row = NonNullable<SkillRows['passives']>[number];

// Receivers of a buff
/** The unit that the hero attacks, or that attacks him. */
const OTHER = 0;
const SELF = 1;

/**
 * A passive skill with several ranks. The ranks differ in one value, such as the chance in percent:
 *
 *     { name: '斧芒', text: '攻击时有{0}%几率使敌人双防降低15%', ranks: [8, 11, 14], effect: onAttack(Buff.BREAK) }
 */
export interface RankedPassive {
  name: string;
  /** Description. "{0}" is replaced by the value of the rank. */
  text: string;
  /** The value for each rank, starting with rank 1. */
  ranks: readonly number[];
  /** Returns the columns of the table row that give the skill its effect. `n` is the value of the rank. */
  effect: (n: number) => Row;
}
/** Returns the description of a rank. `rank` is 1-based. */
export const textOf = ({ text, ranks }: RankedPassive, rank: number): string =>
  text.replace('{0}', `${ranks[rank - 1]}`);

// Functions for `effect`

/**
 * Each attack adds a buff with a chance of `n` %: to the target, or to the hero himself if `toSelf` is true. `cd` is
 * the cool-down in seconds.
 */
export const onAttack =
  (buff: number, cd = 8, toSelf = false) =>
  (n: number): Row => ({
    $_condition: Condition.$_ATTACK_TRIGGER,
    $_rate: n,
    cd,
    $_buffData: `${toSelf ? SELF : OTHER},${buff}`,
  });
/** Adds a buff to the hero with a chance of `n` % each time he is hit. */
export const onHitTaken =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: Condition.$_ATTACKED_TRIGGER,
    $_rate: n,
    cd: 10,
    $_buffData: `${SELF},${buff}`,
  });
/** Adds a buff to the hero after every `n` attacks. */
export const everyNthAttack =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: Condition.$_COUNT_TRIGGER,
    $_condParam: n,
    $_buffData: `${SELF},${buff}`,
  });
/** Adds a buff to the hero when a hit leaves him with at most `n` % of his HP. */
export const atLowHp =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: Condition.$_HPLESS_TRIGGER,
    $_condParam: n,
    cd: 20,
    $_buffData: `${SELF},${buff}`,
  });
