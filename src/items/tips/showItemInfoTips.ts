import { GameManager } from '../../core/GameManager';
import { goTo, open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { EqmEvent } from '../../hero/equipment/EqmConst';
import { HeroViewConst } from '../../hero/screens/HeroViewConst';
import { GuideConst } from '../../home/guide/GuideConst';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import type { ItemsCVO } from '../stores/tables';
import { itemTips } from './itemTips';

/** The tapped item: its row, and the owned item if the icon shows one. */
interface Tapped {
  cvo: ItemsCVO;
  info: ItemsModelInfo | null;
  count: number;
  roleName: string | null;
  isFromBag: boolean;
  /**
   * True if `showRowTips` was called, false if `showItemInfoTips` was called. For some groups of items, such as
   * spirits, these two functions open different tips.
   */
  isGeneric: boolean;
}

/**
 * Functions that open the tip or screen of an item, by item group. If a group has no function, or if the function
 * returns false, a general tip opens: `BagItemTip` for items in the bag, `ItemTip` for others.
 */
const specialTips: Readonly<Record<number, ((tapped: Tapped) => boolean) | undefined>> = {
  [ItemsConst.$_GROUP_EQUIP]: showEquipment,
  [ItemsConst.$_GROUP_HERO]: showHero,
  [ItemsConst.$_GROUP_GIFT_SELECT]({ cvo, isGeneric }) {
    if (isGeneric) open(ViewId.ITEM_GIFT_TIPS, cvo);
    return isGeneric;
  },
  [ItemsConst.$_GROUP_DRESS]({ cvo, isGeneric }) {
    open(ViewId.DRESS_BAG_TIPS, cvo, isGeneric ? 2 : 1);
    return true;
  },
  [ItemsConst.$_GROUP_TITLE]({ cvo }) {
    open(ViewId.TITLE_BAG_TIP, cvo, 1);
    return true;
  },
  [ItemsConst.$_GROUP_PET_DRESS]({ cvo }) {
    open(ViewId.PET_DRESS_BAG_TIP, cvo, 1);
    return true;
  },
  [ItemsConst.$_GROUP_ZHANLING]: ({ cvo, count, isGeneric }) => showTip('ItemTip', cvo, isGeneric ? count : 1),
  [ItemsConst.$_GROUP_JINGLING]: ({ cvo, isGeneric }) => !isGeneric && showSpirit(cvo.$_objBase),
  [ItemsConst.$_GROUP_JINGLING_EQUIP]({ cvo, info, isGeneric }) {
    if (!isGeneric) open(ViewId.SPIRIT_EQUIP_TIP, info ?? cvo);
    return !isGeneric;
  },
};

/**
 * Opens the tip or screen that fits the item. If `isFromBag` is true, it has buttons with which the player can use the
 * item.
 */
export function showItemInfoTips(
  cvo: ItemsCVO,
  info: ItemsModelInfo | null = null,
  count = 1,
  roleName: string | null = null,
  isFromBag = false,
): void {
  if (cvo.$_group !== ItemsConst.$_GROUP_JINGLING) {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_BAG_ITEM);
    trace(cvo, ', id:', info?.id ?? 'null');
  }
  if (specialTips[cvo.$_group]?.({ cvo, info, count, roleName, isFromBag, isGeneric: false })) return;
  if (isFromBag && info) showTip('BagItemTip', info);
  else showTip('ItemTip', cvo, count);
}
/** Opens the tip for a kind of item, given by its table row. If `isPlain` is true, always opens `ItemTip`. */
export function showRowTips(cvo: ItemsCVO, count: number, roleName: string | null, isPlain: boolean): void {
  trace(cvo);
  const tapped = { cvo, info: null, count, roleName, isFromBag: false, isGeneric: true };
  if (isPlain || !specialTips[cvo.$_group]?.(tapped)) showTip('ItemTip', cvo, count);
}
/** Logs the ids of a tapped item for testers. */
function trace(cvo: ItemsCVO, ...more: unknown[]): void {
  if (!GameManager.$_config.f_isTrace) return;
  const ids = [', base_id:', cvo.id, ', obj_id:', cvo.$_objBase, ...more];
  Manager_T.$_log.f_trace(LogType_T.$_INFO, '-----------name:', cvo.f_name, ...ids);
}
/** Returns false if the tip is not registered. */
function showTip(
  name: 'ItemTip' | 'BagItemTip' | 'EquipTip',
  item: ItemsCVO | ItemsModelInfo,
  count?: number,
): boolean {
  const Tip = itemTips.find(name);
  if (Tip) Manager_T.$_tip.f_show(Tip).f_setData(item, count);
  return !!Tip;
}

function showSpirit(spirit: number): boolean {
  const Tip = itemTips.find('JingLingTip');
  const f_jingLingInfo = models.f_getJingLing().f_getInfoByJingLingId(spirit);
  if (Tip) Object.assign(Manager_T.$_tip.f_show(Tip), { $_isShowBtn: false, f_jingLingInfo });
  return true;
}

function showEquipment({ cvo, info, isGeneric }: Tapped): boolean {
  const item = info ?? cvo;
  if (cvo.$_type <= 0) return false;
  if (cvo.f_isShenwen() && (info || isGeneric)) {
    const row = GameManager.cvo.f_getShenwenBase().f_getInfo(cvo.id);
    if (row) controls.$_shenwen.f_showShenwenMessageView(row.$_index, false);
    return true;
  }
  if (cvo.f_isBaowu()) {
    const { $_view } = Manager_T;
    if (!isGeneric && $_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) {
      // The window of gained items closes now, and opens again when the player closes the tip of the treasure.
      models.eqm.raise(EqmEvent.$_BAOWU_GXHD_DATA);
      $_view.f_hide(ViewId.GONG_XI_HUO_DE);
    }
    open(ViewId.EQUIP_BAOWU_TIP, item);
    return true;
  }
  return showTip('EquipTip', item);
}

function showHero({ cvo, info, roleName, isFromBag }: Tapped): boolean {
  if (cvo.f_heroCVO?.f_isMaterial) return false;
  if (isFromBag && info) {
    // The screen `HERO` shows only heroes in the line-up. All others have the screen `HERO2`.
    if (info.isInBattle) goTo(ViewId.HERO, HeroViewConst.$_TAB_LEV, info.pos);
    else goTo(ViewId.HERO2, info);
    return true;
  }
  controls.$_hero.f_showHeroInfoView(info ?? cvo, roleName ?? undefined);
  return true;
}
