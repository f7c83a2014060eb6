/*
 * Stress-tests the client through its stage, view manager and connection. The first test draws
 * input, view changes, server stops and file failures from one seeded generator, then restores
 * normal conditions and checks that the game can still be played. The second opens and closes the
 * views of `screens` in repeated rounds and compares what remains. Both must assign the shared
 * `game` before they call the helpers, which read it.
 */
import { expect, it } from 'vitest';
import { randomFrom } from '../../world/server/GameServer';
import { controls } from '../core/registry/controls';
import { ViewId } from '../core/ViewId';
import { Container, type DisplayObject, EventType, network, stage, typing } from '../engine';
import { EventFunManager } from '../framework/EventFunManager';
import { Manager_T } from '../framework/Manager_T';
import { ViewOpenType_T } from '../framework/ui/ViewConst';
import { ViewLoading_T } from '../framework/ui/ViewLoading_T';
import { ViewLoadingPropress_T } from '../framework/ui/ViewLoadingPropress_T';
import { type Game, play } from './play';
import { screens } from './screens';

let game: Game;
const run = (ms: number) => game.run(ms);
/**
 * A hidden container is listed itself, but its children are not.
 */
function objects(o: DisplayObject): DisplayObject[] {
  return [o, ...(o instanceof Container && o.visible ? o.$children.flatMap(objects) : [])];
}
function leaveAndEnter(): void {
  controls.$_login.f_doLoginOut(false, false);
  run(500);
  game.enter();
}

it.each([1, 2, 3, 4])('the client survives random input on an unreliable connection, seed %i', async (seed) => {
  // All choices draw from this one generator, so an added or moved call changes everything that
  // follows for the same seed.
  const random = randomFrom(seed);
  // Gives whole numbers from 0 to n - 1: a draw of 0.5 with n = 4 gives 2.
  const below = (n: number) => Math.floor(random() * n);
  const pick = <T>(list: readonly T[]): T => list[below(list.length)];
  game = await play({ seed });
  const { world } = game;
  /** Share of the requests for files that fail, from 0 to 1. */
  let failureRate = 0;
  const files = network.answer;
  // A rate of 0 lets each request through to the handler that was installed before. Every request
  // draws a number, even then, so requests are part of the random sequence too.
  network.answer = (url, request) => (random() < failureRate ? null : (files?.(url, request) ?? null));

  /** Returns a position, usually one where something takes touches. */
  const randomPosition = () => {
    const o = pick(
      objects(stage).filter((o) => o.hasListener(EventType.TOUCH_TAP) || o.hasListener(EventType.TOUCH_END)),
    );
    const { x, y, width, height } = o.bounds();
    // `bounds` is in the object's own coordinates, so its centre has to be converted. About 30% of
    // the positions ignore the object and lie anywhere on a screen of 720 by 1280.
    return random() < 0.7 ? o.localToGlobal(x + width / 2, y + height / 2) : { x: below(720), y: below(1280) };
  };
  const actions: Record<string, () => void> = {
    tap() {
      const { x, y } = randomPosition();
      stage.input.begin(0, x, y);
      stage.input.end(0, x, y);
    },
    drag() {
      const fingers = pick([[0], [0, 1]]).map((id) => ({ id, ...randomPosition() }));
      for (const { id, x, y } of fingers) stage.input.begin(id, x, y);
      for (let i = 1; i < 5; i++) {
        // Offsets are counted from the start and grow with i: a draw of 99 in step 4 moves the
        // finger by 4 * 49 = 196.
        for (const { id, x, y } of fingers) stage.input.move(id, x + i * (below(100) - 50), y + i * (below(100) - 50));
        run(33);
      }
      // A finger that is lifted ends where it started, not where it last moved.
      for (const { id, x, y } of fingers) random() < 0.2 ? stage.input.cancel(id) : stage.input.end(id, x, y);
    },
    type: () => typing.field?.edit(pick(['', '冒险者公会', '<b>x', '9'.repeat(200)])),
    resizeScreen() {
      const [width, height] = pick([
        [720, 1280],
        [1280, 720],
        [200, 200],
      ]);
      stage.screenResized(width, height);
    },
    openView: () =>
      void Manager_T.$_view.f_show(pick(screens()), null, pick([ViewOpenType_T.$_NONE, ViewOpenType_T.$_GOTO])),
    closeView: () => Manager_T.$_view.f_hide(pick(screens()), random() < 0.5),
    leaveAndReturn() {
      stage.emit(EventType.PAUSE);
      run(100);
      stage.emit(EventType.RESUME);
    },
    loseConnection: () => world.drop(),
    stopServer() {
      // Set before the drop, so that a reconnection finds the server closed already.
      world.isOpen = false;
      world.drop();
    },
    startServer() {
      world.isOpen = true;
    },
    changeFailureRate() {
      failureRate = pick([0, 0.5, 1]);
    },
  };
  const names = Object.keys(actions);
  const done: string[] = [];
  try {
    for (let i = 0; i < 400; i++) {
      // `pick` can choose a tap as well, so about 55% of the 11 kinds of action are taps.
      const action = random() < 0.5 ? 'tap' : pick(names);
      // Recorded before it runs, so that the failing action is the last one in the error message.
      done.push(action);
      actions[action]();
      run(pick([33, 100, 1000]));
    }
  } catch (error) {
    throw new Error(`After ${done.slice(-10).join(', ')}`, { cause: error });
  }

  failureRate = 0;
  world.isOpen = true;
  stage.screenResized(720, 1280);
  // Gives retries and reconnections a minute to finish, now that files and server respond again.
  run(60_000);
  Manager_T.$_view.f_hideAll([ViewId.LOGIN, ViewId.CREATE_ROLE]);
  leaveAndEnter();
  // No loading indicator or dark backdrop may remain, and the game must continue.
  const covers = [ViewLoading_T.f_getInstance().$_layer, ViewLoadingPropress_T.f_getInstance().$_layer];
  // An object that is not displayed has no stage.
  expect([...covers, Manager_T.$_view.$_modal.f_layers[0]].map((o) => o.stage)).toEqual([null, null, null]);
  game.open(ViewId.CONFIG);
  game.tap('$__closeBtn');
});

it('closed views and logouts leave no objects, timers or listeners behind', async () => {
  // On this day, no red dots appear as time passes.
  game = await play({ openDay: 9 });
  const counts = () => ({
    objects: objects(stage).length,
    timers: Manager_T.$_render.$_callBacks.length,
    listeners: Manager_T.$_event.$_eventDisplayList.size,
    subscribers: EventFunManager.typeKeys.size,
    stageListeners: [...stage.listeners(false).values()].flat().length,
    waysBack: [...Manager_T.$_view.$_fromViewArgs.values()].flat().length,
  });
  const round = () => {
    for (const view of screens()) {
      Manager_T.$_view.f_show(view);
      run(66);
      game.close(view);
    }
    leaveAndEnter();
    run(3000);
  };
  // The first round creates what is kept for good, so that it counts as part of the baseline.
  round();
  const before = counts();
  // A leak of one object per round shows up as a difference of six.
  for (let i = 0; i < 6; i++) round();
  expect(counts()).toEqual(before);
});
