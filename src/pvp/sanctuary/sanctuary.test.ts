import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ladderOf, place } from '../../../world/pvp/arena/ladder';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { ShengDianEnterCMD, ShengDianFightResCMD } from './messages';
import { EASIEST } from './ShengDianConst';
import { f_timeText } from './views/ShengDianRecView';

const DAY = 24 * 3600 * 1000;
const model = () => models.f_getShenDian();
const holder = () => model().$_playerList.get(EASIEST);
const red = () => [RedId.SANCTUARY, RedId.SANCTUARY_TIP].map((id) => models.red.f_isRed(id));

/** Starts the game with this arena rank. */
async function playAt(rank: number, level = 50): Promise<Game> {
  const game = await play({ level, openDay: 10, login: false });
  place(ladderOf(game.world, game.role.server), game.role.id, rank - 1);
  game.enter();
  game.run(800);
  game.close();
  return game;
}
function openBoss(game: Game, id: number): void {
  game.open(ViewId.SANCTUARY);
  game.run();
  // The first `$_back` is the background of the screen, followed by one for each sanctuary.
  game.tap('$_back', id);
}

test('a player who beats the boss holds the sanctuary until another player takes it', async () => {
  const game = await playAt(120);
  expect([red(), parts.find('sanctuaryTips')?.canFight]).toEqual([[true, true], true]);
  // The boss becomes one step weaker each hour. Here, an hour ends during the fight. After the victory, the server must
  // use the strength that the boss had at the start of the fight.
  const sanctuary = game.world.world.sanctuaries?.[game.role.server][EASIEST];
  Object.assign(sanctuary ?? {}, { since: game.world.seconds - 3600 + 5 });
  openBoss(game, EASIEST);
  const steps = model().f_getBossTimes(EASIEST);
  const powerBefore = Number(game.part<{ value: number }>('$_power').value);
  // Make the boss 10 steps stronger.
  game.tap('$_choice2');
  expect(Number(game.part<{ value: number }>('$_power').value)).toBeGreaterThan(powerBefore);
  game.tap('$_fight');
  const before = game.role.values.f_fight;
  fightOut(game, 'own');
  game.run();
  const reports = game.server.received(ShengDianFightResCMD);
  expect(reports).toEqual([{ $_shengdianId: EASIEST, $_times: 10, $_time: 90_000 }]);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(holder()).toBe(game.role.name);
  expect(model().$_myLevel).toBe(EASIEST);
  expect(game.role.values.f_fight).toBeGreaterThan(before);
  expect(red()).toEqual([true, false]);

  closeResult();
  game.run(800);
  expect([isOpen(ViewId.SANCTUARY), isOpen(ViewId.SHENG_DIAN_BOSS)]).toEqual([true, true]);
  expect(model().f_getBossTimes(EASIEST)).toBe(steps + 10);
  game.tap('$_fight');
  expect(game.toasts()).toEqual(['你已经是这座圣殿的主人']);
  game.tap('$_rec');
  expect([game.text('$_nick'), model().$_recList[0].$_heroList.length > 0]).toEqual([
    `挑战者：${game.role.name}`,
    true,
  ]);

  // Simulated players do not attack a sanctuary soon after a victory, so wait for several days.
  const now = game.world.now();
  for (let day = 1; game.role.sanctuary.held && day < 60; day++) {
    game.world.now = () => now + day * DAY;
    game.run(60_000);
  }
  game.run(800);
  expect(game.role.sanctuary.held).toBe(0);
  expect(model().$_myLevel).toBe(0);
  expect(model().$_ISBEIQIANG).toBe(true);
  expect([red(), parts.find('sanctuaryTips')?.isLost]).toEqual([[true, true], true]);
});

test('the server rejects the report of a victory without a fight', async () => {
  const game = await playAt(120);
  game.world.askAs(game.role, ShengDianFightResCMD, { $_shengdianId: 1, $_times: 10, $_time: 1 });
  expect(game.role.sanctuary.held).toBe(0);
});

test('a defeat does not change the holder of the sanctuary', async () => {
  const game = await playAt(120);
  const before = holder();
  openBoss(game, EASIEST);
  game.tap('$_fight');
  fightOut(game, 'enemies');
  game.run();
  expect([game.server.received(ShengDianFightResCMD), holder()]).toEqual([[], before]);
});

