/** Methods that `ObjectPoolManager_T` calls on the objects of a pool. `PoolObject` explains them. */
export interface Poolable {
  f_reuse(): void;
  f_unuse(): void;
  f_dispose(): void;
  /** False if this object must not be reused. */
  $_isPool?: boolean | number;
}

export class PoolType_T {
  static f_isPool(o: unknown): o is Poolable {
    const p = o as Partial<Poolable> | null | undefined;
    return [p?.f_reuse, p?.f_unuse, p?.f_dispose].every((hook) => typeof hook === 'function');
  }
}
