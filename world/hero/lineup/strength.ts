import { AttrType } from '../../../src/hero/attributes/AttrType';
import { AttrVO } from '../../../src/hero/attributes/AttrVO';
import { fightingPower } from '../../../src/hero/attributes/fight';
import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { talents } from '../../battle/skills/talents';
import { type Card, card as cardOf, growth, qualities, type stats } from '../../content/cast';
import { attributes, power, type System, share, systemNames } from '../../content/curve';
import { talent } from '../../content/ids';
import { kindOf } from '../../items/stores/kinds';
import { changeItem, extraOf, itemsOf, type Thing } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { scored, valuesOf } from '../attributes/tables';
import { firstStats, ratios } from '../cards/growth';
import { bonds } from './tables';

/*
 * Strength of a role's heroes. Besides its own attributes, each fighting hero has those of its position and of the
 * role's progress in other features. A feature registers its part:
 *
 *   registerStrength('equipment', (role, position) => 'atk,100|hp,1200');
 *
 * For systems of the power curve that no feature has registered, the usual strength is added, because enemies are
 * balanced for a role that has all of them.
 */

/** Returns the attribute text of what the hero at a battle position gains. */
type Source = (role: Role, position: number) => string;
const sources = new Map<System, Source>();
export function registerStrength(system: System, source: Source): void {
  sources.set(system, source);
}

/** Same as `registerStrength`, but for attributes that belong to the hero at any position. */
export function registerHeroStrength(source: (role: Role, hero: Thing) => string): void {
  ownSources.push(source);
}
const ownSources: ((role: Role, hero: Thing) => string)[] = [];

type Teacher = (role: Role, hero: Thing) => readonly number[];
const teachers: Teacher[] = [];
/**
 * Registers passive skills that a hero has because of the role's progress. They also apply when another player fights
 * the hero.
 */
export function registerPassives(teacher: Teacher): void {
  teachers.push(teacher);
}
export const registeredPassives = (role: Role, hero: Thing): number[] =>
  teachers.flatMap((teacher) => teacher(role, hero));

const FIGHTERS = 5;
const usual = (system: System, level: number) => attributes((share(system, level) * power(level)) / FIGHTERS);

/**
 * Call after a change that strengthens the team but is not a change of an item. Sends the new attributes and power to
 * the client.
 */
export function sendStrength(server: GameServer, role: Role): void {
  const [hero] = fightersOf(role);
  if (hero) changeItem(server, role, hero, {});
}

/** Runs a function with many changes and recalculates the role's power only once, at the end. */
export function batchGrowth(server: GameServer, role: Role, run: () => void): void {
  growing.add(role);
  try {
    run();
  } finally {
    growing.delete(role);
    sendStrength(server, role);
  }
}
export const growing = new WeakSet<Role>();

export const isHero = ({ item }: Thing): boolean => kindOf(item).group === Kind.$_GROUP_HERO;
export const heroCard = ({ item }: Thing): Card => cardOf(kindOf(item).object);
const fights = ({ pos }: Thing): boolean => pos >= 1 && pos <= FIGHTERS;
export const fightersOf = (role: Role): Thing[] => itemsOf(role).filter((thing) => fights(thing) && isHero(thing));

const STATS = Object.entries({
  $_attack: 1,
  $_hpMax: 2,
  $_phyDef: 3,
  $_magDef: 4,
  $_angerMax: 101,
  $_critRate: 102,
  $_hitRate: 106,
  $_attackSpeed: 201,
  $_moveSpeed: 204,
  $_ackDistance: 205,
}) as [keyof ReturnType<typeof stats>, number][];
/** Stats of a card by attribute id. */
export const statValues = (own: ReturnType<typeof stats>): [id: number, value: number][] =>
  STATS.map(([name, id]) => [id, own[name]]);

/** Attributes that the hero has by itself. */
function ownAttributes(hero: Thing): AttrVO {
  const card = heroCard(hero);
  const { star, lastStar } = qualities[card.quality];
  const level = Math.max(1, extraOf(hero, Kind.$_EXATTR_LEV));
  const phase = extraOf(hero, Kind.$_EXATTR_PHASE);
  const rises = extraOf(hero, Kind.$_EXATTR_TUPO);
  const sum = new AttrVO();
  sum.f_addList(statValues(firstStats(card)));
  const more = bag(growth(card));
  sum.f_addAttrVO(more, ratios.level(level));
  sum.f_addAttrVO(more, ratios.star(Math.min(star + rises, lastStar), star));
  sum.f_addAttrVO(more, ratios.phase(phase));
  for (let p = 1; p <= phase; p++) {
    sum.f_addList(valuesOf(talents.find(({ id }) => id === talent(card.id, p))?.$_attrVO ?? ''));
  }
  sum.f_addList([
    [AttrType.$_LEVEL, level],
    [AttrType.$_TUPO_LEV, rises],
    [AttrType.$_PHASE_LEV, phase],
  ]);
  return sum;
}
function bag(text: string): AttrVO {
  const made = new AttrVO();
  made.f_addList(valuesOf(text));
  return made;
}

/** Attributes that the hero at a position gains. */
export function positionAttributes(role: Role, position: number): AttrVO {
  const sum = new AttrVO();
  for (const system of systemNames) {
    const text = sources.get(system)?.(role, position) ?? usual(system, role.values.f_level);
    sum.f_addList(valuesOf(text));
  }
  return sum;
}

/** Returns the active bonds of a team, the highest of each type. */
export function bondsOf(team: readonly Thing[]): (typeof bonds)['rows'][number][] {
  const count = (camp: number) => team.filter((hero) => heroCard(hero).camp === camp).length;
  const met = bonds.rows.filter(({ $_camps, $_nums }) => {
    const needed = $_nums.split(',').map(Number);
    return $_camps.split(',').every((camp, i) => count(Number(camp)) >= needed[i]);
  });
  return met.filter((bond) => !met.some((other) => other.$_type === bond.$_type && other.id > bond.id));
}

/**
 * Returns the attributes and fighting power of each fighting hero by hero id. `team` can be another team in its
 * positions.
 */
export function teamAttributes(role: Role, team = fightersOf(role)): Map<number, Readonly<Record<number, number>>> {
  const shared = bondsOf(team).flatMap((bond) => valuesOf(bond.$_attr));
  return new Map(
    team.map((hero) => {
      const sum = ownAttributes(hero);
      for (const source of ownSources) sum.f_addList(valuesOf(source(role, hero)));
      sum.f_addAttrVO(positionAttributes(role, hero.pos));
      sum.f_addList(shared);
      sum.put(AttrType.$_FIGHT, fightingPower(sum.f_attrs, scored));
      return [hero.id, sum.f_attrs];
    }),
  );
}
