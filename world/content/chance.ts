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

/**
 * The chance of each draw, where a great prize is promised after so many draws without one: together with the promised
 * ones they are to be as many as `share` says.
 *
 * Of draws that end with the first great prize, and surely with the `promise`th, 1 in (1 − (1 − p)^promise) / p is one.
 */
export function chanceBefore(share: number, promise: number): number {
  if (!promise) return share;
  let [low, high] = [0, share];
  for (let i = 0; i < 40; i++) {
    const p = (low + high) / 2;
    if (p / (1 - (1 - p) ** promise) < share) low = p;
    else high = p;
  }
  return low;
}
