import { beforeEach, expect, it, vi } from 'vitest';
import { enemyId } from '../../../world/content/ids';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, isOpen, play } from '../../testing/play';
import { BattleEvent } from '../engine/BattleEvent';
import { BattleMainDunCMD } from '../flow/messages';
import { State } from '../flow/State';
import type { CardGameObject } from '../units/CardGameObject';
import { ScriptShow } from './ScriptShow';
import type { TutorialFlow } from './TutorialFlow';
import { ScriptAction as Action, GuideBattleCVO } from './tables';

let game: Game;
const model = () => models.f_getBattle();
const script = () => controls.$_battle.f_guide as TutorialFlow;
const list = () => script().battle.f_objectList;
beforeEach(async () => {
  // With late messages, the script would already run before the tests begin.
  game = await play({ values: { f_checkPoint: 0 }, server: 'normal' });
});
/** Waits for the script of a battle. A new role starts with the first one. */
function begin(battle = 1): void {
  if (battle > 1) controls.map.f_showGuideBattle(battle);
  game.runUntil(() => !!script()?.isRunning, 'the script runs');
}

/** Taps the card that the hint points to, unless a full-screen effect blocks all touches. */
function followHint(): void {
  if (isOpen(ViewId.GUIDE_BATTLE_EFF1)) return;
  const cards = models.f_getGame().$_home?.f_bossBottom?.$_cards ?? [];
  const pointed = cards.findIndex((card) => card.$_isGuiding);
  if (pointed >= 0) game.tap('$_cards', pointed);
}

it('a player who follows the hints wins the first battle with a transformed hero', () => {
  begin();
  const combinationUsers: number[] = [];
  script().battle.addListener(
    BattleEvent.$_USE_ANGER_SKILL,
    (unit: CardGameObject) => unit.f_getAction() === 'atk3' && combinationUsers.push(unit.$_cardId),
    script().battle,
  );
  game.runUntil(() => script().$_isAngerGuiding, 'the first hint shows');
  game.runUntil(() => {
    followHint();
    return game.server.received(BattleMainDunCMD).length > 0;
  }, 'the battle is over');
  expect(game.server.received(BattleMainDunCMD)).toEqual([{ $_fought: 1, $_isWin: true }]);
  // The transformed main role has used the combination skill with the archer.
  expect([enemyId(5, 60), enemyId(6, 60)]).toContain(combinationUsers[0]);
  expect(script().endTime).toBeLessThan(30_000);
  game.run(1000);
  expect([game.role.values.f_checkPoint, model().f_battleType]).toEqual([1, State.$_AUTO_HOOK]);
});

it('a hint waits until the player has closed all other screens, because it blocks their buttons', () => {
  begin();
  game.open(ViewId.CONFIG);
  game.run(10_000);
  game.tap('$__closeBtn');
  game.runUntil(() => script().$_isAngerGuiding, 'the first hint shows');
  followHint();
  expect(script().battle.f_canFight).toBe(true);
});

it('the first battle cannot be lost', () => {
  begin();
  const control = controls.$_battle;
  vi.spyOn(control, 'f_sendResult').mockImplementation(() => {});
  // Do not show full-screen effects.
  vi.spyOn(Manager_T.$_view, 'f_show').mockImplementation(() => undefined as never);
  // Effects play in real time, which does not pass here.
  vi.spyOn(ScriptShow.prototype, 'showEffect').mockImplementation((_name, _x, _y, _options, ended) => ended?.());
  const times = Array.from({ length: 40 }, (_, i) => {
    model().f_setGuideData(1, null);
    model().$_seed = i + 1;
    control.f_startBatle();
    const flow = script();
    for (let step = 0; !flow.isOver && step < 3000; step++) {
      flow.f_step();
      flow.f_closeGuideAnter();
    }
    expect([i, flow.isWin]).toEqual([i, true]);
    return flow.endTime;
  });
  expect(Math.max(...times)).toBeLessThan(35_000);
});

