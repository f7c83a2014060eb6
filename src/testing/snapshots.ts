/*
 * Tests that use `play` share one loaded client. After each test, all changes to it are undone: static fields,
 * registries, tables, mocks, listeners and module variables.
 *
 * A snapshot contains all objects that can be reached from the variables of the modules. `tools/openModules.ts` makes
 * these variables accessible. For arrays, maps and sets, the snapshot saves the items; for all other objects, the
 * properties.
 */

interface OpenModule {
  /** Constants, functions and classes of the module. */
  fixed: unknown[];
  /** Returns the values of the variables that can be reassigned. */
  read(): unknown[];
  /** Sets these variables. */
  write(values: unknown[]): void;
}
declare global {
  var openModules: OpenModule[] | undefined;
}
globalThis.openModules ??= [];
const modules = globalThis.openModules;

/** Types of objects that can hold state of the client. */
const HOLDERS = /^\[object (?:Object|Array|Map|Set|Math)\]$/;
/** Names of properties in which the test runner keeps its own data in the global object. */
const RUNNER = /vitest/;

function keysOf(o: object): PropertyKey[] {
  if (Array.isArray(o)) return [];
  const keys = Reflect.ownKeys(o);
  return o === globalThis ? keys.filter((key) => !RUNNER.test(String(key))) : keys;
}
function itemsOf(o: object): readonly unknown[] | null {
  if (Array.isArray(o)) return o;
  if (o instanceof Set) return [...o];
  return o instanceof Map ? [...o.keys(), ...o.values()] : null;
}
function isSame(a: readonly unknown[], b: readonly unknown[]): boolean {
  if (a.length !== b.length) return false;
  for (let i = 0; i < a.length; i++) if (!Object.is(a[i], b[i])) return false;
  return true;
}

/** Saved state of one object. */
export class ObjectSnapshot {
  private readonly keys: readonly PropertyKey[];
  private readonly descriptors: readonly PropertyDescriptor[];
  private readonly items: readonly unknown[] | null;

  constructor(private readonly object: object) {
    this.keys = keysOf(object);
    this.descriptors = this.keys.map((key) => Reflect.getOwnPropertyDescriptor(object, key) as PropertyDescriptor);
    this.items = itemsOf(object)?.slice() ?? null;
  }

  get values(): unknown[] {
    return [...this.descriptors.map(({ value }) => value), ...(this.items ?? [])];
  }

  hasChanged(): boolean {
    const { object, keys, descriptors, items } = this;
    if (items) return !isSame(itemsOf(object) ?? [], items);
    if (!isSame(keysOf(object), keys)) return true;
    for (let i = 0; i < descriptors.length; i++) {
      const { get, set, value } = descriptors[i];
      if (get || set) {
        const now = Reflect.getOwnPropertyDescriptor(object, keys[i]);
        if (now?.get !== get || now?.set !== set) return true;
      } else if (!Object.is(object[keys[i] as never], value)) return true;
    }
    return false;
  }

  restore(): void {
    const { object, keys, descriptors, items } = this;
    for (const key of keysOf(object)) if (!keys.includes(key)) Reflect.deleteProperty(object, key);
    for (const [i, key] of keys.entries()) Reflect.defineProperty(object, key, descriptors[i]);
    if (Array.isArray(object)) {
      object.length = 0;
      for (const item of items ?? []) object.push(item);
    } else if (object instanceof Set) {
      object.clear();
      for (const item of items ?? []) object.add(item);
    } else if (object instanceof Map && items) {
      object.clear();
      const size = items.length / 2;
      for (let i = 0; i < size; i++) object.set(items[i], items[size + i]);
    }
  }
}

/** Saved state of all modules. */
export class Snapshot {
  /** The state after the client was loaded. */
  static loaded?: Snapshot;

  private readonly objects = new Map<object, ObjectSnapshot>();
  private readonly variables = modules.map((module) => [module, module.read()] as const);

  /** Saves only new objects and those that have changed since the `earlier` snapshot. */
  constructor(private readonly earlier?: Snapshot) {
    this.objects.set(globalThis, new ObjectSnapshot(globalThis));
    const found: unknown[] = [Math, ...modules.map(({ fixed }) => fixed), ...this.variables.flatMap(([, all]) => all)];
    for (const [object, saved] of earlier?.objects ?? []) if (saved.hasChanged()) found.push(object);
    while (found.length) {
      const value = found.pop();
      if (!isHolder(value) || this.objects.has(value)) continue;
      if (earlier?.objects.get(value)?.hasChanged() === false) continue;
      const saved = new ObjectSnapshot(value);
      this.objects.set(value, saved);
      found.push(...saved.values);
    }
  }

  restore(): void {
    for (const [object, saved] of this.earlier?.objects ?? []) {
      if (!this.objects.has(object) && saved.hasChanged()) saved.restore();
    }
    for (const saved of this.objects.values()) if (saved.hasChanged()) saved.restore();
    for (const [module, values] of this.variables) module.write(values);
  }
}

function isHolder(value: unknown): value is object {
  // Save a function only if it can have state: a class, or a function with additional properties.
  if (typeof value === 'function') {
    const isClass = Reflect.getOwnPropertyDescriptor(value, 'prototype')?.writable === false;
    return isClass || Object.keys(value).length > 0;
  }
  return typeof value === 'object' && value !== null && HOLDERS.test(Object.prototype.toString.call(value));
}
