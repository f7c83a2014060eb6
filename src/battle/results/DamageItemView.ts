import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { JingLingConst } from '../../core/upcoming';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { type DamageRecord, drawDone } from './doneBars';
import { zhandou4ItemSkin } from './skins';

/** What one of the player's heroes has done. */
export class DamageItemView extends skinned(ScrollerItem2, zhandou4ItemSkin) {
  declare $_data: DamageRecord | null;

  override f_dataChange(data: DamageRecord): void {
    this.$_data = data;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_clearData(): void {
    this.$_data = null;
  }
  override f_draw(): void {
    super.f_draw();
    if (!this.$_data || !this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    this.$__icon.item = itemOf(this.$_data.$_cvoId);
    drawDone(this, this.$_data);
  }
}

/** The player's own hero with his star; for a card that he does not have, its item. */
function itemOf(card: number): ItemEntry | null {
  if (card === JingLingConst.$_JINGLING_MY_CARD_ID) {
    return models.find('f_getJingLing')?.f_myOnBattleCardCVO?.f_itemCvo ?? null;
  }
  const heroes = GameManager.$_model.f_getItems().f_getHeroStore().f_getBattleList();
  const own = heroes.find((hero) => hero?.f_heroCVO?.id === card);
  return own ?? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card, false)?.f_itemCvo ?? null;
}
