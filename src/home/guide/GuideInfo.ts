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

/** Where the target of the current step stands, and what a tap on it does. Most screens tell by `pointAt` of the guide. */
export class GuideInfo {
  x = 0;
  y = 0;
  /** Without a size there is no hole in the mask. */
  $_width = 0;
  $_height = 0;
  $_guideIndex = 0;
  $_isGray = false;
  /** The last measuring has found the target. */
  $_isUpdatePos = false;
  /** A view that counts as the target's owner beside the one that measures it. */
  $_curView: unknown = null;
  /** Where the bubble last stood; the next one glides from there. */
  $_lastChatX: number | undefined;
  $_lastChatY: number | undefined;
  /** What was measured last; none for a step without a target. */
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
  /** Does what a tap on the target does. */
  f_runNext(): void {
    run(this.action);
  }

  f_updateBefore(): void {
    this.$_isUpdatePos = false;
    this.f_target = null;
    if (!this.locator?.owner) return;
    const found = run(this.locator);
    if (found === false) this.$_isUpdatePos = false;
    // Some measure when they register and only name the target here.
    else if (found instanceof DisplayObject && !this.$_isUpdatePos) this.f_updatePos(found);
  }
  /** Its corner, or a point beside that. */
  f_updatePos(target: unknown, dx = 0, dy = 0): void {
    const display = target instanceof View_T ? target.f_layers[0] : target;
    this.$_isUpdatePos = display instanceof DisplayObject;
    if (!(display instanceof DisplayObject)) return;
    this.f_target = display;
    const { x, y } = ObjectUtil_T.f_getGlobalPos(display, dx, dy);
    this.x = x;
    this.y = y;
  }
  /** A step without a target. */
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
  /** Where a walk up the display tree ends. */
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
