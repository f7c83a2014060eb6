import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { ShopMxwfCMD } from '../../../src/items/shop/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { CELLS, CellAction, MaoXianConst as Event, SPRING_PRICE } from '../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianBattleResCMD,
  MaoXianEnemyCMD,
  MaoXianEnterCMD,
  MaoXianFightHandlerCMD,
  MaoXianFightResCMD,
  MaoXianHeroHPCMD,
  MaoXianItemConsumeCMD,
  MaoXianMoneyHandlerCMD,
  MaoXianQuitCMD,
  MaoXianSingleCMD,
} from '../../../src/pve/adventure/messages';
import { costWithBonus } from '../../activity/bonuswindows/tables';
import { card as cardOf, qualities } from '../../content/cast';
import { enemyStats, opensAt } from '../../content/curve';
import { gainsOf, goods } from '../../content/goods';
import { pick } from '../../content/pseudoRandom';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { reward, rewardAndShow, spend } from '../../core/values';
import { extraOf, findItem, followThings, takeItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { CHESTS, FIGHTS, isResolvable, neighbours, START_CELL } from './boards';
import { COPPER_KEY, GOLD_KEY, merchantGoods, PICKAXE, ROPE, SILVER_KEY, TORCH } from './goods';
import {
  completeMission,
  enemiesOf,
  eventAt,
  finishMission,
  giveFoundItems,
  groupOf,
  MAX_POTIONS,
  nextMissionOf,
  passedOf,
  type Run,
  rowOf,
  sendLevel,
  sendMission,
  sendProgress,
  startMission,
  startNextBoard,
  strengthenTeam,
  teamHp,
} from './missions';
import {
  BOSS_GROUP,
  events,
  groups,
  handlers,
  LEVELS,
  type Mission,
  missions,
  roleLevelOf,
  Task,
  worthOfCell,
} from './tables';

const UNLOCK_RULE = 9;
const { $_ITEM_KEY, $_ITEM_HP, $_ITEM_MAGIC } = Event;
/** Items that the player can find on the board. One that is listed twice is found twice as often. */
const TOOLS = [$_ITEM_HP, $_ITEM_HP, PICKAXE, TORCH, ROPE, COPPER_KEY, SILVER_KEY, GOLD_KEY, $_ITEM_MAGIC];
/** Part of the maximum HP that a potion restores. */
const POTION_HEALING = 0.5;
/** Part of the maximum HP that a hero loses when he breaks open a chest or removes a barrier. */
const OBSTACLE_DAMAGE = 0.15;

const handlerOf = (mission: Mission, event: number) =>
  handlers.rows.find((row) => row.$_diff === mission.$_diff && row.$_eventId === event);
/** Returns the full HP of a monster. Its id is 1000 * card + rank. Monsters with a higher rank are stronger. */
const maxHpOf = (id: number) => enemyStats(cardOf(Math.floor(id / 1000)), id % 1000).$_hpMax;
const cardsOf = ({ $_monster }: { $_monster: string }) => $_monster.split('|').map(Number);

/** Returns the stars of a hero of the team, or 0 if he is not in it. */
function starsOf(role: Role, heroId: number): number {
  const item = findItem(role, heroId);
  const hero = role.adventure.run?.team.find(({ id }) => id === heroId);
  if (!item || !hero) return 0;
  const { star, lastStar } = qualities[cardOf(hero.card).quality];
  return Math.min(lastStar, star + extraOf(item, ItemsConst.$_EXATTR_TUPO));
}

export const adventureServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo, random } = server;
  rolePart('adventure', () => ({ level: 1, exp: 0, passed: {} }));
  onEnter((role) => {
    sendLevel(server, role);
    sendMission(server, role);
  });
  onGrowTo((role, level) => {
    const reached = Array.from({ length: LEVELS }, (_, i) => i + 1).filter((other) => roleLevelOf(other) <= level);
    const adventureLevel = Math.max(1, reached.length);
    // A test role has completed two of the five missions of its adventure level, or none if that level is the first.
    const last = missions.rows.findLast((row) => row.$_diff < adventureLevel)?.id ?? 0;
    const finished = last + (adventureLevel > 1 ? 2 : 0);
    const passed = Object.fromEntries(Array.from({ length: finished }, (_, i) => [i + 1, 100]));
    role.adventure = { level: adventureLevel, exp: adventureLevel > 1 ? 40 : 0, passed };
  });

  // Update the team when the heroes become stronger during a mission.
  const rolesToUpdate = new Set<Role>();
  followThings(server, (role) => {
    if (!role.adventure?.run || rolesToUpdate.has(role)) return;
    rolesToUpdate.add(role);
    server.atEndOfRequest(() => {
      rolesToUpdate.delete(role);
      strengthenTeam(server, role);
    });
  });

  answer(MaoXianEnterCMD, (role, { id, $_type }) => {
    const row = rowOf(id);
    const { adventure } = role;
    const isSweep = $_type === 1;
    const isNotAllowed =
      role.values.f_level < opensAt(UNLOCK_RULE) ||
      !row ||
      row.$_diff !== adventure.level ||
      (isSweep
        ? (adventure.passed[id] ?? 0) < 100
        : id > nextMissionOf(role) || role.values.f_fight < row.$_needCombat);
    if (adventure.run || isNotAllowed) refuse(server, role, Refusal.NOT_DONE);
    else {
      const cost = costWithBonus(server, SjjlConst.$_ID_MAOXIAN, gainsOf(row.$_consume)[0].count);
      if (!spend(server, role, `qingbao,${cost}`)) refuse(server, role, Refusal.ITEMS);
      else if (isSweep) {
        rewardAndShow(server, role, `${row.$_award}|${row.$_taskAward}`);
        countDeed(server, role, 'adventure');
        completeMission(server, role, row, 100);
      } else startMission(server, role, row);
    }
    return passedOf(role);
  });
  answer(MaoXianQuitCMD, (role) => {
    const { run } = role.adventure;
    if (!run) return;
    // The client sends this request when the player gives up, and also when he has beaten all monsters in a mission of
    // the monster type.
    const isMonsterMission = rowOf(run.id)?.$_type === Event.$_TYPE_MONSTER;
    finishMission(server, role, isMonsterMission && !run.pages.flat().some((event) => FIGHTS.includes(event)));
  });

  // Board

  /** Calls `change` to open or clear a cell, then tells the client what the cell and its neighbours now contain. */
  function changeCell(role: Role, run: Run, cell: number, change: () => void): void {
    const affected = [cell, ...neighbours(cell)];
    const before = affected.map((other) => eventAt(run, other));
    change();
    for (const [i, $_gridId] of affected.entries()) {
      const $_eventId = eventAt(run, $_gridId);
      if ($_eventId !== before[i]) push(MaoXianSingleCMD, { $_gridId, $_eventId }, role);
    }
    sendProgress(server, role);
  }
  const clearCell = (role: Role, run: Run, cell: number) =>
    changeCell(role, run, cell, () => {
      run.pages[run.page - 1][cell] = Event.$_WALK;
    });

  /** Returns the reward for resolving the event of a cell. */
  function rewardOfEvent(row: Mission, event: number): string {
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
  function resolveEvent(role: Role, run: Run, row: Mission, cell: number): void {
    const event = eventAt(run, cell);
    if (CHESTS.includes(event) && Number(row.$_taskInfo.split(',')[0]) === Task.CHESTS) run.task++;
    const gains = rewardOfEvent(row, event);
    if (gains) giveFoundItems(server, role, cell, gains);
    clearCell(role, run, cell);
  }

  /** Functions that carry out each `CellAction`. */
  const actions: Readonly<Record<number, (role: Role, run: Run, row: Mission, cell: number) => void>> = {
    [CellAction.ARRIVED](_, run, __, cell) {
      if (eventAt(run, cell) === Event.$_WALK) run.at = cell;
    },
    [CellAction.OPENED](role, run, row, cell) {
      if (eventAt(run, cell) !== Event.$_CAN_OPEN) return;
      if (spend(server, role, row.$_openNeed)) changeCell(role, run, cell, () => run.open.push(cell));
      else refuse(server, role, Refusal.ITEMS);
    },
    [CellAction.HANDLED](role, run, row, cell) {
      const event = eventAt(run, cell);
      const solution = handlerOf(row, event);
      if (event === Event.$_PORTAL_OUT) {
        if (!takeItem(server, role, $_ITEM_KEY)) return;
        if (run.page >= run.pages.length) finishMission(server, role, true);
        else {
          startNextBoard(server, run);
          sendMission(server, role);
        }
        return;
      }
      // A second tap may arrive after the event has been resolved.
      if (!isResolvable(event) || FIGHTS.includes(event)) return;
      if (event === Event.$_CHECK) {
        const needed = Number(solution?.$_params);
        if (!run.team.some(({ id }) => starsOf(role, id) >= needed)) return;
      } else if (solution?.$_itemId && !takeItem(server, role, solution.$_itemId)) {
        refuse(server, role, Refusal.ITEMS);
        return;
      }
      if (event === Event.$_SHOP) {
        run.shop = merchantGoods.map(({ id }) => id).slice(1);
        push(ShopMxwfCMD, { $_goods: run.shop }, role);
      }
      if (event === Event.$_A_MAGIC) {
        if (!spend(server, role, `gold,${SPRING_PRICE}`)) {
          refuse(server, role, Refusal.DIAMONDS);
          return;
        }
        for (const hero of run.team) hero.hp = hero.maxHp;
        push(MaoXianHeroHPCMD, teamHp(run), role);
      }
      resolveEvent(role, run, row, cell);
    },
    [CellAction.MAGIC](role, run, row, cell) {
      if (eventAt(run, cell) === Event.$_FIGHT && takeItem(server, role, $_ITEM_MAGIC)) winFight(role, run, row, cell);
    },
  };
  const runningMission = (role: Role): [Run, Mission] | undefined => {
    const { run } = role.adventure;
    const row = run && rowOf(run.id);
    return row && [run, row];
  };
  answer(MaoXianSingleCMD, (role, { $_gridId, $_type }) => {
    const running = runningMission(role);
    if (running) actions[$_type]?.(role, ...running, $_gridId);
  });
  answer(MaoXianMoneyHandlerCMD, (role, { $_gridId }) => {
    const running = runningMission(role);
    if (!running) return Refusal.OVER;
    const [run, row] = running;
    const cost = handlerOf(row, eventAt(run, $_gridId))?.$_cost;
    if (!cost) return Refusal.WRONG;
    if (spend(server, role, cost)) resolveEvent(role, run, row, $_gridId);
    return undefined;
  });
  answer(MaoXianFightHandlerCMD, (role, { $_gridId, $_heroId }) => {
    const running = runningMission(role);
    if (!running) return Refusal.OVER;
    const [run, row] = running;
    const [stars, health] = (handlerOf(row, eventAt(run, $_gridId))?.$_params ?? '').split('|').map(Number);
    const hero = run.team.find(({ id }) => id === $_heroId);
    if (!health || !hero || starsOf(role, $_heroId) < stars || (100 * hero.hp) / hero.maxHp < health)
      return Refusal.NOT_DONE;
    hero.hp = Math.max(1, Math.round(hero.hp - OBSTACLE_DAMAGE * hero.maxHp));
    push(MaoXianHeroHPCMD, teamHp(run), role);
    resolveEvent(role, run, row, $_gridId);
    return undefined;
  });
  answer(MaoXianItemConsumeCMD, (role, { $_idList }) => {
    const { run } = role.adventure;
    for (const id of new Set($_idList.slice(0, MAX_POTIONS))) {
      const hero = run?.team.find((other) => other.id === id);
      if (!hero?.hp || hero.hp >= hero.maxHp) continue;
      if (!takeItem(server, role, $_ITEM_HP)) {
        refuse(server, role, Refusal.ITEMS);
        break;
      }
      hero.hp = Math.min(hero.maxHp, Math.round(hero.hp + POTION_HEALING * hero.maxHp));
    }
    if (run) push(MaoXianHeroHPCMD, teamHp(run), role);
  });

  // Fights. The client reports each fight in three messages: the HP of the monsters, the HP of the heroes, and the end
  // of the fight. It repeats them if the connection was lost

  /** Clears the cell of beaten monsters, gives the rewards and returns them. */
  function winFight(role: Role, run: Run, row: Mission, cell: number): string {
    // Some cells contain a talk that leads to a fight (`$_TALK_FIGHT`). The client chooses the monsters of this fight
    // at random. If it chooses the boss, the victory does not count for the task of beating the boss, and brings no
    // key.
    const isBoss = run.groups[cell] === BOSS_GROUP && eventAt(run, cell) === Event.$_FIGHT;
    const task = Number(row.$_taskInfo.split(',')[0]);
    if (task === Task.MONSTERS || (task === Task.BOSS && isBoss)) run.task++;
    run.beaten++;
    const gains = goods((isBoss ? 4 : 1) * worthOfCell(row), 'hero_exp', 'coin');
    reward(server, role, gains);
    run.gains.push(gains);
    if (isBoss) giveFoundItems(server, role, cell, `item,${$_ITEM_KEY},1`);
    delete run.groups[cell];
    delete run.enemies[cell];
    clearCell(role, run, cell);
    return gains;
  }
  answer(MaoXianEnemyCMD, (role, { $_gridId, $_data }) => {
    const running = runningMission(role);
    if (!running) return { $_cells: [] };
    const [run, row] = running;
    if (run.won?.cell === $_gridId && eventAt(run, $_gridId) === Event.$_WALK) run.won.isReportedAgain = true;
    const cards = $_data.map(([card]) => card);
    const containsAll = (group: { $_monster: string }) => cards.every((card) => cardsOf(group).includes(card));
    // For each fight after a talk, the client chooses another group. Find out which one it is.
    const isNewGroup = eventAt(run, $_gridId) === Event.$_TALK_FIGHT;
    if (isNewGroup) {
      run.groups[$_gridId] =
        groups.rows.find((other) => other.$_diff === row.$_diff && containsAll(other))?.$_group ?? 0;
    }
    const group = groupOf(row.$_diff, run.groups[$_gridId]);
    if (group && containsAll(group) && FIGHTS.includes(eventAt(run, $_gridId))) {
      const fullHp = () => Object.fromEntries(cardsOf(group).map((card) => [card, maxHpOf(card)]));
      const hpByCard = isNewGroup ? Object.fromEntries($_data) : (run.enemies[$_gridId] ?? fullHp());
      // Monsters without HP stay dead.
      for (const [card, hp] of $_data) hpByCard[card] = hpByCard[card] && Math.min(maxHpOf(card), hp);
      run.enemies[$_gridId] = hpByCard;
    }
    return enemiesOf(run);
  });
  answer(MaoXianHeroHPCMD, (role, { $_data }) => {
    const { run } = role.adventure;
    for (const [id, hp] of $_data) {
      const hero = run?.team.find((other) => other.id === id);
      if (hero?.hp) hero.hp = Math.min(hero.maxHp, hp);
    }
    return run && teamHp(run);
  });
  answer(MaoXianBattleResCMD, (role) => {
    const running = runningMission(role);
    if (!running) return {};
    const [run, row] = running;
    let isNewVictory = false;
    for (const [cell, hpByCard] of Object.entries(run.enemies)) {
      if (Object.values(hpByCard).some(Boolean)) continue;
      run.won = { cell: Number(cell), gains: winFight(role, run, row, Number(cell)) };
      isNewVictory = true;
    }
    if (run.won && (isNewVictory || run.won.isReportedAgain)) {
      run.won.isReportedAgain = false;
      push(MaoXianFightResCMD, { $_items: rewardItems(run.won.gains) }, role);
    }
    return {};
  });

  adminCommands.push({
    type: '副本',
    cmd: 'adventure',
    desc: '冒险等级 第几个冒险 open：地图全开，all：每种事件各一格',
    example: 'adventure 3 1 open 或 adventure 3 1 all',
    run(_, role, level, mission, words) {
      const newLevel = Math.min(LEVELS, Math.max(1, level));
      const earlier = missions.rows.filter(({ $_diff }) => $_diff < newLevel);
      role.adventure = { level: newLevel, exp: 0, passed: Object.fromEntries(earlier.map(({ id }) => [id, 100])) };
      sendLevel(server, role);
      const row = missions.rows.filter(({ $_diff }) => $_diff === newLevel)[(mission ?? 0) - 1];
      if (row) startMission(server, role, row);
      const { run } = role.adventure;
      const isAll = words.includes('all');
      if (run?.pages.length && isAll) {
        run.pages[0] = openCellEvents.toSpliced(START_CELL, 0, Event.$_WALK);
        run.groups = { [run.pages[0].indexOf(Event.$_FIGHT)]: 1 };
      }
      if (run && (isAll || words.includes('open'))) run.open = Array.from({ length: CELLS }, (_, cell) => cell);
      sendMission(server, role);
      return `冒险等级${newLevel}`;
    },
  });
};

/** All events that an open cell can contain, in the order of their ids. */
const openCellEvents = events.rows.map(({ $_eventId }) => $_eventId).filter((event) => event > Event.$_BUFF);

const rewardItems = (gains: string) =>
  gainsOf(gains).flatMap(({ good, count: $_quantity }) =>
    good ? { f_base_id: good.id, $_quantity, f_infoDict: [] } : [],
  );
