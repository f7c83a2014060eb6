import { beforeEach, expect, it, vi } from 'vitest';
import { setValues } from '../../world/core/values';
import { Kick, kick } from '../../world/login/server';
import type { GameServer } from '../../world/server/GameServer';
import { MemorySocket } from '../../world/server/MemorySocket';
import { GameConst } from '../core/config/GameConst';
import { GameManager } from '../core/GameManager';
import type { MessageClass } from '../core/net/message';
import { ReportType, reports } from '../core/net/reports';
import { GREETING } from '../core/net/SocketManager_T';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleEvent } from '../core/role/RoleEvent';
import { SaveDataUtil } from '../core/save/SaveDataUtil';
import { AlertPanel } from '../core/ui/AlertPanel';
import { ViewId } from '../core/ViewId';
import { getTimer, network } from '../engine';
import { ByteArrayExtend_T } from '../framework/ByteArrayExtend_T';
import { EventFunManager } from '../framework/EventFunManager';
import { Manager_T } from '../framework/Manager_T';
import { type Game, isOpen, play } from '../testing/play';
import type { CreateRoleView } from './CreateRoleView';
import {
  LoginCheckNameCMD,
  LoginCMD,
  LoginRoleCreateCMD,
  LoginRoleListCMD,
  LoginRoleSelectCMD,
  RoleAttrListCMD,
} from './messages';
import type { ReconnectView } from './ReconnectView';

const SERVER = 10001;

let game: Game;
let server: GameServer;
const saveSettings = vi.fn();
const mockMap = {
  f_showMain: vi.fn(),
  f_showOnBattleBoss: vi.fn(),
  f_mapScene: { f_hide() {} },
  f_onLogin() {},
  f_isSceneType: () => false,
};

beforeEach(async () => {
  controls.register('map', () => mockMap as never);
  controls.register('$_config', () => ({ f_configSys: saveSettings }) as never);
  game = await play({ login: false });
  server = game.world;
  server.world.roles = [];
  mockMap.f_showMain.mockClear();
  saveSettings.mockClear();
});

const login = () => models.f_getLogin();
const role = () => models.$_role;
const home = () => models.f_getGame().$_home;
const isInGame = () => login().$_isLogin && !!home();
const logOut = () => controls.$_login.f_doLoginOut(false, false);

/** Does the same as the login screen when the player has chosen a server. */
function connect(account = 'anna'): void {
  Object.assign(login(), { $_clientName: account, $_loginBunch: 'S3CRET', $_serverId: SERVER });
  Manager_T.$_socket.f_close();
  Manager_T.$_socket.f_connect('game', 1);
}
/** Waits until the role creation is open. */
function awaitCreation(): void {
  game.runUntil(() => isOpen(ViewId.CREATE_ROLE), 'the role creation is open');
  game.run(300);
}
function create(name: string): void {
  game.part<CreateRoleView['$_input']>('$_input').f_text = name;
  game.tap('$_btnStart');
}
/** Creates a role and enters the game with it. Returns an object that counts the reconnections. */
function enter(account = 'anna'): { reconnects: number } {
  // New roles begin with a battle. Skip it.
  server.newRole(account, SERVER, account).values.f_checkPoint = 1;
  connect(account);
  game.runUntil(isInGame, 'the role is in the game');
  game.run(1500);
  const events = { reconnects: 0 };
  const { $_roleDispatcher } = models;
  EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_RECONNECT, () => events.reconnects++, $_roleDispatcher);
  return events;
}

