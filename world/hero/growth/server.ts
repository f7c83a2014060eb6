import { HeroLockCMD, HeroPhaseCMD, HeroTupoCMD, HeroUpLevCMD } from '../../../src/hero/lineup/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ItemGainsGxhdCMD } from '../../../src/items/stores/messages';
import { Location, qualities } from '../../content/cast';
import type { Collector } from '../../core/collector';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { reward, spend } from '../../core/values';
import { spentOn, starOf } from '../../items/recycle/growth';
import { changeItem, extraOf, findItem, isSpare, itemsOf, type Thing } from '../../items/stores/things';
import type { AnswerOf, Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { stars as goalStars } from '../../tasks/goals/tables';
import { levels, phases, stars, starTypeOf } from '../cards/growth';
import { fightersOf, heroCard, isHero } from '../lineup/strength';
import { awakening, type Progress } from './awakening';

const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_TUPO } = ItemsConst;
/** Value of `$_operType` in `HeroTupoCMD` if the player composes the hero in the hero house. */
const COMPOSING = 1;
/** Maximum number of levels that a hero gains with one request. */
const MAX_LEVELS_PER_REQUEST = 5;

declare module '../../server/World' {
  interface Role {
    growth: {
      /** Ids of the locked heroes, which cannot be spent. */
      locked: number[];
      /** Awakening by battle position. */
      awakening: Record<number, Progress>;
    };
  }
}

/** Returns the initial star of the hero's card, by which the tables list levels and phases. */
const initialStarOf = (hero: Thing) => qualities[heroCard(hero).quality].star;
const levelOf = (hero: Thing) => Math.max(1, extraOf(hero, $_EXATTR_LEV));
const findHero = (role: Role, id: number): Thing | undefined => {
  const thing = findItem(role, id);
  return thing && isHero(thing) ? thing : undefined;
};

/** Adds up to `count` levels, as far as the hero's phase and star allow and the role can pay. Returns the response. */
function levelUp(server: GameServer, role: Role, hero: Thing, count: number): AnswerOf<typeof HeroUpLevCMD> {
  const rowOf = (lev: number) => levels.rows.find((row) => row.lev === lev && row.$_levType === initialStarOf(hero));
  const first = levelOf(hero);
  const [star, phase] = [starOf(hero), extraOf(hero, $_EXATTR_PHASE)];
  const last = Math.min(qualities[heroCard(hero).quality].lastLevel, first + Math.min(count, MAX_LEVELS_PER_REQUEST));
  let [level, exp, coin] = [first, 0, 0];
  while (level < last) {
    const [now, next] = [rowOf(level), rowOf(level + 1)];
    if (!now || !next || next.$_star > star || next.$_phase > phase) break;
    const isAffordable =
      exp + now.exp <= Number(role.values.f_heroExp) && coin + now.$_coin <= Number(role.values.f_coin);
    // If the role cannot even pay for one level, `spend` notes what is missing.
    if (level > first && !isAffordable) break;
    exp += now.exp;
    coin += now.$_coin;
    level++;
  }
  if (level === first) return Refusal.NOT_DONE;
  if (!spend(server, role, `hero_exp,${exp}|coin,${coin}`)) return undefined;
  changeItem(server, role, hero, { extras: { [$_EXATTR_LEV]: level } });
  countDeed(server, role, 'heroLevel', level - first);
  return {};
}

/**
 * Returns true if the player must buy more goal stars (`tasks/goals`) before this hero can reach the next phase. Only
 * the main role has this limit. For example, his phase 5 requires all goal stars of the grades 1 to 4.
 */
function needsGoalStars({ goals }: Role, hero: Thing): boolean {
  const next = goalStars.rows[goals.stars];
  return heroCard(hero).location === Location.MAIN && !!next && extraOf(hero, $_EXATTR_PHASE) >= next.$_grade;
}
/** Advances a hero to the next phase. Returns the response, or a constant of `Refusal` if he is not ready. */
function advance(server: GameServer, role: Role, hero: Thing): AnswerOf<typeof HeroPhaseCMD> {
  const phase = extraOf(hero, $_EXATTR_PHASE);
  const rowOf = (n: number) => phases.rows.find((row) => row.$_phaseLev === n && row.$_levType === initialStarOf(hero));
  const [now, next] = [rowOf(phase), rowOf(phase + 1)];
  const { lastLevel } = qualities[heroCard(hero).quality];
  const lastPhase =
    levels.rows.find(({ lev, $_levType }) => $_levType === initialStarOf(hero) && lev === lastLevel)?.$_phase ?? 0;
  const isReady = now && next && next.$_star <= starOf(hero) && levelOf(hero) >= now.$_needLev && phase < lastPhase;
  if (!isReady || needsGoalStars(role, hero)) return Refusal.NOT_DONE;
  if (!spend(server, role, `${now.$_lossItem}|${now.$_lossCoin}`)) return undefined;
  changeItem(server, role, hero, { extras: { [$_EXATTR_PHASE]: phase + 1 } });
  countDeed(server, role, 'heroPhase');
  return { $_heroId: hero.id, $_phase: phase + 1 };
}

// Stars

/**
 * Returns up to `count` copies of a hero that can be spent for its next star. They must have gained exactly `stars`
 * stars. Copies with low phases and levels come first. `others` contains the heroes that the player spends for other
 * requirements.
 */
