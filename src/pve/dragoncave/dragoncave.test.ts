import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { caveOf, type Hole } from '../../../world/pve/dragoncave/cave';
import { isMonster } from '../../../world/pve/dragoncave/holders';
import { ATTEMPTS } from '../../../world/pve/dragoncave/tables';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { MolongkuEvent } from './MolongConst';
import { MolongEnterCMD, MolongOwnStatusListCMD } from './messages';
import { barWidth } from './views/MolongView';

const HOUR = 3600;
const DAY = 9;
let game: Game;
const model = () => models.f_getMolong();
const cave = () => caveOf(game.world, game.role.server);
const own = () => game.role.cave;
const isRed = (id: number) => models.red.f_isRed(id);
const isMine = ({ holder }: Hole) => holder === game.role.id;
/** Returns the position of a hole on the map. */
const at = (hole: Hole) => cave().holes.indexOf(hole);

async function begin(date = new Date(2024, 4, 8, 10)): Promise<void> {
  game = await play({ openDay: DAY, login: false, date });
  growTo(game.world, game.role, DAY);
  game.role.values.f_gold = 1000;
  game.enter();
  game.run();
}
function fightFor(hole: Hole, winner: 'own' | 'enemies'): void {
  game.tap('$_clickLayer', at(hole));
  game.tap('$_btn1Back');
  fightOut(game, winner);
  game.run();
}
function hold(hole: Hole, hours = 2): void {
  const now = game.world.seconds;
  Object.assign(hole, { holder: game.role.id, since: now, until: now + hours * HOUR });
}

it('the player beats a monster, occupies its hole, extends the time and collects the rewards', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const hole = cave().holes.find(({ holder }) => isMonster(holder)) as Hole;
  fightFor(hole, 'own');
  expect([isOpen(ViewId.GAME_OVER_WIN), hole.holder, hole.winner, own().used]).toEqual([true, 0, game.role.id, 1]);
  game.tap('$__btnZhanlingBack');
  game.tap('$_btnBack');
  expect([isMine(hole), hole.until - hole.since, isOpen(ViewId.MOLONG_DONGKU)]).toEqual([true, 2 * HOUR, false]);
  expect(model().f_selfHoleInfo?.$_holeId).toBe(hole.id);

  game.tap('$_btnAddBack', 1 + at(hole));
  game.tap('$_btnBack', 1);
  expect([hole.until - hole.since, game.role.values.f_gold]).toEqual([6 * HOUR, 990]);

  hole.since -= 3 * HOUR;
  const { f_coin, f_stone } = game.role.values;
  game.tap('$_clickLayer', at(hole));
  game.tap('$_btn2Back');
  expect([hole.holder, isOpen(ViewId.MOLONG_GAIN)]).toEqual([0, true]);
  game.tap('$_btnBack');
  expect([isOpen(ViewId.MOLONG_GAIN), own().gains]).toEqual([false, {}]);
  expect([game.role.values.f_coin > f_coin, game.role.values.f_stone > f_stone]).toEqual([true, true]);
});

it('the winner cannot skip the choice of a duration by a tap outside, and is told how long the hole is reserved', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  fightFor(cave().holes.find(({ holder }) => isMonster(holder)) as Hole, 'own');
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  game.runUntil(() => isOpen(ViewId.MOLONG_DONGKU), 'the choice of a duration opens');
  // Touches are ignored for a second after the result has closed.
  game.run(1000);
  Manager_T.$_view.f_hide(ViewId.MOLONG_DONGKU, false, true);
  expect(isOpen(ViewId.MOLONG_DONGKU)).toBe(true);
  game.toasts();
  game.tap('$_btnCloseBack');
  expect(game.toasts()).toEqual([expect.stringMatching(/^此洞窟为你保留0[34]:\d\d/)]);
});

it('a defeat leaves the holder in place, and the player can buy attempts after using some', async () => {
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
  expect([own().bought, game.role.values.f_gold, model().f_leftCnt]).toEqual([1, 980, ATTEMPTS]);
});

