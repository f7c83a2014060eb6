import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActIconEvent, DailyActivityId } from '../../home/icons/IconConst';
import { type GRPData, GRPSendData, type GuildRedPacketExtraData } from '../redpackets/records';
import { GuildConst, GuildEvent } from './GuildConst';

type Sent = Map<number, Map<number, GRPSendData>>;

/** Red packets of the guild. */
export abstract class GuildPackets extends BaseModel_T {
  /** Number of red packets that the guild has received today, by type and value. */
  declare $_rPSendData: Sent;
  /** Red packets of the guild by id, and those that the player was granted and can give. */
  declare $_rPRecordData: Map<number, GRPData>;
  declare $_rPExtraData: readonly GuildRedPacketExtraData[];
  /** True if the player's own red packet has been announced and its animation has not played yet. */
  declare $_haveSendRedP: boolean;
  /** Type and value of this red packet. */
  declare $_tempType: number;
  declare $_tempValue: number;

  protected forgetPackets(): void {
    this.$_rPSendData = new Map();
    this.$_rPRecordData = new Map();
    this.$_rPExtraData = [];
    this.$_haveSendRedP = false;
    this.$_tempType = 0;
    this.$_tempValue = 0;
  }

  f_postRPInfo(sent: Sent, packets: Map<number, GRPData>): void {
    this.$_rPSendData = sent;
    this.$_rPRecordData = packets;
    // The list may contain new packets and replaces all known ones.
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_ADD);
  }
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
  /** A member has taken a share of a red packet. */
  f_postRPGetUpDate(): void {
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
  }
  /** The player has bought a red packet. The packet itself arrives in a message to all members. */
  f_postRPBuy(_price: number): void {
    this.raiseChange(GuildEvent.$_GUILD_REDPACKET_GET);
  }
  /** The player has taken a share of a red packet. */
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
  /** Updates the icon on the home screen, which is visible while there are red packets to open. */
  f_postMainIcon(): void {
    models.f_getActIcon().raise(ActIconEvent.$_SINGLE_UPDATE, DailyActivityId.$_GUILD_RED_PACKET);
  }
  /** Plays the animation of the player's own red packet after he has closed the list of rewards. */
  f_disRedPacketEff(): void {
    if (!this.$_haveSendRedP) return;
    this.$_haveSendRedP = false;
    this.raise(GuildEvent.$_GUILD_REDPACKET_EFF, this.$_tempType, this.$_tempValue);
  }

  private get waiting(): GRPData[] {
    return [...this.$_rPRecordData.values()].filter((one) => !one.f_isGet && !one.f_isOutTime && !one.f_isAllGet);
  }
  private get granted(): GuildRedPacketExtraData[] {
    const now = serverSeconds();
    return this.$_rPExtraData.filter(({ ts }) => ts > now);
  }
  /** Time at which the last waiting red packet expires, in server seconds. */
  get f_redPacketEnd(): number {
    return Math.max(0, ...this.waiting.map(({ $_ts }) => $_ts), ...this.granted.map(({ ts }) => ts));
  }
  get f_redPackectRobRed(): boolean {
    return this.waiting.length > 0;
  }
  get f_redPacketSendRed(): boolean {
    return this.granted.length > 0;
  }
  get f_redPackectRed(): boolean {
    return this.f_redPackectRobRed || this.f_redPacketSendRed;
  }
}

function canPlayRain(): boolean {
  const { $_view } = Manager_T;
  const scene = models.f_getScene();
  const isOutside = scene.f_isShowMain || scene.f_isShowYewai || scene.f_isShowGuild;
  const isBusy = $_view.f_topViewID || [...$_view.$_openningViews.keys()].some((view) => $_view.f_getViewModal(view));
  return (isOutside && !isBusy) || $_view.f_isOpenning(ViewId.GUILD_HY);
}
function playRain(): void {
  const Rain = parts.get('RedPacketRainEff');
  const shower = new Rain();
  shower.f_initIcon(['jthb_off2_png', 'yueka_zuanshi_png'], [50, 69], [70, 59], [7, 3]);
  shower.f_initBaseInfo(10);
  shower.f_begin();
}
