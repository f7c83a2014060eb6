import { ItemsConst } from '../../src/items/stores/ItemsConst';
import { heroes, mainRoles, qualities } from '../content/cast';
import { averageHero, averageProgress, exp, joiningHeroes, opensAt, power } from '../content/curve';
import { moneys, VIP } from '../content/goods';
import { fightersOf, heroCard, isHero } from '../hero/lineup/strength';
import { changeItem, extraOf, itemsOf } from '../items/stores/things';
import { giveEveryItem } from '../items/stores/typicalItems';
import { checkpoints } from '../scene/campaign/tables';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { claimAndSpendAll } from './collector';
import type { RoleValues } from './values';

/*
 * Creates roles with progress, so that all screens can be seen with content. An account called `day1`, `day7` or with
 * any other day gets the role of an average player on that day, who has claimed and used everything. The account `all`
 * gets a role that has everything. An account such as `day7-anna` gets another role of the same kind. The console
 * command `day 30` gives a role the same progress but leaves all materials in its bag.
 */

/** Number of days that the role of the account `all` has played. */
const DAYS_OF_ALL = 100;
/** Card of a hero who is better than those of `joiningHeroes`. */
const successor = heroes.find(({ quality }) => quality === 'S')?.id ?? 0;

/** Sets the general values of the role. Features set up their own parts with `server.onGrowTo`. */
export const testers: Feature = ({ onGrowTo }) => {
  onGrowTo((role, level) => {
    const countUnlocked = (rules: readonly number[]) => rules.filter((rule) => opensAt(rule) <= level).length;
    const { $_career, f_checkPoint } = role.values;
    const main = mainRoles.find(({ sex }) => sex === $_career)?.id ?? 1;
    const met = joiningHeroes.filter(([checkpoint]) => checkpoint <= f_checkPoint).map(([, card]) => card);
    // When these heroes have reached their maximum level, a better hero replaces the one who joined last.
    const joined = averageHero(level).level > qualities.A.lastLevel ? [...met.slice(0, -1), successor] : met;
    const changes: Partial<RoleValues> = {
      f_level: level,
      exp: 0,
      $_expMax: exp(level),
      f_fight: power(level),
      f_battleCnt: 2 + countUnlocked([603, 604, 605]),
      f_assistCnt: countUnlocked([611, 612, 613, 614, 615, 616, 617, 618]),
      $_combatBases: [main, ...joined],
    };
    // A third of a day's income of each currency
    for (const { worth, field } of moneys)
      if (worth && field) Object.assign(changes, { [field]: Math.round((10 * level) / worth) });
    Object.assign(role.values, changes);
  });
};

/**
 * Gives a role the progress of an average player on a server day, and moves it to that day. The client must log in again
 * to see it.
 */
export function growTo(server: GameServer, role: Role, day: number): void {
  const { level, checkpoint } = averageProgress(day);
  role.openTime = server.secondsAt(server.dayOf() - day + 1);
  role.createTime = role.openTime;
  role.values.f_checkPoint = checkpoint;
  server.grow(role, level);
}
export function giveEverything(server: GameServer, role: Role): void {
  growTo(server, role, DAYS_OF_ALL);
  Object.assign(role.values, {
    f_vipLevel: VIP.length,
    f_vipExp: VIP[VIP.length - 1],
    f_chargeAll: VIP[VIP.length - 1],
    f_gold: 1e8,
    f_coin: 1e11,
    f_heroExp: 1e10,
  });
  giveEveryItem(server, role);
}

/** Day by which players have replaced their first heroes. */
const REPLACEMENT_DAY = 7;
/** Replaces each hero of quality A in the line-up with a hero of quality S at the same level. */
function replaceFirstHeroes(server: GameServer, role: Role): void {
  for (const old of fightersOf(role)) {
    const { pos } = old;
    const { quality, location } = heroCard(old);
    const better = itemsOf(role).find(
      (one) =>
        isHero(one) &&
        heroCard(one).quality === 'S' &&
        heroCard(one).location === location &&
        (!one.pos || one.pos > 5),
    );
    if (quality !== 'A' || !better) continue;
    // The new hero gets as many stars as the old one. Heroes of quality S begin with more stars, so subtract the
    // difference.
    const starUps = extraOf(old, ItemsConst.$_EXATTR_TUPO) + qualities.A.star - qualities.S.star;
    const extras = {
      [ItemsConst.$_EXATTR_LEV]: extraOf(old, ItemsConst.$_EXATTR_LEV),
      [ItemsConst.$_EXATTR_PHASE]: extraOf(old, ItemsConst.$_EXATTR_PHASE),
      [ItemsConst.$_EXATTR_TUPO]: Math.max(0, starUps),
    };
    const oldPosition = better.pos;
    changeItem(server, role, old, { pos: 0 });
    changeItem(server, role, better, { pos, extras });
    changeItem(server, role, old, { pos: oldPosition });
  }
  const team = fightersOf(role).sort((a, b) => a.pos - b.pos);
  role.values.$_combatBases = team.map((hero) => heroCard(hero).id);
}

/** Creates the role for a tester's account, unless it already has one on this server. */
export function makeTester(server: GameServer, account: string, serverId: number): void {
  const [, day, all, suffix] = /^(?:day(\d{1,3})|(all))(?:-(\w+))?$/.exec(account) ?? [];
  const { roles } = server.world;
  if (!(Number(day) || all) || roles.some((role) => role.account === account && role.server === serverId)) return;
  const first = (suffix ?? (all ? '大富翁' : `第${day}天`)).slice(0, 5);
  let name = first;
  for (let n = 2; roles.some((role) => role.name === name); n++) name = `${first.slice(0, 5 - `${n}`.length)}${n}`;
  const role = server.newRole(account, serverId, name);
  if (all) giveEverything(server, role);
  else {
    growTo(server, role, Number(day));
    if (Number(day) >= REPLACEMENT_DAY) replaceFirstHeroes(server, role);
    claimAndSpendAll(server, role, () => advanceCampaign(role));
    // The player has already read all messages.
    delete role.waiting;
  }
}

const REMAINING_VICTORIES = 2;
/**
 * Minimum share of the recommended power with which a test role usually wins. The value comes from simulated fights.
 */
const MIN_POWER_SHARE = 0.9;
/** Moves the role forward in the campaign, but leaves `REMAINING_VICTORIES` checkpoints that it can win. */
function advanceCampaign({ values, goals }: Role): void {
  const firstTooHard = checkpoints.rows.findIndex(
    ({ $_recommendPower, $_openLev, $_ling }) =>
      MIN_POWER_SHARE * $_recommendPower > values.f_fight || $_openLev > values.f_level || $_ling > goals.stars,
  );
  values.f_checkPoint = Math.max(values.f_checkPoint, firstTooHard - REMAINING_VICTORIES);
}
