import { AttrType } from '../../../src/hero/attributes/AttrType';
import { WarCollegeFocusListCMD } from '../../../src/pve/warcollege/messages';
import { WarCollegeTeacher } from '../../../src/pve/warcollege/records';
import { openingHours } from '../../content/calendar';
import { card, stats } from '../../content/cast';
import { power } from '../../content/curve';
import { simulatedPlayer, simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { statValues } from '../../hero/lineup/strength';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Boss, fightForSimulatedPlayers } from '../worldboss/bosses';
import { isOpenNow, sendState } from './students';
import { ELITE_GRADE, events, hpOf, teachers } from './tables';
import { startNewWeek } from './week';

// Summoned teachers: bosses that a player fights together with those who have accepted his invitation

export interface Teacher extends Boss {
  id: number;
  server: number;
  /** Index in `teachers`. */
  kind: number;
  /** Id of the summoner, who can be a simulated player. */
  owner: number;
  /** Name of the summoner. */
  name: string;
  /** Ids of the players who can fight the teacher: the summoner, and those who have accepted an invitation. */
  followers: number[];
}
declare module '../../server/World' {
  interface World {
    /** `last` is the highest id of a teacher. */
    college?: { last: number; teachers: Teacher[] };
  }
}

/** Strength of a teacher, relative to the average power at its level. */
const STRENGTH = 0.2;
/** Additional factor for the attack. With it, an average line-up survives for about a minute. */
const ATTACK_FACTOR = 5;
/** `stats` expects the power divided by this number. */
const POWER_PER_STAT = 320;

const killed = defineNotice({ id: 2503, at: NoticeAt.WORLD, text: '{0}给了导师{1}最后一击！' });

export const nameOf = (teacher: Teacher) => card(teacher.card).name;
function collegeOf({ world }: GameServer) {
  world.college ??= { last: 0, teachers: [] };
  return world.college;
}
/** Returns the teachers of all servers, also defeated ones that a player is still fighting. */
export const allTeachers = (server: GameServer): readonly Teacher[] => collegeOf(server).teachers;
/** Adds a teacher that its summoner (`owner`) can fight. `kind` is its index in `teachers`. */
export function addTeacher(
  server: GameServer,
  owner: { id: number; name: string; server: number },
  kind: number,
  level: number,
): Teacher {
  const college = collegeOf(server);
  const maxHp = hpOf(teachers[kind], level);
  const now = server.seconds;
  const teacher: Teacher = {
    id: ++college.last,
    server: owner.server,
    kind,
    owner: owner.id,
    name: owner.name,
    followers: [owner.id],
    card: teachers[kind].boss,
    hp: maxHp,
    maxHp,
    born: now,
    simulatedUntil: now,
    level,
    damage: {},
  };
  college.teachers.push(teacher);
  return teacher;
}

/**
 * Returns the teachers of a server that players can attack. Before that, applies the attacks of simulated players.
 * Also removes defeated teachers, and all teachers when the college closes. A teacher that a player is still fighting
 * is not removed.
 */
export function updateTeachers(server: GameServer, serverId: number): Teacher[] {
  const college = collegeOf(server);
  const { from } = openingHours(server, 'warCollege');
  const canBeAttacked = ({ born, died }: Teacher) => isOpenNow(server) && born >= from && !died;
  for (const teacher of college.teachers) {
    if (teacher.server !== serverId || !canBeAttacked(teacher)) continue;
    const simulatedFollowers = teacher.followers.filter((id) => simulatedPlayerNumber(id) >= 0);
    fightForSimulatedPlayers(teacher, server.seconds, simulatedFollowers);
    if (teacher.died) handleDefeat(server, teacher);
  }
  const fought = new Set(server.world.roles.map((role) => role.college.fight?.teacher));
  college.teachers = college.teachers.filter((teacher) => canBeAttacked(teacher) || fought.has(teacher.id));
  return college.teachers.filter((teacher) => teacher.server === serverId && canBeAttacked(teacher));
}
/** Returns the teachers that a player can attack. */
export const followedTeachers = (server: GameServer, role: Role): Teacher[] =>
  updateTeachers(server, role.server).filter(({ followers }) => followers.includes(role.id));

// Defeats

export function countKill({ college }: Role, { kind }: Teacher): void {
  college.kills++;
  if (teachers[kind].grade >= ELITE_GRADE) college.elites++;
}
/**
 * Counts a defeated teacher for all players who have fought it, and mails them the rewards. `killer`, who dealt the
 * final blow, gets no mail: his rewards come with those of his fight.
 */
export function handleDefeat(server: GameServer, teacher: Teacher, killer?: Role): void {
  const { $_killGain } = events.rows[teacher.kind];
  for (const id of Object.keys(teacher.damage).map(Number)) {
    const role = server.realRole(id);
    if (!role) continue;
    startNewWeek(server, role);
    countKill(role, teacher);
    if (role !== killer) {
      const text = `你参与挑战的导师${nameOf(teacher)}已被击败，这是你的奖励。`;
      sendMail(server, id, { title: '战争学院', text, gains: $_killGain });
    }
    sendState(server, role);
  }
  const { killer: id = 0 } = teacher;
  const name = killer?.name ?? simulatedPlayer(teacher.server, Math.max(0, simulatedPlayerNumber(id)), 1).name;
  notice(server, killed, [{ id, name }, nameOf(teacher)], teacher.server);
}

// The player's list of teachers

function teacherInfo(server: GameServer, teacher: Teacher): WarCollegeTeacher {
  const { grade, boss } = teachers[teacher.kind];
  const bossStats = stats(card(boss), (STRENGTH * power(teacher.level)) / POWER_PER_STAT);
  const values = statValues({ ...bossStats, $_attack: ATTACK_FACTOR * bossStats.$_attack, $_hpMax: teacher.maxHp });
  return new WarCollegeTeacher({
    $_teacherId: teacher.id,
    $_event: 1,
    $_type: grade,
    $_baseId: teacher.kind + 1,
    $_monsterId: boss,
    // The role id may not fit into this field. The client uses the name instead.
    $_summoner: 0,
    $_values: [...values, [AttrType.hp, teacher.hp]],
    // The client finds the player's own teacher by comparing this name with the player's present name. So send the
    // summoner's present name, not the name that he had when he summoned the teacher.
    $_summonerName: server.realRole(teacher.owner)?.name ?? teacher.name,
    $_lv: teacher.level,
  });
}
/** Ids and HP of the teachers in the list that each player was last sent, as JSON. */
const sentLists = new WeakMap<Role, string>();
const contentOf = (list: readonly Teacher[]) => JSON.stringify(list.map(({ id, hp }) => [id, hp]));
/** Returns the teachers that a player can attack, for the client. */
export function teacherList(server: GameServer, role: Role) {
  const list = followedTeachers(server, role);
  sentLists.set(role, contentOf(list));
  return { $_list: list.map((teacher) => teacherInfo(server, teacher)) };
}
export function sendTeachers(server: GameServer, role: Role): void {
  server.push(WarCollegeFocusListCMD, teacherList(server, role), role);
}
/** Sends a player his teachers if they or their HP have changed since the last time. */
export function sendChangedTeachers(server: GameServer, role: Role): void {
  if (contentOf(followedTeachers(server, role)) !== sentLists.get(role)) sendTeachers(server, role);
}
