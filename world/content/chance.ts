/** From 0 up to 1, always the same for the same keys: for what is computed and never stored. */
export function chance(...keys: readonly (number | string)[]): number {
  let hash = 0x811c9dc5;
  const mix = (n: number) => {
    hash = Math.imul(hash ^ n, 0x01000193);
    hash ^= hash >>> 15;
  };
  for (const key of keys) {
    if (typeof key === 'number') {
      mix(key | 0);
      // Ids of players have more than 32 bits.
      mix(Math.floor(key / 2 ** 32));
    } else for (let i = 0; i < key.length; i++) mix(key.charCodeAt(i));
  }
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}
