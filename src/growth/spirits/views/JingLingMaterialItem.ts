import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsCVO } from '../../../items/stores/tables';
import { JingLingMaterialItemSkin } from '../skins';

/**
 * A treasure whose auction needs enough participants: item, count, present and required participants, 1 if there are
 * enough.
 */
export type Treasure = readonly [item: ItemsCVO, count: number, present: number, needed: number, isReached: number];

/** A cost in a list. Also used for such a treasure. */
export class JingLingMaterialItem extends skinned(ScrollerItem2<GainLossVO | Treasure>, JingLingMaterialItemSkin) {
  override f_drawData(entry: GainLossVO | Treasure): void {
    if (entry instanceof GainLossVO) {
      this.$_iconBack.cost = entry;
      this.$_nameTxt.text = entry.f_name;
      this.$_gainEff.effect = '';
      return;
    }
    const [item, count, present, needed, isReached] = entry;
    this.$_iconBack.item = [item.id, count];
    this.$_nameTxt.html = needed ? word('paimaiIV33', present, needed) : '';
    const light = isReached ? GameManager.cvo.f_getPaimai().f_bossItemEff() : '';
    this.$_gainEff.effect = light;
  }
}
