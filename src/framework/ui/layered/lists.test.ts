import { beforeEach, describe, expect, test } from 'vitest';
import { Container, EventType, Scroller, stage } from '../../../engine';
import { CallBackInfo_T } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import type { RadioSelector_T } from '../RadioSelector_T';
import { frames, setUpScreen, tap } from '../widgets/fixture';
import { BaseRender_T } from './BaseRender_T';
import { Component_T } from './Component_T';
import { ScrollPolicy_T, StyleName_T } from './ComponentConst';
import { List_T } from './List_T';
import type { ListContainer_T } from './ListContainer_T';
import { ListContainer2 } from './ListContainer2';
import type { ListItem } from './ListItem';
import { RadioButtonImageSelected_T } from './RadioButtonImageSelected_T';
import { View_T } from './View_T';

/** Item with two layers that shows one value. */
class Cell extends Component_T implements ListItem {
  declare $_index: number;
  declare value: unknown;
  declare isSelected: boolean;
  declare selector: RadioSelector_T;

  override f_initLayer(): void {
    this.f_autoCreateLayer(2);
  }
  override f_start(): void {
    super.f_start();
    this.isSelected = false;
  }
  f_setData(value: unknown): void {
    this.value = value;
    if (value instanceof Object) this.f_setSize(20, (value as { $_height: number }).$_height);
  }
  f_clearData(): void {
    this.value = null;
  }
  f_setSelector(selector: RadioSelector_T): void {
    this.selector = selector;
  }
  f_setSelected(selected: boolean): void {
    this.isSelected = selected;
  }
  f_getSelected(): boolean {
    return this.isSelected;
  }
}

let list: List_T;
let grid: ListContainer_T;

beforeEach(setUpScreen);

/** Adds a list of `count` numbers to the stage. The cells are 20 × 20 units large, with a gap of 1 unit. */
function show(count: number, col = 1, width = 100, height = 62, layout = List_T.$_VERTICAL): void {
  const { $_AUTO } = ScrollPolicy_T;
  list = Manager_T.$_component.f_createList(width, height, $_AUTO, $_AUTO, layout);
  stage.addChild(list.$_layer);
  grid = Manager_T.$_component.f_createListContainer(Cell, 20, 20, numbers(count));
  grid.f_col = col;
  grid.f_paddingH = 1;
  grid.f_paddingV = 1;
  list.f_container = grid;
  frames(1);
}
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);
const cells = () => (grid.$_children as Cell[]).toSorted((a, b) => a.$_index - b.$_index);
const values = () => cells().map((cell) => cell.value);
const positions = () => cells().map((cell) => `${cell.x},${cell.y}`);

