import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import type { CardTupoOtherCntCVO } from '../cards/growthTables';
import { CardLabel } from '../cards/tables';

// These functions check whether a hero of the player can grow. If not, and `show` is true, a message tells him why.
// If he lacks the heroes that a star-up costs, there is no message.

function refuse(show: boolean, key: string, ...values: unknown[]): false {
  if (show) FloatMsg.f_show(word(key, ...values));
  return false;
}

export function canLevUp(hero: ItemsModelInfo, card: CardConfigCVO, show: boolean): boolean {
  const table = GameManager.cvo.f_getCardLev();
  const { f_level: level, f_phase: phase } = hero;
  if (level >= card.$_levMax) return refuse(show, 'heroIV5');
  if (level >= (table.f_getMaxLev(card.$_levType, phase) ?? 0)) return refuse(show, 'heroIV6');
  const next = table.f_getCVO(level + 1, card.$_levType);
  if (next && hero.f_getStar() < next.$_star) return refuse(show, 'heroIV233', next.$_star);
  if (next && phase < next.$_phase) return refuse(show, 'heroIV233', next.$_phase);
  const now = table.f_getCVO(level, card.$_levType);
  return !!now && now.f_getExpLoss().f_isEnough(show) && now.f_getCoinLoss().f_isEnough(show);
}

export function canPhase(hero: ItemsModelInfo, card: CardConfigCVO, show: boolean): boolean {
  const { cvo } = GameManager;
  const { f_phase: phase } = hero;
  const now = cvo.f_getCardPhase().f_getCVO(phase, card.$_levType);
  const next = cvo.f_getCardPhase().f_getCVO(phase + 1, card.$_levType);
  if (phase >= cvo.f_getCardLev().f_getMaxPhase(card, phase) || !now || !next) return refuse(show, 'heroIV236');
  if (hero.f_getStar() < next.$_star) {
    if (!show || !showMainRoleItem(hero, card)) refuse(show, 'heroIV235', next.$_star);
    return false;
  }
  if (hero.f_level < now.$_needLev) return refuse(show, 'heroIV225', now.$_needLev);
  return GainLossVO.f_isAllEnough(now.$_lossList, show);
}
/**
 * Called if a hero has too few stars for the next phase. If the hero is a main role who cannot gain more stars, the tip
 * of an item from the tables opens in place of a message. Returns whether the tip has been opened.
 */
function showMainRoleItem(hero: ItemsModelInfo, card: CardConfigCVO): boolean {
  const { cvo } = GameManager;
  if (!card.f_isMainRole || hero.f_getStar() < cvo.f_getCardTupo().f_getMaxLev(card.$_tupoType)) return false;
  const item = cvo.f_getItem().f_getCvo(cvo.f_getCardLabel().f_getCVO(CardLabel.MAIN_ROLE_ITEM)?.f_getNumber() ?? 0);
  if (item) controls.$_items.f_showItemTips(item);
  return !!item;
}

/** `findCopies` returns the ids of the copies of the hero that a star-up would use. */
export function canTupo(
  hero: ItemsModelInfo,
  card: CardConfigCVO,
  show: boolean,
  findCopies: (count: number, tupo: number) => number[],
): boolean {
  const star = hero.f_getStar();
  const step = GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, star);
  if (star >= card.$_tupoMax || !step) return refuse(show, 'heroIV16');
  if (hero.f_level < step.$_needLev) return refuse(show, 'heroIV225', step.$_needLev);
  if (!GainLossVO.f_isAllEnough(step.f_getLoss1(), show) || !step.f_loss2.f_isEnough(show)) return false;
  const copies = findCopies(step.$_selfCnt, step.$_needStar);
  if (copies.length < step.$_selfCnt) return false;
  const others = step.f_getOtherCntList(card.f_starLossItem);
  return countAvailable(others, hero.id, copies) === countRequired(others);
}

/** Returns how many other heroes a star-up costs. */
export const countRequired = (requirements: readonly CardTupoOtherCntCVO[]): number =>
  requirements.reduce((sum, { $_count }) => sum + $_count, 0);

/**
 * Returns how many of the required heroes the player has. Each hero counts for the first requirement that accepts it
 * and still lacks heroes. The hero `self` and its `copies` do not count.
 */
export function countAvailable(
  requirements: readonly CardTupoOtherCntCVO[],
  self: number,
  copies: readonly number[],
): number {
  const missing = new Map(requirements.map((requirement) => [requirement, requirement.$_count]));
  const required = countRequired(requirements);
  let totalMissing = required;
  const store = models.f_getItems().f_getHeroStore();
  for (const id of store.f_heroIdList) {
    if (!totalMissing) break;
    const hero = store.f_getItemById(id);
    if (!hero || id === self || copies.includes(id) || !hero.f_isCanLoss()) continue;
    const found = requirements.find((requirement) => missing.get(requirement) && fits(hero, requirement));
    if (!found) continue;
    missing.set(found, (missing.get(found) as number) - 1);
    totalMissing--;
  }
  return required - totalMissing;
}
const fits = (hero: ItemsModelInfo, { $_star, $_camp, $_itemBase }: CardTupoOtherCntCVO) =>
  hero.f_getStar() === $_star &&
  (!$_camp || hero.f_heroCVO?.$_camp === $_camp) &&
  (!$_itemBase || hero.f_base_id === $_itemBase);

/** Returns whether the player has met an unlock rule. */
export const isOpen = (rule: number): boolean => OpenCVO.f_isOpenOne(rule);
