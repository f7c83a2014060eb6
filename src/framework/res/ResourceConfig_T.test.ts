import { expect, test, vi } from 'vitest';
import { LogManager_T } from '../LogManager_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { ResourceConfig_T, ResourceItem } from './ResourceConfig_T';

Manager_T.$_log = new LogManager_T();
const trace = vi.spyOn(Manager_T.$_log, 'f_trace');

const table = () => {
  const config = new ResourceConfig_T();
  config.f_parseConfig(
    {
      resources: [
        { name: 'common_json', url: 'common.json', type: 'sheet', subkeys: 'a_png,b_png' },
        { name: 'a_png', url: 'a.png', type: 'image' },
        { name: 'far', url: 'https://a.example/far.png' },
        { name: 'lost' },
      ],
    },
    'compress/',
  );
  return config;
};

test('if several files contain a picture, the first one in the table is used', () => {
  const config = table();
  expect(['common_json', 'a_png', 'far', 'lost'].map((n) => config.f_getURL(n))).toEqual([
    'compress/common.json',
    'compress/common.json',
    'https://a.example/far.png',
    '',
  ]);
  expect(config.f_getName('b_png')).toBe('common_json');
  expect(config.f_getType('b_png')).toBe('sheet');
  expect(config.f_getType('none')).toBe('');
  expect(config.f_getResourceItem('far')).toEqual(new ResourceItem('far', 'https://a.example/far.png', ''));
});

test('f_addSubkey adds another name for a picture, unless that name is already used', () => {
  const config = table();
  config.f_addSubkey('c_png', 'b_png');
  config.f_addSubkey('far', 'b_png');
  config.f_addSubkey('d_png', 'none');
  expect(config.f_contains('compress/common.json', 'c_png')).toBe(true);
  expect(config.f_contains('compress/common.json', 'far')).toBe(false);
  expect(config.f_getRawResourceItem('d_png')).toBeUndefined();
});

test('a missing name is logged and replaced with the default picture', () => {
  const config = table();
  expect(config.f_getURL('none')).toBe('none');
  expect(trace).toHaveBeenLastCalledWith(LogType_T.$_ERROR, '重大bug, 图片资源不存在：none');
  config.$_defaultSource = 'b_png';
  expect(config.f_getURL('none')).toBe('compress/common.json');
});

test('a table without resources is accepted', () => {
  const config = new ResourceConfig_T();
  config.f_parseConfig(null, '');
  config.f_parseConfig({}, '');
  expect(config.f_getType('a_png')).toBe('');
});
