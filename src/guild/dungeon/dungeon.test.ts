/*
 * Plays the guild dungeon through the real client model and screens against a simulated game
 * world, and compares both sides. Except for the parser test at the end, each test first calls
 * `startGame`, which fills the shared `game` and `guild`. Tests then act by taps, by calls to the
 * model, or by changing the world directly. The client does not learn of a direct change by
 * itself, so such changes are often followed by a request through `controls.$_guild` and by
 * `game.run`, which lets the answer arrive.
 */
import { expect, it } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { setValues } from '../../../world/core/values';
import { enterGuild, type Guild, guildAt, leaveGuild } from '../../../world/guild/core/guilds';
import { bossAt, LAST_LEVEL, RESTORE_SECONDS } from '../../../world/guild/dungeon/tables';
import type { Role } from '../../../world/server/World';
import { SjjlCMD } from '../../activity/bonuswindows/messages';
import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { GCopyConst } from './GCopyConst';
import { GuildCopyAtkCMD, GuildCopyCMD } from './messages';
import { GuildCopyArgsCVO, GuildCopyDicCVO } from './tables';

/**
 * Replaced by each call of `startGame`, so no state of the dungeon carries over to the next test.
 */
let game: Game;
let guild: Guild;
const model = () => models.f_getGuildCopy();
/**
 * The cast only satisfies the compiler. Reading a property still throws if the guild has no
 * dungeon.
 */
const dungeon = () => guild.dungeon as NonNullable<Guild['dungeon']>;

/** Starts the game. The player is a member of guild number 4. */
async function startGame(options: PlayOptions = {}): Promise<void> {
  // `login: false` comes after the options so that no test can override it: the player must be in
  // the guild before `game.enter()`.
  game = await play({ level: 60, openDay: 10, ...options, login: false });
  guild = guildAt(game.world, guildId(game.role.server, 4), 7) as Guild;
  enterGuild(game.world, guild, game.role.id);
  game.enter();
  game.run();
  // A known amount of gold lets the tests check prices and rewards, such as 970 after paying 30.
  setValues(game.world, game.role, { f_gold: 1000 });
}
/** Adds a second real player to the guild. */
function addMember(name: string): Role {
  // This member has no screens of his own. Tests let him act with `game.world.askAs`.
  const other = game.world.newRole(name, game.role.server, name);
  other.values.f_level = 60;
  other.values.f_fight = 60_000;
  enterGuild(game.world, guild, other.id);
  return other;
}
/** Confirms the line-up or a question. */
function confirm(button = '$_yes'): void {
  // Runs the game first so that the window to confirm is there before the tap.
  game.run();
  game.tap(button);
}

/** Puts the guild in the state after its victory over the last boss. */
function defeatLastBoss(): void {
  // The level stays at `LAST_LEVEL`. The client takes it as passed only if its data also names a
  // player, hence the entry in `killers`.
  Object.assign(dungeon(), { level: LAST_LEVEL, boss: { ...bossAt(LAST_LEVEL, game.world.seconds), hp: 0, died: 1 } });
  dungeon().killers[LAST_LEVEL] = game.role.id;
  controls.$_guild.f_reqGCopyData();
  game.run();
}

it('all members fight the same series of bosses', async () => {
  await startGame();
  const other = addMember('阿强');
  game.open(ViewId.GUILD_COPY);
  game.run();
  const level = dungeon().level;
  expect(level).toBeGreaterThan(1);
  expect(model().f_nowLv).toBe(level);
  expect(model().$_selectMonsterId).toBe(level);

  const hp = dungeon().boss.hp;
  game.world.askAs(other, GuildCopyAtkCMD, { id: level, $_type: GCopyConst.$_CHALLENGE_FIGHT });
  game.run();
  // Reads the present level at each call, so after the victory it returns the HP of the next boss.
  const shownHp = () => model().f_getLvData(model().f_nowLv)?.$_monsterHp;
  expect([dungeon().boss.hp < hp, shownHp()]).toEqual([true, dungeon().boss.hp]);

  // The player defeats the boss.
  dungeon().boss.hp = 10;
  // The attack of the other member does not count here. `$_lastFightHurt` is still 0 for this
  // player, so `refusalOf` passes the checks of state and count and refuses at the last one.
  game.tap('$_quickBtn');
  expect(game.toasts()).toEqual(['先挑战一次，才能一键挑战']);
  game.tap('$_fightBtn');
  confirm();
  const { isWin } = fightOut(game);
  game.run();
  expect(isWin).toBe(true);
  expect(dungeon().level).toBe(level + 1);
  expect(dungeon().killers[level]).toBe(game.role.id);
  // The result shows the rewards of this level, not of the next one.
  const row = GameManager.cvo.f_getGuildCopy().f_getCvo(level);
  // Compares only the ids of the items, not their numbers.
  const shown = game.part<{ items: { $_baseId: number }[] }>('$__gainsRow').items;
  expect(shown.map(({ $_baseId }) => $_baseId)).toEqual(row?.$_challengeReward.map(({ $_baseId }) => $_baseId));

  // Leaving the battle leads back to the dungeon, because `battle.ts` registers `GUILD_COPY` as
  // the screen to return to.
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.GUILD_COPY), 'the dungeon is open again');
  game.run();
  expect([model().f_nowLv, model().f_getLvData(level)?.player?.id]).toEqual([level + 1, game.role.id]);
  expect(shownHp()).toBe(dungeon().boss.hp);
});

