import { expect, test } from 'vitest';
import { GuildJob, guildId } from '../../../world/content/simulatedPlayers';
import { player, players } from '../../../world/core/players';
import {
  enterGuild,
  foundGuild,
  type Guild,
  guildAt,
  guildOf,
  leaveGuild,
  masterOf,
  membersOf,
} from '../../../world/guild/core/guilds';
import type { Role } from '../../../world/server/World';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { AttrType } from '../../hero/attributes/AttrType';
import { RedId } from '../../home/red/RedId';
import { RoleInfoUpdateInt32CMD } from '../../login/messages';
import { ChatChannelType } from '../../social/chat/ChatConst';
import { ChatChannelMsgCMD } from '../../social/chat/messages';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { GuildConst } from './GuildConst';
import { GuildApplyJoinCMD, GuildChangeJobCMD, GuildDepartCMD, GuildDescCMD, GuildJiesanCMD } from './messages';
import { GuildListInfo } from './records';
import { GuildDicCVO, GuildSkillCVO } from './tables';
import { bestFirst } from './views/GuildCreatePanel';

const MINUTE = 60_000;
const { $_JOB_MASTER, $_JOB_VICE, $_JOB_NORMAL } = GuildConst;
const { $_TAB_ZD_MEM, $_TAB_ZD_SHENGQING } = GuildConst;
const model = () => models.f_getGuild();
const scene = () => models.f_getScene();
const ownGuild = (game: Game) => guildOf(game.world, game.role) as Guild;

/** Starts the game. The player is in guild number 4 and has this job. */
async function playAs(job: number, options: PlayOptions = {}): Promise<Game> {
  const game = await play({ level: 30, ...options, login: false });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  enterGuild(game.world, guild, game.role.id);
  if (job === $_JOB_MASTER) delete guild.jobs[masterOf(guild)];
  if (job !== $_JOB_NORMAL) guild.jobs[game.role.id] = job;
  game.enter();
  game.run();
  return game;
}
/** Opens the guild grounds in the same way as the button on the home screen. */
function openGuildGrounds(game: Game): void {
  Manager_T.$_view.f_show(ViewId.GUILD_SCENE, null, ViewOpenType_T.$_GOTO);
  game.run();
}
/** Adds a second real player to the server. */
function addPlayer(game: Game, name: string): Role {
  const other = game.world.newRole(name, game.role.server, name);
  other.values.f_level = 30;
  return other;
}

test('a player without a guild can find one, apply and join it', async () => {
  const game = await play({ level: 30 });
  expect([model().id, model().f_addGuildTip]).toEqual([0, true]);
  game.world.drop();
  game.run(9000);
  expect(model().f_addGuildTip).toBe(true);
  openGuildGrounds(game);
  expect([isOpen(ViewId.GUILD_CREATE), model().f_addGuildTip]).toEqual([true, false]);

  game.type('$_input', '谁也不是');
  game.tap('查找');
  expect(game.sees('没有找到这样的公会')).toBe(true);
  game.type('$_input', '银月');
  game.tap('查找');
  game.tap('申请');
  expect([game.sees('取消'), model().id]).toEqual([true, 0]);
  game.tap('取消');
  game.tap('申请');
  expect(game.server.received(GuildApplyJoinCMD).map(({ $_isApply }) => $_isApply)).toEqual([true, false, true]);
  // Simulated masters accept an application after a minute.
  game.run(3 * MINUTE);
  expect(game.toasts()).toContain('你已加入银月公会');
  expect(model().f_name).toBe('银月公会');
  expect(model().$_jobType).toBe($_JOB_NORMAL);
  expect(models.$_role?.$_guildId).toBe(model().id);
  expect(isOpen(ViewId.GUILD_CREATE)).toBe(false);
  expect(scene().f_isShowGuild).toBe(true);
  expect(model().$_joinSucc).toBe(false);
  game.open(ViewId.GUILD_ZD);
  game.run();
  game.toasts();
  for (const button of ['$_levUp', '$_shezhi', '$_zhaomu']) game.tap(button);
  expect(game.toasts()).toEqual(['只有会长和副会长可以升级公会', ...Array(2).fill('只有会长和副会长可以这样做')]);
});

