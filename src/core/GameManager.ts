import { Manager_T } from '../framework/Manager_T';
import { Model_T } from '../framework/Model_T';
import type { PlatformManager } from '../platform/PlatformManager';
import type { ConfigManager } from './ConfigManager';
import type { CVOManager } from './config/CVOManager';
import type { KeyManager } from './console/KeyManager';
import type { LinkManage } from './links/LinkManage';
import type { ModuleManager } from './links/ModuleManager';
import type { ReqPathManager } from './net/ReqPathManager';
import { type ControlManager, controls } from './registry/controls';
import type { ModelManager } from './registry/models';
import type { AnimationManager } from './resources/AnimationManager';
import type { PathManager } from './resources/PathManager';
import type { PreloadManager } from './resources/PreloadManager';
import type { LocalStorageManager } from './save/LocalStorageManager';
import type { SaveDataUtil } from './save/SaveDataUtil';

type ManagerName = Exclude<keyof typeof GameManager, 'prototype' | 'makers' | `f_${string}`>;

/**
 * The functions that create the managers. They run in the order in which they are listed, because some managers use
 * earlier ones.
 */
export type ManagerMakers = { [K in ManagerName]: () => (typeof GameManager)[K] };

/**
 * The managers of the game. This file does not import their classes, so that every file can import it without a cycle.
 */
export class GameManager {
  static $_animation: AnimationManager;
  static $_config: ConfigManager;
  static $_path: PathManager;
  /** Import `models` instead of using this. */
  static $_model: ModelManager;
  /** Import `controls` instead of using this. */
  static $_control: ControlManager;
  static cvo: CVOManager;
  /** Null in release builds. */
  static $_keys: KeyManager | null;
  static $_link: LinkManage;
  static $_module: ModuleManager;
  static $_platform: PlatformManager;
  static $_reqPath: ReqPathManager;
  static $_preload: PreloadManager;
  static $_save: SaveDataUtil;
  static $_localStorage: LocalStorageManager;

  /** Set by `managers.ts`. A test may set only the managers that it needs. */
  static makers: Partial<ManagerMakers> = {};

  static f_setup(): void {
    for (const [field, make] of Object.entries(GameManager.makers)) Object.assign(GameManager, { [field]: make() });
  }

  /** Called when the page or the host app goes to the background. */
  static f_onPause(): void {
    Model_T.$_lifecyclePause = true;
    Manager_T.$_sound.f_stopBackSound();
    controls.find('$_battle')?.f_onPause();
  }
  static f_onResume(): void {
    if (!Model_T.$_lifecyclePause) return;
    Model_T.$_lifecyclePause = false;
    controls.$_sound.f_playMapBackSound();
    controls.find('$_battle')?.f_onResume();
  }
}
