import { AttrType } from '../../../src/hero/attributes/AttrType';
import { HpKind, STAGES } from '../../../src/pve/crawl/CrawlConst';
import {
  DiLaoAngerCMD,
  DiLaoBuffCMD,
  DiLaoBuffSelectCMD,
  DiLaoDiyuCMD,
  DiLaoENDTime,
  DiLaoHeroCMD,
  DiLaoHpCMD,
  DiLaoInfoCMD,
  DiLaoInitDiffCMD,
  DiLaoItemUseCMD,
  DiLaoLastCMD,
  DiLaoStarCMD,
} from '../../../src/pve/crawl/messages';
import { crawlPeriod } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { DIFFICULTIES } from './tables';

// Stored data of a player's run, its beginning, and the messages that show it to the player

/** A hero of the crawl team, with his attributes at the time when the team was saved. */
interface SavedHero {
  id: number;
  card: number;
  attrs: [id: number, value: number][];
}
interface Crawl {
  /** The period to which this run belongs. */
  period: number;
  /** Difficulty with which the run began. */
  first: number;
  /** Current difficulty. */
  difficulty: number;
  /** The last cleared stage, 0 if there is none. */
  stage: number;
  /** The crawl team. It has no heroes until the player saves it. */
  team: { heroes: SavedHero[]; power: number; spirit: number };
  /** Remaining HP of the heroes by id. Heroes without an entry have full HP. */
  hp: Record<number, number>;
  /** Remaining HP of the enemies in the next stage, by card id. */
  foes: Record<number, number>;
  /** Anger of the heroes by id. */
  anger: Record<number, number>;
  /** The player buys buffs with these stars, which he earns in fights. */
  stars: number;
  /** True if the stars of the last victory have been counted. */
  isStarred: boolean;
  /** True if the client is repeating the report of a fight that has already been counted. */
  isRepeated: boolean;
  /** Bought buffs, with the difficulty and the stage of the shop. */
  buffs: { stage: number; difficulty: number; buff: number }[];
  /** Used items that take effect in the next fight. */
  items: number[];
  /** Rewards of this run that the client cannot find in the tables, such as random drops: counts by item id. */
  extra: Record<number, number>;
  /** True if the player must choose between the easy and the hard version before the next fight. */
  mayChoose: boolean;
  isHard: boolean;
}
declare module '../../server/World' {
  interface Role {
    crawl: Crawl;
  }
}

export const newRun = (period: number, first: number): Crawl => ({
  stage: 0,
  team: { heroes: [], power: 0, spirit: 0 },
  hp: {},
  foes: {},
  anger: {},
  stars: 0,
  isStarred: true,
  isRepeated: false,
  buffs: [],
  items: [],
  extra: {},
  mayChoose: false,
  isHard: false,
  period,
  first,
  difficulty: first,
});
/** Starts a new run if a new period has begun. */
export function startPeriod(server: GameServer, role: Role): void {
  const { n } = crawlPeriod(server);
  const { period, team, first } = role.crawl;
  if (period !== n) role.crawl = newRun(n, team.heroes.length ? nextFirstDifficulty(role.crawl) : first);
}
/**
 * Returns the difficulty with which the player begins a new period. This is the highest one that he cleared in his last
 * run. If he cleared none, the new period begins one difficulty lower than that run.
 */
function nextFirstDifficulty({ first, difficulty, stage }: Crawl): number {
  const isCleared = stage >= STAGES;
  if (difficulty === first) return isCleared ? first : Math.max(1, first - 1);
  // Never begin at the highest difficulty, so that the player can choose a harder one in each run.
  return isCleared ? Math.min(DIFFICULTIES - 1, difficulty) : first;
}

export const maxHpOf = ({ attrs }: SavedHero) => attrs.find(([id]) => id === AttrType.$_hp_Max)?.[1] ?? 0;
export const isDead = ({ crawl }: Role, { id }: SavedHero) => crawl.hp[id] === 0;
/** Returns the buffs bought in the current difficulty, as pairs of stage and buff. */
export const boughtInDifficulty = ({ crawl }: Role): [number, number][] =>
  crawl.buffs.filter(({ difficulty }) => difficulty === crawl.difficulty).map(({ stage, buff }) => [stage, buff]);

// Messages

/** Converts a saved record, whose keys are strings, to the map that the messages need. */
const toMap = (values: Record<number, number>) =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), value]));

export const teamInfo = ({ crawl: { team } }: Role) => ({
  $_fightPower: team.power,
  $_heroes: team.heroes.map(({ id, card: $_card, attrs: $_attrs }) => ({ id, $_card, $_attrs })),
  $_jingling: team.spirit,
});
/** Returns the remaining HP of one side. `$_kind` is one of `HpKind`. */
export const hpInfo = ({ crawl }: Role, $_kind: number) => ({
  $_kind,
  $_hp: toMap($_kind === HpKind.OWN ? crawl.hp : crawl.foes),
});
export const angerInfo = ({ crawl }: Role) => ({ $_anger: toMap(crawl.anger) });
/** Returns whether the player must choose between the easy and the hard version, and which of them he plays. */
export const versionInfo = ({ crawl }: Role) => ({ $_mayChoose: crawl.mayChoose, $_isHard: crawl.isHard });

export function sendHp(server: GameServer, role: Role, kind: number): void {
  server.push(DiLaoHpCMD, hpInfo(role, kind), role);
}
export function sendStars(server: GameServer, role: Role): void {
  server.push(DiLaoStarCMD, { $_stars: role.crawl.stars }, role);
}
export function sendExtraRewards(server: GameServer, role: Role): void {
  server.push(DiLaoLastCMD, { $_awards: [...toMap(role.crawl.extra)] }, role);
}
export function sendItems(server: GameServer, role: Role): void {
  // The client adds the items to those that it knows, so first send an empty list, which removes them.
  server.push(DiLaoItemUseCMD, { $_items: [] }, role);
  if (role.crawl.items.length) server.push(DiLaoItemUseCMD, { $_items: role.crawl.items }, role);
}
export function sendBuffs(server: GameServer, role: Role): void {
  const $_buffs = role.crawl.buffs.map(({ buff: $_buffId }, i) => ({
    id: i + 1,
    $_buffId,
    $_isUse: true,
    $_times: -1,
  }));
  server.push(DiLaoBuffCMD, { $_buffs }, role);
  server.push(DiLaoBuffSelectCMD, { $_bought: boughtInDifficulty(role) }, role);
}
export function sendProgress(server: GameServer, role: Role): void {
  server.push(DiLaoInfoCMD, { $_diff: role.crawl.difficulty, $_stage: role.crawl.stage }, role);
}
/** Sends the whole run. */
export function sendState(server: GameServer, role: Role): void {
  const { push } = server;
  push(DiLaoENDTime, { $_end: crawlPeriod(server).until }, role);
  push(DiLaoHeroCMD, teamInfo(role), role);
  sendHp(server, role, HpKind.OWN);
  sendHp(server, role, HpKind.ENEMIES);
  push(DiLaoAngerCMD, angerInfo(role), role);
  sendStars(server, role);
  push(DiLaoDiyuCMD, versionInfo(role), role);
  sendExtraRewards(server, role);
  push(DiLaoInitDiffCMD, { $_diff: role.crawl.first }, role);
  sendItems(server, role);
  sendBuffs(server, role);
  sendProgress(server, role);
}
