import type { Container, DisplayObject } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';
import type { View_T } from '../../layered/View_T';

/** Element of an `EUITextGroup`: either a text with markup, or an object that is shown between two texts. */
export class EUITextElement extends PoolObject {
  /** The text. Empty if the element is an object. */
  $_desc = '';
  $_display: DisplayObject | null = null;
  $_view: View_T | null = null;
  /** Name of the picture if `f_createImage` created `$_view`. Otherwise, the caller must release `$_view`. */
  $_source = '';
  /** Space that the element takes up in the text. */
  $_layoutW = 0;
  $_layoutH = 0;

  static f_createDesc(markup: string): EUITextElement {
    const element = Manager_T.$_pool.f_create(EUITextElement);
    element.$_desc = markup;
    return element;
  }
  /** Creates an element that shows an object. Without a layout size, it takes up the size of the object. */
  static f_createDisplay(display: DisplayObject, layoutW = 0, layoutH = 0): EUITextElement {
    const element = Manager_T.$_pool.f_create(EUITextElement);
    element.$_display = display;
    return element.setLayoutSize(layoutW, layoutH);
  }
  static f_createView(view: View_T, layoutW = 0, layoutH = 0): EUITextElement {
    const element = Manager_T.$_pool.f_create(EUITextElement);
    element.$_view = view;
    return element.setLayoutSize(layoutW, layoutH);
  }
  static f_createImage(
    source: string,
    layer: Container,
    layoutW = 0,
    layoutH = 0,
    imageW?: number,
    imageH?: number,
  ): EUITextElement {
    const image = Manager_T.$_component.f_createImage(source, 0, 0, imageW, imageH);
    layer.addChild(image.f_layers[0]);
    const element = EUITextElement.f_createView(image, layoutW, layoutH);
    element.$_source = source;
    return element;
  }
  private setLayoutSize(layoutW: number, layoutH: number): this {
    this.$_layoutW = layoutW || this.width;
    this.$_layoutH = layoutH || this.height;
    return this;
  }

  f_isDisplay(): boolean {
    return !!(this.$_display || this.$_view);
  }
  get width(): number {
    return (this.$_display ?? this.$_view)?.width ?? 0;
  }
  get height(): number {
    return (this.$_display ?? this.$_view)?.height ?? 0;
  }
  f_move(x: number, y: number): void {
    const object = this.$_display ?? this.$_view;
    if (!object) return;
    object.x = x;
    object.y = y;
  }

  override f_start(): void {}
  override f_disposeSelf(): void {
    if (this.$_source) this.$_view?.f_pool();
    this.$_desc = '';
    this.$_display = null;
    this.$_view = null;
    this.$_source = '';
    this.$_layoutW = 0;
    this.$_layoutH = 0;
  }
}
