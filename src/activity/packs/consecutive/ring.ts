/** Position of a picture in the ring around the reward. The first position is in front. */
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
/** Scale of the picture at each position. */
export const SCALES = [1, 0.85, 0.8, 0.8, 0.7, 0.8, 0.85] as const;
/** Centre of the ring. When the reward is claimed, all pictures fly there. */
export const CENTRE: RingPosition = [280, 395];

/** Returns the positions in the ring for a number of packs. Each day has one pack. */
export const ringOf = (packs: number): readonly RingPosition[] =>
  packs >= RING_OF_SEVEN.length ? RING_OF_SEVEN : RING_OF_SIX.slice(0, Math.max(MIN_POSITIONS, packs));

/**
 * Returns the index in `ring` of a picture's position. `picture` is 0-based. `boughtPacks` is `f_counted` of the model.
 * The picture for the next pack is in front.
 */
export function ringIndex(ring: readonly RingPosition[], picture: number, boughtPacks: number): number {
  return (((picture - boughtPacks) % ring.length) + ring.length) % ring.length;
}
