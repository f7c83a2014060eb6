import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { card, heroes, mainRoles, qualities } from '../../content/cast';
import { averageHero, opensAt, phaseAt } from '../../content/curve';
import { allGoods, averageTier, equipment, items } from '../../content/goods';
import { heroFragment, heroItem, piece, pieceFragment } from '../../content/ids';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isSingle, kindOf } from './kinds';
import { giveItem, MAX_STACK } from './things';

const { $_EXATTR_LEV, $_EXATTR_TUPO, $_EXATTR_PHASE, $_EXATTR_REFINE, $_EQUIE } = ItemsConst;
/** Card of the hero who joins the player at the start. */
const FIRST_COMPANION = 103;
/** Lowest position of an assistant. */
const FIRST_ASSISTANT = 11;

/** Returns the card of the main role, which depends on the sex that the player has chosen. */
export const mainRoleOf = (role: Role): number => mainRoles.find(({ sex }) => sex === role.values.$_career)?.id ?? 1;

/** Gives a new role its first two heroes: the main role and a companion. */
export function giveFirstHeroes(server: GameServer, role: Role): void {
  role.items.things = [];
  for (const [i, id] of [mainRoleOf(role), FIRST_COMPANION].entries()) {
    giveItem(server, role, heroItem(id), 1, { pos: i + 1 });
  }
}

/** Gives a test role the items that an average player has at this level. */
export function growRole(server: GameServer, role: Role, level: number): void {
  role.items.things = [];
  const { f_battleCnt, f_assistCnt, $_combatBases } = role.values;
  const average = averageHero(level);
  const giveUpgradedHero = (id: number, pos: number) => {
    const { star, lastStar, lastLevel } = qualities[card(id).quality];
    const phase = Math.min(average.phase, lastStar);
    const extras = {
      [$_EXATTR_LEV]: Math.min(average.level, lastLevel),
      // Phase n requires n stars. The hero gets these stars two levels before he can reach the phase.
      [$_EXATTR_TUPO]: Math.max(0, Math.min(phaseAt(average.level + 2), lastStar) - star),
      [$_EXATTR_PHASE]: phase,
    };
    giveItem(server, role, heroItem(id), 1, { pos, extras });
  };
  const fighters = $_combatBases.slice(0, f_battleCnt);
  const others = heroes.map(({ id }) => id).filter((id) => !fighters.includes(id));
  for (const [i, id] of fighters.entries()) {
    giveUpgradedHero(id, i + 1);
    giveWornEquipment(server, role, i + 1, level);
  }
  for (const [i, id] of others.slice(0, f_assistCnt).entries()) giveUpgradedHero(id, FIRST_ASSISTANT + i);
  for (const id of others.slice(0, Math.ceil(level / 3))) {
    giveItem(server, role, heroItem(id));
    giveItem(server, role, heroFragment(id), 1 + (id % 60));
  }
  for (let slot = 1; slot <= 4; slot++) {
    const piece = equipment(slot, averageTier(level));
    giveItem(server, role, piece, 2);
    giveItem(server, role, pieceFragment(piece), 5 * slot);
  }
  // Give as much of each item as a player earns in a third of a day.
  for (const { id, worth } of items) {
    if (worth) giveItem(server, role, id, Math.min(MAX_STACK, Math.max(1, Math.round((10 * level) / worth))));
  }
}

/** Gives equipment to the hero at position `pos`, and also treasures if the role's level allows them. */
function giveWornEquipment(server: GameServer, role: Role, pos: number, level: number): void {
  const giveWorn = (item: number) =>
    giveItem(server, role, item, 1, {
      store: $_EQUIE,
      pos,
      extras: { [$_EXATTR_LEV]: level, [$_EXATTR_REFINE]: Math.floor(level / 10) },
    });
  for (const slot of ItemsConst.$_EQM_TYPE_LIST_EQM) giveWorn(equipment(slot, averageTier(level)));
  if (level >= opensAt(OpenCVO.$_EQM_QH_BW)) for (const slot of ItemsConst.$_EQM_TYPE_LIST_BW) giveWorn(piece(slot, 4));
}

/**
 * Gives a test role every item: a full stack, or a single one if the item does not stack. Does not give runes and main
 * roles, because the role already has some and cannot have them twice.
 */
export function giveEveryItem(server: GameServer, role: Role): void {
  const mainRoleItems = mainRoles.map(({ id }) => heroItem(id));
  for (const { id, worth } of allGoods()) {
    const isMoney = id >= 90_000_000;
    const isUnique = kindOf(id).type === ItemsConst.$_TYPE_SHENWEN || mainRoleItems.includes(id);
    if (worth && !isMoney && !isUnique) giveItem(server, role, id, isSingle(id) ? 1 : MAX_STACK);
  }
}
