import { GameManager } from '../../core/GameManager';
import { LinkManage } from '../../core/links/LinkManage';
import { hubOfTab } from '../../core/links/linkTargets';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { ViewIndexCVO } from './tables';

/** What of an activity runs now. A feature may tell its page more. */
export interface Run {
  id?: number;
  /** The hub, view index or theme in which it shows. */
  at?: number;
  /** The server second at which it began. */
  begin?: number;
  /** The server second at which it is over; none for what stays. */
  end?: number;
  /** Of its icon, as tables name it; else the icon has its own. */
  picture?: string;
}

/** An icon of the home screen. Its place, order, unlock rule and link are those of its row. */
export interface ActivityIcon {
  id: number;
  /** It is there for what runs at this place only. */
  at?: number;
  /** Its screen, which opens only while something runs. A tap leads there where the row has no link. */
  view?: number;
  /** Any of these ids lights its red dot, or what is asked. */
  red?: number | readonly number[] | (() => boolean);
  /** The red id of the word "new", which a red dot hides. */
  news?: number;
  /** "New" shows beside the red dot. */
  hasBoth?: true;
  glows?(): boolean;
  /** The effect of its row plays only then. */
  plays?(): boolean;
  advised?(): boolean;
  /** The guide leads here with that step, "new" marks with that group; `open` is where both want the player. */
  guide?: { step: number; group?: number; open?(): void };
  /** For a tap that follows no link. */
  open?(): void;
}

/** A tab of an activity hub. Which hub, and under which picture, its row says. */
export interface ActivityTab {
  /** It shows what runs at this place only; tabs of one place share that in turn. */
  at?: number;
  red?: number;
  advised?(): boolean;
  /** Its own tabs, in the bar below; the red dot says which of them it means, by their numbers. */
  parts?: readonly TabPart[];
}
/** The page is told its number, which is not 0. Of the words there are two pictures, the second for the selected one. */
export interface TabPart {
  id: number;
  words: readonly [plain: string, selected: string];
}

export interface Activity<R extends Run = Run> {
  /** What runs; without it tabs always show, and the icon while the server says so. */
  runs?(): readonly R[] | false | undefined;
  icon?: ActivityIcon;
  tabs?: Readonly<Record<number, ActivityTab>>;
  /** Makes the page of a tab, 720 × 892. The value is its part, or what else a link adds, as a VIP level. */
  page?(run: R, value?: number): EUIView_T;
  /** Which value the player has chosen on the page since: the way back leads there. */
  chosen?(): number;
}

/** A tab without `runs`. */
const ALWAYS: Run = {};

/**
 * Knows all timed activities and whatever else has an icon on the home screen or a tab in an activity hub. The `index.ts`
 * of a feature brings its own:
 *
 *   activities.bring({
 *     runs: () => running(GameManager.cvo.f_getArenaRace().f_rows),
 *     icon: { id: DailyActivityId.$_ARENA_RACE, view: ViewId.ARENA_RACE, red: RedId.ARENA_RACE },
 *   });
 *   activities.bring({
 *     runs: () => …,
 *     tabs: { 56: { at: 5, red: RedId.CARD_FLIP }, 98: { at: 8, red: RedId.CARD_FLIP_2 } },
 *     page: pageOf(ArenaRaceView),
 *   });
 *
 * What nobody has brought does not show, whatever tables and server say.
 */
export class EUIActPanelParams {
  private readonly all: Activity[] = [];
  private readonly byIcon = new Map<number, Activity>();
  private readonly byTab = new Map<number, Activity>();
  /** To what each red dot belongs. */
  private readonly byRed = new Map<number, [Activity, at?: number][]>();
  /** What runs in this second. Red dots ask for it again and again, all of them with each change of what the player has. */
  private readonly known = new Map<Activity, readonly Run[] | undefined>();
  private second = 0;

