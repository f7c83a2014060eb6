import { expect, it } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { setValues } from '../../../world/core/values';
import { enterGuild, type Guild, guildAt, guildOf, leaveGuild } from '../../../world/guild/core/guilds';
import { type Match, matchOf } from '../../../world/guild/strongholds/contest';
import { CHALLENGES, PAUSE_SECONDS } from '../../../world/guild/strongholds/tables';
import type { Role } from '../../../world/server/World';
import { ArenaCombatResultCMD } from '../../battle/pvp/messages';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { GPointConst } from './GPointConst';
import { GPointChallengeCMD, GPointEnterViewCMD, GPointPointListCMD } from './messages';
import { GPointState } from './records';
import type { GPointRewardTip } from './views/GPointRewardTip';

const MINUTE = 60_000;
const { $_WIN, $_FAIL, $_CAN_GET, $_GET_END } = GPointConst;
let game: Game;
const model = () => models.f_getGPoint();
const sides = () => {
  const { mine, theirs } = matchOf(game.world, game.role) as Match;
  return [mine, theirs];
};
const join = (role: Role, guildNumber = 4) =>
  enterGuild(game.world, guildAt(game.world, guildId(role.server, guildNumber), 10) as Guild, role.id);

/** Starts a game on a Wednesday at this time. The role is a member of the fourth guild. */
const start = async (hour: number, minute = 0, options: PlayOptions = {}) => {
  const date = new Date(2024, 4, 8, hour, minute);
  game = await play({ level: 60, openDay: 10, date, ...options, login: false });
  join(game.role);
  game.enter();
  game.run();
};
const challenge = (id: number, difficulty: number) => {
  controls.$_gPoint.pointDetail(false, id);
  game.run();
  game.tap('$_btnBack', difficulty - 1);
};
const returnToMap = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.G_POINT), 'the map shows again');
  game.run();
};

it('the flags of a stronghold can only be taken once', async () => {
  await start(21, 1);
  expect([models.red.f_isRed(RedId.STRONGHOLDS), models.red.f_isRed(RedId.STRONGHOLDS_TIP)]).toEqual([true, true]);
  game.open(ViewId.G_POINT);
  game.run();
  expect([model().$_canJoin, model().$_enmyGuildId]).toEqual([true, sides()[1].guild]);
  challenge(3, 3);
  expect(game.server.received(GPointChallengeCMD)).toEqual([{ id: 3, $_type: 3 }]);
  fightOut(game, 'own');
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  returnToMap();
  expect(game.text('$_myScore')).toBe('x3');
  expect(model().$_challengeCount).toBe(1);
  expect(sides()[1].strongholds[2].pass).toBe(3);
  expect(game.text('$_noticeTxt')).toContain('夺得3面旗帜');

  challenge(3, 1);
  expect(game.toasts().at(-1)).toContain('休整中');
  game.run(1000 * PAUSE_SECONDS);
  expect([game.text('$_tagTxt'), game.text('$_cTimes')]).toEqual(['x0', `剩余挑战次数：4/${CHALLENGES}`]);
  game.tap('$_btnBack');
  fightOut(game, 'own');
  game.run();
  returnToMap();
  expect([sides()[1].strongholds[2].pass, game.role.strongholds.used]).toEqual([3, 2]);
});

it('the player attacks the stronghold that he has tapped last', async () => {
  await start(21, 1);
  game.open(ViewId.G_POINT);
  game.run();
  controls.$_gPoint.pointDetail(false, 3);
  controls.$_gPoint.pointDetail(false, 4);
  game.run();
  expect(game.text('$_name')).toContain(model().$_pointDetailData?.$_playerName);
  game.tap('$_btnBack');
  expect(game.server.received(GPointChallengeCMD)).toEqual([{ id: 4, $_type: 1 }]);
});

it('the guild with more flags wins after half an hour', async () => {
  await start(21);
  game.open(ViewId.G_POINT);
  game.run(10 * MINUTE);
  const flags = () => [model().$_enmyGuildData?.f_tagCount ?? 0, model().$_myGuildData?.f_tagCount ?? 0];
  expect(flags().every((count) => count > 0)).toBe(true);
  const before = flags();
  game.run(15 * MINUTE);
  const [taken, lost] = flags();
  expect(taken + lost).toBeGreaterThan(before[0] + before[1]);
  expect(
    sides()
      .flatMap(({ strongholds }) => strongholds)
      .some(({ pass }) => !pass),
  ).toBe(true);
  // The player's guild takes all flags, so that the attacks of simulated members no longer matter.
  for (const stronghold of sides()[1].strongholds) stronghold.pass = 3;
  game.run(6 * MINUTE);
  expect([model().$_actState, model().$_rewardState]).toEqual([$_WIN, $_CAN_GET]);
  // The map still shows the flags afterwards.
  expect([model().$_enmyGuildId, game.text('$_myScore')]).toEqual([sides()[1].guild, 'x36']);
  expect(
    [RedId.STRONGHOLDS, RedId.STRONGHOLDS_TIP, RedId.STRONGHOLDS_TIP_2].map((id) => models.red.f_isRed(id)),
  ).toEqual([true, false, true]);
  game.open(ViewId.G_POINT_REWARD_TIP);
  game.run();
  game.tap('$_btnBack');
  expect([model().$_rewardState, models.red.f_isRed(RedId.STRONGHOLDS)]).toEqual([$_GET_END, false]);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
});

