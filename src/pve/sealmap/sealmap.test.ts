import { expect, it } from 'vitest';
import { giveItem } from '../../../world/items/stores/things';
import { EXTRA_CHALLENGE_ITEM } from '../../../world/pve/sealmap/goods';
import type { Role } from '../../../world/server/World';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { FfywConst } from './FfywConst';
import {
  FyywBattlePlayerCMD,
  FyywCanBattleCMD,
  FyywDanMuCMD,
  FyywMonsterBattleResultCMD,
  FyywPlayerBattleResultCMD,
} from './messages';
import { secondsUntilReset } from './secondsUntilReset';

const MINUTE = 60_000;
/** Point that the tests use. Simulated players do not take it while a test runs. */
const POINT = 2;
let game: Game;
const model = () => models.f_getFyyw();
const point = (id = POINT) => model().f_getPoint(id);
const pointOnServer = (id = POINT) => {
  const map = game.world.world.sealMaps?.[game.role.server];
  if (!map) throw new Error('The sample server has no seal map for this server');
  return map.points[id];
};

const start = async (minute = 1) => {
  game = await play({ level: 60, openDay: 10, date: new Date(2024, 4, 8, 11, minute) });
  // Free the points that simulated players have already taken.
  for (const one of Object.values(game.world.world.sealMaps?.[game.role.server].points ?? {})) {
    Object.assign(one, { owner: 0, occupiedAt: 0, hp: undefined });
  }
  model().requestMap();
  game.run();
};
const challenge = (id = POINT) => {
  FfywConst.$_bossid = id;
  game.open(ViewId.FYYW_MAP);
  game.tap('$_btn0');
  game.tap('$_btn0');
};
const leave = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.FYYW_MAP), 'the map is shown again');
};
const reportRemainingHp = (id: number, left: number) => {
  const cards = (point(id)?.cvo?.$_bosslist ?? []).map((card) => ({ $_bossid: card, $_hp: left }));
  controls.$_fyyw.f_monsterSendInfo(id, cards);
};

it('monsters begin the next fight with the HP that they have left', async () => {
  await start();
  challenge();
  const full = point()?.f_hp ?? 0;
  fightOut(game);
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), model().$_hurtper]).toEqual([true, expect.stringMatching(/^[1-9]\d?%$/)]);
  leave();
  game.run();
  const left = point()?.f_hp ?? 0;
  expect(left > 0 && left < full).toBe(true);
  expect(point()?.isOwn).toBe(true);
  expect(point()?.f_state).toBe('occupying');
  expect([model().f_left, model().f_reserved]).toEqual([3, 1]);

  challenge();
  const fighting = models.f_getBattle().$_enemys.reduce((sum, { $_curHp }) => sum + $_curHp, 0);
  expect(fighting).toBe(left);
  fightOut(game, 'own');
  game.run();
  expect(game.part<{ items: unknown[] }>('$__gainsRow').items.length).toBeGreaterThan(1);
  leave();
  game.run();
  expect(point()?.f_state).toBe('sealed');
  expect(model().f_left).toBe(2);
  expect(model().f_reserved).toBe(0);
});

it('a tap selects a point unless it is locked', async () => {
  await start();
  game.open(ViewId.FYYW_MAP);
  game.run();
  // The map shows the highest unlocked point and its neighbours.
  const highest = model().f_selectTuijianId();
  const tapPoint = (id: number) => {
    // The points are on the stage in reverse order.
    const ids = model().$_allInfo.map((one) => one.id);
    game.tap('$_touchLayer', ids.reverse().indexOf(id));
    return [FfywConst.$_bossid, game.toasts()];
  };
  expect(tapPoint(highest - 1)).toEqual([highest - 1, []]);
  expect(tapPoint(highest + 1)).toEqual([highest - 1, [expect.stringContaining('开启')]]);
});

it('a fight counts once and shows its rewards if the client reports it again after a lost connection', async () => {
  await start();
  challenge();
  const release = game.server.hold();
  fightOut(game, 'own');
  game.world.drop();
  release();
  game.runUntil(() => game.server.received(FyywMonsterBattleResultCMD).length > 1, 'the report is repeated');
  game.run(2000);
  expect([point()?.f_state, game.role.sealMap.used]).toEqual(['sealed', 1]);
  expect(game.part<{ items: unknown[] }>('$__gainsRow').items.length).toBeGreaterThan(1);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
  game.world.drop();
  game.run(8000);
  expect(game.server.received(FyywMonsterBattleResultCMD)).toHaveLength(2);
});

it('a player who beats all monsters of a point gets it even if another player took it during the fight', async () => {
  await start();
  const rival: Role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(rival.values, { f_level: 60, f_fight: 30_000 });
  rival.openTime = game.role.openTime;
  challenge();
  game.world.askAs(rival, FyywCanBattleCMD, { id: POINT });
  const $_data = (point()?.cvo?.$_bosslist ?? []).map(($_bossid) => ({ $_bossid, $_hp: 100 }));
  game.world.askAs(rival, FyywMonsterBattleResultCMD, { id: POINT, $_data } as never);
  expect(pointOnServer().owner).toBe(rival.id);
  fightOut(game, 'own');
  game.run();
  expect(game.part<{ items: unknown[] }>('$__gainsRow').items.length).toBeGreaterThan(1);
  expect(pointOnServer().owner).toBe(game.role.id);
  expect(game.role.sealMap.used).toBe(1);
  expect(rival.sealMap.used).toBe(0);
  expect(rival.waiting).toHaveLength(1);
});

