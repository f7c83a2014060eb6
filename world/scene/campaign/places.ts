/**
 * The points of a page, from the lower left to its boss: the way goes up the hills in a bend. Above it and to its right the
 * home screen has its icons.
 */
const WAY: readonly (readonly [x: number, y: number])[] = [
  [50, 288],
  [113, 296],
  [176, 286],
  [239, 295],
  [302, 286],
  [365, 295],
  [428, 286],
  [491, 295],
  [554, 290],
  [590, 270],
  [532, 250],
  [462, 258],
  [388, 248],
  [310, 258],
  [220, 254],
];
/** Every second page goes the other way round. */
export function placeOf(page: number, index: number): string {
  const [x, y] = WAY[index];
  return [page % 2 ? x : 640 - x, y].join();
}
