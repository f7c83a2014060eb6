/**
 * What of a model, a component or a view has to be drawn again. Classes put flags of their own, from 1 on, into the
 * same bit set, so these begin far above them.
 */
export enum InvalidationType_T {
  $_EMPTY = 0,
  $_INIT = 1 << 20,
  $_DATA = 1 << 21,
  $_SIZE = 1 << 22,
  $_LAYOUT = 1 << 23,
  $_STYLE = 1 << 24,
  $_ENABLED = 1 << 25,
  $_ALL = $_INIT | $_DATA | $_SIZE | $_LAYOUT | $_STYLE | $_ENABLED,
}

/** Whether every bit of any one of the flags is set. */
export function isInvalid(invalid: number, ...flags: number[]): boolean {
  return flags.some((flag) => (invalid & flag) === flag);
}
