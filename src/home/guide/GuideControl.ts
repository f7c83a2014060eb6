import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';

/** Hears of the server what concerns the guide. */
export class GuideControl extends BaseControl_T {
  /** The role enters a battle: nothing of the guide stays before it. */
  onBattleEnterDunCMD(): void {
    const guide = models.f_getGuide();
    guide.f_checkHangup();
    guide.f_closeGuideModal();
  }
}