it('a new player creates a role and enters the game', () => {
  const reported = vi.spyOn(reports, 'send');
  connect();
  awaitCreation();
  const view = Manager_T.$_view.f_getView(ViewId.CREATE_ROLE) as unknown as CreateRoleView;
  const suggested = view.$_input.f_text;
  expect([view.$_career, suggested.length > 1]).toEqual([2, true]);
  game.tap('$_icon1');
  expect([view.$_career, view.$_input.f_text === suggested]).toEqual([1, false]);
  create('云中鹤');
  game.runUntil(isInGame, 'the role is in the game');
  game.run(1500);

  expect(server.world.roles).toMatchObject([{ account: 'anna', server: SERVER, name: '云中鹤' }]);
  expect(role()).toMatchObject({ id: SERVER * 1e7 + 1, f_nickName: '云中鹤', $_career: 1, f_level: 1 });
  expect([isOpen(ViewId.CREATE_ROLE), game.text('$_name')]).toEqual([false, '云中鹤']);
  setValues(server, server.world.roles[0], { f_coin: 5e9, f_gold: 3 });
  game.run(100);
  expect([game.text('$_coin'), game.text('$_gold')]).toEqual(['50亿', '3']);

  const { $_socketSucToLogin, $_createBegin, $_createBgSuc, $_roleCreate, $_createView, $_createEenter } = ReportType;
  const { $_preloadLogin, $_preloadLoginEnd, $_Login } = ReportType;
  const entry = [$_preloadLogin, $_preloadLoginEnd, $_Login];
  const creation = [$_createBegin, $_createBgSuc, $_roleCreate, $_createView, $_createEenter];
  expect(reported.mock.calls.map(([type]) => type)).toEqual([$_socketSucToLogin, ...creation, ...entry]);
});

it('enters the game with the first role of a returning player', () => {
  const [first] = ['甲', '乙'].map((name) => server.newRole('anna', SERVER, name));
  server.newRole('anna', SERVER + 1, '丙');
  server.newRole('bert', SERVER, '丁');
  connect();
  game.runUntil(isInGame, 'the role is in the game');
  expect([role()?.id, login().$_roleInfos.length]).toEqual([first.id, 2]);
  expect(server.received(LoginRoleSelectCMD)).toEqual([{ $_roleID: first.id, $_curIsReConnect: 0, $_extra: '' }]);
});

it('the player can try another name after a refusal', () => {
  server.newRole('bert', SERVER, '云中鹤');
  connect();
  awaitCreation();
  for (const name of ['云中鹤', '', '<b>']) create(name);
  expect(game.toasts()).toEqual(['该名字已被使用', '名字须为1至5个字', '名字含有不能使用的字符']);
  expect(game.text('$_input')).toBe('<b>');
  create('燕归来');
  // Simulate a second tap. The server refuses the name, because the new role already has it. The player must not see
  // this refusal.
  controls.$_login.f_loginRoleCreate('燕归来', 1);
  game.runUntil(isInGame, 'the role is in the game');
  game.run(100);
  expect([role()?.f_nickName, game.toasts()]).toEqual(['燕归来', []]);
});

it('returns to the login screen if the server accepts no new roles', () => {
  server.answerSession(LoginRoleCreateCMD, () => ({ $_result: 5, id: 0 }));
  connect();
  awaitCreation();
  create('甲');
  game.run(300);
  expect(isOpen(ViewId.CREATE_ROLE)).toBe(false);
  expect(isOpen(ViewId.LOGIN)).toBe(true);
  expect(server.sessions.size).toBe(0);
  expect(game.toasts()).toHaveLength(1);
});

it('a suggested name does not replace the name that the player has entered', () => {
  connect();
  awaitCreation();
  const [session] = server.sessions;
  const afterSuggestion = (name: string) => {
    session.push(LoginCheckNameCMD, { $_result: 0, $_name: name });
    game.run(100);
    return game.text('$_input');
  };
  expect(afterSuggestion('甲')).toBe('甲');
  game.type('$_input', '云中鹤');
  game.tap('$_icon2');
  expect(afterSuggestion('乙')).toBe('云中鹤');
  game.tap('$_dice');
  expect(afterSuggestion('丙')).toBe('丙');
});

it('does not open the role creation if the player has left the server while the background was loading', () => {
  const { $_login } = controls;
  const loaded = vi.spyOn($_login, 'f_loadBgComplete').mockReturnValue();
  connect();
  game.runUntil(() => loaded.mock.calls.length > 0, 'the background has been loaded');
  loaded.mockRestore();
  server.newRole('bert', SERVER, '甲');
  connect('bert');
  game.runUntil(() => isOpen(ViewId.PRELOAD), 'the preload screen is open');
  $_login.f_loadBgComplete();
  expect(isOpen(ViewId.CREATE_ROLE)).toBe(false);
  logOut();
  $_login.f_loadBgComplete();
  expect([isOpen(ViewId.CREATE_ROLE), isOpen(ViewId.LOGIN)]).toEqual([false, true]);
});

