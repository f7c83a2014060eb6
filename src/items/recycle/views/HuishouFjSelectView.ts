import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemsConst } from '../../stores/ItemsConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { StorageBase } from '../../stores/StorageBase';
import { HuishouConst } from '../HuishouConst';
import { RecycleSelectItem, RecycleSelectView } from './RecycleSelect';

const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_ZHANLING } = HuishouConst;
const DESCRIPTION_COLOR = '#5d3b17';

/** Lets the player select an item that he wants to decompose. Opens when he taps a slot. */
export class HuishouFjSelectView extends RecycleSelectView {
  protected override get cell() {
    return HuishouFjSelectItem;
  }
  protected override get view() {
    return ViewId.HUISHOU_FJ_SELECT;
  }
  override f_getDatas(): readonly unknown[] {
    return HuishouFjSelectView.f_getItems(this.kind);
  }

  /**
   * Returns all items of a kind that the player can decompose. Leaves out those that are already in a slot, unless
   * `keepSelected` is true.
   */
  static f_getItems(kind: number, keepSelected = false): ItemsModelInfo[] {
    const { $_selectIds } = models.f_huishou;
    const isListed = ({ id }: ItemsModelInfo) => keepSelected || !$_selectIds.includes(id);
    return StorageBase.f_sortHuishouItems(decomposableItems(kind).filter(isListed));
  }
}

function decomposableItems(kind: number): ItemsModelInfo[] {
  const items = models.f_getItems();
  if (kind === $_VIEW_TYPE_ZHANLING) {
    const souls = models.f_hero.$_soulItemList;
    return souls.filter(({ pos }) => pos <= 0).map((soul) => soul.f_itemsInfo);
  }
  if (kind === $_VIEW_TYPE_HERO) {
    const camp = models.f_huishou.$_heroFjCamp;
    const heroes = items.f_getHeroStore().f_heroIdList.flatMap((id) => items.f_getHeroItem(id) ?? []);
    return heroes.filter((hero) => hero.f_isCanSmelt && (!camp || hero.f_heroCVO?.$_camp === camp));
  }
  const pieces = items.f_getBagStore().f_equipIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
  return pieces.filter(
    (piece) => piece.f_isCanSmelt && (kind === $_VIEW_TYPE_EQM ? piece.f_isEqm() : piece.f_isBaowu()),
  );
}

export class HuishouFjSelectItem extends RecycleSelectItem {
  protected override get view() {
    return ViewId.HUISHOU_FJ_SELECT;
  }
  protected override select(id: number): void {
    const model = models.f_huishou;
    model.f_updateSelected(model.$_fjItemIndex, id);
  }
  /** Returns the line below the name: the description of a war soul, the power of other items. */
  protected override f_secondLine(info: ItemsModelInfo): string {
    if (info.cvo?.$_group !== ItemsConst.$_GROUP_ZHANLING) return super.f_secondLine(info);
    const soul = GameManager.cvo.f_getSoul().f_getCVO(info.cvo.$_mapId);
    return HtmlUtil_T.f_addColorTag(soul?.$_des ?? '', DESCRIPTION_COLOR);
  }
}
