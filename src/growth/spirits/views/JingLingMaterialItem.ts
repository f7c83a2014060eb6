import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { ItemsCVO } from '../../../items/stores/tables';
import { JingLingMaterialItemSkin } from '../skins';

/**
 * An item that the guild auctions if enough members fight the guild boss. `participants` is the number of members who
 * have fought him, `needed` the required number, if there is one. `isReached` is 1 if there are enough, otherwise 0.
 */
export type BossTreasure = readonly [
  item: ItemsCVO,
  count: number,
  participants: number,
  needed: number | undefined,
  isReached: number,
];

/** A cost in a list of upgrade costs. The guild boss uses the same cell for auctioned items. */
export class JingLingMaterialItem extends skinned(ScrollerItem2<GainLossVO | BossTreasure>, JingLingMaterialItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(() => this.$_data && this.f_drawData(this.$_data));
  }
  override f_drawData(entry: GainLossVO | BossTreasure): void {
    const isCost = entry instanceof GainLossVO;
    // The amount of a cost is shown below the icon instead.
    this.$_iconBack.minCount = isCost ? 2 : 0;
    if (isCost) {
      this.$_iconBack.item = entry.$_baseId;
      this.$_nameTxt.html = GainLossVO.f_getLossLabelTxt(entry, GameColor.$_DEF);
      this.$_gainEff.effect = '';
      return;
    }
    const [item, count, participants, needed, isReached] = entry;
    this.$_iconBack.item = [item.id, count];
    this.$_nameTxt.html = needed === undefined ? '' : word('paimaiIV33', participants, needed);
    this.$_gainEff.effect = isReached ? GameManager.cvo.f_getPaimai().f_bossItemEff() : '';
  }
}
