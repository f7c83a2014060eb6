import { expect, it } from 'vitest';
import { startFight } from '../../../world/battle/pvp/fights';
import { type Player, player, players } from '../../../world/core/players';
import { setValues } from '../../../world/core/values';
import { roundTimes } from '../../../world/pvp/championship/schedule';
import { sendLadder } from '../../../world/pvp/crossladder/updates';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { SystemTimeCMD } from '../../core/net/systemMessages';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { CHAMPIONSHIP, Phase, Stage, WeekTab } from './ChampionshipConst';
import {
  Kf1v1WeekBattleEndCMD,
  Kf1v1WeekEnterCMD,
  Kf1v1WeekGuessCMD,
  Kf1v1WeekLastRank3ListCMD,
  Kf1v1WeekRankCMD,
} from './messages';
import type { Kf1v1WeekPanel } from './views/Kf1v1WeekPanel';

const SECOND = 1000;
const BETTING_COINS = 1000;
const model = () => models.f_getCrossPvp();
/** Returns a time in May 2024. The 11th is a Saturday. */
const at = (day: number, hour: number, minute = 0, second = 0) => new Date(2024, 4, day, hour, minute, second);
const monday = at(6, 0).getTime() / SECOND;

/** Logs in with a role that has this score in the ladder. With 0, it does not qualify for the championship. */
async function playOn(date: Date, score = 1900): Promise<Game> {
  const game = await play({ level: 80, openDay: 30, date, crossLadder: { season: monday, score, fights: 25 } });
  // Do not open the reward of the ladder.
  game.role.crossLadder.isTold = true;
  return game;
}
/** Sets the clocks of client and server forward to `date` (in seconds), without running the time in between. */
function moveTo(game: Game, date: number): void {
  const { world } = game;
  world.world.ahead = (world.world.ahead ?? 0) + date - world.seconds;
  game.server.push(SystemTimeCMD, { $_time: world.seconds, $_openTime: game.role.openTime });
}
function openTab(game: Game, tab: number): void {
  game.close(ViewId.KF1V1_PUSH_GUESS);
  game.open(ViewId.KF1V1_WEEK, tab);
  game.run(800);
}

it('shows the right round, phase and countdown during the whole championship', async () => {
  const game = await playOn(at(11, 18, 59, 55));
  openTab(game, WeekTab.RANK64);
  const { world } = game;
  const seen: string[] = [];
  const expected: string[] = [];
  for (const stage of [Stage.SCORE, Stage.KNOCK_OUT]) {
    for (let round = 1; round <= 6; round++) {
      const times = roundTimes(world, monday, stage, round);
      const moments = [
        [times.from, Phase.PREPARING, times.bets],
        [times.bets, Phase.BETTING, times.fights],
        [times.fights, Phase.FIGHTING, times.next],
      ];
      for (const [moment, phase, end] of moments) {
        moveTo(game, moment - 2);
        game.runUntil(() => world.seconds >= moment, 'the moment has come');
        game.run(2.5 * SECOND);
        const [minutes, seconds] = game.text('$_cdTxt').match(/\d\d/g) ?? [];
        // The server sends whole seconds, and the client redraws the countdown once a second.
        const isRight = Math.abs(60 * Number(minutes) + Number(seconds) - (end - world.seconds)) <= 2;
        expected.push(`${stage} ${round} ${phase} true`);
        seen.push(`${model().$_weekWarType} ${model().$_weekWheel} ${model().f_getPhase()[0]} ${isRight}`);
      }
      // While the tab with the bracket is open, it shows the winners as soon as they are public.
      moveTo(game, times.known + 1);
      game.run(20 * SECOND);
      const players = [...model().$_group64List.values()].flatMap((group) => [...group.values()]);
      const winners = players.filter(({ $_wheel }) => $_wheel > round).length;
      if (stage === Stage.KNOCK_OUT) expect([players.length, winners], `round ${round}`).toEqual([64, 64 / 2 ** round]);
    }
  }
  expect(seen).toEqual(expected);
  // The client sends this request when the screen opens and when a stage begins or ends, not for each round.
  expect(game.server.received(Kf1v1WeekEnterCMD).length).toBeLessThan(8);

  const champion = [...model().$_group8List.values()].find(({ f_rank8Wheel }) => f_rank8Wheel > 3);
  moveTo(game, at(12, 20).getTime() / SECOND + 1);
  game.run(20 * SECOND);
  expect(model().f_isWeekEnd()).toBe(true);
  expect([isOpen(ViewId.KF1V1_WEEK_SETTLE), model().f_getWeekRank3(1)?.$_rid]).toEqual([true, champion?.$_rid]);
  expect(model().$_weekRank).toBeGreaterThan(0);
});

