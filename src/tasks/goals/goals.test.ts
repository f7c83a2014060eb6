import { expect, it } from 'vitest';
import { checkpoint } from '../../../world/content/curve';
import { heroItem } from '../../../world/content/ids';
import { countDeed, reached } from '../../../world/core/deeds';
import { makeTester } from '../../../world/core/testers';
import { giveItem, itemsOf } from '../../../world/items/stores/things';
import { checkpoints } from '../../../world/scene/campaign/tables';
import { GameServer } from '../../../world/server/GameServer';
import { goalRows, MEDAL, STARS_PER_GRADE, starCost } from '../../../world/tasks/goals/goals';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Container, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { AimTaskGetCMD, AimTaskGetStarCMD, MainlineTaskCMD } from './messages';
import type { AimTaskStarView } from './views/AimTaskStarView';

const model = () => models.f_getAimTask();
const isRed = (id: number) => models.red.f_isRed(id);
const closeGains = (game: Game) => {
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
};

it('a player can buy a goal star with the rewards of finished goals', async () => {
  const game = await play();
  expect([isRed(RedId.GOALS), model().f_isCanUp()]).toEqual([false, false]);
  countDeed(game.world, game.role, 'heroLevel', 5);
  game.run();
  expect(isOpen(ViewId.AIM_TASK_TOP_TIPS)).toBe(true);
  expect(game.text('$_taskDesc')).toBe('英雄升级5次');
  expect(isRed(RedId.GOALS)).toBe(true);
  game.run(3500);
  expect(isOpen(ViewId.AIM_TASK_TOP_TIPS)).toBe(false);

  game.open(ViewId.AIM_TASK);
  expect(game.text('$_proLabel', 1)).toBe('5/5');
  game.tap('$_getBack', 1);
  closeGains(game);
  expect([game.sees('$_yilingqu', 1), isRed(RedId.GOALS)]).toEqual([true, false]);
  controls.$_aimTask.f_sendGetAward(2);
  game.run();
  expect([game.server.received(AimTaskGetCMD).length, itemsOf(game.role, MEDAL)[0].count]).toEqual([2, 1]);

  game.tap('$_upBack');
  expect(game.server.received(AimTaskGetStarCMD)).toEqual([]);
  // The tip with the sources of medals is open.
  Manager_T.$_tip.f_touchTap();
  game.close();
  reached(game.world, game.role, 'level', 3);
  game.run(300);
  controls.$_aimTask.f_sendGetAward(3);
  game.run();
  expect([isRed(RedId.GOAL_STAR), model().f_isCanUp()]).toEqual([true, true]);
  game.close();
  game.open(ViewId.AIM_TASK);
  game.tap('$_upBack');
  game.run(1500);
  expect(model().f_lingLv).toBe(1);
  expect(game.text('$_lingLv')).toBe('目标星级:1');
  expect(isRed(RedId.GOAL_STAR)).toBe(false);
});

it('after a victory in the tower, the button of a goal banner leads to the idle map and opens the goals', async () => {
  const game = await play({
    level: 60,
    openDay: 10,
    values: { f_checkPoint: 200 },
    tower: { floor: 2, claimed: [] },
    goals: { claimed: [] },
  });
  game.open(ViewId.TOWER);
  game.tap('$_area', 2);
  fightOut(game, 'own');
  countDeed(game.world, game.role, 'heroLevel', 5);
  game.run();
  game.tap('$_getBack');
  const views = [ViewId.GAME_OVER_WIN, ViewId.AIM_TASK, ViewId.AIM_TASK_TOP_TIPS];
  expect([...views.map(isOpen), models.f_getScene().f_isShowMain]).toEqual([false, true, true, false]);
});

it('each finished goal gets its banner, even if it has been claimed meanwhile', async () => {
  const game = await play();
  countDeed(game.world, game.role, 'heroLevel', 5);
  reached(game.world, game.role, 'level', 3);
  game.run();
  const first = game.text('$_taskDesc');
  for (const id of [2, 3]) {
    controls.$_aimTask.f_sendGetAward(id);
    game.run();
    closeGains(game);
  }
  game.run(1500);
  expect([isOpen(ViewId.AIM_TASK_TOP_TIPS), game.text('$_taskDesc') === first]).toEqual([true, false]);
});

it('a touch anywhere on the list of goals hides the pointer that appears while the player is idle', async () => {
  const game = await play({ level: 12, goals: { claimed: [] } });
  game.open(ViewId.AIM_TASK);
  const isPointing = () => game.part<AimTaskStarView['$_pointer']>('$_pointer').visible;
  game.run(15_000);
  expect(isPointing()).toBe(true);
  const { x, y } = game.part<AimTaskStarView['$_lingLv']>('$_lingLv').localToGlobal(5, 5);
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  expect(isPointing()).toBe(false);
});

