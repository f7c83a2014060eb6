import { beforeEach, describe, expect, it, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Game, isOpen, play } from '../../testing/play';
import { fightRats } from '../controls/fixture';
import type { BattleMode } from '../flow/modes';
import type { ReportHero } from './BattleTongjiItem';
import type { FightReport } from './BattleTongjiView';
import { ExpBar } from './ExpBar';

let game: Game;
const model = () => models.f_getBattle();
const runUntilResult = (view: number) => game.runUntil(() => isOpen(view), 'the result screen opens');
const scene = () => models.f_getScene();
/** Waits a second, and then taps a point of the screen that has no button. */
const tapBeside = () => {
  game.run(1000);
  stage.input.begin(0, 360, 1200);
  stage.input.end(0, 360, 1200);
  game.run(400);
};
/** Skips to the end of a fight against enemies with this strength, see `fightRats`. */
function fight(strength: number, gains?: BattleMode<object>['gains']): void {
  fightRats(game, strength, { countDown: 10, gains });
  model().f_skip();
}

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
});

describe('a victory', () => {
  it('shows its gains until the player taps the screen', () => {
    fight(0.1, () => GainLossVO.f_parse('coin,300|item,40000021,5'));
    runUntilResult(ViewId.GAME_OVER_WIN);
    game.run(400);
    expect(game.part<{ items: unknown[] }>('$__gainsRow').items).toHaveLength(2);
    expect(game.sees('$_shenglitu')).toBe(true);
    expect(game.sees('$__expLayer')).toBe(false);
    expect(game.text('$__cdTxt')).toBe('9S');
    tapBeside();
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(false);
    expect(scene().f_isShowMain).toBe(true);
    expect(model().f_isBattle).toBe(false);
  });
  it('closes by itself after ten seconds', () => {
    fight(0.1);
    runUntilResult(ViewId.GAME_OVER_WIN);
    game.run(9500);
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
    game.runUntil(() => !isOpen(ViewId.GAME_OVER_WIN), 'it has closed by itself');
    expect(scene().f_isShowMain).toBe(true);
  });
  it('pauses its countdown while the statistics are open', () => {
    fight(0.1);
    runUntilResult(ViewId.GAME_OVER_WIN);
    game.run(3000);
    game.tap('$__btnTongjiBack');
    const secondsLeft = game.text('$__cdTxt');
    const maxDamage = Math.max(
      ...[...model().$_hurtStatistics.values()].filter((d) => d.$_isSelf).map((d) => d.$_attack),
    );
    const damageTexts = [0, 1].map((i) => game.text('$__txt1', i));
    expect(damageTexts).toContain(`${(maxDamage / 1000).toFixed(2)}K`);
    game.run(60_000);
    game.tap('$__closeBtn');
    expect(Number.parseInt(game.text('$__cdTxt'), 10)).toBe(Number.parseInt(secondsLeft, 10) - 1);
  });
  it('is not reported to the server again after a replay', () => {
    const report = vi.fn(() => false);
    fightRats(game, 0.1, { report });
    model().f_skip();
    runUntilResult(ViewId.GAME_OVER_WIN);
    game.tap('$__btnReplayBack');
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(false);
    runUntilResult(ViewId.GAME_OVER_WIN);
    expect(report).toHaveBeenCalledOnce();
  });
  it('against a boss of the main line leads to the next boss', () => {
    const before = models.$_role?.$_curBattleCheckPoint ?? 0;
    controls.$_battle.f_hoodToBoss();
    game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
    for (const unit of controls.$_battle.f_objectList?.f_otherObjects ?? []) unit.f_hp = 1;
    model().f_skip();
    runUntilResult(ViewId.GAME_OVER_WIN);
    expect([game.sees('$__expLayer'), game.sees('$__btnNextBack')]).toEqual([true, true]);
    game.tap('$__btnNextBack');
    game.runUntil(() => controls.$_battle.f_canFight, 'the next fight begins');
    expect(model().f_checkPointData?.id).toBeGreaterThan(before);
  });
});

