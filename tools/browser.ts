import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { isMain } from './isMain';

const CHROMIUM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** Chrome and Edge on Windows, and Chrome on macOS, which are not on the PATH. */
const INSTALLED_BROWSERS = [
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
  'C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
];

/** Debian's packages for the test in WebKit, the browser of every iPhone, and a program of each. */
const WEBKIT_PACKAGES = {
  'webkit2gtk-driver': 'WebKitWebDriver',
  xvfb: 'xvfb-run',
  xauth: 'xauth',
  dbus: 'dbus-run-session',
};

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
 * searched for on the PATH and in `INSTALLED_BROWSERS`. On Debian, it is installed if it is missing and the user is
 * root.
 */
export function findBrowser(): string {
  const configured = process.env.CHROMIUM;
  if (configured && !isProgram(configured))
    throw new Error(`The environment variable CHROMIUM is ${configured}, which is not a program.`);
  const path = configured || findProgram(...CHROMIUM_NAMES) || INSTALLED_BROWSERS.find(isProgram);
  if (path) return path;
  install('Chromium', ['chromium']);
  const installed = findProgram(...CHROMIUM_NAMES);
  if (installed) return installed;
  throw new Error('No Chromium found: install it, or set the environment variable CHROMIUM to its path.');
}

/** Returns the Debian packages that the test in WebKit lacks. The test runs only if this list is empty. */
export function missingWebKitPackages(): string[] {
  return Object.entries(WEBKIT_PACKAGES).flatMap(([name, program]) => (findProgram(program) ? [] : [name]));
}

// `npm test` runs this file as a script, to install the browsers and to find out early whether Chromium is missing.
if (isMain(import.meta.url)) {
  try {
    findBrowser();
    if (missingWebKitPackages().length) install('WebKit', missingWebKitPackages());
    const missing = missingWebKitPackages();
    if (missing.length)
      console.log(`Leaving out the test in WebKit. It needs Debian's packages ${missing.join(', ')}.`);
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}

/** Installs packages on Debian if the user is root. Elsewhere, it does nothing. */
function install(browser: string, packages: readonly string[]): void {
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) return;
  console.log(`Installing ${browser} for the browser tests …`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const apt = (...args: string[]) => execFileSync('apt-get', ['-qq', ...args], { env, stdio: 'inherit' });
  try {
    apt('update');
    apt('install', '-y', '--no-install-recommends', ...packages);
  } catch {
    // The package manager has already printed the reason.
  }
}

function findProgram(...names: string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}
function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
