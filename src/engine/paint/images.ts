import { ImageSource, Texture as PixiTexture } from 'pixi.js';
import type { Picture, Texture, TextureImage } from '../texture';

/** Creates the PixiJS textures of images: for each image one with smoothing, one without, or both. */
export class Images {
  #copies = new WeakMap<TextureImage, { smooth?: PixiTexture; hard?: PixiTexture }>();

  /** `onFreed` is called when an image has been freed. The scene must then be drawn again without it. */
  constructor(private readonly onFreed: () => void) {}

  /** Returns null if the image has been freed or has no pixels. */
  get(image: TextureImage, smoothing: boolean): PixiTexture | null {
    const kind = smoothing ? 'smooth' : 'hard';
    const copy = this.#copies.get(image)?.[kind];
    if (copy || !image.picture) return copy ?? null;
    return this.add(image, textureOf(image.picture, smoothing), kind);
  }

  /** Stores the PixiJS texture of an image and destroys it when the image is freed. */
  add(image: TextureImage, copy: PixiTexture, kind: 'smooth' | 'hard' = 'smooth'): PixiTexture {
    const copies = this.#copies.get(image) ?? {};
    copies[kind] = copy;
    this.#copies.set(image, copies);
    image.onFree = () => {
      this.#copies.delete(image);
      copies.smooth?.destroy(true);
      copies.hard?.destroy(true);
      this.onFreed();
    };
    return copy;
  }
}

export function textureOf(picture: Picture, smoothing = true): PixiTexture {
  const source = new ImageSource({
    // PixiJS accepts every kind of picture here, but its type declaration lists only some.
    resource: picture as ImageBitmap,
    scaleMode: smoothing ? 'linear' : 'nearest',
  });
  // The client frees images itself. PixiJS would also remove the graphics card's copies of everything that has been
  // covered by a full-screen view for a minute. Closing the view would then upload them all in one frame.
  source.autoGarbageCollect = false;
  return new PixiTexture({ source });
}

let pixelContext: OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D | null = null;

/** Returns the opacity (0 to 1) of a texture at the point (x, y), in the texture's coordinates. */
export function readAlpha(t: Texture, x: number, y: number): number {
  const { picture, width, height } = t.image;
  if (!picture) return 1;
  const fractionX = (x - t.offsetX) / t.partWidth;
  const fractionY = (y - t.offsetY) / t.partHeight;
  if (!(fractionX >= 0 && fractionX < 1 && fractionY >= 0 && fractionY < 1)) return 0;
  if (!pixelContext) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 1;
    pixelContext = canvas.getContext('2d', { willReadFrequently: true });
    if (!pixelContext) return 1;
  }
  const px = Math.floor(((t.frame.x + fractionX * t.frame.width) / width) * picture.width);
  const py = Math.floor(((t.frame.y + fractionY * t.frame.height) / height) * picture.height);
  pixelContext.clearRect(0, 0, 1, 1);
  pixelContext.drawImage(picture, px, py, 1, 1, 0, 0, 1, 1);
  return pixelContext.getImageData(0, 0, 1, 1).data[3] / 255;
}
