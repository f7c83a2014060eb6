import { expect, it } from 'vitest';
import { kick } from '../../../world/login/server';
import { bool, i8 } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { TowerFinishCMD } from '../../pve/dungeon/messages';
import { play } from '../../testing/play';
import { controls } from '../registry/controls';
import { message } from './message';
import { acknowledge, sendReliably } from './outbox';
import { Protocol } from './Protocol';

/** Tells the server that the player has finished a floor. */
class FloorCMD extends message(Protocol.$_CMD_TOWER_FINISH, { ask: { $_floor: i8 }, answer: { $_isWin: bool } }) {
  protected override f_onAnswer(): void {
    completed.push(acknowledge(FloorCMD));
  }
}
let completed: unknown[];

it('sends a report again after a new login, until the server has processed it', async () => {
  const game = await play({ level: 60 });
  completed = [];
  Manager_T.$_socket.f_removeCMD(FloorCMD.protocol);
  Manager_T.$_socket.f_addCMD(FloorCMD.protocol, FloorCMD);
  // The server does not answer the report of floor 0.
  game.world.answer(FloorCMD, (_, { $_floor }) => ($_floor ? { $_isWin: true } : undefined));

  sendReliably(FloorCMD, { $_floor: 0 });
  game.run();
  game.server.breakBefore(FloorCMD);
  sendReliably(FloorCMD, { $_floor: 1 });
  game.run(3000);
  game.world.isOpen = false;
  game.world.drop();
  game.run(100);
  sendReliably(FloorCMD, { $_floor: 2 });
  game.world.isOpen = true;
  game.run(3000);
  sendReliably(FloorCMD, { $_floor: 0 });
  game.run();
  sendReliably(FloorCMD, { $_floor: 3 });
  game.run();
  game.world.drop();
  game.runUntil(() => !Manager_T.$_socket.isInGame, 'the client has reconnected');
  // The role is not in the game yet, so the client sends this report later.
  sendReliably(FloorCMD, { $_floor: 4 });
  game.run(3000);
  expect(completed).toEqual([1, 2, 3, 4].map(($_floor) => ({ $_floor })));
  expect(game.server.received(FloorCMD)).toEqual([0, 1, 2, 0, 3, 4].map(($_floor) => ({ $_floor })));
  game.toasts();
});

it('sends a report again if the server has ignored it after a kick', async () => {
  const game = await play({ level: 60 });
  for (const session of game.world.sessions) kick(game.world, session);
  game.run(100);
  sendReliably(TowerFinishCMD, { $_missionId: 1 });
  game.run(3000);
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
  expect(game.role.tower.floor).toBe(1);
});
