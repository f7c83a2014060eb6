/*
 * Plays the login screen against a simulated world and checks what the player sees, what is
 * reported and when a connection is opened. start() boots the game and wraps the network's answer,
 * so that a test can replace the server list through serverList, and reopen() makes the login
 * screen request it again. Time passes for the game only through its run methods, which is how the
 * tests cover retries and timeouts.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { ReportType, reports } from '../../core/net/reports';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { deviceStore, EventType, type Label, network, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { type Game, type PlayOptions, play } from '../../testing/play';
import { LoginCMD } from '../messages';
import { readServerList } from './answers';
import type { LoginView } from './LoginView';

const report = vi.fn();
let game: Game;
const view = () => Manager_T.$_view.f_getView(ViewId.LOGIN) as unknown as LoginView;
const isOpen = (id: number) => Manager_T.$_view.f_isOpenning(id);
/**
 * Each result is a full argument list: the type comes first, the reported fields second.
 */
const reportsOf = (type: number) => report.mock.calls.filter(([sent]) => sent === type);

/** Response to the server list request, or null to use that of the sample world. An empty string means no response. */
let serverList: string | null;

async function start(options: PlayOptions = {}): Promise<void> {
  game = await play({ login: false, ...options });
  const world = network.answer;
  network.answer = (url, request) => {
    // serverList is read at every request, so a test can change the response while the game is
    // running.
    if (!url.includes('server_list') || serverList === null) return world?.(url, request) ?? null;
    return serverList ? (new TextEncoder().encode(serverList).buffer as ArrayBuffer) : null;
  };
}
/** Reopens the login screen, which requests the server list again. */
function reopen(): void {
  game.close(ViewId.LOGIN);
  open(ViewId.LOGIN, false);
}
const server = (name: string, serverID: number, more = {}) => ({
  name,
  serverID,
  host: 'game',
  port: 1,
  state: 4,
  ...more,
});
/**
 * Names the groups by their index. The message is the text that the toasts are compared with
 * below.
 */
const listOf = (...groups: object[][]) =>
  JSON.stringify({ msg: '维护中', items: groups.map((list, i) => ({ name: `${i}`, list })) });

beforeEach(() => {
  // A username left by an earlier test would turn a new player into a returning one.
  deviceStore.clear();
  serverList = null;
  report.mockClear();
  vi.spyOn(reports, 'send').mockImplementation(report);
});

it('lets a new player create a role on the server that he has chosen', async () => {
  await start();
  game.run();
  expect([game.text('$_noticeLabel').split('\n')[0], game.text('$_txtServer')]).toEqual([
    '欢迎来到 Quorvale',
    '晨曦之地',
  ]);
  game.tap('$_closeNoticeBtn');
  game.type('$_inputClient', 'anna');
  game.tap('$_serverBack');
  // Index 1 picks the second server of the group, not the preselected one.
  game.tap('$_txtServer', 1);
  expect([isOpen(ViewId.SERVER_SELECT), game.text('$_txtServer')]).toEqual([false, '银月森林']);
  game.tap('$_btnEnter');
  game.runUntil(() => isOpen(ViewId.CREATE_ROLE), 'the role creation is open');
  expect(models.f_getLogin()).toMatchObject({ $_clientName: 'anna', $_serverId: 10002 });
  expect(deviceStore.get('username')).toBe('anna');
});

it('further taps on the enter button do not restart a slow login', async () => {
  await start();
  game.run();
  game.tap('$_closeNoticeBtn');
  // The mock never connects, so the login stays pending, and the number of calls tells how many
  // logins were really started.
  const connect = vi.spyOn(Manager_T.$_socket, 'f_connect').mockImplementation(() => {});
  const enter = () => {
    // Three taps per call: a total that grows by one means that two of them were ignored.
    for (let i = 0; i < 3; i++) view().f_isEnter();
    return connect.mock.calls.length;
  };
  expect(enter()).toBe(1);
  // A login as another account starts immediately, and so does one that the player has interrupted.
  game.type('$_inputClient', 'anna');
  expect(enter()).toBe(2);
  view().f_chooseServer();
  expect(enter()).toBe(3);
  // By now the pending login has expired, so the next tap may connect again.
  game.run(16_000);
  expect(enter()).toBe(4);
});

it('after a logout, a tap on the enter button opens the login of the channel exactly once', async () => {
  await start();
  game.run();
  game.close(ViewId.LOGIN);
  // Without an account name and automatic login, the enter button has to ask the platform for an
  // account.
  Object.assign(models.f_getLogin(), { $_clientName: '', $_autoLoginSDK: false });
  const logIn = vi.spyOn(GameManager.$_platform, 'f_login').mockImplementation(() => {});
  open(ViewId.LOGIN, true);
  game.run();
  game.tap('$_btnEnter');
  expect(logIn.mock.calls).toEqual([[true]]);
});

