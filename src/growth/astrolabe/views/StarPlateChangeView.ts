import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { StarPlateChangeItemSkin, StarPlateChangeSkin } from '../skins';
import type { StarPlateChangeCVO } from '../tables';

export class StarPlateChangeItem extends skinned(ScrollerItem2<StarPlateChangeCVO>, StarPlateChangeItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_change, this.$_btn);
  }
  private f_change(): void {
    const { $_data: row } = this;
    const costs = [row?.$_cost1, row?.$_cost2].flatMap((cost) => cost ?? []);
    if (row && GainLossVO.f_isAllEnough(costs, true)) controls.$_starPlate.f_change(row.id);
  }
  override f_drawData({ $_cost1, $_cost2, $_get }: StarPlateChangeCVO): void {
    this.$_iconBack1.cost = $_cost1;
    this.$_iconBack2.cost = $_cost2;
    this.$_iconBack3.item = $_get;
  }
}

/** Lists the possible exchanges, such as currencies for stardust. */
export class StarPlateChangeView extends skinned(ScreenView, StarPlateChangeSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    rowsIn(this.$_scroller, StarPlateChangeItem).show(GameManager.cvo.f_getStarPlate().$_starPlateChangeList);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
}
