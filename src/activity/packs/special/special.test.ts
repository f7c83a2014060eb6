import { expect, test } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import { setValues } from '../../../../world/core/values';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { XsthBuyCMD } from './messages';
import { XsthCVO, ZsXsthCVO } from './tables';

const model = () => models.f_getXsth();
const isRed = () => models.red.f_isRed(RedId.OFFERS);
async function openOffers(date?: Date): Promise<Game> {
  const game = await play({ level: 30, openDay: 7, date });
  setValues(game.world, game.role, { f_gold: 1000 });
  game.close();
  game.open(ViewId.ACTIVITY, ActivityConst.$_XSTH);
  return game;
}
function buy(game: Game, cell: number): void {
  game.tap('$_buy', cell);
  game.close(ViewId.GONG_XI_HUO_DE);
}

test('each pack can be claimed or bought up to its limit', async () => {
  const game = await openOffers();
  expect(game.text('$_title', 0)).toBe('见面礼包');
  expect(game.text('$_limitcount', 1)).toBe('剩余次数：3/3');
  expect(isRed()).toBe(true);
  const release = game.server.hold();
  for (let i = 0; i < 2; i++) game.tap('$_buy', 0);
  release();
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
  // The claimed pack moves to the end. The red dot is off, because all other packs cost money.
  expect(game.role.offers.diamonds).toEqual({ 101: 1 });
  expect(game.text('$_title', 0)).toBe('新手礼包');
  expect(isRed()).toBe(false);

  game.host = 'refuses';
  buy(game, 0);
  game.host = 'pays';
  expect([game.role.paid.money, game.text('$_limitcount', 0)]).toEqual([0, '剩余次数：3/3']);
  buy(game, 0);
  expect([game.role.paid.count['12_102'], game.text('$_limitcount', 0)]).toEqual([1, '剩余次数：2/3']);
});

test('a player who does not have enough diamonds is asked to recharge', async () => {
  const game = await openOffers();
  const [gift] = model()
    .f_selectExtraArr(model().f_runs[0].id ?? 0)
    .filter((row) => row instanceof ZsXsthCVO);
  gift.$_zsCount = 60;
  setValues(game.world, game.role, { f_gold: 59 });
  game.run();
  game.tap('$_buy', 0);
  expect([game.sees('钻石不足，是否前往充值？'), game.server.received(XsthBuyCMD)]).toEqual([true, []]);
});

test('packs cannot be bought after the last day', async () => {
  const game = await openOffers(new Date(2024, 4, 8, 23, 58));
  serverClock().f_updateServerTime(game.world.seconds + 180);
  game.tap('$_buy', 1);
  expect([game.toasts(), game.role.paid.money]).toEqual([['活动已经结束'], 0]);
  game.run(180_000);
  expect([activities.f_getIsOpenByIndex(ActivityConst.$_XSTH), isRed()]).toEqual([false, false]);
  expect(runCommand(game.world, game.role, 'pay 12 102')).not.toContain('已支付');
});

test('a group of packs has the schedule of its first pack; packs for other servers are ignored', async () => {
  await play({ openDay: 3, date: new Date(2024, 4, 10, 12) });
  const { $_SERVER_TIME, $_WEEKLY, $_LOOP } = GameConst;
  const days = { $_timeType: $_SERVER_TIME, $_begin: '1', $_end: '5', $_viewIndex: 5 };
  const groups = {
    // The first pack is not sold before day 9, so the group is not on sale yet.
    1: [{ $_timeType: $_SERVER_TIME, $_begin: '9', $_end: '9' }, { $_timeType: $_WEEKLY }],
    // Packs cannot be scheduled in rounds, because their tables have no `$_round`.
    2: [{ $_timeType: $_LOOP, $_begin: '1', $_end: '9' }],
    // `$_way` 1 is for servers that opened on the date in `$_open_day` or before, 2 for those that opened later. This
    // server opened on 2024-5-8, so it sells only the second pack of group 3 and only the first pack of group 4.
    3: [1, 2].map(($_way) => ({ ...days, $_way, $_open_day: '2024-5-7' })),
    4: [1, 2].map(($_way) => ({ ...days, $_way, $_open_day: '2024-5-8' })),
  };
  const cvo = GameManager.cvo;
  // The first pack of each group costs diamonds, the others cost money.
  const all = Object.entries(groups).map(([id, rows]) => [Number(id), rows] as const);
  cvo.f_getzsXsth().$_groups = new Map(all.map(([id, [row]]) => [id, [new ZsXsthCVO({ id: 1, ...row })]]));
  cvo.f_getXSTH().$_groups = new Map(
    all.map(([id, rows]) => [id, rows.slice(1).map((row) => new XsthCVO({ id: 2, ...row }))]),
  );
  expect(model().f_runs.map(({ id, at }) => [id, at])).toEqual([3, 4].map((id) => [id, 5]));
  expect(
    [3, 4].map((id) =>
      model()
        .f_selectExtraArr(id)
        .map(({ $_way }) => $_way),
    ),
  ).toEqual([[2], [1]]);
});
