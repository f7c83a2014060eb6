import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { FULL_RATE } from '../../../src/core/config/rates';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { HARD_HP_FACTOR, HpKind, STAGES } from '../../../src/pve/crawl/CrawlConst';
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
  DiLaoRe0CMD,
  DiLaoResCMD,
  DiLaoStarCMD,
} from '../../../src/pve/crawl/messages';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { crawlPeriod } from '../../content/calendar';
import { card } from '../../content/cast';
import { enemyStats, opensAt } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { companionsOf, lineup, player } from '../../core/players';
import { reward, spend } from '../../core/values';
import { hasNoEffect, uses } from '../../items/stores/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { buffs } from './buffs';
import { Potion, RESET } from './goods';
import { BONUS, DIFFICULTIES, difficulties, drops, levelOf, stages } from './tables';

/** A hero of the crawl team, with his attributes at the time when the team was saved. */
interface SavedHero {
  id: number;
  card: number;
  attrs: [id: number, value: number][];
}
/** The run of a role. */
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

const UNLOCK_RULE = 14;
const isOpen = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
const NEW_RUN: Omit<Crawl, 'period' | 'first' | 'difficulty'> = {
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
};
const newRun = (period: number, first: number): Crawl =>
  structuredClone({ ...NEW_RUN, period, first, difficulty: first });

const rowAt = (difficulty: number, stage: number) =>
  stages.rows.find((row) => row.$_diff === difficulty && row.id === stage);
const nextStage = ({ crawl }: Role) => rowAt(crawl.difficulty, crawl.stage + 1);
const enemiesOf = (row: ReturnType<typeof rowAt>): number[] =>
  row?.$_bossIds ? row.$_bossIds.split(',').map(Number) : [];
const toMap = (values: Record<number, number>) =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), value]));
const maxHpOf = ({ attrs }: SavedHero) => attrs.find(([id]) => id === AttrType.$_hp_Max)?.[1] ?? 0;
const isDead = ({ crawl }: Role, { id }: SavedHero) => crawl.hp[id] === 0;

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

function sendRun({ push }: GameServer, role: Role): void {
  const { crawl } = role;
  const { team } = crawl;
  const $_heroes = team.heroes.map(({ id, card: $_card, attrs: $_attrs }) => ({ id, $_card, $_attrs }));
  push(DiLaoHeroCMD, { $_fightPower: team.power, $_heroes, $_jingling: team.spirit }, role);
  push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: toMap(crawl.hp) }, role);
  push(DiLaoHpCMD, { $_kind: HpKind.ENEMIES, $_hp: toMap(crawl.foes) }, role);
  push(DiLaoAngerCMD, { $_anger: toMap(crawl.anger) }, role);
  push(DiLaoStarCMD, { $_stars: crawl.stars }, role);
  push(DiLaoDiyuCMD, { $_mayChoose: crawl.mayChoose, $_isHard: crawl.isHard }, role);
  push(DiLaoLastCMD, { $_awards: [...toMap(crawl.extra)] }, role);
  push(DiLaoInitDiffCMD, { $_diff: crawl.first }, role);
}
function sendItems({ push }: GameServer, role: Role): void {
  push(DiLaoItemUseCMD, { $_items: [] }, role);
  if (role.crawl.items.length) push(DiLaoItemUseCMD, { $_items: role.crawl.items }, role);
}
/** Returns the buffs bought in the current difficulty, as pairs of stage and buff. */
const boughtInDifficulty = ({ crawl }: Role): [number, number][] =>
  crawl.buffs.filter(({ difficulty }) => difficulty === crawl.difficulty).map(({ stage, buff }) => [stage, buff]);