test('creating a guild costs diamonds and makes the player its master', async () => {
  const game = await play({ level: 30 });
  game.role.values.f_gold = 600;
  game.world.push(RoleInfoUpdateInt32CMD, [{ $_key: AttrType.$_GOLD, $_value: 600 }], game.role);
  game.open(ViewId.GUILD_CREATE);
  game.tap('创建公会');
  game.type('$_input', '   ');
  game.tap('$_create');
  expect(game.toasts()).toEqual(['请先输入公会名称']);
  game.type('$_input', '银月公会');
  game.tap('$_create');
  expect(game.toasts()).toEqual(['这个名字不能使用']);
  expect(game.role.values.f_gold).toBe(600);
  expect(model().id).toBe(0);
  game.open(ViewId.GUILD_CREATE_TIPS);
  game.type('$_input', ' 夜行 ');
  game.tap('$_create');
  expect(model().f_name).toBe('夜行');
  expect(model().f_isMaster).toBe(true);
  expect(game.role.values.f_gold).toBe(100);
  expect([isOpen(ViewId.GUILD_CREATE), scene().f_isShowGuild]).toEqual([false, true]);

  // The guild ends when its only member leaves.
  controls.$_guild.f_depart(0);
  game.run();
  controls.$_guild.f_guildList();
  game.run();
  expect(model().id).toBe(0);
  expect(scene().f_isShowMain).toBe(true);
  expect(model().$_guildList.f_length).toBe(10);
});

test('a normal member cannot manage applications, other members or the data of the guild', async () => {
  const game = await playAs($_JOB_NORMAL);
  const [other] = membersOf(game.world, game.role, ownGuild(game)).filter(({ id }) => id !== game.role.id);
  const { desc, level } = ownGuild(game);
  for (const ask of [
    () => controls.$_guild.f_dealApply(0, true),
    () => controls.$_guild.f_autoJoin(true),
    () => controls.$_guild.f_setApplyLimitFight(5),
    () => controls.$_guild.f_changeDesc('哈'),
    () => controls.$_guild.f_levUp(),
    () => controls.$_guild.f_changeJob(other.id, $_JOB_NORMAL),
    () => controls.$_guild.f_depart(other.id),
    () => controls.$_guild.f_jiesan(),
  ]) {
    ask();
    game.run();
    expect(game.toasts()).toEqual(['你没有这个权限']);
  }
  expect(ownGuild(game).desc).toBe(desc);
  expect(ownGuild(game).level).toBe(level);
  expect(ownGuild(game).limit).toBe(0);
  game.open(ViewId.GUILD_ZD, $_TAB_ZD_MEM);
  game.run();
  expect(game.sees('$_btn')).toBe(false);
  expect(game.sees('$_renming')).toBe(true);
  expect(game.sees('离开公会')).toBe(true);
});

test('the master can accept, appoint and dismiss members', async () => {
  const game = await playAs($_JOB_MASTER);
  const guild = ownGuild(game);
  guild.isOpen = false;
  const asking = addPlayer(game, '甲');
  game.world.askAs(asking, GuildApplyJoinCMD, { $_guildId: guild.id, $_isApply: true });
  game.run();
  expect(models.red.f_isRed(RedId.GUILD_HALL)).toBe(true);
  game.open(ViewId.GUILD_ZD, $_TAB_ZD_SHENGQING);
  game.run();
  expect(game.sees('甲')).toBe(true);
  game.tap('同意');
  expect(asking.values.$_guildId).toBe(guild.id);
  expect(game.sees('甲')).toBe(false);
  expect(models.red.f_isRed(RedId.GUILD_HALL)).toBe(false);

  controls.$_guild.f_changeJob(asking.id, $_JOB_VICE);
  game.run();
  expect(game.toasts()).toEqual(['名额已满']);
  const [, vice] = membersOf(game.world, game.role, guild);
  controls.$_guild.f_changeJob(vice.id, $_JOB_NORMAL);
  controls.$_guild.f_changeJob(asking.id, $_JOB_VICE);
  game.run();
  expect(model().$_memList.find(({ id }) => id === asking.id)?.job).toBe($_JOB_VICE);

  game.open(ViewId.GUILD_ZD, $_TAB_ZD_MEM);
  game.run();
  game.tap('请出成员');
  const count = model().$_memList.length;
  for (let i = 0; i < 4; i++) {
    game.tap('$_btn', 1);
  }
  expect(model().$_memList.length).toBe(count - 3);
  expect(model().$_outNum).toBe(3);
  expect(game.toasts()).toEqual(['今天请出的人数已达上限']);

  controls.$_guild.f_changeJob(asking.id, $_JOB_MASTER);
  game.run();
  expect(model().$_masterRid).toBe(asking.id);
  expect(model().$_jobType).toBe($_JOB_VICE);
  expect(masterOf(guild)).toBe(asking.id);
  expect([game.sees('解散公会'), game.sees('离开公会')]).toEqual([false, true]);
});

