import { open, openAs } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';

/** Opens the screens to which items in the bag lead. */
export class BagControl extends BaseControl_T {
  /** Lets the player choose the reward of `count` gifts. */
  f_showItemGiftSelectView(gift: ItemsModelInfo, count: number): void {
    open(ViewId.ITEM_GIFT_SELECT, gift, count, 0);
  }
  /** Opens the pet panel at a tab, optionally with one pet selected. */
  f_showPetDressPanel(args: readonly [tab: number, pet: number], type: ViewOpenType): void {
    openAs(type, ViewId.IDLE_PETS, ...args);
  }
}
