import { existsSync, realpathSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/**
 * Returns true if Node.js was started with the module that has this URL. If the project's folder is opened through a link
 * on Windows, `process.argv` contains the link, but the URL contains the real path.
 */
export function isMain(url: string): boolean {
  const script = process.argv[1] ?? '';
  return existsSync(script) && realpathSync(script) === fileURLToPath(url);
}