it('a player who leaves his guild gets the unclaimed reward by mail', async () => {
  await start(21, 29);
  game.run(2 * MINUTE);
  const { world, role } = game;
  const { reward, gains } = role.strongholds;
  leaveGuild(world, role, guildOf(world, role) as Guild, role.id);
  join(role, 5);
  game.run();
  const mails = role.mail.mails.filter(({ title }) => title === '据点争夺');
  expect(reward).toBe($_CAN_GET);
  expect(mails.map((mail) => mail.gains)).toEqual([gains]);
  expect(model().$_rewardState).toBe($_GET_END);
});

it('a stronghold is marked as attacked until the last of its attackers has finished', async () => {
  await start(21, 1);
  const other = game.world.newRole('伙伴', game.role.server, '伙伴');
  setValues(game.world, other, { f_level: 60 });
  join(other);
  game.open(ViewId.G_POINT);
  game.run();
  const isMarked = () => model().$_enmyGuildData?.$_pointData.get(3)?.isOnBattle;
  const finish = (role: Role) =>
    game.world.askAs(role, ArenaCombatResultCMD, { $_type: 7, $_stamp: role.fights.last, $_isWin: false });
  const marks = [isMarked()];
  game.world.askAs(other, GPointChallengeCMD, { id: 3, $_type: 1 });
  challenge(3, 1);
  finish(other);
  game.open(ViewId.G_POINT);
  game.run();
  marks.push(isMarked());
  finish(game.role);
  game.run();
  expect([...marks, isMarked()]).toEqual([false, true, false]);
});

it('a fight that ends after the contest brings its reward but no flags', async () => {
  await start(21, 28);
  game.open(ViewId.G_POINT);
  game.run();
  challenge(1, 1);
  const { f_shouwei } = game.role.values;
  game.world.world.ahead = 180;
  fightOut(game, 'own');
  game.run();
  controls.$_gPoint.f_noticeRec();
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), model().$_noticeRecList1]).toEqual([true, []]);
  expect(game.role.values.f_shouwei - f_shouwei).toBe(100);
  expect(game.toasts().join()).toContain('不再计算旗帜');
});

it('a victory counts although the connection is lost at the end of the fight', async () => {
  await start(21, 5);
  game.open(ViewId.G_POINT);
  game.run();
  challenge(2, 2);
  const release = game.server.hold();
  fightOut(game, 'own');
  game.world.drop();
  release();
  game.runUntil(() => sides()[1].strongholds[1].pass === 2, 'the result has arrived');
  game.run();
  expect([sides()[1].strongholds[1].pass, game.role.strongholds.used]).toEqual([2, 1]);
  expect(game.server.received(ArenaCombatResultCMD).length).toBe(2);
  // The client opens the map, closes it for the fight, and requests the map's data again after the reconnect.
  expect(game.server.received(GPointEnterViewCMD).map(({ type }) => type)).toEqual([1, 0, 1]);
  expect(model().$_enmyGuildData?.$_pointData.get(2)?.f_tagCount).toBe(2);
});

it.each([
  [1, true],
  [3, false],
])('if the connection is lost during a fight of difficulty %s, the server decides it (won: %s)', async (n, isWin) => {
  await start(21, 5);
  game.open(ViewId.G_POINT);
  game.run();
  const defender: Role = game.world.newRole('defender', game.role.server, '小红');
  defender.values.f_fight = Math.round(game.role.values.f_fight / 0.95);
  sides()[1].strongholds[0].by = defender.id;
  challenge(1, n);
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.world.drop();
  game.runUntil(() => !game.role.fights.open, 'the server has decided the fight');
  expect(sides()[1].strongholds[0].pass > 0).toBe(isWin);
});

