import { beforeEach, expect, test } from 'vitest';
import { setUpScreen } from '../widgets/fixture';
import { Cell, numbers, scrollerOf, told } from './fixture';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer } from './ScrollerContainer';

/** Test renderer whose size equals its data. The selected one is larger by half. */
class Tab extends Cell {
  override f_itemRepaint(): void {
    const length = Number(this.$_data) * (this.$_data === this.f_selectData ? 1.5 : 1);
    this.width = length;
    this.height = length;
  }
}

let scroller: Scroller_TT;
let list: ScrollerContainer;
const at = () => list.$_items.map((t) => (scroller.scrollPolicyH === 'on' ? t.x : t.y));
const shown = () => list.$_items.map((t) => +t.f_itemVisible).join('');

function fill(data: number[], isH = true, col = 1): void {
  [scroller, list] = scrollerOf(ScrollerContainer, { width: 200, height: 200, isH });
  list.f_initialize(Tab, col);
  scroller.f_container = list;
  list.f_setDataProvider(data);
}

beforeEach(() => {
  setUpScreen();
  told();
});

test('arranges renderers of different sizes and shows the visible ones', () => {
  for (const isH of [true, false]) {
    fill([100, 150, 120], isH);
    const { viewport } = scroller;
    expect([list.$_colyList, at(), shown()]).toEqual([[0, 100, 250, 370], [0, 100, 250], '110']);
    expect(isH ? viewport.contentWidth : viewport.contentHeight).toBe(370);
    const positions = [60, 100, 170, 40].map((to) => {
      viewport[isH ? 'scrollH' : 'scrollV'] = to;
      return shown();
    });
    expect(positions).toEqual(['111', '011', '011', '110']);
  }
});

test('a row is as high as its largest renderer', () => {
  fill([50, 80, 60], false, 2);
  expect(list.$_items.map((t) => [t.x, t.y])).toEqual([
    [0, 0],
    [80, 0],
    [0, 80],
  ]);
  expect(scroller.viewport.contentHeight).toBe(140);
  list.f_setDataProvider([50, 80, 90, 60]);
  expect(scroller.viewport.contentHeight).toBe(170);
});

test('adapts the layout to the selection only if requested', () => {
  fill([100, 150, 120]);
  list.$_extOffset = 5;
  list.f_selectData = 100;
  expect(at()).toEqual([0, 100, 250]);
  list.$_isItemScale = true;
  list.f_selectData = 100;
  expect([at(), scroller.viewport.contentWidth]).toEqual([[0, 150, 300], 425]);
});

test('reuses its renderers and keeps its position when the data change', () => {
  Cell.made = 0;
  fill(numbers(5, 100));
  scroller.viewport.scrollH = 250;
  told();
  list.f_setDataProvider([90, 95]);
  expect([told(), shown(), scroller.viewport.scrollH, Cell.made]).toEqual([
    '-104 -103 -102 -101 -100 90 95',
    '11',
    0,
    5,
  ]);
  list.f_setDataProvider(null);
  expect([shown(), scroller.viewport.contentWidth]).toEqual(['', 185]);
});
