import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { NumImageConfig } from '../src/framework/anim/NumImageConfig';
import { moneys } from './content/goods';
import { features } from './game';

/*
 * The client names its pictures and effects in quotes, in sources and skins, and in the rows of its tables. Whatever
 * stands there is there to be loaded, once somebody has described it: a new skin needs no list.
 */

const root = join(import.meta.dirname, '..');

/** The text of every source file below a folder, but for tests. */
export function* sources(folder: 'src' | 'world' | 'tests/gallery'): Iterable<string> {
  for (const file of readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })) {
    if (file.endsWith('.ts') && !file.endsWith('.test.ts')) yield readFileSync(join(root, folder, file), 'utf8');
  }
}

/** What comes in between two texts at run time: `' + id + '` or `${id}`. */
const JOINT = /'\s*\+\s*(?:[\w$.]|\([^()'`]*\)|\[[^\]'`]*\])+\s*\+\s*'|\$\{[^{}`]*\}/g;

/** Every name in quotes, with `*` for each part that is put in at run time. */
export function namesIn(source: string): string[] {
  return [...source.replace(JOINT, '*').matchAll(/(['`])([\w*-]+)\1/g)].map(([, , name]) => name);
}

const UP_TO = 20;
const numbers = Array.from({ length: UP_TO + 1 }, (_, i) => String(i));
const letters = ['c', 'b', 'a', 's', 'ss', 'ssr', 'sss'];

/** What is put into a name at run time, by the part before it, in which # is any number; elsewhere numbers are. */
const parts: Record<string, readonly string[]> = {
  comN1_money_: moneys.map(({ label }) => label),
  comN2_diamond_hero_: letters,
  comN2_diamond_herobg_: letters,
  comN2_diamond_moster_: letters,
  battle_cardBg_: [...letters, 'x'],
  label_herobook_: letters,
  label_shenwen2_: letters,
  main_icon_: Array.from({ length: 90 }, (_, i) => String(i)),
  face: numbers.slice(1).concat('21', '22', '23', '24'),
  'face#_': numbers.slice(1, 7),
  map_pic_: ids(),
  label_map_: ids(),
  map_icon_tips_: ids(),
  // No numbers: the icons of themes
  theme_big_: [],
};
for (const [before, own] of features.flatMap((feature) => Object.entries(feature.parts ?? {}))) {
  parts[before] = [...(parts[before] ?? numbers), ...own];
}
/** Of buildings: the map and the number on it. */
function ids(): string[] {
  return [1, 2, 3].flatMap((map) => numbers.map((n) => String(100 * map + Number(n))));
}

/** The names that one with `*` can stand for. */
export function expand(name: string): string[] {
  const at = name.indexOf('*');
  if (at < 0) return [name];
  const before = name.slice(0, at);
  // The whole beginning comes from elsewhere, mostly a table, where it has been found.
  if (!before) return [];
  const own = parts[before] ?? parts[before.replace(/\d+/g, '#')];
  return (own ?? numbers).flatMap((part) => expand(before + part + name.slice(at + 1)));
}

/** The names in the rows of all tables. One text may hold several. */
function namesInTables(): string[] {
  const blocks = features.flatMap(({ tables }) => Object.values(tables ?? {}).flatMap((table) => table ?? []));
  const values = blocks.flatMap(({ rows }) => rows.flatMap((row): unknown[] => Object.values(row)));
  return values.flatMap((value) => (typeof value === 'string' && value.match(/\b[a-z]\w*_\w+/g)) || []);
}

let found: { pictures: readonly string[]; others: readonly string[] } | undefined;
function names() {
  if (found) return found;
  const quoted = [...sources('src'), ...sources('tests/gallery')].flatMap(namesIn);
  const inTables = namesInTables();
  const isPicture = (name: string) => name.endsWith('_png');
  // Tables name pictures without their ending.
  const pictures = [...quoted.filter(isPicture), ...inTables.map((name) => (isPicture(name) ? name : `${name}_png`))];
  const others = [...quoted, ...inTables].filter((name) => !isPicture(name) && /^(?!f_)[a-z]\w*_[\w*]/.test(name));
  const all = (list: readonly string[]) => [...new Set(list.flatMap(expand))].sort();
  found = { pictures: all([...pictures, ...digits()]), others: all(others) };
  return found;
}
/** The characters that numbers in pictures can have. */
const CHARACTERS = [...'0123456789+-.%$/:,Xxw万亿级'];
function digits(): string[] {
  const sets = Object.values(NumImageConfig).filter((set) => typeof set === 'string' && !set.endsWith('_png'));
  return sets.flatMap((set) => CHARACTERS.map((character) => `${set}${character}_png`));
}

/** The names of all pictures in sheets, whether or not anybody has described them. */
export const pictureNames = (): readonly string[] => names().pictures;
/** Whatever else may be the name of an effect. */
export const otherNames = (): readonly string[] => names().others;
