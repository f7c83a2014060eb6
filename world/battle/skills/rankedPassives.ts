import { PassiveSkillDicCvo as Condition } from '../../../src/battle/skills/tables';
import type { SkillRows } from './rows';

type Row = NonNullable<SkillRows['passives']>[number];

// Units that get the buff: the one that the hero attacks or that attacks him, or the hero himself
const OTHER = 0;
const SELF = 1;

/**
 * A passive skill with several ranks. Each rank has another number, for example a higher chance:
 *
 *     { name: '斧芒', say: '攻击时有{0}%几率使敌人双防降低15%', ranks: [8, 11, 14], does: onAttack(Buff.BREAK) }
 */
export interface RankedPassive {
  name: string;
  /** Description. "{0}" is replaced by the number of the rank. */
  say: string;
  /** The numbers of all ranks. */
  ranks: readonly number[];
  /** Returns the columns of the table row that produce the effect with this number. */
  does: (n: number) => Row;
}
/** Returns the description of a rank, 1-based. */
export const textOf = ({ say, ranks }: RankedPassive, rank: number): string => say.replace('{0}', `${ranks[rank - 1]}`);

// Effects for `does`

/** Each attack adds a buff with a chance of `n` %: to the target, or to the hero himself if `toSelf` is true. */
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
/** Adds a buff to the hero when he has less than `n` % of his HP left. */
export const atLowHp =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: Condition.$_HPLESS_TRIGGER,
    $_condParam: n,
    cd: 20,
    $_buffData: `${SELF},${buff}`,
  });
