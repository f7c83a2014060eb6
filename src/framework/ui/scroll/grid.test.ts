import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type Container, EventType, Shape, stage } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { setUpScreen } from '../widgets/fixture';
import { Cell, drag, frames, numbers, scrollerOf, takeLog, tap } from './fixture';
import { rowsIn } from './rowsIn';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer2 } from './ScrollerContainer2';
import { ScrollerEvent } from './ScrollerEvent';

let scroller: Scroller_TT;
let grid: ScrollerContainer2;

/** Creates a scroller with a grid of `count` numbers. The cells are 100 × 100 units large. */
function fill(count: number, col = 1, set: Parameters<typeof scrollerOf>[1] = {}): void {
  [scroller, grid] = scrollerOf(ScrollerContainer2, set);
  grid.f_initialize(Cell, 100, 100, col);
  scroller.f_container = grid;
  grid.f_setDataProvider(numbers(count));
  takeLog();
}
const shown = () => (grid.f_showItems as Cell[]).map((c) => c.$_data);
const places = () => (grid.f_showItems as Cell[]).map((c) => `${c.x},${c.y}`).join(' ');

beforeEach(() => {
  setUpScreen();
  Cell.created = 0;
  takeLog();
});

describe('a grid', () => {
  test('reuses the renderers of rows that are no longer visible', () => {
    fill(20, 3);
    const { viewport } = scroller;
    expect(shown()).toEqual(numbers(9));
    expect(viewport.contentHeight).toBe(700);
    expect(viewport.contentWidth).toBe(300);
    viewport.scrollV = 120;
    expect(takeLog()).toBe('-0 -1 -2 3 4 5 6 7 8 9 10 11');
    viewport.scrollV = 160;
    expect(takeLog()).toBe('12 13 14');
    viewport.scrollV = 150;
    expect(takeLog()).toBe('-14 -13 -12');
    expect([shown(), (grid.f_getFirstItem() as Cell).$_data]).toEqual([numbers(9, 3), 3]);
    expect(Cell.created).toBe(12);
  });

  test('is filled column by column in a horizontal scroller', () => {
    fill(9, 2, { isH: true, width: 250, height: 200 });
    expect(places()).toBe('0,0 0,100 100,0 100,100 200,0 200,100');
    expect([scroller.viewport.contentWidth, scroller.viewport.contentHeight]).toEqual([500, 200]);
  });

  test('keeps its scroll position when the data change, unless the content becomes too short', () => {
    fill(20);
    scroller.viewport.scrollV = 1000;
    grid.f_setDataProvider(numbers(19));
    expect([scroller.viewport.scrollV, shown()]).toEqual([1000, [10, 11, 12]]);
    grid.f_setDataProvider(numbers(5));
    expect([scroller.viewport.scrollV, shown()]).toEqual([250, [2, 3, 4]]);
    grid.f_setDataProvider(null);
    expect([scroller.viewport.scrollV, shown()]).toEqual([0, []]);
    grid.f_addToDataProvider(7);
    expect([shown(), scroller.viewport.contentHeight]).toEqual([[7], 100]);
  });

  test('keeps the renderer of each position when the data are replaced', () => {
    fill(20);
    const before = grid.f_showItems;
    grid.f_setDataProvider(numbers(20));
    expect(grid.f_showItems).toEqual(before);
  });

  test('shows more rows when its scroller becomes larger', () => {
    fill(20);
    scroller.height = 450;
    expect(shown()).toEqual(numbers(5));
  });

  test('puts the parts of its renderers into common layers', () => {
    fill(2);
    grid.f_setOffset(4, 6);
    const layers = scroller.viewport.$children as Container[];
    const cells = grid.f_showItems as Cell[];
    expect(layers.map((l) => l.$children)).toEqual([0, 1, 2, 3].map((i) => cells.map((c) => c.f_groups[i])));
    expect(layers[3].$children).toEqual(cells);
    expect(layers[3].x).toBe(4);
    expect(layers[3].y).toBe(6);
    expect(cells[1].$_icon.y).toBe(100);
    cells[1].x = 30;
    expect([cells[1].$_icon.x, cells[1].$_icon.y]).toEqual([30, 100]);
    scroller.f_dispose();
    expect(layers).toHaveLength(0);
    expect(cells[0].$_text?.parent ?? null).toBeNull();
    expect(scroller.parent).toBeNull();
    scroller.f_dispose();
    fill(1);
    expect(grid.f_xOffset).toBe(0);
  });

  test('updates the countdowns of the visible rows', () => {
    fill(20);
    grid.f_openCoundDown();
    frames(31);
    expect(takeLog()).toBe('tick 0 tick 1 tick 2');
    vi.spyOn(grid.f_getFirstItem() as Cell, 'f_doCountdown').mockImplementationOnce(() => grid.f_setDataProvider([8]));
    frames(31);
    expect(takeLog()).toBe('-2 -1 -0 8');
    grid.f_closeCoundDown();
    frames(40);
    expect(takeLog()).toBe('');
  });

  test('notifies its renderers and its screen when an item is selected', () => {
    fill(3);
    const onSelected = vi.fn();
    EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, onSelected, stage);
    const [first, second] = grid.f_showItems as Cell[];
    const onItemSelected = vi.spyOn(first, 'f_onItemSelected');
    first.f_canSelected = false;
    first.f_canSelected = true;
    tap([50, 150]);
    expect(onSelected.mock.calls).toEqual([[1]]);
    expect(onItemSelected.mock.calls).toEqual([[1]]);
    expect(second.f_selectData).toBe(1);
    grid.f_setSelectData(2, false);
    grid.f_setDataProvider([]);
    grid.f_selectData = 0;
    expect([onSelected.mock.calls, onItemSelected.mock.calls.length]).toEqual([[[1], [0]], 1]);
  });
});

