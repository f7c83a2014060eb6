import { Manager_T } from '../Manager_T';
import { PoolObject } from '../PoolObject';
import { colorText } from './ColorUtil_T';

/** Style of a piece of rich text, for `HtmlUtil_T.f_addTag`. */
export class HtmlFormatData_T extends PoolObject {
  $_font = '';
  $_color = '';
  $_size = 0;
  /** If not empty, the text is a link, and a tap on it reports this value. */
  $_event = '';
  $_underline = false;
  /** True for bold text. */
  $_blob = false;
  $_stroke = 0;
  $_strokeColor = '';
  /** If true, `f_addTag` returns the object to the pool. Set it to false to use the style for several texts. */
  $_autoPool = true;

  static f_create(): HtmlFormatData_T {
    return Manager_T.$_pool.f_create(HtmlFormatData_T);
  }

  f_setFont(font: string): this {
    this.$_font = font;
    return this;
  }
  f_setColor(color: number | string): this {
    this.$_color = colorText(color);
    return this;
  }
  f_setSize(size: number): this {
    this.$_size = size;
    return this;
  }
  f_setEvent(event: string): this {
    this.$_event = event;
    return this;
  }
  f_setUnderline(underline: boolean): this {
    this.$_underline = underline;
    return this;
  }
  f_setBlob(bold: boolean): this {
    this.$_blob = bold;
    return this;
  }
  f_setStroke(color: number | string, width = 1): this {
    this.$_stroke = width;
    this.$_strokeColor = colorText(color);
    return this;
  }

  override f_start(): void {
    this.$_autoPool = true;
  }
  override f_disposeSelf(): void {
    this.$_font = '';
    this.$_color = '';
    this.$_size = 0;
    this.$_event = '';
    this.$_underline = false;
    this.$_blob = false;
    this.$_stroke = 0;
    this.$_strokeColor = '';
  }
}
