// Runs `npm test`: the scripts of package.json listed in ROWS. Those in one row run in parallel. Stops after the first row that
// fails.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';

const ROWS = [['types', 'lint', 'unit'], ['browser']];

// Cache of transformed modules, one file per version of a module. Delete old entries; those still needed are created again.
const CACHE = '.cache/vitest';
const DAY = 24 * 60 * 60 * 1000;
for (const name of existsSync(CACHE) ? readdirSync(CACHE) : []) {
  const file = join(CACHE, name);
  if (Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0) > DAY) rmSync(file, { force: true });
}

// Check for the browser now, because the last step needs it several minutes later.
const browser = spawnSync(process.execPath, ['--import', 'tsx', 'tools/browser.ts'], { stdio: 'inherit' });
if (browser.status) process.exit(1);

const started = performance.now();
const counts = { passed: 0, failed: 0 };

/** Runs a step, prints its duration and, if it failed, its output. Resolves to true if it passed. */
function run(step) {
  const begun = performance.now();
  const child = spawn('npm', ['run', '--silent', step], { env: { ...process.env, NO_COLOR: '1', FORCE_COLOR: '0' } });
  let said = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      said += text;
    });
  }
  return new Promise((done) => {
    child.on('close', (code) => {
      const passed = code === 0;
      for (const kind of ['passed', 'failed']) {
        counts[kind] += Number(new RegExp(`^ +Tests .*?(\\d+) ${kind}`, 'm').exec(said)?.[1] ?? 0);
      }
      if (!passed) console.log(`\n${said.trimEnd()}\n`);
      console.log(`${passed ? '✓' : '✗'} ${step} ${seconds(begun)}`);
      done(passed);
    });
  });
}

function seconds(since) {
  return `${((performance.now() - since) / 1000).toFixed(1)} s`;
}

for (const row of ROWS) {
  const results = await Promise.all(row.map(run));
  const failed = row.filter((_, i) => !results[i]);
  if (!failed.length) continue;
  console.log(`\nFailed: ${failed.join(', ')}. Run it alone with: npm run ${failed[0]}`);
  process.exitCode = 1;
  break;
}
console.log(`\n${seconds(started)} in all`);
console.log(`${counts.passed} passed, ${counts.failed} failed`);
