import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';

/** Handles server messages that affect the guide. */
export class GuideControl extends BaseControl_T {
  /** Called when the role enters a battle. Hides the guide. */
  onBattleEnterDunCMD(): void {
    const guide = models.f_getGuide();
    guide.f_checkHangup();
    guide.f_closeGuideModal();
  }
}
