/** Position of a day in the ring around the reward. The first position is in front. */
export type RingPosition = readonly [x: number, y: number];

const RING_OF_SEVEN: readonly RingPosition[] = [
  [289, 545],
  [401, 521],
  [466, 453],
  [428, 384],
  [163, 387],
  [113, 456],
  [167, 522],
];
const RING_OF_SIX: readonly RingPosition[] = [
  [276, 545],
  [406, 500],
  [466, 452],
  [424, 378],
  [157, 379],
  [110, 454],
];
const MIN_POSITIONS = 3;
export const SCALES = [1, 0.85, 0.8, 0.8, 0.7, 0.8, 0.85] as const;
/** Center of the ring, where all days fly when the reward is claimed. */
export const CENTRE: RingPosition = [280, 395];

export const ringOf = (packs: number): readonly RingPosition[] =>
  packs >= RING_OF_SEVEN.length ? RING_OF_SEVEN : RING_OF_SIX.slice(0, Math.max(MIN_POSITIONS, packs));

/** Returns the position of a day in the ring. `counted` days have been bought; the next one is in front. */
export function ringIndex(ring: readonly RingPosition[], day: number, counted: number): number {
  return (((day - counted) % ring.length) + ring.length) % ring.length;
}
