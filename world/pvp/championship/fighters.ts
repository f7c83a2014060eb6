/*
 * Turns player ids into records for the championship messages and invents battle figures for
 * listed fights. `fightFields` gets both players from `fighters`, which attaches their line-ups,
 * and then writes statistics onto those hero objects.
 */
import { type Kf1v1HeroCombat, Kf1v1RoleInfo } from '../../../src/pvp/championship/records';
import { pseudoRandom } from '../../content/pseudoRandom';
import { lineup, type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { Fight, FightKey } from './saved';

// Players and their fights as the messages describe them

export const playerFields = (one: Player) => ({
  rid: one.id,
  $_srvId: one.server,
  $_name: one.name,
  lev: one.level,
  sex: one.sex,
  $_icon: one.portrait,
  $_iconBack: one.frame,
  fc: one.power,
  $_guildName: one.guildName,
  $_titleId: one.title,
});
const heroes = (server: GameServer, one: Player) =>
  lineup(server, one).map(({ $_heroBase, $_pos, $_lev, $_tupo, $_dressBase, $_attrs }) => {
    // Building a new object per hero lets `fightFields` add `$_tongjiList` without changing the
    // entries from `lineup`.
    return { $_heroBase, $_pos, $_lev, $_tupo, $_dressBase, $_attrs };
  }) as Kf1v1HeroCombat[];
/** Returns players with their heroes. */
export function fighters(server: GameServer, role: Role, ids: readonly number[]): Kf1v1RoleInfo[] {
  // Ids without a player are dropped, so the result can be shorter than `ids`.
  return ids
    .flatMap((id) => player(server, role, id) ?? [])
    .map((one) => new Kf1v1RoleInfo({ ...playerFields(one), $_heroCombats: heroes(server, one) }));
}

/** Returns the id of a fight in the messages. */
export const fightId = (server: GameServer, { week, stage, wheel, fight }: FightKey) =>
  100_000 * server.weekOf(server.dayOf(week)) + 10_000 * stage + 1000 * wheel + fight;
/** Returns the fields of a fight in a list. The statistics of the heroes are invented. */
export function fightFields(server: GameServer, role: Role, key: FightKey, [a, b, winner]: Fight) {
  const both = fighters(server, role, [a, b]);
  for (const one of both) {
    for (const hero of one.$_heroCombats) {
      // `kind` separates the draws for one hero; the other seeds tie them to this pair, player and
      // position.
      const random = (kind: number) => pseudoRandom(a, b, one.rid, hero.$_pos, kind);
      // With a power of 10000, the winner counts as 16000 and the loser as 10000. An open bet
      // passes winner 0, which favours neither.
      const strength = one.fc * (one.rid === winner ? 1.6 : 1);
      const damage = Math.round(strength * (0.5 + random(1)));
      const healing = random(2) < 0.3 ? Math.round(strength * random(3)) : 0;
      const damageTaken = Math.round(both[0].fc * (0.5 + random(4)));
      // Each value is paired with its number from 1: [[1, damage], [2, healing], [3,
      // damageTaken]].
      hero.$_tongjiList = [damage, healing, damageTaken].map((value, i) => [i + 1, value]);
    }
  }
  const { stage: $_type, wheel: $_wheel } = key;
  return { $_reportId: fightId(server, key), $_type, $_wheel, $_roleList: both, $_winRid: winner };
}
