import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createServer as createVite } from 'vite';
import { advise, RETRIED_ERRORS } from '../world/advice';
import { FONT_FILE } from '../world/art/canvas';
import { MissingDescription } from '../world/art/words';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { ClientFault } from '../world/server/Session';
import { folderClient, openSite, type Site } from '../world/site';
import { buildClient } from './build';

const root = fileURLToPath(new URL('..', import.meta.url));
const CLIENT = 'dist';
const BUILD_SETTINGS = ['vite.config.ts', 'tsconfig.json', 'tools/build.ts'];

/**
 * Manifest for development. All scripts are loaded before the login screen opens.
 *
 * A built client loads most scripts while the login screen is open. This does not work with the sources, because they
 * are thousands of files and the browser requests only a few files at a time. The pictures of the login screen would
 * have to wait for the sources, and would time out.
 */
const DEVELOPMENT_MANIFEST = { initial: [], game: ['/src/main.ts', '/src/game.ts'] };

type ServedClient = Pick<Site, 'client' | 'middleware'>;

/** Returns the time of the latest change in these files and folders. */
function lastChange(...places: string[]): number {
  return Math.max(
    ...places.flatMap((place) => {
      const path = join(root, place);
      const below = statSync(path).isDirectory() ? readdirSync(path, { recursive: true, encoding: 'utf8' }) : [];
      return [path, ...below.map((name) => join(path, name))].map((file) => statSync(file).mtimeMs);
    }),
  );
}

async function builtClient(): Promise<ServedClient> {
  const built = join(root, CLIENT, 'manifest.json');
  const sources = lastChange('src', 'shell', 'index.html', 'package-lock.json', ...BUILD_SETTINGS);
  if (!existsSync(built) || statSync(built).mtimeMs < sources) {
    console.log('Building the client …');
    await buildClient(CLIENT);
  }
  return { client: folderClient(join(root, CLIENT)) };
}

/** Serves the sources with Vite, which compiles them on request. */
async function developmentClient(): Promise<ServedClient> {
  const vite = await createVite({
    root,
    appType: 'custom',
    server: { middlewareMode: true, hmr: false, ws: false, fs: { allow: ['src', 'node_modules'] } },
    optimizeDeps: { entries: DEVELOPMENT_MANIFEST.game.map((path) => path.slice(1)) },
  });
  const shell = folderClient(join(root, 'shell'));
  return {
    client: (path) => {
      if (path === '') return readFileSync(join(root, 'index.html'));
      if (path === 'manifest.json') return Buffer.from(JSON.stringify(DEVELOPMENT_MANIFEST));
      if (path === 'shell/font.woff2') return readFileSync(FONT_FILE);
      return path.startsWith('shell/') ? shell(path.slice(6)) : undefined;
    },
    middleware: vite.middlewares,
  };
}

/**
 * After you have renamed saved fields, raise the number, so that the server does not read data that it no longer
 * understands.
 */
const SAVED_ROLES = 'roles-2.json';

/** Builds and draws everything that is missing, then serves the game with its sample world. */
export async function serve(port: number): Promise<void> {
  const resources = await Resources.open(undefined, (sheets) =>
    console.log(`Drawing the sample world's pictures (${sheets} sheets). The first time, this takes about a minute …`),
  );
  const game = new GameServer({ file: join(resources.folder, SAVED_ROLES) });
  const printed = new Set<string>();
  const onPageError = (line: string) => {
    const text = advise(line.replace(/^\[[\d:.]+\]/, ''));
    if (!printed.has(text) && !RETRIED_ERRORS.test(text)) console.error(text);
    printed.add(text);
  };
  // Print errors caused by the client in one line, but errors of the server with their stack.
  game.onFault = (fault) =>
    console.error(fault instanceof ClientFault || fault instanceof MissingDescription ? String(fault) : fault);
  const client = await (process.argv.includes('--dev') ? developmentClient() : builtClient());
  const server = await openSite({ resources, game, onPageError, ...client }, port);
  const address = server.address();
  console.log(`\nQuorvale is at http://localhost:${typeof address === 'object' ? address?.port : port}/`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => {
      game.close();
      process.exit();
    });
  }
}
