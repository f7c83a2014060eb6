import type { Answer } from '../../../src/core/net/message';
import { PaimaiFenhongCMD, PaimaiInfoCMD } from '../../../src/guild/auction/messages';
import { PaimaiConst } from '../../../src/guild/auction/PaimaiConst';
import { PaimaiInfo } from '../../../src/guild/auction/records';
import { ChatNoticeCMD } from '../../../src/social/chat/messages';
import { MailConst } from '../../../src/social/mail/MailConst';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayers } from '../../content/simulatedPlayers';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, noticeMessage } from '../../core/notices';
import { hasRoomFor, rewardAndShow, setValues } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, realMembers } from '../core/guilds';
import { itemPrices, rowIdFor, type Ware } from './tables';

/*
 * The auction house of each server: items that guilds have won are offered to their members first, then to the whole
 * server. To auction items, a feature passes them together with the members who have won them and share the proceeds:
 *
 *   auctions.offer(server, guild, [[40000001, 2]], fighters);
 */

const { $_TYPE_GUILD, $_TYPE_SERVER } = PaimaiConst;
interface Bidder {
  id: number;
  name: string;
}
/** An item in an auction. */
interface Lot {
  id: number;
  /** Id of the row with its prices. */
  row: number;
  /** The auction that offers the item: `$_TYPE_GUILD` or `$_TYPE_SERVER`. */
  type: number;
  /** Id of the guild that has won the item. */
  guild: number;
  /** Items that were won together have the same number. */
  batch: number;
  /** In server seconds. */
  end: number;
  /** Highest bidder. He has already paid. */
  bidder?: Bidder;
  /** His bid, or the fixed price that he has paid; 0 without a bidder. */
  price: number;
  isSold: boolean;
  /** Role ids of the members who share the proceeds. */
  winners: number[];
}
/** A sold item. */
interface Sale {
  row: number;
  price: number;
  buyer: Bidder;
  guild: string;
}
declare module '../../server/World' {
  interface World {
    /** Auction house of each server, by server id. `last` is the id of the newest lot. */
    auctions?: Record<number, { lots: Lot[]; sales: Sale[]; last: number }>;
  }
  interface Role {
    auction: {
      /** Ids of the items that the player watches. */
      watched: number[];
      bought: { row: number; price: number }[];
    };
  }
}

/** Duration of an auction in seconds. */
export const AUCTION_SECONDS = 45 * 60;
const MAX_RECORDS = 50;
/** Simulated players do not bid in the last seconds of an auction. */
const LAST_SECONDS = 180;
/** Chance per minute that a simulated player considers bidding on an item. */
const BID_CHANCE = 0.12;

const outbid = defineNotice({
  id: 2861,
  at: NoticeAt.PASSING,
  text: '有人对{0}出价更高，{1}钻石已退还给你',
});
const won = defineNotice({
  id: 2862,
  at: NoticeAt.PASSING,
  text: '竞拍成功！你以{0}钻石拍得{1}，请到邮件领取',
});

export const rowOf = (lot: { row: number }) => itemPrices.rows[lot.row - 1];
function itemOf(lot: { row: number }) {
  const [{ good, count }] = gainsOf(rowOf(lot).$_item);
  return { item: good?.id ?? 0, count };
}
const costOf = (text: string) => gainsOf(text)[0].count;
/** Returns the starting price, the minimum difference between two bids, and the fixed price. */
export function pricesOf(lot: Lot): { least: number; step: number; most: number } {
  const row = rowOf(lot);
  return lot.type === $_TYPE_GUILD
    ? { least: costOf(row.$_minCost), step: costOf(row.$_addOffset), most: costOf(row.$_maxCost) }
    : { least: costOf(row.$_minCost2), step: costOf(row.$_addOffset2), most: costOf(row.$_maxCost2) };
}
const nextPrice = (lot: Lot) => (lot.bidder ? lot.price + pricesOf(lot).step : pricesOf(lot).least);

export function houseOf(server: GameServer, serverId: number) {
  server.world.auctions ??= {};
  server.world.auctions[serverId] ??= { lots: [], sales: [], last: 0 };
  return server.world.auctions[serverId];
}

// Messages to the client

const infoOf = (lot: Lot) =>
  new PaimaiInfo({
    $_sId: lot.id,
    $_cvoId: lot.row,
    $_endTime: lot.end,
    $_isSaleEd: lot.isSold,
    $_fromId: lot.bidder?.id ?? 0,
    $_fromName: lot.bidder?.name ?? '',
    $_fromPrice: lot.price,
  });
/** True if the item is in an auction of this type in which the player can bid. */
const isFor = (lot: Lot, role: Role, type: number) =>
  lot.type === type && (type === $_TYPE_SERVER || lot.guild === role.values.$_guildId);
