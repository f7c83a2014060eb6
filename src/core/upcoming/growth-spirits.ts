import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { WornByOther } from '../../pvp/arena/otherTeam';
import type { Table } from '../registry/tables';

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

declare module '../registry/known' {
  interface UpcomingParts {
    /** A spirit that another player's hero wears. */
    wornSpirit: (worn: WornByOther) => object;
  }
  interface UpcomingControls {
    $_jingLing: JingLingControl;
  }
  interface UpcomingModels {
    f_getJingLing: JingLingModel;
    f_getSpiritEquip: SpiritEquipModel;
  }
  interface UpcomingTables {
    f_getJingLing: JingLingDicCVO;
  }
}
