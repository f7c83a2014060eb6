import { expect, test } from 'vitest';
import { stage } from '../../engine';
import { play } from '../../testing/play';
import { TimeLabel } from '../ui/timeLabel';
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

test('a countdown label reports its end once', async () => {
  const game = await play();
  const label = stage.addChild(new TimeLabel());
  const ended: string[] = [];
  const countTo = (seconds: number, name: string) => {
    label.whenOver = () => void ended.push(name);
    label.end = serverSeconds() + seconds;
  };
  label.end = serverSeconds() - 10;
  countTo(3, 'first');
  game.run(6000);
  expect(ended).toEqual(['first']);
  countTo(3, 'second');
  label.end = 0;
  game.run(6000);
  expect(ended).toEqual(['first']);
  label.removeFromParent();
});
