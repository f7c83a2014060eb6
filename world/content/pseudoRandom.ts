/**
 * Returns a pseudo-random number from 0 (inclusive) to 1 (exclusive). It depends on the keys only, so it need not be
 * stored.
 */
export function pseudoRandom(...keys: readonly (number | string)[]): number {
  let hash = 0x811c9dc5;
  const mix = (n: number) => {
    hash = Math.imul(hash ^ n, 0x01000193);
    hash ^= hash >>> 15;
  };
  for (const key of keys) {
    if (typeof key === 'number') {
      mix(key | 0);
      // Player ids have more than 32 bits.
      mix(Math.floor(key / 2 ** 32));
    } else for (let i = 0; i < key.length; i++) mix(key.charCodeAt(i));
  }
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/**
 * Returns the probability of a great prize per draw, if one is guaranteed after `promise` draws without it. Including
 * the guaranteed prizes, a ratio of `share` of all draws wins one.
 *
 * With probability p per draw, a great prize comes on average after (1 − (1 − p)^promise) / p draws.
 */
export function chanceWithGuarantee(share: number, promise: number): number {
  if (!promise) return share;
  let [low, high] = [0, share];
  for (let i = 0; i < 40; i++) {
    const p = (low + high) / 2;
    if (p / (1 - (1 - p) ** promise) < share) low = p;
    else high = p;
  }
  return low;
}
