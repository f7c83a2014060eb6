import { beforeEach, expect, test, vi } from 'vitest';
import { clock, faults } from '../engine';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { setUpBasics } from './fixture';
import { LangManager_T, writeLang } from './LangManager_T';
import { LogManager_T } from './LogManager_T';
import { LogType_T } from './LogType_T';

beforeEach(setUpBasics);

test('texts are found by group and number, with their placeholders filled in', () => {
  const lang = new LangManager_T();
  lang.f_parse(writeLang({ a: { 1: '{0}/{1} {0}', [-1]: '竞技场' }, b: { 7: 'x' } }));
  expect(lang.f_getContent('a1', 30, 5)).toBe('30/5 30');
  expect(lang.f_getContent('a1', [30])).toBe('30/{1} 30');
  expect(lang.f_getContent('a1')).toBe('{0}/{1} {0}');
  expect(lang.f_getContent('a-1')).toBe('竞技场');
  expect([lang.f_getIdList('a'), lang.f_getIdList('c')]).toEqual([[1, -1], undefined]);
  expect([lang.f_getContent('a88', 1), lang.f_getContent2('a88')]).toEqual(['{-a88-}', undefined]);
});

test('the table lies as its readers know it', () => {
  const bytes = [1, 0, 1, 97, 0, 1, 255, 254, 0, 2, 104, 105];
  expect(new Uint8Array(writeLang({ a: { [-2]: 'hi' } }).f_buffer)).toEqual(new Uint8Array(bytes));
  expect(() => writeLang(Object.fromEntries(Array.from({ length: 128 }, (_, i) => [i, {}])))).toThrow(RangeError);
});

test('a table cut short ends in one report, and the groups before the cut stay', () => {
  faults.report = vi.fn();
  const lang = new LangManager_T();
  const whole = new Uint8Array(writeLang({ a: { 1: 'x' }, b: { 1: 'long text' } }).f_buffer);
  lang.f_parse(new ByteArrayExtend_T(whole.subarray(0, -3)));
  expect([lang.f_getContent('a1'), lang.f_getContent('b1')]).toEqual(['x', '{-b1-}']);
  expect(faults.report).toHaveBeenCalledOnce();
});

test('log lines follow the switch and the mask of their level', () => {
  const out = (['log', 'warn', 'error'] as const).map((c) => vi.spyOn(console, c).mockImplementation(() => {}));
  const [line, warning, error] = out;
  clock.now = () => 65007.9;
  const log = new LogManager_T();
  log.f_trace(LogType_T.$_INFO, 'a', 1);
  expect(line).toHaveBeenLastCalledWith('[00:01:05.7]【信息：】', 'a', 1);
  for (const level of [LogType_T.$_DEBUG, LogType_T.$_WARNING, LogType_T.$_ERROR]) log.f_trace(level, 'b');
  expect([line, warning].map((c) => c.mock.calls.length)).toEqual([1, 0]);

  log.$_CAN_TRACE_WARNING = true;
  log.f_trace(LogType_T.$_WARNING, 'c');
  expect(warning).toHaveBeenCalledWith('[00:01:05.7]【警告：】', 'c');
  log.$_logType = LogType_T.$_WARNING;
  log.f_trace(LogType_T.$_INFO, 'd');
  expect(line).toHaveBeenCalledOnce();

  faults.report('ShopView', 'lost');
  expect(error).toHaveBeenCalledWith('[00:01:05.7]【错误：】', 'ShopView', 'lost');
  for (const c of out) c.mockRestore();
});
