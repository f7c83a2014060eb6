import { expect, it } from 'vitest';
import { BattleCheckPointStageCMD } from '../../src/battle/flow/messages';
import { StarPlateChangeCMD } from '../../src/growth/astrolabe/messages';
import { YongzheExchangeCMD } from '../../src/hero/adventurer/messages';
import { RoleIconActiveCMD, RoleIconSwitchCMD } from '../../src/login/portrait/messages';
import { RewardShareGiftCMD } from '../../src/platform/share/messages';
import { DailyChengJiuSingleCMD, DailyTaskSingleCMD, WeeklyTaskSingleCMD } from '../../src/tasks/daily/messages';
import { BraveGetRewardCMD, BraveGetTaskCMD } from '../../src/tasks/pass/messages';
import { trades as starTrades } from '../growth/astrolabe/tables';
import { trades } from '../hero/adventurer/tables';
import { type AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { achievements, dailyTasks, weeklyTasks } from '../tasks/daily/tables';
import { isOpen } from './gates';
import { reward } from './values';

/** Returns true if a request changes the role. The real client would not send these requests. */
function changes(server: GameServer, role: Role, type: AnyMessage, ask: object): boolean {
  const before = JSON.stringify(role);
  server.askAs(role, type, ask);
  return JSON.stringify(role) !== before;
}

it.each<[what: string, type: AnyMessage, ...asks: object[]]>([
  [
    'claiming rewards of checkpoints that do not exist',
    BattleCheckPointStageCMD,
    { id: -1 },
    { id: -50 },
    { id: 0 },
    { id: 5 },
  ],
  [
    'claiming rewards for unknown types of shares',
    RewardShareGiftCMD,
    ...[0, 3, 9, -1].map((type) => ({ $_type: type, $_shared: 1 })),
  ],
  [
    'unlocking portraits that are rewards of other features',
    RoleIconActiveCMD,
    { $_type: 0, id: 90_004 },
    { $_type: 1, id: 6 },
  ],
  ['unlocking portraits without a price', RoleIconActiveCMD, { $_type: 0, id: 90_002 }, { $_type: 1, id: 70_000 }],
  [
    'using a portrait that does not exist',
    RoleIconSwitchCMD,
    { $_type: 0, id: 2 ** 31 - 1 },
    { $_type: 1, id: 70_000 },
  ],
  ['using a portrait that is still locked', RoleIconSwitchCMD, { $_type: 0, id: 90_002 }, { $_type: 1, id: 6 }],
])('%s: the request changes nothing', (_, type, ...asks) => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  for (const ask of asks) expect([ask, changes(server, role, type, ask)]).toEqual([ask, false]);
});

it.each<[what: string, type: AnyMessage, ask: object, prepare?: (server: GameServer, role: Role) => void]>([
  [
    'claiming a level reward of the pass',
    BraveGetRewardCMD,
    { id: 1 },
    (_, role) => Object.assign(role.pass, { exp: 500 }),
  ],
  ['claiming a task of the pass', BraveGetTaskCMD, { id: 101 }],
  ['claiming a daily task', DailyTaskSingleCMD, { $_taskId: dailyTasks.rows[0].id }, doAllTasks],
  ['claiming a weekly task', WeeklyTaskSingleCMD, { $_taskId: weeklyTasks.rows[0].id }, doAllTasks],
  ['claiming an achievement', DailyChengJiuSingleCMD, { $_type: achievements.rows[0].id }, doAllTasks],
  [
    'exchanging stars',
    StarPlateChangeCMD,
    { id: starTrades.rows[0].id },
    (server, role) => reward(server, role, `${starTrades.rows[0].$_cost1}|${starTrades.rows[0].$_cost2}`),
  ],
  [
    'exchanging badges',
    YongzheExchangeCMD,
    { id: trades.rows[0].id, $_count: 1 },
    (server, role) => reward(server, role, trades.rows[0].$_loss),
  ],
])('%s is refused until the feature is unlocked', (_, type, ask, prepare) => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  prepare?.(server, role);
  expect(changes(server, role, type, ask)).toBe(false);
  role.values.f_level = 100;
  expect(changes(server, role, type, ask)).toBe(true);
});
function doAllTasks(_: GameServer, role: Role): void {
  for (const name of ['login', 'quickFight', 'gather', 'boss', 'draw', 'heroLevel', 'level'] as const)
    role.deeds[name] = 1000;
}

it('unlocks a feature by level, VIP level and server day', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const at = (f_level: number, f_vipLevel = 0) => {
    Object.assign(role.values, { f_level, f_vipLevel });
    return isOpen(server, role, 63);
  };
  expect(at(39)).toBe(false);
  expect(at(40)).toBe(true);
  expect(at(9, 3)).toBe(false);
  expect(at(10, 3)).toBe(true);
  expect(at(10, 2)).toBe(false);
  // This feature is unlocked on the server's seventh day at the earliest
  role.values.f_level = 100;
  expect(isOpen(server, role, 80)).toBe(false);
  role.openTime -= 6 * 86_400;
  expect([isOpen(server, role, 80), isOpen(server, role, 9999)]).toEqual([true, true]);
});
