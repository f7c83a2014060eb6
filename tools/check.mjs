// Runs `npm test`. Each stage is a list of scripts of package.json, which run in parallel. If one of them fails, the
// next stage does not run.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';

const STAGES = [['types', 'lint', 'unit'], ['browser']];

// Cache of compiled modules, with one file for each version of a module. Delete files that are older than a day. Those
// that are still needed are created again.
const CACHE = '.cache/vitest';
const DAY = 24 * 60 * 60 * 1000;
for (const name of existsSync(CACHE) ? readdirSync(CACHE) : []) {
  const file = join(CACHE, name);
  if (Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0) > DAY) rmSync(file, { force: true });
}

// Only the last stage needs the browser. Look for it now, so that a missing browser is reported at once.
const browser = spawnSync(process.execPath, ['--import', 'tsx', 'tools/browser.ts'], { stdio: 'inherit' });
if (browser.status) process.exit(1);

const testStart = performance.now();
const counts = { passed: 0, failed: 0 };

/** Runs a script and prints its duration. If it failed, its output is printed, too. Resolves to true if it passed. */
function run(step) {
  const startTime = performance.now();
  const env = { ...process.env, NO_COLOR: '1', FORCE_COLOR: '0' };
  // Windows finds npm only through a shell.
  const child = spawn(`npm run --silent ${step}`, { env, shell: true });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((done) => {
    child.on('close', (code) => {
      const passed = code === 0;
      for (const kind of ['passed', 'failed']) {
        counts[kind] += Number(new RegExp(`^ +Tests .*?(\\d+) ${kind}`, 'm').exec(output)?.[1] ?? 0);
      }
      if (!passed) console.log(`\n${output.trimEnd()}\n`);
      console.log(`${passed ? '✓' : '✗'} ${step} ${seconds(startTime)}`);
      done(passed);
    });
  });
}

function seconds(since) {
  return `${((performance.now() - since) / 1000).toFixed(1)} s`;
}

for (const stage of STAGES) {
  const results = await Promise.all(stage.map(run));
  const failed = stage.filter((_, i) => !results[i]);
  if (!failed.length) continue;
  console.log(`\nFailed: ${failed.join(', ')}. Run it alone with: npm run ${failed[0]}`);
  process.exitCode = 1;
  break;
}
console.log(`\n${seconds(testStart)} in all`);
console.log(`${counts.passed} passed, ${counts.failed} failed`);
