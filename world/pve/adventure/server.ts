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
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { reward, rewardAndShow, spend } from '../../core/values';
import { extraOf, findItem, followThings, takeItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { CHESTS, ENTRANCE, FIGHTS, isTask, neighbours } from './boards';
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
  strengthenTeam,
  teamHp,
  turnPage,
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
  worthOfFind,
} from './tables';

const UNLOCK_RULE = 9;
const { $_ITEM_KEY, $_ITEM_HP, $_ITEM_MAGIC } = Event;
/** Items that help on the board. */
const TOOLS = [$_ITEM_HP, $_ITEM_HP, PICKAXE, TORCH, ROPE, COPPER_KEY, SILVER_KEY, GOLD_KEY, $_ITEM_MAGIC];
/** Part of the HP that a potion restores, and that a hero loses by resolving an event. */
const POTION_HEALING = 0.5;
const OBSTACLE_DAMAGE = 0.15;

const handlerOf = (row: Mission, event: number) =>
  handlers.rows.find((one) => one.$_diff === row.$_diff && one.$_eventId === event);
const maxHpOf = (foe: number) => enemyStats(cardOf(Math.floor(foe / 1000)), foe % 1000).$_hpMax;
const cardsOf = ({ $_monster }: { $_monster: string }) => $_monster.split('|').map(Number);

function starsOf(role: Role, hero: number): number {
  const thing = findItem(role, hero);
  const own = role.adventure.run?.team.find(({ id }) => id === hero);
  if (!thing || !own) return 0;
  const { star, lastStar } = qualities[cardOf(own.card).quality];
  return Math.min(lastStar, star + extraOf(thing, ItemsConst.$_EXATTR_TUPO));
}

