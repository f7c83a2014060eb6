import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { TowerShowItemSkin, TowerShowViewSkin } from '../skins';
import type { DungeonTowerCVO } from '../tables';

const isClaimed = ({ id }: DungeonTowerCVO) => id <= models.f_getDungeon().f_towerAwardId;

/** Lists all special rewards. The claimed ones are at the end. */
export class TowerShowView extends skinned(ScreenView, TowerShowViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const table = GameManager.cvo.f_getDungeonTower();
    const floors = table.$_specIds.flatMap((id) => table.f_getCVO(id) ?? []);
    this.$_banner.url = GameManager.$_path.f_getTowerPath('banner', 'jpg');
    const list = rowsIn(this.$_scroller, TowerShowItem);
    list.show([...floors.filter((row) => !isClaimed(row)), ...floors.filter(isClaimed)]);
    this.button(this.close, this.$_close);
  }
}

/** A floor with its special reward. */
class TowerShowItem extends skinned(ScrollerItem2<DungeonTowerCVO>, TowerShowItemSkin) {
  override f_drawData(row: DungeonTowerCVO): void {
    this.$_name.text = word('dungeonIV67', row.id);
    this.$_gains.items = row.$_specAward;
    this.$_gains.effects = row.$_gain_eff;
    this.$_claimed.visible = isClaimed(row);
    this.$_claim.visible = !isClaimed(row);
    this.$_count.text = isClaimed(row) ? '(1/1)' : '(0/1)';
  }
}
