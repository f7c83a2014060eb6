import { Ease, Tween } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { ModalType_T } from '../../ViewConst';
import { EUIView_T } from '../parts/EUIView_T';

/** A dialog fades in and rises. */
const ENTRANCE = { way: 24, ms: 140 };
/** It can be touched from the first moment. */
const HARDLY = 0.05;

/**
 * Base of the screens that open over others, by their number or as tips: it shows itself in the middle of the screen,
 * right above the dimming that its registration asks for, and is released when it is closed.
 *
 *   export class ArenaRankView extends skinned(ScreenView, ArenaRankViewSkin) {
 *     declare $_head: HeadIcon2;
 *
 *     override f_configUI(): void {
 *       super.f_configUI();
 *       this.$_head = this.own(Manager_T.$_pool.f_create(HeadIcon2));
 *       this.f_addViewChild(this.$_head);
 *       this.button(this.close, this.$_closeBtn);
 *     }
 *   }
 */
export class ScreenView extends EUIView_T {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /** Gives the screen its place: when it shows, and whenever the size of the stage changes. */
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }
  /** Of `LayerSubIndex_T`. */
  protected get f_subLayer(): number {
    return Manager_T.$_view.f_getSubLayer(this);
  }

  override f_dispose(): void {
    Tween.removeTweens(this);
    super.f_dispose();
  }

  // What the view manager asks

  // biome-ignore lint/suspicious/noExplicitAny: each screen takes its own arguments
  f_show(..._args: any[]): void {
    const isNew = !this.parent;
    Manager_T.$_layer.f_addUI(this.f_subLayer, this);
    this.f_resize();
    if (isNew && this.isDimming) this.comeIn();
  }
  private get isDimming(): boolean {
    const { $_view } = Manager_T;
    return $_view.f_getViewModal($_view.f_getViewOf(this)) !== ModalType_T.$_NONE;
  }
  private comeIn(): void {
    // Its place is its own, and may change meanwhile.
    const { anchorY } = this;
    this.alpha = HARDLY;
    this.anchorY = anchorY - ENTRANCE.way;
    Tween.get(this).to({ alpha: 1, anchorY }, ENTRANCE.ms, Ease.quadOut);
  }
  /** The flag is set by a tap beside the screen, which some refuse. */
  f_hide(_flag = false): boolean {
    this.f_dispose();
    return true;
  }
  /** None: going back does not open it again. */
  f_getBackData(): unknown[] | null {
    return null;
  }
}
