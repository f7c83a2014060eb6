import { Bitmap, Container, EventType, ImageDecoder, Texture, TouchEvent } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { GameConst } from '../config/GameConst';
import { CONTENT_RATE } from './ScreenAdapter';

/**
 * Scales the content (720 × 1280) to the screen and covers the rest with borders. The layout depends on the screen's
 * ratio of width to height:
 *
 * - Below 720 / 1280, there is a border at the top and one at the bottom.
 * - From 720 / 1280, the content fills the width, but its lower end is cut off. Views adapt their layout to the visible
 *   height (`$_contentHeight`).
 * - From `$_SCENE_LIMIT_Rate`, all of the content is visible, with a border on each side.
 */
export class GameContainer extends Container {
  declare $_content: Container;
  declare $_border: Container;
  declare $_borderTopImg: Bitmap;
  declare $_borderBottomImg: Bitmap;
  declare $_borderLeftImg: Bitmap;
  declare $_borderRightImg: Bitmap;

  constructor() {
    super();
    this.once(EventType.ADDED_TO_STAGE, this.f_handleAddToStage, this);
  }

  f_handleAddToStage(): void {
    this.f_initView();
    this.stage?.on(EventType.RESIZE, this.f_resize, this);
    this.f_resize();
  }

  f_initView(): void {
    this.$_content = this.addChild(new Container());
    this.$_border = this.addChild(new Container());
    this.$_border.touchEnabled = true;
    this.$_border.on(EventType.TOUCH_TAP, (e) => this.tapBeside(e as TouchEvent));
    this.$_borderTopImg = new Bitmap();
    this.$_borderBottomImg = new Bitmap();
    this.$_borderLeftImg = new Bitmap();
    this.$_borderRightImg = new Bitmap();
    this.f_loadImg();
  }

  /** Folder of the border image. */
  get getPath(): string {
    return Config.useMd5Res ? Config.resourceUrl : `${Config.resourceUrl}res4/login/`;
  }
  f_loadImg(): void {
    const decoder = new ImageDecoder();
    decoder.on(EventType.COMPLETE, () => this.f_onLoadBgComplete(decoder), this);
    decoder.decode(`${this.getPath}main_bottomBack2.png`);
  }
  f_onLoadBgComplete({ image }: ImageDecoder): void {
    const texture = image && new Texture(image);
    for (const border of [this.$_borderTopImg, this.$_borderBottomImg, this.$_borderLeftImg, this.$_borderRightImg]) {
      border.texture = texture;
    }
    this.f_resize();
  }

  f_resize(): void {
    const { width: w, height: h } = this.stage as Container;
    this.$_border.removeChildren();
    if (w / h < GameConst.$_SCENE_LIMIT_Rate) {
      const contentHeight = Math.floor(w / CONTENT_RATE);
      const borderHeight = w / h < CONTENT_RATE ? Math.floor((h - contentHeight) / 2) : -1;
      this.placeContent(0, Math.max(0, borderHeight), w / 720);
      if (borderHeight >= 0) {
        // The image is mirrored, so it extends upwards from its position.
        this.placeBorder(this.$_borderTopImg, 0, borderHeight + 1, w, borderHeight + 1).scaleY = -1;
        this.placeBorder(this.$_borderBottomImg, 0, h - borderHeight, w, borderHeight);
      }
    } else {
      const borderWidth = (w - CONTENT_RATE * h) / 2;
      this.placeContent(borderWidth, 0, h / 1280);
      this.placeBorder(this.$_borderLeftImg, borderWidth, 0, h, borderWidth).rotation = 90;
      this.placeBorder(this.$_borderRightImg, w - borderWidth - 1, h, h, borderWidth + 2).rotation = 270;
    }
    const service = Manager_T.$_stage;
    if (service) service.$_uiScale = Math.min(1, service.$_contentHeight / 1280);
  }

  /**
   * If an object covers the whole content, such as the dark backdrop of a window, a tap on a border counts as a tap on
   * this object.
   */
  private tapBeside({ touchId, stageX, stageY, time }: TouchEvent): void {
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    const { x, y } = this.$_content.localToGlobal(0, 0);
    const end = this.$_content.localToGlobal(width, height);
    const placeX = MathUtil_T.f_clamb(x + 2, end.x - 2, stageX);
    const placeY = MathUtil_T.f_clamb(y + 2, end.y - 2, stageY);
    const local = this.globalToLocal(placeX, placeY);
    const target = this.$_content.hit(local.x, local.y);
    if (!target?.takesTouch) return;
    const from = target.localToGlobal(0, 0);
    const to = target.localToGlobal(target.width, target.height);
    const coversAll = from.x < x + 2 && from.y < y + 2 && to.x > end.x - 2 && to.y > end.y - 2;
    if (coversAll) target.emit(new TouchEvent(EventType.TOUCH_TAP, touchId, placeX, placeY, true, time));
  }

  private placeContent(x: number, y: number, scale: number): void {
    this.$_content.x = x;
    this.$_content.y = y;
    this.$_content.scaleX = scale;
    this.$_content.scaleY = scale;
  }
  private placeBorder(border: Bitmap, x: number, y: number, width: number, height: number): Bitmap {
    this.$_border.addChild(border);
    return Object.assign(border, { x, y, width, height });
  }
}