it('the heroes whom the script adds are loaded before the battle', () => {
  const checkPoint = GameManager.cvo.f_getCheckPoint().f_getCVO(1);
  if (checkPoint) model().f_setCheckPointData(checkPoint, true);
  model().f_setGuideData(1, checkPoint);
  expect(model().$_preloadIds).toContain(103);
});

/** Replaces the script of the second battle. */
function write(...steps: [action: number, args?: string][][]): void {
  const lines = steps.map((step, i) =>
    step.map(([$_action, $_argStr = '']) =>
      Object.assign(new GuideBattleCVO(), { $_battleId: 2, $_battleIndex: i + 1, $_action, $_argStr }),
    ),
  );
  vi.spyOn(GameManager.cvo.f_getGuide(), 'f_battleActions').mockImplementation((_, step) => lines[step - 1]);
  begin(2);
}
const runUntilStep = (step: number) => game.runUntil(() => model().$_guideIndex1 === step, `step ${step} runs`);
const rat = enemyId(501, 0);

it('a step of the script begins when the first line of the previous step has ended', () => {
  write(
    [
      [Action.ADD_HERO, '101|100,700'],
      [Action.MOVE, 'lock|0|101|100|400'],
      [Action.WAIT, '900'],
    ],
    [[Action.MOVE, 'lock|401|101|300,650|300']],
    [[Action.EFFECT, '104'], [Action.MARKS]],
    [[Action.WAIT, '5000']],
  );
  const startTime = script().battle.$_battlePassTime;
  runUntilStep(2);
  expect(script().battle.$_battlePassTime - startTime).toBeLessThan(500);
  expect([Math.round((list().f_getCardByID(101)?.x ?? 0) / 100), script().$_guideMoveCount]).toEqual([2, 1]);
  // The client also calls `f_startBatle` when the battleground is shown again. The script must not restart then.
  controls.$_battle.f_startBatle();
  runUntilStep(3);
  expect([list().f_getCardByID(101)?.x, list().f_getCardByID(101)?.y]).toEqual([300, 650]);
  // No line of the third step takes time, so it ends with the line of the first step that is still running.
  runUntilStep(4);
  expect(Math.abs(script().battle.$_battlePassTime - startTime - 900)).toBeLessThan(200);
});

it('after marks that appear during a fight and stay, the script continues at the end of the fight', () => {
  write(
    [[Action.ADD_HERO, '101|200,700'], [Action.ADD_ENEMY, `${rat}|400,700`], [Action.FIGHT], [Action.WAIT, '1000']],
    [[Action.MARKS]],
    [[Action.WAIT, '5000']],
  );
  runUntilStep(2);
  for (const enemy of list().f_otherObjects) enemy.f_hp = 0;
  runUntilStep(3);
});

it('marks that stay do not end the fight that begins with them, even if older marks close meanwhile', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.MARKS, '600'],
      [Action.WAIT, '100'],
    ],
    [[Action.MARKS], [Action.FIGHT]],
    [[Action.WAIT, '5000']],
  );
  runUntilStep(2);
  game.run(1000);
  expect([model().$_guideIndex1, script().battle.f_canFight]).toEqual([2, true]);
});

it('figures go on walking during a dialogue', () => {
  write([
    [Action.ADD_HERO, '101|100,700'],
    [Action.MOVE, 'lock|0|101|100|400'],
    [Action.STORY, '101'],
  ]);
  game.runUntil(() => isOpen(ViewId.NPC_TALK), 'the dialogue is open');
  game.run(1000);
  expect([isOpen(ViewId.NPC_TALK), list().f_getCardByID(101)?.x]).toEqual([true, 200]);
});

/**
 * Writes a script in which a second hero joins the fight when the HP of the first one fall below the limit `hpRate`:
 * 3000 means 30 % of his maximum HP.
 */
function writeFightWithHelper(hpRate: number): void {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.HP_CHECK, `401|${hpRate}|1`],
      [Action.FIGHT, '0'],
    ],
    [
      [Action.ADD_HERO, '403|100,750'],
      [Action.WAIT, '100'],
    ],
    [[Action.FIGHT_ON]],
    [[Action.WAIT, '5000']],
  );
}

