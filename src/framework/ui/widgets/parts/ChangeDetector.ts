/**
 * Tells whether values have changed since the last call. Use it for drawing that interrupts a tap or restarts an effect:
 *
 *   private readonly drawn = new ChangeDetector();
 *
 *   if (this.drawn.hasChanged([level, state])) this.drawStars();
 */
export class ChangeDetector {
  private last: string | undefined;

  /** Compares the values with those of the last call by their JSON text. Returns true on the first call. */
  hasChanged(values: unknown): boolean {
    const text = JSON.stringify(values);
    const hasChanged = text !== this.last;
    this.last = text;
    return hasChanged;
  }
}
