import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { CardTupoCVO, CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroTupoCMD } from '../../lineup/messages';

/** The player has to confirm that he wants to spend heroes above this quality. */
const CONFIRM_ABOVE = 'SSR';

export const lastStarOf = (card: CardConfigCVO): number =>
  Math.min(GameManager.cvo.f_getCardTupo().f_getMaxLev(card.$_tupoType), card.$_tupoMax);

/** Returns the heroes that a star costs: copies of the hero, and others that the player selects. */
export function heroCostsOf(step: CardTupoCVO, card: CardConfigCVO): (GainLossVO | CardTupoOtherCntCVO)[] {
  const copies = step.f_getSelfLoss(card.f_itemBase);
  return [...(copies ? [copies] : []), ...step.f_getOtherCntList(card.f_starLossItem)];
}
/** Returns what a star costs besides money: heroes and items. */
export const costsOf = (step: CardTupoCVO, card: CardConfigCVO): (GainLossVO | CardTupoOtherCntCVO)[] => [
  ...heroCostsOf(step, card),
  ...step.f_getLoss1(),
];

/**
 * Checks whether the player has everything for the next star and has selected the heroes. If so, calls `send`. If
 * valuable heroes are selected, it asks the player first. If something is missing, it tells the player. Returns false if
 * he still has to select heroes. Does nothing while the client waits for the response to a previous star-up.
 *
 * @param copyTupo Only copies of the hero with exactly this number of star-ups can be spent.
 */
export function checkStarUp(hero: ItemsModelInfo, step: CardTupoCVO, copyTupo: number, send: () => void): boolean {
  const card = hero.f_heroCVO;
  if (!card || isPending(HeroTupoCMD)) return true;
  const team = models.f_hero;
  const copyCost = step.f_getSelfLoss(card.f_itemBase);
  const selected = new Set(team.$_tupoSelectList.map(({ id }) => id));
  const copies = team.f_getSelfLossIdList(card.f_itemBase, -1, hero.id, copyTupo).filter((id) => !selected.has(id));
  if (copyCost && copies.length < step.$_selfCnt) {
    copyCost.f_showItemTips(false);
    return true;
  }
  if (!GainLossVO.f_isAllEnough([...step.f_getLoss1(), step.f_loss2], true)) return true;
  const isSelectionComplete = step
    .f_getOtherCntList(card.f_starLossItem)
    .every((need) => team.f_getTupoSelectCnt(need.$_itemBase, need.$_star, need.$_index) === need.$_count);
  if (!isSelectionComplete) {
    FloatMsg.f_show(word('heroIV17'));
    return false;
  }
  const quality = GameManager.cvo.f_getCardQuality();
  if (
    team.$_tupoSelectList.some(({ f_heroCVO }) => f_heroCVO && quality.f_isBest(CONFIRM_ABOVE, f_heroCVO.$_quality))
  ) {
    ask(word('heroHouseIV2'), send);
  } else send();
  return true;
}

/**
 * Asks the server for a star for this hero, and pays with the selected heroes. `operation` tells the server on which
 * screen the player does this: 0 for the hero screen, 1 for the hero house (`hero/house`).
 */
export function requestStarUp(hero: ItemsModelInfo, operation = 0): void {
  // Another star may have been requested while the confirmation was open.
  if (isPending(HeroTupoCMD)) return;
  const team = models.f_hero;
  const ids = (forCertainCard: boolean) =>
    team.$_tupoSelectList
      .filter(({ $_tempStarItemBase }) => $_tempStarItemBase > 0 === forCertainCard)
      .map(({ id }) => id);
  const isSent = controls.$_hero.f_tupo(hero.id, operation, ids(true), ids(false));
  // The hero house deselects the heroes when they are gone. Without a connection, the player can try again.
  if (isSent && operation === 0) team.f_clearTupoSelected();
}
