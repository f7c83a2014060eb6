import { beforeAll, expect, test } from 'vitest';
import { Manager_T } from '../Manager_T';
import { Version_T } from '../Model_T';
import type { LoaderManager_T } from './LoaderManager_T';
import { LoaderType_T, PathInfo_T } from './PathInfo_T';
import { ResourceGCType_T } from './ResourceGCType_T';

beforeAll(() => {
  Manager_T.$_loader = { $_needVersion: true, f_rootToURL: (path: string) => `res/${path}` } as LoaderManager_T;
  Version_T.$_clientVersion = '7';
});

test('URLs of a resource and its additional files contain the root and the version', () => {
  const path = PathInfo_T.f_getPath('a/hero_ske.dbbin', LoaderType_T.$_DRAGON);
  expect(path.$_urls).toEqual(['res/a/hero_ske.dbbin?v=7_0', 'res/a/hero_tex.json?v=7_0', 'res/a/hero_tex.png?v=7_0']);
});

test('calls with the same path return the same object, which has the type of the latest call', () => {
  const path = PathInfo_T.f_getPath('b/icons.json.json', LoaderType_T.$_TEXTURE, true, '3');
  expect(PathInfo_T.f_getPath('b/icons.json.json', LoaderType_T.$_TEXT, true, '4')).toBe(path);
  expect(path.$_loaderType).toBe(LoaderType_T.$_TEXT);
  expect(path.$_urls).toEqual(['res/b/icons.json.json?v=7_3', 'res/b/icons.png.json?v=7_3']);
});

test('the version is appended to an existing query', () => {
  const path = PathInfo_T.f_getPath('https://a.example/list?user=5', LoaderType_T.$_TEXT, false);
  expect(path.$_urls).toEqual(['https://a.example/list?user=5&v=7_0']);
});

test('unused maps are kept longer than other resources, unless $_isGcFast is set', () => {
  const times = () => [ResourceGCType_T.$_NEVER, ResourceGCType_T.$_MAP].map(ResourceGCType_T.f_getGCTime);
  expect(times()).toEqual([10000, 120000]);
  ResourceGCType_T.$_isGcFast = true;
  expect(times()).toEqual([2000, 2000]);
  ResourceGCType_T.$_isGcFast = false;
});
