import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { BaseSuccViewSkin } from '../looks/skins';
import { ScreenView } from './ScreenView';

/** Distance from the lower edge of the background to the lower edge of the view. */
const SPACE_BELOW_BACK = 45;
/** Height of `$__bottomLayer`, which is at the lower edge of the view. */
const BOTTOM_HEIGHT = 194;

/** View for results and rewards. Set `f_backHeight` to the height of its content. */
export class BaseSuccView extends skinned(ScreenView, BaseSuccViewSkin) {
  readonly staysClosed: boolean = true;
  /** If true, the view is centred on the screen. Set it in `f_configUI` before you call the base method. */
  declare $__isResize: boolean;

  /** Taps on the pictures of the view reach the backdrop, which closes the view. */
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
