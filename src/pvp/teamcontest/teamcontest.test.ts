import { expect, it } from 'vitest';
import { playersWithoutTeam } from '../../../world/pvp/teamcontest/candidates';
import { BattleEnterDunCMD } from '../../battle/flow/messages';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { fightOut } from '../../testing/fights';
import { findParts } from '../../testing/parts';
import { type Game, isOpen, play } from '../../testing/play';
import { TopTeamAcceptCMD, TopTeamApplyCMD, TopTeamEnrollCMD, TopTeamInviteCMD, TopTeamResultCMD } from './messages';
import { TopTeamMateData, TopTeamReportData } from './records';
import { TopTeamConst } from './TopTeamConst';
import type { TopTeamPanel } from './views/TopTeamPanel';
import type { TopTeamTeamView } from './views/TopTeamTeamView';

const TEN_MINUTES = 600_000;
const HOUR = 6 * TEN_MINUTES;
const DAY = 24 * HOUR;
const model = () => models.f_getTopTeam();
/** Logs in. The default date is a Wednesday, during a contest. */
const playOn = (date = new Date(2024, 4, 8, 10)) => play({ level: 60, openDay: 10, date });
const startFight = (game: Game) => {
  signUp(game);
  game.tap('$_btnBack');
  game.run(1500);
  game.tap('$_btnBack');
  game.runUntil(() => !!models.f_getBattle().f_flow, 'the fight has begun');
};
const signUp = (game: Game) => {
  game.open(ViewId.TOP_TEAM);
  game.run(800);
};

it('a player can sign up, find a team-mate and win a fight', async () => {
  const game = await playOn();
  expect(model().f_actIsOpen()).toBe(true);
  expect(model().$_atkCount).toBe(5);
  expect(model().f_allRed()).toBe(true);
  signUp(game);
  expect(model().$_teamInfo).toHaveLength(1);
  expect(model().$_combatList).toHaveLength(5);
  expect(model().f_allRed()).toBe(false);
  for (const [button, view] of [
    ['$_record', ViewId.TOP_TEAM_RECORD],
    ['$_award', ViewId.TOP_TEAM_AWARD],
  ] as const) {
    game.tap(button);
    expect(isOpen(view)).toBe(true);
    game.close(view);
    game.run();
  }
  game.tap('$_btnBack');
  game.run(1500);

  game.tap('$_recruit');
  game.tap('$_apply');
  expect([model().$_selfApplyList.length, game.toasts()]).toEqual([1, ['已申请加入，请等待队长同意']]);
  game.run(20_000);
  expect(model().$_teamInfo.length).toBe(2);
  game.close(ViewId.TOP_TEAM_APPLY);

  const before = model().f_teamScore;
  game.tap('$_btnBack');
  expect(isOpen(ViewId.TOP_TEAM_DUAN_WEI)).toBe(true);
  game.runUntil(() => !!models.f_getBattle().f_flow, 'the fight has begun');
  expect(fightOut(game, 'own').isWin).toBe(true);
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(model().$_atkCount).toBe(4);
  expect(model().$_report).toHaveLength(1);
  expect(model().f_teamScore).toBeGreaterThan(before);
});

it('a player learns after the animation that his opponents are missing', async () => {
  const game = await playOn();
  signUp(game);
  game.tap('$_btnBack');
  game.run(1500);
  model().f_postCombatList([]);
  game.tap('$_btnBack');
  expect([isOpen(ViewId.TOP_TEAM_DUAN_WEI), game.toasts()]).toEqual([true, []]);
  game.runUntil(() => !isOpen(ViewId.TOP_TEAM_DUAN_WEI), 'the animation has ended');
  expect(game.toasts()).toEqual(['对手尚未到场，请稍后再试']);
});

it('the players for the next fight do not replace those in the running fight', async () => {
  const game = await playOn();
  startFight(game);
  const [, opponent] = model().f_enemyBattleList;
  // The server sends the players for the next fight while this fight is still running.
  model().f_postCombatList(model().$_combatList.toReversed());
  const { f_battle: battle } = models.f_getBattle();
  game.runUntil(() => !!battle?.f_canFight, 'the first bout has begun');
  for (const unit of battle?.f_objectList.f_otherObjects ?? []) unit.f_hp = 0;
  game.runUntil(() => models.f_getBattle().f_bossLevel === 2, 'the second bout begins');
  game.run();
  expect(game.text('$_name')).toContain(opponent.f_showName);
});

