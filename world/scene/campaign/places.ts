/**
 * Positions of the checkpoints on a page of the map, from left to right. The last one is the boss. The checkpoints form
 * a horizontal path below the icons of the home screen and above the distant trees of the battleground. The checkpoints
 * 2, 5, 6, 10, 14 and 15 can have a bubble with a reward above them. These checkpoints are at least 66 pixels apart,
 * so that the bubbles do not cover each other.
 */
const POSITIONS: readonly (readonly [x: number, y: number])[] = [
  [60, 298],
  [74, 306],
  [98, 299],
  [118, 307],
  [140, 300],
  [206, 306],
  [225, 298],
  [244, 306],
  [263, 298],
  [282, 306],
  [300, 299],
  [319, 307],
  [338, 300],
  [356, 306],
  [446, 291],
];
/**
 * Sum of the x positions of a checkpoint and its mirror image. It places the boss of a mirrored page at 135, where the
 * icons at the left edge do not cover him.
 */
const MIRROR_SUM = POSITIONS[POSITIONS.length - 1][0] + 135;
/** Returns the position of a checkpoint as "x,y". `index` is 0-based. Pages with even numbers are mirrored. */
export function positionOf(page: number, index: number): string {
  const [x, y] = POSITIONS[index];
  return [page % 2 ? x : MIRROR_SUM - x, y].join();
}
