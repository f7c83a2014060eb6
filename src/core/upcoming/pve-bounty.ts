import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Table } from '../registry/tables';

export interface RewardTaskDictCVO extends Table {
  /** The most bounty coins that count. */
  $_maxCoin: number;
}

/** Dispatch tasks. */
export interface RewardTaskModel {
  /** The hero helps other players. */
  f_isHelp(hero: ItemsModelInfo): boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getRewardTask: RewardTaskModel;
  }
  interface UpcomingTables {
    f_getRewardTask: RewardTaskDictCVO;
  }
}
