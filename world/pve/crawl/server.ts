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

interface SavedHero {
  id: number;
  card: number;
  attrs: [id: number, value: number][];
}
interface Crawl {
  /** Number of the period to which this run belongs. */
  period: number;
  /** Difficulty at the start of the period, and the current one. */
  first: number;
  difficulty: number;
  stage: number;
  team: { heroes: SavedHero[]; power: number; spirit: number };
  // Own HP by hero, HP of enemies in the next stage by card, anger by hero
  hp: Record<number, number>;
  foes: Record<number, number>;
  anger: Record<number, number>;
  stars: number;
  /** The stars of the last victory have been counted. */
  isStarred: boolean;
  /** The current report repeats one that has already been counted. */
  isRepeated: boolean;
  /** Bought buffs with the difficulty and stage of the shop. */
  buffs: { stage: number; difficulty: number; buff: number }[];
  /** Used items that take effect in the next fight. */
  items: number[];
  /** Rewards by item that the client cannot calculate for the summary. */
  extra: Record<number, number>;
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
const next = ({ crawl }: Role) => rowAt(crawl.difficulty, crawl.stage + 1);
const enemiesOf = (row: ReturnType<typeof rowAt>): number[] =>
  row?.$_bossIds ? row.$_bossIds.split(',').map(Number) : [];
const entries = (values: Record<number, number>) =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), value]));
const maxOf = ({ attrs }: SavedHero) => attrs.find(([id]) => id === AttrType.$_hp_Max)?.[1] ?? 0;
const isDead = ({ crawl }: Role, { id }: SavedHero) => crawl.hp[id] === 0;

/**
 * Returns the first difficulty of the next period: where a successful run ended, or one below the start of a failed
 * one.
 */
function nextFirstDifficulty({ first, difficulty, stage }: Crawl): number {
  const isCleared = stage >= STAGES;
  if (difficulty === first) return isCleared ? first : Math.max(1, first - 1);
  return isCleared ? Math.min(DIFFICULTIES - 1, difficulty) : first;
}

function sendRun({ push }: GameServer, role: Role): void {
  const { crawl } = role;
  const { team } = crawl;
  const $_heroes = team.heroes.map(({ id, card: $_card, attrs: $_attrs }) => ({ id, $_card, $_attrs }));
  push(DiLaoHeroCMD, { $_fightPower: team.power, $_heroes, $_jingling: team.spirit }, role);
  push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: entries(crawl.hp) }, role);
  push(DiLaoHpCMD, { $_kind: HpKind.ENEMIES, $_hp: entries(crawl.foes) }, role);
  push(DiLaoAngerCMD, { $_anger: entries(crawl.anger) }, role);
  push(DiLaoStarCMD, { $_stars: crawl.stars }, role);
  push(DiLaoDiyuCMD, { $_mayChoose: crawl.mayChoose, $_isHard: crawl.isHard }, role);
  push(DiLaoLastCMD, { $_awards: [...entries(crawl.extra)] }, role);
  push(DiLaoInitDiffCMD, { $_diff: crawl.first }, role);
}
function sendItems({ push }: GameServer, role: Role): void {
  push(DiLaoItemUseCMD, { $_items: [] }, role);
  if (role.crawl.items.length) push(DiLaoItemUseCMD, { $_items: role.crawl.items }, role);
}
const boughtHere = ({ crawl }: Role): [number, number][] =>
  crawl.buffs.filter((one) => one.difficulty === crawl.difficulty).map(({ stage, buff }) => [stage, buff]);
