import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ViewId } from '../src/core/ViewId';

const src = join(import.meta.dirname, '../src');

/** The screens that features bring: each says `id: ViewId.ARENA` in its `index.ts`. */
const built = new Set<number>(
  readdirSync(src, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('index.ts'))
    .flatMap((file) => [...readFileSync(join(src, file), 'utf8').matchAll(/\bid: ViewId\.(\w+)/g)])
    .map(([, name]) => ViewId[name as keyof typeof ViewId]),
);

/** What leads to a screen is announced, and asked for, only once it is there. */
export const isBuilt = (view: number): boolean => built.has(view);
