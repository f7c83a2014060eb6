import { DisplayObject } from '../../engine';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { View_T } from '../../framework/ui/layered/View_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';

interface Call {
  fun: CallBack;
  owner: unknown;
  args: unknown[];
}
const call = (call: Call | null): unknown => call?.fun.apply(call.owner, call.args);

/**
 * The target of the current step: where it is on the screen, and what a tap on it does. Most screens set it with
 * `GuideModel.pointAt`.
 */
export class GuideInfo {
  x = 0;
  y = 0;
  /** Size of the area that the player can touch. The guide blocks the rest of the screen. 0 blocks the whole screen. */
  $_width = 0;
  $_height = 0;
  $_guideIndex = 0;
  /** True if the rest of the screen is darkened. */
  $_isGray = false;
  /** True if the target was found when it was last measured, or if the step has no target. */
  $_isUpdatePos = false;
  /** The target is measured again when this view or the view `f_funcObj` is resized. */
  $_curView: unknown = null;
  /** Last position of the guide's figure. It moves from there to the next target. */
  $_lastChatX: number | undefined;
  $_lastChatY: number | undefined;
  /** The target that was last measured. Null for a step without a target. */
  f_target: DisplayObject | null = null;
  /** Function that measures the target. Its `owner` is the view that contains the target. */
  private locator: Call | null = null;
  /** Function that does what a tap on the target does. */
  private action: Call | null = null;

  f_updateClickObj(fun: CallBack, owner: unknown, ...args: unknown[]): void {
    this.locator = { fun, owner, args };
    this.$_curView = null;
  }
  f_nextCallBack(fun: CallBack, owner: unknown, ...args: unknown[]): void {
    this.action = { fun, owner, args };
  }
  /** Does what a tap on the target does. */
  f_runNext(): void {
    call(this.action);
  }

  /** Measures the target again. */
  f_updateBefore(): void {
    this.$_isUpdatePos = false;
    this.f_target = null;
    if (!this.locator?.owner) return;
    const found = call(this.locator);
    if (found === false) this.$_isUpdatePos = false;
    // Some functions measure the target themselves, others only return it.
    else if (found instanceof DisplayObject && !this.$_isUpdatePos) this.f_updatePos(found);
  }
  /**
   * Stores the position of the target. `dx` and `dy` are the distance from the upper left corner of the target to that
   * of the marked area.
   */
  f_updatePos(target: unknown, dx = 0, dy = 0): void {
    const display = target instanceof View_T ? target.f_layers[0] : target;
    this.$_isUpdatePos = display instanceof DisplayObject;
    if (!(display instanceof DisplayObject)) return;
    this.f_target = display;
    const { x, y } = ObjectUtil_T.f_getGlobalPos(display, dx, dy);
    this.x = x;
    this.y = y;
  }
  /** Sets up a step without a target. */
  f_setIsModal(): void {
    this.x = this.y = this.$_width = this.$_height = 0;
    this.$_isUpdatePos = true;
  }

  /** Returns the x position that is `dx` to the right of the centre of the target. */
  f_getChatX(dx: number): number {
    return Math.floor(this.x + Math.floor(this.$_width / 2) + dx);
  }
  f_getChatY(dy: number): number {
    return Math.floor(this.y + Math.floor(this.$_height / 2) + dy);
  }

  get f_funcObj(): unknown {
    return this.locator?.owner ?? null;
  }
  f_isCurrentObj(o: unknown): boolean {
    return !!o && (o === this.f_funcObj || o === this.$_curView);
  }
  /** Returns true for the layers that contain all screens. A search through the parents of a target stops there. */
  f_isLastParent(o: unknown): boolean {
    const { $_mapLayer, $_elementLayer, $_uiLayer } = Manager_T.$_layer;
    return [$_mapLayer, $_elementLayer, $_uiLayer, $_uiLayer.parent].includes(o as never);
  }

  f_clear(): void {
    this.locator = null;
    this.action = null;
    this.$_curView = null;
    this.f_target = null;
    this.x = this.y = this.$_width = this.$_height = 0;
  }
}
