import { clock } from '../../engine';

/** So long an answer may take, in milliseconds. One that is refused never comes. */
const PATIENCE = 2000;

/**
 * What was asked of the server and does not show yet. A held button presses faster than answers come, and each press
 * checks what the player has: without this it would ask for more than there is.
 */
export class Unanswered {
  private before = '';
  private until = 0;

  /** `state` is what the answer changes. */
  ask(...state: readonly unknown[]): void {
    this.before = state.join();
    this.until = clock.now() + PATIENCE;
  }
  isOpen(...state: readonly unknown[]): boolean {
    return clock.now() < this.until && state.join() === this.before;
  }
}
