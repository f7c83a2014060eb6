import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { isHeroType } from '../cards/CardType';
import { heroStore } from '../lineup/heroStore';
import { HeroHouseConst } from './HeroHouseConst';

// Contents of the lists in the hero house. Camp 0 stands for all camps.

/** Growth beyond this star works differently and cannot be transferred by an exchange. */
const LAST_STAR = 10;
/** From this quality grade on, a card is listed even if the player has no copy. */
const ALWAYS_LISTED_QUALITY = 5;

const heroes = (): ItemsModelInfo[] => heroStore().f_heroIdList.flatMap((id) => heroStore().f_getItemById(id) ?? []);
const isOf = (camp: number, card: CardConfigCVO | undefined) => !camp || card?.$_camp === camp;
const spareFirst = (a: ItemsModelInfo, b: ItemsModelInfo) => Number(b.f_isCanLoss()) - Number(a.f_isCanLoss());

/** Whether the house can compose the card, which means giving a hero its first star-up. */
export const canCompose = (card: CardConfigCVO): boolean =>
  !card.f_isMainRole &&
  isHeroType(card.$_type) &&
  card.$_canTupo === 1 &&
  !!GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, card.$_levType);

export function cardsToCompose(): CardConfigCVO[] {
  const cards = GameManager.cvo.f_getCardConfigDicCVO();
  return cards
    .f_getHeroIDs()
    .flatMap((id) => cards.f_getCVO(id) ?? [])
    .filter((card) => {
      const quality = canCompose(card) && card.f_itemCvo?.f_quality;
      if (!quality) return false;
      const copies = quality < ALWAYS_LISTED_QUALITY ? heroStore().f_getInfoListByBase(card.f_itemBase, true) : [];
      return quality >= ALWAYS_LISTED_QUALITY || copies.some((copy) => copy.f_getStar() === quality);
    });
}

export const heroesToExchange = (camp: number): ItemsModelInfo[] =>
  heroes()
    .filter((hero) => {
      const star = hero.f_getStar();
      const card = hero.f_heroCVO;
      return star >= HeroHouseConst.$_MIN_EXCHANGE_STAR && star <= LAST_STAR && !card?.f_isMainRole && isOf(camp, card);
    })
    .sort((a, b) => spareFirst(a, b) || a.f_getStar() - b.f_getStar());

export const heroesToDecompose = (camp: number): ItemsModelInfo[] =>
  heroes()
    .filter((hero) => hero.f_isCanSmelt && isOf(camp, hero.f_heroCVO))
    .sort(
      (a, b) =>
        spareFirst(a, b) || a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality || a.f_base_id - b.f_base_id,
    );

/**
 * Returns the heroes that can be material for exchanging `hero` into their card, all from the same camp. Some cards
 * accept only certain heroes; `counts` receives the number of material heroes for these cards.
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
  const free = new Set(cvo.f_getCardExchange().f_getNoLimitInfo());
  const own = new Map(
    cvo
      .f_getCardExchange()
      .f_getLimitIndexInfo(card.id)
      .map((target) => [target.$_targetBaseId, target]),
  );
  return heroes().filter((copy) => {
    const other = copy.f_heroCVO;
    if (!other || copy === hero || other.$_camp !== card.$_camp || !copy.f_isCanLoss()) return false;
    const target = own.get(other.id);
    if (target?.f_getTargetMaId(star) === other.id && target.f_getTargetMaStar(star) === copy.f_getStar()) {
      counts.set(other.id, target.f_getTargetMaNum(star));
      return true;
    }
    return free.has(other.id) && copy.f_getStar() === row.$_maStar && other !== card && other.$_tupoMax >= star;
  });
}
