import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import { FIGHT_SECONDS, fightBoss } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendThreats } from './chapters';
import { refusalFor, warOf } from './event';
import { averageDamage } from './simulation';
import { BOSS_HP, CHALLENGES, chapters, damageReward, PAUSE_SECONDS, priceOf, purchasesAt } from './tables';
import { hasFoughtForOthers, progressOf, sendProgress } from './wars';

// The player's own fights against the bosses of the chapters

/** Number of this mode in the messages about fights against bosses. */
const FIGHT_KIND = 4;

/** Returns the reason why the player cannot fight for his guild, or 0 if he can. */
const fightRefusal = (server: GameServer, role: Role): number =>
  refusalFor(server, role) || (hasFoughtForOthers(server, role) ? Refusal.IMPOSSIBLE : 0);

/** Lets the player fight against the boss of a chapter. Returns 0, or the reason why this is not possible. */
export function challenge(server: GameServer, role: Role, chapter: number): number {
  const progress = progressOf(server, role);
  const refusal = fightRefusal(server, role);
  if (refusal) return refusal;
  if (progress.challenges >= CHALLENGES + progress.bought) return Refusal.ATTEMPTS;
  if (progress.time + PAUSE_SECONDS > server.seconds) return Refusal.TOO_SOON;
  if (!BOSS_HP[chapter - 1]) return Refusal.WRONG;
  const { war, simulation } = warOf(server);
  const { $_guildId: guild } = role.values;
  Object.assign(progress, { guild, time: server.seconds, challenges: progress.challenges + 1 });
  const remainingForce = simulation.hp[chapter - 1];
  const unit = averageDamage(server, role);
  const hp = Math.ceil(remainingForce * unit);
  const maxHp = Math.round(BOSS_HP[chapter - 1] * unit);
  const { $_monsterId: card } = chapters.rows[chapter - 1];
  const boss = { card, level: 0, hp, maxHp, born: 0, simulatedUntil: 0, damage: {} };
  const expectedDamage = 0.16 * role.values.f_fight * FIGHT_SECONDS;
  const damage = fightBoss(server, role, FIGHT_KIND, { boss, gains: damageReward(expectedDamage) });
  const force = boss.hp ? damage / unit : remainingForce;
  war.strikes.push({ at: server.seconds, who: role.id, guild, chapter, force });
  sendThreats(server, warOf(server).simulation);
  sendProgress(server, role);
  return 0;
}
/** Sells the player another challenge. Returns 0, or the reason why this is not possible. */
export function buyChallenge(server: GameServer, role: Role): number {
  const progress = progressOf(server, role);
  const refusal = fightRefusal(server, role);
  if (refusal) return refusal;
  if (progress.bought >= purchasesAt(role.values.f_vipLevel)) return Refusal.ATTEMPTS;
  if (!spend(server, role, priceOf(progress.bought + 1))) return Refusal.DIAMONDS;
  progress.bought++;
  sendProgress(server, role);
  return 0;
}
