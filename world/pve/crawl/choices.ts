import { STAGES } from '../../../src/pve/crawl/CrawlConst';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { buffs } from './buffs';
import { RESET } from './goods';
import { boughtInDifficulty, newRun, sendBuffs, sendProgress, sendStars, sendState } from './run';
import { difficulties, findStage } from './tables';

// What the player can do between the fights. These functions return 0, or the reason why it is not possible

/** Buys a buff for stars. `difficulty` and `stage` are those of the shop. */
export function buyBuff(server: GameServer, role: Role, difficulty: number, stage: number, buff: number): number {
  const { crawl } = role;
  const shop = findStage(difficulty, stage);
  // When the player opens a shop, the client sends `DiLaoResCMD`, which completes the stage of the shop. If this
  // message was lost, `crawl.stage` is still the stage before the shop.
  const isAtShop = difficulty === crawl.difficulty && (stage === crawl.stage || stage === crawl.stage + 1);
  if (!isAtShop || !shop?.$_buffId.split('|').includes(`${buff}`)) return Refusal.NOT_OPEN;
  if (boughtInDifficulty(role).some(([at, bought]) => at === stage && bought === buff)) return Refusal.CLAIMED;
  const price = buffs.get(buff).$_price;
  if (crawl.stars < price) return Refusal.ITEMS;
  crawl.stars -= price;
  crawl.buffs.push({ stage, difficulty, buff });
  sendStars(server, role);
  sendBuffs(server, role);
  return 0;
}

/**
 * After clearing the first difficulty of a run, the player makes two choices. The first `choice` is the id of the second
 * difficulty, the second one its version: 0 for easy, 1 for hard.
 */
export function choose(server: GameServer, role: Role, choice: number): number {
  const { crawl } = role;
  if (crawl.mayChoose && choice <= 1) {
    crawl.mayChoose = false;
    crawl.isHard = choice === 1;
    return 0;
  }
  const isCleared = crawl.difficulty === crawl.first && crawl.stage >= STAGES;
  const offered = difficulties.get(crawl.difficulty).$_selectDiff.split('|');
  if (!isCleared || !offered.includes(`${choice}`)) return Refusal.NOT_DONE;
  Object.assign(crawl, { difficulty: choice, stage: 0, foes: {}, mayChoose: true });
  sendBuffs(server, role);
  sendProgress(server, role);
  return 0;
}

/** Restarts the run for an item. This is possible once the player has chosen the second difficulty. */
export function restart(server: GameServer, role: Role): number {
  const { period, first, difficulty } = role.crawl;
  if (difficulty === first) return Refusal.NOT_DONE;
  if (!spend(server, role, `item,${RESET.id},1`)) return Refusal.ITEMS;
  role.crawl = newRun(period, first);
  sendState(server, role);
  return 0;
}