it('opens the role creation after four failed attempts to create a role automatically', () => {
  GameConst.$_minGame_autoCreate = true;
  server.answerSession(LoginRoleCreateCMD, () => ({ $_result: 1, id: 0 }));
  connect();
  awaitCreation();
  expect(server.received(LoginRoleCreateCMD)).toHaveLength(4);
  expect([game.toasts(), GameConst.$_minGame_autoCreate]).toEqual([[], false]);
});

/** Intercepts everything that the client sends. Data is lost unless `pass` is called. */
function onSend(change: (data: ArrayBuffer, pass: () => void) => void): void {
  network.openSocket = () => {
    const socket = new MemorySocket(server);
    const send = socket.send.bind(socket);
    socket.send = (data) => change(data, () => send(data));
    return socket;
  };
}

it.each([
  ['the login', LoginCMD],
  ['the request for the role list', LoginRoleListCMD],
  ['the creation of a role', LoginRoleCreateCMD],
  ['the selection of the role', LoginRoleSelectCMD],
])('enters the game even if the connection is lost during %s', (_what, { protocol }) => {
  for (const lost of ['request', 'answer']) {
    let hasDropped = false;
    onSend((data, pass) => {
      const isMatch = !hasDropped && new DataView(data).getInt16(2) === protocol;
      if (!isMatch || lost === 'answer') pass();
      if (isMatch) server.drop();
      hasDropped ||= isMatch;
    });
    const name = lost.slice(0, 5);
    connect(lost);
    awaitCreation();
    create(name);
    game.run(2000);
    // If the request to create the role was lost, the player must tap again. The name is still in the input field.
    const mustRepeat = isOpen(ViewId.CREATE_ROLE);
    if (mustRepeat) {
      expect(protocol).toBe(LoginRoleCreateCMD.protocol);
      expect(lost).toBe('request');
      expect(game.text('$_input')).toBe(name);
      game.tap('$_btnStart');
    }
    game.runUntil(isInGame, 'the role is in the game');
    expect([hasDropped, role()?.f_nickName]).toEqual([true, name]);
    logOut();
  }
  expect(server.world.roles).toHaveLength(2);
});

it('enters the game even if the connection is lost while files are loading', () => {
  server.newRole('anna', SERVER, '甲');
  connect();
  game.runUntil(() => isOpen(ViewId.PRELOAD), 'the preload screen is open');
  server.drop();
  game.runUntil(isInGame, 'the role is in the game');
  game.run(3000);
  expect(isInGame()).toBe(true);
  expect(isOpen(ViewId.PRELOAD)).toBe(false);
  expect(isOpen(ViewId.LOGIN)).toBe(false);
  expect(server.sessions.size).toBe(1);
});

it('does not reconnect while the data of the role is arriving slowly', () => {
  server.newRole('anna', SERVER, '甲');
  connect();
  game.runUntil(() => isOpen(ViewId.PRELOAD), 'the preload screen is open');
  const [{ line }] = server.sessions;
  const send = line.send.bind(line);
  const release = game.server.hold();
  const { protocol } = RoleAttrListCMD;
  for (let i = 0; i < 5; i++) {
    send(Uint8Array.of(0, 2, protocol >> 8, protocol & 255, 0, 0).buffer);
    game.run(7000);
  }
  expect([isInGame(), server.received(LoginRoleSelectCMD).length]).toEqual([false, 1]);
  release();
  expect(isInGame()).toBe(true);
  expect(server.received(LoginCMD)).toHaveLength(1);
  expect(game.toasts()).toEqual([]);
});

