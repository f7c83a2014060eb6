import { readdirSync, readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { gzip } from 'node:zlib';
import { answerCall } from './api';
import { offerNames } from './core/payments';
import type { Resources } from './resources';
import type { GameServer } from './server/GameServer';
import { listen } from './server/listen';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.woff2': 'font/woff2',
};
// Paths of the API and the resources, as in the settings of the client
const API = 'api/';
const RESOURCES = 'resource/resource/';
const START_PAGE = 'index.html';
/** Content types that are already compressed. */
const ALREADY_COMPRESSED = /^image|^font/;
/** Shorter responses are not compressed. */
const MIN_COMPRESSED_LENGTH = 1000;
const MAX_BODY_BYTES = 65_536;
const FORM_TYPE = 'application/x-www-form-urlencoded';

/** Folder with scripts whose names contain a hash of their content. */
const SCRIPTS = 'scripts/';
const CACHE_FOREVER = 'max-age=31536000, immutable';

/** Settings that replace those of the operator, so that the page uses this server. */
const SETTINGS = `
Object.assign(Config, {
  isWss: location.protocol === 'https:',
  apiHttpUrl: '${API}',
  apiHttpsUrl: '${API}',
  resourceUrl: '${RESOURCES}',
  platform: 'def',
  packageType: 0,
  traceError: true,
});
`;

/** Path at which the server receives the time zone of the page. */
const ZONE = 'world/zone';
/** Script that sends the server the time zone of the page, so that both have the same calendar days. */
const ZONE_SCRIPT = `navigator.sendBeacon('${ZONE}', Intl.DateTimeFormat().resolvedOptions().timeZone);\n`;

/** Script that handles payments in the page. It needs the names of the offers. */
const PAYMENT_SCRIPT = readFileSync(join(import.meta.dirname, 'host.js'), 'utf8');

/** Path at which the server receives errors of the page. */
const ERRORS = 'world/errors';
/** Script that sends errors of the page to the server. */
const ERROR_SCRIPT = `
{
  const report = (...parts) => void navigator.sendBeacon('${ERRORS}', parts.map((part) => part?.stack ?? part).join(' '));
  for (const kind of ['log', 'error']) {
    const write = console[kind];
    console[kind] = (...parts) => {
      write(...parts);
      if (kind === 'error' || String(parts[0]).includes('【错误：】')) report(...parts);
    };
  }
  addEventListener('error', ({ error, message }) => report(error ?? message));
  addEventListener('unhandledrejection', ({ reason }) => report(reason));
}
`;

/**
 * Settings for the development server. They enable the tester's console (Esc), the other keys of `KeyManager`, and the
 * log lines about screens and fights.
 */
const DEVELOPMENT_SETTINGS = 'Object.assign(Config, { isRelease: false, traceInfo: true, trustSkinTexts: true });\n';

/** Returns a file of the client, or undefined if there is none at this path. */
export type Client = (path: string) => Promise<Uint8Array | undefined> | Uint8Array | undefined;

/** Creates a client from the files that are in a folder now. Other paths, such as `../secret.txt`, return undefined. */
export function folderClient(folder: string): Client {
  const files = new Map(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => {
        const file = join(entry.parentPath, entry.name);
        return [file.slice(join(folder, '/').length).replaceAll('\\', '/'), file];
      }),
  );
  return (path) => {
    const file = files.get(path || START_PAGE);
    return file === undefined ? undefined : readFile(file);
  };
}

interface Site {
  client: Client;
  resources: Resources;
  game: GameServer;
  /** Called with errors of the pages and with missing resources. */
  onPageError?: (line: string) => void;
  /** Whether the client gets `DEVELOPMENT_SETTINGS`. */
  isDevelopment?: boolean;
}

