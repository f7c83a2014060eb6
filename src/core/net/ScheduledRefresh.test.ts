import { expect, test } from 'vitest';
import { stage } from '../../engine';
import { play } from '../../testing/play';
import { TimeLabel } from '../ui/timeLabel';
import { ScheduledRefresh } from './ScheduledRefresh';
import { serverSeconds } from './serverTime';

test('repeats the request at growing intervals until the server announces a later time', async () => {
  const game = await play();
  /** Times of the requests, in seconds since the start of the test. */
  const requests: number[] = [];
  const start = serverSeconds();
  const refresh = new ScheduledRefresh(() => requests.push(serverSeconds() - start));
  let announced = 0;
  const wait = (seconds: number) => {
    for (let i = 0; i < seconds; i++) {
      refresh.checkDue(announced);
      game.run(1000);
    }
  };
  wait(3);
  expect(requests).toEqual([]);
  announced = start + 5;
  wait(120);
  expect(requests.length).toBeGreaterThan(2);
  expect(requests.length).toBeLessThan(6);
  expect(requests[0]).toBeGreaterThanOrEqual(5);
  requests.length = 0;
  announced = serverSeconds() + 10;
  wait(15);
  expect(requests).toHaveLength(1);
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
