import { expect, test } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { countDeed } from '../../../world/core/deeds';
import { setValues } from '../../../world/core/values';
import {
  endGuild,
  enterGuild,
  foundGuild,
  type Guild,
  guildAt,
  guildOf,
  leaveGuild,
} from '../../../world/guild/core/guilds';
import {
  actForSimulatedMembers,
  countForTargets,
  sharedProgressOf,
} from '../../../world/guild/programme/sharedProgress';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import type { Claim } from '../../tasks/claim';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { GuildConst } from '../core/GuildConst';
import { GuildDailySignCMD, GuildRoleSkillCMD } from '../core/programmeMessages';
import type { GuildHyPanel } from './views/GuildHyPanel';
import { filledWidth } from './views/GuildHyTargetView';

const { $_TAB_HUOYUE_TASK, $_TAB_HUOYUE_TARGET } = GuildConst;
const model = () => models.f_getGuild();
const ownGuild = (game: Game) => guildOf(game.world, game.role) as Guild;

/** Starts a game in which the role is a member of a guild. */
async function playAsMember(options: PlayOptions = {}): Promise<Game> {
  const game = await play({ level: 30, ...options, login: false });
  enterGuild(game.world, guildAt(game.world, guildId(game.role.server, 4), 1) as Guild, game.role.id);
  game.enter();
  game.run();
  return game;
}

// Half a minute before midnight
const WEDNESDAY_NIGHT = new Date(2026, 4, 6, 23, 59, 30);
const SUNDAY_NIGHT = new Date(2026, 4, 10, 23, 59, 30);
const nextDay = (game: Game) => {
  const today = game.world.dayOf();
  game.runUntil(() => game.world.dayOf() !== today, 'the day has ended');
  game.run(10_000);
};

test('the sign-in window opens when a member enters the guild grounds, unless he has already signed in that day', async () => {
  const game = await playAsMember({ date: WEDNESDAY_NIGHT });
  const enterGuildGrounds = () => {
    controls.map.f_showMain();
    game.run();
    controls.map.f_showGuild();
    game.run();
  };
  enterGuildGrounds();
  expect(isOpen(ViewId.GUILD_SIGN)).toBe(true);
  game.close(ViewId.GUILD_SIGN);
  enterGuildGrounds();
  expect(isOpen(ViewId.GUILD_SIGN)).toBe(true);
  const { f_guildCoin } = game.role.values;
  game.tap('领取');
  expect([isOpen(ViewId.GUILD_SIGN), model().$_dailySign]).toEqual([false, 1]);
  expect(game.role.values.f_guildCoin).toBeGreaterThan(f_guildCoin);
  enterGuildGrounds();
  expect(isOpen(ViewId.GUILD_SIGN)).toBe(false);
  controls.$_guild.f_dailyAward();
  game.run();
  expect([game.server.received(GuildDailySignCMD).length, game.toasts()]).toEqual([2, ['奖励已领取']]);
  nextDay(game);
  expect(model().$_dailySign).toBe(0);
});

test('a member can donate only once a day', async () => {
  const game = await playAsMember({ date: WEDNESDAY_NIGHT });
  const guild = ownGuild(game);
  setValues(game.world, game.role, { f_gold: 19, f_donate: 0 });
  controls.$_guild.f_donate(3);
  game.run();
  expect([game.toasts(), game.role.programme.donation]).toEqual([['道具不足'], 0]);
  setValues(game.world, game.role, { f_gold: 20, f_coin: 20_000 });
  // Players who have not donated today start on the page of donations.
  game.open(ViewId.GUILD_HY);
  expect(game.sees('每天只能选一种捐献哦')).toBe(true);
  game.tap('$_donate', 1);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(game.role.values.f_gold).toBe(0);
  expect(game.role.values.f_donate).toBe(400);
  expect(guild.exp).toBe(30);
  expect(model().exp).toBe(30);
  expect([model().$_donateType, game.sees('每天只能选一种捐献哦')]).toEqual([2, false]);
  expect([0, 1, 2].map((row) => game.sees('$_donate', row))).toEqual([true, false, true]);
  expect(() => game.tap('$_donate', 0)).toThrow('takes no touches');
  nextDay(game);
  expect(model().$_donateType).toBe(0);
  expect([0, 1, 2].map((row) => game.sees('$_donate', row))).toEqual([true, true, true]);
});

