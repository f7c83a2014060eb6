import type { SocketManager_T } from '../core/net/SocketManager_T';
import type { Container } from '../engine';
import type { EventManager_T } from './EventManager_T';
import type { LangManager_T } from './LangManager_T';
import type { LogManager_T } from './LogManager_T';
import type { ObjectPoolManager_T } from './ObjectPoolManager_T';
import type { RenderManager_T } from './RenderManager_T';
import type { CameraManager_T } from './res/CameraManager_T';
import type { LoaderManager_T } from './res/LoaderManager_T';
import type { SoundManager_T } from './res/SoundManager_T';
import type { TipManager_T } from './res/TipManager_T';
import type { StageManager_T } from './StageManager_T';
import type { LayerManager_T } from './ui/LayerManager_T';
import type { ComponentManager_T } from './ui/layered/ComponentManager_T';
import type { UIReadManager_T } from './ui/layered/UIReadManager_T';
import type { ViewManager_T } from './ui/ViewManager_T';

export interface ServiceArguments {
  /** Container for everything that the game displays. */
  root: Container;
  /** Prefix of every resource path. */
  resourceBase: string;
  /** If true, resource URLs contain a version parameter. */
  versioned: boolean;
  /** Maps resource paths to hashed file names. */
  nameMap?: Record<string, string>;
}

type ServiceName = Extract<keyof typeof Manager_T, `$_${string}`>;

/**
 * Functions that create the services. The services are created in the order of the keys, and some depend on earlier
 * ones.
 */
export type ServiceMakers = { [K in ServiceName]: (a: ServiceArguments) => (typeof Manager_T)[K] };

/**
 * Gives access to the framework services; there is one instance of each. This file only imports their types, and
 * `core/services.ts` supplies the classes, so that every file can import this one without causing an import cycle.
 */
export class Manager_T {
  static $_stage: StageManager_T;
  static $_pool: ObjectPoolManager_T;
  static $_render: RenderManager_T;
  static $_loader: LoaderManager_T;
  static $_layer: LayerManager_T;
  static $_log: LogManager_T;
  static $_component: ComponentManager_T;
  static $_lang: LangManager_T;
  static $_uiRead: UIReadManager_T;
  static $_camera: CameraManager_T;
  static $_socket: SocketManager_T;
  static $_view: ViewManager_T;
  static $_sound: SoundManager_T;
  static $_tip: TipManager_T;
  static $_event: EventManager_T;

  /** Set by `core/services.ts`. Tests may supply only the services that they need. */
  static makers: Partial<ServiceMakers> = {};

  static f_setup(root: Container, resourceBase = '', versioned = true, nameMap?: Record<string, string>): void {
    const args: ServiceArguments = { root, resourceBase, versioned, nameMap };
    for (const [field, make] of Object.entries(Manager_T.makers)) Object.assign(Manager_T, { [field]: make(args) });
  }
}
