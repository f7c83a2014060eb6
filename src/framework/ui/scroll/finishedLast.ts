/**
 * Returns a function that sorts a list, with the finished rows last. If a row on the list becomes finished later, it
 * keeps its position, so that the rows do not move while the player is about to tap one.
 */
export function finishedLast<T>(isFinished: (row: T) => boolean): (rows: readonly T[]) => T[] {
  /** For each row: true if the previous sorting put it at the end. */
  const wasLast = new Map<T, boolean>();
  const rank = (row: T): number => {
    const isLast = isFinished(row) && wasLast.get(row) !== false;
    wasLast.set(row, isLast);
    return Number(isLast);
  };
  return (rows) => {
    const ranks = new Map(rows.map((row) => [row, rank(row)]));
    return [...rows].sort((a, b) => (ranks.get(a) ?? 0) - (ranks.get(b) ?? 0));
  };
}
