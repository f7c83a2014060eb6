import { LinkType } from '../../../src/core/links/LinkType';
import { GuildHelpConst } from '../../../src/guild/help/GuildHelpConst';
import {
  GuildHelpCMD,
  GuildHelpHelpCMD,
  GuildHelpRecordCMD,
  GuildHelpReqCMD,
  GuildHelpRewardCMD,
  GuildHelpSendMsgCMD,
} from '../../../src/guild/help/messages';
import { GuildHelpInfo, GuildHelpRecordInfo } from '../../../src/guild/help/records';
import { HelpLabel } from '../../../src/guild/help/tables';
import { gainsOf } from '../../content/goods';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { type Player, player } from '../../core/players';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { followLeaving, type Guild, guildOf, membersOf, onMemberEnter, realMembers } from '../core/guilds';
import { labelOf } from '../core/tables';
import { requestableItems } from './tables';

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
interface Help {
  /** Id of the requested item in the table. */
  id: number;
  from: number;
  to: number;
  time: number;
}
declare module '../core/guilds' {
  interface Guild {
    /** Requests of the day `day`, and the latest records of help. */
    help?: { day: number; requests: Request[]; records: Help[] };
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

const numberOf = (label: number) => Number(labelOf(label));
const MAX_REQUESTS = numberOf(HelpLabel.MAX_REQUESTS);
/** Key in `claimed` for the box with a reward. */
const BOX = 0;
const MAX_RECORDS = 60;
/** Interval in seconds at which simulated members help with a request of a real player, and of a simulated one. */
const HELP_SECONDS = { real: 480, simulated: 9000 };
/** Probability that a simulated member makes a request on a day. */
const REQUEST_CHANCE = 0.5;
const SECONDS_PER_DAY = 24 * 3600;
/** Number of open requests in the guild of a test role. */
const TEST_REQUESTS = 3;
const callNotice = defineNotice({
  id: 2821,
  at: NoticeAt.GUILD,
  text: `{0}正在求助，一起来帮忙吧！ <u><a href='event:panel|${LinkType.$_GUILD_HELP}|2'>前往帮助</a></u>`,
});
const rowOf = (id: number) => requestableItems.rows.find((row) => row.id === id);
const isComplete = ({ id, progress }: Request) => progress >= (rowOf(id)?.$_helpAllCount ?? 0);

export const helpServer: Feature = (server) => {
  const { answer, push, rolePart, eachNight, eachDay, eachMinute, onGrowTo } = server;
  const newDay = () => ({ free: 0, paid: 0, requests: 0, claimed: {} });
  rolePart('guildHelp', () => ({ ...newDay(), posted: 0 }));

  /**
   * Returns the items of a request that the player can claim. Each help brings an equal part of the requested number.
   */
  const claimableItems = ({ id, progress }: Request, { guildHelp: { claimed } }: Role): string => {
    const row = rowOf(id);
    if (!row) return '';
    const [{ count }] = gainsOf(row.$_gainItem);
    const countFor = (helps: number) => Math.floor((count * helps) / row.$_helpAllCount);
    const claimable = countFor(progress) - countFor(claimed[id] ?? 0);
    return claimable > 0 ? row.$_gainItem.replace(/\d+$/, `${claimable}`) : '';
  };
  /**
   * Mails a player the unclaimed items of requests that have ended. They end at midnight and when he leaves the guild.
   */
  const mailUnclaimedItems = (role: Role, requests: readonly Request[]) => {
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
  };

  /** Removes requests that have ended, and mails their unclaimed items. */
  const endRequests = (help: NonNullable<Guild['help']>, hasEnded: (request: Request) => boolean) => {
    const ended = help.requests.filter(hasEnded);
    help.requests = help.requests.filter((request) => !hasEnded(request));
    for (const id of new Set(ended.map((request) => request.player))) {
      const role = server.realRole(id);
      const ownRequests = ended.filter((request) => request.player === id);
      if (role) mailUnclaimedItems(role, ownRequests);
    }
  };

  /** Creates a simulated member's request for a random item. */
  const simulatedRequest = (member: number, day: number, time: number): Request => {
    const id = 1 + Math.floor(pseudoRandom(member, day, 'row') * requestableItems.rows.length);
    return { id, player: member, pos: 1, time, progress: 0, seen: 0 };
  };
  const recordHelp = (help: NonNullable<Guild['help']>, request: Request, from: number, time: number) => {
    request.progress++;
    help.records = [...help.records, { id: request.id, from, to: request.player, time }].slice(-MAX_RECORDS);
  };
  /**
   * Returns the guild's requests and records. Before that, it removes old requests and adds what simulated members have
   * done since the last call.
   */
  const helpOf = (guild: Guild) => {
    const day = server.dayOf();
    guild.help ??= { day, requests: [], records: [] };
    const { help } = guild;
    if (help.day !== day) endRequests(help, () => true);
    help.day = day;

    const [viewer] = realMembers(server, guild);
    const members = viewer ? membersOf(server, viewer, guild) : [];
    const simulatedIds = members.map(({ id }) => id).filter((id) => simulatedPlayerNumber(id) >= 0);
    for (const id of simulatedIds) {
      const time = Math.floor(server.secondsAt(day) + pseudoRandom(id, day, 'time') * SECONDS_PER_DAY);
      const hasRequest = pseudoRandom(id, day, 'help') < REQUEST_CHANCE && time <= server.seconds;
      if (!hasRequest || help.requests.some((request) => request.player === id)) continue;
      help.requests.push(simulatedRequest(id, day, time));
    }
    for (const request of help.requests) {
      const interval = simulatedPlayerNumber(request.player) < 0 ? HELP_SECONDS.real : HELP_SECONDS.simulated;
      const helpers = simulatedIds.filter((id) => id !== request.player);
      while (helpers.length && !isComplete(request) && request.time + (request.seen + 1) * interval <= server.seconds) {
        request.seen++;
        const from = pick(helpers, pseudoRandom(request.player, request.id, day, request.seen));
        recordHelp(help, request, from, request.time + request.seen * interval);
      }
    }
    return help;
  };

  // Messages to members

  const sendOwn = (role: Role) => {
    const { free, paid, requests, claimed, posted } = role.guildHelp;
    const $_claimed = new Map(Object.entries(claimed).map(([id, progress]) => [Number(id), progress]));
    push(GuildHelpCMD, { $_free: free, $_paid: paid, $_claimed, $_posted: posted, $_requests: requests }, role);
  };
  const sendRequests = (role: Role, guild: Guild) => {
    const { requests, records } = helpOf(guild);
    const cache = new Map<number, Player | undefined>();
    const playerOf = (id: number) => {
      if (!cache.has(id)) cache.set(id, player(server, role, id));
      return cache.get(id);
    };
    const $_requests = requests.map(({ id, player: $_playerId, progress, pos, time }) => {
      const member = playerOf($_playerId);
      return new GuildHelpInfo({
        id,
        $_playerId,
        $_playerName: member?.name ?? '',
        $_progress: progress,
        pos,
        $_time: time,
        $_playerStar: member?.star ?? 0,
      });
    });
    const $_records = records.map(({ id, from, to, time }) => {
      const [helper, helped] = [playerOf(from), playerOf(to)];
      return new GuildHelpRecordInfo({
        id,
        $_helpPlayerId: from,
        $_helpPlayerName: helper?.name ?? '',
        helpPlayerStar: helper?.star ?? 0,
        $_reqPlayerId: to,
        $_reqPlayerName: helped?.name ?? '',
        $_reqPlayerStar: helped?.star ?? 0,
        $_time: time,
      });
    });
    push(GuildHelpRecordCMD, { $_requests, $_records }, role);
  };
  /** The records and the number of requests that were last sent to all members. */
  const lastSent = new WeakMap<Guild, { records: readonly Help[]; count: number }>();
  /** Sends the requests to all members who are online, except `leaver`. */
  const sendAll = (guild: Guild, leaver?: Role) => {
    const { records, requests } = helpOf(guild);
    lastSent.set(guild, { records, count: requests.length });
    const online = playing(server);
    for (const role of realMembers(server, guild)) {
      if (role !== leaver && online.includes(role)) sendRequests(role, guild);
    }
  };
  onMemberEnter(server, (role, guild) => {
    sendOwn(role);
    sendRequests(role, guild);
  });
  // When a player leaves his guild, his requests end.
  followLeaving(server, (role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    endRequests(helpOf(guild), (request) => request.player === role.id);
    sendAll(guild, role);
  });
  // Requests end at midnight, so add the last helps of simulated members just before that.
  eachNight((role) => {
    const guild = guildOf(server, role);
    if (guild) helpOf(guild);
  });
  eachDay((role) => {
    const guild = guildOf(server, role);
    // Ends yesterday's requests and mails their unclaimed items. This needs `claimed`, which is then reset.
    if (guild) helpOf(guild);
    Object.assign(role.guildHelp, newDay());
    if (!guild) return;
    sendOwn(role);
    sendRequests(role, guild);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId || !guild.help) continue;
      const { records, requests } = helpOf(guild);
      const last = lastSent.get(guild);
      if (last?.records !== records || last.count !== requests.length) sendAll(guild);
    }
  });

