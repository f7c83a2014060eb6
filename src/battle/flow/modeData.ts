import type { GainLossVO } from '../../core/config/GainLossVO';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import type { BattleCardItem } from '../units/BattleCardItem';

/*
 * What a battle of each mode reads of its data: rows of tables, or descriptions that the server has sent. Times are in
 * milliseconds.
 */

type Cards = readonly number[];
type Pairs = readonly (readonly [item: number, count: number])[];

/** Whether the player may cut it short. */
interface Flags {
  readonly $_canSkip: boolean;
  readonly $_canExit: boolean;
}

/** A floor of the tower. */
export interface TowerData extends Flags {
  readonly id: number;
  /** By wave. */
  readonly $_bossIDs: readonly Cards[];
  readonly $_challengeTime: number;
  readonly $_gain: readonly GainLossVO[];
}
export interface DailyDungeonData extends Flags {
  readonly id: number;
  readonly $_diff: number;
  readonly $_bossIDs: readonly Cards[];
  readonly $_time: number;
  readonly $_gain: readonly GainLossVO[];
}
export interface SanctuaryData {
  readonly id: number;
  readonly $_level: number;
  readonly $_bossIdLiist: readonly Cards[];
  /** A buff of the boss. */
  readonly $_buffId: number;
  readonly $_time: number;
}
export interface AdventureData {
  readonly $_monster: Cards;
}
/** A stage of the dungeon crawl. */
export interface CrawlData extends Flags {
  readonly $_type: number;
  readonly $_bossIds: readonly Cards[];
  readonly $_time: number;
  /** What each of its stars asks for. */
  readonly $_conditionData: Readonly<Partial<Record<string, number>>>;
}
export interface TeacherData {
  readonly $_monsterId: number;
  readonly $_attrs: AttrVO;
}
export interface DigData {
  readonly $_monster: number;
  readonly $_reward: readonly GainLossVO[];
}
export interface HeroTrialData {
  readonly $_monsterid: number;
}
export interface CampDungeonData {
  readonly $_type: number;
  readonly f_monster1Ids: Cards;
  readonly f_monster2Ids: Cards;
  /** Seconds. */
  readonly $_challTime: number;
  readonly $_firstKill: readonly GainLossVO[];
}
export interface DreamData {
  /** 1 counts damage, 2 the time that the line-up lasts. */
  readonly $_type: number;
  readonly $_bossId: number;
  readonly $_yzBuff: number;
}
export interface SealData {
  readonly $_idList: Cards;
  readonly $_items: readonly BattleCardItem[];
}
export interface TeamData {
  readonly $_fightTime: number;
  /** By bout; an empty list is the player's own line-up. */
  readonly $_selfCard: readonly (readonly BattleCardItem[])[];
  readonly $_enemyCard: readonly (readonly BattleCardItem[])[];
}

/** A fight that brings both sides. */
export interface SidesData {
  /** None for the player's own line-up. */
  readonly f_selfs: readonly BattleCardItem[] | null;
  readonly f_enemys: readonly BattleCardItem[];
  readonly $_battleTime: number;
  readonly $_sceneId: number;
  readonly $_gains: Pairs;
}
export interface BabyBossData extends SidesData {
  /** Buffs of the own side. */
  readonly $_deBuffIds: Cards;
}
/** A fight between players. */
export interface ArenaData extends SidesData {
  readonly $_sceneType: number;
  readonly $_combatId: number;
  readonly $_isWin: boolean;
  readonly $_isHisReport: boolean;
  readonly f_atkRid: number;
  readonly f_defRid: number;
  readonly f_defName: string | undefined;
  /** Buffs of the attacking side. */
  readonly $_buffList: Cards;
  /** More that the mode tells of the fight; each is read by its kind. */
  readonly $_exattrInfos?: readonly unknown[];
  f_getExattrInfo(kind: number, missing?: number): number;
  /** Fills the header of the battle. */
  $_updatePvpViewData(): void;
  /** Hands the outcome to the server when it has not decided yet; true then. */
  $_checkResult(isWin: boolean): boolean;
}

export type CheckPointData = Pick<
  CheckPointCVO,
  | ('id' | '$_name' | '$_nextID' | '$_sceneID' | '$_monsters' | '$_bossIDs' | '$_time' | '$_challengeTime')
  | ('$_infoShow' | '$_story' | '$_gains' | '$_canNextFight' | '$_ling' | '$_pointType' | '$_ishow' | '$_destext')
>;
