/** Whatever goes on because a finger holds a button. */
export const longPresses = new Set<{ f_stopLongClick(): void }>();

/** A "no" ends what is asked for again and again. */
export function endLongPresses(): void {
  for (const press of [...longPresses]) press.f_stopLongClick();
}