test('the limit for dismissing members is reset at midnight', async () => {
  const game = await playAs($_JOB_MASTER, { date: new Date(2026, 4, 6, 23, 59, 50) });
  ownGuild(game).sentAway = 3;
  model().$_outNum = 3;
  game.open(ViewId.GUILD_ZD, $_TAB_ZD_MEM);
  game.run();
  game.tap('请出成员');
  game.tap('$_btn', 1);
  expect(game.toasts()).toEqual(['今天请出的人数已达上限']);
  game.run(20_000);
  expect(game.sees('今日已请出 0/3 人')).toBe(true);
  game.tap('$_btn', 1);
  expect([model().$_outNum, ownGuild(game).sentAway]).toEqual([1, 1]);
});

test('a player without a guild cannot open the views for guild members', async () => {
  const game = await play({ level: 60 });
  const show = (view: number) => {
    Manager_T.$_view.f_show(view);
    game.run();
  };
  show(ViewId.GBOSS2);
  expect([isOpen(ViewId.GUILD_CREATE), game.toasts()]).toEqual([false, ['加入公会后才能参加']]);
  show(ViewId.GUILD_HY);
  expect([isOpen(ViewId.GUILD_CREATE), game.toasts()]).toEqual([true, []]);
});

test('a member who becomes a leader sees that there are applicants', async () => {
  const game = await playAs($_JOB_NORMAL);
  const guild = ownGuild(game);
  const master = addPlayer(game, '乙');
  enterGuild(game.world, guild, master.id);
  guild.jobs = { [master.id]: GuildJob.MASTER };
  guild.applicants = [{ id: addPlayer(game, '丙').id, time: game.world.seconds }];
  game.world.askAs(master, GuildChangeJobCMD, { rid: game.role.id, $_jobType: $_JOB_VICE });
  game.run();
  expect(models.red.f_isRed(RedId.GUILD_HALL)).toBe(true);
});

test('a player who moves to another guild keeps the setting to welcome new members', async () => {
  const game = await playAs($_JOB_NORMAL);
  controls.$_guild.f_setAutoWelcome(true);
  controls.$_guild.f_depart(0);
  game.run();
  expect([model().id, model().$_autoWelcome]).toEqual([0, false]);
  enterGuild(game.world, guildAt(game.world, guildId(game.role.server, 3), 1) as Guild, game.role.id);
  game.run();
  expect([model().$_jobType, model().$_autoWelcome]).toEqual([$_JOB_NORMAL, true]);
});

test('when the player is dismissed, all views of the guild close', async () => {
  const game = await playAs($_JOB_NORMAL);
  const master = addPlayer(game, '乙');
  /** Makes the player a member of the guild again, and the second player its master. */
  const joinAgain = () => {
    const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
    if (!game.role.values.$_guildId) enterGuild(game.world, guild, game.role.id);
    if (!master.values.$_guildId) enterGuild(game.world, guild, master.id);
    guild.jobs = { [master.id]: GuildJob.MASTER };
    guild.sentAway = 0;
    game.run();
  };
  const dismissPlayer = () => {
    game.world.askAs(master, GuildDepartCMD, { rid: game.role.id });
    game.run();
  };
  joinAgain();
  game.open(ViewId.GUILD_ZD);
  dismissPlayer();
  expect(isOpen(ViewId.GUILD_ZD)).toBe(false);
  expect(scene().f_isShowMain).toBe(true);
  expect(model().id).toBe(0);
  expect(model().f_showName).toBeUndefined();
  expect(models.$_role?.$_guildId).toBe(0);
  expect(model().$_memList).toEqual([]);

  joinAgain();
  openGuildGrounds(game);
  game.open(ViewId.GUILD_ZD);
  game.tap('$_others');
  expect([isOpen(ViewId.GUILD_OTHER), isOpen(ViewId.GUILD_ZD)]).toEqual([true, false]);
  dismissPlayer();
  expect(isOpen(ViewId.GUILD_OTHER)).toBe(false);
  expect(isOpen(ViewId.GUILD_ZD)).toBe(false);
  expect(scene().f_isShowMain).toBe(true);

  // The map of the guild guard leads to the city, although the player has come from the guild grounds.
  joinAgain();
  openGuildGrounds(game);
  game.open(ViewId.GWARD);
  dismissPlayer();
  expect([isOpen(ViewId.GWARD), scene().f_isShowMain]).toEqual([false, true]);

  // The player is dismissed while his connection is lost.
  joinAgain();
  game.open(ViewId.GUILD_ZD);
  game.world.drop();
  game.world.askAs(master, GuildDepartCMD, { rid: game.role.id });
  game.run(10_000);
  expect([model().id, isOpen(ViewId.GUILD_ZD)]).toEqual([0, false]);
});

