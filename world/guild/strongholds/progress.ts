import { GPointConst } from '../../../src/guild/strongholds/GPointConst';
import { GPointChallengeCountCMD, GPointRewardStateCMD } from '../../../src/guild/strongholds/messages';
import { GuildJob } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { rewardAndShow, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf, jobIn } from '../core/guilds';
import { contestOn, runningContest } from './contest';
import { takePlace } from './participants';
import { Prize, prize, upgrades } from './tables';

// A player's own state in a contest: his challenges, the attribute bonus that he has bought, and his reward

declare module '../../server/World' {
  interface Role {
    strongholds: {
      /** Start of the contest to which these values belong. */
      contest: number;
      /** Number of challenges. */
      used: number;
      /** Time until which the player must wait before the next challenge. */
      rest: number;
      /** Level of the purchased attribute bonus. */
      buff: number;
      // Values of `GPointConst`
      result: number;
      reward: number;
      /** Reward that can be claimed. */
      gains: string;
    };
  }
}
type Progress = Role['strongholds'];

const { $_CAN_GET, $_GET_END, $_WIN, $_FAIL } = GPointConst;

export const newProgress = (contest = 0): Progress => ({
  contest,
  used: 0,
  rest: 0,
  buff: 0,
  result: 0,
  reward: 0,
  gains: '',
});
/** Returns the player's progress in the present contest or, if none is running, in the last one. */
export function progressOf(server: GameServer, role: Role): Progress {
  const { from = 0 } = contestOn(server, role.server) ?? {};
  if (role.strongholds.contest !== from) {
    mailReward(server, role);
    role.strongholds = newProgress(from);
  }
  return role.strongholds;
}

export function sendCounts(server: GameServer, role: Role): void {
  const { used, rest } = progressOf(server, role);
  server.push(GPointChallengeCountCMD, { $_challengeCount: used, $_challengeEndTime: rest }, role);
}
/** Buys the next level of the attribute bonus. Returns 0, or the reason why this is not possible. */
export function buyBonus(server: GameServer, role: Role): number {
  const progress = progressOf(server, role);
  const next = upgrades.find(progress.buff + 1);
  if (!runningContest(server, role.server) || !takePlace(server, role)) return Refusal.CLOSED;
  if (!next) return Refusal.FULL;
  if (!spend(server, role, `${next.$_cost}`)) return Refusal.ITEMS;
  progress.buff++;
  return 0;
}

// The reward

/** Called at the end of a contest for each participant. He can claim the reward until the next contest begins. */
export function setReward(server: GameServer, role: Role, isWin: boolean): void {
  const guild = guildOf(server, role);
  const job = guild && jobIn(guild, role.id);
  const prizes: number[] = [isWin ? Prize.WIN : Prize.LOSS];
  if (job === GuildJob.MASTER) prizes.push(isWin ? Prize.WIN_MASTER : Prize.LOSS_MASTER);
  if (job === GuildJob.VICE) prizes.push(isWin ? Prize.WIN_VICE : Prize.LOSS_VICE);
  const result = { result: isWin ? $_WIN : $_FAIL, reward: $_CAN_GET, gains: prizes.map(prize).join('|') };
  Object.assign(progressOf(server, role), result);
}
export function sendReward(server: GameServer, role: Role): void {
  const { result, reward } = progressOf(server, role);
  server.push(GPointRewardStateCMD, { $_actState: result, $_rewardState: reward }, role);
}
/** Returns 0, or the reason why the player cannot claim a reward. */
export function claimReward(server: GameServer, role: Role): number {
  const progress = progressOf(server, role);
  if (progress.reward !== $_CAN_GET) return progress.reward === $_GET_END ? Refusal.CLAIMED : Refusal.NOT_DONE;
  progress.reward = $_GET_END;
  rewardAndShow(server, role, progress.gains);
  sendReward(server, role);
  return 0;
}
/** Mails the reward for the last contest if the player has not claimed it. */
export function mailReward(server: GameServer, { id, strongholds }: Role): void {
  if (strongholds.reward !== $_CAN_GET) return;
  strongholds.reward = $_GET_END;
  const text = '上一场据点争夺的奖励还没有领取，现在通过邮件发给你。';
  sendMail(server, id, { title: '据点争夺', text, gains: strongholds.gains });
}
