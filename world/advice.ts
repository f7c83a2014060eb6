import { ViewId } from '../src/core/ViewId';
import { lookOf } from './art/pictures';
import { pictureNames } from './names';

const featureFile = 'world/<area>/<feature>/index.ts';

/** Patterns of log lines about missing resources, texts and screens, and functions that say how to add them. */
const advice: readonly (readonly [line: RegExp, how: (name: string, number: string) => string])[] = [
  [/资源不存在[：:](\w+_png)/, howToDraw],
  [/特效表没有\[(\w+)\]/, (effect) => `describe it in ${featureFile}: effects: { ${effect}: { look: … } }`],
  [/语言表没有\[(\D+)(\d+)\]/, (group, number) => `add it in ${featureFile}: texts: { ${group}: { ${number}: '…' } }`],
  [/语言表没有\[(\w+)\]/, (name) => `add it in src/<area>/<feature>/index.ts: register({ words: { ${name}: '…' } })`],
  [/^data\.txt, \w+: is missing/, () => `add the rows of its tables in ${featureFile}: tables: { … }`],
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
    const prefix = name.replace(/[^_]*_png$/, '');
    return `the code builds this name from parts; add the last part in ${featureFile}: parts: { ${prefix}: ['…'] }`;
  }
  try {
    lookOf(name);
    return 'the picture was added after the sample world had started: restart the sample world';
  } catch (error) {
    return (error as Error).message;
  }
}

/** Matches log lines about lost connections and failed downloads. The client tries these again by itself. */
export const RETRIED_ERRORS = /^(?:【错误：】 )?(?:加载失败|socket )/;

/** Adds advice to a log line of the client if it reports something that the sample world lacks. */
export function advise(line: string): string {
  for (const [pattern, how] of advice) {
    const match = pattern.exec(line);
    if (match) return `${line} (${how(match[1], match[2])})`;
  }
  return line;
}
