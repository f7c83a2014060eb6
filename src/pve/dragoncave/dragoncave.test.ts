import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { caveOf, type Hole, recordFight } from '../../../world/pve/dragoncave/cave';
import { isMonster } from '../../../world/pve/dragoncave/holders';
import { ATTEMPTS } from '../../../world/pve/dragoncave/tables';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemTip } from '../../items/tips/ItemTip';
import { SystemMidnightCMD } from '../../login/messages';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { MolongEnterCMD, MolongHoleGainCMD, MolongOwnHoleCMD, MolongPushHoleChangeCMD } from './messages';
import { barWidth } from './views/MolongView';

const HOUR = 3600;
const DAY = 9;
/** Milliseconds until the player is back in the game after a lost connection. */
const RECONNECT_TIME = 8000;
let game: Game;
const model = () => models.f_getMolong();
const cave = () => caveOf(game.world, game.role.server);
const progress = () => game.role.cave;
const isRed = (id: number) => models.red.f_isRed(id);
const isMine = ({ holder }: Hole) => holder === game.role.id;
/**
 * Returns the index of a hole on the map. The index of its `$_btnAddBack` is higher by 1, because the first button with
 * this name buys attempts.
 */
const indexOf = (hole: Hole) => cave().holes.indexOf(hole);

async function begin(date = new Date(2024, 4, 8, 10), server?: PlayOptions['server']): Promise<void> {
  game = await play({ openDay: DAY, login: false, date, server });
  growTo(game.world, game.role, DAY);
  game.role.values.f_gold = 1000;
  game.enter();
  game.run();
}
function fightFor(hole: Hole, winner: 'own' | 'enemies'): void {
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  fightOut(game, winner);
  game.run();
}
/** Gives the player a hole. */
function giveHole(hole: Hole, hours = 2): void {
  const now = game.world.seconds;
  Object.assign(hole, { holder: game.role.id, since: now, until: now + hours * HOUR });
}

it('a player can take a hole from a monster, hold it and collect its rewards', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const hole = cave().holes.find(({ holder }) => isMonster(holder)) as Hole;
  fightFor(hole, 'own');
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(hole.holder).toBe(0);
  expect(hole.winner).toBe(game.role.id);
  expect(progress().used).toBe(1);
  game.tap('$__btnZhanlingBack');
  game.tap('$_btnBack');
  expect(isMine(hole)).toBe(true);
  expect(hole.until - hole.since).toBe(2 * HOUR);
  expect(isOpen(ViewId.MOLONG_DONGKU)).toBe(true);
  game.tap('$_btnCloseBack');
  expect(model().f_selfHoleInfo?.$_holeId).toBe(hole.id);

  game.tap('$_btnAddBack', 1 + indexOf(hole));
  game.tap('$_btnBack', 1);
  expect([hole.until - hole.since, game.role.values.f_gold]).toEqual([6 * HOUR, 990]);
  game.tap('$_btnCloseBack');

  hole.since -= 3 * HOUR;
  const { f_coin, f_stone } = game.role.values;
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn2Back');
  expect([hole.holder, isOpen(ViewId.MOLONG_GAIN)]).toEqual([0, true]);
  game.tap('$_btnBack');
  expect([isOpen(ViewId.MOLONG_GAIN), progress().gains]).toEqual([false, {}]);
  expect([game.role.values.f_coin > f_coin, game.role.values.f_stone > f_stone]).toEqual([true, true]);
});

it('a defeat costs an attempt, which the player can buy again', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const hole = cave().holes.find(({ holder }) => holder && !isMonster(holder)) as Hole;
  const { holder } = hole;
  game.tap('$_btnAddBack');
  expect(game.toasts()).toEqual(['挑战次数充足，无需购买']);
  fightFor(hole, 'enemies');
  expect([isOpen(ViewId.GAME_OVER_FAIL), hole.holder === holder]).toEqual([true, true]);
  const { $_ownName, $_heroCombats = [] } = model().f_holeDetail;
  expect(new Set($_heroCombats.map(({ $_roleName }) => $_roleName))).toEqual(new Set([$_ownName]));
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
  game.run();
  expect([isOpen(ViewId.MOLONG), model().f_leftCnt]).toEqual([true, ATTEMPTS - 1]);
  controls.$_molong.f_buyCount();
  game.run();
  expect(progress().bought).toBe(1);
  expect(game.role.values.f_gold).toBe(980);
  expect(model().f_leftCnt).toBe(ATTEMPTS);
});

