import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import { fightersOf, heroCard, registerStrength, sendStrength } from '../../hero/lineup/strength';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { Guild } from '../core/guilds';
import { technologyBonus } from '../science/server';
import { skillAt, skillId } from './tables';

// The guild skills, which strengthen a player's heroes. There are four for each location of heroes

const SKILL_KINDS = [1, 2, 3, 4];

// The skills for his location strengthen a hero, and so do all technologies.
registerStrength('guild', (role, position) => {
  const hero = fightersOf(role).find(({ pos }) => pos === position);
  if (!hero) return '';
  const { location } = heroCard(hero);
  const skills = SKILL_KINDS.flatMap((kind) => {
    const id = skillId(location, kind);
    return skillAt(id, role.programme.skills[id] ?? 0)?.$_attr ?? [];
  });
  return [...skills, technologyBonus(role)].filter(Boolean).join('|');
});

/** Returns whether this is the next skill to raise for its location: the first of the four with the lowest level. */
function isNext(levels: Readonly<Record<number, number>>, id: number): boolean {
  const location = Math.floor(id / 10);
  const skillIds = SKILL_KINDS.map((kind) => skillId(location, kind));
  const lowestLevel = Math.min(...skillIds.map((skill) => levels[skill] ?? 0));
  return skillIds.find((skill) => (levels[skill] ?? 0) === lowestLevel) === id;
}
/** Raises a skill by one level. Returns 0, or the reason why this is not possible. */
export function raiseSkill(server: GameServer, role: Role, guild: Guild, id: number): number {
  const { skills } = role.programme;
  const next = skillAt(id, (skills[id] ?? 0) + 1);
  if (!next || !isNext(skills, id)) return Refusal.WRONG;
  if (guild.level < next.$_guildLev) return Refusal.NOT_DONE;
  if (!spend(server, role, next.$_loss)) return Refusal.ITEMS;
  skills[id] = next.$_lev;
  sendStrength(server, role);
  return 0;
}
