import type { Sanctuary } from '../../battle/upcoming/sanctuary';
import type { Table } from '../registry/tables';

export interface ShengDianDictCvo extends Table {
  f_getCvo(id: number): Sanctuary | undefined;
}

export interface ShengDianDefDicCVO extends Table {
  f_getValue(id: number): string | number;
}

/** What the building of the arena tells of the sanctuaries. */
export interface SanctuaryTips {
  /** The player's title has been taken, or could be won. */
  isLost: boolean;
  canFight: boolean;
}

declare module '../registry/known' {
  interface UpcomingParts {
    sanctuaryTips: SanctuaryTips;
  }
  interface UpcomingTables {
    f_getShengDian: ShengDianDictCvo;
    f_getShengDianDef: ShengDianDefDicCVO;
  }
}
