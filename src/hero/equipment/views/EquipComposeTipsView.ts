import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { ZbhcTipsSkin } from '../skins';

const COLUMNS = 4;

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
    this.$_icons = this.own(
      items.map(([item, count], i) => this.makeIcon(item, count, i % COLUMNS, Math.floor(i / COLUMNS))),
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
