import type { Container, Label } from '../../../../engine';
import { PoolObject } from '../../../PoolObject';
import { HtmlUtil_T } from '../../../util/HtmlUtil_T';
import type { EUITextElement } from './EUITextElement';

/**
 * Text with icons and other objects between the words. The text contains spaces that leave enough room for each
 * object. The caller provides the layer for the objects. It must have the same origin as the parent of the text field.
 */
export class EUITextGroup extends PoolObject {
  $__txt: Label | null = null;
  $__layer: Container | null = null;
  $_spaceWidth = 0;
  $__datas: EUITextElement[] = [];
  $__txtStr = '';

  f_initialize(field: Label, layer: Container): void {
    this.$__txt = field;
    this.$__layer = layer;
    const width = field.explicitWidth;
    HtmlUtil_T.f_setHtmlW(field, ' ');
    this.$_spaceWidth = field.width;
    field.width = width;
  }

  override f_start(): void {
    this.$__datas = [];
    this.$__txtStr = '';
  }
  f_setData(elements: readonly EUITextElement[]): void {
    this.f_clear();
    for (const element of elements) this.f_append(element);
  }
  /** Arranges the elements again. Call it when the width of the text field has changed. */
  f_refresh(): void {
    const elements = this.$__datas;
    this.f_start();
    for (const element of elements) this.f_append(element);
  }

  f_append(element: EUITextElement): void {
    const field = this.$__txt;
    if (!field) return;
    if (element.$_desc) this.$__txtStr += element.$_desc;
    else if (element.f_isDisplay()) this.place(element, field);
    else {
      element.f_pool();
      return;
    }
    this.$__datas.push(element);
    HtmlUtil_T.f_setHtmlH(field, this.$__txtStr);
  }

  /** Places an object after the previous text, or on a new line if it does not fit there. */
  private place(element: EUITextElement, field: Label): void {
    // The field may still contain a text from before `f_clear`.
    field.html = this.$__txtStr;
    const last = field.lines[field.numLines - 1];
    let x = last.width;
    let y = field.textHeight - field.lineSpacing - last.height;
    if (x + element.$_layoutW > field.width) {
      this.$__txtStr += '\n';
      x = 0;
      y += last.height + field.lineSpacing;
    }
    const spaceCount = Math.ceil(element.$_layoutW / this.$_spaceWidth);
    this.$__txtStr += ' '.repeat(spaceCount);
    element.f_move(
      Math.ceil(field.x + x + Math.ceil((spaceCount * this.$_spaceWidth - element.width) / 2)),
      Math.ceil(field.y + y + Math.ceil((element.$_layoutH - element.height) / 2)),
    );
  }

  /** Removes all elements. The field keeps its text until the next element is added. */
  f_clear(): void {
    for (const element of this.$__datas) element.f_pool();
    this.f_start();
  }

  override f_disposeSelf(): void {
    this.f_clear();
    this.$__txt = null;
    this.$__layer = null;
  }
}