it('a player who lost his hole while he was away sees a notice, a report and his rewards', async () => {
  await begin(new Date(2024, 4, 8, 0, 30));
  const [hole] = cave().holes;
  giveHole(hole, 60);
  game.world.drop();
  game.world.world.ahead = 44 * HOUR;
  game.runUntil(() => model().f_isRobTips, 'the player is logged in again');
  game.run();
  expect(isMine(hole)).toBe(false);
  expect(isRed(RedId.DRAGON_CAVE_NEWS)).toBe(true);
  expect(isRed(RedId.DRAGON_CAVE)).toBe(true);
  // After the login, either a question about the idle income or the window with the best players is open.
  if (isOpen(ViewId.XUANYAO)) game.close(ViewId.XUANYAO);
  else game.tap('取消');
  game.open(ViewId.MOLONG);
  game.run();
  expect([isOpen(ViewId.MOLONG_GAIN), model().f_isRobTips]).toEqual([true, false]);
  expect(game.toasts()).toContainEqual(expect.stringMatching(/抢走了你占领的.+/));
  game.tap('$_btnBack');
  // A request can lead to notices, and notices lead to a request. This must not become an endless loop.
  const requests = game.server.received(MolongEnterCMD).length;
  game.run(5000);
  expect(game.server.received(MolongEnterCMD).length).toBe(requests);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_btn2Back');
  expect(progress().reports.some(({ isWin }) => isWin)).toBe(true);
  expect([game.text('$_txtDesc'), isRed(RedId.DRAGON_CAVE_NEWS)]).toEqual(['洞窟被抢走了', false]);
});

