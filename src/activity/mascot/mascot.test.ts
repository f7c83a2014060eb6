import { expect, it } from 'vitest';
import { hours, type ModeName } from '../../../world/content/calendar';
import { runCommand } from '../../../world/core/admin';
import { growTo } from '../../../world/core/testers';
import { setValues } from '../../../world/core/values';
import { BattleResultType } from '../../battle/flow/outcome';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { beginFight } from '../../testing/fights';
import { isOpen, play } from '../../testing/play';
import { ActPushConst } from './ActPushConst';
import { reminders } from './reminders';

const model = () => models.f_getActPush();
/** The list of the day comes first, privileges that have run out before the tasks. */
const [PRIVILEGE, TASKS, LIST] = [1, 21, 22];
const GUILD = 18;

it('says what comes first, and after a tap something else for a while', async () => {
  // The bosses of new roles have been beaten.
  const game = await play({ level: 20, treasureBoss: { newRole: { n: 0, group: 3, beaten: 35 } } });
  model().f_closeTip(GUILD);
  game.run(1100);
  expect([game.sees('$_mascotArea'), model().$_nowShowId]).toEqual([true, LIST]);
  // Greetings rest by themselves after a minute.
  game.run(61_000);
  expect(model().$_nowShowId).toBe(TASKS);
  Object.assign(models.f_getTequan().f_getInfo(1), { f_isShowTips: () => true });
  game.run(1100);
  expect([game.text('$_mascotText'), model().$_nowShowId]).toEqual(['成长特权到期啦！', PRIVILEGE]);
  model().f_closeTip(PRIVILEGE);
  game.run(1100);
  expect(model().$_nowShowId).toBe(TASKS);
  game.run(61_000);
  expect(model().$_nowShowId).toBe(0);
  game.tap('$_mascotArea');
  expect(isOpen(ViewId.ACT_PUSH)).toBe(true);
});

it('leads who is in no guild to the guilds', async () => {
  const game = await play({ level: 30 });
  for (let tip = 1; tip <= 33; tip++) if (tip !== GUILD) model().f_closeTip(tip);
  game.run(1100);
  expect(model().$_nowShowId).toBe(GUILD);
  game.tap('加入公会，和大家一起冒险吧！');
  expect(isOpen(ViewId.GUILD_CREATE)).toBe(true);
  game.run(1100);
  expect(model().$_nowShowId).not.toBe(GUILD);
});

it('with nothing to say it stands there alone, and opens the list', async () => {
  const game = await play({ level: 20 });
  for (const { id } of [...model().f_getList()]) model().f_closeTip(id);
  for (let tip = 1; tip <= 33; tip++) model().f_closeTip(tip);
  game.run(1100);
  expect([game.sees('$_mascotArea'), game.sees('$_mascotBubble')]).toEqual([true, false]);
  game.tap('$_mascotArea');
  expect(isOpen(ViewId.ACT_PUSH)).toBe(true);
});

it('says nothing at first where the result of a fight had its buttons', async () => {
  const game = await play({ level: 30 });
  game.run(1100);
  expect(game.sees('$_mascotBubble')).toBe(true);
  beginFight(game, { enemies: [[501]] });
  controls.$_battle.f_sendResult(BattleResultType.$_FAIL);
  game.run(1000);
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_FAIL, false, true);
  game.run(4000);
  Manager_T.$_view.f_hideAll();
  game.run(100);
  expect([game.sees('$_mascotArea'), game.sees('$_mascotBubble')]).toEqual([true, false]);
  game.run(8000);
  expect(game.sees('$_mascotBubble')).toBe(true);
});

it('waits until the player has got so far', async () => {
  const game = await play({ level: 5 });
  game.run(1100);
  expect(game.sees('$_mascotArea')).toBe(false);
});

it('what a guild does is for its members only', async () => {
  await play({ level: 40 });
  models.f_getActIcon().f_getActIconInfo(DailyActivityId.$_GBOSS).f_updateInfo(1, 600);
  expect(reminders[8]?.isDue()).toBe(false);
});

it('the list says what is used up', async () => {
  const game = await play({ level: 40 });
  setValues(game.world, game.role, { f_qingbao: 0, f_rewardCoin: 5 });
  game.run(100);
  expect([9, 10, 14].map((mode) => model().isUsedUp(mode))).toEqual([true, false, false]);
});

it('the list offers each mode in its hours only, on every day of the week', async () => {
  const game = await play({ login: false });
  growTo(game.world, game.role, 30);
  game.enter();
  const inHours: Readonly<Record<number, ModeName>> = {
    ...{ 7: 'worldBoss', 8: 'warCollege', 13: 'crossLadder', 16: 'guildWar', 17: 'strongholds', 18: 'guildBoss' },
    19: 'guildGuard',
  };
  const wrong: string[] = [];
  for (let day = 1; day <= 7; day++) {
    for (const hour of [9, 13, 21]) {
      runCommand(game.world, game.role, `clock ${day} ${hour}`);
      // Nobody lives through what lies between.
      delete game.world.world.minute;
      game.run(3000);
      for (const row of models.f_getActPush().f_getList()) {
        const isOffered = model().f_getListState(row) === ActPushConst.$_STATE_OPEN;
        const mode = inHours[row.id];
        // The bets of the championship begin with its second day, and new roles have their bosses behind them.
        const isIn = mode ? hours(game.world, mode).isOpen : row.id !== 20 && (row.id !== 21 || isOffered);
        if (isOffered !== isIn) wrong.push(`${row.id} on day ${day} at ${hour}: ${isOffered}`);
      }
    }
  }
  expect(wrong).toEqual([]);
});
