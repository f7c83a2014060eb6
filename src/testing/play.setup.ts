import { afterEach, beforeEach, vi } from 'vitest';
import { Snapshot } from './snapshots';

/*
 * Runs before each test file that uses `play`. They all share one loaded client. Each file starts with the client as it
 * was loaded, and each test with the state that the top level and `beforeAll` of its file have created.
 */

vi.useRealTimers();
Snapshot.loaded?.restore();
const { deviceStore } = await import('../engine');
const { endPlay } = await import('./play');
Snapshot.loaded ??= new Snapshot();

let suite: unknown = null;
let begun: Snapshot;
beforeEach(({ task }) => {
  if (task.suite === suite) return;
  suite = task.suite;
  begun = new Snapshot(Snapshot.loaded);
});
afterEach(() => {
  begun.restore();
  // Saved data is not held by a variable, so `restore` does not restore it.
  deviceStore.clear();
  endPlay();
});
