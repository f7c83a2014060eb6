import { getTimer } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { controls } from '../registry/controls';

const SEND_DELAY = 300;
/** Milliseconds within which a line that is dead already is noticed, and restored. */
const UNSURE = 15_000;

/**
 * Settings and markers that follow the role from device to device: the game server keeps them as one text of
 * "key,value;" entries. A change is sent with all the others 300 ms later.
 */
export class SaveDataUtil {
  // Volumes from 0 to 1, the effects switch (1 on) and the play speed of battles.
  static readonly $_VOICE_VALUE = '1001';
  static readonly $_VOICE_EFFECT = '1002';
  static readonly $_EFFECT_ON = '1003';
  static readonly $_FIGHT_SPEED = '1004';
  /** Server-open day of the last visit to the bounty board's help view. */
  static readonly $_REWARD_HELP_RED = '1005';
  // Last visits to pack views (dates as YYYY-MM-DD, here and below) and marks of things seen once.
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
  /** "-1", then a comma and the id of each main-line guide shown. */
  static readonly $_MAIN_LINE = '1021';
  static readonly $_ZHAOMU_EFF = '1022';
  static readonly $_ACTIVITY_EFF = '1023';
  /** A date, a comma and the fund tips shown on it. */
  static readonly $_FUND_DAILY_INFO = '1024';
  static readonly $_QUICK_FIGHT_TIPS_COUNT = '1025';
  // Server seconds of last visits (and of the last play marks).
  static readonly $_XFLB_CHANGE = '1026';
  static readonly $_ACTIVITY_TITLE = '1027';
  static readonly $_ACTIVITY_TITLE_PLAY = '1028';
  static readonly $_XJHL_NEW_SIGN = '1029';
  static readonly $_ZHEKOU_SHANGDIAN = '1030';
  static readonly $_ACTIVITY_TITLE2 = '1031';
  static readonly $_ACTIVITY_TITLE2_PLAY = '1032';
  /** "hero base id,0 or 1|" for each hero: whether its costume effect is hidden. */
  static readonly $_DRESS_HIDE_EFF = '1033';
  static readonly $_ZHAOMU_10 = '1034';
  static readonly $_TOWER_DAILY_INFO = '1036';
  static readonly $_HERO_SANTA_OPEN = '1037';
  static readonly $_ACTIVITY_RANK_TITLE = '1038';
  static readonly $_ACTIVITY_RANK_TITLE_PLAY = '1039';
  /** Weekday (0 is Sunday) on which the red mark of the three-player contest was last cleared. */
  static readonly $_TOP_TEAM_RED = '1040';
  static readonly $_QUANMING_CROSS_NEW = '1041';
  static readonly $_QUANMING_CROSS_PLAY = '1042';
  // The role's recharge, checkpoint and level when the rating prompt was last answered.
  static readonly $_HW_APPRAISE_CHARGE = '1043';
  static readonly $_HW_APPRAISE_CHECKPOINT = '1044';
  static readonly $_HW_APPRAISE_LEV = '1045';
  static readonly $_FKGWC_RED = '1046';
  /** Good heroes whom the player has seen among those he can choose, by their ids. */
  static readonly $_HEROES_SEEN = '1048';

  /** A plain object lists whole-number keys in ascending order, which is the order of the settings text. */
  $_data: Record<string, string> = Object.create(null);
  /** What the server has yet to be told. */
  private readonly changed = new Set<string>();
  /** What it was told last, and when. */
  private told: readonly string[] = [];
  private toldAt = 0;
  /** What has been told again. A server that still keeps it otherwise has its reasons. */
  private readonly insisted = new Set<string>();

  get $_isChange(): boolean {
    return this.changed.size > 0;
  }

  /** `soon` false leaves the sending to `f_sendSaveCMD` or to a later change. */
  put(key: string | number, value: string | number, soon = true): void {
    if (this.$_data[key] === String(value)) return;
    this.$_data[key] = String(value);
    this.changed.add(String(key));
    this.insisted.delete(String(key));
    if (soon) Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1);
  }

  /** "-1" when nothing is held. */
  f_getValue(key: string | number): string {
    return this.$_data[key] ?? '-1';
  }

  /** While the line is lost it waits for the role's return. */
  f_sendSaveCMD(): void {
    if (!this.$_isChange) return;
    if (!Manager_T.$_socket.f_isEntered) {
      Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1, null, true);
      return;
    }
    const isRecent = getTimer() - this.toldAt < UNSURE;
    this.told = [...(isRecent ? this.told : []), ...this.changed];
    this.toldAt = getTimer();
    this.changed.clear();
    const entries = Object.entries(this.$_data).map(([key, value]) => `${key},${value};`);
    controls.$_config.f_configSys(entries.join(''));
    Manager_T.$_render.f_remove(this.f_sendSaveCMD, this);
  }

  /** The role has logged out: nothing of it may reach the next one. */
  f_clear(): void {
    this.$_data = Object.create(null);
    this.changed.clear();
    this.told = [];
    this.insisted.clear();
    Manager_T.$_render.f_remove(this.f_sendSaveCMD, this);
  }

  /** Takes the text that the server keeps. Entries that it does not name stay, and changes that it does not know yet. */
  f_parseCMD(content: string): void {
    this.tellLost(content);
    for (const entry of content.split(';')) {
      const comma = entry.indexOf(',');
      const key = entry.slice(0, comma);
      if (comma > 0 && !this.changed.has(key)) this.$_data[key] = entry.slice(comma + 1);
    }
  }
  /** Changes that were sent just before the line broke, and never came there, are sent again. */
  private tellLost(content: string): void {
    const entries = content.split(';');
    const isLost = (key: string) => !entries.includes(`${key},${this.$_data[key]}`) && !this.insisted.has(key);
    const lost = this.told.filter(isLost);
    this.told = [];
    if (!lost.length || getTimer() - this.toldAt > UNSURE) return;
    for (const key of lost) {
      this.changed.add(key);
      this.insisted.add(key);
    }
    Manager_T.$_render.f_add(this.f_sendSaveCMD, this, SEND_DELAY, 1);
  }
}
