import { Rect } from './geometry';

/** Image sources that the browser can draw. */
export type Picture = HTMLImageElement | HTMLCanvasElement | OffscreenCanvas | ImageBitmap;

/** A decoded image, shared by the textures that show parts of it. */
export class TextureImage {
  /** Null if there is no renderer or the image has been freed. */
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
  /** Frees the image. Can be called repeatedly, because all textures that share the image free it. */
  free(): void {
    if (this.#freed) return;
    this.#freed = true;
    this.onFree?.();
    if (this.picture && 'close' in this.picture) this.picture.close();
    this.picture = null;
  }
}

/**
 * One picture in an image that may contain many. The tool that packs the image cuts off transparent edges, so the
 * texture stores where the remaining part lies in the whole picture.
 *
 * The image may be stored at a smaller scale than the original pictures. `frame` is in pixels of the stored image. All
 * other positions and sizes are in pixels of the original picture.
 */
export class Texture {
  /** Middle section for nine-slice scaling, in the texture's coordinates. */
  scale9Grid: Rect | null = null;

  constructor(
    readonly image: TextureImage,
    /** Area of the remaining part in the image. */
    readonly frame: Rect = new Rect(0, 0, image.width, image.height),
    /** Size of the whole picture. */
    readonly width: number = frame.width,
    readonly height: number = frame.height,
    /** Position of the remaining part in the whole picture. */
    readonly offsetX = 0,
    readonly offsetY = 0,
    /** Size of the remaining part. */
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
