/**
 * The registries of the client name everything that its features bring (controls, models, tables) in one fixed order. A
 * feature hands in how its own are made, and adds their types to the registry's interface where it does so. What no
 * feature has brought yet is absent, and asking for it is one clear error that names it.
 *
 * `Here` are the names that are surely there: nothing has to look for them.
 */
export class FeatureSet<T, Here = never> {
  #makers = new Map<keyof T, () => T[keyof T]>();
  readonly #made = new Map<keyof T, T[keyof T]>();
  readonly #making: (keyof T)[] = [];

  /** From the name under which it is reached to its class, in the order of creation. */
  constructor(readonly classes: Readonly<Record<keyof T, string>>) {}

  /** Takes the place of what has been brought, or even made, before. */
  bring<K extends keyof T>(name: K, make: () => T[K]): void {
    this.#makers.set(name, make);
    this.#made.delete(name);
  }

  /** Made when first asked for. */
  get<K extends keyof T>(name: K): T[K] {
    const there = this.#made.get(name);
    if (there !== undefined) return there as T[K];
    const make = this.#makers.get(name);
    if (!make) throw new Error(`${this.classes[name]} (${String(name)}) is not part of this client yet`);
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
  find<K extends keyof T>(name: K): K extends Here ? T[K] : T[K] | undefined;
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

/** The type of each name: its class, else only the base. */
export type Members<Name, Known, Base> = {
  [K in Name & PropertyKey]: K extends keyof Known ? Known[K] : Base;
};
