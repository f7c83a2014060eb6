import { expect, it } from 'vitest';
import { GuildJob, guildId } from '../../../world/content/simulatedPlayers';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { warOf } from '../../../world/guild/war/event';
import { BOSS_HP, BOXES, CHALLENGES, chapters, MARK_SECONDS, PAUSE_SECONDS } from '../../../world/guild/war/tables';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import {
  GuildBattleBuyCMD,
  GuildBattleChallengeCMD,
  GuildBattleFocusCMD,
  GuildBattleGetBoxCMD,
  GuildBattleRankCMD,
  GuildTaxCMD,
} from './messages';

const HOUR = 3600;
let game: Game;
const model = () => models.f_getGuildBattle();
const ownGuild = () => game.role.values.$_guildId;
const isRed = (id: number) => models.red.f_isRed(id);

/** Starts a game on a day in May 2024. The 7th is a Tuesday. The role is a member or the master of the fourth guild. */
const start = async (
  day: number,
  hour: number,
  { isMaster = false, ...options }: PlayOptions & { isMaster?: boolean } = {},
) => {
  const date = new Date(2024, 4, day, hour, 1);
  game = await play({ level: 60, openDay: 10, date, ...options, login: false });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 10) as Guild;
  if (isMaster) guild.jobs = { [game.role.id]: GuildJob.MASTER };
  enterGuild(game.world, guild, game.role.id);
  game.enter();
  game.run();
};
/** Moves the clock forward and reconnects the client. */
const skip = (seconds: number) => {
  game.world.world.ahead = (game.world.world.ahead ?? 0) + seconds;
  game.world.drop();
  game.run(10_000);
};
/** Fights against the boss of a chapter. The chapters are places on the map of the war. */
const fight = (chapter: number) => {
  controls.$_guildBattle.f_sendChallenge(chapter);
  game.run();
  fightOut(game);
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
};
const returnToChapter = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.GUILD_BATTLE_CHALLENGE), 'the chapter shows again');
  game.run();
};
/** Adds damage that the player has done to the boss of another chapter. */
const fightElsewhere = (chapter: number) =>
  warOf(game.world).war.strikes.push({
    at: game.world.seconds,
    who: game.role.id,
    guild: ownGuild(),
    chapter,
    force: 1,
  });
/** Adds so much damage to the boss of a chapter that the player's guild takes the chapter with the next hit. */
const prepareVictory = (chapter: number) => {
  const { war, simulation } = warOf(game.world);
  const strike = { at: game.world.seconds, who: game.role.id, guild: ownGuild(), chapter };
  war.strikes.push({ ...strike, force: simulation.hp[chapter - 1] }, { ...strike, force: BOSS_HP[chapter - 1] - 0.01 });
};

it('the guild with the most damage takes a chapter when its boss falls', async () => {
  await start(7, 12);
  expect([isRed(RedId.GUILD_WAR), isRed(RedId.GUILD_WAR_TIP)]).toEqual([true, true]);
  game.open(ViewId.GUILD_BATTLE_MAIN);
  game.run();
  // Simulated players have been fighting since ten o'clock.
  expect(model().$_occupyInfo).toHaveLength(9);
  expect([game.text('$_actTime'), game.text('$_challengeCount')]).toEqual([
    expect.stringMatching(/^距离结束 07:58:5\d$/),
    '剩余挑战次数：5',
  ]);
  expect(game.sees('$_focuBack')).toBe(false);

  game.tap('$_cityIcon', 1);
  expect([isOpen(ViewId.GUILD_BATTLE_CHALLENGE), game.text('$_cityName')]).toEqual([true, '迷雾渡口']);
  const others = model().f_getRankInfo(2, 1) ?? [];
  expect(others.length).toBeGreaterThan(5);
  expect(others[0].$_rank).toBe(1);
  expect(others[0].$_damage).toBeGreaterThan(others[4].$_damage);
  expect(game.sees('$_damageTxt', 4)).toBe(true);
  // Although the boss survives, the player gets a reward and sees the victory screen.
  const { f_guildCoin } = game.role.values;
  game.tap('$_challengeBack');
  fightOut(game);
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), game.role.values.f_guildCoin > f_guildCoin]).toEqual([true, true]);
  returnToChapter();
  expect([game.text('$_cityName'), model().f_getChaCount()]).toEqual(['迷雾渡口', CHALLENGES - 1]);
  expect(model().$_selfGuildInfo?.$_hurt).toBeGreaterThan(0);
  game.tap('$_challengeBack');
  expect(game.toasts().at(-1)).toContain('休整中');
  game.tap('$_roleBack');
  expect(game.server.received(GuildBattleRankCMD).at(-1)).toEqual({ $_monsterIndex: 2, $_type: 2 });
  expect(game.text('$_roleName')).toContain('我的排名：第');

  // After a reconnection, the page still shows the result in this chapter, not the result in all chapters.
  fightElsewhere(9);
  const ownDamage = game.text('$_selfDamage');
  skip(PAUSE_SECONDS);
  expect(game.text('$_selfDamage')).toBe(ownDamage);
  prepareVictory(2);
  fight(2);
  returnToChapter();
  game.tap('$_closeBtn');
  expect(
    model()
      .$_occupyInfo?.filter((holder) => model().f_isOwn(holder))
      .map(({ $_index }) => $_index),
  ).toEqual([2]);
  expect([isOpen(ViewId.GUILD_BATTLE_MAIN), game.sees('$_nameBack', 1)]).toEqual([true, true]);
});

