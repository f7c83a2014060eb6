import type { Answer } from '../../../src/core/net/message';
import { escapeMarkup } from '../../../src/engine/text/markup';
import { CardLabel } from '../../../src/hero/cards/tables';
import { ChatChannelType, ChatConst } from '../../../src/social/chat/ChatConst';
import {
  ChatChannelMsgCMD,
  ChatNoticeCMD,
  ChatPrivateCMD,
  ChatRolePrivateInfoCMD,
  ChatServerOpenCMD,
  ChatShareCMD,
  ChatShareLookCMD,
  GMNoticeCMD,
} from '../../../src/social/chat/messages';
import { recruitingGuild } from '../../../src/social/chat/messageText';
import { heroes, type Quality } from '../../content/cast';
import { opensAt } from '../../content/curve';
import { heroItem } from '../../content/ids';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { GuildJob, SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, guildMates, NoticeAt, notice, noticeMessage, playing, refuse } from '../../core/notices';
import { lineup, type Player, player as playerOf } from '../../core/players';
import { labels } from '../../hero/cards/tables';
import { heroCard, isHero } from '../../hero/lineup/strength';
import { uses } from '../../items/stores/server';
import { findItem, followThings } from '../../items/stores/things';
import { wornBy } from '../../pvp/arena/looks';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { answerTo, type ChatPlace, simulatedText } from './talk';

/** A hero that a player has shared in the chat. */
interface Share {
  id: number;
  owner: number;
  hero: number;
  card: number;
}
declare module '../../server/World' {
  interface Role {
    chat: {
      /** Time of the role's last message in the world channel, in server seconds. */
      spoken: number;
      /** Time at which the role last shared a hero, in server seconds. */
      shared: number;
      /**
       * Highest id of the role's items at the last check. If an item with a higher id is a rare hero, the server
       * announces him.
       */
      news: number;
    };
  }
  interface World {
    shares?: Share[];
  }
}

const { $_WORLD, $_CORPS, $_SERVER } = ChatChannelType;
/** Unlock rule of private messages. */
const PRIVATE_RULE = 20;
/** Unlock rule of the channels. */
const CHANNEL_RULE = 65;
/** Number of shared heroes that can still be opened. Older ones are removed. */
const MAX_SHARES = 200;
/** Seconds until a simulated player answers. */
const ANSWER_DELAY = 10;
/**
 * Average number of minutes between two messages of simulated players in a channel. Most messages come in bursts, with
 * quiet periods between them. In each period of `BURST_MINUTES` minutes, a burst takes place with the probability
 * `BURST_CHANCE`.
 */
const MESSAGE_INTERVALS: Readonly<Record<ChatPlace, number>> = { world: 3, guild: 10, servers: 10 };
const BURST_MINUTES = 5;
const BURST_CHANCE = 0.3;
/** Ratio of messages that are part of a burst. */
const BURST_RATIO = 0.8;
/** Minutes between two notices that a simulated player has got a rare hero. */
const NOTICE_INTERVAL = 20;
const channels: Readonly<Record<ChatPlace, number>> = { world: $_WORLD, guild: $_CORPS, servers: $_SERVER };

const announcedQualities: readonly Quality[] = ['SS', 'SSR', 'SSS'];
const heroNotice = defineNotice({
  id: 1701,
  at: NoticeAt.BAR_AND_WORLD,
  text: '星光闪耀！恭喜{0}获得了{1}！',
});
/** Item with which a player greets everyone on his server. */
const MEGAPHONE = 40_000_012;
const shout = defineNotice({ id: 1702, at: NoticeAt.BAR_AND_WORLD, text: '{0}举起喇叭喊道：大家好，一起加油！' });
uses.set(MEGAPHONE, (server, role) => {
  notice(server, shout, [role], role.server);
  return '';
});

/** Maximum number of messages that simulated players send in a channel in one minute. */
const MAX_MESSAGES = 3;
/** Returns the seconds of a minute (0 to 59) at which simulated players send a message. */
export function messageSeconds(serverId: number, place: ChatPlace, minute: number): number[] {
  const isBurst = pseudoRandom(serverId, place, Math.floor(minute / BURST_MINUTES)) < BURST_CHANCE;
  const relativeRate = isBurst ? BURST_RATIO / BURST_CHANCE : (1 - BURST_RATIO) / (1 - BURST_CHANCE);
  const seconds = Array.from({ length: MAX_MESSAGES }, (_, n) => {
    const isSent = pseudoRandom(serverId, place, minute, n) < relativeRate / MESSAGE_INTERVALS[place] / MAX_MESSAGES;
    return isSent ? [Math.floor(60 * pseudoRandom(minute, place, serverId, n))] : [];
  });
  return seconds.flat().sort((a, b) => a - b);
}

