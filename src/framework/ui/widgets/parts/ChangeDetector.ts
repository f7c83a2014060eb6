/**
 * Tells whether values have changed since the last call. Some draw functions interrupt a tap or restart an effect. With
 * this class, a view only calls them when necessary:
 *
 *   private readonly starValues = new ChangeDetector();
 *
 *   if (this.starValues.hasChanged([level, state])) this.drawStars();
 */
export class ChangeDetector {
  private lastText: string | undefined;

  /** Compares the values with those of the last call by their JSON text. Returns true on the first call. */
  hasChanged(values: unknown): boolean {
    const text = JSON.stringify(values);
    const hasChanged = text !== this.lastText;
    this.lastText = text;
    return hasChanged;
  }
}
