/**
 * A registry for one kind of object that features contribute: controls, models, tables or parts. Each object is created
 * when it is first used. Features register functions that create their objects; `known.ts` has the types.
 */
export class FeatureSet<T> {
  readonly #makers = new Map<keyof T, () => T[keyof T]>();
  readonly #made = new Map<keyof T, T[keyof T]>();
  /** Names of the objects that are being created now. Each of them needs the next one. */
  readonly #making: (keyof T)[] = [];

  /** `classes` maps the name of each object to its class name, in the order of creation. */
  constructor(readonly classes: Readonly<Record<keyof T, string>>) {}

  /** Replaces an earlier registration and its object. */
  register<K extends keyof T>(name: K, make: () => T[K]): void {
    this.#makers.set(name, make);
    this.#made.delete(name);
  }

  /** Returns the object and creates it if necessary. Throws an error if it was not registered. */
  get<K extends keyof T>(name: K): T[K] {
    const existing = this.#made.get(name);
    if (existing !== undefined) return existing as T[K];
    const make = this.#makers.get(name);
    if (!make) {
      throw new Error(
        `${String(name)} is not registered. Add it to the index.ts of its feature, and import that in the index.ts of the area.`,
      );
    }
    if (this.#making.includes(name)) {
      const chain = [...this.#making, name].map((n) => this.classes[n]).join(' → ');
      throw new Error(`The constructors need each other: ${chain}. Move one of these look-ups out of its constructor.`);
    }
    this.#making.push(name);
    try {
      const made = make();
      this.#made.set(name, made);
      return made as T[K];
    } finally {
      this.#making.pop();
    }
  }

  /**
   * Like `get`, but returns undefined if the object was not registered. Use it in `framework/`, `core/` and
   * `platform/`, because the tests there run without the features.
   */
  find<K extends keyof T>(name: K): T[K] | undefined {
    return this.has(name) ? this.get(name) : undefined;
  }

  has(name: keyof T): boolean {
    return this.#makers.has(name);
  }

  /** Creates all registered objects in the order of `classes`. */
  makeAll(): void {
    for (const name of Object.keys(this.classes) as (keyof T)[]) if (this.has(name)) this.get(name);
  }

  /** Drops all created objects, so that a test can start a new client. */
  clear(): void {
    this.#made.clear();
  }
}