/** Sends the player all items of one auction. */
export function sendAuction(server: GameServer, role: Role, type: number): void {
  const lots = houseOf(server, role.server).lots.filter((lot) => isFor(lot, role, type));
  server.push(PaimaiInfoCMD, { $_type: type, $_change: 0, $_infos: lots.map(infoOf) }, role);
  if (type === $_TYPE_GUILD) server.push(PaimaiFenhongCMD, shareOf(role, lots), role);
}
function shareOf(role: Role, lots: readonly Lot[]): Answer<PaimaiFenhongCMD> {
  const wonByPlayer = lots.find(({ winners }) => winners.includes(role.id));
  return { $_isFenHong: !!wonByPlayer, $_fenHongRoleCnt: wonByPlayer?.winners.length ?? 0 };
}
function sendChange(server: GameServer, serverId: number, lot: Lot): void {
  const message = { $_type: lot.type, $_change: 1, $_infos: [infoOf(lot)] };
  for (const role of server.world.roles) {
    if (role.server === serverId && isFor(lot, role, lot.type)) server.push(PaimaiInfoCMD, message, role);
  }
}
function sendAll(server: GameServer, serverId: number): void {
  for (const role of server.world.roles) {
    if (role.server === serverId) for (const type of [$_TYPE_GUILD, $_TYPE_SERVER]) sendAuction(server, role, type);
  }
}

// Selling

function offer(
  server: GameServer,
  guild: Guild,
  wares: readonly Ware[],
  winners: readonly number[],
  type: number = $_TYPE_GUILD,
): void {
  const house = houseOf(server, guild.server);
  // The server settles auctions once a minute, so let them end at a full minute.
  const end = 60 * Math.floor((server.seconds + AUCTION_SECONDS) / 60);
  const batch = house.last + 1;
  for (const ware of wares) {
    const row = rowIdFor(ware);
    if (!row)
      throw new Error(
        `No auction price for item ${ware.join(' × ')}. Add it to \`wares\` in world/guild/auction/tables.ts.`,
      );
    const lot = { id: ++house.last, row, type, guild: guild.id, batch, end, price: 0, isSold: false };
    house.lots.push({ ...lot, winners: [...winners] });
  }
  for (const role of realMembers(server, guild)) sendAuction(server, role, $_TYPE_GUILD);
}
export const auctions = { offer };

/**
 * Sells an item to its highest bidder, who has already paid. He gets the item by mail if `isAtOnce` is false or his bag
 * has no room for it.
 */
function deliver(server: GameServer, serverId: number, lot: Lot, isAtOnce: boolean): void {
  const { bidder, price, row } = lot;
  if (!bidder) return;
  lot.isSold = true;
  const house = houseOf(server, serverId);
  const role = server.realRole(bidder.id);
  const guild = server.world.guilds?.[role?.values.$_guildId || lot.guild]?.name ?? '';
  house.sales = [{ row, price, buyer: bidder, guild }, ...house.sales].slice(0, MAX_RECORDS);
  if (!role) return;
  role.auction.bought = [{ row, price }, ...role.auction.bought].slice(0, MAX_RECORDS);
  countDeed(server, role, 'spend', price);
  const { $_item } = rowOf(lot);
  if (isAtOnce && hasRoomFor(role, $_item)) rewardAndShow(server, role, $_item);
  else {
    sendMail(server, role.id, { title: '拍卖成交', text: `你以${price}钻石拍得了宝物，请收好。`, gains: $_item });
    server.sendOrQueue(ChatNoticeCMD, noticeMessage(won, [price, itemOf(lot)]), role.id);
  }
}

/**
 * Ends the auction of all items whose time is up. Items with a bid are sold. Items without a bid move from the guild's
 * auction to the server's, or are removed if they have already been there.
 */
export function settle(server: GameServer, serverId: number, now = server.seconds): void {
  const house = houseOf(server, serverId);
  const over = house.lots.filter(({ end }) => end <= now);
  if (!over.length) return;
  for (const lot of over) if (!lot.isSold) deliver(server, serverId, lot, false);
  house.lots = house.lots.filter((lot) => lot.end > now || (!lot.isSold && lot.type === $_TYPE_GUILD));
  for (const [, sold] of byBatch(over.filter(({ isSold }) => isSold))) payShares(server, sold);
  for (const lot of house.lots)
    if (lot.end <= now) Object.assign(lot, { type: $_TYPE_SERVER, end: lot.end + AUCTION_SECONDS });
  sendAll(server, serverId);
  // The new end may also be in the past, so check again.
  settle(server, serverId, now);
}
function byBatch(sold: readonly Lot[]): Map<number, Lot[]> {
  const groups = new Map<number, Lot[]>();
  for (const lot of sold) {
    groups.set(lot.batch, [...(groups.get(lot.batch) ?? []), lot]);
  }
  return groups;
}
/** Divides the proceeds of items that were won together among the winners. */
function payShares(server: GameServer, sold: readonly Lot[]): void {
  const [{ winners }] = sold;
  const share = sold.reduce((sum, { price }) => sum + Math.floor(price / winners.length), 0);
  if (!share) return;
  for (const id of winners) {
    const text = `公会赢得的宝物已成交${sold.length}件，由${winners.length}位参与者平分，这是你的分红。`;
    const template = MailConst.$_MAIL_ID_PAIMAI_FENHONG;
    sendMail(server, id, { title: '拍卖分红', text, gains: `gold,${share}`, template });
  }
}

