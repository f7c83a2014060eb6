import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { TowerTipViewSkin } from '../skins';

/** Tells the player which checkpoint a floor requires. A button leads to the campaign. */
export class TowerTipView extends skinned(ScreenView, TowerTipViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_no);
    this.button(this.openCampaign, this.$_go);
  }
  f_setData(text: string): void {
    HtmlUtil_T.f_setHtml(this.$_text, text);
  }
  private openCampaign(): void {
    this.close();
    Manager_T.$_view.f_hideAll();
    controls.map.f_showOnHook();
  }
}
