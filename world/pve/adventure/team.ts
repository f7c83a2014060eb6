import { AttrType } from '../../../src/hero/attributes/AttrType';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { MaoXianConst } from '../../../src/pve/adventure/MaoXianConst';
import { MaoXianHeroCMD, MaoXianHeroHPCMD } from '../../../src/pve/adventure/messages';
import { card as cardOf, qualities } from '../../content/cast';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { lineup, player } from '../../core/players';
import { extraOf, findItem, takeItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// The heroes who take part in a mission. They keep their wounds until the mission ends

export interface TeamHero {
  id: number;
  card: number;
  attrs: [id: number, value: number][];
  hp: number;
  maxHp: number;
}

/** Maximum number of heroes that can receive potions at once. */
export const MAX_POTIONS = 3;
/** Part of the maximum HP that a potion restores. */
const POTION_HEALING = 0.5;

/**
 * Returns the heroes of the line-up with their current attributes. Heroes who are in `before` keep their HP, as a ratio
 * to the maximum. The others have full HP.
 */
export function teamOf(server: GameServer, role: Role, before: readonly TeamHero[] = []): TeamHero[] {
  const own = player(server, role, role.id);
  return (own ? lineup(server, own) : []).map(({ $_heroId: id, $_heroBase: card, $_attrs: attrs }) => {
    const maxHp = attrs.find(([attr]) => attr === AttrType.$_hp_Max)?.[1] ?? 1;
    const old = before.find((hero) => hero.id === id);
    const hp = old ? old.hp && Math.max(1, Math.round((old.hp * maxHp) / old.maxHp)) : maxHp;
    return { id, card, attrs, hp, maxHp };
  });
}
/** Updates the team when the heroes have become stronger. Heroes that have left the line-up stay unchanged. */
export function strengthenTeam(server: GameServer, role: Role): void {
  const { run } = role.adventure;
  if (!run) return;
  const lineupNow = teamOf(server, role, run.team);
  const team = run.team.map((hero) => lineupNow.find(({ id }) => id === hero.id) ?? hero);
  if (JSON.stringify(team) === JSON.stringify(run.team)) return;
  run.team = team;
  sendTeam(server, role);
}
/** Returns the stars of a hero of the team, or 0 if he is not in it. */
export function starsOf(role: Role, heroId: number): number {
  const item = findItem(role, heroId);
  const hero = role.adventure.run?.team.find(({ id }) => id === heroId);
  if (!item || !hero) return 0;
  const { star, lastStar } = qualities[cardOf(hero.card).quality];
  return Math.min(lastStar, star + extraOf(item, ItemsConst.$_EXATTR_TUPO));
}

export function sendTeam(server: GameServer, role: Role): void {
  const team = role.adventure.run?.team ?? [];
  const $_heroes = team.map(({ id, card, attrs }) => ({ id, $_card: card, $_attrs: attrs }));
  server.push(MaoXianHeroCMD, { $_heroes }, role);
  sendHp(server, role);
}

// HP

/** Returns the fields of `MaoXianHeroHPCMD`. */
export const teamHp = (team: readonly TeamHero[]) => ({
  $_heroes: team.map(({ id, hp, maxHp }) => ({ id, hp, $_hpMax: maxHp })),
});
export function sendHp({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  if (run) push(MaoXianHeroHPCMD, teamHp(run.team), role);
}
/** Records the HP that the heroes have after a fight. Dead heroes stay dead. */
export function recordHp(team: readonly TeamHero[], hpByHero: Iterable<readonly [id: number, hp: number]>): void {
  for (const [id, hp] of hpByHero) {
    const hero = team.find((other) => other.id === id);
    if (hero?.hp) hero.hp = Math.min(hero.maxHp, hp);
  }
}
/** Gives each of these heroes a potion, unless he is dead or has full HP. */
export function usePotions(server: GameServer, role: Role, heroIds: readonly number[]): void {
  for (const id of new Set(heroIds.slice(0, MAX_POTIONS))) {
    const hero = role.adventure.run?.team.find((other) => other.id === id);
    if (!hero?.hp || hero.hp >= hero.maxHp) continue;
    if (!takeItem(server, role, MaoXianConst.$_ITEM_HP)) {
      refuse(server, role, Refusal.ITEMS);
      break;
    }
    hero.hp = Math.min(hero.maxHp, Math.round(hero.hp + POTION_HEALING * hero.maxHp));
  }
  sendHp(server, role);
}
