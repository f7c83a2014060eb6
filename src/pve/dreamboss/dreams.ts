import { Doubled, DreamType } from './SxmjConst';

// What the client and its server reckon alike

/** The boss of a day, the first being 1. When all have come, those from the first with the loop marker 0 on come again. */
export function dreamOf<R extends { readonly $_id: number; readonly $_lun: number }>(
  rows: readonly R[],
  day: number,
): R | undefined {
  const first = rows.find(({ $_lun }) => !$_lun)?.$_id ?? 1;
  const id = day < first ? day : ((day - first) % (rows.length - first + 1)) + first;
  return rows.find(({ $_id }) => $_id === id);
}

/** From what damage, or second, up to which. */
export interface Bounds {
  readonly $_hurt: number;
  readonly $_hurtTop: number;
  readonly $_time: number;
  readonly $_timeTop: number;
}
export const limitsOf = ({ $_hurt, $_hurtTop, $_time, $_timeTop }: Bounds, type: number) =>
  type === DreamType.DAMAGE ? ([$_hurt, $_hurtTop] as const) : ([$_time, $_timeTop] as const);
/** Those of a boss: his number is among those that share a list. */
export const tiersOf = <T extends { readonly $_id: string }>(tiers: readonly T[], boss: number): T[] =>
  tiers.filter(({ $_id }) => $_id.split(',').includes(`${boss}`));

/** What a fight has reached; whoever has done next to nothing is in the first, whoever has done more than all in the last. */
export function fightTier<T extends Bounds>(tiers: readonly T[], type: number, value: number): T | undefined {
  if (tiers.length && value < limitsOf(tiers[0], type)[0]) return tiers[0];
  const reached = tiers.find((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= value && value <= top;
  });
  return reached ?? tiers.at(-1);
}
/** Which reward of the day the best fight has reached, by its place. Here the upper bound belongs to the next one. */
export function dayTier(tiers: readonly Bounds[], type: number, best: number): number {
  if (tiers.length && best < limitsOf(tiers[0], type)[0]) return 0;
  const at = tiers.findIndex((tier) => {
    const [from, top] = limitsOf(tier, type);
    return from <= best && best < top;
  });
  return at < 0 ? tiers.length - 1 : at;
}

/** When rewards are multiplied, and which. */
export interface DoubleDream {
  readonly $_bShowScmj: boolean;
  readonly $_scmjCondi_1: readonly number[];
  /** Two dates. */
  readonly $_scmjCondi_2: string;
  readonly $_scmjCondi_3: readonly number[];
  readonly $_scmjType: number;
  readonly $_scmjJiaCheng: number;
}
const within = (value: number, [from, to = from]: readonly number[]) => from <= value && value <= to;
/** Whether it is now: by the day of the server, the date, or the day of the week. */
export function isDoubleDream(when: DoubleDream, openDay: number, ms: number): boolean {
  const dates = when.$_scmjCondi_2.split(',').map((date) => new Date(date).getTime());
  const weekday = new Date(ms).getDay() || 7;
  return (
    when.$_bShowScmj &&
    (within(openDay, when.$_scmjCondi_1) || within(ms, dates) || within(weekday, when.$_scmjCondi_3))
  );
}
/** How many times as much there is. */
export function timesOf({ $_scmjType, $_scmjJiaCheng }: DoubleDream, isDouble: boolean, which: 1 | 2): number {
  return isDouble && ($_scmjType === which || $_scmjType === Doubled.BOTH) ? 1 + $_scmjJiaCheng / 10_000 : 1;
}
