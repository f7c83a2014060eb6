import { activities, type Run } from '../../activity/framework/activities';
import type { MessageFlag } from '../../core/config/ConditionConst';
import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { memberViews } from '../../core/registry/views';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';
import type { ActIconInfo } from './ActIconInfo';
import { DailyActivityId, ShowType } from './IconConst';

// In seconds
const MINUTE = 60;
const HOUR = 60 * MINUTE;
/** Icons of activities for which the server sends no end time. */
const WITHOUT_END_TIME: readonly number[] = [
  DailyActivityId.$_CHAOZHISHOUCHONG,
  DailyActivityId.$_SEVEN_LOGIN,
  DailyActivityId.$_FUND_VIP,
  DailyActivityId.$_GUILD_RED_PACKET,
];
/** Icons that stay until their activity ends, even if their unlock rule is no longer met. */
const STAY_WHEN_LOCKED: readonly number[] = [
  DailyActivityId.$_XJHL,
  DailyActivityId.$_BABYBOSS,
  DailyActivityId.$_ZHOUKA,
  DailyActivityId.$_PAYTABLE,
  DailyActivityId.$_LOST_TREASURE,
  DailyActivityId.$_BABYBOSS_CREATE,
  DailyActivityId.$_SJJL,
  DailyActivityId.$_NEW_SEVEN_TARGET,
];

/** Link that opens the screen for sending a guild red packet. */
const SEND_RED_PACKET_LINK = 1503;

/** An icon of the home screen: where it is, when it is visible, and which screen it opens. */
export class DailyActivityCVO extends row({
  id: i16,
  /** Type of the activity. Several icons can have the same type. 0 for none. */
  $_actType: i16,
  $_iconId: i8,
  $_name: text,
  /** One of `ShowPos`. */
  $_showPos: i8,
  /** One of `ShowType`. */
  $_showType: i8,
  /** Order of the icons that are in the same part of the home screen. The tens digit is the row. */
  $_sort: i8,
  /** Id of the unlock rule that must be met before the icon appears, 0 for none. */
  $_openId: i16,
  $_viewlinkId: i16,
  /** Id of an unlock rule, 0 for none. Icons of the type `ShowType.FUNCTION` are hidden when this rule is met. */
  $_closeId: i16,
  /** Rewards shown in the activity centre. */
  $_showGains: gains,
  /** Name of an effect that plays over the icon. */
  $_eff: text,
}) {
  // States of an activity
  static readonly $_STATE_IN = 1;
  /** Over, or unknown to the server. */
  static readonly $_STATE_END = 2;
  /** Announced, but not open yet. */
  static readonly $_STATE_PRE = 3;

  static readonly $_ACT_TYPE_GBOSS = 3;
  static readonly $_ACT_TYPE_GWARD = 5;
  static readonly $_ACT_TYPE_GPOINT = 34;

  /**
   * 0 for all icons of the table. `DownCenterHome` also creates entries without a table row, which lead the player to a
   * guild or to the guild dungeon. For them, this is the kind of the entry.
   */
  $_otherType = 0;
  // Sort keys of the activity centre
  $_sortIsOpen = 0;
  $_sortTime = 0;

  get f_icon(): string {
    return `main_icon_${this.$_iconId}_png`;
  }
  get f_actInfo(): ActIconInfo {
    return models.f_getActIcon().f_getActIconInfo(this.id);
  }
  get f_status(): number {
    if (this.$_otherType) return DailyActivityCVO.$_STATE_IN;
    const { runs } = this;
    if (!runs) return this.f_actInfo.$_status;
    return runs.length ? DailyActivityCVO.$_STATE_IN : DailyActivityCVO.$_STATE_END;
  }
  /** Remaining seconds until the activity ends or, if it is only announced, begins. */
  get f_countdown(): number {
    const end = this.runs?.[0]?.end;
    return end ? end - serverSeconds() : this.f_actInfo.f_countdown;
  }
  /** Current runs as the client calculates them. Undefined for activities whose state the server sends. */
  private get runs(): readonly Run[] | undefined {
    return activities.runsOfIcon(this.id);
  }
  /** The picture of the current round, if it has one, otherwise the picture of the icon. */
  get f_picture(): string {
    return this.runs?.[0]?.picture ?? this.f_icon;
  }

  /** Id of the link that a tap follows. */
  get f_link(): number {
    const canSendPacket = this.id === DailyActivityId.$_GUILD_RED_PACKET && models.f_getGuild().f_redPacketSendRed;
    return canSendPacket ? SEND_RED_PACKET_LINK : this.$_viewlinkId;
  }
  f_isAllSatisfy(flag: MessageFlag = false): boolean {
    return !this.$_openId || OpenCVO.f_isOpenOne(this.$_openId, flag);
  }
  f_updSortVal(): void {
    const { $_STATE_IN, $_STATE_PRE } = DailyActivityCVO;
    this.$_sortIsOpen = this.f_status === $_STATE_IN ? 0 : this.f_status === $_STATE_PRE ? 1 : 2;
    this.$_sortTime = this.f_actInfo.$_leftTime;
  }

  /** Returns true if the icon should be visible now, provided that its unlock rule is met. */
  f_isShow(): boolean {
    if (this.$_showType === ShowType.FUNCTION) return !this.$_closeId || !OpenCVO.f_isOpenOne(this.$_closeId);
    const { view } = activities.icon(this.id) ?? {};
    const isForMembers = !!view && memberViews().includes(view);
    const guild = models.find('f_getGuild');
    if (isForMembers && !guild?.id) return false;
    // Hide the icon of the red packets while there is none that the player can open or give.
    if (this.id === DailyActivityId.$_GUILD_RED_PACKET && !guild?.f_redPackectRed) return false;
    if (this.$_showType !== ShowType.TIMED && this.$_showType !== ShowType.UNTIMED) return false;
    const { runs } = this;
    if (runs) return runs.length > 0 && (STAY_WHEN_LOCKED.includes(this.id) || this.f_isAllSatisfy());
    // Hide the icon in the last second of the activity.
    return (
      this.f_status !== DailyActivityCVO.$_STATE_END && (WITHOUT_END_TIME.includes(this.id) || this.f_countdown > 1)
    );
  }
}

