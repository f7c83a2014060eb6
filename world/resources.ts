import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { writeSkeleton } from '../src/engine/skeleton/format';
import { buildSheets } from './art/build';
import { encode, encodeMoving, newCanvas } from './art/canvas';
import { clip } from './art/effects';
import { figurePuppet, type Puppet } from './art/figures';
import { draw } from './art/looks';
import { singleLook } from './art/remote';
import { pack } from './art/sheets';
import { spellPuppet } from './art/spells';
import { soundFile } from './sounds';
import { dataFile } from './tables';

export interface Resource {
  type: string;
  body: Uint8Array;
}
type Files = Record<string, Uint8Array | string>;

/** Content types by the ending of the path. Files named .png are WebP images; files named .mp3 are WAV sounds. */
const TYPES: Record<string, string> = {
  '.json': 'application/json',
  '.txt': 'application/octet-stream',
  '.dbbin': 'application/octet-stream',
  '.png': 'image/webp',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/wav',
};

/**
 * Creates the files of an animated figure or spell: its skeleton, the positions of its parts in the image, and the
 * image.
 */
async function puppetFiles(puppet: Puppet): Promise<Files> {
  const [{ image, places }] = pack(Object.entries(puppet.pictures));
  return {
    '_ske.dbbin': new Uint8Array(writeSkeleton(puppet.skeleton)),
    '_tex.json': JSON.stringify({ frames: places }),
    '_tex.png': await encodeMoving(image),
  };
}

/**
 * Functions that create files on request. The pattern captures the name and the ending of the requested file. `make`
 * returns all files with this name. Their endings are the keys.
 */
const fileMakers: readonly (readonly [path: RegExp, make: (name: string) => Promise<Files> | Files])[] = [
  [/^res4\/(\w+\/[\w-]+)(\.png)$/, async (path) => ({ '.png': await encode(await draw(singleLook(path, false))) })],
  [
    /^res4\/(\w+\/[\w-]+)(\.jpg)$/,
    async (path) => ({ '.jpg': await (await draw(singleLook(path, true))).encode('jpeg', 86) }),
  ],
  [
    /^effect\/(\w+)(\.json|\.png)$/,
    async (name) => {
      const { image, json } = await clip(name);
      return { '.json': JSON.stringify(json), '.png': await encodeMoving(image) };
    },
  ],
  [/^figure\/([\w-]+?)(_ske\.dbbin|_tex\.json|_tex\.png)$/, async (name) => puppetFiles(await figurePuppet(name))],
  [/^skill\/([\w-]+?)(_ske\.dbbin|_tex\.json|_tex\.png)$/, (name) => puppetFiles(spellPuppet(name))],
  [/^sound\/([\w-]+)(\.mp3)$/, (name) => ({ '.mp3': soundFile(name) })],
  // Creates an empty image for a sheet without pictures.
  [
    /^compress\/sheet\/(\w+)(\.json|\.png)$/,
    async () => ({ '.json': '{"frames":{}}', '.png': await encode(newCanvas(4, 4)) }),
  ],
];
/** Cache folder for the sheets, which all processes on this machine share. */
const CACHE_FOLDER = join(import.meta.dirname, '../.cache/world');
const MAX_NAME_LENGTH = 60;
const MAX_CACHED_NAMES = 300;

/**
 * Provides all files below the resource root. The sheets, which contain the small images, are kept in a folder. Only
 * those that have changed are drawn again. Other files are created when they are first requested, so every valid name
 * has a file.
 */
export class Resources {
  private readonly cache = new Map<string, Promise<Files>>();
  private readonly data = dataFile();

  /** Uses the sheets that are in the folder. Throws an error if a table is invalid. */
  constructor(readonly folder = CACHE_FOLDER) {}

  /** Draws missing and outdated sheets before it returns. */
  static async open(folder?: string, onDraw?: (sheets: number) => void): Promise<Resources> {
    const resources = new Resources(folder);
    await buildSheets(resources.folder, onDraw);
    return resources;
  }

  async get(path: string): Promise<Resource | null> {
    const type = TYPES[extname(path)] ?? '';
    if (path === 'data.txt') return { type, body: this.data };
    if (path === 'default.res.json' || /^compress\/sheet\/\w+\.(?:json|png)$/.test(path)) {
      const file = join(this.folder, path);
      if (existsSync(file)) return { type, body: await readFile(file) };
    }
    for (const [i, [pattern, make]] of fileMakers.entries()) {
      const [, name, ending] = pattern.exec(path) ?? [];
      if (!name || name.length > MAX_NAME_LENGTH) continue;
      const files = await this.getCached(`${i} ${name}`, () => make(name));
      return { type, body: Buffer.from(files[ending]) };
    }
    return null;
  }

  /** Caches files by name, because the files of a name are usually requested together. */
  private getCached(key: string, make: () => Promise<Files> | Files): Promise<Files> {
    const cached = this.cache.get(key);
    if (cached) return cached;
    const files = Promise.resolve(make());
    this.cache.set(key, files);
    const [oldest] = this.cache.keys();
    if (this.cache.size > MAX_CACHED_NAMES) this.cache.delete(oldest);
    return files;
  }
}
