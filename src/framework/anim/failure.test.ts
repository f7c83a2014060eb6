/*
 * Checks that an animation recovers after its files could not be loaded. `kinds` hides the
 * difference between figures and effects behind the same three members. The test empties the file
 * map, shows the animation, waits until the loader gives up, restores the files and polls until
 * the animation appears.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { stage } from '../../engine';
import { frames } from '../fixture';
import { Manager_T } from '../Manager_T';
import { addEffect, addFigure, files, setUpAnimations } from './fixture';
import { SkeletalAnimation } from './SkeletalAnimation';

beforeEach(setUpAnimations);

/** Kinds of animations. Each returns its file, a function that shows it, and one that tells whether it is visible. */
const kinds = {
  figure() {
    const path = addFigure('late');
    const figure = SkeletalAnimation.f_create();
    stage.addChild(figure.$_layer);
    return { path, show: () => (figure.f_path = path), shows: () => !!figure.$_display?.isPlaying };
  },
  effect() {
    addEffect('late');
    const path = GameManager.$_path.f_getEffectPath('late');
    let shows = () => false;
    const show = () => {
      const effect = GameManager.$_animation.f_createEffect('late', false);
      shows = () => effect.$_isLoadCompleted;
    };
    // `shows` is replaced when `show` creates the effect, so the arrow function looks it up at
    // each call.
    return { path, show, shows: () => shows() };
  },
};

test.each(Object.keys(kinds) as (keyof typeof kinds)[])(
  'an animation (%s) whose files failed to load appears once they are available',
  async (kind) => {
    const { path, show, shows } = kinds[kind]();
    const available = new Map(files);
    files.clear();
    show();
    const canReload = () => {
      frames(1);
      return Manager_T.$_loader.f_getLoaderByPath(path)?.f_canErroReload;
    };
    // Wait until the loader has given up. Only then add the files.
    await expect.poll(canReload).toBe(false);
    for (const [url, file] of available) files.set(url, file);
    const isShown = () => {
      // A figure schedules its retry with `Manager_T.$_render`, so polling must also advance
      // frames.
      frames(5);
      return shows();
    };
    await expect.poll(isShown).toBe(true);
  },
);
