import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { TopTeamGodSkin } from '../skins';

/** Page with buttons for the rewards and the rules of the contest. */
export class TopTeamGodView extends skinned(PersistentView, TopTeamGodSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getTopTeamPath('bg', 'jpg');
    this.$_back.touchEnabled = true;
    this.button(this.goBack, this.$_close);
    this.button(() => open(ViewId.TOP_TEAM_AWARD, 0), this.$_rank);
    this.button(() => explain(word('topTeamIV12')), this.$_help);
  }
}
