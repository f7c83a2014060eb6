import { ArrayUtil_T } from './ArrayUtil_T';

type Key = number | string;
/** The names of T's methods that can be called without arguments. */
type MethodOf<T> = { [K in keyof T]: T[K] extends () => unknown ? K : never }[keyof T];

/** A map that keeps the order in which its keys first came, and can give its values sorted. */
export class KeysObject<K extends Key, V> {
  /** The fields to sort by, the most important first. */
  $_arrProperty?: readonly (keyof V)[];
  /** For each field, whether it sorts descending. */
  $_arrSort?: readonly (number | boolean)[];

  private readonly $__keys: K[] = [];
  private $__valueObj: Record<Key, V> = Object.create(null);
  private readonly $__sortValues: V[] = [];
  private $__needSort = false;

  f_setNeedSort(): void {
    this.$__needSort = true;
  }

  get f_length(): number {
    return this.$__keys.length;
  }
  /** The list itself, not a copy. */
  get f_keys(): readonly K[] {
    return this.$__keys;
  }
  /** A new list. */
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

  /** A key that is there already keeps its place. Null is not kept. */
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

  /** The values in the order of `$_arrProperty`; always the same list, filled anew. */
  get f_sortValues(): readonly V[] {
    return this.f_getSortValues();
  }
  /**
   * As `f_sortValues`, after the named method of every value has run, so that it can renew what it is sorted by.
   *
   * Once anything was put or removed every call sorts again: sort fields often depend on state that changes without the
   * map hearing of it.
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
