import { expect, it } from 'vitest';
import { reward } from '../../../world/core/values';
import { TICKET } from '../../../world/pvp/crossladder/goods';
import { currentSeason } from '../../../world/pvp/crossladder/season';
import { sendLadder } from '../../../world/pvp/crossladder/updates';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ArenaLookRoleCMD } from '../../social/playercard/messages';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { Kf1v1LastRank3Info } from '../championship/records';
import { SeasonGain } from './CrossPvpConst';
import {
  CrossPvpCombatCMD,
  CrossPvpGetWeeklyAwardCMD,
  CrossPvpGiftCMD,
  CrossPvpListCMD,
  CrossPvpRank3ListCMD,
  CrossPvpRank3ZanCMD,
  CrossPvpSelfRankCMD,
} from './messages';
import { CrossPvpReportData, CrossPvpSelfRankData } from './records';
import { CrossPvpCountAwardDicCVO, CrossPvpRankAwardCVO, CrossPvpRankAwardDicCVO } from './tables';

const model = () => models.f_getCrossPvp();
/** Logs in. The default date is a Wednesday, during a season. */
const playOn = (date = new Date(2024, 4, 8, 10)) => play({ level: 60, openDay: 10, date });
const isRed = (id: number) => models.red.f_isRed(id);
function fight(game: Game, winner: 'own' | 'enemies'): void {
  game.tap('$_btnLabel');
  game.runUntil(() => !!models.f_getBattle().f_flow && !isOpen(ViewId.CROSS_PVP), 'the fight has begun');
  fightOut(game, winner);
  game.run();
}

it('a fight changes the scores of both players and brings new opponents', async () => {
  const game = await playOn();
  game.open(ViewId.CROSS_PVP);
  game.run();
  const foes = model().$_tarList.map(({ $_roleId }) => $_roleId);
  expect(foes).toHaveLength(3);
  expect(model().$_selfRankInfo.$_rank).toBe(0);
  expect(game.text('$_rankTxt')).toBe('未上榜');
  expect(model().$_tarList.every(({ $_srvId }) => $_srvId !== game.role.server)).toBe(true);

  fight(game, 'own');
  const { score, fights } = game.role.crossLadder;
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(fights).toBe(1);
  expect(score).toBeGreaterThan(1000);
  expect([game.text('$_scoreTxt'), game.text('$_changeTxt')]).toEqual([`积分：${score}`, `+${score - 1000}`]);
  expect(game.text('$_changeTxt', 1)).toMatch(/^-/);
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.CROSS_PVP), 'the player is back');
  game.run();
  expect(model().$_tarList.map(({ $_roleId }) => $_roleId)).not.toEqual(foes);
  expect(model().$_selfRankInfo).toMatchObject({ $_score: score, $_rank: expect.any(Number) });

  fight(game, 'enemies');
  expect(game.role.crossLadder.score).toBeLessThan(score);
  game.open(ViewId.CROSS_PVP_RECORD);
  game.run();
  expect(model().$_reportList.map((report) => report.f_isWin())).toEqual([false, true]);
});

it("a tap on a player's figure only opens his player card", async () => {
  const game = await playOn();
  for (const view of [ViewId.CROSS_PVP, ViewId.CROSS_PVP_GOD, ViewId.CROSS_PVP_RANK]) {
    game.open(view);
    game.run();
    if (view === ViewId.CROSS_PVP_RANK) game.tap('$_headBack', 1);
    else game.tap('$_holder');
    expect(isOpen(ViewId.ARENA_LOOK_ROLE)).toBe(true);
    game.close(ViewId.ARENA_LOOK_ROLE);
  }
  const asked = [ArenaLookRoleCMD, CrossPvpCombatCMD, CrossPvpRank3ZanCMD].map(
    (type) => game.server.received(type).length,
  );
  expect(asked).toEqual([3, 0, 0]);
});

it('an attack costs a ticket when the player has no free attacks left', async () => {
  const game = await playOn();
  game.role.crossLadder.used = 5;
  sendLadder(game.world, game.role);
  game.open(ViewId.CROSS_PVP);
  game.run();
  game.tap('$_btnBack');
  expect([isOpen(ViewId.SHOP_BUY), game.server.received(CrossPvpCombatCMD)]).toEqual([true, []]);
  game.tap('$_rightBtn');
  expect([isOpen(ViewId.GONG_XI_HUO_DE), game.role.crossLadder.used]).toEqual([true, 5]);
  // The server refuses an attack on a player who is not among the opponents.
  reward(game.world, game.role, `item,${TICKET.id},1`);
  game.world.askAs(game.role, CrossPvpCombatCMD, { $_roleId: 1 });
  expect(game.role.crossLadder.used).toBe(5);
  game.world.askAs(game.role, CrossPvpCombatCMD, { $_roleId: game.role.crossLadder.foes[0] });
  expect(game.role.crossLadder.used).toBe(6);
});

