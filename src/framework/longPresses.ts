/** All buttons that the player is holding down and that repeat their action. */
export const longPresses = new Set<{ f_stopLongClick(): void }>();

/** Stops all held buttons. */
export function endLongPresses(): void {
  for (const press of [...longPresses]) press.f_stopLongClick();
}
