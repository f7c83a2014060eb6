/*
 * Runs CardSkeletal through its life against a small mocked configuration, then checks the fade of
 * EffGiltter separately. `beforeEach` puts the mocks on the shared `GameManager.cvo` and clears
 * `setAnim`, so the calls recorded there belong to the running test. The hero test depends on its
 * order: the model comes first, because the expected name and title positions derive from its body
 * height.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { CVOManager } from '../../core/config/CVOManager';
import { GameManager } from '../../core/GameManager';
import { mockFeatures } from '../../core/registry/fixture';
import { stage } from '../../engine';
import { AnimationPool } from '../../framework/anim/Animation_T';
import { EffGiltter } from '../../framework/anim/EffGiltter';
import { addEffect, addFigure, loaded, setUpAnimations } from '../../framework/anim/fixture';
import { SkeletalPool } from '../../framework/anim/SkeletalAnimation';
import { frames } from '../../framework/fixture';
import { CardSkeletal } from './CardSkeletal';

const setAnim = vi.fn();
const titles = new Map([
  [1, { $_effect: 'crown' }],
  [2, { $_effect: '' }],
]);

beforeEach(() => {
  setUpAnimations();
  setAnim.mockReset();
  // Only card 7 has a model. Its body height of 200 is the source of the y values expected below.
  Object.assign(GameManager.cvo, {
    f_getTitles: () => ({ f_getCvo: (id: number) => titles.get(id) }),
    f_getCardConfigDicCVO: () => ({
      f_getCVO: (id: number) =>
        id === 7 ? { f_getCardModel: () => ({ $_resource: 'hero', $_bodyH: 200 }) } : undefined,
    }),
  } as unknown as CVOManager);
  mockFeatures({ f_getTitleModel: () => ({ f_setAnim: setAnim }) });
});

test('CardSkeletal shows a hero with name and title until it is pooled', async () => {
  const path = addFigure('hero');
  addEffect('crown');
  const hero = new CardSkeletal();
  for (const layer of hero.f_layers) stage.addChild(layer);
  // Card 8 has no card, so nothing changes. The second call with 7 returns false because the path
  // key stays the same.
  expect(hero.f_updateBase(8)).toBe(false);
  expect(hero.f_updateBase(7)).toBe(true);
  expect(hero.f_updateBase(7)).toBe(false);
  await loaded(path);

  hero.f_setName('<b>Ann</b>', 20);
  // The width is 12 * 20 = 240, and x is minus half of that. The markup is absent from the plain
  // text.
  expect(hero.$_name).toMatchObject({ x: -120, y: -200, width: 240, height: 20, f_text: 'Ann', visible: true });
  hero.f_setName('');
  expect(hero.$_name?.visible).toBe(false);

  hero.f_switchTitle(1);
  await loaded(GameManager.$_path.f_getEffectPath('crown'));
  expect(setAnim.mock.calls[0][0]).toBe(hero.$_title);
  // 200 for the body plus a gap of 60 puts the title at -260.
  expect(hero.$_title).toMatchObject({ x: 0, y: -260 });
  hero.f_switchTitle(2);
  expect([hero.$_title, AnimationPool.$_list.length]).toEqual([null, 1]);

  // The hero is disposed of, but his figure goes to the skeleton pool, which therefore holds one
  // entry.
  hero.f_pool();
  expect([stage.numChildren, SkeletalPool.$_list.length]).toEqual([1, 1]);
});

test('EffGiltter fades all objects together until it is stopped', () => {
  const glitter = new EffGiltter();
  const things = [{ alpha: 1 }, { alpha: 1 }];
  glitter.f_addDisplayObj(...things);
  glitter.f_duration = 700;
  glitter.f_play(1, 0.25);
  frames(1, 700);
  expect(things.map((t) => t.alpha)).toEqual([0.25, 0.25]);
  glitter.f_play(1, 0.25);
  // Playing again does not jump back to 1 before the next frame.
  expect(glitter.f_alpha).toBe(0.25);
  frames(1, 700);
  frames(1, 350);
  // Half of the 700 ms duration gives the midpoint of the range: (0.25 + 1) / 2 = 0.625.
  expect(glitter.f_alpha).toBeCloseTo(0.625);
  glitter.f_stop();
  frames(1, 350);
  expect(glitter.f_alpha).toBeCloseTo(0.625);
});
