import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import type { CrawlStage } from '../../battle/upcoming/crawl';
import type { DailyDungeon } from '../../battle/upcoming/dailyDungeon';
import type { TowerFloor } from '../../battle/upcoming/tower';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

// At `f_newDay` its model raises `$_DILAO_INIT` and `$_UPDATE_DUN_COUNT`.

export interface DungeonTowerCvoDic extends Table {
  f_getCVO(floor: number): TowerFloor | undefined;
}

export interface DungeonDailyCvoDic extends Table {
  f_getDailyDunInfo(dungeon: number, difficulty: number): DailyDungeon | undefined;
  /** How often a daily dungeon can be entered on a day. */
  f_getDailyEnterCount(type: number): number;
}

export interface DungeonDiLaoCvoDict extends Table {
  f_getCvo(difficulty: number, stage: number): CrawlStage | undefined;
}

export interface DungeonControl extends BaseControl_T {
  /** A floor of the tower has been cleared. */
  f_towerFinish(floor: number): void;
  /** What a fight of the dungeon crawl has left: the HP of own heroes (1) or of enemies (2), and the anger. */
  f_qxdlSaveHp(kind: number, hp: ReadonlyMap<number, number>): void;
  f_sendAnger(anger: ReadonlyMap<number, number>): void;
  /** The outcome of a stage of the dungeon crawl. */
  f_qxdlRes(isWin: boolean): void;
  /** How many stars the role has won in it. */
  f_qxdlStar(stars: number): void;
  /** After a victory on to the next fight of the mode, if the player is up to it. */
  f_winClickHandler(mode: number): void;
  f_dailyDunFinish(option: number, dungeon: number, difficulty: number): void;
}

export interface DungeonModel extends BaseModel_T {
  /** The entries into the daily dungeons may have changed. */
  f_invalidCheckRed(): void;
  /** How often the daily dungeon has been entered today. */
  f_getDunBattleCountByType(type: number): number;
  /** The floor of the tower for which its fund is offered; and that this has happened. */
  $_prrShowTipId: number;
  f_setTowerTipValue(): void;
  /** The difficulty of the dungeon crawl, and whether it is the hard one. */
  f_qxdiff: number;
  /** The highest floor of the tower, and whether that is the last one. */
  f_towerId: number;
  f_isTowerFinish: boolean;
  /** Tells the player why not. */
  f_isCanEnterTower(floor: number): boolean;
  /** Not 0 when the tower opens the rankings: they lead back to it. */
  $_IS_BACK_TO: number;
  /** The tower has a new group of floors to show. */
  $_haveAnim: boolean;
  /** The team of the dungeon crawl as its last fight has left it. */
  f_qxSelf: BattleCardItem[];
  /** Its enemies: their HP by card, none for those that are whole, and their buffs. */
  $_enemysHp: Readonly<Partial<Record<number, number>>>;
  $_qxEnemyBuffList: readonly number[];
  /** The crawl waits for the screen of gained items to close. */
  $_gongxihuodeClose: boolean;
  /** The end of the dungeon crawl, in server seconds. */
  $_qxdlEndTime: number;
}

export interface DiLaoConstDicCVO extends Table {
  f_getCVO(id: number): LabelCVO | undefined;
}

declare module '../registry/known' {
  interface UpcomingControls {
    $_dungeon: DungeonControl;
  }
  interface UpcomingModels {
    f_getDungeon: DungeonModel;
  }
  interface UpcomingTables {
    f_getDungeonTower: DungeonTowerCvoDic;
    f_getDungeonDaily: DungeonDailyCvoDic;
    f_getDungeonDiLao: DungeonDiLaoCvoDict;
    f_getDilaoConst: DiLaoConstDicCVO;
  }
}
