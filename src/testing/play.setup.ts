import { afterEach, beforeEach, vi } from 'vitest';
import { Moment } from './rewind';

/*
 * Runs before each test file that uses `play`. They all share one loaded client. Each file starts with the client as it
 * was loaded, and each test with the state that the top level and `beforeAll` of its file have created.
 */

vi.useRealTimers();
Moment.loaded?.putBack();
const { deviceStore } = await import('../engine');
const { endPlay } = await import('./play');
Moment.loaded ??= new Moment();

let suite: unknown = null;
let begun: Moment;
beforeEach(({ task }) => {
  if (task.suite === suite) return;
  suite = task.suite;
  begun = new Moment(Moment.loaded);
});
afterEach(() => {
  begun.putBack();
  // Saved data is not held by a variable, so `putBack` does not restore it.
  deviceStore.clear();
  endPlay();
});