it('a player who was robbed while away sees a notice, the report and the rewards up to the robbery', async () => {
  await begin(new Date(2024, 4, 8, 0, 30));
  const [hole] = cave().holes;
  hold(hole, 60);
  game.world.drop();
  game.world.world.ahead = 44 * HOUR;
  game.runUntil(() => model().f_isRobTips, 'the player is logged in again');
  game.run();
  expect([isMine(hole), isRed(RedId.DRAGON_CAVE_NEWS), isRed(RedId.DRAGON_CAVE)]).toEqual([false, true, true]);
  // After the login, either a question about the idle income or another player's news is open.
  if (isOpen(ViewId.XUANYAO)) Manager_T.$_view.f_hide(ViewId.XUANYAO);
  else game.tap('取消');
  game.open(ViewId.MOLONG);
  game.run();
  expect([isOpen(ViewId.MOLONG_GAIN), model().f_isRobTips]).toEqual([true, false]);
  game.tap('$_btnBack');
  // The notices that each visit causes must not lead to endless visits.
  const visits = game.server.received(MolongEnterCMD).length;
  game.run(5000);
  expect(game.server.received(MolongEnterCMD).length).toBe(visits);
  Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
  game.tap('$_btn2Back');
  expect(own().reports.some(({ isWin }) => isWin)).toBe(true);
  expect([game.text('$_txtDesc'), isRed(RedId.DRAGON_CAVE_NEWS)]).toEqual(['洞窟被抢走了', false]);
});

it('requests the cave only once if the server repeats the notices with each visit', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const visits = game.server.received(MolongEnterCMD).length;
  for (let i = 0; i < 5; i++) game.server.push(MolongOwnStatusListCMD, { $_isMore: false, $_entries: [[1, 1]] });
  expect(game.server.received(MolongEnterCMD).length).toBe(visits + 1);
});

it('the choice of a duration closes if another player has occupied the hole meanwhile', async () => {
  await begin();
  const hole = cave().holes.find(({ id }) => id === 8) as Hole;
  Object.assign(hole, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.run();
  game.tap('$_clickLayer', at(hole));
  game.tap('$_btn1Back');
  expect(isOpen(ViewId.MOLONG_DONGKU)).toBe(true);
  hole.holder = 601;
  controls.$_molong.f_enter(true);
  game.run(500);
  expect([isOpen(ViewId.MOLONG_DONGKU), game.toasts()]).toEqual([false, ['来晚了一步，洞窟已被他人赢得']]);
});

it('a player who moves to another hole keeps the old one if the new one has just been taken', async () => {
  await begin();
  const [held, next] = [cave().holes[0], cave().holes.find(({ id }) => id === 8) as Hole];
  hold(held);
  Object.assign(next, { holder: 0, until: 0, safe: 0 });
  game.open(ViewId.MOLONG);
  game.run();
  const choose = () => {
    game.tap('$_clickLayer', at(next));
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

it('the season ends at its time while the cave is open', async () => {
  await begin(new Date(2024, 4, 10, 23, 59, 40));
  const [hole] = cave().holes;
  hold(hole);
  hole.since -= 5 * HOUR;
  game.open(ViewId.MOLONG);
  game.run();
  const before = model().$_endTs;
  game.run(25_000);
  expect([model().$_endTs - before, model().f_selfHoleInfo, isOpen(ViewId.MOLONG_GAIN)]).toEqual([
    72 * HOUR,
    null,
    true,
  ]);
});

it('asks before the player pays for time after the end of the season', async () => {
  await begin(new Date(2024, 4, 10, 19));
  const [hole] = cave().holes;
  hold(hole);
  game.open(ViewId.MOLONG);
  game.run();
  const prolong = (option: number) => {
    game.tap('$_btnAddBack', 1 + at(hole));
    game.tap('$_btnBack', option);
    return [hole.until - hole.since, game.role.values.f_gold];
  };
  // The hole is held until 21:00. The first option is free.
  expect(prolong(0)).toEqual([4 * HOUR, 1000]);
  expect(prolong(1)).toEqual([4 * HOUR, 1000]);
  game.tap('确定');
  expect([hole.until - hole.since, game.role.values.f_gold]).toEqual([8 * HOUR, 990]);
});

it('the task bar reaches each box exactly when its count is reached', () => {
  expect([0, 1, 2, 3, 4, 5, 6, 9].map((count) => barWidth(count, [1, 3, 5]))).toEqual([
    0, 103, 154, 206, 257, 309, 412, 412,
  ]);
});

it('offers a hole that has just been won, even if another player holds the one that was offered before', async () => {
  await begin();
  game.open(ViewId.MOLONG);
  const [last, won] = model().$_holeList.f_values;
  last.$_ownRid = 999;
  won.$_ownRid = 0;
  model().$_dongkuHoleId = last.$_holeId;
  model().f_showDongku(won.$_holeId);
  game.run(500);
  expect([isOpen(ViewId.MOLONG_DONGKU), game.toasts()]).toEqual([true, []]);
  won.$_ownRid = 999;
  model().raise(MolongkuEvent.$_UPD_HOLE_LIST);
  game.run(500);
  expect([isOpen(ViewId.MOLONG_DONGKU), game.toasts()]).toEqual([false, ['来晚了一步，洞窟已被他人赢得']]);
});
