import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { createCanvas } from '@napi-rs/canvas';
import { afterAll, beforeAll, beforeEach, expect, type Mock, test, vi } from 'vitest';
import { HttpRequest, writeSkeleton } from '../../engine';
import { frames, setUpBasics } from '../fixture';
import { Manager_T } from '../Manager_T';
import type { AnimationLoader_T } from './AnimationLoader_T';
import { BaseLoader_T } from './BaseLoader_T';
import { LoaderManager_T } from './LoaderManager_T';
import type { MapLoader_T } from './MapLoader_T';
import type { MovieClipLoader_T } from './MovieClipLoader_T';
import { LoaderType_T, PathInfo_T } from './PathInfo_T';
import { ResourceGCType_T } from './ResourceGCType_T';
import type { SkeletonLoader_T } from './SkeletonLoader_T';
import type { TextLoader_T } from './TextLoader_T';
import type { TextureLoader_T } from './TextureLoader_T';

/** Answers a request to the test server. */
type Responder = (response: ServerResponse, request: IncomingMessage) => unknown;
/** Responses of the server for a file: always the same, or a list with one per request. */
type File = string | Uint8Array | Responder | readonly (string | Uint8Array | Responder)[];

const files = new Map<string, File>();
/** Requested files, in order. */
let requested: string[] = [];
const server = createServer((request, response) => {
  const url = request.url ?? '';
  const attempt = requested.filter((a) => a === url).length;
  requested.push(url);
  const file = files.get(url) ?? notFound;
  const now = Array.isArray(file) ? (file[attempt] ?? file.at(-1)) : file;
  if (typeof now === 'function') now(response, request);
  else response.end(now);
});

const notFound: Responder = (response) => response.writeHead(404).end('{}');
const silent: Responder = () => {};
const cutOff: Responder = (response) => {
  response.writeHead(200, { 'content-length': 100 }).write('half');
  setTimeout(() => response.destroy(), 10);
};
const delayed =
  (ms: number, content: string | Uint8Array): Responder =>
  (response) =>
    setTimeout(() => response.end(content), ms);

const picture = new Uint8Array(createCanvas(30, 20).toBuffer('image/png'));
const frameMap = JSON.stringify({ frames: { a_png: { x: 0, y: 0, w: 10, h: 10 } } });

let root = '';
let loader: LoaderManager_T;
let trace: Mock;
beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  root = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
});
afterAll(() => {
  server.close();
  server.closeAllConnections();
});
beforeEach(() => {
  requested = [];
  setUpBasics();
  trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  loader = new LoaderManager_T(root, false);
  Manager_T.$_loader = loader;
});

let lastId = 0;
/** Names of the main files for types that need a special one. */
const MAIN_FILES: Partial<Record<LoaderType_T, string>> = {
  [LoaderType_T.$_MAP_DATA]: 'path.txt',
  [LoaderType_T.$_DRAGON]: 'hero_ske.dbbin',
  [LoaderType_T.$_MOVIE_CLIP]: 'glow_mc.json',
};
/** Puts the files of a new resource on the server. */
function put(type: LoaderType_T, ...contents: File[]): PathInfo_T {
  // Use a short timeout only in tests that need one, because this machine may be busy.
  BaseLoader_T.$_reqTimeout = contents.flat().includes(silent) ? 1000 : 60_000;
  const path = PathInfo_T.f_getPath(`${++lastId}/${MAIN_FILES[type] ?? 'file.json'}`, type);
  for (const [i, url] of path.$_urls.entries()) files.set(`/${url.slice(root.length)}`, contents[i]);
  return path;
}

