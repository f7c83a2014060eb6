import { cpSync } from 'node:fs';

/**
 * Copies a folder. On Windows, some versions of Node.js crash in `cpSync` if the path contains letters such as é or 中,
 * unless there is a filter.
 */
export const copyFolder = (from: string, to: string): void => cpSync(from, to, { recursive: true, filter: () => true });
