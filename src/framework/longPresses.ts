/** All buttons that the player is holding down and that repeat their action. */
export const longPresses = new Set<{ f_stopLongClick(): void }>();

/**
 * Stops all held buttons. Called when the server refuses a request. Otherwise a held button would repeat the request many
 * times a second, and the player would see as many messages.
 */
export function endLongPresses(): void {
  for (const press of [...longPresses]) press.f_stopLongClick();
}
