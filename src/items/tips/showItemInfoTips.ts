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

/** The tapped item: its row, and the owned object if there is one. */
interface Tapped {
  cvo: ItemsCVO;
  info: ItemsModelInfo | null;
  count: number;
  roleName: string | null;
  isFromBag: boolean;
}

/** Opens the right tip or screen for any item. With `isFromBag`, it also offers the actions for the item. */
export function showItemInfoTips(
  cvo: ItemsCVO,
  info: ItemsModelInfo | null = null,
  count = 1,
  roleName: string | null = null,
  isFromBag = false,
): void {
  if (cvo.$_group === ItemsConst.$_GROUP_JINGLING) {
    showSpirit(cvo.$_objBase);
    return;
  }
  models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_BAG_ITEM);
  if (GameManager.$_config.f_isTrace) {
    const ids = [', base_id:', cvo.id, ', obj_id:', cvo.$_objBase, ', id:', info?.id ?? 'null'];
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '-----------name:', cvo.f_name, ...ids);
  }
  const tapped = { cvo, info, count, roleName, isFromBag };
  if (!showOwn(tapped)) showPlain(tapped);
}

function showSpirit(spirit: number): void {
  const Tip = itemTips.find('JingLingTip');
  const spirits = models.f_getJingLing();
  if (!Tip) return;
  Object.assign(Manager_T.$_tip.f_show(Tip), {
    $_isShowBtn: false,
    f_jingLingInfo: spirits.f_getInfoByJingLingId(spirit),
  });
}

/** Returns false if the item has no special tip or screen. */
function showOwn(tapped: Tapped): boolean {
  const { cvo, info, isFromBag } = tapped;
  const thing = info ?? cvo;
  switch (cvo.$_group) {
    case ItemsConst.$_GROUP_GIFT_SELECT:
      // In the bag the gift is opened instead, which shows its rewards.
      if (!isFromBag) open(ViewId.ITEM_GIFT_TIPS, cvo);
      return !isFromBag;
    case ItemsConst.$_GROUP_EQUIP:
      return cvo.$_type > 0 && showEquipment(tapped);
    case ItemsConst.$_GROUP_HERO:
      return !cvo.f_heroCVO?.f_isMaterial && showHero(tapped);
    case ItemsConst.$_GROUP_DRESS:
      open(ViewId.DRESS_BAG_TIPS, cvo, info ? 1 : 2);
      return true;
    case ItemsConst.$_GROUP_TITLE:
      open(ViewId.TITLE_BAG_TIP, cvo, 1);
      return true;
    case ItemsConst.$_GROUP_PET_DRESS:
      open(ViewId.PET_DRESS_BAG_TIP, cvo, 1);
      return true;
    case ItemsConst.$_GROUP_ZHANLING:
      controls.$_items.f_showItemTips(cvo, 1, null, false);
      return true;
    case ItemsConst.$_GROUP_JINGLING_EQUIP:
      open(ViewId.SPIRIT_EQUIP_TIP, thing);
      return true;
    default:
      return false;
  }
}

function showEquipment({ cvo, info }: Tapped): boolean {
  const thing = info ?? cvo;
  if (info?.f_isShenwen()) {
    const row = GameManager.cvo.f_getShenwenBase().f_getInfo(info.f_base_id);
    if (row) controls.$_shenwen.f_showShenwenMessageView(row.$_index, false);
    return true;
  }
  if (cvo.f_isBaowu()) {
    const { $_view } = Manager_T;
    if ($_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) {
      // The reward list opens again when the player closes the treasure.
      models.eqm.raise(EqmEvent.$_BAOWU_GXHD_DATA);
      $_view.f_hide(ViewId.GONG_XI_HUO_DE);
    }
    open(ViewId.EQUIP_BAOWU_TIP, thing);
    return true;
  }
  const Tip = itemTips.find('EquipTip');
  if (Tip) Manager_T.$_tip.f_show(Tip).f_setData(thing);
  return !!Tip;
}

function showHero({ cvo, info, roleName, isFromBag }: Tapped): boolean {
  if (isFromBag && info) {
    // Assistants are not in the list of the line-up, so open their own screen.
    if (info.isInBattle) goTo(ViewId.HERO, HeroViewConst.$_TAB_LEV, info.pos);
    else goTo(ViewId.HERO2, info);
    return true;
  }
  controls.$_hero.f_showHeroInfoView(info ?? cvo, roleName ?? undefined);
  return true;
}

function showPlain({ cvo, info, count, isFromBag }: Tapped): void {
  if (isFromBag && info) Manager_T.$_tip.f_show(itemTips.get('BagItemTip')).f_setData(info);
  else Manager_T.$_tip.f_show(itemTips.get('ItemTip')).f_setData(cvo, count);
}
