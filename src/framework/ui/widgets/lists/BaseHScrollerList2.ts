import { skinned } from '../../../../engine';
import { BaseHScrollerListSkin } from '../looks/skins';
import { BaseScrollerList, type RowClass } from './BaseScrollerList';

/** Horizontal list, such as a row of buttons. Its first item is selected at the beginning. */
export class BaseHScrollerList2 extends skinned(BaseScrollerList, BaseHScrollerListSkin) {
  f_initBtnListData(
    rowClass: RowClass,
    data: readonly { isSelected?: boolean }[] | null | undefined,
    width: number,
    height: number,
    scrollable = false,
  ): void {
    if (this.$_itemList) for (const [i, datum] of data?.entries() ?? []) datum.isSelected = i === 0;
    const scrollPolicyH = scrollable ? 'on' : 'off';
    this.setUp(rowClass, data, { width, height }, { scrollPolicyH, scrollPolicyV: 'off' });
  }
}
