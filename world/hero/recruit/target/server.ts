import {
  ZhaomuDxChangeCMD,
  ZhaomuDxChangeSureCMD,
  ZhaomuDxOperateCMD,
} from '../../../../src/hero/recruit/draw/messages';
import { ItemsConst } from '../../../../src/items/stores/ItemsConst';
import { heroes, qualities } from '../../../content/cast';
import { heroFragment, heroItem } from '../../../content/ids';
import { pick } from '../../../content/pseudoRandom';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import { changeItem, extraOf, findItem, followThings, itemsOf, type Thing } from '../../../items/stores/things';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { heroCard, isHero } from '../../lineup/strength';
import { CAMPS, drawHero, type Odds } from '../draw/odds';
import { ORB, PILL } from './goods';
import { PRICE, swaps } from './tables';

declare module '../../../server/World' {
  interface Role {
    /** Offer to swap a hero: his id, his card and the offered card. All are 0 if there is no offer. */
    swap: { hero: number; from: number; to: number };
  }
}

/** Chance of each quality, per 10,000. */
export const odds: Odds = { A: 8300, S: 1200, SS: 350, SSR: 120, SSS: 30 };
/** Chance of a hero of quality S or better: the sum of the odds from S to SSS. */
const BEST_SHARE = 0.17;
const FRAGMENTS = 3;

const noOffer = { hero: 0, from: 0, to: 0 };
const offerOf = ({ swap }: Role) => ({ $_heroId: swap.hero, $_heroBase: swap.from, $_newBase: swap.to });
/**
 * Returns the hero whom the player can swap now, undefined without an offer. Ends the offer if the hero has been spent
 * or has got another card in the meantime.
 */
function heroWithOffer(role: Role): Thing | undefined {
  const hero = findItem(role, role.swap.hero);
  if (hero && heroCard(hero).id === role.swap.from) return hero;
  role.swap = { ...noOffer };
  return undefined;
}

export const targetServer: Feature = (server) => {
  const { rolePart, onEnter, onGrowTo, answer, push, random } = server;
  rolePart('swap', () => ({ ...noOffer }));
  const sendState = (role: Role) => push(ZhaomuDxChangeCMD, offerOf(role), role);
  onEnter((role) => {
    heroWithOffer(role);
    sendState(role);
  });
  followThings(server, (role, { id }) => {
    if (id === role.swap.hero && !heroWithOffer(role)) sendState(role);
  });
  onGrowTo((role) => reward(server, role, `item,${ORB.id},6|item,${PILL.id},20`));

  answer(ZhaomuDxOperateCMD, (role, { $_camp }) => {
    if (!CAMPS.some((camp) => camp === $_camp)) return Refusal.WRONG;
    if (!spend(server, role, PRICE)) return undefined;
    const hero = drawHero(random, odds, random() < BEST_SHARE, $_camp);
    const other = drawHero(random, odds, true, $_camp);
    const drawn = [
      [heroItem(hero.id), 1],
      [heroFragment(other.id), FRAGMENTS],
      [PILL.id, 1],
    ];
    reward(server, role, drawn.map(([item, count]) => `item,${item},${count}`).join('|'));
    countDeed(server, role, 'draw', 1);
    return { $_camp, $_items: drawn.map(([f_base_id, $_quantity]) => ({ f_base_id, $_quantity })) };
  });

  answer(ZhaomuDxChangeCMD, (role, { $_heroId }) => {
    const thing = findItem(role, $_heroId);
    if (heroWithOffer(role) || !thing || !isHero(thing) || thing.pos) return Refusal.IMPOSSIBLE;
    const { id: from, camp, quality } = heroCard(thing);
    const star = qualities[quality].star + extraOf(thing, ItemsConst.$_EXATTR_TUPO);
    const row = swaps.rows.find((r) => r.$_camp === camp && r.$_quality === quality && r.$_star === star);
    if (!row) return Refusal.IMPOSSIBLE;
    if (!spend(server, role, row.$_loss)) return undefined;
    const others = heroes.filter((card) => card.quality === quality && card.id !== from);
    role.swap = { hero: thing.id, from, to: pick(others, random()).id };
    return offerOf(role);
  });
  answer(ZhaomuDxChangeSureCMD, (role, { $_isChange }) => {
    const hero = heroWithOffer(role);
    const item = heroItem(role.swap.to);
    // The hero may have got a position in the meantime. Only one hero of each card can fight or be an assistant.
    if ($_isChange && hero?.pos && itemsOf(role, item).some(({ pos }) => pos > 0)) {
      refuse(server, role, Refusal.TWICE);
      return;
    }
    role.swap = { ...noOffer };
    if ($_isChange && hero) changeItem(server, role, hero, { item });
    sendState(role);
  });

  server.onCollect('use', ({ role }) => {
    for (const orb of itemsOf(role, ORB.id)) changeItem(server, role, orb, { count: 0 });
  });
};
