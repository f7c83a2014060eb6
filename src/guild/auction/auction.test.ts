/*
 * Drives the auction from both ends: `game.tap` works the player's own screens, while `askAs`
 * sends the server a request in the name of a role. Requests change the server's roles and lots at
 * once, but the client's model, toasts and open views are checked after `game.run()`. Time moves
 * in two ways: setting `world.ahead` jumps the clock, and `game.run(ms)` lets the time pass. Most
 * of the tests begin with `playWithAuction`, and their expected amounts follow from its 1000
 * diamonds for each player and the prices of `TICKETS`.
 */
import { expect, test } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { setValues } from '../../../world/core/values';
import { AUCTION_SECONDS, auctions, houseOf, pricesOf } from '../../../world/guild/auction/house';
import type { Ware } from '../../../world/guild/auction/tables';
import { enterGuild, type Guild, guildAt, guildOf } from '../../../world/guild/core/guilds';
import { itemsOf } from '../../../world/items/stores/things';
import type { Role } from '../../../world/server/World';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { GuildDepartCMD } from '../core/messages';
import { PaimaiGuanzhuCMD, PaimaiJingpaiCMD } from './messages';
import { PaimaiConst } from './PaimaiConst';
import type { PaimaiInfo } from './records';
import type { PaimaiPanel } from './views/PaimaiPanel';
import { PaimaiTip } from './views/PaimaiTip';

const { $_TYPE_GUILD, $_TYPE_SERVER } = PaimaiConst;
// Values of `$_isOne`: bid, or buy at the fixed price
const BID = 0;
/**
 * A purchase still carries a price: with this value 200 is refused below, while 300, the fixed
 * price, is accepted.
 */
const BUY = 1;
/**
 * Five tickets. In the guild's auction, they have a starting price of 100 diamonds and a fixed price of 300. Each bid
 * must be at least 20 diamonds higher than the last one.
 */
const TICKETS: Ware = [40_000_001, 5];
/**
 * A second ware, so that a filter can hide one item and keep the other. It is offered after the
 * tickets, so its buttons in the list have index 1.
 */
const STONES: Ware = [40_000_022, 20];
const model = () => models.f_getPaimai();
/**
 * The cast hides that the result is undefined while the list is empty, so the items must have
 * reached the client before this is used.
 */
const firstItem = (type: number = $_TYPE_GUILD) => [...model().f_getInfos(type).values()][0] as PaimaiInfo;
/**
 * Reads the role on the server, so the amount is right directly after `askAs`, without a
 * `game.run()`.
 */
const gold = (role: Role) => role.values.f_gold;
const firstLot = (game: Game) => houseOf(game.world, game.role.server).lots[0];

/** Starts the game with two real players, who have 1000 diamonds each. Their guild offers `wares` in its auction. */
async function playWithAuction(wares = [TICKETS]): Promise<{ game: Game; other: Role; guild: Guild }> {
  // The login waits for `game.enter()` below, so that the guild, the diamonds and the lots are in
  // place before the client enters. Month 4 is May, because months count from 0.
  const game = await play({ level: 40, login: false, date: new Date(2026, 4, 6, 15) });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  const other = game.world.newRole('伙伴', game.role.server, '伙伴');
  for (const { id } of [game.role, other]) enterGuild(game.world, guild, id);
  for (const role of [game.role, other]) setValues(game.world, role, { f_gold: 1000 });
  // The last list holds the ids of those who share the proceeds. With three of them, a price of
  // 300 gives 100 each, and 160 gives 53, rounded down.
  auctions.offer(game.world, guild, wares, [game.role.id, other.id, 1]);
  // Stop the functions that the server runs each minute, so that no simulated player bids.
  const endlessMinute = { get: () => Number.POSITIVE_INFINITY, set: () => {} };
  // The getter returns infinity whatever has been assigned. The empty setter is needed too:
  // modules run in strict mode, where assigning to a property that has only a getter throws an
  // error.
  Object.defineProperty(game.world.world, 'minute', endlessMinute);
  game.enter();
  game.run();
  return { game, other, guild };
}
/**
 * Returns the attachments in the order of the mails, such as `item,40000001,5` or `gold,53`.
 */
const auctionMails = ({ mail }: Role) =>
  mail.mails.filter(({ title }) => title.startsWith('拍卖')).map(({ gains }) => gains);
/**
 * Takes the type and id from the first lot at the time of the call, so it also works once the lot
 * has moved to the auction of the server. It fails if no lot is left.
 */
