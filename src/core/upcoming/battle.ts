import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { GainLossVO } from '../config/GainLossVO';
import { FeatureSet } from '../registry/FeatureSet';
import type { TimedIconModel } from './activity';

/** The damage done to the boss of a trial, against what the next reward asks for: in the fight and on its result. */
export interface YxslListView extends EUIView_T {
  f_setViewBg(isOn: boolean): void;
  /** Progress from 0 to 1. */
  f_setViewData(damage: number, goal: number, level: string, progress: number): void;
  /** Draws the result, and tells the server of it where the mode does. */
  f_showAinm(): void;
}
export interface SxmjTongjiView extends YxslListView {
  /** How long the line-up lasts, in milliseconds, against seconds. */
  f_setViewData2(ms: number, goal: number, level: number, progress: number): void;
  /** How often the boss has grown. */
  f_updateYazhi(count: number): void;
}
interface DrawnWidget extends EUIView_T {
  f_setData(): void;
}

/** A score before and after a fight. */
export interface BattleScoreChangeData {
  $_nickName: string;
  $_lastScore: number;
  $_curScore: number;
}
export interface CrossPvpOverItem extends EUIView_T {
  f_setData(data: BattleScoreChangeData, index: number): void;
  /** Centred, so many rows below the top one. */
  f_resize(index: number, top?: number): void;
}
export interface GMingBattleEndHpItem extends EUIView_T {
  f_setData(fighter: unknown): void;
}

/** What the modes show on the screen of a battle and on that of its result. */
export interface BattleWidgets {
  TopTeamBattleSelfItem: new () => EUIView_T;
  TopTeamBattleEnemyItem: new () => EUIView_T;
  NShilianBattleTop: new () => DrawnWidget;
  NShilianBattleRight: new () => DrawnWidget;
  YxslListView: new () => YxslListView;
  SxmjTongjiView: new () => SxmjTongjiView;
  CrossPvpOverItem: new () => CrossPvpOverItem;
  GMingBattleEndHpItem: new () => GMingBattleEndHpItem;
}
export const battleWidgets = new FeatureSet<BattleWidgets>({
  TopTeamBattleSelfItem: 'TopTeamBattleSelfItem',
  TopTeamBattleEnemyItem: 'TopTeamBattleEnemyItem',
  NShilianBattleTop: 'NShilianBattleTop',
  NShilianBattleRight: 'NShilianBattleRight',
  YxslListView: 'YxslListView',
  SxmjTongjiView: 'SxmjTongjiView',
  CrossPvpOverItem: 'CrossPvpOverItem',
  GMingBattleEndHpItem: 'GMingBattleEndHpItem',
});

/** A hero of a line-up that the server has sent. */
export interface ArenaHeroCombat {
  f_getItemsModelInfo(): ItemsModelInfo;
  /** What he has done in the fight: a kind from 1 to 3 and a value each. */
  $_tongjiList: readonly (readonly [kind: number, value: number])[];
}
/** A fight of the weekly championship. */
export interface Kf1v1ReportInfo {
  f_atkRoleName: string;
  f_defRoleName: string;
  f_atkHeros: readonly ArenaHeroCombat[];
  f_defHeros: readonly ArenaHeroCombat[];
  /** The attacker has won. */
  f_isBattleWin: boolean;
  f_isCanReplay: boolean;
  f_replayReport(): void;
}

// Trials and contests, as far as their battles and results need them

export interface YxslModel extends BaseModel_T {
  $_chooseId: number;
  $_score: number;
  per: number;
  $_chooseLv: number;
  f_getAward(): readonly ItemEntry[] | null | undefined;
  f_getActIDArr(): readonly number[];
}
export interface TopTeamModel {
  f_teamScore: number;
  $_teamInfo: readonly { $_score: number }[];
}
export interface TopTeamPhaseAwardDicCVO {
  f_parse(b: never, blocks: number): void;
  f_getInfoByScore(score: number):
    | {
        $_winScore: number;
        $_failScore: number;
        $_challAward: readonly GainLossVO[];
        $_challFailAward: readonly GainLossVO[];
      }
    | undefined;
}
/** The mining map. */
export interface GMingModel extends BaseModel_T {
  /** Tells the player why not. */
  f_isOpen(tell: boolean): boolean;
  $_selectPointId: number;
  /** Of each fight the upper and the lower fighter. */
  $_recordData: readonly (readonly [upper: unknown, lower: unknown])[];
  f_battleEnd(isWin: boolean): void;
}
/** Raised on that model. */
export const GMingEvent = { $_RECORD_CHANGE: 'A' } as const;
export interface GMingDicCVO {
  f_parse(b: never, blocks: number): void;
  f_getCvo(
    point: number,
  ): { $_battleWinGain: readonly GainLossVO[]; $_battleLoseGain: readonly GainLossVO[] } | undefined;
}
export interface GuildCopyModel extends BaseModel_T {
  f_nowLv: number;
  /** What the home screen is to tell of it: the boss's HP, or a reward for passing. */
  f_needHomeShowHp: boolean;
  f_needHomeShowReward: boolean;
  f_getPassRewardId: number;
}
/** Raised on that model. */
export const GuildCopyEvent = { $_FLUSH_HOME_DOWN_SHOW: 'A' } as const;
export const GCopyConst = { $_GUILD_COPY_LINK_ID: 5500, $_HOME_SHOW_MONSTER_HP: 1, $_HOME_SHOW_PASSREWARD: 2 } as const;
export interface GuildCopyDicCVO {
  f_parse(b: never, blocks: number): void;
  f_getCvo(level: number): { $_challengeReward: readonly GainLossVO[] } | undefined;
}
/** The boss of the holiday. */
export interface NewYearBossModel {
  $_isInScene: boolean;
  /** Rewards wait to be shown after the fight. */
  $_award: boolean;
  $_gain: readonly ItemEntry[];
  $_myRank: number;
}
/** Hours in which modes give more. */
export interface SjjlModel extends TimedIconModel {
  f_changeGains(gains: readonly GainLossVO[], window?: number): readonly GainLossVO[];
}
/** Their windows; the daily dungeons by their types from 1 to 6. */
const DAILY_WINDOWS = [104, 103, 101, 102, 105, 106];
export const SjjlConst = {
  $_ID_CAMPDUN: 601,
  $_ID_GCOPY: 701,
  f_getFubenId: (dungeon: number): number | undefined => DAILY_WINDOWS[dungeon - 1],
} as const;

declare module '../registry/known' {
  interface UpcomingModels {
    f_getYxsl: YxslModel;
    f_getTopTeam: TopTeamModel;
    f_getGMing: GMingModel;
    f_getGuildCopy: GuildCopyModel;
    f_getNewYearBoss: NewYearBossModel;
    f_getSjjl: SjjlModel;
  }
  interface UpcomingTables {
    f_getTopTeamPhase: TopTeamPhaseAwardDicCVO;
    f_getGMing: GMingDicCVO;
    f_getGuildCopy: GuildCopyDicCVO;
  }
}