describe('a grid', () => {
  test('only creates cells for the visible rows', () => {
    show(1000, 2);
    expect(values()).toEqual(numbers(6));
    expect(positions()).toEqual(['0,0', '21,0', '0,21', '21,21', '0,42', '21,42']);
    expect([grid.f_contentWidth, grid.f_contentHeight]).toEqual([41, 10500]);
    const [backs, texts] = grid.$_subLayers;
    expect(grid.$_layer.$children).toEqual([backs, texts]);
    expect(cells().map((cell) => texts.$children.indexOf(cell.f_layers[1]))).toEqual(numbers(6));
    grid.f_setScrollV(10400);
    frames(1);
    expect(values()).toEqual([990, 991, 992, 993, 994, 995, 996, 997]);
  });

  test.each([
    ['creates a cell for each value, but not for the free places in the last row', 7, 5, [100, 62], 7],
    ['creates no cells if its width is 0', 5, 1, [0, 62], 0],
    ['creates no cells without data', 0, 1, [100, 62], 0],
  ])('%s', (_case, count, col, [width, height], cellCount) => {
    show(count, col, width, height);
    expect([values().length, grid.f_contentHeight]).toEqual([cellCount, Math.ceil(count / col) * 21]);
  });

  test('is filled column by column if it is horizontal', () => {
    show(9, 2, 41, 62, List_T.$_HORIZONTAL);
    expect([values(), positions()]).toEqual([numbers(4), ['0,0', '0,21', '21,0', '21,21']]);
    expect([grid.f_contentWidth, grid.f_contentHeight]).toEqual([105, 41]);
  });

  test('updates its cells when the data change', () => {
    show(10);
    grid.f_setScrollV(147);
    frames(1);
    grid.f_datas = ['a', 'b', 'c', 'd'];
    frames(1);
    expect([values(), grid.$_scrollV]).toEqual([['b', 'c', 'd'], 22]);
    grid.f_datas = [];
    frames(1);
    expect(values()).toEqual([]);
  });

  test('deselects a cell that is no longer visible', () => {
    show(10);
    const [first, second] = cells();
    first.selector.f_selectedView = second;
    grid.f_setScrollV(63);
    frames(1);
    expect([second.isSelected, grid.$_selector.f_selectedIndex]).toEqual([false, -1]);
    grid.f_setScrollV(21);
    frames(1);
    expect(grid.$_selector.f_selecteds).toEqual(grid.$_children);
    expect(values()).toEqual([1, 2, 3]);
  });

  test('with `$_holdBottom`, scrolls to its end when the data change', () => {
    show(10);
    grid.$_holdBottom = true;
    grid.f_datas = numbers(11);
    frames(1);
    expect([grid.$_scrollV, values().at(-1)]).toEqual([169, 10]);
    grid.f_setScrollV(0);
    frames(1);
    expect([grid.$_scrollV, values()[0]]).toEqual([0, 0]);
  });

  test('calls the callbacks for new cells and for each layout', () => {
    show(2);
    const calls: unknown[] = [];
    grid.$_createItemRender = CallBackInfo_T.f_create((cell: Cell, index) => calls.push([cell.value, index]));
    grid.$_sortFun = CallBackInfo_T.f_create((argument) => calls.push(argument), null, 'sorted');
    grid.f_datas = ['a', 'b', 'c'];
    frames(1);
    expect(calls).toEqual([['c', 2], 'sorted']);
  });

  test('can be scrolled by the callback that it calls after each layout', () => {
    show(100);
    grid.$_sortFun = CallBackInfo_T.f_create(() => grid.f_setScrollV(210));
    grid.f_datas = numbers(99);
    frames(1);
    expect(values()).toEqual([10, 11, 12]);
  });

  test('can scroll with an animation', () => {
    show(100);
    grid.f_setScrollV(200, true);
    frames(3);
    expect(grid.$_scrollV).toBeGreaterThan(0);
    expect(grid.$_scrollV).toBeLessThan(200);
    frames(10);
    expect([grid.$_scrollV, grid.$_layer.scrollRect?.y]).toEqual([200, 200]);
  });

  test('is released together with its list', () => {
    show(5);
    const [cell] = cells();
    const layers = [...grid.$_subLayers];
    list.f_pool();
    frames(1);
    expect(cell.f_layers).toEqual([]);
    expect(layers.map((l) => l.parent)).toEqual([null, null]);
    expect(grid.f_layers).toEqual([]);
    show(5);
    expect(values()).toEqual([0, 1, 2]);
  });
});

test.each([
  [160, [2]],
  [120, [1, 2]],
  [0, [0, 1]],
])('a list with cells of different heights creates the visible ones at position %i', (position, visible) => {
  const sizes = View_T.f_create(ListContainer2);
  grid = sizes;
  sizes.f_itemRenderer = Cell;
  sizes.f_setSize(50, 120);
  sizes.f_datas = [100, 50, 200].map(($_height) => ({ $_width: 20, $_height }));
  frames(1);
  sizes.f_setScrollV(position);
  frames(1);
  expect(cells().map((cell) => cell.$_index)).toEqual(visible);
  expect(cells().map((cell) => cell.y)).toEqual(visible.map((i) => [0, 100, 150][i]));
  expect([sizes.f_contentWidth, sizes.f_contentHeight]).toEqual([20, 350]);
});

