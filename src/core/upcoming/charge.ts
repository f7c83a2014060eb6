import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

export interface ChargeControl extends BaseControl_T {
  /** The purchase that is under way has come to nothing. */
  f_clearPay(): void;
}

export interface ChargeModel extends BaseModel_T {
  /** The recharge screen; closing it leads back to that view. */
  f_openChargeView(from: number): void;
  /** Whether a purchase that can be repeated is open. */
  f_isActiveRepeated(id: number): boolean;
  /** Recharged today. */
  $_dailyGold: number;
}

/** What the player is buying, once the server has given the order its id. */
export interface ChargeInfo {
  name: string;
  order: string;
  /** In the currency of the country. */
  money: number;
  /** How many diamonds one of it buys. */
  rate: number;
  ctype: number;
  id: number;
  gold: number;
  /** All of it, for the application that takes the payment. */
  f_toObjectString(): string;
}

/** A product of an app store. */
export interface ChargeIosCVO {
  id: string;
  /** Its price there. */
  $_value: number;
  $_name: string;
}

export interface ChargeIosCVODic extends Table {
  /** The product of that price and kind, or the next dearer one. */
  f_getCvo(money: number, type: number): ChargeIosCVO | undefined;
}

export interface ChaozhishouchongModel {
  f_updateEvent(): void;
}

export interface FftsModel {
  /** 0 while no paid offer is pushed. */
  f_isOpen(): number;
}

export interface QianggouModel {
  /** Shows the sale that waits; true when something did. */
  f_openView(): boolean | undefined;
  f_heartPost(): void;
}

export interface TriShopModel {
  f_openView(): boolean;
  /** The server has answered a heartbeat: time to check the red marks. */
  f_heartPost(): void;
}

/** Offers that pop up by themselves: true when one has. */
export interface FundModel {
  f_showTips(): boolean | undefined;
}
export interface Dxlbmodel {
  f_openView(): boolean;
}

export interface TuijianModel {
  /** Whether a paid offer of that kind is still recommended. */
  f_isShowTuijian(kind: number): boolean;
}

export interface ZhuanshiKhModel {
  f_logout(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getChaozhishouchong: ChaozhishouchongModel;
    f_getCharge: ChargeModel;
    f_getFufeits: FftsModel;
    f_getFund: FundModel;
    f_getdxlb: Dxlbmodel;
    f_getQianggou: QianggouModel;
    f_getTriShop: TriShopModel;
    f_getTuijian: TuijianModel;
    f_getZhuanshiKh: ZhuanshiKhModel;
  }
  interface UpcomingControls {
    $_charge: ChargeControl;
  }
  interface UpcomingTables {
    f_getChargeGooglePay: ChargeIosCVODic;
    f_getChargeIos: ChargeIosCVODic;
  }
}
