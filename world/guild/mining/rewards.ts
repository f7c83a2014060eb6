import { FULL_RATE } from '../../../src/core/config/rates';
import { GMingLabel } from '../../../src/guild/mining/GMingConst';
import { GMingStateCMD } from '../../../src/guild/mining/messages';
import { GMingDoubleInfo } from '../../../src/guild/mining/records';
import { overlap, rewardFor } from '../../../src/guild/mining/reward';
import { openings, weekday } from '../../content/calendar';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendChange } from './map';
import { canMine, type Miner } from './miners';
import { guildIdOf, hasMajority, minersAt } from './positions';
import { mines, points, settings } from './tables';

// The reward for the work in a pit. It grows with time, and faster at the weekend

/** Increase of the reward during `extraPeriodOf`, per 10,000, by quality of the mine. */
const EXTRA_RATES = [0, FULL_RATE, FULL_RATE, 2 * FULL_RATE, 3 * FULL_RATE];

/**
 * Returns the period in which a mine has a higher reward. Each weekend has one. From Monday to Thursday, returns that
 * of the previous weekend; from Friday to Sunday, that of the present week.
 */
function extraPeriodOf(server: GameServer, point: number) {
  const [[days, hour, length]] = openings('miningDouble');
  const today = weekday(server);
  const monday = server.dayOf() - today + 1 - (today < 5 ? 7 : 0);
  const day = monday + days[point % days.length] - 1;
  return { from: server.secondsAt(day, hour), until: server.secondsAt(day, hour + length) };
}
/** Sends the player the periods in which the mines have a higher reward. */
export function sendExtraPeriods(server: GameServer, role: Role): void {
  const $_doubles = mines.map(({ id, $_quality }) => {
    const { from, until } = extraPeriodOf(server, id);
    return new GMingDoubleInfo({
      id,
      $_doublePoint: id,
      $_doubleStartTime: from,
      $_doubleEndTime: until,
      $_doubleRate: EXTRA_RATES[$_quality],
    });
  });
  server.push(GMingStateCMD, { $_doubles }, role);
}

/** Returns the bonus that the other players at the mine bring a player, per 10,000. */
function guildBonus(server: GameServer, id: number, miner: Miner): number {
  const guild = guildIdOf(server, id);
  const isSingleGuild = minersAt(server, miner.point).every(([other]) => guildIdOf(server, other) === guild);
  if (isSingleGuild) return settings[GMingLabel.GUILD_BONUS];
  return hasMajority(server, id, miner) ? settings[GMingLabel.HOLDER_BONUS] : 0;
}
/** Returns the reward for a player's work in his pit until the time `now`. */
export function earnedReward(server: GameServer, id: number, miner: Miner, now: number): number {
  const { point, pit, since } = miner;
  if (!pit) return 0;
  const { $_reward, $_rewardMax: maxSteps, $_rewardOneMinute: minutes, $_quality } = points.rows[point];
  const holders = minersAt(server, point).filter(([, other]) => other.pit).length;
  const { from, until } = extraPeriodOf(server, point);
  return rewardFor(
    { amount: Number($_reward.split(',')[1]), minutes, maxSteps },
    {
      seconds: now - since,
      extraSeconds: overlap(since, now, from, until),
      extraRate: EXTRA_RATES[$_quality],
      guildBonus: guildBonus(server, id, miner),
      crowdCut: Math.max(0, holders - settings[GMingLabel.CROWD_SIZE]) * settings[GMingLabel.CROWD_CUT],
    },
  );
}
/** Gives a player the reward for his work so far and returns its amount. */
export function payReward(server: GameServer, role: Role): number {
  const amount = earnedReward(server, role.id, role.mining, server.seconds);
  if (amount) rewardAndShow(server, role, `donate,${amount}`);
  return amount;
}
/** Claims the reward while the player goes on working. Returns 0, or the reason why this is not possible. */
export function claimReward(server: GameServer, role: Role): number {
  const { mining } = role;
  if (!canMine(server, role) || !payReward(server, role)) return Refusal.NOT_DONE;
  // The reward grows in steps. The time since the last step counts towards the next reward.
  const { $_rewardOneMinute, $_rewardMax } = points.rows[mining.point];
  const secondsPerStep = 60 * $_rewardOneMinute;
  const worked = server.seconds - mining.since;
  const isFull = worked >= secondsPerStep * $_rewardMax;
  mining.since = isFull ? server.seconds : server.seconds - (worked % secondsPerStep);
  sendChange(server, role.id);
  return 0;
}
