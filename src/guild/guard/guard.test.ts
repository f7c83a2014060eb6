import { expect, it } from 'vitest';
import { Scene } from '../../../world/content/ids';
import { guildId } from '../../../world/content/simulatedPlayers';
import { runCommand } from '../../../world/core/admin';
import { growTo } from '../../../world/core/testers';
import { enterGuild, type Guild, guildAt, guildOf, leaveGuild } from '../../../world/guild/core/guilds';
import { ArenaCombatResultCMD } from '../../battle/pvp/messages';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventType, type Label } from '../../engine';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { GwardConst } from './GwardConst';
import {
  GwardBuyCntCMD,
  GwardCombatAtkCMD,
  GwardCombatSheCMD,
  GwardEnterCMD,
  GwardGuildAssistCMD,
  GwardUpdCntCMD,
} from './messages';

const DAY = 30;
const MONDAY = 6;
const THURSDAY = 9;
// Targets of the links in a report
const ASK_FOR_HELP = '1';
const TAKE_REVENGE = '2';
let game: Game;
const model = () => models.f_getGward();
const guard = () => game.role.guildGuard;

/** Starts a game on a day in May 2024. The role is a member of a guild. */
const start = async (day: number, hour: number, minute = 0) => {
  game = await play({ openDay: DAY, date: new Date(2024, 4, day, hour, minute), login: false });
  growTo(game.world, game.role, DAY);
  game.enter();
  game.run();
};
const open = () => {
  game.open(ViewId.GWARD);
  game.run();
};
const leaveFight = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.GWARD), 'the map of the guild guard is open again');
  game.run();
};

it('a victory brings score, and the player cannot attack the same opponent again', async () => {
  await start(MONDAY, 12);
  expect([models.red.f_isRed(RedId.GUILD_GUARD), models.red.f_isRed(RedId.GUILD_GUARD_TIP)]).toEqual([true, true]);
  open();
  const [weakest] = model().$_atkList;
  expect(model().$_atkList).toHaveLength(4);
  expect(model().$_atkList.some(({ $_guildName }) => $_guildName === models.f_getGuild().f_name)).toBe(false);
  const scoreBefore = model().$_curScore;
  game.tap('$_btnBack');
  fightOut(game, 'own');
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  leaveFight();
  expect([model().$_curScore - scoreBefore, model().f_leftAtkCnt]).toEqual([weakest.$_canGetScore, 4]);
  expect(model().$_atkList[0].$_canGetScore).toBe(0);
  expect(models.f_getScene().f_sceneId).toBe(Scene.GUARD);

  controls.$_gward.f_combatAtk(weakest.rid);
  game.run();
  expect([isOpen(ViewId.GWARD), model().f_leftAtkCnt]).toEqual([true, 4]);
  game.tap('$_btnBack', 1);
  fightOut(game, 'enemies');
  game.run();
  leaveFight();
  expect([model().$_curScore - scoreBefore, model().f_leftAtkCnt]).toEqual([weakest.$_canGetScore, 3]);
  game.tap('$_btnClose');
  expect([isOpen(ViewId.GWARD), models.f_getScene().f_sceneId]).toEqual([false, Scene.CITY]);
});

it('the player returns to the city if a fight fails to start', async () => {
  await start(MONDAY, 12);
  open();
  models.f_getBattle().$_needToEnterMapId = Scene.BATTLE;
  game.close();
  expect(models.f_getScene().f_sceneId).toBe(Scene.GUARD);
  controls.map.f_refuseBattle();
  expect(models.f_getScene().f_sceneId).toBe(Scene.CITY);
});