it('members receive rewards, boxes and taxes after the war', async () => {
  await start(7, 19);
  fight(1);
  returnToChapter();
  game.world.world.ahead = HOUR - 180;
  game.run(1000);
  prepareVictory(9);
  // This fight begins during the war and ends after it. It still counts.
  controls.$_guildBattle.f_sendChallenge(9);
  game.world.world.ahead += 180;
  fightOut(game);
  game.run(70_000);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  const rewards = game.role.mail.mails.filter(({ title }) => title === '公会战');
  expect([rewards.length, rewards[0].text]).toEqual([1, expect.stringMatching(/第\d+名/)]);
  returnToChapter();
  expect([model().$_enterCount, game.sees('$_list')]).toEqual([2, false]);
  game.tap('$_challengeBack');
  expect(game.toasts().at(-1)).toBe('每周二、周五10:00~20:00开战');

  expect(isRed(RedId.GUILD_WAR)).toBe(true);
  expect(isRed(RedId.GUILD_WAR_TIP)).toBe(false);
  expect(model().f_isCanGetAward()).toBe(true);
  skip(HOUR);
  game.open(ViewId.GUILD_BATTLE_GIFT);
  game.run();
  // Other members have opened some of the boxes.
  const opened = model().$_allBoxInfo ?? new Map();
  expect([opened.size > 0, opened.size < BOXES]).toEqual([true, true]);
  const [first] = opened.keys();
  controls.$_guildBattle.f_sendGetBox(first);
  game.run();
  expect([game.toasts().at(-1), model().$_isGetAward]).toEqual(['来晚了一步，已被他人抢先', false]);
  const closed = Array.from({ length: BOXES }, (_, i) => i).find((i) => !opened.has(i)) as number;
  game.tap('$_box', closed);
  expect([game.text('$_nickName', closed), model().$_isGetAward]).toEqual([game.role.name, true]);
  controls.$_guildBattle.f_sendGetBox(closed + 1);
  game.run();
  expect([game.toasts().at(-1), game.server.received(GuildBattleGetBoxCMD)]).toEqual(['奖励已领取', expect.any(Array)]);

  expect(model().$_taxId).toBe(9);
  expect(isRed(RedId.GUILD_WAR_TAX)).toBe(true);
  expect(model().f_getTaxCount()).toBe(1);
  skip(2 * HOUR);
  game.close();
  game.open(ViewId.GUILD_TAX);
  game.tap('$_btn');
  expect(model().$_taxGetCount).toBe(3);
  expect(isRed(RedId.GUILD_WAR_TAX)).toBe(false);
  expect(isRed(RedId.GUILD_WAR)).toBe(false);
  controls.$_guildBattle.f_sendGetTax();
  game.run();
  expect([game.server.received(GuildTaxCMD).length, game.toasts().at(-1)]).toEqual([2, '冷却中，请稍后再试']);

  // The next war ends on Friday, and uncollected taxes are mailed.
  skip(69 * HOUR);
  const { $_taxGain, $_taxMax } = chapters.rows[8];
  const mailedTaxes = game.role.mail.mails.filter(({ text }) => text.includes('公会税收')).map(({ gains }) => gains);
  const multiply = (gains: string, factor: number) =>
    gains.replace(/\d+(?=\||$)/g, (count) => `${factor * Number(count)}`);
  expect(mailedTaxes).toEqual([multiply($_taxGain, $_taxMax - 3)]);
});

