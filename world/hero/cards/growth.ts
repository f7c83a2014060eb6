import { FULL_RATE } from '../../../src/core/config/rates';
import { CardLevCVO, CardPhaseCVO, CardTupoCVO } from '../../../src/hero/cards/growthTables';
import { type Card, Location, qualities, stats } from '../../content/cast';
import { LAST_PHASE, levelCost, levelGrowth, phaseAt, starGrowth, starOfPhase } from '../../content/curve';
import { amounts } from '../../content/goods';
import { block } from '../../tables/write';

/*
 * Levels, phases and stars all add the same attributes, multiplied by a ratio. So all attributes of a hero grow by the
 * same factor.
 */

/** Multipliers of the attributes that a level, a phase or a star adds, per 10,000. */
export const ratios = {
  level: (level: number) => Math.round(FULL_RATE * levelGrowth(level)),
  phase: (phase: number) => 5000 * phase,
  /** The initial star adds nothing, because the attributes of the card already include it. */
  star: (star: number, initialStar: number) => FULL_RATE * (starGrowth(star) - starGrowth(initialStar)),
};
/** Stats of a hero at level 1. They are also shown for heroes that the player does not have. */
export const firstStats = (card: Card) => stats(card, 1 + starGrowth(qualities[card.quality].star));
const PHASE_STONE = 40_000_021;
const STAR_STONE = 40_000_022;
/** Returns the integers from `first` to `last`. */
const upTo = (last: number, first = 0) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/**
 * Heroes with the same initial number of stars use the same rows in the tables of levels and phases. `lastStar` and
 * `lastLevel` are the highest values that any of these heroes can reach.
 */
const levelTypes = [...new Set(Object.values(qualities).map(({ star }) => star))].map((star) => {
  const withSameStar = Object.values(qualities).filter((quality) => quality.star === star);
  const lastStar = Math.max(...withSameStar.map((quality) => quality.lastStar));
  return { star, lastStar, lastLevel: Math.max(...withSameStar.map((quality) => quality.lastLevel)) };
});

export const levels = block(
  CardLevCVO,
  levelTypes.flatMap(({ star, lastLevel }) =>
    upTo(lastLevel, 1).map((lev) => {
      const [, exp, coin] = /hero_exp,(\d+)\|coin,(\d+)/.exec(levelCost(lev)) ?? [];
      const phase = phaseAt(lev);
      return {
        lev,
        $_levType: star,
        $_star: starOfPhase(phase),
        $_phase: phase,
        $_ratio: ratios.level(lev),
        exp: Number(exp),
        $_coin: Number(coin),
      };
    }),
  ),
);

export const phases = block(
  CardPhaseCVO,
  levelTypes.flatMap(({ star, lastLevel }) =>
    upTo(phaseAt(lastLevel)).map((phase) => ({
      $_phaseLev: phase,
      $_levType: star,
      $_star: starOfPhase(phase),
      $_ratio: ratios.phase(phase),
      $_needLev: 40 + 20 * phase,
      $_lossItem: `item,${PHASE_STONE},${(phase + 1) * (phase + 3)}`,
      $_lossCoin: amounts({ coin: 2000 * (phase + 1) ** 2 }),
    })),
  ),
);

const LAST_STAR = Math.max(...levelTypes.map(({ lastStar }) => lastStar));
/**
 * Star type (`$_tupoType`) of the main roles. Cards with the same star type use the same rows of the star-up table. The
 * star-ups of main roles cost no heroes, because there are no copies of a main role.
 */
const MAIN_ROLE = 1;
export const starTypeOf = ({ location, quality }: Card): number =>
  location === Location.MAIN ? MAIN_ROLE : qualities[quality].star;

/** Returns the heroes that a star-up costs: the number of copies, and other heroes as "star,count|star,count". */
function heroesFor(initialStar: number, star: number): { $_selfCnt: number; $_otherCnts: string } {
  if (initialStar < 5) return { $_selfCnt: 1 + star - initialStar, $_otherCnts: '' };
  const others: Record<number, string> = { 5: '4,2', 6: '4,4', 7: '5,1|4,4', 8: '5,1|4,6', 9: '6,1|5,1' };
  return { $_selfCnt: star < 7 ? 1 : 2, $_otherCnts: others[star] ?? '' };
}
/** Highest phase that a star allows. */
const lastPhaseOf = (star: number, last: number) =>
  Math.max(...upTo(last).filter((phase) => starOfPhase(phase) <= star));
const starUp = (type: number, initialStar: number, star: number, last: number) => ({
  lev: star,
  $_tupoType: type,
  $_toPhase: lastPhaseOf(star, Math.min(last, LAST_PHASE)),
  $_ratio: ratios.star(star, initialStar),
  ...(star < last && type !== MAIN_ROLE && heroesFor(initialStar, star)),
  $_loss1Str: star < last ? [stonesFor(type, star), star < 10 ? '' : coinsFor(star)].filter(Boolean).join('|') : '',
  // The screen for stars beyond ten does not show this cost.
  $_loss2Str: star < last && star < 10 ? coinsFor(star) : '',
});
const coinsFor = (star: number) => amounts({ coin: 2000 * star ** 2 });
const stonesFor = (type: number, star: number) =>
  star > 4 || type === MAIN_ROLE ? `item,${STAR_STONE},${stones(type, star)}` : '';
/** Above ten stars, each star of a main role costs 20 stones more than the one before. */
const stones = (type: number, star: number) =>
  type === MAIN_ROLE ? 10 * Math.min(star - 4, 6) ** 2 + 20 * Math.max(0, star - 10) : 2 * (star - 4);

export const stars = block(CardTupoCVO, [
  ...upTo(LAST_STAR, 5).map((star) => starUp(MAIN_ROLE, 5, star, LAST_STAR)),
  ...levelTypes.flatMap(({ star: initialStar, lastStar }) =>
    upTo(lastStar, initialStar).map((star) => starUp(initialStar, initialStar, star, lastStar)),
  ),
]);
