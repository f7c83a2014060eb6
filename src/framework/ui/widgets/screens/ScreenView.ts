import { Bitmap, Container, type DisplayObject, Ease, Point, RectShape, Tween } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { ModalType_T, ViewSizeType_T } from '../../ViewConst';
import { EUIView_T } from '../parts/EUIView_T';
import { ListFit } from './ListFit';

/** A dialog fades in and rises. */
const ENTRANCE = { way: 24, ms: 140 };
/** It can be touched from the first moment. */
const HARDLY = 0.05;
/** Of less than that, as around a figure that stands out of a dialog, the player sees what is behind. */
const SOLID = 0.5;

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
 *
 * The base's `f_show` builds it: what the screen is to show is kept before that.
 *
 *   override f_show(tab = 0): void {
 *     this.tab = tab;
 *     super.f_show();
 *   }
 */
export class ScreenView extends EUIView_T {
  /** Of the latest touch. */
  private isOnPicture = false;
  readonly #list = new ListFit(this);

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /** Gives the screen its place: when it shows, and whenever the size of the stage changes. */
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }
  /** A dialog is as high as its list needs. While it is open it only grows. */
  fitTo(list: DisplayObject, needed: number): void {
    if (this.#list.follow(list, needed)) this.f_resize();
  }
  /** Of `LayerSubIndex_T`. */
  protected get f_subLayer(): number {
    return Manager_T.$_view.f_getSubLayer(this);
  }

  // Touches

  /**
   * The pictures of a dialog, of a tip and of a full screen take touches by themselves: a tap there is not one beside it,
   * and reaches nothing beneath. Off where a tap on whatever it shows goes on, too.
   */
  protected get isSolid(): boolean {
    const { $_view } = Manager_T;
    const view = $_view.f_getViewOf(this);
    return !view || this.isDimming || $_view.f_getViewSizeType(view) === ViewSizeType_T.$_FULL;
  }
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    const found = super.hitSelf(x, y);
    this.isOnPicture = found === this && this.isSolid && hasPictureAt(this, x, y, this.isDimming ? SOLID : 0);
    return found;
  }
  override get takesTouch(): boolean {
    return super.takesTouch || this.isOnPicture;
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
  /** None: going back opens it without arguments. */
  f_getBackData(): unknown[] | null {
    return null;
  }
}

/** Effects and figures, whose children take no touches, are none. */
function hasPictureAt(container: Container, x: number, y: number, least: number): boolean {
  const p = new Point();
  return container.$children.some((child) => {
    if (!child.hit(x, y) || !child.matrix().applyInverse(x, y, p)) return false;
    if (child instanceof Bitmap) return child.opacityAt(p.x, p.y) >= least;
    if (!(child instanceof Container)) return child instanceof RectShape;
    return child.touchChildren && hasPictureAt(child, p.x, p.y, least);
  });
}
