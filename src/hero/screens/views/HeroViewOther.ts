/*
 * Adapts the shared hero screen to somebody else's line-up by overriding what differs: the owner
 * flag, the view id, the equipment panel, the class of the list items and the data shown first.
 */
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HeroConst } from '../../cards/HeroConst';
import type { HeroEqmView } from '../../equipment/views/HeroEqmView';
import { HeroEqmViewOther } from '../../equipment/views/HeroEqmViewOther';
import { type HeroTab, HeroViewConst } from '../HeroViewConst';
import { HeroItemOther } from './HeroItem';
import { HeroView } from './HeroView';

/** Hero screen for the line-up of another player. */
export class HeroViewOther extends HeroView {
  override f_start0(): void {
    this.$_isSelf = false;
  }
  override get f_viewID(): number {
    return ViewId.HERO_VIEW_OTHER;
  }
  protected override makeEquipment(): HeroEqmView {
    return new HeroEqmViewOther();
  }
  protected override get itemClass(): (new () => ScrollerItem2) | null {
    return HeroItemOther;
  }
  override f_checkUpdData(tab?: HeroTab, position?: number): void {
    // `||` also replaces a stored position of 0, whereas a `tab` or `position` of 0 from the
    // caller is kept, because `??` only replaces null and undefined.
    const defaultPosition = models.f_heroOther.$_showPos || HeroConst.$_HERO_POS_MASTER;
    this.f_setData(tab ?? HeroViewConst.$_TAB_LEV, position ?? defaultPosition);
  }
}
