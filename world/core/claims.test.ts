import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { AccRechargeAwardCMD } from '../../src/charge/sums/messages';
import { OpenCVO } from '../../src/core/config/OpenCVO';
import { races } from '../activity/goalrace/tables';
import { goalsOf, kindOf } from '../activity/goalrace/kinds';
import { progressRewards } from '../activity/packs/consecutive/tables';
import { taskList } from '../activity/tasklist/tables';
import { type EventName, periods } from '../content/calendar';
import { gainsOf } from '../content/goods';
import { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { levels } from '../tasks/pass/tables';
import { type Claims, claim, mailUnclaimed } from './claims';
import { countDeed } from './deeds';
import { Refusal } from './errorCodes';
import { isOpen } from './gates';
import { order, PayKind, paid } from './payments';

const DAY = 86_400;

/** Creates a role of level 60 on a server that has been open for `openDay` days. The date is 8 May, 10:00. */
function come(openDay: number, { file, date = new Date(2024, 4, 8, 10) }: { file?: string; date?: Date } = {}) {
  const server = new GameServer({ file });
  let now = date.getTime();
  server.now = () => now;
  const role = server.newRole('a', 10001, 'A');
  role.openTime = server.secondsAt(server.dayOf() - openDay + 1);
  // Begins the day again, with everything that runs on it
  role.day = 0;
  server.renew(role);
  Object.assign(role.values, { f_level: 60 });
  role.mail.mails = [];
  return {
    server,
    role,
    /** Comes back after this many days. */
    away(days: number) {
      now += 1000 * DAY * days;
      server.renew(role);
    },
  };
}
const RESTS = '未领取的奖励';
const rests = (role: Role) => role.mail.mails.filter(({ title }) => title === RESTS);
/** Total rewards that were sent by mail. */
const sent = (role: Role) => sums(rests(role).map(({ gains = '' }) => gains));
function sums(gains: readonly string[]): Record<string, number> {
  const all: Record<string, number> = {};
  for (const { good, count } of gainsOf(gains.filter(Boolean).join('|')))
    all[good?.name ?? '?'] = (all[good?.name ?? '?'] ?? 0) + count;
  return all;
}
/** Other features also send rewards for the same actions, so only compare these. */
function expectAmong(role: Role, ...gains: string[]): void {
  const all = sent(role);
  for (const [name, count] of Object.entries(sums(gains)))
    expect([name, (all[name] ?? 0) >= count]).toEqual([name, true]);
}
const firstDay = (name: EventName, nth = 0) => periods(name)[nth].first;

it('gives each reward once, and returns the reason of a refusal', () => {
  const { server, role } = come(1);
  const claims: Claims = {
    claimed: [],
    rewards: [
      { id: 1, gains: 'gold,50', isReached: true },
      { id: 2, gains: 'gold,500', isReached: false },
    ],
  };
  const before = role.values.f_gold;
  expect([1, 1, 2, 3].map((id) => claim(server, role, claims, id))).toEqual([
    0,
    Refusal.CLAIMED,
    Refusal.NOT_DONE,
    Refusal.WRONG,
  ]);
  expect(claim(server, role, claims, 3, Refusal.EXPIRED)).toBe(Refusal.EXPIRED);
  expect([role.values.f_gold - before, claims.claimed]).toEqual([50, [1]]);
});

it('sends one mail for everything that has ended, merges rewards of the same kind, and never sends them again', () => {
  const { server, role, away } = come(1);
  const of = (...gains: string[]): Claims => ({
    claimed: [0],
    rewards: gains.map((one, id) => ({ id, gains: one, isReached: id < 3 })),
  });
  const [flood, fair] = [of('gold,1', 'gold,2', 'item,40000021,3', 'gold,900'), of('gold,1', 'gold,5')];
  mailUnclaimed(server, '洪水', () => [flood]);
  mailUnclaimed(server, '集市', () => [fair]);
  away(1);
  expect(rests(role)).toMatchObject([
    { text: '洪水、集市已经结束，这是你尚未领取的奖励。', gains: 'gold,7|item,40000021,3' },
  ]);
  away(1);
  expect(rests(role)).toHaveLength(1);
});

// Not a weekend, because its bags are sent by mail as well
it.each([1, 21])('unclaimed race rewards are mailed to a player who returns %i days later', (days) => {
  const [race] = races.filter(({ n }) => n === 1);
  const goals = goalsOf(race.kind);
  const [some, all] = [[0], [0, 1, 2]].map((claimed) => {
    const { server, role, away } = come(firstDay('race'));
    countDeed(server, role, kindOf(race.kind).deed, goals[2].target);
    role.goalRaces[race.id].claimed.push(...claimed);
    away(6);
    // The race is still running.
    expect(rests(role).filter(({ text }) => text.includes(kindOf(race.kind).name))).toEqual([]);
    away(days);
    const count = rests(role).length;
    away(1);
    expect(rests(role)).toHaveLength(count);
    return sent(role);
  });
  // Other features also send rewards for the same actions, so subtract those.
  const more = Object.entries(some).map(([name, count]) => [name, count - (all[name] ?? 0)] as const);
  expect(Object.fromEntries(more.filter(([, count]) => count))).toEqual(sums([goals[1].gains, goals[2].gains]));
});

it('rewards for total recharge are mailed, even if the payment arrives after midnight', () => {
  const { server, role, away } = come(1);
  const pay = (id = order(server, role, PayKind.PRODUCT, 1)?.id ?? '') => paid(server, id);
  for (let i = 0; i < 20; i++) pay();
  const [[id, sum]] = Object.entries(role.rechargeSums);
  const { money } = sum;
  server.askAs(role, AccRechargeAwardCMD, { $_actId: Number(id), $_giftId: 1 });
  expect([money > 0, sum.got]).toEqual([true, [1]]);
  away((sum.end - server.seconds) / DAY + 0.1);
  expect(sum.got.length).toBeGreaterThan(1);
  expect(rests(role).map(({ text }) => text.includes('累计充值'))).toContain(true);

  const late = order(server, role, PayKind.DAILY_PACKS, 1)?.id ?? order(server, role, PayKind.PRODUCT, 1)?.id;
  const before = role.day;
  server.now = (
    (then) => () =>
      then + 1000 * DAY
  )(server.now());
  pay(late);
  expect(role.day).toBe(before + 1);
});

it('mails nothing for a recharge wheel that has not started or that the player has never seen', () => {
  const first = firstDay('rechargeWheel');
  const lettersOf = (openDay: number, f_chargeAll: number, days: number) => {
    const { server, role, away } = come(openDay);
    Object.assign(role.values, { f_chargeAll });
    countDeed(server, role, 'spend', 5000);
    away(days);
    return rests(role).filter(({ text }) => text.includes('充值转盘')).length;
  };
  expect([lettersOf(first - 1, 60, 1), lettersOf(first, 0, 7), lettersOf(first, 60, 7)]).toEqual([0, 0, 1]);
});

it('unclaimed rewards survive a restart of the server', () => {
  const folder = mkdtempSync(join(tmpdir(), 'claims-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'world.json');
  const { server, role } = come(firstDay('taskList'), { file });
  const task = taskList.filter(({ n }) => n === 1).find(({ deed }) => deed === 'draw');
  countDeed(server, role, 'draw', task?.count);
  server.close();

  const tomorrow = server.now() + 1000 * DAY * 7;
  // The server restarts on another day.
  vi.useFakeTimers({ now: tomorrow, toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const next = new GameServer({ file });
  const [same] = next.world.roles;
  expect([same.taskList.n, rests(same)]).toEqual([1, []]);
  next.renew(same);
  expect([same.taskList.n, rests(same)[0].text.includes('庆典任务')]).toEqual([0, true]);
  expectAmong(same, task?.gains ?? '');
});

it('mails the free and paid rewards of the battle pass, and those for packs bought in a row', () => {
  const { server, role, away } = come(3, { date: new Date(2024, 4, 31, 10) });
  expect(isOpen(server, role, OpenCVO.$_BRAVE)).toBe(true);
  Object.assign(role.pass, { exp: 300, claimed: [101, 102, 103, 104, 105, 106] });
  Object.assign(role.pass, { marks: { 1: 1 }, isPaid: true });
  const own = levels.rows.filter(({ $_personLv }) => $_personLv === 1);
  away(1);
  const [one, two, three] = own;
  const due = [one.$_vipReward, two.$_reward, two.$_vipReward, three.$_reward, three.$_vipReward];
  expectAmong(role, ...due);
  expect(role.pass).toMatchObject({ isPaid: false, marks: {} });

  const packs = come(firstDay('dailyPacks'));
  packs.role.consecutivePacks.bought = Array.from({ length: 7 }, (_, i) => i + 1);
  packs.role.consecutivePacks.n = 1;
  packs.away(9);
  expectAmong(packs.role, ...progressRewards.rows.map(({ $_reward }) => $_reward));
});
