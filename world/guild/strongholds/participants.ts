import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { weekday } from '../../content/calendar';
import { pseudoRandom } from '../../content/pseudoRandom';
import { isOpen } from '../../core/gates';
import type { Player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildList } from '../core/guilds';
import { ATTACK_INTERVAL } from './attacks';
import { type Contest, contestOn, findMatch, type Pair, type Side } from './contest';
import { PLACES, points, WEDNESDAY_PLACES } from './tables';

// Which guilds and members take part in a contest

const WEDNESDAY = 3;

/** Creates a contest. `viewer` can be any role of the server; it is only needed to call `guildList`. */
export function newContest(server: GameServer, viewer: Role, from: number, until: number): Contest {
  const guilds = guildList(server, viewer);
  if (guilds.length % 2) {
    // If the number of guilds is odd, one of them does not take part, if possible one without real players.
    const idle = guilds.findLastIndex(({ members }) => !members.some(({ id }) => server.realRole(id)));
    guilds.splice(idle, 1);
  }
  const pairs: Pair[] = [];
  for (let i = 0; i < guilds.length; i += 2) {
    const sides: Pair['sides'] = [newSide(server, guilds[i], from, true), newSide(server, guilds[i + 1], from, false)];
    pairs.push({ sides, news: [] });
  }
  return { from, until, pairs, isOver: false };
}
type GuildListEntry = ReturnType<typeof guildList>[number];
function newSide(server: GameServer, { id, name, members }: GuildListEntry, from: number, isBlue: boolean): Side {
  const isReal = (one: Player) => !!server.realRole(one.id);
  // Real players get a place first.
  const candidates = [...members].sort((a, b) => Number(isReal(b)) - Number(isReal(a)) || b.power - a.power);
  const eligible = candidates.filter(({ id }) => {
    const role = server.realRole(id);
    return !role || isOpen(server, role, OpenCVO.$_GPOINT);
  });
  const places = weekday(server, server.dayOf(from)) === WEDNESDAY ? WEDNESDAY_PLACES : PLACES;
  // The strongest members defend the last strongholds. In a small guild, a member defends several.
  const strongest = [...candidates].sort((a, b) => b.power - a.power).slice(0, points.rows.length);
  const defenders = points.rows.map((_, i) => strongest[(points.rows.length - 1 - i) % strongest.length]);
  return {
    guild: id,
    name,
    isBlue,
    members: eligible.slice(0, places).map((one) => one.id),
    strongholds: defenders.map((defender) => ({ by: defender.id, pass: 0 })),
    last: 0,
    next: from + Math.floor(ATTACK_INTERVAL * pseudoRandom(id, from)),
    attacks: {},
  };
}

/**
 * Returns true if the player takes part in the contest. If he has no place but can take part, he gets the place of a
 * simulated member.
 */
export function takePlace(server: GameServer, role: Role): boolean {
  const contest = contestOn(server, role.server);
  const match = findMatch(contest, role.values.$_guildId);
  if (!contest || !match) return false;
  const { members } = match.mine;
  if (members.includes(role.id)) return true;
  const isOnOtherSide = contest.pairs.some(({ sides }) => sides.some((side) => side.members.includes(role.id)));
  const weakest = members.findLastIndex((id) => !server.realRole(id));
  if (contest.isOver || isOnOtherSide || !isOpen(server, role, OpenCVO.$_GPOINT) || weakest < 0) return false;
  members[weakest] = role.id;
  return true;
}
