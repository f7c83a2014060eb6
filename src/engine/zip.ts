import { unzipSync } from 'fflate';

/** Far above what the game ships, and below what takes a phone down. */
const MAX_BYTES = 256 * 1024 * 1024;

/** All files of an archive by their names. Throws when it is broken or unpacks to too much. */
export function readZip(archive: ArrayBuffer): Map<string, Uint8Array> {
  let total = 0;
  const files = unzipSync(new Uint8Array(archive), {
    filter: ({ name, originalSize }) => {
      total += originalSize;
      if (total > MAX_BYTES) throw new Error(`archive unpacks to more than ${MAX_BYTES} bytes at ${name}`);
      return !name.endsWith('/');
    },
  });
  return new Map(Object.entries(files));
}
