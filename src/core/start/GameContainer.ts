import { Bitmap, Container, EventType, ImageDecoder, Texture } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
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
