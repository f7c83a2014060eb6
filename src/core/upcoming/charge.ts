import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { CheckPointCVO } from '../../scene/campaign/tables';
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

export interface FftsModel extends BaseModel_T {
  /** 0 while no paid offer is pushed. */
  f_isOpen(): number;
  /** It wants to be seen. */
  $_isShow: boolean;
}
/** Raised on that model; the last two by the home screen, as its place there changes. */
export const FftsEvent = {
  $_INFO: 'A',
  $_SHOWEFF: 'B',
  $_UPDATE_FFTS_LOCAL_UP: 'C',
  $_UPDATE_FFTS_LOCAL_DOWN: 'D',
} as const;

/** Flash deals. */
export interface DailySecKillModel extends BaseModel_T {
  f_getActIDArr(): number[];
}
/** Raised on that model. */
export const DailyChargeEvent = { $_SECKILL_INFO: 'A' } as const;

/** The VIP steward, whom only some players have. */
export interface ZsvipModel {
  f_isOpen(): boolean;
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

/** Makes idle income greater, by VIP level and pets. */
export interface VipControl extends BaseControl_T {
  f_addVipExp(row: CheckPointCVO): number;
  f_addVipMoney(row: CheckPointCVO): number;
  f_addVipQingbao(row: CheckPointCVO): number;
}

/** The privileges that can be bought. */
export interface TequanModel {
  f_getInfo(privilege: number): {
    f_isActive: boolean;
    /** The quick fights that it adds, free ones and ones to buy. */
    f_getQuickCnt: number;
    f_getQuickBuyCnt: number;
  };
  /** The latter, 0 while it is not active. */
  f_getQuickBuyCnt: number;
}
export const TequanConst = { $_TYPE_CHENGZHANG: 1 } as const;

export interface ZhuanshiKhModel {
  f_logout(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getChaozhishouchong: ChaozhishouchongModel;
    f_getCharge: ChargeModel;
    f_getDailySecKill: DailySecKillModel;
    f_getFufeits: FftsModel;
    f_getZsvip: ZsvipModel;
    f_getFund: FundModel;
    f_getdxlb: Dxlbmodel;
    f_getQianggou: QianggouModel;
    f_getTriShop: TriShopModel;
    f_getTequan: TequanModel;
    f_getTuijian: TuijianModel;
    f_getZhuanshiKh: ZhuanshiKhModel;
  }
  interface UpcomingControls {
    $_charge: ChargeControl;
    $_vip: VipControl;
  }
  interface UpcomingTables {
    f_getChargeGooglePay: ChargeIosCVODic;
    f_getChargeIos: ChargeIosCVODic;
  }
}
