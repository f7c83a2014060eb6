import { type ClipSheet, Rect, Texture, type TextureImage } from '../../engine';
import { Manager_T } from '../Manager_T';
import { PoolObject } from '../PoolObject';

type Rectangle = Readonly<{ x: number; y: number; w: number; h: number }>;

/** Part of the sheet that is shown instead of a missing frame: a single pixel. */
const MISSING_FRAME: Rectangle = { x: 0, y: 0, w: 1, h: 1 };

/** A frame as the JSON describes it: its rectangle in the sheet and its position in the animation. */
export class AnimationFrameJson_T extends PoolObject {
  $_frameName = '';
  $_offX = 0;
  $_offY = 0;
  $_rectObj: Rectangle | null = null;

  static f_create(name: string, offX: number, offY: number, rect: Rectangle | undefined): AnimationFrameJson_T {
    const frame = Manager_T.$_pool.f_create(AnimationFrameJson_T);
    frame.$_frameName = name;
    frame.$_offX = offX;
    frame.$_offY = offY;
    frame.$_rectObj = rect ?? null;
    return frame;
  }

  override f_disposeSelf(): void {
    this.$_frameName = '';
    this.$_offX = 0;
    this.$_offY = 0;
    this.$_rectObj = null;
  }
}

/** A frame with its texture. */
export class AnimationFrameData_T extends PoolObject {
  $_offX = 0;
  $_offY = 0;
  $_texture: Texture | null = null;

  static f_create(offX: number, offY: number, texture: Texture): AnimationFrameData_T {
    const frame = Manager_T.$_pool.f_create(AnimationFrameData_T);
    frame.$_offX = offX;
    frame.$_offY = offY;
    frame.$_texture = texture;
    return frame;
  }

  /** Only called when the whole sheet is released, because it frees the image that all frames share. */
  override f_disposeSelf(): void {
    this.$_offX = 0;
    this.$_offY = 0;
    this.$_texture?.dispose();
    this.$_texture = null;
  }
}

/**
 * Sheet of a frame animation: one image that contains the pictures of all frames. Its loader creates and releases it.
 */
export class AnimationData_T extends PoolObject {
  $_texture: Texture | null = null;
  $_frameJsons: AnimationFrameJson_T[] = [];
  /** Frames whose textures have been created, by number (1-based). */
  $_frames = new Map<number, AnimationFrameData_T>();
  /**
   * Size of the image file relative to the original sheet. The file may be smaller; the rectangles in the JSON are in
   * pixels of the original.
   */
  $_scaleW = 1;
  $_scaleH = 1;
  $_totalFrames = 0;

  /** Throws if the JSON is not a clip sheet. Without a JSON, all frames are missing. */
  static f_create(image: TextureImage, json: ClipSheet | null | undefined): AnimationData_T {
    const data = Manager_T.$_pool.f_create(AnimationData_T);
    data.$_texture = new Texture(image);
    data.f_parseJson(json);
    return data;
  }

  f_parseJson(json: ClipSheet | null | undefined): void {
    if (!json) return;
    const [clip] = Object.values(json.mc);
    if (clip.w && this.$_texture) {
      this.$_scaleW = this.$_texture.width / clip.w;
      this.$_scaleH = this.$_texture.height / (clip.h || this.$_texture.height);
    }
    this.$_totalFrames = clip.frames.length;
    this.$_frameJsons = clip.frames.map(({ res, x, y }) => AnimationFrameJson_T.f_create(res, x, y, json.res[res]));
  }

  /** Returns the frame with this number (1-based). A missing frame is replaced with a single pixel. */
  f_getKeyFrameData(n: number): AnimationFrameData_T {
    return this.$_frames.get(n) ?? this.f_createFrameData(n);
  }

  f_createFrameData(n: number): AnimationFrameData_T {
    const json = this.$_frameJsons[n - 1];
    const { x, y, w, h } = json?.$_rectObj ?? MISSING_FRAME;
    const stored = new Rect(x * this.$_scaleW, y * this.$_scaleH, w * this.$_scaleW, h * this.$_scaleH);
    const texture = new Texture((this.$_texture as Texture).image, stored, w, h, 0, 0, w, h);
    const frame = AnimationFrameData_T.f_create(json?.$_offX ?? 0, json?.$_offY ?? 0, texture);
    this.$_frames.set(n, frame);
    return frame;
  }

  override f_start(): void {
    this.$_frameJsons = [];
    this.$_frames = new Map();
    this.$_scaleW = 1;
    this.$_scaleH = 1;
  }
  override f_disposeSelf(): void {
    for (const json of this.$_frameJsons) json.f_pool();
    for (const frame of this.$_frames.values()) frame.f_pool();
    this.f_start();
    this.$_totalFrames = 0;
    this.$_texture?.dispose();
    this.$_texture = null;
  }
}
