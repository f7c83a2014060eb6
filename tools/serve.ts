import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createServer as createVite } from 'vite';
import { advise, PASSING } from '../world/advice';
import { FONT_FILE } from '../world/art/canvas';
import { Undescribed } from '../world/art/words';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { ClientFault } from '../world/server/Session';
import { folderClient, openSite, type Site } from '../world/site';
import { buildClient } from './build';

const root = fileURLToPath(new URL('..', import.meta.url));
const CLIENT = 'dist';
const BUILD_SETTINGS = ['vite.config.ts', 'tsconfig.json', 'tools/build.ts'];

/**
 * Nothing comes late: a browser asks for a few files at a time, and behind thousands of sources the pictures would wait until
 * they count as lost.
 */
const LIVE = { initial: [], game: ['/src/main.ts', '/src/game.ts'] };

type Served = Pick<Site, 'client' | 'middleware'>;

/** When something below these places last changed. */
function changed(...places: string[]): number {
  return Math.max(
    ...places.flatMap((place) => {
      const path = join(root, place);
      const below = statSync(path).isDirectory() ? readdirSync(path, { recursive: true, encoding: 'utf8' }) : [];
      return [path, ...below.map((name) => join(path, name))].map((file) => statSync(file).mtimeMs);
    }),
  );
}

async function builtClient(): Promise<Served> {
  const built = join(root, CLIENT, 'manifest.json');
  const sources = changed('src', 'shell', 'index.html', 'package-lock.json', ...BUILD_SETTINGS);
  if (!existsSync(built) || statSync(built).mtimeMs < sources) {
    console.log('Building the client …');
    await buildClient(CLIENT);
  }
  return { client: folderClient(join(root, CLIENT)) };
}

/** Vite turns the sources into scripts as the page asks for them. */
async function liveClient(): Promise<Served> {
  const vite = await createVite({
    root,
    appType: 'custom',
    server: { middlewareMode: true, hmr: false, ws: false, fs: { allow: ['src', 'node_modules'] } },
    optimizeDeps: { entries: LIVE.game.map((path) => path.slice(1)) },
  });
  const shell = folderClient(join(root, 'shell'));
  return {
    client: (path) => {
      if (path === '') return readFileSync(join(root, 'index.html'));
      if (path === 'manifest.json') return Buffer.from(JSON.stringify(LIVE));
      if (path === 'shell/font.woff2') return readFileSync(FONT_FILE);
      return path.startsWith('shell/') ? shell(path.slice(6)) : undefined;
    },
    middleware: vite.middlewares,
  };
}

/** Builds and draws what is missing, and opens the game with its world on a port. */
export async function serve(port: number): Promise<void> {
  const resources = await Resources.open(undefined, (sheets) =>
    console.log(`Drawing the sample world's pictures (${sheets} sheets; all of them take a minute, once) …`),
  );
  const game = new GameServer({ file: join(resources.folder, 'roles.json') });
  const told = new Set<string>();
  const onPageError = (line: string) => {
    const text = advise(line.replace(/^\[[\d:.]+\]/, ''));
    if (!told.has(text) && !PASSING.test(text)) console.error(text);
    told.add(text);
  };
  // What a client does wrong is told in a line; anything else is a fault of this world, whose place matters.
  game.onFault = (fault) =>
    console.error(fault instanceof ClientFault || fault instanceof Undescribed ? String(fault) : fault);
  const served = await (process.argv.includes('--dev') ? liveClient() : builtClient());
  const server = await openSite({ resources, game, onPageError, ...served }, port);
  const address = server.address();
  console.log(`\nQuorvale is at http://localhost:${typeof address === 'object' ? address?.port : port}/`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => {
      game.close();
      process.exit();
    });
  }
}
