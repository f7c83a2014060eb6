import { InvalidationType_T, isInvalid } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';

/**
 * Base class for objects that manage components but are not components themselves. Like components, they draw their
 * changes in the next frame.
 */
export class BaseRender_T {
  /** If false, `f_pool` disposes the object instead of returning it to the pool. */
  declare $_isPool: boolean;
  declare $_invalid: number;
  declare $_repaintNow: boolean;

  constructor() {
    this.f_start();
  }
  f_start(): void {
    this.$_isPool = true;
    this.$_invalid = InvalidationType_T.$_ALL;
    this.$_repaintNow = false;
  }

  /** If true, changes are drawn immediately instead of in the next frame. */
  set f_repaintNow(v: boolean) {
    this.$_repaintNow = v;
    this.f_startCallLater();
  }
  f_invalidate(bits: number): void {
    this.$_invalid |= bits;
    this.f_startCallLater();
  }
  f_isInvalid(bits: number, ...more: number[]): boolean {
    return isInvalid(this.$_invalid, bits, ...more);
  }
  f_startCallLater(): void {
    if (this.$_repaintNow) this.f_repaint();
    else Manager_T.$_render.f_add(this.f_repaint, this);
  }
  f_repaint(): void {
    this.f_draw();
    this.f_validate();
    this.cancelRepaint();
  }
  f_draw(): void {}
  f_validate(): void {
    this.$_invalid = InvalidationType_T.$_EMPTY;
  }
  private cancelRepaint(): void {
    Manager_T.$_render.f_remove(this.f_repaint, this);
  }

  f_pool(): void {
    if (this.$_isPool) Manager_T.$_pool.f_push(this);
    else this.f_dispose();
  }
  f_reuse(): void {
    this.f_start();
  }
  f_unuse(): void {
    this.$_repaintNow = false;
    this.cancelRepaint();
  }
  f_dispose(): void {
    this.cancelRepaint();
  }
}