/** Runs frames until the condition is true. */
async function until(condition: () => unknown): Promise<void> {
  for (let i = 0; !condition(); i++) {
    if (i > 20_000) throw new Error('the condition has not become true');
    await wait(1);
    frames(1);
  }
}
/** Waits until the server and the client have finished their current work. */
async function settle(): Promise<void> {
  await wait(50);
  frames(3);
}
const hasGivenUp = (path: PathInfo_T) => !loader.f_getLoaderByPath(path)?.f_canErroReload;
/** Lets this time pass and then releases unused files, as the game does every second. */
function releaseUnusedAfter(ms: number): void {
  frames(1, ms);
  loader.f_checkGc();
}

/** An object that loads a file and has a reference to it until it calls `release`. */
class Caller {
  readonly done = vi.fn();
  readonly failed = vi.fn();
  constructor(
    readonly path: PathInfo_T,
    priority = 0,
    gcType: number = ResourceGCType_T.$_COMMON,
    listensForErrors = false,
  ) {
    loader.f_load(path, this.done, this, gcType, priority, listensForErrors ? this.failed : null, this);
  }
  release(): void {
    loader.f_remove(this.path, this.done, this, this.failed, this);
  }
}

test('every type of resource is built from its files', async () => {
  const grid = new Uint8Array([0, 9, 0, 2, 0, 3, 0, 0, 1, 0, 0, 0]);
  const clip = JSON.stringify({
    mc: { glow: { frames: [{ res: 'a', x: 3, y: 4 }] } },
    res: { a: { x: 0, y: 0, w: 5, h: 5 } },
  });
  const kinds: [LoaderType_T, File[], (l: never) => unknown, unknown][] = [
    [LoaderType_T.$_TEXT, ['你好'], (l: TextLoader_T) => l.$_text, '你好'],
    [LoaderType_T.$_BIN, [grid], (l: { $_bytes: ArrayBuffer }) => l.$_bytes.byteLength, 12],
    [LoaderType_T.$_IMAGE, [picture], (l: MapLoader_T) => l.$_texture?.width, 30],
    [LoaderType_T.$_TEXTURE, [frameMap, picture], (l: TextureLoader_T) => l.f_getTexture('a_png')?.width, 10],
    [LoaderType_T.$_ANI, [clip, picture], (l: AnimationLoader_T) => l.$_sheet?.f_getKeyFrameData(1).$_offY, 4],
    [
      LoaderType_T.$_MAP_DATA,
      [grid, picture],
      ({ $_mapData: m }: MapLoader_T) => [
        m?.f_isEmpty(0, 2),
        m?.f_isEmpty(1, 2),
        m?.f_isEmpty(2, 0),
        m?.f_isEmpty(0, -1),
      ],
      [true, false, false, false],
    ],
    [
      LoaderType_T.$_DRAGON,
      [new Uint8Array(writeSkeleton({ frameRate: 1, bones: [], slots: [], actions: [] })), '{"frames":{}}', picture],
      (l: SkeletonLoader_T) => [l.$_bytes?.byteLength, l.$_json, l.$_texture?.height],
      [12, { frames: {} }, 20],
    ],
    [LoaderType_T.$_MOVIE_CLIP, [clip, picture], (l: MovieClipLoader_T) => l.$_data?.build('glow')?.numChildren, 1],
  ];
  const callers = kinds.map(([type, contents]) => new Caller(put(type, ...contents)));
  await until(() => callers.every((h) => h.done.mock.calls.length));
  for (const [i, [, , result, expected]] of kinds.entries()) {
    expect(result(callers[i].done.mock.calls[0][0] as never)).toEqual(expected);
  }
});

test('binary data without a reference are released after the callbacks', async () => {
  const [read, kept] = [1, 2].map(() => put(LoaderType_T.$_BIN, 'data'));
  const caller = new Caller(read);
  caller.done.mockImplementation(() => caller.release());
  new Caller(kept);
  await until(() => caller.done.mock.calls.length && loader.f_hasComplete(kept));
  expect([loader.f_has(read), loader.f_has(kept)]).toEqual([false, true]);
});