test('the donations of all members together open boxes', async () => {
  const game = await playAsMember({ date: WEDNESDAY_NIGHT });
  sharedProgressOf(game.world, ownGuild(game)).given = 50;
  setValues(game.world, game.role, { f_gold: 20 });
  controls.$_guild.f_donate(2);
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(model().$_jsProgress).toBe(65);
  // The first box can be opened, the second one not yet.
  game.open(ViewId.GUILD_HY, GuildConst.$_TAB_HUOYUE_JS);
  game.tap('$_touch', 0);
  expect([model().$_jsGains, game.role.values.f_guildCoin]).toEqual([[1], 50]);
  controls.$_guild.f_jsGains(2);
  game.run();
  expect([model().$_jsGains, game.toasts()]).toEqual([[1], ['条件尚未达到']]);
  nextDay(game);
  expect([model().$_jsProgress, model().$_jsGains]).toEqual([0, []]);
});

test('completed daily tasks bring activity points, which open boxes', async () => {
  const game = await playAsMember();
  game.open(ViewId.GUILD_HY, $_TAB_HUOYUE_TASK);
  expect([model().f_isHyTaskRed, model().$_huoyueVal]).toEqual([false, 0]);
  countDeed(game.world, game.role, 'draw', 5);
  countDeed(game.world, game.role, 'buy', 2);
  game.run();
  expect([model().f_isHyTaskRed, model().$_huoyueVal]).toEqual([true, 0]);
  expect(game.part<Claim>('$_claim').state).toBe('ready');
  for (const [type, index] of [
    [4, 1],
    [4, 2],
    [7, 1],
  ]) {
    controls.$_guild.f_huoyueVal(type, index);
    game.run(800);
  }
  expect([game.text('$_value'), model().$_huoyueGains]).toEqual(['40', []]);
  expect([4, 7].map((type) => model().f_getHuoyueGainIdx(type))).toEqual([[1, 2], [1]]);
  controls.$_guild.f_huoyueVal(4, 2);
  controls.$_guild.f_huoyueVal(1, 1);
  game.run();
  expect([model().$_huoyueVal, game.toasts()]).toEqual([40, ['奖励已领取', '条件尚未达到']]);
  game.tap('$_touch', 0);
  expect([model().$_huoyueGains, model().f_isHyTaskRed]).toEqual([[1], false]);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();

  // The ranking has no tab.
  Manager_T.$_view.f_getView<GuildHyPanel>(ViewId.GUILD_HY)?.f_createSubView(GuildConst.$_TAB_HUOYUE_RANK);
  game.run();
  const [first] = model().$_huoyueRanks;
  expect(first.id).toBe(game.role.id);
  expect(first.$_dayValue).toBe(40);
  expect(first.$_weekValue).toBe(40);
  expect(game.sees('$_btnLook', 0)).toBe(false);
});

test('the four skills for heroes of one location must be raised in turn', async () => {
  const game = await playAsMember();
  const price = 5;
  setValues(game.world, game.role, { f_donate: 4 * price });
  game.open(ViewId.GUILD_SKILL);
  game.run();
  expect(models.red.f_isRed(RedId.GUILD_SKILLS)).toBe(true);
  const powerBefore = game.role.values.f_fight;
  for (let i = 0; i < 5; i++) {
    game.tap('$_up');
    game.run(1500);
  }
  // The skills 31 to 34 strengthen heroes with location 3, which is that of the main role.
  expect(game.server.received(GuildRoleSkillCMD).map(({ $_skillId }) => $_skillId)).toEqual([31, 32, 33, 34]);
  expect([game.role.values.f_donate, game.role.values.f_fight > powerBefore]).toEqual([0, true]);
  expect([...model().$_roleSkills]).toEqual([31, 32, 33, 34].map((id) => [id, 1]));
  expect(model().f_getNowSkillId(3)).toBe(31);
  setValues(game.world, game.role, { f_donate: 1000 });
  controls.$_guild.f_roleSkillUp(34);
  game.run();
  expect([model().f_roleSkillLev(34), game.toasts().at(-1)]).toEqual([1, '操作失败，请稍后再试']);
  // The guild's level limits the skills.
  for (const id of [31, 32, 33, 34]) game.role.programme.skills[id] = 16;
  controls.$_guild.f_roleSkillUp(31);
  game.run();
  expect([game.role.programme.skills[31], game.toasts()]).toEqual([16, ['条件尚未达到']]);
});