it('a helper joins the fight when the HP of the hero fall below the limit', () => {
  writeFightWithHelper(FULL_RATE);
  runUntilStep(2);
  expect(list().f_aliveCount(false)).toBe(1);
  runUntilStep(4);
  expect([list().f_getCardByID(403)?.f_aliveFlag, list().f_aliveCount(false)]).toEqual([true, 0]);
});

it('no helper joins if the fight ends before the HP of the hero fall below the limit', () => {
  writeFightWithHelper(1);
  runUntilStep(4);
  expect(list().f_getCardByID(403)).toBeUndefined();
});

it('a helper also joins the fight after marks have appeared that stay', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.HP_CHECK, '401|3000|1'],
      [Action.FIGHT],
      [Action.WAIT, '100'],
    ],
    [[Action.MARKS]],
    [
      [Action.ADD_HERO, '403|100,750'],
      [Action.WAIT, '100'],
    ],
  );
  runUntilStep(2);
  for (const hero of list().f_selfObjects) hero.f_hp = 1;
  runUntilStep(3);
});

it('a helper also takes over the fight if the last hero dies at once', () => {
  writeFightWithHelper(3000);
  game.runUntil(() => script().battle.f_canFight, 'they fight');
  for (const hero of list().f_selfObjects) hero.f_hp = 0;
  runUntilStep(4);
  expect([list().f_aliveCount(true), list().f_aliveCount(false)]).toEqual([1, 0]);
});

it('a script can let several dead enemies with the same card get up and escape', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.ADD_ENEMY, `${rat}|420,760`],
      [Action.FIGHT, '1'],
    ],
    [[Action.ESCAPE, 'run|1000']],
    [[Action.WAIT, '5000']],
  );
  runUntilStep(2);
  expect(list().$_otherCaches.map(({ f_aliveFlag }) => f_aliveFlag)).toEqual([false, false]);
  runUntilStep(3);
  expect(list().$_otherCaches).toEqual([]);
});

it("enemies go on escaping after the pause for a hero's anger skill", () => {
  write(
    [
      [Action.ADD_HERO, '106|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.FIGHT, '1'],
    ],
    [[Action.ESCAPE, 'run|50000']],
    [[Action.WAIT, '5000']],
  );
  runUntilStep(2);
  const [hero] = list().f_selfObjects;
  hero.f_anger = hero.f_angerMax;
  game.tap('$_cards');
  runUntilStep(3);
});

it('a hero who transforms during a fight still has a portrait at the bottom of the screen', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.HP_CHECK, '401|10000|1'],
      [Action.FIGHT, '0'],
    ],
    [
      [Action.TRANSFORM, '101|402,401'],
      [Action.WAIT, '100'],
    ],
    [[Action.FIGHT_ON]],
  );
  runUntilStep(3);
  const cards = models.f_getGame().$_home?.f_bossBottom?.$_cards ?? [];
  expect(cards.map(({ f_card: unit }) => unit)).toEqual(list().f_selfObjects);
});

/** Creates a hero with full anger in a fight against one enemy, with a hint for his anger skill. */
function createHeroWithHint(): CardGameObject {
  write([
    [Action.ADD_HERO, '101|200,700'],
    [Action.ADD_ENEMY, `${rat}|400,700`],
    [Action.ANGER_GUIDE, '101'],
    [Action.FIGHT, '0'],
  ]);
  game.runUntil(() => script().battle.f_canFight, 'they fight');
  const hero = list().f_getCardByID(101) as CardGameObject;
  hero.f_anger = hero.f_angerMax;
  return hero;
}

it('a hint pauses the fight until the player has followed it', () => {
  const hero = createHeroWithHint();
  expect(script().f_isFullAngerGuide(101)).toBe(true);
  script().f_beginGuideAnter();
  const hp = () => list().f_otherObjects.map((unit) => unit.f_hp);
  game.run(1000);
  const before = hp();
  game.run(10_000);
  expect([hp(), hero.f_isAngerMax]).toEqual([before, true]);
  hero.f_playSpecialSkill();
  script().f_closeGuideAnter();
  game.run(1000);
  expect(hp()[0]).toBeLessThan(before[0]);
  expect(hero.f_anger).toBe(0);
  expect(script().f_isFullAngerGuide(101)).toBe(false);
});

