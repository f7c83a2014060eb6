import { answerCall } from '../../world/api';
import { actions } from '../../world/art/figures';
import { hasLook, lookOf } from '../../world/art/pictures';
import { singleLook } from '../../world/art/remote';
import { pictureNames } from '../../world/names';
import type { GameServer } from '../../world/server/GameServer';
import { dataFile } from '../../world/tables';
import { effectOf, PICTURES, sequences } from '../../world/tables/effects';
import { writeSkeleton } from '../engine';
import type { SheetFrames } from '../framework/res/SpriteSheet_T';
import { png } from './png';

type File = ArrayBuffer | string | object;

const API = 'api/';
/** Width and height of images whose size does not matter. */
const SIDE = 100;

const pictures = () => pictureNames().filter(hasLook);
/** Names of the pictures of all effects in `sequences`, such as guide_finger_0_png. */
const effectFrames = sequences.flatMap((name) => Array.from({ length: PICTURES }, (_, i) => `${name}_${i}_png`));

function sheet(): SheetFrames {
  const effects = effectFrames.map((name) => [name, { x: 0, y: 0, w: SIDE, h: SIDE }] as const);
  const still = Object.fromEntries(
    pictures().map((name) => {
      const { width, height, slices } = lookOf(name);
      const [left, top, right, bottom] = slices ?? [0, 0, 0, 0];
      const grid = [left, top, width - left - right, height - top - bottom];
      return [name, { x: 0, y: 0, w: width, h: height, scale9grid: slices && grid.join() }];
    }),
  );
  return { ...still, ...Object.fromEntries(effects) };
}

function skeleton(): ArrayBuffer {
  const bones = ['root', 'left', 'right', 'body', 'hand'].map((name) => ({ name }));
  return writeSkeleton({ frameRate: 30, bones, slots: [], actions: actions(true, 1) });
}

/** Functions that create the files, by their paths below the resource root. */
const files: readonly (readonly [path: RegExp, make: (name: string, ending: string) => File | null])[] = [
  [/^data\.txt$/, () => new Uint8Array(dataFile()).buffer],
  [
    /^default\.res\.json$/,
    () => ({
      resources: [{ name: 'all_json', url: 'sheet/all.json', subkeys: [...pictures(), ...effectFrames].join() }],
    }),
  ],
  [/^compress\/sheet\/all\.json$/, () => ({ frames: sheet() })],
  // All other texture sheets are empty.
  [/^compress\/sheet\/\w+\.json$/, () => ({ frames: {} })],
  [
    /^res4\/(.+)\.(png|jpg)$/,
    (path, ending) => {
      const { width, height } = singleLook(path, ending === 'jpg');
      return png(width, height);
    },
  ],
  [
    /^effect\/(\w+)\.json$/,
    (name) =>
      effectOf(name)
        ? {
            mc: { [name]: { frames: [{ res: '0', x: 0, y: 0, duration: 10 }] } },
            res: { 0: { x: 0, y: 0, w: SIDE, h: SIDE } },
          }
        : null,
  ],
  [/_ske\.dbbin$/, skeleton],
  [/_tex\.json$/, () => ({ frames: {} })],
  [/\.png$/, () => png(SIDE, SIDE)],
];
/** Files that have already been requested, by path. */
const cache = new Map<string, ArrayBuffer>();

function make(path: string): ArrayBuffer {
  for (const [pattern, make] of files) {
    const found = pattern.exec(path);
    const file = found && make(found[1], found[2]);
    if (file) return encode(file);
  }
  throw new Error(`The sample world does not provide ${path}`);
}
function encode(file: File): ArrayBuffer {
  if (file instanceof ArrayBuffer) return file;
  return new TextEncoder().encode(typeof file === 'string' ? file : JSON.stringify(file)).buffer as ArrayBuffer;
}

/**
 * Serves the resources and the API of the sample world without delay. Nothing is drawn: images have only a size, and
 * figures only the names of their actions. A request for a missing file is reported as a fault.
 */
export function serveFakeResources(root: string, game: GameServer) {
  return (address: string, { method = 'GET', body }: RequestInit): ArrayBuffer | null => {
    const url = new URL(address);
    const path = url.href.slice(root.length).replace(/\?.*/, '');
    if (path.startsWith(API)) {
      const fields = method === 'POST' ? new URLSearchParams(String(body)) : url.searchParams;
      const text = answerCall(path.slice(API.length), { method, fields, url }, game);
      return text === undefined ? null : encode(text);
    }
    try {
      const file = cache.get(path) ?? make(path);
      cache.set(path, file);
      return file;
    } catch (error) {
      game.onFault(error);
      return null;
    }
  };
}
