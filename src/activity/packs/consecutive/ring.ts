/** Where a day stands in the ring around the reward, and how large. The first place is in front. */
export type Place = readonly [x: number, y: number];

const SEVEN: readonly Place[] = [
  [289, 545],
  [401, 521],
  [466, 453],
  [428, 384],
  [163, 387],
  [113, 456],
  [167, 522],
];
const FEWER: readonly Place[] = [
  [276, 545],
  [406, 500],
  [466, 452],
  [424, 378],
  [157, 379],
  [110, 454],
];
const LEAST = 3;
export const SCALES = [1, 0.85, 0.8, 0.8, 0.7, 0.8, 0.85] as const;
/** Where all of them go when the reward is claimed. */
export const CENTRE: Place = [280, 395];

export const ringOf = (packs: number): readonly Place[] =>
  packs >= SEVEN.length ? SEVEN : FEWER.slice(0, Math.max(LEAST, packs));

/** The place of a day, when so many of them are counted: the first that is not stands in front. */
export function placeIn(ring: readonly Place[], day: number, counted: number): number {
  return (((day - counted) % ring.length) + ring.length) % ring.length;
}
