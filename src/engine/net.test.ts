/*
 * Runs the network classes against a local HTTP and WebSocket server and records the types of the
 * events they raise. `request` and `createSocket` pass events through `note` into the shared list
 * `events`, and `outcome` waits until that list is no longer empty. A test that waits for a second
 * outcome must therefore empty the list first. The test of the restarting timeout replaces `fetch`
 * and the timers instead of using the server.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createCanvas } from '@napi-rs/canvas';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { type EngineEvent, EventType } from './events';
import { HttpRequest, ImageDecoder, network, type Progress, SocketClient, type SocketLike } from './net';

const picture = createCanvas(30, 20);
/**
 * Looks up `setTimeout` at each call, so it follows the fake clock while fake timers are active.
 */
const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/**
 * Answers by path. `/silent` sends nothing at all, while `/stalled` sends one byte and never
 * finishes.
 */
const routes: Record<string, (answer: ServerResponse, ask: IncomingMessage) => unknown> = {
  '/hello': (answer) => answer.end('你好'),
  '/echo': async (answer, ask) => {
    let body = '';
    for await (const part of ask) body += part;
    answer.end(`${ask.method} ${ask.headers['content-type']} ${body}`);
  },
  '/missing': (answer) => answer.writeHead(404).end('nothing here'),
  '/silent': () => {},
  '/stalled': (answer) => answer.write('a'),
  '/slow': async (answer) => {
    answer.writeHead(200, { 'content-length': 5 });
    for (const letter of 'slow!') {
      answer.write(letter);
      await wait(100);
    }
    answer.end();
  },
  '/cut': async (answer) => {
    // Announces 100 bytes but sends 4, so the client can tell that the body is incomplete when the
    // connection breaks.
    answer.writeHead(200, { 'content-length': 100 }).write('half');
    await wait(20);
    answer.destroy();
  },
  '/a.png': (answer) => answer.end(picture.toBuffer('image/png')),
  '/a.jpg': (answer) => answer.end(picture.toBuffer('image/jpeg')),
};
const server = createServer((ask, answer) => routes[ask.url ?? '']?.(answer, ask));
const sockets = new WebSocketServer({ server });
let root = '';

beforeAll(async () => {
  // Port 0 lets the system choose a free port, so `root` is only known once the server is
  // listening.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  root = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  network.openSocket = (url) => new WebSocket(url) as unknown as SocketLike;
});
afterAll(() => {
  sockets.close();
  server.close();
  // `close` alone would wait for open connections, such as those that never got a full answer.
  server.closeAllConnections();
});

const events: string[] = [];
beforeEach(() => {
  events.length = 0;
});
// Runs after failed tests too, so fake timers and mocks can't leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});
const note = (e: EngineEvent) => events.push(e.type);

/**
 * Returns the request opened but not sent, so that a test can still change its headers or response
 * type.
 */
function request(path: string, timeout = 0): HttpRequest {
  const r = new HttpRequest();
  r.timeout = timeout;
  r.on(EventType.COMPLETE, note);
  r.on(EventType.IO_ERROR, note);
  r.open(`http://${root}${path}`);
  return r;
}
const outcome = () => expect.poll(() => events.length, { interval: 5 }).toBeGreaterThan(0);

// An error status keeps its code and text, but a broken connection leaves 0 and null, although the
// server had begun with status 200.
test.each([
  ['/hello', 'complete', 200, '你好'],
  ['/missing', 'ioError', 404, 'nothing here'],
  ['/cut', 'ioError', 0, null],
])('a request for %s ends with the event %s', async (path, end, status, response) => {
  const r = request(path);
  r.send();
  await outcome();
  // Leaves time for a surplus second event, which the exact comparison would then reveal.
  await wait(20);
  expect(events).toEqual([end]);
  expect(r.status).toBe(status);
  expect(r.response).toBe(response);
});

test('setHeader only affects the next request', async () => {
  const r = request('/echo');
  r.setHeader('Content-Type', 'application/x-www-form-urlencoded');
  // The header was set before this call, so `open` must not discard it.
  r.open(r.url, 'POST');
  r.send('a=1');
  await outcome();
  expect(r.response).toBe('POST application/x-www-form-urlencoded a=1');
  // Without this, `outcome` would return at once because of the first event.
  events.length = 0;
  r.open(r.url);
  r.send();
  await outcome();
  expect(r.response).toBe('GET undefined ');
});

