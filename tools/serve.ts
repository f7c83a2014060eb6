import { existsSync, readdirSync, statSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { stripVTControlCharacters } from 'node:util';
import { advise, RETRIED_ERRORS } from '../world/advice';
import { MissingDescription } from '../world/art/words';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { ClientFault } from '../world/server/Session';
import { type Client, folderClient, openSite } from '../world/site';
import { buildClient } from './build';

const root = fileURLToPath(new URL('..', import.meta.url));
const CLIENT = 'dist';
const DEVELOPMENT_CLIENT = '.cache/client';
const BUILD_SETTINGS = ['vite.config.ts', 'tsconfig.json', 'tools/build.ts'];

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

async function builtClient(): Promise<Client> {
  const built = join(root, CLIENT, 'manifest.json');
  const sources = lastChange('src', 'shell', 'index.html', 'package-lock.json', ...BUILD_SETTINGS);
  if (!existsSync(built) || statSync(built).mtimeMs < sources) {
    console.log('Building the client …');
    await buildClient(CLIENT);
  }
  return folderClient(join(root, CLIENT));
}

/** Builds the client again whenever the page is opened after a change. If this fails, the page shows the reason. */
function developmentClient(): Client {
  const build = () =>
    buildClient(DEVELOPMENT_CLIENT, undefined, { minify: false, sourcemap: true }).then(
      () => folderClient(join(root, DEVELOPMENT_CLIENT)),
      errorPage,
    );
  let builtAt = Date.now();
  let client = build();
  return async (path) => {
    if (path === '' && lastChange('src', 'shell', 'index.html') > builtAt) {
      builtAt = Date.now();
      // Both builds write to the same folder.
      client = client.then(build);
    }
    return (await client)(path);
  };
}
/** Prints the reason why the build has failed, and returns a client that consists of a page with this reason. */
function errorPage(error: Error): Client {
  const reason = stripVTControlCharacters(error.message);
  console.error(reason);
  const text = reason.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const page = Buffer.from(`<!doctype html><title>The build has failed</title><pre>${text}</pre>`);
  return (path) => (path === '' ? page : undefined);
}

/** Returns the addresses of this machine in its networks. */
const networkAddresses = (): string[] =>
  Object.values(networkInterfaces()).flatMap((addresses = []) =>
    addresses.filter(({ family, internal }) => family === 'IPv4' && !internal).map(({ address }) => address),
  );

/**
 * After you have renamed saved fields, raise the number, so that the server does not read data that it no longer
 * understands.
 */
const SAVED_ROLES = 'roles-2.json';

/** Builds and draws everything that is missing, then serves the game with its sample world. */
export async function serve(port: number, host: string): Promise<void> {
  const resources = await Resources.open(undefined, (sheets) =>
    console.log(`Drawing the sample world's pictures (${sheets} sheets). The first time, this takes about a minute …`),
  );
  // With the default seed, the first draws after each start would bring the same heroes.
  const game = new GameServer({ file: join(resources.folder, SAVED_ROLES), seed: Date.now() });
  const printed = new Set<string>();
  const onPageError = (line: string) => {
    const text = advise(line.replace(/^\[[\d:.]+\]/, ''));
    if (!printed.has(text) && !RETRIED_ERRORS.test(text)) console.error(text);
    printed.add(text);
  };
  // Print errors caused by the client in one line, but errors of the server with their stack.
  game.onFault = (fault) =>
    console.error(fault instanceof ClientFault || fault instanceof MissingDescription ? String(fault) : fault);
  const isDevelopment = process.argv.includes('--dev');
  const client = isDevelopment ? developmentClient() : await builtClient();
  const server = await openSite({ client, resources, game, onPageError, isDevelopment }, port, host);
  const { port: actualPort } = server.address() as AddressInfo;
  const hosts = ['localhost', ...(host === '0.0.0.0' ? networkAddresses() : [])];
  console.log(`\nQuorvale is at ${hosts.map((name) => `http://${name}:${actualPort}/`).join(' and ')}`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => {
      game.close();
      process.exit();
    });
  }
}