it("shows the player's rank and score before the first results and after he has failed to reach the knock-out", async () => {
  const game = await playOn(at(11, 19, 0, 10));
  openTab(game, WeekTab.RANK3);
  expect([model().$_weekRank, game.text('$_descTxt')]).toEqual([1, expect.stringContaining('我的排名：1\n')]);
  // His heroes are much weaker than those of the others, so he loses all six fights. Each defeat brings one point.
  moveTo(game, at(11, 20, 1).getTime() / SECOND);
  game.open(ViewId.KF1V1_WEEK_RANK64);
  game.run();
  const { $_weekSelfRank, $_weekSelfScore } = model();
  expect([$_weekSelfRank > 64, $_weekSelfScore]).toEqual([true, 6]);

  // The live tab also shows his result. A server can send the final rank while it is open.
  game.close(ViewId.KF1V1_WEEK_RANK64);
  openTab(game, WeekTab.WAR);
  game.server.push(Kf1v1WeekRankCMD, { $_weekHisRank: 0, $_weekRank: 12, $_weekScore: 18, $_week6WinCnt: 6 });
  game.run(2 * SECOND);
  expect(game.text('$_descTxt')).toMatch(/排名第12.*\n恭喜你晋级/);
});

it('a participant who is away for two weeks gets his reward and then sees the top three of last week', async () => {
  const game = await playOn(at(10, 22, 1));
  game.sleep(at(22, 10).getTime() - at(10, 22, 1).getTime());
  game.run(5 * SECOND);
  const letters = game.role.mail.mails.filter(({ title }) => title === '冠军赛排名奖励');
  expect(letters.map(({ text }) => text)).toEqual([expect.stringMatching(/^你在5月12日冠军赛中获得第\d+名/)]);
  openTab(game, WeekTab.RANK3);
  expect(model().$_weekSettleTs).toBe(at(19, 20).getTime() / SECOND);
});

it('a player who opens a live fight late sees it from the beginning, with the same result as others', async () => {
  const outcome = async (late: number) => {
    const game = await playOn(at(12, 19, 5, 50), 0);
    openTab(game, WeekTab.WAR);
    if (late) {
      game.open(ViewId.KF1V1_WEEK, WeekTab.RANK3);
      moveTo(game, at(12, 19, 6, late).getTime() / SECOND);
      Manager_T.$_view.f_getView<Kf1v1WeekPanel>(ViewId.KF1V1_WEEK)?.f_setData(WeekTab.WAR);
    }
    const battle = () => models.f_getBattle();
    game.runUntil(() => !!battle().f_flow && !battle().$_isBattleHook, 'the fight has begun');
    game.runUntil(() => battle().$_battlePassTime > 0, 'the battle time advances');
    const passed = battle().$_battlePassTime;
    const list = model().$_battleList.map(({ rid }) => rid);
    fightOut(game);
    const isWin = battle().f_flow?.isWin;
    const hp = battle().f_battle?.f_objectList.f_selfObjects.map((unit) => Math.round(unit.f_hp));
    moveTo(game, at(12, 19, 8, 5).getTime() / SECOND);
    game.run(20 * SECOND);
    const winner = game.world.world.championship?.week.rounds[1][0].fights.find(([a]) => a === list[0])?.[2];
    return { passed: Math.round(passed / SECOND), list, hp, isWin, isRight: isWin === (winner === list[0]) };
  };
  const onTime = await outcome(0);
  const late = await outcome(20);
  expect([onTime.passed < 3, late.passed < 3]).toEqual([true, true]);
  expect([onTime.isRight, late.isRight]).toEqual([true, true]);
  expect(late.list).toEqual(onTime.list);
  expect(late.hp).toEqual(onTime.hp);
  expect(late.isWin).toBe(onTime.isWin);
});

it('a red dot tells the player that he can like somebody before the server has sent the top three', async () => {
  const game = await playOn(at(14, 10));
  const isRed = () => models.red.f_isRed(RedId.CHAMPIONSHIP);
  // The sample server sends them at login, others only when the championship screen requests them.
  model().f_init();
  sendLadder(game.world, game.role);
  game.run();
  expect(isRed()).toBe(true);
  game.server.push(Kf1v1WeekLastRank3ListCMD, { $_isCross: true, $_list: [], $_settleTs: 0 });
  expect(isRed()).toBe(false);
});

it('the championship screen can be closed after the player has switched to another group', async () => {
  const game = await playOn(at(12, 19, 5, 50));
  openTab(game, WeekTab.RANK64);
  game.tap('$_btnRight');
  expect(game.sees('B组')).toBe(true);
  game.close(ViewId.KF1V1_WEEK);
  game.run();
  expect(isOpen(ViewId.KF1V1_WEEK)).toBe(false);
});

