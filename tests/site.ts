import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Connect, createServer, type InlineConfig, type Plugin, preview } from 'vite';
import { isMain } from '../tools/isMain';
import { Resources } from '../world/resources';

// Vite configuration for the pages of this folder. `npm run gallery` serves them from their sources.

const root = fileURLToPath(new URL('..', import.meta.url));
const RESOURCES = '/resource/resource/';
const FIRST_PAGE = '/tests/gallery.html';

/** Serves the resources of the sample world under the URLs that the client uses. */
function world(): Plugin {
  const serve = async ({ middlewares }: { middlewares: Connect.Server }) => {
    const resources = await Resources.open();
    middlewares.use(async (request, response, next) => {
      const { pathname } = new URL(request.url ?? '', 'http://localhost');
      if (pathname === '/') response.writeHead(302, { location: FIRST_PAGE }).end();
      else if (pathname.startsWith(RESOURCES)) {
        const resource = await resources.get(pathname.slice(RESOURCES.length));
        response.writeHead(resource ? 200 : 404, { 'content-type': resource?.type }).end(resource?.body);
      } else next();
    });
  };
  return { name: 'world', configureServer: serve, configurePreviewServer: serve };
}

const site: InlineConfig = { root, plugins: [world()] };

/** Builds pages like a release and serves them until `close` is called. */
export async function servePages(input: string[]): Promise<{ address: string; close(): Promise<void> }> {
  const outDir = mkdtempSync(join(tmpdir(), 'site-'));
  await build({ ...site, logLevel: 'warn', build: { outDir, emptyOutDir: true, rolldownOptions: { input } } });
  const server = await preview({ ...site, build: { outDir }, preview: { host: '127.0.0.1', port: 0 } });
  return {
    address: server.resolvedUrls?.local[0] ?? '',
    async close() {
      await server.close();
      rmSync(outDir, { recursive: true });
    },
  };
}

if (isMain(import.meta.url)) {
  const server = await createServer({ ...site, optimizeDeps: { entries: ['tests/*.html'] } });
  await server.listen();
  server.printUrls();
}
