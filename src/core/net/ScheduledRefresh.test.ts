import { expect, test } from 'vitest';
import { stage } from '../../engine';
import { play } from '../../testing/play';
import { TimeLabel } from '../ui/timeLabel';
import { ScheduledRefresh } from './ScheduledRefresh';
import { serverSeconds } from './serverTime';

test('asks once when the time has come, and less and less often while the server names no later time', async () => {
  const game = await play();
  const asked: number[] = [];
  const begun = serverSeconds();
  const due = new ScheduledRefresh(() => asked.push(serverSeconds() - begun));
  let moment = 0;
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds; i++) {
      due.checkDue(moment);
      game.run(1000);
    }
  };
  pass(3);
  expect(asked).toEqual([]);
  moment = begun + 5;
  pass(120);
  expect(asked.length).toBeGreaterThan(2);
  expect(asked.length).toBeLessThan(6);
  expect(asked[0]).toBeGreaterThanOrEqual(5);
  // The response names the next time.
  asked.length = 0;
  moment = serverSeconds() + 10;
  pass(15);
  expect(asked).toHaveLength(1);
});

test('a countdown label reports its end once', async () => {
  const game = await play();
  const label = stage.addChild(new TimeLabel());
  const over: string[] = [];
  const countTo = (seconds: number, name: string) => {
    label.whenOver = () => void over.push(name);
    label.end = serverSeconds() + seconds;
  };
  label.end = serverSeconds() - 10;
  countTo(3, 'first');
  game.run(6000);
  expect(over).toEqual(['first']);
  countTo(3, 'second');
  label.end = 0;
  game.run(6000);
  expect(over).toEqual(['first']);
  label.removeFromParent();
});
