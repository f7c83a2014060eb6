import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ItemsConst } from '../stores/ItemsConst';
import { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { ItemsCVO } from '../stores/tables';
import { Diamond } from './Diamond';

const MARGIN = 10;

/** An item, its count (1 if missing) and the name of the player who owns it. */
export type ItemList = readonly [item: ItemsCVO | number, count?: number, roleName?: string];

/** The icon of a reward. `f_setData` accepts all kinds of entries that lists of rewards contain. */
export class ItemDiamond2 extends Diamond {
  override f_initLayer(): void {
    super.f_initLayer();
    this.$_offsetX = MARGIN;
    this.$_offsetY = MARGIN;
  }
  override f_start(): void {
    super.f_start();
    this.applyDefaults();
  }
  private applyDefaults(): void {
    const { f_isBattle, $_curType } = models.f_getBattle();
    this.f_isShowTip = !(f_isBattle && $_curType === SceneType.$_NSHILIAN);
    this.f_setCount(1, null, 2);
    this.f_hideQh = true;
    this.f_hideJl = true;
  }

  override f_setData(entry: unknown): void {
    // Lists reuse their icons, so remove the settings of the previous entry.
    this.f_clear();
    this.applyDefaults();
    if (entry instanceof GainLossVO) {
      this.cvo = entry.$_baseId;
      this.f_count = entry.num;
    } else if (entry instanceof ItemsModelInfo) {
      this.f_info = entry;
      this.$_roleName = entry.$_playerName;
    } else if (Array.isArray(entry)) this.showList(entry as unknown as ItemList);
    else this.cvo = entry as ItemsCVO | number;
  }
  private showList([item, count = 1, roleName = '']: ItemList): void {
    const row = item instanceof ItemsCVO ? item : GameManager.cvo.f_getItem().f_getCvo(item);
    const spirits = models.f_getJingLing();
    if (row?.$_group === ItemsConst.$_GROUP_JINGLING && spirits) {
      const spirit = spirits.f_getInfoByItemId(row.id);
      if (count > 1) spirit.num = count;
      this.f_jingLing = spirit;
      return;
    }
    this.cvo = row;
    this.f_count = count;
    this.$_roleName = roleName;
  }
  override f_clearData(): void {}
}
