import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import type { Scroller_TT } from '../../../../framework/ui/scroll/Scroller_TT';
import { actRankshopSkin } from '../../../../items/shop/skins';
import { TimedShopView } from '../../../../items/shop/views/EventShopView';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';

/** The same shop as a page of its own. */
export class GuajiwanfaShopView extends skinned(TimedShopView, actRankshopSkin) {
  protected override get help(): string {
    return 'dhscIV1';
  }
  protected override get scroller(): Scroller_TT {
    return this.$__shopItemScroller;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const draw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_addE(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, draw);
  }
}
