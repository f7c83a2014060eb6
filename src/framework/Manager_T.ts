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
  /** Holds the whole picture of the game. */
  root: Container;
  /** The address that every resource path is put behind. */
  resourceBase: string;
  /** Whether resource addresses carry version marks. */
  versioned: boolean;
  /** From resource paths to hashed file names. */
  nameMap?: Record<string, string>;
}

type ServiceName = Extract<keyof typeof Manager_T, `$_${string}`>;

/** How each service is made. The keys stand in the order of creation, which the services rely on. */
export type ServiceMakers = { [K in ServiceName]: (a: ServiceArguments) => (typeof Manager_T)[K] };

/**
 * The registry through which everything reaches the framework services, one instance of each for the whole run. It knows
 * their types only; `core/services.ts` names the classes, so that any file can import this one without a cycle.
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

  /** Filled by `core/services.ts`; a test may name only those it needs. */
  static makers: Partial<ServiceMakers> = {};

  static f_setup(root: Container, resourceBase = '', versioned = true, nameMap?: Record<string, string>): void {
    const args: ServiceArguments = { root, resourceBase, versioned, nameMap };
    for (const [field, make] of Object.entries(Manager_T.makers)) Object.assign(Manager_T, { [field]: make(args) });
  }
}
