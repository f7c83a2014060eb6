import type { Animation_T } from '../../framework/anim/Animation_T';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../items/stores/tables';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';
import type { AttrVO } from './hero';

export interface TitleControl extends BaseControl_T {
  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number): void;
}

export interface TitleModel {
  /** The title that the role shows, 0 for none. */
  $_nowTitleId: number;
  /** Shows the effect of a title in a place, which it hides; `move` and `scale` say how the effect follows the place. */
  f_setAnim(effect: Animation_T, owner: unknown, title: number, place: object, move?: boolean, scale?: boolean): void;
  f_checkBagRed(level?: number, before?: number): void;
  /** A title whose tip waits to be shown. */
  $_newGetTitleId: number;
}

export interface TitlesCVO extends Table {
  /** The effect is empty for a title that is a mere picture. */
  f_getCvo(id: number): { $_effect: string } | undefined;
  /** The role level from which on there are titles. */
  f_getTitleOpenLv: number;
}

/** Tells of a title that the player has just got. */
export interface TitleConst {
  f_showNewTitleTips(text: string, title: number): void;
}
/** Whether any rune can be worn. */
export interface ShenwenRedPoint {
  f_shenwenEquipAll: boolean;
}
export const growthParts = new FeatureSet<{ TitleConst: TitleConst; ShenwenRedPoint: ShenwenRedPoint }>({
  TitleConst: 'TitleConst',
  ShenwenRedPoint: 'ShenwenRedPoint',
});

export interface DressModel {
  /** The player has seen the costumes that he has. */
  $_haveOpenView: boolean;
}

export interface PetDressModel extends BaseModel_T {
  /** A pet whose tip waits to be shown. */
  $_newGetPetId: number;
  /** The pet at the player's side. */
  f_nowPetDressCVO: { $_location: number; $_skill: number } | undefined;
  f_checkRed(): void;
}
export interface PetDressControl extends BaseControl_T {
  f_showNewPetTips(text: string, pet: number): void;
}
/** Raised on that model. */
export const PetDressEvent = { $_PET_USED: 'A' } as const;

/** A war soul. */
export interface SoulCVO {
  f_itemsCVO: ItemsCVO;
}
export interface SoulDicCVO extends Table {
  f_getCVO(id: number): SoulCVO | undefined;
}

/** Spirits. */
export interface JingLingModel {
  f_checkRed(): void;
  f_checkHeroRed(): void;
}
export interface JingLingDicCVO extends Table {
  /** By its item. */
  f_getCVO(item: number): { f_getPsSkill(phase: number): number | undefined } | undefined;
}
export interface SpiritEquipModel {
  f_getItemAttr(piece: ItemsModelInfo): AttrVO;
}

/** Runes, a line for each kind. */
export interface ShenWenModel {
  f_shenwenInfoArr: ({ $_itemId: number; pos: number; $_wearPos: number } | undefined)[];
  f_shenwenPower(kind: number): number;
}
export interface ShenwenBaseDicCVO extends Table {
  f_getInfo(item: number): { $_index: number } | undefined;
}

/** The astrolabe. */
export interface StarPlateModel {
  f_getActiveSkillId(camp: number): number[];
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getTitleModel: TitleModel;
    f_getDress: DressModel;
    f_getPetDress: PetDressModel;
    f_getJingLing: JingLingModel;
    f_getSpiritEquip: SpiritEquipModel;
    f_getShenwen: ShenWenModel;
    f_getStarPlate: StarPlateModel;
  }
  interface UpcomingControls {
    $_titleControl: TitleControl;
    $_petDress: PetDressControl;
  }
  interface UpcomingTables {
    f_getTitles: TitlesCVO;
    f_getSoul: SoulDicCVO;
    f_getJingLing: JingLingDicCVO;
    f_getShenwenBase: ShenwenBaseDicCVO;
  }
}