it.each([
  { viewer: 'the defender', result: 'a defeat', showsVictory: false },
  { viewer: 'a spectator', result: 'a victory', showsVictory: true },
])('if the attacker wins, $viewer sees $result', async ({ showsVictory }) => {
  const game = await playOn(at(11, 10));
  openTab(game, WeekTab.WAR);
  const { world, role } = game;
  const [attacker, other] = players(world, role).filter(({ id }) => id !== role.id);
  const foe = showsVictory ? other : (player(world, role, role.id) as Player);
  startFight(world, role, { kind: CHAMPIONSHIP, attacker, foe, isWin: true });
  const battle = models.f_getBattle();
  game.runUntil(() => !battle.$_isBattleHook, 'the fight has begun');
  fightOut(game);
  game.run();
  expect([game.sees('$_shenglitu'), game.sees('$_shenglitu1')]).toEqual([showsVictory, !showsVictory]);
  // The defender sees the statistics of his own heroes. A spectator sees those of the attacker's heroes, for which
  // `$_isSelf` is true.
  expect(new Set(battle.f_ownDone.map(({ $_isSelf }) => $_isSelf))).toEqual(new Set([showsVictory]));
  game.tap('$__btnReplayBack');
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the replay is over');
  game.run();
  expect([game.sees('$_shenglitu'), game.sees('$_shenglitu1')]).toEqual([showsVictory, !showsVictory]);
});

it('no window covers the live fight if the player opens the screen for the first time during a round', async () => {
  const game = await playOn(at(11, 19, 6, 20));
  game.open(ViewId.KF1V1_WEEK);
  game.run();
  game.tap('$_btnTab1');
  game.runUntil(() => !models.f_getBattle().$_isBattleHook, 'the fight has begun');
});

it('reports a live fight as watched if the player has started it with the play button', async () => {
  const game = await playOn(at(12, 19, 8, 5), 0);
  openTab(game, WeekTab.WAR);
  game.tap('$_btnPlay');
  game.runUntil(() => !models.f_getBattle().$_isBattleHook, 'the fight has begun');
  fightOut(game);
  expect(game.server.received(Kf1v1WeekBattleEndCMD)).toEqual([{ $_type: Stage.KNOCK_OUT, $_wheel: 1 }]);
});

it("shows the attacker's name during the replay of a past fight", async () => {
  const game = await playOn(at(12, 19, 5, 50), 0);
  openTab(game, WeekTab.WAR);
  game.runUntil(() => !models.f_getBattle().$_isBattleHook, 'the fight has begun');
  const rid = model().$_battleList[0].rid;
  fightOut(game);
  moveTo(game, at(12, 19, 9).getTime() / SECOND);
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  controls.$_crossPvp.f_week64List();
  game.run(3 * SECOND);
  const group = [...model().$_group64List].find(([, places]) => [...places.values()].some((one) => one.$_rid === rid));
  game.open(ViewId.KF1V1_WEEK_RECORD, Stage.KNOCK_OUT, group?.[0] ?? 1);
  game.run();
  const fight = model().$_weekReportList.find((one) => one.f_atkerRid === rid);
  fight?.f_replayReport();
  game.runUntil(() => models.f_getRecord().f_isReplayTotal, 'its record plays');
  expect(isOpen(ViewId.PVP_BATTLE)).toBe(true);
  expect(models.f_getBattle().f_pvpViewData.f_showAtkName).toBe(fight?.f_atkRoleName);
});

it('the championship screen opens with the fight that the invitation to bet has shown', async () => {
  const game = await playOn(at(11, 19, 1, 10));
  game.runUntil(() => isOpen(ViewId.KF1V1_PUSH_GUESS), 'the invitation opens');
  game.run(SECOND);
  const playerNames = () => [game.text('$_nameTxt0'), game.text('$_nameTxt1')];
  const shown = playerNames();
  game.tap('$_btnGo');
  game.run(SECOND);
  expect([isOpen(ViewId.KF1V1_WEEK), playerNames()]).toEqual([true, shown]);
});

it('the invitation to bet does not wait for a fight for which betting opens later', async () => {
  const game = await playOn(at(11, 19, 1, 10));
  game.runUntil(() => isOpen(ViewId.KF1V1_PUSH_GUESS), 'the invitation opens');
  game.close(ViewId.KF1V1_PUSH_GUESS);
  const slots = model().$_guessList;
  slots[slots.length - 1].$_guessStartTs += 120;
  model().f_checkShowGuess();
  game.run();
  expect(isOpen(ViewId.KF1V1_PUSH_GUESS)).toBe(true);
});

