/** Minimum duration of a sample in milliseconds, so that the resolution of the timer does not matter. */
const SAMPLE = 4;
const SAMPLES = 40;

/**
 * Compares `work` with `bare`, the simplest loop that does the same. The run fails if `work` takes `limit` times as long or
 * longer. Both alternate and only their best samples count, so the load of the machine does not matter.
 */
export function ratio(name: string, work: () => void, bare: () => void, limit = 3): void {
  const sides = [work, bare].map((run) => ({ run, times: enough(run), best: Number.POSITIVE_INFINITY }));
  for (let i = 0; i < SAMPLES; i++) {
    for (const s of sides) s.best = Math.min(s.best, time(s.run, s.times) / s.times);
  }
  const [a, b] = sides.map((s) => s.best);
  const failed = !(a / b < limit);
  if (failed) process.exitCode = 1;
  const micros = (ms: number) => `${(ms * 1000).toFixed(1)} µs`;
  console.log(`${failed ? '✗' : '✓'} ${name}: ${(a / b).toFixed(2)} (${micros(a)} : ${micros(b)}, limit ${limit})`);
}

function time(run: () => void, times: number): number {
  const start = performance.now();
  for (let i = 0; i < times; i++) run();
  return performance.now() - start;
}

/** Returns the number of calls that fill a sample, determined after warming up. */
function enough(run: () => void): number {
  let times = 1;
  for (let warm = 0; warm < 3; warm++) while (time(run, times) < SAMPLE) times *= 2;
  return times;
}