describe('during a touch', () => {
  test('a drag scrolls the list and does not tap the pressed row', () => {
    fill(20);
    const tapped = vi.fn();
    EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, tapped, stage);
    stage.input.begin(0, 50, 150);
    stage.input.move(0, 50, 90);
    expect([scroller.viewport.scrollV, shown()]).toEqual([60, [0, 1, 2, 3]]);
    frames(1);
    expect((grid.f_showItems.at(-1) as Cell).$_text.text).toBe('3');
    stage.input.end(0, 50, 90);
    expect(tapped).not.toHaveBeenCalled();
  });

  test('a tap only counts if the pressed row still shows the same item', () => {
    const pressed: unknown[] = [];
    class Friend extends Cell {
      override f_addEvent(): void {
        super.f_addEvent();
        this.f_addE(this.$_back, EventType.TOUCH_TAP, () => pressed.push(this.$_data));
      }
    }
    const friend = (id: number, hearts = 0) => ({ $_role_id: id, hearts });
    const row = { cvo: { name: '徽章' } };
    [scroller, grid] = scrollerOf(ScrollerContainer2);
    grid.f_initialize(Friend as never, 100, 100);
    scroller.f_container = grid;
    const tapWhileReplacing = (before: unknown[], after: unknown[]) => {
      grid.f_setDataProvider(before);
      // Wait long enough that the touches do not count as a double tap.
      frames(10);
      stage.input.begin(0, 50, 150);
      grid.f_setDataProvider(after);
      frames(1);
      stage.input.end(0, 50, 150);
      return pressed.splice(0);
    };
    const [a, b, c] = [1, 2, 3].map((id) => friend(id));
    expect(tapWhileReplacing([a, b, c], [b, c]), 'the pressed row was removed').toEqual([]);
    expect(tapWhileReplacing([a, b], [a, friend(2, 5)]), 'the pressed row was updated').toEqual([friend(2, 5)]);
    expect(tapWhileReplacing([1, 2], [1, 3])).toEqual([]);
    expect(tapWhileReplacing([0, { ...row, left: 2 }], [0, { ...row, left: 1 }])).toEqual([{ ...row, left: 1 }]);
    expect(tapWhileReplacing([0, { place: 1, gains: [5] }], [0, { place: 1, gains: [6] }])).toEqual([]);

    grid.f_setDataProvider([a, b, c]);
    frames(10);
    for (const remaining of [[a, c], [a]]) {
      stage.input.begin(0, 50, 150);
      stage.input.end(0, 50, 150);
      grid.f_setDataProvider(remaining);
      frames(3);
    }
    expect(pressed, 'the second tap of a double tap does not tap another row').toEqual([b]);
  });

  test('with the option `key`, a tap counts if the pressed row still has the same key', () => {
    const pressed: unknown[] = [];
    class Place extends Cell {
      override f_addEvent(): void {
        super.f_addEvent();
        this.f_addE(this.$_back, EventType.TOUCH_TAP, () => pressed.push(this.$_data));
      }
    }
    const place = (number: number, id: number) => ({ number, id });
    [scroller] = scrollerOf(ScrollerContainer2);
    const rows = rowsIn(scroller, Place as never, { key: ({ number }: ReturnType<typeof place>) => number });
    const tapWhileReplacing = (before: number[][], after: number[][]) => {
      rows.show(before.map(([number, id]) => place(number, id)));
      frames(10);
      stage.input.begin(0, 50, 50);
      rows.show(after.map(([number, id]) => place(number, id)));
      frames(1);
      stage.input.end(0, 50, 50);
      return pressed.splice(0);
    };
    expect(tapWhileReplacing([[1, 7]], [[1, 8]])).toEqual([place(1, 8)]);
    expect(tapWhileReplacing([[1, 7]], [[2, 7]])).toEqual([]);
  });

  test('an animated scroll stops, and a tap still selects the row', () => {
    fill(100);
    const done = vi.fn();
    scroller.f_scrollTo(5000, true, done, stage);
    frames(3);
    const { scrollV } = scroller.viewport;
    tap([50, 150]);
    frames(30);
    expect(scroller.viewport.scrollV).toBe(scrollV);
    expect(done.mock.calls).toHaveLength(0);
    expect(grid.f_selectData).toBe(Math.floor((scrollV + 150) / 100));
  });
});

