import { expect, it } from 'vitest';
import { type ModeName, openingHours } from '../../../world/content/calendar';
import { guildId } from '../../../world/content/simulatedPlayers';
import { runCommand } from '../../../world/core/admin';
import { growTo } from '../../../world/core/testers';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { giveRedPacket } from '../../../world/guild/redpackets/packets';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { PaimaiInfoCMD } from '../../guild/auction/messages';
import { PaimaiConst } from '../../guild/auction/PaimaiConst';
import { PaimaiInfo } from '../../guild/auction/records';
import { PacketType } from '../../guild/redpackets/tables';
import { DailyActivityId } from '../../home/icons/IconConst';
import { isOpen, play } from '../../testing/play';
import { ActPushConst } from './ActPushConst';
import { reminders } from './reminders';

const model = () => models.f_getActPush();
/**
 * Ids of reminders. `PRIVILEGE` says that a privilege has expired. `TASKS` leads to the daily tasks and has the lowest
 * priority. `LIST` leads to the list of modes and has the highest priority.
 */
const [PRIVILEGE, TASKS, LIST] = [1, 21, 22];
/** Reminder to join a guild. */
const GUILD = 18;

it('the mascot shows the most important reminder that is not paused', async () => {
  // The player has already defeated the treasure bosses for new roles (`pve/babyboss`), so they cause no reminder.
  const game = await play({ level: 20, treasureBoss: { newRole: { n: 0, group: 3, beaten: 35 } } });
  model().f_closeTip(GUILD);
  game.run(1100);
  expect([game.sees('$_mascotArea'), model().$_nowShowId]).toEqual([true, LIST]);
  // Reminders pause by themselves after a minute. The server's time may arrive a second late.
  game.run(62_000);
  expect(model().$_nowShowId).toBe(TASKS);
  Object.assign(models.f_getTequan().f_getInfo(1), { f_isShowTips: () => true });
  game.run(1100);
  expect([game.text('$_mascotText'), model().$_nowShowId]).toEqual(['成长特权到期啦！', PRIVILEGE]);
  model().f_closeTip(PRIVILEGE);
  game.run(1100);
  expect(model().$_nowShowId).toBe(TASKS);
  game.run(62_000);
  expect(model().$_nowShowId).toBe(0);
  game.tap('$_mascotArea');
  expect(isOpen(ViewId.ACT_PUSH)).toBe(true);
});

it('a reminder leads players without a guild to the guild list', async () => {
  const game = await play({ level: 30 });
  for (let tip = 1; tip <= 33; tip++) if (tip !== GUILD) model().f_closeTip(tip);
  game.run(1100);
  expect(model().$_nowShowId).toBe(GUILD);
  game.tap('加入公会，和大家一起冒险吧！');
  expect(isOpen(ViewId.GUILD_CREATE)).toBe(true);
  game.run(1100);
  expect(model().$_nowShowId).not.toBe(GUILD);
});

it('while no reminder is due, a tap on the mascot opens the list of modes', async () => {
  const game = await play({ level: 20 });
  for (const { id } of [...model().f_getList()]) model().f_closeTip(id);
  for (let tip = 1; tip <= 33; tip++) model().f_closeTip(tip);
  game.run(1100);
  expect([game.sees('$_mascotArea'), game.sees('$_mascotBubble')]).toEqual([true, false]);
  game.tap('$_mascotArea');
  expect(isOpen(ViewId.ACT_PUSH)).toBe(true);
});

it('the mascot is hidden until the player has unlocked it', async () => {
  const game = await play({ level: 5 });
  game.run(1100);
  expect(game.sees('$_mascotArea')).toBe(false);
});

it('reminders of guild activities are only due for guild members', async () => {
  await play({ level: 40 });
  models.f_getActIcon().f_getActIconInfo(DailyActivityId.$_GBOSS).f_updateInfo(1, 600);
  expect(reminders[8]?.isDue()).toBe(false);
});

it('a tap on a reminder opens the page that the reminder is about', async () => {
  const game = await play({ level: 40, login: false, date: new Date(2026, 4, 6, 15) });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  enterGuild(game.world, guild, game.role.id);
  game.enter();
  const [OUTBID, RED_PACKET] = [29, 20];
  for (let tip = 1; tip <= 33; tip++) if (![OUTBID, RED_PACKET].includes(tip)) model().f_closeTip(tip);
  giveRedPacket(game.world, guild, { name: '伙伴' }, PacketType.GOLD, 50);
  // The player was the highest bidder of a server auction, and another player has bid more.
  const lot = new PaimaiInfo({
    $_sId: 7,
    $_cvoId: 1,
    $_endTime: game.world.seconds + 600,
    $_isSaleEd: false,
    $_fromId: 5,
    $_fromName: '甲',
    $_fromPrice: 200,
  });
  models.f_getPaimai().$_daySelfIdList.push(7);
  game.server.push(PaimaiInfoCMD, { $_type: PaimaiConst.$_TYPE_SERVER, $_change: 0, $_infos: [lot] });
  game.run(10_000);
  game.tap('有人出价比你高！');
  expect(isOpen(ViewId.PAIMAI)).toBe(true);
  game.close();
  game.run(10_000);
  game.tap('公会里有红包！');
  expect([isOpen(ViewId.GUILD_HY), game.sees('抢红包')]).toEqual([true, true]);
});

it('the remaining time in a reminder changes when new goods prolong the auction', async () => {
  const game = await play({ level: 40 });
  const AUCTION = 28;
  for (let tip = 1; tip <= 33; tip++) if (tip !== AUCTION) model().f_closeTip(tip);
  const timeAfterOffer = (id: number, seconds: number) => {
    const lot = new PaimaiInfo({ $_sId: id, $_cvoId: 1, $_endTime: game.world.seconds + seconds });
    game.server.push(PaimaiInfoCMD, { $_type: PaimaiConst.$_TYPE_GUILD, $_change: 0, $_infos: [lot] });
    game.run(3000);
    return game.text('$_mascotTime').slice(0, 5);
  };
  expect([timeAfterOffer(7, 600), timeAfterOffer(8, 7200)]).toEqual(['00:09', '01:59']);
});

it('the list offers each mode only during its opening hours', async () => {
  const game = await play({ login: false });
  growTo(game.world, game.role, 30);
  game.enter();
  const modesWithHours: Readonly<Record<number, ModeName>> = {
    7: 'worldBoss',
    8: 'warCollege',
    16: 'guildWar',
    17: 'strongholds',
    18: 'guildBoss',
    19: 'guildGuard',
  };
  const wrong: string[] = [];
  for (let day = 1; day <= 7; day++) {
    for (const hour of [9, 13, 21]) {
      runCommand(game.world, game.role, `clock ${day} ${hour}`);
      // Skip the minutes in between instead of simulating them.
      delete game.world.world.minute;
      game.run(3000);
      for (const row of models.f_getActPush().f_getList()) {
        const isOffered = model().f_getListState(row) === ActPushConst.$_STATE_OPEN;
        const mode = modesWithHours[row.id];
        // Mode 20 is the treasure boss, which the player has already defeated. Mode 21 (championship) is not checked.
        const isWithinHours = mode
          ? openingHours(game.world, mode).isOpen
          : row.id !== 20 && (row.id !== 21 || isOffered);
        if (isOffered !== isWithinHours) wrong.push(`${row.id} on day ${day} at ${hour}: ${isOffered}`);
      }
    }
  }
  expect(wrong).toEqual([]);
});
