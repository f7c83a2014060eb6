import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { beats, ownPlayer, player, rolesOn } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { finishFight } from './fights';
import { sendChange, viewersOf } from './map';
import { canMine } from './miners';
import { freePitAt, guildIdOf, minersAt, OCCUPIED_RATIO, placeSimulatedPlayer, simulatedMiners } from './positions';
import { mines } from './tables';

// What the simulated players do: they attack real players, leave the mines, and come to free pits

/** Probability per minute that a simulated player attacks a real one who works in a pit. */
const ATTACK_CHANCE = 1 / 60;
/** Probability per minute that a simulated player leaves the mines and another one comes. */
const MOVE_CHANCE = 0.25;

/** Lets simulated players attack some of the real players who work in a pit. Called every minute for each server. */
export function attackWorkers(server: GameServer, serverId: number, minute: number): void {
  for (const role of rolesOn(server, serverId)) {
    const isWorking = role.mining.pit > 0 && canMine(server, role);
    if (isWorking && pseudoRandom(minute, role.id, 'raid') < ATTACK_CHANCE) attackRole(server, role, minute);
  }
}
/**
 * Lets a simulated player attack a real one in his pit. The attacker is an enemy who works at the same mine. If there is
 * none, a new simulated player comes and attacks.
 */
function attackRole(server: GameServer, role: Role, minute: number): void {
  const { point } = role.mining;
  const isEnemy = (id: number) => guildIdOf(server, id) !== role.values.$_guildId && !server.realRole(id);
  const enemies = minersAt(server, point).filter(([id, { pit }]) => pit && isEnemy(id));
  const freePit = freePitAt(server, point);
  const enemyId = enemies.length
    ? pick(enemies, pseudoRandom(minute, 'who'))[0]
    : freePit && placeSimulatedPlayer(server, point, freePit);
  const self = ownPlayer(server, role);
  const enemy = player(server, role, enemyId ?? 0);
  if (!enemy) return;
  // A newcomer from the player's own guild takes the free pit and does not attack.
  if (self.guildId === enemy.guildId) sendChange(server, enemy.id, point);
  else finishFight(server, enemy, self, { isWin: beats(enemy, self, minute), time: minute * 60 });
}

/**
 * Sometimes lets a simulated player leave the mines, and another one come. Called every minute for each server, but acts
 * only once a minute, because all servers share the mines.
 */
export function moveSimulatedPlayers(server: GameServer, minute: number): void {
  const { miners } = server.world;
  if (!viewersOf(server).size || !miners || miners.minute >= minute) return;
  miners.minute = minute;
  if (pseudoRandom(minute, 'stir') >= MOVE_CHANCE) return;
  removeSimulatedPlayer(server, minute);
  addSimulatedPlayer(server, minute);
}
function removeSimulatedPlayer(server: GameServer, minute: number): void {
  const miners = simulatedMiners(server);
  const [id, miner] = pick(Object.entries(miners), pseudoRandom(minute, 'leaves')) ?? [];
  // Simulated players stay in a mine while a real player is there.
  const isWatched = server.world.roles.some(({ mining }) => mining.point && mining.point === miner?.point);
  if (!id || !miner || isWatched) return;
  const { point } = miner;
  Object.assign(miner, { point: 0, pit: 0 });
  sendChange(server, Number(id), point);
  delete miners[Number(id)];
}
function addSimulatedPlayer(server: GameServer, minute: number): void {
  const { id: point, $_maxNum } = pick(mines, pseudoRandom(minute, 'where'));
  const pit = freePitAt(server, point);
  const hasRoom = minersAt(server, point).length < OCCUPIED_RATIO * $_maxNum;
  const newcomer = pit && hasRoom && placeSimulatedPlayer(server, point, pit);
  if (newcomer) sendChange(server, newcomer, point);
}
