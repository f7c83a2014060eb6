import { PassiveSkillDicCvo as On } from '../../../src/battle/skills/tables';
import type { SkillRows } from './rows';

type Row = NonNullable<SkillRows['passives']>[number];

/** Who gets the buff. */
const OTHER = 0;
const SELF = 1;

/**
 * What teaches the heroes of a camp something for the battle, in ranks: `say` has the number that changes with them.
 *
 *   { name: '斧芒', say: '攻击时有{0}%几率使敌人双防降低15%', ranks: [8, 11, 14], does: striking(Buff.BREAK) }
 */
export interface Lesson {
  name: string;
  say: string;
  ranks: readonly number[];
  does: (n: number) => Row;
}
export const textOf = ({ say, ranks }: Lesson, rank: number): string => say.replace('{0}', `${ranks[rank - 1]}`);

/** A chance with each attack; `own` buffs are for the hero himself. */
export const striking =
  (buff: number, cd = 8, own = false) =>
  (n: number): Row => ({
    $_condition: On.$_ATTACK_TRIGGER,
    $_rate: n,
    cd,
    $_buffData: `${own ? SELF : OTHER},${buff}`,
  });
/** A chance with each blow that he takes. */
export const struck =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: On.$_ATTACKED_TRIGGER,
    $_rate: n,
    cd: 10,
    $_buffData: `${SELF},${buff}`,
  });
/** After so many attacks. */
export const counting =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: On.$_COUNT_TRIGGER,
    $_condParam: n,
    $_buffData: `${SELF},${buff}`,
  });
/** With so many percent of his HP left. */
export const failing =
  (buff: number) =>
  (n: number): Row => ({
    $_condition: On.$_HPLESS_TRIGGER,
    $_condParam: n,
    cd: 20,
    $_buffData: `${SELF},${buff}`,
  });