it.each([
  ['city', 1, 1000],
  ['first battle', 0, 1300],
])('the preload screen closes after the role has entered the %s', (_, checkPoint, expected) => {
  server.newRole('anna', SERVER, '甲').values.f_checkPoint = checkPoint;
  connect();
  game.runUntil(isInGame, 'the role is in the game');
  const enteredAt = getTimer();
  game.runUntil(() => !isOpen(ViewId.PRELOAD), 'the preload screen has closed');
  expect(Math.abs(getTimer() - enteredAt - expected)).toBeLessThan(100);
});

it('enters the game as soon as an unresponsive server answers', () => {
  server.newRole('anna', SERVER, '甲');
  let isSilent = true;
  onSend((_data, pass) => {
    if (!isSilent) pass();
  });
  connect();
  game.run(25_000);
  expect([isInGame(), isOpen(ViewId.RECONNECT)]).toEqual([false, false]);
  server.drop();
  isSilent = false;
  game.run(3000);
  expect(isInGame()).toBe(true);
});

it.each([1, 5, 9.5])(
  'continues with the same role and home screen after %f seconds without a connection',
  (seconds) => {
    const events = enter();
    const before = [home(), role()];
    server.isOpen = false;
    server.drop();
    game.run(seconds * 1000);
    const view = Manager_T.$_view.f_getView(ViewId.RECONNECT) as unknown as ReconnectView | undefined;
    expect([!!view, !!view?.$_tipsGroup.visible]).toEqual([seconds > 1, false]);
    server.isOpen = true;
    game.run(3000);
    expect(isInGame()).toBe(true);
    expect(isOpen(ViewId.RECONNECT)).toBe(false);
    expect(events.reconnects).toBe(1);
    expect([home(), role()]).toEqual(before);
    expect(mockMap.f_showMain.mock.calls).toEqual([[true], [true]]);
    expect(server.received(LoginRoleSelectCMD).map((ask) => ask.$_curIsReConnect)).toEqual([0, 1]);
  },
);

it('continues loading a battle after a reconnection, but not after a logout', () => {
  enter();
  const slow = vi.spyOn(Manager_T.$_loader, 'f_loadBatch').mockReturnValue(null as never);
  const begin = vi.fn();
  GameManager.$_preload.f_preloadBattle(begin, null, null);
  slow.mockRestore();
  server.drop();
  game.run(5000);
  expect([isInGame(), isOpen(ViewId.PRELOAD)]).toEqual([true, true]);

  logOut();
  enter('bert');
  GameManager.$_preload.f_preloadBattle(begin, null, null);
  game.run(2000);
  expect(begin).toHaveBeenCalledOnce();
});

it('the reconnect screen leads back to the login screen', () => {
  enter();
  AlertPanel.f_show('?');
  server.isOpen = false;
  server.drop();
  game.run(15_000);
  const show = vi.spyOn(Manager_T.$_view, 'f_show');
  game.tap('$_leftBtn');
  expect(show.mock.lastCall?.slice(0, 2)).toEqual([ViewId.LOGIN, [false]]);
  expect([login().$_isLogin, login().$_reconnectServer]).toEqual([false, true]);
  expect(role()).toBeNull();
  expect(home()).toBeNull();
  expect(isOpen(ViewId.RECONNECT)).toBe(false);
  expect(AlertPanel.$_alert).toBeNull();
  server.isOpen = true;
  game.toasts();
  game.run(3000);
  expect([server.sessions.size, game.toasts()]).toEqual([0, []]);
  expect([enter('bert').reconnects, role()?.f_nickName]).toEqual([0, 'bert']);
});

it('the player can log in again after his login has expired', () => {
  const alert = vi.fn();
  vi.stubGlobal('alert', alert);
  enter();
  server.answerSession(LoginCMD, () => ({ $_result: 2 }));
  server.drop();
  game.run(2000);
  expect(login().$_isLogin).toBe(false);
  expect(isOpen(ViewId.LOGIN)).toBe(true);
  expect(server.sessions.size).toBe(0);
  connect();
  game.run(2000);
  expect(alert.mock.calls.flat()).toEqual(['登录验证失败，请重新登录', '登录验证失败，请重新登录']);

  server.answerSession(LoginCMD, (session, { $_account }) => {
    session.account = $_account;
    return { $_result: 0 };
  });
  const events = enter('bert');
  server.drop();
  game.run(3000);
  expect([isInGame(), events.reconnects]).toEqual([true, 1]);
});

