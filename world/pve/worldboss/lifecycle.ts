import { openingHours } from '../../content/calendar';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { rolesOn } from '../../core/players';
import { removeAbsent, repeatWhile } from '../../core/viewers';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightForSimulatedPlayers, simulatedPlayerIds } from './bosses';
import { sendCurrentBosses, sendPass, stopFighting } from './progress';
import { mailVipRewards } from './rewards';
import { isVip, RESPAWN_SECONDS, bosses as table } from './tables';
import { sendToAll, sendToWatchers, sendWatchedBoss, watchedBosses } from './updates';
import { bossesOf, newWorldBoss, pointRanking, pointsOf } from './worldBosses';

// The life of a boss: simulated players attack it, it is defeated, and another one takes its place

const fallen = defineNotice({ id: 2401, at: NoticeAt.BAR_AND_WORLD, text: '{0}给了世界首领{1}最后一击！' });

/** Call when a boss has been defeated. Everyone who has points can claim a reward. */
export function handleDefeat(server: GameServer, serverId: number, id: number): void {
  const boss = bossesOf(server, serverId)[id];
  for (const role of rolesOn(server, serverId)) {
    const own = role.worldBoss;
    stopFighting(role, id);
    if (pointsOf(boss, role.id)) {
      if (!own.defeated.includes(id)) own.defeated.push(id);
      if (isVip(id)) boss.rewardRanks[role.id] = pointRanking(server, role, boss).place;
      else if (!own.unclaimed.includes(id)) own.unclaimed.push(id);
    }
    if (role.id === boss.killer) notice(server, fallen, [role, table.get(id).$_name], serverId);
    sendCurrentBosses(server, role);
    sendPass(server, role, id);
  }
  sendToAll(server, serverId, id);
}
/** Replaces a defeated boss. `born` is the time at which it returns. */
function respawn(server: GameServer, serverId: number, id: number, born: number): void {
  mailVipRewards(server, serverId, id);
  bossesOf(server, serverId)[id] = newWorldBoss(id, born);
  sendToAll(server, serverId, id);
}
/**
 * Applies everything that has happened to a boss up to now: the attacks of simulated players, its defeat and its
 * return. Returns whether simulated players have attacked it.
 */
export function simulate(server: GameServer, serverId: number, id: number): boolean {
  const now = server.seconds;
  const { isOpen, from } = openingHours(server, 'worldBoss');
  let hasChanged = false;
  for (;;) {
    const boss = bossesOf(server, serverId)[id];
    if (boss.died) {
      const returnsAt = boss.died + RESPAWN_SECONDS;
      if (now < returnsAt) return hasChanged;
      respawn(server, serverId, id, returnsAt);
    } else {
      // Simulated players only fight during the opening hours.
      boss.simulatedUntil = isOpen ? Math.max(boss.simulatedUntil, from) : now;
      if (fightForSimulatedPlayers(boss, now, simulatedPlayerIds(serverId))) hasChanged = true;
      if (boss.hp) return hasChanged;
      handleDefeat(server, serverId, id);
    }
  }
}
/** Like `simulate`, but also sends the changes to the players who are watching the boss. */
function simulateAndSend(server: GameServer, serverId: number, id: number): void {
  if (simulate(server, serverId, id)) sendToWatchers(server, serverId, id);
}
/** Calls `simulateAndSend` for all bosses of a server. */
export function simulateAll(server: GameServer, serverId: number): void {
  for (const { id = 0 } of table.rows) simulateAndSend(server, serverId, id);
}

// Players who are watching a boss

/** Milliseconds between two updates. */
const UPDATE_INTERVAL = 1000;
/** Sends the changes of all watched bosses every second, as long as anybody is watching. */
const updateRegularly = repeatWhile(UPDATE_INTERVAL, (server) => {
  const watched = watchedBosses(server);
  removeAbsent(server, watched);
  for (const [role, id] of watched) simulateAndSend(server, role.server, id);
  return watched.size > 0;
});

/** Called when a player begins to watch a boss. `id` is 0 if he only stops watching the previous one. */
export function watch(server: GameServer, role: Role, id: number): void {
  const watched = watchedBosses(server);
  watched.delete(role);
  if (!table.find(id)) return;
  watched.set(role, id);
  simulate(server, role.server, id);
  sendWatchedBoss(server, role, id);
  updateRegularly(server);
}