it('if a response was lost, the player neither pays for a hole nor gets its rewards twice', async () => {
  await begin();
  const hole = cave().holes.find(({ id }) => id === 8) as Hole;
  Object.assign(hole, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  game.server.breakAfter(MolongOwnHoleCMD);
  game.tap('$_btnBack');
  game.run(RECONNECT_TIME);
  expect(isMine(hole)).toBe(true);
  expect(game.sees('延长')).toBe(true);
  expect(game.toasts()).toEqual([]);
  game.close(ViewId.MOLONG_DONGKU);

  hole.since -= HOUR;
  game.tap('$_btn2Back');
  expect(isOpen(ViewId.MOLONG_GAIN)).toBe(true);
  // If the server has not received the request, the rewards are offered again.
  game.server.breakBefore(MolongHoleGainCMD);
  game.tap('$_btnBack');
  game.run(RECONNECT_TIME);
  expect(isOpen(ViewId.MOLONG_GAIN)).toBe(true);
  game.server.breakAfter(MolongHoleGainCMD);
  game.tap('$_btnBack');
  game.run(RECONNECT_TIME);
  const { f_coin } = game.role.values;
  game.tap('$_btnBack');
  expect(isOpen(ViewId.MOLONG_GAIN)).toBe(false);
  expect(progress().gains).toEqual({});
  expect(game.role.values.f_coin - f_coin).toBe(0);
});

it('a second tap does not pay again for a hole if the hole of another player changes before the response', async () => {
  await begin();
  const [other, hole] = [cave().holes[0], cave().holes.find(({ id }) => id === 8) as Hole];
  Object.assign(hole, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  const release = game.server.hold(MolongOwnHoleCMD);
  game.tap('$_btnBack', 1);
  game.server.push(MolongPushHoleChangeCMD, { $_holes: [model().f_getHole(other.id)] });
  game.tap('$_btnBack', 1);
  release();
  expect([game.server.received(MolongOwnHoleCMD).length, game.role.values.f_gold]).toEqual([1, 990]);
});

it('a double tap pays only once for a hole, even if the server answers before the second tap', async () => {
  await begin(undefined, 'normal');
  const hole = cave().holes.find(({ id }) => id === 8) as Hole;
  Object.assign(hole, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  game.tapQuickly('$_btnBack', 1);
  game.run(100);
  game.tapQuickly('$_btnBack', 1);
  game.run();
  expect(game.server.received(MolongOwnHoleCMD)).toHaveLength(1);
});

it.each([
  ['wins against a weaker', 1],
  ['loses against a stronger', 1e9],
])('a player whose connection is lost during a fight %s monster', async (_, power) => {
  await begin();
  game.open(ViewId.MOLONG);
  const hole = cave().holes.find(({ holder }) => isMonster(holder)) as Hole;
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight has begun');
  Object.assign(game.role.fights.open ?? {}, { power });
  game.world.drop();
  game.run(RECONNECT_TIME + 10_000);
  expect([hole.winner === game.role.id, models.f_getBattle().f_flow]).toEqual([power === 1, undefined]);
});

it('a player gets his attempt back, but not the hole, if somebody else has won the hole during his fight', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const hole = cave().holes.find(({ holder }) => isMonster(holder)) as Hole;
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight has begun');
  recordFight(game.world, cave(), hole, 601, true, game.world.seconds);
  fightOut(game, 'own');
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(model().f_leftCnt).toBe(ATTEMPTS);
  expect(hole.winner).toBe(601);
  expect(progress().reports).toMatchObject([{ hole: hole.id, attacker: game.role.id, isWin: true }]);
  game.runUntil(() => isOpen(ViewId.MOLONG), 'the result closes');
  game.run();
  expect([isOpen(ViewId.MOLONG_DONGKU), game.toasts()]).toEqual([false, []]);
});

it('the server refuses to sell time in a hole that somebody else has just occupied', async () => {
  await begin();
  const hole = cave().holes.find(({ id }) => id === 8) as Hole;
  Object.assign(hole, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.run();
  game.tap('$_clickLayer', indexOf(hole));
  game.tap('$_btn1Back');
  expect(isOpen(ViewId.MOLONG_DONGKU)).toBe(true);
  hole.holder = 601;
  controls.$_molong.f_enter(true);
  game.run(500);
  game.toasts();
  game.tap('$_btnBack', 1);
  expect(hole.holder).toBe(601);
  expect(game.role.values.f_gold).toBe(1000);
  expect(game.toasts()).toHaveLength(1);
});

it('a player who wants to move keeps his hole if the new one has just been taken', async () => {
  await begin();
  const [held, next] = [cave().holes[0], cave().holes.find(({ id }) => id === 8) as Hole];
  giveHole(held);
  Object.assign(next, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.run();
  const choose = () => {
    game.tap('$_clickLayer', indexOf(next));
    game.tap('$_btn1Back');
    game.tap('$_btnBack');
  };
  choose();
  next.holder = 601;
  controls.$_molong.f_enter(true);
  game.run();
  game.tap('确定');
  expect([isMine(held), next.holder]).toEqual([true, 601]);
});

it('when the season ends, the player loses his hole, and the open screen of the cave shows him its rewards', async () => {
  await begin(new Date(2024, 4, 10, 23, 59, 40));
  const [hole] = cave().holes;
  giveHole(hole);
  hole.since -= 5 * HOUR;
  game.open(ViewId.MOLONG);
  game.run();
  const before = model().$_endTs;
  game.run(25_000);
  expect(model().$_endTs - before).toBe(72 * HOUR);
  expect(model().f_selfHoleInfo).toBeNull();
  expect(isOpen(ViewId.MOLONG_GAIN)).toBe(true);
});

it('the open screen requests the new season even if midnight is announced in the second in which the old one ends', async () => {
  await begin();
  cave().ends = game.world.seconds + 5;
  game.open(ViewId.MOLONG);
  game.run();
  game.runUntil(() => game.world.seconds === cave().ends, 'the season has ended');
  const requests = game.server.received(MolongEnterCMD).length;
  game.server.push(SystemMidnightCMD, { $_time: cave().ends });
  game.run(1000);
  expect(game.server.received(MolongEnterCMD).length).toBeGreaterThan(requests);
});

it('the player can pay for occupation time that extends beyond the end of the season', async () => {
  await begin(new Date(2024, 4, 10, 19));
  const [hole] = cave().holes;
  giveHole(hole);
  game.open(ViewId.MOLONG);
  game.run();
  const prolong = (option: number) => {
    game.tap('$_btnAddBack', 1 + indexOf(hole));
    game.tap('$_btnBack', option);
    game.tap('$_btnCloseBack');
    return [hole.until - hole.since, game.role.values.f_gold];
  };
  // The hole is held until 21:00. The first option is free.
  expect(prolong(0)).toEqual([4 * HOUR, 1000]);
  expect(prolong(1)).toEqual([8 * HOUR, 990]);
});

it('a tap on the diamonds in a locked box opens their tip', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  game.run();
  game.tap('$_touch', 2);
  expect([Manager_T.$_tip.f_isOpenning(ItemTip), game.sees('钻石不足，是否前往充值？')]).toEqual([true, false]);
});

it('the progress bar reaches the box of a task exactly when this task is done', () => {
  expect([0, 1, 2, 3, 4, 5, 6, 9].map((count) => barWidth(count, [1, 3, 5]))).toEqual([
    0, 103, 154, 206, 257, 309, 412, 412,
  ]);
});
