import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { Table } from '../registry/tables';
import type { AttrVO, CardConfigCVO } from './hero';

export interface BattleControl extends BaseControl_T {
  /** Whether the battle logs its steps, skills and buffs. */
  $_isTraceBattle: boolean;
  $_isTraceSkill: boolean;
  $_isTraceBuff: boolean;
  f_onPause(): void;
  f_onResume(): void;
}

export interface BattleModel {
  /** Whether damage between players is weighted. */
  $_isPH: boolean;
  /** Ends the battle at once with its result. */
  f_skipEnd(): void;
  /** A battle is running. */
  f_isBattle: boolean;
  /** The scene of the battle that is being entered, and the cards whose figures, skills and passive skills it needs. */
  $_needToEnterMapId: number;
  $_preloadIds: number[];
  $_preloadIds_psSkill: number[];
  /** A generated card, whose id is not above 0. */
  f_getCardCVO(id: number): CardConfigCVO | undefined;
}

/** Art of a battle, by the names of its files; empty for none. */
export interface SkillCVO {
  $_flyEffectResources: string;
  $_hitEffectResources: string;
  /** Triggers of the buffs that it gives. */
  $_relationBuff: number[];
  f_isSummonSkill: boolean;
  $_summonId: number;
}

export interface SkillTriggerDicCVO extends Table {
  /** `$_behavior` is a buff. */
  f_getCVO(id: number): { $_behavior: number } | undefined;
}

export interface BuffDicCVO extends Table {
  f_getCVO(id: number): { $_effectId: string; $_doEffectResource: string } | undefined;
}

export interface SummonDicCVO extends Table {
  f_getCVO(id: number): { $_effectId: string } | undefined;
}

export interface PassiveSkillCVO {
  $_psEffectResource: string;
  $_attrVO: AttrVO | null;
  /** It acts in battle, beside what it adds. */
  f_isBattlePassive: boolean;
}

export interface PassiveSkillDicCvo extends Table {
  f_getCvo(id: number): PassiveSkillCVO | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getBattle: BattleModel;
  }
  interface UpcomingControls {
    $_battle: BattleControl;
  }
  interface UpcomingTables {
    f_getBuff: BuffDicCVO;
    f_getPassiveSkill: PassiveSkillDicCvo;
    f_getSkillTigger: SkillTriggerDicCVO;
    f_getSummon: SummonDicCVO;
  }
}
