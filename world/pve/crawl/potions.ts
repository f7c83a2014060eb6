import { HpKind } from '../../../src/pve/crawl/CrawlConst';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { Potion } from './goods';
import { isDead, maxHpOf, sendHp, sendItems } from './run';

// Effects of the potions on the crawl team. The functions return an empty text, because a potion gives no rewards

export const deadHeroes = (role: Role) => role.crawl.team.heroes.filter((hero) => isDead(role, hero));
export const woundedHeroes = ({ crawl }: Role) =>
  crawl.team.heroes.filter((hero) => crawl.hp[hero.id] > 0 && crawl.hp[hero.id] < maxHpOf(hero));

export function reviveHeroes(server: GameServer, role: Role): string {
  // Heroes without an entry have full HP.
  for (const { id } of deadHeroes(role)) delete role.crawl.hp[id];
  sendHp(server, role, HpKind.OWN);
  return '';
}
export function healHeroes(server: GameServer, role: Role): string {
  const { hp } = role.crawl;
  for (const hero of woundedHeroes(role))
    hp[hero.id] = Math.min(maxHpOf(hero), hp[hero.id] + Math.round(maxHpOf(hero) / 2));
  sendHp(server, role, HpKind.OWN);
  return '';
}
/** Lets the heroes begin the next fight with full anger. */
export function fillAnger(server: GameServer, role: Role): string {
  role.crawl.items = [Potion.ANGER];
  sendItems(server, role);
  return '';
}
