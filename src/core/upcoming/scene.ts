import type { Container } from '../../engine';
import type { GainLossVO } from '../config/GainLossVO';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';

export interface CheckPointCVO {
  id: number;
  $_name: string;
  /** 0 behind the last one. */
  $_nextID: number;
  $_sceneID: number;
  $_monsters: number[];
  /** Card ids by wave. */
  $_bossIDs: number[][];
  /** Milliseconds of idling before its boss can be fought, and for the fight. */
  $_time: number;
  $_challengeTime: number;
  /** The last of several bosses is introduced. */
  $_infoShow: boolean;
  /** What its battles tell: a moment, a comma and a story each. */
  $_story: string[];
  $_gains: readonly GainLossVO[];
  /** The player may go on to the next boss from the result. */
  $_canNextFight: boolean;
  /** The goal stars that it asks for. */
  $_ling: number;
  /** 2 and 3 are bosses on the map. */
  $_pointType: number;
  /** 1: its fight gives a hint, this one. */
  $_ishow: number;
  $_destext: string;
}

export interface CheckPointDicCVO extends Table {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId: number;
  f_getCVO(id: number): CheckPointCVO | undefined;
}

/** The checkpoints that the idle map shows, as nodes of a path in its layer: one page of them, and the player's marker. */
export interface CheckPointPage {
  /** Shows the page of the current checkpoint on the idle map, and none on other scenes. */
  f_updatePoint(): void;
  f_clearPoint(): void;
  /** The marker walks to the current checkpoint. */
  f_doSelfPointMove(): void;
}
/** Made for the container of the map. */
export const sceneParts = new FeatureSet<{ CheckPointPage: new (parent: Container) => CheckPointPage }>({
  CheckPointPage: 'CheckPointPage',
});

declare module '../registry/known' {
  interface UpcomingTables {
    f_getCheckPoint: CheckPointDicCVO;
  }
}
