import type { CVOModel_T } from '../core/config/CVOModel_T';
import type { PathInfo_T } from './res/PathInfo_T';
import type { ResourceConfig_T } from './res/ResourceConfig_T';
import { Pic } from './ui/widgets/looks/Pic';

/** Gives access to the configuration tables and the resource table. Both are set at start-up. */
export class Model_T {
  /** The configuration tables. */
  static $_cvo: CVOModel_T;
  static $_resConfig: ResourceConfig_T;
  /** True while the native application around the client is paused. */
  static $_lifecyclePause = false;
  // `core/services.ts` sets these two functions, because the framework imports only types from the core.
  static makeCvo: () => CVOModel_T;
  static soundPath: (name: string) => PathInfo_T;

  static f_setup(): void {
    Model_T.$_cvo = Model_T.makeCvo();
  }
}

export class Version_T {
  /** Part of every versioned resource URL. */
  static $_clientVersion = '';
}

export class LibConst_T {
  /** Image that darkens the screen behind modal views. */
  static $_MODE_TEXTURE_NAME = Pic.DARKNESS;
  /** Image of the loading spinner. */
  static $_LOADING_TEXTURE_NAME = 'comN1_viewLoading_png';
}
