import { ImageSource, Texture as PixiTexture } from 'pixi.js';
import type { Picture, Texture, TextureImage } from '../texture';

/** The graphics card's copies of the client's images: one smooth and, where it is asked for, one with hard pixels. */
export class Images {
  #copies = new WeakMap<TextureImage, { smooth?: PixiTexture; hard?: PixiTexture }>();

  /** Told when a copy has been freed, so that nothing goes on drawing it. */
  constructor(private readonly onFreed: () => void) {}

  /** None for an image that has been freed or has no picture. */
  get(image: TextureImage, smoothing: boolean): PixiTexture | null {
    const kind = smoothing ? 'smooth' : 'hard';
    const copy = this.#copies.get(image)?.[kind];
    if (copy || !image.picture) return copy ?? null;
    return this.add(image, textureOf(image.picture, smoothing), kind);
  }

  /** Gives an image a copy that was made on the graphics card. */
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
    // Any picture can be uploaded; the declaration lists some of them.
    resource: picture as ImageBitmap,
    scaleMode: smoothing ? 'linear' : 'nearest',
  });
  return new PixiTexture({ source });
}

let pixel: OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D | null = null;

/** The alpha, 0 to 1, of the place (x, y) of a texture, in its own units. */
export function readAlpha(t: Texture, x: number, y: number): number {
  const { picture, width, height } = t.image;
  if (!picture) return 1;
  const partX = (x - t.offsetX) / t.partWidth;
  const partY = (y - t.offsetY) / t.partHeight;
  if (!(partX >= 0 && partX < 1 && partY >= 0 && partY < 1)) return 0;
  if (!pixel) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 1;
    pixel = canvas.getContext('2d', { willReadFrequently: true });
    if (!pixel) return 1;
  }
  const px = Math.floor(((t.frame.x + partX * t.frame.width) / width) * picture.width);
  const py = Math.floor(((t.frame.y + partY * t.frame.height) / height) * picture.height);
  pixel.clearRect(0, 0, 1, 1);
  pixel.drawImage(picture, px, py, 1, 1, 0, 0, 1, 1);
  return pixel.getImageData(0, 0, 1, 1).data[3] / 255;
}
