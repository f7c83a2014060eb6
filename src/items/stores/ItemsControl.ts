import { ConditionConst } from '../../core/config/ConditionConst';
import { GainLossVO } from '../../core/config/GainLossVO';
import type { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { type Answer, send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { TextTip2 } from '../../core/ui/TextTip2';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { SoulCVO } from '../../hero/growth/souls/tables';
import { GuideConst } from '../../home/guide/GuideConst';
import { HuishouEvent } from '../recycle/HuishouConst';
import { showRowTips } from '../tips/showItemInfoTips';
import { ItemsConst } from './ItemsConst';
import { ItemsModelInfo } from './ItemsModelInfo';
import {
  ItemCombineCMD,
  ItemGiftSelectCMD,
  ItemHuishouCsCMD,
  ItemHuishouFjCMD,
  ItemsQueryCMD,
  UseItemCMD,
} from './messages';
import type { RewardItem } from './records';
import { ItemsCVO, type ItemTujingCVO } from './tables';

/** Values that an icon can show: a reward or cost, an owned item, a table row, or an item id with a count. */
type Shown = GainLossVO | ItemsModelInfo | ItemsCVO | SoulCVO | readonly [item: number, count: number];
interface ItemIcon {
  cvo: ItemsCVO | number | null;
  f_count: number;
}

/** Sends item requests, handles their responses, and opens the tip that fits an item. */
export class ItemsControl extends BaseControl_T {
  f_itemsQuery(store: number): void {
    send(ItemsQueryCMD, { $_type: store });
  }
  /** Uses `count` items. `id` is the object id, `item` the item id. */
  f_useItems(id: number, count: number, item: number, done?: () => void): void {
    send(UseItemCMD, { id, $_count: count, $_base_id: item }, done);
  }
  /** Combines fragments into `count` items. */
  f_hecheng(item: number, count: number): void {
    send(ItemCombineCMD, { $_itemBase: item, $_count: count });
  }
  /** Opens `count` gifts and takes from each the reward with this 1-based index. */
  f_giftSelect(gift: number, count: number, index: number): void {
    send(ItemGiftSelectCMD, { $_itemBase: gift, num: count, $_index: index });
  }
  /** Decomposes items, or requests a preview of the gains. */
  f_huishouFj(isPreview: boolean, type: number, ids: readonly number[]): void {
    send(ItemHuishouFjCMD, { $_isPreview: isPreview, $_type: type, $_ids: ids.filter(Boolean) });
  }
  /** Takes back upgrades of an item, or requests a preview of the gains. `type` is a constant of `HuishouConst`. */
  f_huishouCs(isPreview: boolean, type: number, id: number): void {
    send(ItemHuishouCsCMD, { $_isPreview: isPreview, $_type: type, id });
  }

  // Server messages

  /** Converts a reward from a message into an item that icons can show. */
  f_readItemsModelInfo(item: RewardItem): ItemsModelInfo {
    const info = ItemsModelInfo.from(item);
    if (info.f_heroCVO?.f_isMainRole) info.$_playerName = models.$_role?.f_showNickName ?? '';
    return info;
  }
  f_onItemGainsGxhd(items: readonly RewardItem[]): void {
    const infos = items.map((item) => this.f_readItemsModelInfo(item));
    if (infos.length) this.showGains(infos);
  }
  private showGains(gains: readonly (ItemsModelInfo | readonly [item: number, count: number])[]): void {
    open(ViewId.GONG_XI_HUO_DE, gains);
  }

  f_onItemHuishouCs({ $_isPreview, $_type, id, $_items }: Answer<ItemHuishouCsCMD>): void {
    const infos = $_items.map((item) => this.f_readItemsModelInfo(item));
    models.f_huishou.raise(HuishouEvent.$_PREVIEW_CS, $_isPreview, $_type, id, infos);
  }

  f_onItemCombine(item: number, count: number): void {
    const guide = models.f_getGuide();
    guide.f_continueGuide(GuideConst.$_TYPE_ITEM_HECHENG);
    guide.f_continueGuide(GuideConst.$_TYPE_HERO_INFO_BACK);
    const group = GameManager.cvo.f_getItem().f_getCvo(item)?.$_group;
    const gift = models.f_getItems().f_getBagStore().f_getItemByBase(item);
    if (group === ItemsConst.$_GROUP_GIFT_RAND && gift) {
      this.f_useItems(gift.id, count, item);
      return;
    }
    // Heroes and equipment do not stack, so each gets its own icon.
    const isSingle = group === ItemsConst.$_GROUP_HERO || group === ItemsConst.$_GROUP_EQUIP;
    this.showGains(isSingle ? Array.from({ length: count }, () => [item, 1] as const) : [[item, count]]);
  }

  /** Called when the server has processed the use of an item. It sends the gains in a message of their own. */
  f_onUseItemCMD(used: number): void {
    models.f_getItems().f_useItemResultReturn(GameManager.cvo.f_getItem().f_getCvo(used));
  }
  f_sortFun(a: ItemsModelInfo, b: ItemsModelInfo): number {
    return b.f_quality - a.f_quality;
  }
  f_onItemUseCountCMD(isPart: boolean, counts: ReadonlyMap<number, number>): void {
    const model = models.f_getItems();
    if (!isPart) model.f_resetUseCount();
    for (const [item, count] of counts) model.f_setUseCount(item, count);
    model.f_onUseCounts();
  }
  /** Tells the player that an item has expired and what he got for it. */
  f_onItemTimeout(expired: number, items: readonly { $_itemBase: number; $_count: number }[]): void {
    const table = GameManager.cvo.f_getItem();
    const replacements = items.flatMap(({ $_itemBase, $_count }) => {
      const cvo = table.f_getCvo($_itemBase);
      return cvo ? `${cvo.f_colorName}×${$_count}` : [];
    });
    const text = word('jinjie6', table.f_getCvo(expired)?.f_colorName ?? '', replacements.join('、'));
    const tip = Manager_T.$_tip.f_show(TextTip2);
    tip.f_setData(text);
    const { $_contentWidth, $_contentHeight } = Manager_T.$_stage;
    tip.f_move(($_contentWidth - tip.width) >> 1, ($_contentHeight - tip.height) >> 1);
    tip.f___resize();
  }

  // Item rows

  f_quality(cvo: ItemsCVO): number {
    return cvo.f_quality;
  }
  f_color(cvo: ItemsCVO): number {
    return cvo.f_color;
  }
  f_colorStr(cvo: ItemsCVO): string {
    return cvo.f_colorStr;
  }
  f_name(cvo: ItemsCVO): string {
    return cvo.f_name;
  }
  f_baseStar(cvo: ItemsCVO): number {
    return cvo.f_baseStar;
  }
  f_fcScore(cvo: ItemsCVO): number {
    return cvo.f_fcScore;
  }
  f_isLimitUse(cvo: ItemsCVO): boolean {
    return cvo.f_isLimitUse();
  }
  f_heroCVO(cvo: ItemsCVO): CardConfigCVO | undefined {
    return cvo.f_heroCVO;
  }
  f_soulCVO(cvo: ItemsCVO): SoulCVO | undefined {
    return GameManager.cvo.f_getSoul().f_getCVO(cvo.$_objBase);
  }

  // Sources of items

  f_viewlinkCVO(source: ItemTujingCVO): ViewLinkCVO | undefined {
    return source.f_link;
  }
  f_isOpen(source: ItemTujingCVO): boolean {
    return source.f_link?.f_isOpen() ?? false;
  }
  /** Returns the text that says when the source opens. Returns undefined if the source has no link to a screen. */
  f_condStr(source: ItemTujingCVO): string | undefined {
    return source.f_link?.f_getOpenDesc(ConditionConst.$_TIPS_ITEM_TIP);
  }

  // Tips

  /** Opens the tip that fits the item. If `simple` is true, always opens `ItemTip`. */
  f_showItemTips(cvo: ItemsCVO, count = 1, roleName: string | null = null, simple = false): void {
    showRowTips(cvo, count, roleName, simple);
  }
  f_showItemTips2(cvo: ItemsCVO, count = 1, simple = false): void {
    this.f_showItemTips(cvo, count, null, simple);
  }

  /** Shows an item, reward or cost in an icon, without its count if `withCount` is false. */
  f_setUIData(icon: ItemIcon, shown: Shown, withCount = true): void {
    if (shown instanceof ItemsCVO) icon.cvo = shown;
    else if ('f_itemsCVO' in shown) icon.cvo = shown.f_itemsCVO ?? null;
    else {
      const [item, count] = itemAndCount(shown);
      icon.cvo = item;
      if (withCount) icon.f_count = count;
    }
  }
}

function itemAndCount(
  shown: GainLossVO | ItemsModelInfo | readonly [item: number, count: number],
): readonly [item: number, count: number] {
  if (shown instanceof GainLossVO) return [shown.$_baseId, shown.num];
  if (shown instanceof ItemsModelInfo) return [shown.f_base_id, shown.$_quantity];
  return shown;
}
