import { beforeEach, expect, it } from 'vitest';
import { enemiesOfWave } from '../../../world/content/curve';
import { FULL_RATE } from '../../core/config/rates';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { FigureAction } from '../../framework/anim/FigureAction';
import { Model_T } from '../../framework/Model_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { type Game, isOpen, play } from '../../testing/play';
import type { UnitView } from '../units/UnitView';
import type { BattleControl } from './BattleControl';
import type { BattleModel } from './BattleModel';
import { BattleResultType } from './BattleResultType';
import { BattleMainDunCMD } from './messages';
import { type BattleMode, createEnemy, type End, modes, type Plan } from './modes';
import { SceneType } from './SceneType';
import { State } from './State';
import { VivoCombatInfo, VivoExtra } from './VivoCombatInfo';

let game: Game;
let model: BattleModel;
let control: BattleControl;

/** Returns the cards of two enemies. Their power is `strength` times that of an average line-up at level 1. */
const rats = (strength: number) => enemiesOfWave(1, strength, [501, 502]);
/** Begins a fight in a mode that no feature uses. */
function fight(plan: Partial<Plan>, rules: Partial<BattleMode<object>> = {}): void {
  modes.register<object>(SceneType.$_NORMAL, {
    ...rules,
    plan: () => ({ scene: 0, enemies: [rats(0.3)], time: 60_000, ...plan }),
  });
  model.f_plan(SceneType.$_NORMAL, {});
  control.f_startBatle();
}
/** Returns the table row of checkpoint number `n`. */
const boss = (n: number, $_bossIDs = [rats(0.1)]) => ({
  id: n,
  $_name: `第${n}关`,
  $_nextID: n + 1,
  $_sceneID: 11,
  $_monsters: rats(0.1),
  $_bossIDs,
  $_time: 5000,
  $_challengeTime: 60_000,
  $_infoShow: false,
  $_story: ['3,77'],
  $_recommendPower: 0,
  $_gains: [],
  $_canNextFight: true,
  $_ling: 0,
  $_pointType: 1,
  $_ishow: 0,
  $_destext: '',
  $_canSkip: true,
  $_canExit: true,
});

beforeEach(async () => {
  game = await play({ level: 60, values: { f_checkPoint: 5 } });
  model = models.f_getBattle();
  control = controls.$_battle;
});

const runUntilOver = () => game.runUntil(() => !!model.f_flow?.isOver, 'the battle is over');

it('the outcome of a battle does not depend on the playback speed', () => {
  const results: unknown[] = [];
  const report = ({ isWin, seconds, own, enemies }: End) => {
    const hp = [...own, ...enemies].map(({ item, hp }) => [item.id, hp]);
    results.push({ isWin, seconds, hp, statistics: [...model.$_hurtStatistics] });
    return false;
  };
  for (const rate of [1, 2, 20]) {
    model.$_seed = 7;
    fight({ enemies: [rats(0.3), rats(0.5)] }, { report });
    if (rate > 2) model.f_skip();
    else model.f_playRate = rate;
    const count = results.length;
    game.runUntil(() => results.length > count, 'the outcome is reported');
  }
  expect(results[0]).toMatchObject({ isWin: true, hp: { length: 6 } });
  expect(results[1]).toEqual(results[0]);
  expect(results[2]).toEqual(results[0]);
});

it('changing the playback speed does not resume units that an anger skill has paused', () => {
  model.$_seed = 3;
  fight({ enemies: [rats(0.9)] });
  game.runUntil(() => control.f_canFight, 'both sides have met');
  const heroes = control.f_objectList?.f_selfObjects ?? [];
  for (const hero of heroes) hero.f_anger = hero.f_angerMax;
  game.runUntil(() => !!model.f_battle?.f_isSpeedHode, 'a hero uses his anger skill');
  const paused = () => model.f_battle?.f_objectList.sides.flat().map((unit) => unit.$__isHold);
  // A hero who has finished his anger skill can act again at once, while the other units are still paused.
  for (const hero of heroes) hero.f_setAction(FigureAction.$_STAND, true);
  const before = paused();
  model.f_playRate = 2;
  expect([paused(), before?.includes(true)]).toEqual([before, true]);
});

it('the outcome of a boss battle is reported to the server exactly once', () => {
  model.f_setCheckPointData(boss(6), false);
  control.f_startBatle();
  runUntilOver();
  game.run(3000);
  expect(game.server.received(BattleMainDunCMD)).toEqual([{ $_fought: 6, $_isWin: true }]);
  expect(game.role.values.f_checkPoint).toBe(6);
  expect(model.$_checkPointResult).toBe(1);
  expect(model.$_isBattleWin).toBe(true);
  // Giving up after the end of the battle does not report a defeat.
  control.f_sendResult(BattleResultType.$_FAIL);
  game.run(20_000);
  expect(game.server.received(BattleMainDunCMD)).toHaveLength(1);
});

