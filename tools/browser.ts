import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const PROGRAM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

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
 * Returns the path of the Chromium for browser tests. The environment variable `CHROMIUM` can name it. Otherwise, it is
 * searched for on the PATH. On Debian, it is installed if it is missing and the user is root.
 */
export function findBrowser(): string {
  const configured = process.env.CHROMIUM;
  if (configured && !isProgram(configured))
    throw new Error(`The environment variable CHROMIUM is ${configured}, which is not a program.`);
  const path = configured || browserOnPath();
  if (path) return path;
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
    const installed = browserOnPath();
    if (installed) return installed;
  }
  throw new Error('No Chromium found: install it, or set the environment variable CHROMIUM to its path.');
}

// `npm test` runs this file as a script, to find out early whether there is a browser
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    findBrowser();
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}

function browserOnPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return PROGRAM_NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}
function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