it('does not reconnect after a kick, but shows its reason', () => {
  enter();
  const alert = vi.spyOn(AlertPanel, 'f_show');
  const [session] = server.sessions;
  kick(server, session, Kick.BANNED);
  game.run(100);
  server.drop();
  game.run(100);
  controls.$_login.f_crossTime();
  game.run(20_000);
  expect(alert.mock.lastCall?.[0]).toBe('您的账号已被封停');
  expect([server.sessions.size, isOpen(ViewId.RECONNECT)]).toEqual([0, false]);
});

it.each([
  [
    'files are loading',
    ViewId.PRELOAD,
    () => {
      vi.spyOn(Manager_T.$_loader, 'f_loadBatch').mockReturnValue(null as never);
      GameManager.$_preload.f_preloadBattle(vi.fn(), null, null);
    },
  ],
  [
    'the client is reconnecting',
    ViewId.RECONNECT,
    () => {
      server.isOpen = false;
      server.drop();
    },
  ],
])('shows the reason of a kick even while %s', (_while, cover, begin) => {
  enter();
  const restart = vi.spyOn(controls.$_login, 'f_restartGame').mockReturnValue(undefined);
  begin();
  game.run(3000);
  expect(isOpen(cover)).toBe(true);
  server.answerSession(LoginCMD, (session) => {
    kick(server, session, Kick.BANNED);
    return { $_result: 1 };
  });
  server.isOpen = true;
  for (const session of server.sessions) kick(server, session, Kick.BANNED);
  game.run(3000);
  game.tap('$_btnSureBgImg');
  expect([isOpen(ViewId.RECONNECT), restart.mock.calls.length]).toEqual([false, 1]);
});

it('does not reconnect if the player logs in on another device', () => {
  enter();
  const alert = vi.spyOn(AlertPanel, 'f_show');
  const device = server.accept({ send() {}, close() {} });
  let verify = 0;
  const ask = <A extends object>({ ask, protocol }: MessageClass<A, object>, values: Partial<A>) => {
    const body = new ByteArrayExtend_T();
    ask.write(body, Object.assign(ask.zero(), values));
    const frame = new ByteArrayExtend_T();
    frame.writeShort(body.length);
    frame.writeShort(protocol);
    frame.writeByte(verify++);
    frame.writeBytes(body);
    device.receive(new Uint8Array(frame.f_buffer));
  };
  device.receive(new TextEncoder().encode(GREETING));
  ask(LoginCMD, { $_account: 'anna' });
  ask(LoginRoleSelectCMD, { $_roleID: role()?.id });
  game.run(20_000);
  expect(alert.mock.lastCall?.[0]).toBe('您的账号在其他地方登录');
  expect([...server.sessions].map((session) => session.role?.account)).toEqual(['anna']);
});

it('keeps the settings of roles separate', () => {
  enter();
  GameManager.$_save.f_parseCMD('1001,0.5;');
  GameManager.$_save.put(SaveDataUtil.$_FIGHT_SPEED, 3);
  logOut();
  enter('bert');
  GameManager.$_save.put(SaveDataUtil.$_QUICK_GUIDE, 1);
  game.run();
  expect(saveSettings.mock.calls).toEqual([['1001,0.5;1004,3;'], ['1018,1;']]);
});

it('never shows the login signature in logs, reports or web requests', () => {
  const output: unknown[] = [];
  for (const method of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation((...line) => void output.push(line));
  }
  vi.spyOn(reports, 'send').mockImplementation((...report) => void output.push(report));
  const { answer } = network;
  network.answer = (url, options) => {
    output.push(url, options);
    return answer?.(url, options) ?? null;
  };
  Object.assign(Manager_T.$_log, { $_CAN_TRACE_DEBUG: true, $_CAN_TRACE_INFO: true });
  enter();
  expect(server.received(LoginCMD)[0].$_loginBunch).toBe('S3CRET');
  expect(output.length).toBeGreaterThan(5);
  expect(JSON.stringify(output)).not.toContain('S3CRET');
});
