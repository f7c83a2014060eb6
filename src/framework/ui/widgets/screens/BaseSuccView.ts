import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { BaseSuccViewSkin } from '../looks/skins';
import { ScreenView } from './ScreenView';

/** Distance from the lower edge of the background to that of the view. */
const FOOT = 45;
/** Height of the bottom part (`$__bottomLayer`). */
const BOTTOM = 194;

/** View for results and rewards. The height of its background follows the content, and the bottom part is placed below it. */
export class BaseSuccView extends skinned(ScreenView, BaseSuccViewSkin) {
  /** If true, the view stays centred on the screen. Set it in `f_configUI` before calling the base method. */
  declare $__isResize: boolean;

  /** A tap on the view closes it, too. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT2;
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
    this.layOut(this.height - FOOT);
  }
  set f_backHeight(h: number) {
    this.height = Math.max(h + FOOT, BOTTOM);
    this.layOut(h);
  }
  private layOut(back: number): void {
    this.$__back.height = back;
    this.$__rays.y = back / 2;
    this.$__bottomLayer.y = this.height - BOTTOM;
  }
}
