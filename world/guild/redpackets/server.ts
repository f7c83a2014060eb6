/*
 * Runs the guild red packets: players buy, give and grab them, and the guild and its simulated
 * members hand out others. New ones pass through `giveRedPacket`, which stores them in the guild,
 * counts them and tells the members; `give` adds the reward for a player who is the giver. The
 * guild holds the packets and the counts of the day, while a role holds the free ones that it can
 * still give. The paid offers are registered when the module loads, and `redPacketServer` connects
 * requests, payments and the minute timer to a server.
 */
import { GuildLabel } from '../../../src/guild/core/tables';
import {
  GuildRedPacketBuyCMD,
  GuildRedPacketExtraCMD,
  GuildRedPacketGetCMD,
  GuildRedPacketInfoCMD,
  GuildRedPacketSendCMD,
} from '../../../src/guild/redpackets/messages';
import { GRPSendData, GuildRedPacketExtraData } from '../../../src/guild/redpackets/records';
import { PacketType } from '../../../src/guild/redpackets/tables';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { ConfigeRenameCMD } from '../../../src/login/settings/messages';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayers } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { onPayment, PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow, spend } from '../../core/values';
import { registerGuildIcon } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, onMemberEnter, realMembers } from '../core/guilds';
import { labelOf } from '../core/tables';
import { pointsOf, sharedProgressOf } from '../programme/sharedProgress';
import { giveRedPacket, grab, grabForSimulatedMembers, packetData, packetsOf } from './packets';
import { offers, packetOf, packets } from './tables';

/** A red packet that the player was granted and can give. */
interface Extra {
  id: number;
  /**
   * Matches `$_needVal` of an `EXTRA` row, so it is 30 or 98.
   */
  value: number;
  /** Time at which it expires, in server seconds. */
  end: number;
}
declare module '../../server/World' {
  interface Role {
    /** `extra` are the red packets that the player can give, and `last` is the id of the newest one. */
    redPackets: { last: number; extra: Extra[] };
  }
}

const { PAID, GOLD, LEVEL, TARGET, EXTRA } = PacketType;
const MINUTES_PER_DAY = 24 * 60;
/** Seconds after which a granted red packet expires if the player has not given it. */
const EXTRA_VALID_SECONDS = 3 * 24 * 3600;
/** Probability that a simulated member gives a red packet on a day. */
const DAILY_CHANCE = 0.08;

/**
 * Tells whether the guild has reached today's limit. Prices of one type share the limit setting
 * but are counted separately, so red packets for 50 do not use up those for 100.
 */
const isUsedUp = (server: GameServer, guild: Guild, type: number, value: number): boolean => {
  const limit = Number(labelOf(packetOf(type, value)?.$_constId ?? 0));
  return (packetsOf(server, guild).sent[`${type}_${value}`] ?? 0) >= limit;
};
/** Gives a red packet and rewards the giver. */
function give(server: GameServer, role: Role, guild: Guild, type: number, value: number): void {
  giveRedPacket(server, guild, role, type, value);
  const reward = packetOf(type, value)?.$_reward;
  if (reward) rewardAndShow(server, role, reward);
}
/**
 * Finds the price through `$_chargeId`: offer 2 costs 30. An unknown offer gives 0, which matches
 * no row, so no red packet would come of it.
 */
const priceOf = (offerId: number) => packets.rows.find((row) => row.$_chargeId === offerId)?.$_needVal ?? 0;
registerOffers(
  PayKind.GUILD_RED_PACKET,
  offers.rows,
  (server, role, { id }) => {
    const guild = guildOf(server, role);
    if (guild) give(server, role, guild, PAID, priceOf(id));
  },
  {
    // The limit is checked here and not again on delivery.
    refuses: (server, role, { id }) => {
      const guild = guildOf(server, role);
      return !guild || isUsedUp(server, guild, PAID, priceOf(id));
    },
  },
);

/**
 * Drops expired entries on reading, so read the list through this function. It replaces the array
 * but keeps the entry objects, which lets callers compare them by identity.
 */
