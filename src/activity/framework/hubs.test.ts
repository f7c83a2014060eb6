import { expect, it, vi } from 'vitest';
import { setValues } from '../../../world/core/values';
import { viewLinks } from '../../../world/core/viewLinks';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { ActivityEvent, ActivityConst as C } from './ActivityConst';
import type { ActivityPanel } from './ActivityPanel';
import { activities, type Run } from './activities';

/**
 * Page of an activity. `createdFor` contains the id of the activity, and the value with which the hub opened the page.
 */
class Page extends EUIView_T {
  constructor(readonly createdFor: unknown) {
    super();
  }
}
const page = (run: Run, value?: number) => new Page([run.id, value]);
const pageCreatedFor = (hub: { $__currentView: unknown }) => (hub.$__currentView as Page | null)?.createdFor;

it('a hub updates its tabs and its page when activities begin or end', async () => {
  const game = await play({ level: 30 });
  const runs: Run[] = [1, 2, 3].map((id) => ({ id }));
  let createdPages = 0;
  const countedPage = (run: Run, value?: number) => {
    createdPages++;
    return page(run, value);
  };
  activities.register({ runs: () => runs, tabs: { 45: {}, 47: {}, 57: {} }, page: countedPage });
  const hub = game.open<ActivityPanel>(ViewId.ACTIVITY, 57, 7);
  const tabs = hub.$_datas.map(({ $_viewType }) => $_viewType);
  expect(tabs.filter((tab) => [45, 47, 57].includes(tab))).toHaveLength(3);
  // Opening the hub on another tab must not create the page of the first tab.
  expect(createdPages).toBe(1);
  expect(pageCreatedFor(hub)).toEqual([3, 7]);
  expect(hub.f_getBackData()).toEqual([57, 7]);
  const scroller = hub.$__itemList?.f_getScroller();
  const scrolled = () => scroller?.viewport.scrollH;
  expect(scrolled()).toBeGreaterThan(0);

  const update = () => EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
  update();
  game.run(100);
  expect(scrolled()).toBe(0);
  expect(createdPages).toBe(2);
  expect(pageCreatedFor(hub)).toEqual([3, 7]);

  // The activities on the tabs 47 and 57 end, so the hub selects its first tab.
  runs.splice(1);
  update();
  game.run(100);
  expect([hub.$_viewType, hub.$_datas.length]).toEqual([
    tabs.filter((tab) => ![47, 57].includes(tab))[0],
    tabs.length - 2,
  ]);

  // Activities begin again on both tabs. The hub stays on its first tab.
  runs.push({ id: 2 }, { id: 4 });
  update();
  game.run(100);
  expect([hub.$_viewType, hub.$_datas.length]).toEqual([tabs.filter((tab) => ![47, 57].includes(tab))[0], tabs.length]);
});

it('the main hub is updated when an activity ends, not when one begins or the player has a new VIP level', async () => {
  const game = await play({ level: 30 });
  const runs: Run[] = [];
  activities.register({ runs: () => runs, tabs: { 57: {} }, page });
  const update = vi.spyOn(game.open<ActivityPanel>(ViewId.ACTIVITY), 'f_addTopView');
  runs.push({ id: 1, end: serverSeconds() + 60 });
  setValues(game.world, game.role, { f_vipLevel: 5 });
  game.run(1000);
  expect(update).toHaveBeenCalledTimes(0);
  game.run(61_000);
  expect(update).toHaveBeenCalledTimes(1);
});

it.each([
  ['the recharge hub follows the pack group only', ViewId.CHONGZHI, 1],
  ['the hub of the VIP funds keeps its tabs', ViewId.FUND_VIP_ACT, 0],
  ['the hub of the daily dungeons keeps its tabs', ViewId.RICHANG_FUBEN, 0],
])('%s', async (_, view, updates) => {
  const game = await play({ level: 60 });
  const update = vi.spyOn(game.open<ActivityPanel>(view), 'f_addTopView');
  const { $_ACTIVITY_VIEW_UPDATE, $_CHONGZHI_VIEW_UPDATE } = ActivityEvent;
  for (const event of [$_ACTIVITY_VIEW_UPDATE, $_CHONGZHI_VIEW_UPDATE]) {
    EventFunManager.f_dispatchFun(models.$_roleDispatcher, event);
  }
  expect(update).toHaveBeenCalledTimes(updates);
});

