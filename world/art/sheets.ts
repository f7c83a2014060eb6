import type { Canvas } from '@napi-rs/canvas';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { newCanvas } from './canvas';

/** Maximum width and height of a sheet. All phones support images of this size. */
const MAX_SIZE = 2048;
/** Pixels between the pictures. */
const GAP = 2;

/** Position and size of a picture in its sheet. */
export interface Place {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** An image that contains many pictures, so that the client loads them together. */
export interface Sheet {
  image: Canvas;
  /** By name of the picture. */
  places: Record<string, Place>;
}

/** Packs pictures into as few sheets as possible. */
export function pack(pictures: Iterable<readonly [name: string, picture: Canvas]>): Sheet[] {
  const packer = new MaxRectsPacker<{
    x: number;
    y: number;
    width: number;
    height: number;
    name: string;
    picture: Canvas;
  }>(MAX_SIZE, MAX_SIZE, GAP, {
    smart: true,
    pot: false,
    square: false,
    allowRotation: false,
    border: 1,
  });
  packer.addArray(
    [...pictures].map(([name, picture]) => ({
      x: 0,
      y: 0,
      width: picture.width,
      height: picture.height,
      name,
      picture,
    })),
  );
  return packer.bins.map((bin) => {
    const image = newCanvas(bin.width, bin.height);
    const pen = image.getContext('2d');
    const places: Record<string, Place> = {};
    for (const { x, y, width: w, height: h, name, picture } of bin.rects) {
      pen.drawImage(picture, x, y);
      places[name] = { x, y, w, h };
    }
    return { image, places };
  });
}