it('a beaten player can take revenge himself or ask his guild for help', async () => {
  await start(MONDAY, 12);
  const revengesBefore = model().f_leftSheCnt;
  // Let enemies attack until two of them have beaten the player. `breaches` contains their ids.
  for (let i = 0; i < 60 && guard().breaches.length < 2; i++) {
    runCommand(game.world, game.role, 'raid');
    game.run(1000);
  }
  const [first, second] = guard().breaches;
  // Keep only the reports of these two enemies, so that all of them are visible without scrolling.
  guard().reports = guard().reports.filter(({ other }) => [first, second].includes(other));
  game.open(ViewId.GWARD_SHOUWEI);
  game.run();
  expect([model().$_shouweiAdd1, model().$_shouweiAdd2]).toEqual([4, 6]);
  expect(model().$_shouweiList.length).toBeGreaterThan(0);
  game.tap('$_btn1');
  // Attacks on the player (type 10) that the attacker has won
  const defeats = model().$_reportList.filter(({ $_type, $_isBattleWin }) => $_type === 10 && $_isBattleWin);
  expect([isOpen(ViewId.GWARD_REPORT), defeats.length]).toEqual([true, 2]);
  const tapLink = (enemy: number, target: string) => {
    const i = model().$_reportList.findIndex(({ rid }) => rid === enemy);
    game.part<Label>('$_txtDesc', i).emit(EventType.LINK, target);
    game.run();
  };
  tapLink(first, ASK_FOR_HELP);
  tapLink(first, ASK_FOR_HELP);
  expect(game.toasts()).toContain('已经请求过支援了');
  tapLink(second, TAKE_REVENGE);
  fightOut(game, 'own');
  game.run();
  expect([guard().breaches, model().f_leftSheCnt]).toEqual([[first], revengesBefore - 1]);
  leaveFight();
  controls.$_gward.f_combatShe(second);
  game.run();
  expect([game.toasts().at(-1), model().f_leftSheCnt]).toEqual(['这笔账已经算清了', revengesBefore - 1]);

  // After some time, a simulated member helps the player.
  for (let i = 0; i < 60 && guard().breaches.includes(first); i++) game.run(60_000);
  expect(guard().reports.some(({ type, other, isWin }) => type === 22 && other === first && isWin)).toBe(true);
});

it('a call for help disappears when the player has beaten the enemy', async () => {
  await start(THURSDAY, 12);
  // On Thursdays, players of all servers take part, and the client shows the server in front of each name: "S1.name".
  // Open the map first. It sends `GwardEnterCMD`, and the answer tells the client that all servers take part.
  open();
  game.open(ViewId.GWARD_SHOUWEI);
  game.run();
  const [call] = model().$_shouweiList;
  const calls = model().$_shouweiList.length;
  expect(call.f_showName).toMatch(/^S\d+\./);
  game.tap('$_btnBack');
  fightOut(game, 'own');
  game.run();
  expect([model().f_leftAssistCnt, guard().reports[0]]).toEqual([
    4,
    expect.objectContaining({ type: GwardConst.$_COMBAT_TYPE_ASSIST, other: call.rid, friend: call.$_assRid }),
  ]);
  leaveFight();
  controls.$_gward.f_openShouwei();
  game.run();
  expect(model().$_shouweiList).toHaveLength(calls - 1);
});

it('nobody can help a member who has already taken revenge himself', async () => {
  await start(MONDAY, 12);
  const mate = game.world.newRole('小红', game.role.server, '小红');
  growTo(game.world, mate, DAY);
  enterGuild(game.world, guildAt(game.world, game.role.values.$_guildId, DAY) as Guild, mate.id);
  game.world.askAs(mate, GwardEnterCMD, { $_type: 1 });
  const enemy = mate.guildGuard.targets[0].id;
  mate.guildGuard.breaches = [enemy];
  game.world.askAs(mate, GwardGuildAssistCMD, { $_tarRid: enemy });
  game.open(ViewId.GWARD_SHOUWEI);
  game.run();
  const callers = () => model().$_shouweiList.map(({ $_assRid }) => $_assRid);
  expect(callers()[0]).toBe(mate.id);

  game.world.askAs(mate, GwardCombatSheCMD, { $_tarRid: enemy });
  game.world.askAs(mate, ArenaCombatResultCMD, { $_type: 1, $_stamp: mate.fights.last, $_isWin: true });
  game.tap('$_btnBack');
  expect([game.toasts().at(-1), model().f_leftAssistCnt]).toEqual(['这笔账已经算清了', 5]);
  expect(callers()).not.toContain(mate.id);
});

