/*
 * Checks the order of resize callbacks and the rounding when objects are centred and scaled. Each
 * test gets a new stage and service, so no callback carries over. Resizes go through the stage,
 * which also covers the listener that the constructor registers.
 */
import { beforeEach, expect, test } from 'vitest';
import { DisplayObject, Stage } from '../engine';
import { setUpBasics } from './fixture';
import { StageManager_T } from './StageManager_T';

let stage: Stage;
let service: StageManager_T;
beforeEach(() => {
  setUpBasics();
  stage = new Stage();
  service = new StageManager_T(stage);
});

const sized = (width: number, height = 0) => Object.assign(new DisplayObject(), { width, height });

test('a resize calls the callbacks of f_add0 first, then those of f_add in reverse order', () => {
  const calls: unknown[] = [];
  const late = () => calls.push('late');
  const a = (...size: number[]) => calls.push(['a', ...size]);
  const removed = () => calls.push('removed');
  const b = () => {
    calls.push('b');
    service.f_remove(removed);
    service.f_remove(b);
    service.f_add(late);
  };
  // The second `a` is ignored. The resize walks a copy of the list from its end, so `late` has to
  // wait for the next resize, and `removed` is skipped because the real list no longer contains
  // it.
  for (const f of [a, removed, b, a]) service.f_add(f);
  service.f_add0(() => calls.push('first'));
  service.$_contentHeight = 1066;
  stage.screenResized(1080, 1600);
  expect(calls).toEqual(['first', 'b', ['a', 720, 1066]]);
});

// The shift rounds down: (720 - 721) >> 1 is -1. A width of 0 counts as given; the object's own 50
// would result in 335.
test.each([
  [721, -1],
  [301, 209],
  [0, 360],
])('centres an object as if it were %i pixels wide, at x = %i', (width, x) => {
  const o = sized(50);
  service.f_layoutCenter(o, width);
  expect(o.x).toBe(x);
});

test('scaling keeps the centre of the object', () => {
  const o = sized(100, 50);
  service.f_updateScale(o, true, 0.8);
  expect(o.x).toBe(10);
  expect(o.y).toBe(5);
  expect(o.scaleX).toBe(0.8);
  expect(o.scaleY).toBe(0.8);
  service.f_updateScale(o, true, 0.8, 10, 0);
  expect([o.x, o.y]).toEqual([11, 5]);
  service.f_updateScale(o);
  expect(o.x).toBe(11);
  expect(o.y).toBe(5);
  expect(o.scaleX).toBe(1);
  service.f_addScale(o);
  // The position was not reset, so the shifts add up: x is 11 + 5, and y is 5 + floor((50 - 45) /
  // 2) = 7.
  service.$_uiScale = 0.9;
  stage.screenResized(1080, 1600);
  expect(o.x).toBe(16);
  expect(o.y).toBe(7);
  expect(o.scaleX).toBe(0.9);
});
