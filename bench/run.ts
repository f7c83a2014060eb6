import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

// Runs each benchmark in a process of its own, so that they do not influence each other's optimised code. An argument
// selects the files whose names contain it.
const selectedFiles = readdirSync(import.meta.dirname).filter(
  (name) => name.endsWith('.bench.ts') && name.includes(process.argv[2] ?? ''),
);
for (const name of selectedFiles) {
  const { status } = spawnSync(process.execPath, [...process.execArgv, join(import.meta.dirname, name)], {
    stdio: 'inherit',
  });
  if (status !== 0) process.exitCode = 1;
}
