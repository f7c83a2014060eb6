import {
  type Bitmap,
  type Container,
  EventPhase,
  EventType,
  type Rect,
  Texture,
  type TouchEvent,
} from '../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { Model_T } from '../../Model_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import type { PathInfo_T } from '../../res/PathInfo_T';
import { ResourceGCType_T } from '../../res/ResourceGCType_T';
import { ResPriorityType_T } from '../../res/ResPriorityType_T';
import { RetryDelay } from '../../res/RetryDelay';
import type { TextureLoader_T } from '../../res/TextureLoader_T';
import { Component_T } from './Component_T';
import { ComponentType_T } from './ComponentConst';
import { clearParts } from './View_T';

/**
 * Shows a texture, or a picture by its name in the resource table. A width or height of -1 means that of the picture.
 */
export class Image_T extends Component_T {
  override get f_type(): number {
    return ComponentType_T.$_IMAGE;
  }

  declare $_layer: Container;
  declare $_bitmap: Bitmap;
  declare $_source: Texture | string | null;
  /** File that contains the picture. */
  declare $_path: PathInfo_T | null;
  /** True while the image keeps the file loaded, or is loading it. */
  declare $_isAddLoad: boolean;
  /** True if the last attempt to load the file has failed. */
  declare $_hasFailed: boolean;
  declare private retry: RetryDelay;
  declare $_priority: number;
  declare $_completeFun: CallBackInfo_T | null;
  declare $_clickFun: CallBackInfo_T | null;

  get f_bitmap(): Bitmap {
    return this.$_bitmap;
  }
  get f_scale9Grid(): Rect | null {
    return this.$_bitmap.scale9Grid;
  }
  set f_scale9Grid(v: Rect | null) {
    this.$_bitmap.scale9Grid = v;
  }

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    this.$_source = null;
    this.$_path = null;
    this.$_isAddLoad = false;
    this.$_hasFailed = false;
    this.retry = new RetryDelay();
    this.$_completeFun = null;
    this.$_clickFun = null;
    super.f_start();
    this.$_width = -1;
    this.$_height = -1;
    this.$_bitmap = Manager_T.$_pool.f_createBitmap();
    this.$_layer.addChild(this.$_bitmap);
    this.$_priority = ResPriorityType_T.$_LOAD_LEVEL5;
  }

  get source(): Texture | string | null {
    return this.$_source;
  }
  set source(v: Texture | string | null | undefined) {
    const source = v ?? null;
    if (source === this.$_source) return;
    this.$_bitmap.texture = null;
    this.f_setPath(null);
    this.$_source = source;
    if (!source) return;
    if (source instanceof Texture) {
      if (this.$_width === -1) this.$_width = source.width;
      if (this.$_height === -1) this.$_height = source.height;
    }
    this.f_invalidate(InvalidationType_T.$_DATA | InvalidationType_T.$_SIZE);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  f_drawSize(): void {
    if (!this.$_bitmap.texture) return;
    this.$_bitmap.width = this.$_width;
    this.$_bitmap.height = this.$_height;
  }
  f_drawData(): void {
    if (this.$_source instanceof Texture) this.$_bitmap.texture = this.$_source;
    else if (this.$_source) this.f_setPath(Model_T.$_resConfig.pathOf(this.$_source));
  }

  f_setPath(path: PathInfo_T | null): void {
    if (path === this.$_path) return;
    this.f_switchLoad(false);
    this.$_path = path;
    this.f_switchLoad(true);
  }
  /** Requests the file, or releases it. */
  f_switchLoad(on: boolean): void {
    if (on === this.$_isAddLoad || !this.$_path) return;
    this.$_isAddLoad = on;
    this.$_hasFailed = false;
    if (on) {
      this.retry.reset();
      this.f_loadPath();
      return;
    }
    Manager_T.$_render.f_remove(this.f_loadPath, this);
    Manager_T.$_loader.f_remove(this.$_path, this.f_complete, this, this.f_loadError, this);
  }
  private f_loadPath(): void {
    if (!this.$_path) return;
    Manager_T.$_loader.f_load(
      this.$_path,
      this.f_complete,
      this,
      ResourceGCType_T.$_COMMON,
      this.$_priority,
      this.f_loadError,
      this,
    );
  }
  /** Called when loading has failed. Tries again later, as long as the image needs the file. */
  private f_loadError(): void {
    this.$_hasFailed = true;
    Manager_T.$_render.f_add(this.f_loadPath, this, this.retry.next(), 1);
  }

  f_complete(loader: BaseLoader_T): void {
    if (typeof this.$_source !== 'string') return;
    const texture = (loader as TextureLoader_T).f_getTexture(this.$_source);
    if (texture) this.show(texture, this.$_width < 0, this.$_height < 0, loader);
  }

  /**
   * Shows a loaded picture and calls the callback. The image takes over the width or height of the picture if
   * requested.
   */
  protected show(texture: Texture, takeWidth: boolean, takeHeight: boolean, loader: BaseLoader_T): void {
    this.$_bitmap.texture = texture;
    this.$_hasFailed = false;
    if (takeWidth) this.$_width = texture.width;
    if (takeHeight) this.$_height = texture.height;
    this.f_drawSize();
    this.$_completeFun?.f_runCallBack(loader, this);
  }

  /** Sets the function that is called each time a picture has loaded. */
  f_setCompleteFun(fun: (loader: BaseLoader_T, image: this) => void, target: unknown): void {
    if (fun && target) this.$_completeFun = replaceCallback(this.$_completeFun, fun, target);
  }

  f_click(fun: (e: TouchEvent, image: this) => void, target: unknown): void {
    this.touchEnabled = true;
    this.$_clickFun = replaceCallback(this.$_clickFun, fun, target);
    this.$_layer.on(EventType.TOUCH_TAP, this.f_touchTap, this);
  }
  f_touchTap(e: TouchEvent): void {
    if (e.phase !== EventPhase.BUBBLE && this.$_layer.stage) this.$_clickFun?.f_runCallBack(e, this);
  }

  protected override release(): void {
    this.f_setPath(null);
    this.$_source = null;
    this.$_layer?.off(EventType.TOUCH_TAP, this.f_touchTap, this);
    Manager_T.$_pool.f_pushBitmap(this.$_bitmap);
    this.$_completeFun?.f_pool();
    this.$_clickFun?.f_pool();
    clearParts(this, '$_layer', '$_bitmap', '$_completeFun', '$_clickFun');
    super.release();
  }
}
