/*
 * Checks how the start-up picks a channel adapter and fills the login data, how the static getters
 * classify each build, and which fields a report contains. Each test first calls `openChannel`
 * with a channel id and, where needed, settings, a page query and sub-channels. It then reads the
 * results from the shared `login()`, `logged` and `sent` of the fixture.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { ReportType, reports } from '../core/net/reports';
import { models } from '../core/registry/models';
import '.';
import { logged, login, openChannel, role, sent } from './fixture';
import { PlatformManager } from './PlatformManager';
import { SdkBase } from './SdkBase';

afterEach(() => {
  vi.restoreAllMocks();
  // Restoring mocks does not undo `vi.stubGlobal`, so the `alert` stub has to be removed
  // separately.
  vi.unstubAllGlobals();
});

it('reads the account from the page URL if there is no channel', () => {
  const ready = vi.fn();
  // The timestamp `12x` shows that trailing characters are dropped: the login time becomes 12.
  openChannel('def', {}, '?username=anna&channel=c&timestamp=12x&sign=s').f_init(ready);
  expect(ready).toHaveBeenCalledOnce();
  expect(login()).toMatchObject({ $_clientName: 'anna', $_channel: 'c', $_logintTime: 12, $_loginBunch: 's', sys: '' });
  // An id without an adapter also falls back to `SdkBase`, yet the login data keeps that id as the
  // platform.
  openChannel('somewhere').f_init(ready);
  expect(login()).toMatchObject({ $_clientName: '', $_logintTime: 0, $_clientPlatfrom: 'somewhere' });
});

it('does not initialise the channel if the page URL contains "sys"', () => {
  const ready = vi.fn();
  const platform = openChannel('pelask', {}, '?sys=7&username=anna');
  platform.f_init(ready);
  expect(ready).toHaveBeenCalledOnce();
  expect(login()).toMatchObject({ sys: '7', $_clientName: 'anna', $_clientPlatfrom: '' });
  // `f_init` creates the default adapter first, and `$_curSDK` keeps the first adapter it gets.
  // Reading `sdk` afterwards creates the Pelask adapter without replacing it.
  expect([platform.$_curSDK === platform.$_defApk, platform.sdk === platform.$_pelaskApk]).toEqual([true, true]);
  expect([platform.$_curSDK.constructor, logged]).toEqual([SdkBase, ['pelask <pelask> 7']]);
});

it('a build for several channels only starts if the page URL names one of them', () => {
  const alert = vi.fn();
  const ready = vi.fn();
  const subChannels = ['tavrin', 'pelask'];
  for (const address of ['', '?configPlatform=ios']) {
    const platform = openChannel('def', {}, address, subChannels);
    vi.stubGlobal('alert', alert);
    platform.f_init(ready);
  }
  // The message joins the text key, the build's id, a space and the selected id, so a missing
  // parameter leaves a trailing space.
  expect(alert.mock.calls).toEqual([['sdkIV13def '], ['sdkIV13def ios']]);
  expect([ready.mock.calls, Config.platform]).toEqual([[], 'def']);

  const platform = openChannel('def', {}, '?configPlatform=pelask', subChannels);
  platform.f_init(ready);
  // `f_init` overwrites `Config.platform` before it reads `sdk`; otherwise the adapter of `def`
  // would be chosen.
  expect(Config.platform).toBe('pelask');
  expect(login().$_clientPlatfrom).toBe('pelask');
  expect(ready.mock.calls).toHaveLength(1);
  expect(platform.$_curSDK).toBe(platform.$_pelaskApk);
});

// Each row lists every getter that must be true, in sorted order. `pelask` with package type 0
// lacks `f_isUnuseLoadingJs`, while `pelaskS2` with 1 has it, because that getter also needs a
// type above 0.
it.each<[platform: string, packageType: number, ...expected: string[]]>([
  ['def', 1],
  ['korvesh', 0, 'f_isWebGame'],
  ['korvesh', 1],
  ['tavrinH5', 0, 'f_isWebGame'],
  ['ostraleH5', 0, 'f_isOstraleGame'],
  ['varnexH5', 0, 'f_isDrevikGame'],
  ['belmaroH5', 0, 'f_isBelmaroGame'],
  ['tavrin', 1],
  ['pelask', 0, 'isPelask'],
  ['pelaskS2', 1, 'f_isUnuseLoadingJs', 'isPelask'],
  ['ios', 2, 'f_isIosGame', 'f_isUnuseLoadingJs', 'f_useDollar'],
  ['ios4', 2, 'f_isIosGame', 'f_isUnuseLoadingJs'],
  ['haiwai', 1, 'f_isHaiwaiGame', 'f_isUnuseLoadingJs', 'f_useDollar'],
  ['haiwaiIos', 2, 'f_isHaiwaiGame', 'f_isIosGame', 'f_isUnuseLoadingJs', 'f_useDollar'],
  ['wxgame', 1, 'f_isMiniGame', 'f_isUnuseLoadingJs', 'f_isWXGame'],
  ['qqgame', 1, 'f_isMiniGame', 'f_isUnuseLoadingJs'],
])('recognises the build %s with package type %i', (platform, packageType, ...expected) => {
  openChannel(platform, { packageType });
  // Static getters are not enumerable, so `Object.keys` would miss them.
  const properties = Object.getOwnPropertyNames(PlatformManager).filter((name) => /^(f_is|f_use|is)/.test(name));
  expect(properties.filter((name) => (PlatformManager as unknown as Record<string, boolean>)[name]).sort()).toEqual(
    expected,
  );
});

it('reports contain the known data of the account, the server and the role', () => {
  openChannel('def');
  // Takes the newest report off `sent` and decodes it into name and value pairs, which keeps the
  // field order testable.
  const form = () => [...new URLSearchParams(sent.pop()?.replace('post http://api/client/index_loss.php ', ''))];
  // `&`, `=`, the space and the Chinese character would break or alter the form if the name were
  // not encoded.
  role().f_nickName = 'A&B=C 你';
  reports.send(ReportType.$_loginFail, { sys_ver: 2, uid: 'anna' });
  const known = form();
  expect(known.slice(3, 6)).toEqual([
    ['uid', 'anna'],
    ['server_id', '10001'],
    ['server_name', 'S1'],
  ]);
  expect(known).toContainEqual(['username', 'A&B=C 你']);
  expect(known.slice(-2)).toEqual([
    ['type', '35'],
    ['sys_ver', '2'],
  ]);
  // With no role and server id 0, the listed fields are still sent, but empty, and `username` is
  // left out.
  models.$_role = null;
  Object.assign(login(), { $_serverId: 0, $_serverName: '' });
  reports.send(ReportType.$_platForm);
  const names = [
    'deviceBrand',
    'systemModel',
    'systemVersion',
    'uid',
    'server_id',
    'server_name',
    'role_mtime',
    'partyName',
  ];
  expect(form()).toEqual([...names.map((name) => [name, '']), ['type', '4']]);
});
