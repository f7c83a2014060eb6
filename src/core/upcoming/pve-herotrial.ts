import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { Table } from '../registry/tables';

/** The damage done to the boss of a trial, against what the next reward asks for: in the fight and on its result. */
export interface YxslListView extends EUIView_T {
  f_setViewBg(isOn: boolean): void;
  /** Progress from 0 to 1. */
  f_setViewData(damage: number, goal: number, level: string, progress: number): void;
  /** Draws the result, and tells the server of it where the mode does. */
  f_showAinm(): void;
}

export interface YxslModel extends BaseModel_T {
  $_chooseId: number;
  $_score: number;
  f_getAward(): readonly ItemEntry[] | null | undefined;
  f_getActIDArr(): readonly number[];
}

export interface YxslDictCVO extends Table {
  /** The rewards for damage, from the least on. */
  f_getSinglyHurtInfo(id: number): readonly { lv: number; $_hurtdown: number; $_hurtup: number }[];
  /** 5 is the battle map. */
  f_getSinglyOtherInfo(id: number): { num: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingParts {
    YxslListView: new () => YxslListView;
  }
  interface UpcomingModels {
    f_getYxsl: YxslModel;
  }
  interface UpcomingTables {
    f_getYxsl: YxslDictCVO;
  }
}
