import { afterEach, beforeEach, vi } from 'vitest';
import { Snapshot } from './snapshots';

/*
 * Runs before each test file that uses `play`. All files in a process share one loaded client. Each file starts with
 * the client as it was loaded. Each test starts with the state that the top level and `beforeAll` of its file have
 * created.
 */

vi.useRealTimers();
Snapshot.loaded?.restore();
const { deviceStore } = await import('../engine');
const { endPlay } = await import('./play');
Snapshot.loaded ??= new Snapshot();

let suite: unknown = null;
let stateBeforeTests: Snapshot;
beforeEach(({ task }) => {
  if (task.suite === suite) return;
  suite = task.suite;
  stateBeforeTests = new Snapshot(Snapshot.loaded);
});
afterEach(() => {
  stateBeforeTests.restore();
  // `restore` only resets variables, but saved data is stored elsewhere.
  deviceStore.clear();
  endPlay();
});