const extraOf = (server: GameServer, role: Role) => {
  role.redPackets.extra = role.redPackets.extra.filter(({ end }) => end > server.seconds);
  return role.redPackets.extra;
};
function sendExtra(server: GameServer, role: Role): void {
  const $_extra = extraOf(server, role).map(
    ({ id, value, end }) => new GuildRedPacketExtraData({ id, $_type: EXTRA, val: value, ts: end }),
  );
  server.push(GuildRedPacketExtraCMD, { $_extra }, role);
}
function grant(server: GameServer, role: Role, value: number): void {
  const { redPackets } = role;
  // Ids come from a counter and not from the length of the list, so an id is not used again after
  // its red packet is gone.
  redPackets.extra.push({ id: ++redPackets.last, value, end: server.seconds + EXTRA_VALID_SECONDS });
  // Without a guild the red packet is only stored; `onMemberEnter` sends the list once the player
  // joins one.
  if (role.values.$_guildId) sendExtra(server, role);
}

registerGuildIcon(DailyActivityId.$_GUILD_RED_PACKET, () => ({ status: DailyActivityCVO.$_STATE_IN, left: 0 }));

export const redPacketServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, onGrowTo } = server;
  rolePart('redPackets', () => ({ last: 0, extra: [] }));
  onMemberEnter(server, (role) => sendExtra(server, role));

  const infoOf = (role: Role) => {
    const guild = guildOf(server, role);
    const { all, sent } = guild ? packetsOf(server, guild) : { all: [], sent: {} };
    const $_sent = Object.entries(sent).map(([key, count]) => {
      // A key such as "2_100" becomes type 2 and value 100. This must fit the key that
      // `giveRedPacket` writes.
      const [type, value] = key.split('_').map(Number);
      return new GRPSendData({ type, value, count });
    });
    return { $_sent, $_packets: all.map((packet) => packetData(server, packet)) };
  };
  answer(GuildRedPacketInfoCMD, infoOf);
  const sendInfo = (role: Role) => push(GuildRedPacketInfoCMD, infoOf(role), role);
  // Red packets and their shares show current names, so after a rename the real members of the
  // guild get the whole list again.
  server.afterRequest(ConfigeRenameCMD, (role) => {
    const guild = guildOf(server, role);
    if (guild) for (const member of realMembers(server, guild)) sendInfo(member);
  });
  answer(GuildRedPacketBuyCMD, (role, { $_val }) => {
    const result = (refusal: number) => ({ $_bought: $_val, $_result: refusal });
    const guild = guildOf(server, role);
    if (!guild) return result(Refusal.IMPOSSIBLE);
    // The value comes from the client and is also the price, so it must be one of the table's: 50,
    // 100 or 300.
    if (!packetOf(GOLD, $_val)) return result(Refusal.WRONG);
    if (role.values.f_level < Number(labelOf(GuildLabel.RED_PACKET_LEVEL))) return result(Refusal.LEVEL);
    if (isUsedUp(server, guild, GOLD, $_val)) return result(Refusal.ATTEMPTS);
    // This check comes last because it takes the diamonds; no refusal may follow it.
    if (!spend(server, role, `gold,${$_val}`)) return result(Refusal.DIAMONDS);
    give(server, role, guild, GOLD, $_val);
    return result(0);
  });
  answer(GuildRedPacketGetCMD, (role, { $_id }) => {
    const guild = guildOf(server, role);
    return { $_grabbed: $_id, $_result: guild ? grab(server, guild, role, $_id) : Refusal.IMPOSSIBLE };
  });
  answer(GuildRedPacketSendCMD, (role, { $_id }) => {
    const guild = guildOf(server, role);
    const extra = extraOf(server, role).find(({ id }) => id === $_id);
    // Expired entries are already gone from the list, so an expired id and one that was given
    // before get the same answer.
    if (!guild || !extra) return { $_given: $_id, $_result: guild ? Refusal.EXPIRED : Refusal.IMPOSSIBLE };
    // Removed before it is given, so a repeated request cannot give it twice.
    role.redPackets.extra = role.redPackets.extra.filter((one) => one !== extra);
    give(server, role, guild, EXTRA, extra.value);
    return { $_given: $_id, $_result: 0 };
  });

  /** A large purchase grants the player a red packet for his guild. */
  onPayment(server, (role, { kind, money }) => {
    // The table has only the values 30 and 98: a purchase of 68 grants 30, one of 328 grants 98,
    // one of 6 nothing. Buying a guild red packet does not grant another one.
    if (money >= 30 && kind !== PayKind.GUILD_RED_PACKET) grant(server, role, money >= 98 ? 98 : 30);
  });

  const simulatedMembers = (guild: Guild) => {
    // An entry in `moved` takes precedence over the guild that the simulated player has by
    // default.
    const { moved = {} } = server.world;
    return simulatedPlayers(guild.server, 1).filter(({ id, guildId }) => (moved[id] ?? guildId) === guild.id);
  };
  /** Gives the members red packets for each new guild level and for the weekly targets. */
  const giveGuildPackets = (guild: Guild) => {
    const state = packetsOf(server, guild);
    // Catches up level by level. Levels without a row give nothing: from 4 to 7, the guild gets
    // red packets for 5 and 7.
    while (state.level < guild.level) giveRedPacket(server, guild, { name: guild.name }, LEVEL, ++state.level);
    const target = packets.rows.find((row) => row.$_needType === TARGET);
    const progress = sharedProgressOf(server, guild);
    // The week is recorded only once the points suffice, so until then each minute tries again,
    // and afterwards the guild gets no second one that week.
    if (!target || state.week === progress.week || pointsOf(progress) < target.$_needVal) return;
    state.week = progress.week;
    giveRedPacket(server, guild, { name: guild.name }, TARGET, target.$_needVal);
  };
  eachMinute((serverId, minute) => {
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId || !realMembers(server, guild).length) continue;
      giveGuildPackets(guild);
      const members = simulatedMembers(guild);
      grabForSimulatedMembers(server, guild, members, minute);
      const day = Math.floor(minute / MINUTES_PER_DAY);
      for (const member of members) {
        const { id } = member;
        // The random numbers depend on member and day, not on the minute, so they stay the same
        // all day. A generous member gives at one minute: 0.5 for 'at' means minute 720, which is
        // noon of that day.
        if (
          pseudoRandom(id, day, 'generous') > DAILY_CHANCE ||
          Math.floor(pseudoRandom(id, day, 'at') * MINUTES_PER_DAY) !== minute % MINUTES_PER_DAY
        )
          continue;
        const value = pseudoRandom(id, day, 'rich') < 0.7 ? 50 : 100;
        // Calls `giveRedPacket` directly, since a simulated member neither pays nor gets a reward.
        if (!isUsedUp(server, guild, GOLD, value)) giveRedPacket(server, guild, member, GOLD, value);
      }
    }
  });

  /** Test roles find a red packet of another member and have one to give. */
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    if (!packetsOf(server, guild).all.length) {
      const members = simulatedMembers(guild);
      giveRedPacket(server, guild, members[0], GOLD, 100);
      // Here `minute` only varies the random numbers. Each of the twelve rounds has a chance of
      // about 30% that a share is taken, so the red packet looks partly grabbed.
      for (let minute = 0; minute < 12; minute++) grabForSimulatedMembers(server, guild, members, minute);
    }
    if (server.openDayOf(role) > 1 && !role.redPackets.extra.length) grant(server, role, 30);
  });
};

adminCommands.push({
  type: '社交',
  cmd: 'packet',
  desc: '公会成员发红包',
  example: 'packet 100',
  run(server, role, value = 100) {
    const guild = guildOf(server, role);
    // An unknown value returns the accepted ones as a hint. The command costs nothing and ignores
    // the daily limit, but its red packets count towards it.
    if (!guild || !packetOf(GOLD, value)) return '50 100 300';
    giveRedPacket(server, guild, { name: guild.name }, GOLD, value);
    return guild.name;
  },
});
