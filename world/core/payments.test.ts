import { expect, it } from 'vitest';
import { dailyPackOf, progressRewards } from '../activity/packs/consecutive/tables';
import { periods } from '../content/calendar';
import { gainsOf } from '../content/goods';
import { GameServer } from '../server/GameServer';
import { registerMailbox } from './mail';
import { onPayment, order, PayKind, paid, registerOffers } from './payments';

it('delivers a paid order once, although the channel reports the payment twice', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const calls: unknown[] = [];
  const packs = [
    { id: 3, $_money: 30, gift: 'flowers' },
    { id: 4, $_money: 0, gift: 'nothing' },
  ];
  registerOffers(99, packs, (_, { name }, { gift }) => calls.push([name, gift]), { refuses: () => calls.length > 2 });
  onPayment(server, ({ name }, payment) => calls.push([name, payment]));

  expect([order(server, role, 99, 4), order(server, role, 99, 5), order(server, role, 98, 3)]).toEqual(Array(3));
  expect(order(server, role, 99, 3, 29)).toBeUndefined();
  const [first, second] = [order(server, role, 99, 3, 30), order(server, role, 99, 3)].map((made) => made?.id ?? '');
  expect(paid(server, first)).toBe(true);
  expect(paid(server, first)).toBe(false);
  expect(paid(server, 'x')).toBe(false);
  expect(calls).toEqual([
    ['A', 'flowers'],
    ['A', { kind: 99, id: 3, money: 30, gold: 300 }],
  ]);
  paid(server, second);
  expect(role.paid).toEqual({ money: 60, gold: 600, count: { '99_3': 2 } });
  expect(role.values).toMatchObject({ f_gold: 100, f_vipExp: 600, f_vipLevel: 2, f_chargeAll: 600 });
  expect(role.deeds.recharge).toBe(600);
  // `calls` now has more than two entries, so the offer is refused.
  expect(order(server, role, 99, 3)).toBeUndefined();
});

it('mails the price in diamonds if a player pays twice for an offer that he can buy only once', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const letters: (string | undefined)[] = [];
  registerMailbox(server, (_, { gains }) => letters.push(gains));
  const delivered: number[] = [];
  // Can be bought only once
  registerOffers(98, [{ id: 1, $_money: 68 }], (_, __, { id }) => delivered.push(id), {
    refuses: (_, { paid }) => !!paid.count['98_1'],
  });
  const orders = [order(server, role, 98, 1), order(server, role, 98, 1)];
  for (const one of orders) paid(server, one?.id ?? '');
  // The payments also activate month cards, and the server sends mails about them.
  const refunds = letters.filter((gains) => gains === 'gold,680');
  expect(delivered).toEqual([1]);
  expect(refunds).toHaveLength(1);
  expect(role.values.f_vipExp).toBe(1360);
});

it('delivers a pack that has ended between the order and the payment', () => {
  const server = new GameServer();
  let now = new Date(2024, 4, 8, 23, 59, 30).getTime();
  server.now = () => now;
  /** Server days on which offers end at midnight, by kind of offer. */
  const endDays: readonly (readonly [kind: number, days: readonly number[]])[] = [
    [PayKind.FLASH_SALE, [7, 14, 21]],
    [PayKind.CHOICE_PACKS, [7, 14, 21]],
    [PayKind.SPECIAL_OFFER, [7, 21, 42]],
    [PayKind.NEW_SERVER_PACKS, [3, 7]],
    [PayKind.ROTATING_PACKS, [23, 25, 28]],
    [PayKind.FASHION_PACKS, [21, 42]],
    [PayKind.WEEKLY_CARD, [14]],
    [PayKind.PACK_GROUP, [28]],
    [PayKind.DAILY_PACKS, [8, 14]],
  ];
  for (const [kind, days] of endDays) {
    for (const day of days) {
      const begin = now;
      const role = server.newRole('a', 10001, 'A');
      Object.assign(role.values, { f_level: 60 });
      role.openTime = server.secondsAt(server.dayOf() - day + 1);
      role.day = 0;
      server.renew(role);
      const orders = Array.from({ length: 400 }, (_, id) => order(server, role, kind, id)).filter((one) => !!one);
      expect(orders.length, `${kind} ${day}`).toBeGreaterThan(0);
      now += 40_000;
      // Pay for one offer only: some exclude each other.
      paid(server, orders[0].id);
      expect(
        role.mail.mails.filter(({ title }) => title === '购买返还'),
        `${kind} ${day}`,
      ).toEqual([]);
      now = begin;
    }
  }
});

it.each([
  ['daily', PayKind.DAILY_GIFT, 14],
  ['weekly', PayKind.FLASH_SALE, 506],
])('a %s pack ordered before midnight and paid after midnight can be bought again on the new day', (_, kind, id) => {
  const server = new GameServer();
  let now = 0;
  server.now = () => now;
  for (const isPaidFirst of [true, false]) {
    // Sunday, just before the next week begins
    now = new Date(2024, 4, 12, 23, 59, 50).getTime();
    const role = server.newRole('a', 10001, 'A');
    const late = order(server, role, kind, id);
    now += 20_000;
    server.renew(role);
    const payLate = () => paid(server, late?.id ?? '');
    const buy = () => paid(server, order(server, role, kind, id)?.id ?? '');
    const steps = isPaidFirst ? [payLate, buy] : [buy, payLate];
    // The role can buy the pack once a day or week.
    expect([...steps, buy].map((step) => step())).toEqual([true, true, false]);
    expect(role.mail.mails.filter(({ title }) => title === '购买返还')).toEqual([]);
  }
});

it('mails the reward for buying packs on seven days in a row if the last payment arrives after midnight', () => {
  const server = new GameServer();
  let now = new Date(2024, 4, 8, 12).getTime();
  server.now = () => now;
  const role = server.newRole('a', 10001, 'A');
  const [run] = periods('dailyPacks');
  role.openTime = server.secondsAt(server.dayOf() - run.first + 1);
  role.day = 0;
  server.renew(role);
  Object.assign(role.values, { f_level: 60 });
  for (let day = 1; day <= 7; day++) {
    now = new Date(2024, 4, 7 + day, 23, 59, 30).getTime();
    server.renew(role);
    const made = order(server, role, PayKind.DAILY_PACKS, dailyPackOf(run.n, day));
    if (day === 7) now += 40_000;
    expect(paid(server, made?.id ?? '')).toBe(true);
  }
  const mails = role.mail.mails.filter(({ text }) => text.includes('每日连充'));
  const names = gainsOf(mails.map(({ gains }) => gains).join('|')).map(({ good }) => good?.name);
  const last = gainsOf(progressRewards.rows.at(-1)?.$_reward ?? '').map(({ good }) => good?.name);
  expect(names).toEqual(expect.arrayContaining(last));
  expect(role.consecutivePacks.claimed).toHaveLength(progressRewards.rows.length);
});
