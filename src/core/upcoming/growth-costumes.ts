import type { Table } from '../registry/tables';

export interface DressModel {
  /** The costume that a card wears. */
  f_getDress(card: number): { id: number } | undefined;
  /** A costume that the player has, by its row. */
  f_dressInfo(id: number): { f_isOutTime: boolean } | undefined;
  /** The player has seen the costumes that he has. */
  $_haveOpenView: boolean;
  f_allRed: boolean;
  /** There are costumes for a card. */
  f_isHaveDressByHeroId(card: number): boolean;
}

export interface DressDicCVO extends Table {
  /** Those of a card, with the items that unlock each. */
  f_getInfoByHeroId(card: number): { $_itemId: number[] }[];
  /** The costumes that an item unlocks. */
  f_getInfoByItemId(item: number): { id: number; $_type: number; $_nextId: number }[];
  f_getCVO(id: number): object | undefined;
  f_getInfo(id: number): { $_modelId: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getDress: DressModel;
  }
  interface UpcomingTables {
    f_getDress: DressDicCVO;
  }
}
