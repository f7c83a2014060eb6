import { Manager_T } from './Manager_T';

/** The base of pooled objects with the same way out to the pool and for good. */
export abstract class PoolObject {
  /** Runs when it is taken from the pool again. */
  f_start(): void {}
  /** Lets go of everything. */
  abstract f_disposeSelf(): void;

  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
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
