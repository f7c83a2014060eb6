/*
 * Plays red packets through from both ends: a simulated server world and the client run together,
 * and the tests compare the screen, the client's model and the server's stored packets. Most tests
 * prepare a guild with `playWithTwoMembers`, change the world directly with functions such as
 * `giveRedPacket` or `paid`, and then call `game.run` so that the client can catch up before it is
 * checked. Requests sent with `askAs` go past the client's screens, which shows that the server
 * itself enforces a rule. The last tests check the division into shares and the choice of icons as
 * plain functions.
 */
import { expect, test } from 'vitest';
import { products } from '../../../world/charge/purchase/tables';
import { guildId } from '../../../world/content/simulatedPlayers';
import { order, PayKind, paid } from '../../../world/core/payments';
import { reward, setValues } from '../../../world/core/values';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { divide, giveRedPacket, packetsOf } from '../../../world/guild/redpackets/packets';
import type { Role } from '../../../world/server/World';
import { GameManager } from '../../core/GameManager';
import { send } from '../../core/net/message';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Group, Image } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { ItemID } from '../../items/stores/ItemsConst';
import { ConfigeRenameCMD } from '../../login/settings/messages';
import { ChatChannelType } from '../../social/chat/ChatConst';
import type { ChatInfo } from '../../social/chat/ChatInfo';
import { openLink } from '../../social/chat/views/ChatContentItem';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { GuildConst } from '../core/GuildConst';
import type { GuildHyPanel } from '../programme/views/GuildHyPanel';
import { GuildRedPacketGetCMD, GuildRedPacketSendCMD } from './messages';
import { chooseIcon, RedPacketRainEff, type RedPacketRainItem } from './RedPacketRainEff';
import { PacketType } from './tables';

const { GOLD, EXTRA } = PacketType;
/**
 * First argument when `GUILD_HY` is opened. The argument after it chooses the page: 0 for giving
 * red packets, 1 for taking shares.
 */
const PACKETS = GuildConst.$_TAB_HUOYUE_REDPACKET;
/**
 * Looked up again at each call, because no game has been started yet when this module loads.
 */
const model = () => models.f_getGuild();
/**
 * Reads the diamonds from the role in the server's world, so a wrong display in the client cannot
 * affect these checks.
 */
const gold = (role: Role) => role.values.f_gold;

/** Starts the game in a guild with two real members, who have 1,000 diamonds each. */
async function playWithTwoMembers(options?: PlayOptions): Promise<{ game: Game; other: Role; guild: Guild }> {
  // Login waits for `game.enter()` below, so that the guild and the diamonds exist before the
  // client asks for them. Month 4 is May, so the clock starts at 15:00 on 6 May. `options` comes
  // last and can therefore replace each of these defaults.
  const game = await play({ level: 40, login: false, date: new Date(2026, 4, 6, 15), ...options });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  const other = game.world.newRole('伙伴', game.role.server, '伙伴');
  for (const { id } of [game.role, other]) enterGuild(game.world, guild, id);
  for (const role of [game.role, other]) setValues(game.world, role, { f_gold: 1000 });
  // Keep the server from running `eachMinute`, which lets simulated members take shares.
  const stopped = { get: () => Number.POSITIVE_INFINITY, set: () => {} };
  // The setter does nothing, so a new value from the server is dropped and the getter keeps
  // returning infinity. Without a setter, an assignment would throw in a module.
  Object.defineProperty(game.world.world, 'minute', stopped);
  game.enter();
  game.run();
  return { game, other, guild };
}
const closeGains = (game: Game) => {
  // The window with the gains opens after a purchase or a taken share. What waits behind it, such
  // as the animation of a given red packet, is checked only after this.
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
};
/** Taps the icon of the red packets on the home screen. */
const tapIcon = (game: Game) => {
  // If a part of this chain is missing, nothing is tapped and no error is thrown; the test then
  // fails at its next check of the screen.
  models.f_getGame().$_home?.f_leftDown?.f_actIcon.f_getIcon(DailyActivityId.$_GUILD_RED_PACKET)?.f_onClick();
  game.run(1000);
};

