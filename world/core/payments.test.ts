import { expect, it } from 'vitest';
import { GameServer } from '../server/GameServer';
import { bringPost } from './mail';
import { followPayments, order, paid, sells } from './payments';

it('gives what has been paid for, once, and tells of it', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const told: unknown[] = [];
  const packs = [
    { id: 3, $_money: 30, gift: 'flowers' },
    { id: 4, $_money: 0, gift: 'nothing' },
  ];
  sells(
    99,
    packs,
    (_, { name }, { gift }) => told.push([name, gift]),
    () => told.length > 2,
  );
  followPayments(server, ({ name }, payment) => told.push([name, payment]));

  expect([order(server, role, 99, 4), order(server, role, 99, 5), order(server, role, 98, 3)]).toEqual(Array(3));
  expect(order(server, role, 99, 3, 29)).toBeUndefined();
  const [first, second] = [order(server, role, 99, 3, 30), order(server, role, 99, 3)].map((made) => made?.id ?? '');
  expect([paid(server, first), paid(server, first), paid(server, 'x')]).toEqual([true, false, false]);
  expect(told).toEqual([
    ['A', 'flowers'],
    ['A', { kind: 99, id: 3, money: 30, gold: 300 }],
  ]);
  paid(server, second);
  expect(role.paid).toEqual({ money: 60, gold: 600, count: { '99_3': 2 } });
  expect(role.values).toMatchObject({ f_gold: 100, f_vipExp: 600, f_vipLevel: 2, f_chargeAll: 600 });
  expect(role.deeds.recharge).toBe(600);
  // What its seller refuses now
  expect(order(server, role, 99, 3)).toBeUndefined();
});

it('gives diamonds by mail for what can no longer be had when the payment comes', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const letters: (string | undefined)[] = [];
  bringPost(server, (_, { gains }) => letters.push(gains));
  const got: number[] = [];
  // Once for each
  sells(
    98,
    [{ id: 1, $_money: 68 }],
    (_, __, { id }) => got.push(id),
    (_, { paid }) => !!paid.count['98_1'],
  );
  const made = [order(server, role, 98, 1), order(server, role, 98, 1)];
  for (const one of made) paid(server, one?.id ?? '');
  // Cards that such a sum activates write, too.
  const back = letters.filter((gains) => gains === 'gold,680');
  expect([got, back.length, role.values.f_vipExp]).toEqual([[1], 1, 1360]);
});
