import { describe, expect, it } from 'vitest';
import { setValues } from '../../../world/core/values';
import { places } from '../../../world/scene/buildings/places';
import { HubRule } from '../../activity/framework/ActivityConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { network } from '../../engine';
import { AnimationPool } from '../../framework/anim/Animation_T';
import { f_wujin } from '../../pve/dungeon/tower';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { OpenIconPos } from './OpenIconPos';
import { announcedFunctions, levelOf, ruleOf } from './openings';

const model = () => models.f_getGongnengYugao();
const PLAYER = { values: { f_checkPoint: 60 } };
// Unlock rules of two functions that open at the same level
const RECYCLE = 29;
const COMPOSE = 32;

async function reachLevel(level: number, before = level - 1): Promise<Game> {
  const game = await play({ ...PLAYER, level: before });
  // The sample world does not announce `COMPOSE`. Change that, so that there are two functions to show.
  Object.assign(ruleOf(COMPOSE) ?? {}, { $_showLv: 1 });
  setValues(game.world, game.role, { f_level: level });
  return game;
}

it('after a level-up, the functions that it has opened are shown one after the other', async () => {
  const game = await reachLevel(14);
  game.runUntil(() => models.$_role?.f_level === 14, 'the client knows the new level');
  expect([isOpen(ViewId.GONGXI_SHENGJI), model().f_isCanGuide()]).toEqual([false, false]);
  game.runUntil(() => game.sees('$_opened'), 'the level-up screen is open');
  expect(game.text('$_name')).toBe('合成与分解');
  expect(game.text('$_openLevel')).toBe('');
  expect(game.sees('$_opened')).toBe(true);

  game.close(ViewId.GONGXI_SHENGJI);
  for (const id of [RECYCLE, COMPOSE]) {
    game.runUntil(() => game.sees('$_new'), `function ${id} is shown`);
    expect(model().$_curOpenId).toBe(id);
    game.tap('$_new');
    expect([isOpen(ViewId.FUNCTION_OPEN), !!model().$_effImg]).toEqual([false, true]);
  }
  game.runUntil(() => !model().$_effImg, 'the last icon has landed');
  expect([model().$_isLevelUp, model().f_isCanGuide()]).toEqual([false, true]);
});

it('all functions that a level-up unlocks are shown, even if the announcement of a new activity closes while an icon is flying', async () => {
  const game = await reachLevel(14);
  game.runUntil(() => game.sees('$_opened'), 'the level-up screen is open');
  game.close(ViewId.GONGXI_SHENGJI);
  game.runUntil(() => game.sees('$_new'), 'the first function is shown');
  game.open(ViewId.ACTIVITY_OPEN_TIP, 1);
  game.close(ViewId.FUNCTION_OPEN);
  game.close(ViewId.ACTIVITY_OPEN_TIP, { outside: true });
  game.runUntil(() => isOpen(ViewId.FUNCTION_OPEN), 'the second function is shown');
  expect(model().$_curOpenId).toBe(COMPOSE);
});

it('if the player gains several levels at once, the level-up screen only lists the functions of the last one', async () => {
  const game = await reachLevel(14, 11);
  game.runUntil(() => game.sees('$_opened'), 'the level-up screen is open');
  expect(game.text('$_name')).toBe('合成与分解');
});

it('the guide continues after the new functions have been shown, even if the effects cannot be loaded', async () => {
  const game = await reachLevel(14);
  const { answer } = network;
  network.answer = (url, options) => (url.includes('gnkq_') ? null : (answer?.(url, options) ?? null));
  AnimationPool.$_list.length = 0;
  game.runUntil(() => game.sees('$_opened'), 'the level-up screen is open');
  game.close(ViewId.GONGXI_SHENGJI);
  for (const _ of [RECYCLE, COMPOSE]) {
    game.runUntil(() => game.sees('$_new'), 'a function is shown');
    // Taps are ignored for a moment after the screen has opened by itself.
    game.run(500);
    game.tap('$_new');
  }
  game.runUntil(() => model().f_isCanGuide(), 'the guide can continue');
});

it('the level-up screen opens after the reward list has been closed, but not for low levels', async () => {
  for (const [level, isShown] of [
    [5, false],
    [7, true],
  ] as const) {
    const game = await play({ ...PLAYER, level: level - 1 });
    game.open(ViewId.GONG_XI_HUO_DE, [[40_000_021, 2]]);
    setValues(game.world, game.role, { f_level: level });
    game.run(1000);
    expect([isOpen(ViewId.GONGXI_SHENGJI), model().$_isDelayShow]).toEqual([false, true]);
    game.close(ViewId.GONG_XI_HUO_DE);
    expect([isOpen(ViewId.GONGXI_SHENGJI), model().f_isCanGuide()]).toEqual([isShown, !isShown]);
  }
});

