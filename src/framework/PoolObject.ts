import { Manager_T } from './Manager_T';

/** Base class of objects that `ObjectPoolManager_T` can reuse. */
export abstract class PoolObject {
  /** Called when the object is taken from the pool. */
  f_start(): void {}
  /** Releases everything that the object refers to. */
  abstract f_disposeSelf(): void;

  /** Returns the object to the pool. The caller must not use it any more. */
  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  // Called by the pool: when it hands out a used object, when it takes an object back, and when it has no room for it

  f_reuse(): void {
    this.f_start();
  }
  f_unuse(): void {
    this.f_disposeSelf();
  }
  f_dispose(): void {
    this.f_disposeSelf();
  }
}
