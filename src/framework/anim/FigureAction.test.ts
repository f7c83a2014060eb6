/*
 * Checks how `FigureAction` derives priority, attack type and wrap mode from an action name, and
 * how it converts names to battle record numbers and back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setUpBasics } from '../fixture';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { FigureAction, FigureActionType, WrapMode } from './FigureAction';

beforeEach(setUpBasics);

// "atk9" is in no table: it gets 80 because it contains "atk", but has no wrap mode. "effect" and
// "effect1" differ only in wrap mode.
test.each([
  ['die', 100, false, false, WrapMode.$_ONCE],
  ['atk2pre', 80, true, true, WrapMode.$_LOOP],
  ['atk1', 80, true, false, WrapMode.$_ONCE],
  ['atk9', 80, true, false, undefined],
  ['effect', 10, false, false, WrapMode.$_DISPOSE],
  ['effect1', 10, false, false, WrapMode.$_LOOP],
  ['mining', 10, false, false, undefined],
])('the action %s has the expected priority, attack type and wrap mode', (name, priority, isAttack, isBig, mode) => {
  expect(FigureAction.f_getPriority(name)).toBe(priority);
  expect(FigureAction.f_isAttackAction(name)).toBe(isAttack);
  expect(FigureAction.f_isBigAttackAction(name)).toBe(isBig);
  expect(FigureAction.f_getWrapMode(name)).toBe(mode);
});

test('each action that battle records can contain has a number of its own', () => {
  // The values of a numeric enum also include its member names, so only the numbers are kept.
  const numbers = Object.values(FigureActionType).filter((v) => typeof v === 'number');
  const names = numbers.map((n) => FigureAction.f_getActionNameByIndex(n));
  // A size of 14 proves that no two numbers share a name.
  expect([new Set(names).size, names.map((n) => FigureAction.f_getActionIndex(n ?? ''))]).toEqual([14, numbers]);
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  // "area" has a wrap mode but no number, so this lookup fails too.
  expect([FigureAction.f_getActionIndex('area'), FigureAction.f_getActionNameByIndex(99)]).toEqual([
    undefined,
    undefined,
  ]);
  expect(trace.mock.calls).toEqual([
    [LogType_T.$_INFO, '找不到此动作', 'area'],
    [LogType_T.$_INFO, '找不到此动作', 99],
  ]);
});
