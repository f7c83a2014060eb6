import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** Arguments for starting the browser in tests and benchmarks. */
export const browserArgs = [
  '--disable-quic',
  '--no-first-run',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--autoplay-policy=no-user-gesture-required',
  // Emulates a graphics card where there is none.
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
];

/**
 * Returns the path of the Chromium for browser tests: the environment variable `CHROMIUM`, else the one in the PATH. As
 * root on Debian, it
 * is installed if it is missing.
 */
export function findBrowser(): string {
  const set = process.env.CHROMIUM;
  if (set && !isProgram(set)) throw new Error(`The environment variable CHROMIUM is ${set}, which is not a program.`);
  const found = set || onPath();
  if (found) return found;
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    console.log('Installing Chromium for the browser tests …');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    const apt = (...args: string[]) => execFileSync('apt-get', ['-qq', ...args], { env, stdio: 'inherit' });
    try {
      apt('update');
      apt('install', '-y', '--no-install-recommends', 'chromium');
    } catch {
      // The package manager has already printed the reason.
    }
    const installed = onPath();
    if (installed) return installed;
  }
  throw new Error('No Chromium found: install it, or set the environment variable CHROMIUM to its path.');
}

// When run as a script: check for the browser before a long run needs it.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    findBrowser();
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}

function onPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}
function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
