import { expect, it } from 'vitest';
import { countDeed } from '../../../world/core/deeds';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { ActivityConst } from '../framework/ActivityConst';
import { activities } from '../framework/activities';
import { QuanMingConst } from '../goalrace/QuanMingConst';
import { RaceButton } from '../goalrace/raceButton';
import { QuanMingRankInfo } from '../goalrace/records';
import { QuanMingCrossAwardCMD, QuanMingCrossInfo, QuanMingCrossInfoCMD, QuanMingCrossRankInfoCMD } from './messages';
import type { QuanMingCrossPanel } from './views';

/** Server day on which the first cross-server races begin: recruiting, quick fights and recharging. */
const openDay = 15;
const [RECRUITING, QUICK_FIGHTS, RECHARGE] = [101, 102, 117];
const { $_QUANMING_CROSS_ZHAOMU, $_QUANMING_CROSS_RANK_ZHAOMU } = ActivityConst;
const model = () => models.f_getQuanMingCross();

it('a tap claims the reward of a reached goal', async () => {
  const game = await play({ level: 30, openDay });
  game.open(ViewId.QUAN_MING_CROSS, $_QUANMING_CROSS_ZHAOMU);
  expect([game.text('$_progressLabel'), models.red.f_isRed(RedId.CROSS_RACE)]).toEqual(['(0/5)', false]);
  countDeed(game.world, game.role, 'draw', 700);
  game.run(700);
  expect([game.text('$_progressLabel'), models.red.f_isRed(RedId.CROSS_RACE)]).toEqual(['(700/5)', true]);
  game.tap('$_claim');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(400);
  expect([game.server.received(QuanMingCrossAwardCMD), game.text('$_progressLabel')]).toEqual([
    [{ $_actid: RECRUITING, id: 0 }],
    '(700/15)',
  ]);
  game.world.askAs(game.role, QuanMingCrossAwardCMD, { $_actid: RECRUITING, id: 0 });
  game.world.askAs(game.role, QuanMingCrossAwardCMD, { $_actid: QUICK_FIGHTS, id: 0 });
  const claimed = (race: number) => game.role.crossRaces[race].claimed;
  expect([claimed(RECRUITING), claimed(QUICK_FIGHTS)]).toEqual([[0], []]);
});

it('the ranking of a race shows the server of each player', async () => {
  const game = await play({ level: 30, openDay });
  countDeed(game.world, game.role, 'draw', 700);
  game.run(700);
  game.open(ViewId.QUAN_MING_CROSS, $_QUANMING_CROSS_RANK_ZHAOMU);
  expect(game.text('$_firstname')).toBe('S1 测试');
  const $_players = [new QuanMingRankInfo({ $_rank: 1, $_role_id: 100_030_000_001, $_name: '<b>甲</b>' })];
  game.server.push(QuanMingCrossRankInfoCMD, { $_actid: RECRUITING, $_start: 0, $_end: 0, $_arr: $_players });
  game.run(100);
  expect(['$_firstname', '$_rankname', '$_secondname'].map((name) => game.text(name))).toEqual([
    'S3 <b>甲</b>',
    'S3 <b>甲</b>',
    '虚位以待',
  ]);
});

it('the server updates the open ranking after another player has scored', async () => {
  const game = await play({ level: 30, openDay });
  game.open(ViewId.QUAN_MING_CROSS, $_QUANMING_CROSS_RANK_ZHAOMU);
  expect(game.text('$_firstname')).toBe('虚位以待');
  const other = game.world.newRole('other', 10002, '对手');
  other.crossRaces = { [RECRUITING]: { since: {}, claimed: [], place: 0 } };
  countDeed(game.world, other, 'draw', 700);
  game.run(660_000);
  expect(game.text('$_firstname')).toBe('S2 对手');
});

it('a race is shown only while it runs, and a pop-up announces it once', async () => {
  const game = await play({ level: 30, openDay });
  const now = game.world.seconds;
  const race = ($_actid: number, $_statr: number, $_end: number) =>
    new QuanMingCrossInfo({ $_actid, $_statr: now + $_statr, $_end: now + $_end });
  const $_info = [race(9999, -9, 99), race(RECRUITING, 5, 99), race(QUICK_FIGHTS, -9, -1), race(RECHARGE, -9, 20)];
  game.server.push(QuanMingCrossInfoCMD, { $_info });
  expect([1, 2, 17].map((kind) => model().f_checkId(kind))).toEqual([0, 0, RECHARGE]);
  expect([RECRUITING, RECHARGE].map((id) => model().f_getEndTime(id))).toEqual([0, now + 20]);
  // The current races were already announced after the login.
  expect(model().f_popUp()).toBe(false);
  const hub = game.open<QuanMingCrossPanel>(ViewId.QUAN_MING_CROSS);
  const shows = () => hub.$_datas.some(({ $_viewType }) => $_viewType === $_QUANMING_CROSS_ZHAOMU);
  expect(shows()).toBe(false);
  game.run(6000);
  game.server.push(QuanMingCrossInfoCMD, { $_info });
  expect(shows()).toBe(true);
  // The recruiting race, which has just begun, is announced once.
  expect([model().f_popUp(), isOpen(ViewId.ACTIVITY_OPEN_TIP)]).toEqual([true, true]);
  game.close(ViewId.ACTIVITY_OPEN_TIP, { outside: true });
  expect(model().f_popUp()).toBe(false);
  expect(activities.f_getIsOpenByIndex($_QUANMING_CROSS_ZHAOMU)).toBe(true);
  // The hub closes when the last race ends.
  game.run(100_000);
  expect(isOpen(ViewId.QUAN_MING_CROSS)).toBe(false);
});

it('the race button shows if the race runs when the screen opens, and stays after the end until it is tapped', async () => {
  const game = await play({ level: 30, openDay });
  const race = { kind: QuanMingConst.$_QUANMING_CROSS_ZUOZHAN, link: 12_506 };
  const addButton = () => stage.addChild(Object.assign(new RaceButton(), race));
  const now = game.world.seconds;
  const run = new QuanMingCrossInfo({ $_actid: QUICK_FIGHTS, $_statr: now + 5, $_end: now + 10 });
  game.server.push(QuanMingCrossInfoCMD, { $_info: [run] });
  game.run(10);
  const early = addButton();
  game.run(7000);
  const button = addButton();
  expect([early.visible, button.visible]).toEqual([false, true]);
  game.run(5000);
  expect(button.visible).toBe(true);
  // Taps the corner of the screen, where the button is.
  game.tap('outside');
  expect([button.visible, isOpen(ViewId.QUAN_MING_CROSS)]).toEqual([false, false]);
  for (const one of [early, button]) one.removeFromParent();
});
