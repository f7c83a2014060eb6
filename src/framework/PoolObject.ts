import { Manager_T } from './Manager_T';

/** Starts anew each time it is taken from its pool, and lets go of everything when it is given back. */
export abstract class PoolObject {
  abstract f_start(): void;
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
