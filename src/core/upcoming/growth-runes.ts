import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { WornByOther } from '../../pvp/arena/otherTeam';
import type { Table } from '../registry/tables';

export interface ShenwenRedPoint {
  /** Whether any rune can be worn. */
  f_shenwenEquipAll: boolean;
  /** Whether a battle position could wear one. */
  f_shenwenEquip(position: number): boolean;
  /** Whether anything can be done with runes. */
  f_shenwenRedPoint: boolean;
}

/** Runes, a line for each kind. */
export interface ShenWenInfo {
  $_itemId: number;
  /** Its place among the kinds. */
  pos: number;
  /** The battle position that wears it, 0 for none. */
  $_wearPos: number;
}

export interface ShenWenModel extends BaseModel_T {
  f_shenwenInfoArr: (ShenWenInfo | undefined)[];
  f_shenwenPower(kind: number): number;
}

export interface ShenwenControl extends BaseControl_T {
  /** Tells of the runes of a kind. */
  f_showShenwenMessageView(kind: number, flag: boolean): void;
}

export interface ShenwenConstDicCVO extends Table {
  getInfo(): {
    /** For heroes of which place the runes of a kind are. */
    f_getLocationByPos(kind: number): number;
  };
}

export interface ShenwenBaseDicCVO extends Table {
  f_getInfo(item: number): { $_index: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingParts {
    /** A rune that another player's hero wears. */
    wornRune: (worn: WornByOther) => object;
    ShenwenRedPoint: ShenwenRedPoint;
  }
  interface UpcomingControls {
    $_shenwen: ShenwenControl;
  }
  interface UpcomingModels {
    f_getShenwen: ShenWenModel;
  }
  interface UpcomingTables {
    f_getShenwenBase: ShenwenBaseDicCVO;
    f_getShenwenConst: ShenwenConstDicCVO;
  }
}