it('a fight that was begun during the event still counts after its end', async () => {
  await start(MONDAY, 21, 58);
  open();
  const scoreBefore = model().$_curScore;
  const [target] = model().$_atkList;
  game.tap('$_btnBack');
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  // The event ends during the fight. Then the connection drops before the server's answers arrive.
  game.world.world.ahead = 180;
  const release = game.server.hold();
  fightOut(game, 'own');
  game.world.drop();
  release();
  game.runUntil(() => model().$_curScore > scoreBefore, 'the result has arrived');
  const reports = guard().reports.filter(({ type, other }) => !type && other === target.rid);
  expect(reports).toEqual([expect.objectContaining({ isWin: true, score: target.$_canGetScore })]);
  game.toasts();
  leaveFight();
  expect([game.toasts().includes('公会守卫还没有开放'), model().$_atkList]).toEqual([true, []]);
  expect(game.server.received(GwardCombatAtkCMD)).toHaveLength(1);
  expect(models.red.f_isRed(RedId.GUILD_GUARD_TIP)).toBe(false);
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['公会守卫开始后才能更换对手']);

  // The rewards for ranks are mailed 15 minutes after the event. The player gets only the one for his guild's rank,
  // because he is not among the best hundred players.
  const rankRewards = () => game.role.mail.mails.filter(({ title }) => title === '公会守卫').length;
  expect(rankRewards()).toBe(0);
  game.run(16 * 60_000);
  expect(rankRewards()).toBe(1);
});

it('opponents appear on the open screen when the event begins', async () => {
  await start(MONDAY, 9, 59);
  open();
  expect(game.toasts()).toContain('公会守卫还没有开放');
  game.run(90_000);
  expect([model().$_atkList.length, game.server.received(GwardEnterCMD).length]).toEqual([4, 2]);
});

it('used attacks come back over time or for diamonds', async () => {
  await start(MONDAY, 12);
  open();
  game.tap('$_btn3');
  expect(game.toasts()).toEqual(['进攻次数充足，无需购买']);
  guard().used = [2, 0, 0];
  guard().next = game.world.seconds + 60;
  // After a lost connection, the player is in the city.
  game.world.drop();
  game.run(10_000);
  expect([isOpen(ViewId.GWARD), models.f_getScene().f_sceneId]).toEqual([false, Scene.CITY]);
  open();
  expect([model().f_leftAtkCnt, game.sees('$_cdTxt')]).toEqual([3, true]);
  game.server.push(GwardUpdCntCMD, { $_key: 100, $_value: game.world.seconds + 7210 });
  expect(game.text('$_cdTxt')).toMatch(/^02:00:/);
  game.run(90_000);
  expect(model().f_leftAtkCnt).toBe(4);
  game.tap('$_btn3');
  const goldBefore = game.role.values.f_gold;
  game.tap('确定');
  expect(game.server.received(GwardBuyCntCMD)).toHaveLength(1);
  expect(model().f_leftAtkCnt).toBe(5);
  expect(goldBefore - game.role.values.f_gold).toBe(20);

  // The player can buy three fights per day to help other members. Here he has already bought all three.
  game.server.push(GwardUpdCntCMD, { $_key: 2, $_value: 1 });
  model().$_assistBuy = 3;
  model().f_showCheckBuy(GwardConst.$_COMBAT_TYPE_ASSIST);
  game.run();
  expect(game.toasts()).toEqual(['今天的购买次数已用完']);
});

