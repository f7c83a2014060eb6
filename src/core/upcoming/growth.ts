import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import type { Animation_T } from '../../framework/anim/Animation_T';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';

export interface TitleControl extends BaseControl_T {
  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number, title?: number): void;
}

export interface TitleModel extends BaseModel_T {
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

/** Raised on that model. */
export const TitleEvent = { $_TITLE_UPDATE: 'A' } as const;

/** Tells of a title that the player has just got. */
export interface TitleConst {
  f_showNewTitleTips(text: string, title: number): void;
}
export interface ShenwenRedPoint {
  /** Whether any rune can be worn. */
  f_shenwenEquipAll: boolean;
  /** Whether a battle position could wear one. */
  f_shenwenEquip(position: number): boolean;
  /** Whether anything can be done with runes. */
  f_shenwenRedPoint: boolean;
}
export const growthParts = new FeatureSet<{ TitleConst: TitleConst; ShenwenRedPoint: ShenwenRedPoint }>({
  TitleConst: 'TitleConst',
  ShenwenRedPoint: 'ShenwenRedPoint',
});

export interface DressModel {
  /** The costume that a card wears. */
  f_getDress(card: number): { id: number } | undefined;
  /** A costume that the player has, by its row. */
  f_dressInfo(id: number): { f_isOutTime: boolean } | undefined;
  /** The player has seen the costumes that he has. */
  $_haveOpenView: boolean;
  f_allRed: boolean;
  /** There are costumes for a card. */
  f_isHaveDressByHeroId(card: number): boolean;
}

export interface DressDicCVO extends Table {
  /** Those of a card, with the items that unlock each. */
  f_getInfoByHeroId(card: number): { $_itemId: number[] }[];
  /** The costumes that an item unlocks. */
  f_getInfoByItemId(item: number): { id: number; $_type: number; $_nextId: number }[];
  f_getCVO(id: number): object | undefined;
  f_getInfo(id: number): { $_modelId: number } | undefined;
}

export interface PetDressModel extends BaseModel_T {
  /** The pet that is worn, as a card; 0 for none. */
  f_nowDressModelId: number;
  /** A pet whose tip waits to be shown. */
  $_newGetPetId: number;
  /** The pet at the player's side. */
  f_nowPetDressCVO: { $_location: number; $_skill: number } | undefined;
  f_checkRed(): void;
}
export interface PetDressControl extends BaseControl_T {
  f_showNewPetTips(text: string, pet: number): void;
}
/** The tabs of the panel of pets. */
export const PetDressConst = { $_TAB_DRESS: 2 } as const;
/** Raised on that model. */
export const PetDressEvent = { $_PET_USED: 'A' } as const;

/** The cards of the two sides' spirits in a battle, which no table has. */
export const JingLingConst = { $_JINGLING_MY_CARD_ID: -111, $_JINGLING_OTHER_CARD_ID: -222 } as const;

/** Spirits. */
export interface JingLingInfo {
  id: number;
  /** Its place among those that the player has. */
  pos: number;
  /** As an entry of a list; a new icon shows it once. */
  num: number;
  cvo: { f_colorName: string; $_quality: number; $_iconId: number; $_headIcon: string } | undefined;
  f_fight: number;
  /** It fights with the line-up. */
  f_onBattle: boolean;
}
export interface JingLingModel extends BaseModel_T {
  /** Tells why the server refused. */
  f_checkErrMsg(code: number): void;
  /** The player can have spirits. */
  f_isShow: boolean;
  f_getArrData: JingLingInfo[];
  /** Those that have grown, and so can be reborn. */
  f_getCsData(): JingLingInfo[];
  f_getJingLingInfoByPos(place: number): JingLingInfo | undefined;
  /** The spirit that goes into battles. */
  f_getBattleItem(): BattleCardItem | undefined;
  /** The one that a battle position wears, and whether there is a better one for it. */
  f_getInfoByHeroPos(position: number): JingLingInfo | undefined;
  f_getHeroBetterRed(position: number): boolean;
  /** The player's own of that spirit, or item, else a new record that nobody owns. */
  f_getInfoByJingLingId(spirit: number): JingLingInfo;
  f_getInfoByItemId(item: number): JingLingInfo;
  /** A record that nobody owns. */
  f_createInfoByJingLingId(spirit: number): JingLingInfo;
  /** The one that the rebirth screen is to begin with, 0 for none. */
  $_csSelectPos: number;
  /** The card of the spirit that fights for the player. */
  f_myOnBattleCardCVO: CardConfigCVO | undefined;
  /** The card of a spirit in a battle. */
  f_cardInfoCVO2(spirit: number, level: number, phase: number, star: number, isSelf: boolean): CardConfigCVO;
  f_checkRed(): void;
  f_checkHeroRed(): void;
}
/** Raised on that model. */
export const JingLingEvent = { $_DATA_UPDATE: 'A' } as const;
export interface JingLingControl extends BaseControl_T {
  /** Lets a spirit fight by its place, 0 for none. */
  f_onBattle(place: number): void;
}
export interface JingLingDicCVO extends Table {
  /** By its item. */
  f_getCVO(item: number): { f_getPsSkill(phase: number): number | undefined } | undefined;
}
export interface SpiritEquipModel {
  f_getItemAttr(piece: ItemsModelInfo): AttrVO;
}

/** Runes, a line for each kind. */
export interface ShenWenInfo {
  $_itemId: number;
  /** Its place among the kinds. */
  pos: number;
  /** The battle position that wears it, 0 for none. */
  $_wearPos: number;
}
export interface ShenWenModel extends BaseModel_T {
  /** The item that composes runes. */
  f_composeMaterial: number;
  f_shenwenInfoArr: (ShenWenInfo | undefined)[];
  f_shenwenPower(kind: number): number;
}
export interface ShenwenControl extends BaseControl_T {
  /** Tells of the runes of a kind. */
  f_showShenwenMessageView(kind: number, flag: boolean): void;
}
/** Raised on that model. */
export const ShenwenEvent = { $_UPDATE_SINGLE_INFO: 'A' } as const;
export interface ShenwenConstDicCVO extends Table {
  getInfo(): {
    /** For heroes of which place the runes of a kind are. */
    f_getLocationByPos(kind: number): number;
  };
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
    $_jingLing: JingLingControl;
    $_shenwen: ShenwenControl;
    $_titleControl: TitleControl;
    $_petDress: PetDressControl;
  }
  interface UpcomingTables {
    f_getDress: DressDicCVO;
    f_getTitles: TitlesCVO;
    f_getJingLing: JingLingDicCVO;
    f_getShenwenBase: ShenwenBaseDicCVO;
    f_getShenwenConst: ShenwenConstDicCVO;
  }
}
