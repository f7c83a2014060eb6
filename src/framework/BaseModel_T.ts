import { EventDispatcher } from '../engine';
import { callSafely } from './CallBackInfo_T';
import { EventFunManager, type Hashed } from './EventFunManager';
import type { EventName } from './events';
import { InvalidationType_T, isInvalid } from './InvalidationType_T';
import { Manager_T } from './Manager_T';

/** Delay in milliseconds between the first call of `f_invalidate` and the call of `f_draw`. */
const DRAW_DELAY = 300;
/** Value of `$_invalid` that marks everything as changed. */
const EVERY_BIT = -1;

/**
 * State of a red dot: true if it is shown. If several red dots share an id, this is an object with the state of each
 * one. Its keys are, for example, the battle positions.
 */
type RedState = boolean | undefined | Readonly<Record<number, boolean | undefined>>;
/** For each `RedId`, a function that returns the state of the red dot. */
export type Reds = Readonly<Record<number, (() => RedState) | undefined>>;

type LifecycleMethod = 'f_afterLogin' | 'f_newDay' | 'f_newLevel' | 'f_logout';

/**
 * Base class of a feature's data. It raises the feature's events through `EventFunManager`.
 *
 * `f_init` runs inside the constructor and again after each logout. So subclasses declare their fields and set the
 * initial values in `f_init`; otherwise the next role would see the data of the previous one. Fields that must survive
 * a logout are set with `??=`.
 */
export class BaseModel_T extends EventDispatcher {
  static readonly $_EMPTY = 0;
  /** All models in the order in which they were constructed. */
  static $_dic: BaseModel_T[] = [];

  /** Called each time after `f_draw` has run on a model. `home/red` uses it to update the red dots. */
  static $_onDrawn?: (model: BaseModel_T) => void;

  /** Changes since `f_draw` last ran: bits of `InvalidationType_T`, or bits that the model defines itself. */
  declare $_invalid: number;
  /** True if all red dots of this model must be updated after the next `f_draw`. Set on a new day or level. */
  declare private areRedsDue: boolean;

  constructor() {
    super();
    this.f_init();
    this.$_invalid = 0;
    this.areRedsDue = false;
    BaseModel_T.$_dic.push(this);
  }

  /** Resets every model to its initial state and cancels its timers. */
  static f_reset(): void {
    for (const model of BaseModel_T.$_dic) {
      Manager_T.$_render.f_removeAll(model);
      model.f_validate();
      callSafely(model.f_init, model);
    }
  }
  /** Calls one of the lifecycle methods below on every model. After a new day or level, all red dots are updated. */
  static notifyAll<M extends LifecycleMethod>(method: M, ...args: Parameters<BaseModel_T[M]>): void {
    for (const model of [...BaseModel_T.$_dic]) {
      callSafely(model[method], model, args);
      if (method !== 'f_newDay' && method !== 'f_newLevel') continue;
      model.areRedsDue = true;
      model.f_startCallLater();
    }
  }

  f_init(): void {}

  // Lifecycle methods; override those that the model needs

  /** Called when the role has entered the game. `first` is false after a reconnection. */
  f_afterLogin(_first: boolean): void {}
  /** Called when a new day has begun on the server. The client's copy of the server clock is already up to date. */
  f_newDay(): void {}
  /** Called when the role has reached a new level. */
  f_newLevel(_before: number, _level: number): void {}
  /**
   * Called when all views are closed, if `SceneModel` lists this model. Opens the next waiting pop-up of this model, if
   * there is one, and returns true; the remaining models are then not called.
   */
  f_popUp(_isInCity: boolean): boolean {
    return false;
  }
  /** Called when the role leaves the game. All data are still available; next, the views close and `f_init` runs. */
  f_logout(): void {}

  /** Raises an event of this model. */
  raise<Data extends unknown[]>(event: EventName<Data>, ...data: Data): void {
    EventFunManager.f_dispatchFun(this, event, ...data);
  }

  /** Adds bits to `$_invalid`. `f_draw` runs 300 ms after the first call. */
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
  /**
   * Override it to update the data that are marked as changed in `$_invalid`. All bits are cleared afterwards,
   * including those that are set during this call.
   */
  f_draw(): void {}

  /**
   * The red dots of this model. Call `updateReds` when their state may have changed. If that is the case after certain
   * events, name them with `redsDependOn`:
   *
   *   override f_init(): void {
   *     this.redsDependOn(this, Object.values(ArenaEvent));
   *   }
   *   override get reds(): Reds {
   *     return { [RedId.ARENA]: () => this.canFight };
   *   }
   *
   * If the calculation is expensive, return only the red dots that depend on the changes in `$_invalid`. Such a model
   * calls `f_invalidate` with its own bits instead of `updateReds`.
   */
  get reds(): Reds | undefined {
    return undefined;
  }
  /** Updates the red dots of this model in 300 ms, and then the icons of the home screen. */
  updateReds(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Calls `updateReds` after each of these events. `source` is the object that raises them. */
  redsDependOn(source: Hashed, events: readonly string[]): void {
    for (const event of events) EventFunManager.f_addFun(source, event, this.updateReds, this);
  }
}
