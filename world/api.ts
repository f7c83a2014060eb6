import type { GameServer } from './server/GameServer';

/** How a server looks in the client's list: not open to anyone, or by how full it is. */
const CLOSED = -1;
const NEW = 1;
const BUSY = 4;

/** The servers of this world. All lead to the one game server; each has roles of its own. */
const servers = [
  { serverID: 10003, name: '晨曦之地', state: NEW },
  { serverID: 10002, name: '银月森林', state: BUSY },
  { serverID: 10001, name: '龙眠山谷', state: BUSY },
  { serverID: 10004, name: '永夜王座', state: CLOSED },
];

const notice = {
  content: [
    '<font color="#a8551a" size="26"><b>欢迎来到 Quorvale</b></font>',
    '',
    '这里是示例世界：任何账号都可以进入，角色保存在本机。',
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
  const own = world.roles
    .filter((role) => account && role.account === account)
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
