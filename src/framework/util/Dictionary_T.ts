/** A map that keeps its keys in order of insertion. Adding an existing key moves it to the end. */
export class Dictionary_T<K extends number | string, V> {
  private $_keys: K[] = [];
  private $_values: V[] = [];
  private $_map: Record<number | string, V> = Object.create(null);

  f_get(key: K): V | undefined {
    return this.$_map[key];
  }
  f_containsKey(key: K): boolean {
    return this.$_map[key] !== undefined;
  }

  /** Adds or replaces a value. Null and undefined are ignored; the existing value remains. */
  f_add(key: K, value: V | null | undefined): void {
    if (value === null || value === undefined) return;
    this.f_remove(key);
    this.$_keys.push(key);
    this.$_values.push(value);
    this.$_map[key] = value;
  }
  f_remove(key: K): V | undefined {
    const value = this.$_map[key];
    if (value === undefined) return undefined;
    delete this.$_map[key];
    const at = this.$_keys.indexOf(key);
    if (at >= 0) {
      this.$_keys.splice(at, 1);
      this.$_values.splice(at, 1);
    }
    return value;
  }
  f_removeAll(): void {
    this.$_keys = [];
    this.$_values = [];
    this.$_map = Object.create(null);
  }

  /** Returns the internal list of keys, not a copy. `f_values` does the same for the values. */
  f_keys(): readonly K[] {
    return this.$_keys;
  }
  f_values(): readonly V[] {
    return this.$_values;
  }
}
