import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { findGood, findMoney } from '../content/goods';
import { effectOf, sequences } from '../tables/effects';
import { familyOf } from './pictures';
import { wordOf } from './words';

/*
 * Determines which pictures must be drawn again after a change of the code. The version of a picture is a hash of all
 * source files and texts that influence it.
 */

const world = join(import.meta.dirname, '..');
const hashOf = (...texts: string[]) => createHash('sha1').update(texts.join('\n')).digest('hex');

/**
 * Imported files that do not influence the version of a picture: the `server.ts` of each feature, and the two files
 * that import all features.
 */
const IGNORED_FILES = /[\\/]world[\\/](?:game|names)\.ts$|[\\/]server\.ts$/;
/** Comments on separate lines. They are ignored, too. */
const COMMENT = /^[ \t]*(?:\/\/.*|\/\*[\s\S]*?\*\/)\n/gm;
const IMPORT = /^(?:import|export)(?! type)[^;]*? from '(\.[^']+)'/gms;

/** Content of a source file without comments, and the files that it imports. */
interface Source {
  text: string;
  uses: string[];
}
const sources = new Map<string, Source>();
function sourceOf(file: string): Source {
  let source = sources.get(file);
  if (!source) {
    const text = readFileSync(file, 'utf8').replace(COMMENT, '');
    const paths = [...text.matchAll(IMPORT)].map(([, path]) => join(dirname(file), path));
    const uses = paths.map((path) => [`${path}.ts`, join(path, 'index.ts')].find(existsSync) ?? '');
    source = { text, uses: uses.filter((path) => path && !IGNORED_FILES.test(path)) };
    sources.set(file, source);
  }
  return source;
}
const hashes = new Map<string, string>();
/** Returns a hash that changes with the file and all files that it imports, directly or indirectly. */
function versionOfFile(file: string): string {
  const known = hashes.get(file);
  if (known) return known;
  const imported = new Set([file]);
  // The loop also visits the files that it adds.
  for (const path of imported) for (const used of sourceOf(path).uses) imported.add(used);
  const hash = hashOf(...[...imported].sort().map((path) => sourceOf(path).text));
  hashes.set(file, hash);
  return hash;
}

const files = readdirSync(world, { recursive: true, encoding: 'utf8' })
  .map((file) => file.replaceAll('\\', '/'))
  .sort();
const filesLike = (name: RegExp) => files.filter((file) => name.test(file)).map((file) => join(world, file));
/** Files that contain only families. A family describes all pictures whose names match a pattern. */
const drawing = filesLike(/(?:^|\/)art\.ts$|^art\/(?:common|hints|lettered|screens)\.ts$/);
/** Files in which `versionOfFamily` searches for a pattern. The `index.ts` of a feature also has other content. */
const describing = [...drawing, ...filesLike(/\/index\.ts$/)];
const EFFECTS = join(world, 'art/effects.ts');

const wordIfDescribed = (name: string): string => {
  try {
    return wordOf(name);
  } catch {
    return '';
  }
};

const familyVersions = new Map<string, string>();
/** Returns a hash that changes with the file of a family. `pattern` is the pattern of the family, as text. */
function versionOfFamily(pattern: string): string {
  let version = familyVersions.get(pattern);
  if (version === undefined) {
    const withPattern = describing.filter((file) => sourceOf(file).text.includes(pattern));
    version = hashOf(...(withPattern.length ? withPattern : drawing).map(versionOfFile));
    familyVersions.set(pattern, version);
  }
  return version;
}

/**
 * Returns a hash that changes with everything that influences a picture: the code that draws it, the word on it, and
 * the item or currency that its name contains.
 */
export function versionOf(name: string): string {
  if (sequences.includes(name)) return hashOf(versionOfFile(EFFECTS), JSON.stringify(effectOf(name)));
  const goods = name.split('_').map((part) => findMoney(part) ?? findGood(Number(part)));
  return hashOf(versionOfFamily(String(familyOf(name))), wordIfDescribed(name), JSON.stringify(goods));
}
