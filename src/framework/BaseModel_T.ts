import { EventDispatcher } from '../engine';
import { callSafely } from './CallBackInfo_T';
import { EventFunManager } from './EventFunManager';
import { isInvalid } from './InvalidationType_T';
import { Manager_T } from './Manager_T';

/** Milliseconds. */
const DRAW_DELAY = 300;
const EVERY_BIT = -1;

/** Whether something is lit; or which of the places that share it are, by their numbers. */
type Lit = boolean | undefined | Readonly<Record<number, boolean | undefined>>;
/** What lights each red dot, by `RedId`. */
export type Reds = Readonly<Record<number, (() => Lit) | undefined>>;

type Moment = 'f_afterLogin' | 'f_newDay' | 'f_newLevel' | 'f_ask' | 'f_logout';

/**
 * The state of a feature, and the sender of its events on the function bus. `f_init` runs inside the constructor:
 * a subclass declares its fields and gives them their first values there, where a logout gives them again. So no role
 * sees what another one left; what is to last says `??=`.
 */
export class BaseModel_T extends EventDispatcher {
  static readonly $_EMPTY = 0;
  /** Every model, in order of construction. */
  static $_dic: BaseModel_T[] = [];

  /** Hears of every model that has drawn; `home/red` lights its red dots. */
  static $_onDrawn?: (model: BaseModel_T) => void;

  declare $_invalid: number;
  /** A new day or level concerns every red dot, also those that wait for a mark of their own. */
  declare private areRedsDue: boolean;

  constructor() {
    super();
    this.f_init();
    this.$_invalid = 0;
    this.areRedsDue = false;
    BaseModel_T.$_dic.push(this);
  }

  /** Puts every model back into its starting state. What it was waiting for does not come any more. */
  static f_reset(): void {
    for (const model of BaseModel_T.$_dic) {
      Manager_T.$_render.f_removeAll(model);
      model.f_validate();
      callSafely(model.f_init, model);
    }
  }
  /** Calls one of the moments below on every model. A new day and a new level may light or end any red dot. */
  static tell<M extends Moment>(moment: M, ...args: Parameters<BaseModel_T[M]>): void {
    for (const model of [...BaseModel_T.$_dic]) {
      callSafely(model[moment], model, args);
      if (moment !== 'f_newDay' && moment !== 'f_newLevel') continue;
      model.areRedsDue = true;
      model.f_startCallLater();
    }
    if (moment === 'f_afterLogin' || moment === 'f_newDay') BaseModel_T.tell('f_ask');
  }

  f_init(): void {}

  // Moments: a model overrides those that it wants to hear of

  /** The role is in the game: `first`, or again after a lost connection. */
  f_afterLogin(_first: boolean): void {}
  /** Midnight on the server; its clock is set already. */
  f_newDay(): void {}
  /** The role has risen to a level. */
  f_newLevel(_before: number, _level: number): void {}
  /**
   * What nobody promises to tell unasked is asked for here: the role is in the game, a day has begun, or a level has opened
   * functions. For what changes at a moment that the server names there is `ScheduledRefresh` of `core/net`.
   */
  f_ask(): void {}
  /** The player sees the bare scene again. Shows what has waited for that, if anything; then nobody else is asked. */
  f_popUp(_isInCity: boolean): boolean {
    return false;
  }
  /** The role leaves. All still stands; the views close next, and `f_init` follows. */
  f_logout(): void {}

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
    if (this.areRedsDue) this.$_invalid = EVERY_BIT;
    this.areRedsDue = false;
    BaseModel_T.$_onDrawn?.(this);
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

  /**
   * The red dots that the model looks after. They are asked after each `f_draw`, and nobody else lights them:
   *
   *   override get reds(): Reds {
   *     return { [RedId.ARENA]: () => this.canFight };
   *   }
   *
   * Where that is much work, only those are given that the marked bits concern.
   */
  get reds(): Reds | undefined {
    return undefined;
  }
}
