import type { Role } from '../../../server/World';
import { lineUps } from './tables';

declare module '../../../server/World' {
  interface Role {
    lineUps: {
      /** The claimed rewards by the line-up: for how many heroes each was. */
      taken: Record<number, number[]>;
    };
  }
}

export const REWARDS = ['$_award1', '$_award2', '$_award3', '$_award4'] as const;

/** As the client is told with its heroes. */
export function claimsOf({ lineUps: { taken } }: Role) {
  const isDone = (id: number) => taken[id]?.length === REWARDS.length;
  const ids = lineUps.rows.map(({ id }) => id);
  return {
    $_finished: ids.filter(isDone),
    $_taken: new Map(ids.filter((id) => taken[id] && !isDone(id)).map((id) => [id, taken[id]])),
  };
}
