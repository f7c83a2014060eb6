import {
  VivoAtkBossTsCMD,
  VivoAtkRoleTsCMD,
  VivoGiveUpBossGainCMD,
  VivoUpdPassCMD,
} from '../../../src/pve/worldboss/messages';
import { VivoPassData } from '../../../src/pve/worldboss/records';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isVip, requiredLevelOf, bosses as table, tasks } from './tables';

// The progress of a role with the bosses, and the messages that tell the client of it

declare module '../../server/World' {
  interface Role {
    worldBoss: {
      /** Number of free fights that the role has used today. */
      used: number;
      /** Number of rewards for VIP bosses that the role has received today. */
      claimedVip: number;
      /** Number of purchases today, by `VivoPurchase`. */
      bought: Record<number, number>;
      /** Number of unused additional fights from items and purchases. */
      extraFights: number;
      /** Number of unused additional fights that the role has received over time. */
      timedFights: number;
      /** Time at which `timedFights` next increases, in server seconds. */
      nextTimedFight: number;
      /** Number of the role's fights against each boss, by boss id. */
      fights: Record<number, number>;
      /** Ids of the bosses that were defeated with the help of this role. */
      defeated: number[];
      /** Ids of the normal bosses for which the role can claim a reward. */
      unclaimed: number[];
      /** Ids of the tasks whose rewards the role has claimed. */
      claimedTasks: number[];
      // The normal boss and the VIP boss that the role has begun to fight, 0 if there is none
      currentBoss: number;
      currentVipBoss: number;
      // Times from which the role can fight a boss and a player again, in server seconds
      canFightBossesFrom: number;
      canFightPlayersFrom: number;
      /** A setting that clients can change. No screen uses it. */
      hasTips: boolean;
    };
  }
}

export const newProgress = (): Role['worldBoss'] => ({
  used: 0,
  claimedVip: 0,
  bought: {},
  extraFights: 0,
  timedFights: 0,
  nextTimedFight: 0,
  fights: {},
  defeated: [],
  unclaimed: [],
  claimedTasks: [],
  currentBoss: 0,
  currentVipBoss: 0,
  canFightBossesFrom: 0,
  canFightPlayersFrom: 0,
  hasTips: true,
});
/** Gives a test role the progress of an average player with this level. */
export function growRole(role: Role, level: number): void {
  const defeated = table.rows
    .map(({ id = 0 }) => id)
    .filter((id) => requiredLevelOf(id) < level && (!isVip(id) || role.values.f_vipLevel > 0));
  const fights = Object.fromEntries(defeated.map((id) => [id, Math.min(40, 2 * (level - requiredLevelOf(id)))]));
  const completed = tasks.rows.filter((task) => (fights[task.$_vivoId ?? 0] ?? 0) >= (task.$_count ?? 0));
  // Leave the rewards of the last boss and of the last two tasks unclaimed.
  const unclaimed = defeated.filter((id) => !isVip(id)).slice(-1);
  const claimedTasks = completed.slice(0, -2).map(({ id = 0 }) => id);
  role.worldBoss = { ...newProgress(), fights, defeated, unclaimed, claimedTasks };
}

/** Returns the role's progress with one boss for the client. */
export const passOf = ({ worldBoss: own }: Role, id: number): VivoPassData =>
  new VivoPassData({
    id,
    $_isPass: own.defeated.includes(id),
    $_totalCnt: own.fights[id] ?? 0,
    $_flag: 0,
    $_killGain: own.unclaimed.includes(id),
  });
export function sendPass(server: GameServer, role: Role, id: number): void {
  server.push(VivoUpdPassCMD, passOf(role, id), role);
}

/** Returns the bosses that the role is fighting for the client. */
export const currentBosses = ({ worldBoss }: Role) => ({
  $_combatId: worldBoss.currentBoss,
  $_combatVipId: worldBoss.currentVipBoss,
});
export function sendCurrentBosses(server: GameServer, role: Role): void {
  server.push(VivoGiveUpBossGainCMD, currentBosses(role), role);
}
/** Called when the player gives up fighting a boss or the boss is defeated. */
export function stopFighting({ worldBoss: own }: Role, id: number): void {
  if (own.currentBoss === id) own.currentBoss = 0;
  if (own.currentVipBoss === id) own.currentVipBoss = 0;
}

export function sendWaitingTimes(server: GameServer, role: Role): void {
  const { canFightBossesFrom, canFightPlayersFrom } = role.worldBoss;
  server.push(VivoAtkBossTsCMD, { $_seconds: Math.max(0, canFightBossesFrom - server.seconds) }, role);
  server.push(VivoAtkRoleTsCMD, { $_seconds: Math.max(0, canFightPlayersFrom - server.seconds) }, role);
}
