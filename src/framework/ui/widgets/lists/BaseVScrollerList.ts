/*
 * Passes rows, data and size to the shared `setUp`, keeps horizontal scrolling off and turns
 * vertical scrolling on only on request.
 */
import { skinned } from '../../../../engine';
import { BaseVScrollerListSkin } from '../looks/skins';
import { BaseScrollerList, type RowClass } from './BaseScrollerList';

/** Vertical list. */
export class BaseVScrollerList extends skinned(BaseScrollerList, BaseVScrollerListSkin) {
  f_initBtnListData(
    rowClass: RowClass,
    data: readonly unknown[] | null | undefined,
    width: number,
    height: number,
    scrollable = false,
  ): void {
    const scrollPolicyV = scrollable ? 'on' : 'off';
    this.setUp(rowClass, data, { width, height }, { scrollPolicyH: 'off', scrollPolicyV });
  }
  /** Scrolls immediately, without an animation. */
  f_scrollV(v: number): void {
    // After `f_dispose` the scroller is null, so a late call does nothing.
    if (this.$_scroller) this.$_scroller.viewport.scrollV = v;
  }
}