it('a score reward can be claimed only once', async () => {
  await start(MONDAY, 20);
  expect([model().f_isGuildRwdRed(), model().f_isRoleRwdRed()]).toEqual([true, false]);
  game.open(ViewId.GWARD_RANK, 1);
  game.run();
  game.tap('$_claim');
  expect([guard().claimed, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([[[], [1]], true]);
  game.close(ViewId.GONG_XI_HUO_DE);
  controls.$_gward.f_taskGain(1, 1);
  game.run();
  expect([game.toasts().at(-1), guard().claimed[1]]).toEqual(['奖励已领取', [1]]);
});

it('a player who leaves his guild gets the unclaimed score rewards by mail', async () => {
  await start(MONDAY, 20);
  const { world, role } = game;
  const { f_values: rewards } = GameManager.cvo.f_getGward().f_guildTaskCvos;
  const reached = rewards.filter(({ $_score }) => $_score <= model().$_curGuildScore).map(({ id }) => id);
  expect([reached.length > 0, guard().claimed[1]]).toEqual([true, []]);
  leaveGuild(world, role, guildOf(world, role) as Guild, role.id);
  game.run();
  const mails = role.mail.mails.filter(({ text }) => text.includes('你在原公会的守卫'));
  expect([guard().claimed[1], mails.length]).toEqual([reached, 1]);
});

it('the rankings list the best players and guilds', async () => {
  await start(MONDAY, 20);
  for (const tab of [2, 3]) {
    game.open(ViewId.GWARD_RANK, tab);
    game.run();
  }
  expect([model().$_rankList.length, model().$_guildRankList.length]).toEqual([50, 10]);
  expect(model().$_guildRank).toBeGreaterThan(0);
  // The server also tells the place of a player who is not among the best hundred.
  guard().score = 1;
  controls.$_gward.f_roleRank();
  game.run();
  expect(model().$_rank).toBeGreaterThan(100);
});

it('for a rank below the last row of the reward table, the client shows the rewards of that row', async () => {
  await start(MONDAY, 12);
  const table = GameManager.cvo.f_getGward();
  expect([3, 5, 200].map((rank) => table.f_roleRankCvo(rank)?.$_rank1)).toEqual([3, 4, 51]);
  expect(table.f_combatMax).toBe(5);
  expect(table.f_assistMax).toBe(3);
  expect(table.f_assistLoss.f_get(4)).toBeUndefined();
});

it('a player who was attacked sees it in his reports', async () => {
  await start(MONDAY, 12);
  const rival = game.world.newRole('小红', game.role.server, '小红');
  growTo(game.world, rival, DAY);
  enterGuild(game.world, guildAt(game.world, guildId(rival.server, 5), DAY) as Guild, rival.id);
  game.world.askAs(rival, GwardEnterCMD, { $_type: 1 });
  expect(rival.guildGuard.targets).toHaveLength(4);
  rival.guildGuard.breaches = [];
  guard().targets = [{ id: rival.id, score: 20 }];
  controls.$_gward.f_combatAtk(rival.id);
  game.run();
  fightOut(game, 'own');
  game.run();
  expect([rival.guildGuard.reports[0], rival.guildGuard.breaches]).toEqual([
    expect.objectContaining({ type: 10, other: game.role.id, isWin: true }),
    [game.role.id],
  ]);
});

it('an open list of reports shows new attacks', async () => {
  await start(MONDAY, 12);
  game.open(ViewId.GWARD_REPORT);
  game.run();
  const before = model().$_reportList.length;
  runCommand(game.world, game.role, 'raid');
  game.run();
  expect(model().$_reportList).toHaveLength(before + 1);
});

it('a new event resets the score, but not the guard coins', async () => {
  await start(MONDAY + 1, 10);
  Object.assign(game.role.values, { f_shouwei: 1000 });
  // A player who has never taken part gets empty rankings.
  controls.$_gward.f_roleRank();
  controls.$_gward.f_guildRank();
  game.run();
  expect(model().$_rankList).toEqual([]);
  expect(model().$_rank).toBe(0);
  expect(model().$_guildRankList).toEqual([]);
  expect(model().$_isCross).toBe(false);
  game.world.world.ahead = (game.world.world.ahead ?? 0) + 2 * 86_400;
  game.run(90_000);
  // The player may already have earned score in the new event. Each point also brings a guard coin.
  expect([guard().from > 0, game.role.values.f_shouwei - model().$_curScore]).toEqual([true, 1000]);
  expect(model().f_isRoleRwdRed()).toBe(false);
});
