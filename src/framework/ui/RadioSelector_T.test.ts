/*
 * Checks the selection rules of `RadioSelector_T` with plain items that merely remember their
 * flag. The items are shared by all tests, so their flags are reset before each one, while the
 * selector and the list of reported names are new.
 */
import { beforeEach, expect, test } from 'vitest';
import { setUpBasics } from '../fixture';
import { RadioSelector_T } from './RadioSelector_T';

class Item {
  isSelected = false;
  constructor(readonly name: string) {}
  f_setSelected(selected: boolean): void {
    this.isSelected = selected;
  }
}

let selector: RadioSelector_T<Item>;
let reported: string[];
const [a, b, c] = ['a', 'b', 'c'].map((name) => new Item(name));
const selected = () => [a, b, c].filter((item) => item.isSelected).map((item) => item.name);

beforeEach(() => {
  setUpBasics();
  reported = [];
  selector = new RadioSelector_T();
  selector.f_setChangeCB((item) => reported.push(item.name), null);
  for (const item of [a, b, c]) {
    item.isSelected = false;
    selector.f_add(item);
  }
});

test('selecting an item deselects the previous one', () => {
  // The second 1 reports nothing because the item is unchanged. With three items, 99 is limited to
  // index 2 and -5 to index 0.
  for (const index of [1, 1, 99, -5]) selector.f_selectedIndex = index;
  expect(reported).toEqual(['b', 'c', 'a']);
  expect(selected()).toEqual(['a']);
  expect(selector.f_selectedIndex).toBe(0);
  selector.f_selectedView = new Item('not in the group');
  expect(selector.f_currentSelected).toBe(a);
});

test('no item is selected after the selected one has been removed', () => {
  selector.f_selectedView = b;
  // Has no effect, since b is already in the group. The next line therefore removes a, not the
  // selected b.
  selector.f_addAt(b, 0);
  selector.f_removeAt(0);
  expect([selector.f_selecteds, selector.f_selectedIndex]).toEqual([[b, c], 0]);
  selector.f_remove(b);
  expect(selected()).toEqual([]);
  expect(selector.f_selectedIndex).toBe(-1);
  expect(selector.f_selecteds).toEqual([c]);
});

test('code can select an item that the player may not select', () => {
  expect(selector.f_doCheck(a)).toBe(true);
  selector.f_setCheckCB((item) => item !== a, null);
  expect([selector.f_doCheck(a), selector.f_doCheck(b)]).toEqual([false, true]);
  // The setter does not ask the check function, so a refused item can still be selected here.
  selector.f_selectedView = a;
  expect(selected()).toEqual(['a']);
});