  bring<R extends Run>(brought: Activity<R>): void {
    const activity = brought as unknown as Activity;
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

  /** What runs of each. Whoever finds that it has changed has all red dots lit anew, which then know it, too. */
  get runs(): (readonly Run[])[] {
    this.known.clear();
    return this.all.map((activity) => this.knownRuns(activity) ?? []);
  }
  private knownRuns(activity: Activity): readonly Run[] | undefined {
    const now = serverSeconds();
    if (now !== this.second) this.known.clear();
    this.second = now;
    if (!this.known.has(activity)) this.known.set(activity, runsOf(activity));
    return this.known.get(activity);
  }

  // Icons

  get icons(): ActivityIcon[] {
    return [...this.byIcon.values()].map(({ icon }) => icon as ActivityIcon);
  }
  icon(id: number): ActivityIcon | undefined {
    return this.byIcon.get(id)?.icon;
  }
  /** Undefined where the server tells whether the icon shows. */
  runsOfIcon(id: number): readonly Run[] | undefined {
    const activity = this.byIcon.get(id);
    return activity && runsOf(activity, activity.icon?.at);
  }
  /** A screen of something that does not run. */
  isOver(view: number): boolean {
    const owner = this.all.find(({ icon }) => icon?.view === view);
    return !!owner && runsOf(owner, owner.icon?.at)?.length === 0;
  }

  // Tabs of the hubs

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
  /** What the tab shows now. */
  runOfTab(id: number): Run | undefined {
    const activity = this.byTab.get(id);
    if (!activity?.page) return undefined;
    const at = activity.tabs?.[id].at;
    const runs = runsOf(activity, at);
    if (!runs) return ALWAYS;
    const sharing = Object.entries(activity.tabs ?? {}).filter(([, tab]) => tab.at === at);
    return runs[sharing.findIndex(([other]) => Number(other) === id)];
  }
  /** 0 for none. */
  f_getRedId(tab: number): number {
    return this.tab(tab)?.red ?? 0;
  }
  /** The red dots of a hub's tabs, whether they show or not. */
  f_getCurPanelRelaRedId(hub: number): number[] {
    const rows = GameManager.cvo.f_getViewIndex().f_getInfoArr(hub);
    return rows.map(({ id }) => this.f_getRedId(id)).filter(Boolean);
  }
  /** The screen in which a tab is. */
  f_getParentViewIdByView(tab: number): number {
    return hubOfTab(tab);
  }
  /** The part of a tab that needs attention, else the first; undefined for a tab without parts. */
  f_getTab(tab: number): number | undefined {
    const { red = 0, parts = [] } = this.tab(tab) ?? {};
    return (parts.find(({ id }) => models.red.f_isRed2(red, id)) ?? parts[0])?.id;
  }
  f_getChosen(tab: number): number | undefined {
    return this.byTab.get(tab)?.chosen?.();
  }
  f_showView(tab: number, value?: number): EUIView_T | undefined {
    const run = this.runOfTab(tab);
    return run && this.byTab.get(tab)?.page?.(run, value);
  }

  // Red dots

  /** Whether all is over to which a red dot belongs. */
  isRedOver(red: number): boolean {
    const isOver = ([activity, at]: [Activity, at?: number]) =>
      this.knownRuns(activity)?.every((run) => at !== undefined && run.at !== at) ?? false;
    return this.byRed.get(red)?.every(isOver) ?? false;
  }
}

function runsOf({ runs }: Activity, at?: number): readonly Run[] | undefined {
  if (!runs) return undefined;
  const now = serverSeconds();
  const isThere = (run: Run) => (at === undefined || run.at === at) && (!run.end || run.end > now);
  return (runs() || []).filter(isThere);
}

/** Makes pages that are told the id of what they show. */
export const pageOf =
  (View: new () => EUIView_T & { f_setData(id: number): void }) =>
  ({ id = 0 }: Run): EUIView_T => {
    const page = new View();
    page.f_setData(id);
    return page;
  };

export const activities = new EUIActPanelParams();
LinkManage.$_hubTabs = activities;
