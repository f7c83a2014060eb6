import { GuildHuoyueInfoCMD } from '../../../src/guild/core/programmeMessages';
import { GuildHuoyueInfo, GuildHyRankInfo, GuildMvpRankInfo } from '../../../src/guild/core/records';
import type { Deed } from '../../content/deeds';
import { claim } from '../../core/claims';
import { progressOf } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, membersOf } from '../core/guilds';
import { playerFields } from '../core/lists';
import { boxClaims } from './memberProgress';
import { addActivity, sharedProgressOf } from './sharedProgress';
import { boxes, deedOf, tasks } from './tables';

// The daily tasks of a member. They bring activity points, which open boxes and rank the members

/** Number of members whom the client shows as the best of the week. */
const BEST_MEMBERS = 3;

const taskTypes = [...new Set(tasks.rows.map(({ $_type }) => $_type))];
const taskInfo = (role: Role, $_type: number) =>
  new GuildHuoyueInfo({
    $_type,
    $_progress: progressOf(role, deedOf($_type), role.programme.since),
    $_gainIdList: role.programme.claimed[$_type] ?? [],
  });
/** Returns the progress of all tasks for the client. */
export const taskInfos = (role: Role): GuildHuoyueInfo[] => taskTypes.map((type) => taskInfo(role, type));
/** Sends the progress of the tasks that count a deed. */
export function sendTasksFor(server: GameServer, role: Role, deed: Deed): void {
  const type = taskTypes.find((one) => deedOf(one) === deed);
  if (type) server.push(GuildHuoyueInfoCMD, { $_task: taskInfo(role, type) }, role);
}

/** Gives the activity points for a finished task. Returns 0, or the reason why this is not possible. */
export function claimTask(server: GameServer, role: Role, guild: Guild, type: number, index: number): number {
  const { programme } = role;
  const task = tasks.rows.find((row) => row.$_type === type && row.$_index === index);
  if (!task) return Refusal.WRONG;
  const claimed = programme.claimed[type] ?? [];
  if (claimed.includes(index)) return Refusal.CLAIMED;
  if (taskInfo(role, type).$_progress < task.$_progress) return Refusal.NOT_DONE;
  programme.claimed[type] = [...claimed, index];
  const points = task.$_addHuoyue;
  programme.activity += points;
  programme.weekActivity += points;
  addActivity(sharedProgressOf(server, guild), role.id, points);
  server.push(GuildHuoyueInfoCMD, { $_task: taskInfo(role, type) }, role);
  return 0;
}
/** Opens a box for the member's activity points. Returns 0, or the reason why this is not possible. */
export const openBox = (server: GameServer, role: Role, id: number): number =>
  claim(server, role, boxClaims(boxes.rows, role.programme.boxes, role.programme.activity), id);

/** Returns all members for the client, those with the most activity points of this week first. */
export function ranking(server: GameServer, role: Role, guild: Guild): GuildHyRankInfo[] {
  const { active } = sharedProgressOf(server, guild);
  return membersOf(server, role, guild)
    .map((member) => ({ member, points: active[member.id] ?? [0, 0] }))
    .sort(({ points: [todayA, weekA] }, { points: [todayB, weekB] }) => weekB - weekA || todayB - todayA)
    .map(
      ({ member, points: [$_dayValue, $_weekValue] }, i) =>
        new GuildHyRankInfo({
          ...playerFields(member),
          $_rank: i + 1,
          $_guildJob: member.guildJob,
          $_dayValue,
          $_weekValue,
        }),
    );
}
/** Returns the first members of the ranking for the client. */
export const bestMembers = (server: GameServer, role: Role, guild: Guild): GuildMvpRankInfo[] =>
  ranking(server, role, guild)
    .filter(({ $_weekValue }) => $_weekValue)
    .slice(0, BEST_MEMBERS)
    .map(
      ({ id: rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }) =>
        new GuildMvpRankInfo({ rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }),
    );
