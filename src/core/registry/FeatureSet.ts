/**
 * The shared lists of the client name everything that its features bring (controls, models) in one fixed order. A
 * feature hands in how its own are made; what no feature has brought yet is absent, and asking for it is one clear
 * error that names it.
 */
export class FeatureSet<T> {
  readonly #makers = new Map<keyof T, () => T[keyof T]>();
  readonly #made = new Map<keyof T, T[keyof T]>();
  readonly #making: (keyof T)[] = [];

  /** From the name under which it is reached to its class, in the order of creation. */
  constructor(readonly classes: Readonly<Record<keyof T, string>>) {}

  bring<K extends keyof T>(name: K, make: () => T[K]): void {
    this.#makers.set(name, make);
  }

  has(name: keyof T): boolean {
    return this.#makers.has(name);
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

  /** For callers that go on without it. */
  find<K extends keyof T>(name: K): T[K] | undefined {
    return this.has(name) ? this.get(name) : undefined;
  }

  /** Makes all that are there, in the order of the list. */
  makeAll(): void {
    for (const name of Object.keys(this.classes) as (keyof T)[]) this.find(name);
  }

  /** Forgets what was made; for tests that start a client anew. */
  clear(): void {
    this.#made.clear();
  }
}

/** The type of each member of a set; of those that are yet to be built only the base is known. */
export type Members<Name, Known extends { [K in keyof Known]: K extends Name ? object : never }, Base> = {
  [K in Name & PropertyKey]: K extends keyof Known ? Known[K] : Base;
};
