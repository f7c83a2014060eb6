/*
 * Plays the client through the `play` helper and checks how views replace each other and how they
 * fit other stage sizes. Each test starts its own game, opens views by `ViewId`, then asks the
 * view manager and the stage what is shown, where it lies and what a tap would hit. The stage is
 * shared by the tests, so its size is set back after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { type DisplayObject, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { TopInfoView } from '../../home/frame/TopInfoView';
import { isOpen, play } from '../../testing/play';
import { ViewId } from '../ViewId';

const { $_GOTO } = ViewOpenType_T;
/** Size of a tablet, where views are scaled down. */
const TABLET = [860, 1280] as const;

afterEach(() => stage.screenResized(720, 1280));

test('going back from a view reopens the screen and the dialogs that were open before', async () => {
  const game = await play({ level: 60 });
  const { $_view } = Manager_T;
  game.open(ViewId.HERO);
  const gains = [[1, 5]];
  $_view.f_show(ViewId.DAILY_ACT_BOX_TIPS, [gains]);
  $_view.f_show(ViewId.CONFIG_RENAME);
  game.run();
  // Opening with `$_GOTO` is what closes the hero screen and both dialogs, as the first
  // expectation confirms.
  $_view.f_show(ViewId.SHOP, null, $_GOTO);
  game.run();
  const views = [ViewId.HERO, ViewId.DAILY_ACT_BOX_TIPS, ViewId.CONFIG_RENAME, ViewId.SHOP];
  expect([views.map(isOpen), $_view.$_modalViewID]).toEqual([[false, false, false, true], 0]);
  game.close(ViewId.SHOP, { back: true });
  game.run();
  expect(views.map(isOpen)).toEqual([true, true, true, false]);
});

test('on tablets, a full-screen view also blocks taps on the scene beside it', async () => {
  const game = await play({ level: 70, openDay: 30 });
  stage.screenResized(...TABLET);
  for (const id of [ViewId.HERO, ViewId.TOWER, ViewId.ARENA, ViewId.PVP_ENTRANCE, ViewId.FUBEN_ENTER]) {
    const view = game.open(id) as never as { height: number; scaleY: number };
    // Probes 5 units inside the left and right edges of the 860 wide stage, at half its height of
    // 1280.
    const isCovered = [5, 855].map((x) => {
      const hit = stage.hit(x, 640) as DisplayObject;
      return hit.takesTouch && (Manager_T.$_view.f_getViewOf(hit) === id || hit.parent?.name === 'UI_PANEL_DARK');
    });
    expect(isCovered, `${id}`).toEqual([true, true]);
    expect(Math.round(view.height * view.scaleY), `${id}`).toBe(Manager_T.$_stage.height);
  }
});

test('if a full screen is scaled down, the money bar covers none of its buttons', async () => {
  const game = await play({ level: 70, openDay: 30 });
  stage.screenResized(720, 1080);
  game.open(ViewId.CROSS_PVP);
  const bar = Manager_T.$_view.f_getView<TopInfoView>(ViewId.TOP_INFO)?.f_commonLayer as DisplayObject;
  const ranking = game.part<DisplayObject>('$_rank');
  // `y` grows downwards, so the top of the button must not lie above the lower edge of the bar.
  // Both are compared in stage coordinates because their parents may be scaled differently.
  expect(ranking.localToGlobal(0, 0).y).toBeGreaterThanOrEqual(bar.localToGlobal(0, TopInfoView.$_HEIGHT).y);
});

test('if a full screen is scaled down, its background still fills the width', async () => {
  const game = await play({ level: 70, openDay: 30 });
  game.open(ViewId.HERO);
  // Resizes after opening, so this covers a view that is already on the stage.
  stage.screenResized(720, 1080);
  const back = game.part<DisplayObject>('$_bg');
  // Scaled by 1080 / 1280, a background 720 wide would span just 607.5.
  expect(back.localToGlobal(0, 0).x).toBeLessThanOrEqual(0);
  expect(back.localToGlobal(back.width, 0).x).toBeGreaterThanOrEqual(720);
});
