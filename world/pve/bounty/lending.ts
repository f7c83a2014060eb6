import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { RewardTaskHelpCMD, RewardTaskLent, RewardTaskOffer } from '../../../src/pve/bounty/messages';
import { HELP_PLACES } from '../../../src/pve/bounty/RewardTaskConst';
import type { Candidate } from '../../../src/pve/bounty/team';
import { card } from '../../content/cast';
import { heroItem } from '../../content/ids';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { lineup, type Player, players } from '../../core/players';
import { isHero, isMainRole } from '../../hero/lineup/strength';
import { extraOf, findItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { starsOf, toCandidate } from './heroes';

// Players lend each other heroes for team tasks

/** A hero that the player lends to others. */
export interface Lent {
  /** 0-based slot of the hero in the player's list of lent heroes. */
  index: number;
  hero: number;
  /** The task that the hero is doing for another player, 0 if there is none. */
  task: number;
  /** End of that task in server seconds. */
  until: number;
}
/** A hero that another real player has lent for a task. */
export interface Helper {
  owner: number;
  hero: number;
}
/** A hero that another player offers. */
interface Offer extends Candidate {
  owner: Player;
  /** Number of star-ups. */
  tupo: number;
  /** Id of the hero among the items of his owner. Undefined if the owner is a simulated player. */
  hero?: number;
}

/**
 * Maximum number of players who lend heroes to the player. Real players come first. The others are drawn from the
 * strongest simulated players.
 */
const LENDERS = 24;
/** The simulated lenders are drawn from this many of the strongest players. */
const STRONGEST = 80;

// Heroes of other players

/** Returns the heroes that the player can borrow today. */
export function offersFor(server: GameServer, role: Role): Offer[] {
  const day = server.dayOf();
  const all = players(server, role);
  /** Sorts players in an order that changes each day. */
  const shuffle = (list: Player[]) => list.sort((a, b) => pseudoRandom(a.id, day) - pseudoRandom(b.id, day));
  const realLenders = shuffle(all.filter(({ id }) => server.realRole(id)?.bounty.lent.length));
  const simulatedLenders = shuffle(all.slice(0, STRONGEST).filter(({ id }) => !server.realRole(id)));
  return [...realLenders, ...simulatedLenders].slice(0, LENDERS).flatMap((owner) => {
    const ownerRole = server.realRole(owner.id);
    return ownerRole ? offersOf(server, ownerRole, owner) : simulatedOffer(server, owner);
  });
}
/** Hero ids are only unique within a role, so combine them with the id of the owner. */
const offerId = (owner: number, hero: number) => 10_000 * owner + hero;
/** Returns the lent heroes of a real player who are not doing a task. */
const offersOf = (server: GameServer, role: Role, owner: Player): Offer[] =>
  role.bounty.lent.flatMap(({ hero, until }) => {
    const item = findItem(role, hero);
    if (!item || until > server.seconds) return [];
    const tupo = extraOf(item, ItemsConst.$_EXATTR_TUPO);
    return { ...toCandidate(item), id: offerId(owner.id, hero), owner, tupo, hero };
  });
/** Returns a hero from the line-up of a simulated player. */
function simulatedOffer(server: GameServer, owner: Player): Offer {
  // The first hero of a line-up is the main role.
  const heroes = lineup(server, owner).slice(1);
  const { $_heroBase: cardId, $_tupo: tupo } = pick(heroes, pseudoRandom(owner.id, 'lent'));
  const { camp } = card(cardId);
  return { id: offerId(owner.id, 0), camp, card: cardId, star: starsOf(cardId, tupo), owner, tupo };
}
/** Returns the heroes that the player can borrow today, for the client. */
export const offerList = (server: GameServer, role: Role) => ({
  $_heroes: offersFor(server, role).map(
    ({ id, card: cardId, tupo, owner }) =>
      new RewardTaskOffer({
        id,
        f_base_id: heroItem(cardId),
        f_tupo: tupo,
        $_playerId: owner.id,
        $_playerName: owner.name,
      }),
  ),
});

/**
 * Borrows a hero for a task that ends at `until`. Returns undefined if his owner is a simulated player, because the
 * hero is then always free.
 */
export function borrow(server: GameServer, { hero, owner }: Offer, task: number, until: number): Helper | undefined {
  const role = server.realRole(owner.id);
  const lent = role?.bounty.lent.find((one) => one.hero === hero);
  if (!role || !lent) return undefined;
  Object.assign(lent, { task, until });
  sendLent(server, role);
  return { owner: owner.id, hero: lent.hero };
}
/** Ends the task of a borrowed hero now. */
export function giveBack(server: GameServer, { owner, hero }: Helper): void {
  for (const lent of server.realRole(owner)?.bounty.lent ?? []) if (lent.hero === hero) lent.until = server.seconds;
}

// Heroes that the player lends

/** Lends a hero. Returns 0, or the reason why this is not possible. */
export function lend(role: Role, heroId: number, index: number): number {
  const { lent } = role.bounty;
  const hero = findItem(role, heroId);
  if (!hero || !isHero(hero) || isMainRole(hero)) return Refusal.WRONG;
  const isTaken = lent.some((one) => one.index === index || one.hero === heroId);
  if (isTaken || index < 0 || index >= HELP_PLACES) return Refusal.NO_PLACE;
  lent.push({ index, hero: heroId, task: 0, until: 0 });
  return 0;
}
export function takeBack({ bounty }: Role, hero: number, index: number): void {
  bounty.lent = bounty.lent.filter((one) => one.hero !== hero || one.index !== index);
}
/** Returns the heroes that the player lends, for the client. */
export const lentList = (server: GameServer, { bounty }: Role) => ({
  $_lent: bounty.lent.map(({ index, hero, task, until }) => {
    const $_task = until > server.seconds ? task : 0;
    return new RewardTaskLent({ $_heroID: hero, $_task, $_index: index });
  }),
});
export function sendLent(server: GameServer, role: Role): void {
  server.push(RewardTaskHelpCMD, lentList(server, role), role);
}
/** Called every minute. Tells the player when heroes that he lends have finished a task. */
export function endFinishedLoans(server: GameServer, role: Role): void {
  const finished = role.bounty.lent.filter(({ task, until }) => task && until <= server.seconds);
  if (!finished.length) return;
  for (const lent of finished) lent.task = 0;
  sendLent(server, role);
}
