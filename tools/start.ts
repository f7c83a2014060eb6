import { once } from 'node:events';
import { createServer } from 'node:net';

/*
 * npm start             builds what is missing and serves the game with its sample world
 * npm start -- --dev    serves the client's sources as they are, without building them
 *
 * PORT chooses the port.
 */

const DEFAULT_PORT = 8080;

function portOf(setting: string | undefined): number {
  const port = Number(setting || DEFAULT_PORT);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) throw new Error(`PORT is no port: "${setting}"`);
  return port;
}

/** Fails now rather than after minutes of drawing and building. */
async function tryPort(port: number): Promise<void> {
  const server = createServer().listen(port, '127.0.0.1');
  await once(server, 'listening');
  server.close();
  await once(server, 'close');
}

async function start(): Promise<void> {
  const port = portOf(process.env.PORT);
  await tryPort(port);
  // The first time it is a minute's work to read all sources.
  console.log('Opening the sample world …');
  const { serve } = await import('./serve');
  await serve(port);
}

/** What the user can do something about is told in a sentence; a slip in the code with its place. */
function reason(error: NodeJS.ErrnoException & { port?: number }): string | undefined {
  const { code, path, port = DEFAULT_PORT, message, stack } = error;
  if (code === 'EADDRINUSE') return `Port ${port} is in use. Choose another one: PORT=${port + 1} npm start`;
  if (code === 'ENOENT') return `${path} is missing.`;
  return error instanceof TypeError || error instanceof ReferenceError ? stack : message;
}

start().catch((error) => {
  console.error(reason(error));
  process.exit(1);
});
