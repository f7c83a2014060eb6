import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, list, map } from '../../framework/layout';
import { HuishouEvent } from '../recycle/HuishouConst';
import { ownedItem, rewardItem, usedItem } from './records';

const model = () => models.f_getItems();

const changedItems = {
  /** True if the client should show the player the names of the items that he has received. */
  $_isNotice: bool,
  /** The store, one of `ItemsConst`. */
  $_type: i8,
  $_items: list(ownedItem),
};

/** Requests all items of a store. */
export class ItemsQueryCMD extends message(Protocol.$_CMD_ITEM_QUERY_INFO, {
  ask: { $_type: i8 },
  answer: { $_type: i8, $_total: i16, $_items: list(ownedItem) },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_queryItemsList(answer);
  }
}
export class AddItemReturnCMD extends message(Protocol.$_CMD_ADD_ITEM_RETURN, { answer: changedItems }) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_addItemsList(answer);
  }
}
export class UpdateItemReturnCMD extends message(Protocol.$_CMD_UPDATE_ITEM_RETURN, { answer: changedItems }) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_updateItemsList(answer);
  }
}
export class DeleteItemReturnCMD extends message(Protocol.$_CMD_DIELETE_ITEM_REUTNR, {
  answer: { $_type: i8, $_ids: list(i32) },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_deleteItemsList(answer);
  }
}
export class ItemStorageVolumeCMD extends message(Protocol.$_CMD_ITEM_STORAGE_COLUME, {
  answer: { $_type: i8, $_total: i16 },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_setTotal(answer);
  }
}

export class UseItemCMD extends message(Protocol.$_CMD_USE_ITEM, {
  once: true,
  ask: { id: i32, $_base_id: i32, $_count: i16 },
  answer: { $_itemBase: i32, $_items: list(usedItem) },
}) {
  protected override f_onAnswer({ $_itemBase }: Answer<this>): void {
    controls.$_items.f_onUseItemCMD($_itemBase);
  }
}
/** Combines fragments into `$_count` items. */
export class ItemCombineCMD extends message(Protocol.$_CMD_ITEM_COMBINE, {
  once: true,
  ask: { $_itemBase: i32, $_count: i16 },
  answer: { $_itemBase: i32, $_count: i16 },
}) {
  protected override f_onAnswer({ $_itemBase, $_count }: Answer<this>): void {
    controls.$_items.f_onItemCombine($_itemBase, $_count);
  }
}
/** Opens `num` gifts and takes the selected reward from each. */
export class ItemGiftSelectCMD extends message(Protocol.$_CMD_ITEM_GIFT_SELECT, {
  once: true,
  ask: { $_itemBase: i32, num: i16, $_index: i8 },
}) {}
/** The player has received these items. The client shows them. */
export class ItemGainsGxhdCMD extends message(Protocol.$_CMD_ITEM_GAINS_GXHD, {
  answer: { $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    controls.$_items.f_onItemGainsGxhd($_items);
  }
}
export class ItemUseCountCMD extends message(Protocol.$_CMD_ITEM_USE_COUNT, {
  answer: {
    /** 0 if the list is complete and replaces all previous counts. */
    $_isPart: i8,
    $_counts: map(i32, i8),
  },
}) {
  protected override f_onAnswer({ $_isPart, $_counts }: Answer<this>): void {
    controls.$_items.f_onItemUseCountCMD(!!$_isPart, $_counts);
  }
}
/** An item has expired and was replaced by others. */
export class ItemTimeoutCMD extends message(Protocol.$_CMD_ITEM_TIMEOUT, {
  answer: { $_itemBase: i32, $_items: list(fields({ $_itemBase: i32, $_count: i16 })) },
}) {
  protected override f_onAnswer({ $_itemBase, $_items }: Answer<this>): void {
    controls.$_items.f_onItemTimeout($_itemBase, $_items);
  }
}

/** Decomposes items, or requests a preview of the gains. */
export class ItemHuishouFjCMD extends message(Protocol.$_CMD_ITEM_HUISHOU_FJ, {
  once: true,
  ask: { $_isPreview: bool, $_type: i8, $_ids: list(i32) },
  answer: { $_isPreview: bool, $_type: i8, $_ids: list(i32), $_gains: list(fields({ $_itemBase: i32, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_isPreview, $_type, $_ids, $_gains }: Answer<this>): void {
    const gains = $_gains.map(({ $_itemBase, $_count }): [number, number] => [$_itemBase, $_count]);
    models.f_huishou.raise(HuishouEvent.$_PREVIEW_FJ, $_isPreview, $_type, $_ids, gains);
  }
}
/** Takes back upgrades of an item, or requests a preview of the gains. `$_type` is a constant of `HuishouConst`. */
export class ItemHuishouCsCMD extends message(Protocol.$_CMD_ITEM_HUISHOU_CS, {
  once: true,
  ask: { $_isPreview: bool, $_type: i8, id: i32 },
  answer: { $_isPreview: bool, $_type: i8, id: i32, $_items: list(rewardItem) },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    controls.$_items.f_onItemHuishouCs(answer);
  }
}
