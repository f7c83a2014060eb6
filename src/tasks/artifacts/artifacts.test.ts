/*
 * Checks the artifact tabs by playing them: the tests give items, tap parts of the panel and let
 * game time pass, then compare toasts, requests that reached the server and the state in the
 * model. Within a test, each step relies on the state that the previous ones left. The last test
 * needs no game, as it calls `flamesOf` directly.
 */
import { expect, it } from 'vitest';
import { giveItem } from '../../../world/items/stores/things';
import { partOf } from '../../../world/tasks/artifacts/parts';
import { ESSENCE, MEDAL } from '../../../world/tasks/goals/goals';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { isOpen, play } from '../../testing/play';
import { AimTaskConst } from '../goals/AimTaskConst';
import { AimTaskGodActiveCMD, AimTaskGodPinCMD } from './messages';
import { flamesOf } from './views/flames';

/**
 * Looks the model up at each use, because `startClient` clears the registry when it replaces a
 * running client.
 */
const model = () => models.f_getAimTask();

it('after awakening an artifact with its parts, the player can make it stronger by infusion', async () => {
  const game = await play({ level: 10 });
  const power = () => game.role.values.f_fight;
  for (const slot of [1, 2, 3]) giveItem(game.world, game.role, partOf(1, slot));
  game.run();
  game.open(ViewId.AIM_TASK, AimTaskConst.$_VIEW_TAB2);
  // Measured after the parts have arrived, so that the later comparison does not count their
  // arrival.
  const before = power();
  game.tap('$_activeBack');
  expect([game.toasts(), game.sees('$_add', 0)]).toEqual([['放入全部部件后才能激活'], true]);
  // The panel counts slots from 0, the server from 1: these taps arrive as positions 1, 2 and 3.
  for (const slot of [0, 1, 2]) {
    game.tap('$_touch', slot);
  }
  game.tap('$_activeBack');
  // An item that the player receives meanwhile does not interrupt the awakening animation.
  giveItem(game.world, game.role, MEDAL);
  // Stops during the animation, while the glow is visible. The tip is checked only after 3900 ms
  // in total.
  game.run(200);
  expect(game.sees('$_glow', 0)).toBe(true);
  game.run(3700);
  // Position 0 is the request to awaken. It occurs once, at the end, so the first tap with empty
  // slots sent nothing.
  expect(game.server.received(AimTaskGodActiveCMD).map(({ $_position }) => $_position)).toEqual([1, 2, 3, 0]);
  expect(isOpen(ViewId.AIM_GOD_UN_LOCK_TIP)).toBe(true);
  expect(model().f_getLastJihuo()).toBe(1);
  expect(power()).toBeGreaterThan(before);
  game.run(1000);
  game.close(ViewId.AIM_GOD_UN_LOCK_TIP);

  game.tap('$_tab2');
  game.tap('$_lingBtnBack');
  expect(game.server.received(AimTaskGodPinCMD)).toEqual([]);
  game.toasts();
  // Close the tip about the missing essence. Links to the open panel do not change its tab.
  Manager_T.$_tip.f_touchTap();
  ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_AIM_TASK);
  game.run();
  expect([game.sees('$_taskDesc'), game.sees('$_lingBtnBack')]).toEqual([false, true]);
  giveItem(game.world, game.role, ESSENCE, 5);
  game.run();
  for (let i = 0; i < 5; i++) {
    game.tap('$_lingBtnBack');
  }
  // `$_pinCount` counts single steps, while the grade comes from the row of the last completed
  // step: five steps give grade 1.
  expect([model().f_selectGodInfo().$_pinCount, model().f_selectGodInfo().f_nowPinLv()]).toEqual([5, 1]);
});

it('the arrows only lead to the third artifact after the second one has been awakened', async () => {
  const game = await play({ level: 10 });
  game.open(ViewId.AIM_TASK, AimTaskConst.$_VIEW_TAB2);
  game.tap('$_backBtn');
  game.tap('$_goBtn');
  game.tap('$_goBtn');
  // The first tap fails at artifact 1, the second leads to artifact 2, and the third is refused
  // because artifact 2 is not awakened.
  expect([model().$_selectGodId, game.toasts()]).toEqual([2, ['前面没有神器了', '先激活当前的神器']]);
});

it.each([
  [0, 3, ['2', '3', '4'], 'blue'],
  [2, 6, ['1', '2', '3', '4', '5'], 'blue'],
  [7, 20, ['1', '2', '3', '4', '5'], 'blue purple'],
  [20, 20, ['1', '2', '3', '4', '5'], 'red'],
  [21, 30, ['1', '2', '3', '4', '5'], 'red yellow'],
])(
  'an artifact of grade %i (highest grade: %i) shows lit or unlit flames at the places %j, coloured %s',
  (grade, last, places, colors) => {
    const flames = flamesOf(grade, last);
    expect(flames.map(({ place }) => `${place}`)).toEqual(places);
    // Duplicates are removed and the names sorted, so the table must list colours alphabetically.
    expect([...new Set(flames.map(({ color }) => color))].sort().join(' ')).toBe(colors);
    // From grade 5 on, the grade can exceed the number of places, as with 7 on five places, so the
    // count is only compared below that.
    if (grade < 5) expect(flames.filter(({ burns }) => burns)).toHaveLength(grade);
  },
);
