import { NewYearQiandaoCurCMD, NewYearQiandaoListCMD } from '../../../src/activity/holiday/messages';
import { currentPeriod } from '../../content/calendar';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { days } from './tables';

// The player's state in a holiday, and the gifts for signing in. Each day of the holiday has its own gift

declare module '../../server/World' {
  interface Role {
    holiday: {
      /** Number of the holiday that this state belongs to, 1-based; 0 if none is running. */
      n: number;
      /** Days of the holiday whose gift the player has claimed, 1-based. */
      signed: number[];
      /** Time from which the player may attack the boss again, in server seconds. */
      next: number;
    };
  }
}

export const newState = (n = 0): Role['holiday'] => ({ n, signed: [], next: 0 });
/** Resets the player's state if a holiday has begun or ended since the last call. */
export function resetForNewHoliday(server: GameServer, role: Role): void {
  const n = currentPeriod(server, role, 'holiday')?.n ?? 0;
  if (role.holiday.n !== n) role.holiday = newState(n);
}

/** Returns the current day of the holiday, 1-based; 0 if none is running. */
export function today(server: GameServer, role: Role): number {
  const period = currentPeriod(server, role, 'holiday');
  return period ? server.openDayOf(role) - period.first + 1 : 0;
}
export function sendDays(server: GameServer, role: Role): void {
  server.push(NewYearQiandaoListCMD, { $_days: role.holiday.signed }, role);
  server.push(NewYearQiandaoCurCMD, { id: today(server, role) }, role);
}
/** Claims the gift of a day, which is only possible on that day. Returns 0, or the reason why the server refuses. */
export function signIn(server: GameServer, role: Role, day: number): number {
  const { signed: claimed } = role.holiday;
  const currentDay = today(server, role);
  if (!currentDay) return Refusal.NOT_OPEN;
  if (day < currentDay && !claimed.includes(day)) return Refusal.EXPIRED;
  const rewards = days.rows.map(({ id, $_gain: gains }) => ({ id, gains, isReached: id === currentDay }));
  return claim(server, role, { claimed, rewards }, day, Refusal.NOT_OPEN);
}