test('the screen shows a raised skill and selects the next one even if the response was lost', async () => {
  const game = await playAsMember();
  setValues(game.world, game.role, { f_donate: 100 });
  game.open(ViewId.GUILD_SKILL);
  game.run();
  game.server.breakAfter(GuildRoleSkillCMD);
  game.tap('$_up');
  game.run(9000);
  expect(game.sees('魔抗Lv.1')).toBe(true);
  expect(game.text('$_title')).toBe('主角坚甲');
  expect(game.text('$_lev')).toBe('LV.0');
});

test('the screen shows all bonuses for a location when its skills have the maximum level', async () => {
  const skills = Object.fromEntries([31, 32, 33, 34].map((id) => [id, 50]));
  const game = await playAsMember({ programme: { skills: { ...skills, 11: 3, 12: 3, 13: 2, 14: 2 } } });
  game.open(ViewId.GUILD_SKILL);
  game.run();
  expect([model().f_getNowSkillId(3), model().f_getNowSkillId(1)]).toEqual([undefined, 13]);
  expect(game.sees('主角的技能已全部满级')).toBe(true);
  expect(game.sees('$_bonus4')).toBe(true);
  expect(game.sees('$_cost')).toBe(false);
  game.tap('$_up');
  expect(game.server.received(GuildRoleSkillCMD)).toEqual([]);
  game.tap('坦克');
  expect([game.text('$_lev'), game.text('$_nextLev')]).toEqual(['LV.2', 'LV.3']);
});

test('the weekly targets count what all members do', async () => {
  const game = await playAsMember({ date: SUNDAY_NIGHT });
  const guild = ownGuild(game);
  const other = game.world.newRole('伙伴', game.role.server, '伙伴');
  enterGuild(game.world, guild, other.id);
  game.open(ViewId.GUILD_HY, $_TAB_HUOYUE_TARGET);
  countForTargets(game.world, guild, 'sign', 39);
  countForTargets(game.world, guild, 'donate', 80);
  game.run();
  expect([model().$_targetPoints, model().$_guildTargetBoxRed]).toEqual([23, true]);
  game.world.askAs(other, GuildDailySignCMD, {});
  game.run();
  expect([model().$_targetPoints, game.text('$_pointAllTxt')]).toEqual([31, '31']);
  game.tap('$_touch', 0);
  expect([model().$_targetAwardList, model().$_guildTargetBoxRed]).toEqual([[1], false]);
  controls.$_guild.f_getTargReward(1);
  controls.$_guild.f_getTargReward(2);
  game.run();
  expect([model().$_targetAwardList, game.toasts()]).toEqual([[1], ['奖励已领取', '条件尚未达到']]);
  nextDay(game);
  expect(model().$_targetPoints).toBe(0);
  expect(model().$_targetAwardList).toEqual([]);
  expect(game.text('$_pointAllTxt')).toBe('0');
  expect([...model().$_targetTaskInfoMap.values()].some(({ $_progress }) => $_progress)).toBe(false);
});

test('a member can claim the reward for his activity points when the week is over', async () => {
  const game = await playAsMember({ date: SUNDAY_NIGHT });
  Object.assign(game.role.programme, { weekActivity: 300 });
  sharedProgressOf(game.world, ownGuild(game)).active = { [game.role.id]: [0, 300], 1: [0, 1700] };
  controls.$_guild.f_huoyueWeekInfo();
  game.run();
  expect([model().$_hyWeekRole.num, model().$_hyWeekRole.$_isLast]).toEqual([40, false]);
  controls.$_guild.f_weekGain(1);
  game.run();
  expect(game.toasts()).toEqual(['条件尚未达到']);
  nextDay(game);
  controls.$_guild.f_huoyueWeekInfo();
  game.run();
  expect([model().$_hyWeekRole.$_isLast, model().$_hyWeekGuild.$_value]).toEqual([true, 2000]);
  const { f_gold, f_donate } = game.role.values;
  for (const kind of [1, 2, 1]) {
    controls.$_guild.f_weekGain(kind);
    game.run();
  }
  expect([game.role.values.f_gold - f_gold, model().$_hyWeekRole.$_isGain]).toEqual([40, true]);
  expect(game.role.values.f_donate - f_donate).toBeGreaterThan(100);
});