test('each member of a guild can take one share of a red packet', async () => {
  const { game, other, guild } = await playWithTwoMembers();
  game.open(ViewId.GUILD_HY, PACKETS, 0);
  game.run();
  expect(game.sees('50钻石红包')).toBe(true);
  expect(game.text('$_count')).toBe('5');
  expect(game.text('$_gold')).toBe('50');
  game.tap('$_bBack0');
  game.tap('确定');
  expect(gold(game.role)).toBe(950);
  // The flag stays true while the window with the gains is open. Closing that window starts the
  // animation `$_fahongbao` and resets the flag.
  expect(model().$_haveSendRedP).toBe(true);
  expect(game.role.values.f_guildCoin).toBeGreaterThan(0);
  closeGains(game);
  expect([game.sees('$_fahongbao'), model().$_haveSendRedP]).toEqual([true, false]);
  // Longer than the animation, whose last step starts at 900 ms and takes 360 ms, so it ends after
  // 1,260 ms.
  game.run(2000);
  expect([game.sees('$_fahongbao'), game.sees('今日还可发 4 个')]).toEqual([false, true]);

  const [{ id }] = packetsOf(game.world, guild).all;
  const otherGrabs = () => game.world.askAs(other, GuildRedPacketGetCMD, { $_id: id });
  otherGrabs();
  const afterShare = gold(other);
  // The second request must change nothing: the other member's diamonds stay at the amount after
  // the first share.
  otherGrabs();
  expect([afterShare > 1000, gold(other)]).toEqual([true, afterShare]);
  game.tap('抢红包');
  // The red packet has 5 shares and the other member has taken one, so 4 are left.
  expect(game.sees('还剩 4 份，手快有手慢无！')).toBe(true);
  game.tap('$_bBack1');
  closeGains(game);
  expect([game.server.received(GuildRedPacketGetCMD).length, game.sees('你已经抢过这个红包了')]).toEqual([1, true]);
  const shares = packetsOf(game.world, guild).all[0].shares.map(({ amount }) => amount);
  // Shares are stored in the order in which they were taken: the other member's is at index 0, the
  // player's at index 1. The player's gain counts from 950, because he paid 50 of his 1,000
  // diamonds for the red packet.
  expect([gold(game.role) - 950, gold(other) - 1000]).toEqual([shares[1], shares[0]]);
  expect([game.sees('$_bestImg', 0), model().f_redPackectRobRed]).toEqual([true, false]);
  // A player without a share gets no diamonds if no shares are left.
  packetsOf(game.world, guild).all[0].shares.pop();
  // The share removed above was the player's own, the last one taken. The server therefore no
  // longer sees him as having taken one, and only the empty list can stop the request.
  packetsOf(game.world, guild).all[0].left = [];
  game.world.askAs(game.role, GuildRedPacketGetCMD, { $_id: id });
  expect(gold(game.role) - 950).toBe(shares[1]);
});

test('a new red packet starts an animation that does not block touches', async () => {
  const { game, guild } = await playWithTwoMembers();
  const layer = Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_ALERT);
  const icon = GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_GUILD_RED_PACKET);
  expect(icon?.f_isShow()).toBe(false);
  giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, 100);
  game.run(300);
  expect(icon?.f_isShow()).toBe(true);
  // The rain adds its group to this layer, so the newest child is the rain. The reference is kept
  // because `f_end` detaches the group and clears its own field, and the test still has to look at
  // the group afterwards.
  const rain = layer.$children.at(-1) as Group;
  const items = rain.$children as RedPacketRainItem[];
  // More than one default row of 5, so this also shows that rows keep following the first one.
  expect(items.length).toBeGreaterThanOrEqual(10);
  expect(items.some((item) => item.touchEnabled || item.$_icon.touchEnabled)).toBe(false);
  game.run(2500);
  expect([rain.parent, rain.$children.length]).toEqual([null, 0]);
  // The animation does not play above unrelated screens.
  game.open(ViewId.PAIMAI);
  const before = layer.$children.length;
  giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, 100);
  game.run(300);
  // The number of children is unchanged although the model now holds both red packets: the second
  // one arrived, but without an animation.
  expect([layer.$children.length, model().$_rPRecordData.size]).toEqual([before, 2]);
});