it('the result screen shows no score and no rewards if the contest has ended during the fight', async () => {
  const game = await playOn();
  startFight(game);
  const { now } = game.world;
  game.world.now = () => now() + 2 * DAY;
  fightOut(game, 'own');
  game.run(1000);
  expect([isOpen(ViewId.GAME_OVER_WIN), game.part<{ items: unknown[] }>('$__gainsRow').items]).toEqual([true, []]);
  expect(findParts('$_scoreTxt')).toEqual([]);
  game.toasts();
});

it('two real players can form a team and share its score', async () => {
  const game = await playOn();
  signUp(game);
  const { world, role } = game;
  const other = world.newRole('other', 10001, '小伙伴');
  other.openTime = role.openTime;
  other.values.f_level = 60;
  world.askAs(other, TopTeamEnrollCMD, {});
  world.askAs(role, TopTeamInviteCMD, { $_channel: 3, $_tId: 0 });
  world.askAs(other, TopTeamApplyCMD, { $_captainId: role.id });
  game.run();
  expect(model().$_applyList.map(({ $_name, $_applyType }) => [$_name, $_applyType])).toEqual([['小伙伴', true]]);

  // The server refuses to add a player who has not applied.
  world.askAs(other, TopTeamAcceptCMD, { $_rId: role.id, $_isAccept: true });
  game.run();
  expect(model().$_teamInfo).toHaveLength(1);
  other.teamContest.score = 1000;
  world.askAs(role, TopTeamAcceptCMD, { $_rId: other.id, $_isAccept: true });
  game.run();
  const ranked = [...model().$_rankList.values()].map(({ $_mate }) => $_mate.map(({ $_rId }) => $_rId));
  expect(ranked.filter((team) => team.includes(other.id))).toEqual([[role.id, other.id]]);
  for (let i = 0; i < 7; i++) {
    world.askAs(other, BattleEnterDunCMD, { $_type: SceneType.$_TOP_TEAM, $_cell: 0, $_subCell: 0 });
    world.askAs(other, TopTeamResultCMD, { $_isWin: true });
  }
  game.run();
  const { f_teamScore, f_teamId, f_teamRank, $_report, $_combatList } = model();
  // Two of the seven results are refused, because there were only five attempts.
  expect(f_teamScore).toBe(1060);
  expect(f_teamId).toBe(role.id);
  expect(f_teamRank).toBe(1);
  expect($_report).toHaveLength(5);
  expect($_combatList[0].rid).toBe(other.id);

  // Two days later, the contest is over, and both players get their rewards.
  const { now } = world;
  world.now = () => now() + 2 * DAY;
  world.drop();
  game.run(20_000);
  const titles = [role, other].map(({ mail }) =>
    mail.mails.map(({ title }) => title).filter((t) => t.includes('小队')),
  );
  const both = ['最强小队排名奖励', '最强小队段位奖励'];
  expect([titles.map((all) => all.sort()), model().f_actIsOpen()]).toEqual([[both, both], false]);
});

it('an applicant who joins the team of another player disappears from the list', async () => {
  const game = await playOn();
  signUp(game);
  const { world, role } = game;
  const other = world.newRole('other', 10001, '对手');
  other.openTime = role.openTime;
  other.values.f_level = 60;
  world.askAs(other, TopTeamEnrollCMD, {});
  // Simulated players apply to both captains.
  for (const captain of [role, other]) world.askAs(captain, TopTeamInviteCMD, { $_channel: 3, $_tId: 0 });
  game.runUntil(() => model().$_applyList.length > 0, 'players have applied', 2 * TEN_MINUTES);
  const applicants = () => model().$_applyList.map(({ rid }) => rid);
  const [applicant, ...others] = applicants();
  expect(other.teamContest.applicants).toContain(applicant);
  world.askAs(other, TopTeamAcceptCMD, { $_rId: applicant, $_isAccept: true });
  game.run();
  expect([other.teamContest.mate, applicants()]).toEqual([applicant, others]);
});

