/*
 * Plays help among guild members from end to end: a test client runs against a simulated world,
 * and the checks read the server's guild as well as the client's model. Each test calls `begin`
 * first, which fills the shared `game`, `guild` and `other`. Actions come either through the
 * screens and `controls`, or straight from a role with `askAs`. A `game.run` after an action lets
 * the client receive the changes before its model is checked.
 */
import { expect, it } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { setValues } from '../../../world/core/values';
import { enterGuild, type Guild, guildAt, leaveGuild } from '../../../world/guild/core/guilds';
import type { Role } from '../../../world/server/World';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { RedId } from '../../home/red/RedId';
import { ConfigConst } from '../../login/settings/ConfigConst';
import { ChatChannelType } from '../../social/chat/ChatConst';
import type { ChatInfo } from '../../social/chat/ChatInfo';
import { openLink } from '../../social/chat/views/ChatContentItem';
import { type Game, isOpen, play } from '../../testing/play';
import { GuildHelpConst } from './GuildHelpConst';
import { GuildHelpHelpCMD, GuildHelpReqCMD, GuildHelpSendMsgCMD } from './messages';
import type { GuildHelpInfo } from './records';
import type { GuildHelpPanel } from './views/GuildHelpPanel';

/**
 * In milliseconds, the unit of `game.run` and `game.sleep`. Request times on the server are in
 * seconds instead.
 */
const MINUTE = 60_000;
const STONE = 40_000_021;
const { $_TABVIEW_MY, $_TABVIEW_OTHER, $_SEND_MSG_NONE, $_SEND_MSG_SURE } = GuildHelpConst;
let game: Game;
let guild: Guild;
let other: Role;
const model = () => models.f_getGuildHelp();
/**
 * Looked up on each call, because `begin` replaces `guild`. The cast holds only while the guild
 * has help state.
 */
const help = () => guild.help as NonNullable<Guild['help']>;

/** Starts a game. The role and another real player are members of a guild. */
async function begin(hour = 10, minute = 0): Promise<void> {
  // Months count from 0, so 4 is May. With `login: false` the roles can join the guild before
  // `game.enter` below.
  game = await play({ level: 60, openDay: 7, login: false, date: new Date(2024, 4, 8, hour, minute) });
  guild = guildAt(game.world, guildId(game.role.server, 4), 7) as Guild;
  enterGuild(game.world, guild, game.role.id);
  other = game.world.newRole('other', game.role.server, '<b>阿强</b>');
  other.values.f_level = 60;
  enterGuild(game.world, guild, other.id);
  game.enter();
  game.run();
  // Enough for one paid help but not for two: the price is 20, so 10 remain.
  setValues(game.world, game.role, { f_gold: 30 });
}
const request = (role: Role, id: number, $_pos = 1) =>
  game.world.askAs(role, GuildHelpReqCMD, { id, $_pos, $_sendMsgFlag: $_SEND_MSG_NONE });
const give = (from: Role, id: number, to: Role) => game.world.askAs(from, GuildHelpHelpCMD, { id, $_playerId: to.id });
/** Returns the requests of a player as pairs of position and item. */
const requestsOf = ({ id }: Role) => help().requests.flatMap((one) => (one.player === id ? [[one.pos, one.id]] : []));

it('a member can claim a part of the requested items each time that another member has helped', async () => {
  await begin();
  game.open(ViewId.GUILD_HELP);
  game.run();
  expect([model().slots, models.f_getConfig().f_haveGuide(ConfigConst.$_RED_GHELP1)]).toEqual([[1, 2, 3], true]);
  // This button is in the list and opens the dialog. The next tap hits the dialog's button of the
  // same name, which refuses while no item is selected.
  game.tap('$_ask');
  expect([isOpen(ViewId.GUILD_HELP_MY_TIP), game.sees('$_guide')]).toEqual([true, true]);
  game.tap('$_ask');
  expect(game.toasts()).toEqual(['先选择你需要的物资']);
  game.tap('$_touch');
  game.tap('$_ask');
  expect(isOpen(ViewId.GUILD_HELP_MY_TIP)).toBe(false);
  expect([...model().$_myHelpInfo.keys()]).toEqual([1]);
  expect(model().$_useSendCount).toBe(1);
  expect([game.sees('等待帮助'), models.red.f_isRed(RedId.GUILD_HELP_TIP)]).toEqual([true, false]);

  // Two of the four helps that item 1 needs. They release 4 stones, 2 for each help, though the
  // request is still incomplete.
  give(other, 1, game.role);
  give(other, 1, game.role);
  game.run();
  expect([model().$_myHelpInfo.get(1)?.$_progress, models.red.f_isRed(RedId.GUILD_HELP_TIP)]).toEqual([2, true]);
  const stones = () => models.f_getItems().f_getSelfCount(STONE);
  const stonesBefore = stones();
  game.tap('$_claim');
  expect(stones() - stonesBefore).toBe(4);
  expect(model().f_canGetReward(1)).toBe(false);
  expect(model().f_idRewardOver(1)).toBe(true);
  // Claims again without the button. No help has come since the first claim, so this one is
  // refused and the gain stays 4.
  controls.$_guild.f_reqGHelpGetReward(1);
  game.run();
  expect([stones() - stonesBefore, game.toasts()]).toEqual([4, ['奖励已领取']]);
});

