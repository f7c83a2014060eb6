import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import type { ImageLoader_T } from '../../res/ImageLoader_T';
import { LoaderType_T, PathInfo_T } from '../../res/PathInfo_T';
import { ComponentType_T } from './ComponentConst';
import { Image_T } from './Image_T';

/** Image that is loaded from its own URL, such as an icon, a portrait or a background. */
export class ImageRemote_T extends Image_T {
  override get f_type(): number {
    return ComponentType_T.$_IMAGE_REMOTE;
  }

  declare $_isComplete: boolean;
  /**
   * If true, the previous picture disappears as soon as the URL changes. Otherwise, it stays until the new one has
   * loaded.
   */
  declare $_isChangeClear: boolean;
  /** If true, the image takes over the size of each new picture, even if another size was set. */
  declare $_isAutoResize: boolean;
  /** File of the previous picture. Set only while that picture is still visible because the new one is loading. */
  declare private previousPath: PathInfo_T | null;

  override f_start(): void {
    super.f_start();
    this.previousPath = null;
    this.clearFlags();
  }

  /** True if the current picture has loaded. */
  get f_isComplete(): boolean {
    return this.$_isComplete;
  }

  get f_url(): string {
    return (this.source as string | null) ?? '';
  }
  set f_url(v: PathInfo_T | string | null) {
    if (!(v instanceof PathInfo_T)) this.source = v;
    else if (v !== this.$_path) this.change(v.$_key, v);
  }

  override get source(): string | null {
    return this.$_source as string | null;
  }
  override set source(v: string | null | undefined) {
    const source = v ?? null;
    if (source !== this.$_source) this.change(source, null);
  }

  /** Changes the picture. `path` is null if it must still be created from `source`. */
  private change(source: string | null, path: PathInfo_T | null): void {
    if (!source || !this.$_path || this.$_isChangeClear) {
      this.$_bitmap.texture = null;
      this.releasePreviousFile();
    } else if (this.$_isComplete) {
      this.previousPath = this.$_path;
      Manager_T.$_loader.f_makeCount(this.previousPath.$_key, true);
    }
    this.f_setPath(null);
    this.$_isComplete = false;
    this.$_source = source;
    this.$_path = path;
    if (source) this.f_invalidate(InvalidationType_T.$_DATA);
  }

  private releasePreviousFile(): void {
    if (this.previousPath) Manager_T.$_loader.f_makeCount(this.previousPath.$_key, false);
    this.previousPath = null;
  }

  f_clear(): void {
    this.change(null, null);
  }

  override f_drawData(): void {
    if (!this.$_path && this.$_source) {
      this.f_setPath(PathInfo_T.f_getPath(this.$_source as string, LoaderType_T.$_IMAGE));
    }
    this.f_switchLoad(true);
  }

  override f_complete(loader: BaseLoader_T): void {
    const texture = (loader as ImageLoader_T).$_texture;
    if ((!this.$_path && !this.$_source) || !texture) return;
    this.$_isComplete = true;
    this.releasePreviousFile();
    this.show(texture, this.$_width < 0 || this.$_isAutoResize, this.$_height < 0 || this.$_isAutoResize, loader);
  }

  protected override release(): void {
    this.releasePreviousFile();
    super.release();
    this.clearFlags();
  }
  private clearFlags(): void {
    this.$_isComplete = false;
    this.$_isChangeClear = false;
    this.$_isAutoResize = false;
  }
}