test('when the master leaves, another member becomes master', async () => {
  const game = await playAs($_JOB_MASTER);
  const guild = ownGuild(game);
  const members = membersOf(game.world, game.role, guild);
  controls.$_guild.f_depart(0);
  game.run();
  expect(masterOf(guild)).toBe(members[1].id);
  expect(player(game.world, game.role, members[1].id)?.guildJob).toBe(GuildJob.MASTER);
});

test('a dissolved guild has no members', async () => {
  const game = await playAs($_JOB_MASTER);
  const guild = ownGuild(game);
  controls.$_guild.f_jiesan();
  game.run();
  expect(players(game.world, game.role).filter(({ guildId }) => guildId === guild.id)).toEqual([]);
  expect([model().id, model().$_guildList.f_length]).toEqual([0, 9]);
});

test('leaders can change the description of the guild, raise its level and recruit', async () => {
  const game = await playAs($_JOB_VICE);
  const guild = ownGuild(game);
  guild.exp = 600;
  game.open(ViewId.GUILD_ZD);
  game.run();
  game.tap('$_edit');
  game.type('$_input', '<b>一起</b>');
  game.tap('$_edit');
  expect([game.server.received(GuildDescCMD).length, game.text('$_desc')]).toEqual([1, '<b>一起</b>']);
  game.tap('$_levUp');
  expect(model().lev).toBe(2);
  expect(model().exp).toBe(100);
  expect(game.text('$_nextLev')).toBe('3级');

  game.tap('$_zhaomu');
  game.tap('$_zhaomu');
  expect(game.toasts()).toEqual(['招募信息已发出', expect.stringMatching(/^\d+秒后才能再次招募$/)]);
});

test('without a connection, the player keeps what he has typed', async () => {
  const game = await playAs($_JOB_VICE);
  const { world } = game;
  const tapOffline = (button: string) => {
    world.isOpen = false;
    world.drop();
    game.run(50);
    game.tapQuickly(button);
    world.isOpen = true;
    game.run(5000);
  };
  game.open(ViewId.GUILD_ZD);
  game.tap('$_edit');
  game.type('$_input', '一起');
  tapOffline('$_edit');
  expect(game.text('$_input')).toBe('一起');
  game.tap('$_edit');
  expect(game.text('$_desc')).toBe('一起');

  game.open(ViewId.GUILD_ZD, 2);
  game.type('$_input', '大家好');
  tapOffline('$_sendBack');
  expect(game.text('$_input')).toBe('大家好');

  game.open(ViewId.GUILD_CREATE_TIPS);
  game.type('$_input', '夜行');
  game.role.values.f_gold = 1000;
  tapOffline('$_create');
  expect(game.text('$_input')).toBe('夜行');
});

test('a player cannot apply to a guild that requires more power than he has', async () => {
  const game = await playAs($_JOB_VICE);
  const guild = ownGuild(game);
  game.open(ViewId.GUILD_APPLY_FIGHT_TIP);
  for (const [typed, message] of [
    ['战力', '请输入正确的战力'],
    ['-5', '请输入正确的战力'],
    ['5000001', '战力要求太高了'],
  ]) {
    game.type('$_input', typed);
    game.tap('确定');
    expect(game.toasts()).toEqual([message]);
  }
  game.type('$_input', '300000');
  game.tap('确定');
  expect(game.toasts()).toEqual(['战力要求已更新']);
  expect(model().$_applyFightLimit).toBe(300_000);
  expect(guild.limit).toBe(300_000);
  const weak = addPlayer(game, '丙');
  game.world.askAs(weak, GuildApplyJoinCMD, { $_guildId: guild.id, $_isApply: true });
  expect(guild.applicants).toEqual([]);
});