test('the timeout is longer for a retry and on a slow connection', async () => {
  const timeouts: number[] = [];
  const { send } = HttpRequest.prototype;
  vi.spyOn(HttpRequest.prototype, 'send').mockImplementation(function (this: HttpRequest, ...body) {
    timeouts.push(this.timeout / BaseLoader_T.$_reqTimeout);
    send.apply(this, body);
  });
  const load = async (...file: File[]) => {
    const caller = new Caller(put(LoaderType_T.$_TEXT, file as File));
    await until(() => caller.done.mock.calls.length);
    return timeouts.splice(0);
  };
  expect(await load(silent, 'retried')).toEqual([1, 2]);
  loader.noteSlowness(1.5);
  expect(await load('slow')).toEqual([3]);
  for (let i = 0; i < 20; i++) loader.noteSlowness(0);
  expect(await load('quick')).toEqual([1]);
});

test.each([
  ['a.json', 'res/a.json'],
  ['res/a.json', 'res/a.json'],
  ['b.json', 'res/5f.json'],
  ['res/b.json', 'res/5f.json'],
  ['constructor', 'res/constructor'],
])('the URL of %s is %s if b.json has the hashed name 5f.json', (path, url) => {
  expect(new LoaderManager_T('res/', true, { 'b.json': '5f.json' }).f_rootToURL(path)).toBe(url);
});

test.each<[string, LoaderType_T, File[], number]>([
  ['responds with an error', LoaderType_T.$_TEXT, [[notFound, 'ok']], 2],
  ['stops responding', LoaderType_T.$_TEXT, [[silent, 'ok']], 2],
  ['sends a truncated file', LoaderType_T.$_TEXTURE, [[cutOff, frameMap], picture], 3],
  ['sends invalid JSON', LoaderType_T.$_TEXTURE, [[frameMap.slice(9), 'null', frameMap], picture], 5],
  ['sends a truncated picture', LoaderType_T.$_TEXTURE, [frameMap, [picture.slice(0, 12), picture]], 3],
])('a request is repeated if the server %s', async (_, type, contents, requests) => {
  const caller = new Caller(put(type, ...contents));
  await until(() => caller.done.mock.calls.length);
  await settle();
  expect([caller.done.mock.calls.length, requested.length]).toEqual([1, requests]);
});

test('with an error callback, a file that never arrives is requested four times', async () => {
  const path = put(LoaderType_T.$_TEXT, notFound);
  const patient = new Caller(path);
  const caller = new Caller(path, 0, ResourceGCType_T.$_COMMON, true);
  await until(() => caller.failed.mock.calls.length);
  await settle();
  frames(40);
  await settle();
  expect(caller.failed.mock.calls).toHaveLength(1);
  expect(requested).toHaveLength(4);
  expect(patient.done.mock.calls).toHaveLength(0);
  expect(trace.mock.calls.filter((c) => c[1] === `加载失败:${path.$_urls[0]}`)).toHaveLength(4);
});

test.each([
  ['a missing file', notFound, true],
  ['an invalid file', 'no picture', true],
  ['a lost connection', cutOff, false],
])('an error callback can tell whether the server has answered: %s', async (_, file, isAnswered) => {
  const caller = new Caller(put(LoaderType_T.$_TEXTURE, frameMap, file), 0, ResourceGCType_T.$_COMMON, true);
  await until(() => caller.failed.mock.calls.length);
  expect(caller.failed.mock.calls[0][0]).toMatchObject({ $_isAnswered: isAnswered });
});

test('without an error callback, missing files are requested again after a second', async () => {
  const path = put(LoaderType_T.$_TEXTURE, [frameMap, silent], [notFound, notFound, notFound, notFound, picture]);
  const caller = new Caller(path);
  await until(() => requested.length === 5);
  await settle();
  frames(20);
  expect(requested).toHaveLength(5);
  await until(() => caller.done.mock.calls.length);
  expect([caller.done.mock.calls.length, loader.$_curLoaderList]).toEqual([1, []]);
});