it('shows the server and the role of a returning player', async () => {
  deviceStore.set('username', 'tester');
  await start();
  game.run();
  expect(game.text('$_txtServer')).toBe('龙眠山谷');
  game.tap('$_serverBack');
  // A server with a role shows its name in $_txtServer1 and leaves $_txtServer empty.
  expect([game.text('$_txtServer1'), game.text('$_txtName'), game.text('$_txtLevel')]).toEqual([
    '龙眠山谷',
    '测试',
    '等级 1',
  ]);
});

describe('the server list', () => {
  const own = server('own', 1);
  const first = server('first', 2);
  const named = server('named', 3);
  // The first group holds the servers with a role, so an empty first array stands for an account
  // without roles. A server named in the settings wins even over one with a role.
  it.each([
    ['the first server with a role', undefined, [[own], [first, named]], 'own'],
    ['the first server in the list', undefined, [[], [first, named]], 'first'],
    ['the server named in the settings', 'named', [[own], [first], [named]], 'named'],
    ['a server with a role if the server named in the settings is not in the list', 'gone', [[own], [first]], 'own'],
    ['nothing if the list is empty', undefined, [[], []], ''],
  ])('preselects %s', async (_what, defSrvName, groups, chosen) => {
    serverList = listOf(...groups);
    await start({ settings: { defSrvName } });
    reopen();
    game.run(300);
    expect(view().$_txtServer.text).toBe(chosen);
  });

  // None of these gives a list with at least one group. Two empty groups do count as a list, as
  // the last row of the table above shows, and are not requested again.
  it.each(['', '{', 'null', '[]', '{"items":{}}', '{"items":[]}'])(
    'is requested again if the response is "%s"',
    async (answer) => {
      await start();
      report.mockClear();
      serverList = answer;
      reopen();
      // The second request is out within 1900 ms, sooner than the two seconds that pass while a
      // request is still unanswered.
      game.run(1900);
      expect([reportsOf(ReportType.$_getServerLis).length, game.toasts()]).toEqual([2, []]);
      expect(view().$_layoutGroup.visible).toBe(false);
      // The sample world answers from here on, so the next retry succeeds.
      serverList = null;
      game.run(3000);
      expect(view().$_txtServer.text).toBe('晨曦之地');
    },
  );

  it('may contain numbers as strings, and empty groups', () => {
    // The null group becomes an unnamed group without servers, because Object(null) is an empty
    // object. The port "80" becomes the number 80, and the missing state becomes 0.
    const list = readServerList('{"items":[null,{"name":5,"list":[{"serverID":"2","host":"h","port":"80"}]}]}');
    expect(list?.items).toMatchObject([
      { name: '', list: [] },
      { name: '5', list: [{ serverID: 2, port: 80, state: 0 }] },
    ]);
  });

  it('is requested every two seconds until the first response arrives', async () => {
    await start();
    report.mockClear();
    const answers: ((answer: Response) => void)[] = [];
    const { answer, fetch } = network;
    network.answer = null;
    // Keeps each server list request open until the test resolves it, so that responses can arrive
    // late and out of order. Requests for other addresses never finish.
    network.fetch = (url) => new Promise((done) => (url.includes('server_list') ? answers.push(done) : null));
    reopen();
    game.run(6500);
    // Requests go out after 0, 2, 4 and 6 seconds, so 6500 ms give four, numbered from 1.
    expect(reportsOf(ReportType.$_getServerLis).map(([, fields]) => fields.times)).toEqual([1, 2, 3, 4]);
    // The newest request fails first. The late response to the oldest one must still be accepted.
    answers[3](new Response('', { status: 500 }));
    // Fetch responses are handled in promises, so the test polls instead of advancing the game.
    await expect.poll(() => reportsOf(ReportType.$_getServerListErr).length).toBe(1);
    answers[0](new Response(listOf([], [server('late', 7)])));
    await expect.poll(() => view().$_txtServer.text).toBe('late');
    game.run(5000);
    // Another 5000 ms would have room for two more requests if the timer were still running.
    expect(answers).toHaveLength(4);
    Object.assign(network, { answer, fetch });
  });

  it('is not requested twice if the player taps the enter button before it has arrived', async () => {
    await start();
    report.mockClear();
    reopen();
    view().f_isEnter();
    game.run(300);
    expect([reportsOf(ReportType.$_getServerLis).length, game.toasts()]).toEqual([1, []]);
    expect([view().$_txtServer.text, isOpen(ViewId.SERVER_NOTICE)]).toEqual(['晨曦之地', true]);
  });

  it('no longer shows its loading indicator when the login screen has closed', async () => {
    await start();
    // Without a response the list stays outstanding, which keeps the indicator on the stage.
    serverList = '';
    reopen();
    game.run();
    const spinner = ViewLoading_T.f_getInstance().$_layer;
    expect(spinner.stage).toBe(stage);
    game.close(ViewId.LOGIN);
    expect(spinner.stage).toBeNull();
  });

  it('shows its message when the player taps the enter button although there are no servers', async () => {
    // Both groups are empty but present, so the response is parsed and its message is available.
    serverList = listOf([], []);
    await start();
    reopen();
    game.run(300);
    game.close(ViewId.SERVER_NOTICE);
    game.tap('$_btnEnter');
    expect(game.toasts()).toEqual(['维护中']);
  });

  it('shows the message of a closed server, and reports the server', async () => {
    // The markup in the name must appear literally in the label and reach the report and the model
    // unchanged.
    const name = "<a href='event:x'>S1</a>";
    serverList = listOf([], [server(name, 1, { state: -1 })]);
    await start();
    reopen();
    game.run(300);
    game.close(ViewId.SERVER_NOTICE);
    const connect = vi.spyOn(Manager_T.$_socket, 'f_connect');
    game.tap('$_btnEnter');
    expect(game.text('$_txtServer')).toBe(name);
    expect(game.toasts()).toEqual(['维护中']);
    expect(reportsOf(ReportType.$_serverClose)[0][1]).toMatchObject({ name, serverID: 1 });
    // The closed server is still stored as the chosen one. Only the connection is withheld.
    expect(models.f_getLogin()).toMatchObject({ $_serverId: 1, $_serverName: name });
    expect(connect).not.toHaveBeenCalled();
  });
});

