import { cpSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Rolldown } from 'vite';

const root = fileURLToPath(new URL('..', import.meta.url));
const FONT = 'node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-400-normal.woff2';

/** In the order in which they run; all others belong to the engine. */
const GAME_SCRIPTS = ['theme', 'main'];

/**
 * Builds the client into a folder that any web server can serve: the page and its settings as they are, the scripts,
 * and the manifest by which the page finds them. The resources and the API are the server's matter.
 */
export async function buildClient(outDir = 'dist', entry = 'src/main.ts'): Promise<void> {
  const { output } = (await build({
    root,
    configFile: join(root, 'vite.config.ts'),
    logLevel: 'warn',
    base: './',
    publicDir: false,
    build: {
      outDir,
      emptyOutDir: true,
      // The engine is by far the largest part and changes least.
      chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        input: { main: join(root, entry) },
        output: {
          entryFileNames: 'scripts/game-[hash].js',
          chunkFileNames: 'scripts/[name]-[hash].js',
          codeSplitting: {
            groups: [
              { name: 'engine', test: /node_modules|src\/engine/, priority: 2 },
              { name: 'theme', test: /\/skins\.ts$/, priority: 1 },
            ],
          },
        },
      },
    },
  })) as Rolldown.RolldownOutput;

  const scripts = output.filter((file) => file.type === 'chunk');
  const manifest = {
    initial: scripts.filter((s) => !GAME_SCRIPTS.includes(s.name)).map((s) => s.fileName),
    game: GAME_SCRIPTS.flatMap((name) => scripts.filter((s) => s.name === name)).map((s) => s.fileName),
  };

  const target = resolve(root, outDir);
  writeFileSync(join(target, 'manifest.json'), `${JSON.stringify(manifest, null, 2)}\n`);
  cpSync(join(root, 'index.html'), join(target, 'index.html'));
  cpSync(join(root, 'shell'), join(target, 'shell'), { recursive: true });
  cpSync(join(root, FONT), join(target, 'shell/font.woff2'));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await buildClient(...process.argv.slice(2));
