import './game';
import { controls } from './core/registry/controls';
import { models } from './core/registry/models';
import type { Settings } from './core/settings';
import { Main } from './core/start/Main';
import { ScreenAdapter } from './core/start/ScreenAdapter';
import { clock, keys, stage } from './engine';
import { AnimationPool } from './framework/anim/Animation_T';
import { CardGameSkeletalPool } from './framework/anim/CardGameSkeletal';
import { SkeletalPool } from './framework/anim/SkeletalAnimation';
import { BaseControl_T } from './framework/BaseControl_T';
import { BaseModel_T } from './framework/BaseModel_T';
import { Manager_T } from './framework/Manager_T';
import { PathInfo_T } from './framework/res/PathInfo_T';

export interface ClientOptions {
  /** URL of the folder with the resources. It must end with "/". */
  root: string;
  /** The settings that a page would set in `shell/config.js`. */
  settings?: Partial<Settings>;
  version?: string;
  /** Size of the screen. */
  width?: number;
  height?: number;
}

/**
 * Starts the client without a web page, for tests and tools. Time only passes when the caller calls `clock.tick()`. All
 * requests use the functions of `network` in `engine/net.ts`, which the caller can replace. If a client is already
 * running, it is stopped first.
 */
export function startClient(options: ClientOptions): Main {
  const { root, settings, version = '20210309000000', width = 720, height = 1280 } = options;
  if (Manager_T.$_stage) stopClient();
  const api = `${root}api/`;
  const defaults: Settings = {
    resourceUrl: root,
    apiHttpUrl: api,
    apiHttpsUrl: api,
    unUseCompress: true,
    platform: 'def',
  };
  Object.assign(globalThis, { Config: { ...defaults, ...settings }, version });
  stage.adapter = new ScreenAdapter();
  stage.screenResized(width, height);
  return stage.addChild(new Main());
}

/** Removes all timers, listeners and objects of the previous client. */
function stopClient(): void {
  Manager_T.$_socket?.f_close();
  Manager_T.$_sound?.f_stopBackSound();
  clock.offAll(Manager_T.$_render.$_shape);
  for (const source of [stage, keys]) {
    for (const { thisObject } of [...source.listeners(false).values()].flat()) source.offAll(thisObject);
  }
  stage.removeChildren();
  for (const pool of [AnimationPool, SkeletalPool, CardGameSkeletalPool]) pool.$_list.length = 0;
  PathInfo_T.f_clear();
  controls.clear();
  models.clear();
  BaseControl_T.$_dic.length = 0;
  BaseModel_T.$_dic.length = 0;
}
