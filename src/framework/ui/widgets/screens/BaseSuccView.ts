import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { BaseSuccViewSkin } from '../looks/skins';
import { ScreenView } from './ScreenView';

/** What the view is higher than its back, and the height of its bottom part. */
const FOOT = 45;
const BOTTOM = 194;

/** The frame of results and rewards: its back is as high as the content needs, and the bottom part follows. */
export class BaseSuccView extends skinned(ScreenView, BaseSuccViewSkin) {
  /** Whether it keeps itself in the middle of the screen; set in `f_configUI` before the base is called. */
  declare $__isResize: boolean;

  /** A tap on it goes on, too. */
  protected override get isSolid(): boolean {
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
