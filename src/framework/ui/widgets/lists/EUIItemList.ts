import { type Container, type DisplayObject, type EngineEvent, skinned } from '../../../../engine';
import type { Scroller_TT } from '../../scroll/Scroller_TT';
import { EUIItemListSkin } from '../looks/skins';
import { EUIView_T } from '../parts/EUIView_T';

/**
 * Strip with entries at the top of an `EUIPanel2`. The panel moves `$__commLayer`, the background, to one of its own
 * layers.
 */
export class EUIItemList extends skinned(EUIView_T, EUIItemListSkin) {
  f_getComm2Layer(): Container | null {
    return null;
  }
  f_getCommLayer(): Container {
    return this.$__commLayer;
  }
  f_getScroller(): Scroller_TT {
    return this.$__scroller;
  }
  f_getLeftArrow(): DisplayObject {
    return this.$__arrowL;
  }
  f_getRightArrow(): DisplayObject {
    return this.$__arrowR;
  }

  override f_move(x: number, y: number): void {
    super.f_move(x, y);
    this.$__commLayer.x = x;
    this.$__commLayer.y = y;
  }

  /** Listener for taps on the arrows. Scrolls by the width of the list. */
  f_onClickArrow({ currentTarget }: EngineEvent): void {
    const { viewport, width } = this.$__scroller;
    if (viewport.contentWidth < width) return;
    const distance = currentTarget === this.$__arrowL ? -width : width;
    this.$__scroller.f_scrollTo(viewport.scrollH + distance);
  }
}
