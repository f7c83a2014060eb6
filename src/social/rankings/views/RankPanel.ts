import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { RankEvent } from '../RankConst';
import { RankPanelSkin } from '../skins';
import { RankDetailView } from './RankDetailView';
import { RankTypeView } from './RankTypeView';

const model = () => models.f_getRank();

/** Shows the list of all rankings, or one ranking. */
export class RankPanel extends skinned(FullHeightView, RankPanelSkin) {
  /** Type of the ranking that is shown; 0 for the list of rankings. */
  declare $_tabIndex: number;
  declare $_currentView: RankTypeView | RankDetailView | null;
  /** True if another screen has opened this ranking. The back button then returns to that screen. */
  declare isVisit: boolean;

  override f_start(): void {
    super.f_start();
    this.$_tabIndex = 0;
    this.$_currentView = null;
    const dungeon = models.f_getDungeon();
    this.isVisit = !!dungeon.$_IS_BACK_TO;
    dungeon.$_IS_BACK_TO = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getRankPath('bg', 'jpg');
    this.button(this.goBack, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), RankEvent.$_OPEN_RANK, (type: number) => this.f_setSubView(type));
    this.f_addE(model(), RankEvent.$_RANK_LIST, (type: number) => this.f_createSubView(type));
    controls.$_rank.f_rankInfo();
  }
  override f_show(type?: number, isVisit = this.isVisit): void {
    super.f_show();
    this.isVisit = isVisit;
    if (type !== undefined) this.f_setSubView(type);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabIndex, this.isVisit];
  }

  /** Requests a ranking, which is shown when the response arrives. 0 shows the list of rankings. */
  f_setSubView(type: number): void {
    model().$_openRankType = type;
    if (type <= 0) {
      this.f_createSubView(0);
      return;
    }
    controls.$_rank.f_rankList(type);
  }
  f_createSubView(type: number): void {
    this.$_tabIndex = type;
    model().$_openRankType = type;
    const view = type ? new RankDetailView() : new RankTypeView();
    if (view instanceof RankDetailView) {
      view.type = type;
      view.onLeave = () => (this.isVisit ? this.goBack() : this.f_setSubView(0));
    }
    this.$_currentView = this.own(view, this.$_currentView);
    this.$_body.addChild(Object.assign(view, { left: 0, right: 0, top: 0, bottom: 0 }));
    this.$_closeBtn.visible = !type;
  }
}
