/** The points of a page, from the lower left to its boss: the way goes up the hills in a bend. */
const WAY: readonly (readonly [x: number, y: number])[] = [
  [70, 246],
  [135, 258],
  [200, 244],
  [265, 256],
  [330, 244],
  [395, 256],
  [460, 244],
  [525, 254],
  [595, 246],
  [650, 208],
  [590, 182],
  [515, 194],
  [435, 182],
  [350, 196],
  [250, 194],
];
/** Every second page goes the other way round. */
export function placeOf(page: number, index: number): string {
  const [x, y] = WAY[index];
  return [page % 2 ? x : 720 - x, y].join();
}
