/** How the tabs of a panel look and where their row stands, for panels that have their own. */
export interface TabParams {
  /** The backs; the sizes and icon offsets count only with them. */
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
