import { Doubled, DreamType } from './SxmjConst';

// Calculations that the client and the sample server share

/**
 * Returns the boss of a day, where day 1 is the first. After the last boss, the list starts again at the first row with
 * a loop marker of 0.
 */
export function dreamOf<R extends { readonly $_id: number; readonly $_lun: number }>(
  rows: readonly R[],
  day: number,
): R | undefined {
  const first = rows.find(({ $_lun }) => !$_lun)?.$_id ?? 1;
  const id = day < first ? day : ((day - first) % (rows.length - first + 1)) + first;
  return rows.find(({ $_id }) => $_id === id);
}

/** Range of a tier in damage and in seconds. */
export interface Bounds {
  readonly $_hurt: number;
  readonly $_hurtTop: number;
  readonly $_time: number;
  readonly $_timeTop: number;
}
export const limitsOf = ({ $_hurt, $_hurtTop, $_time, $_timeTop }: Bounds, type: number) =>
  type === DreamType.DAMAGE ? ([$_hurt, $_hurtTop] as const) : ([$_time, $_timeTop] as const);
/** Returns the tiers of a boss. Several bosses can share a tier; its id lists them, separated by commas. */
export const tiersOf = <T extends { readonly $_id: string }>(tiers: readonly T[], boss: number): T[] =>
  tiers.filter(({ $_id }) => $_id.split(',').includes(`${boss}`));

/** Returns the tier of a result. Results outside all ranges belong to the first or the last tier. */
export function fightTier<T extends Bounds>(tiers: readonly T[], type: number, value: number): T | undefined {
  if (tiers.length && value < limitsOf(tiers[0], type)[0]) return tiers[0];
  const reached = tiers.find((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= value && value <= top;
  });
  return reached ?? tiers.at(-1);
}
/**
 * Returns the index of the daily reward for the best result. Unlike in `fightTier`, the upper limit belongs to the next
 * tier.
 */
export function dayTier(tiers: readonly Bounds[], type: number, best: number): number {
  if (tiers.length && best < limitsOf(tiers[0], type)[0]) return 0;
  const at = tiers.findIndex((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= best && best < top;
  });
  return at < 0 ? tiers.length - 1 : at;
}

/** Conditions and factor of the double dream, which multiplies rewards. */
export interface DoubleDream {
  readonly $_bShowScmj: boolean;
  readonly $_scmjCondi_1: readonly number[];
  /** Two dates, separated by a comma. */
  readonly $_scmjCondi_2: string;
  readonly $_scmjCondi_3: readonly number[];
  readonly $_scmjType: number;
  readonly $_scmjJiaCheng: number;
}
const within = (value: number, [from, to = from]: readonly number[]) => from <= value && value <= to;
/** Returns whether the double dream is active. It depends on the server's open day, the date or the weekday. */
export function isDoubleDream(when: DoubleDream, openDay: number, ms: number): boolean {
  const dates = when.$_scmjCondi_2.split(',').map((date) => new Date(date).getTime());
  const weekday = new Date(ms).getDay() || 7;
  return (
    when.$_bShowScmj &&
    (within(openDay, when.$_scmjCondi_1) || within(ms, dates) || within(weekday, when.$_scmjCondi_3))
  );
}
/** Returns the factor for a kind of reward. */
export function timesOf({ $_scmjType, $_scmjJiaCheng }: DoubleDream, isDouble: boolean, which: 1 | 2): number {
  return isDouble && ($_scmjType === which || $_scmjType === Doubled.BOTH) ? 1 + $_scmjJiaCheng / 10_000 : 1;
}
