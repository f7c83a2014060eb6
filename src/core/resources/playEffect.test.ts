import { beforeEach, expect, test, vi } from 'vitest';
import { Container, stage } from '../../engine';
import { addEffect, files, loaded, setUpAnimations } from '../../framework/anim/fixture';
import { frames } from '../../framework/fixture';
import { GameManager } from '../GameManager';
import { Effects } from './Effects';
import { playEffect } from './playEffect';

beforeEach(setUpAnimations);

test('an effect has the scale of its table row unless it gets another one', () => {
  addEffect('ring', { $_scale: 2 });
  const effects = new Effects(() => new Container());
  const scaleOf = (scale?: number) => effects.play('ring', { x: 0, y: 0 }, undefined, scale).scaleX;
  expect([scaleOf(), scaleOf(1.6)]).toEqual([2, 1.6]);
});

test('an effect whose file arrives late calls its end callback only once', async () => {
  addEffect('ring', { $_wrapMode: 1 });
  const available = new Map(files);
  files.clear();
  const ended = vi.fn();
  playEffect('ring', stage.addChild(new Container()), 0, 0, ended);
  const count = () => {
    frames(1);
    return ended.mock.calls.length;
  };
  await expect.poll(count).toBe(1);
  for (const [url, file] of available) files.set(url, file);
  frames(60);
  await loaded(GameManager.$_path.f_getEffectPath('ring'));
  frames(60);
  expect(ended).toHaveBeenCalledTimes(1);
});
