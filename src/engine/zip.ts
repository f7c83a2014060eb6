import { unzipSync } from 'fflate';

/** Maximum unpacked size. Larger than any archive of the game, but small enough for the memory of a phone. */
const MAX_BYTES = 256 * 1024 * 1024;

/** Returns all files of an archive by name. Throws if it is damaged or unpacks to more than `MAX_BYTES`. */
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
