import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TopTeamJinjiSkin } from '../skins';

/** Page for the finals. Not used, because the contest has no finals. */
export class TopTeamJinjiView extends skinned(EUIView_T, TopTeamJinjiSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.f_move(52, 180);
  }
  f_setData(): void {}
}