it('purchased attributes strengthen the heroes only in fights for strongholds', async () => {
  await start(21, 5);
  Object.assign(game.role.values, { f_shouwei: 150 });
  Object.assign(models.$_role ?? {}, { f_shouwei: 150 });
  game.open(ViewId.G_POINT);
  game.open(ViewId.G_POINT_UP_TIP);
  game.run();
  game.tap('$_btnBack');
  expect(model().$_buffLv).toBe(1);
  expect(game.role.values.f_shouwei).toBe(50);
  expect(game.toasts()).toEqual(['提升成功']);
  expect([game.text('$_cur1'), game.text('$_next1')]).toEqual(['4%', '4%']);
  game.tap('$_btnBack');
  expect(game.toasts()).toEqual(['守卫点不足，挑战据点可以获得']);
  controls.$_gPoint.challenge(1, 1);
  game.run();
  const fight = models.f_getArena().$_comInfo;
  expect((fight?.f_atkFc ?? 0) / game.role.values.f_fight).toBeCloseTo(1.04, 2);
  expect(fight?.$_atkRole?.rid).toBe(game.role.id);
});

it('when the contest begins, the map closes for players who do not take part', async () => {
  await start(20, 59, { level: 30 });
  game.open(ViewId.G_POINT);
  game.run();
  expect([game.text('$_enmyName'), game.text('$_myScore'), game.text('$_timeTxt')]).toEqual([
    '暂无对手',
    'x0',
    expect.stringMatching(/ 00:(01:0|00:5)\d$/),
  ]);
  game.tap('$_city', 4);
  expect(game.toasts()).toEqual(['据点争夺在周三、周六的21:00开始']);
  game.run(2 * MINUTE);
  expect([isOpen(ViewId.G_POINT), game.toasts().includes('你没有这一场的参战名额')]).toEqual([false, true]);
});

it('a member can take part as soon as he reaches the required level', async () => {
  await start(21, 1, { level: 39 });
  expect(model().$_canJoin).toBe(false);
  setValues(game.world, game.role, { f_level: 40 });
  game.run();
  expect(model().$_canJoin).toBe(true);
});

it('the window of a stronghold updates when another member takes the flags', async () => {
  await start(21, 1);
  game.open(ViewId.G_POINT);
  game.run();
  controls.$_gPoint.pointDetail(false, 3);
  game.run();
  const flags = () => [0, 1, 2].map((i) => game.text('$_tagTxt', i));
  expect(flags()).toEqual(['x1', 'x2', 'x3']);
  const taken = new GPointState({ id: 3, $_passLv: 1 });
  game.server.push(GPointPointListCMD, { $_guildId: sides()[1].guild, $_isBlue: 0, $_isUpdate: 1, $_points: [taken] });
  game.run();
  expect(flags()).toEqual(['x0', 'x0', 'x0']);
});

it('the reward window shows the rewards for victory and defeat while the result is unknown', async () => {
  await start(10);
  model().f_cmdRewardState($_FAIL, $_GET_END);
  const view = game.open<GPointRewardTip>(ViewId.G_POINT_REWARD_TIP);
  game.run();
  const shown = () => [view.$_winImg.source, view.$_lossImg.visible, view.height];
  expect(shown()).toEqual(['jdqdz_label_bai_png', false, 605]);
  model().f_cmdRewardState(0, 0);
  game.run();
  expect(shown()).toEqual(['jdqdz_label_sheng_png', true, 920]);
});

it('the countdown runs until the next contest, whatever weekdays are set for contests', async () => {
  await start(10);
  const [window] = GameManager.cvo.f_getDailyActivity().f_getTimeCvos(34);
  const hours = (from: Date, days: number[]) => {
    window.$_dayArr = days;
    serverClock().f_updateServerTime(from.getTime() / 1000);
    return (model().f_getNextStartSeconds() - 2) / 3600;
  };
  const wednesday = new Date(2024, 4, 8, 10);
  const night = new Date(2024, 4, 8, 22);
  expect([
    hours(wednesday, [3, 6]),
    hours(night, [3, 6]),
    hours(night, [3]),
    hours(night, [1, 2, 3, 4, 5, 6, 7]),
  ]).toEqual([11, 71, 167, 23]);
  expect(hours(night, [])).toBeLessThan(0);
});

it('the client accepts changes of single strongholds before it has received the complete list', async () => {
  await start(10);
  game.open(ViewId.G_POINT);
  game.run();
  const stronghold = (id: number, $_passLv: number) => new GPointState({ id, $_passLv, $_playerName: '<b>甲</b>' });
  const push = ($_isUpdate: number, ...$_points: GPointState[]) =>
    game.server.push(GPointPointListCMD, { $_guildId: 99, $_isBlue: 1, $_isUpdate, $_points });
  model().$_myGuildData = null;
  push(1, stronghold(2, 1));
  push(1, stronghold(1, 3));
  const passed = () => [...(model().$_myGuildData?.$_pointData ?? [])].map(([id, point]) => [id, point.f_tagCount]);
  expect([passed(), model().$_myGuildData?.f_tagCount]).toEqual([
    [
      [2, 1],
      [1, 3],
    ],
    4,
  ]);
  push(0, stronghold(5, 0));
  expect(passed()).toEqual([[5, 0]]);
});
