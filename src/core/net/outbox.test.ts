import { beforeEach, expect, it, vi } from 'vitest';
import { deviceStore } from '../../engine';
import { bool, i8 } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, play } from '../../testing/play';
import { GameManager } from '../GameManager';
import { LocalStorageManager } from '../save/LocalStorageManager';
import { type Ask, message } from './message';
import { acknowledge, sendReliably } from './outbox';
import { Protocol } from './Protocol';

let game: Game;
/** Number of tower floors that the player has finished. The server counts them. */
let floors: number;
/** The last value of `floors` that the client has received. */
let knownFloors: number;
/** Requests whose response has arrived, and numbers of the floors for which `f_wasProcessed` was called. */
let completed: unknown[];

/** Tells the server that the player has finished a floor. */
class FloorCMD extends message(Protocol.$_CMD_TOWER_FINISH, { ask: { $_floor: i8 }, answer: { $_isWin: bool } }) {
  protected override f_onAnswer(): void {
    completed.push(acknowledge(FloorCMD));
  }
  override f_state(): unknown {
    return knownFloors;
  }
  override f_wasProcessed({ $_floor }: Ask<this>): void {
    completed.push($_floor);
  }
}
/** The server does not answer it. */
class LeaveCMD extends message(Protocol.$_CMD_NSHILIAN_END_BATTLE) {}

const savedRequests = () => GameManager.$_localStorage.f_getItem(LocalStorageManager.$_outbox);
/** Returns how often the server has received each of the two requests. */
const received = () => [game.server.received(FloorCMD).length, game.server.received(LeaveCMD).length];
/** Drops the connection and waits until it is restored. */
function reconnect(): void {
  game.world.drop();
  game.run(3000);
}

beforeEach(async () => {
  game = await play({ level: 60 });
  floors = knownFloors = 0;
  completed = [];
  for (const type of [FloorCMD, LeaveCMD]) {
    Manager_T.$_socket.f_removeCMD(type.protocol);
    Manager_T.$_socket.f_addCMD(type.protocol, type);
  }
  game.world.answer(FloorCMD, () => {
    floors++;
    return { $_isWin: true };
  });
  game.world.answer(LeaveCMD, () => undefined);
});

it('a request is sent once, whether the server answers it or not', () => {
  expect([sendReliably(FloorCMD, { $_floor: 1 }), sendReliably(LeaveCMD, {})]).toEqual([true, true]);
  expect(savedRequests()).toBeTruthy();
  game.run(400);
  expect([completed, savedRequests()]).toEqual([[{ $_floor: 1 }], null]);
  reconnect();
  expect(received()).toEqual([1, 1]);
});

it('a request made without a connection is sent after reconnecting, even if the device cannot save it', () => {
  const save = vi.spyOn(deviceStore, 'set').mockReturnValue();
  game.world.isOpen = false;
  game.world.drop();
  game.run(100);
  sendReliably(FloorCMD, { $_floor: 1 });
  game.run(20_000);
  expect(received()).toEqual([0, 0]);
  game.world.isOpen = true;
  game.runUntil(() => completed.length > 0, 'the server has answered');
  reconnect();
  expect([received(), completed, save.mock.calls.length > 0]).toEqual([[1, 0], [{ $_floor: 1 }], true]);
  game.toasts();
});

it('a request whose response was lost is sent again, unless the state of the role shows that it was processed', () => {
  for (const isStateKnown of [false, true]) {
    completed = [];
    const before = received()[0];
    const release = game.server.hold();
    sendReliably(FloorCMD, { $_floor: 2 });
    game.run(400);
    if (isStateKnown) knownFloors = floors;
    game.world.drop();
    release();
    game.run(3000);
    expect([received()[0] - before, savedRequests()]).toEqual([isStateKnown ? 1 : 2, null]);
    expect(completed).toEqual(isStateKnown ? [2] : [{ $_floor: 2 }]);
  }
});
