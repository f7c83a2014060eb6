import { ViewId } from '../src/core/ViewId';
import { lookOf } from './art/pictures';
import { pictureNames } from './names';

const ownFile = 'world/<area>/<feature>/index.ts';

/** Patterns of log lines about missing things, and functions that return how to add them. */
const missing: readonly (readonly [line: RegExp, how: (name: string, number: string) => string])[] = [
  [/资源不存在[：:](\w+_png)/, howToDraw],
  [/特效表没有\[(\w+)\]/, (effect) => `describe it in ${ownFile}: effects: { ${effect}: { look: … } }`],
  [/语言表没有\[(\D+)(\d+)\]/, (group, number) => `add it in ${ownFile}: texts: { ${group}: { ${number}: '…' } }`],
  [
    /没有注册的界面 viewID:(\d+)/,
    (id) => {
      const [name = id] = Object.entries(ViewId).find(([, value]) => value === Number(id)) ?? [];
      return `register ViewId.${name} in src/<area>/<feature>/index.ts`;
    },
  ],
];

function howToDraw(name: string): string {
  if (!pictureNames().includes(name)) {
    const start = name.replace(/[^_]*_png$/, '');
    return `no source names it as a whole; say in ${ownFile} what follows: parts: { ${start}: ['…'] }`;
  }
  try {
    lookOf(name);
    return 'it is new: start the sample world again';
  } catch (error) {
    return (error as Error).message;
  }
}

/** Log lines about lost connections and failed downloads, which the client repeats by itself. */
export const PASSING = /^(?:【错误：】 )?(?:加载失败|socket )/;

/** Adds advice to an error message of the client if something is missing in the sample world. */
export function advise(line: string): string {
  for (const [pattern, how] of missing) {
    const found = pattern.exec(line);
    if (found) return `${line} (${how(found[1], found[2])})`;
  }
  return line;
}