it('a player who defeats the holder of a point takes it from him', async () => {
  await start();
  const rival: Role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(rival.values, { f_level: 60, f_fight: 30_000 });
  rival.openTime = game.role.openTime;
  game.world.askAs(rival, FyywCanBattleCMD, { id: POINT });
  const $_data = (point()?.cvo?.$_bosslist ?? []).map(($_bossid) => ({ $_bossid, $_hp: 100 }));
  game.world.askAs(rival, FyywMonsterBattleResultCMD, { id: POINT, $_data } as never);
  game.run();
  expect(point()?.$_rolename).toBe('阿强');
  expect(point()?.f_hp).toBe(300);
  expect(point()?.f_state).toBe('occupying');

  challenge();
  expect(game.server.received(FyywBattlePlayerCMD)).toEqual([{ id: POINT }]);
  fightOut(game, 'own');
  game.run();
  expect([game.server.received(FyywPlayerBattleResultCMD), pointOnServer().owner]).toEqual([
    [{ id: POINT, $_result: 1 }],
    game.role.id,
  ]);
  expect(rival.waiting).toHaveLength(1);
  leave();

  // Now the rival takes it back.
  game.world.askAs(rival, FyywBattlePlayerCMD, { id: POINT });
  game.world.askAs(rival, FyywPlayerBattleResultCMD, { id: POINT, $_result: 1 });
  game.run();
  const all = point()?.cvo ? model().$_allInfo : [];
  const badges = () => all.filter((_, i) => game.sees('$_beiqiang', i)).length;
  const reds = () => [RedId.SEAL_MAP_TIP, RedId.SEAL_MAP].map((id) => models.red.f_isRed(id));
  expect(point()?.$_rolename).toBe('阿强');
  expect(model().$_beiqiangId).toBe(POINT);
  expect(badges()).toBe(1);
  expect(reds()).toEqual([true, true]);
  game.tap('$_btn0');
  expect([model().$_beiqiangId, reds()[0]]).toEqual([0, false]);
});

it('a victory over the holder of a point does not count if the point has changed hands during the fight', async () => {
  await start();
  const rival: Role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(pointOnServer(), { owner: rival.id, occupiedAt: game.world.seconds });
  model().requestMap();
  game.run();
  challenge();
  // The rival loses the point and takes it again.
  Object.assign(pointOnServer(), { occupiedAt: game.world.seconds + 1 });
  game.toasts();
  fightOut(game, 'own');
  game.run();
  expect([pointOnServer().owner, game.toasts()]).toEqual([rival.id, ['来晚了一步，已被他人抢先']]);
});

it('a player who has held a point long enough gets the rewards by mail', async () => {
  await start();
  controls.$_fyyw.f_ischeckBattle(POINT);
  game.run();
  reportRemainingHp(POINT, 5);
  game.run();
  game.role.sealMap.wasAttacked = true;
  game.open(ViewId.FYYW_MAP);
  FfywConst.$_bossid = POINT;
  game.run(19 * MINUTE);
  game.runUntil(() => point()?.f_state === 'occupied', 'the time has passed');
  game.runUntil(() => model().f_left === 2, 'the challenge is used up');
  expect(model().f_reserved).toBe(0);
  expect(game.role.mail.mails.some(({ title }) => title === '封印妖王')).toBe(true);
});

it('the screen of the map shows a reset that happens while it is open', async () => {
  await start(59);
  const { arrivedAt } = game.world.world.sealMaps?.[game.role.server] ?? {};
  game.open(ViewId.FYYW_MAP);
  expect(model().f_selectTuijianId()).toBe(4);
  game.run(9 * MINUTE + 62 * MINUTE);
  expect(point()?.$_refresh).toBe((arrivedAt ?? 0) + 7200);
});

it('the server refuses a fight at a locked point', async () => {
  await start();
  controls.$_fyyw.f_ischeckBattle(9);
  game.run();
  expect(game.role.sealMap.fight).toBeUndefined();
});

it('a player without a challenge left can use an item that gives another one', async () => {
  await start();
  game.role.sealMap.used = 3;
  model().requestMap();
  game.run();
  challenge();
  expect(game.server.received(FyywCanBattleCMD)).toEqual([]);
  giveItem(game.world, game.role, EXTRA_CHALLENGE_ITEM, 1);
  game.run();
  game.tap('$_yes');
  expect(game.toasts()).toEqual(['挑战次数增加了一次']);
  expect(model().f_left).toBe(1);
  expect(game.text('$_itemcount')).toBe('0');
});

it('a player must wait between two comments', async () => {
  await start();
  game.open(ViewId.FYYW_CHALLENGE, POINT);
  game.tap('$_choose1');
  game.tap('$_choose2');
  expect([game.server.received(FyywDanMuCMD), game.toasts()]).toEqual([[{ id: 1 }], ['10秒后才能再次喊话']]);
});

it('comments of all players move across the screen', async () => {
  await start();
  game.open(ViewId.FYYW_CHALLENGE, POINT);
  game.tap('$_choose1');
  const flying = () => game.part<{ numChildren: number }>('$_txtLayer').numChildren;
  expect(flying()).toBe(1);
  game.run(9000);
  expect(flying()).toBeGreaterThan(1);
});

it.each([
  [8 * 3600, 3600],
  [9 * 3600, 7200],
  [22 * 3600, 11 * 3600],
])('at second %i of the day, the next reset is %i seconds away', async (seconds, left) => {
  await start();
  expect(secondsUntilReset(seconds)).toBe(left);
});
