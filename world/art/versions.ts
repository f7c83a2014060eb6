import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { findGood, findMoney } from '../content/goods';
import { effectOf, sequences } from '../tables/effects';
import { familyOf } from './pictures';
import { wordOf } from './words';

const world = join(import.meta.dirname, '..');
const hashOf = (...texts: string[]) => createHash('sha1').update(texts.join('\n')).digest('hex');

/**
 * Imports that do not influence the pictures: the lists of all features, whose relevant parts are tracked by name, and the code
 * of the server.
 */
const LISTS = /\/world\/(?:game|names)\.ts$|\/server\.ts$/;
/** Comments on lines of their own do not influence the pictures, either. */
const COMMENT = /^\s*(?:\/\/.*|\/\*[\s\S]*?\*\/)$/gm;
const IMPORT = /^(?:import|export)(?! type)[^;]*? from '(\.[^']+)'/gms;

/** Content of a source file without comments, and the files that it imports. */
interface Source {
  text: string;
  uses: string[];
}
const read = new Map<string, Source>();
function sourceOf(file: string): Source {
  let source = read.get(file);
  if (!source) {
    const text = readFileSync(file, 'utf8').replace(COMMENT, '');
    const paths = [...text.matchAll(IMPORT)].map(([, path]) => join(dirname(file), path));
    const uses = paths.map((path) => [`${path}.ts`, join(path, 'index.ts')].find(existsSync) ?? '');
    source = { text, uses: uses.filter((path) => path && !LISTS.test(path)) };
    read.set(file, source);
  }
  return source;
}
/** Hash that changes with the file and all files that it imports, directly or indirectly. */
const hashes = new Map<string, string>();
function versionOfFile(file: string): string {
  const known = hashes.get(file);
  if (known) return known;
  const all = new Set([file]);
  for (const one of all) for (const used of sourceOf(one).uses) all.add(used);
  const hash = hashOf(...[...all].sort().map((one) => sourceOf(one).text));
  hashes.set(file, hash);
  return hash;
}

const files = readdirSync(world, { recursive: true, encoding: 'utf8' }).sort();
const filesLike = (name: RegExp) => files.filter((file) => name.test(file)).map((file) => join(world, file));
/** Files that only describe pictures. */
const drawing = filesLike(/(?:^|\/)art\.ts$|^art\/(?:common|hints|lettered|screens)\.ts$/);
/** All files that describe pictures, including those that also contain other things. */
const describing = [...drawing, ...filesLike(/\/index\.ts$/)];
const EFFECTS = join(world, 'art/effects.ts');

const wordIfDescribed = (name: string): string => {
  try {
    return wordOf(name);
  } catch {
    return '';
  }
};

const families = new Map<string, string>();
/** Returns a hash that changes with the files that contain this pattern for picture names. */
function versionOfFamily(pattern: string): string {
  let version = families.get(pattern);
  if (version === undefined) {
    const drawnBy = describing.filter((file) => sourceOf(file).text.includes(pattern));
    version = hashOf(...(drawnBy.length ? drawnBy : drawing).map(versionOfFile));
    families.set(pattern, version);
  }
  return version;
}

/**
 * Returns a hash that changes with everything that influences a picture: its drawing code, its word, and the item in
 * its name.
 */
export function versionOf(name: string): string {
  if (sequences.includes(name)) return hashOf(versionOfFile(EFFECTS), JSON.stringify(effectOf(name)));
  const goods = name.split('_').map((part) => findMoney(part) ?? findGood(Number(part)));
  return hashOf(versionOfFamily(String(familyOf(name))), wordIfDescribed(name), JSON.stringify(goods));
}