type SentMessage = Answer<ChatPrivateCMD>['$_said'];
const noPortrait = { f_headID: 0, f_headID2: 0, $_level: 0, $_platDatas: [] };
/** Returns a message from a player, as the client receives it. */
export function messageFrom(one: Player, f_htmlText: string): SentMessage {
  // A guild's recruiting message is sent without the sender's portrait.
  const isRecruiting = recruitingGuild(f_htmlText) !== undefined;
  return {
    f_fromID: one.id,
    f_fromName: one.name,
    f_career: one.sex,
    unused: 0,
    f_vipLvl: one.vip,
    f_htmlText,
    ...(isRecruiting
      ? noPortrait
      : { ...noPortrait, f_headID: one.portrait, f_headID2: one.frame, $_level: one.level }),
  };
}
const messageFromServer = (f_htmlText: string): SentMessage => ({
  f_fromID: 0,
  f_fromName: '',
  f_career: 0,
  unused: 0,
  f_vipLvl: 0,
  f_htmlText,
  ...noPortrait,
});
const SHARE_PAUSE = Number(labels.rows.find(({ id }) => id === CardLabel.SHARE_PAUSE)?.$_valueStr);

export const chatServer: Feature = (server) => {
  const { answer, push, rolePart, beforeEnter, onEnter, eachMinute, after } = server;
  rolePart('chat', () => ({ spoken: 0, shared: 0, news: 0 }));

  let answers = 0;

  const playerOfRole = (role: Role) => playerOf(server, role, role.id) as Player;
  const ignores = (role: Role, id: number) => role.friends.black.includes(id);
  const listeners = (speaker: Role, channel: number): Role[] => {
    if (channel === $_CORPS) return guildMates(server, playerOfRole(speaker).guildId);
    return playing(server).filter((role) => channel === $_SERVER || role.server === speaker.server);
  };
  const sendAll = (to: readonly Role[], $_channel: number, $_said: SentMessage) => {
    for (const role of to) if (!ignores(role, $_said.f_fromID)) push(ChatChannelMsgCMD, { $_channel, $_said }, role);
  };

  // Messages from players

  const refusal = (role: Role, channel: number, text: string): number => {
    const isOpen = role.values.f_level >= opensAt(CHANNEL_RULE);
    const guild = channel === $_WORLD ? recruitingGuild(text) : undefined;
    // A guild leader can send a recruiting message before he has reached the level for the channel.
    if (!isOpen && guild === undefined) return Refusal.LEVEL;
    if (!text || [...text].length > 2 * ChatConst.MAX_LENGTH) return Refusal.WRONG;
    const { guildId, guildJob } = playerOfRole(role);
    if (channel === $_CORPS && !guildId) return Refusal.IMPOSSIBLE;
    if (guild !== undefined) return guild === guildId && guildJob <= GuildJob.VICE ? 0 : Refusal.NO_RIGHT;
    if (channel !== $_WORLD) return channel === $_CORPS || channel === $_SERVER ? 0 : Refusal.WRONG;
    return server.seconds - role.chat.spoken < ChatConst.COOLDOWN ? Refusal.TOO_SOON : 0;
  };
  answer(ChatChannelMsgCMD, (role, { $_channel, $_text }) => {
    const reason = refusal(role, $_channel, $_text);
    if (reason) return refuse(server, role, reason);
    if ($_channel === $_WORLD && recruitingGuild($_text) === undefined) role.chat.spoken = server.seconds;
    const receivers = listeners(role, $_channel);
    sendAll(receivers, $_channel, messageFrom(playerOfRole(role), $_text));
    const writer = simulatedWriter(role, $_channel, server.seconds);
    // Simulated players answer most messages.
    if (writer && server.random() < 0.6) {
      after(ANSWER_DELAY, () => sendAll(receivers, $_channel, messageFrom(writer, answerTo($_text, answers++))));
    }
  });

  answer(ChatPrivateCMD, (role, { $_roleId, $_text }) => {
    const partner = $_roleId === role.id ? undefined : playerOf(server, role, $_roleId);
    if (role.values.f_level < opensAt(PRIVATE_RULE)) return refuse(server, role, Refusal.LEVEL);
    if (!partner || !$_text || [...$_text].length > 2 * ChatConst.MAX_LENGTH)
      return refuse(server, role, Refusal.WRONG);
    const sender = playerOfRole(role);
    const line = (one: Player, $_said: SentMessage) => ({
      $_partner: one.id,
      $_name: one.name,
      $_sex: one.sex,
      $_said,
    });
    push(ChatPrivateCMD, line(partner, messageFrom(sender, $_text)), role);
    const other = server.realRole($_roleId);
    // A partner who has blocked the sender does not receive the message. The sender is not told.
    if (other && !ignores(other, role.id))
      server.sendOrQueue(ChatPrivateCMD, line(sender, messageFrom(sender, $_text)), $_roleId);
    if (other) return;
    after(ANSWER_DELAY, () => {
      if (ignores(role, partner.id)) return;
      server.sendOrQueue(ChatPrivateCMD, line(partner, messageFrom(partner, answerTo($_text, answers++))), role.id);
    });
  });
  answer(ChatRolePrivateInfoCMD, (role, { $_rid }) => {
    const $_name = playerOf(server, role, $_rid)?.name;
    if ($_name) return { $_rid, $_name, $_pfUid: '', $_platform: '' };
  });

  // Shared heroes

  answer(ChatShareCMD, (role, { $_itemId, $_shareType }) => {
    const hero = findItem(role, $_itemId);
    const sender = playerOfRole(role);
    const isKnown = [$_WORLD, $_CORPS, $_SERVER].some((channel) => channel === $_shareType);
    if (!hero || !isHero(hero) || !isKnown || ($_shareType === $_CORPS && !sender.guildId)) {
      return refuse(server, role, Refusal.IMPOSSIBLE);
    }
    if (server.seconds - role.chat.shared < SHARE_PAUSE) return refuse(server, role, Refusal.TOO_SOON);
    role.chat.shared = server.seconds;
    const { shares = [] } = server.world;
    const id = (shares.at(-1)?.id ?? 0) + 1;
    const { id: card, name } = heroCard(hero);
    server.world.shares = [...shares, { id, owner: role.id, hero: hero.id, card }].slice(-MAX_SHARES);
    const link = (event: string, text: string) =>
      `<u><a href='event:${escapeMarkup(event)}'>${escapeMarkup(text)}</a></u>`;
    const playerLink = link(`human|${sender.name}|0|${sender.id}`, sender.name);
    const text = `${playerLink}展示了英雄 <font color='#ffc63a'>${link(`share|${id}`, card < 100 ? sender.name : name)}</font>`;
    sendAll(listeners(role, $_shareType), $_shareType, messageFromServer(text));
    return {};
  });
  answer(ChatShareLookCMD, (role, { $_shareId }) => {
    const share = server.world.shares?.find(({ id }) => id === $_shareId);
    const owner = server.realRole(share?.owner);
    const hero = share && owner && findItem(owner, share.hero);
    if (!hero) return refuse(server, role, Refusal.EXPIRED);
    const ownerPlayer = playerOfRole(owner);
    const fighter = lineup(server, ownerPlayer).find(({ $_heroId }) => $_heroId === hero.id);
    const worn = fighter ? wornBy(server, ownerPlayer, fighter) : [];
    return {
      unused: 0,
      $_playerId: ownerPlayer.id,
      $_playerName: ownerPlayer.name,
      $_hero: hero.item,
      $_extras: hero.extras,
      $_attrs: fighter?.$_attrs ?? [],
      $_items: worn.map(({ $_item, $_extras }) => ({ f_base_id: $_item, f_infoDict: $_extras })),
    };
  });

  // Messages from simulated players, and notices about rare heroes

  /** Returns a simulated player who can write in the channel and whom the role has not blocked. `turn` selects him. */
  const simulatedWriter = (role: Role, channel: number, turn: number): Player | undefined => {
    const { guildId } = playerOfRole(role);
    const home = channel === $_SERVER ? pick(servers, pseudoRandom(turn, 'home')).serverID : role.server;
    const from = Math.floor(pseudoRandom(turn, home, channel) * SIMULATED_PLAYERS);
    for (let n = 0; n < SIMULATED_PLAYERS; n++) {
      const { id } = simulatedPlayer(home, (from + n) % SIMULATED_PLAYERS, 1);
      const one = playerOf(server, role, id);
      if (one && (channel !== $_CORPS || one.guildId === guildId) && !ignores(role, id)) return one;
    }
    return undefined;
  };
  /**
   * Counts the messages of simulated players in each channel. The count selects the text. Its first value is the server
   * time instead of 0, so that the texts are not the same after each restart.
   */
  const messageCounts: Partial<Record<ChatPlace, number>> = {};
  const nextTurn = (place: ChatPlace): number => {
    messageCounts[place] = (messageCounts[place] ?? server.seconds) + 1;
    return messageCounts[place];
  };
  const sendSimulatedMessage = (role: Role, place: ChatPlace, turn: number) => {
    if (place === 'guild' && !playerOfRole(role).guildId) return;
    const one = simulatedWriter(role, channels[place], turn);
    if (one) sendAll([role], channels[place], messageFrom(one, simulatedText(place, turn)));
  };
  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    const playersHere = playing(server).filter((role) => role.server === serverId);
    for (const place of Object.keys(MESSAGE_INTERVALS) as ChatPlace[]) {
      for (const second of messageSeconds(serverId, place, minute)) {
        after(second, () => {
          const turn = nextTurn(place);
          for (const role of playersHere) if (playing(server).includes(role)) sendSimulatedMessage(role, place, turn);
        });
      }
    }
    if (minute % NOTICE_INTERVAL) return;
    const lucky = simulatedPlayer(serverId, Math.floor(pseudoRandom(minute, serverId) * SIMULATED_PLAYERS), 1);
    const best = heroes.filter(({ quality }) => announcedQualities.includes(quality));
    const { id } = pick(best, pseudoRandom(minute, 'hero'));
    notice(server, heroNotice, [lucky, { item: heroItem(id) }], serverId);
  });
  onEnter((role) => push(ChatServerOpenCMD, {}, role));
  beforeEnter((role) => {
    role.chat.news = role.items.last;
    // Soon after a player has entered the game, a simulated player writes a message in each channel.
    for (const [n, place] of (Object.keys(MESSAGE_INTERVALS) as ChatPlace[]).entries()) {
      after((n + 1) * ANSWER_DELAY, () => sendSimulatedMessage(role, place, nextTurn(place)));
    }
  });
  followThings(server, (role, { id, item }) => {
    if (!playing(server).includes(role) || id <= role.chat.news) return;
    role.chat.news = id;
    const card = item - heroItem(0);
    const isNews = heroes.some((hero) => hero.id === card && announcedQualities.includes(hero.quality));
    if (isNews) notice(server, heroNotice, [role, { item }], role.server);
  });
};

