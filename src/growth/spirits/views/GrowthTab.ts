import { models } from '../../../core/registry/models';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { JingLingEvent } from '../JingLingConst';
import type { JingLingModel } from '../JingLingModel';
import type { JingLingInfo } from '../records';

/**
 * Base class of the pages for upgrades. Each is a tab of the spirit screen and shows the spirit that is selected there.
 */
export class GrowthTab extends EUIView_T {
  get $_model(): JingLingModel {
    return models.f_getJingLing();
  }
  get $_info(): JingLingInfo | undefined {
    return this.$_model.f_selectInfo;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_DATA_UPDATE, $_CHANGE_ID, $_CHANGE_RED } = JingLingEvent;
    this.follow(this.$_model, [$_DATA_UPDATE, $_CHANGE_ID], this.f_draw0);
    this.follow(this.$_model, [$_CHANGE_RED], this.f_drawCosts0);
  }
  /** Schedules a redraw. */
  f_setData(): void {
    this.drawLater(this.f_draw0);
  }
  /** Draws the page, if the spirit exists in the tables. */
  private f_draw0(): void {
    if (this.$_info?.cvo) this.f_drawData(this.$_info);
  }
  private f_drawCosts0(): void {
    if (this.$_info?.cvo) this.f_drawCosts(this.$_info);
  }
  /** Override it to draw the page of a tab, including the costs. */
  protected f_drawData(_info: JingLingInfo): void {}
  /** Override it to draw the costs and the red dot of the button. */
  protected f_drawCosts(_info: JingLingInfo): void {}
}
