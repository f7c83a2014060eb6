/*
 * Drives three kinds of scrolling strips with simulated touches and frames, and checks where they
 * stop and what they select. `fill` builds a strip, keeps its scroller in a module variable and
 * connects `onSelected` to it. `result` then lets the strip come to rest and empties the recorded
 * calls, so each result holds just the selections since the previous one. A test that needs
 * another `size` must set it before `fill`, which passes it to the strip.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { stage } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { Manager_T } from '../../Manager_T';
import { setUpScreen } from '../widgets/fixture';
import { Cell, drag, frames, numbers, scrollerOf, takeLog } from './fixture';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer3 } from './ScrollerContainer3';
import { ScrollerContainer4 } from './ScrollerContainer4';
import { ScrollerContainer5 } from './ScrollerContainer5';
import { ScrollerEvent } from './ScrollerEvent';

/** Test renderer whose width and height are `size`. */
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
const onSelected = vi.fn();
const position = () => scroller.viewport.scrollH;
/** Waits until the strip has stopped. Returns its scroll position and the items selected since the last call. */
const result = () => {
  frames(25);
  return [position(), ...onSelected.mock.calls.splice(0).flat()];
};

/** Creates a strip of `count` cards. `options` are the last arguments of `f_initialize`. */
function fill<T extends ScrollerContainer3>(
  Strip: new () => T,
  count: number,
  width: number,
  ...options: unknown[]
): T {
  const [newScroller, strip] = scrollerOf(Strip, { width, height: 300, isH: true });
  scroller = newScroller;
  // The cast is needed because the strips take different arguments after the two sizes.
  (strip.f_initialize as (...a: unknown[]) => void)(Card, size, size, ...options);
  scroller.f_container = strip;
  strip.f_setDataProvider(numbers(count));
  // The listener is added after the data are set, so a selection dispatched during that call is
  // not recorded.
  EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, onSelected, stage);
  return strip;
}

beforeEach(() => {
  setUpScreen();
  onSelected.mockClear();
  takeLog();
  // Some tests change `size`, which would otherwise carry over to the next one.
  size = 200;
});

describe('a carousel', () => {
  test('enlarges the renderers near the middle', () => {
    const strip = fill(ScrollerContainer3, 5, 600);
    strip.f_setSelectData(2, false);
    const scales = () => strip.$_items.map((i) => i.scaleX);
    // Item 2 starts at 600 + 2 * 200 = 1000 and is 250 wide when enlarged, so its middle is at
    // 1125. Half the view, 300, is subtracted.
    expect(position()).toBe(825);
    expect(strip.$_startPos).toBe(600);
    expect(scales()).toEqual([1, 1, 1.25, 1, 1]);
    expect(strip.$_items[2].y).toBe(0);
    // Renderers of normal size are centred across the strip: (250 - 200) / 2 = 25.
    expect(strip.$_items[1].y).toBe(25);
    scroller.viewport.scrollH = 725;
    // The middle of the view, 1025, is now between items 1 and 2, so they share the enlargement:
    // item 1 gets half of the extra 0.25, item 2 three eighths.
    expect(scales()).toEqual([1, 1.125, 1.09375, 1, 1]);
  });

  test('selects the renderer closest to the middle after a drag', () => {
    const strip = fill(ScrollerContainer3, 5, 600);
    strip.f_setSelectData(1, false);
    result();
    drag([500, 100], [380, 100], [270, 100]);
    expect(result()).toEqual([825, 2]);
    // The next drag moves the strip by 190 towards item 3, whose place would be 1025. As that item
    // refuses selection, the strip returns to item 2 and reports it again.
    vi.spyOn(strip.$_items[3], 'f_isCanSelected').mockReturnValue(false);
    drag([500, 100], [400, 100], [310, 100]);
    expect(result()).toEqual([825, 2]);
  });

  test('can be vertical', () => {
    const [vertical, strip] = scrollerOf(ScrollerContainer3, { width: 300, height: 600 });
    strip.f_initialize(Card, 200, 200);
    vertical.f_container = strip;
    strip.f_setDataProvider(numbers(5));
    // This call also selects the item, as the last check shows.
    strip.f_scrollToSelected(2, false);
    expect(vertical.viewport.scrollV).toBe(825);
    expect(strip.$_items[2].x).toBe(0);
    expect(strip.$_items[1].x).toBe(25);
    expect(strip.f_selectData).toBe(2);
  });

  test('logs an error if the selected item is not in the list', () => {
    const log = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    fill(ScrollerContainer3, 5, 600).f_setSelectData(7);
    // The scroll position stays 0 and no selection is reported.
    expect([log.mock.calls[0].slice(1), result()]).toEqual([['错误的选项数据:', '7'], [0]]);
  });
});

