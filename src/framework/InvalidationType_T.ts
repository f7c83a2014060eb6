/**
 * Bits that mark what has changed in a model, or what a component or view has to redraw. They begin at bit 20, so that
 * each class can use the lower bits for its own marks.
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

/** Returns true if all bits of at least one of the flags are set. */
export function isInvalid(invalid: number, ...flags: number[]): boolean {
  return flags.some((flag) => (invalid & flag) === flag);
}
