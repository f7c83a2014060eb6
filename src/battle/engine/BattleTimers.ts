/** A callback that runs once or repeatedly. */
export interface BattleTimer {
  /** Battle time of the next call in milliseconds. */
  nextTime: number;
  readonly interval: number;
  /** Number of calls left; 0 or less for an endless timer. */
  callsLeft: number;
  readonly run: () => void;
  stop(): void;
}

/** Timers that run in battle time, not in real time. */
export class BattleTimers {
  private now = 0;
  private list: BattleTimer[] = [];

  /**
   * Calls `run` every `ms` milliseconds, or in each step if `ms` is 0. Stops after `times` calls. If `times` is 0, it
   * never stops.
   */
  add(ms: number, run: () => void, times = 1): BattleTimer {
    const timer: BattleTimer = {
      nextTime: this.now + ms,
      interval: ms,
      callsLeft: times,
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
      while (timer.nextTime <= now && this.list.includes(timer)) {
        timer.nextTime = timer.interval > 0 ? timer.nextTime + timer.interval : now + 1;
        if (timer.callsLeft > 0 && --timer.callsLeft === 0) timer.stop();
        timer.run();
      }
    }
  }

  clear(): void {
    this.list = [];
  }
}
