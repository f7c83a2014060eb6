import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TopTeamJinjiSkin } from '../skins';

/** Page of a final round. Not used, because the contest has none. */
export class TopTeamJinjiView extends skinned(EUIView_T, TopTeamJinjiSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.f_move(52, 180);
  }
  f_setData(): void {}
}
