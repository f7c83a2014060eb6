import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { frames } from '../framework/fixture';
import { type Answers, login, mockLibraryClass, openChannel, sent } from './fixture';

let scripts: { src: string; onload(): void; onerror(): void; remove(): void }[];
let answers: Answers;

beforeEach(() => {
  scripts = [];
  answers = { getURLVar: {}, getUser: { userId: 42 } };
  const document = {
    createElement: () => ({ remove: vi.fn() }),
    head: { append: (script: (typeof scripts)[0]) => scripts.push(script) },
  };
  vi.stubGlobal('document', document);
  vi.stubGlobal('OrvaLib', mockLibraryClass(answers));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function start(channel: string) {
  const platform = openChannel(channel, { channelScript: 'https://channel/sdk.js' });
  const rewards = { f_shareIconURL: 'icon', $_isVerify: false };
  const record = (name: string) => () => void sent.push(name);
  const model = {
    ...rewards,
    f_inviteSucc: record('invited'),
    f_doVerifySucc: record('verified'),
    f_doShowSVIP: record('SVIP'),
  };
  models.register(channel === 'varnexH5' ? 'f_getDrevik' : 'f_getOstrale', () => model as never);
  controls.register('$_share', () => ({ f_showShareGuide: (show: boolean) => sent.push(`guide ${show}`) }) as never);
  const ready = vi.fn();
  platform.f_init(ready);
  return { platform, model, ready };
}
function enter(channel: string) {
  const game = start(channel);
  scripts.at(-1)?.onload();
  return game;
}

it("requests the channel's script again until it has loaded", () => {
  const { platform, ready } = start('belmaroH5');
  platform.f_login(true);
  expect(platform.f_kick(() => {})).toBe(false);
  for (const i of [0, 1]) {
    scripts[i].onerror();
    expect(scripts[i].remove).toHaveBeenCalledOnce();
    frames(9, 100);
    expect(scripts).toHaveLength(i + 1);
    frames(1, 100);
  }
  expect(scripts.map(({ src }) => src)).toEqual([0, 1, 2].map((n) => `https://channel/sdk.js?v=2021&loadCount=${n}`));
  expect([sent, ready.mock.calls]).toEqual([[], []]);
  scripts[2].onload();
  expect(ready).toHaveBeenCalledOnce();
});

it('requests the page parameters only at the first login, and ignores a login without an account', () => {
  const { platform } = enter('varnexH5');
  for (let i = 0; i < 2; i++) platform.f_login(true);
  expect(sent.filter((line) => line.startsWith('get'))).toEqual(['getURLVar', 'getUser', 'getUser']);
  answers.getUser = null;
  login().$_clientName = '';
  platform.f_login(true);
  expect(login().$_clientName).toBe('');
});

it.each([
  ['varnexH5', { isSubscribe: 'true' }, true],
  ['varnexH5', { isSubscribe: 1 }, true],
  ['varnexH5', { isSubscribe: 0 }, false],
  ['varnexH5', {}, false],
  ['belmaroH5', { focus: 1 }, true],
  ['belmaroH5', null, false],
])('channel %s, page parameters %j: the player follows the game on this channel: %s', (channel, options, follows) => {
  answers.getURLVar = options;
  const { platform } = enter(channel);
  platform.f_login(true);
  expect(platform.$_curSDK.f_isFocus()).toBe(follows);
});

it('the game is notified when the player has invited friends', () => {
  answers.shareConfig = { status: 1 };
  const { platform } = enter('varnexH5');
  platform.f_login(true);
  platform.$_curSDK.f_showShare();
  expect(sent.slice(-3)).toEqual(['invited', 'guide false', 'guide true']);
});

it('the game is notified when the player has verified his identity', () => {
  const { platform, model } = enter('belmaroH5');
  const sdk = platform.$_curSDK;
  answers.verify = { error: 1 };
  sdk.f_verifyAdult();
  answers.verify = { error: 0 };
  sdk.f_verifyAdult();
  expect(sent).toEqual(['verify', 'verify', 'verified']);
  expect(sdk.f_isVerify()).toBe(false);
  model.$_isVerify = true;
  expect(sdk.f_isVerify()).toBe(true);
});

it('shows the VIP club to players who may join it, but asks only new players to join, and only once', () => {
  const { platform } = enter('belmaroH5');
  const check = (answer: object | null) => {
    sent.length = 0;
    answers.checkSVIP = answer;
    platform.$_curSDK.f_checkSVIP();
    return sent.slice(1);
  };
  expect([check(null), check({ status: 0 }), check({ status: 1 })]).toEqual([[], [], ['SVIP']]);
  expect(check({ status: 2 })).toEqual(['SVIP']);
  platform.f_exportCreate();
  expect(check({ status: 2 })).toEqual(['SVIP', 'connectSVIP']);
  expect(check({ status: 2 })).toEqual(['SVIP']);
});
