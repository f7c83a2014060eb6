import { AttrType } from '../../../src/hero/attributes/AttrType';
import { AttrVO } from '../../../src/hero/attributes/AttrVO';
import { HeroConst } from '../../../src/hero/cards/HeroConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianHelpHeroData } from '../../../src/pve/trial/records';
import { card } from '../../content/cast';
import { companionsOf, type Fighter, lineupOfRole, player } from '../../core/players';
import { skillsBeyond } from '../../hero/growth/beyond/server';
import { heroCard, isHero, isMainRole } from '../../hero/lineup/strength';
import { extraOf, findItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { MIN_HERO_LEVEL } from './tables';

// The team of a run: the selected heroes, a borrowed one, and the spirit. They keep their HP and anger after each fight

const { $_TYPE_PUTONG, $_TEAM_NUM } = NShilianConst;

/** A hero of the team with its remaining HP and anger. */
export interface Member extends Fighter {
  hp: number;
  anger: number;
  isLent: boolean;
}

/** Keeps only the passive skills that the client cannot derive from the hero's card, position and camp. */
export function withOwnSkills(role: Role, one: Fighter): Fighter {
  const hero = findItem(role, one.$_heroId);
  return { ...one, $_psSkills: hero ? skillsBeyond(role, hero) : [] };
}
const newMember = (one: Fighter, isLent = false): Member => ({
  ...one,
  anger: 0,
  isLent,
  hp: one.$_attrs.find(([id]) => id === AttrType.$_hp_Max)?.[1] ?? 0,
});

const isOfCamp = (type: number, camp: number) => type === $_TYPE_PUTONG || camp === type - 1;
/**
 * Returns the fighters for the selected heroes. Returns undefined if a hero or a position occurs twice, the main role
 * is missing, or a hero may not enter this trial.
 */
function selectedFighters(
  role: Role,
  type: number,
  selected: readonly (readonly [hero: number, position: number])[],
): Fighter[] | undefined {
  const heroes = selected.flatMap(([id, pos]) => {
    const hero = findItem(role, id);
    return hero && isHero(hero) ? [{ ...hero, pos }] : [];
  });
  const isFit = heroes.every((hero) => {
    if (hero.pos === 1) return isMainRole(hero);
    const isStrongEnough = extraOf(hero, ItemsConst.$_EXATTR_LEV) >= MIN_HERO_LEVEL;
    return hero.pos <= $_TEAM_NUM && isOfCamp(type, heroCard(hero).camp) && isStrongEnough;
  });
  const areDifferent =
    new Set(heroes.map(heroCard)).size === selected.length &&
    new Set(selected.map(([, pos]) => pos)).size === selected.length;
  return isFit && areDifferent && heroes.some(({ pos }) => pos === 1) ? lineupOfRole(role, heroes) : undefined;
}
/**
 * Returns whether a borrowed hero can join: the position must be free, the team must not contain the same card, and the
 * trial must allow his camp.
 */
const canJoin = ({ $_heroBase, $_pos }: Fighter, team: readonly Fighter[], type: number): boolean =>
  $_pos <= $_TEAM_NUM &&
  !team.some((one) => one.$_pos === $_pos || one.$_heroBase === $_heroBase) &&
  isOfCamp(type, card($_heroBase).camp);
/** Returns the team for a new run, or undefined if the heroes may not enter this trial together. */
export function createTeam(
  server: GameServer,
  role: Role,
  type: number,
  selected: readonly (readonly [hero: number, position: number])[],
  borrowed?: Fighter,
): Member[] | undefined {
  const fighters = selectedFighters(role, type, selected);
  if (!fighters || (borrowed && !canJoin(borrowed, fighters, type))) return undefined;
  const own = player(server, role, role.id);
  const spirit = own && companionsOf(server, own).find(({ $_pos }) => $_pos === HeroConst.$_BATTLE_JINGLING_POS);
  return [
    ...fighters.map((one) => newMember(withOwnSkills(role, one))),
    ...(borrowed ? [newMember(borrowed, true)] : []),
    ...(spirit ? [newMember(spirit)] : []),
  ];
}

/** Returns attributes in the format of the messages. */
export function toAttributes(pairs: Iterable<readonly [id: number, value: number]>): AttrVO {
  const attrs = new AttrVO();
  attrs.f_addList(pairs);
  return attrs;
}
/** Returns a hero of the team as the client receives it. */
export function memberData({ $_heroBase, $_pos, $_lev, $_tupo, $_phase, $_attrs, hp, anger, isLent, ...one }: Member) {
  const $_attr = toAttributes($_attrs);
  $_attr.put(AttrType.$_CUR_HP, hp);
  $_attr.put(AttrType.$_anger, anger);
  return new NShilianHelpHeroData({
    $_baseId: $_heroBase,
    $_position: $_pos,
    $_heroLv: $_lev,
    $_tupo,
    $_phase,
    $_attr,
    $_isHelp: isLent,
    $_psSkill: one.$_psSkills,
    $_buffs: one.$_buffList,
  });
}
