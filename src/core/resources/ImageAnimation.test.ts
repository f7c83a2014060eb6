import { beforeEach, expect, test, vi } from 'vitest';
import { Container, stage } from '../../engine';
import { addEffect, files, loaded, setUpAnimations } from '../../framework/anim/fixture';
import { MovieClipAnimation_T } from '../../framework/anim/MovieClipAnimation_T';
import { frames } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import { LoaderType_T, PathInfo_T } from '../../framework/res/PathInfo_T';
import { png } from '../../testing/png';
import { ImageAnimation } from './ImageAnimation';

beforeEach(() => {
  setUpAnimations();
  const names = ['ring_0_png', 'ring_1_png', 'ring_2_png'];
  const map = names.map((name, i) => [name, { x: 0, y: 0, w: 10 + 10 * i, h: 5 }]);
  files.set('sheet/guide.json', JSON.stringify({ frames: Object.fromEntries(map) }));
  files.set('sheet/guide.png', png(30, 5));
  Model_T.$_resConfig.f_addItemToKeyMap({ name: 'guide', url: 'sheet/guide.json', subkeys: names.join() });
});

const width = (player: ImageAnimation) => player.$_image.f_bitmap.texture?.width;

test('an animation continues when it is moved to another parent', async () => {
  addEffect('ring', { $_wrapMode: 1 });
  const player = Manager_T.$_pool.f_create(ImageAnimation);
  const ended = vi.fn();
  player.f_update('ring', false, true, 15, 35);
  player.f__playComplete(ended, null, 'so');
  const path = player.$_path as PathInfo_T;
  await loaded(path);
  stage.addChild(player.$_layer);
  frames(5);
  expect(width(player)).toBe(10);
  expect(player.$_image.x).toBe(-15);
  expect(player.$_image.y).toBe(-35);

  player.f_play();
  frames(5);
  expect([width(player), player.$_image.width]).toEqual([20, 20]);
  stage.addChild(new Container()).addChild(player.$_layer);
  frames(6);
  expect(width(player)).toBe(30);
  frames(6);
  expect([ended.mock.calls, player.$_layer]).toEqual([[['so']], null]);
  expect(Manager_T.$_loader.f_getLoaderByPath(path)?.$_count).toBe(0);
});

test('an animation calls its end callback even if its images could not be loaded', async () => {
  addEffect('ring', { $_wrapMode: 1 });
  files.delete('sheet/guide.png');
  const player = Manager_T.$_pool.f_create(ImageAnimation);
  const ended = vi.fn();
  player.f_update('ring');
  player.f__playComplete(ended);
  stage.addChild(player.$_layer);
  await expect.poll(() => player.$_isLoadComplete).toBe(true);
  frames(14);
  expect([ended.mock.calls.length, player.$_layer.stage]).toEqual([1, stage]);
});

test('an animation shows images that have files of their own', async () => {
  addEffect('star', { $_wrapMode: 0 });
  for (const i of [0, 1, 2]) {
    files.set(`star/${i}.png`, png(10 + 10 * i, 5));
    Model_T.$_resConfig.f_addItemToKeyMap({ name: `star_${i}_png`, url: `star/${i}.png`, type: 'image' });
  }
  const player = Manager_T.$_pool.f_create(ImageAnimation);
  player.f_update('star', false);
  stage.addChild(player.$_layer);
  await loaded(player.$_path);
  frames(1);
  expect(width(player)).toBe(10);
});

test('a clip that was started before it had loaded plays the given number of times', async () => {
  addEffect('glow');
  files.set('clip/glow_mc.json', files.get('effect/glow.json') as string);
  files.set('clip/glow_tex.png', png(60, 8));
  const path = PathInfo_T.f_getPath('clip/glow_mc.json', LoaderType_T.$_MOVIE_CLIP);
  const player = new MovieClipAnimation_T();
  const ended = vi.fn();
  stage.addChild(player.$_layer);
  player.f_playComplete(ended);
  player.f_path = path;
  player.f_play(2);
  await loaded(path);
  frames(8);
  expect([ended.mock.calls.length, player.$_layer.numChildren]).toEqual([1, 1]);
  player.f_path = null;
  expect([player.$_layer.numChildren, Manager_T.$_loader.f_getLoaderByPath(path)?.$_count]).toEqual([0, 0]);
});

test('an image animation uses its own offsets, not those that `AnimationManager` has stored in the table row', () => {
  const row = addEffect('ring', { $_wrapMode: 0 });
  const player = Manager_T.$_pool.f_create(ImageAnimation);
  Object.assign(row, { $_offsetX: 256, $_offsetY: 256 });
  player.f_update('ring', true, false, 15, 35);
  expect([player.$_image.x, player.$_image.y]).toEqual([-15, -35]);
});
