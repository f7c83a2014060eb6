import { GwardAtkInfo } from '../../../src/guild/guard/records';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { participants } from './score';

// The players of other guilds against whom a player can fight

/** Score for a victory over an equally strong opponent. */
const EVEN_SCORE = 20;
const MAX_SCORE = 30;
/** Lowest and highest power of each of the four opponents, as a ratio of the player's power. */
const OPPONENT_POWER = [
  [0.6, 0.8],
  [0.8, 0.9],
  [0.9, 1],
  [1, 1.15],
] as const;

const enemies = (server: GameServer, role: Role) =>
  participants(server, role).filter(({ guildId }) => guildId && guildId !== role.values.$_guildId);
/** Returns a player's power as a ratio of the role's power. */
const relativePower = (role: Role, { power }: Player) => power / (role.values.f_fight || 1);
const scoreFor = (role: Role, foe: Player) =>
  Math.min(MAX_SCORE, Math.max(EVEN_SCORE / 2, Math.round(EVEN_SCORE * relativePower(role, foe))));

/**
 * Selects four opponents, one for each range of `OPPONENT_POWER`. If a range is empty, selects the player whose power is
 * closest to it.
 */
export function selectTargets(server: GameServer, role: Role): void {
  const guard = role.guildGuard;
  // The number of selections is part of the random seed, so that each selection is different.
  guard.looks++;
  const unbeaten = enemies(server, role).filter(({ id }) => !guard.beaten.includes(id));
  guard.targets = [];
  for (const [i, [low, high]] of OPPONENT_POWER.entries()) {
    const free = unbeaten.filter(({ id }) => !guard.targets.some((target) => target.id === id));
    const inRange = free.filter((foe) => low <= relativePower(role, foe) && relativePower(role, foe) < high);
    const distance = (foe: Player) => Math.abs(relativePower(role, foe) - (low + high) / 2);
    const target = inRange.length
      ? pick(inRange, pseudoRandom(role.id, guard.from, guard.looks, i))
      : free.sort((a, b) => distance(a) - distance(b))[0];
    if (target) guard.targets.push({ id: target.id, score: scoreFor(role, target) });
  }
}
/** Returns the fields that describe an enemy, both in the list of opponents and in a call for help. */
export const enemyFields = (foe: Player) => ({
  rid: foe.id,
  $_srvId: foe.server,
  $_name: foe.name,
  $_guildName: foe.guildName,
  fc: foe.power,
  $_masterBase: foe.card,
});
/** Returns the selected opponents for the client. */
export const targetList = (server: GameServer, role: Role): GwardAtkInfo[] =>
  role.guildGuard.targets.flatMap(({ id, score }) => {
    const target = player(server, role, id);
    return target ? new GwardAtkInfo({ ...enemyFields(target), $_canGetScore: score }) : [];
  });

/**
 * Selects a simulated enemy who is not among those that have beaten the player. `minPower` and `maxPower` limit his
 * power, as ratios of the player's power.
 */
export function similarEnemy(server: GameServer, role: Role, at: number, minPower: number, maxPower: number) {
  const { breaches } = role.guildGuard;
  const isSimilar = (foe: Player) => minPower <= relativePower(role, foe) && relativePower(role, foe) <= maxPower;
  const free = enemies(server, role).filter(
    (foe) => !server.realRole(foe.id) && !breaches.includes(foe.id) && isSimilar(foe),
  );
  return pick(free, pseudoRandom(role.id, at));
}
