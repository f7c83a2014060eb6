/*
 * Runs figures through loading, playing, pooling and disposal, with a fake network and frames that
 * the tests advance by hand. A typical test adds a skeleton file, shows a figure with `show`, lets
 * time pass with `plays`, then compares the action, the display and the loader's reference count.
 * The count shows whether a skeleton was kept, passed on or released. `setUpAnimations` gives
 * every test empty pools and a new loader, because figures share both.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventType, stage } from '../../engine';
import { frames } from '../fixture';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { CardGameSkeletal, CardGameSkeletalPool } from './CardGameSkeletal';
import { ACTION_TIME, addFigure, files, loaded, setUpAnimations } from './fixture';
import { SkeletalAnimation, SkeletalPool } from './SkeletalAnimation';

beforeEach(setUpAnimations);

const references = (path: PathInfo_T) => Manager_T.$_loader.f_getLoaderByPath(path)?.$_count;
/** Lets an action play n times. */
const plays = (n: number) => frames(n * 5, ACTION_TIME / 5);

async function show<T extends SkeletalAnimation>(figure: T, path: PathInfo_T): Promise<T> {
  // The layer must be on the stage first, because `f___complete` starts the waiting action only if
  // the layer has a stage.
  stage.addChild(figure.$_layer);
  figure.f_path = path;
  await loaded(path);
  return figure;
}

test('an action that was set before the skeleton loaded is played, then the default action', async () => {
  const path = addFigure('hero');
  const figure = SkeletalAnimation.f_create();
  const ended = vi.fn();
  const events: string[] = [];
  figure.$_defAction = 'stand';
  figure.f_setTimeScale(2);
  figure.f__playComplete(ended, figure);
  figure.f__onFrameEvent((name) => events.push(name), figure);
  // No display exists yet, so this only records the action; `f___complete` plays it later.
  figure.f_play('hit', true, 3);
  await show(figure, path);
  // At time scale 2 an action lasts 50 ms, so these 200 ms cover `hit` and several plays of
  // `stand`.
  plays(2);
  expect(ended.mock.calls).toHaveLength(1);
  expect(figure.f_action).toBe('stand');
  expect(figure.f_pathKey).toBe(path.$_key);
  plays(10);
  expect([ended.mock.calls.length, figure.$_display?.isPlaying]).toEqual([1, true]);
  expect(events.slice(0, 3)).toEqual(['hit', 'stand', 'stand']);
});

test('a restarted action keeps its maximum number of plays; a different action has no maximum', async () => {
  const figure = await show(SkeletalAnimation.f_create(), addFigure('hero'));
  figure.f_play('stand', false, 3);
  // 2.6 plays are 13 frames of 20 ms, so the third and last play is still running at 260 ms.
  plays(2.6);
  // The missing action is rejected before any field changes, so `stand` and its limit of 3 stay in
  // force.
  figure.f_play('fly');
  expect(Manager_T.$_log.f_trace).toHaveBeenCalledWith(
    LogType_T.$_WARNING,
    expect.stringContaining('[figure/hero_ske.dbbin]不存在动作[fly]'),
  );
  expect([figure.f_action, figure.$_display?.isPlaying]).toEqual(['stand', true]);
  plays(1);
  expect(figure.$_display?.isPlaying).toBe(false);
  // No limit is passed here. The action name is unchanged, so `$_playTimes` is still 3 and the
  // figure stops after 300 ms again.
  figure.f_play('stand');
  plays(2.6);
  expect(figure.$_display?.isPlaying).toBe(true);
  plays(1);
  expect(figure.$_display?.isPlaying).toBe(false);
  figure.f_play('mining');
  plays(9);
  expect(figure.$_display?.isPlaying).toBe(true);
});

test('the callback at the end of an action can start another action that never ends', async () => {
  const figure = await show(SkeletalAnimation.f_create(), addFigure('chat'));
  // `f___playComplete` clears the callback before calling it, so starting an action here cannot
  // lead to a second call.
  const ended = vi.fn(() => figure.f_play('mining'));
  figure.f__playComplete(ended, figure);
  figure.f_play('jingxing');
  plays(9);
  expect(ended.mock.calls).toHaveLength(1);
  expect(figure.f_action).toBe('mining');
  expect(figure.$_display?.isPlaying).toBe(true);
});

test.each([true, false])(
  'a figure disposes itself after the action "effect" only if $_isAutoDispose is set (%s)',
  async (isAutoDispose) => {
    const path = addFigure('bang');
    const figure = await show(new SkeletalAnimation(), path);
    const ended = vi.fn();
    figure.$_isAutoDispose = isAutoDispose;
    figure.f__playComplete(ended, figure);
    figure.f_play('effect');
    plays(2);
    // Disposal comes before the callback and drops it together with the loader reference, hence 0
    // and 0. Otherwise the callback runs and the skeleton stays referenced.
    expect([ended.mock.calls.length, references(path)]).toEqual(isAutoDispose ? [0, 0] : [1, 1]);
  },
);

test('a battle figure returns to the standing pose after an action, unless it is dead', async () => {
  const figure = await show(CardGameSkeletal.f_create(), addFigure('hero'));
  const ended = vi.fn();
  figure.f__playComplete(ended, figure);
  figure.f_play('atk1');
  plays(2);
  expect(ended.mock.calls).toEqual([['stand']]);
  expect(figure.f_action).toBe('stand');
  expect(figure.$_display?.isPlaying).toBe(true);
  figure.f_play('die');
  plays(2);
  expect(ended.mock.calls).toHaveLength(1);
  expect(figure.f_action).toBe('die');
  expect(figure.$_display?.isPlaying).toBe(false);
});