export const adventureServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo, random } = server;
  rolePart('adventure', () => ({ level: 1, exp: 0, passed: {} }));
  onEnter((role) => {
    sendLevel(server, role);
    sendMission(server, role);
  });
  onGrowTo((role, level) => {
    const reached = Array.from({ length: LEVELS }, (_, i) => i + 1).filter((one) => roleLevelOf(one) <= level);
    const own = Math.max(1, reached.length);
    // A role that starts at a higher level still has some missions of its adventure level left.
    const last = missions.rows.findLast((row) => row.$_diff < own)?.id ?? 0;
    const passed = Object.fromEntries(Array.from({ length: last + (own > 1 ? 2 : 0) }, (_, i) => [i + 1, 100]));
    role.adventure = { level: own, exp: own > 1 ? 40 : 0, passed };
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
    const mayNot =
      role.values.f_level < opensAt(UNLOCK_RULE) ||
      !row ||
      row.$_diff !== adventure.level ||
      (isSweep
        ? (adventure.passed[id] ?? 0) < 100
        : id > nextMissionOf(role) || role.values.f_fight < row.$_needCombat);
    if (adventure.run || mayNot) refuse(server, role, Refusal.NOT_DONE);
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
    const isHunt = rowOf(run.id)?.$_type === Event.$_TYPE_MONSTER;
    finishMission(server, role, isHunt && !run.pages.flat().some((event) => FIGHTS.includes(event)));
  });

  // Board

  /** Calls `act` and sends the cells whose appearance has changed. */
  function changeCell(role: Role, run: Run, cell: number, act: () => void): void {
    const near = [cell, ...neighbours(cell)];
    const before = near.map((one) => eventAt(run, one));
    act();
    for (const [i, $_gridId] of near.entries()) {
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
    const worth = worthOfFind(row);
    const pick = () => `item,${TOOLS[Math.floor(random() * TOOLS.length)]},1`;
    switch (event) {
      case Event.$_KEY:
        return `item,${$_ITEM_KEY},1`;
      case Event.$_A_HAVE:
      case Event.$_TALK:
        return pick();
      case Event.$_A_NO_OPEN:
        return `${pick()}|${goods(worth, 'coin')}`;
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
          turnPage(server, run);
          sendMission(server, role);
        }
        return;
      }
      // A second tap may arrive after the event has been resolved.
      if (!isTask(event) || FIGHTS.includes(event)) return;
      if (event === Event.$_CHECK) {
        const needed = Number(solution?.$_params);
        if (!run.team.some(({ id }) => starsOf(role, id) >= needed)) return;
      } else if (solution?.$_itemId && !takeItem(server, role, solution.$_itemId)) return;
      if (event === Event.$_SHOP) {
        run.shop = merchantGoods.map(({ id }) => id).slice(1);
        push(ShopMxwfCMD, { $_goods: run.shop }, role);
      }
      if (event === Event.$_A_MAGIC) {
        if (!spend(server, role, `gold,${SPRING_PRICE}`)) {
          refuse(server, role, Refusal.DIAMONDS);
          return;
        }
        for (const hero of run.team) hero.hp = hero.most;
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
    const now = runningMission(role);
    if (now) actions[$_type]?.(role, ...now, $_gridId);
  });
  answer(MaoXianMoneyHandlerCMD, (role, { $_gridId }) => {
    const now = runningMission(role);
    const cost = now && handlerOf(now[1], eventAt(now[0], $_gridId))?.$_cost;
    if (now && cost && spend(server, role, cost)) resolveEvent(role, ...now, $_gridId);
  });
  answer(MaoXianFightHandlerCMD, (role, { $_gridId, $_heroId }) => {
    const now = runningMission(role);
    if (!now) return;
    const [stars, health] = (handlerOf(now[1], eventAt(now[0], $_gridId))?.$_params ?? '').split('|').map(Number);
    const hero = now[0].team.find(({ id }) => id === $_heroId);
    if (!health || !hero || starsOf(role, $_heroId) < stars || (100 * hero.hp) / hero.most < health) return;
    hero.hp = Math.max(1, Math.round(hero.hp - OBSTACLE_DAMAGE * hero.most));
    push(MaoXianHeroHPCMD, teamHp(now[0]), role);
    resolveEvent(role, ...now, $_gridId);
  });
  answer(MaoXianItemConsumeCMD, (role, { $_idList }) => {
    const { run } = role.adventure;
    for (const id of new Set($_idList.slice(0, MAX_POTIONS))) {
      const hero = run?.team.find((one) => one.id === id);
      if (!hero?.hp || hero.hp >= hero.most || !takeItem(server, role, $_ITEM_HP)) continue;
      hero.hp = Math.min(hero.most, Math.round(hero.hp + POTION_HEALING * hero.most));
    }
    if (run) push(MaoXianHeroHPCMD, teamHp(run), role);
  });

  // Fights. The client reports each one in three messages and repeats them if the connection was lost

  function winFight(role: Role, run: Run, row: Mission, cell: number): string {
    // After a talk, the client chooses any group of monsters. That can be the boss group, which has no key there.
    const isBoss = run.groups[cell] === BOSS_GROUP && eventAt(run, cell) === Event.$_FIGHT;
    const kind = Number(row.$_taskInfo.split(',')[0]);
    if (kind === Task.MONSTERS || (kind === Task.BOSS && isBoss)) run.task++;
    run.beaten++;
    const gains = goods((isBoss ? 4 : 1) * worthOfFind(row), 'hero_exp', 'coin');
    reward(server, role, gains);
    run.gains.push(gains);
    if (isBoss) giveFoundItems(server, role, cell, `item,${$_ITEM_KEY},1`);
    delete run.groups[cell];
    delete run.enemies[cell];
    clearCell(role, run, cell);
    return gains;
  }
  answer(MaoXianEnemyCMD, (role, { $_gridId, $_data }) => {
    const now = runningMission(role);
    if (!now) return { $_cells: [] };
    const [run, row] = now;
    if (run.won?.cell === $_gridId && eventAt(run, $_gridId) === Event.$_WALK) run.won.isToldAgain = true;
    const cards = $_data.map(([card]) => card);
    const fits = (group: { $_monster: string }) => cards.every((card) => cardsOf(group).includes(card));
    if (eventAt(run, $_gridId) === Event.$_TALK_FIGHT) {
      run.groups[$_gridId] ??= groups.rows.find((one) => one.$_diff === row.$_diff && fits(one))?.$_group ?? 0;
    }
    const group = groupOf(row.$_diff, run.groups[$_gridId]);
    if (group && fits(group) && FIGHTS.includes(eventAt(run, $_gridId))) {
      const left = run.enemies[$_gridId] ?? Object.fromEntries(cardsOf(group).map((card) => [card, maxHpOf(card)]));
      for (const [card, hp] of $_data) left[card] = left[card] && Math.min(maxHpOf(card), hp);
      run.enemies[$_gridId] = left;
    }
    return enemiesOf(run);
  });
  answer(MaoXianHeroHPCMD, (role, { $_data }) => {
    const { run } = role.adventure;
    for (const [id, hp] of $_data) {
      const hero = run?.team.find((one) => one.id === id);
      if (hero?.hp) hero.hp = Math.min(hero.most, hp);
    }
    return run && teamHp(run);
  });
  answer(MaoXianBattleResCMD, (role) => {
    const now = runningMission(role);
    if (!now) return {};
    const [run, row] = now;
    for (const [cell, left] of Object.entries(run.enemies)) {
      if (Object.values(left).some(Boolean)) continue;
      run.won = { cell: Number(cell), gains: winFight(role, run, row, Number(cell)), isToldAgain: true };
    }
    if (run.won?.isToldAgain) {
      run.won.isToldAgain = false;
      push(MaoXianFightResCMD, { $_items: rewardItems(run.won.gains) }, role);
    }
    return {};
  });

  adminCommands.push({
    type: '副本',
    cmd: 'adventure',
    desc: '冒险等级，并开始第几个冒险，地图全开，或各种事件依次一格',
    example: 'adventure 3 1 open 或 adventure 3 1 all',
    run(_, role, level, mission, words) {
      const own = Math.min(LEVELS, Math.max(1, level));
      const before = missions.rows.filter(({ $_diff }) => $_diff < own);
      role.adventure = { level: own, exp: 0, passed: Object.fromEntries(before.map(({ id }) => [id, 100])) };
      sendLevel(server, role);
      const row = missions.rows.filter(({ $_diff }) => $_diff === own)[(mission ?? 0) - 1];
      if (row) startMission(server, role, row);
      const { run } = role.adventure;
      const isAll = words.includes('all');
      if (run?.pages.length && isAll) {
        run.pages[0] = kindsOfCells.toSpliced(ENTRANCE, 0, Event.$_WALK);
        run.groups = { [run.pages[0].indexOf(Event.$_FIGHT)]: 1 };
      }
      if (run && (isAll || words.includes('open'))) run.open = Array.from({ length: CELLS }, (_, cell) => cell);
      sendMission(server, role);
      return `冒险等级${own}`;
    },
  });
};

/** All events that boards can contain, in the order of their ids. */
const kindsOfCells = events.rows.map(({ $_eventId }) => $_eventId).filter((event) => event > Event.$_BUFF);

const rewardItems = (gains: string) =>
  gainsOf(gains).flatMap(({ good, count: $_quantity }) =>
    good ? { f_base_id: good.id, $_quantity, f_infoDict: [] } : [],
  );
