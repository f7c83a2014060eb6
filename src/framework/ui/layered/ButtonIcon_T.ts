import { type Container, Texture } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import { ButtonImage_T } from './ButtonImage_T';
import { ButtonState_T, ComponentType_T, StyleName_T } from './ComponentConst';
import { Image_T } from './Image_T';
import { clearParts, View_T } from './View_T';

/** Names of the icon styles for each state. */
const ICON_STYLES: Readonly<Record<number, string>> = {
  [ButtonState_T.$_UP]: StyleName_T.$_UP_ICON_SKIN,
  [ButtonState_T.$_DOWN]: StyleName_T.$_DOWN_ICON_SKIN,
  [ButtonState_T.$_DISANABLED]: StyleName_T.$_DISENABLED_ICON_SKIN,
};

/** Button with a centred icon. */
export class ButtonIcon_T extends ButtonImage_T {
  override get f_type(): number {
    return ComponentType_T.$_BUTTON_ICON;
  }

  declare $_iconLayer: Container;
  declare $_icon: Image_T;
  declare $_iconOffsetX: number;
  declare $_iconOffsetY: number;
  /** Size of the icon. -1 until its picture has loaded. */
  declare $_iconWidth: number;
  declare $_iconHeight: number;
  /** Position of the icon. Does not include the offset of its style and the offset for a pressed button. */
  declare $_iconX: number;
  declare $_iconY: number;
  /** Name of the icon style that was last drawn. */
  declare $_iconStyleName: string;

  override f_initLayer(): void {
    super.f_initLayer();
    this.$_iconLayer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_iconOffsetX = 0;
    this.$_iconOffsetY = 0;
    this.$_iconWidth = -1;
    this.$_iconHeight = -1;
    this.$_iconX = 0;
    this.$_iconY = 0;
    this.$_iconStyleName = '';
    this.$_icon = this.f_addChild(View_T.f_create(Image_T), this.$_iconLayer);
    this.$_icon.f_setCompleteFun(this.f_complete, this);
  }

  f_setIconOffset(x: number, y: number): void {
    if (x === this.$_iconOffsetX && y === this.$_iconOffsetY) return;
    this.$_iconOffsetX = x;
    this.$_iconOffsetY = y;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }
  f_complete(_loader: BaseLoader_T | null, image: Image_T): void {
    if (image.width === this.$_iconWidth && image.height === this.$_iconHeight) return;
    this.$_iconWidth = image.width;
    this.$_iconHeight = image.height;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  override f_drawLayout(): void {
    this.$_iconX = ((this.$_width - this.$_iconWidth) >> 1) + this.$_iconOffsetX;
    this.$_iconY = ((this.iconAreaHeight - this.$_iconHeight) >> 1) + this.$_iconOffsetY;
    const style = this.$_iconStyleName;
    this.$_icon.f_move(
      this.$_iconX + this.f_getStyleXoffset(style) + this.pressOffset,
      this.$_iconY + this.f_getStyleYoffset(style) + this.pressOffset,
    );
  }
  /** The icon is centred vertically in an area with this height, starting at the top of the button. */
  protected get iconAreaHeight(): number {
    return this.$_height;
  }

  override f_drawState(): void {
    super.f_drawState();
    this.f_drawIconSkin(this.iconStyle);
  }
  /** Name of the icon's style for the current state, or an empty string. */
  protected get iconStyle(): string {
    return ICON_STYLES[this.$_buttonState] ?? '';
  }
  f_drawIconSkin(style: string): void {
    this.$_iconStyleName = style;
    const skin =
      this.f_getStyle<Texture | string>(style) || this.f_getStyle<Texture | string>(StyleName_T.$_UP_ICON_SKIN);
    if (skin === this.$_icon.source) return;
    // Reset the size. Otherwise, the new picture would be stretched to the size of the previous one.
    this.$_icon.f_setSize(-1, -1);
    this.$_icon.source = skin;
    if (skin instanceof Texture) this.f_complete(null, this.$_icon);
  }

  protected override release(): void {
    clearParts(this, '$_iconLayer', '$_icon');
    super.release();
  }
}
