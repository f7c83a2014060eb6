import { afterAll, afterEach, expect, it, vi } from 'vitest';
import { network } from '../../engine/net';
import { HttpManager } from './HttpManager';

const sent: { url: string; method?: string; type: string; body: unknown }[] = [];
let answer: (url: string) => Promise<Response>;
const { fetch } = network;
network.fetch = (url, { method, headers, body }) => {
  sent.push({ url, method, type: (headers as Record<string, string>)['Content-Type'], body });
  return answer(url);
};
afterEach(() => {
  sent.length = 0;
});
afterAll(() => {
  network.fetch = fetch;
});

it('encodes the parameters as the content type requires', async () => {
  answer = async () => new Response('');
  HttpManager.f_get('/list', 'a=1');
  HttpManager.f_post('/version', 'version=1&b=%20');
  const pairs = [
    ['a', 1],
    ['b', '2'],
  ] as const;
  HttpManager.f_post('/report', pairs, null, null, null, HttpManager.FORM_DATA);
  HttpManager.f_post('/report', [], null, null, null, HttpManager.FORM_DATA);
  const url = 'application/x-www-form-urlencoded';
  expect(sent.slice(0, 2)).toEqual([
    { url: '/list?a=1', method: 'GET', type: url, body: undefined },
    { url: '/version', method: 'POST', type: url, body: 'version=1&b=%20' },
  ]);
  const [, , { type, body }, empty] = sent;
  const boundary = /^multipart\/form-data; boundary=(----WebKitFormBoundary\w{16})$/.exec(type)?.[1];
  const part = (name: string, value: unknown) =>
    `--${boundary}\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`;
  expect(body).toBe(`\r\n${part('a', 1)}${part('b', 2)}--${boundary}--`);
  expect(empty.body).toMatch(/^\r\n------WebKitFormBoundary\w{16}--$/);
  await expect.poll(() => HttpManager.$_requests).toEqual([]);
});

it('unanswered reports do not block the connections that other requests need', async () => {
  vi.useFakeTimers();
  // Like a browser, opens at most six connections at the same time.
  let freeConnections = 6;
  const waiting: (() => void)[] = [];
  const { fetch } = network;
  const closeConnection = () => {
    freeConnections++;
    waiting.shift()?.();
  };
  network.fetch = (url, { signal }) =>
    new Promise((done, failed) => {
      const begin = () => {
        freeConnections--;
        signal?.addEventListener('abort', closeConnection);
        if (url === '/list?') done(new Response('servers'));
      };
      signal?.addEventListener('abort', failed);
      if (freeConnections) begin();
      else waiting.push(begin);
    });
  for (let i = 0; i < 20; i++) HttpManager.f_post('/report', '');
  const list = vi.fn();
  HttpManager.f_get('/list', '', list);
  await vi.advanceTimersByTimeAsync(4000);
  expect(list.mock.calls).toEqual([['servers']]);
  expect(HttpManager.$_requests).toEqual([]);
  expect(freeConnections).toBe(6);
  vi.useRealTimers();
  network.fetch = fetch;
});

it('calls the success or failure callback of each request with its own response', async () => {
  const calls: unknown[] = [];
  answer = async (url) => {
    if (url === '/none') throw new TypeError('no such host');
    return new Response(`answer of ${url}`, { status: url === '/bad' ? 500 : 200 });
  };
  const caller = {
    done(this: unknown, text: string) {
      calls.push([this === caller, text]);
    },
    failed(this: unknown, text: string | null) {
      calls.push([this === caller, 'failed', text]);
    },
  };
  for (const url of ['/a', '/none', '/b', '/bad']) HttpManager.f_post(url, '', caller.done, caller, caller.failed);
  HttpManager.f_post('/none', '', caller.done, caller);
  await expect.poll(() => HttpManager.$_requests).toEqual([]);
  expect(calls).toHaveLength(4);
  expect(calls).toEqual(
    expect.arrayContaining([
      [true, 'answer of /a'],
      [true, 'answer of /b'],
      [true, 'failed', null],
      [true, 'failed', 'answer of /bad'],
    ]),
  );
});
