/** Milliseconds. */
const IDLE_TIME = 10000;
const MAP_IDLE_TIME = 120000;
const FAST_IDLE_TIME = 2000;

/** The release classes of loaded resources: how long one is kept that nobody holds any more. */
export class ResourceGCType_T {
  /** For what its holders keep to the end; once they let go it is released like any other. */
  static readonly $_NEVER = 1;
  static readonly $_NOW = 2;
  static readonly $_COMMON = 3;
  static readonly $_MAP = 4;
  static readonly $_ANIMATION = 5;
  static readonly $_SOUND = 6;
  /** Failed to load. */
  static readonly $_ERROR = 7;

  /** Releases everything early, for devices with little memory. */
  static $_isGcFast = false;

  /** Milliseconds. */
  static f_getGCTime(type: number): number {
    if (ResourceGCType_T.$_isGcFast) return FAST_IDLE_TIME;
    return type === ResourceGCType_T.$_MAP ? MAP_IDLE_TIME : IDLE_TIME;
  }
}
