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
 * How strong the heroes of a role are. Beside what they are themselves, everybody who fights has what his position wears
 * and what the role keeps up. A feature tells of its part:
 *
 *   strengthens('equipment', (role, position) => 'atk,100|hp,1200');
 *
 * A system of the curve of which nobody tells is there as much as is usual, so that a role is as strong as its foes are
 * made for.
 */

/** An attribute text: what heroes at a battle position gain. */
type Source = (role: Role, position: number) => string;
const sources = new Map<System, Source>();
export function strengthens(system: System, source: Source): void {
  sources.set(system, source);
}

/** The same of what a hero has for himself, wherever he stands. */
export function strengthensHero(source: (role: Role, hero: Thing) => string): void {
  ownSources.push(source);
}
const ownSources: ((role: Role, hero: Thing) => string)[] = [];

type Teacher = (role: Role, hero: Thing) => readonly number[];
const teachers: Teacher[] = [];
/** Passive skills that a hero has for what the role keeps up. Whoever meets him in a fight meets them, too. */
export function teaches(teacher: Teacher): void {
  teachers.push(teacher);
}
export const taughtSkills = (role: Role, hero: Thing): number[] => teachers.flatMap((teacher) => teacher(role, hero));

const FIGHTERS = 5;
const usual = (system: System, level: number) => attributes((share(system, level) * power(level)) / FIGHTERS);

/** For what makes the team stronger and is no thing: the client hears of the new attributes and power. */
export function tellStrength(server: GameServer, role: Role): void {
  const [hero] = fightersOf(role);
  if (hero) changeItem(server, role, hero, {});
}

/** While much changes at once the role's power is not worked out, but when all is done. */
export function growAtOnce(server: GameServer, role: Role, run: () => void): void {
  growing.add(role);
  try {
    run();
  } finally {
    growing.delete(role);
    tellStrength(server, role);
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
/** The stats of a card by the ids of attributes. */
export const statValues = (own: ReturnType<typeof stats>): [id: number, value: number][] =>
  STATS.map(([name, id]) => [id, own[name]]);

/** What a hero is by himself. */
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

/** What whoever stands at a position gains. */
export function positionAttributes(role: Role, position: number): AttrVO {
  const sum = new AttrVO();
  for (const system of systemNames) {
    const text = sources.get(system)?.(role, position) ?? usual(system, role.values.f_level);
    sum.f_addList(valuesOf(text));
  }
  return sum;
}

/** The bonds that the camps of those who fight make, the best of each type. */
export function bondsOf(team: readonly Thing[]): (typeof bonds)['rows'][number][] {
  const count = (camp: number) => team.filter((hero) => heroCard(hero).camp === camp).length;
  const met = bonds.rows.filter(({ $_camps, $_nums }) => {
    const needed = $_nums.split(',').map(Number);
    return $_camps.split(',').every((camp, i) => count(Number(camp)) >= needed[i]);
  });
  return met.filter((bond) => !met.some((other) => other.$_type === bond.$_type && other.id > bond.id));
}

/** The attributes of everybody who fights, or of another team in its positions, with his power, by the hero's id. */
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
