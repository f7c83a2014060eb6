import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { systemPower } from '../../content/curve';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendStrength } from '../lineup/strength';
import { grades, LAST_RANK, rankPower, ranks } from './tables';

// The player's rank and grade as an adventurer. Both cost items and strengthen all fighting heroes

/** Grade and level before the first level has been completed. */
const NO_GRADE = { $_grade: 1, lv: 0 };

/** Returns the grade, and the level within it. */
export function gradeOf(role: Role): { $_grade: number; lv: number } {
  const { $_grade, lv } = grades.rows[role.adventurer.steps - 1] ?? NO_GRADE;
  return { $_grade, lv };
}
/** Returns the attributes that each fighting hero gains from the rank and the grade. */
export function strengthOf({ adventurer }: Role): string {
  const ofRank = ranks.rows.slice(0, adventurer.rank).map(({ $_addAttr }) => $_addAttr);
  const ofGrade = grades.rows
    .slice(0, adventurer.steps)
    .flatMap(({ $_addAttr, $_extraAttr }) => [$_addAttr, $_extraAttr]);
  return [...ofRank, ...ofGrade].filter(Boolean).join('|');
}
/** Returns the rank of an average player of this level. */
export function averageRank(level: number): number {
  let rank = 1;
  for (let left = systemPower('adventurers', level) / 5; rank < LAST_RANK && left > 0; rank++)
    left -= rankPower(rank + 1);
  return rank;
}

/** Takes the cost, which is undefined after the last rank or grade. Returns 0, or the reason why the server refuses. */
function pay(server: GameServer, role: Role, cost: string | undefined): number {
  if (!isOpen(server, role, OpenCVO.$_MAOXIAN_WEIJIE)) return Refusal.LEVEL;
  return cost && spend(server, role, cost) ? 0 : Refusal.ITEMS;
}
/** Raises the rank by one. Returns 0, or the reason why the server refuses. */
export function raiseRank(server: GameServer, role: Role): number {
  const refusal = pay(server, role, ranks.rows[role.adventurer.rank]?.$_loss);
  if (refusal) return refusal;
  role.adventurer.rank++;
  countDeed(server, role, 'adventurer');
  sendStrength(server, role);
  return 0;
}
/** Completes the next level of the grade. Returns 0, or the reason why the server refuses. */
export function raiseGrade(server: GameServer, role: Role): number {
  const refusal = pay(server, role, grades.rows[role.adventurer.steps]?.$_loss);
  if (refusal) return refusal;
  role.adventurer.steps++;
  sendStrength(server, role);
  return 0;
}
