/*
 * Drives one `LogManager_T` with a fixed clock and replaced console methods, and checks which
 * lines pass the level mask and the switches.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock, faults } from '../engine';
import { setUpBasics } from './fixture';
import { LogManager_T } from './LogManager_T';
import { LogType_T } from './LogType_T';

beforeEach(setUpBasics);

test('`$_logType` and the switches can turn off log lines, but caught errors are always written', () => {
  const out = (['log', 'warn', 'error'] as const).map((c) => vi.spyOn(console, c).mockImplementation(() => {}));
  const [line, warning, error] = out;
  // 65007.9 ms is 65 seconds and 7 ms; the fraction is dropped, which gives 00:01:05.7.
  clock.now = () => 65007.9;
  const log = new LogManager_T();
  log.f_trace(LogType_T.$_INFO, 'a', 1);
  expect(line).toHaveBeenLastCalledWith('[00:01:05.7]【信息：】', 'a', 1);
  for (const level of [LogType_T.$_DEBUG, LogType_T.$_WARNING, LogType_T.$_ERROR]) log.f_trace(level, 'b');
  // Lines of the error level go to `console.log` too, so the count of 1 also shows that their
  // switch is off.
  expect([line, warning].map((c) => c.mock.calls.length)).toEqual([1, 0]);

  log.$_CAN_TRACE_WARNING = true;
  log.f_trace(LogType_T.$_WARNING, 'c');
  expect(warning).toHaveBeenCalledWith('[00:01:05.7]【警告：】', 'c');
  log.$_logType = LogType_T.$_WARNING;
  log.f_trace(LogType_T.$_INFO, 'd');
  expect(line).toHaveBeenCalledOnce();

  // The `LogManager_T` constructor has connected `faults.report` to `f_fault`, which looks at
  // neither the mask nor the switches.
  faults.report('ShopView', 'lost');
  expect(error).toHaveBeenCalledWith('[00:01:05.7]【错误：】', 'ShopView', 'lost');
  for (const c of out) c.mockRestore();
});
