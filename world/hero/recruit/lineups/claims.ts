import type { Role } from '../../../server/World';
import { lineUps } from './tables';

declare module '../../../server/World' {
  interface Role {
    lineUps: {
      /**
       * Claimed rewards by the id of the recommended line-up. A reward is identified by the number of heroes that it
       * requires.
       */
      taken: Record<number, number[]>;
    };
  }
}

/** Columns of the rewards for one, two, three and four heroes. */
export const REWARDS = ['$_award1', '$_award2', '$_award3', '$_award4'] as const;

/** Returns the claimed rewards as fields of `HeroInfoCMD`. */
export function claimsOf({ lineUps: { taken } }: Role) {
  const isDone = (id: number) => taken[id]?.length === REWARDS.length;
  const ids = lineUps.rows.map(({ id }) => id);
  return {
    $_finished: ids.filter(isDone),
    $_taken: new Map(ids.filter((id) => taken[id] && !isDone(id)).map((id) => [id, taken[id]])),
  };
}
