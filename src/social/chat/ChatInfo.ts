import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { GameUtil } from '../../core/role/GameUtil';
import { word } from '../../framework/LangManager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { Player } from '../../login/portrait/player';
import { ChatChannelType } from './ChatConst';
import { faceIn, tamed, tamedName } from './lines';

const DAY = 86400;
const twoDigits = (n: number) => `${n}`.padStart(2, '0');
/** The name under which the device keeps a field. */
const kept = (field: string) => field.replace(/^f_/, '$_');

/** A line of the chat, or of the list of those with whom the player talks. */
export class ChatInfo {
  f_type = 0;
  /** Who says it; 0 for the server, whose words are markup. Anybody else's are text. */
  f_fromID = 0;
  f_fromName = '';
  f_career = 0;
  f_vipLvl = 0;
  f_headID = 0;
  f_headID2 = 0;
  f_htmlText = '';
  /** The partner of a private talk. */
  f_toID = 0;
  f_toName = '';
  f_toSex = 0;
  /** In the list of partners, the line before. */
  f_content2 = '';
  /** The guild that looks for members. */
  f_zhaomuId = 0;
  /** Whom a notice names last: its items are his. */
  f_propRoleName = '';
  receiveTime = serverSeconds();

  constructor(values: Partial<ChatInfo> = {}) {
    Object.assign(this, values);
    this.f_fromName = tamedName(this.f_fromName);
    this.f_toName = tamedName(this.f_toName);
    if (this.f_fromID) this.f_htmlText = tamed(this.f_htmlText);
  }
  /** From the device's storage; what does not fit there is left out. */
  static restore(stored: unknown): ChatInfo {
    const fields = Object(stored) as Record<string, unknown>;
    const same = Object.entries(new ChatInfo()).flatMap(([name, none]) => {
      const value = fields[kept(name)];
      return typeof value === typeof none ? [[name, value]] : [];
    });
    return new ChatInfo({ receiveTime: 0, ...Object.fromEntries(same) });
  }
  toJSON(): object {
    return Object.fromEntries(Object.entries(this).flatMap(([name, value]) => (value ? [[kept(name), value]] : [])));
  }

  // What shows, as markup

  get f_content(): string {
    return this.f_fromID ? HtmlUtil_T.f_escape(this.f_htmlText) : this.f_htmlText;
  }
  get f_nicktxt(): string {
    const isPrivate = this.f_type === ChatChannelType.$_FRIENDS;
    return this.getHumanStr(this.f_fromName, isPrivate ? GameColor.$_ORANGE : undefined);
  }
  /** With the server, where people of several meet. */
  get f_fromNameAndServ(): string {
    return this.getHumanStr(GameUtil.f_crossNameByRid(this.f_fromName, this.f_fromID));
  }
  getHumanStr(name: string, color?: number): string {
    const shown = HtmlUtil_T.f_escape(name);
    return color === undefined ? shown : HtmlUtil_T.f_addColorTag(shown, color);
  }
  /** The mark on a line of the server. */
  get tip(): string {
    return this.f_type === ChatChannelType.$_CORPS ? 'main_chatGuild_png' : 'main_chatSys_png';
  }
  /** The time of a line of today, else how long ago it was. */
  get f_timeStr(): string {
    const { receiveTime } = this;
    if (!receiveTime) return '';
    const day = receiveTime - serverClock().f_getDaySecondsByTime(receiveTime);
    // Days of a summer time are an hour shorter or longer.
    const days = Math.round((serverClock().f_getZeroSec() - day) / DAY);
    if (days === 1) return word('chatIV10');
    if (days) return word('chatIV9', days);
    const time = new Date(receiveTime * 1000);
    return `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
  }

  /** The number of the face that shows in place of the text. */
  get face(): string | undefined {
    return faceIn(this.f_htmlText);
  }
  get sender(): Player {
    const { f_fromID: id, f_fromName: name, f_career: sex, f_headID: icon, f_headID2: frame } = this;
    return { id, name, sex, icon, frame };
  }
}
