// Installs the project's packages when they are missing or older than the lock file. Runs before anything is installed.
import { execFileSync } from 'node:child_process';
import { statSync, utimesSync } from 'node:fs';

const root = new URL('..', import.meta.url);
// npm writes this file last.
const installed = new URL('node_modules/.package-lock.json', root);
const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (time(installed) < time(new URL('package-lock.json', root))) {
  const how = time(installed) ? 'install' : 'ci';
  console.log(`npm ${how} …`);
  execFileSync('npm', [how, '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit' });
  utimesSync(installed, new Date(), new Date());
}