const bidAs = (game: Game, other: Role, $_price: number, $_isOne = BID) => {
  game.world.askAs(other, PaimaiJingpaiCMD, { $_type: firstLot(game).type, $_isOne, sId: firstLot(game).id, $_price });
  game.run();
};
/** Opens the bidding dialog of the first item. */
const openBidDialog = (game: Game) => {
  open(ViewId.PAIMAI_TIP, firstItem());
  game.run();
};

test('only the highest bidder pays, and no more than his last bid', async () => {
  const { game, other } = await playWithAuction();
  game.open(ViewId.PAIMAI);
  game.run();
  expect(model().$_buyRedGuild).toBe(true);
  expect(firstItem().f_most).toBe(300);
  expect(model().f_fenHongCount).toBe(0);
  // The same name is tapped twice: in the panel the button opens the dialog, and in the dialog it
  // places the bid.
  game.tap('$_bid');
  expect([isOpen(ViewId.PAIMAI_TIP), game.text('$_price')]).toEqual([true, '100']);
  game.tap('$_bid');
  expect(isOpen(ViewId.PAIMAI_TIP)).toBe(false);
  expect(gold(game.role)).toBe(900);
  expect(firstItem().f_isJoin).toBe(true);
  // The bid of 100 divided among three members, rounded down.
  expect(model().f_fenHongCount).toBe(33);

  bidAs(game, other, 120);
  expect(gold(game.role)).toBe(1000);
  expect(gold(other)).toBe(880);
  expect(firstItem().$_fromName).toBe('伙伴');
  expect(model().f_betterThanMe).toBe(true);
  expect(game.toasts().some((text) => text.includes('100钻石已退还给你'))).toBe(true);
  openBidDialog(game);
  expect(game.text('$_price')).toBe('140');
  game.tap('$_bid');
  openBidDialog(game);
  game.tap('$_bid');
  // The player got his first 100 back, then paid 140. Raising his own bid to 160 cost only the
  // difference of 20, so 1000 - 140 - 20 = 840 remain.
  expect(gold(game.role)).toBe(840);
  expect(gold(other)).toBe(1000);
  expect(firstItem().$_fromPrice).toBe(160);
  expect(model().f_betterThanMe).toBe(false);
});

test('the open bidding dialog updates when another player bids or buys the item', async () => {
  const { game, other } = await playWithAuction();
  openBidDialog(game);
  bidAs(game, other, 160);
  // The dialog was opened at the starting price of 100. The new bid of 160 plus the step of 20
  // moves it to 180 without reopening.
  expect(game.text('$_price')).toBe('180');
  game.tap('$_bid');
  expect(gold(game.role)).toBe(820);
  expect(gold(other)).toBe(1000);
  expect(isOpen(ViewId.PAIMAI_TIP)).toBe(false);

  openBidDialog(game);
  bidAs(game, other, 300, BUY);
  // The purchase has already returned the player's 180. This tap in the dialog that is still open
  // must show the hint and spend nothing.
  game.tap('$_bid');
  expect(game.toasts().at(-1)).toBe('已达到一口价，请直接以一口价购买');
  expect(gold(game.role)).toBe(1000);
  expect(gold(other)).toBe(700);
});

test('the server refuses bids that are too late, too low or repeated', async () => {
  const { game, other } = await playWithAuction();
  // Kept in constants because the lot is gone from the house once it has been settled, and the
  // late bid below still needs its id.
  const { id, end } = firstLot(game);
  const bid = ($_price: number, $_isOne = BID, $_type: number = $_TYPE_GUILD) =>
    game.world.askAs(game.role, PaimaiJingpaiCMD, { $_type, $_isOne, sId: id, $_price });
  bidAs(game, other, 140);
  // After a bid of 140, the next must be at least 160. The first four are too low, 160.5 is not a
  // whole number, 300 is the fixed price and must be paid as a purchase, and 5000 is more than the
  // player has.
  for (const price of [-500, 0, 140, 159, 160.5, 300, 5000]) bid(price);
  bid(200, BUY);
  // The price would be high enough, but the lot is in the guild's auction and not in that of the
  // server.
  bid(160, BID, $_TYPE_SERVER);
  expect([gold(game.role), firstLot(game).price]).toEqual([1000, 140]);

  // The last second of the auction
  game.world.world.ahead = end - 1 - game.world.seconds;
  bid(160);
  // After the first 160 the minimum is 180, so the repeated request is refused and the player is
  // charged once.
  bid(160);
  expect(gold(game.role)).toBe(840);
  expect(gold(other)).toBe(1000);
  expect(firstLot(game).price).toBe(160);
  game.world.world.ahead += 1;
  // The clock now stands exactly at `end`, which is already too late, although 180 would have been
  // high enough a second before.
  game.world.askAs(other, PaimaiJingpaiCMD, { $_type: $_TYPE_GUILD, $_isOne: BID, sId: id, $_price: 180 });
  expect(gold(game.role)).toBe(840);
  expect(gold(other)).toBe(1000);
  expect(houseOf(game.world, game.role.server).lots).toEqual([]);
  expect(auctionMails(game.role)).toEqual(['item,40000001,5', 'gold,53']);
  game.run();
  expect(game.toasts().some((text) => text.startsWith('竞拍成功！你以160钻石拍得'))).toBe(true);
});

