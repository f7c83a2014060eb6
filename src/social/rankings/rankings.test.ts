import { expect, test } from 'vitest';
import { board } from '../../../world/core/players';
import { setValues } from '../../../world/core/values';
import { RankType, stages, types } from '../../../world/social/rankings/tables';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { RankLikeCMD, RankListCMD, RankStageAwardCMD } from './messages';
import { RankConst } from './RankConst';
import type { RankPanel } from './views/RankPanel';

const { LEVEL, $_RANK_TYPE_JUQING: CAMPAIGN } = RankConst;
const { POWER, TOWER } = RankType;
const model = () => models.f_getRank();
/** Closes the windows that open after the login, and opens the rankings. */
async function openRankings(options: PlayOptions): Promise<Game> {
  const game = await play(options);
  game.run();
  game.close();
  game.open(ViewId.RANK);
  game.run();
  return game;
}
const openType = () => Manager_T.$_view.f_getView<RankPanel>(ViewId.RANK)?.$_tabIndex;

test('the player can like the first player of a ranking once a day', async () => {
  const game = await openRankings({ level: 30, openDay: 5 });
  const [first] = board(
    game.world,
    game.role,
    'any',
    ({ power }) => power,
    ({ values }) => values.f_fight,
  ).list;
  expect(game.text('$_name')).toBe(first.name);
  expect(models.red.f_isRed(RedId.RANKINGS)).toBe(true);
  const gold = game.role.values.f_gold;
  game.tap('$_likeBtn');
  expect([game.server.received(RankLikeCMD), model().f_getTypeLikeRed(1)]).toEqual([
    [{ $_type: 1, $_roleId: first.id }],
    false,
  ]);
  expect(game.role.values.f_gold).toBeGreaterThan(gold);
  expect(game.role.rankings.liked).toEqual([POWER]);
  game.close(ViewId.GONG_XI_HUO_DE);

  game.tap('$_layerGroup');
  expect(openType()).toBe(1);
  expect(game.text('$_name')).toBe(first.name);
  expect(model().f_getSingleRankList(1)?.$_info.length).toBe(100);
  expect(game.text('$_myRank')).toBe('我的排名：未上榜');
  game.tap('$_backBtn');
  expect(openType()).toBe(0);
});

test('the player cannot like anybody in a ranking that is still locked', async () => {
  const unlockLevel = types.rows.find(({ $_type }) => $_type === TOWER)?.$_limitLv ?? 0;
  const game = await openRankings({ level: unlockLevel - 1, openDay: 5 });
  expect([POWER, TOWER].map((type) => model().f_getTypeLikeRed(type))).toEqual([true, false]);
  game.tap('$_likeBtn');
  expect(game.role.rankings.liked).not.toContain(TOWER);
  game.close();
  setValues(game.world, game.role, { f_level: unlockLevel });
  game.open(ViewId.RANK);
  game.run();
  expect([POWER, TOWER].map((type) => model().f_getTypeLikeRed(type))).toEqual([false, true]);
});

test('the rankings have a red dot after a new login if there are players to like', async () => {
  const game = await play({ level: 30, openDay: 5 });
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
  game.run(800);
  expect(models.red.f_isRed(RedId.RANKINGS)).toBe(true);
});

// A stage of a ranking is a value, such as level 20. Each player who reaches it can claim a reward.

test('the reward of a reached stage can be claimed exactly once', async () => {
  const game = await openRankings({ level: 35, openDay: 5 });
  game.tap('$_awardBtn', 1);
  const states = () => {
    const list = model().$_rankAwardList[LEVEL];
    return list?.$_info.slice(0, 4).map((stage) => list.stateOf(stage));
  };
  expect(states()).toEqual(['ready', 'ready', 'ready', 'open']);
  game.tap('$_claim');
  expect([game.role.rankings.claimed[LEVEL], states()]).toEqual([[10], ['claimed', 'ready', 'ready', 'open']]);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_claimAll');
  game.run(800);
  expect([game.role.rankings.claimed[LEVEL], states()]).toEqual([
    [10, 20, 30],
    ['claimed', 'claimed', 'claimed', 'open'],
  ]);
  expect(model().$_rankAwardRedPoint[LEVEL]).toBe(0);
  // The server refuses stages that the player has already claimed or has not reached.
  const gold = game.role.values.f_gold;
  for (const $_cond of [10, 40, 0]) game.world.askAs(game.role, RankStageAwardCMD, { $_type: LEVEL, $_cond });
  expect(game.role.values.f_gold).toBe(gold);

  // When the player's level changes, the model requests the stages again.
  setValues(game.world, game.role, { f_level: 40 });
  game.run(800);
  expect([states()?.[3], model().$_rankAwardRedPoint[LEVEL]]).toEqual(['ready', 1]);
  controls.$_rank.f_rankTop5(LEVEL, 40);
  game.run();
  const winners = model().$_rankTop5List[LEVEL]?.[40]?.$_info ?? [];
  const times = winners.map(({ $_time }) => $_time);
  expect([winners.length, times]).toEqual([5, [...times].sort((a, b) => a - b)]);
  expect(times[4]).toBeLessThanOrEqual(game.world.seconds);
});

test('if another screen has opened a ranking, the back button returns to that screen', async () => {
  const game = await play({ level: 40 });
  const dungeon = { $_IS_BACK_TO: 4 };
  models.register('f_getDungeon', () => dungeon as never);
  game.open(ViewId.ARENA);
  game.run();
  goTo(ViewId.RANK)?.f_show(CAMPAIGN);
  game.run();
  expect(openType()).toBe(CAMPAIGN);
  expect(dungeon.$_IS_BACK_TO).toBe(0);
  expect(game.server.received(RankListCMD)).toEqual([{ $_type: CAMPAIGN }]);
  game.tap('$_backBtn');
  expect([ViewId.RANK, ViewId.ARENA].map(isOpen)).toEqual([false, true]);
});

test('going back reopens the list of rankings without the window of rewards', async () => {
  const game = await openRankings({ level: 40 });
  game.tap('$_awardBtn');
  expect(isOpen(ViewId.RANK_AWARD)).toBe(true);
  goTo(ViewId.ARENA);
  game.close(ViewId.ARENA, { back: true });
  expect([ViewId.RANK, ViewId.RANK_AWARD].map(isOpen)).toEqual([true, false]);
});

test('the campaign ranking shows the names of checkpoints; the list of its rewards shows their numbers', async () => {
  await play({ level: 30 });
  const row = GameManager.cvo.f_getRankType().f_getInfo(CAMPAIGN);
  const name = GameManager.cvo.f_getCheckPoint().f_getCVO(30)?.$_name;
  expect(row?.valueText(30)).toBe(`第${name}关`);
  expect(row?.valueText(9999)).toBe('第9999关');
  expect(row?.stageText(30)).toBe('第30关');
  expect(stages.rows.length).toBeGreaterThan(30);
});

test('a logout clears the rankings', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.RANK, 1);
  game.run();
  model().f_init();
  expect([model().$_openRankType, model().f_getSingleRankList(1)]).toEqual([0, undefined]);
});
