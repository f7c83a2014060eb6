import { EqmLabel } from '../../../src/hero/equipment/EqmConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { card, qualities } from '../../content/cast';
import { findGood } from '../../content/goods';
import { heroItem, treasureSkillItem } from '../../content/ids';
import { isSpirit, spentOnSpirit } from '../../growth/spirits/growth';
import { levels, phases, stars, starTypeOf } from '../../hero/cards/growth';
import { labelOf, losses, pairOf } from '../../hero/equipment/tables';
import { kindOf } from '../stores/kinds';
import { extraOf, type Thing } from '../stores/things';

const { $_EXATTR_LEV, $_EXATTR_TUPO, $_EXATTR_PHASE, $_EXATTR_REFINE, $_GROUP_HERO } = ItemsConst;
const { $_EXATTR_BAOWU_SKILL_DRESS, $_EXATTR_BAOWU_SKILL_OPEN } = ItemsConst;
const upTo = (last: number, first = 0) => Array.from({ length: Math.max(0, last - first) }, (_, i) => first + i);

const baseStar = (thing: Thing): number => qualities[card(kindOf(thing.item).object).quality].star;
export const starOf = (thing: Thing): number => baseStar(thing) + extraOf(thing, $_EXATTR_TUPO);

/**
 * Returns all costs spent on upgrading a hero or piece of equipment. For heroes, the costs of stars are included only
 * with `withStars`.
 */
export function spentOn(thing: Thing, withStars = false): string[] {
  const costsOf = isSpirit(thing) ? spentOnSpirit : pieceCosts;
  const costs = kindOf(thing.item).group === $_GROUP_HERO ? heroCosts(thing, withStars) : costsOf(thing);
  return costs.flatMap((cost) => cost.split('|')).filter(Boolean);
}

function heroCosts(thing: Thing, withStars: boolean): string[] {
  const star = baseStar(thing);
  const ofLevels = upTo(extraOf(thing, $_EXATTR_LEV), 1).map((lev) => {
    const row = levels.rows.find((one) => one.lev === lev && one.$_levType === star);
    return row ? `hero_exp,${row.exp}|coin,${row.$_coin}` : '';
  });
  const ofPhases = upTo(extraOf(thing, $_EXATTR_PHASE)).map((phase) => {
    const row = phases.rows.find((one) => one.$_phaseLev === phase && one.$_levType === star);
    return row ? `${row.$_lossItem}|${row.$_lossCoin}` : '';
  });
  return [...ofLevels, ...ofPhases, ...(withStars ? starCosts(thing) : [])];
}
/** Returns the heroes that were used up for the stars. Where any hero could be used, returns ones of quality A. */
function starCosts(thing: Thing): string[] {
  const hero = card(kindOf(thing.item).object);
  const camp = hero.camp < 4 ? hero.camp : 1;
  return upTo(starOf(thing), baseStar(thing)).map((star) => {
    const row = stars.rows.find((one) => one.lev === star && one.$_tupoType === starTypeOf(hero));
    if (!row) return '';
    const others = row.$_otherCnts.split('|').filter(Boolean);
    const copies = others.reduce((sum, other) => {
      const [ofStar, count] = other.split(',').map(Number);
      return sum + count * 2 ** (ofStar - 4);
    }, 0);
    const heroes = [`item,${thing.item},${row.$_selfCnt}`, copies ? `item,${heroItem(100 * camp + 4)},${copies}` : ''];
    return [row.$_selfCnt ? heroes[0] : '', heroes[1], row.$_loss1Str, row.$_loss2Str].filter(Boolean).join('|');
  });
}

function pieceCosts(thing: Thing): string[] {
  const { item } = thing;
  const isTreasure = ItemsConst.f_isBaowu(kindOf(item).type);
  const cost = `$_cost${findGood(item)?.quality ?? 0}` as '$_cost2';
  // Row n contains the price of the step from level n to the next.
  const strengthening = (isTreasure ? losses.bwQh : losses.eqmQh).rows.slice(0, extraOf(thing, $_EXATTR_LEV));
  const refine = extraOf(thing, $_EXATTR_REFINE);
  const refining = (isTreasure ? losses.bwJl : losses.eqmJl).rows.slice(0, refine);
  const copies = isTreasure ? losses.bwJl.rows.slice(0, refine).reduce((sum, row) => sum + row.$_selfCnt, 0) : 0;
  const costs = [...strengthening, ...refining].map((row) => row[cost] ?? '');
  return [...costs, copies ? `item,${item},${copies}` : '', ...socketCosts(thing)];
}
/** Returns the skills in the sockets of a treasure and the price of unlocking the sockets. */
function socketCosts({ extras }: Thing): string[] {
  return extras.flatMap(({ $_type, $_value }) => {
    if ($_type === $_EXATTR_BAOWU_SKILL_DRESS && $_value) return `item,${treasureSkillItem($_value)},1`;
    if ($_type !== $_EXATTR_BAOWU_SKILL_OPEN) return [];
    const prices = upTo($_value + 1, 1).map((socket) => pairOf(EqmLabel.OPEN_COUNTS, socket));
    const count = prices.reduce((sum, price) => sum + price, 0);
    return count ? `item,${labelOf(EqmLabel.OPEN_ITEM)},${count}` : [];
  });
}