test('the server delivers an item a few seconds after its auction has ended', async () => {
  const game = await play({ level: 40, date: new Date(2026, 4, 6, 15, 0, 20) });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  enterGuild(game.world, guild, game.role.id);
  setValues(game.world, game.role, { f_gold: 1000 });
  // Only the role with id 1 shares the proceeds, so the player's mails contain the item and no
  // diamonds.
  auctions.offer(game.world, guild, [TICKETS], [1]);
  // Simulated players do not bid in the last minutes.
  const { end } = firstLot(game);
  game.world.world.ahead = end - 10 - game.world.seconds;
  bidAs(game, game.role, 280);
  // The server settles auctions when the next heartbeat arrives.
  game.run(1000 * (end + 6 - game.world.seconds));
  expect(auctionMails(game.role)).toEqual(['item,40000001,5']);
});

test('items that no member buys are sold to the whole server, and the members still share the proceeds', async () => {
  const { game, other, guild } = await playWithAuction();
  const stranger = game.world.newRole('路人', game.role.server, '路人');
  setValues(game.world, stranger, { f_gold: 1000 });
  // The lot keeps its id when it moves to the auction of the server, so the purchases there use it
  // too.
  const { id } = firstLot(game);
  const buy = ($_type: number, $_price: number) =>
    game.world.askAs(stranger, PaimaiJingpaiCMD, { $_type, $_isOne: BUY, sId: id, $_price });
  // The stranger is not a member of the guild, so the server refuses him even at the fixed price.
  buy($_TYPE_GUILD, 300);
  expect(gold(stranger)).toBe(1000);
  game.world.world.ahead = AUCTION_SECONDS + 5;
  game.open(ViewId.PAIMAI, $_TYPE_SERVER);
  game.run();
  expect(model().$_guildInfos.size).toBe(0);
  expect(firstItem($_TYPE_SERVER).f_most).toBe(300);
  // The server's auction starts at 140 instead of the guild's 100, while the fixed price stays at
  // 300.
  expect(pricesOf(firstLot(game)).least).toBe(140);
  const held = itemsOf(stranger, TICKETS[0]).length;
  buy($_TYPE_SERVER, 300);
  buy($_TYPE_SERVER, 300);
  game.run();
  expect(gold(stranger)).toBe(700);
  // Counts entries and not tickets: the five tickets add one entry. The second purchase adds
  // nothing and costs nothing, because the item is already sold.
  expect(itemsOf(stranger, TICKETS[0]).length - held).toBe(1);
  expect(firstItem($_TYPE_SERVER).$_isSaleEd).toBe(true);
  game.tap('$_onceBack');
  expect(game.toasts().at(-1)).toBe('已经售出了');
  game.tap('成交记录');
  expect(game.text('$_others')).toContain('路人以钻石x300');
  game.world.world.ahead += AUCTION_SECONDS;
  game.close(ViewId.PAIMAI_RECORD);
  game.open(ViewId.PAIMAI);
  game.run();
  for (const role of [game.role, other]) expect(auctionMails(role)).toEqual(['gold,100']);
  expect(model().$_fenhongRed).toBe(true);
  expect(guildOf(game.world, stranger)).toBeUndefined();
  expect(guild.id).toBeGreaterThan(0);
});

test('the proceeds of items that were won separately go to the members who won them', async () => {
  const { game, other, guild } = await playWithAuction();
  auctions.offer(game.world, guild, [TICKETS], [other.id]);
  const [mine, theirs] = houseOf(game.world, game.role.server).lots;
  for (const [{ id }, $_price] of [[mine, 120] as const, [theirs, 200] as const])
    game.world.askAs(game.role, PaimaiJingpaiCMD, { $_type: $_TYPE_GUILD, $_isOne: BID, sId: id, $_price });
  game.world.world.ahead = AUCTION_SECONDS + 5;
  game.open(ViewId.PAIMAI);
  const shares = (role: Role) => auctionMails(role).filter((gains) => gains?.startsWith('gold'));
  // The first lot brings 120 for three members, so 40 each. The second brings 200 for the other
  // player alone.
  expect([shares(game.role), shares(other)]).toEqual([['gold,40'], ['gold,40', 'gold,200']]);
});

