import { EventDispatcher } from '../engine';
import { runApart } from './CallBackInfo_T';
import { EventFunManager } from './EventFunManager';
import { isInvalid } from './InvalidationType_T';
import { Manager_T } from './Manager_T';

/** Milliseconds. */
const DRAW_DELAY = 300;

/**
 * The state of a feature, and the sender of its events on the function bus. `f_init` runs inside the constructor:
 * a subclass declares its fields and gives them their first values there, where a reset gives them again.
 */
export class BaseModel_T extends EventDispatcher {
  static readonly $_EMPTY = 0;
  /** Every model, in order of construction. */
  static $_dic: BaseModel_T[] = [];

  declare $_invalid: number;

  constructor() {
    super();
    this.f_init();
    this.$_invalid = 0;
    BaseModel_T.$_dic.push(this);
  }

  /** Puts every model back into its starting state. */
  static f_reset(): void {
    for (const model of BaseModel_T.$_dic) runApart(model.f_init, model);
  }

  f_init(): void {}

  /** Tells whoever follows the model. */
  raise(event: string, ...args: unknown[]): void {
    EventFunManager.f_dispatchFun(this, event, ...args);
  }

  /** Marks what changed; `f_draw` runs 300 ms after the first mark. */
  f_invalidate(bits: number): void {
    this.$_invalid |= bits;
    this.f_startCallLater();
  }
  f_startCallLater(): void {
    Manager_T.$_render.f_add(this.f_repaint, this, DRAW_DELAY, 1);
  }
  f_repaint(): void {
    this.f_draw();
    this.f_validate();
    Manager_T.$_render.f_remove(this.f_repaint, this);
  }
  f_validate(): void {
    this.$_invalid = BaseModel_T.$_EMPTY;
  }
  f_isInvalid(bits: number, ...more: number[]): boolean {
    return isInvalid(this.$_invalid, bits, ...more);
  }
  /** Acts on what the set bits name. Bits set meanwhile are cleared with the rest. */
  f_draw(): void {}
}
