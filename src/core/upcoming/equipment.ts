import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { ExattrItemsinfo } from '../../items/stores/records';
import type { GainLossVO } from '../config/GainLossVO';
import type { Table } from '../registry/tables';
import type { PassiveSkillCVO } from './battle';
import type { AttrVO } from './hero';

/** What equipment is worth and gives beside its item row. */
export interface EqmBaseCVO {
  $_fcScore: number;
  /** The highest levels of strengthening and refining. */
  $_qhMaxlev: number;
  $_jlMaxlev: number;
  f_skillList: EqmSkillCVO[];
}

export interface EqmSkillCVO {
  f_skillCVO: PassiveSkillCVO | undefined;
}

/** What levels cost, and what they give per 10000. */
export interface EqmLossCVO {
  f_getLoss(quality: number, level: number): GainLossVO[] | undefined;
  f_getMaxLev(quality: number): number;
  f_getAttrRate(level: number): number;
  /** So many copies of the piece itself. */
  f_getSelfCnt(level: number, item: number): GainLossVO | undefined;
  /** The highest level at a role level, and the role level that a level asks for. */
  f_getLevLimit(roleLevel: number): number;
  f_getRoleLev(level: number): number;
}

export interface EqmDicCVO extends Table {
  f_getBaseCVO(item: number): EqmBaseCVO | undefined;
  f_qhGrowAttr(item: number): AttrVO | undefined;
  f_jlGrowAttr(item: number): AttrVO | undefined;
  f_qhLoss(type: number, quality: number, level: number): GainLossVO[] | undefined;
  /** Strengthening and refining, of equipment and of treasures. */
  $_eqmQhLoss: EqmLossCVO;
  $_bwQhLoss: EqmLossCVO;
  $_eqmJlLoss: EqmLossCVO;
  $_bwJlLoss: EqmLossCVO;
}

export interface EqmRandomAttrDic extends Table {
  f_get(
    id: number,
  ): { f_getFcScore1(rolled: ExattrItemsinfo): number; f_getFcScore2(rolled: ExattrItemsinfo): number } | undefined;
}

export interface EqmBaowuSkillCVO {
  $_attr: AttrVO;
  /** A passive skill, 0 for none. */
  $_skillId: number;
  /** Whom it works for, 0 for everybody. */
  $_campLimit: number;
  $_locationLimit: number;
  $_heroLimit: number;
}

export interface EqmBaowuSkillDic extends Table {
  f_getCVOById(id: number): EqmBaowuSkillCVO | undefined;
  /** The sockets of a treasure by its quality: open from the start, and altogether. */
  f_firstOpenCount(quality: number): number;
  f_getAllCellByQuality(quality: number): number;
}

export interface EqmModel {
  f_checkBaowuSkillRed(): void;
}

/** Raised on the items model. */
export const EqmEvent = { $_EQM_WEAR_CHANGE: 'A' } as const;

/** The exclusive weapons of heroes with more than ten stars. */
export interface HeroSantaModel {
  /** None for a hero without such growth. */
  f_getInfo(hero: number): HeroSantaInfoData | undefined;
  f_getEqmSkill(hero: ItemsModelInfo): number;
  f_getHeroSkill(hero: ItemsModelInfo): number[];
}
export interface HeroSantaInfoData {
  $_weaponLv: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    eqm: EqmModel;
    f_getHeroSanta: HeroSantaModel;
  }
  interface UpcomingTables {
    f_getEqm: EqmDicCVO;
    f_getEqmRandomAttrDic: EqmRandomAttrDic;
    f_getEqmBaowuSkillDic: EqmBaowuSkillDic;
  }
}
