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

/**
 * Names of sheets that the client requests by name. All other sheets are named after the first part of their pictures' names.
 * The words and digits of a feature have a sheet of their own, so that they are only loaded when needed.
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
/** Sheet of rays and glows, which can be compressed more without a visible difference. */
const SOFT = 'moment';
const digitSets = Object.values(NumImageConfig)
  .filter((set): set is Extract<typeof set, string> => typeof set === 'string' && !set.endsWith('_png'))
  .sort((a, b) => b.length - a.length);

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
  /** Additional properties of the frame in the sheet. */
  more?: Partial<SheetFrame>;
}

async function drawPicture(name: string): Promise<Drawn> {
  const look = lookOf(name);
  const canvas = await draw(look);
  if (!look.slices) return { canvas };
  const [left, top, right, bottom] = look.slices;
  return { canvas, more: { scale9grid: [left, top, look.width - left - right, look.height - top - bottom].join() } };
}

async function drawSequence(effect: string): Promise<[string, Drawn][]> {
  const pictures = await frames(effect);
  return pictures.map((canvas, i) => {
    const { x, y } = cornerOf(effect, canvas);
    const more = { offX: x, offY: y, sourceW: x + canvas.width, sourceH: y + canvas.height };
    return [`${effect}_${i}_png`, { canvas, more }];
  });
}

/** Returns the pictures of each sheet, with a description that changes when a picture would look different. */
function contents(): Map<string, string[]> {
  const sheets = new Map<string, string[]>();
  for (const name of [...sequences, ...pictureNames().filter(hasLook)].sort()) {
    const sheet = sheetOf(name);
    sheets.set(sheet, [...(sheets.get(sheet) ?? []), name]);
  }
  return sheets;
}

/** For each sheet: the description from which it was built, and the pictures in each of its files. */
type Built = Record<string, { of: string; files: Record<string, string[]> }>;

/**
 * Builds sheets that are missing or have changed, and the resource table. Calls `onDraw` first with the number of sheets to
 * draw.
 */
export async function buildSheets(folder: string, onDraw?: (sheets: number) => void): Promise<void> {
  const sheetFolder = join(folder, 'compress/sheet');
  const listFile = join(folder, 'sheets.json');
  mkdirSync(sheetFolder, { recursive: true });
  const old: Built = existsSync(listFile) ? JSON.parse(readFileSync(listFile, 'utf8')) : {};
  const sheets = Array.from(contents(), ([sheet, names]) => {
    const versions = names.flatMap((name) => [name, versionOf(name)]);
    return { sheet, names, of: createHash('sha1').update(versions.join()).digest('hex') };
  });
  const changed = sheets.filter(({ sheet, of }) => old[sheet]?.of !== of);
  if (changed.length) onDraw?.(changed.length);
  const built = Object.fromEntries(sheets.map(({ sheet }) => [sheet, old[sheet]]));
  await Promise.all(
    changed.map(async ({ sheet, names, of }) => {
      built[sheet] = { of, files: await buildSheet(sheetFolder, sheet, names) };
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
      Object.entries(places).map(([name, place]) => [name, { ...place, ...pictures.get(name)?.more }]),
    );
    write(join(folder, `${file}.png`), await (sheet === SOFT ? encodeMoving : encode)(image));
    write(join(folder, `${file}.json`), JSON.stringify({ frames }));
    files[file] = Object.keys(places);
  }
  return files;
}

/**
 * Writes to a temporary file first, so that an interrupted write does not damage the file and several servers can start at the
 * same time.
 */
function write(file: string, content: string | Uint8Array): void {
  const own = `${file}.${process.pid}`;
  writeFileSync(own, content);
  renameSync(own, file);
}
