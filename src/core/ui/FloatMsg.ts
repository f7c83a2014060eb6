import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { playSound } from '../resources/playSound';
import { ViewId } from '../ViewId';
import { FloatInfo, FloatItem } from './FloatItem';

/**
 * Shows toasts, which are short messages that disappear by themselves. They appear one after another at the same
 * position and push the earlier ones up. The view is open while a toast is visible.
 */
export class FloatMsg extends Container_T {
  readonly outlastsScreens = true;

  /** Shows a toast. The text may contain markup. */
  static f_show(text: string, color: number = GameColor.$_DEF, errorSound = false, waitTime = 0): void {
    if (errorSound) playSound('dianjicuowu');
    Manager_T.$_view.f_show<FloatMsg>(ViewId.FLOAT_MSG)?.f_setData(text, color, waitTime);
  }

  declare $__layer: Container;
  declare $__infos: FloatInfo[];
  /** Whether the next toast may appear now. */
  declare $__addFlag: boolean;
  declare $_isPool: boolean;

  override f_initLayer(): void {
    this.$__layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_isPool = false;
    this.$__infos = [];
    this.$__addFlag = true;
  }

  f_setData(text: string, color: number = GameColor.$_DEF, waitTime = 0): void {
    this.$__infos.push(new FloatInfo(text, color, waitTime));
    if (this.$__addFlag) this.f_addItem();
  }

  /** Called when the next toast may appear. */
  f_add(): void {
    this.$__addFlag = true;
    if (this.$__infos.length) this.f_addItem();
  }
  f_addItem(): void {
    const info = this.$__infos.shift();
    if (!info) return;
    this.$__addFlag = false;
    const item = Manager_T.$_pool.f_create(FloatItem);
    item.f_setData(info);
    this.f_addChild(item, this.$__layer);
    for (const [i, child] of this.$_children.entries()) (child as FloatItem).f_index = this.f_numChildren - i;
  }
  f_remove(item: FloatItem): void {
    this.f_removeChild(item, true);
    if (!this.f_numChildren) Manager_T.$_view.f_hide(ViewId.FLOAT_MSG);
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_MASSAGE, this.$__layer);
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  protected override release(): void {
    this.$__infos = [];
    clearParts(this, '$__layer');
    super.release();
  }
}
