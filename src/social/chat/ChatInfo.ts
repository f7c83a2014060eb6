import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { GameUtil } from '../../core/role/GameUtil';
import { word } from '../../framework/LangManager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { Player } from '../../login/portrait/player';
import { ChatChannelType } from './ChatConst';
import { cleanName, cleanText, faceNumber } from './messageText';

const DAY = 86400;
const twoDigits = (n: number) => `${n}`.padStart(2, '0');
/** Returns the name under which the device stores a field. */
const storedName = (field: string) => field.replace(/^f_/, '$_');

/** A chat message, or a row in the list of private conversations. */
export class ChatInfo {
  f_type = 0;
  /** Role id of the sender; 0 for the server. Only messages from the server contain markup. */
  f_fromID = 0;
  f_fromName = '';
  f_career = 0;
  f_vipLvl = 0;
  f_headID = 0;
  f_headID2 = 0;
  f_htmlText = '';
  /** Partner of a private conversation. */
  f_toID = 0;
  f_toName = '';
  f_toSex = 0;
  /** Only in the list of private conversations: the message before the last one. */
  f_content2 = '';
  /** Id of the guild in a recruiting message; 0 for other messages. */
  f_zhaomuId = 0;
  /** Only in notices: name of the player whom the text mentions last. The items in the text belong to him. */
  f_propRoleName = '';
  receiveTime = serverSeconds();

  constructor(values: Partial<ChatInfo> = {}) {
    Object.assign(this, values);
    this.f_fromName = cleanName(this.f_fromName);
    this.f_toName = cleanName(this.f_toName);
    if (this.f_fromID) this.f_htmlText = cleanText(this.f_htmlText);
  }
  /** Creates a message from the data that the device has stored. Ignores fields with a wrong type. */
  static restore(stored: unknown): ChatInfo {
    const fields = Object(stored) as Record<string, unknown>;
    const valid = Object.entries(new ChatInfo()).flatMap(([name, defaultValue]) => {
      const value = fields[storedName(name)];
      return typeof value === typeof defaultValue ? [[name, value]] : [];
    });
    return new ChatInfo({ receiveTime: 0, ...Object.fromEntries(valid) });
  }
  toJSON(): object {
    return Object.fromEntries(
      Object.entries(this).flatMap(([name, value]) => (value ? [[storedName(name), value]] : [])),
    );
  }

  // Texts that the views show, as markup

  get f_content(): string {
    if (this.f_fromID) return HtmlUtil_T.f_escape(this.f_htmlText);
    // Only these notices have a space between the time and the text.
    const isSpaced = this.f_type === ChatChannelType.$_WORLD || this.f_type === ChatChannelType.$_SERVER;
    return isSpaced ? ` ${this.f_htmlText}` : this.f_htmlText;
  }
  get f_nicktxt(): string {
    const isPrivate = this.f_type === ChatChannelType.$_FRIENDS;
    return this.getHumanStr(this.f_fromName, isPrivate ? GameColor.$_ORANGE : undefined);
  }
  /** Name and server of the sender, for the channel between all servers. */
  get f_fromNameAndServ(): string {
    return this.getHumanStr(GameUtil.f_crossNameByRid(this.f_fromName, this.f_fromID));
  }
  getHumanStr(name: string, color?: number): string {
    const escaped = HtmlUtil_T.f_escape(name);
    return color === undefined ? escaped : HtmlUtil_T.f_addColorTag(escaped, color);
  }
  /** Picture in front of a message from the server. */
  get tip(): string {
    return this.f_type === ChatChannelType.$_CORPS ? 'main_chatGuild_png' : 'main_chatSys_png';
  }
  /** Time of day for today's messages, and the number of days ago for older ones. */
  get f_timeStr(): string {
    const { receiveTime } = this;
    if (!receiveTime) return '';
    const day = receiveTime - serverClock().f_getDaySecondsByTime(receiveTime);
    // Round, because a day has 23 or 25 hours when daylight saving time begins or ends.
    const days = Math.round((serverClock().f_getZeroSec() - day) / DAY);
    if (days === 1) return word('chatIV10');
    if (days) return word('chatIV9', days);
    const time = new Date(receiveTime * 1000);
    return `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
  }

  /** Number of the emoji that replaces the text; undefined if there is none. */
  get face(): string | undefined {
    return faceNumber(this.f_htmlText);
  }
  get sender(): Player {
    const { f_fromID: id, f_fromName: name, f_career: sex, f_headID: icon, f_headID2: frame } = this;
    return { id, name, sex, icon, frame };
  }
}
