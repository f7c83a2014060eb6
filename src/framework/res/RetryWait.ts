/** Delays before a failed file is requested again, in milliseconds. The delay doubles each time, up to the maximum. */
const FIRST = 1000;
const LAST = 32_000;

/** Calculates the delays between retries of a failed file. */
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
