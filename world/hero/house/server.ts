import { HeroExchangeCMD } from '../../../src/hero/lineup/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { card, Place, qualities } from '../../content/cast';
import { opensAt } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { Refusal } from '../../core/errorCodes';
import { reward, spend } from '../../core/values';
import { spentOn, starOf } from '../../items/recycle/growth';
import { changeItem, findItem, giveItem, isSpare, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { exchangeCosts, exchanges } from '../cards/tables';
import { heroCard, isHero } from '../lineup/strength';
import { MIRROR } from './goods';

const { $_EXATTR_TUPO } = ItemsConst;
const EXCHANGE = 74;
const FIGHTERS = 5;

/** Returns the price of an exchange, or undefined if it is not allowed. */
function priceOf(role: Role, hero: Thing, target: number, copies: readonly Thing[]): string | undefined {
  const from = heroCard(hero);
  const row = exchangeCosts.rows.find(({ $_targetStar }) => $_targetStar === starOf(hero));
  if (!row || !exchanges.rows.some(({ $_targetBaseId }) => $_targetBaseId === target)) return undefined;
  const isFree = hero.pos > 0 || isSpare(role, hero);
  const isOther = from.id !== target && from.camp === card(target).camp && from.place !== Place.MAIN;
  // A card can be in the line-up only once.
  const isThere = itemsOf(role, heroItem(target)).some(({ pos }) => pos > 0 && (hero.pos > 0 || pos <= FIGHTERS));
  const fits = (copy: Thing) =>
    copy !== hero && copy.item === heroItem(target) && starOf(copy) === row.$_maStar && isSpare(role, copy);
  const isPaid = copies.length === row.$_maCount && copies.every(fits);
  return isFree && isOther && !isThere && isPaid ? row.$_loss : undefined;
}

/** Exchanges heroes for others of the same camp. The new hero keeps level, phase and star. */
export const heroHouse: Feature = (server) => {
  const { answer, onGrowTo } = server;
  // Test roles get enough mirrors for one exchange of a six-star hero.
  onGrowTo((role, level) => {
    if (level < opensAt(EXCHANGE)) return;
    giveItem(server, role, MIRROR.id, 10);
    giveItem(server, role, heroItem(107), 1);
    giveItem(server, role, heroItem(108), 1);
  });

  answer(HeroExchangeCMD, (role, { $_mainId, targetBaseId, matIds }) => {
    const asked = { $_mainId, targetBaseId, matIds, $_items: [] };
    const hero = findItem(role, $_mainId);
    const copies = [...new Set(matIds)].flatMap((id) => findItem(role, id) ?? []);
    const price = hero && isHero(hero) ? priceOf(role, hero, targetBaseId, copies) : undefined;
    if (!hero || !price) return { ...asked, $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, price)) return { ...asked, $_result: Refusal.ITEMS };
    const tupo = starOf(hero) - qualities[card(targetBaseId).quality].star;
    changeItem(server, role, hero, { item: heroItem(targetBaseId), extras: { [$_EXATTR_TUPO]: tupo } });
    // Refund what was spent on the material heroes.
    const back = copies.flatMap((copy) => spentOn(copy)).join('|');
    for (const copy of copies) changeItem(server, role, copy, { count: 0 });
    if (back) reward(server, role, back);
    const star = { $_type: $_EXATTR_TUPO, $_target: 0, $_value: tupo };
    const others = gainsOf(back).flatMap(({ good, count }) =>
      good ? [{ f_base_id: good.id, $_quantity: count, f_infoDict: [] }] : [],
    );
    const itself = { f_base_id: hero.item, $_quantity: 1, f_infoDict: tupo ? [star] : [] };
    return { ...asked, $_result: 0, $_items: [itself, ...others] };
  });
};
