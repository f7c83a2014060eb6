export interface ArenaModel {
  /** 0 without a rank. */
  $_rank: number;
}
