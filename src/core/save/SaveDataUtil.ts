import { getTimer } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { controls } from '../registry/controls';

/** Milliseconds between a change and the request that sends it. */
const SEND_DELAY = 300;
/**
 * Changes sent within this many milliseconds before a reconnection may have been lost, because it takes that long to
 * notice a dead connection.
 */
const LOSS_WINDOW = 15_000;

/**
 * Settings of the role that are the same on all devices. The game server keeps them as one text of "key,value;"
 * entries. A change is sent after 300 ms, together with all others made until then.
 *
 * Keys without a comment remember that the player has seen a screen or an effect: as a date (YYYY-MM-DD), as a time in
 * seconds (server time), or as the number 1. See `activity/framework/seen.ts`.
 */
export class SaveDataUtil {
  /** Volume of the music, 0 to 1. */
  static readonly $_VOICE_VALUE = '1001';
  /** Volume of the sounds, 0 to 1. */
  static readonly $_VOICE_EFFECT = '1002';
  /** Switch for effects: 1 is on. */
  static readonly $_EFFECT_ON = '1003';
  /** Battle speed. */
  static readonly $_FIGHT_SPEED = '1004';
  /** Day since the server's opening on which the help view of the bounty board was last visited. */
  static readonly $_REWARD_HELP_RED = '1005';
  static readonly $_XJHL_SIGN = '1006';
  static readonly $_SP_TREA_OPEN = '1007';
  static readonly $_XSTH_SIGN0 = '1008';
  static readonly $_XSTH_SIGN1 = '1009';
  static readonly $_XSTH_SIGN2 = '1035';
  static readonly $_MAOXIAN_TYPE_1 = '1010';
  static readonly $_MAOXIAN_TYPE_2 = '1011';
  static readonly $_MAOXIAN_TYPE_3 = '1012';
  static readonly $_MAOXIAN_TYPE_4 = '1013';
  static readonly $_MAOXIAN_TYPE_5 = '1014';
  static readonly $_LIANCHL_SIGN = '1015';
  static readonly $_CROSS_PVP_GUIDE = '1016';
  static readonly $_SXYL_SIGN = '1017';
  static readonly $_QUICK_GUIDE = '1018';
  static readonly $_ZHOUKA_SIGN = '1019';
  static readonly $_FFTS_LEVEL = '1020';
  /** Ids of the main-line tasks to which the player has been led, separated by commas. The first entry is always -1. */
  static readonly $_MAIN_LINE = '1021';
  static readonly $_ZHAOMU_EFF = '1022';
  static readonly $_ACTIVITY_EFF = '1023';
  /** A date, a comma and how often the growth fund (`charge/funds`) was recommended on that day. */
  static readonly $_FUND_DAILY_INFO = '1024';
  /** How often quick fights have been recommended to the player. */
  static readonly $_QUICK_FIGHT_TIPS_COUNT = '1025';
  static readonly $_XFLB_CHANGE = '1026';
  static readonly $_ACTIVITY_TITLE = '1027';
  static readonly $_ACTIVITY_TITLE_PLAY = '1028';
  static readonly $_XJHL_NEW_SIGN = '1029';
  static readonly $_ZHEKOU_SHANGDIAN = '1030';
  static readonly $_ACTIVITY_TITLE2 = '1031';
  static readonly $_ACTIVITY_TITLE2_PLAY = '1032';
  /** For each hero, his item id and 1 if his costume is hidden, otherwise 0. Example: `20000103,1|20000104,0|`. */
  static readonly $_DRESS_HIDE_EFF = '1033';
  static readonly $_ZHAOMU_10 = '1034';
  static readonly $_TOWER_DAILY_INFO = '1036';
  /** Ids of the heroes for whom the player has opened the upgrades beyond ten stars, separated by commas. */
  static readonly $_HERO_SANTA_OPEN = '1037';
  static readonly $_ACTIVITY_RANK_TITLE = '1038';
  static readonly $_ACTIVITY_RANK_TITLE_PLAY = '1039';
  /** Weekday (0 is Sunday) on which the red dot of the team contest was last cleared. */
  static readonly $_TOP_TEAM_RED = '1040';
  static readonly $_QUANMING_CROSS_NEW = '1041';
  static readonly $_QUANMING_CROSS_PLAY = '1042';
  // Highest thresholds of recharge, checkpoint and level at which the player has been asked to rate the game.
  static readonly $_HW_APPRAISE_CHARGE = '1043';
  static readonly $_HW_APPRAISE_CHECKPOINT = '1044';
  static readonly $_HW_APPRAISE_LEV = '1045';
  static readonly $_FKGWC_RED = '1046';
  /**
   * The settings by key. This is a plain object, because it lists integer keys in ascending order. The text for the
   * server has the same order.
   */
  $_data: Record<string, string> = Object.create(null);
  /** Keys of changes that have not been sent yet. */
  private readonly unsent = new Set<string>();
  /** Keys of the changes that were sent recently: see `LOSS_WINDOW`. */
  private lastSent: readonly string[] = [];
  /** Time of the last request, in milliseconds since the start of the client. */
  private lastSentAt = 0;
  /** Keys of changes that were sent again after a reconnection. They are not sent a third time. */
  private readonly sentTwice = new Set<string>();

