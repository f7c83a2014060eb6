import {
  ChatChannelMsgCMD,
  ChatPrivateCMD,
  ChatRolePrivateInfoCMD,
  ChatServerOpenCMD,
  ChatShareCMD,
  ChatShareLookCMD,
  GMNoticeCMD,
} from '../../../src/social/chat/messages';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { player } from '../../core/players';
import { uses } from '../../items/stores/server';
import { followThings } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import { writeInChannel, writePrivately } from './playerMessages';
import { announceIfRare, announceSimulatedPlayer } from './rareHeroes';
import { sendSampleMessages } from './sampleMessages';
import { sharedHero, shareHero } from './sharedHeroes';
import { writeAfterEntry, writeDuringMinute } from './simulatedMessages';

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
}

/** Minutes between two notices that a simulated player has got a rare hero. */
const NOTICE_INTERVAL = 20;

/** Item with which a player greets everyone on his server. */
const MEGAPHONE = 40_000_012;
const shout = defineNotice({ id: 1702, at: NoticeAt.BAR_AND_WORLD, text: '{0}举起喇叭喊道：大家好，一起加油！' });
uses.set(MEGAPHONE, (server, role) => {
  notice(server, shout, [role], role.server);
  return '';
});

export const chatServer: Feature = (server) => {
  const { answer, push, rolePart, beforeEnter, onEnter, eachMinute } = server;
  rolePart('chat', () => ({ spoken: 0, shared: 0, news: 0 }));
  onEnter((role) => push(ChatServerOpenCMD, {}, role));

  // Messages from players

  answer(ChatChannelMsgCMD, (role, { $_channel, $_text }) => writeInChannel(server, role, $_channel, $_text));
  answer(ChatPrivateCMD, (role, { $_roleId, $_text }) => writePrivately(server, role, $_roleId, $_text));
  answer(ChatRolePrivateInfoCMD, (role, { $_rid }) => {
    const $_name = player(server, role, $_rid)?.name;
    if ($_name) return { $_rid, $_name, $_pfUid: '', $_platform: '' };
  });

  // Shared heroes

  answer(ChatShareCMD, (role, { $_itemId, $_shareType }) => shareHero(server, role, $_itemId, $_shareType) || {});
  answer(ChatShareLookCMD, (_, { $_shareId }) => sharedHero(server, $_shareId) ?? Refusal.EXPIRED);

  // Messages from simulated players, and notices about rare heroes

  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    writeDuringMinute(server, serverId, minute);
    if (minute % NOTICE_INTERVAL === 0) announceSimulatedPlayer(server, serverId, minute);
  });
  beforeEnter((role) => {
    role.chat.news = role.items.last;
    writeAfterEntry(server, role);
  });
  followThings(server, (role, thing) => announceIfRare(server, role, thing));
};

adminCommands.push(
  {
    type: '社交',
    cmd: 'talk',
    desc: '大家说话 句数 内容',
    example: 'talk 10',
    run(server, role, count, _second, [, ...words]) {
      if (!(count >= 1 && count <= 50)) return '1 ~ 50';
      sendSampleMessages(server, role, count, words.length ? words.join(' ') : undefined);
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
