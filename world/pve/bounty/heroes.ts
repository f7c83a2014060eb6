import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { type Candidate, chooseTeam, needsOf } from '../../../src/pve/bounty/team';
import { card, qualities } from '../../content/cast';
import { heroCard, isHero, isMainRole } from '../../hero/lineup/strength';
import { extraOf, itemsOf, type Thing } from '../../items/stores/things';
import type { Role } from '../../server/World';
import type { TaskRow } from './tables';

// The heroes whom players can send on tasks

/** Returns the stars of a hero. `starUps` is the number of stars that the player has added. */
export function starsOf(cardId: number, starUps: number): number {
  const { star, lastStar } = qualities[card(cardId).quality];
  return Math.min(star + starUps, lastStar);
}
export function toCandidate(hero: Thing): Candidate {
  const { id, camp } = heroCard(hero);
  return { id: hero.id, camp, card: id, star: starsOf(id, extraOf(hero, ItemsConst.$_EXATTR_TUPO)) };
}

/** Returns the ids of the heroes who are doing tasks of a board. */
export const heroesAway = ({ bounty }: Role, board: number): number[] =>
  bounty.boards[board].flatMap(({ start, heroes }) => (start > 0 ? heroes : []));
/** Returns the heroes whom the player can send on tasks of a board. The main role cannot go. */
export function freeHeroes(role: Role, board: number): Candidate[] {
  const away = new Set([...heroesAway(role, board), ...role.bounty.lent.map(({ hero }) => hero)]);
  return itemsOf(role)
    .filter((item) => isHero(item) && !isMainRole(item) && !away.has(item.id))
    .map(toCandidate);
}
/** Chooses heroes who can do a task. Returns undefined if there are none. */
export const teamFor = ({ $_condition, $_count: places }: TaskRow, heroes: readonly Candidate[]) =>
  chooseTeam({ needs: needsOf($_condition), places }, heroes, []);
