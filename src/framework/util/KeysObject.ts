import { ArrayUtil_T } from './ArrayUtil_T';

type Key = number | string;
/** Names of the methods of T that need no arguments. */
type MethodOf<T> = { [K in keyof T]: T[K] extends () => unknown ? K : never }[keyof T];

/** A map that keeps its keys in order of insertion and can return its values sorted. */
export class KeysObject<K extends Key, V> {
  /** Fields to sort by, the most important one first. */
  $_arrProperty?: readonly (keyof V)[];
  /** For each field of `$_arrProperty`: true or 1 to sort in descending order. */
  $_arrSort?: readonly (number | boolean)[];

  private readonly $__keys: K[] = [];
  private $__valueObj: Record<Key, V> = Object.create(null);
  private readonly $__sortValues: V[] = [];
  /** False until the first change of the map; afterwards always true. */
  private $__needSort = false;

  f_setNeedSort(): void {
    this.$__needSort = true;
  }

  get f_length(): number {
    return this.$__keys.length;
  }
  /** The internal list, not a copy. */
  get f_keys(): readonly K[] {
    return this.$__keys;
  }
  /** The values in order of insertion, as a new array. */
  get f_values(): V[] {
    return this.$__keys.map((key) => this.$__valueObj[key]);
  }

  f_get(key: K): V | undefined;
  f_get<D>(key: K, missing: D): V | D;
  f_get(key: K, missing?: unknown): unknown {
    return this.$__valueObj[key] ?? missing;
  }
  f_contains(key: K): boolean {
    return this.$__valueObj[key] !== undefined;
  }

  /** Adds or replaces a value. An existing key keeps its position. Null and undefined are ignored. */
  f_put(key: K, value: V | null | undefined): void {
    if (value === null || value === undefined) return;
    if (!this.f_contains(key)) this.$__keys.push(key);
    this.$__valueObj[key] = value;
    this.$__needSort = true;
  }
  f_remove(key: K): V | null {
    const value = this.$__valueObj[key];
    if (value === undefined) return null;
    delete this.$__valueObj[key];
    ArrayUtil_T.f_deleteObject(this.$__keys, key);
    this.$__needSort = true;
    return value;
  }
  f_removeAll(): void {
    this.$__valueObj = Object.create(null);
    this.$__keys.length = 0;
    this.$__sortValues.length = 0;
  }

  /** The values sorted by `$_arrProperty`. Always returns the same array with updated content. */
  get f_sortValues(): readonly V[] {
    return this.f_getSortValues();
  }
  /**
   * Like `f_sortValues`, but first calls the named method on each value, for example to update the fields to sort by.
   *
   * After the first change of the map, every call sorts again, because the map cannot know when the fields of a value
   * change.
   */
  f_getSortValues(method?: MethodOf<V>, force = false): readonly V[] {
    if (!this.$__needSort && !force) return this.$__sortValues;
    this.$__sortValues.length = 0;
    for (const value of this.f_values) {
      if (method) (value[method] as () => unknown)();
      this.$__sortValues.push(value);
    }
    if (this.$_arrProperty) ArrayUtil_T.f_sortOn(this.$__sortValues, this.$_arrProperty, this.$_arrSort);
    return this.$__sortValues;
  }
}
