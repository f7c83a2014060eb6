import { expect, it } from 'vitest';
import { bool, i8 } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';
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

it('sends a report again after a new login, until the server has answered it', async () => {
  const game = await play({ level: 60 });
  completed = [];
  Manager_T.$_socket.f_removeCMD(FloorCMD.protocol);
  Manager_T.$_socket.f_addCMD(FloorCMD.protocol, FloorCMD);
  game.world.answer(FloorCMD, () => ({ $_isWin: true }));

  game.server.breakBefore(FloorCMD);
  sendReliably(FloorCMD, { $_floor: 1 });
  game.run(3000);
  game.world.isOpen = false;
  game.world.drop();
  game.run(100);
  sendReliably(FloorCMD, { $_floor: 2 });
  game.world.isOpen = true;
  game.run(3000);
  game.world.drop();
  game.run(3000);
  expect(completed).toEqual([{ $_floor: 1 }, { $_floor: 2 }]);
  expect(game.server.received(FloorCMD)).toEqual(completed);
  game.toasts();
});