function sendBuffs({ push }: GameServer, role: Role): void {
  const $_buffs = role.crawl.buffs.map(({ buff: $_buffId }, i) => ({
    id: i + 1,
    $_buffId,
    $_isUse: true,
    $_times: -1,
  }));
  push(DiLaoBuffCMD, { $_buffs }, role);
  push(DiLaoBuffSelectCMD, { $_bought: boughtHere(role) }, role);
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

/** Returns the factor for rewards. The second difficulty gives more, and the hard version doubles its last chest. */
function rewardFactorOf({ crawl }: Role, stage: number): number {
  const bonus = crawl.difficulty > crawl.first ? (BONUS[crawl.difficulty - crawl.first - 1] ?? 0) : 0;
  return (1 + bonus / 100) * (stage === STAGES && crawl.isHard ? 2 : 1);
}
function completeStage(server: GameServer, role: Role, row: NonNullable<ReturnType<typeof rowAt>>): [number, number][] {
  const { crawl } = role;
  const times = rewardFactorOf(role, row.id);
  const given: [number, number][] = [];
  for (const { $_gain, $_rate } of drops.rows.filter(({ id }) => id === row.$_drop)) {
    if (server.random() * FULL_RATE >= $_rate) continue;
    const [{ good, count }] = gainsOf($_gain);
    if (!good) continue;
    const [today] = gainsOf(rewardsWithBonus(server, SjjlConst.$_ID_DILAO, $_gain));
    const sum = Math.round(today.count * times);
    reward(server, role, $_gain.replace(/\d+$/, `${sum}`));
    given.push([good.id, sum]);
    // The client adds the guaranteed rewards of all stages except the last one.
    const known = $_rate >= FULL_RATE && row.id < STAGES ? count : 0;
    if (sum > known) crawl.extra[good.id] = (crawl.extra[good.id] ?? 0) + sum - known;
  }
  crawl.stage++;
  crawl.foes = {};
  crawl.isStarred = !row.$_bossIds;
  server.push(DiLaoLastCMD, { $_awards: [...entries(crawl.extra)] }, role);
  server.push(DiLaoHpCMD, { $_kind: HpKind.ENEMIES, $_hp: new Map() }, role);
  sendProgress(server, role);
  return given;
}

export const crawlServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('crawl', () => newRun(0, 1));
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
      const heroes = lineup(server, self).map((one) => ({
        id: one.$_heroId,
        card: one.$_heroBase,
        attrs: one.$_attrs,
      }));
      const spirit = companionsOf(server, self)[0]?.$_heroBase ?? 0;
      crawl.team = { heroes, power: role.values.f_fight, spirit };
    }
    const { heroes, power, spirit } = crawl.team;
    const $_heroes = heroes.map(({ id, card: $_card, attrs: $_attrs }) => ({ id, $_card, $_attrs }));
    return { $_fightPower: power, $_heroes, $_jingling: spirit };
  });

  // Results of fights. A report that is repeated after a lost connection must not change anything

  const maxEnemyHp = (id: number, isHard: boolean) =>
    Math.round(enemyStats(card(Math.floor(id / 1000)), id % 1000).$_hpMax * (isHard ? HARD_HP_FACTOR : 1));
  /** A report without a team belongs to a fight that began in the last period. */
  const isExpired = ({ crawl }: Role) => !crawl.team.heroes.length;
  answer(DiLaoHpCMD, (role, { $_kind, $_hp }) => {
    const { crawl } = role;
    if ($_kind === HpKind.OWN) {
      for (const [id, hp] of $_hp) {
        const hero = crawl.team.heroes.find((one) => one.id === id);
        // A fight cannot revive heroes.
        if (hero && !isDead(role, hero)) crawl.hp[id] = Math.max(0, Math.min(hp, maxOf(hero)));
      }
      return { $_kind, $_hp: entries(crawl.hp) };
    }
    const foes = enemiesOf(next(role));
    crawl.isRepeated = !isExpired(role) && !$_hp.every(([id]) => foes.includes(id));
    if (!crawl.isRepeated && !isExpired(role)) {
      for (const [id, hp] of $_hp) {
        const before = crawl.foes[id] ?? maxEnemyHp(id, crawl.isHard);
        crawl.foes[id] = Math.max(0, Math.min(hp, before));
      }
    }
    return { $_kind, $_hp: entries(crawl.foes) };
  });
  answer(DiLaoAngerCMD, (role, { $_anger }) => {
    const { crawl } = role;
    const own = $_anger.filter(([id]) => crawl.team.heroes.some((hero) => hero.id === id));
    crawl.anger = { ...crawl.anger, ...Object.fromEntries(own) };
    return { $_anger: entries(crawl.anger) };
  });
  answer(DiLaoResCMD, (role, { $_isWin }) => {
    const { crawl } = role;
    const { isRepeated } = crawl;
    crawl.isRepeated = false;
    if (isRepeated) return { $_gains: [] };
    const row = next(role);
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
    const isHere = $_diff === crawl.difficulty && ($_stage === crawl.stage || $_stage === crawl.stage + 1);
    const isSold = shop?.$_buffId.split('|').includes(`${$_buffId}`);
    const isBought = boughtHere(role).some(([stage, buff]) => stage === $_stage && buff === $_buffId);
    if (!isHere || !isSold) refuse(server, role, Refusal.NOT_OPEN);
    else if (isBought) refuse(server, role, Refusal.CLAIMED);
    else if (crawl.stars < price) refuse(server, role, Refusal.ITEMS);
    else {
      crawl.stars -= price;
      crawl.buffs.push({ stage: $_stage, difficulty: $_diff, buff: $_buffId });
      push(DiLaoStarCMD, { $_stars: crawl.stars }, role);
      sendBuffs(server, role);
    }
    return { $_bought: boughtHere(role) };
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

  const sendHp = (role: Role) => push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: entries(role.crawl.hp) }, role);
  const isWounded = ({ crawl }: Role, hero: SavedHero) => !!crawl.hp[hero.id] && crawl.hp[hero.id] < maxOf(hero);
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
      if (hp) role.crawl.hp[hero.id] = Math.min(maxOf(hero), hp + Math.round(maxOf(hero) / 2));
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
