import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { ItemsCVO } from '../../../items/stores/tables';
import { InvalidationType_T } from '../../InvalidationType_T';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import type { Disposable } from '../../util/DisposeType_T';
import { LayerSubIndex_T } from '../LayerSubIndex_T';
import { EUIView_T } from './EUIView_T';

/**
 * Base of the tips that tell about an item. The tip manager opens them and they centre themselves; one that changes its
 * size with its item calls `f___resize` again.
 */
export class BaseItemTip extends EUIView_T {
  $_cvo: ItemsCVO | null = null;
  /** Where the item comes from, for those tips that show it. */
  $_tujing: Disposable | null = null;

  get f_cvo(): ItemsCVO | null {
    return this.$_cvo;
  }
  set f_cvo(v: ItemsCVO | null) {
    this.$_cvo = v;
    if (!v || !GameManager.$_config.f_isTrace) return;
    const parts = ['-----------name:', v.f_name, ', base_id:', v.id, ', obj_id:', v.$_objBase];
    Manager_T.$_log.f_trace(LogType_T.$_INFO, ...parts);
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
    this.f___resize();
  }
  f_hide(): void {
    this.f_dispose();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f___resize);
  }
  f___resize(_width?: number, _height?: number): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
    models.f_getGuide().f_afterResize(this);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  f_drawData(): void {}

  override f_dispose(): void {
    super.f_dispose();
    this.$_tujing?.f_dispose();
    this.$_tujing = null;
    this.$_cvo = null;
  }
}
