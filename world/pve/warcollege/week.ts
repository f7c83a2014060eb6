import { TaskType } from '../../../src/pve/warcollege/WarCollegeConst';
import { type Claims, mailUnclaimedNow } from '../../core/claims';
import { sendMail } from '../../core/mail';
import { board, rolesOn } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { gainsAt, tasks } from './tables';

// The results of a week bring two rewards: for tasks, and for the place in the ranking by score

/** Score of an average player at the end of a week. */
const AVERAGE_SCORE = 60;

/** Returns the tasks of the week, whose rewards the player claims himself. */
export function tasksOf({ college }: Role): Claims {
  const levels = tasks.rows.filter(({ $_type }) => $_type === TaskType.HURT).map(({ $_level }) => $_level);
  const level = Math.max(...levels.filter((one) => one <= college.level));
  const counts: Readonly<Record<number, number>> = {
    [TaskType.KILL]: college.kills,
    [TaskType.ELITE]: college.elites,
    [TaskType.HURT]: college.damage,
    [TaskType.SHARE]: college.shares,
    [TaskType.SCORE]: college.score,
  };
  const rewards = tasks.rows
    .filter(({ $_type, $_level }) => $_type !== TaskType.HURT || $_level === level)
    .map(({ id, $_type, $_task, $_gain: gains }) => ({ id, gains, isReached: counts[$_type] >= $_task }));
  return { claimed: college.claimed, rewards };
}

/**
 * Call before the results of a role are used or changed. If a new week has begun, resets the results of all roles on
 * the role's server, and mails the rewards for last week's ranking and the unclaimed ones of the tasks.
 */
export function startNewWeek(server: GameServer, role: Role): void {
  const { week } = role.college;
  if (week === server.weekOf()) return;
  const roles = rolesOn(server, role.server).filter(({ college }) => college.week === week);
  const scoreOf = ({ college }: Role) => (college.week === week ? college.score : 0);
  const places = roles.map((one) => board(server, one, `college${week}`, AVERAGE_SCORE, scoreOf).place);
  for (const [i, one] of roles.entries()) {
    const gains = gainsAt(places[i]);
    const text = `你在上期战争学院积分排名中获得第${places[i]}名`;
    if (gains) sendMail(server, one.id, { title: '战争学院排名奖励', text, gains });
    mailUnclaimedNow(server, one, '战争学院', [tasksOf(one)]);
    Object.assign(one.college, { kills: 0, elites: 0, damage: 0, shares: 0, score: 0, claimed: [] });
    Object.assign(one.college, { week: server.weekOf(), level: one.values.f_level });
  }
}
