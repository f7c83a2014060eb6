/*
 * Keeps a picture and an optional label together at one position and opens a view on a tap. The
 * f_init methods create the images, but the owner must add them to its own layers.
 */
import { ViewId } from '../../core/ViewId';
import { nextHashCode } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';

/** An item of `RightDownHome`: a picture to tap and, for something that has expired, the label "expired". */
export class RightDownItem {
  static readonly $_TYPE_FFTS = 3;
  static readonly EXPIRED = 4;

  readonly hashCode = nextHashCode();
  $_icon: Image_T | null = null;
  $_tips: Image_T | null = null;
  x = 0;
  y = 0;
  /** Position of the picture relative to the item. */
  private iconOffset = { x: 0, y: 0 };
  private tipsOffset = { x: 0, y: 0 };

  constructor(
    readonly $_type: number,
    readonly id: number,
    private readonly view: number = ViewId.FFTS,
  ) {}

  /**
   * On a second call only the source and the offset change; width and height are then ignored.
   */
  f_initIcon(image: string, width: number, height: number, x = 0, y = 0): void {
    this.iconOffset = { x, y };
    if (this.$_icon) this.$_icon.source = image;
    else {
      this.$_icon = Manager_T.$_component.f_createImage(image, 0, 0, width, height);
      this.$_icon.f_click(this.f_onClick, this);
    }
    this.f_move(this.x, this.y);
  }
  f_initTips(x = 12, y = 50): void {
    this.tipsOffset = { x, y };
    this.$_tips ??= Manager_T.$_component.f_createImage('label_yueka_guoqi_png');
    this.f_move(this.x, this.y);
  }
  f_move(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.$_icon?.f_move(x + this.iconOffset.x, y + this.iconOffset.y);
    // An item at 85, 0 with a label offset of -8, 50 puts the label at 77, 50.
    this.$_tips?.f_move(x + this.tipsOffset.x, y + this.tipsOffset.y);
  }
  f_onClick(): void {
    // An id of 0 means that the view is opened without arguments.
    Manager_T.$_view.f_show(this.view, this.id ? [this.id] : null);
  }

  /**
   * Pass false if the owner's layers release the images themselves; then only the references are
   * dropped.
   */
  f_dispose(pool: boolean): void {
    if (pool) for (const image of [this.$_icon, this.$_tips]) image?.f_pool();
    this.$_icon = this.$_tips = null;
  }
}
