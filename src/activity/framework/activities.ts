import { GameManager } from '../../core/GameManager';
import { LinkManage } from '../../core/links/LinkManage';
import { hubOfTab } from '../../core/links/linkTargets';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { ViewIndexCVO } from './tables';

/** A running activity. Features may add fields for their page. */
export interface Run {
  id?: number;
  /** Place in which the run is shown, often the number of a hub. Icons and tabs can select their runs by it. */
  at?: number;
  /** Start, in server seconds. */
  begin?: number;
  /** End, in server seconds; undefined if it is permanent. */
  end?: number;
  /** Icon picture as named in the tables; undefined to use the icon's default picture. */
  picture?: string;
}

/** An icon on the home screen. Its position, order, unlock rule and link come from its table row. */
export interface ActivityIcon {
  id: number;
  /** If set, the icon only shows runs with this `at`. */
  at?: number;
  /** The icon's screen, which opens only while the activity is running. */
  view?: number;
  /** The icon has a red dot while this `RedId`, or one of these, is red, or while this function returns true. */
  red?: number | readonly number[] | (() => boolean);
  /** `RedId` of the "new" label. The label is hidden while the red dot shows. */
  news?: number;
  /** Shows the "new" label beside the red dot instead of hiding it. */
  hasBoth?: true;
  /** True while a glow is shown around the icon. */
  glows?(): boolean;
  /** If set, the effect from the table row plays only while this returns true. */
  plays?(): boolean;
  /** True while the icon has the mark "recommended" (推荐). */
  isRecommended?(): boolean;
  /** Connects the icon with the guide for new players. */
  guide?: {
    /** Step in which the hand points to this icon (`GuideConst.$_TYPE_…`). */
    step: number;
    /**
     * Function that the guide explains (`GuideConst.$_GROUP_…`). The icon has a "new" mark until the player opens this
     * function.
     */
    group?: number;
    /** Replaces the usual action of a tap during the step, and while the icon has the "new" mark. */
    open?(): void;
  };
  /** Handles a tap on an icon that has no table row. */
  open?(): void;
}

/** A tab of an activity hub. Its table row names the hub and the picture. */
export interface ActivityTab {
  /**
   * If set, the tab only shows runs with this `at`. If several tabs have the same value, the first tab shows the first
   * run, the second tab the second run, and so on.
   */
  at?: number;
  red?: number;
  /** True while the tab has the mark "recommended" (推荐). */
  isRecommended?(): boolean;
  /**
   * Sub-tabs in the bar below the page. Their red dots share the `RedId` of the tab. `reds` of the model returns the
   * state of each red dot by the id of its sub-tab: `[RedId.SIGN_IN]: () => ({ 1: true, 2: false })`.
   */
  subTabs?: readonly SubTab[];
}
/**
 * A sub-tab. The page receives its id, which must not be 0. `words` are the pictures of its label: normal and selected.
 */
export interface SubTab {
  id: number;
  words: readonly [plain: string, selected: string];
}

export interface Activity<R extends Run = Run> {
  /**
   * Returns the current runs. If omitted, tabs are always open, and the server decides whether the icon shows. Does not
   * affect icons of the type `ShowType.FUNCTION`, which always show.
   */
  runs?(): readonly R[] | false | undefined;
  icon?: ActivityIcon;
  tabs?: Readonly<Record<number, ActivityTab>>;
  /**
   * Creates the page of a tab (720 × 892). `value` is the id of the selected sub-tab, or another value from a link,
   * such as a VIP level.
   */
  page?(run: R, value?: number): EUIView_T;
  /** Returns the value that the player has selected on the page. It is selected again when he comes back. */
  chosen?(): number;
}

/** Used as the run of activities without `runs`. */
const ALWAYS: Run = {};

/**
 * Registry of all timed activities and of everything else that has an icon on the home screen or a tab in an activity
 * hub. The `index.ts` of a feature registers the activities of the feature:
 *
 *   activities.register({
 *     runs: () => running(GameManager.cvo.f_getArenaRace().f_rows),
 *     icon: { id: DailyActivityId.$_ARENA_RACE, view: ViewId.ARENA_RACE, red: RedId.ARENA_RACE },
 *   });
 *   activities.register({
 *     runs: () => …,
 *     tabs: { 56: { at: 5, red: RedId.CARD_FLIP }, 98: { at: 8, red: RedId.CARD_FLIP_2 } },
 *     page: pageOf(FanpaiView),
 *   });
 *
 * The tab of an activity that is not registered does not show, even if the tables and the server name it.
 */
export class EUIActPanelParams {
  private readonly all: Activity[] = [];
  private readonly byIcon = new Map<number, Activity>();
  private readonly byTab = new Map<number, Activity>();
  /** Activities by the `RedId` that they use. */
  private readonly byRed = new Map<number, [Activity, at?: number][]>();
  /** Cache of the current runs, valid for one second. Red dots query them very often. */
  private readonly cachedRuns = new Map<Activity, readonly Run[] | undefined>();
  private cacheSecond = 0;

