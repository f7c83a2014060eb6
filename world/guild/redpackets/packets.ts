import { LinkType } from '../../../src/core/links/LinkType';
import { GuildConst } from '../../../src/guild/core/GuildConst';
import { GuildRedPacketAddCMD, GuildRedPacketUpdateCMD } from '../../../src/guild/redpackets/messages';
import { GRPData, GRPRecordData } from '../../../src/guild/redpackets/records';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, pushToGuild, realMembers } from '../core/guilds';
import { packetOf } from './tables';

interface Share {
  id: number;
  name: string;
  amount: number;
  time: number;
}
interface Packet {
  id: number;
  type: number;
  value: number;
  /** Role id of the giver; undefined if the guild has given it. */
  from?: number;
  name: string;
  /** Time at which it expires, in server seconds. */
  end: number;
  /** Amounts of the shares that are left. */
  left: number[];
  /** Shares that members have taken. */
  shares: Share[];
}
declare module '../core/guilds' {
  interface Guild {
    packets?: {
      /** Id of the newest red packet. */
      last: number;
      all: Packet[];
      day: number;
      /** Number of red packets that the guild has received on `day`, by type and value: "2_100". */
      sent: Record<string, number>;
      /** Highest guild level for which a red packet was given. */
      level: number;
      /** Number of the latest week in which the guild was given a red packet for its weekly targets. */
      week: number;
    };
  }
}

const VALID_SECONDS = 24 * 3600;
const given = defineNotice({
  id: 2871,
  at: NoticeAt.GUILD,
  text: `{0}发了{1}钻石的红包，快来抢！ <u><a href='event:panel|${LinkType.$_GUILD_HUOYUE_PANEL}|${GuildConst.$_TAB_HUOYUE_REDPACKET}|1'>抢红包</a></u>`,
});

export function packetsOf(server: GameServer, guild: Guild) {
  const day = server.dayOf();
  guild.packets ??= { last: 0, all: [], day, sent: {}, level: guild.level, week: 0 };
  const { packets } = guild;
  // While the server delivers an order from an earlier day, `day` is that day. This must not reset today's counts.
  if (packets.day < day) Object.assign(packets, { day, sent: {} });
  packets.all = packets.all.filter(({ end }) => end > server.seconds);
  return packets;
}
/**
 * Returns the current name of a player; `name` is his earlier one. Clients identify players by their names, because the
 * messages cannot contain ids with more than 32 bits.
 */
const nameOf = (server: GameServer, id: number | undefined, name: string) => server.realRole(id)?.name ?? name;
/** Red packet as the client receives it. */
export const packetData = (server: GameServer, { id, type, value, from, name, end, shares }: Packet) =>
  new GRPData({
    $_rId: 0,
    $_name: nameOf(server, from, name),
    $_redPId: id,
    $_type: type,
    $_val: value,
    $_ts: end,
    $_record: sharesOf(server, shares),
  });
const sharesOf = (server: GameServer, shares: readonly Share[]) =>
  shares.map(
    ({ id, name, amount: $_reward, time: $_ts }) =>
      new GRPRecordData({ $_getRId: 0, $_getName: nameOf(server, id, name), $_reward, $_ts }),
  );

/** Divides an amount into random shares of at least 1. */
export function divide(total: number, count: number, random: () => number): number[] {
  const shares: number[] = [];
  let left = total;
  for (let others = count - 1; others > 0; others--) {
    const share = 1 + Math.floor(random() * (2 * (left / (others + 1)) - 1));
    shares.push(Math.min(share, left - others));
    left -= shares[shares.length - 1];
  }
  return [...shares, left];
}

/** Gives a red packet to the guild and tells the members who are online. */
export function giveRedPacket(
  server: GameServer,
  guild: Guild,
  { id: from, name }: { id?: number; name: string },
  type: number,
  value: number,
): void {
  const row = packetOf(type, value);
  if (!row) return;
  const packets = packetsOf(server, guild);
  // A red packet that was ordered yesterday does not count towards today's limit.
  if (packets.day === server.dayOf()) {
    const key = `${type}_${value}`;
    packets.sent[key] = (packets.sent[key] ?? 0) + 1;
  }
  const left = divide(row.$_total, row.$_count, server.random);
  const packet = { id: ++packets.last, type, value, from, name, end: server.seconds + VALID_SECONDS, left, shares: [] };
  packets.all.push(packet);
  pushToGuild(server, guild, GuildRedPacketAddCMD, { $_packet: packetData(server, packet) });
  notice(server, given, [name, row.$_total], { ofGuild: guild.id });
}

/** Takes a share for a player, once per red packet. Returns 0 or the reason for a refusal. */
export function grab(server: GameServer, guild: Guild, role: Role, id: number): number {
  const packet = packetsOf(server, guild).all.find((one) => one.id === id);
  if (!packet) return Refusal.EXPIRED;
  if (packet.shares.some((one) => one.id === role.id)) return Refusal.CLAIMED;
  const amount = take(server, guild, packet, role);
  if (!amount) return Refusal.GRABBED;
  rewardAndShow(server, role, `${packetOf(packet.type, packet.value)?.$_rewardType},${amount}`);
  return 0;
}
function take(server: GameServer, guild: Guild, packet: Packet, { id, name }: { id: number; name: string }): number {
  const amount = packet.left.pop();
  if (!amount) return 0;
  packet.shares.push({ id, name, amount, time: server.seconds });
  pushToGuild(server, guild, GuildRedPacketUpdateCMD, {
    $_redPId: packet.id,
    $_record: sharesOf(server, packet.shares),
  });
  return amount;
}
/** Lets simulated members take shares, but keeps one share for each real member who has not taken any. */
export function grabForSimulatedMembers(
  server: GameServer,
  guild: Guild,
  simulated: readonly { id: number; name: string }[],
  minute: number,
): void {
  for (const packet of packetsOf(server, guild).all) {
    const waiting = realMembers(server, guild).filter(({ id }) => !packet.shares.some((one) => one.id === id));
    if (packet.left.length <= waiting.length || pseudoRandom(guild.id, packet.id, minute) > 0.3) continue;
    const others = simulated.filter(({ id }) => !packet.shares.some((one) => one.id === id));
    const taker = pick(others, pseudoRandom(guild.id, packet.id, minute, 'who'));
    if (taker) take(server, guild, packet, taker);
  }
}
