import { models } from '../../../core/registry/models';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ShenwenInfo } from '../records';
import type { ShenWenModel } from '../ShenWenModel';
import { ShenwenEvent } from '../ShenwenConst';

/** Base class of the pages on the rune screen. Each tab has a page, which shows the rune at the selected position. */
export abstract class RunePage extends EUIView_T {
  /** Selected battle position. */
  $_wearPos = 1;
  /** Kind of the rune at the selected position, 0 for none. */
  $_curPos = 0;

  protected get model(): ShenWenModel {
    return models.f_getShenwen();
  }
  protected get rune(): ShenwenInfo | undefined {
    return this.model.f_shenwenInfoArr[this.$_curPos];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ShenwenEvent.$_HERO_SELECT, this.f_changeRole);
    this.follow(this.model, [ShenwenEvent.$_UPDATE_SINGLE_INFO], this.f_reInfo);
  }
  f_setData(position: number): void {
    this.$_wearPos = position;
    this.$_curPos = this.model.f_getPosByWearpos(position);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_changeRole(position: number): void {
    this.f_setData(position);
  }
  f_reInfo(): void {
    this.f_updateInfo(this.$_wearPos);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_reInfo();
  }
  f_updateInfo(position: number): void {
    this.$_wearPos = position;
    this.$_curPos = this.model.f_getPosByWearpos(position);
    const { rune } = this;
    if (rune) this.drawRune(rune);
  }
  protected abstract drawRune(rune: ShenwenInfo): void;
}