  // Answers to the client

  // These functions return 0, or the reason why the server refuses

  /** Posts the player's call for help in the guild's chat. */
  const post = (role: Role, guild: Guild): number => {
    const { guildHelp } = role;
    if (server.seconds - guildHelp.posted <= 60 * numberOf(HelpLabel.CHAT_COOLDOWN)) return Refusal.TOO_SOON;
    if (!helpOf(guild).requests.some((one) => one.player === role.id && !isComplete(one))) return Refusal.NOT_DONE;
    guildHelp.posted = server.seconds;
    notice(server, callNotice, [role], { ofGuild: guild.id });
    sendOwn(role);
    return 0;
  };
  const addRequest = (role: Role, id: number, pos: number, chatFlag: number): number => {
    const guild = guildOf(server, role);
    const { guildHelp } = role;
    if (!guild) return Refusal.IMPOSSIBLE;
    if (!rowOf(id) || pos < 1 || pos > MAX_REQUESTS) return Refusal.WRONG;
    if (guildHelp.requests >= MAX_REQUESTS) return Refusal.ATTEMPTS;
    const { requests } = helpOf(guild);
    if (requests.some((one) => one.player === role.id && (one.id === id || one.pos === pos))) return Refusal.WRONG;
    requests.push({ id, player: role.id, pos, time: server.seconds, progress: 0, seen: 0 });
    guildHelp.requests++;
    sendOwn(role);
    sendAll(guild);
    // Ignore the result: the request is valid even if the cooldown of the chat prevents the post.
    if (chatFlag === GuildHelpConst.$_SEND_MSG_SURE) post(role, guild);
    return 0;
  };
  answer(GuildHelpReqCMD, (role, { id, $_pos, $_sendMsgFlag }) => ({
    id,
    $_pos,
    $_sendMsgFlag,
    $_result: addRequest(role, id, $_pos, $_sendMsgFlag),
  }));
  answer(GuildHelpSendMsgCMD, (role) => {
    const guild = guildOf(server, role);
    return { $_result: guild ? post(role, guild) : Refusal.IMPOSSIBLE };
  });

