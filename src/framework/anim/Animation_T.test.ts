/*
 * Checks animation players from loading to their return to the pool. Most tests register effects,
 * wait for a sheet, put the player's layer on the stage and then advance the clock by hand. The
 * pictures are 10, 20 and 30 wide, so the width of the current texture tells which one is visible.
 * Other tests follow sheets as they move between players and the pool, using the loader's
 * reference counts.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { faults, stage } from '../../engine';
import { frames } from '../fixture';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { type Animation_T, AnimationPool } from './Animation_T';
import { addEffect, loaded, setUpAnimations } from './fixture';

beforeEach(setUpAnimations);

const pathOf = (id: string) => GameManager.$_path.f_getEffectPath(id);
const width = (player: Animation_T) => player.$_image.texture?.width;
const references = (path: PathInfo_T) => Manager_T.$_loader.f_getLoaderByPath(path)?.$_count;

/**
 * Waits for the sheet before the layer goes on the stage, so the ticks that a test counts start
 * with a loaded effect. By default, the player is not returned to the pool at the end and can
 * still be examined.
 */
async function show(id: string, playCompleteDispose = false): Promise<Animation_T> {
  const player = GameManager.$_animation.f_createEffect(id, playCompleteDispose);
  await loaded(pathOf(id));
  stage.addChild(player.$_layer);
  return player;
}
/** Returns the width of the visible picture after each frame. */
function watch(player: Animation_T, ticks: number, ms = 33): (number | undefined)[] {
  return Array.from({ length: ticks }, () => {
    frames(1, ms);
    return width(player);
  });
}

test('the picture of an effect changes at its key frames', async () => {
  addEffect('glow', { $_scale: 0.5 });
  const player = await show('glow');
  // The pictures change at frames 4 and 9, and the round has 12 frames, so tick 13 shows the first
  // picture again.
  expect(watch(player, 14)).toEqual([10, 10, 10, 20, 20, 20, 20, 20, 30, 30, 30, 30, 10, 10]);
  frames(8);
  // The third picture is visible. The file of the effect places it at (30, 5). The client moves it 256 pixels to the
  // left and 256 pixels up.
  expect(player.$_image.x).toBe(30 - 256);
  expect(player.$_image.y).toBe(5 - 256);
  expect(player.scaleX).toBe(0.5);
});

test('a late tick skips no key frame', async () => {
  addEffect('glow');
  const player = await show('glow');
  // At 33 ms per frame, 200 ms is about six frames. Jumping that far from frame 1 would lead to
  // frame 7 and then into the next round, and the third picture would never appear. Instead, each
  // tick stops at the next key frame.
  expect(watch(player, 6, 200)).toEqual([10, 20, 30, 10, 20, 30]);
});

test('a late tick plays only one frame if $_isStaticInterval is set', async () => {
  addEffect('glow');
  const player = await show('glow');
  player.$_isStaticInterval = true;
  player.f_gotoAndPlay(1);
  expect(watch(player, 9, 200)).toEqual([10, 10, 10, 20, 20, 20, 20, 20, 30]);
});

test('an effect can play in reverse', async () => {
  addEffect('glow', { $_wrapMode: 1 });
  const player = await show('glow');
  const ended = vi.fn();
  const keys: number[] = [];
  player.$_isOppositePlay = true;
  player.f_setPlayCompleteFun(ended, null, 'so');
  player.f_indexPlay((_, position) => keys.push(position));
  // Only the order of the pictures is reversed, not their timing: changes still come at ticks 4
  // and 9, so the third picture lasts three frames here and the first one four. The callback
  // receives positions counted from 0.
  expect(watch(player, 12)).toEqual([30, 30, 30, 20, 20, 20, 20, 20, 10, 10, 10, 10]);
  expect([keys, ended.mock.calls]).toEqual([[2, 1, 0], [['so']]]);
});

test('an effect that has ended returns to the pool only if `playCompleteDispose` is true', async () => {
  addEffect('twice', { $_wrapMode: 2 });
  for (const dispose of [true, false]) {
    const player = await show('twice', dispose);
    const ended = vi.fn();
    player.f_setPlayCompleteFun(ended);
    // Two rounds of 12 frames end at tick 24, so the effect is still playing after 20 ticks and
    // has ended after 50.
    frames(20);
    expect(ended).not.toHaveBeenCalled();
    frames(30);
    expect(ended.mock.calls).toHaveLength(1);
    expect(AnimationPool.$_list.includes(player)).toBe(dispose);
    expect(!!player.$_layer?.stage).toBe(!dispose);
    if (dispose) continue;
    // A player that was not returned to the pool can be started again. It keeps its callback,
    // which runs a second time after another two rounds.
    player.f_play();
    frames(30);
    expect(ended).toHaveBeenCalledTimes(2);
  }
});

test('the callback at the end of an effect may release the effect and reuse it', async () => {
  addEffect('once', { $_wrapMode: 1 });
  const player = await show('once', true);
  let next: Animation_T | undefined;
  player.f_setPlayCompleteFun(() => {
    // The callback releases the player itself and gets the same object back for a new effect. The
    // automatic release at the end must notice this, or it would take the new effect off the stage
    // and put a player in use into the pool.
    player.f_pool();
    next = GameManager.$_animation.f_createEffect('once');
    stage.addChild(next.$_layer);
  });
  frames(14);
  expect(next).toBe(player);
  expect(AnimationPool.$_list).toEqual([]);
  expect(next?.$_layer.stage).toEqual(stage);
});

