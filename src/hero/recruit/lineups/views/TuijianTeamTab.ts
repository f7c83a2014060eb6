import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { TuijianTeamTabSkin } from '../skins';
import { TuijianTeamEvent } from '../TuijianTeamConst';

/** Label images by camp: normal and selected. */
const LABELS = [
  ['label_herobook_sg_01_png', 'label_herobook_sg_02_png'],
  ['label_herobook_yy_01_png', 'label_herobook_yy_02_png'],
  ['label_herobook_hd_01_png', 'label_herobook_hd_02_png'],
];

/** Tab for the line-ups of a camp. */
export class TuijianTeamTab extends skinned(EUIView_T, TuijianTeamTabSkin) {
  constructor(
    private readonly level: number,
    private readonly camp: number,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_select(0);
    this.f_drawRed();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getTuijianTeam();
    this.follow(model, [TuijianTeamEvent.$_INFO_UPDATE], this.f_drawRed);
    this.f_addE(model, TuijianTeamEvent.$_TAB_SELECT_EVENT, this.f_select);
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => model.raise(TuijianTeamEvent.$_TAB_SELECT_EVENT, this.camp));
  }
  private f_select(camp: number): void {
    const isSelected = camp === this.camp;
    this.currentState = isSelected ? 'down' : 'up';
    this.$_title.source = LABELS[this.camp - 1][isSelected ? 1 : 0];
  }
  private f_drawRed(): void {
    this.$_redPoint.visible = models.f_getTuijianTeam().f_campRed(this.level, this.camp);
  }
}
