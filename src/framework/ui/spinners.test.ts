/*
 * Checks the two loading spinners by stepping frames: the one for files with its progress text and
 * time limit, and the one for server requests with its rotation and position.
 */
import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine';
import { Manager_T } from '../Manager_T';
import type { BatchLoader_T } from '../res/BatchLoader_T';
import { ViewLoading_T } from './ViewLoading_T';
import { ViewLoadingPropress_T } from './ViewLoadingPropress_T';
import { frames, setUpScreen } from './widgets/fixture';

beforeEach(setUpScreen);

test('the spinner for files shows their progress, blocks touches and hides after ten seconds', () => {
  const spinner = ViewLoadingPropress_T.f_getInstance();
  // The spinner keeps this array, and the test later changes it in place to 1 of 3, so the text
  // must be computed anew from it. A total of 0 gives 0%.
  const progress: [number, number] = [0, 0];
  spinner.f_show({ f_persent: progress } as unknown as BatchLoader_T);
  frames(1);
  const text = () => spinner.$_propressTxt.f_text;
  expect(text()).toBe('0%');
  expect(spinner.$_isOpen).toBe(true);
  expect(stage.hit(5, 1200)).toEqual(spinner.$_bgShape);
  progress.splice(0, 2, 1, 3);
  frames(1);
  expect([text(), [spinner.$_layer.x, spinner.$_layer.y]]).toEqual(['33.33%', [360, 640]]);
  // Eleven frames of one second exceed the limit of ten seconds.
  frames(11, 1000);
  expect([spinner.$_isOpen, spinner.$_layer.stage]).toEqual([false, null]);
});

test('the spinner for server requests rotates in the middle of the screen', () => {
  const spinner = ViewLoading_T.f_getInstance();
  spinner.f_show();
  spinner.f_hide();
  spinner.f_show();
  frames(1, 100);
  const rotationBefore = spinner.$_image.rotation;
  frames(1, 100);
  // One frame of 100 ms turns the picture by 40 degrees.
  expect(spinner.$_image.rotation - rotationBefore).toBeCloseTo(40);
  Manager_T.$_stage.$_contentHeight = 1100;
  Manager_T.$_stage.f_resize();
  // The spinner follows the new screen height: 1100 / 2 = 550.
  expect([spinner.x, spinner.y]).toEqual([360, 550]);
  spinner.f_hide();
  expect(spinner.$_layer.stage).toBeNull();
});