/** Serves everything on one port: the client, its resources, the operator's API and the game server. */
export function openSite(
  { client, resources, game, onPageError, isDevelopment }: Site,
  port: number,
  host = '127.0.0.1',
): Promise<Server> {
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      game.onFault(error);
      send(response, 500);
    });
  });

  /** Scripts that are added to the settings of the client. */
  const addedScripts = [
    SETTINGS,
    ZONE_SCRIPT,
    `globalThis.offerNames = ${JSON.stringify(offerNames())};\n${PAYMENT_SCRIPT}`,
    isDevelopment ? DEVELOPMENT_SETTINGS : '',
    onPageError ? ERROR_SCRIPT : '',
  ].join('');

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = '', headers } = request;
    const address = `http://${headers.host}${request.url}`;
    if (!URL.canParse(address)) {
      send(response, 400);
      return;
    }
    const url = new URL(address);
    const path = url.pathname.slice(1);
    if (path.startsWith(API)) {
      const fields = method === 'POST' ? await form(request) : url.searchParams;
      send(
        response,
        fields ? answerCall(path.slice(API.length), { method, fields, url }, game) : 413,
        'application/json',
      );
    } else if (path === ERRORS && method === 'POST' && onPageError) {
      const text = await bodyOf(request);
      // Remove control characters, which a terminal would interpret.
      onPageError(text?.replace(/(?!\n)\p{Cc}/gu, ' ') ?? '');
      send(response, text === undefined ? 413 : '');
    } else if (path === ZONE && method === 'POST') {
      setTimeZone(await bodyOf(request));
      send(response, '');
    } else if (method !== 'GET' && method !== 'HEAD') {
      send(response, 405);
    } else if (path.startsWith(RESOURCES)) {
      const resource = await resources.get(path.slice(RESOURCES.length));
      if (!resource) onPageError?.(`The sample world has no ${JSON.stringify(path)}`);
      send(response, resource?.body, resource?.type);
    } else {
      const body = await client(path);
      const isSettings = path === 'shell/config.js' && body;
      send(
        response,
        isSettings ? `${Buffer.from(body)}${addedScripts}` : body,
        TYPES[extname(path || START_PAGE)],
        path.startsWith(SCRIPTS) ? CACHE_FOREVER : undefined,
      );
    }
  }

  const sockets = listen(game, { server });
  return new Promise((done, failed) => {
    // The WebSocket server also passes on errors of the HTTP server.
    sockets.once('error', failed);
    server.listen(port, host, () => done(server));
  });
}

/** Sets the time zone to that of the first player, unless `TZ` is set. */
function setTimeZone(zone: string | undefined): void {
  if (process.env.TZ || !zone || !/^[A-Z]/.test(zone)) return;
  try {
    process.env.TZ = new Intl.DateTimeFormat('en', { timeZone: zone }).resolvedOptions().timeZone;
  } catch {
    // Keep the time zone of this machine, because it does not know that of the player.
  }
}

/** Sends a response. A number is an HTTP status without a body, undefined means 404. */
function send(
  response: ServerResponse,
  body: Uint8Array | string | number | undefined,
  type = 'application/octet-stream',
  caching = 'no-cache',
): void {
  if (response.headersSent) return;
  if (body === undefined || typeof body === 'number') {
    response.writeHead(body ?? 404).end();
    return;
  }
  const headers = { 'content-type': type, 'cache-control': caching, 'x-content-type-options': 'nosniff' };
  const isUncompressed = body.length < MIN_COMPRESSED_LENGTH || ALREADY_COMPRESSED.test(type);
  if (isUncompressed || !response.req.headers['accept-encoding']?.includes('gzip'))
    response.writeHead(200, headers).end(body);
  else gzip(body, (_, packed) => response.writeHead(200, { ...headers, 'content-encoding': 'gzip' }).end(packed));
}

/** Returns the body of a request, or undefined if it is too long. */
async function bodyOf(request: IncomingMessage): Promise<string | undefined> {
  const parts: Buffer[] = [];
  let bytes = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    bytes += part.length;
    if (bytes > MAX_BODY_BYTES) return undefined;
    parts.push(part);
  }
  return Buffer.concat(parts).toString();
}
/** Returns the fields of a form, or undefined if the body is too long. */
async function form(request: IncomingMessage): Promise<URLSearchParams | undefined> {
  const body = await bodyOf(request);
  const isForm = (request.headers['content-type'] ?? FORM_TYPE).startsWith(FORM_TYPE);
  return body === undefined ? undefined : new URLSearchParams(isForm ? body : '');
}
