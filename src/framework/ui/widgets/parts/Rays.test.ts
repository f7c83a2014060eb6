import { expect, test } from 'vitest';
import { Group, stage, Tween } from '../../../../engine';
import { frames, setUpBasics } from '../../../fixture';
import { Rays } from './Rays';

test('rays expand when the screen makes them visible, and stop when it closes', () => {
  setUpBasics();
  const screen = Object.assign(new Group(), { visible: false });
  const [image] = screen.addChild(new Rays()).$children;
  stage.addChild(screen);
  frames(3, 300);
  const before = image.scaleX;
  screen.visible = true;
  frames(3, 300);
  expect([before < 1, image.scaleX, Tween.has(image)]).toEqual([true, 1, true]);
  stage.removeChild(screen);
  expect(Tween.has(image)).toBe(false);
});
