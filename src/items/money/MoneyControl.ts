import { GainLossVO } from '../../core/config/GainLossVO';
import { GameConst } from '../../core/config/GameConst';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { amounts } from '../../core/role/RoleInfo';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { stage } from '../../engine';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { ZhaomuEvent } from '../../hero/recruit/draw/ZhaomuConst';
import { SpiritTreasureEvent } from '../../pve/treasure/SpiritTreasureConst';
import { FriendEvent } from '../../social/friends/FriendConst';
import { ItemsEvent } from '../stores/ItemsConst';
import { MoneyConst } from './MoneyConst';
import type { MoneyIconCVO } from './tables';

/** Describes where the client finds the amount of a currency that is not an item in the bag. */
interface Source {
  count(): number | undefined;
  /** The object that raises `events` when the amount changes. */
  sender?(): Hashed | undefined;
  events?: readonly string[];
}

const roleValue = (name: keyof typeof amounts): Source => ({
  count: () => models.$_role?.[name],
  sender: () => models.$_roleDispatcher,
  events: [amounts[name][0]],
});

const sources = new Map<number, Source>([
  [MoneyConst.$_MONEY_GOLD, roleValue('f_gold')],
  [MoneyConst.$_MONEY_COIN, roleValue('f_coin')],
  [MoneyConst.$_MONEY_INTELLI, roleValue('f_qingbao')],
  [MoneyConst.$_MONEY_DONATE, roleValue('f_donate')],
  [MoneyConst.$_MONEY_SOUL, roleValue('f_soul')],
  [MoneyConst.$_MONEY_IRON, roleValue('f_iron')],
  [MoneyConst.$_MONEY_STONE, roleValue('f_stone')],
  [MoneyConst.$_MONEY_HONOR, roleValue('f_honor')],
  [MoneyConst.$_MONEY_GOUYU, roleValue('f_gouyu')],
  [MoneyConst.$_MONEY_SHOUWEI, roleValue('f_shouwei')],
  [MoneyConst.$_MONEY_GUILD_COIN, roleValue('f_guildCoin')],
  [MoneyConst.$_MONEY_YUANZHEN_COIN, roleValue('f_yuanzheng')],
  [MoneyConst.$_MONEY_GUANYIN_EXP, roleValue('f_guanyinExp')],
  [MoneyConst.$_MONEY_HERO_EXP, roleValue('f_heroExp')],
  [MoneyConst.$_MONEY_ZHAOMU_COIN, roleValue('f_zhaomuCoin')],
  [MoneyConst.$_MONEY_KF1V1_GUESS, roleValue('f_kf1v1Guess')],
  [MoneyConst.$_MONEY_KF1V1_COIN, roleValue('f_kf1v1Coin')],
  [MoneyConst.$_MONEY_REWARD_COIN, roleValue('f_rewardCoin')],
  [MoneyConst.$_MONEY_XSLG, roleValue('f_xslgCoin')],
  [
    MoneyConst.$_MONEY_ZHAOMU_SCORE,
    {
      count: () => models.f_zhaomu.f_score,
      sender: () => models.f_zhaomu,
      events: [ZhaomuEvent.$_UPDATE_SCORE],
    },
  ],
  [
    MoneyConst.$_MONEY_FRIEND_XIN,
    {
      count: () => models.f_getFriend().f_xinNum,
      sender: () => models.f_getFriend(),
      events: [FriendEvent.$_FRIEND_XIN_NUM],
    },
  ],
  [
    MoneyConst.$_MONEY_SPIRIT_SCORE,
    {
      count: () => models.f_getSpiritTreasure().$_giftScore,
      sender: () => models.f_getSpiritTreasure(),
      events: [SpiritTreasureEvent.$_UPDATE_INFO, SpiritTreasureEvent.$_SCORE_CHANGE],
    },
  ],
  [MoneyConst.$_MONEY_SXMJ, { count: () => models.f_getSxmj().$_mengJLInfo?.$_exp }],
]);

function rowOf(money: number): MoneyIconCVO | undefined {
  return GameManager.cvo.f_getMoneyIcon().f_getByType(money);
}

/** Returns how much of a currency the player has, and tells him if it is not enough. */
export class MoneyControl extends BaseControl_T {
  f_getMoneyType(item: number): number {
    return GameManager.cvo.f_getMoneyIcon().f_getByItem(item)?.$_moneyType ?? MoneyConst.$_MONEY_NOT;
  }
  f_getItemBase(money: number): number {
    return rowOf(money)?.$_itemId ?? 0;
  }
  f_getSource(money: number): string {
    return rowOf(money)?.$_source ?? '';
  }
  f_getCount(money: number): number {
    const row = rowOf(money);
    if (row?.f_isInBag) return models.f_getItems().f_getSelfCount(row.$_itemId);
    return (row && sources.get(money)?.count()) ?? 0;
  }

  /** Calls the listener whenever the player's amount of the currency may have changed. */
  f_addEvent(money: number, listener: CallBack, thisObject: Hashed): void {
    for (const [sender, event] of this.eventsOf(money)) EventFunManager.f_addFun(sender, event, listener, thisObject);
  }
  f_removeEvent(money: number, listener: CallBack, thisObject: Hashed): void {
    for (const [sender, event] of this.eventsOf(money)) {
      EventFunManager.f_removeFun(sender, event, listener, thisObject);
    }
  }
  private eventsOf(money: number): (readonly [sender: Hashed, event: string])[] {
    const row = rowOf(money);
    if (row?.f_isInBag) return [[models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT]];
    const { sender, events = [] } = (row && sources.get(money)) ?? {};
    const target = sender?.();
    return target ? events.map((event) => [target, event]) : [];
  }

  /** Opens the screen where the player can get more of the currency. */
  f_openAddView(money: number, openType: ViewOpenType = ViewOpenType_T.$_GOTO): void {
    ViewLinkCVO.f_gotoTo(rowOf(money)?.$_viewLinkId ?? 0, null, openType);
  }

  /**
   * Tells the player that he does not have enough of an item or currency, and shows where to get more. `cost` is the
   * cost, or the id of the item. Returns true if it has asked the player whether he wants to buy diamonds.
   *
   * While a finger is on the screen, for example on a repeating button, it does not ask but shows a message, so that the
   * player does not answer by accident.
   */
  f_showNotEnoughTips(cost: GainLossVO | number, showText = true): boolean {
    const [item, needed] = cost instanceof GainLossVO ? [cost.$_baseId, cost.num] : [cost, 0];
    const cvo = GameManager.cvo.f_getItem().f_getCvo(item);
    if (!cvo) return false;
    const isGold = this.f_getMoneyType(item) === MoneyConst.$_MONEY_GOLD;
    const canBuy = isGold && !GameConst.$_minGame_verify;
    if (canBuy && !stage.input.isTouched) {
      this.f_showGoldTips();
      return true;
    }
    if (showText || canBuy) {
      const { f_name } = cvo;
      FloatMsg.f_show(
        needed > 0 ? word('commonIV110', f_name, GameUtil.f_getNumShortStr3(needed)) : word('commonIV35', f_name),
      );
    }
    if (!isGold) controls.$_items.f_showItemTips2(cvo, 1, true);
    return false;
  }
  /** Asks whether the player wants to buy diamonds. */
  f_showGoldTips(text = word('commonIV96')): void {
    const { $_view } = Manager_T;
    const buy = () => models.f_getCharge().f_openChargeView($_view.f_topViewID ?? 0);
    ask(text, buy);
  }
}
