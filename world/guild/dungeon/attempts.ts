import { GuildCopyMyInfoCMD } from '../../../src/guild/dungeon/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf } from '../core/guilds';
import { dungeonOf } from './dungeons';
import { ATTACK_PRICE, MAX_ATTACKS, MAX_PURCHASES, OPENING_HOUR, RESTORE_SECONDS } from './tables';

// How often a player can still attack the boss. Attacks are restored by themselves, and a few can be bought each day

declare module '../../server/World' {
  interface Role {
    guildDungeon: {
      /** Number of attacks left. */
      attacks: number;
      /** Time at which the player began to wait for his next attack, in server seconds. */
      back: number;
      /** Number of attacks bought today. */
      bought: number;
      /** Levels whose reward was claimed, in any guild. */
      claimed: number[];
      /** A quick attack skips the battle and deals this damage. 0 before the first attack. */
      damage: number;
    };
  }
}

/** Restores one attack every two hours, but not at night. Returns true if this has changed the player's data. */
export function restoreAttacks(server: GameServer, { guildDungeon: state }: Role): boolean {
  const before = state.back;
  while (state.attacks < MAX_ATTACKS) {
    const due = state.back + RESTORE_SECONDS;
    const opens = server.secondsAt(server.dayOf(due), OPENING_HOUR);
    // Attacks that are due at night are restored in the morning. The client calculates this time from `back`.
    if (due < opens) state.back = opens - RESTORE_SECONDS;
    else if (due > server.seconds) break;
    else {
      state.back = due;
      state.attacks++;
    }
  }
  return state.back !== before;
}
/** Counts an attack that begins. */
export function useAttack(server: GameServer, { guildDungeon: state }: Role): void {
  // If the player had the maximum number of attacks, the time until the next one is restored begins now.
  if (state.attacks >= MAX_ATTACKS) state.back = server.seconds;
  state.attacks--;
}
/** Buys an attack. Returns 0, or the reason why this is not possible. */
export function buyAttack(server: GameServer, role: Role, count: number): number {
  const { guildDungeon: state } = role;
  const guild = guildOf(server, role);
  restoreAttacks(server, role);
  if (!guild) return Refusal.IMPOSSIBLE;
  if (count !== 1) return Refusal.WRONG;
  if (!dungeonOf(server, guild).boss.hp) return Refusal.LATE;
  if (state.bought >= MAX_PURCHASES) return Refusal.ATTEMPTS;
  if (state.attacks >= MAX_ATTACKS) return Refusal.FULL;
  if (!spend(server, role, ATTACK_PRICE)) return Refusal.DIAMONDS;
  state.bought++;
  state.attacks++;
  sendAttempts(server, role);
  return 0;
}

/** Returns the player's attempts and the levels whose reward he has claimed, for the client. */
export function attemptsOf(server: GameServer, role: Role) {
  restoreAttacks(server, role);
  const { attacks, bought, claimed, back } = role.guildDungeon;
  return { $_count: attacks, $_bought: bought, $_claimed: claimed, $_lastBack: back };
}
export function sendAttempts(server: GameServer, role: Role): void {
  server.push(GuildCopyMyInfoCMD, attemptsOf(server, role), role);
}