test('a file that could not be loaded is requested again for the next caller', async () => {
  const path = put(LoaderType_T.$_TEXT, [...Array(8).fill(notFound), 'back']);
  const old = new Caller(path);
  await until(() => hasGivenUp(path));
  const caller = new Caller(path);
  await until(() => caller.done.mock.calls.length);
  expect([old.done.mock.calls.length, requested.length]).toEqual([0, 9]);
  old.release();
  releaseUnusedAfter(20_000);
  expect(loader.f_has(path)).toBe(true);
  caller.release();
  releaseUnusedAfter(20_000);
  expect(loader.f_has(path)).toBe(false);
});

test('a caller that cancels while waiting for a retry is not called', async () => {
  const path = put(LoaderType_T.$_TEXT, [...Array(4).fill(notFound), 'back']);
  const first = new Caller(path, 0, ResourceGCType_T.$_COMMON, true);
  await until(() => first.failed.mock.calls.length);
  const [cancelled, waiting] = [new Caller(path), new Caller(path)];
  cancelled.release();
  await until(() => waiting.done.mock.calls.length);
  expect(cancelled.done).not.toHaveBeenCalled();
  expect(loader.f_getLoaderByPath(path)?.$_count).toBe(1);
});

test('a caller that has requested a file twice cancels both requests with one call, also after failed attempts', async () => {
  const path = put(LoaderType_T.$_TEXT, [...Array(4).fill(notFound), 'back']);
  const [cancelled, waiting] = [new Caller(path), new Caller(path)];
  await until(() => loader.f_getLoaderByPath(path)?.$_reloadCound === 1);
  loader.f_load(path, cancelled.done, cancelled);
  cancelled.release();
  await until(() => waiting.done.mock.calls.length);
  expect([cancelled.done.mock.calls.length, loader.f_getLoaderByPath(path)?.$_count]).toEqual([0, 1]);
});

test('four requests run in parallel, those with the highest priority first', async () => {
  const started = vi.spyOn(loader, 'f_addLoadThread');
  const sheets = [1, 2, 3].map(() => put(LoaderType_T.$_TEXTURE, delayed(20, frameMap), delayed(20, picture)));
  const texts = [1, 2, 3, 4].map(() => put(LoaderType_T.$_TEXT, delayed(20, 'x')));
  for (const path of sheets) new Caller(path, 9);
  // A sheet needs two requests.
  expect(loader.$_curLoaderList).toEqual([...sheets[0].$_urls, ...sheets[1].$_urls]);
  const callers = [5, 8, 6, 7].map((priority, i) => new Caller(texts[i], priority));
  await until(() => callers.every((h) => h.done.mock.calls.length));
  const order = [...sheets, texts[1], texts[3], texts[2], texts[0]];
  expect(started.mock.calls.flat()).toEqual(order.flatMap((path) => path.$_urls));
});

test('files that were loaded before do not wait for a free connection', async () => {
  const known = put(LoaderType_T.$_TEXT, 'x');
  const before = new Caller(known);
  await until(() => before.done.mock.calls.length);
  before.release();
  releaseUnusedAfter(10_000);
  for (let i = 0; i < 4; i++) new Caller(put(LoaderType_T.$_TEXT, delayed(200, 'x')), 9);
  const again = new Caller(known);
  await until(() => again.done.mock.calls.length);
  expect(loader.$_curLoaderList).toHaveLength(4);
  await until(() => !loader.$_curLoaderList.length);
});

