import { type DisplayObject, EventType, skinned, type TouchEvent } from '../../../../engine';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { Manager_T } from '../../../Manager_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { BaseSuccViewSkin } from '../looks/skins';
import { ScreenView } from './ScreenView';

/** Distance from the lower edge of the background to the lower edge of the view. */
const SPACE_BELOW_BACK = 45;
/** Height of `$__bottomLayer`, which is at the lower edge of the view. */
const BOTTOM_HEIGHT = 194;

/** View for results and rewards. Set `f_backHeight` to the height of its content. */
export class BaseSuccView extends skinned(ScreenView, BaseSuccViewSkin) {
  /** If true, the view is centred on the screen. Set it in `f_configUI` before you call the base method. */
  declare $__isResize: boolean;

  /** A tap on the view closes it, like a tap outside. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT2;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, this.handleTap);
  }
  /** Closes the view, unless the tapped part or one of its parents inside the view responds to taps. */
  private handleTap(e: TouchEvent): void {
    let part = e.target as DisplayObject | null;
    while (part && part !== this && !respondsToTaps(part)) part = part.parent;
    if (part === this) Manager_T.$_view.f_touchTap(e);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_invalidate(InvalidationType_T.$_SIZE);
    this.f____resize();
  }
  override f_resize(): void {
    this.f____resize();
  }
  f____resize(_width?: number, _height?: number): void {
    if (this.$__isResize) super.f_resize();
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  f_drawSize(): void {
    this.layOut(this.height - SPACE_BELOW_BACK);
  }
  /** Sets the height of the background. The height of the view follows it. */
  set f_backHeight(h: number) {
    this.height = Math.max(h + SPACE_BELOW_BACK, BOTTOM_HEIGHT);
    this.layOut(h);
  }
  private layOut(backHeight: number): void {
    this.$__back.height = backHeight;
    this.$__rays.y = backHeight / 2;
    this.$__bottomLayer.y = this.height - BOTTOM_HEIGHT;
  }
}

/** Buttons listen for the end of the touch instead of the tap. */
const respondsToTaps = (part: DisplayObject): boolean =>
  part.hasListener(EventType.TOUCH_TAP) || part.hasListener(EventType.TOUCH_END);
