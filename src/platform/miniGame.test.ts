import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { debugMessages } from '../core/console/WXDebugView';
import { GameManager } from '../core/GameManager';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { frames } from '../framework/fixture';
import { type Answers, logged, login, mockLibrary, openChannel, purchase, sent } from './fixture';
import type { LoginRecord } from './MiniGamePlatform';
import { ShareInfo } from './share/ShareInfo';
import { WxConfig } from './WxConfig';

type Fun = (...args: unknown[]) => unknown;
type Modal = { content: string; success(answer: object): void };

/** The handlers that the game has registered at the platform. */
let on: Record<string, Fun>;
let modals: Modal[];
let query: Record<string, string>;
let answers: Answers;
let record: LoginRecord;

beforeEach(() => {
  on = {};
  modals = [];
  query = {};
  answers = {};
  record = {};
  debugMessages.length = 0;
  const listen = (name: string) => (fun: Fun) => {
    on[name] = fun;
  };
  const note = (name: string) => (arg?: object) => void sent.push(`${name} ${JSON.stringify(arg)}`);
  const updates = {
    onCheckForUpdate: listen('check'),
    onUpdateReady: listen('ready'),
    onUpdateFailed: listen('failed'),
    applyUpdate: note('applyUpdate'),
  };
  const platform = {
    onShow: listen('show'),
    onHide: listen('hide'),
    onTouchEnd: listen('touch'),
    offTouchEnd: (fun: Fun) => {
      if (on.touch === fun) delete on.touch;
    },
    showShareMenu() {},
    onShareAppMessage: listen('menu'),
    shareAppMessage: note('share'),
    showModal: (modal: Modal) => modals.push(modal),
    exitMiniProgram: note('exit'),
    getUpdateManager: () => updates,
    getLaunchOptionsSync: () => ({ query }),
    requestSubscribeMessage: (request: Record<string, Fun>) => request.success(answers.subscribe),
  };
  const kit = mockLibrary(answers);
  const globals = {
    wx: platform,
    qq: platform,
    wxTvSdk: kit,
    qqTvSdk: kit,
    wxTvSdkLogin: record,
    qqTvSdkLogin: record,
  };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function start(channel = 'wxgame') {
  const platform = openChannel(channel);
  vi.spyOn(GameManager, 'f_onPause').mockReturnValue();
  vi.spyOn(GameManager, 'f_onResume').mockReturnValue();
  models.register('f_getshare', () => ({ $_canShare: false }) as never);
  const share = { f_shareInfo() {}, f_postDingyueIds: (ids: string[]) => sent.push(`accepted ${ids}`) };
  controls.register('$_share', () => share as never);
  const ready = vi.fn();
  platform.f_init(ready);
  sent.length = 0;
  return { platform, ready };
}
/** Type and text of each report. */
function reported(): string[][] {
  const forms = sent.filter((line) => line.startsWith('post')).map((line) => new URLSearchParams(line.split(' ')[2]));
  return forms.map((form) => [form.get('type') ?? '', form.get('sys_ver') ?? '']);
}

it('repeats the login until the channel returns an account', () => {
  answers.login = { userid: 'undefined', sign: 'S3CRET' };
  const { platform } = start();
  // Two failed logins cause only one retry, so there are three reports.
  for (let i = 0; i < 2; i++) platform.f_login(true);
  frames(12, 100);
  expect(reported()).toEqual([1, 2, 3].map((n) => ['12', `${n}   {"userid":"undefined"}`]));
  answers.login = { userid: 42, openid: 'o1', sign: 'S3CRET' };
  frames(60, 100);
  expect(sent.filter((line) => line === 'login')).toHaveLength(4);
  expect(login().$_clientName).toBe('42');
  expect(platform.$_curSDK.f_getPfUid()).toBe('o1');
  expect(record.userid).toBe('42');
  expect(debugMessages.slice(-2)).toEqual([
    '** retry sdk login: 1',
    '** sdk login success: \n{"userid":42,"openid":"o1"}',
  ]);
  expect([...sent, ...logged, ...debugMessages].join()).not.toContain('S3CRET');

  // An account that is already logged in is used again.
  sent.length = 0;
  platform.f_login(true);
  expect(sent).toEqual(['$_SDK_LOGIN_SUCCEED']);
});

it('asks for a new login if the old one has expired during a payment', () => {
  Object.assign(record, { userid: 42 });
  vi.stubGlobal('wxTvSdk', { fqOnShareAppMessage() {}, pay: (_order: object, ...callbacks: Fun[]) => callbacks[2]() });
  start().platform.pay(purchase);
  expect([sent, record.userid]).toEqual([['logout false true'], '']);
});

it('installs an update before the game starts', () => {
  const { ready } = start();
  on.check({ hasUpdate: true });
  expect(ready).not.toHaveBeenCalled();
  on.ready();
  on.failed();
  for (const { success } of modals) success({ confirm: true });
  expect(modals.map(({ content }) => content)).toEqual(['sdkIV3', 'sdkIV4']);
  expect(sent).toEqual(['applyUpdate undefined', 'exit undefined']);
  on.check({ hasUpdate: false });
  on.check({ hasUpdate: false });
  expect(ready).toHaveBeenCalledOnce();
  expect(start('qqgame').ready).toHaveBeenCalledOnce();
  expect(on.menu()).toMatchObject({ title: 'shareWX3', query: '' });
});

// Type 40 is `ReportType.$_close`, and 41 is `ReportType.$_hide`. On the channel `wxgame`, type 40 is only sent for the
// mode "back", and type 41 for all other modes.
it.each([
  ['wxgame', 'back', '40'],
  ['wxgame', 'close', '41'],
  ['qqgame', undefined, '40'],
])('%s: if the platform hides the game with the mode "%s", a report of type %s is sent', (channel, mode, type) => {
  start(channel);
  on.hide({ mode });
  expect(reported()).toEqual([[type, '']]);
  expect(GameManager.f_onPause).toHaveBeenCalledOnce();
});

it('counts a share if the player was away long enough', () => {
  const { platform } = start();
  const done = vi.fn();
  platform.f_share(ShareInfo.f_create('t', 'u', ''));
  platform.f_share(ShareInfo.f_create('t', 'u', 'a=1', done));
  expect(sent).toEqual([
    'share {"title":"t","imageUrl":"u","query":""}',
    'share {"title":"t","imageUrl":"u","query":"nick=100010000005&gender=2&a=1"}',
  ]);
  frames(24, 100);
  on.show();
  on.show();
  expect(done).toHaveBeenCalledExactlyOnceWith(true);

  sent.length = 0;
  models.f_getshare().$_canShare = false;
  platform.f_share(ShareInfo.f_create('t', 'u', '', done));
  on.show();
  expect([sent, done.mock.calls.length]).toEqual([[], 1]);
});

it('asks for permission to send messages when the player next touches the screen', () => {
  const { platform } = start();
  answers.subscribe = { a: 'reject', b: 'accept', errMsg: 'ok' };
  platform.f_requestSubscribeMessage(['a', 'b']);
  expect(sent).toEqual([]);
  on.touch();
  expect([sent, on.touch]).toEqual([['accepted b'], undefined]);
});

it.each([
  ['77', 77],
  ['abc', 0],
  ['', 0],
])('reads the inviter "%s" as %i', (inviteId, role) => {
  query = { inviteId };
  expect(start().platform.f_getInviterId()).toBe(role);
  query = {};
  expect(start().platform.f_getInviterId()).toBe(0);
});

it('f_getUserInfo also calls its callback if the game runs in a normal page and not in an app', async () => {
  openChannel('wxgame');
  vi.stubGlobal('wx', undefined);
  const done = vi.fn();
  WxConfig.f_instance.f_getUserInfo(done);
  frames(1, 100);
  await Promise.resolve();
  await Promise.resolve();
  expect(done).not.toHaveBeenCalled();
  frames(5, 100);
  expect(done).toHaveBeenCalledOnce();
  expect(logged).toEqual(['system']);
});
