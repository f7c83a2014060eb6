import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine';
import { addEffect, setUpAnimations } from '../../framework/anim/fixture';
import { Effect } from './componentParts';

beforeEach(setUpAnimations);

test('an effect in a skin has the scale of its table row unless the skin gives it another one', () => {
  addEffect('ring', { $_scale: 2 });
  const scaleOf = (values: Partial<Effect>) => {
    const part = stage.addChild(Object.assign(new Effect(), { effect: 'ring', ...values }));
    return part.$children[0].scaleX * part.scaleX;
  };
  expect([scaleOf({}), scaleOf({ scaleX: 0.9 })]).toEqual([2, 0.9]);
});
