import { Panel4 } from '../../core/ui/Panel4';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';

/**
 * Returns a base class for a window with a list of past fights. `createReports` creates the view that shows the list:
 *
 *   export class Gboss2RecPanel extends reportsPanel(ViewId.GBOSS2_REC, () => new Gboss2RecView()) {}
 */
export const reportsPanel = (view: number, createReports: () => EUIView_T) =>
  class extends Panel4 {
    constructor() {
      super(view, true);
    }
    override f_start(): void {
      this.$__addToAlert = true;
      super.f_start();
      this.f_start2(false);
      this.f_setBackSize(720, 970);
      this.f_setTitle('jdqdz_label_zdjl_png', 148, 40);
    }
    override f_show(): void {
      super.f_show();
      this.$__currentView ??= this.$__commonLayer1.addChild(createReports());
    }
  };
