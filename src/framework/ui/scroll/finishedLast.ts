/**
 * Sorts finished rows to the end of a list, depending on their state when the list first contained them. Rows that are finished
 * while the player is looking keep their position, so that no other row moves under his finger.
 */
export function finishedLast<T>(isFinished: (row: T) => boolean): (rows: readonly T[]) => T[] {
  const seen = new Map<T, boolean>();
  const rank = (row: T): number => {
    const isLast = isFinished(row) && seen.get(row) !== false;
    seen.set(row, isLast);
    return Number(isLast);
  };
  return (rows) => {
    const ranks = new Map(rows.map((row) => [row, rank(row)]));
    return [...rows].sort((a, b) => (ranks.get(a) ?? 0) - (ranks.get(b) ?? 0));
  };
}