it('the experience bar fills up level by level', () => {
  const mask = { width: 0 };
  const shownValues: string[] = [];
  const parts = {
    $__mask: mask,
    $__value: {
      set text(v: string) {
        shownValues.push(v);
      },
    },
    addChild() {},
  };
  Object.assign(model(), { $_startLv: 5, $_startExp: 0 });
  const need = (level: number) => GameManager.cvo.f_getExp().f_getInfo(level)?.exp ?? 0;
  const bar = new ExpBar(parts as never);
  const rest = Math.ceil(need(6) / 2);
  bar.f_doAnim(need(5) + rest);
  game.run(600);
  expect([mask.width, shownValues.at(-1)]).toEqual([398, `${need(5)}/${need(5)}`]);
  bar.f_continue();
  game.run(600);
  expect([mask.width, shownValues.at(-1)]).toEqual([Math.ceil((rest / need(6)) * 398), `${rest}/${need(6)}`]);
  bar.f_dispose();

  // A small gain is shown at once and never continues with the next level.
  Object.assign(model(), { $_startLv: 5, $_startExp: need(5) - 1 });
  const exp = models.$_role?.exp;
  new ExpBar(parts as never).f_doAnim(1);
  expect([mask.width, shownValues.at(-1)]).toEqual([398, `${exp}/${need(5)}`]);

  // At the highest level, the bar stays full.
  const { f_maxLv } = GameManager.cvo.f_getExp();
  Object.assign(models.$_role ?? {}, { exp: 2 * need(f_maxLv) });
  Object.assign(model(), { $_startLv: f_maxLv, $_startExp: 2 * need(f_maxLv) - 1 });
  new ExpBar(parts as never).f_doAnim(1);
  expect([mask.width, shownValues.at(-1)]).toEqual([398, `${2 * need(f_maxLv)}/${need(f_maxLv)}`]);

  // Some tables contain 0 for the highest level.
  const levels = GameManager.cvo.f_getExp();
  vi.spyOn(levels, 'f_getInfo').mockReturnValue({ exp: 0 } as never);
  Object.assign(models.$_role ?? {}, { exp: 1000 });
  model().$_startExp = 1000;
  // The server has not sent the new experience yet.
  new ExpBar(parts as never).f_doAnim(1);
  expect(shownValues.at(-1)).toBe(`1001/${levels.f_maxExp}`);
  // The server may give more than the table says.
  Object.assign(models.$_role ?? {}, { exp: 1002 });
  new ExpBar(parts as never).f_doAnim(1);
  expect(shownValues.at(-1)).toBe(`1002/${levels.f_maxExp}`);
  // Without a row for the level, the bar does not change.
  vi.spyOn(levels, 'f_getInfo').mockReturnValue(undefined);
  new ExpBar(parts as never).f_doAnim(2);
  expect(shownValues.at(-1)).toBe(`1002/${levels.f_maxExp}`);
});

it('a mode can decorate the result screen of a defeat like that of a victory', () => {
  fightRats(game, 30, { defeatScreen: 'victory' });
  model().f_skip();
  runUntilResult(ViewId.GAME_OVER_WIN);
  game.run(800);
  expect([model().$_isBattleWin, game.sees('$_shenglitu')]).toEqual([false, true]);
  game.tap('$__btnTongjiBack');
  expect(game.part<{ source: string }>('$__title1').source).not.toContain('fail');
});

