import { expect, it } from 'vitest';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { BaseControl_T } from '../framework/BaseControl_T';
import { BaseModel_T } from '../framework/BaseModel_T';
import { Manager_T } from '../framework/Manager_T';
import { type Game, play } from '../testing/play';

/** Fields that are kept at logout or set again at each entry. */
const LASTING = [
  /^LoginModel\.(sys|\$_(clientName|loginBunch|serverList|serverTimeInfo|attrVer))$/,
  /^(LoginControl|SceneModel|SoundControl|MapControl)\./,
  /^IconModel\.\$_icon(Back)?Base$/,
  /^ConfigModel\.\$_(sound|effect)/,
  // Start time of the caravan in the sample data
  /^GTradeModel\.\$_timeRunStart$/,
  /^ShareModel\.\$_bDingyue$/,
];

/** Formats a value as text, two levels deep. */
function tell(value: unknown, depth = 2): string {
  if (value === null || typeof value !== 'object') return typeof value === 'function' ? 'function' : String(value);
  const parts = value instanceof Map || value instanceof Set ? [...value] : Object.entries(value);
  return `${value.constructor?.name} ${depth ? parts.map((part) => tell(part, depth - 1)) : parts.length}`;
}
function state(): Record<string, string> {
  const owners = [...BaseModel_T.$_dic, ...BaseControl_T.$_dic];
  const fields = owners.flatMap((o) =>
    Object.entries(o).map(([name, v]) => [`${o.constructor.name}.${name}`, tell(v)]),
  );
  return Object.fromEntries(fields.filter(([name]) => !LASTING.some((pattern) => pattern.test(name))));
}
/** State of all models and controls while the account's role is in the game, and after its logout. */
function visit(game: Game, account: string): { inside: Record<string, string>; left: Record<string, string> } {
  const { f_getLogin } = models;
  Object.assign(f_getLogin(), { $_clientName: account, $_serverId: game.role.server });
  Manager_T.$_socket.f_connect('world', 1);
  game.runUntil(() => f_getLogin().$_isLogin, `${account} is in the game`);
  game.run(3000);
  const inside = state();
  controls.$_login.f_doLoginOut(false, false);
  return { inside, left: state() };
}

it('a logout leaves no data of the role behind', async () => {
  const game = await play({ login: false });
  const young = visit(game, game.role.account);
  const rich = visit(game, 'all');
  const own = Object.keys(rich.inside).filter((name) => rich.inside[name] !== young.inside[name]);
  expect(own.length).toBeGreaterThan(30);
  expect(rich.left).toEqual(young.left);
});
