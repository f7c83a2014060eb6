import { expect, it } from 'vitest';
import { models } from '../../core/registry/models';
import { clockText } from '../../core/role/timeLeft';
import type { Effect } from '../../core/ui/componentParts';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { ActivityConst } from '../framework/ActivityConst';
import { activities } from '../framework/activities';
import {
  NewYearBossChallengeCMD,
  NewYearBossEnterCMD,
  NewYearBossFinishCMD,
  NewYearBossInfoCMD,
  NewYearQiandaoCMD,
  NewYearQiandaoCurCMD,
} from './messages';

const { $_HOLIDAY_SIGN, $_HOLIDAY_BOSS } = ActivityConst;
let game: Game;
const playOnHoliday = async (options: PlayOptions = {}) => {
  game = await play({ level: 70, openDay: 27, ...options });
};
const reds = () => [RedId.HOLIDAY_SIGN_IN, RedId.HOLIDAY_BOSS, RedId.HOLIDAY].map((id) => models.red.f_isRed(id));
const boss = () => models.f_getNewYearBoss();

it.each([
  [25, false],
  [26, true],
  [28, true],
  [29, false],
])('on server day %i the holiday is running: %s', async (openDay, isAvailable) => {
  await playOnHoliday({ openDay });
  const tabs = [$_HOLIDAY_SIGN, $_HOLIDAY_BOSS].map((tab) => activities.f_getIsOpenByIndex(tab));
  expect([tabs, reds()]).toEqual([
    [isAvailable, isAvailable],
    [isAvailable, isAvailable, isAvailable],
  ]);
});

it('each day has its own gift, which can only be claimed on that day', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_SIGN);
  game.tap('辞旧迎新');
  game.tap('开门见喜');
  expect(game.toasts()).toEqual(['已经过期了', '条件尚未达到']);
  game.tap('走亲访友');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(game.role.holiday.signed).toEqual([2]);
  expect(boss().hp).toBeGreaterThan(0);
  expect(reds()).toEqual([false, true, true]);
  game.tap('走亲访友');
  expect([game.server.received(NewYearQiandaoCMD).length, game.toasts()]).toEqual([4, ['奖励已领取']]);
});

it('when the sign-in shows the next three days, the effects play again, and days without a gift have no button', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_SIGN);
  // The effect of a day that is over stands still.
  const areStill = () => [0, 1, 2].map((i) => game.part<Effect>('$_effect', i).isStill);
  expect([areStill(), game.sees('$_claim', 1)]).toEqual([[true, false, false], true]);
  // The table ends with the third day.
  game.server.push(NewYearQiandaoCurCMD, { id: 4 });
  game.run();
  expect([areStill(), game.sees('$_claim', 1)]).toEqual([[false, false, false], false]);
});

it('after a fight against the boss, the player has to wait before he can attack again', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_BOSS);
  const before = boss().hp;
  game.tap('$_challenge');
  game.runUntil(() => boss().$_isInScene && !!models.f_getBattle().f_flow, 'the boss fight has begun');
  // Other players defeat the boss during this player's fight. He sees his rewards when he returns.
  game.server.push(NewYearBossFinishCMD, { $_rank: 3, $_dmg: 900, $_gains: [{ $_item: 40000001, $_count: 2 }] });
  const { isWin } = fightOut(game);
  expect(isWin).toBe(false);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(boss().$_isInScene).toBe(false);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
  game.run(1000);
  stage.input.begin(0, 360, 1200);
  stage.input.end(0, 360, 1200);
  game.run(400);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  expect(isOpen(ViewId.ACTIVITY_TITLE2)).toBe(true);
  expect(boss().$_isInScene).toBe(false);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  const { damage } = Object.values(game.world.world.holidayBosses ?? {})[0];
  expect([before - boss().hp >= damage[game.role.id], boss().$_myDmg]).toEqual([true, damage[game.role.id]]);
  game.tap('$_challenge');
  expect([game.server.received(NewYearBossChallengeCMD).length, game.toasts()]).toEqual([2, ['冷却中，请稍后再试']]);
  game.close();
  game.run();
  expect(game.server.received(NewYearBossEnterCMD).at(-1)).toEqual({ $_enter: 0 });
});

it('if the connection is lost during the boss fight, the rewards are shown in the city', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_BOSS);
  game.tap('$_challenge');
  game.runUntil(() => boss().$_isInScene && !!models.f_getBattle().f_flow, 'the boss fight has begun');
  game.server.push(NewYearBossFinishCMD, { $_rank: 3, $_dmg: 900, $_gains: [{ $_item: 40000001, $_count: 2 }] });
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
  game.world.drop();
  game.runUntil(() => isOpen(ViewId.GONG_XI_HUO_DE), 'the reward is shown');
  expect(boss().$_isInScene).toBe(false);
});

it('leaving the boss page during a reconnection does not show a network error', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_BOSS);
  game.world.drop();
  game.runUntil(() => !Manager_T.$_socket.f_isConnected, 'the connection is lost');
  game.close(ViewId.ACTIVITY_TITLE2);
  expect(game.toasts()).toEqual([]);
});

it('an hour after the players have defeated the boss, the next one arrives', async () => {
  await playOnHoliday();
  game.open(ViewId.ACTIVITY_TITLE2, $_HOLIDAY_BOSS);
  const [worldBoss] = Object.values(game.world.world.holidayBosses ?? {});
  Object.assign(worldBoss, { hp: 1, damage: { [game.role.id]: 5_000_000 } });
  game.run(70_000);
  // The player receives rewards for his rank.
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  expect(boss().hp).toBe(0);
  expect(reds()).toEqual([true, false, true]);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([game.sees('$_challenge'), game.text('$_desc')]).toEqual([false, expect.stringMatching(/00:5\d:\d\d$/)]);
  const { $_bossId, $_hpMax, $_bornTime } = boss();
  game.run(3_600_000);
  expect(boss().$_bossId).toBe($_bossId + 1);
  expect(boss().hp).toBeGreaterThan(0);
  expect(game.sees('$_challenge')).toBe(true);

  // The attack button appears at the boss's arrival time, even if the server has not announced the new boss yet.
  const $_rebornTime = game.world.seconds + 2;
  game.server.push(NewYearBossInfoCMD, { $_bossId, hp: 0, $_hpMax, $_bornTime, $_rebornTime });
  game.run();
  const before = game.sees('$_challenge');
  game.run(3000);
  expect([before, game.sees('$_challenge')]).toEqual([false, true]);
});

it.each([
  [3725, '01:02:05'],
  [360_000, '100:00:00'],
  [-1, '00:00:00'],
])('formats %i seconds as %s', (seconds, text) => {
  expect(clockText(seconds)).toBe(text);
});
