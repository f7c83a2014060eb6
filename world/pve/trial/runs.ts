import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { NShilianBuffIdCMD, NShilianNowDataCMD, NShilianSetTeamCMD } from '../../../src/pve/trial/messages';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { TrialConstant } from '../../../src/pve/trial/tables';
import { pairsOf } from '../../battle/pvp/fights';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { playing } from '../../core/notices';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { buffs } from './blessings';
import { borrowedHero } from './helpers/lentHeroes';
import { highestLevelOf, isOpenToday, mayFightAt, rowOf, sendCampTrial, sendHistory } from './progress';
import { BLESSING_INTERVAL, constants } from './tables';
import { createTeam, type Member, memberData } from './team';

// A run: the same team fights at one level after the other, until it loses or the player ends the run

interface Run {
  /** Trial type. */
  type: number;
  /** First level of the run. When the run ends, `endRun` replaces this value with `level`. */
  start: number;
  /** The next fight is at the level after this one. A victory raises this value, and a defeat lowers it. */
  level: number;
  /** The highest level cleared today. */
  high: number;
  rewards: [item: number, count: number][];
  /** Empty after the run has ended. */
  team: Member[];
  /** Id of the active blessing, 0 if there is none. */
  blessing: number;
}
declare module '../../server/World' {
  interface Role {
    trial: {
      // By trial type: the highest cleared level, and the highest level whose first-clear reward has been claimed
      high: Record<number, number>;
      claimed: Record<number, number>;
      /** Last run of today. Null if a new day has begun since the last login. */
      run?: Run | null;
    };
  }
}

const MAX_CAMP_LEVELS = Number(constants.get(TrialConstant.MAX_CAMP_LEVELS).$_value);

export function sendBlessing({ push }: GameServer, role: Role): void {
  push(NShilianBuffIdCMD, { $_buffId: role.trial.run?.blessing ?? 0 }, role);
}
export function sendTeam({ push }: GameServer, role: Role): void {
  push(NShilianSetTeamCMD, { $_team: (role.trial.run?.team ?? []).map(memberData) }, role);
}
/** Sends the level and the rewards of the run. If there is no run, type 0 tells the client that a new day has begun. */
export function sendRun({ push }: GameServer, role: Role): void {
  const { type = 0, start = 0, level = 0, high = 0, rewards = [] } = role.trial.run ?? {};
  const values = { $_type: type, $_startLevel: start, $_nowLevel: level, $_highLevel: high, $_rewards: rewards };
  push(NShilianNowDataCMD, values, role);
}

/** Returns the level at which the first run of a day begins. */
const firstLevelOf = (role: Role, type: number) => Math.max(1, highestLevelOf(role, type) - BLESSING_INTERVAL);
/**
 * Starts a run with the selected heroes. `borrowedPosition` is the position of the borrowed hero, 0 to leave him out.
 * Returns 0, or the reason why this is not possible.
 */
export function startRun(
  server: GameServer,
  role: Role,
  type: number,
  selected: readonly (readonly [hero: number, position: number])[],
  borrowedPosition: number,
): number {
  if (!isOpen(server, role, OpenCVO.$_WUJIN_SHILIAN) || !isOpenToday(server, type)) return Refusal.NOT_OPEN;
  // Further runs of a day continue the first one, so they must be of the same trial.
  const last = role.trial.run;
  if (last && (last.team.length || last.type !== type)) return Refusal.WRONG;
  const start = last ? last.level + 1 : firstLevelOf(role, type);
  if (!mayFightAt(role, type, start)) return Refusal.LEVEL;
  const borrowed = borrowedPosition ? borrowedHero(server, role) : undefined;
  if (borrowedPosition && !borrowed) return Refusal.WRONG;
  const team = createTeam(server, role, type, selected, borrowed && { ...borrowed, $_pos: borrowedPosition });
  if (!team) return Refusal.WRONG;
  role.trial.run = { type, start, level: start - 1, high: last?.high ?? 0, rewards: [], blessing: 0, team };
  countDeed(server, role, 'trial');
  sendBlessing(server, role);
  sendTeam(server, role);
  sendRun(server, role);
  return 0;
}
/** Activates a blessing. The player can choose one at the start of a run, and again after some levels. */
export function chooseBlessing({ trial: { run } }: Role, blessing: number): void {
  const isDue = run && (!run.blessing || (run.level + 1 - run.start) % BLESSING_INTERVAL === 0);
  if (run?.team.length && isDue && buffs.find(blessing)) run.blessing = blessing;
}

/** State of the team after a fight. */
type Survivors = readonly { pos: number; $_hp: number; $_anger: number }[];
/**
 * Records a victory at a level. Ends the run if the player cannot fight at the next one. Returns the fields of
 * `NShilianBattleEndCMD`.
 */
export function winFight(server: GameServer, role: Role, type: number, level: number, survivors: Survivors) {
  const { run, high } = role.trial;
  if (!run?.team.length || run.type !== type) return { $_state: 0, $_rewards: [] };
  // The client repeats the report if the connection was lost, so the level may have been counted already.
  if (level === run.level + 1) {
    run.level = level;
    if (level > run.high) addRewards(run, rowOf(type, level)?.$_rewardAdd ?? '');
    run.high = Math.max(run.high, level);
    high[type] = Math.max(highestLevelOf(role, type), level);
    for (const { pos, $_hp, $_anger } of survivors) {
      const one = run.team.find(({ $_pos }) => $_pos === pos);
      if (one) Object.assign(one, { hp: $_hp, anger: $_anger });
    }
    sendHistory(server, role);
  }
  const { rewards } = run;
  const mayContinue =
    type === NShilianConst.$_TYPE_PUTONG || (isOpenToday(server, type) && run.level - run.start + 1 < MAX_CAMP_LEVELS);
  const isOver = !mayFightAt(role, type, run.level + 1) || !mayContinue;
  if (isOver) endRun(server, role);
  else sendRun(server, role);
  return { $_state: isOver ? 2 : 1, $_rewards: rewards };
}
function addRewards(run: Run, gains: string): void {
  for (const [item, count] of pairsOf(gains)) {
    const same = run.rewards.find(([one]) => one === item);
    if (same) same[1] += count;
    else run.rewards.push([item, count]);
  }
}

/** Ends the run. The next one of the day begins after the last cleared level, or `levelsLost` levels below that. */
export function endRun(server: GameServer, role: Role, levelsLost = 0): void {
  const { run } = role.trial;
  if (!run?.team.length) return;
  giveRewards(server, role);
  const level = Math.max(firstLevelOf(role, run.type) - 1, run.level - levelsLost);
  Object.assign(run, { start: level, level, team: [], blessing: 0 });
  sendTeam(server, role);
  sendRun(server, role);
}
/** Called when a new day begins for the role. */
export function endLastDay(server: GameServer, role: Role): void {
  giveRewards(server, role);
  role.trial.run = null;
  sendCampTrial(server, role);
  sendBlessing(server, role);
  sendTeam(server, role);
  sendRun(server, role);
}
/** Gives the rewards of the run and removes them from it. Players who are offline get them by mail. */
function giveRewards(server: GameServer, role: Role): void {
  const gains = (role.trial.run?.rewards ?? []).map(([item, count]) => `item,${item},${count}`).join('|');
  if (role.trial.run) role.trial.run.rewards = [];
  if (!gains) return;
  if (playing(server).includes(role)) reward(server, role, gains);
  else sendMail(server, role.id, { title: '无尽试炼', text: '你昨日在无尽试炼中赢得的奖励', gains });
}
