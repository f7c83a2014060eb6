import { AttrType } from '../../../../src/hero/attributes/AttrType';
import { card, mainRoles } from '../../../content/cast';
import { type Fighter, lineup, lineupOfRole, player } from '../../../core/players';
import { findItem } from '../../../items/stores/things';
import type { GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { withOwnSkills } from '../team';

// The heroes that players lend to their friends for a run

declare module '../../../server/World' {
  interface Role {
    trialHelp: {
      /** The hero that the player lends today, 0 if there is none. */
      lent: number;
      /** Friends who have borrowed the hero. */
      helped: number[];
      /** Player whose hero this role has borrowed, 0 if there is none. */
      helper: number;
    };
  }
}

export const powerOf = ({ $_attrs }: Fighter) => $_attrs.find(([id]) => id === AttrType.$_FIGHT)?.[1] ?? 0;

/** Returns the hero that a player lends. Simulated players always lend their best hero, except the main role. */
export function lentBy(server: GameServer, role: Role, id: number): Fighter | undefined {
  const real = server.realRole(id);
  if (real) {
    const hero = findItem(real, real.trialHelp.lent);
    return hero && withOwnSkills(real, lineupOfRole(real, [hero])[0]);
  }
  const one = player(server, role, id);
  if (!one) return undefined;
  const [best] = lineup(server, one)
    .filter(({ $_heroBase }) => !mainRoles.includes(card($_heroBase)))
    .sort((a, b) => powerOf(b) - powerOf(a));
  return { ...best, $_psSkills: [] };
}
/** Returns the hero that the player has borrowed for his next run. */
export const borrowedHero = (server: GameServer, role: Role): Fighter | undefined =>
  role.trialHelp.helper ? lentBy(server, role, role.trialHelp.helper) : undefined;
