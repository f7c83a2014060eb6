import type { Ask } from '../../src/core/net/message';
import { batchGrowth } from '../hero/lineup/strength';
import type { AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/**
 * Steps in which a test role collects and spends everything. For each of them, features register a function with
 * `server.onCollect`.
 *
 * - `claim`: claims rewards, except for those that are new every day
 * - `use`: opens boxes and uses up what the player would have spent, such as tickets
 * - `improve`: spends materials and currencies on improvements
 * - `equip`: replaces equipment with better pieces
 * - `spendRest`: spends what the other steps have left over
 * - `startToday`: resets the progress of today's tasks, because the other steps simulate earlier days
 */
export type CollectStep = 'claim' | 'use' | 'improve' | 'equip' | 'spendRest' | 'startToday';

/** A role whose player collects everything, with functions that send requests for it. */
export interface Collector {
  role: Role;
  ask<C extends AnyMessage>(type: C, values: Ask<InstanceType<C>>): void;
  /** Sends the same request until it has no effect. */
  repeat<C extends AnyMessage>(type: C, values: Ask<InstanceType<C>>): void;
  untilNothingChanges(run: () => void): void;
}

/** Maximum number of calls by `untilNothingChanges`. */
const MAX_REPETITIONS = 200;

function collectorFor(server: GameServer, role: Role): Collector {
  /** Returns a text that changes with every request that has an effect. */
  const state = () => {
    const held = role.items.things.reduce((sum, { item, count }) => sum + item * count, 0);
    return `${JSON.stringify(role.values)}${held}`;
  };
  const untilNothingChanges = (run: () => void) => {
    for (let n = 0, before = state(), now = ''; n < MAX_REPETITIONS && now !== before; n++) {
      if (now) before = now;
      run();
      now = state();
    }
  };
  const ask: Collector['ask'] = (type, values) => server.askAs(role, type, values);
  return { role, ask, repeat: (type, values) => untilNothingChanges(() => ask(type, values)), untilNothingChanges };
}

/**
 * Simulates the past of a player who has claimed all rewards and spent everything on improvements. Features take part
 * with `server.onCollect`. `goOn` is called after the first round, to let the stronger role progress further.
 */
export function claimAndSpendAll(server: GameServer, role: Role, goOn: () => void = () => {}): void {
  const collector = collectorFor(server, role);
  const run = (...steps: CollectStep[]) => {
    for (const step of steps) server.collect(step, collector);
  };
  const atOnce = (change: () => void) => server.runAsOneRequest(() => batchGrowth(server, role, change));
  const round = () => run('claim', 'use', 'improve', 'equip');
  atOnce(round);
  goOn();
  atOnce(round);
  atOnce(() => {
    round();
    run('spendRest');
  });
  // Improvements can unlock further rewards, so repeat both steps until nothing changes.
  atOnce(() => collector.untilNothingChanges(() => run('spendRest', 'claim')));
  atOnce(() => run('use'));
  run('startToday');
}
