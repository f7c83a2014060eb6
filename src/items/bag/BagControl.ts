import { open, openAs } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';

/** Opens screens in which the player uses items of the bag. */
export class BagControl extends BaseControl_T {
  /** Lets the player choose a reward from a gift. If he opens several, he gets the same reward from each. */
  f_showItemGiftSelectView(gift: ItemsModelInfo, count: number): void {
    open(ViewId.ITEM_GIFT_SELECT, gift, count, 0);
  }
  /** Opens the pet panel at a tab and selects a pet, or none if `pet` is 0. */
  f_showPetDressPanel(args: readonly [tab: number, pet: number], type: ViewOpenType): void {
    openAs(type, ViewId.IDLE_PETS, ...args);
  }
}
