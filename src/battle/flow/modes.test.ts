import { beforeEach, describe, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { beginFight, closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { fightRats, rats } from '../controls/fixture';
import type { BattleModel } from './BattleModel';
import { bosses } from './bosses';
import { VivoPushBossCombatCMD } from './bossPush';
import { type BattleMode, modes } from './modes';
import { PvpBattleViewData } from './PvpBattleViewData';
import { SceneType } from './SceneType';
import type { VivoCombatInfo } from './VivoCombatInfo';

let game: Game;
let model: BattleModel;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  model = models.f_getBattle();
});

/** A player on server 3. */
const ann = { rid: 30_007, $_srvId: 3, $_name: 'Ann', sex: 2, $_icon: 5, $_iconBack: 6, lev: 40 };
const COIN = 40000021;
/** Returns the gains on the result screen. */
const items = () => game.part<{ items: unknown[] }>('$__gainsRow').items;

describe('a registered mode', () => {
  it('reports the outcome with the remaining HP and anger of all combatants of all waves', () => {
    const report = vi.fn(() => false);
    beginFight(game, { enemies: [rats(0.01), rats(100)] }, { report });
    const { isWin, dead, own, enemies, damage } = fightOut(game);
    const [first, second] = [enemies.slice(0, 3), enemies.slice(3)];
    expect(isWin).toBe(false);
    expect(dead).toBe(own.length);
    expect(own.length).toBe(own.length);
    expect(enemies).toHaveLength(6);
    expect([first, own].map((side) => side.every(({ hp, anger }) => !hp && !anger))).toEqual([true, true]);
    expect(second.reduce((sum, { hp }) => sum + hp, 0)).toBeGreaterThan(0);
    expect(damage(first[0].item.id)).toBeGreaterThanOrEqual(first[0].hpMax);
    expect([report.mock.calls.length, isOpen(ViewId.GAME_OVER_FAIL)]).toEqual([1, true]);
  });
  it('shows the result only when the server has responded to this fight', () => {
    const rules: Partial<BattleMode<object>> = { report: () => true };
    fightRats(game, 0.1, rules);
    const settle = (isWin = true) => modes.settle(SceneType.$_NORMAL, isWin, [[COIN, 5]]);
    // This response belongs to an earlier fight.
    settle();
    game.run(1000);
    expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
    expect(game.toasts()).toEqual([]);
    expect(model.f_flow?.isOver).toBe(false);
    fightOut(game, 'own');
    modes.settle(SceneType.$_WUJIN, true);
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(false);
    settle();
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
    game.run(400);
    expect(items()).toEqual([[COIN, 5]]);
  });
  it('leaves the fight without a result if the server does not confirm the victory in time', () => {
    fightRats(game, 0.1, { report: () => true });
    fightOut(game, 'own');
    game.run(10_500);
    const results = () => [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL].filter(isOpen);
    expect([results(), game.toasts()]).toEqual([[], [expect.stringContaining('网络')]]);
    modes.settle(SceneType.$_NORMAL, true, [[COIN, 5]]);
    expect(results()).toEqual([]);
  });
  it('adds gains to the open result screen when they arrive late', () => {
    fightRats(game, 0.1, { gains: () => '请稍候', defeatScreen: 'victory' });
    fightOut(game, 'enemies');
    game.run(400);
    expect(game.text('$__yaowangtext')).toBe('请稍候');
    expect(game.sees('$_shenglitu')).toBe(true);
    expect(items()).toEqual([]);
    modes.settle(SceneType.$_NORMAL, false, [[COIN, 2]]);
    game.run(400);
    expect([game.sees('$__yaowangtext'), items()]).toEqual([false, [[COIN, 2]]]);
  });
  it('starts the next fight when the player taps "next" or the countdown ends', () => {
    const goOn = vi.fn();
    const rules: Partial<BattleMode<object>> = { next: () => goOn, timeUp: goOn, countDown: 3 };
    fightRats(game, 0.1, rules);
    fightOut(game, 'own');
    game.run(400);
    game.tap('$__btnNextBack');
    expect([goOn.mock.calls.length, isOpen(ViewId.GAME_OVER_WIN)]).toEqual([1, false]);
    fightRats(game, 0.1, rules);
    fightOut(game, 'own');
    game.run(4000);
    expect([goOn.mock.calls.length, isOpen(ViewId.GAME_OVER_WIN)]).toEqual([2, false]);
  });
  it('with `stays`, keeps the result open until the player taps a button', () => {
    fightRats(game, 0.1, { stays: true });
    expect(model.f_checkPointData).toBeNull();
    fightOut(game, 'own');
    game.run(400);
    // A tap beside the result does not close it.
    closeResult();
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
    game.tap('$__btnExitBack');
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(false);
  });
  it('counts a fight without enemies as a victory', () => {
    beginFight(game, { enemies: [[]] });
    expect(fightOut(game)).toMatchObject({ isWin: true, enemies: [] });
  });
  it('has a time limit of ten minutes by default', () => {
    beginFight(game, { enemies: [[]] });
    expect(model.$_battleBossTime).toBe(600_000);
  });
});

it('names of players include their server in cross-server fights', () => {
  const data = new PvpBattleViewData();
  data.f_initDatas(true, SceneType.$_KUAFU_1V1_WEEK, null, ann);
  expect(data.f_showDefName).toBe('S3.Ann');
  expect(data.$_isShowPvpView).toBe(true);
  expect(data.$_atkRid).toBe(game.role.id);
  data.f_initDatas(false, SceneType.$_ARENA, { ...ann, $_name: '' }, ann);
  expect(data.f_showDefName).toBe('Ann');
  expect(data.f_showAtkName).toBe('');
  expect(data.$_isShowPvpView).toBe(false);
  data.f_clear();
  expect([data.f_showDefName, data.$_defLev]).toEqual(['', 40]);
});

it('the time limit, scene and score item of a boss fight come from the tables of its mode', () => {
  const fights: VivoCombatInfo[] = [];
  vi.spyOn(bosses, 'enter').mockImplementation((fight) => fights.push(fight));
  const label = (id: number) => ({ f_getNumber: () => 100 * id });
  Object.assign(GameManager.cvo.f_getVivo(), { f_labelObj: { f_get: label } });
  const push = ($_type: number, $_exattrInfos: [number, number][]) =>
    game.server.push(VivoPushBossCombatCMD, {
      $_type,
      $_win: 2,
      $_bossBase: 601,
      hp: 900,
      $_leftHp: 100,
      $_attrs: [[2, 1000]],
      $_gains: [[7, 1]],
      $_exattrInfos,
    });
  push(0, [[0, 5]]);
  push(3, [[0, 5]]);
  const [world, guild] = fights;
  expect(world).toMatchObject({
    $_isWin: false,
    $_battleTime: 1600,
    $_sceneId: 1900,
    $_gains: [
      [7, 1],
      [1800, 5],
    ],
  });
  expect(guild).toMatchObject({ $_battleTime: 0, $_gains: [[7, 1]] });
  expect(bosses.modeOf(guild.$_type)).toBe(SceneType.$_GCOPY);
  expect(world.f_selfs).toBeNull();
  expect(world.f_enemys[0].$_curHp).toBe(900);
  expect(world.f_enemys[0].$_endHp).toBe(100);
});
