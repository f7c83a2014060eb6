import { ShopMxwfCMD } from '../../../src/items/shop/messages';
import { MaoXianConst as Event, SPRING_PRICE } from '../../../src/pve/adventure/MaoXianConst';
import { MaoXianItemReturnCMD, MaoXianSingleCMD } from '../../../src/pve/adventure/messages';
import { gainsOf, goods } from '../../content/goods';
import { pick } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice, refuse } from '../../core/notices';
import { reward, spend } from '../../core/values';
import { takeItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { CHESTS, FIGHTS, isResolvable, neighbours } from './boards';
import { COPPER_KEY, GOLD_KEY, merchantGoods, PICKAXE, ROPE, SILVER_KEY, TORCH } from './goods';
import {
  eventAt,
  finishMission,
  type Run,
  type RunningMission,
  sendMission,
  sendProgress,
  startNextBoard,
} from './missions';
import { handlers, type Mission, Task, worthOfCell } from './tables';
import { sendHp, starsOf } from './team';

// What the player does on the cells of a board: he opens them, and resolves their events for a reward

const { $_ITEM_KEY, $_ITEM_HP, $_ITEM_MAGIC } = Event;
/** Items that the player can find on the board. One that is listed twice is found twice as often. */
const TOOLS = [$_ITEM_HP, $_ITEM_HP, PICKAXE, TORCH, ROPE, COPPER_KEY, SILVER_KEY, GOLD_KEY, $_ITEM_MAGIC];
/** Part of the maximum HP that a hero loses when he breaks open a chest or removes a barrier. */
const OBSTACLE_DAMAGE = 0.15;

/** Returns the row that says what the player needs to resolve an event: an item, diamonds, or a strong hero. */
const handlerOf = (mission: Mission, event: number) =>
  handlers.rows.find((row) => row.$_diff === mission.$_diff && row.$_eventId === event);

/** Calls `change` to open or clear a cell, then tells the client what the cell and its neighbours now contain. */
function changeCell(server: GameServer, role: Role, run: Run, cell: number, change: () => void): void {
  const affected = [cell, ...neighbours(cell)];
  const before = affected.map((other) => eventAt(run, other));
  change();
  for (const [i, $_gridId] of affected.entries()) {
    const $_eventId = eventAt(run, $_gridId);
    if ($_eventId !== before[i]) server.push(MaoXianSingleCMD, { $_gridId, $_eventId }, role);
  }
  sendProgress(server, role);
}
export function clearCell(server: GameServer, role: Role, run: Run, cell: number): void {
  changeCell(server, role, run, cell, () => {
    run.pages[run.page - 1][cell] = Event.$_WALK;
  });
}

export function moveExplorer(_server: GameServer, _role: Role, { run }: RunningMission, cell: number): void {
  if (eventAt(run, cell) === Event.$_WALK) run.at = cell;
}
export function openCell(server: GameServer, role: Role, { run, row }: RunningMission, cell: number): void {
  if (eventAt(run, cell) !== Event.$_CAN_OPEN) return;
  if (spend(server, role, row.$_openNeed)) changeCell(server, role, run, cell, () => run.open.push(cell));
  else refuse(server, role, Refusal.ITEMS);
}

// Events

const foundItems = defineNotice({ id: 2301, at: NoticeAt.PASSING, text: '{0}' });
/** Gives the player a reward from a cell. The client shows the items flying into the bag. */
export function giveFoundItems(server: GameServer, role: Role, cell: number, gains: string): void {
  reward(server, role, gains);
  role.adventure.run?.gains.push(gains);
  const found = gainsOf(gains);
  const $_items = found.flatMap(({ good }) => good?.id ?? []);
  server.push(MaoXianItemReturnCMD, { $_gridId: cell, $_items }, role);
  // The client only names the first item and no amounts, so send a notice with all amounts.
  const amounts = found.flatMap(({ good, count }) => (good && count > 1 ? `${good.name}+${count}` : []));
  if (amounts.length) notice(server, foundItems, [amounts.join('，')], role);
}
/** Returns the reward for resolving an event. */
function rewardOf({ random }: GameServer, row: Mission, event: number): string {
  const worth = worthOfCell(row);
  const randomTool = () => `item,${pick(TOOLS, random())},1`;
  switch (event) {
    case Event.$_KEY:
      return `item,${$_ITEM_KEY},1`;
    case Event.$_A_HAVE:
    case Event.$_TALK:
      return randomTool();
    case Event.$_A_NO_OPEN:
      return `${randomTool()}|${goods(worth, 'coin')}`;
    case Event.$_BOX_SMALL:
    case Event.$_CHECK:
      return goods(worth, 'coin', 'hero_exp');
    case Event.$_BOX_COPPER:
      return goods(1.5 * worth, 'hero_exp', 'coin');
    case Event.$_BOX_SILVER:
      return goods(2.5 * worth, 'hero_exp', 'coin');
    case Event.$_BOX_GOLD:
      return goods(4 * worth, 40_000_021, 'hero_exp', 'coin');
    default:
      return '';
  }
}
/** Gives the reward of an event and clears its cell. */
function finishEvent(server: GameServer, role: Role, { run, row }: RunningMission, cell: number): void {
  const event = eventAt(run, cell);
  if (CHESTS.includes(event) && Number(row.$_taskInfo.split(',')[0]) === Task.CHESTS) run.task++;
  const gains = rewardOf(server, row, event);
  if (gains) giveFoundItems(server, role, cell, gains);
  clearCell(server, role, run, cell);
}

/** Resolves an event in the usual way. Uses up the item that it needs, such as the key of a chest. */
export function resolveEvent(server: GameServer, role: Role, mission: RunningMission, cell: number): void {
  const { run, row } = mission;
  const event = eventAt(run, cell);
  if (event === Event.$_PORTAL_OUT) {
    usePortal(server, role, run);
    return;
  }
  // A second tap may arrive after the event has been resolved.
  if (!isResolvable(event) || FIGHTS.includes(event)) return;
  const needs = handlerOf(row, event);
  if (event === Event.$_CHECK) {
    if (!run.team.some(({ id }) => starsOf(role, id) >= Number(needs?.$_params))) return;
  } else if (needs?.$_itemId && !takeItem(server, role, needs.$_itemId)) {
    refuse(server, role, Refusal.ITEMS);
    return;
  }
  if (event === Event.$_SHOP) {
    run.shop = merchantGoods.map(({ id }) => id).slice(1);
    server.push(ShopMxwfCMD, { $_goods: run.shop }, role);
  }
  if (event === Event.$_A_MAGIC && !healAtSpring(server, role, run)) return;
  finishEvent(server, role, mission, cell);
}
/** Takes the player to the next board, or ends the mission on the last one. */
function usePortal(server: GameServer, role: Role, run: Run): void {
  if (!takeItem(server, role, $_ITEM_KEY)) return;
  if (run.page >= run.pages.length) finishMission(server, role, true);
  else {
    startNextBoard(server, run);
    sendMission(server, role);
  }
}
/** Heals the whole team for diamonds. Returns false if the player cannot pay. */
function healAtSpring(server: GameServer, role: Role, run: Run): boolean {
  if (!spend(server, role, `gold,${SPRING_PRICE}`)) {
    refuse(server, role, Refusal.DIAMONDS);
    return false;
  }
  for (const hero of run.team) hero.hp = hero.maxHp;
  sendHp(server, role);
  return true;
}

// Other ways to resolve an event. These functions return why this is not possible, or undefined

/** Resolves an event for diamonds. */
export function payForEvent(server: GameServer, role: Role, mission: RunningMission, cell: number): number | undefined {
  const cost = handlerOf(mission.row, eventAt(mission.run, cell))?.$_cost;
  if (!cost) return Refusal.WRONG;
  if (spend(server, role, cost)) finishEvent(server, role, mission, cell);
  return undefined;
}
/** Lets a hero break open a chest or remove a barrier. He needs enough stars and HP, and gets hurt. */
export function useForce(
  server: GameServer,
  role: Role,
  mission: RunningMission,
  cell: number,
  heroId: number,
): number {
  const { run, row } = mission;
  const [stars, health] = (handlerOf(row, eventAt(run, cell))?.$_params ?? '').split('|').map(Number);
  const hero = run.team.find(({ id }) => id === heroId);
  if (!health || !hero || starsOf(role, heroId) < stars || (100 * hero.hp) / hero.maxHp < health)
    return Refusal.NOT_DONE;
  hero.hp = Math.max(1, Math.round(hero.hp - OBSTACLE_DAMAGE * hero.maxHp));
  sendHp(server, role);
  finishEvent(server, role, mission, cell);
  return 0;
}
