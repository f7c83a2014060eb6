/*
 * Describes the treasure dig to code that reaches it through the registry: the block at the end
 * merges its control, its model and its two tables into the registry's interfaces, so a lookup by
 * one of those keys is typed. All of it is types, so nothing is created or registered at run time.
 */
import type { DigEvent } from '../../battle/upcoming/treasureDig';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

/** A spot of the treasure dig. */
export interface SpiritTreasureSpot {
  $_eventId: number;
  $_posId: number;
}

export interface SpTreaControl extends BaseControl_T {
  f_sendBattFinish(position: number): void;
}

export interface SpiritTreasureConstDicCVO extends Table {
  /** 4 is the battle map. */
  f_getInfo(id: number): LabelCVO | undefined;
}

export interface SpiritTreasureEventDicCVO extends Table {
  /**
   * May give undefined, so check the result before reading the event.
   */
  f_getInfo(event: number): DigEvent | undefined;
}

/** The treasure dig. */
export interface SpiritTreasureModel extends BaseModel_T {
  $_giftScore: number;
  /** The player is in the dig, which may be over. */
  $_isInView: boolean;
  f_showFinish(): void;
}

declare module '../registry/known' {
  interface UpcomingControls {
    $_spTrea: SpTreaControl;
  }
  interface UpcomingModels {
    f_getSpiritTreasure: SpiritTreasureModel;
  }
  interface UpcomingTables {
    f_getSptreaConst: SpiritTreasureConstDicCVO;
    f_getSptreaEvent: SpiritTreasureEventDicCVO;
  }
}