describe('the player', () => {
  /** Drags the middle of the list down by these distances, one per frame. */
  function drag(...distances: number[]): void {
    let y = 30;
    stage.input.begin(0, 50, y);
    for (const distance of distances) {
      y += distance;
      stage.input.move(0, 50, y);
      frames(1);
    }
    stage.input.end(0, 50, y);
  }

  test('can drag a list, which then continues to move and stops within its range', () => {
    show(100);
    drag(-4);
    expect(grid.$_scrollV).toBe(0);
    drag(-10, -10, -10);
    expect(grid.$_scrollV).toBe(30);
    frames(5);
    expect(grid.$_scrollV).toBeGreaterThan(40);
    frames(100);
    drag(2000, 0, 0, 0, 0, 0, 0);
    expect(grid.$_scrollV).toBeLessThan(0);
    frames(12);
    expect(grid.$_scrollV).toBe(0);
  });

  test('can stop a moving list with a touch, which does not count as a tap', () => {
    show(100);
    let taps = 0;
    list.$_layer.on(EventType.TOUCH_TAP, () => taps++);
    drag(-10, -10, -10);
    frames(3);
    stage.input.begin(0, 50, 30);
    const { $_scrollV } = grid;
    frames(5);
    stage.input.end(0, 50, 30);
    frames(5);
    expect([grid.$_scrollV, taps]).toEqual([$_scrollV, 0]);
  });

  test('cannot scroll a list that fits completely, or whose scroll policy is off', () => {
    show(2);
    drag(-10, -10);
    expect(grid.$_scrollV).toBe(0);
    show(100);
    list.f_scrollPolicyV = ScrollPolicy_T.$_OFF;
    drag(-10, -10);
    expect(grid.$_scrollV).toBe(0);
  });

  test.each([
    ['scrolls the list with a vertical drag', 0, -10, 30, 0],
    ['scrolls the horizontal scroller around the list with a horizontal drag', -10, 0, 0, 30],
  ])('%s', (_case, dx, dy, inner, outer) => {
    show(100);
    const outerScroller = new Scroller();
    const wide = new Container();
    outerScroller.viewport.addChild(wide).addChild(list.$_layer);
    wide.width = 900;
    Object.assign(outerScroller, { scrollPolicyH: 'on', width: 300, height: 62 });
    stage.addChild(outerScroller);
    frames(2);
    stage.input.begin(0, 50, 30);
    for (const i of [1, 2, 3]) stage.input.move(0, 50 + i * dx, 30 + i * dy);
    // The scroller that follows the finger continues to do so, even if the finger changes its direction.
    stage.input.move(0, 50 + 3 * dx + 10 * dy, 30 + 3 * dy + 10 * dx);
    stage.input.cancel(0);
    expect([grid.$_scrollV, outerScroller.viewport.scrollH]).toEqual([inner, outer]);
  });

  test('after a drag, the list stops moving as soon as code scrolls it', () => {
    show(100);
    drag(-10, -10, -10);
    frames(2);
    grid.f_setScrollV(500);
    frames(5);
    expect(grid.$_scrollV).toBe(500);
  });
});

