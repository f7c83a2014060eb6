/** Milliseconds until a file that has failed is asked for again: each time twice as many, up to the last. */
const FIRST = 1000;
const LAST = 32_000;

/** How long somebody who still wants a failed file leaves it alone. */
export class RetryWait {
  private ms = FIRST;

  next(): number {
    const now = this.ms;
    this.ms = Math.min(2 * now, LAST);
    return now;
  }
  reset(): void {
    this.ms = FIRST;
  }
}
