import type { GameServer } from './server/GameServer';

/** How a server looks in the client's list: not open to anyone, or by how full it is. */
const CLOSED = -1;
const NEW = 1;
const BUSY = 4;

/** The servers of this world. All lead to the one game server; each has roles of its own. */
const servers = [
  { serverID: 10003, name: '晨曦之地', state: NEW },
  { serverID: 10002, name: '银月森林', state: BUSY },
  { serverID: 10005, name: '霜语峡湾', state: BUSY },
  { serverID: 10006, name: '风歌草原', state: BUSY },
  { serverID: 10007, name: '赤焰要塞', state: BUSY },
  { serverID: 10008, name: '碧波海港', state: BUSY },
  { serverID: 10009, name: '翡翠高地', state: BUSY },
  { serverID: 10010, name: '星落古城', state: BUSY },
  { serverID: 10001, name: '龙眠山谷', state: BUSY },
  { serverID: 10004, name: '永夜王座', state: CLOSED },
];

const title = (text: string) => `<font color="#a8551a" size="26"><b>${text}</b></font>`;
const notice = {
  content: [
    title('欢迎来到 Quorvale'),
    '这里是示例世界：任何账号都可以进入，角色保存在本机。',
    '',
    title('新手礼物'),
    '进入游戏后点击“设置”，再点击“礼包码”：',
    '　输入 <b>QUORVALE</b> 领取钻石',
    '　输入 <b>HELLO</b> 领取金币',
    '',
    title('旅途小贴士'),
    '点击设置中的头像，可以更换头像与相框。',
    '网络中断时请稍候，游戏会自动恢复。',
    '',
    '祝您旅途愉快！',
  ].join('\n'),
  items: [],
  is_award: false,
};

export interface Call {
  method: string;
  /** The query or the form. */
  fields: URLSearchParams;
  /** By which the caller has reached this server. */
  url: URL;
}
type Answer = (call: Call, game: GameServer) => object | null;

const known: readonly (readonly [path: RegExp, method: string, answer: Answer])[] = [
  // No update: the client goes on to its login
  [/^\w+\/version_info\.php$/, 'POST', () => ({})],
  [/^client\/server_list\.php$/, 'GET', serverList],
  [/^client\/login_notice\.php$/, 'GET', () => notice],
  // Reports of how far players come, and of payments: nobody reads them here
  [/^client\/index_loss\.php$/, 'POST', () => null],
  [/^\w+\/pay_order_result\.php$/, 'POST', () => null],
  [/^\w+\/pay_order\.php$/, 'POST', payOrder],
];

function serverList({ fields, url }: Call, { world }: GameServer): object {
  const port = Number(url.port);
  const place = { host: url.hostname, port: port || 80, ssl_port: port || 443 };
  const entries = servers.map((server) => ({ ...server, ...place }));
  const account = fields.get('username');
  // The client suggests the first: the one that was played last.
  const own = world.roles
    .filter((role) => account && role.account === account)
    .sort((a, b) => b.loginTime - a.loginTime)
    .flatMap((role) => {
      const server = entries.find(({ serverID }) => serverID === role.server);
      const { f_level: level, $_career: sex, $_icon: icon, $_iconBack: icon_back } = role.values;
      return server ? [{ ...server, nick_name: role.name, level, sex, icon, icon_back }] : [];
    });
  return {
    msg: '服务器正在维护，请选择其他服务器',
    items: [
      { name: '我的服务器', list: own },
      { name: '1-10服', list: entries },
    ],
  };
}

let orders = 0;
function payOrder({ fields }: Call, game: GameServer): object {
  const role = game.world.roles.find(({ id }) => String(id) === fields.get('role_id'));
  if (!role || !(Number(fields.get('money')) > 0)) return { code: 1, message: '订单无效' };
  return { code: 0, message: `${game.seconds}${String(++orders).padStart(6, '0')}` };
}

/** The operator's HTTP API. Gives the text to answer with, or none for what it does not have. */
export function answerCall(path: string, call: Call, game: GameServer): string | undefined {
  const found = known.find(([pattern, method]) => pattern.test(path) && method === call.method);
  if (!found) return undefined;
  const answer = found[2](call, game);
  return answer ? JSON.stringify(answer) : '';
}
