/**
 * What the features bring of one kind (controls, models, tables), made when it is first asked for. A feature hands in how
 * its own are made, and adds their types to `known.ts` where it does so.
 */
export class FeatureSet<T> {
  #makers = new Map<keyof T, () => T[keyof T]>();
  readonly #made = new Map<keyof T, T[keyof T]>();
  readonly #making: (keyof T)[] = [];

  /** From the name under which it is reached to its class, in the order of creation. */
  constructor(readonly classes: Readonly<Record<keyof T, string>>) {}

  /** Takes the place of what has been brought, or even made, before. */
  register<K extends keyof T>(name: K, make: () => T[K]): void {
    this.#makers.set(name, make);
    this.#made.delete(name);
  }

  /** Made when first asked for. */
  get<K extends keyof T>(name: K): T[K] {
    const there = this.#made.get(name);
    if (there !== undefined) return there as T[K];
    const make = this.#makers.get(name);
    if (!make) throw new Error(`${this.classes[name]} (${String(name)}) has not been brought`);
    if (this.#making.includes(name)) {
      throw new Error(`${[...this.#making, name].map((n) => this.classes[n]).join(' needs ')} while it is being made`);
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

  /** For what lies below the features, and runs without them in tests of its own. */
  find<K extends keyof T>(name: K): T[K] | undefined {
    return this.has(name) ? this.get(name) : undefined;
  }

  has(name: keyof T): boolean {
    return this.#makers.has(name);
  }

  /** Makes all that are there, in the order of the list. */
  makeAll(): void {
    for (const name of Object.keys(this.classes) as (keyof T)[]) if (this.has(name)) this.get(name);
  }

  /** Forgets what was made; for tests that start a client anew. */
  clear(): void {
    this.#made.clear();
  }
  /** Remembers what has been brought, and gives back how that is put in force again; for tests with stand-ins. */
  keep(): () => void {
    const makers = new Map(this.#makers);
    return () => {
      this.#makers = new Map(makers);
      this.clear();
    };
  }
}
