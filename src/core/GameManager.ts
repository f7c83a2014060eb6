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

/** How each manager is made. The keys stand in the order of creation, which the managers rely on. */
export type ManagerMakers = { [K in ManagerName]: () => (typeof GameManager)[K] };

/**
 * The registry of the game-level managers. Like the one of the framework services it knows types only, so that any
 * file, the framework's included, can import it without a cycle.
 */
export class GameManager {
  static $_animation: AnimationManager;
  static $_config: ConfigManager;
  static $_path: PathManager;
  /** Everyone writes `models`, which is this. */
  static $_model: ModelManager;
  /** Everyone writes `controls`, which is this. */
  static $_control: ControlManager;
  static cvo: CVOManager;
  /** None in a release build. */
  static $_keys: KeyManager | null;
  static $_link: LinkManage;
  static $_module: ModuleManager;
  static $_platform: PlatformManager;
  static $_reqPath: ReqPathManager;
  static $_preload: PreloadManager;
  static $_save: SaveDataUtil;
  static $_localStorage: LocalStorageManager;

  /** Filled by `managers.ts`; a test may name only those it needs. */
  static makers: Partial<ManagerMakers> = {};

  static f_setup(): void {
    for (const [field, make] of Object.entries(GameManager.makers)) Object.assign(GameManager, { [field]: make() });
  }

  /** The application around the client, or its page, goes to the background. */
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