it('each chest can be opened once', async () => {
  const game = await playOn();
  Object.assign(game.role.crossLadder, { fights: 3, hasLiked: true });
  sendLadder(game.world, game.role);
  game.run();
  expect([isRed(RedId.CROSS_LADDER), isRed(RedId.CROSS_LADDER_TIP)]).toEqual([true, true]);
  game.open(ViewId.CROSS_PVP);
  game.run();
  game.tap('$_effGroup');
  expect([game.server.received(CrossPvpGiftCMD), isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([[{ id: 1 }], true]);
  expect([model().$_baseInfo.$_weekGift, isRed(RedId.CROSS_LADDER)]).toEqual([[1], false]);
  game.world.askAs(game.role, CrossPvpGiftCMD, { id: 1 });
  game.world.askAs(game.role, CrossPvpGiftCMD, { id: 2 });
  expect(game.role.crossLadder.chests).toEqual([1]);
});

it('the ladder and the championship have no red dots while they are locked, even if the server sends their data', async () => {
  const game = await play({ level: 40, openDay: 10 });
  game.server.push(CrossPvpSelfRankCMD, new CrossPvpSelfRankData());
  model().f_storeTopThree([new Kf1v1LastRank3Info()], 0);
  game.run();
  expect([isRed(RedId.CROSS_LADDER), isRed(RedId.CHAMPIONSHIP)]).toEqual([false, false]);
});

it('the ladder has no red dot on a server that sends no data of a ladder', async () => {
  const game = await play({ level: 80, openDay: 10 });
  model().f_init();
  model().updateReds();
  game.run();
  expect(isRed(RedId.CROSS_LADDER)).toBe(false);
});

it('after a season, the player can claim one reward and like one player', async () => {
  const game = await playOn(new Date(2024, 4, 10, 21, 58));
  Object.assign(game.role.crossLadder, { fights: 8, score: 9000 });
  sendLadder(game.world, game.role);
  game.run(4 * 60_000);
  expect(game.role.crossLadder).toMatchObject({ gain: SeasonGain.READY, gainRank: 1 });
  expect(currentSeason(game.world).best[0].id).toBe(game.role.id);
  expect(isOpen(ViewId.CROSS_PVP_GOD)).toBe(false);

  game.open(ViewId.CROSS_PVP_GOD);
  game.run();
  game.tap('$_btnBack', 1);
  game.tap('$_btnBack', 0);
  expect([game.server.received(CrossPvpRank3ZanCMD).length, game.toasts()]).toEqual([1, ['本周已经点过赞了']]);
  const shown = () => game.part<{ items: { num: number }[] }>('$_gains').items.map(({ num }) => num);
  const offered = shown();
  model().$_selfRankInfo.$_rank = 0;
  game.tap('$_claim');
  expect([isOpen(ViewId.GONG_XI_HUO_DE), model().$_gainInfo.$_isGain]).toEqual([true, SeasonGain.CLAIMED]);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(shown()).toEqual(offered);
  const coins = game.role.values.f_kf1v1Coin;
  game.world.askAs(game.role, CrossPvpGetWeeklyAwardCMD, {});
  expect([coins, game.role.values.f_kf1v1Coin]).toEqual([60, 60]);
  // The server refuses attacks until the next season begins on Monday.
  game.world.askAs(game.role, CrossPvpListCMD, { $_type: 1 });
  game.world.askAs(game.role, CrossPvpCombatCMD, { $_roleId: game.role.crossLadder.foes[0] });
  expect(game.role.crossLadder.fights).toBe(8);
});

it('the open view of the top three updates when the season ends', async () => {
  const game = await playOn(new Date(2024, 4, 10, 21, 58));
  game.open(ViewId.CROSS_PVP_GOD);
  game.run();
  game.run(3 * 60_000);
  const best = currentSeason(game.world).best.map(({ id }) => id);
  expect(model().$_lastRank3List.map(({ $_roleId }) => $_roleId)).toEqual(best);
  expect(game.sees(model().$_lastRank3List[0].f_showRoleName)).toBe(true);
});

it('the open view of the rewards shows no rank of the last season when a new one begins', async () => {
  const monday = new Date(2024, 4, 6).getTime() / 1000;
  const date = new Date(2024, 4, 12, 23, 59, 45);
  const game = await play({ level: 60, openDay: 10, date, crossLadder: { season: monday, score: 1500, fights: 5 } });
  game.open(ViewId.CROSS_PVP_AWARD);
  expect(game.text('$_rankTxt')).toMatch(/\d/);
  game.run(30_000);
  expect(game.text('$_rankTxt')).toContain('未上榜');
});

it('the server can open the view of the top three, except during a fight', async () => {
  const game = await playOn();
  const show = () => game.server.push(CrossPvpRank3ListCMD, { $_unused: 0, $_list: [], $_isOpen: true });
  game.open(ViewId.CROSS_PVP_RANK);
  show();
  expect([isOpen(ViewId.CROSS_PVP_GOD), isOpen(ViewId.CROSS_PVP_RANK)]).toEqual([true, false]);
  const asked = game.server.received(CrossPvpRank3ListCMD).length;
  show();
  expect([game.server.received(CrossPvpRank3ListCMD).length, game.sees('$_claim')]).toEqual([asked, true]);
  game.tap('$_close');
  game.open(ViewId.CROSS_PVP);
  game.run();
  game.tap('$_btnLabel');
  game.runUntil(() => !!models.f_getBattle().f_flow, 'the fight has begun');
  show();
  expect(isOpen(ViewId.CROSS_PVP_GOD)).toBe(false);
});

it('opens the view of the top three when a player returns after the end of a season', async () => {
  const crossLadder = { season: new Date(2024, 4, 6).getTime() / 1000, fights: 8, score: 1500 };
  const game = await play({ level: 60, openDay: 10, date: new Date(2024, 4, 11, 10), crossLadder });
  // The window that presents the best players of the server may open first.
  game.run(3000);
  game.close(ViewId.XUANYAO);
  game.runUntil(() => isOpen(ViewId.CROSS_PVP_GOD), 'the view of the top three opens');
  // Touches are ignored for a moment after a view has opened by itself.
  game.run(1000);
  game.tap('$_claim');
  expect(model().$_gainInfo.$_isGain).toBe(SeasonGain.CLAIMED);
});

it('shows the top three of the last season after an absence of several weeks', async () => {
  const topThreeOn = async (day: number, absence: number) => {
    const game = await playOn(new Date(2024, 4, day, 10));
    game.sleep(absence * 24 * 3600 * 1000);
    return currentSeason(game.world).best;
  };
  expect(await topThreeOn(8, 14)).toEqual(await topThreeOn(22, 0));
});

it('replays a fight from the line-ups in its report, without changing the score', async () => {
  const game = await playOn();
  game.open(ViewId.CROSS_PVP);
  game.run();
  fight(game, 'own');
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.run(3000);
  game.open(ViewId.CROSS_PVP_RECORD);
  game.run();
  const [report] = model().$_reportList;
  const { score } = game.role.crossLadder;
  report.f_doPlayBattle();
  game.runUntil(() => !!models.f_getBattle().f_flow, 'the fight has begun');
  fightOut(game);
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), game.role.crossLadder.score]).toEqual([true, score]);
});

