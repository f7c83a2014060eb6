import { describe, expect, it, vi } from 'vitest';
import { opensAt } from '../../../world/content/curve';
import { setValues } from '../../../world/core/values';
import { FLOORS, floors } from '../../../world/pve/dungeon/tables';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { State } from '../../battle/flow/State';
import { TequanConst } from '../../charge/privileges/TequanConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { CmdDailyDunFinish, TowerFinishCMD, TowerSpecAwardCMD } from './messages';

const POWER = 200_000;
const model = () => models.f_getDungeon();
const isRed = (id: number) => models.red.f_isRed(id);

describe('the endless tower', () => {
  const at = (floor: number, f_checkPoint = 200) =>
    play({ level: 60, openDay: 10, tower: { floor, claimed: [] }, values: { f_checkPoint } });
  const names = () => [0, 1, 2].map((i) => game.text('$_name', i));
  let game: Game;

  it('continues with the next floor after a victory', async () => {
    game = await at(2);
    game.open(ViewId.TOWER);
    expect(names()).toEqual(['第1层', '第2层', '第3层']);
    game.tap('$_base', 1);
    expect([game.toasts(), isOpen(ViewId.TOWER)]).toEqual([[], true]);
    game.tap('$_area', 2);
    fightOut(game, 'own');
    game.run();
    expect(game.role.tower.floor).toBe(3);
    expect(model().f_towerId).toBe(3);
    expect(game.sees('$__btnNextBack')).toBe(true);
    // After ten seconds, the next fight begins automatically.
    game.run(12_000);
    fightOut(game, 'enemies');
    game.run();
    expect([isOpen(ViewId.GAME_OVER_FAIL), game.role.tower.floor]).toEqual([true, 3]);
    controls.$_battle.f_leaveMode(SceneType.$_WUJIN, false);
    game.runUntil(() => isOpen(ViewId.TOWER), 'the tower is shown');
    game.run(3000);
    expect([names(), model().$_haveAnim]).toEqual([['第4层', '第5层', '第6层'], false]);
    game.tap('$_base', 2);
    expect(game.toasts()).toEqual(['请先通关前面的楼层']);
  });

  it('shows the rewards of a floor even if the new state has not arrived yet', async () => {
    game = await at(2);
    game.open(ViewId.TOWER);
    game.tap('$_area', 2);
    const settle = vi.spyOn(modes, 'settle');
    vi.spyOn(model(), 'f_setTower').mockImplementation(() => {});
    fightOut(game, 'own');
    game.run();
    const gains = GameManager.cvo.f_getDungeonTower().f_getCVO(3)?.$_gain;
    expect(settle).toHaveBeenCalledWith(SceneType.$_WUJIN, true, gains);
  });

  it('counts a floor once if the response was lost with the connection', async () => {
    game = await at(2);
    game.open(ViewId.TOWER);
    game.tap('$_area', 2);
    game.server.breakAfter(TowerFinishCMD);
    fightOut(game, 'own');
    game.run(5000);
    expect(game.server.received(TowerFinishCMD)).toHaveLength(2);
    expect(game.role.tower.floor).toBe(3);
    expect(model().f_towerId).toBe(3);
    expect(models.f_getBattle().f_flow).toBeUndefined();
  });

  // A role may have passed more floors than this release has.
  it.each([FLOORS, FLOORS + 2])('shows the last floors as completed after floor %i', async (floor) => {
    game = await at(floor);
    game.open(ViewId.TOWER);
    expect([names(), game.sees('$_mark')]).toEqual([[FLOORS - 2, FLOORS - 1, FLOORS].map((n) => `第${n}层`), false]);
    game.tap('$_base', 2);
    expect([game.toasts(), model().f_isCanEnterTower(FLOORS)]).toEqual([['你已经通关了整座无尽之塔'], false]);
    game.toasts();
  });

  it('shows a red dot while a special reward can be claimed', async () => {
    game = await at(11);
    setValues(game.world, game.role, { f_fight: 1 });
    game.run();
    game.open(ViewId.TOWER);
    expect(isRed(RedId.TOWER)).toBe(true);
    for (const _ of [5, 10]) {
      game.tap('$_award');
      game.close(ViewId.GONG_XI_HUO_DE);
    }
    expect([game.role.tower.claimed, model().f_towerAwardId]).toEqual([[5, 10], 10]);
    expect(isRed(RedId.TOWER)).toBe(false);
    game.tap('$_award');
    expect([isOpen(ViewId.TOWER_SHOW), game.server.received(TowerSpecAwardCMD).length]).toEqual([true, 2]);
  });

  it('shows no red dot before the tower is unlocked', async () => {
    game = await play({ level: 19, openDay: 10 });
    setValues(game.world, game.role, { f_fight: POWER });
    game.run();
    expect(isRed(RedId.TOWER)).toBe(false);
    setValues(game.world, game.role, { f_level: 20 });
    game.run();
    expect(isRed(RedId.TOWER)).toBe(true);
  });

  it('opens some floors only after a checkpoint of the campaign', async () => {
    const floor = floors.rows.find((row) => row.$_condition)?.id ?? 0;
    game = await at(floor - 1, 20);
    expect(model().f_isCanEnterTower(floor)).toBe(false);
    expect(game.toasts()[0]).toMatch(/^需要先通关主线/);
    controls.$_dungeon.f_towerFinish(floor);
    controls.$_dungeon.f_towerFinish(floor + 5);
    game.run();
    expect([game.server.received(TowerFinishCMD).length, game.role.tower.floor]).toEqual([2, floor - 1]);
  });
});

