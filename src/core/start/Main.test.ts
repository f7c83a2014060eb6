/*
 * Runs the client's start against a simulated server and checks what the player sees, what is
 * requested and which stages are reported. A test puts answers into `server.files`, calls `start`,
 * and lets time pass with `run`. The durations are chosen around the delays in `Main`, so a change
 * of its retry constants can break these tests.
 */
import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { bridge, network, skins } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Version_T } from '../../framework/Model_T';
import { PlatformManager } from '../../platform/PlatformManager';
import { startClient } from '../../startClient';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { reports } from '../net/reports';
import type { Settings } from '../settings';
import { ViewId } from '../ViewId';
import { type Answer, emptyData, run, server, setUpServer } from './fixture';
import type { Main } from './Main';

let reported: number[];

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  reported = [];
  reports.send = (type) => void reported.push(type);
  // Tests have no channel to initialise.
  vi.spyOn(PlatformManager.prototype, 'f_init').mockImplementation((done, target) => done.call(target));
  setUpServer();
});
afterEach(() => vi.restoreAllMocks());

function start(settings: Partial<Settings> = {}, version?: string): Main {
  return startClient({ root: server.root, settings, version });
}
const panelText = (main: Main) => main.$_preloadPanel?.$_text.text;
/**
 * The fallback text in `Main.retryLater`, which appears only if `Config.language_netErro` is not
 * set.
 */
const RETRYING = '网络不稳定，已为您重新加载';

it('reaches the login screen and reports every stage', async () => {
  const main = start({ sdkLogin: true, checkNewVersion: true }, '20210309000000*');
  // The "*" marks an app that downloads most of its files later.
  expect(version).toBe('20210309000000');
  expect(GameConst.$_isFirstPacket).toBe(true);
  expect(Version_T.$_clientVersion).toBe('20210309000000');
  // `$_view` exists already: unless "map.json" or "urlConfig.json" must load first, the services
  // are created during `start`.
  const show = vi.spyOn(Manager_T.$_view, 'f_show').mockReturnValue(undefined);
  const splash = vi.spyOn(bridge, 'call');
  server.files['api/def/version_info.php'] = '{"url":""}';
  await run(1000);
  expect(show).toHaveBeenCalledExactlyOnceWith(ViewId.LOGIN, [true]);
  expect(splash).toHaveBeenCalledExactlyOnceWith('stopSplash');
  expect(main.$_preloadPanel).toBeNull();
  // 17 and 18 are absent because this start reads the plain "data.txt". They appear below, where
  // an archive is unpacked.
  expect(reported).toEqual([14, 15, 16, 19, 3, 4]);
  expect(performance.getEntriesByName('start 10').length).toBeGreaterThan(0);
});

// Data without sections has to fail before `Main` counts truncated downloads. Otherwise it would
// be accepted at the third attempt.
it.each<[what: string, file: string, bad: Answer, settings?: Partial<Settings>]>([
  ['a missing resource table', 'default.res.json', null],
  ['an invalid resource table', 'default.res.json', '<html>'],
  ['missing data', 'data.txt', null],
  ['invalid data', 'data.txt', new Uint8Array(9)],
  ['a broken archive', 'data.zip', '<html>', { unUseCompress: false }],
  ['missing mini-game settings', 'urlConfig.json', null, { platform: 'wxgame' }],
  ['mini-game settings without this version', 'urlConfig.json', '{}', { platform: 'wxgame' }],
  ['a missing list of hashed file names', 'map.json', null, { useMd5Res: true }],
])('shows a message because of %s and tries again at growing intervals', async (_what, file, bad, settings) => {
  server.files[file] = bad;
  const main = start(settings);
  // Shorter than the first retry delay of 500 ms, so the message comes from the first failure.
  await run(400);
  expect(panelText(main)).toBe(RETRYING);
  const earlyCount = server.requested.length;
  await run(6000);
  const laterCount = server.requested.length;
  await run(6000);
  expect(laterCount).toBeGreaterThan(earlyCount);
  // The waits are 0.5, 1, 2, 4 and 8 seconds. Leaving loading times aside, retries come at 0.5,
  // 1.5, 3.5 and 7.5 seconds: three in the first period, one in the second.
  expect(server.requested.length - laterCount).toBeLessThan(laterCount - earlyCount);
  expect(panelText(main)).toBe(RETRYING);

  const { resourceUrl, apiHttpUrl, apiHttpsUrl } = Config;
  // The overrides replace all three URLs in `Config`, so the good answer has to repeat them.
  const urls = { resourceUrl, apiHttpUrl, apiHttpsUrl };
  const good: Record<string, Answer> = {
    'default.res.json': '{"resources":[]}',
    'data.txt': emptyData(),
    'data.zip': zipSync({ 'data.txt': emptyData() }),
    'urlConfig.json': JSON.stringify({ 20210309000000: { ...urls, resVersion: 7, verify: true } }),
    'map.json': '{"data.txt":"1f.txt"}',
  };
  server.files[file] = good[file];
  server.files['1f.txt'] = emptyData();
  // Longer than the maximum delay of 15 seconds, so at least one retry gets the good file.
  await run(16_000);
  expect(main.$_preloadPanel).toBeNull();
  // The resource version 7 is appended as text, not added.
  if (file === 'urlConfig.json') expect(Version_T.$_clientVersion).toBe('202103090000007');
  if (file === 'map.json') expect(server.requested).not.toContain('data.txt');
});