it('only the hubs of the races close when no tab is left', async () => {
  const game = await play({ level: 30 });
  for (const [view, isOpenAfterwards] of [
    [ViewId.ACTIVITY, true],
    [ViewId.ACTIVITY_TITLE_RANK, false],
  ] as const) {
    const hub = game.open<ActivityPanel>(view);
    game.run(300);
    vi.spyOn(activities, 'isOver').mockReturnValue(false);
    vi.spyOn(hub, 'f_addTopView').mockReturnValue([]);
    hub.f_restart();
    game.run(300);
    expect([isOpen(view), hub.$__currentView]).toEqual([isOpenAfterwards, null]);
    vi.restoreAllMocks();
  }
});

const isSaved = (key: string) => Number(GameManager.$_save.f_getValue(key)) > 0;
/** A role that has not seen any announcement. */
const NEW_ROLE = { level: 30, config: { text: '' } };
const newLabels = () => [RedId.THEME_NEW, RedId.THEME_2_NEW, RedId.RACE_THEME_NEW].map((id) => models.red.f_isRed(id));

it('new themes, which are groups of activities, are announced one after another', async () => {
  const game = await play({ ...NEW_ROLE, openDay: 8 });
  expect(isOpen(ViewId.ACTIVITY_OPEN_TIP)).toBe(true);
  const announced = () => [SaveDataUtil.$_ACTIVITY_TITLE_PLAY, SaveDataUtil.$_ACTIVITY_RANK_TITLE_PLAY].map(isSaved);
  expect(announced()).toEqual([true, false]);
  game.close(ViewId.ACTIVITY_OPEN_TIP, { outside: true });
  game.run(1500);
  expect([isOpen(ViewId.ACTIVITY_OPEN_TIP), announced()]).toEqual([true, [true, true]]);
  game.close(ViewId.ACTIVITY_OPEN_TIP, { outside: true });
  game.run(1500);
  expect(isOpen(ViewId.ACTIVITY_OPEN_TIP)).toBe(false);
});

it('a theme is marked as new until the player opens its hub', async () => {
  const game = await play({ ...NEW_ROLE, openDay: 8 });
  expect(newLabels()).toEqual([true, false, true]);
  const glows = () => activities.icon(DailyActivityId.$_TITLE_ACTIVITY)?.glows?.();
  expect(glows()).toBe(true);
  game.open(ViewId.ACTIVITY_TITLE);
  game.run();
  expect([glows(), newLabels()]).toEqual([false, [false, false, true]]);
});

it.each([
  [4, false],
  [5, true],
])('at level %i, the icon of the main hub glows: %s', async (level, glows) => {
  await play({ level });
  expect(activities.icon(DailyActivityId.$_ACTIVITY)?.glows?.()).toBe(glows);
});

it('every link to a tab names the hub that contains the tab', async () => {
  await play();
  const hubs: Readonly<Record<number, number>> = {
    [LinkType.$_XIANSHI_ACTIVITY]: C.$_PANEL_ACTIVITY,
    [LinkType.$_QIANDAO_PANEL]: C.$_PANEL_FULI,
    [LinkType.$_TITLE_ACTIVITY]: C.$_PANEL_TITLE,
    [LinkType.$_TITLE_ACTIVITY2]: C.$_PANEL_TITLE2,
    [LinkType.$_TITLE_RANK_ACTIVITY]: C.$_PANEL_TITLE_RANK,
  };
  const { $_tabs } = GameManager.cvo.f_getViewIndex();
  const wrong = viewLinks.rows.filter(({ $_viewId, $_params }) => {
    const hub = hubs[$_viewId];
    const tab = $_params && $_tabs.find(({ id }) => id === Number.parseInt(`${$_params}`, 10));
    return hub && tab && tab.$_belongView !== hub;
  });
  expect(wrong).toEqual([]);
});

it('the hub of a theme closes when the theme ends at midnight', async () => {
  const date = new Date(2024, 4, 8, 23, 59);
  const game = await play({ level: 30, openDay: 14, date });
  activities.register({ tabs: { [C.$_FANPAI]: {} }, page });
  game.open(ViewId.ACTIVITY_TITLE);
  game.run(120_000);
  expect(isOpen(ViewId.ACTIVITY_TITLE)).toBe(false);
});

it('the first theme hub does not open before the first theme has begun', async () => {
  const game = await play({ level: 30, openDay: 3 });
  open(ViewId.ACTIVITY_TITLE);
  expect([isOpen(ViewId.ACTIVITY_TITLE), game.toasts()]).toEqual([false, []]);
});
