import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { moneys } from './content/goods';

/*
 * The client names its pictures and effects in quotes, in sources, skins and tables. Whatever stands there is there to
 * be loaded: a new skin needs no list.
 */

const root = join(import.meta.dirname, '..');
/** A name in quotes; in a template, `${…}` stands for what is put in at run time. */
const QUOTED = /'(\w+)'|`((?:\w|\$\{[^{}`]*\})+)`/g;

type Folder = 'src' | 'world/tables' | 'tests/gallery';

/** The text of every source file below a folder, but for tests. */
export function* sources(folder: Folder): Iterable<string> {
  for (const file of readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })) {
    if (file.endsWith('.ts') && !file.endsWith('.test.ts')) yield readFileSync(join(root, folder, file), 'utf8');
  }
}

const found = new Map<string, ReadonlySet<string>>();

/** Every name in quotes below a folder, with `*` for each part that is put in at run time. */
export function quotedNames(folder: Folder): ReadonlySet<string> {
  const known = found.get(folder);
  if (known) return known;
  const names = new Set<string>();
  for (const text of sources(folder)) {
    for (const [, plain, template] of text.matchAll(QUOTED)) names.add(plain ?? template.replace(/\$\{.*?\}/g, '*'));
  }
  found.set(folder, names);
  return names;
}

const UP_TO = 20;
const numbers = Array.from({ length: UP_TO + 1 }, (_, i) => String(i));
const letters = ['c', 'b', 'a', 's', 'ss', 'ssr', 'sss'];

/** What is put into a name at run time, by the part before it; elsewhere numbers are. */
const parts: Record<string, readonly string[]> = {
  comN1_money_: moneys.map(({ label }) => label),
  comN2_diamond_hero_: letters,
  comN2_diamond_herobg_: letters,
  comN2_diamond_moster_: letters,
  battle_cardBg_: letters,
  label_herobook_: letters,
  label_shenwen2_: letters,
  main_icon_: Array.from({ length: 90 }, (_, i) => String(i)),
  map_pic_: ids(),
  label_map_: ids(),
  map_icon_tips_: ids(),
};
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
  return (parts[before] ?? numbers).flatMap((part) => expand(before + part + name.slice(at + 1)));
}

/** The names of all pictures in sheets. Tables name them without their ending. */
export function pictureNames(): string[] {
  const inTables = [...quotedNames('world/tables')].filter(
    (name) => /^[a-z]\w*_\w/.test(name) && !name.endsWith('_data'),
  );
  const all = [
    ...quotedNames('src'),
    ...quotedNames('tests/gallery'),
    ...inTables.map((name) => `${name.replace(/_png$/, '')}_png`),
  ];
  return [...new Set(all.filter((name) => name.endsWith('_png')).flatMap(expand))].sort();
}