function copiesOf(role: Role, hero: Thing, count: number, stars: number, others: readonly Thing[]): Thing[] {
  const upgradeCount = (thing: Thing) => 1000 * extraOf(thing, $_EXATTR_PHASE) + levelOf(thing);
  return itemsOf(role, hero.item)
    .filter((thing) => thing !== hero && !others.includes(thing) && isSpare(role, thing))
    .filter((thing) => extraOf(thing, $_EXATTR_TUPO) === stars)
    .sort((a, b) => upgradeCount(a) - upgradeCount(b))
    .slice(0, count);
}

/** Returns whether these heroes are exactly what `needs` requires: a text such as `5,2|6,1,3` (star, count, camp). */
function areExactlyNeeded(needs: string, heroes: readonly Thing[]): boolean {
  const missing = needs
    .split('|')
    .filter(Boolean)
    .map((need) => need.split(',').map(Number))
    // Requirements with a camp come first, because the others accept every hero that is left.
    .sort(([, , a = 0], [, , b = 0]) => b - a)
    .map(([star, count, camp = 0]) => ({ star, count, camp }));
  for (const hero of heroes) {
    const need = missing.find(
      ({ star, count, camp }) => count > 0 && star === starOf(hero) && (!camp || camp === heroCard(hero).camp),
    );
    if (!need) return false;
    need.count--;
  }
  return missing.every(({ count }) => !count);
}

/**
 * Adds a star to a hero. `ids` are the heroes that the player has selected as material. Returns the response, or a
 * constant of `Refusal` if the requirements are not met.
 */
function starUp(server: GameServer, role: Role, hero: Thing, ids: readonly number[]): AnswerOf<typeof HeroTupoCMD> {
  const card = heroCard(hero);
  const star = starOf(hero);
  const step = stars.rows.find((row) => row.lev === star && row.$_tupoType === starTypeOf(card));
  if (!step || star >= qualities[card.quality].lastStar || levelOf(hero) < step.$_needLev) return Refusal.NOT_DONE;
  const others = [...new Set(ids)].flatMap((id) => findHero(role, id) ?? []);
  // The selected heroes can include copies of this hero. Do not count those twice.
  const copies = copiesOf(role, hero, step.$_selfCnt, step.$_needStar, others);
  const isFree = (thing: Thing) => thing !== hero && isSpare(role, thing);
  if (others.length !== ids.length || copies.length < step.$_selfCnt || !others.every(isFree)) return Refusal.ITEMS;
  if (!areExactlyNeeded(step.$_otherCnts, others)) return Refusal.ITEMS;
  const price = [step.$_loss1Str, step.$_loss2Str].filter(Boolean).join('|');
  if (price && !spend(server, role, price)) return undefined;
  for (const thing of [...copies, ...others]) {
    // Refund the levels and phases of the material hero.
    const refund = spentOn(thing).join('|');
    changeItem(server, role, thing, { count: 0 });
    if (refund) reward(server, role, refund);
  }
  changeItem(server, role, hero, { extras: { [$_EXATTR_TUPO]: extraOf(hero, $_EXATTR_TUPO) + 1 } });
  countDeed(server, role, 'heroStar');
  return {};
}

/** Levels, phases and stars of heroes, and the awakening of battle positions. */
export const growth: Feature = (server) => {
  const { answer, push, rolePart } = server;
  rolePart('growth', () => ({ locked: [], awakening: {} }));

  answer(HeroUpLevCMD, (role, { $_heroId, $_addLev }) => {
    const hero = findHero(role, $_heroId);
    return hero ? levelUp(server, role, hero, $_addLev) : Refusal.WRONG;
  });
  answer(HeroPhaseCMD, (role, { $_heroId }) => {
    const hero = findHero(role, $_heroId);
    return hero ? advance(server, role, hero) : Refusal.WRONG;
  });
  answer(HeroTupoCMD, (role, { $_heroId, $_operType, $_starLossIds, $_otherIds }) => {
    const hero = findHero(role, $_heroId);
    if (!hero) return Refusal.WRONG;
    const star = starOf(hero);
    const response = starUp(server, role, hero, [...$_starLossIds, ...$_otherIds]);
    // The screen for composing heroes does not show the result itself.
    if ($_operType === COMPOSING && starOf(hero) !== star) {
      const f_infoDict = hero.extras.filter(({ $_type }) => $_type === $_EXATTR_TUPO);
      push(ItemGainsGxhdCMD, { $_items: [{ f_base_id: hero.item, $_quantity: 1, f_infoDict }] }, role);
    }
    return response;
  });
  answer(HeroLockCMD, (role, { $_heroId, $_lock }) => {
    const others = role.growth.locked.filter((id) => id !== $_heroId);
    role.growth.locked = $_lock && findHero(role, $_heroId) ? [...others, $_heroId] : others;
  });
  awakening(server);

  server.onCollect('use', ({ role }) => {
    // Remove the heroes outside the line-up. A real player would have spent them on star-ups.
    for (const hero of itemsOf(role).filter((thing) => isHero(thing) && !thing.pos))
      changeItem(server, role, hero, { count: 0 });
  });
  const improveAll = ({ role, ask, repeat }: Collector) => {
    for (const { id: $_heroId } of fightersOf(role)) {
      for (let phase = 0; phase < 3; phase++) {
        repeat(HeroUpLevCMD, { $_heroId, $_addLev: 10 });
        repeat(HeroUpLevCMD, { $_heroId, $_addLev: 1 });
        ask(HeroPhaseCMD, { $_heroId });
      }
      repeat(HeroTupoCMD, { $_heroId, $_operType: 0, $_starLossIds: [], $_otherIds: [] });
    }
  };
  server.onCollect('improve', improveAll);
  server.onCollect('spendRest', improveAll);
};