it("the player's pet appears only in battles of the main line", () => {
  const hasPet = () => !!control.f_objectList?.f_getSelfPet();
  model.f_setCheckPointData(boss(6), false);
  control.f_startBatle();
  expect(hasPet()).toBe(true);
  fight({});
  expect(hasPet()).toBe(false);
});

it('a timeout and a surrender both count as a defeat', () => {
  const defeats: boolean[] = [];
  const report = ({ isWin }: End) => !defeats.push(!isWin);
  // Time limits below 1000 are in seconds, because some tables use seconds instead of milliseconds.
  fight({ enemies: [rats(300)], time: 1 }, { report });
  expect(model.$_battleBossTime).toBe(1000);
  runUntilOver();
  expect([model.f_flow?.isWin, model.$_challengeLeftTime]).toEqual([false, 0]);
  game.run(4000);
  control.f_startBatle();
  game.run(3000);
  control.f_sendResult(BattleResultType.$_FAIL);
  game.run(10_000);
  expect(defeats).toEqual([true, true]);
});

it('the battle pauses during a story and while the application is in the background', () => {
  const story = { $_isPlayStory: false };
  let endStory = () => {};
  models.register('f_getStory', () => story as never);
  const f_showStory = (_: number, onEnd: () => void) => {
    story.$_isPlayStory = true;
    endStory = onEnd;
  };
  controls.register('$_story', () => ({ f_showStory }) as never);
  model.f_setCheckPointData(boss(6), false);
  control.f_startBatle();
  game.run(4000);
  const hp = () => control.f_objectList?.f_otherObjects.map((unit) => unit.f_hp);
  const state = () => [model.$_battlePassTime, model.$_challengeLeftTime, hp()];
  const before = state();
  // Both sides have met, and the fight waits for the end of the story.
  expect(control.f_canFight).toBe(false);
  // The camera still moves to its place.
  expect(control.f_cameraX).not.toBe(0);
  game.run(60_000);
  story.$_isPlayStory = false;
  endStory();
  Model_T.$_lifecyclePause = true;
  game.run(60_000);
  Model_T.$_lifecyclePause = false;
  expect(state()).toEqual(before);
  expect(control.f_canFight).toBe(true);
  runUntilOver();
});

it('the battlefield is empty during the story after a victory', () => {
  model.f_setCheckPointData({ ...boss(6, [rats(0.01)]), $_story: ['5,101'] }, false);
  control.f_startBatle();
  game.runUntil(() => isOpen(ViewId.NPC_TALK), 'the story is told');
  expect(control.f_objectList?.sides).toEqual([[], []]);
  game.runUntil(() => {
    if (isOpen(ViewId.NPC_TALK)) game.tap('$__skip');
    return isOpen(ViewId.GAME_OVER_WIN);
  }, 'the result shows');
});

it('a hero who has just used his anger skill returns to his normal size behind the result screen', () => {
  controls.map.f_showOnHook();
  game.run(3000);
  fight({ enemies: [rats(300)], time: 1 }, { defeatScreen: 'result' });
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the result shows');
  const [hero] = control.f_objectList?.f_selfObjects ?? [];
  const { $__clothes: figure } = hero.$__elementShow as UnitView;
  const normalSize = figure?.scaleY ?? 0;
  hero.f_doScale();
  game.run(1000);
  expect(figure?.scaleY).toBeCloseTo(1.3 * normalSize);
  game.run(1000);
  expect(figure?.scaleY).toBe(normalSize);
});

it('the skip button does nothing between two waves', () => {
  fight({ enemies: [rats(0.01), rats(0.01)] });
  game.runUntil(() => control.f_canFight, 'both sides have met');
  game.runUntil(() => !control.f_canFight, 'the first wave is over');
  control.f_sendResult(BattleResultType.$_SKIP);
  expect(model.$_isSkiping).toBe(false);
  game.runUntil(() => model.f_bossLevel === 2, 'the second wave appears');
  control.f_sendResult(BattleResultType.$_SKIP);
  expect(model.$_isSkiping).toBe(true);
});

it('a skipped battle does not wait for the level-up screen, which the player cannot close then', () => {
  fight({ enemies: Array(9).fill(rats(0.3)) });
  game.runUntil(() => control.f_canFight, 'both sides have met');
  control.f_sendResult(BattleResultType.$_SKIP);
  game.open(ViewId.GONGXI_SHENGJI);
  runUntilOver();
});

