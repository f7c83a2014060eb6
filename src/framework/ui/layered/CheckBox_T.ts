/*
 * Turns the text button into a small box with the label to its right. Width and height are those
 * of the box alone, so the size and layout steps replace those of `ButtonText_T`. The check mark
 * is created once in `f_start`, gets its picture in `f_drawStyle` and is centred by `f_complete`,
 * while `f_drawSkin` adds or removes it to match the state.
 */
import { type Container, Texture } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import { ButtonTextSelected_T } from './ButtonTextSelected_T';
import { ButtonState_T, ComponentDefault_T, ComponentType_T, StyleName_T } from './ComponentConst';
import { Image_T } from './Image_T';
import { clearParts, View_T } from './View_T';

/** Distance between the box and the label. */
const LABEL_GAP = 5;

/** Check box with a label. Tapping either of them toggles it. */
export class CheckBox_T extends ButtonTextSelected_T {
  override get f_type(): number {
    return ComponentType_T.$_CHECK_BOX1;
  }

  /** The check mark. It is only a child while the box is checked. */
  declare $_icon: Image_T;

  override f_start(): void {
    super.f_start();
    this.$_width = ComponentDefault_T.$_CHECK_BOX_WIDTH;
    this.$_height = ComponentDefault_T.$_CHECK_BOX_HEIGHT;
    this.$_labelOffsetX = LABEL_GAP;
    this.$_label.f_align = 'left';
    this.$_icon = View_T.f_create(Image_T);
  }
  protected override get touchLayers(): readonly Container[] {
    return [this.$_layer, this.$_txtLayer];
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_STYLE)) this.f_drawStyle();
  }
  f_drawStyle(): void {
    this.$_icon.f_setCompleteFun(this.f_complete, this);
    const skin = this.f_getStyle<Texture | string>(StyleName_T.$_SELECT_ICON_SKIN);
    this.$_icon.source = skin;
    // A texture has its size already, so the mark is centred at once. For a string, this is left
    // to the callback set above.
    if (skin instanceof Texture) this.f_complete(null, this.$_icon);
  }
  f_complete(_loader: BaseLoader_T | null, mark: Image_T): void {
    // A mark 9 wide in a box 13 wide gets x = 4 >> 1 = 2.
    mark.f_move((this.$_width - mark.width) >> 1, (this.$_height - mark.height) >> 1);
  }
  /** Sets the size of the box. The label keeps its size. */
  override f_drawSize(): void {
    this.$_currentBack.f_setSize(this.$_width, this.$_height);
  }
  override f_drawLayout(): void {
    // With the default width of 13 and gap of 5, the label starts at x = 18.
    this.$_labelX = this.$_width + this.$_labelOffsetX;
    this.$_labelY = ((this.$_height - this.$_label.height) >> 1) + this.$_labelOffsetY;
    this.placeLabel();
  }
  override f_drawSkin(skin: string, rect: string): void {
    super.f_drawSkin(skin, rect);
    // The mark is not pooled here, because it is needed again at the next selection. If it has no
    // parent, the call does nothing.
    if (this.$_buttonState !== ButtonState_T.$_SELECTED) this.f_removeChild(this.$_icon);
    else if (!this.$_icon.parent) this.f_addChild(this.$_icon, this.$_layer);
  }

  protected override release(): void {
    // An unchecked mark is not a child, so removing the children would not return it to the pool.
    this.$_icon?.f_pool();
    clearParts(this, '$_icon');
    super.release();
  }
}
