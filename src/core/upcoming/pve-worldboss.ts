import type { KeysObject } from '../../framework/util/KeysObject';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

export interface VivoModel {
  // By the kind of boss: attacks are left, one that the player follows is alive, a reward waits
  f_isCombatRed(type: number): boolean;
  f_isGuanzhuRed(type: number): boolean;
  f_isBossGainRed(type: number): boolean;
  f_invalidRed(): void;
  /** It is the time of day for fights. */
  $_timeCombat: boolean;
  f_leftCnt: number;
  $_passInfos: KeysObject<number, { $_isPass: boolean }>;
}

export interface VivoDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
  f_getCVO(id: number): { $_name: string } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getVivo: VivoModel;
  }
  interface UpcomingTables {
    f_getVivo: VivoDicCVO;
  }
}
