import {
  type Atlas,
  type Clip,
  ClipFactory,
  type ClipSheet,
  EventType,
  type Figure,
  ImageDecoder,
  Rect,
  skeletons,
  Texture,
} from '../src/engine';
import type { SheetFrames } from '../src/framework/res/SpriteSheet_T';

// Loads the art of the sample world with the engine alone.

const ROOT = '/resource/resource/';

async function json<T>(path: string): Promise<T> {
  return (await fetch(ROOT + path)).json();
}

export function picture(path: string): Promise<Texture> {
  const decoder = new ImageDecoder();
  return new Promise((done, failed) => {
    decoder.on(EventType.COMPLETE, () => decoder.image && done(new Texture(decoder.image)));
    decoder.on(EventType.IO_ERROR, () => failed(new Error(`no image at ${path}`)));
    decoder.decode(ROOT + path);
  });
}

/** Returns a function that gives the pictures of a sheet by name. */
export async function sheet(name: string): Promise<(picture: string) => Texture> {
  const path = `compress/sheet/${name}`;
  const [{ frames }, { image }] = await Promise.all([
    json<{ frames: SheetFrames }>(`${path}.json`),
    picture(`${path}.png`),
  ]);
  return (picture) => {
    const { x, y, w, h, scale9grid } = frames[picture];
    const texture = new Texture(image, new Rect(x, y, w, h));
    if (scale9grid) texture.scale9Grid = new Rect(...(scale9grid.split(',').map(Number) as [number]));
    return texture;
  };
}

/** Returns a function that creates clips of one effect. */
export async function clips(name: string): Promise<() => Clip> {
  const path = `effect/${name}`;
  const factory = new ClipFactory(...(await Promise.all([json<ClipSheet>(`${path}.json`), picture(`${path}.png`)])));
  return () => factory.build(name) as Clip;
}

/** Returns a function that creates figures of one skeleton, such as `figure/hero1` or `skill/fire`. */
export async function figures(path: string): Promise<() => Figure> {
  const [bones, atlas, { image }] = await Promise.all([
    fetch(`${ROOT}${path}_ske.dbbin`).then((file) => file.arrayBuffer()),
    json<Atlas>(`${path}_tex.json`),
    picture(`${path}_tex.png`),
  ]);
  skeletons.add(path, bones, atlas, image);
  return () => skeletons.build(path) as Figure;
}
