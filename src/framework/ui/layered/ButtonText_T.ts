/*
 * Puts a label on a layer of its own above the picture button. `f_drawSize` makes the label as
 * wide as the button and measures its height, and `f_drawLayout` centres it with these values, so
 * it needs the sizes first. The result is kept without the press offset, which `placeLabel` adds.
 */
import type { Container } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { ButtonImage_T } from './ButtonImage_T';
import { ComponentType_T } from './ComponentConst';
import { Text_T } from './Text_T';
import { clearParts, View_T } from './View_T';

/** Difference between the height of the label and that of its text. */
const LABEL_MARGIN = 5;

/** Button with a centred text. */
export class ButtonText_T extends ButtonImage_T {
  override get f_type(): number {
    return ComponentType_T.$_BUTTON_TXT;
  }

  declare $_txtLayer: Container;
  declare $_label: Text_T;
  declare $_labelOffsetX: number;
  declare $_labelOffsetY: number;
  /** Position of the label while the button is not pressed. */
  declare $_labelX: number;
  declare $_labelY: number;

  override f_initLayer(): void {
    super.f_initLayer();
    this.$_txtLayer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_labelOffsetX = 0;
    this.$_labelOffsetY = 0;
    this.$_labelX = 0;
    this.$_labelY = 0;
    this.$_label = this.f_addChild(View_T.f_create(Text_T), this.$_txtLayer);
    this.$_label.f_align = 'center';
  }

  get f_label(): Text_T {
    return this.$_label;
  }
  get f_text(): string {
    return this.$_label.f_text;
  }
  set f_text(v: string) {
    this.$_label.f_text = v;
    // A new text can have another height, so the label must be measured again.
    this.f_invalidate(InvalidationType_T.$_SIZE);
  }
  f_setLabelOffset(x: number, y: number): void {
    if (x === this.$_labelOffsetX && y === this.$_labelOffsetY) return;
    this.$_labelOffsetX = x;
    this.$_labelOffsetY = y;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  override f_drawSize(): void {
    super.f_drawSize();
    // Set the width first, because the height of the text depends on it.
    this.$_label.width = this.$_width;
    this.$_label.height = this.$_label.f_textHeight + LABEL_MARGIN;
  }
  override f_drawLayout(): void {
    // The label is as wide as the button, so this normally gives just the offset; `f_align`
    // centres the text inside the label.
    this.$_labelX = ((this.$_width - this.$_label.width) >> 1) + this.$_labelOffsetX;
    // With a button height of 40 and a text height of 24, the label is 29 high and y is 11 >> 1 =
    // 5.
    this.$_labelY = ((this.$_height - this.$_label.height) >> 1) + this.$_labelOffsetY;
    this.placeLabel();
  }
  protected placeLabel(): void {
    // Starts from the stored position, so repeated calls do not add up the press offset.
    this.$_label.f_move(this.$_labelX + this.pressOffset, this.$_labelY + this.pressOffset);
  }

  protected override release(): void {
    clearParts(this, '$_txtLayer', '$_label');
    super.release();
  }
}
