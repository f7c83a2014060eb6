import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** A hero of a line-up that the server has sent. */
export interface ArenaHeroCombat {
  f_getItemsModelInfo(): ItemsModelInfo;
  /** What he has done in the fight: a kind from 1 to 3 and a value each. */
  $_tongjiList: readonly (readonly [kind: number, value: number])[];
}

/** A fight of the weekly championship. */
export interface Kf1v1ReportInfo {
  f_atkRoleName: string;
  f_defRoleName: string;
  f_atkHeros: readonly ArenaHeroCombat[];
  f_defHeros: readonly ArenaHeroCombat[];
  /** The attacker has won. */
  f_isBattleWin: boolean;
  f_isCanReplay: boolean;
  f_replayReport(): void;
}
