/** A call that is due at a moment of battle time, once or again and again. */
export interface BattleTimer {
  /** The next time, in battle milliseconds. */
  at: number;
  readonly every: number;
  /** Calls left; 0 or less is for ever. */
  left: number;
  readonly run: () => void;
  stop(): void;
}

/** What waits in a battle. It counts battle time, so that the speed at which someone watches changes nothing. */
export class BattleTimers {
  private now = 0;
  private list: BattleTimer[] = [];

  /** Calls the function every so many milliseconds, so many times; with 0 of them in each step. */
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

  /** Runs what is due by that time, in the order in which it was added. */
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
