/**
 * Orders rows so that what is gone comes last, as it was when the list first had them: what goes while the player looks
 * keeps its place, and no other row comes under his finger.
 */
export function finishedLast<T>(isGone: (row: T) => boolean): (rows: readonly T[]) => T[] {
  const seen = new Map<T, boolean>();
  const rank = (row: T): number => {
    const isLast = isGone(row) && seen.get(row) !== false;
    seen.set(row, isLast);
    return Number(isLast);
  };
  return (rows) => {
    const ranks = new Map(rows.map((row) => [row, rank(row)]));
    return [...rows].sort((a, b) => (ranks.get(a) ?? 0) - (ranks.get(b) ?? 0));
  };
}
