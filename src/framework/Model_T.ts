import type { CVOModel_T } from '../core/config/CVOModel_T';
import type { PathInfo_T } from './res/PathInfo_T';
import type { ResourceConfig_T } from './res/ResourceConfig_T';
import { Pic } from './ui/widgets/looks/Pic';

/** What the framework knows of the client's data; start-up fills it before the services are made. */
export class Model_T {
  /** The sections of the configuration data. */
  static $_cvo: CVOModel_T;
  static $_resConfig: ResourceConfig_T;
  /** Whether the host application is paused. */
  static $_lifecyclePause = false;
  // Named by `core/services.ts`, as they belong to the client core.
  static makeCvo: () => CVOModel_T;
  /** Where the sound of that name lies. */
  static soundPath: (name: string) => PathInfo_T;

  static f_setup(): void {
    Model_T.$_cvo = Model_T.makeCvo();
  }
}

export class Version_T {
  /** Carried by every versioned resource address. */
  static $_clientVersion = '';
}

export class LibConst_T {
  /** The image of the dimming behind modal views. */
  static $_MODE_TEXTURE_NAME = Pic.DARKNESS;
  /** The image of the loading spinner. */
  static $_LOADING_TEXTURE_NAME = 'comN1_viewLoading_png';
}
