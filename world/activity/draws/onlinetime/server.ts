import { ZxjlAwardCMD, ZxjlInfoCMD, ZxjlTimeInfoCMD } from '../../../../src/activity/draws/onlinetime/messages';
import { currentPeriod, periods } from '../../../content/calendar';
import { toRewardItems } from '../../../content/goods';
import { adminCommands } from '../../../core/admin';
import { mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { drawLot, noDraws } from '../odds';
import { BIG_EGG_REWARD, eggs, lots } from './tables';

declare module '../../../server/World' {
  interface Role {
    /** Today's time online and broken eggs. An egg contains a reward and can be broken after a certain time online. */
    onlineTime: {
      /** Number of the last broken egg; 0 for none. */
      last: number;
      /** Time online in seconds before `since`. */
      seconds: number;
      /** Time of the last login or midnight, in server seconds. */
      since: number;
    };
  }
}

/** Returns the player's time online today in seconds. Call it only while he is in the game. */
const secondsOf = (server: GameServer, { onlineTime: { seconds, since } }: Role) =>
  seconds + Math.max(0, server.seconds - since);

function sendState(server: GameServer, role: Role): void {
  server.push(ZxjlInfoCMD, { $_lastId: role.onlineTime.last }, role);
  server.push(ZxjlTimeInfoCMD, { $_time: secondsOf(server, role) }, role);
}

export const onlineTime: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo, random } = server;

  rolePart('onlineTime', () => ({ last: 0, seconds: 0, since: server.seconds }));
  eachDay((role) => {
    role.onlineTime = { last: 0, seconds: 0, since: server.secondsAt() };
    sendState(server, role);
  });
  mailUnclaimed(server, '当日的在线砸彩蛋', (role) => {
    const { last, seconds, since } = role.onlineTime;
    const day = role.day - server.dayOf(role.openTime) + 1;
    if (!periods('onlineTime').some((period) => period.first <= day && day <= period.last)) return [];
    const secondsOnline = seconds + Math.max(0, (role.seen ?? since) - since);
    const secondsForAll = Math.max(...eggs.map(({ $_cond }) => $_cond));
    const rewards = eggs.slice(last).map(({ $_onlyid: id, $_cond }) => {
      const gains = $_cond ? (drawLot(random, lots, noDraws())?.gains ?? '') : BIG_EGG_REWARD;
      return { id, gains, isReached: secondsOnline >= ($_cond || secondsForAll) };
    });
    return [{ claimed: [], rewards }];
  });
  onEnter((role) => {
    const state = role.onlineTime;
    // `seen` is still the time of the last request before this login.
    state.seconds += Math.max(0, (role.seen ?? 0) - state.since);
    state.since = server.seconds;
    sendState(server, role);
  });
  /** Test roles can break two eggs. */
  onGrowTo((role) => {
    role.onlineTime = { last: 1, seconds: eggs[2].$_cond + 30, since: server.seconds };
  });

  answer(ZxjlTimeInfoCMD, (role) => ({ $_time: secondsOf(server, role) }));
  answer(ZxjlInfoCMD, (role) => {
    const state = role.onlineTime;
    const egg = eggs[state.last];
    if (!currentPeriod(server, role, 'onlineTime')) refuse(server, role, Refusal.OVER);
    else if (!egg) refuse(server, role, Refusal.CLAIMED);
    else if (secondsOf(server, role) < egg.$_cond) refuse(server, role, Refusal.NOT_DONE);
    else {
      // Break all small eggs that are ready, or the big one.
      const isReady = ({ $_onlyid, $_cond }: typeof egg) =>
        $_onlyid > state.last && $_cond > 0 && secondsOf(server, role) >= $_cond;
      const ready = egg.$_cond ? eggs.filter(isReady) : [];
      const gains = ready.flatMap(() => drawLot(random, lots, noDraws())?.gains ?? []).join('|') || BIG_EGG_REWARD;
      state.last = (ready.at(-1) ?? egg).$_onlyid;
      reward(server, role, gains);
      push(ZxjlAwardCMD, { $_items: toRewardItems(gains) }, role);
    }
    return { $_lastId: state.last };
  });
};

adminCommands.push({
  type: '在线奖励',
  cmd: 'online',
  desc: '今日在线时间增加（分钟）',
  example: 'online 10',
  run(server, role, minutes) {
    role.onlineTime.seconds += 60 * minutes;
    sendState(server, role);
    return `${Math.floor(secondsOf(server, role) / 60)}分钟`;
  },
});
