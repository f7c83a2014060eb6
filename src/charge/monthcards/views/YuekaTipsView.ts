import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { hubOfTab } from '../../../core/links/linkTargets';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { YuekaTipsCMD } from '../messages';
import { YuekaTipsSkin } from '../skins';

/** A month card has run out. */
export class YuekaTipsView extends skinned(ScreenView, YuekaTipsSkin) {
  declare private id: number;

  override f_start(): void {
    super.f_start();
    this.id = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onGo, this.$_go);
  }
  override f_show(id: number): void {
    super.f_show();
    this.id = id;
    const row = GameManager.cvo.f_getYueka().f_getInfo(id);
    if (!row) return;
    this.$_title.text = `${row.$_name}${word('chargeIV15')}`;
    this.$_icon.source = row.$_icon;
    this.$_desc.html = word(row.$_desc);
  }
  private f_onGo(): void {
    this.close();
    const tab = ActivityConst.$_FULI_YUEKA;
    Manager_T.$_view.f_show(hubOfTab(tab), [tab]);
  }
  /** However it closes, the player has seen it. */
  override f_hide(): boolean {
    models.f_getYueka().f_updateTips(this.id, false);
    send(YuekaTipsCMD, { id: this.id });
    return super.f_hide();
  }
}
