import { models } from '../../../core/registry/models';
import { HeroItem } from '../../../hero/screens/views/HeroItem';
import { JingLingEvent } from '../JingLingConst';

/**
 * A battle position in the column on the left of the spirit screen. It has a red dot if there is something to do for
 * the spirit there.
 */
export class HeroJingLingItem extends HeroItem {
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getJingLing(), [JingLingEvent.$_CHANGE_RED], this.f_checkShowRed);
  }
  override f_isCanUp(): boolean {
    return false;
  }
  /** Does nothing, because the heroes do not change while the spirit screen is open. */
  override f_onHeroUpd(): void {}
  override f_isShowRed(): boolean {
    const spirits = models.f_getJingLing();
    return !!this.$_info && !this.f_isLock() && !spirits.$_fromBookLink && spirits.f_getHeroRed(this.$_heroPos);
  }
}
