/*
 * Checks that a remote image keeps trying while its file fails, and completes once the file can be
 * loaded.
 */
import { expect, test } from 'vitest';
import { GameManager } from '../core/GameManager';
import { network, stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { play } from './play';

test('an image that could not be loaded is requested again until it appears', async () => {
  const game = await play();
  const answer = network.answer;
  let isBroken = true;
  // Other files still load, so only the image is affected.
  network.answer = (url, options) => (isBroken && url.includes('/head/') ? null : (answer?.(url, options) ?? null));

  const image = Manager_T.$_component.f_createImageRemote();
  stage.addChild(image.f_layers[0]);
  image.f_url = GameManager.$_path.f_getHeadPath('hero');
  game.run(20_000);
  expect(image.f_isComplete).toBe(false);
  isBroken = false;
  // Nothing sets the address again, so the image itself must repeat the request.
  game.run(40_000);
  expect(image.f_isComplete).toBe(true);
  image.f_pool();
});
