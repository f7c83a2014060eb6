import { Bitmap, Container, type DisplayObject, Ease, Point, RectShape, Tween } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { ModalType_T, ViewSizeType_T } from '../../ViewConst';
import { EUIView_T } from '../parts/EUIView_T';

/** Opening animation of a dialog: distance by which it moves in stage units, and duration in milliseconds. */
const OPENING = { distance: 24, ms: 140 };
/** Alpha at the beginning of this animation. It must not be 0, because invisible objects receive no touches. */
const INITIAL_ALPHA = 0.05;
/** Parts of a picture with a lower opacity, such as the glow around a figure, do not receive touches. */
const MIN_OPACITY = 0.5;

/**
 * Base class of views that open above others: those with a number in `ViewId`, and tips. The view is centred on the
 * screen. If it is registered with a modal type, a dark backdrop covers everything below it. It is disposed when it is
 * closed.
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
 *
 * `f_show` of the base class calls `f_configUI`, so store the arguments before that call:
 *
 *   override f_show(tab = 0): void {
 *     this.tab = tab;
 *     super.f_show();
 *   }
 */
export class ScreenView extends EUIView_T {
  /** True if the latest touch was on a picture of the view. */
  private isOnPicture = false;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /** Positions the view. Called when it is shown and when the size of the stage changes. */
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }
  /** Number of the layer to which the view is added, a constant of `LayerSubIndex_T`. */
  protected get f_subLayer(): number {
    return Manager_T.$_view.f_getSubLayer(this);
  }

  // Touches

  /**
   * If true, the pictures of the view receive touches. A tap on them then neither closes the view nor reaches objects
   * below it. Override it with false if a tap anywhere must close the view.
   */
  protected get blocksTouches(): boolean {
    const { $_view } = Manager_T;
    const view = $_view.f_getViewOf(this);
    return !view || this.hasBackdrop || $_view.f_getViewSizeType(view) === ViewSizeType_T.$_FULL;
  }
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    const found = super.hitSelf(x, y);
    this.isOnPicture =
      found === this && this.blocksTouches && hasPictureAt(this, x, y, this.hasBackdrop ? MIN_OPACITY : 0);
    return found;
  }
  override get takesTouch(): boolean {
    return super.takesTouch || this.isOnPicture;
  }

  override f_dispose(): void {
    Tween.removeTweens(this);
    super.f_dispose();
  }

  // Interface for the view manager

  // biome-ignore lint/suspicious/noExplicitAny: each screen takes its own arguments
  f_show(..._args: any[]): void {
    const isNew = !this.parent;
    Manager_T.$_layer.f_addUI(this.f_subLayer, this);
    this.f_resize();
    if (isNew && this.hasBackdrop) this.animateOpening();
  }
  private get hasBackdrop(): boolean {
    const { $_view } = Manager_T;
    return $_view.f_getViewModal($_view.f_getViewOf(this)) !== ModalType_T.$_NONE;
  }
  private animateOpening(): void {
    // Animate the anchor instead of the position, because `f_resize` may change the position in the meantime.
    const { anchorY } = this;
    this.alpha = INITIAL_ALPHA;
    this.anchorY = anchorY - OPENING.distance;
    Tween.get(this).to({ alpha: 1, anchorY }, OPENING.ms, Ease.quadOut);
  }
  /**
   * Closes the view. `_flag` is true if the player has tapped outside the view. If a view must stay open after such a
   * tap, override this method and return false.
   */
  f_hide(_flag = false): boolean {
    this.f_dispose();
    return true;
  }
  /** Returns the arguments for reopening the view when the player goes back. Null reopens it without arguments. */
  f_getBackData(): unknown[] | null {
    return null;
  }
}

/**
 * Returns true if a picture in the container covers this point with at least this opacity. Ignores containers whose
 * `touchChildren` is false, such as effects and animated figures.
 */
function hasPictureAt(container: Container, x: number, y: number, minOpacity: number): boolean {
  const p = new Point();
  return container.$children.some((child) => {
    if (!child.hit(x, y) || !child.matrix().applyInverse(x, y, p)) return false;
    if (child instanceof Bitmap) return child.opacityAt(p.x, p.y) >= minOpacity;
    if (!(child instanceof Container)) return child instanceof RectShape;
    return child.touchChildren && hasPictureAt(child, p.x, p.y, minOpacity);
  });
}
