/*
 * Checks how a `Tab_T` selects tabs by index, by tap and through tab data, and how it places,
 * marks and removes them. A new component is put on the stage before each test, and its change
 * callback writes to `changes`. Tests that are only interested in a later step empty `changes`
 * after their preparation.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { stage } from '../../../engine';
import { Manager_T } from '../../Manager_T';
import { frames, setUpScreen, tap } from '../widgets/fixture';
import type { Tab_T } from './Tab_T';
import { TabData_T } from './TabData_T';

let tab: Tab_T;
/** For each call of the change callback, the previous and the new index. */
let changes: unknown[];

beforeEach(() => {
  setUpScreen();
  changes = [];
  tab = Manager_T.$_component.f_createTab();
  for (const layer of tab.f_layers) stage.addChild(layer);
  // The new index is read from the tab row while the callback runs, so it is the index after any
  // correction, not the value that was assigned.
  tab.f_change((previous, { f_selectedIndex }) => changes.push([previous, f_selectedIndex]), null);
});

/**
 * The two heights differ so that the height of a tab reveals its state: 60 if selected, 50 if not.
 * Flags that are not passed stay undefined, which `f_addAt` treats as false.
 */
function data(values: Partial<TabData_T> = {}): TabData_T {
  const sizes = { $_width: 100, $_height: 60, $_upHeight: 50, $_labelHeight: 40 };
  return Object.assign(new TabData_T('up', 'on', 'label', 'label2'), sizes, values);
}
/**
 * The tabs get the types 0, 10, 20 and so on. The frames afterwards let the invalidated layout be
 * drawn before a test reads positions.
 */
function add(count: number): void {
  for (let i = 0; i < count; i++) tab.f_add(data({ $_tabType: i * 10 }));
  frames(2);
}
/** Returns the indices of the tabs that look selected. */
const selectedTabs = () => [0, 1, 2].filter((i) => tab.f_getAt(i)?.f_getSelected());
const button = (i: number) => tab.f_getAt(i)?.f_layers[0] ?? expect.fail(`no tab ${i}`);

describe('selecting by index', () => {
  test.each([
    ['selects another tab', 0, 2, [[0, 2]], [2]],
    ['ignores the selected tab', 1, 1, [], [1]],
    // The index 9 is corrected to 2. The callback runs for this correction first, and then for the change from 0 to 2.
    [
      'limits the index to the last tab',
      0,
      9,
      [
        [9, 2],
        [0, 2],
      ],
      [2],
    ],
    [
      'limits a negative index to the first tab',
      2,
      -1,
      [
        [-1, 0],
        [2, 0],
      ],
      [0],
    ],
    ['does not correct a negative index if the first tab is already selected', 0, -1, [[0, -1]], [0]],
  ])('%s', (_case, from, to, expectedChanges, selected) => {
    add(3);
    tab.f_selectedIndex = from;
    // Drops the change from -1 to `from`, which belongs to the preparation.
    changes = [];
    tab.f_selectedIndex = to;
    expect([changes, selectedTabs()]).toEqual([expectedChanges, selected]);
  });
});

test('a tap selects a tab only if the check function allows it', () => {
  add(3);
  tab.f_selectedIndex = 0;
  // Type 20 is the tab with index 2, so only that one is refused.
  tab.f_check(({ $_tabType }) => $_tabType !== 20, null);
  changes = [];
  tap(button(2));
  tap(button(0));
  expect([changes, selectedTabs()]).toEqual([[], [0]]);
  tap(button(1));
  expect([changes, selectedTabs()]).toEqual([[[0, 1]], [1]]);
});

test('a selected tab only reports taps if `$_isSelectedClick` is set', () => {
  add(1);
  const taps: unknown[] = [];
  const first = tab.f_getAt(0) ?? expect.fail();
  first.f_click((_e, b) => taps.push(b), null);
  for (const isSelectedClick of [false, false, true]) {
    first.$_isSelectedClick = isSelectedClick;
    tap(button(0));
  }
  // The first tap selected the tab, the second one was not reported.
  expect(taps).toEqual([first, first]);
});

// Both labels are centred in the same upper part, 40 high, so the extra 10 of the selected tab
// does not move its label.
test('a selected tab is taller, but its label keeps its position', () => {
  add(2);
  tab.f_selectedIndex = 1;
  frames(2);
  const [up, selected] = [0, 1].map((i) => tab.f_getAt(i) ?? expect.fail());
  expect([up.height, selected.height]).toEqual([50, 60]);
  expect(up.$_icon.y).toBe(0);
  expect(selected.$_icon.y).toBe(0);
  expect(selected.$_icon.source).toBe('label2');
});

test('the second row of tabs runs from right to left', () => {
  add(7);
  // A tab takes 100 + 5. Index 4 is at 4 * 105 = 420, so the right edge is 520. Index 5 begins the
  // second row at 520 - 105 = 415, and index 6 follows at 310.
  const places = [4, 5, 6].map((i) => [tab.f_getAt(i)?.x, tab.f_getAt(i)?.y]);
  expect(places).toEqual([
    [420, 0],
    [415, 50],
    [310, 50],
  ]);
  expect(tab.width).toBe(520);
  expect(tab.height).toBe(100);
});

test('a red dot is at the upper right corner of its tab', () => {
  const { f_layers } = tab.f_add(data({ $_showRed: true }));
  const dots = () => f_layers[2].$children.map(({ x, y }) => [x, y]);
  // The x position is the tab width minus the distance to the right edge: 100 - 28 = 72.
  expect(dots()).toEqual([[72, -12]]);
  tab.f_switchRed(0, false);
  expect(dots()).toEqual([]);
  // There is no tab 9. The call must simply do nothing.
  tab.f_switchRed(9, true);
});

test('the selected index is only reset when all tabs are removed', () => {
  add(3);
  tab.f_selectedIndex = 1;
  tab.f_removeAt(1, true);
  // Removing the selected tab leaves the index at 1, where the former third tab, type 20, now is
  // without being selected.
  expect(tab.f_selectedIndex).toBe(1);
  expect(selectedTabs()).toEqual([]);
  expect(tab.f_getAt(1)?.$_tabType).toBe(20);
  // `f_clear` sets the index back to -1 without a callback, so the next recorded change is [-1,
  // 0].
  tab.f_clear();
  tab.f_add(data({ $_selected: true }));
  expect([changes, tab.f_numChildren]).toEqual([
    [
      [-1, 1],
      [-1, 0],
    ],
    1,
  ]);
});
