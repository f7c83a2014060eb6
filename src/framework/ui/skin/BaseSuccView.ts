import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { ObjectUtil_T } from '../../util/ObjectUtil_T';
import { LayerSubIndex_T } from '../LayerSubIndex_T';
import { EUIView_T } from './EUIView_T';
import type { BaseSuccViewSkin } from './skins';

/** What the view is higher than its back, and the height of its bottom part. */
const FOOT = 45;
const BOTTOM = 194;

/** The frame of results and rewards: its back is as high as the content needs, and the bottom part follows. */
export class BaseSuccView extends skinned(EUIView_T)<typeof BaseSuccViewSkin> {
  /** Whether it keeps itself in the middle of the screen; set in `f_configUI` before the base is called. */
  declare $__isResize: boolean;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('common', 'BaseSuccViewSkin');
    this.touchChildren = true;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.f_invalidate(InvalidationType_T.$_SIZE);
    if (this.$__isResize) this.f____resize();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (this.$__isResize) Manager_T.$_stage.f_add(this.f____resize, this);
  }
  override f_removeEvent(): void {
    super.f_removeEvent();
    Manager_T.$_stage.f_remove(this.f____resize, this);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  f_drawSize(): void {
    this.$__back.height = this.height - FOOT;
    this.$__bottomLayer.y = this.height - BOTTOM;
  }
  set f_backHeight(h: number) {
    this.$__back.height = h;
    this.height = Math.max(h + FOOT, BOTTOM);
    this.$__bottomLayer.y = this.height - BOTTOM;
  }

  // biome-ignore lint/suspicious/noExplicitAny: each view takes its own arguments
  f_show(..._args: any[]): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT2, this);
  }
  f_hide(_flag = false): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): unknown[] | null {
    return null;
  }
  f____resize(_width?: number, _height?: number): void {
    if (!this.$__isResize) return;
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