it('stops connecting to a server when the player chooses another one', async () => {
  serverList = listOf([], [server('silent', 1), server('closed', 2, { state: -1 })]);
  await start();
  reopen();
  game.run(300);
  game.close(ViewId.SERVER_NOTICE);
  const spinner = ViewLoading_T.f_getInstance().$_layer;
  // While the world is closed, the first connection attempt stays pending.
  game.world.isOpen = false;
  game.tap('$_btnEnter');
  expect(spinner.stage).toBe(stage);
  game.tap('$_serverBack');
  game.tap('$_txtServer', 1);
  game.tap('$_btnEnter');
  // An attempt that was still alive could now succeed. No session after 20 seconds shows that
  // choosing another server has ended it.
  game.world.isOpen = true;
  game.run(20_000);
  expect(game.world.sessions.size).toBe(0);
  expect(spinner.stage).toBeNull();
  expect(game.toasts()).toEqual(['维护中']);
});

it.each([
  ['refuses the account', 1],
  ['does not respond', undefined],
])('the player can choose another server if the first one %s', async (_what, $_result) => {
  await start();
  game.run();
  game.tap('$_closeNoticeBtn');
  // A result of 1 refuses the login, and undefined leaves the request unanswered.
  game.world.answerSession(LoginCMD, () => ($_result ? { $_result } : undefined));
  game.tap('$_btnEnter');
  game.run(3000);
  // A refusal has already ended the session, while an unanswered login still holds its one
  // session.
  expect([game.toasts(), game.world.sessions.size]).toEqual([[], $_result ? 0 : 1]);
  game.tap('$_btn0Back');
  game.tap('$_closeNoticeBtn');
  game.tap('$_serverBack');
  expect([isOpen(ViewId.SERVER_SELECT), game.world.sessions.size]).toEqual([true, 0]);
  game.run(20_000);
  // Still a single login request and no toast: the abandoned login neither retries nor reports a
  // late timeout.
  expect([game.toasts(), game.world.received(LoginCMD).length]).toEqual([[], 1]);
});

it('on the channel Pelask, the player must accept the terms before he can enter', async () => {
  await start({ settings: { platform: 'pelask' } });
  game.run();
  game.tap('$_closeNoticeBtn');
  const connect = vi.spyOn(Manager_T.$_socket, 'f_connect').mockReturnValue();
  game.tap('$_btnEnter');
  expect([connect.mock.calls.length, view().$_gou.source]).toEqual([0, 'comN1_select_off_png']);
  // Confirms the terms. This ticks the box but does not log in, which takes another tap on the
  // enter button.
  game.tap('$_btn1Back');
  expect([connect.mock.calls.length, view().$_gou.source]).toEqual([0, 'comN1_select_on_png']);
  for (const [link, title] of [
    ['1|301', '用户协议'],
    ['1|302', '隐私政策'],
  ]) {
    game.part<Label>('$_des').emit(EventType.LINK, link);
    // The title is written in a later draw, so the game must run before it is read.
    game.run(100);
    expect(game.text('$_title')).toBe(title);
    game.tap('$_button');
  }
  game.tap('$_btnEnter');
  expect(connect).toHaveBeenCalledOnce();
});
