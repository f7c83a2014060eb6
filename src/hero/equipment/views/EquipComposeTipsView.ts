import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { ZbhcTipsSkin } from '../skins';

const COLUMNS = 4;
/** If there are more pieces, they are drawn smaller. */
const MAX_IN_TWO_ROWS = 2 * COLUMNS;

/** Asks whether to compose all pieces for a slot into better ones, and lists the new pieces. */
export class EquipComposeTipsView extends skinned(ScreenView, ZbhcTipsSkin) {
  $_part = 0;
  $_icons: BaseDiamond[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onYes, this.$_btnYesBack, this.$_btnYesLabel);
    this.button(this.close, this.$_btnNoBack, this.$_btnNoLabel);
  }
  override f_show(slot?: number): void {
    super.f_show();
    if (slot) this.f_setData(slot);
  }
  override f_getBackData(): unknown[] {
    return [this.$_part];
  }

  f_setData(slot: number): void {
    this.$_part = slot;
    const gains = models.eqm.f_equipPartComposeGain(slot);
    this.$_coinTxt.text = GameUtil.f_getNumShortStr3(gains.get(-1) ?? 0) + word('eqmIV21');
    const items = [...gains].filter(([item, count]) => item >= 0 && count).sort(([a], [b]) => a - b);
    const columns = items.length > MAX_IN_TWO_ROWS ? Math.ceil(items.length / 2) : COLUMNS;
    shrinkToFit(this.$_iconLayer, columns, COLUMNS);
    this.$_icons = this.own(
      items.map(([item, count], i) => {
        const row = Math.floor(i / columns);
        // Centre the last row if it is not full.
        const emptyCells = Math.max(0, columns * (row + 1) - items.length);
        return this.makeIcon(item, count, (i % columns) + emptyCells / 2, row);
      }),
      this.$_icons,
    );
  }
  private makeIcon(item: number, count: number, column: number, row: number): BaseDiamond {
    const icon = Manager_T.$_pool.f_create(BaseDiamond);
    this.f_addViewChild(icon, ...icon.f_layers.map(() => this.$_iconLayer));
    icon.f_move(130 * column, 110 * row);
    icon.cvo = item;
    icon.f_setCount(count);
    icon.f_isShowTip = true;
    return icon;
  }

  private f_onYes(): void {
    controls.$_equip.f_allCompose(this.$_part);
    this.close();
  }
}
