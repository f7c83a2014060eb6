import type { CrawlStage } from '../../battle/upcoming/crawl';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

// Of the dungeon crawl, whose control and model are those of `pve/dungeon`; its model hears `$_DILAO_INIT` on a new day.

export interface DungeonDiLaoCvoDict extends Table {
  f_getCvo(difficulty: number, stage: number): CrawlStage | undefined;
}

export interface DiLaoConstDicCVO extends Table {
  f_getCVO(id: number): LabelCVO | undefined;
}

/** What its fights tell. */
export interface Crawl {
  /** What a fight has left: the HP of own heroes (1) or of enemies (2), and the anger. */
  f_qxdlSaveHp(kind: number, hp: ReadonlyMap<number, number>): void;
  f_sendAnger(anger: ReadonlyMap<number, number>): void;
  /** The outcome of a stage. */
  f_qxdlRes(isWin: boolean): void;
  /** How many stars the role has won in it. */
  f_qxdlStar(stars: number): void;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getDungeonDiLao: DungeonDiLaoCvoDict;
    f_getDilaoConst: DiLaoConstDicCVO;
  }
}
declare module '../../pve/dungeon/DungeonControl' {
  interface DungeonControl extends Partial<Crawl> {}
}