describe('the daily dungeons', () => {
  const COIN_TAB = 62;
  async function at(level: number, cleared: Record<number, number> = {}, more = {}): Promise<Game> {
    const begun = await play({ level, openDay: 10, dungeons: { 1: cleared }, values: { f_gold: 100 }, ...more });
    setValues(begun.world, begun.role, { f_fight: POWER });
    begun.run();
    return begun;
  }
  const labels = () => {
    const seen = [0, 1, 2, 3, 4].map((i) => game.part<{ source: string; visible: boolean }>('$_btnLabel', i));
    return seen.map(({ source, visible }) => (visible ? source : 'cleared'));
  };
  const [CHALLENGE, SWEEP, LOCKED, MORE] = ['tab_tiaozhan1', 'btn2_saodang', 'btn2_wkq', 'btn2_gengduo'].map(
    (word) => `label_${word}_png`,
  );
  let game: Game;

  it('a cleared difficulty can be swept, first for free and then for diamonds', async () => {
    game = await at(28, { 1: 0, 2: 0 });
    game.open(ViewId.RICHANG_FUBEN, COIN_TAB);
    game.run();
    // The list starts at the highest cleared difficulty.
    expect([labels(), game.text('$_need', 2)]).toEqual([
      [SWEEP, CHALLENGE, LOCKED, LOCKED, LOCKED],
      '玩家等级31可挑战',
    ]);
    const offers = [
      ['', 100],
      ['', 100],
      ['4', 96],
      ['4', 92],
    ] as const;
    for (const [price, gold] of offers) {
      expect(game.text('$_price')).toBe(price);
      game.tap('$_btnBack');
      expect([isOpen(ViewId.GONG_XI_HUO_DE), game.role.values.f_gold]).toEqual([true, gold]);
      game.close(ViewId.GONG_XI_HUO_DE);
    }
    expect([game.text('$_count'), labels()[0]]).toEqual(['今日剩余次数（含付费）：0/4', MORE]);
    game.tap('$_btnBack');
    expect([isOpen(ViewId.TUISONG_TIP), game.server.received(CmdDailyDunFinish).length]).toEqual([true, 4]);
    game.close(ViewId.TUISONG_TIP);
    // The first victory does not count as a sweep.
    game.tap('$_btnBack', 1);
    fightOut(game, 'own');
    game.run();
    expect([isOpen(ViewId.GAME_OVER_WIN), game.role.dungeons[1]]).toEqual([true, { 1: 0, 2: 4, 3: 0 }]);
    expect(model().f_getDunBattleCountByType(1)).toBe(4);
  });

  it('the panel opens with the dungeon that a new player can enter', async () => {
    game = await at(opensAt(40));
    game.open(ViewId.RICHANG_FUBEN);
    game.run();
    expect(labels()[0]).toBe(CHALLENGE);
  });

  it('a tap on a locked difficulty names the required level or power', async () => {
    game = await at(20);
    setValues(game.world, game.role, { f_fight: 100 });
    game.run();
    expect([model().f_dailyDunMaxPassDiff(1), isRed(RedId.DUNGEONS)]).toEqual([0, false]);
    game.open(ViewId.RICHANG_FUBEN, COIN_TAB);
    game.run();
    game.tap('$_btnBack');
    expect(game.toasts()).toEqual([game.text('$_need')]);
    setValues(game.world, game.role, { f_fight: POWER });
    game.run(1000);
    expect([labels()[0], isRed(RedId.DUNGEONS)]).toEqual([CHALLENGE, true]);
  });

  it('an active privilege card increases the number of sweeps', async () => {
    const privileges = { [TequanConst.$_TYPE_DAILY_DUN]: { end: 0, isNew: false, count: 1 } };
    game = await at(28, { 1: 3 }, { privileges });
    game.open(ViewId.RICHANG_FUBEN, COIN_TAB);
    game.run();
    expect(game.text('$_count')).toBe('今日剩余次数（含付费）：3/6');
    controls.$_dungeon.f_dailyDunFinish(2, 1, 2);
    game.run();
    // This difficulty has not been cleared.
    expect([game.toasts(), game.role.dungeons[1]]).toEqual([['条件尚未达到'], { 1: 3 }]);
  });
});

it('a player who is too weak for the next boss of the campaign returns to the idle battle', async () => {
  const game = await play({ level: 1, values: { f_checkPoint: 90 } });
  controls.$_dungeon.f_winClickHandler(SceneType.$_CHECKPOINT);
  game.run();
  expect(game.toasts()).toEqual([expect.stringMatching(/^玩家等级/), expect.stringMatching(/^战力/)]);
  expect(models.f_getBattle().$_isBattleHook).toBe(true);
});

it('a player who lacks goal stars (`tasks/goals`) for the next boss of the campaign is led to the goals', async () => {
  const game = await play({ level: 70, values: { f_checkPoint: 207 } });
  controls.$_battle.f_hoodToBoss();
  fightOut(game, 'own');
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the victory is shown');
  game.tap('$__btnNextBack');
  game.run(3000);
  const { $_isBattleHook, f_battleType } = models.f_getBattle();
  expect(isOpen(ViewId.AIM_TASK)).toBe(true);
  expect($_isBattleHook).toBe(true);
  expect(f_battleType).toBe(State.$_AUTO_HOOK);
});
