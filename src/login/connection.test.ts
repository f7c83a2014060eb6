import { expect, it } from 'vitest';
import { setValues } from '../../world/core/values';
import { BattleEnterDunCMD } from '../battle/flow/messages';
import { send } from '../core/net/message';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { announcedFunctions } from '../home/preview/openings';
import { f_dailyDun } from '../pve/dungeon/daily';
import { CmdDailyDunFinish, TowerFinishCMD } from '../pve/dungeon/messages';
import { f_wujin } from '../pve/dungeon/tower';
import { ArenaBuyCMD } from '../pvp/arena/messages';
import { fightOut } from '../testing/fights';
import { isOpen, play } from '../testing/play';

it('shows the gains of a fight only on the result screen, even if the response was lost with the connection', async () => {
  const game = await play({ level: 60 });
  f_dailyDun(1, 1);
  game.server.breakAfter(CmdDailyDunFinish);
  fightOut(game, 'own');
  game.run(5000);
  expect([game.part<{ items: unknown[] }>('$__gainsRow').items.length > 0, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([
    true,
    false,
  ]);
});

it('a victory counts even if the client reconnects before the result screen opens', async () => {
  const game = await play({ level: 60 });
  f_wujin(1);
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  const { f_battle, f_flow } = models.f_getBattle();
  for (const enemy of f_battle?.f_objectList.f_otherObjects ?? []) enemy.f_hp = 0;
  game.runUntil(() => !!f_flow?.isOver, 'the fight is won');
  game.world.drop();
  game.run(5000);
  expect([game.role.tower.floor, game.server.received(TowerFinishCMD).length]).toEqual([1, 1]);
});

it('windows still open by themselves if the connection broke while the player was entering a battle', async () => {
  const game = await play({ level: 30, openDay: 3, values: { f_checkPoint: 40 } });
  game.server.breakAfter(BattleEnterDunCMD);
  controls.map.f_showOnBattleBoss();
  game.run(15_000);
  const next = announcedFunctions().find((row) => row.level > 30);
  setValues(game.world, game.role, { f_level: next?.level });
  game.run(3000);
  game.close(ViewId.GONGXI_SHENGJI);
  game.run(3000);
  expect(isOpen(ViewId.FUNCTION_OPEN)).toBe(true);
});

it('a battle begins even if the player enters it shortly before the end of a reconnection', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 40 }, server: 'unkind' });
  game.world.drop();
  game.runUntil(() => !game.isInGame, 'the connection is lost');
  game.runUntil(() => game.isInGame, 'the server has accepted the role');
  controls.map.f_showOnBattleBoss();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
});

it('a purchase that the server has ignored during a reconnection can be repeated at once', async () => {
  const game = await play({ level: 60 });
  const { $_socket } = Manager_T;
  game.world.drop();
  game.runUntil(() => !$_socket.f_isConnected, 'the connection is lost');
  game.runUntil(() => $_socket.f_isConnected, 'the connection is open again');
  expect(game.isInGame).toBe(false);
  expect(send(ArenaBuyCMD)).toBe(true);
  expect(send(ArenaBuyCMD)).toBe(false);
  game.runUntil(() => game.isInGame, 'the role is in the game again');
  expect(send(ArenaBuyCMD)).toBe(true);
});

it('a purchase is made once if the player taps several times while no data arrive', async () => {
  const game = await play({ level: 60, values: { f_gold: 10_000 } });
  const release = game.server.hold();
  for (let taps = 0; taps < 8; taps++) {
    send(ArenaBuyCMD);
    game.run(500);
  }
  release();
  expect(game.server.received(ArenaBuyCMD)).toHaveLength(1);
  send(ArenaBuyCMD);
  expect(game.server.received(ArenaBuyCMD)).toHaveLength(2);
});