it('requests the mini-game settings again if there is no response', async () => {
  const { fetch } = network;
  // This request never settles. `Main` has no timer for it, so the error must come from
  // `HttpRequest`.
  network.fetch = () => new Promise(() => {});
  const main = start({ platform: 'wxgame' });
  await run(10_200);
  // Must happen before the retry, which follows the error after 500 ms. The unanswered request
  // bypassed the server, so an entry in `server.requested` proves the second one.
  network.fetch = fetch;
  expect(panelText(main)).toBe(RETRYING);
  await run(1000);
  expect(server.requested).toContain('urlConfig.json');
});

it('uses truncated data if it is still truncated after three downloads', async () => {
  const whole = emptyData();
  // The first byte is the number of sections. The data contains only one.
  server.files['data.txt'] = Uint8Array.of(2, ...whole.subarray(1));
  const main = start();
  await run(400);
  expect(panelText(main)).toBe(RETRYING);
  await run(6000);
  // `Main` rejects the data while its counter is below 3. Downloads 1 and 2 therefore lead to
  // retries, and download 3 is used as it is.
  expect(server.requested.filter((file) => file === 'data.txt')).toHaveLength(3);
  expect(main.$_preloadPanel).toBeNull();
});

it('reads the skins of a mini-game from the archive', async () => {
  const urls = { resourceUrl: 'http://game/', apiHttpUrl: '', apiHttpsUrl: '' };
  const skin = { TestSkin: { parts: {} } };
  server.files['urlConfig.json'] = JSON.stringify({ 20210309000000: urls });
  server.files['data.zip'] = zipSync({ 'data.txt': emptyData(), 'gameEui.json': strToU8(JSON.stringify(skin)) });
  start({ platform: 'qqgame', unUseCompress: false });
  await run(1000);
  expect(skins.has('TestSkin')).toBe(true);
  // The list is compared up to 3 only, which is sent before the login screen opens. That screen is
  // not stubbed here.
  expect(reported.slice(0, 7)).toEqual([14, 15, 16, 17, 18, 19, 3]);
});

it('opens the update panel if there is an update', async () => {
  const update = { url: 'http://game/new.zip', size: 5 };
  server.files['api/def/version_info.php'] = JSON.stringify(update);
  start({ checkNewVersion: true });
  const show = vi.spyOn(Manager_T.$_view, 'f_show').mockReturnValue(undefined);
  await run(1000);
  // Exactly one call also means that the login screen stays closed.
  expect(show).toHaveBeenCalledExactlyOnceWith(ViewId.CHECK_NEW, [update]);
});

it('opens the login screen even if the version check fails', async () => {
  const main = start({ checkNewVersion: true });
  const show = vi.spyOn(Manager_T.$_view, 'f_show').mockReturnValue(undefined);
  await run(600);
  expect(panelText(main)).toBe(RETRYING);
  await run(2000);
  // Reaching stage 9 resets the failures to 0. The checks then fail at about 0, 0.5 and 1.5
  // seconds, and the third opens the login screen instead of waiting again.
  expect(server.requested.filter((file) => file === 'api/def/version_info.php')).toHaveLength(3);
  expect(show).toHaveBeenCalledExactlyOnceWith(ViewId.LOGIN, [undefined]);
});

it('offers to reload the page if a stage takes too long', async () => {
  const main = start();
  // Never calls back, so the start stops before stage 9. Setting it after `start` is early enough,
  // because the channel is initialised only after the files have loaded.
  GameManager.$_platform.f_init = () => {};
  await run(9000);
  expect(main.$_preloadPanel?.$_hint.visible).toBe(false);
  await run(2000);
  expect(main.$_preloadPanel?.$_hint.visible).toBe(true);
});