describe('f_scrollTo', () => {
  test.each([
    [100, 200, 100],
    [400, 600, 400],
    [99999, 600, 1750],
    [-5, 0, 0],
  ])('scrolls to %i in %i ms and ends at %i', (to, ms, end) => {
    fill(20);
    const done = vi.fn();
    scroller.f_scrollTo(to, true, done, stage, ['a', 1]);
    frames(Math.max(0, Math.ceil(ms / 33) - 1));
    expect(done).not.toHaveBeenCalled();
    frames(1);
    expect([scroller.viewport.scrollV, done.mock.calls]).toEqual([end, [['a', 1]]]);
    scroller.f_scrollTo(20, false, done, stage);
    expect([scroller.viewport.scrollV, done.mock.calls.length]).toEqual([20, 2]);
  });

  test('draws rows in the same frame in which they become visible', () => {
    fill(100);
    scroller.f_scrollTo(2000);
    frames(1);
    expect((grid.f_showItems as Cell[]).map((c) => c.$_text.text)).toEqual(shown().map(String));
  });
});

describe('arrows', () => {
  const arrows = (y = 0) =>
    [400, 450].map((x) => {
      const arrow = stage.addChild(new Shape());
      arrow.graphics.beginFill(0).drawRect(x, y, 40, 40);
      return arrow;
    });
  const visible = (list: Shape[]) => list.map((a) => a.visible);

  test('scroll the list and are hidden at its ends', () => {
    fill(0, 1, { isH: true, width: 600, height: 100 });
    const [before, after] = arrows(200);
    grid.f_initArrow(before, after);
    const [left, right] = arrows();
    grid.f_initArrow(left, right);
    grid.f_setDataProvider(numbers(10));
    const arrowsAt = (x: number) => {
      scroller.viewport.scrollH = x;
      return visible([left, right]);
    };
    expect([arrowsAt(70), arrowsAt(71), arrowsAt(329), arrowsAt(330)]).toEqual([
      [false, true],
      [true, true],
      [true, true],
      [true, false],
    ]);
    arrowsAt(100);
    drag([420, 220]);
    frames(20);
    expect(scroller.viewport.scrollH).toBe(100);
    drag([470, 20]);
    frames(20);
    expect(scroller.viewport.scrollH).toBe(400);
  });

  test('can also change the selection', () => {
    fill(3, 1, { isH: true, width: 200, height: 100 });
    const [left, right] = arrows();
    grid.f_initArrow(left, right, true, 50);
    const tap = (arrow: Shape) => {
      arrow.emit(EventType.TOUCH_TAP);
      return [grid.f_selectData, ...visible([left, right])];
    };
    expect([tap(left), tap(right), tap(right), tap(right)]).toEqual([
      [null, true, true],
      [1, true, true],
      [2, true, false],
      [2, true, false],
    ]);
    frames(10);
    expect(scroller.viewport.scrollH).toBe(50);
    grid.f_selectData = 0;
    expect(visible([left, right])).toEqual([false, true]);
  });
});

test('a horizontal list returns to its start when all rows fit and scrolling is turned off', () => {
  fill(5, 1, { isH: true, height: 100 });
  scroller.f_scrollTo(200, false);
  expect(scroller.viewport.scrollH).toBe(200);
  scroller.scrollPolicyH = 'off';
  grid.f_setDataProvider(numbers(3));
  expect(scroller.viewport.scrollH).toBe(0);
});

test('a list of 10,000 rows only creates renderers for the visible ones', () => {
  fill(10_000);
  drag([50, 240], [50, 180], [50, 110], [50, 30]);
  frames(10);
  expect(scroller.viewport.scrollV).toBeGreaterThan(500);
  scroller.viewport.scrollV = 999_000;
  expect([shown(), scroller.viewport.contentHeight]).toEqual([numbers(3, 9990), 1_000_000]);
  expect(Cell.created).toBeLessThan(7);
});