test('if two players fight for one sanctuary, the first to win holds it', async () => {
  const game = await playAt(120);
  const other = game.world.newRole('other', game.role.server, '对手');
  other.values.f_level = 50;
  place(ladderOf(game.world, other.server), other.id, 110);
  openBoss(game, EASIEST);
  game.tap('$_fight');
  game.world.askAs(other, ShengDianEnterCMD, { $_shengdianId: EASIEST });
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.world.askAs(other, ShengDianFightResCMD, { $_shengdianId: EASIEST, $_times: 1, $_time: 1 });
  game.toasts();
  fightOut(game, 'own');
  game.run();

  expect(holder()).toBe('对手');
  expect(game.role.sanctuary.held).toBe(0);
  expect(game.toasts()).toEqual(['来晚了一步，已被他人抢先']);
  expect(game.sees('首领已被击败，可惜没能占领圣殿')).toBe(true);
});

test('the boss window tells the player why he cannot fight', async () => {
  const game = await playAt(EASIEST + 150);
  expect(red()).toEqual([false, false]);
  openBoss(game, EASIEST);
  const refusal = () => {
    game.tap('$_fight');
    return game.toasts().at(-1);
  };
  const now = game.world.seconds;
  expect(refusal()).toBe('竞技场排名达到第150名才能挑战');
  model().$_myLevel = EASIEST;
  expect(refusal()).toBe('你已拥有更高的称号');
  model().f_cdUpdate(new Map([[EASIEST, now + 100]]));
  expect(refusal()).toMatch(/^圣殿正在休整，剩余/);
  model().$_endTime = now + 100;
  expect(refusal()).toMatch(/^你还需休息/);
  expect(game.server.received(ShengDianEnterCMD)).toEqual([]);
});

test('a player who unlocks the sanctuaries sees which of them cannot be attacked yet', async () => {
  const game = await playAt(120, 44);
  const other = game.world.newRole('other', game.role.server, '对手');
  other.values.f_level = 50;
  place(ladderOf(game.world, other.server), other.id, 110);
  controls.$_login.f_doLoginOut(false, false);
  game.world.askAs(other, ShengDianEnterCMD, { $_shengdianId: EASIEST });
  game.run(1000);
  game.world.askAs(other, ShengDianFightResCMD, { $_shengdianId: EASIEST, $_times: 1, $_time: 1 });
  game.enter();
  runCommand(game.world, game.role, 'level 45');
  game.run();
  openBoss(game, EASIEST);
  game.toasts();
  game.tap('$_fight');
  expect(game.toasts()).toEqual([expect.stringMatching(/^圣殿正在休整，剩余/)]);

  // If the client's data are outdated, the server refuses the fight and sends the present state. The player sees a
  // single message.
  model().f_cdUpdate(new Map());
  game.tap('$_fight');
  expect([game.toasts(), model().f_getLeftTime(EASIEST) > 0]).toEqual([['现在不能挑战这座圣殿'], true]);
});

test('the sanctuaries have no red dot while the player has no arena rank', async () => {
  await playAt(120);
  models.f_getArena().$_rank = 0;
  expect(model().f_isShowShengDianRed()).toBe(false);
  models.f_getArena().$_rank = 150;
  expect(model().f_isShowShengDianRed()).toBe(true);
});

test('the list of past victories shows times without leading zeros', () => {
  expect(f_timeText(new Date(2024, 4, 8, 9, 7, 0).getTime() / 1000)).toBe('2024-5-8  9:7:0');
});

test('a player who wins while he is offline can leave for the login screen, and the victory counts after his login', async () => {
  const game = await playAt(120);
  openBoss(game, EASIEST);
  game.tap('$_fight');
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.world.isOpen = false;
  game.world.drop();
  fightOut(game, 'own');
  const results = () => [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL].filter(isOpen);
  expect(results()).toEqual([]);
  game.run(12_000);
  expect(results()).toEqual([]);
  game.toasts();
  game.world.isOpen = true;
  game.tap('$_leftBtn');
  game.enter();
  game.runUntil(() => game.role.sanctuary.held === EASIEST, 'the server has received the victory');
  game.run(800);
  expect(results()).toEqual([]);
});

test('a victory counts even if the response of the server gets lost', async () => {
  const game = await playAt(120);
  openBoss(game, EASIEST);
  game.tap('$_fight');
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.server.breakAfter(ShengDianFightResCMD);
  fightOut(game, 'own');
  game.run(3000);
  expect(game.role.sanctuary.held).toBe(EASIEST);
});
