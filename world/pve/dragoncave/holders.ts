import { ArenaCombatRole } from '../../../src/pvp/arena/ArenaCombatInfo';
import type { ArenaHeroCombat } from '../../../src/pvp/arena/ArenaHeroCombat';
import { bosses, card, monsters } from '../../content/cast';
import { enemiesOfWave, enemyStats, power } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayer } from '../../content/simulatedPlayers';
import { player } from '../../core/players';
import { statValues } from '../../hero/lineup/strength';
import { portraitOf } from '../../login/portrait/tables';
import { sideOf } from '../../pvp/arena/fights';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { holes, kinds } from './tables';

/** Ids of monsters are the cards of bosses, which are far below the ids of players. */
const FIRST_PLAYER_ID = 1000;
export const isMonster = (holder: number): boolean => holder > 0 && holder < FIRST_PLAYER_ID;

export const kindOf = (hole: number) => kinds[holes.rows.find(({ id }) => id === hole)?.$_type ?? 3];

/** Returns a monster, or a player of the server who is strong enough for the hole and does not hold another one. */
export function newcomer(
  serverId: number,
  hole: number,
  minute: number,
  isBeast: boolean,
  holders: readonly number[],
): number {
  const [from, to] = kindOf(hole).people;
  const all = isBeast
    ? bosses.map(({ id }) => id)
    : Array.from({ length: to - from }, (_, i) => simulatedPlayer(serverId, from + i, 1).id);
  const free = all.filter((id) => !holders.includes(id));
  return free[Math.floor(pseudoRandom(serverId, hole, minute, 'who') * free.length)];
}

/** Returns the holder of a hole as an opponent for this role, undefined if the hole is empty. */
export function holderOf(server: GameServer, role: Role, hole: number, holder: number): ArenaCombatRole | undefined {
  if (isMonster(holder)) return monsterTeam(role, hole, holder);
  const one = holder ? player(server, role, holder) : undefined;
  return one && sideOf(server, one);
}
/** Returns a boss with four monsters, balanced for the player's level. */
function monsterTeam(role: Role, hole: number, boss: number): ArenaCombatRole {
  const { f_level: level } = role.values;
  const share = kindOf(hole).foes;
  const pack = Array.from({ length: 4 }, (_, i) => monsters[(hole * 3 + i * 5) % monsters.length].id);
  const $_heroCombats = enemiesOfWave(level, share, [boss, ...pack]).map((foe, i) => {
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
    fc: Math.round(share * power(level)),
    $_icon: portraitOf(boss),
    $_iconBack: 1,
    $_heroCombats,
  });
}
