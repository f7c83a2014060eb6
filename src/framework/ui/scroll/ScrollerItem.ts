import type { DisplayObject } from '../../../engine';
import { ScrollerItem2 } from './ScrollerItem2';

/** View of one item (its renderer) in a list whose items have different sizes. */
export abstract class ScrollerItem<T = unknown> extends ScrollerItem2<T> {
  $_itemVisible = true;
  $_index = 0;
  /** Offset of the parts from the position of the renderer. */
  $_xoffset = 0;
  $_yoffset = 0;
  /** Size for arranging the list. Undefined or 0 means the size of the skin. */
  $_width: number | undefined;
  $_height: number | undefined;

  get f_itemVisible(): boolean {
    return this.$_itemVisible;
  }
  set f_itemVisible(v: boolean) {
    this.$_itemVisible = v;
    this.f_setItemVisible0(v);
  }
  f_setItemVisible0(v: boolean): void {
    for (const part of this.$_groups) part.visible = v;
  }

  get f_index(): number {
    return this.$_index;
  }
  set f_index(v: number) {
    this.$_index = v;
  }
  f_getData(): T | null {
    return this.$_data;
  }

  /** Called each time before the list is arranged. Override it if the size depends on the data. */
  f_itemRepaint(): void {}
  get f_itemWidth(): number {
    return this.f_getWidth() * this.scaleX;
  }
  get f_itemHeight(): number {
    return this.f_getHeight() * this.scaleY;
  }
  f_getWidth(): number {
    return this.$_width || this.width;
  }
  f_getHeight(): number {
    return this.$_height || this.height;
  }
  f_setScale(scale = 1): void {
    for (const part of this.$_groups) {
      part.scaleX = scale;
      part.scaleY = scale;
    }
  }

  protected override placePart(part: DisplayObject, x: number, y: number): void {
    super.placePart(part, x + this.$_xoffset, y + this.$_yoffset);
  }
}
