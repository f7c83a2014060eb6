import { open } from '../../../core/links/open';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { DiLaoConfirmView } from './DiLaoConfirmView';

const TEAM_TAB = 1;

/** Panel with the heroes whom the player leads through the dungeon, and their HP. The map opens behind it. */
export class DiLaoConfirmPanel extends Panel4 {
  constructor() {
    super(ViewId.DI_LAO_CONFIRM, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2();
    this.f_setBackSize(720, 943);
    this.f_setTitle('label_qxdl_qxdl_png', 136, 37);
  }
  override f_show(): void {
    super.f_show();
    open(ViewId.DI_LAO);
    if (!this.$__currentView) this.f_setTabByType(TEAM_TAB);
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    this.$__currentView = this.$__commonLayer.addChild(new DiLaoConfirmView());
  }
}
