import { AttrType } from '../../../src/hero/attributes/AttrType';
import { AttrVO } from '../../../src/hero/attributes/AttrVO';
import { fightingPower } from '../../../src/hero/attributes/fight';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { talents } from '../../battle/skills/talents';
import { type Card, card as cardOf, growth, qualities, type stats } from '../../content/cast';
import { attributes, type System, systemNames, systemPower } from '../../content/curve';
import { talent } from '../../content/ids';
import { kindOf } from '../../items/stores/kinds';
import { changeItem, extraOf, itemsOf, type Thing } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { scored, valuesOf } from '../attributes/tables';
import { firstStats, ratios } from '../cards/growth';
import { bonds } from './tables';

/*
 * Strength of a role's heroes. Besides its own attributes, each fighting hero has attributes from other features, such
 * as equipment. A feature registers a function that returns what the hero at a battle position gains from it:
 *
 *   registerStrength('equipment', (role, position) => 'atk,100|hp,1200');
 *
 * `systemNames` in `content/curve.ts` lists these features. If a feature has not registered a function, the heroes get
 * average attributes for it (`averageStrength`). The enemies are balanced for players who use all features.
 */

/** Returns what the hero at a battle position gains, as an attribute text. */
type Source = (role: Role, position: number) => string;
const sources = new Map<System, Source>();
export function registerStrength(system: System, source: Source): void {
  sources.set(system, source);
}

/** Same as `registerStrength`, but for attributes that belong to a hero and stay with it at any position. */
export function registerHeroStrength(source: (role: Role, hero: Thing) => string): void {
  heroSources.push(source);
}
const heroSources: ((role: Role, hero: Thing) => string)[] = [];

/** Returns the ids of the passive skills that a hero gains from a feature. */
type PassiveSource = (role: Role, hero: Thing) => readonly number[];
const passiveSources: PassiveSource[] = [];
/** Registers passive skills that a hero gains from a feature. The hero also has them when other players fight him. */
export function registerPassives(source: PassiveSource): void {
  passiveSources.push(source);
}
export const registeredPassives = (role: Role, hero: Thing): number[] =>
  passiveSources.flatMap((source) => source(role, hero));

const BATTLE_POSITIONS = 5;
/** Returns what the hero of an average player gains from a feature. */
const averageStrength = (system: System, level: number) => attributes(systemPower(system, level) / BATTLE_POSITIONS);

/**
 * Sends the new attributes and power of the line-up to the client. The server does this automatically when heroes,
 * equipment or the level change. Call this function after other changes, for example of titles.
 */
export function sendStrength(server: GameServer, role: Role): void {
  const [hero] = fightersOf(role);
  if (hero) changeItem(server, role, hero, {});
}

/** Runs a function that makes many changes. The role's power is calculated only once, at the end. */
export function batchGrowth(server: GameServer, role: Role, run: () => void): void {
  growing.add(role);
  try {
    run();
  } finally {
    growing.delete(role);
    sendStrength(server, role);
  }
}
/** Roles for which `batchGrowth` is running. */
export const growing = new WeakSet<Role>();

export const isHero = ({ item }: Thing): boolean => kindOf(item).group === ItemsConst.$_GROUP_HERO;
export const heroCard = ({ item }: Thing): Card => cardOf(kindOf(item).object);
/** Returns whether a hero is the main role. Only its cards have ids below 100. */
export const isMainRole = (hero: Thing): boolean => heroCard(hero).id < 100;
const isInBattle = ({ pos }: Thing): boolean => pos >= 1 && pos <= BATTLE_POSITIONS;
/** Returns the heroes in battle positions, in no particular order. */
export const fightersOf = (role: Role): Thing[] => itemsOf(role).filter((thing) => isInBattle(thing) && isHero(thing));

/** Attribute ids of a card's stats. */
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
/** Returns the stats of a card as pairs of attribute id and value. */
export const statValues = (values: ReturnType<typeof stats>): [id: number, value: number][] =>
  STATS.map(([name, id]) => [id, values[name]]);

/** Returns the attributes that a hero has because of its card, level, star and phase. */
function ownAttributes(hero: Thing): AttrVO {
  const card = heroCard(hero);
  const { star, lastStar } = qualities[card.quality];
  const level = Math.max(1, extraOf(hero, ItemsConst.$_EXATTR_LEV));
  const phase = extraOf(hero, ItemsConst.$_EXATTR_PHASE);
  const gainedStars = extraOf(hero, ItemsConst.$_EXATTR_TUPO);
  const sum = new AttrVO();
  sum.f_addList(statValues(firstStats(card)));
  const growthAttributes = parseAttributes(growth(card));
  sum.f_addAttrVO(growthAttributes, ratios.level(level));
  sum.f_addAttrVO(growthAttributes, ratios.star(Math.min(star + gainedStars, lastStar), star));
  sum.f_addAttrVO(growthAttributes, ratios.phase(phase));
  for (let p = 1; p <= phase; p++) {
    sum.f_addList(valuesOf(talents.find(({ id }) => id === talent(card.id, p))?.$_attrVO ?? ''));
  }
  sum.f_addList([
    [AttrType.$_LEVEL, level],
    [AttrType.$_TUPO_LEV, gainedStars],
    [AttrType.$_PHASE_LEV, phase],
  ]);
  return sum;
}
function parseAttributes(text: string): AttrVO {
  const parsed = new AttrVO();
  parsed.f_addList(valuesOf(text));
  return parsed;
}

/** Returns the attributes that a battle position gives to its hero. */
export function positionAttributes(role: Role, position: number): AttrVO {
  const sum = new AttrVO();
  for (const system of systemNames) {
    const text = sources.get(system)?.(role, position) ?? averageStrength(system, role.values.f_level);
    sum.f_addList(valuesOf(text));
  }
  return sum;
}

/** Returns the active bonds between these heroes: the highest one of each type. */
export function bondsOf(team: readonly Thing[]): (typeof bonds)['rows'][number][] {
  const countOf = (camp: number) => team.filter((hero) => heroCard(hero).camp === camp).length;
  const fulfilled = bonds.rows.filter(({ $_camps, $_nums }) => {
    const needed = $_nums.split(',').map(Number);
    return $_camps.split(',').every((camp, i) => countOf(Number(camp)) >= needed[i]);
  });
  return fulfilled.filter((bond) => !fulfilled.some((other) => other.$_type === bond.$_type && other.id > bond.id));
}

/**
 * Returns the attributes of each fighting hero by hero id. They include its power. Pass `team` to calculate the
 * attributes of other heroes of the role, as if they were the line-up.
 */
export function teamAttributes(role: Role, team = fightersOf(role)): Map<number, Readonly<Record<number, number>>> {
  const fromBonds = bondsOf(team).flatMap((bond) => valuesOf(bond.$_attr));
  return new Map(
    team.map((hero) => {
      const sum = ownAttributes(hero);
      for (const source of heroSources) sum.f_addList(valuesOf(source(role, hero)));
      sum.f_addAttrVO(positionAttributes(role, hero.pos));
      sum.f_addList(fromBonds);
      sum.put(AttrType.$_FIGHT, fightingPower(sum.f_attrs, scored));
      return [hero.id, sum.f_attrs];
    }),
  );
}
