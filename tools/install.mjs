// Installs the packages of the project if they are missing or older than the lock file. This script must run on any
// version of Node.js and without any packages.
import { execSync } from 'node:child_process';
import { readFileSync, statSync, utimesSync } from 'node:fs';

const root = new URL('..', import.meta.url);

// package.json lists the supported versions, such as "^20.19.0 || >=24.0.0"
const [major, minor] = process.versions.node.split('.').map(Number);
const { engines } = JSON.parse(readFileSync(new URL('package.json', root), 'utf8'));
const ranges = engines.node.split(' || ').map((range) => [range[0] === '>', ...range.match(/\d+/g).map(Number)]);
const isSupported = ([allowsLater, majorNeeded, minorNeeded]) =>
  major === majorNeeded ? minor >= minorNeeded : allowsLater && major > majorNeeded;
if (!ranges.some(isSupported)) {
  const names = ranges.map(([allowsLater, majorNeeded, minorNeeded]) =>
    allowsLater ? `${majorNeeded} and later` : `${majorNeeded} (from ${majorNeeded}.${minorNeeded})`,
  );
  console.error(`Quorvale needs Node.js ${names.join(', ')}; this is ${process.version}.`);
  process.exit(1);
}

// npm writes this file at the end of an installation.
const installed = new URL('node_modules/.package-lock.json', root);
const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (time(installed) < time(new URL('package-lock.json', root))) {
  const command = time(installed) ? 'install' : 'ci';
  console.log(`npm ${command} …`);
  execSync(`npm ${command} --no-save --no-audit --no-fund --loglevel=error`, { cwd: root, stdio: 'inherit' });
  utimesSync(installed, new Date(), new Date());
}
