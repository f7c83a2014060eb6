import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Connect, createServer, type InlineConfig, type Plugin } from 'vite';
import { Resources } from '../world/resources';

// `npm run gallery` serves the pages of this folder from their sources.

const root = fileURLToPath(new URL('..', import.meta.url));
const RESOURCES = '/resource/resource/';
const FIRST_PAGE = '/tests/gallery.html';

/** Puts the sample world's resources where the client expects them. */
function world(): Plugin {
  const serve = async ({ middlewares }: { middlewares: Connect.Server }) => {
    const folder = join(root, '.cache/world');
    mkdirSync(folder, { recursive: true });
    const resources = await Resources.open(folder);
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

/** How Vite builds and serves the pages. */
export const site: InlineConfig = { root, plugins: [world()], optimizeDeps: { entries: ['tests/*.html'] } };

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const server = await createServer(site);
  await server.listen();
  server.printUrls();
}
