import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import type { Table } from '../registry/tables';

export interface ChargeControl extends BaseControl_T {
  /** The purchase that is under way has come to nothing. */
  f_clearPay(): void;
  /** Buys something for money; what it brings the server tells. */
  f_normalPay(offer: PaidOffer): void;
  /** A price for digits in pictures; compact without a blank before the sign. */
  f_getChargeImgText(price: number, isCompact?: boolean): string;
}
/** A row of something that is sold for money. */
export interface PaidOffer {
  id: number;
  $_money: number;
  /** The kind of purchase. */
  $_ctype: number;
  $_gold: number;
  $_haiwaiId: number;
  $_haiwaiMoney: string;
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
  /** It is still recommended, and its icon glows. */
  f_tuijian: boolean;
  f_showAni: boolean;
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
  f_showIcon(): boolean;
  f_getActIDArr(): number[];
}
export interface DailySecKillDicCVO extends Table {
  f_getresInfo(id: number): { $_mainicon: string } | undefined;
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

/** Offers for each day, and the two funds of the VIPs. */
export interface DailyChargeModel {
  /** Its icon glows. */
  f_ani: boolean;
  /** The funds that the player holds, by their types 1 and 2. */
  $_fundVipObject: Readonly<Record<number, object | undefined>> | null;
}
/** The fund of the tower. */
export interface TowerFunModel {
  /** 1 once it has been bought. */
  $_isactive: number;
}
export interface FundConditionDicCVO extends Table {
  /** 7 is what the fund gives for free, 8 between which days of a server the funds of the VIPs are offered. */
  f_getInfo(id: number): string;
}

/** Offers that pop up by themselves: true when one has. */
export interface FundModel {
  /** The player has had what it gives for free. */
  $_isGetWelfare: boolean;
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

/** Packs that are open at times. */
export interface XjhlModel {
  /** Its icon glows. */
  ani: boolean;
  f_isOpen(): boolean;
  f_getActIDArr(): number[];
}
export interface XjhlDicCVO extends Table {
  /** The packs of an activity. */
  f_getInfo(id: number): readonly { $_mainicon: string }[] | undefined;
}
export interface LianchlModel {
  /** Its icon glows. */
  ani: boolean;
  f_isOpen(): boolean;
}
/** The week's card. */
export interface ZhoukaModel {
  f_isOpen(): boolean;
  /** Renews the time of its icon. */
  f_setTimeText(): void;
}

/** The privileges that can be bought. */
export interface TequanModel {
  /** Its icon belongs on the home screen. */
  f_isShow(): boolean;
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
    f_getDailyCharge: DailyChargeModel;
    f_getTowerfun: TowerFunModel;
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
    f_getXjhl: XjhlModel;
    f_getLianchl: LianchlModel;
    f_getZhouka: ZhoukaModel;
  }
  interface UpcomingControls {
    $_charge: ChargeControl;
    $_vip: VipControl;
  }
  interface UpcomingTables {
    f_getFundCondition: FundConditionDicCVO;
    f_getChargeGooglePay: ChargeIosCVODic;
    f_getChargeIos: ChargeIosCVODic;
    f_getDailySeckill: DailySecKillDicCVO;
    f_getXJHL: XjhlDicCVO;
  }
}
