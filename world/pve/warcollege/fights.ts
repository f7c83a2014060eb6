import { FULL_RATE } from '../../../src/core/config/rates';
import { AttackType } from '../../../src/pve/warcollege/WarCollegeConst';
import { goods, totalsOf } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { playing } from '../../core/notices';
import { reward } from '../../core/values';
import { fightersOf } from '../../hero/lineup/strength';
import { starOf } from '../../items/recycle/growth';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { canEnter, isOpenNow, payAttack, sendState } from './students';
import { events, stars } from './tables';
import {
  allTeachers,
  countKill,
  followedTeachers,
  handleDefeat,
  sendTeachers,
  type Teacher,
  updateTeachers,
} from './teachers';
import { startNewWeek } from './week';

// Fights of players against teachers. The client simulates them and reports the damage

/** Begins a fight. `type` is one of `AttackType`. Returns 0, or the reason why this is not possible. */
export function attack(server: GameServer, role: Role, teacher: number, type: number): number {
  if (type !== AttackType.SINGLE && type !== AttackType.DOUBLE) return Refusal.WRONG;
  if (!canEnter(server, role)) return Refusal.NOT_OPEN;
  if (!isOpenNow(server)) return Refusal.CLOSED;
  if (!followedTeachers(server, role).some(({ id }) => id === teacher)) return Refusal.OVER;
  const cost = payAttack(server, role, type);
  if (!cost) return Refusal.ATTEMPTS;
  role.college.fight = { teacher, type, cost };
  sendState(server, role);
  return 0;
}

/** Called when the client reports the damage of a fight. Returns the rewards as pairs of item id and count. */
export function endFight(server: GameServer, role: Role, teacherId: number, hurt: number): [number, number][] {
  const { college } = role;
  const { fight } = college;
  // The client repeats the report if the response was lost.
  if (fight?.teacher !== teacherId) return [...totalsOf(college.lastRewards)];
  countDeed(server, role, 'teacher', 1);
  startNewWeek(server, role);
  updateTeachers(server, role.server);
  college.fight = undefined;
  const teacher = allTeachers(server).find(({ id }) => id === teacherId);
  const maxHp = teacher?.maxHp ?? 0;
  // Other players may have attacked the teacher during the fight. So the damage can be higher than its remaining HP.
  const damage = Math.max(0, Math.min(maxHp, hurt));
  const factor = fight.type === AttackType.DOUBLE ? 2 : 1;
  const gains = [rewardForFight(role, factor)];
  college.damage += damage;
  college.score += factor * (1 + Math.min(9, Math.floor((10 * damage) / (maxHp || 1))));
  college.bestScore = Math.max(college.bestScore, college.score);
  if (teacher && damage && strike(server, role, teacher, damage)) gains.push(events.rows[teacher.kind].$_killGain);
  college.lastRewards = gains.join('|');
  reward(server, role, college.lastRewards);
  sendState(server, role);
  for (const other of playing(server)) if (teacher?.followers.includes(other.id)) sendTeachers(server, other);
  return [...totalsOf(college.lastRewards)];
}
/** Returns the reward of a fight, which is higher for line-ups with more stars. */
function rewardForFight(role: Role, factor: number): string {
  const starsOfTeam = fightersOf(role).reduce((sum, hero) => sum + starOf(hero), 0);
  const ratio = stars.rows.findLast(({ $_star }) => $_star <= starsOfTeam)?.$_ratio ?? 0;
  const worth = (role.values.f_level / 4) * factor * (1 + ratio / FULL_RATE);
  return goods(worth, 'hero_exp', 40_000_021, 'coin');
}
/** Applies a player's damage. Returns whether this fight also brings him the reward for the teacher's defeat. */
function strike(server: GameServer, role: Role, teacher: Teacher, damage: number): boolean {
  const hasFoughtBefore = teacher.damage[role.id] !== undefined;
  teacher.hp = Math.max(0, teacher.hp - damage);
  teacher.damage[role.id] = (teacher.damage[role.id] ?? 0) + damage;
  if (teacher.hp) return false;
  if (!teacher.died) {
    Object.assign(teacher, { died: server.seconds, killer: role.id });
    handleDefeat(server, teacher, role);
    return true;
  }
  // Another player has defeated the teacher during this fight. `handleDefeat` has only rewarded those who had already
  // fought it before.
  if (!hasFoughtBefore) countKill(role, teacher);
  return !hasFoughtBefore;
}
