import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { TitleDressCMD } from '../../../src/growth/titles/messages';
import { RoleIconSwitchCMD } from '../../../src/login/portrait/messages';
import { ConfigeRenameCMD } from '../../../src/login/settings/messages';
import { FriendLists, FriendNotice } from '../../../src/social/friends/FriendConst';
import {
  FriendAddBlackCMD,
  FriendDeleteCMD,
  FriendRecommandCMD,
  FriendReqCMD,
  FriendResCMD,
  FriendSearchCMD,
  FriendXinNumCMD,
} from '../../../src/social/friends/messages';
import { adminCommands } from '../../core/admin';
import { isOpen } from '../../core/gates';
import { playing } from '../../core/notices';
import { players, rolesOn } from '../../core/players';
import { followThings } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import { informFriends } from './changes';
import { block, endFriendship } from './friendships';
import { collectAllHearts, collectHeart, HEART, heartCount, sendHeart } from './hearts';
import { friendOf, sendLists, sendRequests, sendResult, strangerInfo } from './lists';
import { answerRequests, MAX_REQUESTS, requestFriendship } from './requests';
import { actAsSimulatedPlayers } from './simulated';
import { findPlayer, recommendedPlayers } from './strangers';
import { growRole } from './testers';

export const friendServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('friends', () => ({ list: [], requests: [], black: [], asked: [], sent: 0, formerlySent: [] }));
  onEnter((role) => {
    sendLists(server, role);
    sendRequests(server, role);
    push(FriendXinNumCMD, heartCount(role), role);
    informFriends(server, role);
  });
  for (const type of [ConfigeRenameCMD, RoleIconSwitchCMD, TitleDressCMD])
    server.afterRequest(type, (role) => informFriends(server, role));

  // Friends

  answer(FriendSearchCMD, (role, { $_content }) => {
    const text = $_content.trim();
    if (!text) {
      push(FriendRecommandCMD, { $_list: recommendedPlayers(server, role).map(strangerInfo) }, role);
      return;
    }
    const found = findPlayer(server, role, text);
    if (found) return strangerInfo(found);
    sendResult(server, role, FriendNotice.NOBODY);
  });
  answer(FriendReqCMD, (role, { $_role_id }) => requestFriendship(server, role, $_role_id));
  answer(FriendResCMD, (role, { $_role_id, $_type }) => {
    if (answerRequests(server, role, $_role_id, $_type === 1)) return { $_role_id };
    sendRequests(server, role);
  });
  answer(FriendDeleteCMD, (role, { $_type, $_role_id }) => {
    if ($_type === FriendLists.FRIENDS) endFriendship(server, role, $_role_id);
    else role.friends.black = role.friends.black.filter((id) => id !== $_role_id);
    return { $_type, $_role_id };
  });
  answer(FriendAddBlackCMD, (role, { $_role_id }) => (block(server, role, $_role_id) ? { $_role_id } : undefined));

  // Hearts

  answer(FriendXinNumCMD, (role, { $_type, $_roleID }) => {
    const friend = friendOf(role, $_roleID);
    if (friend && $_type === 1) sendHeart(server, role, friend);
    else if (friend) collectHeart(server, role, friend);
    // The id 0 stands for all friends. The client also sends it if hearts can only be sent.
    else if (!$_roleID) collectAllHearts(server, role);
    return heartCount(role);
  });
  followThings(server, (role, thing) => {
    if (thing.item === HEART.id) push(FriendXinNumCMD, heartCount(role), role);
  });
  eachDay((role) => {
    role.friends.sent = 0;
    role.friends.formerlySent = [];
    for (const friend of role.friends.list) friend.isSent = false;
    sendLists(server, role);
  });

  // Changes over time

  eachMinute((serverId, minute, isPast) => {
    // No event reports that a player has left or become stronger, so check once a minute.
    if (!isPast) for (const role of rolesOn(server, serverId)) informFriends(server, role);
    // Every hour, different simulated players are online, so send the friend lists again.
    if (minute % 60 === 0) for (const role of playing(server, serverId)) sendLists(server, role);
    for (const role of rolesOn(server, serverId))
      if (isOpen(server, role, OpenCVO.FRIENDS)) actAsSimulatedPlayers(server, role, minute);
  });

  // Test roles

  onGrowTo((role, level) => growRole(server, role, level));
  server.onCollect('claim', ({ role, ask }) => {
    ask(FriendResCMD, { $_role_id: 0, $_type: 1 });
    for (const { id: $_roleID } of role.friends.list) ask(FriendXinNumCMD, { $_type: 2, $_roleID });
  });
};

adminCommands.push({
  type: '社交',
  cmd: 'friend',
  desc: '好友申请 数量',
  example: 'friend 3',
  run(server, role, count) {
    if (!(count >= 1 && count <= MAX_REQUESTS)) return `1 ~ ${MAX_REQUESTS}`;
    const strangers = players(server, role).filter(({ id }) => !friendOf(role, id));
    role.friends.requests = strangers.slice(0, count).map(({ id }) => ({ id, time: server.seconds }));
    sendRequests(server, role);
    return `${count}`;
  },
});