function sendBuffs({ push }: GameServer, role: Role): void {
  const $_buffs = role.crawl.buffs.map(({ buff: $_buffId }, i) => ({
    id: i + 1,
    $_buffId,
    $_isUse: true,
    $_times: -1,
  }));
  push(DiLaoBuffCMD, { $_buffs }, role);
  push(DiLaoBuffSelectCMD, { $_bought: boughtInDifficulty(role) }, role);
}
const sendProgress = ({ push }: GameServer, role: Role) =>
  push(DiLaoInfoCMD, { $_diff: role.crawl.difficulty, $_stage: role.crawl.stage }, role);
function sendState(server: GameServer, role: Role): void {
  server.push(DiLaoENDTime, { $_end: crawlPeriod(server).until }, role);
  sendRun(server, role);
  sendItems(server, role);
  sendBuffs(server, role);
  sendProgress(server, role);
}

// Rewards of a stage

/**
 * Returns the factor for the rewards of a stage. The difficulty that the player chooses after the first one can have a
 * `BONUS`. The hard version of a difficulty doubles the rewards of its last stage.
 */
function rewardFactorOf({ crawl }: Role, stage: number): number {
  const bonus = crawl.difficulty > crawl.first ? (BONUS[crawl.difficulty - crawl.first - 1] ?? 0) : 0;
  return (1 + bonus / 100) * (stage === STAGES && crawl.isHard ? 2 : 1);
}
/** Gives the rewards of the next stage and returns them as pairs of item and count. */
function completeStage(server: GameServer, role: Role, row: NonNullable<ReturnType<typeof rowAt>>): [number, number][] {
  const { crawl } = role;
  const factor = rewardFactorOf(role, row.id);
  const given: [number, number][] = [];
  for (const { $_gain, $_rate } of drops.rows.filter(({ id }) => id === row.$_drop)) {
    if (server.random() * FULL_RATE >= $_rate) continue;
    const [{ good, count }] = gainsOf($_gain);
    if (!good) continue;
    const [withBonus] = gainsOf(rewardsWithBonus(server, SjjlConst.$_ID_DILAO, $_gain));
    const total = Math.round(withBonus.count * factor);
    reward(server, role, $_gain.replace(/\d+$/, `${total}`));
    given.push([good.id, total]);
    // The client knows the guaranteed rewards of all stages except the last one. `extra` only contains the rest.
    const known = $_rate >= FULL_RATE && row.id < STAGES ? count : 0;
    if (total > known) crawl.extra[good.id] = (crawl.extra[good.id] ?? 0) + total - known;
  }
  crawl.stage++;
  crawl.foes = {};
  crawl.isStarred = !row.$_bossIds;
  server.push(DiLaoLastCMD, { $_awards: [...toMap(crawl.extra)] }, role);
  server.push(DiLaoHpCMD, { $_kind: HpKind.ENEMIES, $_hp: new Map() }, role);
  sendProgress(server, role);
  return given;
}

