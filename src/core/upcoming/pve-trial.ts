import type { TrialFight } from '../../battle/upcoming/endlessTrial';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { Table } from '../registry/tables';

interface DrawnWidget extends EUIView_T {
  f_setData(): void;
}

export interface NShilianModel extends BaseModel_T {
  /** Whether a confirm dialog is open, and which. */
  $_alertPanelOpened: boolean;
  $_alert: { f_dispose(): void } | null;
  /** A new day has begun since the trial was entered. */
  $_dayChanged: boolean;
  /** By place; empty when no hero is left. */
  $_team: readonly ({ f_star: number } | undefined)[];
  /** What the device remembers. */
  $_storageData: { $_isAutoFight: boolean; f_setAutoFight(isAuto: boolean): void } | null;
  /** The level has been cleared before. */
  f_isRepeatLevel: boolean;
  f_getHighLevel(): number;
  /** What the server says to the last fight: back to the trial, on with it, or the end of it. */
  $_battleEndBackState: number;
  $_gameOverRewards: readonly ItemEntry[];
  /** Why it does not go on is to be told first, by the operation below. */
  $_notDoThat: boolean;
  f_onEnterClickFalse(): void;
  /** Which of its kinds of fights it is, and what that has brought so far. */
  f_battleType: number;
  f_getNowData(type: number): { $_nowRewards: readonly ItemEntry[] | null } | undefined;
  $_gxhdRewards: readonly ItemEntry[];
  f_getBattleInfo(): TrialFight;
  /** What a fight has left of each of the team, by his place. */
  f_setLeft(team: readonly (readonly [place: number, hp: number, anger: number])[]): void;
  /** The trial goes on after a battle, or ends with it. */
  f_endBattle(isEnd: boolean, isWin: boolean): void;
}

export interface NShilianCVODic extends Table {
  /** Seconds for which a result stays. */
  f_battleWaitSecond: number;
}

declare module '../registry/known' {
  interface UpcomingParts {
    NShilianBattleTop: new () => DrawnWidget;
    NShilianBattleRight: new () => DrawnWidget;
  }
  interface UpcomingModels {
    f_getNShilianModel: NShilianModel;
  }
  interface UpcomingTables {
    f_getNShilianCVO: NShilianCVODic;
  }
}
