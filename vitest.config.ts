import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { openModules } from './tools/openModules.ts';

/** Test files that play share one loaded client, so that a further one costs next to nothing. */
const PLAYS = / from '(?:.*\/testing|\.)\/play'/;
const files = ['src', 'world', 'tools'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `${folder}/${file}`),
);
const playing = files.filter((file) => PLAYS.test(readFileSync(file, 'utf8')));

export default defineConfig({
  test: {
    isolate: false,
    // Each process loads the client once more.
    maxWorkers: '50%',
    // Only a test that hangs ends by it, however busy the machine is.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    experimental: { fsModuleCache: true, fsModuleCachePath: '.cache/vitest' },
    projects: [
      {
        extends: true,
        test: { name: 'unit', include: files, exclude: playing, setupFiles: 'src/testing/unit.setup.ts' },
      },
      {
        extends: true,
        plugins: [openModules()],
        test: { name: 'play', include: playing, setupFiles: 'src/testing/play.setup.ts' },
      },
      {
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/setup.ts',
          testTimeout: 60_000,
          hookTimeout: 120_000,
          fileParallelism: false,
        },
      },
    ],
  },
});