it('the next set of goals appears row by row after the player has claimed the last goal of a set', async () => {
  const game = await play({ goals: { claimed: [1, 2, 3, 4] }, deeds: { checkpoint: 5 } });
  const view = () => game.part<AimTaskStarView['$_pointer']>('$_pointer').parent as AimTaskStarView;
  game.open(ViewId.AIM_TASK);
  game.tap('$_getBack', 4);
  closeGains(game);
  expect([model().$_allInfo.$_taskList[0].id, view().touchChildren]).toEqual([6, false]);
  game.run(5000);
  expect([view().touchChildren, game.text('$_taskDesc', 0)]).toEqual([true, '英雄升级20次']);
});

it('the large star for a completed grade appears even if the player buys the next goal star immediately', async () => {
  const game = await play({ goals: { stars: 9 } });
  giveItem(game.world, game.role, MEDAL, starCost(1) + starCost(2));
  game.run(300);
  game.open(ViewId.AIM_TASK);
  game.tap('$_upBack');
  game.tap('$_upBack');
  game.run(1500);
  expect([model().f_lingLv, game.part<Container>('$_starEffects').numChildren]).toEqual([11, 1]);
});

it('the main role changes into another card at certain grades', async () => {
  const game = await play({ goals: { stars: 30 }, level: 50 });
  const main = () => itemsOf(game.role).find(({ pos }) => pos === 1)?.item;
  const before = main();
  controls.$_aimTask.f_sendGetStar();
  game.run(300);
  expect([main(), model().f_lingLv]).toEqual([before, 30]);
  // The server does not answer the refused request, so wait until it can be sent again.
  game.run(10_000);
  giveItem(game.world, game.role, MEDAL, starCost(4));
  controls.$_aimTask.f_sendGetStar();
  game.run(300);
  expect(before).toBe(heroItem(2));
  expect(main()).toBe(heroItem(4));
  expect(model().f_lingLv).toBe(31);
});

it('earlier goals give enough medals to buy the goal stars for each checkpoint that a goal asks for', () => {
  let stars = 0;
  let medals = 0;
  for (const { grade, set, asked, needed, gains } of goalRows) {
    // Assume that the player buys no stars until he has completed the first set of goals.
    if (set > 0) {
      while (medals >= starCost(Math.floor(stars / STARS_PER_GRADE) + 1)) {
        medals -= starCost(Math.floor(stars / STARS_PER_GRADE) + 1);
        stars++;
      }
    }
    if (asked === 'checkpoint') expect([needed, checkpoint(needed).stars <= stars]).toEqual([needed, true]);
    expect(grade).toBeLessThanOrEqual(Math.floor(stars / STARS_PER_GRADE) + 1);
    medals += Number(new RegExp(`item,${MEDAL},(\\d+)`).exec(gains)?.[1]);
  }
});

it.each([3, 14, 30])(
  'on day %i, a player has enough goal stars for all checkpoints that he is strong enough to pass',
  (day) => {
    const server = new GameServer({ seed: 1 });
    makeTester(server, `day${day}`, 10_001);
    const { values, goals } = server.world.roles[0];
    const passable = checkpoints.rows.filter(({ $_recommendPower }) => $_recommendPower < 1.1 * values.f_fight);
    expect(passable.length).toBeGreaterThan(values.f_checkPoint);
    expect(Math.max(...passable.map(({ $_ling }) => $_ling))).toBeLessThan(goals.stars);
  },
);

it('a tap on the main-line task claims its reward or, if the task is unfinished, opens the screen for it', async () => {
  const game = await play({ goals: { line: 1 } });
  const line = models.f_getMainlineTask();
  expect(line.id).toBe(1);
  expect(line.pro).toBe(game.role.values.f_checkPoint);
  expect(line.f_isMainShow()).toBe(true);
  reached(game.world, game.role, 'checkpoint', 3);
  game.run(300);
  line.f_openSwitch();
  game.run();
  expect([game.server.received(MainlineTaskCMD).length, line.id]).toEqual([1, 2]);
  closeGains(game);
  line.f_openSwitch();
  game.run(1000);
  expect([isOpen(ViewId.HERO), line.$_noNeedForce]).toEqual([true, false]);
  line.f_hideView();
  expect(line.f_getNoNeedForce()).toBe(true);
});
