/*
 * Draws the entries of the red packet list and of the list of taken shares. A packet entry tells
 * its three kinds of data apart by class and draws each in its own way. The end of the countdown
 * is the only state that this drawing leaves for the timer, which refreshes the remaining time
 * once a second. Choosing an entry raises an event on the guild model with the packet attached.
 */
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { timeLeft } from '../../../core/role/timeLeft';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScrollerItem4 } from '../../../framework/ui/scroll/ScrollerItem4';
import { GuildEvent } from '../../core/GuildConst';
import { GRPData, type GRPRecordData, GuildRedPacketExtraData } from '../records';
import { Jthb2Skin, JthbItemSkin } from '../skins';
import { GuildRedPacketCvo } from '../tables';

const model = () => models.f_getGuild();

/** A red packet that is for sale, that the player was granted, or that the guild has received. */
export type Packet = GuildRedPacketCvo | GuildRedPacketExtraData | GRPData;

/** Number of red packets of this type and value that the guild can still receive today. */
export function remainingToday({ $_needType, $_needVal, f_getLimit }: GuildRedPacketCvo): number {
  // A missing entry counts as 0, so the full limit remains. With a limit of 5 and a count of 2 the
  // result is 3. It falls below 0 if the count exceeds the limit, so users clamp it or test for
  // `<= 0`.
  return f_getLimit - (model().$_rPSendData.get($_needType)?.get($_needVal)?.count ?? 0);
}

export class GuildRedPacketItem extends skinned(ScrollerItem4<Packet>, JthbItemSkin) {
  /** Time at which the red packet expires, in server seconds; 0 if no countdown is shown. */
  private end = 0;

  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_REDPACKET_GET, GuildEvent.$_GUILD_REDPACKET_ADD], this.draw);
    this.every(1000, this.drawTime);
  }
  override f_onItemSelected(): void {
    if (this.$_data && this.$_data === this.f_selectData)
      model().raise(GuildEvent.$_GUILD_REDPACKET_SELECT, this.$_data);
  }

  override f_drawData(): void {
    this.draw();
  }
  private draw(): void {
    const packet = this.$_data;
    if (!packet) return;
    // Each kind of packet sets only some of these parts, so they are cleared first; otherwise a
    // countdown or label of the packet drawn before would remain.
    this.end = 0;
    this.$_leftCount.text = '';
    this.$_yiqiangwan.visible = false;
    if (packet instanceof GuildRedPacketCvo) {
      this.$_back.source = packet.f_closed;
      this.$_desc.text = packet.$_desc;
      this.$_leftCount.text = word('guildIV173', Math.max(0, remainingToday(packet)));
    } else if (packet instanceof GuildRedPacketExtraData) this.drawExtra(packet);
    else this.drawPacket(packet);
    this.drawTime();
  }
  private drawExtra({ $_type, val, ts }: GuildRedPacketExtraData): void {
    // This object exists only for its `cvo` lookup. Without a matching row, picture and text stay
    // empty.
    const row = new GRPData({ $_type, $_val: val }).cvo;
    this.$_back.source = row?.f_closed ?? '';
    this.$_desc.text = row?.$_desc ?? '';
    this.end = ts;
  }
  private drawPacket(packet: GRPData): void {
    if (packet.$_redPId === GRPData.NONE) {
      this.$_back.source = 'jthb_off3_png';
      this.$_desc.text = word('guildIV172');
      return;
    }
    const { cvo, f_isGet } = packet;
    this.$_back.source = (f_isGet ? cvo?.f_open : cvo?.f_closed) ?? '';
    this.$_desc.text = word('guildIV182', packet.$_name);
    this.$_yiqiangwan.visible = packet.f_isAllGet;
    // Once the player has taken his share, `end` stays 0, which hides the countdown.
    if (!f_isGet) this.end = packet.$_ts;
  }
  private drawTime(): void {
    const isRunning = this.end > serverSeconds();
    this.$_timeBack.visible = isRunning;
    // A granted red packet that has run out shows 00:00, while the other kinds show no time.
    const isExtra = this.$_data instanceof GuildRedPacketExtraData;
    if (isRunning) this.$_leftTime.text = word('guildIV174', timeLeft(this.end));
    else this.$_leftTime.text = isExtra ? word('guildIV174', '00:00') : '';
  }
}

/** A share that a player has taken. */
export class GuildRedPacketRecordItem extends skinned(ScrollerItem2<GRPRecordData>, Jthb2Skin) {
  override f_drawData(record: GRPRecordData): void {
    this.$_name.text = record.$_getName;
    this.$_icon.source = record.f_gain?.f_iconSource ?? '';
    this.$_count.text = `${record.$_reward}`;
    this.$_bestImg.visible = record.$_isBest;
    this.$_selfImg.visible = record.$_getName === models.$_role?.f_showNickName;
  }
}
