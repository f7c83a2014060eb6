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
/** Returns the integers from `first` to `end - 1`. */
const range = (end: number, first = 0) => Array.from({ length: Math.max(0, end - first) }, (_, i) => first + i);

/** Number of stars before the first star-up. */
const baseStar = (thing: Thing): number => qualities[card(kindOf(thing.item).object).quality].star;
export const starOf = (thing: Thing): number => baseStar(thing) + extraOf(thing, $_EXATTR_TUPO);

/**
 * Returns everything that the player has spent on the upgrades of a hero, a spirit or a piece of equipment. The costs
 * of a hero's star-ups are included only if `withStars` is true.
 */
export function spentOn(thing: Thing, withStars = false): string[] {
  const costsOf = isSpirit(thing) ? spentOnSpirit : pieceCosts;
  const costs = kindOf(thing.item).group === $_GROUP_HERO ? heroCosts(thing, withStars) : costsOf(thing);
  return costs.flatMap((cost) => cost.split('|')).filter(Boolean);
}

function heroCosts(thing: Thing, withStars: boolean): string[] {
  const star = baseStar(thing);
  const ofLevels = range(extraOf(thing, $_EXATTR_LEV), 1).map((lev) => {
    const row = levels.rows.find((level) => level.lev === lev && level.$_levType === star);
    return row ? `hero_exp,${row.exp}|coin,${row.$_coin}` : '';
  });
  const ofPhases = range(extraOf(thing, $_EXATTR_PHASE)).map((phase) => {
    const row = phases.rows.find(({ $_phaseLev, $_levType }) => $_phaseLev === phase && $_levType === star);
    return row ? `${row.$_lossItem}|${row.$_lossCoin}` : '';
  });
  return [...ofLevels, ...ofPhases, ...(withStars ? starCosts(thing) : [])];
}
/**
 * Returns the costs of the star-ups. Most of these costs are heroes, but the server does not store which ones the
 * player has used. If a star-up allows any hero, the result contains heroes with four stars from the same camp.
 */
function starCosts(thing: Thing): string[] {
  const hero = card(kindOf(thing.item).object);
  const camp = hero.camp < 4 ? hero.camp : 1;
  return range(starOf(thing), baseStar(thing)).map((star) => {
    const row = stars.rows.find(({ lev, $_tupoType }) => lev === star && $_tupoType === starTypeOf(hero));
    if (!row) return '';
    const otherHeroes = row.$_otherCnts.split('|').filter(Boolean);
    // A hero with more than four stars counts as several heroes with four stars.
    const otherCount = otherHeroes.reduce((sum, heroes) => {
      const [stars, count] = heroes.split(',').map(Number);
      return sum + count * 2 ** (stars - 4);
    }, 0);
    const sameHeroes = row.$_selfCnt ? `item,${thing.item},${row.$_selfCnt}` : '';
    const anyHeroes = otherCount ? `item,${heroItem(100 * camp + 4)},${otherCount}` : '';
    return [sameHeroes, anyHeroes, row.$_loss1Str, row.$_loss2Str].filter(Boolean).join('|');
  });
}

/** Returns the costs of strengthening and refining a piece, and of its sockets. */
function pieceCosts(thing: Thing): string[] {
  const { item } = thing;
  const isTreasure = ItemsConst.f_isBaowu(kindOf(item).type);
  /** The column with the costs for this quality. */
  const column = `$_cost${findGood(item)?.quality ?? 0}` as '$_cost2';
  // Row n contains the costs of the step from level n to level n + 1.
  const strengthening = (isTreasure ? losses.bwQh : losses.eqmQh).rows.slice(0, extraOf(thing, $_EXATTR_LEV));
  const refine = extraOf(thing, $_EXATTR_REFINE);
  const refining = (isTreasure ? losses.bwJl : losses.eqmJl).rows.slice(0, refine);
  const copies = isTreasure ? losses.bwJl.rows.slice(0, refine).reduce((sum, row) => sum + row.$_selfCnt, 0) : 0;
  const costs = [...strengthening, ...refining].map((row) => row[column] ?? '');
  return [...costs, copies ? `item,${item},${copies}` : '', ...socketCosts(thing)];
}
/** Returns the skills in the sockets of a treasure and what the player has paid for unlocking the sockets. */
function socketCosts({ extras }: Thing): string[] {
  return extras.flatMap(({ $_type, $_value }) => {
    if ($_type === $_EXATTR_BAOWU_SKILL_DRESS && $_value) return `item,${treasureSkillItem($_value)},1`;
    if ($_type !== $_EXATTR_BAOWU_SKILL_OPEN) return [];
    const prices = range($_value + 1, 1).map((socket) => pairOf(EqmLabel.OPEN_COUNTS, socket));
    const count = prices.reduce((sum, price) => sum + price, 0);
    return count ? `item,${labelOf(EqmLabel.OPEN_ITEM)},${count}` : [];
  });
}
