import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import type { GainLossVO } from '../config/GainLossVO';
import { FeatureSet } from '../registry/FeatureSet';
import type { Table } from '../registry/tables';
import type { CardConfigCVO } from './hero';

export interface ItemsControl extends BaseControl_T {
  /** The card of the hero that a hero item stands for. */
  f_heroCVO(item: ItemsCVO): CardConfigCVO;
}

export interface MoneyControl extends BaseControl_T {
  /** Tells the player that there is not enough of it, and where there is more. */
  f_showNotEnoughTips(what: GainLossVO | number, showText?: boolean): boolean;
}

export interface ItemsModel {
  f_getHeroStore(): StorageHero;
  /** What the player holds of an item or a money; `counted` is of `ItemCountType`. */
  f_getSelfCount(item: number, counted: number): number;
  f_getUseCount(item: number): number;
  f_onMidnight(): void;
  f_getCountByBase(item: number): number;
}

export interface StorageHero {
  f_heroIdList: number[];
  /** Fragments of heroes. */
  f_heroClipIdList: number[];
  f_getItemById(id: number): ItemsModelInfo | undefined;
  /** The hero at a battle position. */
  f_getItemByPos(position: number): ItemsModelInfo | undefined;
}

/** One thing that the player holds. */
export interface ItemsModelInfo {
  f_base_id: number;
  $_quantity: number;
  /** The hero's place in the line-up, 0 for none. */
  pos: number;
  cvo: ItemsCVO;
  f_heroCVO: CardConfigCVO | null;
}

/** The row of an item or a money. */
export interface ItemsCVO {
  id: number;
  $_group: number;
  /** The card, spirit or other thing that it stands for, 0 for none. */
  $_objBase: number;
  /** A fragment. */
  f_isClip: boolean;
  f_quality: number;
  f_name: string;
  f_colorName: string;
}

export interface ItemsDicCVO {
  f_parseGift(b: ByteArrayExtend_T, blocks: number): void;
  f_parseUtil(b: ByteArrayExtend_T, blocks: number): void;
  f_parseItem(b: ByteArrayExtend_T, blocks: number): void;
  f_getCvo(id: number): ItemsCVO | undefined;
}

export const ItemsConst = {
  /** The group of hero items. */
  $_GROUP_HERO: 2,
} as const;

/** Which of the things held count. */
export const ItemCountType = {
  /** What may be spent, for every test of a cost. */
  $_DEF_EXCLUDE: 1,
} as const;

/** The numbers of moneys. */
export const MoneyConst = { $_MONEY_GOLD: 1, $_MONEY_COIN: 2 } as const;

export const ItemID = {
  /** Pays for another name. */
  $_RENAME: 40000011,
} as const;

export interface HechengDicCVO extends Table {
  /** What a fragment becomes a part of, 0 for nothing. */
  f_clipToItemBase(fragment: number): number;
}

export interface MoneyIconCVO {
  $_itemId: number;
  $_moneyType: number;
  /** The image and its size. */
  $_source: string;
  $_width: number;
  $_height: number;
  /** What the player knows the money as. */
  f_name: string;
}

export interface MoneyIconDicCVO extends Table {
  f_getByType(type: number): MoneyIconCVO | undefined;
  f_getByLabel(label: string): MoneyIconCVO | undefined;
  f_getByItem(item: number): MoneyIconCVO | undefined;
}

/** An item's icon in four layers. */
export interface BaseDiamond extends View_T {
  /** A tap opens the item's tip. */
  f_isShowTip: boolean;
  /** The item, by its id, too. */
  cvo: ItemsCVO | number | null;
  f_setCountAlign(align: 'left' | 'center' | 'right'): void;
  /** A count below the minimum does not show. The format is markup with "{0}" for it. */
  f_setCount(count: number, format: string | null, minimum: number): void;
  /** Draws the item that the datum describes, with its count. */
  f_setUIData(datum: unknown): void;
}

/** The item icon of layered components. */
export interface Diamond extends View_T {
  f_info: ItemsModelInfo;
}

/** The item icon of skin views. */
export interface EUIDiamond extends View_T {
  cvo: ItemsCVO;
  f_setCount(count: number): void;
}

/** The classes of the icons, which the items feature brings. */
export const itemIcons = new FeatureSet<{
  BaseDiamond: new () => BaseDiamond;
  Diamond: new () => Diamond;
  EUIDiamond: new () => EUIDiamond;
}>({ BaseDiamond: 'BaseDiamond', Diamond: 'Diamond', EUIDiamond: 'EUIDiamond' });

declare module '../registry/known' {
  interface UpcomingModels {
    f_getItems: ItemsModel;
  }
  interface UpcomingControls {
    $_items: ItemsControl;
    $_money: MoneyControl;
  }
  interface UpcomingTables {
    f_getHecheng: HechengDicCVO;
    f_getItem: ItemsDicCVO;
    f_getMoneyIcon: MoneyIconDicCVO;
  }
}
