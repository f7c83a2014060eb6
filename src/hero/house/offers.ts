import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { isHeroType } from '../cards/CardType';
import { heroStore } from '../lineup/heroStore';
import { HeroHouseConst } from './HeroHouseConst';

// Contents of the lists in the hero house. Camp 0 stands for all camps.

/** Heroes with more stars cannot be exchanged, because an exchange cannot transfer the growth beyond ten stars. */
const MAX_EXCHANGE_STAR = 10;
/** Cards of a lower quality grade are only listed if the player has such a hero who still has his initial stars. */
const ALWAYS_LISTED_QUALITY = 5;

const heroes = (): ItemsModelInfo[] => heroStore().f_heroIdList.flatMap((id) => heroStore().f_getItemById(id) ?? []);
const belongsTo = (camp: number, card: CardConfigCVO | undefined) => !camp || card?.$_camp === camp;
/** Compares two heroes for sorting: heroes that the player can spend come first. */
const spareFirst = (a: ItemsModelInfo, b: ItemsModelInfo) => Number(b.f_isCanLoss()) - Number(a.f_isCanLoss());

/** Returns whether the player can add a star to heroes of this card on the compose tab. */
export const canCompose = (card: CardConfigCVO): boolean =>
  !card.f_isMainRole &&
  isHeroType(card.$_type) &&
  card.$_canTupo === 1 &&
  !!GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, card.$_levType);

/** Returns the cards on the compose tab. */
export function cardsToCompose(): CardConfigCVO[] {
  const cards = GameManager.cvo.f_getCardConfigDicCVO();
  return cards
    .f_getHeroIDs()
    .flatMap((id) => cards.f_getCVO(id) ?? [])
    .filter((card) => {
      const quality = canCompose(card) && card.f_itemCvo?.f_quality;
      if (!quality) return false;
      const copies = quality < ALWAYS_LISTED_QUALITY ? heroStore().f_getInfoListByBase(card.f_itemBase, true) : [];
      // In these lower grades, the grade equals the initial number of stars.
      return quality >= ALWAYS_LISTED_QUALITY || copies.some((copy) => copy.f_getStar() === quality);
    });
}

/** Returns the heroes that can be exchanged. */
export const heroesToExchange = (camp: number): ItemsModelInfo[] =>
  heroes()
    .filter((hero) => {
      const star = hero.f_getStar();
      const card = hero.f_heroCVO;
      const hasRightStar = star >= HeroHouseConst.$_MIN_EXCHANGE_STAR && star <= MAX_EXCHANGE_STAR;
      return hasRightStar && !card?.f_isMainRole && belongsTo(camp, card);
    })
    .sort((a, b) => spareFirst(a, b) || a.f_getStar() - b.f_getStar());

/** Returns the heroes that can be decomposed. */
export const heroesToDecompose = (camp: number): ItemsModelInfo[] =>
  heroes()
    .filter((hero) => hero.f_isCanSmelt && belongsTo(camp, hero.f_heroCVO))
    .sort(
      (a, b) =>
        spareFirst(a, b) || a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality || a.f_base_id - b.f_base_id,
    );

/**
 * An exchange turns `hero` into another hero of the same camp, and costs copies of that other hero. Returns all heroes
 * that the player can spend as such copies. For cards with a special price for `hero`, sets the required number of
 * copies in `counts`, by card id.
 */
export function copiesForExchange(hero: ItemsModelInfo | undefined, counts: Map<number, number>): ItemsModelInfo[] {
  counts.clear();
  const card = hero?.f_heroCVO;
  if (!hero || !card) return [];
  const { cvo } = GameManager;
  const star = hero.f_getStar();
  const row = cvo.f_getCardExchangeMa().f_getInfo(star);
  if (!row) {
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `不能置换 star=${star}`);
    return [];
  }
  const reachableFromAll = new Set(cvo.f_getCardExchange().f_getNoLimitInfo());
  const reachableFromCard = new Map(
    cvo
      .f_getCardExchange()
      .f_getLimitIndexInfo(card.id)
      .map((target) => [target.$_targetBaseId, target]),
  );
  return heroes().filter((copy) => {
    const newCard = copy.f_heroCVO;
    if (!newCard || copy === hero || newCard.$_camp !== card.$_camp || !copy.f_isCanLoss()) return false;
    const target = reachableFromCard.get(newCard.id);
    if (target?.f_getTargetMaId(star) === newCard.id && target.f_getTargetMaStar(star) === copy.f_getStar()) {
      counts.set(newCard.id, target.f_getTargetMaNum(star));
      return true;
    }
    if (!reachableFromAll.has(newCard.id) || newCard === card) return false;
    return copy.f_getStar() === row.$_maStar && newCard.$_tupoMax >= star;
  });
}
