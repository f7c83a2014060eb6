import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActIconEvent, DailyActivityId } from '../../home/icons/IconConst';
import { type GRPData, GRPSendData, type GuildRedPacketExtraData } from '../redpackets/records';
import { GuildConst, GuildEvent } from './GuildConst';

/**
 * Number of red packets by type (`PacketType`), then by value. Depending on the type, the value is a price, a guild
 * level, or a number of points from weekly targets.
 */
type PacketCounts = Map<number, Map<number, GRPSendData>>;

/** Red packets of the guild: envelopes with money that several members share. */
export abstract class GuildRedPackets extends BaseModel_T {
  /** Number of red packets that the guild has received today. */
  declare $_rPSendData: PacketCounts;
  /** Red packets of the guild, by id. */
  declare $_rPRecordData: Map<number, GRPData>;
  /** Red packets that the player has received as a reward and can give to the guild. */
  declare $_rPExtraData: readonly GuildRedPacketExtraData[];
  /** True if the player has given a red packet and its animation has not played yet. */
  declare $_haveSendRedP: boolean;
  /** Type of the red packet whose animation has not played yet. */
  declare $_tempType: number;
  /** Value of the red packet whose animation has not played yet: see `PacketCounts`. */
  declare $_tempValue: number;

  /** Value of `f_redPackectRed` at the last call of `checkExpiry`. */
  declare private wasRed: boolean;

  protected resetRedPackets(): void {
    this.$_rPSendData = new Map();
    this.$_rPRecordData = new Map();
    this.$_rPExtraData = [];
    this.$_haveSendRedP = false;
    this.$_tempType = 0;
    this.$_tempValue = 0;
    this.wasRed = false;
    Manager_T.$_render.f_add(this.checkExpiry, this, 1000);
  }
  /** Switches the red dots off when the last red packet expires. The server sends nothing then. */
  private checkExpiry(): void {
    const isRed = this.f_redPackectRed;
    if (this.wasRed && !isRed) this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
    this.wasRed = isRed;
  }

  f_postRPInfo(counts: PacketCounts, packets: Map<number, GRPData>): void {
    this.$_rPSendData = counts;
    this.$_rPRecordData = packets;
    // Raise the event for new red packets, because the list may contain some.
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_ADD);
  }
  /** Called when the guild has received a red packet. */
  f_postRPAdd(packet: GRPData): void {
    const { $_redPId, $_type, $_val, $_rId, $_name } = packet;
    this.$_rPRecordData.set($_redPId, packet);
    const ofType = this.$_rPSendData.get($_type) ?? new Map<number, GRPSendData>();
    const count = (ofType.get($_val)?.count ?? 0) + 1;
    this.$_rPSendData.set($_type, ofType.set($_val, new GRPSendData({ type: $_type, value: $_val, count })));
    if (canPlayRain()) playRain();
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_ADD, packet);
    const role = models.$_role;
    if ($_rId !== role?.id && $_name !== role?.f_showNickName) return;
    this.$_haveSendRedP = true;
    this.$_tempType = $_type;
    this.$_tempValue = $_val;
  }
  /** Called when a member has taken a share of a red packet. */
  f_postRPGetUpDate(): void {
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
  }
  /** Called when the player has bought a red packet. The packet itself arrives in a message to all members. */
  f_postRPBuy(_price: number): void {
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
  }
  /** Called when the player has taken a share of a red packet. */
  f_postRPGet(id: number): void {
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
    this.raise(GuildEvent.$_GUILD_REDPACKET_SELF_GET, id);
  }
  f_postRPExtra(extra: readonly GuildRedPacketExtraData[]): void {
    this.$_rPExtraData = extra;
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_EXTRA);
  }
  private raiseChange(event: string, ...args: unknown[]): void {
    this.raise(event, ...args);
    this.f_invalidate(GuildConst.$_RED_HY);
    this.f_postMainIcon();
  }
  /** Updates the icon on the home screen, which is visible while the player can open or give a red packet. */
  f_postMainIcon(): void {
    models.f_getActIcon().raise(ActIconEvent.$_SINGLE_UPDATE, DailyActivityId.$_GUILD_RED_PACKET);
  }
  /** Plays the animation of the player's own red packet. Called when the window of gained items has closed. */
  f_disRedPacketEff(): void {
    if (!this.$_haveSendRedP) return;
    this.$_haveSendRedP = false;
    this.raise(GuildEvent.$_GUILD_REDPACKET_EFF, this.$_tempType, this.$_tempValue);
  }

  /** True if the player can open a red packet. */
  get f_redPackectRobRed(): boolean {
    return [...this.$_rPRecordData.values()].some((one) => !one.f_isGet && !one.f_isOutTime && !one.f_isAllGet);
  }
  /** True if the player can give a red packet. */
  get f_redPacketSendRed(): boolean {
    return this.$_rPExtraData.some(({ ts }) => ts > serverSeconds());
  }
  get f_redPackectRed(): boolean {
    return this.f_redPackectRobRed || this.f_redPacketSendRed;
  }
}

/** True if no window covers the scene, or if `GuildHyPanel` is open, which contains the page of the red packets. */
function canPlayRain(): boolean {
  const { $_view } = Manager_T;
  const scene = models.f_getScene();
  const isOutside = scene.f_isShowMain || scene.f_isShowYewai || scene.f_isShowGuild;
  const isBusy = $_view.f_topViewID || [...$_view.$_openningViews.keys()].some((view) => $_view.f_getViewModal(view));
  return (isOutside && !isBusy) || $_view.f_isOpenning(ViewId.GUILD_HY);
}
/** Lets red packets and diamonds fall across the screen. */
function playRain(): void {
  const Rain = parts.get('RedPacketRainEff');
  const rain = new Rain();
  rain.f_initIcon(['jthb_off2_png', 'yueka_zuanshi_png'], [50, 69], [70, 59], [7, 3]);
  rain.f_initBaseInfo(10);
  rain.f_begin();
}