describe('a strip', () => {
  test('scrolls just far enough to show the selected item', () => {
    size = 117;
    const strip = fill(ScrollerContainer4, 10, 585, 1, 5);
    const select = (data: number) => {
      strip.f_setSelectData(data);
      return result();
    };
    // The view is five cards wide, 5 * 117 = 585. Item 7 ends at 936, so the strip moves to 936 -
    // 585 = 351. Item 4 is then fully visible and nothing moves. Item 1 starts at 117, which
    // becomes the new position. Selecting it again reports it again.
    expect([select(2), select(7), select(4), select(1), select(1)]).toEqual([
      [0, 2],
      [351, 7],
      [351, 4],
      [117, 1],
      [117, 1],
    ]);
  });

  test('stays where a drag has moved it, and keeps the selected item', () => {
    fill(ScrollerContainer4, 10, 600, 1.25, 3);
    drag([500, 100], [450, 100]);
    expect(result()).toEqual([50, 0]);
    drag([500, 100], [450, 100]);
    expect(result()).toEqual([100, 0]);
  });

  test('in centre mode, selects the tapped item, or the one in the middle if the tap was beside the items', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1.25, 3, true);
    strip.f_setSelectData(0);
    result();
    // A drag with a single point is a tap. This one is below the cards, which are at most 250
    // high, so item 1 in the middle is selected. The next tap hits item 2, which moves to the
    // middle at 200.
    drag([300, 280]);
    expect(result()).toEqual([0, 1]);
    drag([500, 50]);
    expect([result(), strip.$_items.map((i) => i.scaleX).indexOf(1.25)]).toEqual([[200, 2], 2]);
  });

  test('in centre mode, selects the item in the middle after a drag', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1, 3, true);
    strip.f_setSelectData(5);
    // The middle of item 5 is at 5 * 200 + 100 = 1100, minus half the view gives 800.
    expect(result()).toEqual([800, 5]);
    drag([500, 100], [450, 100], [380, 100]);
    expect(result()).toEqual([1000, 6]);
    strip.f_setSelectData(0);
    // Item 0 cannot reach the middle, because the position does not go below 0.
    expect(result()).toEqual([0, 0]);
  });

  test('stays where a touch has stopped it', () => {
    const strip = fill(ScrollerContainer4, 10, 600, 1, 3);
    strip.f_setSelectData(9);
    frames(3);
    stage.input.begin(0, 300, 280);
    // The finger stays down for ten more frames, during which the position must not change.
    // Without the touch, the strip would go on to 10 * 200 - 600 = 1400.
    const touchedAt = position();
    frames(10);
    expect([touchedAt, touchedAt > 0 && touchedAt < 1400]).toEqual([position(), true]);
    stage.input.end(0, 300, 280);
    // The interrupted scroll does not select item 9, so item 0 is reported.
    expect(result()).toEqual([touchedAt, 0]);
  });
});

describe('a pager', () => {
  test('turns one page for each drag, and rests between two pages if a touch without a drag has stopped it', () => {
    size = 604;
    const strip = fill(ScrollerContainer5, 10, 604, 1, 1, true);
    strip.f_setSelectData(3);
    // A page is as wide as the view, so page 3 is at 3 * 604 = 1812.
    expect(result()).toEqual([1812, 3]);
    drag([300, 100], [200, 100]);
    expect(result()).toEqual([2416, 4]);
    drag([300, 100], [400, 100]);
    frames(3);
    // This touch comes while the page is still turning. It stops the strip between 1812 and 2416
    // and selects nothing.
    drag([300, 100]);
    const [stoppedAt, ...selected] = result();
    expect([stoppedAt > 1812 && stoppedAt < 2416, selected]).toEqual([true, []]);
    drag([300, 100], [400, 100]);
    expect(result()).toEqual([1812, 3]);
  });
});

test('a released strip receives no more events', () => {
  const strip = fill(ScrollerContainer3, 5, 600);
  const { viewport } = scroller;
  stage.input.begin(0, 300, 100);
  // The container is removed while a finger is still down, so both the later scrolling and the end
  // of the touch could still reach the strip.
  scroller.f_clearContainer();
  const scrolled = vi.spyOn(strip, 'f_validAll');
  viewport.scrollH = 50;
  stage.input.end(0, 300, 100);
  frames(5);
  expect([scrolled.mock.calls.length, viewport.numChildren]).toEqual([0, 0]);
});

test('a strip that is released while it scrolls to an item does not select the item', () => {
  const strip = fill(ScrollerContainer3, 5, 600);
  strip.f_setSelectData(4);
  // No frames have run since the selection, so the scroll to item 4 is unfinished. If it survived
  // the release, it would show up in the result of the reused strip.
  scroller.f_dispose();
  // The object pool reuses the released strip.
  expect([fill(ScrollerContainer3, 2, 600), result()]).toEqual([strip, [0]]);
});
