import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Canvas } from '@napi-rs/canvas';
import { NumImageConfig } from '../../src/framework/anim/NumImageConfig';
import type { SheetFrame } from '../../src/framework/res/SpriteSheet_T';
import { pictureNames } from '../names';
import { sequences } from '../tables/effects';
import { encode, encodeMoving } from './canvas';
import { cornerOf, frames } from './effects';
import { draw } from './looks';
import { hasLook, lookOf } from './pictures';
import { pack } from './sheets';
import { versionOf } from './versions';

/*
 * Draws the pictures of all sheets and writes the sheets to the cache folder. Only sheets that have changed are drawn
 * again.
 */

/**
 * A picture whose name matches a pattern belongs to the sheet beside the pattern. The client requests some of these
 * sheets by name. The words and digits of each feature are in separate sheets, so that the client only loads them when
 * it needs them. If no pattern matches, the sheet is named after the picture: after the prefix in `digitSets` if the
 * picture shows a digit, otherwise after the first part of its name.
 */
const sheetNames: readonly (readonly [pictures: RegExp, sheet: string])[] = [
  [/^label_btn/, 'label'],
  [/^label_(?:battle|main|map)/, 'label1'],
  [/^(label_tab_[a-z]+|label_[a-z]+)/, '$1'],
  [/^nums_(?:normal|skill|fight|vip)/, 'nums'],
  [/^main_icon/, 'main_icon'],
  [/^map_pic_(\d)/, 'mapPic$1'],
  [/^map_/, 'map_icon'],
];
/** Sheet with the pictures of `moments.ts`. It is compressed like an animation. */
const MOMENTS_SHEET = 'moment';
/** Prefixes of the names of pictures that show digits, the longest first. */
const digitSets = Object.values(NumImageConfig)
  .filter((set): set is Extract<typeof set, string> => typeof set === 'string' && !set.endsWith('_png'))
  .sort((a, b) => b.length - a.length);

/** Returns the name of the sheet that contains a picture. */
function sheetOf(picture: string): string {
  for (const [pictures, sheet] of sheetNames) {
    const match = pictures.exec(picture);
    if (match) return sheet.replace('$1', match[1]);
  }
  const digits = digitSets.find((set) => picture.startsWith(set));
  return digits?.replace(/_$/, '') ?? picture.replace(/_.*/, '');
}

interface Drawn {
  canvas: Canvas;
  /** Additional properties in the description of the sheet. */
  properties?: Partial<SheetFrame>;
}

async function drawPicture(name: string): Promise<Drawn> {
  const look = lookOf(name);
  const canvas = await draw(look);
  if (!look.slices) return { canvas };
  const [left, top, right, bottom] = look.slices;
  const scale9grid = [left, top, look.width - left - right, look.height - top - bottom].join();
  return { canvas, properties: { scale9grid } };
}

/** Draws the pictures of an effect from `sequences`. Returns them by name, such as guide_finger_0_png. */
async function drawSequence(effect: string): Promise<[string, Drawn][]> {
  const pictures = await frames(effect);
  return pictures.map((canvas, i) => {
    const { x, y } = cornerOf(effect, canvas);
    const properties = { offX: x, offY: y, sourceW: x + canvas.width, sourceH: y + canvas.height };
    return [`${effect}_${i}_png`, { canvas, properties }];
  });
}

/** Returns the names of the pictures and effects in each sheet. */
function picturesBySheet(): Map<string, string[]> {
  const sheets = new Map<string, string[]>();
  for (const name of [...sequences, ...pictureNames().filter(hasLook)].sort()) {
    const sheet = sheetOf(name);
    sheets.set(sheet, [...(sheets.get(sheet) ?? []), name]);
  }
  return sheets;
}

/** Sheets in the cache folder by name. */
type BuiltSheets = Record<
  string,
  {
    /** Hash of the versions of its pictures. */
    version: string;
    /** Names of the pictures by file. If a sheet would be too large, it is divided into several files. */
    files: Record<string, string[]>;
  }
>;

/**
 * Draws all sheets that are missing or have changed, and writes the resource table. Before it draws, it calls `onDraw`
 * with the number of these sheets, unless the number is 0.
 */
export async function buildSheets(folder: string, onDraw?: (sheets: number) => void): Promise<void> {
  const sheetFolder = join(folder, 'compress/sheet');
  const listFile = join(folder, 'sheets.json');
  mkdirSync(sheetFolder, { recursive: true });
  const old: BuiltSheets = existsSync(listFile) ? JSON.parse(readFileSync(listFile, 'utf8')) : {};
  const sheets = Array.from(picturesBySheet(), ([sheet, names]) => {
    const versions = names.flatMap((name) => [name, versionOf(name)]);
    return { sheet, names, version: createHash('sha1').update(versions.join()).digest('hex') };
  });
  const changed = sheets.filter(({ sheet, version }) => old[sheet]?.version !== version);
  if (changed.length) onDraw?.(changed.length);
  const built = Object.fromEntries(sheets.map(({ sheet }) => [sheet, old[sheet]]));
  await Promise.all(
    changed.map(async ({ sheet, names, version }) => {
      built[sheet] = { version, files: await buildSheet(sheetFolder, sheet, names) };
    }),
  );
  const resources = Object.values(built).flatMap(({ files }) =>
    Object.entries(files).map(([file, names]) => ({
      name: `${file}_json`,
      type: 'sheet',
      url: `sheet/${file}.json`,
      subkeys: names.join(),
    })),
  );
  write(join(folder, 'default.res.json'), JSON.stringify({ resources }));
  write(listFile, JSON.stringify(built));
}

/** Draws a sheet. Returns the names of its pictures by file. */
async function buildSheet(folder: string, sheet: string, names: readonly string[]): Promise<Record<string, string[]>> {
  const pictures = new Map<string, Drawn>();
  for (const name of names) {
    if (sequences.includes(name)) for (const [picture, drawn] of await drawSequence(name)) pictures.set(picture, drawn);
    else pictures.set(name, await drawPicture(name));
  }
  const files: Record<string, string[]> = {};
  for (const [i, { image, places }] of pack([...pictures].map(([name, { canvas }]) => [name, canvas])).entries()) {
    const file = i ? `${sheet}_${i + 1}` : sheet;
    const frames = Object.fromEntries(
      Object.entries(places).map(([name, place]) => [name, { ...place, ...pictures.get(name)?.properties }]),
    );
    write(join(folder, `${file}.png`), await (sheet === MOMENTS_SHEET ? encodeMoving : encode)(image));
    write(join(folder, `${file}.json`), JSON.stringify({ frames }));
    files[file] = Object.keys(places);
  }
  return files;
}

/**
 * Writes to a temporary file first, so that an interrupted write does not damage the file and several servers can start
 * at the same time.
 */
function write(file: string, content: string | Uint8Array): void {
  const temporaryFile = `${file}.${process.pid}`;
  writeFileSync(temporaryFile, content);
  renameSync(temporaryFile, file);
}
