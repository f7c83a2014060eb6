import { once } from 'node:events';
import { createServer } from 'node:net';

/**
 *   npm start             builds what is missing and serves the game with its sample world
 *   npm start -- --dev    builds the client again whenever the page is opened after a change
 *   npm start -- --host   also accepts other devices, such as phones in the same network
 *
 * Set the environment variable PORT to change the port.
 */

const DEFAULT_PORT = 8080;
const HOST = process.argv.includes('--host') ? '0.0.0.0' : '127.0.0.1';

function portOf(setting: string | undefined): number {
  const port = Number(setting || DEFAULT_PORT);
  if (!Number.isInteger(port) || port < 0 || port > 65_535)
    throw new Error(`The environment variable PORT is not a valid port: "${setting}"`);
  return port;
}

/** Throws an error if the port is in use. Without this check, the user would learn it after minutes of building. */
async function tryPort(port: number): Promise<void> {
  const server = createServer().listen(port, HOST);
  await once(server, 'listening');
  server.close();
  await once(server, 'close');
}

async function start(): Promise<void> {
  const port = portOf(process.env.PORT);
  await tryPort(port);
  // Show this message before the server is imported, because the first import can take a minute.
  console.log('Opening the sample world …');
  const { serve } = await import('./serve');
  await serve(port, HOST);
}

/** Returns a short message for errors that the user can fix, and the stack for programming errors. */
function reason(error: NodeJS.ErrnoException & { port?: number }): string | undefined {
  const { code, path, port = DEFAULT_PORT, message, stack } = error;
  if (code === 'EADDRINUSE') return `Port ${port} is in use. Set the environment variable PORT to another one.`;
  if (code === 'ENOENT') return `${path} is missing.`;
  return error instanceof TypeError || error instanceof ReferenceError ? stack : message;
}

start().catch((error) => {
  console.error(reason(error));
  process.exit(1);
});
