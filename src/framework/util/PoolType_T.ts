/** What an object offers that is kept for reuse. */
export interface Poolable {
  f_reuse(): void;
  f_unuse(): void;
  f_dispose(): void;
  /** False keeps this one out of the pool. */
  $_isPool?: boolean | number;
}

export class PoolType_T {
  static f_isPool(o: unknown): o is Poolable {
    const p = o as Partial<Poolable> | null | undefined;
    return [p?.f_reuse, p?.f_unuse, p?.f_dispose].every((hook) => typeof hook === 'function');
  }
}
