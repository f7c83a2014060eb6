import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { openModules } from './tools/openModules.ts';

/*
 * Unit tests run in a few processes that stay. A file that imports `src/testing/play` belongs to the project "play": all
 * such files use one loaded client. Any other loads its modules anew, as `vi.mock` needs it.
 */
const PLAYS = / from '(?:.*\/testing|\.)\/play'/;
const files = ['src', 'world', 'tools'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `${folder}/${file}`),
);
const playing = files.filter((file) => {
  const text = readFileSync(file, 'utf8');
  return PLAYS.test(text) && !text.includes('vi.mock(');
});

// Where clocks are changed, some days have 23 hours. Browsers and all processes of the tests take it from here.
process.env.TZ = 'UTC';

/** Ends only a test that hangs, however busy the machine is. */
const PATIENCE = 600_000;
const patience = { testTimeout: PATIENCE, hookTimeout: PATIENCE, expect: { poll: { timeout: PATIENCE / 5 } } };

/** Few processes, which stay. */
const few = { ...patience, isolate: false };

export default defineConfig({
  test: {
    // Each process loads the client once more. Stands here alone: what a project has of its own, no `--maxWorkers` changes.
    maxWorkers: '75%',
    experimental: { fsModuleCache: true, fsModuleCachePath: '.cache/vitest' },
    projects: [
      {
        test: { ...few, name: 'unit', include: files, exclude: playing, setupFiles: 'src/testing/unit.setup.ts' },
      },
      {
        plugins: [openModules()],
        test: { ...few, name: 'play', include: playing, setupFiles: 'src/testing/play.setup.ts' },
      },
      {
        test: {
          ...patience,
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/setup.ts',
          // It would hide why the set-up has failed.
          experimental: { fsModuleCache: false },
        },
      },
    ],
  },
});
