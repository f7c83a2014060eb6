import { Rect } from './geometry';

/** What the browser can draw from. */
export type Picture = HTMLImageElement | HTMLCanvasElement | OffscreenCanvas | ImageBitmap;

/** A decoded image that any number of textures cut their part from. */
export class TextureImage {
  /** None in a client without a renderer, and once the image has been freed. */
  picture: Picture | null;
  /** Told by the painter's copy on the graphics card when the image goes. */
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
  /** Freeing twice does nothing: every frame of a sheet frees the image they share. */
  free(): void {
    if (this.#freed) return;
    this.#freed = true;
    this.onFree?.();
    if (this.picture && 'close' in this.picture) this.picture.close();
    this.picture = null;
  }
}

/**
 * A rectangle of an image, shown at an offset inside its untrimmed frame. `width` and `height` are the untrimmed size,
 * in the units that the client lays out in; the rectangle is in pixels of the image, which may be stored smaller.
 */
export class Texture {
  /** Left, top, width and height of the part that stretches, in the texture's own units. */
  scale9Grid: Rect | null = null;

  constructor(
    readonly image: TextureImage,
    readonly frame: Rect = new Rect(0, 0, image.width, image.height),
    readonly width: number = frame.width,
    readonly height: number = frame.height,
    readonly offsetX = 0,
    readonly offsetY = 0,
    /** Size of the shown part in own units; other than the frame's size when the image is stored scaled. */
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