test('the timeout starts again when a part of the response arrives', async () => {
  // Must come before the stream is created, because the stream soon starts its first wait.
  vi.useFakeTimers();
  const letters = [...'slow!'];
  const body = new ReadableStream({
    async pull(answer) {
      await wait(100);
      const letter = letters.shift();
      if (letter) answer.enqueue(new TextEncoder().encode(letter));
      else answer.close();
    },
  });
  vi.spyOn(network, 'fetch').mockResolvedValue(new Response(body, { headers: { 'content-length': '5' } }));
  const slow = request('/slow', 110);
  const progress: Progress[] = [];
  slow.on(EventType.PROGRESS, (e: EngineEvent) => progress.push(e.data as Progress));
  slow.responseType = 'bytes';
  slow.send();
  // The letters arrive at 100, 200, 300, 400 and 500 ms, and the stream closes at 600. Each gap is
  // below the limit of 110, but a limit on the whole request would have ended it after the first
  // letter.
  await vi.advanceTimersByTimeAsync(600);
  expect(events).toEqual(['complete']);
  expect(new TextDecoder().decode(slow.response as ArrayBuffer)).toBe('slow!');
  expect(progress.at(0)).toEqual({ loaded: 1, total: 5 });
});

test.each(['/silent', '/stalled'])('a request for %s fails after its timeout', async (path) => {
  request(path, 30).send();
  await outcome();
  expect(events).toEqual(['ioError']);
});

test('an aborted or replaced request raises no more events', async () => {
  const r = request('/slow');
  r.send();
  // The first letter is sent at once and the next after 100 ms, so the request is replaced halfway
  // through its response.
  await wait(50);
  r.open(`http://${root}/hello`);
  r.send();
  await outcome();
  expect(r.response).toBe('你好');
  r.send();
  r.abort();
  await wait(50);
  expect(events).toEqual(['complete']);
});

test('an image decoder raises one event for each image that is not cancelled', async () => {
  const decoder = new ImageDecoder();
  decoder.on(EventType.COMPLETE, note);
  decoder.on(EventType.IO_ERROR, note);
  // A Node buffer may be a view into a larger shared one. Copying it gives an `ArrayBuffer` that
  // holds only the picture.
  const jpg = Uint8Array.from(picture.toBuffer('image/jpeg')).buffer;
  for (const source of [`http://${root}/a.png`, jpg]) {
    decoder.decode(source);
    await outcome();
    expect(decoder.image).toMatchObject({ width: 30, height: 20 });
    events.length = 0;
  }
  decoder.decode(jpg);
  // If the cancelled image still raised its event, "complete" would appear in the list beside the
  // error of the invalid data below.
  decoder.cancel();
  decoder.decode(new TextEncoder().encode('<html>').buffer);
  await outcome();
  await wait(5);
  expect([events, decoder.image]).toEqual([['ioError'], null]);
});

function createSocket(): SocketClient {
  const socket = new SocketClient();
  for (const type of ['open', 'close', EventType.IO_ERROR]) socket.on(type, note);
  return socket;
}

test('a socket sends and receives binary messages until the connection is lost', async () => {
  // Echoes each message, but an empty one makes the server drop the connection without a closing
  // handshake.
  sockets.on('connection', (s) => s.on('message', (data: Buffer) => (data.length ? s.send(data) : s.terminate())));
  const socket = createSocket();
  const got: number[][] = [];
  socket.on('message', (e: EngineEvent) => got.push([...new Uint8Array(e.data as ArrayBuffer)]));

  socket.connect(`ws://${root}`);
  // The connection has only been started here, and sending before it is open must throw.
  expect(() => socket.send(new ArrayBuffer(1))).toThrow();
  await expect.poll(() => socket.connected).toBe(true);
  socket.send(Uint8Array.of(1, 2, 3).buffer);
  await expect.poll(() => got).toEqual([[1, 2, 3]]);
  socket.send(new ArrayBuffer(0));
  await expect.poll(() => events).toEqual(['open', 'close']);
  expect(socket.connected).toBe(false);
});

test('a socket raises no events after it has been closed', async () => {
  const socket = createSocket();
  socket.connect(`ws://${root}`);
  // Closes while the connection is still being set up, so neither its opening nor its failure may
  // be reported afterwards.
  socket.close();
  await wait(20);
  expect(events).toEqual([]);
});