it('the open list of teams updates: it shows a team only while its captain searches for a mate', async () => {
  const game = await playOn();
  signUp(game);
  const { world, role } = game;
  const other = world.newRole('other', 10001, '新队长');
  other.openTime = role.openTime;
  other.values.f_level = 60;
  world.askAs(other, TopTeamEnrollCMD, {});
  game.open(ViewId.TOP_TEAM_APPLY, TopTeamConst.$_TYPE_INVITE);
  game.run();
  const isListed = () => model().$_inviteTeamList.some(({ rid }) => rid === other.id);
  expect(isListed()).toBe(false);
  world.askAs(other, TopTeamInviteCMD, { $_channel: 3, $_tId: 0 });
  game.run();
  expect(isListed()).toBe(true);
  game.runUntil(() => other.teamContest.applicants.length > 0, 'a player has applied');
  world.askAs(other, TopTeamAcceptCMD, { $_rId: other.teamContest.applicants[0], $_isAccept: true });
  game.run();
  expect(isListed()).toBe(false);
});

it('asks the server to sign the player up, who stays without a team on days without a contest', async () => {
  const game = await playOn(new Date(2024, 4, 10, 10));
  expect(model().f_actIsOpen(true)).toBe(false);
  expect(model().$_atkCount).toBe(0);
  expect(game.toasts()).toEqual(['赛事在每周二至周四举行']);
  signUp(game);
  game.tap('$_btnBack');
  expect(game.server.received(TopTeamEnrollCMD)).toHaveLength(1);
  expect(model().$_teamInfo).toEqual([]);
  expect(game.toasts()).toEqual(['现在没有赛事，每周二至周四再来吧']);
});

it('the open screen updates when the team-mate scores and when the contest ends', async () => {
  const game = await playOn();
  signUp(game);
  const [mate] = playersWithoutTeam(game.world, game.role, game.role.teamContest.season);
  game.role.teamContest.mate = mate.id;
  const { now } = game.world;
  /**
   * The server pushes the scores every 10 minutes. This function sets the clock to 5 seconds before such a push, about
   * `hours` hours after the login. Then it lets the game run until the push has arrived.
   */
  const moveTo = (hours: number) => {
    const by = hours * HOUR + TEN_MINUTES - (now() % TEN_MINUTES) - 5000;
    game.world.now = () => now() + by;
    game.run(20_000);
  };
  moveTo(2);
  const before = model().f_teamScore;
  moveTo(12);
  expect([before > 0, model().f_teamScore > before]).toEqual([true, true]);

  const view = Manager_T.$_view.f_getView<TopTeamPanel>(ViewId.TOP_TEAM)?.$__currentView as TopTeamTeamView;
  game.tap('$_btnBack');
  game.run(1500);
  expect(view.$_roleItemArr.length).toBe(2);
  moveTo(48);
  // The page still offers fights, but its members have gone.
  const isPresent = view.$_roleItemArr.map(({ $_score }) => $_score.visible);
  expect(model().$_teamInfo).toEqual([]);
  expect(view.$_isEnroll).toBe(false);
  expect(isPresent).toEqual([false, false]);
});

it('finds the tier for a score', async () => {
  await playOn();
  const tiers = GameManager.cvo.f_getTopTeamPhase();
  expect([0, 99, 100, 999, 1000, 5000].map((score) => tiers.f_getInfoByScore(score)?.$_rank)).toEqual([
    1, 1, 2, 5, 6, 6,
  ]);
});

it('finds the reward for a rank', async () => {
  await playOn();
  const ranks = GameManager.cvo.f_getTopTeamRank();
  const ranges = [0, 1, 3, 4, 100, 101]
    .map((rank) => ranks.f_getInfo(rank))
    .map((row) => row && [row.$_lastRank, row.$_rank]);
  expect(ranges).toEqual([[0, 1], [0, 1], [3, 3], [4, 10], [51, 100], undefined]);
});

it('escapes player names in reports', async () => {
  await playOn();
  const team = (...names: string[]) => names.map(($_name) => new TopTeamMateData({ $_name }));
  const report = new TopTeamReportData({
    $_team1: team('<b>甲', '乙'),
    $_team2: team('丙'),
    $_isWin: true,
    $_score: 20,
  });
  expect([report.f_team1Str, report.f_team2Str]).toEqual(['&lt;b&gt;甲、乙', '丙']);
});
