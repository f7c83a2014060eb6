import type { Canvas } from '@napi-rs/canvas';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { newCanvas } from './canvas';

/** Maximum size of a sheet, which every phone supports. */
const MAX_SIZE = 2048;
const GAP = 2;

export interface Place {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Sheet {
  image: Canvas;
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