it('a member can repeat his last attack without a battle', async () => {
  await startGame();
  game.open(ViewId.GUILD_COPY);
  // Sets the damage in the world and in the model. The model needs a value above 0 on the present
  // level, or it refuses the quick attack.
  game.role.guildDungeon.damage = 5000;
  model().f_updateHurt(5000);
  // While a bonus is running, the result shows the increased rewards.
  const now = serverSeconds();
  game.server.push(SjjlCMD, { $_list: [{ id: SjjlConst.$_ID_GCOPY, $_startTime: now - 10, $_endTime: now + 999 }] });
  const hp = dungeon().boss.hp;
  model().f_showTip(GCopyConst.$_TIP_BATTLE_QUICK);
  confirm('确定');
  expect([dungeon().boss.hp, isOpen(ViewId.GUILD_COPY_BATTLE_END_TIP)]).toEqual([hp - 5000, true]);
  expect(game.text('$_txt')).toContain('5000');
  const [{ num }] = GameManager.cvo.f_getGuildCopy().f_getCvo(model().f_nowLv)?.$_challengeReward ?? [];
  const { items } = game.part<{ items: { num: number }[] }>('$_gains');
  // The bonus multiplies by 1.5 and rounds down: 5 items would become 7.
  expect(items[0].num).toBe(Math.floor(1.5 * num));
});

it('the reward of each passed level can be claimed once', async () => {
  await startGame();
  const { f_nowLv: now } = model();
  // Nothing is claimed yet, so the first reward to claim is that of level 1.
  expect([model().f_getPassRewardId, model().f_needHomeShowReward]).toEqual([1, true]);
  const claim = (level: number) => model().f_showTip(GCopyConst.$_TIP_GET_REWARD, level);
  // Only the second of these three claims sends a request. The first is refused because the
  // present boss is alive, the last because the answer has put level 1 into `$_rewardEd`.
  claim(now);
  claim(1);
  game.run();
  claim(1);
  expect(game.toasts()).toEqual(['击败首领后才能领取', '已经领取过了']);
  expect(model().f_canGetPassReward(1)).toBe(false);
  expect(model().f_getPassRewardId).toBe(2);
  expect(game.role.values.f_gold).toBeGreaterThan(1000);
  // The level number does not increase after the last boss. Instead, the data of the last level contains the player who
  // defeated him.
  Object.assign(dungeon(), { level: LAST_LEVEL, boss: bossAt(LAST_LEVEL, game.world.seconds) });
  controls.$_guild.f_reqGCopyData();
  game.run();
  expect(model().f_canGetPassReward(LAST_LEVEL)).toBe(false);
  defeatLastBoss();
  expect(model().f_canGetPassReward(LAST_LEVEL)).toBe(true);
});

it('no attacks are offered or sold after the last boss', async () => {
  await startGame();
  defeatLastBoss();
  const { attacks } = game.role.guildDungeon;
  expect([attacks > 0, models.red.f_isRed(RedId.GUILD_DUNGEON_TIP)]).toEqual([true, false]);
  // Drops earlier messages so that the comparison below sees only the two refusals.
  game.toasts();
  model().f_showTip(GCopyConst.$_TIP_BUY_BATTLE_COUNT);
  // Goes past the check in the model, so the second message is the refusal by the server.
  controls.$_guild.f_reqGCopyBuyAtkCount(1);
  game.run();
  expect([game.toasts(), game.role.guildDungeon.attacks]).toEqual([
    ['这个首领已经被击败了', '来晚了一步，已被他人抢先'],
    attacks,
  ]);
});