test('the link in the guild chat and the icon on the home screen open the list of red packets', async () => {
  const { game, guild } = await playWithTwoMembers();
  giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, 100);
  game.run(3000);
  const message = models.f_getChat().f_getInfos(ChatChannelType.$_CORPS).at(-1) as ChatInfo;
  // The group captures the link from `panel` up to the closing quote, without the prefix `event:`.
  // If the message has no such link, an empty string is passed and the check below fails.
  openLink(/event:(panel[^']+)/.exec(message.f_content)?.[1] ?? '', message);
  game.run();
  expect([isOpen(ViewId.GUILD_HY), game.sees('还剩 10 份，手快有手慢无！')]).toEqual([true, true]);
  game.close();
  tapIcon(game);
  expect(game.sees('还剩 10 份，手快有手慢无！')).toBe(true);
});

test('when a red packet arrives, the list selects the first red packet from which the player can still take a share', async () => {
  // A contrary server sends the guild again after each request. The client then requests the red packets again, too.
  const { game, guild } = await playWithTwoMembers({ server: 'normal' });
  const give = (value: number) => giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, value);
  give(50);
  give(100);
  game.open(ViewId.GUILD_HY, PACKETS, 1);
  game.run(3000);
  game.tap('$_bBack1');
  closeGains(game);
  // Taking the share from the red packet of 50 does not move the selection, so the button is gone
  // until something new arrives.
  expect(game.sees('$_bBack1')).toBe(false);
  give(300);
  game.run(3000);
  // The 10 shares belong to the red packet of 100. It is the first one not yet taken, so the list
  // selects it rather than the newest one of 300.
  expect([game.text('$_tipsLabel'), game.sees('$_bBack1')]).toEqual(['还剩 10 份，手快有手慢无！', true]);
});

test('a red packet remains marked as taken when the player changes his name', async () => {
  const { game, guild } = await playWithTwoMembers();
  for (const value of [50, 100, 300]) giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, value);
  game.open(ViewId.GUILD_HY, PACKETS, 1);
  game.run(3000);
  game.tap('$_bBack1');
  closeGains(game);
  // The player is given one renaming item first, for the request that follows.
  reward(game.world, game.role, `item,${ItemID.$_RENAME},1`);
  send(ConfigeRenameCMD, { $_rename: '新名字' });
  game.run(3000);
  expect(models.$_role?.f_showNickName).toBe('新名字');
  // A share counts as the player's own if its id or its name matches. The map keeps the order of
  // insertion, so the first entry is the red packet of 50, the only one from which he took a
  // share.
  expect([...model().$_rPRecordData.values()].map(({ f_isGet }) => f_isGet)).toEqual([true, false, false]);
});

test('a red packet that expires stays in the open list, but cannot be taken any more', async () => {
  const { game, guild } = await playWithTwoMembers();
  giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, 50);
  game.run(3000);
  game.open(ViewId.GUILD_HY, PACKETS, 1);
  game.run(3000);
  expect(game.sees('伙伴的红包')).toBe(true);
  // Changes only the client's copy; the server's red packet keeps its time. The expiry therefore
  // has to be noticed by the client, after 2 of the 4 seconds that follow.
  for (const packet of model().$_rPRecordData.values()) packet.$_ts = serverSeconds() + 2;
  game.run(4000);
  game.tap('$_bBack1');
  expect([game.sees('伙伴的红包'), game.toasts()]).toEqual([true, [word('guildIV184')]]);
});

test('the red dot of the guild activities disappears when the last red packet expires', async () => {
  const { game, guild } = await playWithTwoMembers();
  giveRedPacket(game.world, guild, { name: '伙伴' }, GOLD, 50);
  game.run(3000);
  expect(models.red.f_isRed(RedId.GUILD_ACTIVITY)).toBe(true);
  for (const packet of model().$_rPRecordData.values()) packet.$_ts = serverSeconds() + 2;
  game.run(4000);
  // No message announces the expiry, so the client must update the red dot by its own clock.
  expect(models.red.f_isRed(RedId.GUILD_ACTIVITY)).toBe(false);
});

test('the page of the red packets always begins with the first one', async () => {
  const { game } = await playWithTwoMembers();
  const selection = [PACKETS, 0, GOLD, 300];
  game.open(ViewId.GUILD_HY, PACKETS, 0);
  game.run();
  const panel = () => Manager_T.$_view.f_getView<GuildHyPanel>(ViewId.GUILD_HY);
  expect(panel()?.f_getBackData()).toEqual([PACKETS, 0, GOLD, 50]);
  game.close(ViewId.GUILD_HY);
  game.open(ViewId.GUILD_HY, ...selection);
  game.run(1000);
  // The panel was opened with 300 as the selected value, yet it shows 50 and also reports 50 as
  // the selection to return to.
  expect([game.text('$_gold'), panel()?.f_getBackData()]).toEqual(['50', [PACKETS, 0, GOLD, 50]]);
  game.close(ViewId.GUILD_HY);
  game.run();
});