  get $_isChange(): boolean {
    return this.unsent.size > 0;
  }

  /**
   * Changes a setting. If `soon` is false, the change is not sent until a later change is sent or `f_sendSaveCMD` is
   * called.
   */
  put(key: string | number, value: string | number, soon = true): void {
    if (this.$_data[key] === String(value)) return;
    this.$_data[key] = String(value);
    this.unsent.add(String(key));
    this.sentTwice.delete(String(key));
    if (soon) Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1);
  }

  /** Returns "-1" if there is no value. */
  f_getValue(key: string | number): string {
    return this.$_data[key] ?? '-1';
  }

  /** Sends all settings. If the connection is down, waits until the role has entered the game again. */
  f_sendSaveCMD(): void {
    if (!this.$_isChange) return;
    if (!Manager_T.$_socket.f_isConnected) {
      Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1, null, true);
      return;
    }
    const isRecent = getTimer() - this.lastSentAt < LOSS_WINDOW;
    this.lastSent = [...(isRecent ? this.lastSent : []), ...this.unsent];
    this.lastSentAt = getTimer();
    this.unsent.clear();
    const entries = Object.entries(this.$_data).map(([key, value]) => `${key},${value};`);
    controls.$_config.f_configSys(entries.join(''));
    Manager_T.$_render.f_remove(this.f_sendSaveCMD, this);
  }

  /** Called at logout. The settings of one role must not reach the next one. */
  f_clear(): void {
    this.$_data = Object.create(null);
    this.unsent.clear();
    this.lastSent = [];
    this.sentTwice.clear();
    Manager_T.$_render.f_remove(this.f_sendSaveCMD, this);
  }

  /**
   * Reads the text that the server keeps. Settings that it does not contain are kept, and so are changes that have not
   * been sent yet.
   */
  f_parseCMD(content: string): void {
    this.resendLost(content);
    for (const entry of content.split(';')) {
      const comma = entry.indexOf(',');
      const key = entry.slice(0, comma);
      if (comma > 0 && !this.unsent.has(key)) this.$_data[key] = entry.slice(comma + 1);
    }
  }
  /** Resends changes that did not reach the server because the connection was lost shortly after they were sent. */
  private resendLost(content: string): void {
    const entries = content.split(';');
    const isLost = (key: string) => !entries.includes(`${key},${this.$_data[key]}`) && !this.sentTwice.has(key);
    const lost = this.lastSent.filter(isLost);
    this.lastSent = [];
    if (!lost.length || getTimer() - this.lastSentAt > LOSS_WINDOW) return;
    for (const key of lost) {
      this.unsent.add(key);
      this.sentTwice.add(key);
    }
    Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1);
  }
}