// `08:59` is the time until the next attack is restored: 8 hours and 59 minutes.
it.each([
  [14, 1, '后恢复一次'],
  [23, 1, '08:59'],
  [2, 0, '挑战次数每日8点起恢复'],
])('attacks are restored only from 8:00 to midnight: at %i:00, the player gets %i back', async (hour, back, text) => {
  await startGame({ date: new Date(2024, 4, 8, hour) });
  // Leaves 5 seconds of the waiting time, so the run of 8000 milliseconds below goes past its end.
  // At 2:00 the same run restores nothing.
  Object.assign(game.role.guildDungeon, { attacks: 0, back: game.world.seconds - RESTORE_SECONDS + 5 });
  controls.$_guild.f_reqGCopyMyInfo();
  game.open(ViewId.GUILD_COPY);
  game.run();
  expect([model().f_nowCount, models.red.f_isRed(RedId.GUILD_DUNGEON_TIP)]).toEqual([0, false]);
  model().f_showTip(GCopyConst.$_TIP_BATTLE_ENTER);
  expect(game.toasts()).toEqual(['挑战次数不足，可以购买或等待恢复']);
  game.run(8000);
  expect([model().f_nowCount, models.red.f_isRed(RedId.GUILD_DUNGEON_TIP)]).toEqual([back, back > 0]);
  expect(game.text('$_backTxt')).toContain(text);
});

it('a member can buy a temporary bonus for all members', async () => {
  await startGame();
  game.open(ViewId.GUILD_COPY);
  game.run();
  game.tap('$_buffBtn');
  game.tap('$_yes');
  // Closing the screen during the animation does not cancel the purchase.
  game.tap('$_close');
  // One purchase gives 500 per 10,000, which is 5 percent.
  expect(model().f_buff).toBe(500);
  expect(game.role.values.f_gold).toBe(970);
  expect(dungeon().cheers).toBe(1);
  game.open(ViewId.GUILD_COPY);
  game.run();
  expect(game.sees('$_buffTxt')).toBe(true);
  // The bonus also applies to the next boss.
  const { level } = dungeon();
  // `f_updateLevel` takes the bonus from the data of the present level, so the next level must
  // carry it too.
  dungeon().boss.hp = 10;
  game.world.askAs(addMember('阿强'), GuildCopyAtkCMD, { id: level, $_type: GCopyConst.$_CHALLENGE_FIGHT });
  game.run();
  expect([model().f_nowLv, model().f_buff]).toEqual([level + 1, 500]);
  // The bonus ends after 2 seconds. `f_buff` compares the end with the server time, so it drops to
  // 0 without another message.
  dungeon().cheeredUntil = game.world.seconds + 2;
  controls.$_guild.f_reqGCopyData();
  game.run(4000);
  expect([model().f_buff, game.sees('$_buffTxt')]).toEqual([0, false]);
});

it('leaving the guild clears the data of its dungeon', async () => {
  await startGame();
  expect(model().f_needHomeShowReward).toBe(true);
  leaveGuild(game.world, game.role, guild, game.role.id);
  game.run();
  expect(model().f_nowLv).toBe(0);
  expect(model().f_needHomeShowReward).toBe(false);
  expect(models.red.f_isRed(RedId.GUILD_DUNGEON)).toBe(false);
});

it('the screen only requests the levels if it does not know the present one', async () => {
  await startGame();
  const requestCount = () => game.server.received(GuildCopyCMD).length;
  const before = requestCount();
  game.open(ViewId.GUILD_COPY);
  game.run();
  expect(requestCount()).toBe(before);

  game.close(ViewId.GUILD_COPY);
  // An empty map has no data for the present level, which makes the screen ask for it. The answer
  // then replaces this impossible level.
  model().f_updateLevel(LAST_LEVEL + 1, new Map());
  game.open(ViewId.GUILD_COPY);
  game.run();
  expect([requestCount(), model().$_selectMonsterId]).toEqual([before + 1, dungeon().level]);
});

it('parses the rules for buying and restoring attacks', () => {
  const buffer = new ByteArrayExtend_T();
  // The number of level rows comes first. With none, `f_firstId` is 0.
  buffer.writeShort(0);
  // 5:00 is 5 × 3600 = 18,000 seconds, and 23:30 is 84,600. The unknown type 9 must not disturb
  // the other rules, and without a rule for the bonus its limit stays undefined.
  const rules = [
    [1, '4', '', ''],
    [2, '5:00|23:30', '600', ''],
    [9, 'x', 'y', 'z'],
  ] as const;
  buffer.writeShort(rules.length);
  for (const [$_type, $_arg1, $_arg2, $_arg3] of rules) {
    new GuildCopyArgsCVO({ $_type, $_arg1, $_arg2, $_arg3 }).f_write(buffer);
  }
  // Writing has moved the position to the end, so it must go back before parsing.
  buffer.position = 0;
  const table = new GuildCopyDicCVO();
  table.f_parse(buffer);
  expect(table.$_atkCountCVO).toMatchObject({
    $_limitBuyCount: 4,
    $_backTime: [18_000, 84_600],
    $_backTimeSecond: 600,
  });
  expect([table.f_firstId, table.$_buffCVO.$_limitCount]).toEqual([0, undefined]);
});
