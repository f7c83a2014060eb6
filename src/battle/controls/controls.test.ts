import { beforeEach, describe, expect, it, vi } from 'vitest';
import { OpenCVO } from '../../core/config/OpenCVO';
import { goTo, open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { type Game, isOpen, play } from '../../testing/play';
import { BattleEvent } from '../engine/BattleEvent';
import { FightRules } from '../flow/FightRules';
import { BattleMainDunCMD } from '../flow/messages';
import { SceneType } from '../flow/SceneType';
import { State } from '../flow/State';
import type { CardGameObject } from '../units/CardGameObject';
import type { CardHome } from './CardHome';
import { fightRats } from './fixture';

let game: Game;
const model = () => models.f_getBattle();
const xs = (...names: string[]) => names.map((name) => (game.sees(name) ? game.part<{ x: number }>(name).x : null));
const runUntilMet = () => game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
});

describe('the buttons of a fight', () => {
  it('are at both ends of a row above the fighters on every screen size', () => {
    // The `hud` method of a mode can place parts at the top of the screen, so it must run again for each screen size.
    const hudCalls: number[] = [];
    const hud = (y: number) => {
      hudCalls.push(y);
      return [];
    };
    fightRats(game, 0.5, { hud });
    expect(xs('$_auto', '$_rate', '$_zhenxin', '$_exit', '$_skip')).toEqual([19, 97, 175, 635, 557]);
    const { y } = game.part<{ y: number }>('$_auto');
    expect(game.text('$_timer')).toBe('01:00');
    stage.screenResized(720, 1150);
    expect([game.part<{ y: number }>('$_auto').y, hudCalls.length]).toEqual([y, 2]);
  });
  it.each([
    ['$_GUIDE', 'auto'],
    ['$_ARENA', 'rate skip'],
    ['$_SHENGDIAN', 'auto rate exit'],
    ['$_NEWYEAR_BOSS', 'rate exit'],
    ['$_BABY_BOSS', 'rate'],
    ['$_HERO_TRIAL', 'auto rate'],
    ['$_TOP_TEAM', 'rate skip'],
    ['$_SXMJ', 'auto rate skip'],
    ['$_NSHILIAN', 'auto rate'],
  ] as const)('a fight of the mode %s has these buttons: %s', (mode, names) => {
    const { auto, rate, skip, exit } = new FightRules(SceneType[mode], {}).buttons;
    expect([auto && 'auto', rate && 'rate', skip && 'skip', exit && 'exit'].filter(Boolean).join(' ')).toBe(names);
  });

  it('the next fight keeps the speed and the setting for automatic skills', () => {
    fightRats(game, 0.5);
    const { $_storageData: trial } = models.f_getNShilianModel();
    trial.f_setAutoFight(true);
    game.tap('$_auto');
    expect(model().f_isAuto).toBe(false);
    expect(model().$_isAuto2).toBe(false);
    expect(trial.$_isAutoFight).toBe(false);
    game.tap('$_rate');
    expect([model().f_playRate, game.toasts()]).toEqual([2, ['战斗速度 x2']]);
    game.tap('$_rate');
    game.tap('$_rate');
    fightRats(game, 0.5);
    expect([model().f_playRate, model().f_isAuto]).toEqual([2, false]);
  });
  it('the skip button shows the result of the fight', () => {
    fightRats(game, 0.1);
    runUntilMet();
    game.tapQuickly('$_skip');
    expect(model().$_isSkiping).toBe(true);
    game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the result shows');
    expect(model().$_isSkiping).toBe(false);
  });
  it('the escape button leads back to the city after a confirmation', () => {
    fightRats(game, 0.5);
    runUntilMet();
    game.tap('$_exit');
    game.tap('$_btnNo');
    expect(controls.$_battle.f_canFight).toBe(true);
    game.tap('$_exit');
    game.tap('$_btnYes');
    expect([models.f_getScene().f_isShowMain, model().f_isBattle]).toEqual([true, false]);
    expect(game.sees('$_exit')).toBe(false);
  });
  it.each([
    ['the question of the escape button', () => game.tap('$_exit')],
    ['another screen', () => goTo(ViewId.CHONGZHI)],
  ] as const)('a fight goes on behind %s', (_, show) => {
    fightRats(game, 0.5);
    runUntilMet();
    show();
    const { $_battlePassTime: before } = model();
    game.run(3000);
    expect(Math.round((model().$_battlePassTime - before) / 3000)).toBe(1);
  });
  it.each([
    ['escape', '$_exit'],
    ['locked skip', '$_skip'],
  ])('a fight that ends closes the question of the %s button, and then its outcome counts', (_, button) => {
    vi.spyOn(OpenCVO, 'f_isOpenOne').mockReturnValue(false);
    fightRats(game, 0.1);
    runUntilMet();
    game.tap(button);
    expect(AlertPanel.f_isShown).toBe(true);
    game.runUntil(() => !!model().f_flow?.isOver, 'the fight is over');
    game.tap(button);
    expect(AlertPanel.f_isShown).toBe(false);
    game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the result shows');
    expect(model().$_isBattleWin).toBe(true);
  });
  it('the word "new" above the speed button disappears when the player uses the button', () => {
    const passed: number[] = [];
    const { red } = models;
    red.f_setRed2(1, GuideConst.$_GROUP_BATTLE_JIASU, true);
    fightRats(game, 0.5);
    models.register('f_getGuide', () => {
      const f_doGuideTipsPass = (group: number) => {
        passed.push(group);
        red.f_setRed2(1, group, false);
      };
      return { f_doGuideTipsPass, f_isGuiding: () => false, f_checkHideGuide() {} } as never;
    });
    expect(game.sees('$_rateNewImg')).toBe(true);
    game.tap('$_rate');
    expect([game.sees('$_rateNewImg'), passed]).toEqual([false, [GuideConst.$_GROUP_BATTLE_JIASU]]);
  });
});

