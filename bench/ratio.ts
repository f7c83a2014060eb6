/** Minimum duration of a sample in milliseconds, so that the resolution of the timer does not matter. */
const MIN_DURATION = 4;
const SAMPLES = 40;

/**
 * Compares the speed of `work` with that of `reference`, the simplest code that does the same. The run fails if `work`
 * takes `limit` times as long or longer. Both alternate and only their best samples count, so the load of the machine
 * does not matter.
 */
export function ratio(name: string, work: () => void, reference: () => void, limit = 3): void {
  const candidates = [work, reference].map((run) => ({
    run,
    times: callsPerSample(run),
    best: Number.POSITIVE_INFINITY,
  }));
  for (let i = 0; i < SAMPLES; i++) {
    for (const candidate of candidates)
      candidate.best = Math.min(candidate.best, time(candidate.run, candidate.times) / candidate.times);
  }
  const [a, b] = candidates.map((candidate) => candidate.best);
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
function callsPerSample(run: () => void): number {
  let times = 1;
  for (let round = 0; round < 3; round++) while (time(run, times) < MIN_DURATION) times *= 2;
  return times;
}
