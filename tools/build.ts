import { execFileSync } from 'node:child_process';
import { cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { type BuildOptions, build, type Rolldown } from 'vite';
import { copyFolder } from './copyFolder';
import { isMain } from './isMain';

const root = fileURLToPath(new URL('..', import.meta.url));
const FONT = 'node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-400-normal.woff2';

/** Matches the path of a file in a package and captures the folder of the package. */
const PACKAGE = /^(.*\/node_modules\/(?:@[^/]+\/)?[^/]+)\//;

/**
 * Scripts of the game, in the order in which they run. All others belong to the engine. The login screen does not need
 * `late`.
 */
const GAME_SCRIPTS = ['core', 'main', 'late'];

/**
 * Builds the client into a folder that any web server can serve: the page, its settings, the scripts, a manifest that
 * lists them, and the licences of all packages. Resources and the API are not included. `options` replace the settings of
 * a release.
 */
export async function buildClient(outDir = 'dist', entry = 'src/main.ts', options: BuildOptions = {}): Promise<void> {
  const { output } = (await build({
    root,
    configFile: join(root, 'vite.config.ts'),
    logLevel: 'warn',
    base: './',
    publicDir: false,
    build: {
      outDir,
      emptyOutDir: true,
      ...options,
      // Turn off the warning about large scripts.
      chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        input: { main: join(root, entry), late: join(root, 'src/game.ts') },
        output: {
          entryFileNames: 'scripts/game-[hash].js',
          chunkFileNames: 'scripts/[name]-[hash].js',
          codeSplitting: {
            groups: [
              // The engine is a separate script, because it is large and rarely changes. Browsers can cache it.
              { name: 'engine', test: /node_modules|src\/engine/, priority: 2 },
              { name: 'core', minShareCount: 2 },
            ],
          },
        },
      },
    },
  })) as Rolldown.RolldownOutput;

  const scripts = output.filter((file) => file.type === 'chunk');
  const named = (name: string) => scripts.filter((s) => s.name === name).map((s) => s.fileName);
  const manifest = {
    initial: scripts.filter((s) => !GAME_SCRIPTS.includes(s.name)).map((s) => s.fileName),
    game: GAME_SCRIPTS.flatMap(named),
    late: named('late'),
    commit: currentCommit(),
  };

  const target = resolve(root, outDir);
  writeFileSync(join(target, 'manifest.json'), `${JSON.stringify(manifest, null, 2)}\n`);
  cpSync(join(root, 'index.html'), join(target, 'index.html'));
  copyFolder(join(root, 'shell'), join(target, 'shell'));
  cpSync(join(root, FONT), join(target, 'shell/font.woff2'));
  const version = join(target, 'shell/version.js');
  const now = new Date().toISOString().replace(/\D/g, '').slice(0, 14);
  writeFileSync(version, readFileSync(version, 'utf8').replace(/\d{14}/, now));
  const packages = scripts.flatMap(({ moduleIds }) => moduleIds.flatMap((id) => PACKAGE.exec(id)?.[1] ?? []));
  writeFileSync(join(target, 'licenses.txt'), licenses([...packages, dirname(dirname(FONT))]));
}

/** Returns the short hash of the commit in the project's folder, with "-dirty" if files have changed since. */
function currentCommit(): string | undefined {
  try {
    const args = ['describe', '--always', '--dirty', '--exclude=*'];
    return execFileSync('git', args, { cwd: root, encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
  } catch {
    // Git is not installed, or the sources are not in a repository.
    return undefined;
  }
}

/** Collects the licence texts of the packages. */
function licenses(packages: readonly string[]): string {
  const texts = [...new Set(packages)].sort().map((path) => {
    const folder = resolve(root, path);
    const { name, version, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
    const file = readdirSync(folder).find((one) => /^licen[cs]e/i.test(one));
    return `${name} ${version}\n\n${file ? readFileSync(join(folder, file), 'utf8').trim() : license}\n`;
  });
  return texts.join(`\n${'-'.repeat(80)}\n\n`);
}

/** Returns the compressed size in bytes of the scripts that a built client loads before its login screen. */
export function bytesBeforeLogin(folder: string): number {
  const { initial, game, late } = JSON.parse(readFileSync(join(folder, 'manifest.json'), 'utf8'));
  const first: string[] = [...initial, ...game].filter((path) => !late.includes(path));
  return first.reduce((sum, path) => sum + gzipSync(readFileSync(join(folder, path))).length, 0);
}
/** A test fails if the scripts become larger, because players would wait longer for the login screen. */
export const MAX_BYTES_BEFORE_LOGIN = 400_000;

if (isMain(import.meta.url)) {
  const [outDir, entry] = process.argv.slice(2);
  await buildClient(outDir, entry);
  if (!outDir) console.log('The client is in the folder dist. docs/release.md says how to release it.');
}
