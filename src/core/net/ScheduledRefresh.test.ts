import { expect, test } from 'vitest';
import { play } from '../../testing/play';
import { ScheduledRefresh } from './ScheduledRefresh';
import { serverSeconds } from './serverTime';

test('requests the data once for each announced time', async () => {
  const game = await play();
  /** Times of the requests, in seconds since the start of the test. */
  const requests: number[] = [];
  const start = serverSeconds();
  const refresh = new ScheduledRefresh(() => requests.push(serverSeconds() - start));
  for (const announced of [0, 5, 20]) {
    for (let i = 0; i < 15; i++) {
      refresh.checkDue(announced && start + announced);
      game.run(1000);
    }
  }
  expect(requests).toHaveLength(2);
  expect(requests[0]).toBeGreaterThanOrEqual(5);
});
