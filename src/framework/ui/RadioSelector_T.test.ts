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
let told: string[];
const [a, b, c] = ['a', 'b', 'c'].map((name) => new Item(name));
const selected = () => [a, b, c].filter((item) => item.isSelected).map((item) => item.name);

beforeEach(() => {
  setUpBasics();
  told = [];
  selector = new RadioSelector_T();
  selector.f_setChangeCB((item) => told.push(item.name), null);
  for (const item of [a, b, c]) {
    item.isSelected = false;
    selector.f_add(item);
  }
});

test('one item is selected at a time; an index beyond the ends selects the nearest item', () => {
  for (const index of [1, 1, 99, -5]) selector.f_selectedIndex = index;
  expect([told, selected(), selector.f_selectedIndex]).toEqual([['b', 'c', 'a'], ['a'], 0]);
  selector.f_selectedView = new Item('stranger');
  expect(selector.f_currentSelected).toBe(a);
});

test('removing an item removes its selection, and no item can be added twice', () => {
  selector.f_selectedView = b;
  selector.f_addAt(b, 0);
  selector.f_removeAt(0);
  expect([selector.f_selecteds, selector.f_selectedIndex]).toEqual([[b, c], 0]);
  selector.f_remove(b);
  expect([selected(), selector.f_selectedIndex, selector.f_selecteds]).toEqual([[], -1, [c]]);
});

test('only the owner decides whether an item may be selected', () => {
  expect(selector.f_doCheck(a)).toBe(true);
  selector.f_setCheckCB((item) => item !== a, null);
  expect([selector.f_doCheck(a), selector.f_doCheck(b)]).toEqual([false, true]);
  selector.f_selectedView = a;
  expect(selected()).toEqual(['a']);
});
