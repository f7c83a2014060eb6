import { expect, it } from 'vitest';
import { open } from '../core/links/open';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { BaseControl_T } from '../framework/BaseControl_T';
import { BaseModel_T } from '../framework/BaseModel_T';
import { Manager_T } from '../framework/Manager_T';
import type { GongXiHuoDe } from '../items/gains/views/GongXiHuoDe';
import { type Game, isOpen, play } from '../testing/play';

/** Fields that are kept at logout, or set again when a role enters the game. */
const LASTING = [
  /^LoginModel\.(sys|\$_(clientName|loginBunch|serverList|serverTimeInfo|attrVer))$/,
  /^(LoginControl|SceneModel|SoundControl|MapControl)\./,
  /^IconModel\.\$_icon(Back)?Base$/,
  /^ConfigModel\.\$_(sound|effect)/,
  /^ShareModel\.\$_bDingyue$/,
  // The server sends them again before any screen shows them.
  /^GbossModel\.\$_(paimaiLv|baozangCount|isOpening)$/,
  // The model begins its sample journey again.
  /^GTradeModel\.\$_timeRunStart$/,
];

/** Formats a value as text, two levels deep. */
function format(value: unknown, depth = 2): string {
  if (value === null || typeof value !== 'object') return typeof value === 'function' ? 'function' : String(value);
  const parts = value instanceof Map || value instanceof Set ? [...value] : Object.entries(value);
  return `${value.constructor?.name} ${depth ? parts.map((part) => format(part, depth - 1)) : parts.length}`;
}
function state(): Record<string, string> {
  const owners = [...BaseModel_T.$_dic, ...BaseControl_T.$_dic];
  const fields = owners.flatMap((o) =>
    Object.entries(o).map(([name, v]) => [`${o.constructor.name}.${name}`, format(v)]),
  );
  return Object.fromEntries(fields.filter(([name]) => !LASTING.some((pattern) => pattern.test(name))));
}
/**
 * Lets the account's role enter the game and log out. Returns the state of all models and controls before and after the
 * logout.
 */
function enterAndLogOut(
  game: Game,
  account: string,
): { inGame: Record<string, string>; afterLogout: Record<string, string> } {
  const { f_getLogin } = models;
  Object.assign(f_getLogin(), { $_clientName: account, $_serverId: game.role.server });
  Manager_T.$_socket.f_connect('world', 1);
  game.runUntil(() => f_getLogin().$_isLogin, `${account} is in the game`);
  game.run(3000);
  const inGame = state();
  controls.$_login.f_doLoginOut(false, false);
  return { inGame, afterLogout: state() };
}

it('a logout leaves no data of the role behind', async () => {
  const game = await play({ login: false });
  const newRole = enterAndLogOut(game, game.role.account);
  const richRole = enterAndLogOut(game, 'all');
  const differing = Object.keys(richRole.inGame).filter((name) => richRole.inGame[name] !== newRole.inGame[name]);
  expect(differing.length).toBeGreaterThan(30);
  expect(richRole.afterLogout).toEqual(newRole.afterLogout);
});

it('a logout also closes a screen that opens because another one closes', async () => {
  const game = await play({ level: 30 });
  game.open<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE).f_closed = () => open(ViewId.BAG);
  controls.$_login.f_doLoginOut(false, false);
  expect([isOpen(ViewId.BAG), isOpen(ViewId.LOGIN)]).toEqual([false, true]);
});