  register<R extends Run>(newActivity: Activity<R>): void {
    const activity = newActivity as unknown as Activity;
    this.all.push(activity);
    if (activity.icon) this.byIcon.set(activity.icon.id, activity);
    for (const tab of Object.keys(activity.tabs ?? {})) this.byTab.set(Number(tab), activity);
    const { icon, tabs = {} } = activity;
    const places = [icon && { at: icon.at, reds: [icon.red, icon.news].flat() }];
    for (const { at, red } of Object.values(tabs)) places.push({ at, reds: [red] });
    for (const { at, reds } of places.filter((place) => !!place)) {
      for (const red of reds) {
        if (typeof red === 'number') this.byRed.set(red, [...(this.byRed.get(red) ?? []), [activity, at]]);
      }
    }
  }

  /**
   * Clears the cache and returns the current runs of all activities. The caller redraws the red dots if the runs have
   * changed.
   */
  refresh(): (readonly Run[])[] {
    this.cachedRuns.clear();
    return this.all.map((activity) => this.currentRuns(activity) ?? []);
  }
  private currentRuns(activity: Activity): readonly Run[] | undefined {
    const now = serverSeconds();
    if (now !== this.cacheSecond) this.cachedRuns.clear();
    this.cacheSecond = now;
    if (!this.cachedRuns.has(activity)) this.cachedRuns.set(activity, runsOf(activity));
    return this.cachedRuns.get(activity);
  }

  // Icons

  get icons(): ActivityIcon[] {
    return [...this.byIcon.values()].map(({ icon }) => icon as ActivityIcon);
  }
  icon(id: number): ActivityIcon | undefined {
    return this.byIcon.get(id)?.icon;
  }
  /** Returns the current runs for an icon; undefined if the server decides whether the icon shows. */
  runsOfIcon(id: number): readonly Run[] | undefined {
    const activity = this.byIcon.get(id);
    return activity && runsOf(activity, activity.icon?.at);
  }
  /** True if this is the screen of an activity that is not running. */
  isOver(view: number): boolean {
    const owner = this.all.find(({ icon }) => icon?.view === view);
    return !!owner && runsOf(owner, owner.icon?.at)?.length === 0;
  }

  // Hub tabs

  f_getParams(tab: number): { row: ViewIndexCVO; $_redId: number; $_isShow: boolean } | undefined {
    const row = GameManager.cvo.f_getViewIndex().f_getInfo(tab);
    return row && { row, $_redId: this.f_getRedId(tab), $_isShow: !!this.runOfTab(tab) };
  }
  f_getIsOpenByIndex(tab: number): boolean {
    return !!this.f_getParams(tab)?.$_isShow;
  }
  tab(id: number): ActivityTab | undefined {
    return this.byTab.get(id)?.tabs?.[id];
  }
  /** Returns the run that the tab shows now. */
  runOfTab(id: number): Run | undefined {
    const activity = this.byTab.get(id);
    if (!activity?.page) return undefined;
    const at = activity.tabs?.[id].at;
    const runs = runsOf(activity, at);
    if (!runs) return ALWAYS;
    const tabsInSamePlace = Object.entries(activity.tabs ?? {}).filter(([, tab]) => tab.at === at);
    return runs[tabsInSamePlace.findIndex(([other]) => Number(other) === id)];
  }
  /** Returns 0 if the tab has no red dot. */
  f_getRedId(tab: number): number {
    return this.tab(tab)?.red ?? 0;
  }
  /** Returns the `RedId` of each tab of a hub, whether the tab is shown or not. */
  f_getCurPanelRelaRedId(hub: number): number[] {
    const rows = GameManager.cvo.f_getViewIndex().f_getInfoArr(hub);
    return rows.map(({ id }) => this.f_getRedId(id)).filter(Boolean);
  }
  /** Returns the screen that contains the tab. */
  f_getParentViewIdByView(tab: number): number {
    return hubOfTab(tab);
  }
  /** Returns the id of the first sub-tab with a red dot, or else of the first sub-tab; undefined if there are none. */
  f_getTab(tab: number): number | undefined {
    const { red = 0, subTabs = [] } = this.tab(tab) ?? {};
    return (subTabs.find(({ id }) => models.red.f_isRed2(red, id)) ?? subTabs[0])?.id;
  }
  /** Returns the value that the player has selected on the page of a tab. */
  f_getChosen(tab: number): number | undefined {
    return this.byTab.get(tab)?.chosen?.();
  }
  /** Creates the page of a tab. Returns undefined if its activity is not running. */
  f_showView(tab: number, value?: number): EUIView_T | undefined {
    const run = this.runOfTab(tab);
    return run && this.byTab.get(tab)?.page?.(run, value);
  }

  // Red dots

  /** True if every activity that uses this `RedId` is over. */
  isRedOver(red: number): boolean {
    const isOver = ([activity, at]: [Activity, at?: number]) =>
      this.currentRuns(activity)?.every((run) => at !== undefined && run.at !== at) ?? false;
    return this.byRed.get(red)?.every(isOver) ?? false;
  }
}

function runsOf({ runs }: Activity, at?: number): readonly Run[] | undefined {
  if (!runs) return undefined;
  const now = serverSeconds();
  const isAvailable = (run: Run) => (at === undefined || run.at === at) && (!run.end || run.end > now);
  return (runs() || []).filter(isAvailable);
}

/** Returns a `page` factory for pages that take the id of the activity in `f_setData`. */
export const pageOf =
  (View: new () => EUIView_T & { f_setData(id: number): void }) =>
  ({ id = 0 }: Run): EUIView_T => {
    const page = new View();
    page.f_setData(id);
    return page;
  };

export const activities = new EUIActPanelParams();
LinkManage.$_hubTabs = activities;
