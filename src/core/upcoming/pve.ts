import type * as data from '../../battle/flow/modeData';
import type { VivoCombatInfo } from '../../battle/flow/VivoCombatInfo';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { GainLossVO } from '../config/GainLossVO';
import type { LabelCVO } from '../config/LabelCVO';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';

export interface DungeonModel extends BaseModel_T {
  /** The floor of the tower for which its fund is offered; and that this has happened. */
  $_prrShowTipId: number;
  f_setTowerTipValue(): void;
  /** The difficulty of the dungeon crawl, and whether it is the hard one. */
  f_qxdiff: number;
  $_diyu: boolean;
  /** The highest floor of the tower, and whether that is the last one. */
  f_towerId: number;
  f_isTowerFinish: boolean;
  /** Tells the player why not. */
  f_isCanEnterTower(floor: number): boolean;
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

/** A new day raises them on their models. */
export const DungeonEvent = { $_UPDATE_DUN_COUNT: 'D', $_DILAO_INIT: 'P', $_DILAO_NEXT_DIFF: 'Q' } as const;

export const CampDunEvent = { $_MID_NIGHT: 'A' } as const;

export interface MolongkuModel {
  /** The end of the round, in server seconds. */
  $_endTs: number;
  $_isCanEnter: boolean;
  /** Gains wait, or somebody has robbed the player. */
  f_isMailTips: boolean;
  f_isRobTips: boolean;
  f_isSelfHole(hole: number): boolean;
  /** Shows a hole that the model knows. */
  f_showHole(hole: number): void;
  f_doMidnight(): void;
  f_afterLogin(first: boolean): void;
}

export interface MxwfModel extends BaseModel_T {
  $_level: number;
  /** 0 when none runs. */
  $_missionId: number;
  /** Of its last fight. */
  $_reward: readonly GainLossVO[];
  /** There is enough intelligence for an adventure, and the player has not been told yet. */
  f_isQingbaoRed: boolean;
  /** The adventure's own hint shows; and it shall begin anew. */
  $_aniShowing: boolean;
  f_resetAni(): void;
  /** What a monster at a cell of the map has left of its HP; none when it is whole. */
  f_getMonsterHp(cell: number, card: number): number | undefined;
}

/** The kinds of missions. */
export const MaoXianConst = { $_TYPE_CARD: 4 } as const;
export interface MaoXianMissionDicCVO extends Table {
  f_getCVO(id: number): { $_type: number } | undefined;
}
/** The goods of the adventure shop have come; raised on the shop model. */
export const MaoXianEvent = { $_MXWF_SHOP_LIST: 'A', $_MXWF_QINGBAO_GUIDE: 'a' } as const;

export interface NShilianModel extends BaseModel_T {
  /** Whether a confirm dialog is open, and which. */
  $_alertPanelOpened: boolean;
  $_alert: { f_dispose(): void } | null;
  /** Who has opened the screen of gained items. */
  $_gxhdOpenType: number;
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
  // How the player has left the result of a fight
  $_isContinue: boolean;
  $_clickRest: boolean;
  $_clickExit: boolean;
  $_gameOverWinHide: boolean;
  /** Which of its kinds of fights it is, and what that has brought so far. */
  f_battleType: number;
  f_getNowData(type: number): { $_nowRewards: readonly ItemEntry[] | null } | undefined;
  $_gxhdRewards: readonly ItemEntry[];
  f_getBattleInfo(): data.SidesData;
  /** The trial goes on after a battle, or ends with it. */
  f_endBattle(isEnd: boolean, isWin: boolean): void;
}
export const NShilianConst = { $_GXHD_TYPE_CLIENT: 1 } as const;
/** Raised on that model: what the role has won shows with an effect. */
export const NShilianEvent = { $_NOW_DATA_CHANGE_ANIM: 'B' } as const;
export interface NShilianCVODic extends Table {
  /** Seconds for which a result stays. */
  f_battleWaitSecond: number;
}

/** The team for a camp's dungeon. */
export interface CampDunModel extends BaseModel_T {
  f_getSelfs(camp: number): BattleCardItem[];
}

/** Raised on the model of the hero trial: damage has been done. */
export const YxslEvent = { $_YXSL_HURT: 'A' } as const;

/** The seal map. */
export interface FyywModel extends BaseModel_T {
  /** Its fights can be skipped. */
  $_isCanEnd: number;
  /** The part of its HP that the last fight has cost the monster. */
  $_hurtper: number;
  /** What that has brought; it comes after the fight, with the event below. */
  $_senreward: readonly ItemEntry[];
}
export const FyywEvent = { $_AWARD: 'A' } as const;

export interface VivoModel {
  // By the kind of boss: attacks are left, one that the player follows is alive, a reward waits
  f_isCombatRed(type: number): boolean;
  f_isGuanzhuRed(type: number): boolean;
  f_isBossGainRed(type: number): boolean;
  /** Begins a fight against a boss that the server holds. */
  f_playCombat(fight: VivoCombatInfo): void;
  f_invalidRed(): void;
  f_afterLogin(first: boolean): void;
  $_passInfos: KeysObject<number, { $_isPass: boolean }>;
}

export const VivoConst = { $_TYPE_NORMAL: 1, $_TYPE_VIP: 2 } as const;

export interface VivoDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
  f_getCVO(id: number): { $_name: string } | undefined;
}

