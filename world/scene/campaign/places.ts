/**
 * The points of a page, from the left to its boss: a road between the icons of the home screen and the trees of the
 * battle ground. Whoever may have a reward in a bubble (2, 5, 6, 10, 14 and 15) has room for it.
 */
const WAY: readonly (readonly [x: number, y: number])[] = [
  [56, 298],
  [90, 306],
  [124, 299],
  [158, 307],
  [192, 300],
  [262, 306],
  [296, 298],
  [330, 306],
  [364, 298],
  [398, 306],
  [432, 299],
  [466, 307],
  [500, 300],
  [534, 306],
  [604, 312],
];
const BOTH_ENDS = WAY[0][0] + WAY[WAY.length - 1][0];
/** Every second page goes the other way round. */
export function placeOf(page: number, index: number): string {
  const [x, y] = WAY[index];
  return [page % 2 ? x : BOTH_ENDS - x, y].join();
}
