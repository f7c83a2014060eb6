// States of a server in the client's list
const CLOSED = -1;
const NEW = 1;
const OPEN = 2;

/**
 * Servers from which the player can choose. This program serves all of them, but each has its own roles and simulated
 * players.
 */
export const servers = [
  { serverID: 10003, name: '晨曦之地', state: NEW },
  { serverID: 10002, name: '银月森林', state: OPEN },
  { serverID: 10005, name: '霜语峡湾', state: OPEN },
  { serverID: 10006, name: '风歌草原', state: OPEN },
  { serverID: 10007, name: '赤焰要塞', state: OPEN },
  { serverID: 10008, name: '碧波海港', state: OPEN },
  { serverID: 10009, name: '翡翠高地', state: OPEN },
  { serverID: 10010, name: '星落古城', state: OPEN },
  { serverID: 10001, name: '龙眠山谷', state: OPEN },
  { serverID: 10004, name: '永夜王座', state: CLOSED },
];
