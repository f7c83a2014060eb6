import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { StorageBase } from '../../stores/StorageBase';
import { HuishouConst } from '../HuishouConst';
import { RecycleSelectItem, RecycleSelectView } from './RecycleSelect';

/** Lets the player select an item for a rebirth. */
export class HuishouCsSelectView extends RecycleSelectView {
  protected override get cell() {
    return HuishouCsSelectItem;
  }
  protected override get view() {
    return ViewId.HUISHOU_CS_SELECT;
  }

  override f_getDatas(): readonly unknown[] {
    if (this.kind === HuishouConst.$_VIEW_TYPE_JINGLING) return models.f_getJingLing().f_getCsData();
    const items = models.f_getItems();
    const selected = models.f_huishou.f_selectItemId;
    const isHero = this.kind === HuishouConst.$_VIEW_TYPE_HERO;
    const ids = isHero ? items.f_getHeroStore().f_heroIdList : items.f_getBagStore().f_equipIdList;
    const find = (id: number) => (isHero ? items.f_getHeroItem(id) : items.f_getBagItem(id));
    const canBeReborn = (info: ItemsModelInfo) => (isHero ? info.f_isCanCs : info.f_isEqm() && info.f_isUpGrown);
    const infos = ids.flatMap((id) => find(id) ?? []).filter((info) => info.id !== selected && canBeReborn(info));
    return StorageBase.f_sortHuishouItems(infos);
  }
}

export class HuishouCsSelectItem extends RecycleSelectItem {
  protected override get view() {
    return ViewId.HUISHOU_CS_SELECT;
  }
  protected override select(id: number): void {
    models.f_huishou.f_selectItemId = id;
  }
}
