/**
 * Returns a number from 0 (inclusive) to 1 (exclusive) that looks random. The same keys always give the same number, so
 * it need not be stored.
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

/** Returns an element of a list. `random` is a number from 0 (inclusive) to 1 (exclusive) that selects it. */
export const pick = <T>(list: readonly T[], random: number): T => list[Math.floor(random * list.length)];

/**
 * Returns the chance (0 to 1) of winning a grand prize by luck in a draw. `share` (0 to 1) is the wanted share of draws
 * with a grand prize. The chance is lower than `share`, because unlucky players also get a grand prize: after
 * `guaranteedWithin` draws at the latest. If `guaranteedWithin` is 0, there is no such guarantee.
 *
 * With the chance p, a player needs (1 − (1 − p)^guaranteedWithin) / p draws for a grand prize on average.
 */
export function chanceWithGuarantee(share: number, guaranteedWithin: number): number {
  if (!guaranteedWithin) return share;
  let [low, high] = [0, share];
  for (let i = 0; i < 40; i++) {
    const p = (low + high) / 2;
    if (p / (1 - (1 - p) ** guaranteedWithin) < share) low = p;
    else high = p;
  }
  return low;
}
