import { ArenaCombatRole } from '../../../src/battle/pvp/ArenaCombatInfo';
import type { ArenaHeroCombat } from '../../../src/battle/pvp/ArenaHeroCombat';
import { sideOf } from '../../battle/pvp/fights';
import { bosses, card, monsters } from '../../content/cast';
import { enemiesOfWave, enemyStats, power } from '../../content/curve';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayer } from '../../content/simulatedPlayers';
import { player } from '../../core/players';
import { statValues } from '../../hero/lineup/strength';
import { portraitOf } from '../../login/portrait/tables';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { holes, holeTypes } from './tables';

// The dragon cave has ten holes. The player or monster who occupies a hole is its holder.

/** Holders with a lower id are monsters. The id of a monster is the id of its card. */
const FIRST_PLAYER_ID = 1000;
export const isMonster = (holder: number): boolean => holder > 0 && holder < FIRST_PLAYER_ID;

export const typeOf = (hole: number) => holeTypes[holes.get(hole).$_type];

/**
 * Chooses a new holder for a hole: a monster, or a simulated player who is strong enough. Returns his id. `seed` makes
 * the choice random but repeatable. `holders` are the ids of all current holders, who cannot hold another hole.
 */
export function newHolder(
  serverId: number,
  hole: number,
  seed: number,
  wantsMonster: boolean,
  holders: readonly number[],
): number {
  const [from, to] = typeOf(hole).players;
  const candidates = wantsMonster
    ? bosses.map(({ id }) => id)
    : Array.from({ length: to - from }, (_, i) => simulatedPlayer(serverId, from + i, 1).id);
  const free = candidates.filter((id) => !holders.includes(id));
  return pick(free, pseudoRandom(serverId, hole, seed, 'who'));
}

/**
 * Returns the holder of a hole as an opponent for this role. `holder` is his id. Returns undefined for an empty hole.
 */
export function holderOf(server: GameServer, role: Role, hole: number, holder: number): ArenaCombatRole | undefined {
  if (isMonster(holder)) return monsterTeam(role, hole, holder);
  const other = holder ? player(server, role, holder) : undefined;
  return other && sideOf(server, other);
}
/** Returns a boss with four monsters, balanced for the player's level. */
function monsterTeam(role: Role, hole: number, boss: number): ArenaCombatRole {
  const { f_level: level } = role.values;
  const strength = typeOf(hole).monsters;
  const guards = Array.from({ length: 4 }, (_, i) => monsters[(hole * 3 + i * 5) % monsters.length].id);
  const $_heroCombats = enemiesOfWave(level, strength, [boss, ...guards]).map((foe, i) => {
    const stats = enemyStats(card(Math.floor(foe / 1000)), foe % 1000);
    return {
      $_heroId: i + 1,
      $_heroBase: foe,
      $_isMonster: true,
      $_pos: i + 1,
      $_lev: stats.lev,
      $_tupo: 0,
      $_phase: 0,
      $_dressBase: 0,
      $_psSkills: [],
      $_buffList: [],
      $_attrs: statValues(stats),
    } as unknown as ArenaHeroCombat;
  });
  return new ArenaCombatRole({
    rid: boss,
    $_srvId: 0,
    $_name: card(boss).name,
    lev: level,
    sex: 1,
    fc: Math.round(strength * power(level)),
    $_icon: portraitOf(boss),
    $_iconBack: 1,
    $_heroCombats,
  });
}
