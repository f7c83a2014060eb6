import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine';
import { addEffect, setUpAnimations } from '../../framework/anim/fixture';
import { Effect } from './componentParts';

beforeEach(setUpAnimations);

test('an effect in a skin has the scale of its table row unless it gets another one, before or after it appears', () => {
  addEffect('ring', { $_scale: 2 });
  const scaleOf = (before: number, after = before) => {
    const part = stage.addChild(Object.assign(new Effect(), { effect: 'ring', scaleX: before }));
    part.scaleX = after;
    return part.$children[0].scaleX * part.scaleX;
  };
  expect([scaleOf(1), scaleOf(0.9), scaleOf(1, 0.9)]).toEqual([2, 0.9, 0.9]);
});
