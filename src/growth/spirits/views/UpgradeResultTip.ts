import { models } from '../../../core/registry/models';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { JingLingEvent } from '../JingLingConst';
import type { JingLingInfo } from '../records';

/** Base class of the windows that show the result of an upgrade. */
export class UpgradeResultTip extends ScreenView {
  /** Slot of the spirit. The server may send the upgraded spirit after the window has opened. */
  private slot = 0;

  get $_info(): JingLingInfo | undefined {
    return models.f_getJingLing().f_getJingLingInfoByPos(this.slot);
  }
  /** A tap on the window closes it, as a tap beside it does. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_show(info?: JingLingInfo): void {
    super.f_show();
    if (info) this.f_setData(info);
  }
  f_setData(info: JingLingInfo | undefined): void {
    this.slot = info?.pos ?? 0;
    this.drawLater(this.f_draw0);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getJingLing(), [JingLingEvent.$_DATA_UPDATE], this.f_draw0);
  }
  private f_draw0(): void {
    if (this.$_info?.cvo) this.f_drawData(this.$_info);
  }
  protected f_drawData(_info: JingLingInfo): void {}
}
