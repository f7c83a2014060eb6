import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { SevenDayLoginAwardCMD, SevenDayLoginInfoCMD } from '../../../src/tasks/sevenlogin/messages';
import { mailUnclaimed } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { activities, days } from './tables';

declare module '../../server/World' {
  interface Role {
    /** The days whose gift has been claimed, each with the time of the claim in seconds. */
    loginGifts: Record<number, number>;
  }
}

/** The icon is visible while there are gifts that the player can still claim, today or on a later day. */
registerIconState(DailyActivityId.$_SEVEN_LOGIN, (server, role) =>
  days.rows.some(({ day, $_actid }) => !(day in role.loginGifts) && !hasEnded(server, role, $_actid))
    ? { status: DailyActivityCVO.$_STATE_IN, left: 0 }
    : undefined,
);

export const loginGifts: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo } = server;

  rolePart('loginGifts', () => ({}));
  // Test roles have claimed all gifts except today's.
  onGrowTo((role) => {
    role.loginGifts = {};
    for (const { day } of days.rows) if (day < server.openDayOf(role)) role.loginGifts[day] = server.seconds;
  });

  // When an activity ends, mail the gifts that the player has not claimed. Gifts for days after his last visit are not
  // mailed.
  mailUnclaimed(server, '开服好礼', (role) => {
    const lastDayPlayed = role.day - server.dayOf(role.openTime) + 1;
    const missed = days.rows.filter(
      ({ day, $_actid }) => day <= lastDayPlayed && !(day in role.loginGifts) && hasEnded(server, role, $_actid),
    );
    for (const { day } of missed) role.loginGifts[day] = server.seconds;
    return [{ claimed: [], rewards: missed.map(({ day: id, $_award: gains }) => ({ id, gains, isReached: true })) }];
  });
  onEnter((role) => {
    const claimed = Object.entries(role.loginGifts).map(([day, seconds]) => [Number(day), seconds] as const);
    push(SevenDayLoginInfoCMD, { $_startTime: role.openTime, $_days: new Map(claimed) }, role);
  });

  answer(SevenDayLoginAwardCMD, (role, { id }) => {
    const today = server.openDayOf(role);
    const gift = days.rows.find(({ day }) => day === id);
    const [first, last = today] = activityDays(gift?.$_actid);
    if (!gift || id > today || id in role.loginGifts || today < first || today > last) {
      return { $_result: Refusal.IMPOSSIBLE, id };
    }
    role.loginGifts[id] = server.seconds;
    rewardAndShow(server, role, gift.$_award);
    sendIconState(server, role, DailyActivityId.$_SEVEN_LOGIN);
    return { $_result: 0, id };
  });
};

/** Returns the first and the last server day of an activity. An activity without an end has only the first one. */
function activityDays(id: number | undefined): number[] {
  const rule = activities.rows.find(({ $_actid }) => $_actid === id)?.$_days ?? '';
  return rule.split('|').filter(Boolean).map(Number);
}
function hasEnded(server: GameServer, role: Role, activity: number | undefined): boolean {
  const [, last = Number.POSITIVE_INFINITY] = activityDays(activity);
  return last < server.openDayOf(role);
}
