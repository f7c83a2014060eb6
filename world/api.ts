import { servers } from './content/servers';
import { order, paid } from './core/payments';
import type { GameServer } from './server/GameServer';

const title = (text: string) => `<font color="#a8551a" size="26"><b>${text}</b></font>`;
const notice = {
  content: [
    title('欢迎来到 Quorvale'),
    '这里是示例世界：任何账号都可以进入，角色保存在本机。',
    '',
    title('新手礼物'),
    '进入游戏后点击左上角的头像，再点击“礼包码”：',
    '　输入 <b>QUORVALE</b> 领取钻石',
    '　输入 <b>HELLO</b> 领取金币',
    '',
    title('旅途小贴士'),
    '点击左上角的头像，再点击打开的头像，可以更换头像与相框。',
    '网络中断时请稍候，游戏会自动恢复。',
    '',
    '祝您旅途愉快！',
  ].join('\n'),
  items: [],
};

export interface Call {
  method: string;
  /** Query parameters or form fields. */
  fields: URLSearchParams;
  /** URL of the request. */
  url: URL;
}
type Answer = (call: Call, game: GameServer) => object | null;

const routes: readonly (readonly [path: RegExp, method: string, answer: Answer])[] = [
  // No update is available, so the client continues with the login
  [/^\w+\/version_info\.php$/, 'POST', () => ({})],
  [/^client\/server_list\.php$/, 'GET', serverList],
  [/^client\/login_notice\.php$/, 'GET', loginNotice],
  // Reports of the client, which are ignored
  [/^client\/index_loss\.php$/, 'POST', () => null],
  [/^\w+\/pay_order_result\.php$/, 'POST', payResult],
  [/^\w+\/pay_order\.php$/, 'POST', payOrder],
];

/** Returns the notice. The client opens it automatically if `is_award` is false. */
function loginNotice({ fields }: Call, { world }: GameServer): object {
  const account = fields.get('username');
  return { ...notice, is_award: world.roles.some((role) => role.account === account) };
}

function serverList({ fields, url }: Call, { world }: GameServer): object {
  const port = Number(url.port);
  const address = { host: url.hostname, port: port || 80, ssl_port: port || 443 };
  const entries = servers.map((server) => ({ ...server, ...address }));
  const account = fields.get('username');
  // The client suggests the first entry, so the server on which the player was last comes first.
  const ownServers = world.roles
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
      { name: '我的服务器', list: ownServers },
      { name: '1-10服', list: entries },
    ],
  };
}

function payOrder({ fields }: Call, game: GameServer): object {
  const number = (name: string) => Number(fields.get(name));
  const role = game.world.roles.find(({ id, account }) => id === number('role_id') && account === fields.get('uid'));
  const created = role && order(game, role, number('type'), number('chargeId'), number('money'));
  return created ? { code: 0, message: created.id } : { code: 1, message: '该商品已售罄或已下架' };
}
/** Receives the result of a payment from `host.js` or from a mini-game client (`MiniGameSDK`). */
function payResult({ fields }: Call, game: GameServer): null {
  if (fields.get('result') === 'success') paid(game, fields.get('order_id') ?? '');
  return null;
}

/** Answers a request to the operator's HTTP API. Returns the body of the response, or undefined for an unknown path. */
export function answerCall(path: string, call: Call, game: GameServer): string | undefined {
  const route = routes.find(([pattern, method]) => pattern.test(path) && method === call.method);
  if (!route) return undefined;
  const answer = route[2](call, game);
  return answer ? JSON.stringify(answer) : '';
}
