/** Milliseconds that one sample takes at least, so that the timer's steps do not count. */
const SAMPLE = 4;
const SAMPLES = 40;

/**
 * Times `work` against `bare`, the plainest loop that does the same, and fails the run when it takes `limit` times as
 * long or longer. The two take turns and their best samples count, so that a busy machine does not matter.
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

/** How many calls fill a sample, found on the warm code. */
function enough(run: () => void): number {
  let times = 1;
  for (let warm = 0; warm < 3; warm++) while (time(run, times) < SAMPLE) times *= 2;
  return times;
}