test('a battle effect can be released by the callback that is called at its end', async () => {
  const path = addFigure('bang');
  const figure = await show(CardGameSkeletal.f_create(), path);
  figure.f__playComplete(() => figure.f_pool(), figure);
  figure.f_play('effect');
  plays(2);
  expect([CardGameSkeletalPool.$_list, references(path)]).toEqual([[figure], 1]);
});

test('an unused figure passes its skeleton to the next one that needs it', async () => {
  const [a, b] = [addFigure('a'), addFigure('b')];
  const first = await show(SkeletalAnimation.f_create(), a);
  const second = await show(SkeletalAnimation.f_create(), b);
  const built = first.$_display;
  first.f_pool();
  // `f_changePath` finds `first` in the pool with skeleton a and swaps paths and displays, so
  // nothing is loaded and both reference counts stay at 1.
  second.f_path = a;
  expect(second.$_display).toBe(built);
  expect(built?.parent).toBe(second.$_layer);
  expect(first.$_path).toEqual(b);
  expect([references(a), references(b)]).toEqual([1, 1]);

  // In return, the pooled figure has received skeleton b. If b is needed again, this figure is ready immediately.
  const again = SkeletalAnimation.f_create();
  again.f_path = b;
  expect([again, again.$_display?.parent]).toEqual([first, again.$_layer]);

  // Setting the path to null stops the skeleton but keeps it visible.
  second.f_play('stand');
  // For null, `f_changePath` returns true without a swap; detaching stops the skeleton and
  // attaching adds it to the layer again.
  second.f_path = null;
  expect(second.$_path).toEqual(a);
  expect(second.$_display).toBe(built);
  expect(built?.isPlaying).toBe(false);
});

test('a figure with a skeleton from the pool plays when its user starts an action', async () => {
  const [a, b] = [addFigure('a'), addFigure('b')];
  // The second round reuses the first figure. Changing its path to b leaves skeleton a with a new
  // pooled player, so the pool ends up holding both.
  for (const path of [a, b]) (await show(SkeletalAnimation.f_create(), path)).f_pool();
  const figure = await show(SkeletalAnimation.f_create(), a);
  const playing = [b, a].map((path) => {
    figure.f_path = path;
    const wasPlaying = figure.$_display?.isPlaying;
    figure.f_play('stand');
    return [wasPlaying, figure.$_display?.isPlaying];
  });
  expect(playing).toEqual([
    [false, true],
    [false, true],
  ]);

  // Setting the same path again does not restart an action that has ended.
  figure.f_play('die');
  plays(2);
  figure.f_path = a;
  expect(figure.$_display?.isPlaying).toBe(false);
});

test('a figure that was paused in a battle moves again on the next screen', async () => {
  const path = addFigure('hero');
  const frozen = await show(SkeletalAnimation.f_create(), path);
  frozen.f_setTimeScale(0);
  frozen.$_isAutoDispose = false;
  frozen.f_pool();
  // `f_start` resets the speed to 1, and `attach` copies it to the display, which kept its time
  // scale of 0.
  const figure = await show(SkeletalAnimation.f_create(), path);
  expect(figure).toEqual(frozen);
  expect(figure.$_display?.timeScale).toBe(1);
  expect(figure.$_isAutoDispose).toBe(true);
});

test('a figure that changes its skeleton releases the old one if the pool is full', async () => {
  const [a, b] = [addFigure('a'), addFigure('b')];
  const figure = await show(SkeletalAnimation.f_create(), a);
  // With no room, `f_checkAdd` returns false and the setter releases file a instead of leaving it
  // in the pool.
  SkeletalPool.$_MAX_NUM = 0;
  await show(figure, b);
  expect(references(a)).toBe(0);
  expect(references(b)).toBe(1);
  expect(figure.$_display?.stage).toEqual(stage);
  figure.f_pool();
  expect([SkeletalPool.$_list, references(b)]).toEqual([[], 0]);
});

test('the battle pool keeps one figure per skeleton', async () => {
  const path = addFigure('hero');
  const figures = [await show(CardGameSkeletal.f_create(), path), await show(CardGameSkeletal.f_create(), path)];
  for (const figure of figures) figure.f_pool();
  expect([CardGameSkeletalPool.$_list, references(path)]).toEqual([[figures[0]], 1]);
});

test('a damaged skeleton leaves the figure empty', async () => {
  const path = addFigure('broken');
  // Only the skeleton file is replaced. The loader still succeeds, and the bad data throw inside
  // `f___complete`.
  files.set('figure/broken_ske.dbbin', 'no skeleton');
  const figure = await show(SkeletalAnimation.f_create(), path);
  figure.f_play('stand');
  expect([figure.$_display, figure.f_action]).toEqual([null, 'stand']);
  expect(Manager_T.$_log.f_trace).toHaveBeenCalledWith(LogType_T.$_INFO, '文件有问题：figure/broken_ske.dbbin');
});

test('a tap callback receives the figure', async () => {
  const figure = await show(SkeletalAnimation.f_create(), addFigure('hero'));
  const tapped = vi.fn();
  figure.f__click(vi.fn(), figure);
  // Replaces the first callback. The listener is added only while no callback is set, so one tap
  // gives one call.
  figure.f__click(tapped, figure);
  figure.$_layer.emit(EventType.TOUCH_TAP);
  expect(tapped.mock.calls.map((c) => c[1])).toEqual([figure]);
});
