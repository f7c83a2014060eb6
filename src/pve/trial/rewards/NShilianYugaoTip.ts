import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { NShilianConst } from '../NShilianConst';
import { NShilianYugaoTipSkin } from './skins';

/** Announces the next camp trial (a trial for the heroes of one camp), and counts down to its start. */
export class NShilianYugaoTip extends skinned(ScreenView, NShilianYugaoTipSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_enter);
    this.$_titleImg.source = NShilianConst.f_getYuGaoTitleImg();
    this.$_icon.source = NShilianConst.f_getYuGaoIcon();
    HtmlUtil_T.f_setHtml(this.$_desc, NShilianConst.f_getYuGaoDesc());
    this.drawLater(this.countDown);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.countDown);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  private countDown(): void {
    const end = models.f_getNShilianModel().$_campEndTime;
    this.$_timeTxt.end = end;
    if (end <= serverSeconds()) this.close();
  }
}
