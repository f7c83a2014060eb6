/** Look and position of the tabs, for panels that do not use the default. */
export interface TabParams {
  /** Backgrounds. Without `$_upBackSkin`, the sizes and icon offsets below are ignored. */
  $_upBackSkin?: string;
  $_selectedBackSkin?: string;
  $_width?: number;
  $_height?: number;
  x?: number;
  y?: number;
  $_upIconY?: number;
  $_downIconY?: number;
  $_selectIconY?: number;
}
