import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { Disposable } from '../../framework/util/DisposeType_T';
import type { ItemsCVO } from '../../items/stores/tables';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';

/**
 * Base class of the tips that describe an item. The tip manager opens them in the centre of the screen. Call
 * `f___resize` if the size of a tip changes with its item.
 */
export class BaseItemTip extends EUIView_T {
  $_cvo: ItemsCVO | null = null;
  /** The list of places where the player can get the item. Null in tips without this list. */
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