  const giveHelp = (role: Role, id: number, to: number): number => {
    const guild = guildOf(server, role);
    const { guildHelp } = role;
    if (!guild || to === role.id) return Refusal.IMPOSSIBLE;
    const help = helpOf(guild);
    const request = help.requests.find((one) => one.id === id && one.player === to);
    if (!request || isComplete(request)) return Refusal.LATE;
    if (guildHelp.free < numberOf(HelpLabel.FREE_HELPS)) guildHelp.free++;
    else if (guildHelp.paid >= numberOf(HelpLabel.PAID_HELPS)) return Refusal.ATTEMPTS;
    else if (!spend(server, role, labelOf(HelpLabel.PRICE))) return Refusal.DIAMONDS;
    else guildHelp.paid++;
    recordHelp(help, request, role.id, server.seconds);
    rewardAndShow(server, role, labelOf(HelpLabel.HELPER_REWARD));
    sendOwn(role);
    sendAll(guild);
    return 0;
  };
  answer(GuildHelpHelpCMD, (role, { id, $_playerId }) => ({
    id,
    $_playerId,
    $_result: giveHelp(role, id, $_playerId),
  }));

  /** Claims the items of the request with this id, or the box if `id` is `BOX`. */
  const claim = (role: Role, id: number): number => {
    const guild = guildOf(server, role);
    const { claimed } = role.guildHelp;
    if (!guild) return Refusal.IMPOSSIBLE;
    const ownRequests = helpOf(guild).requests.filter((one) => one.player === role.id);
    const request = ownRequests.find((one) => one.id === id);
    if (id === BOX) {
      if (BOX in claimed) return Refusal.CLAIMED;
      if (ownRequests.filter(isComplete).length < MAX_REQUESTS) return Refusal.NOT_DONE;
      claimed[BOX] = 1;
      rewardAndShow(server, role, labelOf(HelpLabel.BOX));
    } else {
      const gains = request && claimableItems(request, role);
      if (!gains) return request ? Refusal.CLAIMED : Refusal.WRONG;
      claimed[id] = request.progress;
      rewardAndShow(server, role, gains);
    }
    sendOwn(role);
    return 0;
  };
  answer(GuildHelpRewardCMD, (role, { id }) => ({ id, $_result: claim(role, id) }));

  // The guild of a test role has some open requests at any time of the day.
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    const { requests, day } = helpOf(guild);
    const openCount = requests.filter((request) => !isComplete(request)).length;
    const withoutRequest = membersOf(server, role, guild).filter(
      ({ id }) => simulatedPlayerNumber(id) >= 0 && !requests.some((request) => request.player === id),
    );
    for (const { id } of withoutRequest.slice(0, Math.max(0, TEST_REQUESTS - openCount)))
      requests.push(simulatedRequest(id, day, server.seconds));
  });
};
