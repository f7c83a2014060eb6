import type { DisplayObject } from '../../engine';
import type { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { Poolable } from '../../framework/util/PoolType_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Table } from '../registry/tables';
import type { SkillCVO } from './battle';

export interface HeroControl extends BaseControl_T {
  /** Shows a change of fighting power, with the attributes that it comes from. */
  f_onRoleFcChangeCMD(change: { $_before: number; $_now: number; $_attributes: Map<number, number> }): void;
}

export interface HeroModel extends BaseModel_T {
  /** The base ids of all heroes that the player has ever had. */
  $_ownBaseArr: number[];
  f_updateLel(): void;
  // Red dots that are to be checked again
  f_invalidGrowRed(): void;
  f_invalidBattleRed(): void;
  f_invalidAssistRed(): void;
  f_checkJuexingRed(): void;
  f_getItemByPos(position: number): ItemsModelInfo | undefined;
  /** The war soul in a socket of a battle position. */
  f_getSoulWear(position: number, socket: number): { cvo: { $_skill: number } } | undefined;
}

/** The screen of a hero. */
export interface HeroView extends OpenView {
  $_figure: Pick<SkeletalAnimation, 'f_path' | 'f_play'>;
  f_showStarUpEff(): void;
}

export const HeroConst = {
  /** How many heroes fight. */
  $_BATTLE_CNT: 5,
} as const;

export const HeroEvent = { $_HERO_ADD: 'A' } as const;

/** The places of the line-up: from 1 on those that fight, from 11 on those that assist. */
export interface BianduiDicCVO extends Table {
  f_getCVO(position: number): { f_isOpen: boolean; f_openLev: number } | undefined;
}

export interface CardConfigCVO {
  id: number;
  $_name: string;
  $_camp: number;
  f_isMainRole: boolean;
  /** Spent as material; it does not fight. */
  f_isMaterial: boolean;
  /** The star and the kind of its growth. */
  $_levType: number;
  $_tupoType: number;
  $_tupoMax: number;
  $_growAttr: AttrVO;
  $_tupoAttr: AttrVO;
  $_phaseAttr: AttrVO;
  f_getAttrVO(): AttrVO;
  f_getQuality(): number;
  f_getColor(star: number): number;
  f_colorStr: string;
  /** The aptitude by its letter. */
  f_getRealZizi: number;
  f_isHero: boolean;
  /** The hero's base id, which names its pictures. */
  $_heroBase: number;
  /** The item that stands for the hero. */
  f_itemCvo: { f_imgId: number };
  f_colorName: string;
  /** The highest level that its growth allows. */
  $_levMax: number;
  /** A letter. */
  $_quality: string;
  /** The name in the card's colour, as markup; a main role goes by the player's name. */
  f_getColorName(roleName: string | null): string;
  /** 3 for a main role, which belongs to one career. */
  $_location: number;
  sex: number;
  /** 0 for none. */
  $_angerSkill: number;
  $_combinationSkill: number;
  $_passiveSkill: number[];
  /** The figure in a costume, without one in that which the hero wears. */
  f_getCardModel(costume?: number): CardModelCVO | undefined;
  /** The hero speaks. */
  f_playMusic(): void;
  f_getNormalSkill(): SkillCVO | undefined;
  f_getAngerSkill(): SkillCVO | undefined;
  f_getCombineSkill(): SkillCVO | undefined;
}

export interface CardConfigDicCVO extends Table {
  f_getCVO(id: number, logMissing?: boolean): CardConfigCVO | undefined;
  /** Reads a section of monsters. */
  f_parse2(b: ByteArrayExtend_T, blocks: number): void;
}

/** What growth adds, by a level, phase or star and the kind of growth. */
export interface CardLevDicCVO extends Table {
  f_getCVO(level: number, type: number): { $_ratio: number } | undefined;
}

export interface CardModelCVO {
  /** The height of the body. */
  $_bodyH: number;
  /** The name of the skeleton. */
  $_resource: string;
}

export interface CardModelDicCVO extends Table {
  f_getCVO(id: number): CardModelCVO | undefined;
}

export interface AttrControl extends BaseControl_T {
  /** Empty for an id that the table does not know. */
  f_getAttrName(id: number): string;
}

/** The ids of attributes; those of a role's own values are negative. */
export const AttrType = {
  /** Those that have a percent partner. */
  $_ATTR_PER_BASE_LIST: [1, 2, 3, 4],
  $_TUPO_LEV: -20,
  $_PHASE_LEV: -35,
  $_LEVEL: -2,
  $_EXP_MAX: -4,
  $_FIGHT: -7,
  EXP: -8,
  $_GOLD: -9,
  $_GOLD_BIND: -10,
  $_COIN: -11,
  $_DONATE: -12,
  $_HONOR: -14,
  $_BATTLE_COUNT: -17,
  $_ASSIST_COUNT: -18,
  $_SOUL: -21,
  $_IRON: -22,
  $_STONE: -23,
  $_QINGBAO: -25,
  $_NAME: -26,
  $_SHOUWEI: -27,
  $_GUILD_COIN: -28,
  $_VIP_LEV: -29,
  $_GUANYIN_EXP: -30,
  $_YUANZHENG: -31,
  $_CHARGE_ALL: -32,
  $_VIP_EXP: -33,
  $_HERO_EXP: -34,
  $_ZHAOMU_COIN: -37,
  $_CHARM: -38,
  $_REWARD_COIN: -40,
  $_KF1V1_GUESS: -41,
  $_KF1V1_COIN: -42,
  $_TREASURES: -44,
  $_XSLG: -45,
} as const;

/** Attributes by id. */
export interface AttrVO extends Poolable {
  /** Takes the values by id as its own, with the order of the ids. */
  f_init(values: Record<number, number>, ids: number[]): void;
  put(id: number, value: number): void;
  f_getAttrValue(id: number, missing?: number): number;
  /** The value with its percent partner. */
  f_calcAttrValue(id: number): number;
  /** Adds such a part of every value. */
  f_addAttrVO(other: AttrVO, numerator?: number, denominator?: number): void;
  f_clone(): AttrVO;
  f_pool(): void;
  /** The fighting power that they give. */
  f_fight: number;
  /** Names and values as markup, a line each. */
  f_getAttrShowStr(): string;
}

export interface AttrDicCVO extends Table {
  f_getNumberKey(key: string): number | undefined;
}

export interface ZhaomuModel extends BaseModel_T {
  f_score: number;
  f_invalidRed(): void;
  f_logout(): void;
}

/**
 * Reveals drawn heroes one after another. Other screens that reveal heroes extend it: it calls the operations below on
 * itself.
 */
export interface ZhaomuResultView extends EUIView_T {
  /** Its parts are there. */
  $_isInit: boolean;
  /** None while the hero shows on a small card. */
  f_bigCard: { $_skillBack: DisplayObject } | null;
  f_show(): void;
  f_hide(flag: boolean): boolean;
  f_getBackData(): null;
  f_setData(list: ItemsModelInfo[]): void;
  /** Something that the reveal waits for is there; once all is, it begins with the opening effect. */
  f_checkStart(): void;
  /** Reveals the next hero, or closes after the last one. */
  f_checkShowNext2(): void;
  f_closeShowResult(): void;
}

/** Raised on that model. */
export const ZhaomuEvent = { $_UPDATE_SCORE: 'A' } as const;

export interface HeroHouseModel {
  /** The player has looked at it since the last hero came. */
  $_isEnterView: boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_hero: HeroModel;
    f_zhaomu: ZhaomuModel;
    f_getHeroHouse: HeroHouseModel;
  }
  interface UpcomingControls {
    $_hero: HeroControl;
    $_attr: AttrControl;
  }
  interface UpcomingTables {
    f_getAttr: AttrDicCVO;
    f_getBiandui: BianduiDicCVO;
    f_getCardConfigDicCVO: CardConfigDicCVO;
    f_getCardModelCVO: CardModelDicCVO;
    f_getCardLev: CardLevDicCVO;
    f_getCardPhase: CardLevDicCVO;
    f_getCardTupo: CardLevDicCVO;
  }
}
