import { beforeEach, expect, it } from 'vitest';
import { heroCard, isHero } from '../../../../world/hero/lineup/strength';

import { changeItem, itemsOf, type Thing } from '../../../../world/items/stores/things';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { type Game, isOpen, play } from '../../../testing/play';
import { NShilianBattleStartCMD, NShilianHelpMeCMD, NShilianHelpOtherCMD } from '../messages';
import { NShilianConst } from '../NShilianConst';

const LEVEL = 60;
const DAY = 86_400_000;
const { $_HELP_HERO_TAG, $_TYPE_PUTONG } = NShilianConst;
const trial = () => models.f_getNShilianModel();

let game: Game;
const startNextDay = () => {
  const { now } = game.world;
  game.world.now = () => now() + DAY;
  game.run(70_000);
};
/** Starts with an average player of this level who has friends. */
beforeEach(async () => {
  game = await play({ level: LEVEL, openDay: 7 });
  game.world.grow(game.role, LEVEL);
  game.world.drop();
  game.run(2000);
  game.open(ViewId.N_SHILIAN_MAIN);
  // Close the windows that appear after the login.
  game.close(ViewId.DXLB);
  Manager_T.$_tip.f_hide();
  game.toasts();
});

it('each first-clear reward can be claimed once', () => {
  const claimed = () => game.role.trial.claimed[$_TYPE_PUTONG];
  while (trial().f_getFirstReward($_TYPE_PUTONG)?.[1] === 0) {
    const before = claimed();
    game.tap('$_btnBack');
    expect([isOpen(ViewId.GONG_XI_HUO_DE), claimed() > before]).toEqual([true, true]);
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  const last = claimed();
  game.tap('$_btnBack');
  expect(game.toasts()).toEqual([`通关第${last + 5}层后才能领取`]);
  expect(claimed()).toBe(last);
});

it('the tab for camp trials is only visible while a camp trial is open', () => {
  game.tap('$_tabImg2');
  expect([trial().f_nowSelectType, game.sees('$_timeTxt')]).toEqual([trial().$_campType, true]);
  // Hold back the messages of the server, because on the server the camp trial stays open.
  game.server.hold();
  trial().f_campChange(0, 0);
  game.run(400);
  expect([trial().f_nowSelectType, game.sees('$_tabImg2')]).toEqual([$_TYPE_PUTONG, false]);
});

it('the ranking contains the player and is sorted by level', () => {
  game.tap('$_clickDescImg');
  const ranks = [...(trial().$_rankData.get($_TYPE_PUTONG)?.values() ?? [])];
  const own = ranks.find(({ $_playerId }) => $_playerId === game.role.id);
  expect(own?.$_level).toBe(game.role.trial.high[$_TYPE_PUTONG]);
  expect(own?.$_rank).toBe(trial().$_myRankMap.get($_TYPE_PUTONG));
  expect(ranks.map(({ $_level }) => $_level)).toEqual(ranks.map(({ $_level }) => $_level).sort((a, b) => b - a));
});

it('a borrowed hero cannot be returned during a run in which he fights', () => {
  game.tap('$_friendImg');
  game.tap('选择');
  const [helper] = trial().$_helpMeHero;
  expect(game.server.received(NShilianHelpMeCMD)).toEqual([{ $_playerId: helper.$_playerId }]);
  game.tap('选择');
  expect(game.toasts()).toEqual(['已借用一名英雄，归还后才能借用其他英雄']);

  game.close(ViewId.N_SHILIAN_FRIEND);
  game.open(ViewId.N_SHILIAN_READY_FIGHT);
  trial().f_addToSelectList($_HELP_HERO_TAG, helper.$_baseId);
  game.tap('$_fight');
  expect(game.server.received(NShilianBattleStartCMD)[0].$_helpPos).toBe(2);
  expect(trial().$_team[1]).toMatchObject({ $_baseId: helper.$_baseId, $_isHelp: true });
  game.close(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
  game.open(ViewId.N_SHILIAN_FRIEND);
  game.tap('归还');
  expect([game.toasts(), trial().$_helpMeHero.length]).toEqual([['该英雄正在试炼中，试炼结束后才能归还'], 1]);
});

it('a borrowed hero can be returned before a run', () => {
  game.open(ViewId.N_SHILIAN_FRIEND);
  const offers = () => [...trial().$_otherHelpHeroMap.values()];
  // The server would refuse a team with two equal main roles.
  expect(offers().some((one) => one.f_heroCVO?.f_isMainRole)).toBe(false);
  const borrowedCount = () => offers().filter((one) => one.$_isHelp).length;
  game.tap('选择');
  const borrowed = borrowedCount();
  game.tap('归还');
  expect([borrowed, borrowedCount()]).toEqual([1, 0]);
});

it('a borrowed hero leaves the team if the friend loses this hero, and the player can borrow another one', () => {
  const { world, role } = game;
  const friend = world.newRole('friend', role.server, '小红');
  world.grow(friend, LEVEL);
  role.friends.list = [{ id: friend.id, isSent: false, hasHeart: false }];
  const lend = () => {
    const hero = itemsOf(friend).find((one) => isHero(one) && heroCard(one).id >= 100) as Thing;
    world.askAs(friend, NShilianHelpOtherCMD, { $_heroId: hero.id });
    return hero;
  };
  const borrow = () => {
    game.open(ViewId.N_SHILIAN_FRIEND);
    game.run();
    game.tap('选择');
    game.close(ViewId.N_SHILIAN_FRIEND);
  };
  const hero = lend();
  borrow();
  game.open(ViewId.N_SHILIAN_READY_FIGHT);
  trial().f_addToSelectList($_HELP_HERO_TAG, trial().$_helpMeHero[0].$_baseId);
  changeItem(world, friend, hero, { count: 0 });
  game.run();
  expect([trial().$_teamSelectIds.filter(Boolean), trial().$_helpMeHero]).toEqual([[1], []]);
  lend();
  borrow();
  expect([trial().$_helpMeHero.length, game.toasts()]).toEqual([1, []]);
});

it('closing the list of friends leads back to the screen for borrowing and lending heroes', () => {
  game.open(ViewId.N_SHILIAN_READY_FIGHT);
  game.open(ViewId.N_SHILIAN_FRIEND);
  game.tap('$_friendIcon');
  expect([isOpen(ViewId.FRIENDS), isOpen(ViewId.N_SHILIAN_FRIEND)]).toEqual([true, false]);
  game.close(ViewId.FRIENDS, { back: true });
  game.run();
  const views = [ViewId.N_SHILIAN_MAIN, ViewId.N_SHILIAN_READY_FIGHT, ViewId.N_SHILIAN_FRIEND];
  expect(views.map(isOpen)).toEqual([true, true, true]);
});

it('a lent hero returns the next day, and mails bring a reward for each friend who has borrowed him', () => {
  game.open(ViewId.N_SHILIAN_FRIEND);
  game.tap('派遣英雄');
  game.tap('派遣');
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  game.close(ViewId.GONG_XI_HUO_DE);
  const [{ $_heroId }] = game.server.received(NShilianHelpOtherCMD);
  expect(trial().$_helpOtherHero[0].f_f_heroId).toBe($_heroId);
  game.tap('派遣');
  expect(game.toasts()).toEqual(['今日已派遣过英雄']);

  startNextDay();
  const thanks = game.role.mail.mails.filter(({ title }) => title === '援助奖励');
  expect(thanks).toHaveLength(3);
  expect(isOpen(ViewId.N_SHILIAN_FRIEND)).toBe(false);
  expect(trial().$_helpOtherHero).toEqual([]);
});

it('the next day, a mail brings the reward for the rank that the player had', () => {
  controls.$_nShilian.f_getRankData($_TYPE_PUTONG);
  game.run();
  const rank = trial().$_myRankMap.get($_TYPE_PUTONG);
  startNextDay();
  const prize = game.role.mail.mails.find(({ title }) => title === '无尽试炼排行奖励');
  expect(prize?.text).toBe(`你昨日在无尽试炼排行榜中获得第${rank}名`);
});
