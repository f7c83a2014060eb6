/** The points of a page, from the lower left to its boss: the way goes up the hills in a bend. */
const WAY: readonly (readonly [x: number, y: number])[] = [
  [80, 330],
  [150, 345],
  [220, 325],
  [290, 345],
  [360, 325],
  [430, 345],
  [500, 325],
  [575, 330],
  [640, 290],
  [610, 235],
  [535, 225],
  [455, 240],
  [375, 220],
  [295, 235],
  [195, 215],
];
/** Every second page goes the other way round. */
export function placeOf(page: number, index: number): string {
  const [x, y] = WAY[index];
  return [page % 2 ? x : 720 - x, y].join();
}