it('a battle does not start if the player leaves during the story before it', () => {
  controls.map.f_showOnHook();
  game.run(3000);
  model.f_setCheckPointData({ ...boss(6), $_story: ['2,101'] }, false);
  control.f_startBatle();
  game.run(100);
  expect(isOpen(ViewId.NPC_TALK)).toBe(true);
  controls.map.f_showMain();
  game.run(20_000);
  expect(isOpen(ViewId.NPC_TALK)).toBe(false);
  expect(model.f_battle).toBeUndefined();
  expect(model.f_battleType).toBe(State.$_AUTO_HOOK);
});

it('a lost connection closes the introduction of a boss without starting the fight', () => {
  controls.map.f_showOnHook();
  game.run(3000);
  model.f_setCheckPointData({ ...boss(6, [rats(0.1), rats(0.1)]), $_infoShow: true, $_story: [] }, false);
  control.f_startBatle();
  game.runUntil(() => isOpen(ViewId.CHECK_POINT_BOSS), 'the last boss is introduced');
  game.world.drop();
  game.run(5000);
  expect(isOpen(ViewId.CHECK_POINT_BOSS)).toBe(false);
  expect(model.f_battle).toBeUndefined();
  expect(models.f_getScene().f_isShowMain).toBe(true);
});

it('a boss battle begins even if the line-up has just lost the idle battle', () => {
  model.f_setCheckPointData({ ...boss(6), $_monsters: rats(50) }, true);
  control.f_startBatle();
  runUntilOver();
  model.f_setCheckPointData(boss(6), false);
  game.run(5000);
  expect(model.$_isBattleHook).toBe(false);
});

it('the idle battle goes on endlessly, even after a defeat', () => {
  model.f_setCheckPointData({ ...boss(6), $_monsters: rats(0.5) }, true);
  model.$_selfs = rats(1).map((card) => createEnemy(card));
  control.f_startBatle();
  const first = model.f_battle;
  const startTime = model.$_battleHookStartTimer;
  const enemies = new Set<number>();
  for (let i = 0; i < 600 && model.f_battle === first; i++) {
    game.run();
    for (const unit of control.f_objectList?.f_otherObjects ?? []) enemies.add(unit.$_id);
  }
  expect(enemies.size).toBeGreaterThan(4);
  expect(model.f_battle).not.toBe(first);
  expect([model.f_isMaxBossLevel, model.$_battleHookStartTimer]).toEqual([false, startTime]);
  expect(game.server.received(BattleMainDunCMD)).toEqual([]);
});

it('the side that wins more bouts wins a contest', () => {
  const own = [rats(30), rats(0.01), rats(30)].map((cards) => cards.map((card) => createEnemy(card)));
  fight({ own, enemies: [rats(1), rats(1), rats(1)], isContest: true });
  runUntilOver();
  expect(model.$_resultArr).toEqual([true, false, true]);
  expect(model.f_flow?.isWin).toBe(true);
});

it('a fight against a boss ends with the outcome and the HP that the server has decided', () => {
  const info = Object.assign(new VivoCombatInfo(), {
    $_type: 0,
    $_isWin: true,
    $_bossBase: 601000,
    hp: 5000,
    $_leftHp: 1200,
    $_battleTime: 20_000,
    $_attrs: [[AttrType.$_hp_Max, 9000]],
    $_exattrInfos: [[VivoExtra.$_STRONGER, 1500]],
  });
  const [hero] = models.f_getItems().f_getHeroStore().f_getBattleList();
  const attack = hero?.f_getAttrVO()?.f_getAttrValue(AttrType.$_attack) ?? 0;
  expect(attack).toBeGreaterThan(0);
  expect(info.f_selfs?.[0].f_getAttr(AttrType.$_attack)).toBe(Math.floor((attack * 11_500) / FULL_RATE));
  model.f_plan(SceneType.$_VIVO, info);
  control.f_startBatle();
  const [unit] = control.f_objectList?.f_otherObjects ?? [];
  expect([unit.f_hp, unit.$_lastHpMax]).toEqual([5000, 9000]);
  let lowestHp = unit.f_hp;
  game.runUntil(() => {
    // When the time is up, the result opens at once, and the boss is removed.
    if (!model.f_flow?.isOver) lowestHp = unit.f_hp;
    return !!model.f_flow?.isOver;
  }, 'the battle is over');
  expect(lowestHp).toBeGreaterThanOrEqual(1200);
  game.run(3000);
  expect(model.$_isBattleWin).toBe(true);
});
