/*
 * Checks scrolling lists from setup to disposal: where they stand after new data, which drags they
 * accept and how the arrows of a strip move it. The vertical tests share a list of 20 rows that is
 * already scrolled to 300. New data store the old position, which is restored once the content has
 * stopped changing, so most checks look both before and after `settle`.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Container, EventType, skin, stage } from '../../../../engine';
import { frames, setUpScreen } from '../fixture';
import { BaseHScrollerList2 } from './BaseHScrollerList2';
import { BaseVScrollerList } from './BaseVScrollerList';
import { EUIItemList } from './EUIItemList';
import { ItemRenderer_TT } from './ItemRenderer_TT';

const RowSkin = skin({ width: 100, height: 50 }, {});
class Row extends ItemRenderer_TT {
  constructor() {
    super();
    this.skinName = RowSkin;
  }
}
/**
 * Every entry starts as selected, so the horizontal list has to clear the flag on all but the
 * first.
 */
const rows = (count: number) => Array.from({ length: count }, () => ({ isSelected: true }));

beforeEach(setUpScreen);

describe('a list that has been scrolled', () => {
  let list: BaseVScrollerList;
  const position = () => list.$_itemList.scrollV;
  /** Waits until the size of the content is final. */
  const settle = () => frames(6);

  beforeEach(() => {
    list = stage.addChild(new BaseVScrollerList());
    // 20 rows of 50 are 1000 high in a list of 400, so positions up to 600 are possible and 300 is
    // well inside.
    list.f_initBtnListData(Row, rows(20), 100, 400, true);
    settle();
    list.f_scrollV(300);
    settle();
  });

  // The restored position is the smaller of 300 and the content height minus 400. Ten rows are 500
  // high, which leaves 100; four rows are 200 high, which leaves 0.
  test.each([
    ['keeps its position if its new data have more rows', 30, false, 300, 300],
    ['returns to the top if all rows of its new data fit', 4, false, 300, 0],
    ['scrolls to its end if its new data have too few rows for the previous position', 10, false, 300, 100],
    ['returns to the top if its new data have no rows', 0, false, 0, 0],
    ['returns to the top if it gets new data with `resetScroll`', 20, true, 0, 0],
  ])('%s', (_case, count, reset, immediately, afterwards) => {
    list.f_dataProvider(rows(count), reset);
    expect(position()).toBe(immediately);
    settle();
    expect([position(), list.$_itemList.renderers.length]).toEqual([afterwards, count]);
  });

  test('keeps its position when it is moved to another parent', () => {
    stage.addChild(new Container()).addChild(list);
    settle();
    expect([position(), list.$_itemList.renderers.length]).toEqual([300, 20]);
  });

  test('returns to its position even if it is scrolled before the size of the content is final', () => {
    list.f_dataProvider(rows(20));
    frames(2);
    // This position is lost: 300 was stored when the data were set, and the pending restore puts
    // it back.
    list.f_scrollV(350);
    settle();
    expect(position()).toBe(300);
    list.f_dataProvider(rows(20));
    frames(2);
    // The reset also cancels the restore still pending from the call before, so the later scroll
    // to 50 stays.
    list.f_dataProvider(rows(19), true);
    expect(position()).toBe(0);
    list.f_scrollV(50);
    settle();
    expect(position()).toBe(50);
  });

  test('disposes its rows together with itself', () => {
    // Keeps a reference, because the list drops its own when it is disposed.
    const { $_itemList: inner } = list;
    const [row] = inner.renderers as Row[];
    const dispose = vi.spyOn(row, 'f_dispose');
    list.f_dataProvider(rows(20));
    list.f_dispose();
    settle();
    // Data set after disposal must be ignored, not bring the inner list back to life.
    list.f_dataProvider(rows(3));
    expect(dispose.mock.calls).toHaveLength(1);
    expect(inner.numChildren).toBe(0);
    expect(inner.dataProvider).toBeNull();
    expect(inner.parent).toBeNull();
    expect(stage.contains(list)).toBe(false);
  });
});

test('a horizontal list selects its first button and can be dragged only if it is scrollable', () => {
  const list = stage.addChild(new BaseHScrollerList2());
  const data = rows(3);
  list.f_initBtnListData(Row, data, 200, 50);
  expect(data.map((d) => d.isSelected)).toEqual([true, false, false]);
  const drag = () => {
    frames(1);
    stage.input.begin(0, 150, 20);
    stage.input.move(0, 100, 20);
    frames(10);
    stage.input.end(0, 100, 20);
    return list.$_itemList.scrollH;
  };
  expect(drag()).toBe(0);
  list.f_initBtnListData(Row, data, 200, 50, true);
  // The second setup replaced the data and so scheduled a restore of position 0. Without this wait
  // it could undo the drag.
  frames(6);
  expect(drag()).toBe(50);
  list.f_initBtnListData(Row, null, 200, 50, true);
  expect(list.$_isInit).toBe(true);
});

test('the arrows of a strip with entries scroll it by its width', () => {
  const strip = stage.addChild(new EUIItemList());
  // Outside the strip the background no longer follows its parent, so `f_move` has to place both.
  const background = stage.addChild(strip.f_getCommLayer());
  strip.f_move(3, 140);
  expect(background.x).toBe(3);
  expect(background.y).toBe(140);
  expect(strip.y).toBe(140);
  const { viewport, width } = strip.f_getScroller();
  for (const arrow of [strip.f_getLeftArrow(), strip.f_getRightArrow()]) {
    arrow.on(EventType.TOUCH_TAP, strip.f_onClickArrow, strip);
  }
  const tapArrow = (arrow: 'f_getLeftArrow' | 'f_getRightArrow') => {
    // Emitted on the arrow itself, because the listener compares `currentTarget` with the left
    // arrow to choose the direction.
    strip[arrow]().emit(EventType.TOUCH_TAP);
    frames(20);
    return viewport.scrollH;
  };
  // Content narrower than the strip, even by 1, makes the listener return early.
  viewport.contentWidth = width - 1;
  expect(tapArrow('f_getRightArrow')).toBe(0);
  viewport.contentWidth = width * 3;
  expect([tapArrow('f_getRightArrow'), tapArrow('f_getRightArrow'), tapArrow('f_getLeftArrow')]).toEqual([
    width,
    2 * width,
    width,
  ]);
  // The background is a child of the stage here, yet it has to go together with the strip.
  strip.f_dispose();
  expect([background.parent, strip.parent]).toEqual([null, null]);
});
