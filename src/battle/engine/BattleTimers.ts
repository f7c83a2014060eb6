/** A callback that runs once or repeatedly. */
export interface BattleTimer {
  /** Battle time of the next call in milliseconds. */
  at: number;
  readonly every: number;
  /** Number of calls left; 0 or less for an endless timer. */
  left: number;
  readonly run: () => void;
  stop(): void;
}

/** Timers that count battle time, so they do not depend on the playback speed. */
export class BattleTimers {
  private now = 0;
  private list: BattleTimer[] = [];

  /** Calls `run` every `ms` milliseconds, `times` times in all. If `ms` is 0, it runs in each step. */
  add(ms: number, run: () => void, times = 1): BattleTimer {
    const timer: BattleTimer = {
      at: this.now + ms,
      every: ms,
      left: times,
      run,
      stop: () => {
        this.list = this.list.filter((t) => t !== timer);
      },
    };
    this.list = [...this.list, timer];
    return timer;
  }

  /** Runs all calls that are due at this battle time, in the order in which the timers were added. */
  advance(now: number): void {
    this.now = now;
    const { list } = this;
    for (const timer of list) {
      while (timer.at <= now && this.list.includes(timer)) {
        timer.at = timer.every > 0 ? timer.at + timer.every : now + 1;
        if (timer.left > 0 && --timer.left === 0) timer.stop();
        timer.run();
      }
    }
  }

  clear(): void {
    this.list = [];
  }
}
