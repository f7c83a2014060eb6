import { expect, test, vi } from 'vitest';
import { reached } from '../../../world/core/deeds';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { type Game, isOpen, play } from '../../testing/play';
import { MainlineTaskCMD } from '../goals/messages';
import { MainlineTaskCVO } from '../goals/tables';
import { CLAIMED } from '../progress';
import type { MainlineTaskHome } from './MainlineTaskHome';

/** Index of the level-up button among the buttons of the hero screen. */
const LEVEL_UP_BUTTON = 4;
function touch(game: Game, x: number, y: number): void {
  stage.input.begin(0, x, y);
  game.run(33);
  stage.input.end(0, x, y);
  game.run(33);
}
const model = () => models.f_getMainlineTask();
const home = () => models.f_getGame().$_home?.f_mainlineTask as MainlineTaskHome;
/** Text and progress on the strip, and whether its bar, its frame for finished tasks and the pointer are visible. */
const shown = () => {
  const { $_text, $_count, $_bar, $_frame, $_pointer } = home().$_strip;
  return [$_text.text, $_count.text, $_bar.visible, $_frame.visible, $_pointer.visible];
};

test('the next main-line task appears when the player claims the finished one', async () => {
  const game = await play({ level: 12 });
  const [text, count, hasBar, isDone] = shown();
  expect(count).toBe('1/3');
  expect(hasBar).toBe(true);
  expect(isDone).toBe(false);
  reached(game.world, game.role, 'checkpoint', 3);
  game.run();
  expect(shown()).toEqual([text, '已完成', false, true, false]);
  game.tap('$_back');
  expect(game.server.received(MainlineTaskCMD)).toHaveLength(1);
  expect([model().id, shown()[1]]).toEqual([2, '0/10']);
});

test('a pointer appears on the main-line task when the player has been back in the city for some seconds', async () => {
  const game = await play({ level: 12 });
  // The pointer first appears after the login. `f_resetGuide`, which runs when the player comes back, hides it.
  game.run(3000);
  home().f_resetGuide();
  game.run(3500);
  expect(shown()[4]).toBe(true);
  game.run(3500);
  expect(shown()[4]).toBe(false);
  // No pointer at higher levels.
  if (models.$_role) models.$_role.f_level = 51;
  expect(home().f_isShowGuide()).toBe(false);
});

test('the home screen hides a claimed main-line task only if no other one follows', async () => {
  const game = await play({ level: 12 });
  game.server.push(MainlineTaskCMD, { id: 1, $_progress: CLAIMED });
  expect([shown().slice(1, 4), home().f_isShow]).toEqual([['已完成', false, false], true]);
  const tasks = GameManager.cvo.f_getMainlineTask();
  let id = 1;
  while (tasks.f_getInfo(id + 1)) id++;
  game.server.push(MainlineTaskCMD, { id, $_progress: CLAIMED });
  expect(home().f_isShow).toBe(false);
});

test('the guide of a main-line task blocks other taps until the player taps its target or closes the screen', async () => {
  const game = await play({ level: 12 });
  game.server.push(MainlineTaskCMD, { id: 2, $_progress: 0 });
  game.tap('$_back');
  expect(isOpen(ViewId.HERO)).toBe(true);
  const guide = model().f_guideView as unknown as { parent: object | null };
  expect([model().$_curGuideId, !!guide.parent]).toEqual([2, true]);
  // Only the target of the task can be tapped.
  expect(() => game.tap('$_btnBack', 0)).toThrow('guide_top_sprite');
  game.tap('$_btnBack', LEVEL_UP_BUTTON);
  expect(model().$_curGuideId).toBe(0);
  model().$_curGuideId = 2;
  model().f_showView();
  game.close(ViewId.HERO);
  game.run();
  expect(model().$_curGuideId).toBe(0);
  expect(guide.parent).toBeNull();
  expect(model().f_getNoNeedForce()).toBe(true);
});

test('the level-up button of the hero screen can be tapped after a main-line task has been claimed', async () => {
  const game = await play({ level: 12 });
  reached(game.world, game.role, 'checkpoint', 3);
  game.run();
  game.tap('$_back');
  game.close();
  game.open(ViewId.HERO);
  game.tap('$_btnBack', LEVEL_UP_BUTTON);
});

test('taps beside the target do not end the guide of a main-line task', async () => {
  const game = await play({ level: 12 });
  game.server.push(MainlineTaskCMD, { id: 2, $_progress: 0 });
  model().f_openSwitch();
  game.run();
  expect(model().$_curGuideId).toBe(2);
  for (let i = 0; i < 3; i++) touch(game, 360, 300);
  expect(model().$_curGuideId).toBe(2);
});

test.each([
  ['the recruitment screen', 300, true],
  ['the idle map', 3700, false],
])('a main-line task with a guide can also lead to %s', async (_, link, isForced) => {
  const game = await play({ level: 40 });
  game.server.push(MainlineTaskCMD, { id: 2, $_progress: 0 });
  const links = GameManager.cvo.f_getViewLink();
  vi.spyOn(links, 'f_getCvo').mockReturnValueOnce(links.f_getCvo(link));
  game.tap('$_back');
  const guide = model().f_guideView as unknown as { parent: object | null };
  expect([!!guide.parent, isOpen(ViewId.AIM_TASK_GUIDE)]).toEqual([isForced, !isForced]);
  game.close();
  game.run();
  // The guide does not block the hero screen later.
  game.open(ViewId.HERO);
  game.tap('$_btnBack', LEVEL_UP_BUTTON);
  game.tap('$_btnBack', 0);
});

test.each([
  ['has no position', { $_pos: [] }],
  ['has no size', { $_guideWidth: 0, $_guideHeight: 0 }],
  ['lies outside the screen', { $_pos: [900, 100] }],
])('the guide of a main-line task does not block the screen if its target %s', async (_, values) => {
  const game = await play({ level: 12 });
  const tasks = GameManager.cvo.f_getMainlineTask();
  vi.spyOn(tasks, 'f_getInfo').mockReturnValue(Object.assign(new MainlineTaskCVO(), tasks.f_getInfo(2), values));
  game.server.push(MainlineTaskCMD, { id: 2, $_progress: 0 });
  game.tap('$_back');
  game.tap('$_btnBack', LEVEL_UP_BUTTON);
});
