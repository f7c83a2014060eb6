import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { AccRechargeAwardCMD } from '../../src/charge/sums/messages';
import { OpenCVO } from '../../src/core/config/OpenCVO';
import { goalsOf, kindOf } from '../activity/goalrace/kinds';
import { races } from '../activity/goalrace/tables';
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

/** Creates a role of level 60 on a server that has been open for `openDay` days. The default date is 8 May, 10:00. */
function createRole(openDay: number, { file, date = new Date(2024, 4, 8, 10) }: { file?: string; date?: Date } = {}) {
  const server = new GameServer({ file });
  let now = date.getTime();
  server.now = () => now;
  const role = server.newRole('a', 10001, 'A');
  role.openTime = server.secondsAt(server.dayOf() - openDay + 1);
  // The new opening day changes which events run, so begin the day again
  role.day = 0;
  server.renew(role);
  Object.assign(role.values, { f_level: 60 });
  role.mail.mails = [];
  return {
    server,
    role,
    /** Moves the clock forward by this many days and begins a new day for the role. */
    returnAfter(days: number) {
      now += 1000 * DAY * days;
      server.renew(role);
    },
  };
}
const TITLE = '未领取的奖励';
const unclaimedMails = (role: Role) => role.mail.mails.filter(({ title }) => title === TITLE);
/** Adds up the rewards that were mailed to a role because it had not claimed them. */
const mailedRewards = (role: Role) => addUp(unclaimedMails(role).map(({ gains = '' }) => gains));
function addUp(gains: readonly string[]): Record<string, number> {
  const total: Record<string, number> = {};
  for (const { good, count } of gainsOf(gains.filter(Boolean).join('|')))
    total[good?.name ?? '?'] = (total[good?.name ?? '?'] ?? 0) + count;
  return total;
}
/** Checks that these rewards were mailed. Other features may have mailed more for the same actions. */
function expectMailed(role: Role, ...gains: string[]): void {
  const total = mailedRewards(role);
  for (const [name, count] of Object.entries(addUp(gains)))
    expect([name, (total[name] ?? 0) >= count]).toEqual([name, true]);
}
/** Returns the day on which an event begins, counted from the opening of the server. */
const firstDay = (name: EventName, nth = 0) => periods(name)[nth].first;