it('members fight in the chapter that the master of their guild has marked', async () => {
  await start(7, 12, { isMaster: true });
  game.open(ViewId.GUILD_BATTLE_MAIN);
  game.run();
  const before = warOf(game.world).simulation.fighterCount(ownGuild());
  game.toasts();
  game.tap('$_focuBack');
  game.run(5000);
  expect(game.toasts().filter((text) => text === '请选择要集火的营地')).toHaveLength(3);
  // A second tap does not cancel the selection.
  game.tap('$_focuBack');
  expect(game.toasts()).toContain('请选择要集火的营地');
  game.tap('$_cityIcon', 3);
  expect([game.server.received(GuildBattleFocusCMD), isOpen(ViewId.GUILD_BATTLE_CHALLENGE)]).toEqual([
    [{ $_index: 4 }],
    false,
  ]);
  expect(model().$_focusId).toBe(4);
  expect(game.sees('$_focus')).toBe(true);
  expect(game.sees('$_focusCd')).toBe(true);
  game.toasts();
  game.tap('$_focuBack');
  expect(game.toasts()).toEqual(['集火令还在冷却，稍后再来']);
  skip(MARK_SECONDS + 60);
  const { simulation } = warOf(game.world);
  expect(model().$_focusId).toBe(0);
  expect([simulation.fighterCount(ownGuild(), 4) > 0, simulation.fighterCount(ownGuild()) > before]).toEqual([
    true,
    true,
  ]);
});

it('the server refuses requests outside the opening hours', async () => {
  await start(7, 9);
  controls.$_guildBattle.f_sendAllPoolInfo();
  game.run();
  expect([model().$_occupyInfo?.length, isRed(RedId.GUILD_WAR_TIP)]).toEqual([9, false]);
  for (const ask of [
    () => controls.$_guildBattle.f_sendChallenge(1),
    () => controls.$_guildBattle.f_sendBuy(),
    () => controls.$_guildBattle.f_sendGetBox(0),
  ]) {
    game.toasts();
    ask();
    game.run();
    expect(game.toasts()).toEqual(['现在不是开放时间']);
  }
  expect(game.role.guildWar.challenges).toBe(0);
});

it('the VIP level limits how many challenges a player can buy', async () => {
  await start(7, 10);
  game.role.values.f_gold = 1000;
  game.open(ViewId.GUILD_BATTLE_MAIN);
  game.tap('$_addBack');
  game.tap('$_yes');
  expect([model().f_getChaCount(), game.role.values.f_gold]).toEqual([CHALLENGES + 1, 980]);
  game.tap('$_addBack');
  game.tap('$_yes');
  expect([game.toasts().at(-1), game.server.received(GuildBattleBuyCMD).length]).toEqual([
    expect.stringContaining('上限'),
    1,
  ]);
});

it('a player who changes his guild cannot fight, buy challenges or open boxes for the new one that day', async () => {
  await start(7, 10);
  game.role.values.f_gold = 1000;
  fight(1);
  game.role.guildWar.guild++;
  game.role.guildWar.time = 0;
  controls.$_guildBattle.f_sendChallenge(1);
  game.run();
  expect([game.toasts().at(-1), game.server.received(GuildBattleChallengeCMD).length]).toEqual(['暂时无法这样操作', 2]);
  const { f_gold } = game.role.values;
  controls.$_guildBattle.f_sendBuy();
  game.run();
  expect([game.toasts().at(-1), game.role.values.f_gold]).toEqual(['暂时无法这样操作', f_gold]);
  skip(10 * HOUR);
  expect([model().f_isInAwardHour(), model().f_isCanGetAward()]).toEqual([true, false]);
});

it('a tap on the text below a button of the map opens the window of that button', async () => {
  await start(7, 12);
  game.open(ViewId.GUILD_BATTLE_MAIN);
  const views = {
    宝箱: ViewId.GUILD_BATTLE_GIFT,
    排行: ViewId.GUILD_BATTLE_RANK,
    排名奖励: ViewId.GUILD_BATTLE_RANK_AWARD,
    参战公会: ViewId.GUILD_BATTLE_GUILD_SHOW,
    税收: ViewId.GUILD_TAX,
  };
  for (const [text, view] of Object.entries(views)) {
    game.tap(text);
    expect(isOpen(view), text).toBe(true);
    game.close(view);
  }
});

it('the rankings and the list of guilds fill when the server has answered', async () => {
  await start(7, 12);
  game.open(ViewId.GUILD_BATTLE_RANK);
  game.run();
  expect(game.sees('$_damageTxt', 4)).toBe(true);
  game.tap('$_roleBack');
  game.run();
  expect(game.sees('$_damageTxt', 4)).toBe(true);
  game.close();
  game.open(ViewId.GUILD_BATTLE_GUILD_SHOW);
  game.run();
  expect(game.text('$_leftName')).toMatch(/^S\d+ /);
});
