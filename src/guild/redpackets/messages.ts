import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, rows, some } from '../../framework/layout';
import { GRPData, GRPRecordData, GRPSendData, GuildRedPacketExtraData } from './records';

const model = () => models.f_getGuild();
/**
 * Copies the type and value of a red packet to the record of each share that has been taken. Returns a list with the
 * red packet, or an empty list if the table of red packets has no row for it.
 */
const complete = (packet: GRPData) => {
  packet.f_setRecords(packet.$_record);
  return packet.cvo ? [packet] : [];
};

/** All red packets of the guild that have not expired, and how many of each type the guild has received today. */
export class GuildRedPacketInfoCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_INFO, {
  answer: { $_sent: list(rows(GRPSendData)), $_packets: list(rows(GRPData)) },
}) {
  protected override f_onAnswer({ $_sent, $_packets }: Answer<this>): void {
    const sent = new Map<number, Map<number, GRPSendData>>();
    for (const count of $_sent) {
      const { type, value } = count;
      sent.set(type, (sent.get(type) ?? new Map()).set(value, count));
    }
    model().f_postRPInfo(sent, new Map($_packets.flatMap(complete).map((packet) => [packet.$_redPId, packet])));
  }
}
/** A new red packet. No share of it has been taken yet. */
export class GuildRedPacketAddCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_ADD, {
  answer: { $_packet: some(GRPData, '$_rId', '$_name', '$_redPId', '$_type', '$_val', '$_ts') },
}) {
  protected override f_onAnswer({ $_packet }: Answer<this>): void {
    for (const packet of complete($_packet)) model().f_postRPAdd(packet);
  }
}
/** All shares of a red packet that have been taken. */
export class GuildRedPacketUpdateCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_UPDATE, {
  answer: { $_redPId: i32, $_record: list(rows(GRPRecordData)) },
}) {
  protected override f_onAnswer({ $_redPId, $_record }: Answer<this>): void {
    model().$_rPRecordData.get($_redPId)?.f_setRecords($_record);
    model().f_postRPGetUpDate();
  }
}

/** Buys a red packet for diamonds. `$_val` is its price. */
export class GuildRedPacketBuyCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_BUY, {
  once: true,
  usesErrorTable: true,
  ask: { $_val: i32 },
  answer: { $_bought: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ $_bought }: Answer<this>): void {
    model().f_postRPBuy($_bought);
  }
}
/** Takes a share of a red packet. */
export class GuildRedPacketGetCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_GET, {
  once: true,
  usesErrorTable: true,
  ask: { $_id: i32 },
  answer: { $_grabbed: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ $_grabbed }: Answer<this>): void {
    model().f_postRPGet($_grabbed);
  }
}

/** Red packets that the player was granted and can give. */
export class GuildRedPacketExtraCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_EXTRA, {
  answer: { $_extra: list(rows(GuildRedPacketExtraData)) },
}) {
  protected override f_onAnswer({ $_extra }: Answer<this>): void {
    model().f_postRPExtra($_extra);
  }
}
/** Gives a red packet that the player was granted. All members receive it with `GuildRedPacketAddCMD`. */
export class GuildRedPacketSendCMD extends message(Protocol.$_CMD_GUILD_RED_PACKET_SEND, {
  once: true,
  ask: { $_id: i32 },
  answer: { $_given: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ $_given }: Answer<this>): void {
    model().f_postRPExtra(model().$_rPExtraData.filter(({ id }) => id !== $_given));
  }
}