/** Server time in seconds, or a date. Null, undefined and 0 mean the present time. */
type Moment = number | Date | null | undefined;

/** A list of numbers in brackets, such as [1,3,5]. */
const numbers = column(
  (t) => CVOUtil.f_toIntArr(t.replace('[', '').replace(']', ''), ','),
  (t) => (/^(\[[\d, ]*\])?$/.test(t) ? undefined : `"${t}" is no list of numbers in brackets`),
);

/** A time of day at which an activity opens, and how long it stays open. */
export class DailyActivityTimeCVO extends row({
  /** Id of the activity's icon. */
  id: i16,
  /** 1 if the row is in use. */
  $_enabled: i8,
  min: i8,
  $_hour: i8,
  $_dateArr: numbers,
  /**
   * Days of the week, 1 for Monday to 7 for Sunday. The client uses them only for the stronghold contest of the guilds.
   */
  $_dayArr: numbers,
  $_openLimit: i32,
  $_openEqArr: numbers,
  /** Number of minutes for which the activity stays open. */
  $_openMin: i16,
}) {
  // Results of `f_getOpenStatus`
  static readonly $_OPEN = 1;
  static readonly $_BEFORE = 2;
  static readonly $_OVER = 3;

  /** Seconds since midnight, like `f_endSecond`. */
  get f_startSecond(): number {
    return this.$_hour * HOUR + this.min * MINUTE;
  }
  get f_endSecond(): number {
    return this.f_startSecond + this.$_openMin * MINUTE;
  }

  /**
   * Returns `$_OPEN` if the activity is open at `moment`, `$_BEFORE` if it opens later that day, otherwise `$_OVER`. To
   * check the opening time on another day, pass the start of that day as `midnight`.
   */
  f_getOpenStatus(_openDay: number, moment?: Moment, midnight?: Moment): number {
    const now = secondsSince(midnight || midnightOf(moment), moment);
    if (now < this.f_startSecond) return DailyActivityTimeCVO.$_BEFORE;
    return now >= this.f_endSecond ? DailyActivityTimeCVO.$_OVER : DailyActivityTimeCVO.$_OPEN;
  }
  /** Returns the seconds until the activity opens, plus 2, so that the server has really opened it by then. */
  f_getCountdown(moment?: Moment): number {
    return Math.max(0, this.f_startSecond - secondsSince(midnightOf(moment), moment)) + 2;
  }

  /** Returns the first opening time of the day that is still to come. */
  static f_nextStartCvo(
    openingTimes: readonly DailyActivityTimeCVO[],
    openDay: number,
    moment?: Moment,
  ): DailyActivityTimeCVO | undefined {
    return openingTimes.find((time) => time.f_getOpenStatus(openDay, moment) === DailyActivityTimeCVO.$_BEFORE);
  }
  static f_timeSecToDate(moment?: Moment): Date {
    if (moment instanceof Date) return moment;
    return new Date((moment || serverSeconds()) * 1000);
  }
}
function midnightOf(moment: Moment): Date {
  const date = new Date(DailyActivityTimeCVO.f_timeSecToDate(moment));
  date.setHours(0, 0, 0, 0);
  return date;
}
function secondsSince(from: Moment, moment: Moment): number {
  const { f_timeSecToDate } = DailyActivityTimeCVO;
  return (f_timeSecToDate(moment).getTime() - f_timeSecToDate(from).getTime()) / 1000;
}

