/** Delays before a failed file is requested again, in milliseconds. The delay doubles each time, up to the maximum. */
const FIRST_DELAY = 1000;
const MAX_DELAY = 32_000;

/** Calculates the delays between retries of a failed file. */
export class RetryDelay {
  private ms = FIRST_DELAY;

  next(): number {
    const now = this.ms;
    this.ms = Math.min(2 * now, MAX_DELAY);
    return now;
  }
  reset(): void {
    this.ms = FIRST_DELAY;
  }
}
