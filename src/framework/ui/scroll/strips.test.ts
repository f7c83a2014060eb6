import { beforeEach, describe, expect, test, vi } from 'vitest';
import { stage } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { Manager_T } from '../../Manager_T';
import { setUpScreen } from '../widgets/fixture';
import { Cell, drag, frames, numbers, scrollerOf, told } from './fixture';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer3 } from './ScrollerContainer3';
import { ScrollerContainer4 } from './ScrollerContainer4';
import { ScrollerContainer5 } from './ScrollerContainer5';
import { ScrollerEvent } from './ScrollerEvent';

class Card extends Cell {
  override get f_contentWidth(): number {
    return size;
  }
  override get f_contentHeight(): number {
    return size;
  }
}

let size = 200;
let scroller: Scroller_TT;
const selected = vi.fn();
const at = () => scroller.viewport.scrollH;
/** Returns the final scroll position and the selections since the last call. */
const result = () => {
  frames(25);
  return [at(), ...selected.mock.calls.splice(0).flat()];
};

function fill<T extends ScrollerContainer3>(Strip: new () => T, count: number, width: number, ...more: unknown[]): T {
  const [made, strip] = scrollerOf(Strip, { width, height: 300, isH: true });
  scroller = made;
  (strip.f_initialize as (...a: unknown[]) => void)(Card, size, size, ...more);
  scroller.f_container = strip;
  strip.f_setDataProvider(numbers(count));
  EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, selected, stage);
  return strip;
}

beforeEach(() => {
  setUpScreen();
  selected.mockClear();
  told();
  size = 200;
});

describe('a carousel', () => {
  test('enlarges the renderers near the middle', () => {
    const strip = fill(ScrollerContainer3, 5, 600);
    strip.f_setSelectData(2, false);
    const scales = () => strip.$_items.map((i) => i.scaleX);
    expect([at(), strip.$_startPos, scales()]).toEqual([825, 600, [1, 1, 1.25, 1, 1]]);
    expect(strip.$_items[2].y).toBe(0);
    expect(strip.$_items[1].y).toBe(25);
    scroller.viewport.scrollH = 725;
    expect(scales()).toEqual([1, 1.125, 1.09375, 1, 1]);
  });

  test('stops at the renderer closest to the middle', () => {
    const strip = fill(ScrollerContainer3, 5, 600);
    strip.f_setSelectData(1, false);
    result();
    drag([500, 100], [380, 100], [270, 100]);
    expect(result()).toEqual([825, 2]);
    vi.spyOn(strip.$_items[3], 'f_isCanSelected').mockReturnValue(false);
    drag([500, 100], [400, 100], [310, 100]);
    expect(result()).toEqual([825, 2]);
  });

  test('also works vertically', () => {
    const [made, strip] = scrollerOf(ScrollerContainer3, { width: 300, height: 600 });
    strip.f_initialize(Card, 200, 200);
    made.f_container = strip;
    strip.f_setDataProvider(numbers(5));
    strip.f_scrollToSelected(2, false);
    expect([made.viewport.scrollV, strip.$_items[2].x, strip.$_items[1].x, strip.f_selectData]).toEqual([
      825, 0, 25, 2,
    ]);
  });

  test('logs data that it does not contain', () => {
    const log = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    fill(ScrollerContainer3, 5, 600).f_setSelectData(7);
    expect([log.mock.calls[0].slice(1), result()]).toEqual([['错误的选项数据:', '7'], [0]]);
  });
});

describe('a strip', () => {
  test('scrolls just far enough to show the selection', () => {
    size = 117;
    const strip = fill(ScrollerContainer4, 10, 585, 1, 5);
    const select = (data: number) => {
      strip.f_setSelectData(data);
      return result();
    };
    expect([select(2), select(7), select(4), select(1), select(1)]).toEqual([
      [0, 2],
      [351, 7],
      [351, 4],
      [117, 1],
      [117, 1],
    ]);
  });

  test('stays where a drag has left it and reports the selection again, at first the first item', () => {
    fill(ScrollerContainer4, 10, 600, 1.25, 3);
    drag([500, 100], [450, 100]);
    expect(result()).toEqual([50, 0]);
    drag([500, 100], [450, 100]);
    expect(result()).toEqual([100, 0]);
  });

  test('a tap selects an item without stopping at another one first', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1.25, 3, true);
    strip.f_setSelectData(0);
    result();
    drag([300, 280]);
    expect(result()).toEqual([0]);
    drag([500, 50]);
    expect([result(), strip.$_items.map((i) => i.scaleX).indexOf(1.25)]).toEqual([[200, 2], 2]);
  });

  test('in centre mode, moves the selection to a fixed position and selects the renderer in the middle after a drag', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1, 3, true);
    strip.f_setSelectData(5);
    expect(result()).toEqual([800, 5]);
    drag([500, 100], [450, 100], [380, 100]);
    expect(result()).toEqual([1000, 6]);
    strip.f_setSelectData(0);
    expect(result()).toEqual([0, 0]);
  });

  test('continues to its selection after a touch that only stopped it', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1, 3);
    strip.f_setSelectData(9);
    frames(3);
    stage.input.begin(0, 300, 280);
    const held = at();
    frames(10);
    expect([held, held > 0 && held < 1400]).toEqual([at(), true]);
    stage.input.end(0, 300, 280);
    expect(result()).toEqual([1400, 9]);
  });
});

describe('a pager', () => {
  test('turns one page per drag, even in quick succession', () => {
    size = 604;
    const strip = fill(ScrollerContainer5, 10, 604, 1, 1, true);
    strip.f_setSelectData(3);
    expect(result()).toEqual([1812, 3]);
    drag([300, 100], [200, 100]);
    expect(result()).toEqual([2416, 4]);
    drag([300, 100], [400, 100]);
    frames(3);
    drag([300, 100], [400, 100]);
    expect(result()).toEqual([1208, 2]);
    drag([300, 100]);
    expect(result()).toEqual([1208]);
  });

  test('a second finger has no effect', () => {
    size = 604;
    const strip = fill(ScrollerContainer5, 10, 604, 1, 1, true);
    strip.f_setSelectData(0);
    result();
    stage.input.begin(0, 500, 100);
    stage.input.move(0, 400, 100);
    stage.input.begin(1, 300, 100);
    stage.input.end(1, 300, 100);
    frames(5);
    expect(at()).toBe(100);
    stage.input.end(0, 400, 100);
    expect(result()).toEqual([604, 1]);
    // The moving finger scrolls the list. The list only snaps to an item when all fingers have been lifted.
    stage.input.begin(0, 500, 100);
    stage.input.begin(1, 300, 100);
    stage.input.move(1, 200, 100);
    stage.input.end(0, 500, 100);
    frames(5);
    expect(at()).toBe(704);
    stage.input.end(1, 200, 100);
    expect(result()).toEqual([1208, 2]);
  });
});

test('a released strip receives no more events', () => {
  const strip = fill(ScrollerContainer3, 5, 600);
  const { viewport } = scroller;
  stage.input.begin(0, 300, 100);
  scroller.f_clearContainer();
  const scrolled = vi.spyOn(strip, 'f_validAll');
  viewport.scrollH = 50;
  stage.input.end(0, 300, 100);
  frames(5);
  expect([scrolled.mock.calls.length, viewport.numChildren]).toEqual([0, 0]);
});

test('a selection that is still scrolling ends when the list is released', () => {
  const strip = fill(ScrollerContainer3, 5, 600);
  strip.f_setSelectData(4);
  scroller.f_clearContainer();
  expect([fill(ScrollerContainer3, 2, 600), result()]).toEqual([strip, [0]]);
});
