import { models } from '../../core/registry/models';
import { custom, type DisplayObject, type EngineEvent, EventType, Image, type Part, type Values } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { Subscription } from '../../framework/ui/widgets/parts/EUIView_T';
import { RedEvent } from './RedConst';

/** The id of a red dot. If it is a list, the picture is visible while at least one of these red dots is on. */
type Reds = number | readonly number[];

function isRed(reds: Reds, key?: number): boolean {
  const red = models.red;
  const isOn = (id: number) => (key === undefined ? red.f_isRed(id) : red.f_isRed2(id, key));
  return typeof reds === 'number' ? isOn(reds) : reds.some(isOn);
}

/** A picture that is visible only while one of its red dots is on. */
export class RedDot extends Image {
  #reds: readonly number[] = [];
  #key?: number;

  /** An id, or several separated by commas, as skins store them. */
  get reds(): number | string {
    return this.#reds.join();
  }
  set reds(v: number | string) {
    this.#reds = `${v}`.split(',').map(Number);
    this.f_drawRed();
  }
  /** Selects one of several red dots that share the id, for example the one of a battle position. */
  get redKey(): number | undefined {
    return this.#key;
  }
  set redKey(v: number | undefined) {
    this.#key = v;
    this.f_drawRed();
  }

  f_drawRed(): void {
    if (this.stage) this.visible = isRed(this.#reds, this.#key);
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) {
      EventFunManager.f_addFun(models.red, RedEvent.$_RED_CHANGE, this.f_drawRed, this);
      this.f_drawRed();
    } else if (e.type === EventType.REMOVED_FROM_STAGE) EventFunManager.f_removeFunAll2(this);
  }
}

/**
 * A skin part that follows its red dots by itself:
 *
 *   $_red: redDot(RedId.ARENA, { x: 60, y: -5 }),
 *   $_red: redDot([RedId.ITEMS, RedId.RED_PACKET_ITEMS], { right: 0 }),
 *   $_new: redDot(RedId.NEW, { redKey: 5, source: 'comN1_new_png' }),
 *
 * A view can choose another red dot later: `this.$_red.reds = data.$_redId`.
 */
export const redDot = (reds: Reds, set?: Values<RedDot>): Part<RedDot> =>
  custom(RedDot, { source: Pic.RED, reds: typeof reds === 'number' ? reds : reds.join(), ...set });

/**
 * Makes a display object visible only while one of the red dots is on, or calls a function now and whenever the red
 * dots change. This ends when the view is closed. Use it for parts that cannot be a `redDot` of the skin.
 *
 *   followRed(this, 31, this.$_tabRed);
 *   followRed(this, [14, 213], (isRed) => this.f_tab.f_switchRed(0, isRed));
 */
export function followRed(
  view: { f_addE(...subscription: Subscription): void },
  reds: Reds,
  target: DisplayObject | ((isRed: boolean) => void),
): void {
  const draw = () => {
    if (typeof target === 'function') target(isRed(reds));
    else target.visible = isRed(reds);
  };
  view.f_addE(models.red, RedEvent.$_RED_CHANGE, draw);
  draw();
}
