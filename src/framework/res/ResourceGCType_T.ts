/** Idle times: how long unused resources are kept, in milliseconds. */
const IDLE_TIME = 10000;
const MAP_IDLE_TIME = 120000;
const FAST_IDLE_TIME = 2000;

/** Kinds of resources. Unused maps are kept for `MAP_IDLE_TIME`, all other resources for `IDLE_TIME`. */
export class ResourceGCType_T {
  /** In spite of the name, these resources are also released when they are unused. */
  static readonly $_NEVER = 1;
  static readonly $_NOW = 2;
  static readonly $_COMMON = 3;
  static readonly $_MAP = 4;
  static readonly $_ANIMATION = 5;
  static readonly $_SOUND = 6;
  /** Set by the loader for resources that failed to load. */
  static readonly $_ERROR = 7;

  /** Releases unused resources early. For devices with little memory. */
  static $_isGcFast = false;

  /** Returns how long unused resources of a kind are kept, in milliseconds. */
  static f_getGCTime(type: number): number {
    if (ResourceGCType_T.$_isGcFast) return FAST_IDLE_TIME;
    return type === ResourceGCType_T.$_MAP ? MAP_IDLE_TIME : IDLE_TIME;
  }
}