test('in the animation of a new red packet, each icon is a single picture and adds no event listeners', async () => {
  await playWithTwoMembers();
  const rain = new RedPacketRainEff();
  rain.f_initIcon(['jthb_off2_png', 'yueka_zuanshi_png'], [50, 69], [70, 59], [7, 3]);
  // One row of 100 icons. The next row and the end are both 5 seconds away, so neither interferes
  // with the counts below.
  rain.f_initBaseInfo(100, 5000, 5000);
  const listeners = () => [...EventFunManager.dic.values()].reduce((sum, functions) => sum + functions.size, 0);
  const before = listeners();
  // Drops the first row at once, so the icons exist without `game.run`.
  rain.f_begin();
  expect(rain.$_effItemArr.map((icon) => icon.$children)).toEqual(
    Array.from({ length: 100 }, () => [expect.any(Image)]),
  );
  expect(listeners()).toBe(before);
});

test('after a large purchase, the icon on the home screen leads to a free red packet that the player can give once', async () => {
  const { game, guild } = await playWithTwoMembers();
  const bought = order(
    game.world,
    game.role,
    PayKind.PRODUCT,
    products.rows.find(({ $_money }) => $_money === 30)?.id ?? 0,
  );
  paid(game.world, bought?.id ?? '');
  game.run();
  closeGains(game);
  expect([model().f_redPacketSendRed, model().$_rPExtraData.length]).toEqual([true, 1]);
  tapIcon(game);
  expect(game.sees('90钻石幸运红包')).toBe(true);
  game.tap('$_bBack0');
  // Asks again for the red packet that was just given. The server must refuse, so the list below
  // still holds a single entry.
  game.world.askAs(game.role, GuildRedPacketSendCMD, { $_id: 1 });
  expect(packetsOf(game.world, guild).all.map(({ type }) => type)).toEqual([EXTRA]);
  // The 1,000 diamonds from the start plus 600 from the purchase; giving the red packet cost
  // nothing.
  expect([model().f_redPacketSendRed, gold(game.role)]).toEqual([false, 1600]);
});

test('members can pay money for red packets up to the daily limit of the guild', async () => {
  const { game, guild } = await playWithTwoMembers();
  game.open(ViewId.GUILD_HY, PACKETS, 0);
  paid(game.world, order(game.world, game.role, PayKind.GUILD_RED_PACKET, 2)?.id ?? '');
  game.run();
  // For red packets bought with money, `$_val` is the price and `$_total` the diamonds inside: 30
  // and 300 here.
  expect([...model().$_rPRecordData.values()].map(({ $_val, cvo }) => [$_val, cvo?.$_total])).toEqual([[30, 300]]);
  // Counts are kept under type and value, joined by an underscore. With 20 already sent, the next
  // order is refused before anything is paid.
  packetsOf(game.world, guild).sent['1_30'] = 20;
  expect(order(game.world, game.role, PayKind.GUILD_RED_PACKET, 2)).toBeUndefined();
});

test('a payment for an order of yesterday does not reset the daily limit', async () => {
  const { game, guild } = await playWithTwoMembers();
  const ordered = order(game.world, game.role, PayKind.GUILD_RED_PACKET, 2);
  // Moves the clock 12 hours ahead, from 15:00 to 03:00 on the next day, while the order still
  // dates from the day before.
  game.world.world.ahead = 12 * 3600;
  // Set after the clock has moved, so it stands for the new day. If the late payment reset it, the
  // order at the end would be accepted.
  packetsOf(game.world, guild).sent['1_30'] = 20;
  paid(game.world, ordered?.id ?? '');
  game.run();
  expect(order(game.world, game.role, PayKind.GUILD_RED_PACKET, 2)).toBeUndefined();
});

test('a red packet is divided into shares of at least 1 that add up to its total', () => {
  // A fixed `luck` replaces the random numbers; 0 and 0.999 are close to the ends of their range.
  // With 20 diamonds for 20 shares, each share must be exactly 1.
  for (const [total, count, luck] of [
    [50, 5, 0.999],
    [50, 5, 0],
    [20, 20, 0.5],
    [300, 15, 0.7],
  ]) {
    const parts = divide(total, count, () => luck);
    expect(parts.length).toBe(count);
    expect(parts.reduce((sum, part) => sum + part, 0)).toBe(total);
    expect(Math.min(...parts)).toBeGreaterThan(0);
  }
});

test('the animation of a new red packet chooses icons by weight, or with equal probability if there are no weights', () => {
  // Weights 7 and 3 give the limits 0.7 and 1. A limit belongs to its own icon, so 0.7 still
  // chooses index 0 and 0.71 chooses index 1.
  expect([0.7, 0.71, 0.999].map((luck) => chooseIcon([7, 3], 2, luck))).toEqual([0, 1, 1]);
  expect([0, 0.5].map((luck) => chooseIcon([], 2, luck))).toEqual([0, 1]);
});