const pictureColumns = {
  id: i32,
  /** Name of the picture without its extension. */
  $_icon: text,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. */
  $_timeType: i8,
};
/** First and last day of the period: server days as numbers, or dates such as 2024-5-8. */
const periodColumns = { $_begin: text, $_end: text };

/**
 * A theme: a group of activities that run together for some days. During this period, the icon of the theme's hub shows
 * the picture `$_icon`.
 */
export class DailyTitleCVO extends row({
  ...pictureColumns,
  /** If `$_begin` is a date: minimum age of the server in days. */
  $_open_day: i8,
  ...periodColumns,
  /** Hub of the theme: 1 for the first of the two hubs for themes, any other number for the second. */
  $_index: i8,
}) {}
/** A picture for the icon of the goal races (`activity/goalrace`), and the period in which the icon shows it. */
export class DailyTitleRankCVO extends row({
  ...pictureColumns,
  /** A date. `$_ways` decides whether the row applies to older or to newer servers. */
  $_open_day: text,
  ...periodColumns,
  /** 1: only for servers that opened on the date in `$_open_day` or before. 2: only for servers that opened later. */
  $_ways: i8,
}) {
  $_index = 0;
}

const NONE: readonly never[] = [];

/** All icons with the opening hours and pictures of their activities. */
export class DailyActivityDicCVO extends row({
  $_icons: list(rows(DailyActivityCVO)),
  $_windows: list(rows(DailyActivityTimeCVO)),
  $_titles: byKey(DailyTitleCVO, (r) => r.id),
  $_titleRanks: byKey(DailyTitleRankCVO, (r) => r.id),
}) {
  private byId = new Map<number, DailyActivityCVO>();
  private byActType = new Map<number, number[]>();
  private byType = new Map<number, number[]>();
  private byPos = new Map<number, number[]>();
  private openingTimesByIcon = new Map<number, DailyActivityTimeCVO[]>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const icon of this.$_icons) {
      this.byId.set(icon.id, icon);
      if (icon.$_actType > 0) addToList(this.byActType, icon.$_actType, icon.id);
      addToList(this.byType, icon.$_showType, icon.id);
      addToList(this.byPos, icon.$_showPos, icon.id);
    }
    for (const window of this.$_windows)
      if (window.$_enabled === 1) addToList(this.openingTimesByIcon, window.id, window);
    this.$_titles = sortById(this.$_titles);
    this.$_titleRanks = sortById(this.$_titleRanks);
  }

  f_getCvo(id: number): DailyActivityCVO | undefined {
    return this.byId.get(id);
  }
  f_getTypeIds(type: number): readonly number[] {
    return this.byType.get(type) ?? NONE;
  }
  f_getShowPosIds(position: number): readonly number[] {
    return this.byPos.get(position) ?? NONE;
  }
  f_getActTypeIds(type: number): readonly number[] {
    return this.byActType.get(type) ?? NONE;
  }
  f_getTimeCvos(icon: number): readonly DailyActivityTimeCVO[] {
    return this.openingTimesByIcon.get(icon) ?? NONE;
  }
  f_getTitleActivityInfo(id: number): DailyTitleCVO | undefined {
    return this.$_titles.f_get(id);
  }
  f_getTitleActivityAllInfo(): KeysObject<number, DailyTitleCVO> {
    return this.$_titles;
  }
  f_getTitleRankActivityInfo(id: number): DailyTitleRankCVO | undefined {
    return this.$_titleRanks.f_get(id);
  }
  f_getTitleRankActivityAllInfo(): KeysObject<number, DailyTitleRankCVO> {
    return this.$_titleRanks;
  }
}
/** Sorts the rows by id. If several apply at the same time, the icon has the picture of the first one. */
function sortById<T>(all: KeysObject<number, T>): KeysObject<number, T> {
  const sorted = new KeysObject<number, T>();
  for (const id of [...all.f_keys].sort((a, b) => a - b)) sorted.f_put(id, all.f_get(id));
  return sorted;
}
function addToList<T>(lists: Map<number, T[]>, key: number, value: T): void {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}
