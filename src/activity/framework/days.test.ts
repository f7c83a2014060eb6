import { expect, it } from 'vitest';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { SystemMidnightCMD } from '../../login/messages';
import { isOpen, play } from '../../testing/play';
import type { ActivityPanel } from './ActivityPanel';

const { ACTIVITY, QIANDAO, ACTIVITY_TITLE, ACTIVITY_TITLE2, ACTIVITY_TITLE_RANK } = ViewId;
const HUBS = [ACTIVITY, QIANDAO, ACTIVITY_TITLE, ACTIVITY_TITLE2, ACTIVITY_TITLE_RANK];

/** For each week: the days on which its events begin and end, and one in between. */
const DAYS = [1, 4, 7, 8, 11, 14, 15, 18, 21, 22, 26, 28];

it.each(DAYS)('all hub pages open on server day %i, and no hub is empty after midnight', async (day) => {
  const game = await play({ level: 60, openDay: day, date: new Date(2024, 4, 8, 23, 59, 20) });
  const { $_view } = Manager_T;
  const hub = (view: number) => (isOpen(view) ? $_view.f_getView<ActivityPanel>(view) : null);
  const failed: string[] = [];
  let pages = 0;
  for (const view of HUBS) {
    $_view.f_show(view);
    game.run(200);
    for (const { $_viewType } of [...(hub(view)?.$_datas ?? [])]) {
      const panel = game.open<ActivityPanel>(view, $_viewType);
      game.run(100);
      pages++;
      if (panel.$_viewType !== $_viewType || !panel.$__currentView) failed.push(`${view}: ${$_viewType}`);
      game.server.push(SystemMidnightCMD, { $_time: game.world.seconds });
      game.run(400);
    }
    game.close(view, { outside: true });
  }
  expect(failed).toEqual([]);
  expect(pages).toBeGreaterThan(5);

  // Let midnight pass while the hubs are open. Some activities end at that time.
  for (const view of HUBS) $_view.f_show(view);
  game.run(41_000);
  game.server.push(SystemMidnightCMD, { $_time: game.world.seconds });
  game.run(1000);
  for (const view of HUBS) expect(hub(view)?.$_datas.length).not.toBe(0);
});
