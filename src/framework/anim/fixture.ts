/*
 * Builds the surroundings that animation tests need: a network served from a map in memory, new
 * managers, empty pools, and small generated effects and figures. `setUpAnimations` must run
 * before `addEffect`, because it clears `files` and creates the effect table that `addEffect`
 * fills. Files added afterwards reach the loader through `network.fetch`. `loaded` then waits in
 * real time until a load has succeeded.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { expect, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { AnimationManager } from '../../core/resources/AnimationManager';
import { network, type Skeleton, writeSkeleton } from '../../engine';
import { png } from '../../testing/png';
import { Manager_T } from '../Manager_T';
import { Model_T } from '../Model_T';
import { LoaderState_T } from '../res/BaseLoader_T';
import { LoaderManager_T } from '../res/LoaderManager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceConfig_T } from '../res/ResourceConfig_T';
import { setUpScreen } from '../ui/widgets/fixture';
import { AnimationPool } from './Animation_T';
import { AnimationCVO, AnimationDicCVO } from './AnimationDicCVO';
import { CardGameSkeletalPool } from './CardGameSkeletal';
import { SkeletalPool } from './SkeletalAnimation';

/** Contents of the resource server, by path. */
export const files = new Map<string, string | ArrayBuffer>();

export function setUpAnimations(): void {
  files.clear();
  setUpScreen();
  Manager_T.$_loader = new LoaderManager_T('', false);
  vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  // The pools are module-level objects, so figures and limits from an earlier test would otherwise
  // carry over.
  for (const pool of [AnimationPool, SkeletalPool, CardGameSkeletalPool]) {
    pool.$_list = [];
    pool.$_MAX_NUM = 30;
  }
  // Looks up `files` at each request, so a test can add or remove files at any time; a missing
  // path gives status 404.
  network.fetch = async (url) => new Response(files.get(url), { status: files.has(url) ? 200 : 404 });
  Model_T.$_resConfig = new ResourceConfig_T();
  GameManager.$_animation = new AnimationManager();
  const effects = new AnimationDicCVO();
  GameManager.cvo = { f_getAnimation: () => effects } as typeof GameManager.cvo;
}

/** Adds an effect with three pictures (widths 10, 20 and 30), which appear at frames 1, 4 and 9 of 12. */
export function addEffect(id: string, values: Partial<AnimationCVO> = {}): AnimationCVO {
  const widths = [10, 20, 30];
  const frames = widths.map((w) => ({ res: `${w}`, x: w, y: 5 }));
  const res = Object.fromEntries(widths.map((w) => [w, { x: 0, y: 0, w, h: 8 }]));
  files.set(`effect/${id}.json`, JSON.stringify({ mc: { [id]: { frames } }, res }));
  files.set(`effect/${id}.png`, png(60, 8));
  // The overrides come last and replace any of these defaults.
  const row = new AnimationCVO({ $_id: id, $_frames: [1, 4, 9], $_totalFrame: 12, $_scale: 1, ...values });
  const table = Manager_T.$_pool.f_createByteArray();
  table.writeShort(1);
  row.f_write(table);
  // Writing has moved the position to the end; parsing has to begin at the first byte.
  table.position = 0;
  GameManager.cvo.f_getAnimation().f_parse(table, 1);
  return GameManager.cvo.f_getAnimation().f_getCVO(id);
}

/** Waits until the file has loaded, without running frames. */
export async function loaded(path: PathInfo_T | null): Promise<void> {
  // Gives up after 500 waits of 1 ms, so a load that never succeeds fails the test with its path.
  for (let i = 0; i < 500; i++) {
    await wait(1);
    if (path && Manager_T.$_loader.f_getLoaderByPath(path)?.$_state === LoaderState_T.$_SUCESS) return;
  }
  expect.fail(`${path?.$_key} does not load`);
}

/** Duration of every action of a test figure, in milliseconds. */
export const ACTION_TIME = 100;

const ACTIONS = ['stand', 'hit', 'atk1', 'die', 'effect', 'mining', 'jingxing'];

/** Adds a skeleton with one picture. In the middle of each action is an event with the name of the action. */
export function addFigure(name: string): PathInfo_T {
  // 100 / 10 = 10 frames at a frame rate of 100 last 100 ms, which matches `ACTION_TIME`. The
  // event at frame 5 comes after 50 ms.
  const skeleton: Skeleton = {
    frameRate: 100,
    bones: [{ name: 'root' }],
    slots: [{ name: 'body', bone: 'root', pictures: [{ name }] }],
    actions: ACTIONS.map((action) => ({
      name: action,
      frames: ACTION_TIME / 10,
      tracks: [],
      events: [{ frame: 5, name: action }],
    })),
  };
  files.set(`figure/${name}_ske.dbbin`, writeSkeleton(skeleton));
  files.set(`figure/${name}_tex.json`, JSON.stringify({ frames: { [name]: { x: 0, y: 0, w: 20, h: 50 } } }));
  files.set(`figure/${name}_tex.png`, png(20, 50));
  return GameManager.$_path.f_getClothesPath(name);
}
