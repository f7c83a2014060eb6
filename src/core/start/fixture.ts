import { vi } from 'vitest';
import { clock, network } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';

export type Answer = string | Uint8Array | null;

/** For tests: the files of the server by their path, and the paths that were requested. */
export const server = {
  root: 'http://game/',
  files: {} as Record<string, Answer>,
  requested: [] as string[],
};

/**
 * Replaces the network with `server` and gives it the files that a client needs to start. Time only passes when `run`
 * is called.
 */
export function setUpServer(): void {
  server.files = { 'default.res.json': '{"resources":[]}', 'data.txt': emptyData() };
  server.requested = [];
  network.fetch = async (url) => {
    const path = url.slice(server.root.length).split('?')[0];
    server.requested.push(path);
    const file = server.files[path];
    return file ? new Response(file as BodyInit) : new Response('', { status: 404 });
  };
  clock.now = () => now;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
}

/** A data file with one empty section. */
export function emptyData(): Uint8Array {
  const b = new ByteArrayExtend_T();
  b.writeByte(1);
  b.writeUTF('language_data');
  b.writeInt(1);
  b.writeByte(0);
  return new Uint8Array(b.f_buffer as ArrayBuffer);
}

/** Time of the clock, in milliseconds. */
let now = 0;

/** Lets this many milliseconds pass. Meanwhile, responses of the server arrive. */
export async function run(ms: number): Promise<void> {
  for (const end = now + ms; now < end; ) {
    now += 50;
    vi.advanceTimersByTime(50);
    await new Promise((done) => setImmediate(done));
    clock.tick();
  }
}