it('the link in the guild chat leads to the requests of the others', async () => {
  await begin();
  game.world.askAs(other, GuildHelpReqCMD, { id: 1, $_pos: 1, $_sendMsgFlag: $_SEND_MSG_SURE });
  game.run();
  const message = models.f_getChat().f_getInfos(ChatChannelType.$_CORPS).at(-1) as ChatInfo;
  openLink(/event:(panel[^']+)/.exec(message.f_content)?.[1] ?? '', message);
  game.run();
  expect(Manager_T.$_view.f_getView<GuildHelpPanel>(ViewId.GUILD_HELP)?.f_getBackData()).toEqual([$_TABVIEW_OTHER]);
});

/** Requests of the other real player that the client shows. */
const shownRequests = () => model().$_otherHelpInfo.filter(({ $_playerId }) => $_playerId === other.id);

it('the other members see a request as soon as they open the page', async () => {
  // Start early in the day, before simulated members have made requests.
  await begin(0, 1);
  for (const id of [1, 2]) request(other, id, id);
  game.run();
  expect(shownRequests().map(({ id, pos }) => [id, pos])).toEqual([
    [1, 1],
    [2, 2],
  ]);
  game.open(ViewId.GUILD_HELP, $_TABVIEW_OTHER);
  game.run();
  // A player name is not parsed as markup.
  expect(game.sees('<b>阿强</b>')).toBe(true);
  // The open list does not change its order when a new request arrives.
  request(other, 3, 3);
  game.run();
  // The label belongs to item 3. It stays away until the page is closed and opened again.
  expect(game.sees('神纹精华*8')).toBe(false);
  game.close(ViewId.GUILD_HELP);
  game.open(ViewId.GUILD_HELP, $_TABVIEW_OTHER);
  game.run();
  expect(game.sees('神纹精华*8')).toBe(true);
});

it('the first request appears on the open page, which has said that nobody needs help', async () => {
  await begin(0, 1);
  game.open(ViewId.GUILD_HELP, $_TABVIEW_OTHER);
  game.run();
  expect(game.sees('现在没有伙伴需要帮助')).toBe(true);
  // An empty list is the exception to the fixed order of an open page: it takes in the first
  // request at once.
  request(other, 1);
  game.run();
  expect([game.sees('现在没有伙伴需要帮助'), game.sees('<b>阿强</b>')]).toEqual([false, true]);
});

it('helping is free at first and then costs diamonds', async () => {
  await begin(0, 1);
  for (const id of [1, 2, 3]) request(other, id, id);
  game.run();
  // Item 1 needs four helps. Three are free and the fourth costs 20 diamonds, which takes the
  // balance from 30 to 10.
  for (let i = 0; i < 4; i++) {
    controls.$_guild.f_reqGHelpHelpOther(1, other.id);
    game.run();
  }
  expect(model().freeHelps).toBe(0);
  expect(model().paidHelps).toBe(1);
  expect(game.role.values.f_gold).toBe(10);
  // A complete request disappears for others, but not for the member who has made it.
  expect([
    shownRequests().map(({ id }) => id),
    help().requests.find(({ player }) => player === other.id)?.progress,
  ]).toEqual([[2, 3], 4]);
  // Request 1 is complete, so the fifth help goes to request 2. With 10 diamonds left it is
  // refused, and it adds neither a paid help nor a record.
  controls.$_guild.f_reqGHelpHelpOther(2, other.id);
  game.run();
  expect([game.toasts(), model().paidHelps]).toEqual([['钻石不足'], 1]);
  expect(model().$_myRecordInfo).toHaveLength(4);
});

it('a request shows its present progress after the player has scrolled the list', async () => {
  await begin(14);
  for (const id of [1, 2, 3]) request(other, id, id);
  game.open(ViewId.GUILD_HELP, $_TABVIEW_OTHER);
  game.run();
  expect(game.sees('1/4')).toBe(true);
  const { id, $_playerId } = model().$_otherHelpInfo.find(({ $_progress }) => $_progress === 1) as GuildHelpInfo;
  controls.$_guild.f_reqGHelpHelpOther(id, $_playerId);
  game.run();
  expect(game.sees('1/4')).toBe(false);
  // Scrolling away and back makes the list draw its rows again. They must show the current
  // progress, not the one from when the page was opened.
  for (const position of [200, 0]) {
    game.part<Scroller_TT>('$_scroller').f_scrollTo(position, false);
    game.run();
  }
  expect(game.sees('1/4')).toBe(false);
});

it('a member can make three requests, each for a different item in a different position', async () => {
  await begin();
  // Pairs of item and position. [1, 2] fails because item 1 is already requested, [2, 3] because
  // position 3 is taken, and [4, 1] because position 1 is taken. `requestsOf` puts the position
  // first, so [1, 3] comes back as [3, 1].
  const attempts = [
    [1, 3],
    [1, 2],
    [2, 3],
    [2, 1],
    [3, 2],
    [4, 1],
  ];
  for (const [id, pos] of attempts) request(game.role, id, pos);
  expect(requestsOf(game.role)).toEqual([
    [3, 1],
    [1, 2],
    [2, 3],
  ]);
});

/** Lets the player make all requests. Simulated members complete them at once instead of after some minutes. */
const completeRequests = () => {
  for (const id of [1, 2, 3]) request(game.role, id, id);
  // Moves the request back by 40 minutes in server seconds, so that the help of the simulated
  // members is already due.
  for (const one of help().requests) if (one.player === game.role.id) one.time -= 40 * 60;
  game.runUntil(() => model().completeCount === 3, 'all requests are complete');
};

it('the player sees new help even if another member has entered the game since', async () => {
  await begin();
  request(game.role, 1);
  for (const one of help().requests) if (one.player === game.role.id) one.time -= 40 * 60;
  // Sends the state to the other member only. Help that arrives around this moment must still be
  // reported to the player.
  game.world.sendInitialState(other);
  game.run(2 * MINUTE);
  expect(model().completeCount).toBe(1);
});

it('the player can open the box when the maximum number of requests is complete', async () => {
  await begin();
  game.open(ViewId.GUILD_HELP, $_TABVIEW_MY);
  game.run();
  game.tap('$_boxTouch');
  expect(isOpen(ViewId.GUILD_HELP_REWARD_TIP)).toBe(true);
  game.tap('$_yes');
  completeRequests();
  expect([model().completeCount, model().f_canGetBoxReward()]).toEqual([3, true]);
  model().f_sendHelp();
  expect(game.toasts()).toEqual(['你的求助都已完成']);
  game.tap('$_boxTouch');
  // Key 0 in `claimed` is the box, just as id 0 is in `GuildHelpRewardCMD`.
  expect([model().f_canGetBoxReward(), game.role.guildHelp.claimed]).toEqual([false, { 0: 1 }]);
});

it('items that were not claimed are mailed at midnight', async () => {
  await begin(23, 58);
  completeRequests();
  // Without an id this claims the box, so the three letters after midnight are one for each
  // unclaimed request.
  controls.$_guild.f_reqGHelpGetReward();
  game.run(2 * MINUTE);
  const letters = game.role.mail.mails.filter(({ title }) => title === '公会互助');
  expect(model().slots).toEqual([1, 2, 3]);
  expect(model().$_myHelpInfo.size).toBe(0);
  expect(letters).toHaveLength(3);
});

it('requests end when the player leaves his guild, and only unclaimed items are mailed', async () => {
  await begin();
  leaveGuild(game.world, other, guild, other.id);
  completeRequests();
  // Item 1 and the box are claimed, so only items 2 and 3 are left to be mailed: two letters.
  controls.$_guild.f_reqGHelpGetReward(1);
  game.run();
  controls.$_guild.f_reqGHelpGetReward();
  game.run();
  const letters = () => game.role.mail.mails.filter(({ title }) => title === '公会互助').length;
  leaveGuild(game.world, game.role, guild, game.role.id);
  expect([letters(), requestsOf(game.role)]).toEqual([2, []]);
  game.sleep(24 * 60 * MINUTE);
  game.run(2 * MINUTE);
  expect(letters()).toBe(2);
});

it('a player who leaves his guild and joins it again does not get additional requests on that day', async () => {
  await begin();
  completeRequests();
  leaveGuild(game.world, game.role, guild, game.role.id);
  enterGuild(game.world, guild, game.role.id);
  game.run();
  game.open(ViewId.GUILD_HELP, $_TABVIEW_MY);
  game.run();
  // The requests of the day stay counted for the player, although leaving has removed them from
  // the guild.
  expect([model().slots, game.sees('今天的求助次数已用完')]).toEqual([[], true]);
});

it('a member can ask for help in the chat only once in ten minutes', async () => {
  await begin();
  const call = () => {
    model().f_sendHelp();
    game.run();
    return game.toasts();
  };
  expect(call()).toEqual(['你还没有发起求助']);
  request(game.role, 1);
  game.run();
  expect([call(), call()]).toEqual([['求助信息已发到公会聊天'], ['10分钟内只能求助一次']]);
  // A new request is still accepted, but it is not posted in the chat.
  game.world.askAs(game.role, GuildHelpReqCMD, { id: 2, $_pos: 2, $_sendMsgFlag: $_SEND_MSG_SURE });
  game.run();
  expect([requestsOf(game.role).length, game.toasts()]).toEqual([2, []]);
  // Ten minutes are 600 seconds, so 605 is just past the limit. Both the server and the client
  // keep the time of the last call, so both must move back.
  game.role.guildHelp.posted -= 605;
  model().$_sendMsgTime -= 605;
  // The server has received two calls out of four: the client itself stopped the one without a
  // request and the one that came too early.
  expect([call(), game.server.received(GuildHelpSendMsgCMD)]).toEqual([['求助信息已发到公会聊天'], [{}, {}]]);
});
