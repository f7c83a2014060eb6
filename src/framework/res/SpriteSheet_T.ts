import { type AtlasFrame, Rect, Texture, type TextureImage } from '../../engine';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { Model_T } from '../Model_T';
import { PoolObject } from '../PoolObject';

/** Position of a frame in the image of its sheet, in pixels. */
export interface SheetFrame extends AtlasFrame {
  /** Middle section for nine-slice scaling, as "x,y,width,height". */
  scale9grid?: string;
}
export type SheetFrames = Record<string, SheetFrame>;

/** Creates the textures of a loaded sheet when they are first needed. */
export class SpriteSheet_T extends PoolObject {
  private $_texture: Texture | null = null;
  private $_json: SheetFrames = {};
  private readonly $_textureMap = new Map<string, Texture>();

  static f_create(image: TextureImage, frames: SheetFrames): SpriteSheet_T {
    const sheet = Manager_T.$_pool.f_create(SpriteSheet_T);
    sheet.f_bitmapData = image;
    sheet.f_json = frames;
    return sheet;
  }

  set f_bitmapData(image: TextureImage) {
    this.$_texture = new Texture(image);
  }
  set f_json(frames: SheetFrames) {
    this.$_json = frames;
  }

  f_getTexture(name: string): Texture | null {
    const existing = this.$_textureMap.get(name);
    if (existing) return existing;
    if (Object.hasOwn(this.$_json, name)) return this.createFrame(name);
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `重大bug出现了, 资源不存在:${name}`);
    const substitute = Model_T.$_resConfig?.$_defaultSource;
    if (!substitute || !Object.hasOwn(this.$_json, substitute)) return null;
    return this.$_textureMap.get(substitute) ?? this.createFrame(substitute);
  }

  private createFrame(name: string): Texture | null {
    const f = this.$_json[name];
    return this.f_createTexture(name, f.x, f.y, f.w, f.h, f.offX, f.offY, f.sourceW, f.sourceH, f.scale9grid);
  }

  f_createTexture(
    name: string,
    x: number,
    y: number,
    w: number,
    h: number,
    offX = 0,
    offY = 0,
    sourceW = offX + w,
    sourceH = offY + h,
    grid?: string,
  ): Texture | null {
    if (!this.$_texture) return null;
    const texture = new Texture(this.$_texture.image, new Rect(x, y, w, h), sourceW, sourceH, offX, offY);
    if (grid) {
      const [gx, gy, gw, gh] = grid.split(',').map((n) => Number.parseInt(n, 10));
      texture.scale9Grid = new Rect(gx, gy, gw, gh);
    }
    this.$_textureMap.set(name, texture);
    return texture;
  }

  /** Frees the image that all textures share. */
  override f_disposeSelf(): void {
    this.$_json = {};
    this.$_textureMap.clear();
    this.$_texture?.dispose();
    this.$_texture = null;
  }
}
