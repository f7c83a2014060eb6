import { expect, test } from 'vitest';
import { Manager_T } from '../../framework/Manager_T';
import type { LoaderManager_T } from '../../framework/res/LoaderManager_T';
import { ConfigManager } from '../ConfigManager';
import { GameManager } from '../GameManager';
import { ReqPathManager } from '../net/ReqPathManager';
import { PathManager } from './PathManager';

test('has a separate folder for every kind of image', () => {
  const paths = new PathManager((key) => key);
  const others = /CVO|ResTable|SkinName|SoundPathKey|getTexture|SelectServer|GameBg/;
  const kinds = Object.getOwnPropertyNames(PathManager.prototype).filter((n) => n.startsWith('f_') && !others.test(n));
  const places = (kinds as 'f_getIconPath'[]).map((kind) => paths[kind]('x', 'jpg'));
  expect(places.length).toBeGreaterThan(80);
  expect(places.filter((place, i) => places.indexOf(place) !== i)).toEqual([]);
  expect(paths.f_getShopPath('shop_bg', 'jpg')).toBe('res4/shop/shop_bg.jpg');
  expect(paths.f_getIconPath(7)).toBe('res4/icon/7.png');
});

test('finds the hashed name of a file, then appends the suffix that bypasses the cache', () => {
  const names: Record<string, string> = { 'data.txt': 'root/1f3a.txt' };
  Manager_T.$_loader = { f_rootToURL: (path: string) => names[path] ?? `root/${path}` } as LoaderManager_T;
  const paths = new PathManager((key, _type, rooted = true) => (rooted ? `root of ${key}` : key));
  expect(paths.f_getCVOPath()).toBe('root of data.txt');
  expect(paths.f_getCVOPath(0.5)).toBe('root/1f3a.txt?t=0.5');
  expect(paths.f_getCVOPath(0.5, true)).toBe('root/data.zip?t=0.5');
});

test('returns the URLs of the API', () => {
  GameManager.$_config = new ConfigManager();
  globalThis.Config = { resourceUrl: '', apiHttpUrl: 'http://a/', apiHttpsUrl: 'https://a/', platform: 'varnexH5' };
  const paths = new ReqPathManager();
  // The channel varnexH5 uses the API folder of the channel ostraleH5.
  expect(paths.f_check_version).toBe('http://a/ostraleH5/version_info.php');
  expect(paths.f_server_list).toBe('http://a/client/server_list.php');
  Object.assign(Config, { isWss: true, apiHttpUrl2: 'http://b/', apiHttpsUrl2: 'https://b/', platform: 'def' });
  expect(paths.f_pay_order).toBe('https://a/def/pay_order.php');
  expect(paths.f_server_list).toBe('https://b/client/server_list.php');
});
