import type { Container } from '../../engine';
import { Manager_T } from '../Manager_T';
import { Container_T } from '../ui/layered/Container_T';
import type { Image_T } from '../ui/layered/Image_T';
import { clearParts } from '../ui/layered/View_T';
import { StringUtil_T } from '../util/StringUtil_T';
import { type DigitMetrics, NumImageConfig } from './NumImageConfig';

/** Shows a number with one picture per character. `width` and `height` are correct as soon as `f_update` returns. */
export class NumImageView extends Container_T {
  declare $__layer: Container;
  declare $__images: Image_T[];
  declare $__type: string;

  override f_initLayer(): void {
    this.$__layer = this.f_createLayer();
  }
  override f_start(): void {
    this.$__images = [];
    this.$__type = '';
    super.f_start();
    this.$_width = 0;
    this.$_height = 0;
  }

  /** Shows a value with a digit set of `NumImageConfig`, optionally after a label picture. */
  f_update(value: number | string, set = '', label = ''): void {
    const text = String(value);
    this.$__type = set;
    this.f_clear();
    const digits = NumImageConfig.f_getPadding(set);
    if (label) {
      const { w, h } = NumImageConfig.f_getPadding(label);
      this.f_pushImage(label, digits.padding, w, h);
    }
    if (set && !StringUtil_T.f_isEmpty(text)) this.f_pushNumber(text, set, digits);
  }

  f_clear(): void {
    this.$_width = 0;
    this.$_height = 0;
    for (const image of this.$__images.splice(0)) this.f_removeChild(image, true);
  }
  f_repaint2(): void {
    for (const image of this.$__images) image.f_repaint();
  }

  /** Adds the pictures of a text. A space leaves a gap as wide as a digit. */
  f_pushNumber(text: string, set: string, { padding, w, h }: DigitMetrics): void {
    for (const c of text) this.f_pushImage(c === ' ' ? '' : `${set}${c}_png`, padding, w, h);
  }
  f_pushImage(name: string, padding: number, width: number, height: number): void {
    this.$_height = Math.max(this.$_height, height);
    if (this.$_width !== 0) this.$_width += padding;
    const image = Manager_T.$_component.f_createImage(name, this.$_width, (this.$_height - height) >> 1);
    this.$_width += NumImageConfig.f_getItemWidth(this.$__type, name, width);
    this.f_addChild(image, this.$__layer);
    this.$__images.push(image);
  }

  protected override release(): void {
    this.$__images = [];
    clearParts(this, '$__layer');
    super.release();
  }
}
