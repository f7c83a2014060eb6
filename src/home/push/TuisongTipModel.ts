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

/** Milliseconds for which rewards fly into the bag. */
const FLIGHT = 700;
/** Row of the quick fight constants: how often a role may see the recommendation in total. */
const MAX_SHOWN_ROW = 7;
/** Row of the fund conditions that contains the free gift of the growth fund. */
const WELFARE = 7;
/** Row of the fund conditions that contains the server days on which the VIP funds are recommended. */
const DAYS = 8;

/** The recommendation for one occasion. */
interface Offer {
  text(): string;
  /** Tab of an activity hub that a tap opens. */
  tab: number;
  mayShow?(): boolean;
  /** Called when the recommendation is about to be shown, to count it. */
  countShown?(): void;
}

const condition = (id: number) => GameManager.cvo.f_getFundCondition().f_getInfo(id);
/**
 * Returns a function that tells whether to recommend a VIP fund: only within a range of server days, and only to
 * players who do not own it.
 */
function vipFund(type: number): () => boolean {
  return () => {
    const [from, to] = condition(DAYS).split(',').map(Number);
    const { f_serverOpenDays: day } = serverClock();
    return day >= from && day <= to && !models.f_getDailyCharge().$_fundVipObject?.[type];
  };
}
const shownCount = () => Math.max(0, Number(GameManager.$_save.f_getValue(SaveDataUtil.$_QUICK_FIGHT_TIPS_COUNT)));

const Type = TuisongTipConst;
const offers: Readonly<Record<number, Offer>> = {
  [Type.TYPE_FUND]: { text: () => word('tuisongTipIV1'), tab: ActivityConst.$_FULI_FUND },
  [Type.TYPE_RCFUBEN]: { text: () => word('tuisongTipIV2'), tab: ActivityConst.$_GUIZU_TEQUAN },
  [Type.TYPE_QUICK_FIGHT]: {
    text: () => word('tuisongTipIV3'),
    tab: ActivityConst.$_GUIZU_TEQUAN,
    mayShow: () => shownCount() < (GameManager.cvo.f_getQuickFight().f_getLabel(MAX_SHOWN_ROW)?.f_getNumber() ?? 0),
    countShown: () => GameManager.$_save.put(SaveDataUtil.$_QUICK_FIGHT_TIPS_COUNT, shownCount() + 1),
  },
  [Type.TYPE_TOWER_FUND]: {
    text: () => word('tuisongTipIV4', models.f_getDungeon().$_prrShowTipId),
    tab: ActivityConst.$_TOWERFUN,
    mayShow: () => models.f_getTowerfun().$_isactive !== 1,
    countShown: () => models.f_getDungeon().f_setTowerTipValue(),
  },
  [Type.TYPE_ZUANSHI_FUND]: {
    text: () => word('tuisongTipIV5'),
    tab: ActivityConst.$_ZUNXIANG,
    mayShow: vipFund(1),
  },
  [Type.TYPE_ZUNXIANG_FUND]: {
    text: () => word('tuisongTipIV6'),
    tab: ActivityConst.$_ZUNXIANG1,
    mayShow: vipFund(2),
  },
};

/** Recommends an offer that fits the player's situation, up to a maximum number of times. */
export class TuisongTipModel {
  private static one?: TuisongTipModel;
  static ins(): TuisongTipModel {
    TuisongTipModel.one ??= new TuisongTipModel();
    return TuisongTipModel.one;
  }
  /** The occasion whose offer the player tapped last. */
  $_tempType = 0;

  f_openView(type: number): void {
    if (!this.f_getForeverIsShow(type)) return;
    this.f_otherDetail(type);
    openAs(this.f_getOpenType(type), ViewId.TUISONG_TIP, type);
  }
  f_otherDetail(type: number): void {
    offers[type].countShown?.();
  }

  f_getForeverIsShow(type: number): boolean {
    return offers[type].mayShow?.() ?? true;
  }
  f_getDesc(type: number): string {
    return offers[type]?.text() ?? '';
  }
  f_getAward(type: number): GainLossVO[] {
    const isTaken = type !== Type.TYPE_FUND || models.f_getFund().$_isGetWelfare;
    return isTaken ? [] : GainLossVO.f_parse(condition(WELFARE));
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
    if (type === Type.TYPE_FUND && !models.f_getFund().$_isGetWelfare) controls.$_activity.f_sendFundWelfare();
    const bar = models.f_getGame().$_home?.f_bottom;
    const bag = bar?.f_getBtn(BottomHome.$_BTN_BAG);
    if (!bar || !bag || !rewards.length) {
      this.f_endGo();
      return;
    }
    for (const [i, icon] of rewards.entries()) {
      const place = Manager_T.$_layer.f_root.localToGlobal(bar.x + bag.x + 5 + 5 * i, bar.y + bag.y + 15 + 5 * i);
      const to = icon.parent?.globalToLocal(place.x, place.y) ?? place;
      const flight = Tween.get(icon).to({ x: to.x, y: to.y }, FLIGHT, Ease.quadOut);
      if (!i) flight.call(this.f_endGo, this);
    }
  }
  private f_endGo(): void {
    const type = this.$_tempType;
    const { $_view } = Manager_T;
    const { tab } = offers[type];
    $_view.f_hide(ViewId.TUISONG_TIP);
    const hub = LinkManage.$_hubTabs?.f_getParentViewIdByView(tab);
    if (!hub) return;
    $_view.f_show(hub, [tab], type === Type.TYPE_FUND ? ViewOpenType_T.$_NONE : ViewOpenType_T.$_GOTO);
    // Going back from the offer leads to the screen that the recommendation had replaced.
    $_view.f_saveToFromArgs(hub, ViewId.TUISONG_TIP);
  }
}
