import { ScrollerItem } from './ScrollerItem';

/** Renderer for carousels, strips and pages. `f_onItemSelected` is called whenever the selection changes. */
export abstract class ScrollerItem3<T = unknown> extends ScrollerItem<T> {
  override f_start(): void {
    super.f_start();
    this.$_canSelected = true;
  }

  get f_contentWidth(): number {
    return this.width;
  }
  get f_contentHeight(): number {
    return this.height;
  }
  override f_getWidth(): number {
    return this.f_contentWidth;
  }
  override f_getHeight(): number {
    return this.f_contentHeight;
  }

  /** Returns true if `ScrollerContainer3` may select this item after the player has dragged the list. */
  f_isCanSelected(): boolean {
    return true;
  }
  f_getScale(): number {
    return this.scaleX;
  }
}
