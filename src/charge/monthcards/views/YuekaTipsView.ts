import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { hubOfTab } from '../../../core/links/linkTargets';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { YuekaTipsCMD } from '../messages';
import { CardTipsView } from './CardTipsView';

/** Notice about an expired month card. */
export class YuekaTipsView extends CardTipsView {
  override f_show(id: number): void {
    super.f_show(id);
    const row = GameManager.cvo.f_getYueka().f_getInfo(id);
    if (row) this.showNotice(row.$_icon, word(row.$_desc));
  }
  protected f_onGo(): void {
    this.close();
    const tab = ActivityConst.$_FULI_YUEKA;
    Manager_T.$_view.f_show(hubOfTab(tab), [tab]);
  }
  /** Confirms to the server that the player has seen the notice, no matter how it was closed. */
  override f_hide(): boolean {
    models.f_getYueka().f_updateTips(this.id, false);
    send(YuekaTipsCMD, { id: this.id });
    return super.f_hide();
  }
}
