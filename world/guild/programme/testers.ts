import { weekday } from '../../content/calendar';
import { todaysStart } from '../../core/deeds';
import { sendStrength } from '../../hero/lineup/strength';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, membersOf } from '../core/guilds';
import { actForMember, addActivity, sharedProgressOf, visitMinute } from './sharedProgress';
import { averageSkillLevel, skills, targetDeeds, targets } from './tables';

// The progress of test roles

/** Returns the number of days of this week that are over. */
const pastDaysOf = (server: GameServer) => weekday(server) - 1;

/** Gives a test role and its guild what they would usually have on this day of the week. */
export function growRole(server: GameServer, role: Role, level: number): void {
  const { programme } = role;
  programme.skills = averageSkills(level);
  Object.assign(programme, { counted: { ...role.deeds }, since: todaysStart(role) });
  sendStrength(server, role);
  const guild = guildOf(server, role);
  if (!guild) return;
  const pastDays = pastDaysOf(server);
  const progress = sharedProgressOf(server, guild);
  const lastWeek = progress.past?.[progress.week - 1]?.active ?? {};
  progress.past = { ...progress.past, [progress.week - 1]: { points: 0, active: lastWeek } };
  if (!Object.keys(progress.active).length) addProgressOfOthers(server, role, guild, lastWeek);
  programme.weekActivity = 60 * pastDays;
  programme.last = server.openDayOf(role) > 1 ? 7 * 60 : 0;
  progress.active[role.id] = [0, programme.weekActivity];
  if (programme.last) lastWeek[role.id] = programme.last;
}
/** Returns the skill levels of an average player with this role level. */
function averageSkills(roleLevel: number): Record<number, number> {
  const level = averageSkillLevel(roleLevel);
  // The last two skills of each location are one level behind.
  return Object.fromEntries(skills.rows.map(({ id }) => [id, Math.max(0, level - (id % 10 > 2 ? 1 : 0))]));
}
/**
 * Lets the simulated members do what they usually have done by now, today and on the past days of this week. `lastWeek`
 * contains their activity points of last week.
 */
function addProgressOfOthers(server: GameServer, role: Role, guild: Guild, lastWeek: Record<number, number>): void {
  const progress = sharedProgressOf(server, guild);
  const day = server.dayOf();
  const pastDays = pastDaysOf(server);
  const others = membersOf(server, role, guild).filter(({ id }) => id !== role.id);
  const minuteOfDay = (server.seconds - server.secondsAt(day)) / 60;
  for (const { id } of others) if (visitMinute(id) < minuteOfDay) actForMember(server, guild, id, day);
  for (const { id } of others) {
    addActivity(progress, id, 0);
    const [todaysPoints] = progress.active[id];
    progress.active[id] = [todaysPoints, todaysPoints + 20 * pastDays * (1 + (id % 5))];
    lastWeek[id] = 120 * (1 + (id % 5));
  }
  const doneToday = { ...progress.done };
  for (const { $_taskType, $_progressAll } of targets.rows) {
    const deed = targetDeeds[$_taskType - 1];
    progress.done[deed] = (doneToday[deed] ?? 0) + Math.round(0.2 * pastDays * $_progressAll);
  }
}