export const crawlServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('crawl', () => newRun(0, 1));
  /** Starts a new run if a new period has begun. */
  const startPeriod = (role: Role) => {
    const { n } = crawlPeriod(server);
    const { period, team } = role.crawl;
    if (period !== n) role.crawl = newRun(n, team.heroes.length ? nextFirstDifficulty(role.crawl) : role.crawl.first);
  };
  onEnter((role) => {
    startPeriod(role);
    sendState(server, role);
  });
  eachDay((role) => {
    startPeriod(role);
    sendState(server, role);
  });
  onGrowTo((role, level) => {
    const first = stages.rows.findLast((row) => levelOf(row.$_diff) <= level - 8)?.$_diff ?? 1;
    role.crawl = newRun(crawlPeriod(server).n, Math.min(DIFFICULTIES - 1, first));
  });

  answer(DiLaoHeroCMD, (role) => {
    const { crawl } = role;
    const self = player(server, role, role.id);
    if (!isOpen(role)) refuse(server, role, Refusal.NOT_OPEN);
    else if (self && !crawl.team.heroes.length) {
      const heroes = lineup(server, self).map((hero) => ({
        id: hero.$_heroId,
        card: hero.$_heroBase,
        attrs: hero.$_attrs,
      }));
      const spirit = companionsOf(server, self)[0]?.$_heroBase ?? 0;
      crawl.team = { heroes, power: role.values.f_fight, spirit };
    }
    const { heroes, power, spirit } = crawl.team;
    const $_heroes = heroes.map(({ id, card: $_card, attrs: $_attrs }) => ({ id, $_card, $_attrs }));
    return { $_fightPower: power, $_heroes, $_jingling: spirit };
  });

  // Results of fights. After a lost connection the client may repeat a report. It must not count twice

  const maxEnemyHp = (id: number, isHard: boolean) =>
    Math.round(enemyStats(card(Math.floor(id / 1000)), id % 1000).$_hpMax * (isHard ? HARD_HP_FACTOR : 1));
  /**
   * Returns whether a reported fight began in the previous period. When a new period begins, the crawl team is deleted.
   */
  const isExpired = ({ crawl }: Role) => !crawl.team.heroes.length;
  answer(DiLaoHpCMD, (role, { $_kind, $_hp }) => {
    const { crawl } = role;
    if ($_kind === HpKind.OWN) {
      for (const [id, hp] of $_hp) {
        const hero = crawl.team.heroes.find((member) => member.id === id);
        // A fight cannot revive heroes.
        if (hero && !isDead(role, hero)) crawl.hp[id] = Math.max(0, Math.min(hp, maxHpOf(hero)));
      }
      return { $_kind, $_hp: toMap(crawl.hp) };
    }
    const foes = enemiesOf(nextStage(role));
    crawl.isRepeated = !isExpired(role) && !$_hp.every(([id]) => foes.includes(id));
    if (!crawl.isRepeated && !isExpired(role)) {
      for (const [id, hp] of $_hp) {
        const before = crawl.foes[id] ?? maxEnemyHp(id, crawl.isHard);
        crawl.foes[id] = Math.max(0, Math.min(hp, before));
      }
    }
    return { $_kind, $_hp: toMap(crawl.foes) };
  });
  answer(DiLaoAngerCMD, (role, { $_anger }) => {
    const { crawl } = role;
    const own = $_anger.filter(([id]) => crawl.team.heroes.some((hero) => hero.id === id));
    crawl.anger = { ...crawl.anger, ...Object.fromEntries(own) };
    return { $_anger: toMap(crawl.anger) };
  });
  answer(DiLaoResCMD, (role, { $_isWin }) => {
    const { crawl } = role;
    const { isRepeated } = crawl;
    crawl.isRepeated = false;
    if (isRepeated) return { $_gains: [] };
    const row = nextStage(role);
    const foes = enemiesOf(row);
    if (foes.length && isExpired(role)) {
      refuse(server, role, Refusal.EXPIRED);
      return { $_gains: [] };
    }
    const isBeaten = !!row && isOpen(role) && foes.every((id) => crawl.foes[id] === 0);
    // The effect of a potion ends with the fight.
    if (foes.length && (isBeaten || !$_isWin) && crawl.items.length) {
      crawl.items = [];
      sendItems(server, role);
    }
    const given = $_isWin && isBeaten ? completeStage(server, role, row) : [];
    return { $_gains: given.map(([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] })) };
  });
  answer(DiLaoStarCMD, (role, { $_won }) => {
    const { crawl } = role;
    if (!crawl.isStarred) crawl.stars += Math.max(0, Math.min(3, $_won));
    crawl.isStarred = true;
    return { $_stars: crawl.stars };
  });

  // Between fights

  answer(DiLaoBuffSelectCMD, (role, { $_diff, $_stage, $_buffId }) => {
    const { crawl } = role;
    const shop = rowAt($_diff, $_stage);
    const price = buffs.rows.find(({ id }) => id === $_buffId)?.$_price ?? 0;
    // When the player opens a shop, the client sends `DiLaoResCMD`, which completes the stage of the shop. If this
    // message was lost, `crawl.stage` is still the stage before the shop.
    const isAtShop = $_diff === crawl.difficulty && ($_stage === crawl.stage || $_stage === crawl.stage + 1);
    const isSold = shop?.$_buffId.split('|').includes(`${$_buffId}`);
    const isBought = boughtInDifficulty(role).some(([stage, buff]) => stage === $_stage && buff === $_buffId);
    if (!isAtShop || !isSold) refuse(server, role, Refusal.NOT_OPEN);
    else if (isBought) refuse(server, role, Refusal.CLAIMED);
    else if (crawl.stars < price) refuse(server, role, Refusal.ITEMS);
    else {
      crawl.stars -= price;
      crawl.buffs.push({ stage: $_stage, difficulty: $_diff, buff: $_buffId });
      push(DiLaoStarCMD, { $_stars: crawl.stars }, role);
      sendBuffs(server, role);
    }
    return { $_bought: boughtInDifficulty(role) };
  });
  answer(DiLaoDiyuCMD, (role, { $_choose }) => {
    const { crawl } = role;
    const isCleared = crawl.difficulty === crawl.first && crawl.stage >= STAGES;
    const offered = difficulties.rows.find(({ id }) => id === crawl.difficulty)?.$_selectDiff.split('|');
    if (crawl.mayChoose && $_choose <= 1) {
      crawl.mayChoose = false;
      crawl.isHard = $_choose === 1;
    } else if (isCleared && offered?.includes(`${$_choose}`)) {
      Object.assign(crawl, { difficulty: $_choose, stage: 0, foes: {}, mayChoose: true });
      sendBuffs(server, role);
      sendProgress(server, role);
    } else refuse(server, role, Refusal.NOT_DONE);
    return { $_mayChoose: crawl.mayChoose, $_isHard: crawl.isHard };
  });
  answer(DiLaoRe0CMD, (role) => {
    const { period, first, difficulty } = role.crawl;
    if (difficulty === first) refuse(server, role, Refusal.NOT_DONE);
    else if (!spend(server, role, `item,${RESET.id},1`)) refuse(server, role, Refusal.ITEMS);
    else {
      role.crawl = newRun(period, first);
      sendState(server, role);
    }
    return {};
  });

  // Potions

  const sendHp = (role: Role) => push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: toMap(role.crawl.hp) }, role);
  const isWounded = ({ crawl }: Role, hero: SavedHero) => !!crawl.hp[hero.id] && crawl.hp[hero.id] < maxHpOf(hero);
  hasNoEffect.set(Potion.REVIVE, (role) => !role.crawl.team.heroes.some((hero) => isDead(role, hero)));
  hasNoEffect.set(Potion.HEAL, (role) => !role.crawl.team.heroes.some((hero) => isWounded(role, hero)));
  uses.set(Potion.REVIVE, (_, role) => {
    for (const hero of role.crawl.team.heroes) if (isDead(role, hero)) delete role.crawl.hp[hero.id];
    sendHp(role);
    return '';
  });
  uses.set(Potion.HEAL, (_, role) => {
    for (const hero of role.crawl.team.heroes) {
      const hp = role.crawl.hp[hero.id];
      if (hp) role.crawl.hp[hero.id] = Math.min(maxHpOf(hero), hp + Math.round(maxHpOf(hero) / 2));
    }
    sendHp(role);
    return '';
  });
  uses.set(Potion.ANGER, (_, role) => {
    role.crawl.items = [Potion.ANGER];
    sendItems(server, role);
    return '';
  });

  adminCommands.push({
    type: '副本',
    cmd: 'crawl',
    desc: '地牢的难度与已通关的阶段',
    example: 'crawl 1 7',
    run(_, role, difficulty, stage = 0) {
      const { first, team } = role.crawl;
      role.crawl = { ...newRun(crawlPeriod(server).n, Math.min(first, difficulty)), difficulty, stage, team };
      role.crawl.stars = 20;
      sendState(server, role);
      return `难度${difficulty}，第${stage}层`;
    },
  });
};