describe('a level that the player reaches by winning a fight', () => {
  const shown = () => [ViewId.NPC_TALK, ViewId.GAME_OVER_WIN, ViewId.GONGXI_SHENGJI].filter(isOpen);
  /** Wins the fight that `enter` begins. The server then raises the player's level. */
  const win = async (checkpoint: number, enter: () => void) => {
    const game = await play({ level: 20, values: { f_checkPoint: checkpoint, f_fight: 1_000_000 } });
    enter();
    fightOut(game, 'own');
    setValues(game.world, game.role, { f_level: 21 });
    game.run(1000);
    return game;
  };

  it('is shown after the story and the result screen', async () => {
    // A hero joins the team after the fifth checkpoint.
    const game = await win(5, () => controls.$_battle.f_hoodToBoss());
    expect(shown()).toEqual([ViewId.NPC_TALK]);
    while (isOpen(ViewId.NPC_TALK)) game.tap('outside');
    game.run(1000);
    expect(shown()).toEqual([ViewId.GAME_OVER_WIN]);
    game.run(10_000);
    expect(shown()).toEqual([ViewId.GONGXI_SHENGJI]);
  });

  it('is shown after a replay of the fight', async () => {
    const game = await win(20, () => controls.$_battle.f_hoodToBoss());
    game.tap('$__btnReplayBack');
    game.runUntil(() => shown().length > 0, 'the replay has ended');
    expect(shown()).toEqual([ViewId.GAME_OVER_WIN]);
    // Taps are ignored for a moment after the screen has opened by itself.
    game.run(500);
    game.tap('outside');
    game.run(1000);
    expect(shown()).toEqual([ViewId.GONGXI_SHENGJI]);
  });

  it('is shown when the next fight follows by itself, and this fight waits until the player has closed the screen', async () => {
    const game = await win(200, () => f_wujin(1));
    expect(shown()).toEqual([ViewId.GAME_OVER_WIN]);
    game.runUntil(() => models.f_getBattle().f_isBattle && !isOpen(ViewId.GAME_OVER_WIN), 'the next floor has begun');
    game.run(10_000);
    expect([shown(), controls.$_battle.f_canFight]).toEqual([[ViewId.GONGXI_SHENGJI], false]);
    game.close(ViewId.GONGXI_SHENGJI);
    game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  });
});

it('if several functions open at the next level, the home screen announces the one with `$_showId` 1', async () => {
  const game = await reachLevel(13);
  expect([model().f_getNextOpenId(), model().f_getNextOneOpenId()]).toEqual([[RECYCLE, COMPOSE], RECYCLE]);
  Object.assign(ruleOf(COMPOSE) ?? {}, { $_showId: 1 });
  expect([model().f_getNextOneOpenId(), model().f_showLeftCenter()]).toEqual([COMPOSE, true]);
  Object.assign(ruleOf(COMPOSE) ?? {}, { $_showLv: 0 });
  expect([model().f_getNextOneOpenId(), model().f_getShowOpenId().includes(COMPOSE)]).toEqual([RECYCLE, false]);

  game.open(ViewId.GONGNENG_YUGAO);
  expect([game.text('$_name'), game.text('$_state')]).toEqual(['合成与分解', '14级开启']);
  setValues(game.world, game.role, { f_level: 80 });
  game.run(100);
  expect([model().f_getNextOneOpenId(), model().f_showLeftCenter()]).toEqual([undefined, false]);
});

it('the announcement of an activity stays open until the player taps it or logs out', async () => {
  const game = await play({ ...PLAYER, level: 14 });
  game.open(ViewId.ACTIVITY_OPEN_TIP, 1);
  game.close();
  expect(isOpen(ViewId.ACTIVITY_OPEN_TIP)).toBe(true);
  game.runUntil(() => game.sees('$_new'), 'the announcement is visible');
  game.tap('$_new');
  expect(isOpen(ViewId.ACTIVITY_OPEN_TIP)).toBe(false);
  // The icons of all these activities have a position on the home screen to which they can fly.
  for (const rule of [HubRule.THEME, HubRule.THEME_2, HubRule.RACE_THEME, HubRule.CROSS_RACE]) {
    expect(new OpenIconPos(rule).x, `${rule}`).toBeGreaterThan(0);
  }
  game.run(3000);
  expect([isOpen(ViewId.FUNCTION_OPEN), model().$_effImg]).toEqual([false, null]);

  game.open(ViewId.ACTIVITY_OPEN_TIP, 1);
  controls.$_login.f_doLoginOut(false, false);
  game.run(100);
  expect([isOpen(ViewId.ACTIVITY_OPEN_TIP), model().$_effImg]).toEqual([false, null]);
});

it('the level-up screen for level 18 announces the guild', async () => {
  const game = await reachLevel(18);
  game.runUntil(() => game.sees('$_opened'), 'the level-up screen is open');
  expect(game.text('$_name')).toBe('公会');
});

it('all buildings that unlock at a level are announced', async () => {
  await play();
  const announced = announcedFunctions().map(({ rule }) => rule.id);
  const inCityAndField = [...places[1], ...places[2]].map(({ link: [, rule] }) => rule);
  expect(inCityAndField.filter((rule) => levelOf(ruleOf(rule)) && !announced.includes(rule))).toEqual([]);
});
