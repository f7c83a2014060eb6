import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { NumImageConfig } from '../src/framework/anim/NumImageConfig';
import { moneys } from './content/goods';
import { features } from './game';

/*
 * Finds the names of all images and effects in the client's source files, skins and tables. So new ones need not be
 * registered, only described.
 */

const root = join(import.meta.dirname, '..');

/** Returns the text of each source file in a folder, except tests. */
export function* sources(folder: 'src' | 'world' | 'tests/gallery'): Iterable<string> {
  for (const file of readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })) {
    if (file.endsWith('.ts') && !file.endsWith('.test.ts')) yield readFileSync(join(root, folder, file), 'utf8');
  }
}

/** Matches an expression between two strings: `' + id + '` or `${id}`. */
const INSERTED_PART = /'\s*\+\s*(?:[\w$.]|\([^()'`]*\)|\[[^\]'`]*\])+\s*\+\s*'|\$\{[^{}`]*\}/g;

/** Returns every quoted name, with `*` for each part that is inserted at run time. */
export function namesIn(source: string): string[] {
  return [...source.replace(INSERTED_PART, '*').matchAll(/(['`])([\w*-]+)\1/g)].map(([, , name]) => name);
}

/** Highest number that the client inserts into most names. */
const MAX_NUMBER = 20;
const numbers = Array.from({ length: MAX_NUMBER + 1 }, (_, i) => String(i));
const qualityLetters = ['c', 'b', 'a', 's', 'ss', 'ssr', 'sss'];

/**
 * The client builds some names at run time. Each key is the beginning of such a name, in which "#" stands for any
 * number. Its list contains the values that the client can insert after this beginning. For names without an entry,
 * these are the numbers from 0 to `MAX_NUMBER`.
 */
const parts: Record<string, readonly string[]> = {
  comN1_money_: moneys.map(({ label }) => label),
  comN2_diamond_hero_: qualityLetters,
  comN2_diamond_herobg_: qualityLetters,
  comN2_diamond_moster_: qualityLetters,
  battle_cardBg_: [...qualityLetters, 'x'],
  label_herobook_: qualityLetters,
  label_shenwen2_: qualityLetters,
  main_icon_: Array.from({ length: 90 }, (_, i) => String(i)),
  face: numbers.slice(1).concat('21', '22', '23', '24'),
  'face#_': numbers.slice(1, 7),
  map_pic_: buildingIds(),
  label_map_: buildingIds(),
  map_icon_tips_: buildingIds(),
};
for (const [prefix, values] of features.flatMap((feature) => Object.entries(feature.parts ?? {}))) {
  parts[prefix] = [...(parts[prefix] ?? numbers), ...values];
}
/** Returns the ids of all buildings. They consist of the number of the map and the building's number on it. */
function buildingIds(): string[] {
  return [1, 2, 3].flatMap((map) => numbers.map((n) => String(100 * map + Number(n))));
}

/** Returns all names that a name with `*` can stand for. */
export function expand(name: string): string[] {
  const at = name.indexOf('*');
  if (at < 0) return [name];
  const prefix = name.slice(0, at);
  // If the name begins with an inserted part, it usually comes from a table. `namesInTables` finds it there.
  if (!prefix) return [];
  const values = parts[prefix] ?? parts[prefix.replace(/\d+/g, '#')];
  return (values ?? numbers).flatMap((part) => expand(prefix + part + name.slice(at + 1)));
}

/** Returns the names in the rows of all tables. A text may contain several. */
function namesInTables(): string[] {
  const blocks = features.flatMap(({ tables }) => Object.values(tables ?? {}).flatMap((table) => table ?? []));
  const values = blocks.flatMap(({ rows }) => rows.flatMap((row): unknown[] => Object.values(row)));
  return values.flatMap((value) => (typeof value === 'string' && value.match(/\b[a-z]\w*_\w+/g)) || []);
}

let cachedNames: { pictures: readonly string[]; others: readonly string[] } | undefined;
function names() {
  if (cachedNames) return cachedNames;
  const quoted = [...sources('src'), ...sources('tests/gallery')].flatMap(namesIn);
  const inTables = namesInTables();
  const isPicture = (name: string) => name.endsWith('_png');
  // Some tables omit the ending "_png".
  const pictures = [...quoted.filter(isPicture), ...inTables.map((name) => (isPicture(name) ? name : `${name}_png`))];
  const others = [...quoted, ...inTables].filter((name) => !isPicture(name) && /^(?!f_)[a-z]\w*_[\w*]/.test(name));
  const all = (list: readonly string[]) => [...new Set(list.flatMap(expand))].sort();
  cachedNames = { pictures: all([...pictures, ...digitPictures()]), others: all(others) };
  return cachedNames;
}
/** Characters that numbers made of images can contain. */
const DIGIT_CHARACTERS = [...'0123456789+-.%$/:,Xxw万亿级'];
function digitPictures(): string[] {
  const sets = Object.values(NumImageConfig).filter((set) => typeof set === 'string' && !set.endsWith('_png'));
  return sets.flatMap((set) => DIGIT_CHARACTERS.map((character) => `${set}${character}_png`));
}

/** Names of all images in sheets, including those without a description. */
export const pictureNames = (): readonly string[] => names().pictures;
/** All other names, which may be effects. */
export const otherNames = (): readonly string[] => names().others;
