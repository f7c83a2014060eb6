import { beforeEach, expect, it, vi } from 'vitest';
import { deviceStore } from '../../engine/device';
import { frames, setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { ServerTimeInfo } from '../net/ServerTimeInfo';
import { mockFeatures } from '../registry/fixture';
import { models } from '../registry/models';
import { LocalStorageManager } from './LocalStorageManager';
import { SaveDataUtil } from './SaveDataUtil';

let isConnected: boolean;
beforeEach(() => {
  setUpBasics();
  isConnected = true;
  Manager_T.$_socket = {
    get f_isConnected() {
      return isConnected;
    },
  } as typeof Manager_T.$_socket;
  deviceStore.clear();
});

it('sends all settings together, 300 ms after the first change', () => {
  const sent: string[] = [];
  mockFeatures({ $_config: { f_configSys: (s: string) => sent.push(s) } });
  const save = new SaveDataUtil();
  expect(save.f_getValue(SaveDataUtil.$_MAIN_LINE)).toBe('-1');
  save.put(SaveDataUtil.$_MAIN_LINE, '-1,12');
  frames(10, 10);
  save.put(SaveDataUtil.$_VOICE_VALUE, 0.5);
  frames(19, 10);
  expect(sent).toEqual([]);
  frames(1, 10);
  expect(sent.splice(0)).toEqual(['1001,0.5;1021,-1,12;']);

  save.put(SaveDataUtil.$_VOICE_VALUE, '0.5');
  frames(40, 10);
  save.put(SaveDataUtil.$_FIGHT_SPEED, 2, false);
  frames(40, 10);
  expect(sent).toEqual([]);
  save.f_sendSaveCMD();
  save.f_sendSaveCMD();
  expect(sent).toEqual(['1001,0.5;1004,2;1021,-1,12;']);
});

it('values from the server replace the current ones', () => {
  const save = new SaveDataUtil();
  save.f_parseCMD('1004,2;1001,1;');
  save.f_parseCMD('1001,0.5;1021,-1,12;broken;');
  expect(save.$_data).toEqual({ 1001: '0.5', 1004: '2', 1021: '-1,12' });
  expect(save.$_isChange).toBe(false);
});

it('keeps a change until the server has received it, even if the connection is lost', () => {
  const f_configSys = vi.fn();
  mockFeatures({ $_config: { f_configSys } });
  const save = new SaveDataUtil();
  save.f_parseCMD('1001,0.5;1004,2;');
  isConnected = false;
  save.put(SaveDataUtil.$_VOICE_VALUE, 0.9);
  frames(100);
  save.f_parseCMD('1001,0.5;1004,3;');
  expect(f_configSys).not.toHaveBeenCalled();
  isConnected = true;
  frames(10);
  expect(f_configSys).toHaveBeenCalledExactlyOnceWith('1001,0.9;1004,3;');
  // The change was sent, but the connection was already dead.
  save.f_parseCMD('1001,0.5;1004,3;');
  frames(10);
  expect(f_configSys.mock.calls).toEqual([['1001,0.9;1004,3;'], ['1001,0.9;1004,3;']]);
  save.f_parseCMD('1001,0.9;1004,3;');
  save.f_parseCMD('1001,0.1;');
  expect(save.f_getValue(SaveDataUtil.$_VOICE_VALUE)).toBe('0.1');
});

it("sends a setting a second time if the server does not keep it, then accepts the server's value", () => {
  const f_configSys = vi.fn();
  mockFeatures({ $_config: { f_configSys } });
  const save = new SaveDataUtil();
  save.put(SaveDataUtil.$_MAIN_LINE, '-1,12');
  for (let i = 0; i < 5; i++) {
    frames(10);
    save.f_parseCMD('1021,-1,1;');
  }
  expect([f_configSys.mock.calls.length, save.f_getValue(SaveDataUtil.$_MAIN_LINE)]).toEqual([2, '-1,1']);
});

it('does not pass settings from one role to the next', () => {
  const sent: string[] = [];
  mockFeatures({ $_config: { f_configSys: (s: string) => sent.push(s) } });
  const save = new SaveDataUtil();
  save.f_parseCMD('1001,0.5;');
  save.put(SaveDataUtil.$_FIGHT_SPEED, 2);
  save.f_clear();
  frames(40, 10);
  expect([sent, save.f_getValue(SaveDataUtil.$_VOICE_VALUE)]).toEqual([[], '-1']);
  save.f_parseCMD('1002,1;');
  save.put(SaveDataUtil.$_FIGHT_SPEED, 3);
  frames(40, 10);
  expect(sent).toEqual(['1002,1;1004,3;']);
});

it('stores values on the device', () => {
  const store = new LocalStorageManager();
  expect(store.f_getItem('gou')).toBeNull();
  store.f_setItem('gou', 'true');
  store.f_setItem('chat', { a: [1] });
  expect([store.f_getItem('gou'), store.f_getItem('chat')]).toEqual(['true', { a: [1] }]);
  store.f_deleteItem('gou');
  expect(store.f_getItem('gou')).toBeNull();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  deviceStore.set('chat', '{"a":');
  expect(store.f_getItem('chat')).toBeNull();
});

it('keeps daily flags per role until the next day of the server', () => {
  const clock = new ServerTimeInfo();
  const model = { $_role: null, f_getLogin: () => ({ $_serverTimeInfo: clock }) };
  mockFeatures(model);
  const store = new LocalStorageManager();
  const day = new Date(2024, 4, 10).getTime() / 1000;
  clock.f_updateServerTime(day + 100);
  store.f_setDailyCheck('tip', true);
  expect(store.f_isDailyCheck('tip')).toBe(true);
  models.$_role = { id: 100010000001 } as never;
  expect(store.f_isDailyCheck('tip')).toBe(false);
  store.f_setDailyCheck('tip', true);
  expect(store.f_getItem('dailyCheck')).toEqual({ day, check: { '0_tip': true, '100010000001_tip': true } });
  store.f_setDailyCheck('tip', false);
  expect(store.f_isDailyCheck('tip')).toBe(false);
  models.$_role = null;
  clock.f_updateServerTime(day + 86400);
  expect(store.f_isDailyCheck('tip')).toBe(false);
});
