import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TequanViewSkin } from '../skins';
import { TequanEvent } from '../TequanConst';
import type { ChargeTequanCVO } from '../tables';
import { TequanItem } from './TequanItem';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 7;

/** Lists the privilege cards. Those that can be bought come first. */
export class TequanView extends skinned(EUIView_T, TequanViewSkin) {
  declare private cards: Rows<ChargeTequanCVO>;

  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.cards = rowsIn(this.$_scroller, TequanItem);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getTequan(), [TequanEvent.$_INFO_UPDATE], this.draw);
    this.every(1000, () => this.cards.f_doCountdown());
  }
  private draw(): void {
    const rows = GameManager.cvo.f_getTequan().f_getCVOs();
    this.cards.show(rows.sort((a, b) => a.f_sort - b.f_sort || a.$_sort - b.$_sort));
  }
}
