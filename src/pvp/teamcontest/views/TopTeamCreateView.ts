import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { TopTeamCreateSkin } from '../skins';

/** Dialog to name a team. Not used, because teams are identified by their captains. */
export class TopTeamCreateView extends skinned(ScreenView, TopTeamCreateSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_input.text = word('topTeamIV11');
    this.button(() => {}, this.$_cancel);
    this.button(() => {}, this.$_create);
    this.button(this.f_onClose, this.$_close);
  }
  private f_onClose(): void {
    this.close();
    Manager_T.$_view.f_hide(ViewId.TOP_TEAM, true);
  }
}
