import type * as data from '../../battle/flow/modeData';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

/** What is fought over in the modes, beside what a battle reads of it: the battle map. */
export interface SceneFight {
  $_sceneId: number;
}

export interface DungeonTowerCvoDic extends Table {
  f_getCVO(floor: number): (data.TowerData & SceneFight) | undefined;
}
export interface DungeonDailyCvoDic extends Table {
  f_getDailyDunInfo(dungeon: number, difficulty: number): (data.DailyDungeonData & SceneFight) | undefined;
}
export interface DungeonDiLaoCvoDict extends Table {
  f_getCvo(difficulty: number, stage: number): (data.CrawlData & SceneFight) | undefined;
}
export interface DungeonControl extends BaseControl_T {
  /** The outcome of a stage of the dungeon crawl. */
  f_qxdlRes(isWin: boolean): void;
  /** How many stars the role has won in it. */
  f_qxdlStar(stars: number): void;
  /** After a victory on to the next fight of the mode, if the player is up to it. */
  f_winClickHandler(mode: number): void;
  f_dailyDunFinish(option: number, dungeon: number, difficulty: number): void;
}

export interface ShengDianDictCvo extends Table {
  f_getCvo(id: number): (data.SanctuaryData & SceneFight) | undefined;
}

export interface WarCollegeModel extends BaseModel_T {
  /** Until it closes. */
  f_getLeftTime(): number;
  /** The teachers who can be fought, by their ids. */
  $_focusObj: Readonly<Record<number, data.TeacherData | undefined>>;
  /** Of the last fight; they come after it, with the event below. */
  $_fightAward: readonly ItemEntry[];
  /** The teacher's star, and how much of the damage counts, per 10000. */
  f_getStarAndRatio(): readonly [star: number, ratio: number];
}
export const WarCollegeEvent = { $_FIGHT_AWARD: 'A' } as const;
export interface WarCollegeConstDicCVO extends Table {
  /** 15 is the battle map. */
  f_getInfo(id: number): LabelCVO | undefined;
}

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
  f_getInfo(event: number): data.DigData | undefined;
}

export interface YxslDictCVO extends Table {
  f_getSinglyInfo(id: number): { $_monsterid: number } | undefined;
  /** The rewards for damage, from the least on. */
  f_getSinglyHurtInfo(id: number): readonly { lv: number; $_hurtdown: number; $_hurtup: number }[];
  /** 5 is the battle map. */
  f_getSinglyOtherInfo(id: number): { num: number } | undefined;
}
export interface FfywDictCVO extends Table {
  /** 5 is the battle map. */
  f_getDesSinglyInfo(id: number): { $_value: string | number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getWarCollege: WarCollegeModel;
  }
  interface UpcomingControls {
    $_dungeon: DungeonControl;
    $_spTrea: SpTreaControl;
  }
  interface UpcomingTables {
    f_getDungeonTower: DungeonTowerCvoDic;
    f_getDungeonDaily: DungeonDailyCvoDic;
    f_getDungeonDiLao: DungeonDiLaoCvoDict;
    f_getShengDian: ShengDianDictCvo;
    f_getWarCollegeConst: WarCollegeConstDicCVO;
    f_getSptreaConst: SpiritTreasureConstDicCVO;
    f_getSptreaEvent: SpiritTreasureEventDicCVO;
    f_getYxsl: YxslDictCVO;
    f_getFyyw: FfywDictCVO;
  }
}
