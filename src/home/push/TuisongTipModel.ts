import { ActivityConst } from '../../activity/framework/ActivityConst';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { LinkManage } from '../../core/links/LinkManage';
import { openAs } from '../../core/links/open';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { Ease, Tween } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { ItemIcon } from '../../items/icons/itemIcon';
import { BottomHome } from '../frame/BottomHome';
import { TuisongTipConst } from './TuisongTipConst';

/** Milliseconds in which the rewards fly into the bag. */
const FLIGHT_TIME = 700;
/** Id of the row (`f_getQuickFight`) that says how often a role may see the recommendation for quick fights. */
const MAX_SHOWN_ROW = 7;
/** Id of the row (`f_getFundCondition`) that contains the free gift of the growth fund. */
const FREE_GIFT_ROW = 7;
/** Id of the row (`f_getFundCondition`) with the first and last server day on which VIP funds are recommended. */
const VIP_FUND_DAYS_ROW = 8;

/** A recommendation for one occasion. */
interface Offer {
  text(): string;
  /** Tab of an activity hub where the player can buy the offer. */
  tab: number;
  /** If omitted, the offer is always recommended. */
  canShow?(): boolean;
  /** Called when the recommendation is about to be shown, to count it. */
  countShown?(): void;
}

const condition = (id: number) => GameManager.cvo.f_getFundCondition().f_getInfo(id);
/** A VIP fund is recommended within a range of server days, and only to players who do not own it. */
function canRecommendVipFund(type: number): boolean {
  const [firstDay, lastDay] = condition(VIP_FUND_DAYS_ROW).split(',').map(Number);
  const { f_serverOpenDays: day } = serverClock();
  return day >= firstDay && day <= lastDay && !models.f_getDailyCharge().$_fundVipObject?.[type];
}
/** Number of times that the role has seen the recommendation for quick fights. */
const shownCount = () => Math.max(0, Number(GameManager.$_save.f_getValue(SaveDataUtil.$_QUICK_FIGHT_TIPS_COUNT)));

const Type = TuisongTipConst;
const offers: Readonly<Record<number, Offer>> = {
  [Type.TYPE_FUND]: { text: () => word('tuisongTipIV1'), tab: ActivityConst.$_FULI_FUND },
  [Type.TYPE_RCFUBEN]: { text: () => word('tuisongTipIV2'), tab: ActivityConst.$_GUIZU_TEQUAN },
  [Type.TYPE_QUICK_FIGHT]: {
    text: () => word('tuisongTipIV3'),
    tab: ActivityConst.$_GUIZU_TEQUAN,
    canShow: () => shownCount() < (GameManager.cvo.f_getQuickFight().f_getLabel(MAX_SHOWN_ROW)?.f_getNumber() ?? 0),
    countShown: () => GameManager.$_save.put(SaveDataUtil.$_QUICK_FIGHT_TIPS_COUNT, shownCount() + 1),
  },
  [Type.TYPE_TOWER_FUND]: {
    text: () => word('tuisongTipIV4', models.f_getDungeon().$_prrShowTipId),
    tab: ActivityConst.$_TOWERFUN,
    canShow: () => models.f_getTowerfun().$_isactive !== 1,
    countShown: () => models.f_getDungeon().f_setTowerTipValue(),
  },
  [Type.TYPE_ZUANSHI_FUND]: {
    text: () => word('tuisongTipIV5'),
    tab: ActivityConst.$_ZUNXIANG,
    canShow: () => canRecommendVipFund(1),
  },
  [Type.TYPE_ZUNXIANG_FUND]: {
    text: () => word('tuisongTipIV6'),
    tab: ActivityConst.$_ZUNXIANG1,
    canShow: () => canRecommendVipFund(2),
  },
};

/** Recommends offers that fit the player's situation. `type` is always one of the occasions in `TuisongTipConst`. */
export class TuisongTipModel {
  private static instance?: TuisongTipModel;
  static ins(): TuisongTipModel {
    TuisongTipModel.instance ??= new TuisongTipModel();
    return TuisongTipModel.instance;
  }
  /** The occasion whose offer the player tapped last. */
  $_tempType = 0;

  /** Opens the recommendation, if it can be shown. */
  f_openView(type: number): void {
    if (!this.f_getForeverIsShow(type)) return;
    this.f_otherDetail(type);
    openAs(this.f_getOpenType(type), ViewId.TUISONG_TIP, type);
  }
  f_otherDetail(type: number): void {
    offers[type].countShown?.();
  }

  /** Returns true if the recommendation can be shown now. */
  f_getForeverIsShow(type: number): boolean {
    return offers[type].canShow?.() ?? true;
  }
  f_getDesc(type: number): string {
    return offers[type]?.text() ?? '';
  }
  f_getAward(type: number): GainLossVO[] {
    const hasGift = type === Type.TYPE_FUND && !models.f_getFund().$_isGetWelfare;
    return hasGift ? GainLossVO.f_parse(condition(FREE_GIFT_ROW)) : [];
  }
  f_getRoleSource(_type: number): string {
    return 'role1';
  }
  f_getOpenType(type: number): ViewOpenType {
    return type === Type.TYPE_QUICK_FIGHT ? ViewOpenType_T.$_GOTO : ViewOpenType_T.$_NONE;
  }

  /** Lets the rewards fly into the bag, then opens the offer. */
  f_goView(type: number, rewards: readonly ItemIcon[]): void {
    this.$_tempType = type;
    if (type === Type.TYPE_FUND) controls.$_activity.f_sendFundWelfare();
    const bar = models.f_getGame().$_home?.f_bottom;
    const bag = bar?.f_getBtn(BottomHome.$_BTN_BAG);
    if (!bar || !bag || !rewards.length) {
      this.f_endGo();
      return;
    }
    for (const [i, icon] of rewards.entries()) {
      const onStage = Manager_T.$_layer.f_root.localToGlobal(bar.x + bag.x + 5 + 5 * i, bar.y + bag.y + 15 + 5 * i);
      const { x, y } = icon.parent?.globalToLocal(onStage.x, onStage.y) ?? onStage;
      const flight = Tween.get(icon).to({ x, y }, FLIGHT_TIME, Ease.quadOut);
      if (!i) flight.call(this.f_endGo, this);
    }
  }
  private f_endGo(): void {
    const { $_view } = Manager_T;
    const { tab } = offers[this.$_tempType];
    const isFund = this.$_tempType === Type.TYPE_FUND;
    if (isFund) $_view.f_hide(ViewId.TUISONG_TIP);
    const hub = LinkManage.$_hubTabs?.f_getParentViewIdByView(tab);
    if (hub) $_view.f_show(hub, [tab], isFund ? ViewOpenType_T.$_NONE : ViewOpenType_T.$_GOTO);
  }
}
