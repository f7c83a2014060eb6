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
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { type Player, player } from '../../core/players';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, membersOf, onMemberEnter, realMembers } from '../core/guilds';
import { labelOf } from '../core/tables';
import { helps } from './tables';

interface Request {
  /** Id of the requested item in the table. */
  id: number;
  player: number;
  pos: number;
  time: number;
  progress: number;
  /** Number of times that simulated members have considered helping. */
  seen: number;
}
interface Help {
  id: number;
  from: number;
  to: number;
  time: number;
}
declare module '../core/guilds' {
  interface Guild {
    help?: { day: number; requests: Request[]; records: Help[] };
  }
}
declare module '../../server/World' {
  interface Role {
    /** Values of today. */
    guildHelp: {
      free: number;
      paid: number;
      requests: number;
      /** Claimed progress by item; 0 is the box. */
      claimed: Record<number, number>;
      posted: number;
    };
  }
}

const numberOf = (label: number) => Number(labelOf(label));
const REQUESTS = numberOf(HelpLabel.REQUESTS);
const BOX = 0;
const MAX_RECORDS = 60;
/** Average seconds until a simulated member helps, for a real player and for another simulated one. */
const HELP_SECONDS = { player: 480, person: 9000 };
/** Part of the simulated members who make a request each day. */
const REQUEST_SHARE = 0.5;
const DAY = 24 * 3600;
/** Number of requests of a test role. */
const TEST_REQUESTS = 3;
const calls = defineNotice({
  id: 2821,
  at: NoticeAt.GUILD,
  text: "{0}正在求助，一起来帮忙吧！ <u><a href='event:panel|283|2'>前往帮助</a></u>",
});
const rowOf = (id: number) => helps.rows.find((row) => row.id === id);
const isComplete = ({ id, progress }: Request) => progress >= (rowOf(id)?.$_helpAllCount ?? 0);

