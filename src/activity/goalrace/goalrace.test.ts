import { expect, it } from 'vitest';
import { open } from '../../core/links/open';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { ActivityConst } from '../framework/ActivityConst';
import { activities } from '../framework/activities';
import { QuanMingCMD, QuanMingRankCMD, QuanMingRankDownCMD, QuanMingRewardCMD } from './messages';
import { QuanMingConst } from './QuanMingConst';
import { QuanMingProgress, QuanMingRankInfo, QuanMingRnakDownInfo } from './records';
import { QuanMingCVO } from './tables';

const isRed = (red: number) => models.red.f_isRed(red);
const RECRUITING = 101;

it('the button of a goal claims its reward, or opens the screen where the goal can be reached', async () => {
  const game = await play({ level: 30, deeds: { draw: 15 } });
  game.open(ViewId.ACTIVITY, ActivityConst.$_QUANMING);
  const goals = () => [0, 1, 2].map((i) => [game.text('$_configLabel', i), game.text('$_progressLabel', i)].join());
  expect([goals(), isRed(RedId.RACE_RECRUITING)]).toEqual([
    ['招募英雄5次,(5/5)', '招募英雄15次,(15/15)', '招募英雄30次,(15/30)'],
    true,
  ]);
  for (let i = 0; i < 2; i++) {
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run(400);
  }
  expect(game.server.received(QuanMingRewardCMD)).toEqual([{ id: 1010 }, { id: 1011 }]);
  expect(goals()[0]).toBe('招募英雄30次,(15/30)');
  expect(isRed(RedId.RACE_RECRUITING)).toBe(false);
  game.tap('$_claim');
  expect(isOpen(ViewId.ZHAOMU)).toBe(true);
});

it('the server does not reward a goal twice, nor before it is reached', async () => {
  const game = await play({ level: 30, deeds: { draw: 5 } });
  /** Asks for the reward of a goal. Returns the claimed goals of the race by their 0-based index. */
  const claim = (id: number) => {
    game.world.askAs(game.role, QuanMingRewardCMD, { id });
    return game.role.goalRaces[RECRUITING].claimed;
  };
  expect([claim(1010), claim(1010), claim(1011), claim(2010)]).toEqual([[0], [0], [0], [0]]);
});

it('the ranking shows the players in the order of their ranks', async () => {
  const game = await play({ level: 30, openDay: 6, deeds: { draw: 4 } });
  open(ViewId.QUAN_MING_RANK, RECRUITING, QuanMingConst.$_QUANMING);
  game.run();
  expect([game.text('$_rankdes1'), game.text('$_firstname') === game.text('$_rankname')]).toEqual([
    '招募英雄10次并进前100名',
    true,
  ]);
  // The podium shows three different heroes.
  const podium = models.f_getQuanMing().f_selectIndex_rank(QuanMingConst.$_QUANMING).slice(0, 3);
  expect(new Set(podium.map(({ $_herobase }) => $_herobase)).size).toBe(3);
  const entry = (rank: number, id: number, name: string) =>
    new QuanMingRankInfo({ $_rank: rank, $_type: 1, $_role_id: id, $_name: name, $_herobase: 103 });
  game.server.push(QuanMingRankCMD, {
    $_players: [entry(2, game.role.id, '测试'), entry(1, 7, '<b>甲</b>')],
  });
  game.run(100);
  expect(['$_firstname', '$_secondname', '$_thirdname', '$_rankdes1'].map((name) => game.text(name))).toEqual([
    '<b>甲</b>',
    '测试',
    '虚位以待',
    '',
  ]);
});

it('when a race ends at midnight, the player gets a mail with his ranking reward', async () => {
  const game = await play({ level: 30, openDay: 7, deeds: { draw: 500 }, date: new Date(2024, 4, 8, 23, 59) });
  game.open(ViewId.ACTIVITY, ActivityConst.$_QUANMING);
  game.tap('$_rankBtn');
  expect(isOpen(ViewId.QUAN_MING_RANK)).toBe(true);
  game.run(120_000);
  // The ranking stays open until the player closes it.
  expect(isOpen(ViewId.QUAN_MING_RANK)).toBe(true);
  const mail = game.role.mail.mails.find(({ title }) => title === '全民招募排行');
  expect(activities.f_getIsOpenByIndex(ActivityConst.$_QUANMING)).toBe(false);
  expect(isRed(RedId.RACE_RECRUITING)).toBe(false);
  expect(mail?.text).toBe('恭喜你获得第1名，请领取你的奖励！');
  // The next race and its ranking have tabs in the hub for goal races, but not in the main activity hub.
  const { $_EXTRA_QUANMING_ZHUANGBEI, $_RANK_QUANMING_ZHUANGBEI, $_QUANMING_ZHUANGBEI } = ActivityConst;
  expect(
    [$_EXTRA_QUANMING_ZHUANGBEI, $_RANK_QUANMING_ZHUANGBEI, $_QUANMING_ZHUANGBEI].map((tab) =>
      activities.f_getIsOpenByIndex(tab),
    ),
  ).toEqual([true, true, false]);
  const race = models.f_getQuanMing();
  expect([12, 1].map((kind) => race.f_checkisExtra(kind, QuanMingConst.$_viewIndex1))).toEqual([true, false]);
});