/** Stamps that strengthen the heroes of a camp. */
export interface CampStampModel {
  $_skillInfo: { $_type: number; $_lev: number }[];
}
export interface CampStampSkillDicCVO extends Table {
  f_getInfo(type: number, level: number): { $_needType: number; $_skillId: number | number[] } | undefined;
}

export interface RewardTaskDictCVO extends Table {
  /** The most bounty coins that count. */
  $_maxCoin: number;
}
/** Their boards. */
export const RewardTaskConst = { $_REWARD_TASK_PERSON: 1 } as const;
/** Dispatch tasks. */
export interface RewardTaskModel {
  /** The hero helps other players. */
  f_isHelp(hero: ItemsModelInfo): boolean;
}

/** The treasure dig. */
export interface SpiritTreasureModel extends BaseModel_T {
  $_giftScore: number;
  /** The player is in the dig, which may be over. */
  $_isInView: boolean;
  f_showFinish(): void;
}
/** Raised on that model. */
export const SpiritTreasureEvent = { $_UPDATE_INFO: 'A', $_SCORE_CHANGE: 'B' } as const;

/** Constants of the dragon cave, the dungeon crawl and the sanctuaries. */
export interface MolongkuDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
}
export interface DiLaoConstDicCVO extends Table {
  f_getCVO(id: number): LabelCVO | undefined;
}
export interface ShengDianDefDicCVO extends Table {
  f_getValue(id: number): string | number;
}

/** The ladder of treasure bosses. */
export interface BabyBossModel {
  /** Its icons on the home screen: those of the ladder, and of the one for new players. */
  f_isShowIcon(): boolean;
  f_isShowCreateIcon(): boolean;
  f_iconSource(): string;
  f_createIconSource(): string;
  /** The player comes from its battle. */
  $_backFromBattle: boolean;
  /** Pops up when it is due; true when it has. */
  f_openView(): boolean;
}

/** The dream boss. */
export interface SxmjModel extends BaseModel_T {
  $_mengJLInfo: { $_exp: number } | null;
  /** The reward for so much damage, or so many seconds; none below the first. */
  f_hurtTongji(value: number): SxmjTier | undefined;
  // The fight under way
  $_totalHurt: number;
  $_totalTime: number;
  $_cvoTongji: SxmjTier | null;
}
/** From what damage, or second, up to which. */
export interface SxmjTier {
  $_hurt: number;
  $_hurtTop: number;
  $_time: number;
  $_timeTop: number;
  $_lvl: number;
}
/** The boss of the day and the time until the next one, for the list of modes. */
export const pveParts = new FeatureSet<{ SxmjEnter: new () => View_T }>({ SxmjEnter: 'SxmjEnter' });
/** Raised on that model with the rewards of a fight. */
export const SxmjEvent = { $_SXMJ_FIGHT_GIFT_RET: 'A' } as const;

declare module '../registry/known' {
  interface UpcomingModels {
    f_getBabyBossModel: BabyBossModel;
    f_getCampDun: CampDunModel;
    f_getFyyw: FyywModel;
    f_getDungeon: DungeonModel;
    f_getMaoXian: MxwfModel;
    f_getMolong: MolongkuModel;
    f_getNShilianModel: NShilianModel;
    f_getVivo: VivoModel;
    f_getCampStamp: CampStampModel;
    f_getRewardTask: RewardTaskModel;
    f_getSpiritTreasure: SpiritTreasureModel;
    f_getSxmj: SxmjModel;
  }
  interface UpcomingTables {
    f_getMaoXianMission: MaoXianMissionDicCVO;
    f_getRewardTask: RewardTaskDictCVO;
    f_getVivo: VivoDicCVO;
    f_getNShilianCVO: NShilianCVODic;
    f_getMolong: MolongkuDicCVO;
    f_getDilaoConst: DiLaoConstDicCVO;
    f_getShengDianDef: ShengDianDefDicCVO;
    f_getCampStSkill: CampStampSkillDicCVO;
  }
}
