import {
  PaimaiGuanzhuCMD,
  PaimaiGuanzhuListCMD,
  PaimaiJingpaiCMD,
  PaimaiOpenCMD,
  PaimaiRecordCMD,
} from '../../../src/guild/auction/messages';
import { PaimaiConst } from '../../../src/guild/auction/PaimaiConst';
import { PaimaiRecordInfo } from '../../../src/guild/auction/records';
import { guildId } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import type { Feature } from '../../server/GameServer';
import { treasureReceivers, treasuresOf } from '../boss/treasures';
import { guildAt, guildOf, membersOf, onMemberEnter } from '../core/guilds';
import { addSales, auctions, bid, bidForSimulatedPlayers, houseOf, sendAuction, settle } from './house';
import { neededFor } from './tables';

const { $_TYPE_GUILD, $_TYPE_SERVER } = PaimaiConst;

// Offer the treasures of a guild boss in the auction. Each treasure is offered only if enough guild members have fought
// the boss. `neededFor` returns the minimum for each treasure.
treasureReceivers.push((server, guild, treasures, fighters) => {
  const needed = neededFor(guild.level);
  const won = treasures.filter((_, i) => fighters.length >= (needed[i] ?? Number.POSITIVE_INFINITY));
  auctions.offer(server, guild, won, fighters);
});

export const auctionServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachMinute, onGrowTo } = server;
  rolePart('auction', () => ({ watched: [], bought: [] }));
  onMemberEnter(server, (role) => sendAuction(server, role, $_TYPE_GUILD));

  onEnter((role) => {
    settle(server, role.server);
    sendAuction(server, role, $_TYPE_SERVER);
    const { lots } = houseOf(server, role.server);
    role.auction.watched = role.auction.watched.filter((id) => lots.some((lot) => lot.id === id));
    push(PaimaiGuanzhuListCMD, { $_ids: role.auction.watched }, role);
  });
  eachMinute((serverId, minute) => {
    bidForSimulatedPlayers(server, serverId, minute);
    settle(server, serverId);
  });

  answer(PaimaiOpenCMD, (role, { type }) => {
    settle(server, role.server);
    if (type) sendAuction(server, role, type - 1);
  });
  answer(PaimaiJingpaiCMD, (role, { $_type, $_isOne, sId, $_price }) => {
    return { $_result: bid(server, role, { type: $_type, id: sId, price: $_price, isFixedPrice: $_isOne === 1 }) };
  });
  answer(PaimaiGuanzhuCMD, (role, { sId, $_isGuanzhu }) => {
    const others = role.auction.watched.filter((id) => id !== sId);
    const isThere = houseOf(server, role.server).lots.some(({ id }) => id === sId);
    role.auction.watched = $_isGuanzhu && isThere ? [...others, sId] : others;
    if (!isThere) {
      // The player's list is outdated, so send it again.
      for (const type of [$_TYPE_GUILD, $_TYPE_SERVER]) sendAuction(server, role, type);
      if ($_isGuanzhu) return Refusal.OVER;
    }
    return { $_id: sId, $_state: role.auction.watched.includes(sId) ? 1 : 0 };
  });
  answer(PaimaiRecordCMD, (role) => ({
    $_mine: role.auction.bought.map(({ row, price }) => new PaimaiRecordInfo({ $_cvoId: row, $_price: price })),
    $_others: houseOf(server, role.server)
      .sales.filter(({ buyer }) => buyer.id !== role.id)
      .map(
        ({ row, price, buyer, guild }) =>
          new PaimaiRecordInfo({
            $_cvoId: row,
            $_price: price,
            $_fromId: buyer.id,
            $_fromName: buyer.name,
            $_guildName: guild,
          }),
      ),
  }));

  // The guilds of test roles have just defeated their boss.
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    const { lots } = houseOf(server, role.server);
    if (!guild || lots.some((lot) => lot.type === $_TYPE_GUILD && lot.guild === guild.id)) return;
    const members = membersOf(server, role, guild).map(({ id }) => id);
    auctions.offer(server, guild, treasuresOf(4), members);
    // Add items of another guild to the server's auction.
    const other = guildAt(server, guildId(role.server, 7), server.openDayOf(role));
    if (other) auctions.offer(server, other, treasuresOf(8).slice(2), [], $_TYPE_SERVER);
    const minute = Math.floor(server.seconds / 60);
    for (let ago = 10; ago > 0; ago--) bidForSimulatedPlayers(server, role.server, minute - ago);
    addSales(server, role.server);
  });
};

adminCommands.push({
  type: '社交',
  cmd: 'auction',
  desc: '公会赢得宝物，进入拍卖',
  example: 'auction',
  run(server, role) {
    const guild = guildOf(server, role);
    if (!guild) return '没有公会';
    const members = membersOf(server, role, guild).map(({ id }) => id);
    auctions.offer(server, guild, treasuresOf(guild.level), members);
    return guild.name;
  },
});
