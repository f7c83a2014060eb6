import { expect, test } from 'vitest';
import { stage } from '../../engine';
import { play } from '../../testing/play';
import { serverSeconds } from '../net/serverTime';
import { TimeLabel } from './timeLabel';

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
