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
const run = (call: Call | null): unknown => call?.fun.apply(call.owner, call.args);

/**
 * Position of the current step's target, and the action of a tap on it. Most screens set it with `GuideModel.pointAt`.
 */
export class GuideInfo {
  x = 0;
  y = 0;
  /** If the size is 0, the mask has no hole. */
  $_width = 0;
  $_height = 0;
  $_guideIndex = 0;
  $_isGray = false;
  /** True if the target was found when it was last measured. */
  $_isUpdatePos = false;
  /** A view that counts as the target's owner in addition to the one that measures it. */
  $_curView: unknown = null;
  /** Last position of the bubble; the next bubble moves from there. */
  $_lastChatX: number | undefined;
  $_lastChatY: number | undefined;
  /** The target that was last measured. Null for a step without a target. */
  f_target: DisplayObject | null = null;
  private locator: Call | null = null;
  private action: Call | null = null;

  f_updateClickObj(fun: CallBack, owner: unknown, ...args: unknown[]): void {
    this.locator = { fun, owner, args };
    this.$_curView = null;
  }
  f_nextCallBack(fun: CallBack, owner: unknown, ...args: unknown[]): void {
    this.action = { fun, owner, args };
  }
  /** Runs the action of a tap on the target. */
  f_runNext(): void {
    run(this.action);
  }

  f_updateBefore(): void {
    this.$_isUpdatePos = false;
    this.f_target = null;
    if (!this.locator?.owner) return;
    const found = run(this.locator);
    if (found === false) this.$_isUpdatePos = false;
    // Some callbacks measure the target themselves; others only return it.
    else if (found instanceof DisplayObject && !this.$_isUpdatePos) this.f_updatePos(found);
  }
  /** Measures the target. `dx` and `dy` move the marked area away from its upper left corner. */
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
  /** Returns true for the layers at which a search up the display tree stops. */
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
