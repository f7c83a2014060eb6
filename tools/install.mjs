// Installs the packages of the project if they are missing or older than the lock file. Must run without any packages and on
// any version of Node.js.
import { execFileSync } from 'node:child_process';
import { readFileSync, statSync, utimesSync } from 'node:fs';

const root = new URL('..', import.meta.url);

// Supported versions, as in package.json: ^20.19.0 || >=24.0.0
const [major, minor] = process.versions.node.split('.').map(Number);
const { engines } = JSON.parse(readFileSync(new URL('package.json', root), 'utf8'));
const ranges = engines.node.split(' || ').map((range) => [range[0] === '>', ...range.match(/\d+/g).map(Number)]);
const fits = ([isOpen, first, least]) => (major === first ? minor >= least : isOpen && major > first);
if (!ranges.some(fits)) {
  const names = ranges.map(([isOpen, first, least]) =>
    isOpen ? `${first} and later` : `${first} (from ${first}.${least})`,
  );
  console.error(`Quorvale needs Node.js ${names.join(', ')}; this is ${process.version}.`);
  process.exit(1);
}

// npm writes this file at the end of an installation.
const installed = new URL('node_modules/.package-lock.json', root);
const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (time(installed) < time(new URL('package-lock.json', root))) {
  const how = time(installed) ? 'install' : 'ci';
  console.log(`npm ${how} …`);
  execFileSync('npm', [how, '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit' });
  utimesSync(installed, new Date(), new Date());
}