describe('a defeat', () => {
  it('leads to screens where heroes become stronger', () => {
    fight(30);
    runUntilResult(ViewId.GAME_OVER_FAIL);
    expect([game.text('$__cdTxt'), game.sees('$__btnNextBack')]).toEqual(['10S', false]);
    game.tap('$__click1');
    expect(isOpen(ViewId.GAME_OVER_FAIL)).toBe(false);
    expect(isOpen(ViewId.HERO)).toBe(true);
    expect(scene().f_isShowMain).toBe(true);
  });
  it('closes when the player taps a screen that is still locked', async () => {
    game = await play({ level: 13 });
    fight(30);
    runUntilResult(ViewId.GAME_OVER_FAIL);
    game.tap('$__click4');
    expect(isOpen(ViewId.GAME_OVER_FAIL)).toBe(false);
    expect(isOpen(ViewId.SHENWEN_MAIN)).toBe(false);
    expect(scene().f_isShowMain).toBe(true);
    game.toasts();
  });
  it('against a boss offers another attempt', async () => {
    game = await play({ level: 60, openDay: 10, values: { f_checkPoint: 5 } });
    controls.$_battle.f_hoodToBoss();
    game.runUntil(() => !model().f_battle?.f_isOnHook && controls.$_battle.f_canFight, 'the boss has come');
    for (const unit of controls.$_battle.f_objectList?.f_selfObjects ?? []) unit.f_hp = 0;
    model().f_skip();
    runUntilResult(ViewId.GAME_OVER_FAIL);
    const boss = model().f_checkPointData?.id;
    game.tap('$__btnNextBack');
    game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins again');
    expect([model().f_checkPointData?.id, isOpen(ViewId.GAME_OVER_FAIL)]).toEqual([boss, false]);
    for (const unit of controls.$_battle.f_objectList?.f_selfObjects ?? []) unit.f_hp = 0;
    runUntilResult(ViewId.GAME_OVER_FAIL);
    tapBeside();
    expect(isOpen(ViewId.GAME_OVER_FAIL)).toBe(false);
    expect(scene().f_isShowHook).toBe(true);
    expect(model().f_isOnHook).toBe(true);
  });
});

it('the bars in the statistics of a championship fight are relative to the maximum of both sides', () => {
  const hero = (card: number, ...$_tongjiList: [number, number][]): ReportHero => ({
    f_getItemsModelInfo: () => Object.assign(new ItemsModelInfo(), { f_base_id: heroItem(card), $_quantity: 1 }),
    $_tongjiList,
  });
  let replays = 0;
  const report: FightReport = {
    f_atkRoleName: '甲',
    f_defRoleName: '乙',
    f_isBattleWin: false,
    f_isCanReplay: true,
    f_atkHeros: [hero(101, [1, 400], [2, 0])],
    f_defHeros: [hero(201, [1, 800], [1, 0], [3, 5])],
    f_replayReport: () => replays++,
  };
  game.open(ViewId.BATTLE_TONGJI, report);
  const rows = [0, 1].map((i) => [game.part<{ width: number }>('$_stripVal0', i).width, game.text('$_valTxt0', i + 1)]);
  expect(rows).toEqual([
    [47, '400'],
    [94, '800'],
  ]);
  expect(game.sees('$_winImg0')).toBe(false);
  expect(game.sees('$_winImg1')).toBe(true);
  expect(game.sees('$_stripVal1')).toBe(false);
  game.tap('$_btnReplayBack');
  expect(replays).toBe(1);
});

it('the damage list is updated during the fight', () => {
  fightRats(game, 0.5);
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  open(ViewId.BATTLE_DMG_TONGJI);
  game.runUntil(
    () => [...model().$_hurtStatistics.values()].some((d) => d.$_isSelf && d.$_attack > 0),
    'a hero has dealt damage',
  );
  game.run(100);
  const [hero] = [...model().$_hurtStatistics.values()].filter((d) => d.$_isSelf && d.$_attack > 0);
  expect(game.text('$_txt')).toContain(String(hero.$_attack));
  // The list stays open when the player taps outside it.
  game.close(ViewId.BATTLE_DMG_TONGJI, { outside: true });
  expect(isOpen(ViewId.BATTLE_DMG_TONGJI)).toBe(true);
});
