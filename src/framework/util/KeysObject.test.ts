import { expect, test } from 'vitest';
import { Dictionary_T } from './Dictionary_T';
import { KeysObject } from './KeysObject';

interface Task {
  id: number;
  level: number;
}
const tasks = (...list: Task[]) => {
  const map = new KeysObject<number, Task>();
  for (const t of list) map.f_put(t.id, t);
  return map;
};

test('a `KeysObject` keeps its keys in the order in which they were first added', () => {
  const map = new KeysObject<string, number>();
  map.f_put('b', 1);
  map.f_put('a', 0);
  map.f_put('b', 3);
  map.f_put('c', null);
  const keys = map.f_keys;
  expect(keys).toEqual(['b', 'a']);
  expect(map.f_values).toEqual([3, 0]);
  expect(map.f_length).toBe(2);
  expect(map.f_get('a')).toBe(0);
  expect(map.f_get('x')).toBeUndefined();
  expect(map.f_get('x', 7)).toBe(7);
  expect(map.f_contains('a')).toBe(true);
  expect([map.f_remove('b'), map.f_remove('b')]).toEqual([3, null]);
  expect([map.f_get('constructor'), map.f_contains('__proto__')]).toEqual([undefined, false]);
  map.f_removeAll();
  expect(map.f_keys).toBe(keys);
  expect([keys, map.f_get('a')]).toEqual([[], undefined]);
});

test('the values are sorted again after their fields have changed', () => {
  const map = tasks({ id: 1, level: 1 }, { id: 2, level: 3 }, { id: 3, level: 3 });
  map.$_arrProperty = ['level', 'id'];
  map.$_arrSort = [1, 0];
  const sorted = map.f_sortValues;
  expect(sorted.map((t) => t.id)).toEqual([2, 3, 1]);
  (map.f_get(1) as Task).level = 9;
  expect(map.f_sortValues).toBe(sorted);
  expect(sorted.map((t) => t.id)).toEqual([1, 2, 3]);
  map.f_removeAll();
  expect(map.f_sortValues).toEqual([]);
});

test('f_getSortValues calls the given method of each value before it sorts', () => {
  class Row {
    level = 0;
    constructor(readonly id: number) {}
    renew(): void {
      this.level = -this.id;
    }
  }
  const map = new KeysObject<number, Row>();
  map.$_arrProperty = ['level'];
  for (const id of [1, 2]) map.f_put(id, new Row(id));
  expect(map.f_getSortValues('renew').map((r) => r.id)).toEqual([2, 1]);
});

test('adding a key to a `Dictionary_T` again moves the key to the end', () => {
  const map = new Dictionary_T<string, number>();
  map.f_add('a', 1);
  map.f_add('b', 2);
  map.f_add('a', 3);
  map.f_add('b', null);
  expect(map.f_keys()).toEqual(['b', 'a']);
  expect(map.f_values()).toEqual([2, 3]);
  expect(map.f_get('b')).toBe(2);
  expect(map.f_remove('b')).toBe(2);
  expect(map.f_remove('b')).toBeUndefined();
  expect(map.f_containsKey('b')).toBe(false);
  expect(map.f_keys()).toEqual(['a']);
  map.f_removeAll();
  expect([map.f_keys(), map.f_containsKey('a')]).toEqual([[], false]);
});
