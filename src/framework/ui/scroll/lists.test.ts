/*
 * Checks where `ScrollerContainer` puts renderers of unequal size, which ones it shows and how it
 * reuses them. `fill` builds a scroller of 200 by 200 and stores it and its list in module
 * variables. `positions` and `shown` read these variables, so they need a call of `fill` first.
 */
import { beforeEach, expect, test } from 'vitest';
import { setUpScreen } from '../widgets/fixture';
import { Cell, numbers, scrollerOf, takeLog } from './fixture';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer } from './ScrollerContainer';

/** Test renderer whose width and height equal its data. If it is selected, it is 50 % larger. */
class Tab extends Cell {
  override f_itemRepaint(): void {
    // A selected 100 gives 150, so a changed selection can move the renderers after it.
    const length = Number(this.$_data) * (this.$_data === this.f_selectData ? 1.5 : 1);
    this.width = length;
    this.height = length;
  }
}

let scroller: Scroller_TT;
let list: ScrollerContainer;
/** Returns the positions of the renderers on the scroll axis. */
const positions = () => list.$_items.map((t) => (scroller.scrollPolicyH === 'on' ? t.x : t.y));
/** Returns 1 for each visible renderer and 0 for each hidden one. */
const shown = () => list.$_items.map((t) => +t.f_itemVisible).join('');

function fill(data: number[], isH = true, col = 1): void {
  [scroller, list] = scrollerOf(ScrollerContainer, { width: 200, height: 200, isH });
  list.f_initialize(Tab, col);
  scroller.f_container = list;
  list.f_setDataProvider(data);
}

beforeEach(() => {
  setUpScreen();
  takeLog();
});

test('renderers of different sizes follow each other without gaps', () => {
  for (const isH of [true, false]) {
    fill([100, 150, 120], isH);
    const { viewport } = scroller;
    // Each entry is the sum of the sizes before it, and the last one is the size of the content:
    // 100 + 150 + 120 = 370.
    expect(list.$_colyList).toEqual([0, 100, 250, 370]);
    expect(positions()).toEqual([0, 100, 250]);
    expect(shown()).toBe('110');
    expect(isH ? viewport.contentWidth : viewport.contentHeight).toBe(370);
    // At 60, the view covers 60 to 260 and reaches the third renderer, which starts at 250. At
    // 100, the first one has just left the view.
    const shownAfterScrolling = [60, 100, 170, 40].map((to) => {
      viewport[isH ? 'scrollH' : 'scrollV'] = to;
      return shown();
    });
    expect(shownAfterScrolling).toEqual(['111', '011', '011', '110']);
  }
});

test('a row is as high as its largest renderer', () => {
  fill([50, 80, 60], false, 2);
  expect(list.$_items.map((t) => [t.x, t.y])).toEqual([
    [0, 0],
    [80, 0],
    [0, 80],
  ]);
  // The first row is max(50, 80) = 80 high and the second 60.
  expect(scroller.viewport.contentHeight).toBe(140);
  list.f_setDataProvider([50, 80, 90, 60]);
  expect(scroller.viewport.contentHeight).toBe(170);
});

test('with `$_isItemScale`, the list is arranged again when the selection changes', () => {
  fill([100, 150, 120]);
  list.$_extOffset = 5;
  list.f_selectData = 100;
  // Without the flag, the enlarged first renderer does not move the others.
  expect(positions()).toEqual([0, 100, 250]);
  list.$_isItemScale = true;
  list.f_selectData = 100;
  // The width is 150 + 150 + 120 plus the offset of 5.
  expect([positions(), scroller.viewport.contentWidth]).toEqual([[0, 150, 300], 425]);
});

test('the renderers are reused when the data change', () => {
  Cell.created = 0;
  fill(numbers(5, 100));
  scroller.viewport.scrollH = 250;
  takeLog();
  // In the log, "-" marks data that are no longer shown.
  list.f_setDataProvider([90, 95]);
  // The old data are cleared from last to first before the new ones are shown.
  expect(takeLog()).toBe('-104 -103 -102 -101 -100 90 95');
  expect(shown()).toBe('11');
  expect(scroller.viewport.scrollH).toBe(0);
  expect(Cell.created).toBe(5);
  list.f_setDataProvider(null);
  // Null removes the items, but the content keeps its last width, 90 + 95.
  expect([shown(), scroller.viewport.contentWidth]).toEqual(['', 185]);
});