test('an animation player goes on after its key frame callback has thrown an error or switched the effect', async () => {
  for (const id of ['a', 'b']) addEffect(id);
  // Leaves a player with the loaded sheet of `b` in the pool. `watch` never yields to a pending
  // load, so the switch below can only succeed with a sheet that is already in memory.
  (await show('b')).f_pool();
  const player = await show('a');
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  player.f_indexPlay((_, position) => {
    if (position === 0) throw new Error('broken');
    if (player.$_path === pathOf('a')) player.f_update(pathOf('b'), GameManager.cvo.f_getAnimation().f_getCVO('b'), 0);
  });
  // The switch happens at the key frame in tick 4, which leaves the picture empty for that tick.
  // Effect `b` then starts from its first picture.
  expect(watch(player, 7)).toEqual([10, 10, 10, undefined, 10, 10, 10]);
  expect(report).toHaveBeenCalled();
  report.mockRestore();
});

test('an effect with one frame uses no timer', async () => {
  addEffect('still', { $_frames: [1], $_totalFrame: 1 });
  const adds = vi.spyOn(Manager_T.$_render, 'f_add');
  const still = await show('still');
  expect(width(still)).toBe(10);
  // The spy also records timers of others, so only calls with this player's own `f_render` count.
  expect(adds.mock.calls.filter(([fun]) => fun === still.f_render)).toEqual([]);
});

test('an unknown effect shows nothing', () => {
  const unknown = GameManager.$_animation.f_createEffect('unknown');
  stage.addChild(unknown.$_layer);
  expect(width(unknown)).toBeUndefined();
});

test('f_gotoAndStop shows the frame as soon as the pictures have loaded', async () => {
  addEffect('glow');
  const player = GameManager.$_animation.f_createEffect('glow', false);
  stage.addChild(player.$_layer);
  // This request comes before the sheet has loaded, so the player has to remember it. Frame 5 lies
  // between the key frames 4 and 9, hence the width of 20.
  player.f_gotoAndStop(5);
  await loaded(pathOf('glow'));
  frames(10);
  expect([width(player), player.f_currentFrame]).toEqual([20, 5]);
  player.f_delayPlay(100);
  frames(2);
  expect(player.f_currentFrame).toBe(5);
  frames(7);
  // Play goes on from frame 5. From frame 1, seven ticks would not be enough to reach the third
  // picture at frame 9.
  expect(width(player)).toBe(30);
});

test('an animation player takes a loaded sheet from an unused player and gives its own sheet in return', async () => {
  for (const id of ['a', 'b']) addEffect(id);
  const a = await show('a');
  const b = await show('b');
  a.f_pool();
  const arrived = vi.fn();
  const update = (id: string) => b.f_update(pathOf(id), GameManager.cvo.f_getAnimation().f_getCVO(id), 0);
  b.f_loadComplete(arrived, b);
  update('a');
  frames(1);
  expect(arrived.mock.calls).toHaveLength(1);
  expect(b.$_path).toEqual(pathOf('a'));
  expect(a.$_path).toEqual(pathOf('b'));
  expect(width(b)).toBe(10);
  // The players have swapped sheets. Each sheet still has exactly one owner, so neither count
  // changes.
  expect([references(pathOf('a')), references(pathOf('b'))]).toEqual([1, 1]);

  // Setting the same path again does not restart the animation.
  frames(5);
  // The load callback runs again at once, without a tick, but the animation stays at its second
  // picture.
  update('a');
  expect([arrived.mock.calls.length, width(b)]).toEqual([2, 20]);
});

test('an animation player that switches to another effect during loading does not show the old sheet', async () => {
  for (const id of ['a', 'b']) addEffect(id);
  const a = await show('a');
  const b = GameManager.$_animation.f_createEffect('b');
  stage.addChild(b.$_layer);
  a.f_pool();
  b.f_update(pathOf('a'), GameManager.cvo.f_getAnimation().f_getCVO('a'), 0);
  const sheet = b.$_data;
  await loaded(pathOf('b'));
  // The late arrival of the old sheet must not replace the one taken from `a`. As `b` had no
  // loaded sheet to give in return, `a` does not stay in the pool.
  expect(b.$_data).toBe(sheet);
  expect(references(pathOf('a'))).toBe(1);
  expect(references(pathOf('b'))).toBe(0);
  expect(AnimationPool.$_list).toEqual([]);
});

test('the pool keeps the latest animation players that have loaded a sheet', async () => {
  AnimationPool.$_MAX_NUM = 2;
  const players: Animation_T[] = [];
  for (const id of ['a', 'b', 'c']) {
    addEffect(id);
    players.push(await show(id));
  }
  addEffect('d');
  const pending = GameManager.$_animation.f_createEffect('d');
  // The release order matters: with room for two, `c` pushes out `a`, the oldest. The last player
  // has no sheet yet, so it is not kept and pushes out nobody. Both sheets that lose their player
  // drop to 0 references.
  for (const player of [...players, pending]) player.f_pool();
  expect(AnimationPool.$_list).toEqual(players.slice(1));
  expect(['a', 'b', 'c', 'd'].map((id) => references(pathOf(id)))).toEqual([0, 1, 1, 0]);
});

test('the callback of f_fail runs when the sheet cannot be loaded', async () => {
  const cvo = addEffect('glow');
  const player = AnimationPool.f_create();
  const failed = vi.fn();
  // The row is valid but the path has no sheet, so only loading can fail. The callback is
  // registered after this call and must still run, exactly once.
  player.f_update(GameManager.$_path.f_getEffectPath('missing'), cvo, 0);
  player.f_fail(failed, null, 'so');
  await expect.poll(() => failed.mock.calls.length).toBeGreaterThan(0);
  expect(failed.mock.calls).toEqual([['so']]);
});
