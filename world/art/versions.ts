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
 * What all features bring is no matter of those who read it: their own part of it is told by name. Nor does it matter to
 * pictures what the server does.
 */
const LISTS = /\/world\/(?:game|names)\.ts$|\/server\.ts$/;
const IMPORT = /^(?:import|export)(?! type)[^;]*? from '(\.[^']+)'/gms;

/** A source file, and the files that it imports. */
interface Source {
  text: string;
  uses: string[];
}
const read = new Map<string, Source>();
function sourceOf(file: string): Source {
  let source = read.get(file);
  if (!source) {
    const text = readFileSync(file, 'utf8');
    const paths = [...text.matchAll(IMPORT)].map(([, path]) => join(dirname(file), path));
    const uses = paths.map((path) => [`${path}.ts`, join(path, 'index.ts')].find(existsSync) ?? '');
    source = { text, uses: uses.filter((path) => path && !LISTS.test(path)) };
    read.set(file, source);
  }
  return source;
}
/** Changes with a file and all that it uses. */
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
/** All files that say how pictures look, and those that may do so beside other things. */
const drawing = filesLike(/(?:^|\/)art\.ts$|^art\/(?:common|hints|lettered|screens)\.ts$/);
const describing = [...drawing, ...filesLike(/\/index\.ts$/)];
const EFFECTS = join(world, 'art/effects.ts');

const tryWord = (name: string): string => {
  try {
    return wordOf(name);
  } catch {
    return '';
  }
};

const families = new Map<string, string>();
/** Changes with those that describe a family of pictures, by its pattern. */
function versionOfFamily(pattern: string): string {
  let version = families.get(pattern);
  if (version === undefined) {
    const drawnBy = describing.filter((file) => sourceOf(file).text.includes(pattern));
    version = hashOf(...(drawnBy.length ? drawnBy : drawing).map(versionOfFile));
    families.set(pattern, version);
  }
  return version;
}

/** Changes with everything that the look of a picture depends on: who draws it, its word, the good in its name. */
export function versionOf(name: string): string {
  if (sequences.includes(name)) return hashOf(versionOfFile(EFFECTS), JSON.stringify(effectOf(name)));
  const goods = name.split('_').map((part) => findMoney(part) ?? findGood(Number(part)));
  return hashOf(versionOfFamily(String(familyOf(name))), tryWord(name), JSON.stringify(goods));
}
