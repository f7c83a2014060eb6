import { expect, test } from 'vitest';
import '../src/game';
import { featureTexts } from '../src/framework/LangManager_T';
import { sources } from './names';
import { texts } from './tables';

/** Matches keys such as 'commonIV88', consisting of a group and a number. */
const KEY = /'([a-z]\w*?(?:IV|WX))(\d+)'/g;
/** Matches helpers for one group: const word = (n: number) => $_lang.f_getContent(`commonIV${n}`) */
const HELPER = /(?:const|function) (\w+)(?: = )?\((\w+)[^`]{1,200}`([a-z]\w*?(?:IV|WX))\$\{\2\}`/g;

function* keysIn(source: string): Iterable<readonly [group: string, number: string]> {
  for (const [, group, number] of source.matchAll(KEY)) yield [group, number];
  for (const [, name, , group] of source.matchAll(HELPER)) {
    for (const [, number] of source.matchAll(new RegExp(`\\b${name}\\((\\d+)\\b`, 'g'))) yield [group, number];
  }
}

test('the texts that features register are exactly those that the code uses', () => {
  const all = [...sources('src')].join('\n');
  const inSkins = [...all.matchAll(/\bword: '([a-z]\w*[a-z])'/gi)].map(([, name]) => name);
  expect(inSkins.filter((name) => !name.endsWith('_png') && !featureTexts.has(name))).toEqual([]);
  expect([...featureTexts.keys()].filter((name) => !all.includes(`'${name}'`))).toEqual([]);
});

test('all numbered texts that the code uses exist', () => {
  expect([...keysIn(`const word = (n: number) => text(\`aIV\${n}\`);\nword(3);\nf('bIV12', word);`)]).toEqual([
    ['bIV', '12'],
    ['aIV', '3'],
  ]);
  const keys = [...sources('src')].flatMap((source) => [...keysIn(source)]);
  const missing = keys.filter(([group, number]) => texts[group]?.[Number(number)] === undefined);
  expect([...new Set(missing.map((key) => key.join('')))].sort()).toEqual([]);
});

test('the addresses of all links in texts begin with "event:"', () => {
  const unhandled = [...sources('world')].flatMap((source) =>
    [...source.matchAll(/<a href=["'](?!event:)[^>]*>/g)].map(String),
  );
  expect(unhandled).toEqual([]);
});
