import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { BabyBossShowViewSkin } from '../skins';

// Pixels
const ICON_DISTANCE = 104;
const ICON_WIDTH = 98;
const CENTRE_X = 310;

/** Shows the boss of a level and his guards. */
export class BabyBossShowView extends skinned(ScreenView, BabyBossShowViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_ok);
    this.button(this.close, this.$_close);
  }
  override f_show(bosses?: readonly number[]): void {
    super.f_show();
    if (bosses) this.f_setData(bosses);
  }
  f_setData(bosses: readonly number[]): void {
    this.drawLater(() => this.draw(bosses));
  }
  private draw(bosses: readonly number[]): void {
    this.$_team.removeChildren();
    this.$_team.x = CENTRE_X - (ICON_DISTANCE * bosses.length - (ICON_DISTANCE - ICON_WIDTH)) / 2;
    for (const [i, card] of bosses.entries()) {
      const icon = this.$_team.addChild(new ItemIcon());
      icon.x = ICON_DISTANCE * i;
      const row = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card);
      const f_infoDict = [{ $_type: ItemsConst.$_EXATTR_LEV, $_target: 0, $_value: row?.lev ?? 1, $_desc: '' }];
      icon.item = ItemsModelInfo.from({ f_base_id: row?.f_itemBase, $_quantity: 1, f_infoDict });
    }
  }
}