export const helpServer: Feature = (server) => {
  const { answer, push, rolePart, eachNight, eachDay, eachMinute, onGrowTo } = server;
  const today = () => ({ free: 0, paid: 0, requests: 0, claimed: {} });
  rolePart('guildHelp', () => ({ ...today(), posted: 0 }));
  const realRole = (id: number) => server.world.roles.find((role) => role.id === id);

  /** Items of a request that the player has not claimed yet. */
  const gainOf = ({ id, progress }: Request, { guildHelp: { claimed } }: Role): string => {
    const row = rowOf(id);
    if (!row) return '';
    const [{ count }] = gainsOf(row.$_gainItem);
    const part = (helped: number) => Math.floor((count * helped) / row.$_helpAllCount);
    const won = part(progress) - part(claimed[id] ?? 0);
    return won > 0 ? row.$_gainItem.replace(/\d+$/, `${won}`) : '';
  };
  /** Mails a player the unclaimed items of his requests, which end at midnight and when he leaves the guild. */
  const end = (role: Role, requests: readonly Request[]) => {
    const { claimed } = role.guildHelp;
    const send = (text: string, gains: string) => sendMail(server, role.id, { title: '公会互助', text, gains });
    for (const request of requests) {
      const gains = gainOf(request, role);
      delete claimed[request.id];
      if (gains) send('公会伙伴们送来了你求助的物资，记得收下。', gains);
    }
    if (requests.filter(isComplete).length < REQUESTS || BOX in claimed) return;
    claimed[BOX] = 1;
    send('你的求助已全部完成，这是你尚未打开的互助宝箱。', labelOf(HelpLabel.BOX));
  };

  const requestOf = (person: number, day: number, time: number): Request => {
    const id = 1 + Math.floor(pseudoRandom(person, day, 'row') * helps.rows.length);
    return { id, player: person, pos: 1, time, progress: 0, seen: 0 };
  };
  const add = (help: NonNullable<Guild['help']>, request: Request, from: number, time: number) => {
    request.progress++;
    help.records = [...help.records, { id: request.id, from, to: request.player, time }].slice(-MAX_RECORDS);
  };
  /** Returns the guild's requests, including those made and helped by simulated members up to now. */
  const helpOf = (guild: Guild) => {
    const day = server.dayOf();
    guild.help ??= { day, requests: [], records: [] };
    const { help } = guild;
    const real = realMembers(server, guild);
    const isOld = ({ player: id }: Request) =>
      help.day !== day || (simulatedPlayerNumber(id) < 0 && !real.some((role) => role.id === id));
    const old = help.requests.filter(isOld);
    help.requests = help.requests.filter((request) => !isOld(request));
    help.day = day;
    for (const id of new Set(old.map((request) => request.player))) {
      const role = realRole(id);
      if (role)
        end(
          role,
          old.filter((request) => request.player === id),
        );
    }

    const [viewer] = real;
    const members = viewer ? membersOf(server, viewer, guild) : [];
    const people = members.map(({ id }) => id).filter((id) => simulatedPlayerNumber(id) >= 0);
    for (const id of people) {
      const time = Math.floor(server.secondsAt(day) + pseudoRandom(id, day, 'time') * DAY);
      const asks = pseudoRandom(id, day, 'help') < REQUEST_SHARE && time <= server.seconds;
      if (!asks || help.requests.some((request) => request.player === id)) continue;
      help.requests.push(requestOf(id, day, time));
    }
    for (const request of help.requests) {
      const gap = simulatedPlayerNumber(request.player) < 0 ? HELP_SECONDS.player : HELP_SECONDS.person;
      const others = people.filter((id) => id !== request.player);
      while (others.length && !isComplete(request) && request.time + (request.seen + 1) * gap <= server.seconds) {
        request.seen++;
        const from = others[Math.floor(pseudoRandom(request.player, request.id, day, request.seen) * others.length)];
        add(help, request, from, request.time + request.seen * gap);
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
    const known = new Map<number, Player | undefined>();
    const of = (id: number) => {
      if (!known.has(id)) known.set(id, player(server, role, id));
      return known.get(id);
    };
    const $_requests = requests.map((one) => {
      const asker = of(one.player);
      return new GuildHelpInfo({
        id: one.id,
        $_playerId: one.player,
        $_playerName: asker?.name ?? '',
        $_progress: one.progress,
        pos: one.pos,
        $_time: one.time,
        $_playerStar: asker?.star ?? 0,
      });
    });
    const $_records = records.map(({ id, from, to, time }) => {
      const [helper, asker] = [of(from), of(to)];
      return new GuildHelpRecordInfo({
        id,
        $_helpPlayerId: from,
        $_helpPlayerName: helper?.name ?? '',
        helpPlayerStar: helper?.star ?? 0,
        $_reqPlayerId: to,
        $_reqPlayerName: asker?.name ?? '',
        $_reqPlayerStar: asker?.star ?? 0,
        $_time: time,
      });
    });
    push(GuildHelpRecordCMD, { $_requests, $_records }, role);
  };
  const sendAll = (guild: Guild) => {
    const present = playing(server);
    for (const role of realMembers(server, guild)) if (present.includes(role)) sendRequests(role, guild);
  };
  onMemberEnter((_, role, guild) => {
    sendOwn(role);
    sendRequests(role, guild);
  });
  // Requests end at midnight, so let simulated members help before that.
  eachNight((role) => {
    const guild = guildOf(server, role);
    if (guild) helpOf(guild);
  });
  eachDay((role) => {
    const guild = guildOf(server, role);
    // Ends yesterday's requests. Must run before the reset of `claimed`, on which the unclaimed items depend.
    if (guild) helpOf(guild);
    Object.assign(role.guildHelp, today());
    if (!guild) return;
    sendOwn(role);
    sendRequests(role, guild);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId || !guild.help) continue;
      const { records, requests } = guild.help;
      const before = requests.length;
      const help = helpOf(guild);
      if (help.records !== records || help.requests.length !== before) sendAll(guild);
    }
  });

  // Requests of members

  const post = (role: Role, guild: Guild): number => {
    const { guildHelp: own } = role;
    if (server.seconds - own.posted <= 60 * numberOf(HelpLabel.PAUSE)) return Refusal.TOO_SOON;
    if (!helpOf(guild).requests.some((one) => one.player === role.id && !isComplete(one))) return Refusal.NOT_DONE;
    own.posted = server.seconds;
    notice(server, calls, [role], { ofGuild: guild.id });
    sendOwn(role);
    return 0;
  };
  const request = (role: Role, id: number, pos: number, flag: number): number => {
    const guild = guildOf(server, role);
    const { guildHelp: own } = role;
    if (!guild) return Refusal.IMPOSSIBLE;
    if (!rowOf(id) || pos < 1 || pos > REQUESTS) return Refusal.WRONG;
    if (own.requests >= REQUESTS) return Refusal.ATTEMPTS;
    const { requests } = helpOf(guild);
    if (requests.some((one) => one.player === role.id && (one.id === id || one.pos === pos))) return Refusal.WRONG;
    requests.push({ id, player: role.id, pos, time: server.seconds, progress: 0, seen: 0 });
    own.requests++;
    sendOwn(role);
    sendAll(guild);
    // Posting in the chat is selected by default, so the cooldown is no reason to refuse the request.
    if (flag === GuildHelpConst.$_SEND_MSG_SURE) post(role, guild);
    return 0;
  };
  answer(GuildHelpReqCMD, (role, { id, $_pos, $_sendMsgFlag }) => ({
    id,
    $_pos,
    $_sendMsgFlag,
    $_result: request(role, id, $_pos, $_sendMsgFlag),
  }));
  answer(GuildHelpSendMsgCMD, (role) => {
    const guild = guildOf(server, role);
    return { $_result: guild ? post(role, guild) : Refusal.IMPOSSIBLE };
  });

  const giveHelp = (role: Role, id: number, to: number): number => {
    const guild = guildOf(server, role);
    const { guildHelp: own } = role;
    if (!guild || to === role.id) return Refusal.IMPOSSIBLE;
    const help = helpOf(guild);
    const found = help.requests.find((one) => one.id === id && one.player === to);
    if (!found || isComplete(found)) return Refusal.LATE;
    if (own.free < numberOf(HelpLabel.FREE)) own.free++;
    else if (own.paid >= numberOf(HelpLabel.PAID)) return Refusal.ATTEMPTS;
    else if (!spend(server, role, labelOf(HelpLabel.PRICE))) return Refusal.DIAMONDS;
    else own.paid++;
    add(help, found, role.id, server.seconds);
    rewardAndShow(server, role, labelOf(HelpLabel.THANKS));
    sendOwn(role);
    sendAll(guild);
    return 0;
  };
  answer(GuildHelpHelpCMD, (role, { id, $_playerId }) => ({
    id,
    $_playerId,
    $_result: giveHelp(role, id, $_playerId),
  }));

  const claim = (role: Role, id: number): number => {
    const guild = guildOf(server, role);
    const { claimed } = role.guildHelp;
    if (!guild) return Refusal.IMPOSSIBLE;
    const own = helpOf(guild).requests.filter((one) => one.player === role.id);
    const found = own.find((one) => one.id === id);
    if (id === BOX) {
      if (BOX in claimed) return Refusal.CLAIMED;
      if (own.filter(isComplete).length < REQUESTS) return Refusal.NOT_DONE;
      claimed[BOX] = 1;
      rewardAndShow(server, role, labelOf(HelpLabel.BOX));
    } else {
      const gains = found && gainOf(found, role);
      if (!gains) return found ? Refusal.CLAIMED : Refusal.WRONG;
      claimed[id] = found.progress;
      rewardAndShow(server, role, gains);
    }
    sendOwn(role);
    return 0;
  };
  answer(GuildHelpRewardCMD, (role, { id }) => ({ id, $_result: claim(role, id) }));

  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    const { requests, day } = helpOf(guild);
    const open = requests.filter((one) => !isComplete(one)).length;
    const idle = membersOf(server, role, guild).filter(
      ({ id }) => simulatedPlayerNumber(id) >= 0 && !requests.some((request) => request.player === id),
    );
    for (const { id } of idle.slice(0, Math.max(0, TEST_REQUESTS - open)))
      requests.push(requestOf(id, day, server.seconds));
  });
};
