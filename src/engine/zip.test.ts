import { zipSync } from 'fflate';
import { expect, test } from 'vitest';
import { readZip } from './zip';

function archive(files: Record<string, Uint8Array>): ArrayBuffer {
  return zipSync(files).slice().buffer;
}

test('returns all files of an archive by path, and ignores empty folders', () => {
  const data = new TextEncoder().encode('你好'.repeat(100));
  const files = readZip(archive({ 'data.txt': data, 'empty/': new Uint8Array(), 'a/b.json': Uint8Array.of(1) }));
  expect([...files]).toEqual([
    ['data.txt', data],
    ['a/b.json', Uint8Array.of(1)],
  ]);
});

test('throws if the archive is damaged or too large', () => {
  const good = archive({ 'data.txt': new Uint8Array(1_000_000) });
  expect(() => readZip(good.slice(0, 200))).toThrow();
  expect(() => readZip(new ArrayBuffer(0))).toThrow();

  const bytes = zipSync({ 'a.bin': new Uint8Array(10) }, { level: 0 }).slice();
  const view = new DataView(bytes.buffer);
  // Overwrites the unpacked size in the archive's central directory.
  const directory = view.getUint32(bytes.length - 6, true);
  view.setUint32(directory + 24, 300_000_000, true);
  expect(() => readZip(bytes.buffer)).toThrow('more than');
});
