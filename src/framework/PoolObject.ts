import { Manager_T } from './Manager_T';

/** Base class of objects that `ObjectPoolManager_T` can reuse. */
export abstract class PoolObject {
  /** Sets the initial state. Called when a used object is taken from the pool. */
  f_start(): void {}
  /** Releases everything that the object refers to. */
  abstract f_disposeSelf(): void;

  /** Returns the object to the pool. The caller must not use it any more. */
  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  /** Called by the pool when a used object is taken from it. */
  f_reuse(): void {
    this.f_start();
  }
  /** Called by the pool when it takes the object back. */
  f_unuse(): void {
    this.f_disposeSelf();
  }
  /** Called by the pool instead of `f_unuse` if it does not keep the object. */
  f_dispose(): void {
    this.f_disposeSelf();
  }
}
