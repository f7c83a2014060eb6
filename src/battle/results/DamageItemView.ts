import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { JingLingConst } from '../../growth/spirits/JingLingConst';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { zhandou4ItemSkin } from './skins';
import { type DamageRecord, drawStatistics } from './statisticsBars';

/** Card ids of the player's spirit in a battle: the first if the player attacks, the second if he defends. */
const SPIRIT_CARDS: readonly number[] = [JingLingConst.$_JINGLING_MY_CARD_ID, JingLingConst.$_JINGLING_OTHER_CARD_ID];

/** Statistics of one of the player's heroes. */
export class DamageItemView extends skinned(ScrollerItem2<DamageRecord>, zhandou4ItemSkin) {
  override f_drawData(record: DamageRecord): void {
    this.$__icon.item = itemOf(record.$_cvoId);
    drawStatistics(this, record);
  }
}

/**
 * Returns the item that the icon shows: the hero of the line-up with this card, so that the icon has his stars. If
 * there is no such hero, returns the item of the card.
 */
function itemOf(card: number): ItemEntry | null {
  if (SPIRIT_CARDS.includes(card)) {
    const spirits = models.f_getJingLing();
    return spirits.f_getJingLingInfoByPos(spirits.$_onBattlePos)?.cvo?.f_getItemCVO() ?? null;
  }
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  const inLineUp = heroes.find((hero) => hero?.f_heroCVO?.id === card);
  return inLineUp ?? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card, false)?.f_itemCvo ?? null;
}
