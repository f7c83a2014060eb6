import { FULL_RATE } from '../../core/config/rates';
import { Doubled, DreamType } from './SxmjConst';

// Calculations that the client and the sample server share

/**
 * Returns the boss of a day. The first boss appears on day 1. After the last one, the list starts again at the first
 * row whose `$_lun` is 0.
 */
export function dreamOf<R extends { readonly $_id: number; readonly $_lun: number }>(
  rows: readonly R[],
  day: number,
): R | undefined {
  const first = rows.find(({ $_lun }) => !$_lun)?.$_id ?? 1;
  const id = day < first ? day : ((day - first) % (rows.length - first + 1)) + first;
  return rows.find(({ $_id }) => $_id === id);
}

/** Limits of a reward tier: lower and upper limit in damage, and the same in seconds. */
export interface Bounds {
  readonly $_hurt: number;
  readonly $_hurtTop: number;
  readonly $_time: number;
  readonly $_timeTop: number;
}
/** Returns the lower and the upper limit of a tier. `type` is one of `DreamType`. */
export const limitsOf = ({ $_hurt, $_hurtTop, $_time, $_timeTop }: Bounds, type: number) =>
  type === DreamType.DAMAGE ? ([$_hurt, $_hurtTop] as const) : ([$_time, $_timeTop] as const);
/** Returns the tiers of a boss. The id of a tier contains the ids of its bosses, separated by commas. */
export const tiersOf = <T extends { readonly $_id: string }>(tiers: readonly T[], boss: number): T[] =>
  tiers.filter(({ $_id }) => $_id.split(',').includes(`${boss}`));

/**
 * Returns the reward tier for the result of a fight. Results outside all limits belong to the first or the last tier.
 */
export function fightTier<T extends Bounds>(tiers: readonly T[], type: number, value: number): T | undefined {
  if (tiers.length && value < limitsOf(tiers[0], type)[0]) return tiers[0];
  const reached = tiers.find((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= value && value <= top;
  });
  return reached ?? tiers.at(-1);
}
/**
 * Returns the index of the daily reward for the best result. Unlike in `fightTier`, a result equal to the upper limit
 * of a tier belongs to the next one.
 */
export function dayTier(tiers: readonly Bounds[], type: number, best: number): number {
  if (tiers.length && best < limitsOf(tiers[0], type)[0]) return 0;
  const index = tiers.findIndex((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= best && best < top;
  });
  return index < 0 ? tiers.length - 1 : index;
}

/** The double dream: on some days, the rewards are multiplied. It is active if one of the three conditions is met. */
export interface DoubleDream {
  /** False if there is no double dream at all. */
  readonly $_bShowScmj: boolean;
  /** First and last server day. */
  readonly $_scmjCondi_1: readonly number[];
  /** Start and end as date and time, separated by a comma. */
  readonly $_scmjCondi_2: string;
  /** First and last weekday. 1 is Monday, 7 is Sunday. */
  readonly $_scmjCondi_3: readonly number[];
  /** Rewards that are multiplied: a value of `Doubled`. */
  readonly $_scmjType: number;
  /** Bonus on these rewards, per 10,000. */
  readonly $_scmjJiaCheng: number;
}
const within = (value: number, [from, to = from]: readonly number[]) => from <= value && value <= to;
/** Returns whether the double dream is active at a time in milliseconds. `openDay` is the server day. */
export function isDoubleDream(dream: DoubleDream, openDay: number, ms: number): boolean {
  const dates = dream.$_scmjCondi_2.split(',').map((date) => new Date(date).getTime());
  const weekday = new Date(ms).getDay() || 7;
  return (
    dream.$_bShowScmj &&
    (within(openDay, dream.$_scmjCondi_1) || within(ms, dates) || within(weekday, dream.$_scmjCondi_3))
  );
}
/** Returns the factor for rewards. `kind` is `Doubled.FIGHT` or `Doubled.DAY`. */
export function rewardFactor({ $_scmjType, $_scmjJiaCheng }: DoubleDream, isActive: boolean, kind: 1 | 2): number {
  const isMultiplied = isActive && ($_scmjType === kind || $_scmjType === Doubled.BOTH);
  return isMultiplied ? 1 + $_scmjJiaCheng / FULL_RATE : 1;
}