it('a logout clears all data of the ladder', async () => {
  const game = await playOn();
  game.open(ViewId.CROSS_PVP);
  game.run();
  expect([model().$_haveSelfRank, model().$_tarList.length]).toEqual([true, 3]);
  BaseModel_T.f_reset();
  expect(model().$_haveSelfRank).toBe(false);
  expect(model().$_tarList).toEqual([]);
  expect(model().$_baseInfo.$_endTime).toBe(0);
});

it('the chests depend on the age of the server, and the distances between them on the progress bar are equal', async () => {
  await playOn();
  const chests = new CrossPvpCountAwardDicCVO();
  const row = (id: number, $_count: number, $_openDay: number) => ({ id, $_count, $_openDay });
  chests.$_rows = [row(1, 99, 9), row(2, 10, 10), row(1, 5, 10), row(3, 20, 10), row(1, 1, 30)] as never;
  expect([...(chests.f_getAllInfo()?.keys() ?? [])]).toEqual([1, 2, 3]);
  const filled = [0, 5, 7, 15, 20, 99].map((count) => chests.f_getProByCount(count).toFixed(3));
  expect(filled).toEqual(['0.000', '0.333', '0.467', '0.833', '1.000', '1.000']);
});

it("finds the rewards for a rank among the rows for the server's age", async () => {
  await playOn();
  const bands = new CrossPvpRankAwardDicCVO();
  const ranks = (day: number, ...last: number[]) =>
    last.map(($_rank, i) => new CrossPvpRankAwardCVO({ $_rank, $_openDay: day, $_titleId: i }));
  bands.$_rows = [...ranks(5, 7), ...ranks(10, 1, 2, 3, 10, 50)];
  bands.f_index();
  expect([7, 0, 60].map((rank) => bands.f_getInfo(rank)?.$_rank)).toEqual([10, 50, 50]);
  expect([bands.f_getInfo(7)?.$_beginRank, bands.f_getInfo(1)?.$_beginRank]).toEqual([4, 1]);
  bands.$_rows = ranks(5, 7);
  expect([bands.f_getInfo(1), bands.f_getAllInfo()]).toEqual([undefined, undefined]);
});

it('a past fight that did not change the score of the attacker counts as his defeat', () => {
  expect(new CrossPvpReportData({ $_lastScore: 7, $_curScore: 7 }).f_isWin()).toBe(false);
});

it('names include the server if players of several servers take part in the season', async () => {
  await playOn();
  const report = new CrossPvpReportData({ $_roleName: 'Ann', $_serverId: 10003 });
  expect(report.f_showRoleName).toBe('S3.Ann');
  model().$_baseInfo.$_isCross = 0;
  expect(report.f_showRoleName).toBe('Ann');
});
