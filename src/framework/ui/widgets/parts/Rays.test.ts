/*
 * Checks that rays stay small while a parent is hidden, expand once it is shown, and lose their
 * tweens on leaving the stage.
 */
import { expect, test } from 'vitest';
import { Group, stage, Tween } from '../../../../engine';
import { frames, setUpBasics } from '../../../fixture';
import { Rays } from './Rays';

test('rays only expand when their screen becomes visible', () => {
  setUpBasics();
  const screen = Object.assign(new Group(), { visible: false });
  const [image] = screen.addChild(new Rays()).$children;
  stage.addChild(screen);
  frames(3, 300);
  const scaleWhileHidden = image.scaleX;
  screen.visible = true;
  frames(3, 300);
  expect(scaleWhileHidden).toBeLessThan(1);
  expect(image.scaleX).toBe(1);
  // The scale has reached 1, but the looping rotation keeps a tween on the image.
  expect(Tween.has(image)).toBe(true);
  stage.removeChild(screen);
  expect(Tween.has(image)).toBe(false);
});