it('the tab with bets begins with the last fight again after the player has watched another one', async () => {
  const game = await playOn(at(11, 19, 8, 5), 0);
  openTab(game, WeekTab.JC);
  const playerNames = () => [game.text('$_nameTxt0'), game.text('$_nameTxt1')];
  const last = playerNames();
  game.tap('$_btnLeft');
  expect(playerNames()).not.toEqual(last);
  game.tap('$_btnPlay');
  game.runUntil(() => !models.f_getBattle().$_isBattleHook, 'the fight has begun');
  fightOut(game);
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.KF1V1_WEEK), 'the player is back');
  game.run(SECOND);
  expect(playerNames()).toEqual(last);
});

it('a player can bet once on a fight and is paid once', async () => {
  const game = await playOn(at(11, 19, 0, 50), 0);
  openTab(game, WeekTab.JC);
  const held = () => models.$_role?.f_kf1v1Guess;
  expect([model().f_isCanJoinWeek6(), held()]).toEqual([false, BETTING_COINS]);
  game.toasts();
  game.tap('$_btnGuess0');
  expect(game.toasts()).toEqual(['竞猜尚未开放']);

  game.run(12 * SECOND);
  game.tap('$_btnGuess0');
  expect(isOpen(ViewId.KF1V1_WEEK_GUESS_SURE)).toBe(true);
  game.tap('$_btnSure');
  const slot = model().$_guessList[model().$_guessList.length - 1];
  expect(slot.$_guessNum).toBe(500);
  expect(held()).toBe(500);
  expect(game.sees('$_chosen0')).toBe(true);
  game.tap('$_btnGuess1');
  expect(game.toasts()[0]).toContain('你已经用500竞猜币支持了');

  // The server rejects a second bet on the same fight, and a bet after the fights have begun.
  const { $_wheel, $_guessIdx, $_guessTarList: both } = slot;
  const ask = { $_rid: both[1].rid, $_guessCnt: 100, $_wheel, $_guessIdx };
  game.world.askAs(game.role, Kf1v1WeekGuessCMD, ask);
  moveTo(game, at(11, 19, 6).getTime() / SECOND);
  game.world.askAs(game.role, Kf1v1WeekGuessCMD, {
    ...ask,
    $_rid: model().$_guessList[0].$_guessTarList[0].rid,
    $_guessIdx: 1,
  });
  expect([game.role.championship.bets.length, held()]).toEqual([1, 500]);

  // The open list of the player's bets shows the result as soon as it is public.
  game.open(ViewId.KF1V1_WEEK_JC);
  game.run();
  expect(game.text('$_moneyLabel')).toBe('已投入');
  moveTo(game, at(11, 19, 8).getTime() / SECOND);
  game.run(20 * SECOND);
  const [bet] = game.role.championship.bets;
  expect([model().$_guessRecList[0].$_winRid, game.sees('已投入')]).toEqual([bet.winner, false]);
  const gain = bet.winner === both[0].rid ? Math.floor((500 * both[0].$_guessRate) / FULL_RATE) : 0;
  expect([bet.gain, held()]).toEqual([gain, 500 + gain]);
  moveTo(game, at(11, 19, 9).getTime() / SECOND);
  game.run(20 * SECOND);
  expect(held()).toBe(500 + gain);

  // After the final, the remaining betting coins are exchanged for shop coins and the rewards are sent.
  moveTo(game, at(12, 20).getTime() / SECOND + 5);
  game.run(20 * SECOND);
  expect(held()).toBe(0);
  expect(game.server.received(Kf1v1WeekEnterCMD).length).toBeGreaterThan(0);
});

it('the icon appears for a player in the game as soon as the ladder has decided the participants', async () => {
  const game = await playOn(at(10, 21, 59, 45));
  const icon = GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_KF1V1WEEK);
  expect(icon?.f_isShow()).toBe(false);
  game.run(30 * SECOND);
  expect([icon?.f_isShow(), icon?.f_status]).toEqual([true, DailyActivityCVO.$_STATE_PRE]);
});

it('the icon appears as soon as the player reaches the required level', async () => {
  const game = await play({ level: 49, openDay: 30, date: at(11, 12) });
  const icon = GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_KF1V1WEEK);
  expect(icon?.f_isShow()).toBe(false);
  setValues(game.world, game.role, { f_level: 50 });
  game.run(SECOND);
  expect(icon?.f_isShow()).toBe(true);
});

it('an open list of participants is filled when the ladder has decided them', async () => {
  const game = await playOn(at(10, 21, 59, 45));
  game.open(ViewId.KF1V1_WEEK_RANK64);
  game.run(SECOND);
  expect(model().$_weekRank64List).toEqual([]);
  game.run(30 * SECOND);
  expect(model().$_weekRank64List.length).toBeGreaterThan(0);
});