test('a resource is kept while it is referenced, and for its idle time afterwards', async () => {
  const path = put(LoaderType_T.$_TEXTURE, frameMap, picture);
  const [a, b] = [new Caller(path), new Caller(path, 0, ResourceGCType_T.$_MAP)];
  await until(() => a.done.mock.calls.length);
  // If the file is already loaded, the callback runs immediately.
  const c = new Caller(path);
  expect(c.done).toHaveBeenCalledOnce();
  const texture = (c.done.mock.calls[0][0] as TextureLoader_T).f_getTexture('a_png');
  a.release();
  b.release();
  releaseUnusedAfter(200_000);
  expect([loader.f_has(path), texture?.freed]).toEqual([true, false]);
  c.release();
  releaseUnusedAfter(9_900);
  expect(loader.f_has(path)).toBe(true);
  releaseUnusedAfter(100);
  expect(loader.f_has(path)).toBe(false);
  expect(texture?.freed).toBe(true);
  expect(loader.f_hasComplete(path)).toBe(true);
});

test('a caller that cancels during loading is not called and has no reference', async () => {
  const path = put(LoaderType_T.$_TEXT, delayed(30, 'x'));
  const [cancelled, waiting] = [new Caller(path), new Caller(path)];
  loader.f_load(path, cancelled.done, cancelled);
  cancelled.release();
  await until(() => waiting.done.mock.calls.length);
  expect([cancelled.done.mock.calls.length, loader.f_getLoaderByPath(path)?.$_count]).toEqual([0, 1]);
});

test('f_remove2 removes the callback of a caller but keeps its reference', async () => {
  const path = put(LoaderType_T.$_TEXT, 'x');
  const caller = new Caller(path);
  loader.f_remove2(path, caller.done, caller);
  await until(() => loader.f_hasComplete(path));
  loader.f_remove2(path, caller.done, caller);
  releaseUnusedAfter(20_000);
  expect([caller.done.mock.calls.length, loader.f_has(path)]).toEqual([0, true]);
  loader.f_makeCount(path.$_key, false);
  releaseUnusedAfter(10_000);
  expect(loader.f_has(path)).toBe(false);
});

test('two requests with the same callback cause one call and two references', async () => {
  const path = put(LoaderType_T.$_TEXT, 'x');
  const caller = new Caller(path);
  loader.f_load(path, caller.done, caller);
  // A request without a callback adds no reference to a file that is already loading.
  loader.f_load(path);
  await until(() => caller.done.mock.calls.length);
  expect([caller.done.mock.calls.length, loader.f_getLoaderByPath(path)?.$_count]).toEqual([1, 2]);
});

test('a callback may throw an error or remove other callbacks', async () => {
  vi.spyOn(console, 'error').mockReturnValueOnce();
  const path = put(LoaderType_T.$_TEXT, delayed(10, 'x'));
  const [late, early, faulty] = [new Caller(path), new Caller(path), new Caller(path)];
  faulty.done.mockImplementation(() => {
    throw new Error('broken');
  });
  early.done.mockImplementation(() => {
    for (const h of [late, early, faulty]) h.release();
    releaseUnusedAfter(20_000);
  });
  await until(() => early.done.mock.calls.length);
  expect([late.done.mock.calls.length, loader.f_has(path)]).toEqual([0, true]);
  loader.f_checkGc();
  expect(loader.f_has(path)).toBe(false);
});

test('a batch ends when every file has loaded or failed', async () => {
  const paths = [
    put(LoaderType_T.$_TEXT, 'x'),
    put(LoaderType_T.$_TEXT, notFound),
    put(LoaderType_T.$_TEXT, delayed(30, 'abc')),
  ];
  const [all, one, failed] = [vi.fn(), vi.fn(), vi.fn()];
  const batch = loader.f_loadBatch(paths, ResourceGCType_T.$_COMMON, 0, all, null, one, null, failed, null);
  expect(batch.f_persent).toEqual([0, 3 * 1048576]);
  await until(() => all.mock.calls.length);
  expect([all, one, failed].map((f) => f.mock.calls.length)).toEqual([1, 2, 1]);
  expect(batch.f_persent).toBeNull();
  releaseUnusedAfter(10_000);
  expect(paths.map((p) => loader.f_has(p))).toEqual([false, false, false]);
});
