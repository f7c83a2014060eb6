import { beforeEach, expect, test } from 'vitest';
import { Container } from '../../engine';
import { addEffect, setUpAnimations } from '../../framework/anim/fixture';
import { Effects } from './Effects';

beforeEach(setUpAnimations);

test('an effect has the scale of its table row unless it gets another one', () => {
  addEffect('ring', { $_scale: 2 });
  const effects = new Effects(() => new Container());
  const scaleOf = (scale?: number) => effects.play('ring', { x: 0, y: 0 }, undefined, scale).scaleX;
  expect([scaleOf(), scaleOf(1.6)]).toEqual([2, 1.6]);
});
