import { skinned } from '../../../../engine';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { LuckyTableActBtnItemSkin } from '../skins';
import type { LuckyTableResCVO } from '../tables';

/** The tab of a wheel. */
export class LuckyTableActBtnItem extends skinned(EUIView_T, LuckyTableActBtnItemSkin) {
  constructor(
    readonly row: LuckyTableResCVO,
    private readonly choose: () => void,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_icon.source = `${this.row.$_bannerid}_png`;
    this.$_title.source = this.row.$_banner_text;
    this.button(() => this.choose(), this.$_back);
  }
  f_drawSelected(isChosen: boolean): void {
    this.$_back.source = isChosen ? Pic.TAB_CHOSEN : Pic.TAB;
  }
  f_setRedPoint(isRed: boolean): void {
    this.$_red.visible = isRed;
  }
}
