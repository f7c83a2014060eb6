import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { openModules } from './tools/openModules.ts';

/**
 * Unit tests run in a few processes that are reused. Files that import `src/testing/play` belong to the project "play" and
 * share one loaded client. All others load their modules again, as `vi.mock` requires.
 */
const PLAYS = / from '(?:.*\/testing|\.)\/play'/;
const files = ['src', 'world', 'tools'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `${folder}/${file.replaceAll('\\', '/')}`),
);
const playing = files.filter((file) => {
  const text = readFileSync(file, 'utf8');
  return PLAYS.test(text) && !text.includes('vi.mock(');
});

// Use a time zone without daylight saving time, in which every day has 24 hours. Applies to all test processes and browsers.
process.env.TZ = 'UTC';

/** Timeout in milliseconds, long enough for a busy machine. */
const PATIENCE = 600_000;
const patience = { testTimeout: PATIENCE, hookTimeout: PATIENCE, expect: { poll: { timeout: PATIENCE / 5 } } };

/** Reuses the processes for several test files. */
const few = { ...patience, isolate: false };

export default defineConfig({
  test: {
    // Do not use all cores, because each process loads the client again. Keep this setting here: inside a project,
    // `--maxWorkers` would not override it.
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
          // The cache would hide the reason if the set-up fails.
          experimental: { fsModuleCache: false },
        },
      },
    ],
  },
});
