/*
 * Sets up the game with one channel for a test and puts mocks in place of the channel's library,
 * the host app and the server. The mocks write what they receive to the shared arrays `sent` and
 * `logged`, so that a test can compare whole sequences of calls. `openChannel` comes first: it
 * rebuilds the registries, the login data and the role, and empties both arrays. After that,
 * `host` plays the part of the host app, and `mockLibrary` that of a library.
 */
import { vi } from 'vitest';
import { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { GameManager } from '../core/GameManager';
import { HttpManager } from '../core/net/HttpManager';
import { ReqPathManager } from '../core/net/ReqPathManager';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import type { Settings } from '../core/settings';
import { FloatMsg } from '../core/ui/FloatMsg';
import { bridge } from '../engine';
import { EventFunManager } from '../framework/EventFunManager';
import { setUpBasics } from '../framework/fixture';
import { Manager_T } from '../framework/Manager_T';
import { LoginEvent } from '../login/LoginEvent';
import './share';
import { LoginModel } from '../login/LoginModel';
import { PlatformCVO, PlatformDicCVO } from './PlatformDicCVO';
import { PlatformManager } from './PlatformManager';

/** All calls, login events and short messages (`FloatMsg`) of a test, in order. `call` formats the calls. */
export const sent: string[] = [];

/** All log lines. */
export const logged: string[] = [];

/** Formats a call: its name and arguments, separated by spaces. */
export function call(name: string, ...args: unknown[]): string {
  // Strings stay as they are and other values become JSON, as in `pay {"money":6}`. An empty text
  // still adds its separator: `call('exit', '')` gives 'exit ' with a space at the end.
  return [name, ...args.map((a) => (typeof a === 'string' ? a : JSON.stringify(a)))].join(' ');
}

type Fun = (...args: unknown[]) => unknown;
/** Responses by method name. */
export type Answers = Record<string, unknown>;

/** Replaces a channel's library. It has every method, records all calls, and passes `answers` to the callbacks. */
export function mockLibrary(answers: Answers): object {
  const answer = (name: string, ...args: unknown[]) => {
    // Functions are left out of the recorded text. The first one is taken as the callback and runs
    // before the method returns.
    sent.push(call(name, ...args.filter((a) => typeof a !== 'function')));
    const handler = args.find((a) => typeof a === 'function') as Fun | undefined;
    // `in` lets null be passed on as an answer. A method without an entry is recorded, but its
    // callback does not run.
    if (handler && name in answers) handler(answers[name]);
  };
  return new Proxy({}, { get: (_, name: string) => answer.bind(null, name) });
}

/** Returns a class like the one that a channel's script defines. */
export function mockLibraryClass(answers: Answers): object {
  // The target must be a class, or `new` would throw on the proxy. Constructor arguments are
  // ignored, and all instances record into the same `sent`.
  return new Proxy(class {}, { construct: () => mockLibrary(answers) });
}

/** Calls a function of the game, as the host app does. */
export function host(name: string, text = ''): void {
  (globalThis as unknown as { hostCallback: typeof host }).hostCallback(name, text);
}

/**
 * These are functions and not constants because `openChannel` replaces the login data and the
 * role.
 */
export const login = () => models.f_getLogin();
export const role = () => models.$_role as RoleInfo;

export const purchase = Object.assign(new ChargeInfo(), {
  name: '60',
  order: 'o1',
  money: 6,
  ctype: 2,
  id: 3,
  gold: 60,
  f_toObjectString: () => '{"money":6}',
});

/**
 * Creates a role and the platform manager of a channel. `query` is the query of the page URL. If the build serves
 * several channels (`subChannels`), the query must select one: `?configPlatform=pelask`.
 */
export function openChannel(
  platform: string,
  settings: Partial<Settings> = {},
  query = '',
  subChannels: string[] = [],
) {
  setUpBasics();
  vi.stubGlobal('location', { search: query });
  const urls = { resourceUrl: '', apiHttpUrl: 'http://api/', apiHttpsUrl: '' };
  // Replaces the whole `Config`, so optional settings of an earlier channel do not remain.
  Object.assign(globalThis, { Config: { platform, ...urls, ...settings } satisfies Settings, version: '2021' });
  Manager_T.$_lang = { f_getContent: (key: string) => key } as typeof Manager_T.$_lang;
  GameManager.$_config = { f_apiUrl: Config.apiHttpUrl } as typeof GameManager.$_config;
  GameManager.$_reqPath = new ReqPathManager();
  // `table` and `store` are declared further down. This works because the functions read them only
  // when called; a call before those declarations would throw.
  GameManager.cvo = {
    f_getPlatform: () => table,
    f_getChargeIos: () => store,
    f_getChargeGooglePay: () => store,
    f_getOstrale: () => ({ f_getLabel: () => undefined }),
    f_getDrevik: () => ({ f_getLabel: () => undefined }),
  } as never;
  const table = new PlatformDicCVO();
  for (const $_platform of [platform, 'def']) {
    table.$_data.f_put($_platform, new PlatformCVO({ $_platform, $_name: `<${$_platform}>`, $_list: subChannels }));
  }
  const product = { id: 'p6', $_value: 0.99, $_name: 'Diamonds' };
  // Finds the product for an amount of 6 with type 1 and returns undefined otherwise, which gives
  // tests the case of a missing product.
  const store = { f_getCvo: (money: number, type: number) => (money === 6 && type === 1 ? product : undefined) };

  // Must precede the registrations below, which it would otherwise remove.
  controls.clear();
  models.clear();
  models.register('f_getLogin', () => new LoginModel());
  models.register('f_getGuild', () => ({ f_name: 'G' }) as never);
  const record = (name: string) => () => void sent.push(name);
  controls.register('$_charge', () => ({ f_clearPay: record('clearPay') }) as never);
  controls.register(
    '$_config',
    () => ({ f_exitCB: record('exitCB'), f_changeServer: record('changeServer') }) as never,
  );
  const f_doLoginOut = (...args: unknown[]) => sent.push(call('logout', ...args));
  controls.register('$_login', () => ({ f_doLoginOut }) as never);
  Object.assign(login(), { $_serverId: 10001, $_serverName: 'S1' });
  const platformManager = new PlatformManager();
  GameManager.$_platform = platformManager;
  models.$_role = Object.assign(new RoleInfo(), {
    id: 100010000005,
    $_nickName: 'A&B',
    $_level: 16,
    $_career: 2,
    $_createTime: 1000,
    $_gold: 30,
    $_vipLevel: 3,
  });
  for (const event of ['$_SDK_LOGIN_SUCCEED', '$_SDK_LOGIN_OUT'] as const) {
    EventFunManager.f_addFun(login(), LoginEvent[event], record(event), login());
  }
  // Records the URL and the body and drops the other arguments, so the callbacks for the response
  // never run.
  vi.spyOn(HttpManager, 'f_post').mockImplementation((url, body) => void sent.push(call('post', url, body)));
  vi.spyOn(FloatMsg, 'f_show').mockImplementation((text) => void sent.push(text));
  // Gives `onLogout` a function without effect until an adapter registers its own.
  bridge.on('onLogout', () => {});
  bridge.call = (name, text = '') => void sent.push(call(name, text));
  Manager_T.$_log.f_trace = (_level, ...parts) => void logged.push(call('', ...parts).trim());
  // Discards what the setup itself has recorded, so a test starts with empty arrays.
  sent.length = 0;
  logged.length = 0;
  return platformManager;
}
