import { GuildRedPacketAddCMD, GuildRedPacketUpdateCMD } from '../../../src/guild/redpackets/messages';
import { GRPData, GRPRecordData } from '../../../src/guild/redpackets/records';
import { pseudoRandom } from '../../content/pseudoRandom';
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
  end: number;
  /** Amounts of the remaining shares. */
  left: number[];
  shares: Share[];
}
declare module '../core/guilds' {
  interface Guild {
    packets?: {
      last: number;
      all: Packet[];
      day: number;
      /** Number of red packets today, by type and value: "2_100". */
      sent: Record<string, number>;
      /** Guild level and week of the targets for which a red packet was last given. */
      level: number;
      week: number;
    };
  }
}

const VALID_SECONDS = 24 * 3600;
const thrown = defineNotice({
  id: 2871,
  at: NoticeAt.GUILD,
  text: "{0}发了{1}钻石的红包，快来抢！ <u><a href='event:panel|68|5|1'>抢红包</a></u>",
});

export function packetsOf(server: GameServer, guild: Guild) {
  const day = server.dayOf();
  guild.packets ??= { last: 0, all: [], day, sent: {}, level: guild.level, week: 0 };
  const { packets } = guild;
  if (packets.day !== day) Object.assign(packets, { day, sent: {} });
  packets.all = packets.all.filter(({ end }) => end > server.seconds);
  return packets;
}
/** The message cannot contain ids with more than 32 bits, so clients identify players by their present names. */
const nameOf = (server: GameServer, id: number | undefined, name: string) =>
  server.world.roles.find((role) => role.id === id)?.name ?? name;
export const seen = (server: GameServer, { id, type, value, from, name, end, shares }: Packet) =>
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
export function divide(total: number, count: number, luck: () => number): number[] {
  const parts: number[] = [];
  let left = total;
  for (let others = count - 1; others > 0; others--) {
    const part = 1 + Math.floor(luck() * (2 * (left / (others + 1)) - 1));
    parts.push(Math.min(part, left - others));
    left -= parts[parts.length - 1];
  }
  return [...parts, left];
}

/** Gives a red packet to the guild. Members who are online see the animation. */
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
  const key = `${type}_${value}`;
  packets.sent[key] = (packets.sent[key] ?? 0) + 1;
  const left = divide(row.$_total, row.$_count, server.random);
  const packet = { id: ++packets.last, type, value, from, name, end: server.seconds + VALID_SECONDS, left, shares: [] };
  packets.all.push(packet);
  pushToGuild(server, guild, GuildRedPacketAddCMD, { $_packet: seen(server, packet) });
  notice(server, thrown, [name, row.$_total], { ofGuild: guild.id });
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
/** Lets simulated members take shares, but keeps one for each real member. */
export function grabForSimulatedMembers(
  server: GameServer,
  guild: Guild,
  people: readonly { id: number; name: string }[],
  minute: number,
): void {
  for (const packet of packetsOf(server, guild).all) {
    const waiting = realMembers(server, guild).filter(({ id }) => !packet.shares.some((one) => one.id === id));
    if (packet.left.length <= waiting.length || pseudoRandom(guild.id, packet.id, minute) > 0.3) continue;
    const free = people.filter(({ id }) => !packet.shares.some((one) => one.id === id));
    const one = free[Math.floor(pseudoRandom(guild.id, packet.id, minute, 'who') * free.length)];
    if (one) take(server, guild, packet, one);
  }
}