/** Fills an empty list of sales with items that simulated players have bought. */
export function addSales(server: GameServer, serverId: number): void {
  const house = houseOf(server, serverId);
  if (house.sales.length) return;
  house.sales = itemPrices.rows.slice(0, 6).map((row, i) => {
    const { id, name, guildName } = simulatedPlayers(serverId, 1)[7 * i + 3];
    return {
      row: row.id,
      price: costOf(row.$_minCost) + 3 * costOf(row.$_addOffset),
      buyer: { id, name },
      guild: guildName,
    };
  });
}

// Bidding

interface Bid {
  type: number;
  id: number;
  price: number;
  /** True to buy at the fixed price, false to bid. */
  isFixedPrice: boolean;
}
/** Places a bid. Returns 0, or the reason for a refusal, in which case nothing is paid. */
export function bid(server: GameServer, role: Role, { type, id, price, isFixedPrice }: Bid): number {
  settle(server, role.server);
  const lot = houseOf(server, role.server).lots.find((one) => one.id === id);
  if (!lot || lot.type !== type) return Refusal.OVER;
  if (!isFor(lot, role, type)) return Refusal.NO_RIGHT;
  const refusal = refusalFor(lot, price, isFixedPrice);
  if (refusal) {
    // The client's list may be outdated, so send it again.
    sendAuction(server, role, type);
    return refusal;
  }
  const previousBidder = lot.bidder;
  const due = price - (previousBidder?.id === role.id ? lot.price : 0);
  if (role.values.f_gold < due) return Refusal.DIAMONDS;
  setValues(server, role, { f_gold: role.values.f_gold - due });
  if (previousBidder && previousBidder.id !== role.id) refund(server, lot);
  Object.assign(lot, { bidder: { id: role.id, name: role.name }, price });
  if (isFixedPrice) deliver(server, role.server, lot, true);
  sendChange(server, role.server, lot);
  return 0;
}
/** Returns the reason why a bid is refused, or 0. */
function refusalFor(lot: Lot, price: number, isFixedPrice: boolean): number {
  const { most } = pricesOf(lot);
  if (lot.isSold) return Refusal.SOLD;
  if (isFixedPrice) return price === most ? 0 : Refusal.WRONG;
  if (!Number.isInteger(price) || price >= most) return Refusal.WRONG;
  return price < nextPrice(lot) ? Refusal.OUTBID : 0;
}
function refund(server: GameServer, { bidder, price, row }: Lot): void {
  const role = bidder && server.realRole(bidder.id);
  if (!role) return;
  setValues(server, role, { f_gold: role.values.f_gold + price });
  server.sendOrQueue(ChatNoticeCMD, noticeMessage(outbid, [itemOf({ row }), price]), role.id);
}

/** Lets simulated players bid, up to a random limit for each item. */
export function bidForSimulatedPlayers(server: GameServer, serverId: number, minute: number): void {
  const now = 60 * minute;
  for (const lot of houseOf(server, serverId).lots) {
    if (lot.isSold || lot.end - now < LAST_SECONDS || pseudoRandom(lot.id, lot.type, minute) >= BID_CHANCE) continue;
    const next = nextPrice(lot);
    if (next >= pricesOf(lot).most * (0.2 + 0.7 * pseudoRandom(lot.id, lot.type, serverId, 'worth'))) continue;
    const bidder = simulatedBidder(server, serverId, lot, minute);
    if (!bidder || bidder.id === lot.bidder?.id) continue;
    refund(server, lot);
    Object.assign(lot, { bidder, price: next });
    sendChange(server, serverId, lot);
  }
}
function simulatedBidder(server: GameServer, serverId: number, lot: Lot, minute: number): Bidder | undefined {
  const first = Math.floor(pseudoRandom(lot.id, minute, 'who') * SIMULATED_PLAYERS);
  const { moved = {} } = server.world;
  for (let i = 0; i < SIMULATED_PLAYERS; i++) {
    const { id, name, guildId } = simulatedPlayers(serverId, 1)[(first + i) % SIMULATED_PLAYERS];
    if (lot.type === $_TYPE_SERVER || (moved[id] ?? guildId) === lot.guild) return { id, name };
  }
  return undefined;
}