describe('the hero cards', () => {
  it('start with the main role', () => {
    fightRats(game, 0.5);
    const card = game.part<CardHome & { f_card: CardGameObject }>('$_cards');
    expect([card.x, card.f_card.f_cvo?.$_camp]).toEqual([221, 4]);
    expect(game.part<{ x: number }>('$_cards', 1).x).toBe(362);
  });
  it('turn grey when their heroes die', () => {
    fightRats(game, 0.5);
    const card = game.part<CardHome & { f_card: CardGameObject }>('$_cards');
    const gray = vi.spyOn(FilterUtil_T, 'f_setGrayFilter');
    card.f_card.f_hp = 0;
    expect(gray).toHaveBeenCalledWith(card.$_layer);
  });
  it('have the order of the line-up in the next fight', () => {
    fightRats(game, 0.5);
    const own = controls.$_battle.f_objectList?.f_selfObjects ?? [];
    own.sort((a, b) => Number(a.f_cvo?.$_camp === 4) - Number(b.f_cvo?.$_camp === 4));
    model().raise(BattleEvent.$_CHANGE_STATE, State.$_BOSS);
    expect(game.part<{ f_card: CardGameObject }>('$_cards').f_card.f_cvo?.$_camp).not.toBe(4);
  });
  it('make a hero with full anger use his anger skill when the player taps them', () => {
    model().$_isAuto2 = false;
    fightRats(game, 3);
    runUntilMet();
    const unit = game.part<{ f_card: { f_anger: number; f_angerMax: number } }>('$_cards').f_card;
    unit.f_anger = unit.f_angerMax;
    game.tap('$_cards');
    game.runUntil(() => unit.f_anger < unit.f_angerMax, 'the anger is used');
  });
});

it('a boss battle shows the remaining time', () => {
  controls.$_battle.f_hoodToBoss();
  runUntilMet();
  const [seconds] = game.text('$_timer').split(':').slice(1);
  expect(Number(seconds)).toBeLessThan(60);
});

it('the warning before the last wave of a boss battle closes by itself without ending the battle', () => {
  controls.$_battle.f_hoodToBoss();
  runUntilMet();
  open(ViewId.BOSS_WARMING);
  game.run(1000);
  expect(game.sees('$__title')).toBe(true);
  game.run(700);
  expect(isOpen(ViewId.BOSS_WARMING)).toBe(false);
  expect(game.server.received(BattleMainDunCMD)).toEqual([]);
});

it('a fight between players shows the names of both players instead of the hero cards', () => {
  const player = { rid: 30_000_001, $_srvId: 3, $_name: 'Ann', sex: 2, $_icon: 0, $_iconBack: 0, lev: 40 };
  fightRats(game, 0.5, { playerBar: true });
  model().f_pvpViewData.f_initDatas(true, SceneType.$_NORMAL, { ...player, $_srvId: 0 }, player);
  model().f_battleType = State.$_BOSS;
  expect(game.text('$_name0Txt')).toBe('Ann');
  expect(game.text('$_name1Txt')).toBe('S3.Ann');
  expect(game.sees('$_cards')).toBe(false);
  Manager_T.$_view.f_hideAll(null, true);
  expect(isOpen(ViewId.PVP_BATTLE)).toBe(true);
  model().f_isBattle = false;
  expect(isOpen(ViewId.PVP_BATTLE)).toBe(false);
});
