import { SxmjRecordCMD, SxmjRewardGiftCMD, SxmjZLInitCMD } from '../../../src/pve/dreamboss/messages';
import { SxmjMengJLInfo, SxmjTzjlInfo } from '../../../src/pve/dreamboss/records';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// Stored data: the fights of the day, and the dream pass, which lasts a month

declare module '../../server/World' {
  interface Role {
    dream: {
      /** Day to which `fights` and `isClaimed` belong. */
      day: number;
      /**
       * Results of the fights: damage or survived seconds. The type of the boss decides which of them counts. The other
       * is 0.
       */
      fights: { hurt: number; seconds: number }[];
      /** True if the daily reward has been claimed. */
      isClaimed: boolean;
      /** Month to which the pass belongs, counted from year 0. */
      season: number;
      exp: number;
      /** True if the player has bought the paid part of the pass. */
      isPaid: boolean;
      /** Claimed rewards of the pass by level: values of `Claimed`. */
      marks: Record<number, number>;
    };
  }
}
const newPass = () => ({ exp: 0, isPaid: false, marks: {} });
export const newDream = (): Role['dream'] => ({ day: 0, fights: [], isClaimed: false, season: 0, ...newPass() });

/** Returns the current month, counted from year 0. */
export function currentSeason(server: GameServer): number {
  const now = new Date(1000 * server.seconds);
  return 12 * now.getFullYear() + now.getMonth();
}
/** Begins a new day and, on the first day of a month, a new pass. */
export function startNewDay(server: GameServer, { dream }: Role): void {
  const season = currentSeason(server);
  Object.assign(dream, { day: server.dayOf(), fights: [], isClaimed: false });
  if (season !== dream.season) Object.assign(dream, { season, ...newPass() });
}

export const dayInfo = ({ dream }: Role) => ({
  $_curTime: dream.fights.length,
  $_isClaimed: dream.isClaimed ? 1 : 0,
});
export function sendFights(server: GameServer, role: Role): void {
  const $_list = role.dream.fights.map(
    ({ hurt, seconds }) => new SxmjTzjlInfo({ $_hurt: hurt, $_timeInterval: seconds }),
  );
  server.push(SxmjRecordCMD, { $_list }, role);
}
export function sendState(server: GameServer, role: Role): void {
  const { isPaid, exp, marks } = role.dream;
  const $_gotDic = new Map(Object.entries(marks).map(([level, mark]) => [Number(level), mark]));
  server.push(SxmjZLInitCMD, { $_pass: new SxmjMengJLInfo({ $_bUnlock: isPaid, $_exp: exp, $_gotDic }) }, role);
  sendFights(server, role);
  server.push(SxmjRewardGiftCMD, dayInfo(role), role);
}