test('the filter 我的关注 shows only the items that the player watches', async () => {
  const { game } = await playWithAuction([TICKETS, STONES]);
  game.open(ViewId.PAIMAI);
  game.run();
  game.tap('$_watchBack', 1);
  game.tap('我的关注');
  expect(game.server.received(PaimaiGuanzhuCMD)).toHaveLength(1);
  expect(game.sees('招募券')).toBe(false);
  expect(game.sees('圣阶石')).toBe(true);
});

test('the auction has a red dot while it offers items that the player has not seen yet', async () => {
  const { game } = await playWithAuction([TICKETS, STONES]);
  const isRed = () => models.red.f_isRed(RedId.AUCTION);
  expect(isRed()).toBe(true);
  game.open(ViewId.PAIMAI);
  game.run();
  expect(isRed()).toBe(false);
  game.close(ViewId.PAIMAI);
  // The panel must be closed here, because the dot goes out when the player sees the items.
  auctions.offer(game.world, guildOf(game.world, game.role) as Guild, [TICKETS], [1]);
  game.run();
  expect([isRed(), model().$_guildInfos.size]).toEqual([true, 3]);
  // The red dot disappears when the time is up.
  game.run(1000 * (AUCTION_SECONDS + 5));
  expect([model().$_buyRedGuild, isRed()]).toEqual([false, false]);
});

test('a player who leaves his guild no longer sees its auction', async () => {
  const { game } = await playWithAuction();
  game.world.askAs(game.role, GuildDepartCMD, { rid: 0 });
  game.run();
  expect([model().$_guildInfos.size, model().$_buyRedGuild]).toEqual([0, false]);
});

test('a player can be outbid in the auction of the server, and the panel still opens with that of the guild', async () => {
  const { game, other } = await playWithAuction();
  // No member has bought the item, so it is sold to the whole server.
  game.world.world.ahead = AUCTION_SECONDS + 5;
  game.open(ViewId.PAIMAI, $_TYPE_SERVER);
  game.run();
  game.close(ViewId.PAIMAI);
  open(ViewId.PAIMAI_TIP, firstItem($_TYPE_SERVER));
  game.run();
  game.tap('$_bid');
  // Reads the tab as soon as the panel opens, then closes it, so that the next call opens it anew.
  const openedTab = () => {
    const { $_tabType } = game.open<PaimaiPanel>(ViewId.PAIMAI);
    game.run();
    game.close(ViewId.PAIMAI);
    return $_tabType;
  };
  expect(openedTab()).toBe($_TYPE_GUILD);
  bidAs(game, other, firstLot(game).price + 40);
  expect([model().f_betterThanMe, openedTab()]).toEqual([true, $_TYPE_GUILD]);
});

test('a message tells the player that he cannot watch an item that is no longer in the auction', async () => {
  const { game } = await playWithAuction();
  game.open(ViewId.PAIMAI);
  game.run();
  // Empties the house on the server without telling the client, so the panel still shows the item
  // when the button is tapped.
  houseOf(game.world, game.role.server).lots = [];
  game.tap('$_watchBack');
  expect([model().$_guanzhuList, game.toasts()]).toEqual([[], ['活动已结束']]);
});

test('the dialog offers the fixed price when a bid comes close to it', async () => {
  const { game, other } = await playWithAuction();
  bidAs(game, other, 240);
  openBidDialog(game);
  game.tap('最高');
  // The next bid is at least 260. Steps of 20 from there reach 280, the last price below the fixed
  // price of 300.
  expect(game.text('$_price')).toBe('280');
  game.tap('$_plus');
  game.tap('$_plus');
  expect([game.text('$_price'), game.toasts().at(-1)]).toEqual(['300', '已达到一口价，请直接以一口价购买']);
  game.tap('$_minus');
  game.tap('$_minus');
  game.tap('$_minus');
  // From 300, two taps lead to 260 over 280. The third changes nothing and shows the hint.
  expect([game.text('$_price'), game.toasts().at(-1)]).toEqual(['260', '已经是最低出价了']);
  game.tap('$_bid');
  // The tap at 260 has not sent a bid: the player can first choose the fixed price. The other
  // player's bid is not in this list, as `askAs` does not go through the client.
  expect(game.server.received(PaimaiJingpaiCMD)).toEqual([]);
  game.tap('一口价');
  expect(gold(game.role)).toBe(700);
  expect(gold(other)).toBe(1000);
  expect(firstItem().$_isSaleEd).toBe(true);
  expect(Manager_T.$_view.f_getView(ViewId.PAIMAI_TIP) instanceof PaimaiTip).toBe(false);
});