const simulateTalk = (server: GameServer, role: Role, count: number, text?: string) => {
  const speakerAt = (n: number) =>
    playerOf(server, role, simulatedPlayer(role.server, n % SIMULATED_PLAYERS, 1).id) as Player;
  for (const [place, channel] of Object.entries(channels) as [ChatPlace, number][]) {
    for (let n = 0; n < count; n++) {
      const $_said = messageFrom(speakerAt(7 * n), text ?? simulatedText(place, n));
      server.sendOrQueue(ChatChannelMsgCMD, { $_channel: channel, $_said }, role.id);
    }
  }
  const [best] = heroes.filter(({ quality }) => announcedQualities.includes(quality));
  server.sendOrQueue(ChatNoticeCMD, noticeMessage(heroNotice, [speakerAt(0), { item: heroItem(best.id) }]), role.id);
  for (let n = 0; n < Math.min(5, count); n++) {
    const partner = speakerAt(n);
    const line = { $_partner: partner.id, $_name: partner.name, $_sex: partner.sex };
    for (const text of ['你好呀！', simulatedText('world', n)]) {
      server.sendOrQueue(ChatPrivateCMD, { ...line, $_said: messageFrom(partner, text) }, role.id);
    }
  }
};
adminCommands.push(
  {
    type: '社交',
    cmd: 'talk',
    desc: '大家说话 句数 内容',
    example: 'talk 10',
    run(server, role, count, _second, [, ...words]) {
      if (!(count >= 1 && count <= 50)) return '1 ~ 50';
      simulateTalk(server, role, count, words.length ? words.join(' ') : undefined);
      return `${count}`;
    },
  },
  {
    type: '社交',
    cmd: 'gm',
    desc: '游戏公告 标题 内容',
    example: 'gm 维护公告 今晚更新',
    run(server, role, _value, _second, [$_title = '公告', $_content = '感谢大家一路相伴！']) {
      server.sendOrQueue(GMNoticeCMD, { $_title, $_content }, role.id);
      return $_title;
    },
  },
);
