import { expect, it, vi } from 'vitest';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { WeekendRewardCMD, WeekendRewardGetRewardCMD } from './messages';

const states = () => models.f_getWeekendReward().bags.map((bag) => models.f_getWeekendReward().f_getState(bag));
const isRed = () => models.red.f_isRed(RedId.WEEKEND);
function tapBags(game: Game): void {
  for (const bag of ['$_touch1', '$_touch2', '$_touch3']) {
    game.tap(bag);
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  game.run(400);
}

it('the player can claim one bag on each day from Saturday to Monday', async () => {
  // A Saturday
  const game = await play({ level: 20, openDay: 5, date: new Date(2024, 4, 11, 23, 58) });
  game.open(ViewId.ACTIVITY, ActivityConst.$_WEEKEND_REWARD);
  expect([game.text('$_date'), isRed()]).toEqual(['活动时间：2024年5月11日~2024年5月13日', true]);
  tapBags(game);
  expect(game.server.received(WeekendRewardGetRewardCMD)).toEqual([{ id: 1 }]);
  expect(game.toasts()).toEqual(['还没到领取的日子', '还没到领取的日子']);
  expect(isRed()).toBe(false);
  game.run(180_000);
  expect([states(), isRed()]).toEqual([['claimed', 'ready', 'future'], true]);
  tapBags(game);
  expect(game.toasts()).toEqual(['已经领取过了', '还没到领取的日子']);
});

it('after the weekend, the bags stay until the server sends the next ones, at most until Saturday', async () => {
  const game = await play({ level: 20, openDay: 5, date: new Date(2024, 4, 13, 12) });
  const $_bags = models.f_getWeekendReward().bags.map((bag) => ({ ...bag, $_reward: bag.id === 1 ? 1 : 0 }));
  const statesOn = (day: number) => {
    vi.spyOn(models.f_getLogin().$_serverTimeInfo, 'f_serverTime', 'get').mockReturnValue(
      new Date(2024, 4, day, 12).getTime(),
    );
    return states();
  };
  game.server.push(WeekendRewardCMD, { $_bags });
  expect([17, 18].map(statesOn)).toEqual([
    ['claimed', 'past', 'past'],
    ['ready', 'future', 'future'],
  ]);
});

it('the server mails the bag of a day if the player has not claimed it', async () => {
  const game = await play({ level: 20, openDay: 5, date: new Date(2024, 4, 11, 23, 58) });
  game.run(180_000);
  const sent = () => game.role.mail.mails.filter(({ text }) => text.includes('当日的周末礼包'));
  expect([sent().length, states()]).toEqual([1, ['claimed', 'ready', 'future']]);
});

it.each([
  ['Monday', 'current', 13, ['past', 'past', 'ready'], '活动时间：2024年5月11日~2024年5月13日'],
  ['Tuesday', 'next', 14, ['future', 'future', 'future'], '活动时间：2024年5月18日~2024年5月20日'],
] as const)('on a %s, the page shows the bags of the %s weekend', async (_, _weekend, day, expected, date) => {
  const game = await play({ level: 20, date: new Date(2024, 4, day, 12) });
  game.open(ViewId.ACTIVITY, ActivityConst.$_WEEKEND_REWARD);
  expect([states(), game.text('$_date')]).toEqual([expected, date]);
  game.tap('$_touch1');
  expect(game.toasts()).toEqual([day === 13 ? '已经过期了，下个周末再来吧' : '还没到领取的日子']);
});

it('the page with the bags shows the right days even if the device is in another time zone', async () => {
  // A Saturday
  const game = await play({ level: 20, date: new Date(2024, 4, 11, 12) });
  const { bags } = models.f_getWeekendReward();
  // Midnight of the server is an hour earlier than on the device.
  const $_bags = bags.map((bag) => ({
    ...bag,
    $_startTime: bag.$_startTime - 3600,
    $_endTime: bag.$_endTime - 3600,
  }));
  game.server.push(WeekendRewardCMD, { $_bags });
  game.open(ViewId.ACTIVITY, ActivityConst.$_WEEKEND_REWARD);
  expect([states(), game.text('$_date')]).toEqual([
    ['ready', 'future', 'future'],
    '活动时间：2024年5月11日~2024年5月13日',
  ]);
});

it('the player cannot claim bags that the server has not sent yet', async () => {
  const game = await play({ level: 20, date: new Date(2024, 4, 12, 12) });
  game.server.push(WeekendRewardCMD, { $_bags: [] });
  game.open(ViewId.ACTIVITY, ActivityConst.$_WEEKEND_REWARD);
  expect([game.text('$_date'), states()]).toEqual([
    '活动时间：2024年5月11日~2024年5月13日',
    ['future', 'future', 'future'],
  ]);
});
