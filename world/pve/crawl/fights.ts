import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { HARD_HP_FACTOR, HpKind, STAGES } from '../../../src/pve/crawl/CrawlConst';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { enemyHp } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import { companionsOf, lineup, player } from '../../core/players';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isDead, maxHpOf, sendExtraRewards, sendHp, sendItems, sendProgress } from './run';
import { BONUS, drops, findStage, type StageRow } from './tables';

// The crawl team, the results of its fights, and the rewards of the stages

/** Saves the player's present line-up as the team of this run, if it has no team yet. */
export function saveTeam(server: GameServer, role: Role): void {
  const self = player(server, role, role.id);
  if (!self || role.crawl.team.heroes.length) return;
  const heroes = lineup(server, self).map(({ $_heroId: id, $_heroBase: card, $_attrs: attrs }) => ({
    id,
    card,
    attrs,
  }));
  const spirit = companionsOf(server, self)[0]?.$_heroBase ?? 0;
  role.crawl.team = { heroes, power: role.values.f_fight, spirit };
}

// The client reports a fight in several messages: the HP of both sides, the anger, the outcome, and then the stars.
// After a lost connection it may repeat them. They must not count twice

const nextStage = ({ crawl }: Role) => findStage(crawl.difficulty, crawl.stage + 1);
/** Returns the card ids of the enemies in a stage. A stage with a chest or a shop has none. */
const enemiesOf = (stage?: StageRow): number[] => (stage?.$_bossIds ? stage.$_bossIds.split(',').map(Number) : []);
const maxEnemyHp = (id: number, isHard: boolean) => Math.round(enemyHp(id) * (isHard ? HARD_HP_FACTOR : 1));
/**
 * Returns whether a reported fight began in the previous period. When a new period begins, the crawl team is deleted.
 */
const isExpired = ({ crawl }: Role) => !crawl.team.heroes.length;

/** Values that the client reports, by the id of the hero or enemy. */
type Reported = readonly (readonly [id: number, value: number])[];
export function recordHeroHp(role: Role, reported: Reported): void {
  const { crawl } = role;
  for (const [id, hp] of reported) {
    const hero = crawl.team.heroes.find((member) => member.id === id);
    // A fight cannot revive heroes.
    if (hero && !isDead(role, hero)) crawl.hp[id] = Math.max(0, Math.min(hp, maxHpOf(hero)));
  }
}
export function recordEnemyHp(role: Role, reported: Reported): void {
  const { crawl } = role;
  const enemies = enemiesOf(nextStage(role));
  // If the enemies are not those of the next stage, the player has already cleared their stage.
  crawl.isRepeated = !isExpired(role) && !reported.every(([id]) => enemies.includes(id));
  if (crawl.isRepeated || isExpired(role)) return;
  for (const [id, hp] of reported) {
    const before = crawl.foes[id] ?? maxEnemyHp(id, crawl.isHard);
    crawl.foes[id] = Math.max(0, Math.min(hp, before));
  }
}
export function recordAnger({ crawl }: Role, reported: Reported): void {
  const own = reported.filter(([id]) => crawl.team.heroes.some((hero) => hero.id === id));
  crawl.anger = { ...crawl.anger, ...Object.fromEntries(own) };
}
/**
 * Ends the fight of the next stage. After a victory, completes the stage and returns its rewards. The client also
 * reports a victory when the player opens a chest or a shop.
 */
export function endFight(server: GameServer, role: Role, isWin: boolean): string {
  const { crawl } = role;
  const { isRepeated } = crawl;
  crawl.isRepeated = false;
  if (isRepeated) return '';
  const stage = nextStage(role);
  const enemies = enemiesOf(stage);
  if (enemies.length && isExpired(role)) {
    refuse(server, role, Refusal.EXPIRED);
    return '';
  }
  const isBeaten = !!stage && isOpen(server, role, OpenCVO.$_DILAO) && enemies.every((id) => crawl.foes[id] === 0);
  // The effect of a potion ends with the fight.
  if (enemies.length && (isBeaten || !isWin) && crawl.items.length) {
    crawl.items = [];
    sendItems(server, role);
  }
  return isWin && isBeaten ? completeStage(server, role, stage) : '';
}
/** Counts the stars of the last victory. */
export function earnStars({ crawl }: Role, won: number): void {
  if (!crawl.isStarred) crawl.stars += Math.max(0, Math.min(3, won));
  crawl.isStarred = true;
}

// Rewards

/** Gives the rewards of a stage and returns them. The player can then go on to the next stage. */
function completeStage(server: GameServer, role: Role, stage: StageRow): string {
  const { crawl } = role;
  const factor = rewardFactorOf(role, stage.id);
  const given: string[] = [];
  for (const { $_gain, $_rate } of drops.rows.filter(({ id }) => id === stage.$_drop)) {
    if (server.random() * FULL_RATE >= $_rate) continue;
    const [{ good, count }] = gainsOf($_gain);
    if (!good) continue;
    const [withBonus] = gainsOf(rewardsWithBonus(server, SjjlConst.$_ID_DILAO, $_gain));
    const total = Math.round(withBonus.count * factor);
    const gains = $_gain.replace(/\d+$/, `${total}`);
    reward(server, role, gains);
    given.push(gains);
    // The client knows the guaranteed rewards of all stages except the last one. `extra` only contains the rest.
    const known = $_rate >= FULL_RATE && stage.id < STAGES ? count : 0;
    if (total > known) crawl.extra[good.id] = (crawl.extra[good.id] ?? 0) + total - known;
  }
  crawl.stage++;
  crawl.foes = {};
  // A chest or a shop brings no stars.
  crawl.isStarred = !stage.$_bossIds;
  sendExtraRewards(server, role);
  sendHp(server, role, HpKind.ENEMIES);
  sendProgress(server, role);
  return given.join('|');
}
/**
 * Returns the factor for the rewards of a stage. The difficulty that the player chooses after the first one can have a
 * `BONUS`. The hard version of a difficulty doubles the rewards of its last stage.
 */
function rewardFactorOf({ crawl }: Role, stage: number): number {
  const bonus = crawl.difficulty > crawl.first ? (BONUS[crawl.difficulty - crawl.first - 1] ?? 0) : 0;
  return (1 + bonus / 100) * (stage === STAGES && crawl.isHard ? 2 : 1);
}