/** Opens the page of a race and waits until the race ends. */
async function playToEnd(): Promise<Game> {
  const date = new Date(2024, 4, 8, 23, 59, 50);
  const game = await play({ level: 30, openDay: 7, date, server: 'normal' });
  game.open(ViewId.ACTIVITY, ActivityConst.$_QUANMING);
  const [{ end }] = models.f_getQuanMing().racesOf();
  game.runUntil(() => serverSeconds() >= end, 'the race has ended');
  return game;
}

it('an open page requests the next races when the server has had a second to begin them', async () => {
  const game = await playToEnd();
  const requests = () => game.server.received(QuanMingCMD).length;
  game.run(900);
  expect(requests()).toBe(0);
  game.run(1000);
  expect(requests()).toBe(1);
});

it('a player who logs out when a race ends is not connected again', async () => {
  const game = await playToEnd();
  controls.$_login.f_doLoginOut(false, false);
  game.run(3000);
  expect(Manager_T.$_socket.f_isConnected).toBe(false);
});

it('a message in the city tells the player that he has dropped in a ranking', async () => {
  // The message must arrive at once, because it opens as soon as the player is in the city.
  const game = await play({ level: 30, server: 'normal' });
  game.server.push(QuanMingRankDownCMD, new QuanMingRnakDownInfo({ $_group: RECRUITING, $_type: 1 }));
  expect(isOpen(ViewId.QUAN_MING_MAIN_TIPS)).toBe(false);
  game.open(ViewId.SHOP);
  game.close(ViewId.SHOP);
  game.run();
  expect(game.text('$_btnLabel')).toBe('招募榜排名下降');
  game.tap('$_btnBack');
  // A tap on the message opens the page of the race, which has a button for the ranking.
  expect([isOpen(ViewId.QUAN_MING_MAIN_TIPS), game.sees('$_rankBtn')]).toEqual([false, true]);
});

it('goals that the server calls ready count as reached and come first', async () => {
  const game = await play({ level: 30 });
  const task = (id: number) => new QuanMingProgress({ $_taskId: id, $_progress: 3 });
  // The tables have no goal 99, so it is ignored.
  game.server.push(QuanMingCMD, { $_tasks: [task(99), task(1010)], $_ready: [99, 1011], $_claimed: [] });
  const [race] = models.f_getQuanMing().racesOf();
  expect(
    models
      .f_getQuanMing()
      .goalsOf(race)
      .map(({ id, progress, state }) => [id, progress, state]),
  ).toEqual([
    [1011, 15, 'ready'],
    [1010, 3, 'open'],
  ]);
});

const seconds = (local: string) => new Date(local).getTime() / 1000;
const { $_TIMETYPE_SERVER_ROUND: DAYS, $_TIMETYPE_TIME_ROUND: DATES } = QuanMingConst;
it.each([
  [DAYS, '3', '9', 0, '2024-05-08T10:00', '2024-05-03T10:00', '2024-05-10T10:00'],
  [DAYS, '1', '30', 7, '2024-05-10T12:00', '2024-05-08T10:00', '2024-05-15T10:00'],
  [DAYS, '1', '30', 7, '2024-05-29T12:00', '2024-05-29T10:00', '2024-05-31T10:00'],
  [DAYS, '20', '30', 7, '2024-05-10T12:00', '2024-05-20T10:00', '2024-05-27T10:00'],
  [DATES, '2024-5-3', '2024-5-9', 0, '2024-05-10T12:00', '2024-05-03T00:00', '2024-05-10T00:00'],
  [DATES, '2024-5-3', '2024-5-12', 4, '2024-05-08T12:00', '2024-05-07T00:00', '2024-05-11T00:00'],
  [DATES, '2024-5-3', '2024-5-12', 4, '2024-05-12T12:00', '2024-05-11T00:00', '2024-05-13T00:00'],
])(
  'a goal has the start and end of the current round (schedule type %i, from %s to %s, rounds of %i days, now %s)',
  async (type, from, to, days, now, begin, end) => {
    await play({ login: false });
    const clock = serverClock();
    clock.f_updateSeverOpenTime(seconds('2024-05-01T10:00'));
    clock.f_updateServerTime(seconds(now));
    const task = new QuanMingCVO({ $_timeType: type, $_startTime: from, $_endTime: to, $_roundDays: days });
    expect([task.f_getStartTime(), task.f_getEndTime()]).toEqual([seconds(begin), seconds(end)]);
  },
);
