/*
 * Shows the terms as HTML with one confirm button. Confirming dispatches an event on the login
 * model and then hides the view, which keeps no record of the acceptance itself.
 */
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { PersistentView } from '../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { LoginEvent } from '../LoginEvent';
import { YinsiTipSkin } from './skins';

/** Asks the player to accept the terms. He cannot enter the game before that. */
export class YinsiTipView extends skinned(PersistentView, YinsiTipSkin) {
  constructor() {
    super();
    this.touchEnabled = true;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onConfirm, this.$_btn1Back, this.$_btn1Label);
    HtmlUtil_T.f_setHtml(this.$_txtDesc1, word('pelaskIV8'));
  }
  /**
   * Takes no data, because f_configUI already sets the only text.
   */
  f_setData(): void {}

  f_onConfirm(): void {
    EventFunManager.f_dispatchFun(models.f_getLogin(), LoginEvent.$_GOUXUAN_QUEDING);
    Manager_T.$_tip.f_hide(YinsiTipView);
  }
}