describe('a scroll bar', () => {
  /** Creates a list with this number of cells and a scroll bar beside it. */
  const createSlider = (count: number, length = 200) => {
    show(count);
    const slider = Manager_T.$_component.f_createListSlider(10, length, 100, 62);
    slider.$_layer.x = 300;
    stage.addChild(slider.$_layer);
    slider.bind(grid);
    frames(2);
    return slider;
  };

  test('follows the list, and scrolls it when the player moves the thumb', () => {
    const slider = createSlider(10);
    const thumb = slider.$_thumbImg;
    // 62 of 210 units are visible, on a track of 200.
    expect([thumb.height, thumb.y]).toEqual([59, 0]);
    grid.f_setScrollV(74);
    expect(thumb.y).toBe(71);
    slider.$_trackImg.source = 'track';
    frames(2);
    stage.input.begin(0, 305, 199);
    expect([thumb.y, grid.$_scrollV]).toEqual([141, 148]);
    stage.input.move(0, 305, 29);
    stage.input.end(0, 305, 29);
    expect([thumb.y, grid.$_scrollV]).toEqual([0, 0]);
  });

  test('has a thumb as long as the track if the whole list is visible, and at least 50 units long', () => {
    expect(createSlider(2).$_thumbImg.height).toBe(200);
    const slider = createSlider(1000);
    expect(slider.$_thumbImg.height).toBe(50);
    slider.f_sizeOffset = 4;
    slider.f_posOffset = 2;
    frames(1);
    const { x, width, height } = slider.$_thumbImg;
    expect(x).toBe(2);
    expect(width).toBe(6);
    expect(height).toBe(50);
  });

  test('moves the list to the position of the thumb when the length of the list has changed', () => {
    const slider = createSlider(10);
    grid.f_setScrollV(148);
    expect(slider.$_thumbImg.y).toBe(141);
    grid.f_datas = numbers(5);
    frames(2);
    const { y, height } = slider.$_thumbImg;
    expect([y + height, grid.$_scrollV]).toEqual([200, grid.f_contentHeight - 62]);
  });

  test('is disconnected when it or its list is released', () => {
    const slider = createSlider(10);
    const other = Manager_T.$_component.f_createListSlider(10, 100, 100, 62);
    other.bind(grid);
    expect([slider.$_container, grid.$_sliderV]).toEqual([null, other]);
    other.f_pool();
    expect(grid.$_sliderV).toBe(null);
    slider.bind(grid);
    grid.f_pool();
    expect(slider.$_container).toBe(null);
  });
});

test('a box container arranges its items in rows and lets the player select one', () => {
  const box = Manager_T.$_component.f_createBoxContainer(2, 5, 3, 10);
  stage.addChild(box.f_layers[0]);
  box.f_itemWidth = 20;
  box.f_itemHeight = 30;
  const items = Array.from({ length: 6 }, () => View_T.f_create(RadioButtonImageSelected_T));
  const sizes = items.map((item) => {
    item.f_setStyle(StyleName_T.$_UP_BACK_SKIN, 'up');
    item.f_setSize(20, 30);
    box.f_add(item);
    return [box.width, box.height];
  });
  expect([sizes[2], sizes[5]]).toEqual([
    [90, 33],
    [140, 66],
  ]);
  frames(1);
  expect(items[4].x).toBe(120);
  expect(items[4].y).toBe(0);
  expect(items[5].x).toBe(0);
  expect(items[5].y).toBe(33);
  box.f_selectedIndex = 0;
  tap(items[5].$_layer);
  expect([box.f_getCurrent(), items[0].f_getSelected()]).toEqual([items[5], false]);
  box.f_remove(items[5]);
  expect(box.f_getCurrent()).toBeNull();
  expect(box.f_getCount()).toBe(5);
  expect(box.height).toBe(33);
  expect(items[5].f_layers).toEqual([]);
  expect(() => box.f_remove(items[5])).toThrow('要删除的孩子不在当前容器中');
  box.f_clear();
  expect(box.f_getItemAt(0)).toBe(null);
});

test('an object without layers also draws its changes once per frame', () => {
  const drawn: number[] = [];
  class Chart extends BaseRender_T {
    override f_draw(): void {
      drawn.push(this.$_invalid);
    }
  }
  const chart = Manager_T.$_pool.f_create(Chart);
  const { $_DATA, $_SIZE, $_ALL } = InvalidationType_T;
  chart.f_invalidate($_DATA);
  frames(2);
  chart.f_invalidate($_DATA);
  chart.f_invalidate($_SIZE);
  chart.f_repaintNow = true;
  expect(drawn).toEqual([$_ALL, $_DATA | $_SIZE]);
  chart.f_repaintNow = false;
  chart.f_invalidate($_DATA);
  chart.f_pool();
  frames(1);
  expect(drawn).toHaveLength(2);
});
