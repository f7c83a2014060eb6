import { HelpLabel } from '../../../src/guild/help/tables';
import { gainsOf } from '../../content/goods';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { sendMail } from '../../core/mail';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, membersOf, simulatedMembers } from '../core/guilds';
import { labelOf } from '../core/tables';
import { MAX_REQUESTS, requestableItems } from './tables';

// The requests of a guild's members. They last until midnight. Simulated members also make requests, and help others

interface Request {
  /** Id of the requested item in the table. */
  id: number;
  /** Role id of the member who has made the request. */
  player: number;
  pos: number;
  time: number;
  /** How often other members have helped. */
  progress: number;
  /** How often simulated members have helped. */
  seen: number;
}
/** Record that the member `from` has helped the member `to` once. */
export interface HelpRecord {
  /** Id of the requested item in the table. */
  id: number;
  from: number;
  to: number;
  time: number;
}
/** Requests of the day `day`, and the latest records of help. */
interface GuildHelp {
  day: number;
  requests: Request[];
  records: HelpRecord[];
}
declare module '../core/guilds' {
  interface Guild {
    help?: GuildHelp;
  }
}
declare module '../../server/World' {
  interface Role {
    guildHelp: {
      // Number of free helps, of paid helps, and of requests today
      free: number;
      paid: number;
      requests: number;
      /**
       * The progress that each of the player's requests had when he last claimed its items, by `Request.id`. Contains
       * the key `BOX` if he has opened the box today.
       */
      claimed: Record<number, number>;
      /** Time of the last call for help in the chat. */
      posted: number;
    };
  }
}

/** Key in `claimed` for the box with a reward. */
export const BOX = 0;
const MAX_RECORDS = 60;
/** Interval in seconds at which simulated members help with a request of a real player, and of a simulated one. */
const HELP_SECONDS = { real: 480, simulated: 9000 };
/** Probability that a simulated member makes a request on a day. */
const REQUEST_CHANCE = 0.5;
const SECONDS_PER_DAY = 24 * 3600;
/** Number of open requests in the guild of a test role. */
const TEST_REQUESTS = 3;

/** Returns the part of a player's data that is reset every day. */
export const newDay = () => ({ free: 0, paid: 0, requests: 0, claimed: {} });
export const isComplete = ({ id, progress }: Request) => progress >= requestableItems.get(id).$_helpAllCount;

/**
 * Returns the guild's requests and records. Before that, it removes the requests of earlier days and adds what simulated
 * members have done since the last call.
 */
export function helpOf(server: GameServer, guild: Guild): GuildHelp {
  const day = server.dayOf();
  guild.help ??= { day, requests: [], records: [] };
  const { help } = guild;
  if (help.day !== day) endRequests(server, help, () => true);
  help.day = day;
  const simulatedIds = simulatedMembers(server, guild).map(({ id }) => id);
  addSimulatedRequests(server, help, simulatedIds);
  addSimulatedHelp(server, help, simulatedIds);
  return help;
}
/** Counts that the member `from` has helped with a request. */
export function recordHelp(help: GuildHelp, request: Request, from: number, time: number): void {
  request.progress++;
  help.records = [...help.records, { id: request.id, from, to: request.player, time }].slice(-MAX_RECORDS);
}

// The end of requests

/** Returns the items of a request that the player can claim. Each help brings an equal part of the requested number. */
export function claimableItems({ id, progress }: Request, { guildHelp: { claimed } }: Role): string {
  const { $_gainItem, $_helpAllCount } = requestableItems.get(id);
  const [{ count }] = gainsOf($_gainItem);
  const countFor = (helps: number) => Math.floor((count * helps) / $_helpAllCount);
  const claimable = countFor(progress) - countFor(claimed[id] ?? 0);
  return claimable > 0 ? $_gainItem.replace(/\d+$/, `${claimable}`) : '';
}
/** Mails a player the unclaimed items of his requests that have ended. */
function mailUnclaimedItems(server: GameServer, role: Role, requests: readonly Request[]): void {
  const { claimed } = role.guildHelp;
  const send = (text: string, gains: string) => sendMail(server, role.id, { title: '公会互助', text, gains });
  for (const request of requests) {
    const gains = claimableItems(request, role);
    delete claimed[request.id];
    if (gains) send('公会伙伴们送来了你求助的物资，记得收下。', gains);
  }
  if (requests.filter(isComplete).length < MAX_REQUESTS || BOX in claimed) return;
  claimed[BOX] = 1;
  send('你的求助已全部完成，这是你尚未打开的互助宝箱。', labelOf(HelpLabel.BOX));
}
/** Removes requests that have ended, and mails their unclaimed items. */
export function endRequests(server: GameServer, help: GuildHelp, hasEnded: (request: Request) => boolean): void {
  const ended = help.requests.filter(hasEnded);
  help.requests = help.requests.filter((request) => !hasEnded(request));
  for (const id of new Set(ended.map((request) => request.player))) {
    const role = server.realRole(id);
    const ownRequests = ended.filter((request) => request.player === id);
    if (role) mailUnclaimedItems(server, role, ownRequests);
  }
}

// Simulated members

/** Creates a simulated member's request for a random item. */
function simulatedRequest(member: number, day: number, time: number): Request {
  const id = 1 + Math.floor(pseudoRandom(member, day, 'row') * requestableItems.rows.length);
  return { id, player: member, pos: 1, time, progress: 0, seen: 0 };
}
/** Adds the requests that simulated members have made today up to now. */
function addSimulatedRequests(server: GameServer, { day, requests }: GuildHelp, simulatedIds: readonly number[]): void {
  for (const id of simulatedIds) {
    const time = Math.floor(server.secondsAt(day) + pseudoRandom(id, day, 'time') * SECONDS_PER_DAY);
    const hasRequest = pseudoRandom(id, day, 'help') < REQUEST_CHANCE && time <= server.seconds;
    if (!hasRequest || requests.some((request) => request.player === id)) continue;
    requests.push(simulatedRequest(id, day, time));
  }
}
/** Lets simulated members help with all open requests, at regular intervals since the request. */
function addSimulatedHelp(server: GameServer, help: GuildHelp, simulatedIds: readonly number[]): void {
  for (const request of help.requests) {
    const interval = server.realRole(request.player) ? HELP_SECONDS.real : HELP_SECONDS.simulated;
    const helpers = simulatedIds.filter((id) => id !== request.player);
    while (helpers.length && !isComplete(request) && request.time + (request.seen + 1) * interval <= server.seconds) {
      request.seen++;
      const from = pick(helpers, pseudoRandom(request.player, request.id, help.day, request.seen));
      recordHelp(help, request, from, request.time + request.seen * interval);
    }
  }
}
/** Adds requests of simulated members, so that a test role finds some at any time of the day. */
export function addTestRequests(server: GameServer, role: Role, guild: Guild): void {
  const { requests, day } = helpOf(server, guild);
  const openCount = requests.filter((request) => !isComplete(request)).length;
  const withoutRequest = membersOf(server, role, guild).filter(
    ({ id }) => !server.realRole(id) && !requests.some((request) => request.player === id),
  );
  for (const { id } of withoutRequest.slice(0, Math.max(0, TEST_REQUESTS - openCount)))
    requests.push(simulatedRequest(id, day, server.seconds));
}