test('a player who leaves his guild receives its unclaimed rewards by mail, and only once', async () => {
  const game = await playAsMember({ date: SUNDAY_NIGHT });
  const guild = ownGuild(game);
  const lettersOf = () =>
    game.role.mail.mails.filter(({ title }) => title === '未领取的奖励').map(({ gains }) => gains);
  game.role.programme.weekActivity = 300;
  sharedProgressOf(game.world, guild).active = { [game.role.id]: [0, 300], 1: [0, 1700] };
  nextDay(game);
  countForTargets(game.world, guild, 'sign', 40);
  countForTargets(game.world, guild, 'donate', 80);
  const lettersBefore = lettersOf().length;
  leaveGuild(game.world, game.role, guild, game.role.id);
  // The first box for the targets, and last week's rewards for the activity of the player and of the guild
  const letters = lettersOf().slice(lettersBefore);
  expect(letters).toEqual([expect.stringMatching(/guild_coin,90\|gold,40\|donate,\d+$/)]);
  enterGuild(game.world, guild, game.role.id);
  game.run();
  for (const claim of [() => controls.$_guild.f_getTargReward(1), () => controls.$_guild.f_weekGain(1)]) {
    claim();
    game.run();
  }
  expect(game.toasts()).toEqual(['奖励已领取', '条件尚未达到']);
  leaveGuild(game.world, game.role, guild, game.role.id);
  expect(lettersOf()).toHaveLength(lettersBefore + 1);
});

test('each member of a dissolved guild receives a share of its reward for the activity of last week', async () => {
  const game = await play({ level: 30, date: SUNDAY_NIGHT });
  const guild = foundGuild(game.world, game.role, '星火');
  const other = game.world.newRole('伙伴', game.role.server, '伙伴');
  enterGuild(game.world, guild, other.id);
  sharedProgressOf(game.world, guild).active = { [game.role.id]: [0, 1000], [other.id]: [0, 1000] };
  nextDay(game);
  game.world.renew(other);
  endGuild(game.world, game.role, guild);
  const shares = [game.role, other].map(({ mail }) => {
    const gains = mail.mails.map((letter) => letter.gains ?? '').join('|');
    return Number(gains.match(/donate,(\d+)/)?.[1]);
  });
  expect([Math.min(...shares) > 1000, shares[0] + shares[1] <= 3000]).toEqual([true, true]);
});

test('simulated members donate and work on the targets once a day', async () => {
  const game = await playAsMember({ date: new Date(2026, 4, 6, 1) });
  const guild = ownGuild(game);
  const { day } = sharedProgressOf(game.world, guild);
  const minutes = Array.from({ length: 1440 }, (_, i) => game.world.secondsAt(day) / 60 + i);
  for (const minute of minutes) actForSimulatedMembers(game.world, game.role.server, minute);
  const { active, given, done } = sharedProgressOf(game.world, guild);
  expect(Object.keys(active).length).toBeGreaterThan(12);
  expect(given).toBeGreaterThan(150);
  expect(given).toBeLessThan(320);
  expect(guild.gained).toBeGreaterThan(300);
  expect(done.sign).toBe(Object.keys(active).length);
  game.run();
  expect(model().$_jsProgress).toBe(given);
});

test('a player who has left his guild cannot sign in, donate or open boxes', async () => {
  const game = await playAsMember();
  leaveGuild(game.world, game.role, ownGuild(game), game.role.id);
  game.run();
  for (const request of [
    controls.$_guild.f_dailyAward,
    () => controls.$_guild.f_jsGains(1),
    () => controls.$_guild.f_donate(1),
  ]) {
    request();
    game.run();
  }
  expect([model().f_isJsRed, game.toasts().filter((text) => text === '暂时无法这样操作').length]).toEqual([false, 3]);
});

test('the bar of the targets ends exactly at a box when its points are reached', () => {
  const needed = [20, 40, 60, 80, 100];
  expect([0, 10, 20, 30, 100, 150].map((points) => Math.round(filledWidth(points, needed)))).toEqual([
    0, 58, 110, 173, 552, 552,
  ]);
});
