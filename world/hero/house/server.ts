import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { HeroExchangeCMD } from '../../../src/hero/lineup/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { card, Location, qualities } from '../../content/cast';
import { totalsOf } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { reward, spend } from '../../core/values';
import { spentOn, starOf } from '../../items/recycle/growth';
import { changeItem, findItem, giveItem, isSpare, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { exchangeCosts, exchanges } from '../cards/tables';
import { heroCard, isHero } from '../lineup/strength';
import { MIRROR } from './goods';

const { $_EXATTR_TUPO } = ItemsConst;
const LAST_BATTLE_POSITION = 5;

/**
 * Returns the price of turning `hero` into a hero of the card `target`, or undefined if this is not allowed. The player
 * also gives up `copies`: heroes of the card `target`.
 */
function priceOf(role: Role, hero: Thing, target: number, copies: readonly Thing[]): string | undefined {
  const from = heroCard(hero);
  const row = exchangeCosts.rows.find(({ $_targetStar }) => $_targetStar === starOf(hero));
  if (!row || !exchanges.rows.some(({ $_targetBaseId }) => $_targetBaseId === target)) return undefined;
  const isAvailable = hero.pos > 0 || isSpare(role, hero);
  const isAllowedTarget = from.id !== target && from.camp === card(target).camp && from.location !== Location.MAIN;
  // A hero cannot turn into a card that is already in the line-up. If an assistant has the card, only a hero without a
  // position can turn into it.
  const isTargetInUse = itemsOf(role, heroItem(target)).some(
    ({ pos }) => pos > 0 && (hero.pos > 0 || pos <= LAST_BATTLE_POSITION),
  );
  const isMaterial = (copy: Thing) =>
    copy !== hero && copy.item === heroItem(target) && starOf(copy) === row.$_maStar && isSpare(role, copy);
  const hasMaterial = copies.length === row.$_maCount && copies.every(isMaterial);
  return isAvailable && isAllowedTarget && !isTargetInUse && hasMaterial ? row.$_loss : undefined;
}

/** Exchanges heroes for others of the same camp. The new hero keeps level, phase and star. */
export const heroHouse: Feature = (server) => {
  const { answer, onGrowTo } = server;
  // Give test roles what two exchanges of six-star heroes cost: ten mirrors, and a copy of each new hero.
  onGrowTo((role) => {
    if (!isOpen(server, role, OpenCVO.$_HERO_EXCHANGE)) return;
    giveItem(server, role, MIRROR.id, 10);
    giveItem(server, role, heroItem(107), 1);
    giveItem(server, role, heroItem(108), 1);
  });

  answer(HeroExchangeCMD, (role, { $_mainId, targetBaseId, matIds }) => {
    const request = { $_mainId, targetBaseId, matIds, $_items: [] };
    const hero = findItem(role, $_mainId);
    const copies = [...new Set(matIds)].flatMap((id) => findItem(role, id) ?? []);
    const price = hero && isHero(hero) ? priceOf(role, hero, targetBaseId, copies) : undefined;
    if (!hero || !price) return { ...request, $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, price)) return { ...request, $_result: Refusal.ITEMS };
    const tupo = starOf(hero) - qualities[card(targetBaseId).quality].star;
    changeItem(server, role, hero, { item: heroItem(targetBaseId), extras: { [$_EXATTR_TUPO]: tupo } });
    // Refund what was spent on the material heroes.
    const refund = copies.flatMap((copy) => spentOn(copy)).join('|');
    for (const copy of copies) changeItem(server, role, copy, { count: 0 });
    if (refund) reward(server, role, refund);
    const star = { $_type: $_EXATTR_TUPO, $_target: 0, $_value: tupo };
    const refundedItems = Array.from(totalsOf(refund), ([f_base_id, $_quantity]) => ({
      f_base_id,
      $_quantity,
      f_infoDict: [],
    }));
    const newHero = { f_base_id: hero.item, $_quantity: 1, f_infoDict: tupo ? [star] : [] };
    return { ...request, $_result: 0, $_items: [newHero, ...refundedItems] };
  });
};
