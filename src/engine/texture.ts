import { Rect } from './geometry';

/** Image sources that the browser can draw. */
export type Picture = HTMLImageElement | HTMLCanvasElement | OffscreenCanvas | ImageBitmap;

/** A decoded image, shared by the textures that show parts of it. */
export class TextureImage {
  /** Null without a renderer and after the image has been freed. */
  picture: Picture | null;
  /** Called when the image is freed, so that the painter can free its copy on the graphics card. */
  onFree?: () => void;
  #freed = false;

  constructor(
    picture: Picture | null,
    readonly width: number,
    readonly height: number,
  ) {
    this.picture = picture;
  }
  get freed(): boolean {
    return this.#freed;
  }
  /** Frees the image. Can be called repeatedly, because all textures of a sheet free the same image. */
  free(): void {
    if (this.#freed) return;
    this.#freed = true;
    this.onFree?.();
    if (this.picture && 'close' in this.picture) this.picture.close();
    this.picture = null;
  }
}

/**
 * A section of an image, placed at an offset within the original, untrimmed picture. `width` and `height` are the size of the
 * original picture in layout units; `frame` is in pixels of the image, which may be stored at a smaller scale.
 */
export class Texture {
  /** Middle section for nine-slice scaling, in the texture's coordinates. */
  scale9Grid: Rect | null = null;

  constructor(
    readonly image: TextureImage,
    readonly frame: Rect = new Rect(0, 0, image.width, image.height),
    readonly width: number = frame.width,
    readonly height: number = frame.height,
    readonly offsetX = 0,
    readonly offsetY = 0,
    /** Size of the visible section in layout units. Differs from the size of `frame` if the image is stored scaled. */
    readonly partWidth: number = frame.width,
    readonly partHeight: number = frame.height,
  ) {}

  get freed(): boolean {
    return this.image.freed;
  }
  dispose(): void {
    this.image.free();
  }
}