it('a hint follows its card when the screen size changes', () => {
  const hero = createHeroWithHint();
  game.runUntil(() => script().$_isAngerGuiding, 'the hint shows');
  const { $_stage } = Manager_T;
  for (const height of [1000, 1280]) {
    $_stage.$_contentHeight = height;
    $_stage.f_resize();
    if (height === 1000) followHint();
  }
  expect([script().$_isAngerGuiding, hero.f_anger]).toEqual([false, 0]);
});

it('if a hint is still visible when a fight begins, the hints of all heroes show one after another', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.FIGHT, '0'],
    ],
    [
      [Action.ANGER_FULL, '1'],
      [Action.ANGER_GUIDE, '101'],
      [Action.ANGER_GUIDE, '103'],
      [Action.ADD_HERO, '103|100,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.WAIT, '300'],
    ],
    [[Action.FIGHT, '0']],
  );
  game.runUntil(() => script().battle.f_canFight, 'they fight');
  const [hero] = list().f_selfObjects;
  hero.f_anger = hero.f_angerMax;
  runUntilStep(3);
  followHint();
  expect(script().$_isAngerGuiding).toBe(true);
  followHint();
  expect([script().$_isAngerGuiding, list().f_selfObjects.map((unit) => unit.f_anger)]).toEqual([false, [0, 0]]);
});

it('a hint closes when its hero dies', () => {
  write([
    [Action.ADD_HERO, '101|200,700'],
    [Action.ADD_HERO, '403|100,700'],
    [Action.ADD_ENEMY, `${rat}|400,700`],
    [Action.ANGER_GUIDE, '101'],
    [Action.FIGHT, '0'],
  ]);
  game.runUntil(() => script().battle.f_canFight, 'they fight');
  const hero = list().f_getCardByID(101) as CardGameObject;
  hero.f_anger = hero.f_angerMax;
  game.runUntil(() => script().$_isAngerGuiding, 'the hint shows');
  hero.f_hp = 0;
  expect([script().$_isAngerGuiding, script().battle.f_canFight]).toEqual([false, true]);
});

it('a script can let a dead enemy get up and escape, turn a hero into another one, and remove heroes', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.ADD_HERO, '403|100,700'],
      [Action.ADD_ENEMY, `${rat}|400,700`],
      [Action.FIGHT, '1'],
    ],
    [[Action.ESCAPE, 'run|5000']],
    [
      [Action.TRANSFORM, '101|402,401'],
      [Action.REMOVE, '402|all'],
      [Action.WAIT, '5000'],
    ],
  );
  runUntilStep(2);
  const [lying] = list().$_otherCaches;
  runUntilStep(3);
  expect(lying.x).toBeGreaterThan(1000);
  const [only] = list().f_selfObjects;
  expect(list().f_selfObjects).toHaveLength(1);
  expect(only.$_cardId).toBe(402);
  expect(only.f_hp).toBe(only.$_lastHpMax);
  expect(model().$_enemys).toHaveLength(1);
});

it('the script continues even if a hit stops one of its movements', () => {
  write(
    [
      [Action.ADD_HERO, '101|100,700'],
      [Action.MOVE, 'lock|0|101|100|400'],
    ],
    [[Action.WAIT, '5000']],
  );
  runUntilStep(1);
  list().f_getCardByID(101)?.f_beatBack(20);
  runUntilStep(2);
  expect(script().$_guideMoveCount).toBe(0);
});

it('marks that appear while older ones are about to close let the script continue at the same time', () => {
  write(
    [
      [Action.ADD_HERO, '101|200,700'],
      [Action.MARKS, '1500'],
      [Action.WAIT, '300'],
    ],
    [[Action.MARKS, '5000']],
    [[Action.WAIT, '5000']],
  );
  const startTime = script().battle.$_battlePassTime;
  runUntilStep(3);
  expect(Math.abs(script().battle.$_battlePassTime - startTime - 1500)).toBeLessThan(200);
});
