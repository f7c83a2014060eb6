/*
 * Fills a tab with one `FxylItem` for each action of a channel, in the channel's own order.
 * `f_setData` only stores the type and marks the data as invalid; `f_draw` then builds the rows.
 */
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIGroup } from '../../../framework/ui/widgets/lists/EUIGroup';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { channels, type FxylType } from '../channels';
import { FxylViewSkin } from '../skins';
import { FxylItem } from './FxylItem';

/**
 * The height of a row, 280, plus a gap of 4.
 */
const ROW_DISTANCE = 284;

/** Tab of an activity hub with the rewards of a channel. */
export class FxylView extends skinned(EUIView_T, FxylViewSkin) {
  $_viewType: FxylType | null = null;
  /**
   * Type for which the rows were built last.
   */
  $_shownType: FxylType | null = null;
  declare $_group: EUIGroup<FxylItem>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_group = this.own(Manager_T.$_pool.f_create<EUIGroup<FxylItem>>(EUIGroup));
    this.$_group.f_initialize(this.$_itemLayer);
  }

  f_setData(viewType: FxylType): void {
    this.$_viewType = viewType;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawItems();
  }
  f_drawItems(): void {
    const type = this.$_viewType;
    // The rows of the same channel are kept, since each one follows the changes of its model
    // itself. Null means that `f_setData` has not been called yet.
    if (type === null || type === this.$_shownType) return;
    this.$_shownType = type;
    this.$_group.f_removeAllChildren();
    for (const showType of channels[type].order) {
      const item = new FxylItem();
      this.$_group.f_addChild(item);
      item.f_setData(type, showType);
    }
    this.$_group.f_layoutH(0, 0, 0, ROW_DISTANCE);
  }
}
