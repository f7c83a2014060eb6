import { type ItemRenderer, skinned } from '../../../../engine';
import { BaseVScrollerListSkin } from '../looks/skins';
import { EUIView_T } from '../parts/EUIView_T';

export type RowClass = new () => ItemRenderer;

/** Base class of short lists in a scroller, which can be parts of a skin. */
export abstract class BaseScrollerList extends skinned(EUIView_T, BaseVScrollerListSkin) {
  $_isInit = false;

  /** Sets the class of the rows, the data and the size. */
  protected setUp(
    itemRenderer: RowClass,
    data: readonly unknown[] | null | undefined,
    size: { width: number; height: number },
    policies: { scrollPolicyH: 'on' | 'off'; scrollPolicyV: 'on' | 'off' },
  ): void {
    this.f_dataProvider(data);
    // The list and the scroller are null after `f_dispose`.
    if (this.$_itemList) Object.assign(this.$_itemList, { itemRenderer, ...size });
    if (this.$_scroller) Object.assign(this.$_scroller, policies);
    this.$_isInit = true;
  }
  f_dataProvider(data: readonly unknown[] | null | undefined, resetScroll = false): void {
    this.$_itemList?.f_dataProvider(data, resetScroll);
  }
}
