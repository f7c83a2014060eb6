import { OpenCVO } from '../../core/config/OpenCVO';
import { open } from '../../core/links/open';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { SaveDataUtil as Save } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedEvent } from '../../home/red/RedConst';
import { RedId } from '../../home/red/RedId';
import { ActivityConst, HubRule } from './ActivityConst';
import type { Run } from './activities';
import { isSeenSince, isSeenToday, seeNow, seeToday } from './seen';

/** A hub that is marked as new until the player opens it. */
interface Hub {
  /** Unlock rule of the hub. */
  rule: number;
  /** `RedId` of the icon on the home screen. */
  icon: number;
  /** `RedId` of the icon's "new" label. */
  news: number;
  /** Key of the saved time when the player last opened the hub. */
  opened: string;
  /** Key of the saved time when the last activity of the hub was announced. */
  announced: string;
  /**
   * Tells the announcement dialog which activities begin: 1 for those of a theme (`themes.ts`), 2 for goal races, 3 for
   * cross-server goal races.
   */
  kind: number;
}
const { $_PANEL_ACTIVITY, $_PANEL_TITLE, $_PANEL_TITLE2, $_PANEL_TITLE_RANK, $_PANEL_CROSS_QUANMING } = ActivityConst;
const hubs: Readonly<Record<number, Hub>> = {
  [$_PANEL_TITLE]: {
    rule: HubRule.THEME,
    icon: RedId.THEME,
    news: RedId.THEME_NEW,
    opened: Save.$_ACTIVITY_TITLE,
    announced: Save.$_ACTIVITY_TITLE_PLAY,
    kind: 1,
  },
  [$_PANEL_TITLE2]: {
    rule: HubRule.THEME_2,
    icon: RedId.THEME_2,
    news: RedId.THEME_2_NEW,
    opened: Save.$_ACTIVITY_TITLE2,
    announced: Save.$_ACTIVITY_TITLE2_PLAY,
    kind: 1,
  },
  [$_PANEL_TITLE_RANK]: {
    rule: HubRule.RACE_THEME,
    icon: RedId.RACE_THEME,
    news: RedId.RACE_THEME_NEW,
    opened: Save.$_ACTIVITY_RANK_TITLE,
    announced: Save.$_ACTIVITY_RANK_TITLE_PLAY,
    kind: 2,
  },
  [$_PANEL_CROSS_QUANMING]: {
    rule: HubRule.CROSS_RACE,
    icon: RedId.CROSS_RACE,
    news: RedId.CROSS_RACE_NEW,
    opened: Save.$_QUANMING_CROSS_NEW,
    announced: Save.$_QUANMING_CROSS_PLAY,
    kind: 3,
  },
};
/** Number of days after the server opening during which the icon of the main activity hub always glows. */
const YOUNG_SERVER_DAYS = 7;

/** Tracks which activity hubs the player has opened, and marks and announces new activities in them. */
export class ActivityModel extends BaseModel_T {
  /** Hubs opened since the login. */
  declare private opened: Set<number>;

  override f_init(): void {
    this.opened = new Set();
  }
  override f_newDay(): void {
    models.red.raise(RedEvent.$_ANI_CHANGE, RedId.ACTIVITIES);
  }

  get isYoungServer(): boolean {
    return serverClock().f_serverOpenDays <= YOUNG_SERVER_DAYS;
  }
  /** True if the icon of the main activity hub glows. */
  get f_hasAni(): boolean {
    return OpenCVO.f_isOpenOne(HubRule.ACTIVITIES) && (this.isYoungServer || !isSeenToday(Save.$_ACTIVITY_EFF));
  }
  /** True if the player has opened the hub since he logged in. Until he does, the icon of a theme hub glows. */
  isOpened(hub: number): boolean {
    return this.opened.has(hub);
  }
  /** Call when the player opens the hub. Stops the glow of its icon and removes the "new" label. */
  f_closeEff(hub: number): void {
    const { red } = models;
    this.opened.add(hub);
    if (hub === $_PANEL_ACTIVITY) {
      seeToday(Save.$_ACTIVITY_EFF);
      red.raise(RedEvent.$_ANI_CHANGE, RedId.ACTIVITIES);
    }
    if (!(hub in hubs)) return;
    const { opened, icon, news } = hubs[hub];
    seeNow(opened);
    red.f_setRed(news, false);
    red.raise(RedEvent.$_ANI_CHANGE, icon);
  }

  /** True if the player has not opened the hub since this activity began. */
  isNew(hub: number, run: Run | undefined): boolean {
    const { rule, opened } = hubs[hub];
    return !!run && OpenCVO.f_isOpenOne(rule) && !isSeenSince(opened, run.begin ?? 0);
  }
  /** Opens the announcement of an activity that has begun, once. Returns false if there is nothing to announce. */
  announce(hub: number, run: Run | undefined): boolean {
    const { rule, announced, kind } = hubs[hub];
    if (!run || !OpenCVO.f_isOpenOne(rule) || isSeenSince(announced, run.begin ?? 0)) return false;
    open(ViewId.ACTIVITY_OPEN_TIP, run.id, kind);
    seeNow(announced);
    return true;
  }
}