it('refuses a reward that is claimed, not reached or unknown', () => {
  const { server, role } = createRole(1);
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

it('mails the unclaimed rewards of all ended activities together, and only once', () => {
  const { server, role, returnAfter } = createRole(1);
  const claimsFor = (...gains: string[]): Claims => ({
    claimed: [0],
    rewards: gains.map((one, id) => ({ id, gains: one, isReached: id < 3 })),
  });
  const [flood, fair] = [claimsFor('gold,1', 'gold,2', 'item,40000021,3', 'gold,900'), claimsFor('gold,1', 'gold,5')];
  mailUnclaimed(server, '洪水', () => [flood]);
  mailUnclaimed(server, '集市', () => [fair]);
  returnAfter(1);
  expect(unclaimedMails(role)).toMatchObject([
    { text: '洪水、集市已经结束，这是你尚未领取的奖励。', gains: 'gold,7|item,40000021,3' },
  ]);
  returnAfter(1);
  expect(unclaimedMails(role)).toHaveLength(1);
});

// In both cases, the player returns on a weekday. At a weekend, he would also get mails about unclaimed weekend gifts.
it.each([1, 21])('mails unclaimed race rewards to a player who returns %i days after the race', (days) => {
  const [race] = races.filter(({ n }) => n === 1);
  const goals = goalsOf(race.kind);
  const [some, all] = [[0], [0, 1, 2]].map((claimed) => {
    const { server, role, returnAfter } = createRole(firstDay('race'));
    countDeed(server, role, kindOf(race.kind).deed, goals[2].target);
    role.goalRaces[race.id].claimed.push(...claimed);
    returnAfter(6);
    // The race is still running.
    expect(unclaimedMails(role).filter(({ text }) => text.includes(kindOf(race.kind).name))).toEqual([]);
    returnAfter(days);
    const count = unclaimedMails(role).length;
    returnAfter(1);
    expect(unclaimedMails(role)).toHaveLength(count);
    return mailedRewards(role);
  });
  // The second role had claimed all rewards of the race. What it got by mail came from other features, so subtract it.
  const more = Object.entries(some).map(([name, count]) => [name, count - (all[name] ?? 0)] as const);
  expect(Object.fromEntries(more.filter(([, count]) => count))).toEqual(addUp([goals[1].gains, goals[2].gains]));
});

it('mails unclaimed rewards for total recharge', () => {
  const { server, role, returnAfter } = createRole(1);
  const pay = (id = order(server, role, PayKind.PRODUCT, 1)?.id ?? '') => paid(server, id);
  for (let i = 0; i < 20; i++) pay();
  const [[id, sum]] = Object.entries(role.rechargeSums);
  const { money } = sum;
  server.askAs(role, AccRechargeAwardCMD, { $_actId: Number(id), $_giftId: 1 });
  expect([money > 0, sum.got]).toEqual([true, [1]]);
  returnAfter((sum.end - server.seconds) / DAY + 0.1);
  expect(sum.got.length).toBeGreaterThan(1);
  expect(unclaimedMails(role).map(({ text }) => text.includes('累计充值'))).toContain(true);
});

it('begins the new day of a role when a payment arrives after midnight', () => {
  const { server, role } = createRole(1);
  const late = order(server, role, PayKind.DAILY_PACKS, 1)?.id ?? order(server, role, PayKind.PRODUCT, 1)?.id;
  const before = role.day;
  const tomorrow = server.now() + 1000 * DAY;
  server.now = () => tomorrow;
  expect(paid(server, late ?? '')).toBe(true);
  expect(role.day).toBe(before + 1);
});

it('mails rewards of the recharge wheel only if it has started and the player has recharged', () => {
  const first = firstDay('rechargeWheel');
  const lettersOf = (openDay: number, f_chargeAll: number, days: number) => {
    const { server, role, returnAfter } = createRole(openDay);
    Object.assign(role.values, { f_chargeAll });
    countDeed(server, role, 'spend', 5000);
    returnAfter(days);
    return unclaimedMails(role).filter(({ text }) => text.includes('充值转盘')).length;
  };
  expect([lettersOf(first - 1, 60, 1), lettersOf(first, 0, 7), lettersOf(first, 60, 7)]).toEqual([0, 0, 1]);
});

it('mails unclaimed rewards after a restart of the server', () => {
  const folder = mkdtempSync(join(tmpdir(), 'claims-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'world.json');
  const { server, role } = createRole(firstDay('taskList'), { file });
  const task = taskList.filter(({ n }) => n === 1).find(({ deed }) => deed === 'draw');
  countDeed(server, role, 'draw', task?.count);
  server.close();

  const nextWeek = server.now() + 1000 * DAY * 7;
  // The server restarts on another day.
  vi.useFakeTimers({ now: nextWeek, toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const next = new GameServer({ file });
  const [same] = next.world.roles;
  expect([same.taskList.n, unclaimedMails(same)]).toEqual([1, []]);
  next.renew(same);
  expect([same.taskList.n, unclaimedMails(same)[0].text.includes('庆典任务')]).toEqual([0, true]);
  expectMailed(same, task?.gains ?? '');
});

it('mails the unclaimed free and paid rewards of the battle pass', () => {
  const { server, role, returnAfter } = createRole(3, { date: new Date(2024, 4, 31, 10) });
  expect(isOpen(server, role, OpenCVO.$_BRAVE)).toBe(true);
  Object.assign(role.pass, { exp: 300, claimed: [101, 102, 103, 104, 105, 106] });
  Object.assign(role.pass, { marks: { 1: 1 }, isPaid: true });
  const personal = levels.rows.filter(({ $_personLv }) => $_personLv === 1);
  returnAfter(1);
  const [one, two, three] = personal;
  const due = [one.$_vipReward, two.$_reward, two.$_vipReward, three.$_reward, three.$_vipReward];
  expectMailed(role, ...due);
  expect(role.pass).toMatchObject({ isPaid: false, marks: {} });
});

it('mails the unclaimed rewards for buying packs on several days in a row', () => {
  const packs = createRole(firstDay('dailyPacks'));
  packs.role.consecutivePacks.bought = Array.from({ length: 7 }, (_, i) => i + 1);
  packs.role.consecutivePacks.n = 1;
  packs.returnAfter(9);
  expectMailed(packs.role, ...progressRewards.rows.map(({ $_reward }) => $_reward));
});
