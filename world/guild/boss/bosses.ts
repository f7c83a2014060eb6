import { averageProgress } from '../../content/curve';
import { type Player, player, rolesOn } from '../../core/players';
import { fightForSimulatedPlayers, newBoss } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { realMembers } from '../core/guilds';
import type { GuildBoss, Hunt } from './hunts';
import { addNews, defeated, struck } from './news';
import { scoreOf } from './score';
import { BOSS_ATTACKS, CARD } from './tables';

// The bosses of the guilds, and the attacks of simulated members on them

/** Average number of attacks per simulated member and hour. The HP of the boss are based on it. */
const ATTACKS_PER_HOUR = 6;

/** Creates the boss of a guild for an event. */
export function newGuildBoss(
  server: GameServer,
  viewer: Role,
  { id, members }: { id: number; members: readonly Player[] },
  { from, until }: Hunt,
): GuildBoss {
  const real = realMembers(server, { id });
  // In the sample world, each role has its own server day. The highest one of the members decides how strong the boss is.
  const day = Math.max(...(real.length ? real : [viewer]).map((role) => server.openDayOf(role)));
  const hours = (until - from) / 3600;
  const boss = newBoss(CARD, averageProgress(day).level, from, hours, members.length, ATTACKS_PER_HOUR);
  const fighters = members.map((member) => member.id).filter((memberId) => !server.realRole(memberId));
  return { ...boss, fighters, taken: {} };
}
/** Gives a defeated boss his full HP again. Returns false if he has not been defeated. */
export function reviveBoss(boss: GuildBoss): boolean {
  if (boss.hp) return false;
  Object.assign(boss, { hp: boss.maxHp, died: undefined, killer: undefined });
  return true;
}

/** Carries out the attacks of simulated members up to the time `until`. Returns true if there were any. */
export function runSimulatedAttacks(server: GameServer, serverId: number, hunt: Hunt, until: number): boolean {
  // `player` needs a role as its argument. Any role of the server will do here.
  const [viewer] = rolesOn(server, serverId);
  let attackCount = 0;
  for (const [guild, boss] of Object.entries(hunt.bosses)) {
    const hasRealMembers = realMembers(server, { id: Number(guild) }).length > 0;
    boss.attacks ??= {};
    const { attacks, damage } = boss;
    while (boss.simulatedUntil < until) {
      // Simulated members have a limited number of attacks, too, and attack at most once per minute.
      const ready = boss.fighters.filter((id) => (attacks[id] ?? 0) < BOSS_ATTACKS);
      const damageBefore = { ...damage };
      attackCount += fightForSimulatedPlayers(boss, Math.min(until, boss.simulatedUntil + 60), ready);
      for (const id of ready) {
        if (damage[id] === damageBefore[id]) continue;
        attacks[id] = (attacks[id] ?? 0) + 1;
        const attacker = hasRealMembers && player(server, viewer, id);
        const score = scoreOf(boss, id) - scoreOf({ ...boss, damage: damageBefore }, id);
        if (attacker) addNews(server, serverId, boss.killer === id ? defeated : struck, [attacker], score);
      }
      reviveBoss(boss);
    }
  }
  return attackCount > 0;
}