test('members can chat on the news page of the guild', async () => {
  const game = await playAs($_JOB_NORMAL);
  game.open(ViewId.GUILD_ZD, GuildConst.$_TAB_ZD_DONGTAI);
  game.type('$_input', '大家好！');
  game.tap('$_sendBack');
  expect([game.sees('测试：大家好'), game.text('$_input')]).toEqual([true, '']);
  game.type('$_input', '！！');
  game.tap('$_sendBack');
  expect(game.server.received(ChatChannelMsgCMD)).toEqual([{ $_channel: ChatChannelType.$_CORPS, $_text: '大家好' }]);
  game.toasts();
  game.tap('$_welcomeCheck');
  expect([model().$_autoWelcome, game.role.membership.greets]).toEqual([true, true]);
  // The chat counts the line as unread until the player opens the guild channel there.
  const unread = () => models.f_getChat().f_getChatNum(ChatChannelType.$_CORPS);
  expect(unread()).toBe(1);
  game.open(ViewId.CHAT);
  expect([models.f_getChat().$_curSelCnl, unread()]).toEqual([ChatChannelType.$_CORPS, 0]);
  expect(game.sees('大家好')).toBe(true);
});

test('guilds with free places, a high level and a low required power are listed first', () => {
  const guild = (id: number, lev: number, $_fightLimit: number, $_memCnt = 1) =>
    new GuildListInfo({ id, lev, $_fightLimit, $_memCnt });
  return play({ login: false }).then(() => {
    const all = [guild(1, 3, 0, 99), guild(2, 1, 0), guild(4, 2, 9), guild(3, 2, 9), guild(5, 2, 1)];
    expect(bestFirst(all).map(({ id }) => id)).toEqual([5, 3, 4, 2, 1]);
  });
});

test('when a player joins a guild, his applications to other guilds end', async () => {
  const game = await playAs($_JOB_MASTER);
  const guild = ownGuild(game);
  guild.isOpen = false;
  const other = addPlayer(game, '甲');
  game.world.askAs(other, GuildApplyJoinCMD, { $_guildId: guild.id, $_isApply: true });
  game.run();
  expect(model().f_isZdMemRed).toBe(true);
  enterGuild(game.world, guildAt(game.world, guildId(game.role.server, 5), 1) as Guild, other.id);
  game.run();
  expect([model().f_isZdMemRed, guild.applicants]).toEqual([false, []]);
});

test('the members are told who has dissolved their guild', async () => {
  const game = await playAs($_JOB_NORMAL);
  const guild = ownGuild(game);
  const other = addPlayer(game, '甲');
  enterGuild(game.world, guild, other.id);
  guild.jobs = { [other.id]: $_JOB_MASTER };
  game.run();
  game.toasts();
  game.world.askAs(other, GuildJiesanCMD, {});
  game.run();
  expect(model().id).toBe(0);
  expect(game.toasts()).toEqual(['甲解散了公会']);
  expect(game.role.mail.mails.at(-1)?.title).toBe('公会解散');
});

test('applications end when the last member leaves the guild', async () => {
  const game = await play({ level: 30 });
  const other = addPlayer(game, '甲');
  const guild = foundGuild(game.world, other, '夜行');
  game.open(ViewId.GUILD_CREATE);
  game.run();
  game.type('$_input', '夜行');
  game.tap('查找');
  game.tap('申请');
  expect([game.sees('取消'), guild.applicants.length]).toEqual([true, 1]);
  game.world.askAs(other, GuildDepartCMD, { rid: 0 });
  game.run();
  expect([game.sees('申请'), guild.applicants]).toEqual([true, []]);
  // The list still shows the guild. The guild disappears from it when the player applies again.
  game.tap('申请');
  expect([game.toasts(), game.sees('没有找到这样的公会')]).toEqual([['暂时无法这样操作'], true]);
});

test('a player who was dismissed while he was away no longer sees the chat of that guild', async () => {
  const game = await playAs($_JOB_NORMAL);
  const guildChat = () => models.f_getChat().f_getInfos(ChatChannelType.$_CORPS);
  controls.$_chat.f_channelChat(ChatChannelType.$_CORPS, '大家好');
  game.run();
  expect(guildChat().length).toBeGreaterThan(0);
  controls.$_login.f_doLoginOut(false, false);
  leaveGuild(game.world, game.role, ownGuild(game), game.role.id);
  game.enter();
  expect(guildChat()).toEqual([]);
});

test('the guild skills are complete even if the data end before the limits for dismissals', async () => {
  await play({ login: false });
  const b = new ByteArrayExtend_T();
  const skill = new GuildSkillCVO({ id: 11, $_lev: 1, $_localtion: 1 });
  new GuildDicCVO({ $_skills: new Map([[skill.id, new Map([[skill.$_lev, skill]])]]) }).f_write(b);
  const table = new GuildDicCVO();
  expect(() => table.f_parse(new ByteArrayExtend_T(b.f_buffer.slice(0, -2)))).toThrow(RangeError);
  expect(table.f_getSkillIds2(1)).toEqual([skill.id]);
});
